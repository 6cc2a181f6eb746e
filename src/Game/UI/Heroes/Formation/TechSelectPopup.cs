namespace Tamberlow.UI;

/// <summary>The formations that the player has learned, to choose one for a line-up.</summary>
public sealed class TechSelectPopup : BasePopup
{
    const string Template = "Prefabs/Popup/TechSelectPopup.prefab";

    public DragListTab _list = null!;
    public Label _hint = null!;

    /// <summary>Tells the clicks on a formation to whoever has asked.</summary>
    /// <param name="current">the one that the line-up has</param>
    public static TechSelectPopup Open(IOnClickEventHandler handler, VoGdResearch? current)
    {
        var popup = (TechSelectPopup)CreatePopup(Template);
        var known = User.BattleFormation.GetBattleFormationList()
            .Select(formation => Tables.GetBattleFormationData(formation.EBattleFormationID)?.EResearchID ?? 0)
            .Select(Tables.GetResearchData).OfType<VoGdResearch>().ToList();
        popup.OpenPopup();
        popup._hint.Text = L10N.GetLang(known.Count < Tables.GetBattleFormationData().Count ? "UI_FORMATION_LEARN" : "UI_FORMATION_ALLKNOWN");
        popup._list.CreateTab(known, "DraggableBox_Tech_One", "btnTech", handler);
        popup._list.Select(popup._list.GetButtons().FirstOrDefault(button => Equals(button.Key, current)));
        popup._list.FocusTo(popup._list.SelectedButton, popup._list.GetButtons());
        return popup;
    }
}
