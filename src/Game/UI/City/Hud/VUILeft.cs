/*
 * Runs a menu that folds out of one button and leads to pages, windows and the community site.
 * OnCreated maps button names to actions, and OnClickEvent looks the clicked name up there, so a
 * new entry needs a line in that map. Server notifications switch the badges, while the player's
 * nation decides whether two of the entries look locked. OnFirstFrame hides the entries that have
 * no use and only then fits the grid and its ground to those left.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The fold-out menu of everything that is no place on a map.</summary>
public sealed class VUILeft : Component, IBackableUI
{
    const float Margin = 40;
    /// <summary>
    /// Bits of the notification flag, tested one by one: 5 is 1 + 4 and lights the mail and daily
    /// quest badges, but not the guild's.
    /// </summary>
    const int Mail = 1, Guild = 2, DailyQuest = 4;

    public SceneObject _buttonsPanel = null!, _buttonOpen = null!, _buttonClose = null!;
    public Sprite _korvantLocked = null!, _korvantIcon = null!, _rankLocked = null!, _rankIcon = null!;

    /// <summary>The entries and the ground, which is as large as they need.</summary>
    public Grid _grid = null!;
    public Sprite _spGround = null!;

    /// <summary>What is new, on the menu and on its entries.</summary>
    public SceneObject _goNewAlarm = null!, _goNewAlarmMail = null!, _goNewAlarmKorvant = null!, _goNewDailyQuest = null!;

    /// <summary>
    /// Raised after the panel has been switched, so a listener finds the menu in its new state.
    /// </summary>
    public event Action? OnOpen, OnClose;

    /// <summary>
    /// Filled in OnCreated, since two of its keys are read from the wired buttons. A player whose
    /// guild id is -1 gets the joining page behind VBtnKorvant, others the guild's own.
    /// </summary>
    Dictionary<string, Action> _entries = [];

    static DaoUdPlayer Player => User.Player;
    static bool HasFaction => Player.GetECountryTypeID() != 0;

    public void Open()
    {
        // Refreshed before the panel shows, so that the padlocks match the nation the player has
        // now.
        UpdateButtonAvailablity();
        Unfold(true);
        OnOpen?.Invoke();
    }

    public void Close()
    {
        Unfold(false);
        OnClose?.Invoke();
    }

    /// <summary>
    /// Tells the caller whether the step back was used up here: true if the menu was open and has
    /// been folded, false if there was nothing to close.
    /// </summary>
    public bool OnBack()
    {
        if (!_buttonsPanel.ActiveInHierarchy)
            return false;
        Close();
        return true;
    }

    /// <summary>
    /// Changes only how the two entries look; their actions in _entries stay as they are.
    /// </summary>
    public void UpdateButtonAvailablity()
    {
        Unlock(_korvantIcon, _korvantLocked, HasFaction);
        Unlock(_rankIcon, _rankLocked, HasFaction);

        static void Unlock(Sprite icon, Sprite padlock, bool isOpen)
        {
            padlock.Object.SetActive(!isOpen);
            icon.colorConfig = isOpen ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Lock");
        }
    }

    public void OnNotificationsChange(int flag)
    {
        var mail = (flag & Mail) != 0;
        // Without a nation the guild bit is ignored, as that entry is shown locked; a flag of 2
        // then lights nothing, not even the menu's own badge.
        var guild = HasFaction && (flag & Guild) != 0;
        var quest = (flag & DailyQuest) != 0;
        _goNewAlarmMail.SetActive(mail);
        _goNewAlarmKorvant.SetActive(guild);
        _goNewDailyQuest.SetActive(quest);
        _goNewAlarm.SetActive(mail || guild || quest);
    }

    /// <summary>
    /// Lights the mail badge ahead of any notification. It lasts until OnNotificationsChange next
    /// sets the badges from a flag. An empty id changes nothing.
    /// </summary>
    public void OnNewPurchase(string pid)
    {
        if (pid.Length == 0)
            return;
        _goNewAlarmMail.SetActive(true);
        _goNewAlarm.SetActive(true);
    }

    protected override void OnCreated()
    {
        _entries = new()
        {
            [_buttonOpen.Name] = Open,
            [_buttonClose.Name] = Close,
            ["VBtnCommunity"] = () => Browser.Open(Config.CommunityURL),
            ["VBtnKorvant"] = () => OpenPage(Player.GetOwnerGuildID() != -1 ? TabIdx.GuildInfoTap : TabIdx.GuildJoin),
            ["VBtnChest"] = OpenBag,
            ["VBtnRank"] = () => OpenPage(TabIdx.Ranking),
            ["VBtnRaid"] = () => OpenPage(TabIdx.TeamJoinTap),
            ["VBtnMail"] = () => OpenPage(TabIdx.Mail_SYSTEM),
            ["VBtnQuest"] = () => OpenPage(TabIdx.MissionTap),
            ["VBtnQuestion"] = () => OpenPage(TabIdx.MissionTap),
            ["VBtnHelp"] = () => OpenWindow(() => PopupEventDispatcher.GetInstance().OpenHelpPopClickAction("", "")),
            ["VBtnSetting"] = () => OpenWindow(PopupEventDispatcher.GetInstance().OpenOptionPopClickAction),
        };
        Object.OnAnyClick(OnClickEvent);
        // A flag of 0 clears the badges until the first notification arrives.
        OnNotificationsChange(0);
        UpdateButtonAvailablity();
        Unfold(false);
        this.Hear(NetworkEventDispatcher.GetInstance().ScHomeNotificationsEvent, OnNotificationsChange);
        this.Hear(NetworkEventDispatcher.GetInstance().ScShopItemPurchaseEvent, OnNewPurchase);
        this.Hear(WorldEventDispatcher.GetInstance().WorldMapCityMigrationSuccess, _ => UpdateButtonAvailablity()); // a nation opens what was locked
    }

    protected override void OnFirstFrame()
    {
        Object.FindBelow("VBtnCommunity")?.SetActive(Config.CommunityURL.Length > 0);
        if (Tables.isRoulette == 0)
            Object.FindBelow("VBtnRoulette")?.SetActive(false);
        FitGround();
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        // Names without an entry make the sound and do nothing else.
        _entries.GetValueOrDefault(go.Name)?.Invoke();
    }

    void Unfold(bool isOpen)
    {
        _buttonsPanel.SetActive(isOpen);
        _buttonOpen.SetActive(!isOpen);
    }

    /// <summary>Rows are as long as each other, where the entries allow it.</summary>
    void FitGround()
    {
        // Counts children by their own switch, so entries count even while the menu around them is
        // folded.
        var entries = _grid.Object.Children.Count(entry => entry.ActiveSelf);
        // Rounds up: 7 entries at 5 per line need (7 + 4) / 5 = 2 rows, and (7 + 1) / 2 = 4
        // columns, which gives lines of 4 and 3 instead of 5 and 2. The minimum of one row
        // prevents a division by zero when no entry is left.
        var rows = Math.Max((entries + _grid.maxPerLine - 1) / _grid.maxPerLine, 1);
        var columns = _grid.maxPerLine = (entries + rows - 1) / rows;
        _grid.Reposition();
        _spGround.Object.Scale = new Vector3(columns * _grid.cellWidth + Margin, rows * _grid.cellHeight + Margin, 1);
        Object.SetActive(entries > 0);
    }

    /// <summary>Pages fold the menu by themselves.</summary>
    void OpenWindow(Action open)
    {
        // Folded first, so OnClose has been raised before the window opens.
        Close();
        open();
    }

    static void OpenPage(TabIdx page) => PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);

    /// <summary>Shows the boxes, which can be opened before there is an armoury.</summary>
    public static void OpenBag() => VMLargePopup.Instance?.OpenLargePopup(
        (int)BuildingIdx.Armory, "UI_MSGBOX_COMMON_BTN_WAREHOUSE", RoulettePopup.IsOpen, nameof(ItemType.TreasureItem));
}
