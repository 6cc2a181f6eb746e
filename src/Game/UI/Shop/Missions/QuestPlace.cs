namespace Tamberlow.UI;

/// <summary>The way to where a quest is done.</summary>
static class QuestPlace
{
    const int CityTaken = 20, BoxesOpened = 25;

    static GameDataManager Tables => GameDataManager.GetInstance();
    static UserDataManager User => UserDataManager.GetInstance();

    /// <summary>A map, a page, or a building; one that does not stand yet is told of.</summary>
    public static void Show(VoGdQuest quest)
    {
        if (Built.MapOf(quest) is { } map)
            GoTo(map, quest);
        else if (quest.EQuestGroupID == BoxesOpened)
            VUILeft.OpenBag();
        else if (Built.PlaceOf(quest) is not ({ } building, var tab))
            OpenPage(quest);
        else if (User.Building.GetBuildingLevel(building.idx) > 0)
            CityEventDispatcher.GetInstance().BuildingClickAction(building.idx, tab);
        else
            Notice.ShowText(BuildingWork.Promise(building), building.Name);
    }

    static void OpenPage(VoGdQuest quest)
    {
        if (Built.PageOf(quest) is { } page)
            PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);
    }

    /// <summary>A quest about a city leads to it, if the way there is open.</summary>
    static void GoTo(ScType map, VoGdQuest quest)
    {
        if (map != ScType.Battle)
        {
            VUIBottomLeft.GoTo(map);
            return;
        }
        var wanted = quest.EQuestGroupID == CityTaken ? Tables.GetBattleCity(quest.TargetCount) : null;
        if (wanted is null || !User.BattleInfo.GetBattleClear(wanted.EBattleArmyID))
            wanted = Tables.GetBattleCity(User.Player.GetEBattleCityID()) ?? Tables.GetBattleCity()[0];
        VUIStageNavBar.GoTo(wanted);
    }
}
