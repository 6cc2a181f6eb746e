namespace Tamberlow.UI;

/// <summary>The formations that the player has learned, to choose one for a line-up.</summary>
public sealed class TechSelectPopup : BasePopup
{
    const string Template = "Prefabs/Popup/TechSelectPopup.prefab";

    public DragListTab _list = null!;

    /// <summary>Tells the clicks on a formation to whoever has asked.</summary>
    public static TechSelectPopup Open(IOnClickEventHandler handler)
    {
        var popup = (TechSelectPopup)CreatePopup(Template);
        var tables = GameDataManager.GetInstance();
        var known = UserDataManager.GetInstance().BattleFormation.GetBattleFormationList()
            .Select(formation => tables.GetBattleFormationData(formation.EBattleFormationID)?.EResearchID ?? 0).Select(tables.GetResearchData).OfType<VoGdResearch>().ToList();
        popup.OpenPopup();
        popup._list.CreateTab(known, "DraggableBox_Tech", "btnTech", handler);
        return popup;
    }
}
