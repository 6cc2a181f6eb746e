/*
 * Runs the bar under one city's area: it shows the nation, the player's holdings and the page, and
 * leads to the castle, mine and farm maps. Showing the bar or calling ResetData loads the city and
 * puts a dash for the page. The map then reports its page through SetPageNum, which sets the page
 * count and may jump to a random page. After that, arrows and typed numbers go through SetPage,
 * which limits them and announces the change. Access to mines and farms must be settled before
 * counts and highlights, as both look at whether the button is enabled.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>The bar below the maps of an area: whose land it is, its cities, farms and mines, the way there with the whole city, and the pages.</summary>
public sealed partial class VUIAreaNavBar : Component
{
    /// <summary>Farms or mines on a page.</summary>
    const float SitesOnPage = 16;
    const string NoPage = "-";

    /// <summary>Where the name stands beside a nation's seal. Who follows no nation has none.</summary>
    const float BesideSeal = 34;

    public SceneObject _mineObject = null!, _castleObject = null!, _farmObject = null!;
    public Label _lbMineStatus = null!, _lbCastleStatus = null!, _lbFarmStatus = null!;
    public Sprite _sprAreaBG = null!, _sprFactionIcon = null!;
    public Label _lbAreaName = null!;
    public SceneObject _leftButton = null!, _rightButton = null!;

    /// <summary>The first stands in a field that the player can write into.</summary>
    public Label _lbCurPage = null!, _lbMaxPage = null!;

    /// <summary>What makes room for the bar, and what takes its place.</summary>
    public SwitchToggleGroupArray _switch = new();

    static VUIAreaNavBar? _instance;

    int _cityId, _maxPageNum, _curPageNum;
    VoUdCity? _udCityData;
    VoGdCity? _gdCityData;
    /// <summary>
    /// bNeedToSetPage lets one page report through after a reset; bNeedToSetRandomPage makes that
    /// report jump to a random page.
    /// </summary>
    bool bNeedToSetPage = true, bNeedToSetRandomPage, _isMyCity;
    float _noFocusGrayScale;
    AreaNavType _shownMap;

    public enum AreaNavType { Mine, Local, Farm }

    /// <summary>None in a scene without the bar.</summary>
    public static VUIAreaNavBar? Instance => _instance.OrNull();

    static ScType Here => (ScType)Tables.CurrentScreen;
    static bool IsServerReset => SeasonTimer.GetInstance() is { IsServerReset: true };

    /// <summary>
    /// The field is looked up from the label, so the label has to stay somewhere below an
    /// InputField.
    /// </summary>
    InputField PageField => _lbCurPage.Object.GetAbove<InputField>()!;

    public static void SetActive(bool active)
    {
        if (Instance is not { } bar)
            return;
        // A bar that is already active is reset directly; otherwise the reset comes from OnShown
        // once the object is activated.
        if (active && bar.Object.ActiveSelf)
            bar.ResetData(0);
        else
            bar.Object.SetActive(active);
    }

    /// <summary>A map has shown a page. The first one of a visit to a foreign area leads on to any of its pages.</summary>
    public static void SetPageNum(AreaNavType type, int page)
    {
        // Only the first report after ResetData counts. SetPageNumInternal clears the flag, so
        // later reports change nothing until the next reset.
        if (Instance is not { bNeedToSetPage: true } bar)
            return;
        bar.Highlight(type);
        bar.SetPageNumInternal(page);
    }

    public string GetCurrentCityName() => _gdCityData?.Name ?? "";

    public void ResetData(int id)
    {
        bNeedToSetPage = true;
        // Coming back to the same screen keeps the page; only a change of screen to a city other
        // than home may lead to a random one.
        bNeedToSetRandomPage = id != User.Player.GetECityId() && Tables.OldScreenIndex != Tables.CurrentScreen;
        if (id > 0)
            _cityId = id;
        else
        {
            // Without an id, the way here decides: from the city screen it is the player's home,
            // from elsewhere the area last chosen.
            _cityId = Tables.OldScreenIndex == (int)ScType.City ? User.Player.GetECityId() : User.currentArerIndex;
            _isMyCity = _cityId == User.Player.GetECityId();
        }
        _udCityData = User.City.GetCity(_cityId);
        _gdCityData = Tables.GetCity(_cityId);
        PageField.Text = _lbMaxPage.Text = NoPage;
        // A random page makes sense only for a foreign city on one of the three maps, so the wish
        // from above is dropped in other cases.
        if (_isMyCity || Here is not (ScType.Local or ScType.FarmProductMap or ScType.MineProductMap))
            bNeedToSetRandomPage = false;
        // No page is shown yet. With -1 here, the first page that SetPage is given counts as a
        // change and is announced.
        _curPageNum = -1;
        // Needs _gdCityData from above, because the number of farms and mines there decides which
        // buttons open.
        UpdateMineFramOpenCheck();
        UpdateRelocateStatus();
        var nation = User.Player.GetECountryTypeID();
        _sprFactionIcon.SpriteName = $"icon_faction{nation:D2}";
        _lbAreaName.Object.MoveTo(x: nation > 0 ? BesideSeal : 0);
        _lbAreaName.Text = L10N.GetLang(GetCurrentCityName());
        if (_udCityData is { } city)
            _sprAreaBG.SpriteName = $"label_pageFaction_{city.ECountryTypeID:D2}";
    }

    /// <summary>What the player holds there, of what the title allows.</summary>
    public void UpdateStatus()
    {
        var title = User.Player.GetPlayerTitle();
        // A locked group uses this same label for the level it needs, so the count is written only
        // while the button is enabled. With 2 mines and a title that allows 5 it reads "2 / 5";
        // without a title nothing follows the slash.
        if (ButtonOf(_mineObject).isEnabled)
            _lbMineStatus.Text = $"{User.ResourceProduct.GetOwnMineList().Count} / {title?.MineCount}";
        _lbCastleStatus.Text = $"{User.Occupation.GetPlayerOccupation()?._listLiegePlayer.Count ?? 0} / {title?.PartsCityCount}";
        if (ButtonOf(_farmObject).isEnabled)
            _lbFarmStatus.Text = $"{User.ResourceProduct.GetOwnFarmList().Count} / {title?.FarmCount}";
    }

    protected override void OnCreated()
    {
        // The first bar that still exists stays the instance; a second one does not replace it.
        _instance = Instance ?? this;
        Object.OnAnyClick(OnClickEvent);
        Object.OnAnyPress(OnPressEvent);
        PageField.FocusChanged += OnPageEdited;
        _noFocusGrayScale = ColorTemplateConfig.Instance.Get("NoFocus")?.GrayScale ?? 0;
        this.Hear(WorldEventDispatcher.GetInstance().WorldMapCityMigrationSuccess, OnSuccesMigration);
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, OnBuildingLevelUp);
        var news = NetworkEventDispatcher.GetInstance();
        this.Hear(news.ScFarmOccupationChanged, _ => UpdateStatus());
        this.Hear(news.ScMineOccupationChanged, _ => UpdateStatus());
        this.Hear(news.ScOccupation, UpdateStatus);
        this.Hear(news.ScOccupationLiberation, UpdateStatus);
        this.Hear(news.ScFarmListEvent, UpdateStatus);
        this.Hear(news.ScMineListEvent, UpdateStatus);
        this.Hear(news.DailyResetEvent, UpdateStatus);
        this.Hear(news.UpdateEPlayerTitleIDEvent, UpdateStatus);
        // Starts hidden, after the events are connected; OnShown loads the city when the bar is
        // first needed.
        Object.SetActive(false);
    }

    protected override void OnShown()
    {
        _switch.Toggle(true);
        ResetData(0);
    }

    protected override void OnHidden() => _switch.Toggle(false);

    void OnClickEvent(SceneObject go)
    {
        if (go == _leftButton)
            SetPage(_curPageNum - 1);
        else if (go == _rightButton)
            SetPage(_curPageNum + 1);
        else if (go == _spRelocate.Object)
            Relocate();
        else if (go.Get<CheckBox>() is { } map)
            OnAreaClicked(map);
    }

    void OnPressEvent(SceneObject go, bool press)
    {
        // The name pattern covers both buttons, so the reset is a condition for either of them. An
        // empty reason is passed on as empty text.
        var reason = go == _spRelocate.Object ? WhyNotHere()
            : IsServerReset && go.Name is "ButtonFarm" or "ButtonMine" ? "UI_ERROR_MINEFARM_RESETTING" : "";
        SimpleDescPopup.Press(go, press, reason.Length > 0 ? L10N.GetLang(reason) : "");
    }

    void OnAreaClicked(CheckBox map)
    {
        // The check box must be a direct child of its group, since its parent is what tells the
        // three maps apart.
        var group = map.Object.Parent;
        bNeedToSetRandomPage = true;
        if (group == _castleObject)
        {
            if (_isMyCity)
            {
                // At home the castle map opens on the page where the player's own city lies, so no
                // random page may override it.
                User.currentAreaPageIndex = User.Player.GetCurrentPageIndex();
                bNeedToSetRandomPage = false;
            }
            GoTo(AreaNavType.Local, ScType.Local);
        }
        else if (IsServerReset)
            map.IsChecked = !map.IsChecked;
        else if (group == _mineObject)
            GoToSites(AreaNavType.Mine, ScType.MineProductMap, User.ResourceProduct.GetOwnMineList().FirstOrDefault()?.PageIndex);
        else if (group == _farmObject)
            GoToSites(AreaNavType.Farm, ScType.FarmProductMap, User.ResourceProduct.GetOwnFarmList().FirstOrDefault()?.PageIndex);
    }

    /// <summary>At home, the map opens where the player holds something.</summary>
    void GoToSites(AreaNavType type, ScType screen, int? ownPage)
    {
        // Without an own mine or farm ownPage is null, and the map opens without a chosen page. A
        // click on the map already shown does not move the page either.
        if (Here != screen && _isMyCity && ownPage is { } page)
        {
            User.currResourcePage = page;
            bNeedToSetRandomPage = false;
        }
        GoTo(type, screen);
    }

    void GoTo(AreaNavType type, ScType screen)
    {
        Highlight(type);
        Tables.ScreenChange = (int)screen;
    }

    void OnBuildingLevelUp(int building)
    {
        // A hidden bar can skip this, because OnShown works out the access again.
        if (building != (int)BuildingIdx.Cityhall || !Object.ActiveInHierarchy)
            return;
        UpdateMineFramOpenCheck();
        // Highlight passes over disabled groups, so one that the new level has just opened gets
        // its look only now.
        Highlight(_shownMap);
        UpdateRelocateStatus();
    }

    /// <summary>Whoever types a number and clicks on the map means that page, too.</summary>
    void OnPageEdited(bool isWriting)
    {
        // Losing the focus because the bar is being hidden must not turn the page.
        if (!isWriting && Object.ActiveInHierarchy)
            OnPageSubmit(PageField.Text);
    }

    void OnPageSubmit(string text)
    {
        // Accepts digits with an optional leading sign: "-3" parses and ends on page 1, while
        // "1,000", blanks or a number too large for an int fail.
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var page))
            SetPage(page);
        // Puts the current page back over text that could not be read.
        PageField.Text = $"{_curPageNum}";
    }

    void SetPage(int page)
    {
        // With 5 pages, 0 becomes 1 and 9 becomes 5. This is also why a click on a grey arrow does
        // nothing: at page 1 it asks for 0 and gets 1 again.
        page = page < 1 ? 1 : Math.Min(page, _maxPageNum);
        if (page != _curPageNum)
        {
            PopupEventDispatcher.GetInstance().CloseSmallPopEventAction(); // the card of a place on the page that goes
            UIEventDispatcher.GetInstance().AreaNavPageAction(page);
        }
        // Runs even without a change, so that a typed number beyond the end is replaced by the
        // real page.
        ShowPage(page);
    }

    void SetPageNumInternal(int page)
    {
        // The page count must stand before ShowPage and SetPage, which compare with it for the
        // arrows and the limit.
        _maxPageNum = Here switch
        {
            ScType.Local => User.Occupation.LastPage,
            ScType.MineProductMap => PagesFor(_udCityData?.MineCount),
            ScType.FarmProductMap => PagesFor(_udCityData?.FarmCount),
            _ => 0,
        };
        _lbMaxPage.Text = $"{_maxPageNum}";
        ShowPage(page);
        if (bNeedToSetRandomPage)
        {
            // Next leaves out its upper bound, so 5 pages give 0 to 4 and, with the 1 added, pages
            // 1 to 5. Math.Max keeps that bound at 1 or more.
            User.currResourcePage = 1 + Random.Shared.Next(Math.Max(_maxPageNum, 1));
            SetPage(User.currResourcePage);
        }
        bNeedToSetPage = false;
        bNeedToSetRandomPage = true;

        // SitesOnPage is a float, so the division keeps its fraction and a page begun counts
        // whole: 33 sites / 16 = 2.06, which makes 3 pages. An unknown number of sites gives 0.
        static int PagesFor(int? sites) => (int)MathF.Ceiling((sites ?? 0) / SitesOnPage);
    }

    /// <summary>The arrow that leads nowhere is grey.</summary>
    void ShowPage(int page)
    {
        _curPageNum = page;
        PageField.Text = $"{page}";
        ShowArrow(_leftButton, page > 1);
        ShowArrow(_rightButton, page < _maxPageNum);
    }

    /// <summary>
    /// Changes only the look. The arrow still takes clicks, and SetPage holds them within the
    /// pages.
    /// </summary>
    static void ShowArrow(SceneObject arrow, bool leads) =>
        UIGrayScaler.ApplyColorScheme(arrow, ColorTemplateConfig.Instance.Get(leads ? "None" : "Disable")!, Color.White);

    void Highlight(AreaNavType type)
    {
        // Remembered so that OnBuildingLevelUp can draw the same highlight again.
        _shownMap = type;
        HighlightAreaAccess(_mineObject, type == AreaNavType.Mine);
        HighlightAreaAccess(_castleObject, type == AreaNavType.Local);
        HighlightAreaAccess(_farmObject, type == AreaNavType.Farm);
    }

    void HighlightAreaAccess(SceneObject group, bool isHere)
    {
        // A disabled group keeps the grey look and the reason that SetAreaAccessEnable gave it.
        if (!ButtonOf(group).isEnabled)
            return;
        group.GetBelow<CheckBox>(includeInactive: true)!.IsChecked = isHere;
        foreach (var widget in group.GetAllBelow<Widget>(includeInactive: true))
            widget.grayScale = isHere ? 0 : _noFocusGrayScale;
    }

    void UpdateMineFramOpenCheck()
    {
        OpenAccess(_farmObject, _lbFarmStatus, FeatureLevelLimit.FARM, _gdCityData?.FarmCount, "UI_AREA_NO_FARM");
        OpenAccess(_mineObject, _lbMineStatus, FeatureLevelLimit.MINE, _gdCityData?.MineCount, "UI_AREA_NO_MINE");
        // Comes last, since it reads the enabled state that the two calls above have just set.
        UpdateStatus();
    }

    void OpenAccess(SceneObject group, Label status, FeatureLevelLimit feature, int? sites, string none)
    {
        var isOpen = Tables.IsFeatureUnlocked(feature);
        status.colorConfig = ColorTemplateConfig.Instance.Get(isOpen ? "None" : "BadOnLacquer");
        if (!isOpen)
            status.Text = $"{L10N.GetLang("lb_LevelLabel")} {Tables.GetFeatureUnlockLevel(feature)}";
        // During the server reset an unlocked group stays enabled even without sites, so that a
        // press can explain the reset. Otherwise it needs at least one site, and an unknown number
        // counts as none.
        SetAreaAccessEnable(isOpen && (IsServerReset || sites > 0), group, isOpen ? none : "UI_GENERAL_LOCKED");
    }

    static void SetAreaAccessEnable(bool enable, SceneObject group, string reason)
    {
        var button = ButtonOf(group);
        var label = group.GetBelow<Label>(includeInactive: true)!;
        button.isEnabled = enable;
        // For an enabled group the name of the label's object is the language key, so renaming
        // that object in the scene changes the text.
        label.Text = L10N.GetLang(enable ? label.Object.Name : reason);
        label.colorConfig = ColorTemplateConfig.Instance.Get(enable ? "None" : "BadOnLacquer");
        if (!enable)
            group.GetBelow<Sprite>(includeInactive: true)!.colorConfig = ColorTemplateConfig.Instance.Get("Disable");
    }

    static UISpriteButton ButtonOf(SceneObject group) => group.GetBelow<UISpriteButton>(includeInactive: true)!;
}
