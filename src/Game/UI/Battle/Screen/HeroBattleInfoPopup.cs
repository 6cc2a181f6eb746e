namespace Tamberlow.UI;

/// <summary>All about a hero in the middle of a battle.</summary>
public sealed class HeroBattleInfoPopup : BasePopup
{
    const string Template = "Prefabs/Popup/HeroBattleInfoPopup.prefab";

    public Label _lbTitle = null!;
    public HeroInfoSection heroInfoSection = null!;

    BattleUnit _unit = null!;

    /// <summary>Shows a unit in the window that is open already, or in a new one.</summary>
    public static HeroBattleInfoPopup Open(VBattleNpc unit, HeroBattleInfoPopup? open)
    {
        var popup = open ?? (HeroBattleInfoPopup)CreatePopup(Template);
        popup.UpdateHeroInfo(unit);
        if (open is null)
            popup.OpenPopup();
        return popup;
    }

    public void UpdateHeroInfo(VBattleNpc selectedHeroData)
    {
        _unit = selectedHeroData.Unit!;
        Refresh();
    }

    /// <summary>The fight goes on behind the window.</summary>
    public void Refresh() => heroInfoSection.Initialize(_unit);

    public void SetTitle(string str) => _lbTitle.Text = str;
}
