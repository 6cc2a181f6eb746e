namespace Tamberlow.UI;

/// <summary>Where a quest is done, and the way there.</summary>
public static class QuestPlace
{
    const int CityTaken = 20, PlayerFought = 24;

    /// <summary>Quests that are done on a map, by their groups.</summary>
    static readonly Dictionary<int, ScType> Maps = new()
    {
        [3] = ScType.Battle,
        [14] = ScType.FarmProductMap,
        [20] = ScType.Battle,
        [24] = ScType.Local,
        [28] = ScType.Local,
    };

    /// <summary>The pages of the others. Where there is none, they are done at the building that they name, or in the city hall.</summary>
    static readonly Dictionary<int, string> Pages = new()
    {
        [5] = "BarrackTab",
        [6] = "VRecruimentTab",
        [7] = "VTrainingTab",
        [8] = "VTechTap",
        [9] = "ItemListPanel",
        [10] = "EquipmentEnhanceTab",
        [11] = "MarketTab",
        [12] = "TradeTab",
        [13] = "VDispatchTab",
        [15] = "VPromotionTab",
        [16] = "VGuildJoinTab",
        [17] = "ArenaBattle",
        [18] = "GemListPanel",
        [19] = "AwakenTap",
        [21] = "VPublicBathTab",
        [22] = "VPromotionTab",
        [23] = "VPartyMainLogic",
        [25] = "ItemStoragePanel",
        [31] = "VTrainingTab",
    };

    /// <summary>And those that have a door of their own, which may be shut.</summary>
    static readonly Dictionary<int, Action> Doors = new()
    {
        [25] = VUILeft.OpenBag,
        [26] = () => PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionHardTap),
        [27] = Sail,
        [29] = VUIBottomRight.AskForHarbourWar,
        [30] = VUIBottomRight.EnterSeasonalBattle,
    };

    /// <summary>A map, a page, or a building; one that does not stand yet is told of.</summary>
    public static void Show(VoGdQuest quest)
    {
        if (quest.EQuestGroupID == PlayerFought && User.Player.IsWinter && Tables.IsFeatureUnlocked("COLONY"))
            Sail(); // no legion marches at home
        else if (MapOf(quest) is { } map)
            GoTo(map, quest);
        else if (Doors.TryGetValue(quest.EQuestGroupID, out var open))
            open();
        else if (PlaceOf(quest) is not ({ } building, var tab))
            OpenPage(quest);
        else if (User.Building.GetBuildingLevel(building.idx) > 0)
            CityEventDispatcher.GetInstance().BuildingClickAction(building.idx, tab);
        else
            Notice.ShowText(BuildingWork.Promise(building), building.Name);
    }

    /// <summary>The map on which a quest is done, if it is not done in the city.</summary>
    public static ScType? MapOf(VoGdQuest quest) =>
        Maps.TryGetValue(quest.EQuestGroupID, out var map) ? map : null;

    /// <summary>The building, and its tab, in which a quest is done.</summary>
    public static (VoUiBuilding? Building, string Tab) PlaceOf(VoGdQuest quest)
    {
        if (!Pages.TryGetValue(quest.EQuestGroupID, out var page))
            return (Tables.GetIdxToBuildingData(Math.Max(quest.TargetID, (int)BuildingIdx.Cityhall)), "");
        var building = Tables.GetBuildingUiList().Find(building => building.tabInfo.Exists(HasPage));
        return (building, building?.tabInfo.Find(HasPage)?.Name ?? "");

        bool HasPage(TabInfo tab) => tab.TapNames.Contains(page);
    }

    /// <summary>The page of the full-size popup in which a quest is done; parties are looked for before one is founded.</summary>
    public static TabIdx? PageOf(VoGdQuest quest)
    {
        var page = Pages.GetValueOrDefault(quest.EQuestGroupID);
        return Enum.GetValues<TabIdx>().Where(tab => tab != TabIdx.TeamCreateTap && Tables.GetLargePopConfigData((int)tab)?.PfName == page)
            .Select(tab => (TabIdx?)tab).FirstOrDefault();
    }

    static void OpenPage(VoGdQuest quest)
    {
        if (PageOf(quest) is { } page)
            PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);
    }

    /// <summary>Ships leave from the city, or wherever the world is seen.</summary>
    static void Sail()
    {
        if (Tables.ScreenChange is not ((int)ScType.City or (int)ScType.World))
            Tables.ScreenChange = (int)ScType.City;
        VUIBottomRight.OpenColonies();
    }

    /// <summary>A quest about a city leads to it, or to where the way there goes on; others lead to where somebody is left to be beaten.</summary>
    static void GoTo(ScType map, VoGdQuest quest)
    {
        if (map != ScType.Battle)
            VUIBottomLeft.GoTo(map);
        else if (quest.EQuestGroupID == CityTaken && Tables.GetBattleCity(quest.TargetCount) is { } wanted)
            VUIStageNavBar.GoTo(CampaignRoad.FindWayTo(wanted));
        else
            VUIStageNavBar.GoTo(CampaignRoad.FindNext(User.Player.GetEBattleCityID()) ?? Tables.GetBattleCity()[0]);
    }
}
