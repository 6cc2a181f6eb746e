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
        ["VBtnColony"] = () => Screen("Colony/ColonyList"),
        ["VBtAreaBattle"] = () => Screen("Battle/VMBattleMap"),
        ["VBtArousalBattle"] = () => Screen("Battle/VMBattleMap"),
        ["VBtEventBattle"] = () => Screen("Battle/BattleType/VMSummerEvent"),
        ["VBtGuildBattle"] = () => Popup("VPortPopup"),
        ["VBtWorldBattle"] = () => Screen("Battle/BattleType/VMMultiBattlePlay"),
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
        ? building.tabInfo.Exists(tab => tab.Name != "UI_MENU_INFO" && tab.TapNames.TrueForAll(Page))
        : Has(control);

    public static bool Has(string entry) => !Entries.TryGetValue(entry, out var isBuilt) || isBuilt();
}
