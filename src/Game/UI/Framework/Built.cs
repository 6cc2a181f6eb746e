namespace Tamberlow.UI;

/// <summary>
/// What the game has by now. Buttons that would lead nowhere are not shown; a feature's button comes by itself with the
/// feature's template.
/// </summary>
public static class Built
{
    static readonly Dictionary<string, Func<bool>> Entries = new()
    {
        ["VBtnLocal"] = () => Screen("Area/VMArea"),
        ["VBtnWorld"] = () => Screen("world/VMWorld"),
        ["VBtBattle"] = () => Screen("Battle/VMBattleMap"),
        ["ButtonFarm"] = () => Screen("Area/VMResourceProductMap"),
        ["ButtonMine"] = () => Screen("Area/VMResourceProductMap"),
        ["VBtnArena"] = () => Page("ArenaBattle"),
        ["VBtnColony"] = () => Screen("Colony/Colony"),
        ["VBtAreaBattle"] = () => Screen("Battle/VMBattleMap") && HasSeasonStages,
        ["VBtArousalBattle"] = () => Screen("Battle/VMBattleMap") && HasSeasonStages,
        ["VBtEventBattle"] = () => Screen("Battle/BattleType/VMSummerEvent"),
        ["VBtGuildBattle"] = () => Popup("VPortPopup"),
        ["VBtWorldBattle"] = () => Screen("Battle/BattleType/HarborBattleLobby"),
        ["VBtnKorvant"] = () => Page("VGuildJoinTab"),
        ["VBtnRank"] = () => Page("VRankingTab"),
        ["VBtnRaid"] = () => Page("VPartyMainLogic"),
        ["VBtnMail"] = () => Page("VMailTab"),
        ["VBtnQuest"] = () => Page("VMissionTap"),
        ["VBtnChest"] = () => Page("ItemStoragePanel"),
        ["VBtnHelp"] = () => Popup("VHelpPopup"),
        ["VBtnSetting"] = () => Popup("VOptionPopup"),
        ["VBtnCommunity"] = () => Config.CommunityURL.Length > 0,
        ["VBtnShop"] = () => Popup("VShoppingPopup"),
        ["VBtnPass"] = () => Popup("BattlePassPopup"),
        ["VBtnAttendance"] = () => Popup("AttendancePopup"),
        ["VBtnRoulette"] = () => Popup("RoulettePopup"),
        ["VBtnUpdateNotice"] = () => Popup("UpdateNoticePopup"),
    };

    /// <summary>Where quests are done, by their groups. The others are done at the building that they name, or in the city hall.</summary>
    static readonly Dictionary<int, string> QuestPlaces = new()
    {
        [3] = "Battle/VMBattleMap", [5] = "BarrackTab", [6] = "VRecruimentTab", [7] = "VTrainingTab", [8] = "VTechTap",
        [9] = "ItemListPanel", [10] = "EquipmentEnhanceTab", [11] = "MarketTab", [12] = "TradeTab", [13] = "VDispatchTab", [14] = "Area/VMResourceProductMap",
        [15] = "VPromotionTab", [16] = "VGuildJoinTab", [17] = "ArenaBattle", [18] = "GemListPanel", [19] = "AwakenTap", [20] = "Battle/VMBattleMap",
        [21] = "VPublicBathTab", [22] = "VPromotionTab", [23] = "VPartyMainLogic", [24] = "Area/VMArea", [25] = "ItemStoragePanel", [31] = "VTrainingTab",
    };

    /// <summary>The maps on which quests are done.</summary>
    static readonly Dictionary<string, ScType> QuestMaps = new()
    {
        ["Battle/VMBattleMap"] = ScType.Battle, ["Area/VMArea"] = ScType.Local, ["Area/VMResourceProductMap"] = ScType.FarmProductMap,
    };

    /// <summary>What levels bring beyond the city's walls, with the button that leads there.</summary>
    static readonly Dictionary<string, string> FeatureEntries = new()
    {
        ["FARM"] = "ButtonFarm", ["MINE"] = "ButtonMine", ["ARMISTICE"] = "VBtnLocal", ["ATTACK"] = "VBtnLocal", ["CONQUER"] = "VBtnLocal", ["COLONY"] = "VBtnColony",
        ["HARBOURWAR"] = "VBtGuildBattle", ["WINTEREVENT"] = "VBtAreaBattle", ["HARDMAP"] = "VBtBattle", ["SEASONEVENTS"] = "VBtnShop", ["LAURELS"] = "VBtnLocal", ["SUMMEREVENT"] = "VBtEventBattle",
    };

    /// <summary>Whether the campaign has chapters that come and go with the seasons.</summary>
    static bool HasSeasonStages => Array.Exists(StageGroupConfig.Instance.StageGroupDatas, group => group.reqEvent > 0);

    /// <summary>Whether a quest can be done, by its group. The server gives no others.</summary>
    public static bool Quest(int group) => !QuestPlaces.TryGetValue(group, out var place) || Page(place) || Screen(place);

    /// <summary>Whether what a level brings is there: a building's tab, a page, or else something beyond the walls.</summary>
    public static bool Feature(VoGdLevelLimit feature) =>
        feature.BuildingID > 0 ? Building(feature.BuildingID, feature.FeatureID)
        : feature.LargePopupID > 0 ? Page(feature.LargePopupID)
        : feature.IsSight || (EntryOf(feature) is { } entry && Has(entry));

    /// <summary>The button that leads to what a level brings beyond the city's walls.</summary>
    public static string? EntryOf(VoGdLevelLimit feature) => FeatureEntries.GetValueOrDefault(feature.FeatureID);

    /// <summary>Whether the tab of that name is there, or else whether one can do in a building more than read about it.</summary>
    public static bool Building(int idx, string tabName = "")
    {
        var tabs = GameDataManager.GetInstance().GetIdxToBuildingData(idx)?.tabInfo ?? [];
        if (tabs.Find(tab => tab.Name == tabName) is { } named)
            return Tab(named);
        tabs = tabs.FindAll(IsOffered);
        return tabs.TrueForAll(Tab) || tabs.Exists(tab => Tab(tab) && !tab.TapNames.Contains(nameof(SimpleBuildingInfoTab)));
    }

    /// <summary>A building's tab comes by itself with the templates of its pages.</summary>
    public static bool Tab(TabInfo tab) => IsOffered(tab) && tab.TapNames.TrueForAll(Page);

    /// <summary>Relics are exchanged only where the settings name a partner's platform.</summary>
    static bool IsOffered(TabInfo tab) => Config.WalletURL.Length > 0 || !tab.TapNames.Contains("VBankTab");

    /// <summary>The map on which a quest is done, if it is not done in the city.</summary>
    public static ScType? MapOf(VoGdQuest quest) =>
        QuestPlaces.TryGetValue(quest.EQuestGroupID, out var place) && QuestMaps.TryGetValue(place, out var map) ? map : null;

    /// <summary>The building, and its tab, in which a quest is done.</summary>
    public static (VoUiBuilding? Building, string Tab) PlaceOf(VoGdQuest quest)
    {
        var tables = GameDataManager.GetInstance();
        if (!QuestPlaces.TryGetValue(quest.EQuestGroupID, out var page))
            return (tables.GetIdxToBuildingData(Math.Max(quest.TargetID, (int)BuildingIdx.Cityhall)), "");
        var building = tables.GetBuildingUiList().Find(building => building.tabInfo.Exists(HasPage));
        return (building, building?.tabInfo.Find(HasPage)?.Name ?? "");

        bool HasPage(TabInfo tab) => tab.TapNames.Contains(page);
    }

    /// <summary>The page of the full-size popup in which a quest is done; parties are looked for before one is founded.</summary>
    public static Enums.TabIdx? PageOf(VoGdQuest quest)
    {
        var page = QuestPlaces.GetValueOrDefault(quest.EQuestGroupID);
        return Enum.GetValues<Enums.TabIdx>().Where(tab => tab != Enums.TabIdx.TeamCreateTap && GameDataManager.GetInstance().GetLargePopConfigData((int)tab)?.PfName == page)
            .Select(tab => (Enums.TabIdx?)tab).FirstOrDefault();
    }

    /// <summary>A screen of the main scene.</summary>
    public static bool Screen(string template) => Prefabs.Exists($"Prefabs/{template}.prefab");

    /// <summary>A page of the building popup or of the full-size one.</summary>
    public static bool Page(string name) =>
        Prefabs.Exists($"Prefabs/Popup/LargePopup/{name}.prefab") || Prefabs.Exists($"Prefabs/Popup/FullScreenPopup/{name}.prefab");

    /// <summary>A page of the full-size popup by its row.</summary>
    public static bool Page(int idx) => GameDataManager.GetInstance().GetLargePopConfigData(idx) is { } row && Page(row.PfName);

    /// <summary>A popup that stands in the main scene, by its component.</summary>
    public static bool Popup(string component) =>
        VMController.GetInstance()?.Object.GetAllBelow<Component>(includeInactive: true).Exists(part => part.GetType().Name == component) == true;

    /// <summary>Hides the buttons of a menu that lead to what is not there yet.</summary>
    public static void HideOthers(SceneObject menu)
    {
        foreach (var button in menu.GetAllBelow<BoxCollider>(includeInactive: true))
            if (!Has(button.Object.Name))
                button.Object.SetActive(false);
    }

    /// <summary>Whether a control leads somewhere: a button of a menu, or a building with more than its description.</summary>
    public static bool Leads(string control) => GameDataManager.GetInstance().GetObjNameToBuildingData(control) is { } building
        ? building.tabInfo.Exists(tab => tab.Name != "UI_MENU_INFO" && Tab(tab))
        : Has(control);

    public static bool Has(string entry) => !Entries.TryGetValue(entry, out var isBuilt) || isBuilt();
}
