using System.Numerics;

namespace Tamberlow.UI;

/// <summary>What is known of an isle, beside it, and the way there.</summary>
public sealed class SummerPlaceCard : Component
{
    /// <summary>How far from the isle the card lies, and below which height it stands above instead of below.</summary>
    const float Away = 270, Middle = 100;

    /// <summary>Between which places the displays at both sides leave the view free, and half the card's width.</summary>
    const float Left = -732, Right = 852, Half = 202;

    public Label _lbName = null!, _lbKind = null!, _lbPlunder = null!, _lbArmies = null!, _lbNote = null!;
    public UILabelButton _btnSail = null!, _btnAttack = null!;

    public VBtnEventBattleObject? Place { get; private set; }

    public void Show(VBtnEventBattleObject place)
    {
        Place = place;
        var at = place.Object.Position;
        Object.Position = new Vector3(KeepFree(at.X), at.Y + (at.Y < Middle ? Away : -Away), Object.Position.Z);
        Object.SetActive(true);
        Refresh();
    }

    /// <summary>The nearest place that does not lie under a display: those keep their size, however near the map is seen.</summary>
    float KeepFree(float place)
    {
        var room = AtEdge.Room.X;
        return Math.Max(ToMap(Left - room) + Half, Math.Min(place, ToMap(Right + room) - Half));
    }

    float ToMap(float place) => Object.Parent!.ToLocal(new Vector3(place * Tamberlow.Engine.Screen.RootScale, 0, 0)).X;

    public void Close()
    {
        Place = null;
        Object.SetActive(false);
    }

    /// <summary>Draws the card anew, after news or a second.</summary>
    public void Refresh()
    {
        if (Place is not { GetData: var city } place)
            return;
        _lbName.Text = place.Name;
        _lbKind.Text = L10N.GetLang(city.IsCapital ? "UI_SUMMER_KIND0" : $"UI_SUMMER_KIND{city.Level}");
        _lbPlunder.Text = city.IsCapital
            ? L10N.GetLang("UI_SUMMER_POOR")
            : CommonUtil.ConvTagMsg(L10N.GetLang("UI_SUMMER_PAYS"),
                CommonUtil.ConvNumToStr(Tables.GetSummerEventConfig().GetPlunder(User.Player.GetLevel(), city, User.SummerEvent.GetBounsCityID())));
        _lbArmies.Text = User.SummerEvent.GetScanTime() > 0
            ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_SUMMER_ARMIES"), place.GetUserCount) : L10N.GetLang("UI_SUMMER_UNKNOWN");
        _btnSail.Object.SetActive(place.IsMove);
        _btnAttack.Object.SetActive(place.IsAttack);
        _lbNote.Text = place.IsMove || place.IsAttack ? "" : L10N.GetLang(WhyNobodySails(place));
    }

    static string WhyNobodySails(VBtnEventBattleObject place) =>
        place.IsOwner ? "UI_SUMMER_HERE"
        : !place.IsRange ? "UI_SUMMER_FAR"
        : User.SummerEvent.GetMoveTime() > 0 ? "UI_SUMMER_REST" : "UI_SUMMER_CAPITAL";
}
