/*
 * Compares a piece of gear with what the hero wears on one place and lets the player put it on.
 * Open looks up both pieces, draws them side by side, sets an arrow for each value and only then
 * opens the popup. Confirming sends the request and closes at once, without waiting for an answer.
 */
namespace Tamberlow.UI;

/// <summary>A piece of arena gear against the one that the hero wears on that place.</summary>
public sealed class VColosseumItemEquipPopup : BasePopup
{
    public Sprite _useImage = null!, _useGrade = null!, _newImage = null!, _newGrade = null!;
    public Label _lbUseName = null!, _lbNewName = null!;

    /// <summary>Leadership, courage, wisdom and soldiers.</summary>
    public Label[] _useStats = [], _newStats = [];
    public Sprite[] _arrowImage = [];
    public UILabelButton _btnEquip = null!, _btnClose = null!;

    /// <summary>What gear can add, with the key of its text.</summary>
    public static readonly (string Key, Func<VoGdColosseumItem, int> Of)[] Stats =
        [
            ("UI_HERO_ATK2", item => item.LeaderShip), ("UI_HERO_SKILL2", item => item.Brave),
            ("UI_HERO_INT_2", item => item.Intellect), ("UI_HERO_HP_2", item => item.SoldierCount),
        ];

    /// <summary>
    /// Places count from 1, the hero's array from 0. An unknown itemNo ends the call before
    /// anything is drawn or opened.
    /// </summary>
    public void Open(int slotNo, int itemNo, VoUdHero hero)
    {
        if (Tables.ArenaItem(itemNo) is not { } item)
            return;
        var worn = Tables.ArenaItem(hero.EColosseumItemID[slotNo - 1]);
        Show(worn, _useImage, _useGrade, _lbUseName);
        Show(item, _newImage, _newGrade, _lbNewName);
        // Label and arrow arrays follow the order of Stats and need an entry for each of its rows.
        foreach (var (i, (key, valueOf)) in Stats.Index())
        {
            // A free place counts as 0, so whatever the new piece adds is shown as a gain.
            var before = worn is null ? 0 : valueOf(worn);
            var after = valueOf(item);
            _useStats[i].Text = Tell(key, before);
            _newStats[i].Text = Tell(key, after);
            // From 30 to 45 gives arrow04, from 45 to 30 arrow03; equal values hide the arrow.
            _arrowImage[i].Object.SetActive(before != after);
            _arrowImage[i].SpriteName = after > before ? "arrow04" : "arrow03";
        }
        // Set here since it needs the hero, piece and place of this call.
        _btnEquip.Object.OnClick(_ =>
        {
            Server.SendColosseum.CsColosseumItemEquip(hero.OwnerHeroID, itemNo, slotNo);
            ClosePopup(false);
        });
        OpenPopup();
    }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        _btnClose.Object.OnClick(_ => ClosePopup(false));
    }

    /// <summary>
    /// Without a piece the image is hidden, while the grade frame falls back to number 1.
    /// </summary>
    static void Show(VoGdColosseumItem? item, Sprite image, Sprite grade, Label name)
    {
        image.Object.SetActive(item is not null);
        image.SpriteName = item?.IconName ?? "";
        grade.SpriteName = $"Frame_itemBG_0{item?.EColosseumItemGrade ?? 1}";
        name.Text = L10N.GetLang(item?.Name);
    }

    static string Tell(string key, int value) => CommonUtil.ConvTagMsg(L10N.GetLang(key), value);
}
