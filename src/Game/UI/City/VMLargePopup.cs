namespace Tamberlow.UI;

/// <summary>The window of a building: what it is and what its next level costs, and below that the pages of the open tab.</summary>
public sealed partial class VMLargePopup : Component, IClosablePopup, IBackableUI
{
    static VMLargePopup? _instance;

    /// <summary>The window of most buildings, and that of buildings with pages that need it whole.</summary>
    public BuildingWindow Usual = null!, Whole = null!;

    BuildingWindow _window = null!;
    VoUiBuilding? buildingInfo;

    /// <summary>Hidden by this popup, and shown again when it closes.</summary>
    List<BasePopup> previousPopups = [];

    readonly HashSet<int> _shown = [];

    /// <summary>What is open; -1 and nothing while the popup is closed.</summary>
    public int _curBuildingIndex { get; set; } = -1;
    public string _curTabName { get; set; } = "";

    /// <summary>What was open when the popup closed.</summary>
    public int _lastBuildingIndex { get; set; } = -1;
    public string _lastTabName { get; set; } = "";

    public static VMLargePopup? Instance => _instance.OrNull();

    /// <summary>Whether the player has been in this building since he came home, so that it is no news any more.</summary>
    public bool HasShown(int idx) => _shown.Contains(idx);

    public bool IsOpen(int idx) => Object.ActiveInHierarchy && buildingInfo?.idx == idx;

    public bool IsOpen(int idx, string tapName) => IsOpen(idx) && _curTabName == tapName;

    /// <summary>
    /// Opens a building over any screen of the game. Without a name it is the building's first tab; one that is locked tells what
    /// unlocks it.
    /// </summary>
    public void OpenLargePopup(int idx, string tapName, bool savePreviousPopup, string menuName)
    {
        VMMainUI.Instance?.CloseAllSubPanels();
        OpenTap(idx, tapName, savePreviousPopup, menuName);
    }

    /// <summary>Relics are exchanged only where the settings name a partner's platform.</summary>
    public static bool IsOffered(TabInfo tab) => Config.WalletURL.Length > 0 || !tab.TapNames.Contains("VBankTab");

    public void OpenTap(int idx, string tapName, bool savePreviousPopup, string menuName)
    {
        if (Tables.GetIdxToBuildingData(idx) is not { } row)
            return;
        if (!Tables.IsFeatureUnlocked(tapName))
        {
            Notice.ShowText(WhatOpens(tapName));
            return;
        }
        if (idx != _curBuildingIndex)
        {
            _lastBuildingIndex = -1;
            _lastTabName = "";
            _curBuildingIndex = idx;
            _curTabName = "";
            _shown.Add(idx);
            Object.SetActive(true);
            _configDatas = row.GetValidTabs(User.Player.GetLevel()).FindAll(IsOffered);
            ChooseWindow();
        }
        ShownPopups.BringToFront(Object);
        var tab = FindTab(tapName) ?? FindTab(row.DefaultTapName) ?? _configDatas.FirstOrDefault();
        AddVLargePopupButton(idx, tab?.Name ?? "");
        UpdateUI(idx);
        if (tab is not null)
            OpenTapInternall(tab, menuName);
        if (savePreviousPopup)
            previousPopups = ShownPopups.HideOthers(Object);
    }

    public void ClosePopup(bool ondestroy) => CloseLargePopup();

    public void CloseLargePopup()
    {
        if (_curBuildingIndex < 0)
            return;
        RemovePages();
        _lastBuildingIndex = _curBuildingIndex;
        _lastTabName = _curTabName;
        _curBuildingIndex = -1;
        _curTabName = "";
        Object.SetActive(false);
        TutorialChecker.CheckAll(0);
        var hidden = previousPopups;
        previousPopups = [];
        foreach (var popup in hidden)
            popup.OrNull()?.Object.SetActive(true);
        PopupEventDispatcher.GetInstance().LeftBuildingAction();
    }

    public bool OnBack()
    {
        CloseLargePopup();
        return true;
    }

    /// <summary>Shows a building's name, level and next level in the header.</summary>
    public void UpdateUI(int idx)
    {
        if (Tables.GetIdxToBuildingData(idx) is not { } row)
            return;
        buildingInfo = row;
        _window.Show(row);
    }

    /// <summary>Begins the next level of a building, or says what stands in the way.</summary>
    public void UpgradeBuilding(int buildingIndex)
    {
        var level = User.Building.GetBuildingLevel(buildingIndex);
        if (BuildingWork.IsHighest(level))
            Notice.Show("MSG_GENERAL_MAXREACHED");
        else if (BuildingWork.IsAtMaximum(buildingIndex))
            LeadToCityHall();
        else if (level >= Tables.GetCity(User.Player.GetECityId())?.LevelLimit)
            Notice.Ask("ERROR_370003", onOk: VMWorld.ShowGreater);
        else if (User.Player.GetCurDevelopBuildingCount() >= User.Player.GetMaxDevelopBuildingCount())
            Check.GetInstance().CheckBuildingWaittingAcc(User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Build),
                (int)WaittingTimeType.Build, $"{L10N.GetLang("UI_BUILDERS_BUSY")}\n");
        else
            Pay(buildingIndex, BuildingWork.Price(buildingIndex));
    }

    /// <summary>Whoever raises one level after the other has not meant the button that now lies under the pointer.</summary>
    void LeadToCityHall()
    {
        const double TimeToLookUp = 1;
        OpenLargePopup((int)BuildingIdx.Cityhall, "", false, "");
        Haste.Protect(Object, TimeToLookUp);
    }

    protected override void OnCreated()
    {
        _instance = this;
        _window = Usual;
        foreach (var button in Object.GetAllBelow<VBtnLargePopup>(includeInactive: true))
        {
            button.Object.OnClick(OnClickEvent);
            button.Object.OnPress(OnPressEvent);
        }
        foreach (var window in new[] { Usual, Whole })
        {
            window._btnUpgrade.Object.OnClick(OnClickEvent);
            window._btnClose.OnClick(OnClickEvent);
        }
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateCoinUpdateEvent, UpdateCoinEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, () => UpdateUI(_curBuildingIndex)); // the first building of a day takes less time
        this.Hear(NetworkEventDispatcher.GetInstance().ScBuildingUiNotificationsEvent, UpdateBuildingNotification);
        this.Hear(CityEventDispatcher.GetInstance().BClickEvent, OpenLargePopupEvent);
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, OnBuildingLevelUp);
        this.Hear(TimerController.OnUpdate, OnUpdateWaiting);
    }

    protected override void OnShown() => ShownPopups.Enter(Object);

    protected override void OnHidden() => ShownPopups.Leave(Object);

    void OpenLargePopupEvent(int idx, string tapName) => OpenLargePopup(idx, tapName, false, "");

    void UpdateCoinEvent(int val) => UpdateUI(_curBuildingIndex);

    void OnUpdateWaiting()
    {
        if (_curBuildingIndex >= 0)
            _window.ShowWork(_curBuildingIndex);
    }

    void OnBuildingLevelUp(int idx)
    {
        if (idx == _curBuildingIndex)
        {
            UpdateUI(idx);
            _window.Celebrate(idx);
        }
        if (idx == (int)BuildingIdx.Cityhall && _curBuildingIndex >= 0)
            AddVLargePopupButton(_curBuildingIndex, _curTabName); // a tab may be unlocked
        foreach (var page in Object.GetAllBelow<BaseTab>())
            page.OnBuildingLevelUp(idx);
    }

    void OnClickEvent(SceneObject go)
    {
        if (go == _window._btnClose)
            CloseLargePopup();
        else if (go == _window._btnUpgrade.Object)
            OnUpgrade();
        else if (go.Get<VBtnLargePopup>() is { Data: { } tab } button && button.IsButtonActive())
            ChooseTab(tab);
    }

    void OnUpgrade()
    {
        if (BuildingWork.Running(_curBuildingIndex) is { } work)
            Check.GetInstance().CheckBuildingWaittingAcc(work, (int)WaittingTimeType.Build);
        else
            UpgradeBuilding(_curBuildingIndex);
        UpdateUI(_curBuildingIndex);
    }

    static void Pay(int building, int price)
    {
        if (price < 1)
            return;
        if (price <= User.Player.GetCoin())
        {
            AudioManager.Instance.PlayUISound(building, "Build_Begin");
            Server.SendBuilding.CsBuildingUpgrade(building, -1);
        }
        else if (price > User.Player.GetMaxCoin())
            Notice.Show("UI_BANK_TOO_SMALL");
        else
            Check.ShowNeedCoinPopup("");
    }
}
