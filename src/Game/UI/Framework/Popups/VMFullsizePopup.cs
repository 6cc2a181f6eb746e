/*
 * Shows one page at a time, loaded as the prefab that a table row names, together with the tab
 * buttons of the row's group. OpenLargePopup stores the selected row, reads the group's rows,
 * fills the tabs and then loads and fills the page. ChangeTab, called by clicks and by the refresh
 * event, takes the same way but keeps the group's rows and, if the new row permits, the loaded
 * page. _selectIdx and _rows outlive closing, which is why both IsOpen methods also ask whether
 * the object is active.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Fills the screen with one page of a group (guild, missions, mail, ranking) and a tab for each of them.</summary>
public sealed class VMFullsizePopup : Component, IClosablePopup, IBackableUI
{
    static readonly string[] PageFolders = ["Prefabs/Popup/LargePopup", "Prefabs/Popup/FullScreenPopup"];

    /// <summary>The page of one's own party, which is reached from the party list alone.</summary>
    const int PartyRoom = (int)TabIdx.TeamRoomTap;
    const int GuildMembers = (int)TabIdx.GuildMemberTap;

    public List<VBtnLargePopup> _vbtns = [];
    public SceneObject _btnClose = null!;
    public Label _lbPopupTitle = null!;
    public Sprite _spPopupIcon = null!;

    /// <summary>The usual frame, hidden for pages that bring their own.</summary>
    public SceneObject _defaultLayout = null!;
    public SceneObject _ContentPanel = null!;
    public HelpBtn _helpBtn = null!;
    public string _soundSelect = "Click_General";

    static VMFullsizePopup? _instance;

    List<VoUiLargePopup> _rows = [];
    int _selectIdx = -1;
    SceneObject? _page;

    public static VMFullsizePopup? Instance => _instance.OrNull();

    /// <summary>Opens the page of a row with the tabs of its group.</summary>
    public void OpenLargePopup(int idx, string[]? additionalInfo = null)
    {
        VMLargePopup.Instance?.ClosePopup(false);
        RemovePage();
        Object.SetActive(true);
        ShownPopups.BringToFront(Object);
        _selectIdx = idx;
        // Read only here, with the level of this moment. A level gained while the popup is open
        // changes the locks through UnlockTabs, but not this list.
        _rows = Tables.GetLargeBtnGroupData(idx, PlayerLevel);
        AddVLargePopupButton(idx);
        AddTab(idx, clean: true, additionalInfo);
    }

    public void ClosePopup(bool ondestroy) => CloseLargePopup();

    public void CloseLargePopup()
    {
        HideTabs();
        // The tabs are told while their page still exists, so this has to precede RemovePage.
        foreach (var tab in _page.OrNull()?.GetAllBelow<BaseTab>() ?? [])
            tab.OnTabClose();
        RemovePage();
        // Read before the object is hidden, since afterwards it would be false and the check below
        // would not run. Closing a popup that is already hidden thus starts no tutorial.
        var wasOpen = Object.ActiveInHierarchy;
        Object.SetActive(false);
        if (wasOpen && ShownPopups.IsEmpty)
            TutorialChecker.CheckAll(0); // what has waited for the end of the reading
    }

    public void ChangeTab(int idx)
    {
        // The row already shown and an index without a row end here, before any state has changed.
        if (idx == _selectIdx || Tables.GetLargePopConfigData(idx) is not { } row)
            return;
        _selectIdx = idx;
        // Without the flag the loaded page and its frame stay, and AddTab only initializes that
        // page with the new row.
        if (row.RefreshWhenTabChange)
            RemovePage();
        AddVLargePopupButton(idx);
        AddTab(idx, row.RefreshWhenTabChange, null);
    }

    /// <summary>Shows the group's tabs; the buttons are filled from the last one needed back to the first.</summary>
    public void AddVLargePopupButton(int idx)
    {
        HideTabs();
        // The buttons are already hidden here, so these pages simply have no tabs.
        if (Tables.GetLargePopConfigData(idx) is { Layout: true } || (idx == (int)TabIdx.GuildJoin && !HasGuild))
            return;
        // With five buttons and three rows, the buttons are taken as 2, 1, 0: the first row gets
        // button 2, the last gets button 0, and buttons 3 and 4 stay hidden. Rows beyond the
        // number of buttons get none.
        foreach (var (button, row) in _vbtns.Take(_rows.Count).Reverse().Zip(_rows))
        {
            // A mark survives refilling with the same row, but not a change of row or the opening
            // of its own. The comparison works because HideTabs leaves tempData alone.
            if (button.tempData?.Idx != row.Idx || row.Idx == idx)
                button.SetNotification(false);
            button.tempData = row;
            button.Object.SetActive(row.Idx != PartyRoom);
            button.SetAvailable(PlayerLevel >= row.Level);
            button.BtnSelected(row.Idx == idx);
            button.ChangeIcon(row.IconName);
            button.SetLabel(L10N.GetLang(row.Name, true));
        }
    }

    /// <summary>Fills the open page for a row, or loads the row's page first when <paramref name="clean"/> is set.</summary>
    public VoUiLargePopup? AddTab(int idx, bool clean, string[]? additionalInfo)
    {
        if (Tables.GetLargePopConfigData(idx) is not { } row)
            return null;
        if (clean)
            LoadPage(row);
        _lbPopupTitle.Text = L10N.GetLang(row.Name, true);
        _spPopupIcon.SpriteName = row.IconName;
        // After a failed load _page is null: both calls on the page are skipped, while title, icon
        // and help still change and the row is returned.
        _page?.GetBelow<BaseTab>()?.Initialize(false, row, additionalInfo);
        _page?.Get<BasePopup>()?.OpenPopup();
        _helpBtn.SetHelp(row.Help, row.PageKey);
        return row;
    }

    /// <summary>Marks the tab of a row, until it is opened.</summary>
    public void SetNotification(int idx, bool active) => _vbtns.Find(button => button.tempData?.Idx == idx)?.SetNotification(active);

    /// <summary>
    /// The rows belong to one group, so the first answers for them all.
    /// </summary>
    public bool IsOpen(TabGroup group) => Object.ActiveInHierarchy && _rows.Count > 0 && _rows[0].Group == (int)group;

    public bool IsOpen(int idx) => Object.ActiveInHierarchy && _selectIdx == idx;

    public bool OnBack()
    {
        CloseLargePopup();
        return true;
    }

    public void OnRefreshBtn(int idx) { }

    protected override void OnCreated()
    {
        _instance = this;
        foreach (var button in _vbtns)
        {
            button.Object.OnClick(OnClickEvent);
            button.Object.OnPress(OnPressEvent);
        }
        _btnClose.OnClick(OnClickEvent);
        // Because the event goes through ChangeTab, it does nothing for the row that is already
        // open.
        this.Hear(UIEventDispatcher.GetInstance().OnRefreshLargePopupBtn, ChangeTab);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, _ => UnlockTabs());
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildRequestList, ShowWhoAsks);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildRegMemberListRefresh, ShowWhoAsks);
    }

    protected override void OnShown() => ShownPopups.Enter(Object);

    protected override void OnHidden() => ShownPopups.Leave(Object);

    static int PlayerLevel => User.Player.GetLevel();

    static bool HasGuild => User.Player.GetOwnerGuildID() != -1;

    /// <summary>Letters of those who ask for a place in the guild lie with its members.</summary>
    void ShowWhoAsks() => SetNotification(GuildMembers, !IsOpen(GuildMembers) && User.Guild.GetGuildRequestList().Count > 0);

    void UnlockTabs()
    {
        // A closed popup needs no update, as OpenLargePopup fills the tabs with the level of that
        // time.
        if (Object.ActiveInHierarchy)
            AddVLargePopupButton(_selectIdx);
    }

    void HideTabs()
    {
        foreach (var button in _vbtns)
        {
            button.Data = null;
            button.Object.SetActive(false);
        }
    }

    void LoadPage(VoUiLargePopup row)
    {
        RemovePage();
        _defaultLayout.SetActive(!row.Layout);
        // The folders are tried in order, so a page found in both comes from the first. If neither
        // has it, _page stays null.
        if (Array.Find(PageFolders, folder => Prefabs.Exists($"{folder}/{row.PfName}.prefab")) is not { } folder)
        {
            Log.Error($"There is no page {row.PfName}.");
            return;
        }
        _page = Prefabs.Create($"{folder}/{row.PfName}.prefab", _ContentPanel);
        _page.Scale = Vector3.One;
        _page.Position = Object.WorldPosition with { Z = _page.WorldPosition.Z };
        L10N.SetLang(_page, false);
    }

    void RemovePage()
    {
        _page.OrNull()?.Destroy();
        _page = null;
    }

    void OnClickEvent(SceneObject go)
    {
        if (go == _btnClose)
        {
            CloseLargePopup();
            return;
        }
        if (go.Get<VBtnLargePopup>() is not { tempData: { } row } clicked || !clicked.IsAvailable())
            return;
        // ChangeTab returns early for the open row, so in that case this loop alone sets the
        // marks.
        foreach (var button in _vbtns)
            button.BtnSelected(button == clicked);
        // Compared before ChangeTab, which moves _selectIdx to the clicked row; after it the sound
        // would not play.
        if (row.Idx != _selectIdx)
            AudioManager.Instance.PlayUISound(Object, _soundSelect);
        ChangeTab(row.Idx);
    }

    /// <summary>A locked tab tells what unlocks it.</summary>
    void OnPressEvent(SceneObject go, bool press)
    {
        // Usable tabs are left to OnClickEvent, which in turn ignores locked ones, so a tab
        // answers to just one of the two handlers.
        if (go.Get<VBtnLargePopup>() is not { tempData: { } row } button || button.IsAvailable())
            return;
        var text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_MESSAGE_UNLOCK", true), L10N.GetLang("UI_GENERAL_USER", true), row.Level);
        SimpleDescPopup.Press(go, press, text, ColorTemplateConfig.Instance.Get("BadOnLacquer"));
    }
}
