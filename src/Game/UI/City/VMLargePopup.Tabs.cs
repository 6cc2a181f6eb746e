/*
 * Fills a building's window with tab buttons and with the pages of the chosen tab. ChooseTab marks
 * the button and hands over to OpenTapInternall, which destroys the pages that the new tab does
 * not name, loads those that are missing and initializes them all. OnFrame then counts down
 * _framesToSettle and tells the pages that they are open. ChooseWindow swaps the window for the
 * tabs in _configDatas, and RemovePages clears pages, chosen tab and countdown together.
 */
using System.Numerics;

namespace Tamberlow.UI;

// The tabs of a building and their pages. Tabs that share a page keep it.
public sealed partial class VMLargePopup
{
    const string PageFolder = "Prefabs/Popup/LargePopup/";

    /// <summary>Frames after which new pages are laid out.</summary>
    const int SettlingFrames = 2;

    public string _soundSelect = "Click_General";

    List<TabInfo> _configDatas = [];
    /// <summary>
    /// The pages that exist now, each under the prefab name by which tabs ask for it.
    /// </summary>
    List<(string Name, SceneObject Page)> _pages = [];

    TabInfo? _tab;
    /// <summary>
    /// Frames left until OnTabOpen is called; 0 when nothing waits.
    /// </summary>
    int _framesToSettle;

    public void OnRefreshBtn(int idx) => AddVLargePopupButton(idx, "");

    /// <summary>Shows a button for each tab; one whose feature the player has not unlocked is locked.</summary>
    public void AddVLargePopupButton(int idx, string defaultTapName)
    {
        _window.HideTabs();
        // Pairs end with the shorter list, so buttons beyond the last tab stay as HideTabs left
        // them.
        foreach (var (button, tab) in _window._vbtns.Zip(_configDatas))
        {
            button.Data = tab;
            button.Object.SetActive(true);
            button.ChangeIcon(tab.IconName);
            button.SetLabel(L10N.GetLang(tab.Title ?? tab.Name, true));
            button.SetAvailable(tab.IsEnabled && Tables.IsFeatureUnlocked(tab.Name));
            // The named tab only gets its button marked and its help set here; its page is opened
            // by OpenTapInternall.
            button.BtnSelected(tab.Name == defaultTapName);
            if (tab.Name == defaultTapName)
                ShowHelp(tab);
        }
        UpdateBuildingNotification();
    }

    public void UpdateBuildingNotification()
    {
        // Buttons that have not been given a tab are passed over.
        foreach (var button in _window._vbtns)
            if (button.Data is { } tab)
                button.SetNotification(User.HasNews(tab.Name));
    }

    /// <summary>Where an open page counts a kind of thing.</summary>
    public SceneObject? PlaceOf(AllResourceType kind) =>
        Object.ActiveInHierarchy ? Object.GetAllBelow<BaseTab>().Select(page => page.PlaceOf(kind)).FirstOrDefault(place => place is not null) : null;

    /// <summary>For pages that change their own size.</summary>
    public void ContentSizeUpdated() => _window._tabContentPanel.Rebuild();

    /// <summary>Puts the choice of a hero over the popup.</summary>
    public SceneObject AddSharedPanel(string panelName)
    {
        var panel = Prefabs.Create($"Prefabs/Popup/{panelName}.prefab", Object);
        panel.Scale = Vector3.One;
        // Takes the place of the popup but keeps the panel's own depth.
        panel.Position = Object.WorldPosition with { Z = panel.WorldPosition.Z };
        return panel;
    }

    protected override void OnFrame()
    {
        if (_framesToSettle == 0)
            return;
        // Set to 2, it reaches 1 on the first frame and 0 on the second, when the pages are told.
        // Opening another tab meanwhile starts the count again.
        _framesToSettle--;
        if (_framesToSettle > 0)
            return;
        // Goes through a copy, since a page that opens another tab from OnTabOpen would change the
        // list during the loop.
        foreach (var (_, page) in _pages.ToArray())
            page.GetBelow<BaseTab>()?.OnTabOpen();
        TutorialChecker.CheckAll(0);
    }

    TabInfo? FindTab(string? name) => _configDatas.Find(tab => tab.Name == name);

    void ChooseTab(TabInfo tab)
    {
        foreach (var button in _window._vbtns)
            button.BtnSelected(button.Data == tab);
        ShowHelp(tab);
        // Asked before OpenTapInternall sets _tab; afterwards the two would be equal and no choice
        // would be heard.
        if (tab != _tab)
            AudioManager.Instance.PlayUISound(Object, _soundSelect);
        OpenTapInternall(tab, "");
    }

    void OpenTapInternall(TabInfo tabInfo, string tabMenuName)
    {
        _tab = tabInfo;
        _curTabName = tabInfo.Name;
        // Pages are told to close while they still exist, and leave the list only after the loop.
        foreach (var (_, page) in _pages.FindAll(page => !tabInfo.TapNames.Contains(page.Name)))
        {
            page.GetBelow<BaseTab>(includeInactive: true)?.OnTabClose();
            page.Destroy();
        }
        _pages.RemoveAll(page => !tabInfo.TapNames.Contains(page.Name));
        foreach (var name in tabInfo.TapNames)
        {
            // Find gives an empty pair when the name is missing, so a null page means that it has
            // yet to be loaded.
            var page = _pages.Find(page => page.Name == name).Page;
            if (page is null)
            {
                page = LoadPage(name);
                _pages.Add((name, page));
            }
            // Each page in turn goes to the end, so they stand in the order of TapNames. For A and
            // B with B kept from the last tab, A is loaded and put last, then B is put behind it.
            page.SiblingIndex = int.MaxValue;
            // Kept pages are initialized again too, because the tab or its menu may be another
            // one.
            page.GetBelow<BaseTab>(includeInactive: true)?.Initialize(false, tabInfo, tabMenuName.Length > 0 ? [tabMenuName] : null);
        }
        _window.Sheet?.SetActive(!tabInfo.TapNames.Exists(NeedsWholeWindow));
        _framesToSettle = SettlingFrames;
        ContentSizeUpdated();
    }

    /// <summary>
    /// Read from the template, so it can be asked before a page is created. A missing template or
    /// value counts as no.
    /// </summary>
    static bool NeedsWholeWindow(string page) =>
        TemplateLibrary.Main.Find($"{PageFolder}{page}.prefab")?.ValueOf(nameof(BaseTab.NeedsWholeWindow)) is true;

    /// <summary>A building keeps its window whatever tab is open, so one page that needs the whole window brings it.</summary>
    void ChooseWindow()
    {
        var window = _configDatas.Exists(tab => tab.TapNames.Exists(NeedsWholeWindow)) ? Whole : Usual;
        // The same window keeps its pages.
        if (window == _window)
            return;
        // Must come before _window changes, as it hides the tabs of the window that is being left.
        RemovePages();
        _window.Object.SetActive(false);
        _window = window;
        _window.Object.SetActive(true);
    }

    SceneObject LoadPage(string name)
    {
        // A page that needs the whole window hangs directly in it, others in the content panel.
        var page = Prefabs.Create($"{PageFolder}{name}.prefab", NeedsWholeWindow(name) ? _window.Object : _window._tabContentPanel.Object);
        page.Position = new Vector3(0, 0, -1);
        L10N.SetLang(page, false);
        return page;
    }

    void RemovePages()
    {
        _window.HideTabs();
        foreach (var (_, page) in _pages)
            page.Destroy();
        _pages = [];
        _tab = null;
        // Stops a countdown that was begun for pages that are gone now.
        _framesToSettle = 0;
    }

    /// <summary>A tab's help is a key, or a key and a page.</summary>
    void ShowHelp(TabInfo tab)
    {
        // "a,b" gives the key a and the page b, "a" gives no page, and an empty text gives
        // neither.
        var keys = tab.Help.Split(',', StringSplitOptions.RemoveEmptyEntries);
        _window._btnHelp.SetHelp(keys.ElementAtOrDefault(0), keys.ElementAtOrDefault(1));
    }

    /// <summary>A locked tab tells what unlocks it.</summary>
    void OnPressEvent(SceneObject go, bool press)
    {
        // Release is passed on as well as press, but only for a button that has a tab and is not
        // active.
        if (go.Get<VBtnLargePopup>() is { Data: { } tab } button && !button.IsButtonActive())
            SimpleDescPopup.Press(go, press, WhatOpens(tab.Name));
    }

    static string WhatOpens(string tab) =>
        CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_MESSAGE_UNLOCK"), L10N.GetLang("UI_GENERAL_USER"), Tables.GetFeatureUnlockLevel(tab));
}
