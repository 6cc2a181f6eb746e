/*
 * Runs the raid party tab as three pages, Create, Join and Room, of which SetState shows one and
 * fills it. Initialize chooses the page and sends a player who has a party to Room. OnCreated ties
 * server events, the timer and clicks to the methods that refresh the pages, and OnClickEvent
 * turns button names into page changes or server requests. The pages share _infoTab, so what may
 * write to it depends on currentState.
 */
namespace Tamberlow.UI;

/// <summary>
/// Where parties for raids form: the list of those that still take people, the founding of a new one, and one's own until it
/// marches. Whoever is in a party always sees that one.
/// </summary>
public sealed partial class VPartyMainLogic : BaseTab
{
    /// <summary>
    /// These are tab indices as well as states: Initialize hands tabInfo.Idx straight to SetState,
    /// and GoTo sends them out as the tab to open.
    /// </summary>
    const int Create = (int)TabIdx.TeamCreateTap, Join = (int)TabIdx.TeamJoinTap, Room = (int)TabIdx.TeamRoomTap;
    const int RaidPassPage = 8;

    public SceneObject goPartyList = null!, goPartyCreate = null!, goPartyRoom = null!;
    public VPartyInfoTab _infoTab = null!;

    /// <summary>The time that is left of the raid pass.</summary>
    public Label _remainTimeRaidPass = null!;
    public SwitchToggleGroupSimple _toggleRaidPass = new();
    public SceneObject _btnBuyPass = null!;

    /// <summary>
    /// Matches no page until SetState has run, so handlers that test for Create or Join do nothing
    /// before that.
    /// </summary>
    int currentState = -1;
    /// <summary>
    /// The pass as UpdateRaidStatus last saw it, kept to notice when it begins or runs out.
    /// </summary>
    bool _hasPass;

    static VoUdBattleRoom? CurrentRoom => User.ConfederationBattle.GetCurrentJoinRoom();

    /// <summary>The lord behind whom the first beast waits; nobody as soon as there is one to hunt.</summary>
    static VoGdBattleArmy? Gatekeeper =>
        Tables.GetBattleBosses() is [var first, ..] beasts && !beasts.Exists(CampaignRoad.IsOut)
        ? Tables.GetBattleArmyData(first.FrontEBattleArmyIDUpto) : null;

    /// <summary>A pass is offered to whom it helps.</summary>
    static bool IsPassSold =>
        Gatekeeper is null && Tables.Shop.GetFirstItemWithType((int)SHOP_ITEMTYPE.PURCHASED_RAIDPACK) is { } pass && pass.level <= User.Player.GetLevel();

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        // Asking for Room itself must go to SetState, or a player with a party would be redirected
        // without end.
        if (CurrentRoom is not null && tabInfo.Idx != Room)
            GoTo(Room);
        else
            SetState(tabInfo.Idx);
    }

    public override bool OnBack()
    {
        // Only creation has a page to go back to within the tab; otherwise false tells the caller
        // that nothing was done here.
        if (currentState != Create)
            return false;
        GoTo(Join);
        return true;
    }

    public override void OnTabClose() => VMMainUI.Instance?.SetChatOnTop(false);

    protected override void OnCreated()
    {
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScJoinGuestRoomEvent, UpdateRoomDragList);
        this.Hear(events.ScAddRoomEvent, _ => UpdateRoomDragList());
        this.Hear(events.ScRemoveGameRoomEvent, _ => UpdateRoomDragList());
        this.Hear(events.ScUpdateUserCountEvent, _ => UpdateRoomDragList());
        this.Hear(events.ScUpdateRoomUserEvent, SetupPartyMemberList);
        // Initialize turns a request for Join into Room as long as CurrentRoom is set, so the list
        // can open only once the room has been cleared.
        this.Hear(events.ScBreakUpGameRoomEvent, () => GoTo(Join));
        this.Hear(events.ScGameRoomBannedEvent, () => GoTo(Join));
        this.Hear(events.ScBattleCountEvent, OnRaidsCounted);
        this.Hear(events.UpdateSoldierEvent, _ => _infoTab.AskScouts());
        this.Hear(events.UpdateUserLevelEvent, OnLevel);
        this.Hear(GuildEventDispatcher.GetInstance().HelpChangedEvent, OnGuildChanged);
        this.Hear(TimerController.OnUpdate, UpdateRaidStatus);
        this.Hear(events.DailyResetEvent, () => SetState(currentState)); // the beasts can be hunted again
        _stageSelectPopup.OnStageSelectedEvent += OnSelectStage;
        // The wanted level is limited by the player's own; OnLevel sets the limit again when that
        // changes.
        _minimumLevelCounter.SetCountLimit(User.Player.GetLevel(), 1);
        _minimumLevelCounter.OnDirectInputAction += _ => ShowTerms();
        btnStartRaid.TellWhyNot("UI_RAID_ALONE");
        // The reason is looked up at the moment of the press, because Selected and the text change
        // with the chosen beast.
        btnCreatePartyConfirm.Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, btnCreatePartyConfirm.Selected ? "" : _lbWhyNot.Text));
        Object.OnAnyClick(OnClickEvent);
        // OnSelectStage compares these counts with a beast's daily limit, so they are requested if
        // they have not been loaded yet.
        if (!User.BattleInfo.IsConfederationBattleCountLoaded)
            Server.SendCBattle.CsCBattleAllCount();
    }

    /// <summary>
    /// Ends the stay in the lobby that SetState enters with the list page.
    /// </summary>
    protected override void OnDestroyed() => Server.SendCBattle.CsExitLobby();

    void OnRaidsCounted(int beast, int count, int forced)
    {
        // The count is stored before the spoils are drawn again, so that they can take it into
        // account.
        User.BattleInfo.SetArmyAttackCount(beast, count);
        _infoTab.ShowSpoils();
    }

    /// <summary>A larger city gets less for the same beast, and may ask more of its company.</summary>
    void OnLevel(int level)
    {
        _minimumLevelCounter.SetCountLimit(level, 1);
        _infoTab.ShowSpoils();
    }

    /// <summary>
    /// Only announces the wanted page. No field changes here; currentState is left to SetState.
    /// </summary>
    static void GoTo(int state) => UIEventDispatcher.GetInstance().OnRefreshLargePopupBtnAction(state);

    void SetState(int state)
    {
        currentState = state;
        goPartyList.SetActive(state == Join);
        goPartyCreate.SetActive(state == Create);
        goPartyRoom.SetActive(state == Room);
        VMMainUI.Instance?.SetChatOnTop(state == Room);
        // Must come before UpdateRaidStatus, which reads whether this button is active.
        _btnBuyPass.SetActive(IsPassSold);
        UpdateRaidStatus();
        switch (state)
        {
            case Create:
                ShowCreation();
                break;
            case Room:
                ShowRoom();
                break;
            default:
                Server.SendCBattle.CsJoinLobby();
                UpdateRoomDragList();
                break;
        }
    }

    void UpdateRaidStatus()
    {
        // The rest of the time decides: two minutes left is a pass, exactly zero or less is none.
        var left = User.Player.TimeRaidPackExpire - Clock.UtcNow;
        var hasPass = left > TimeSpan.Zero;
        _remainTimeRaidPass.Text = hasPass ? CommonUtil.SecondsToStringFlexible(left, "") : L10N.GetLang("UI_RAID_NO_PASS");
        _btnBuyPass.Get<UILabelButton>()!.Text = L10N.GetLang(hasPass ? "UI_RAID_MORE_TIME" : "lb_Purchase");
        // Without a pass and with none on sale, the group is switched to its other state.
        _toggleRaidPass.Toggle(hasPass || _btnBuyPass.ActiveSelf);
        // This runs on every timer update, so the spoils are drawn again only when the pass has
        // begun or ended.
        if (hasPass == _hasPass)
            return;
        _hasPass = hasPass;
        _infoTab.ShowSpoils();
    }

    /// <summary>
    /// Gets the clicks on everything below the tab and tells buttons apart by object name, so
    /// renaming one in the scene cuts it off from its case. A case whose condition fails does
    /// nothing, such as joining without a chosen room.
    /// </summary>
    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.GetAbove<VConfederationRoom>() is { } row)
        {
            // The row has to be selected first, since SelectedRoom, used by ShowSelected and the
            // scouts' request, reads the list's selection.
            _partyDragList.Select(row);
            ShowSelected();
            if (SelectedRoom?.eobj is { } beast)
                Server.SendCBattle.CsScout(beast.idx);
            return;
        }
        switch (go.Name)
        {
            case "btnJoinParty" when SelectedRoom is { } room:
                Server.SendCBattle.CsJoinGameRoom(room.RoomID);
                break;
            case "btnCreate":
                GoTo(Create);
                break;
            case "btnCancel":
                GoTo(Join);
                break;
            case "btnBuyPass":
                VMController.GetInstance()?.ShowShopPopup(RaidPassPage, false);
                Scene.Get<ShopMonthlyPurchasePanel>()?.LookFor(SHOP_ITEMTYPE.PURCHASED_RAIDPACK);
                break;
            case "btnCreateConfirm":
                CreateBattleRoom();
                break;
            case "btnInvite" when CurrentRoom is { } room:
                InviteAll(room);
                break;
            case "btnDisband":
                // The room is broken up only through the callback handed to the question, not by
                // the click itself.
                Notice.AskText(CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_POPUP_CONTINUE"), L10N.GetLang("UI_RAID_BTN_DISBAND")),
                    Server.SendCBattle.CsBreakUpGameRoom);
                break;
            case "btnKick" when go.GetAbove<DragPartyMemberButton>()?.UserInfo is { } member:
                Server.SendCBattle.CsKickUser(member.OwnerPlayerID);
                break;
            case "btnWithdraw" when CurrentRoom is { } room:
                Server.SendCBattle.CsLeaveGameRoom(room.RoomID);
                break;
            // Selected means that the party has reached the beast's minimum, as
            // SetupPartyMemberList last counted it.
            case "btnStartRaid" when btnStartRaid.Selected:
                Check.AskTheExhausted(User.BattleInfo.RaidOdds.Odds, Server.SendCBattle.CsGameStart);
                break;
        }
        // The check boxes have no case of their own; the terms are simply written again after any
        // click during creation.
        if (currentState == Create)
            ShowTerms();
    }
}
