/*
 * Shows the state of the invitation event and lets a new player name a friend. Initialize blanks
 * and locks the page, then asks the server; ScEventFriendInfo fills it from the reply, and
 * ScEventFriendAdd does so after a code was accepted, both through ShowFriend. Sending runs from
 * AskToSend over a question to SendFriendCode. Meanwhile the field and button are locked, and
 * OnSecond unlocks them if restoreFriendCodeSubmit is set. ReferralCode, set in Initialize, tells
 * the other methods whether the player still counts as new.
 */
namespace Tamberlow.UI;

/// <summary>One's own code for friends, whoever brought one here, and how the invitation goes. The page is there as long as its event.</summary>
public sealed class OptionFriendReferral : OptionContentBase
{
    const string Info = "EVENT_FRIEND_INFO", Added = "EVENT_FRIEND_ADD", Nothing = "-";

    public bool forceOff;
    public int eventId = Invitation.Event;
    public string DetailURL = "";

    /// <summary>Whoever has won this battle is new no more, and the one that is to be won.</summary>
    public int inavlidAfterBattleArmyID = Invitation.LastOfTheNew, questTargetBattleArmyID = Invitation.Goal;

    /// <summary>How far the new one is, and the line that names the friend.</summary>
    public SceneObject EventProgressSection = null!, hasReferredUser = null!;

    /// <summary>Whether the battle is won, and whether a friend can still be named.</summary>
    public SwitchToggleGroupSimple EventProgressStatus = new(), ReferralCode = new();

    /// <summary>The field for the friend's code; for whoever is new no more and has named nobody, the reason why there is none.</summary>
    public SwitchToggleGroupSimple _entry = new();
    public Label referralUser = null!, inviteCount = null!, claimedCount = null!, friendCode = null!, _limit = null!, _terms = null!, _goal = null!;
    public HelperLabelWithIcon eventTimeLeft = null!;
    public SceneObject btnDetails = null!, btnAccountCopy = null!;
    public InputField codeInput = null!;
    public UILabelButton btnUseCode = null!;

    /// <summary>
    /// Stays at its default until the first reply brings the end, and so long UpdateTime does not
    /// touch the display.
    /// </summary>
    DateTime eventEndTime;

    /// <summary>Whether the field could be written into before the question, and whether it and its button come back with the next second.</summary>
    bool prevReferralInput, restoreFriendCodeSubmit;

    /// <summary>
    /// Needs an event that is running by the UTC clock; at the very moment of endTime the page is
    /// already gone.
    /// </summary>
    public override bool IsVisible => !forceOff && User.EventBanner.GetEvent(eventId) is { } running && Clock.UtcNow < running.endTime;

    public override void Initialize()
    {
        // Toggled means that the battle is not yet won. This comes first because _entry, and later
        // ShowFriend, read it.
        ReferralCode.Toggle(!User.BattleInfo.GetBattleClear(inavlidAfterBattleArmyID));
        _entry.Toggle(ReferralCode.IsToggled);
        hasReferredUser.SetActive(false);
        EventProgressSection.SetActive(false);
        EventProgressStatus.ForceOff();
        friendCode.Text = codeInput.Text = "";
        // Nothing can be typed until the reply tells whether a friend is already named; ShowFriend
        // then opens the field or keeps it locked.
        codeInput.Enabled = false;
        OnFriendCodeSubmit("");
        referralUser.Text = inviteCount.Text = claimedCount.Text = Nothing;
        eventTimeLeft.Setup(Nothing);
        btnDetails.SetActive(DetailURL.Length > 0);
        Name(_limit, "UI_FRIENDREFERRAL_LIMIT", inavlidAfterBattleArmyID);
        Name(_terms, "UI_FRIENDREFERRAL_DESC", questTargetBattleArmyID);
        _goal.Text = PlaceOf(questTargetBattleArmyID);
        // Asked for last, so that the reply fills a page that has already been reset.
        Server.SendEvent.CsFriendInfo();
    }

    /// <summary>
    /// Reads codeInput.Enabled, so whoever changes that must do it before calling this, or the
    /// button keeps its old state.
    /// </summary>
    public void OnFriendCodeSubmit(string code) => btnUseCode.isEnabled = code.Trim().Length > 0 && codeInput.Enabled;

    public void ScEventFriendInfo(NetObject data)
    {
        var invitation = data.Read<InvitationState>();
        friendCode.Text = invitation.Code;
        ShowFriend(invitation.FriendsCode, invitation.Friend);
        // A new player sees the line even while it holds only a dash; others see it only if they
        // have a friend to show.
        hasReferredUser.SetActive(ReferralCode.IsToggled || invitation.Friend.Length > 0);
        eventEndTime = GameTime.ConvertJavaMiliSecondToDateTimeUTC(invitation.Ends);
        UpdateTime();
        inviteCount.Text = $"{invitation.Invited}";
        claimedCount.Text = $"{invitation.Proved}";
    }

    public void ScEventFriendAdd(NetObject data)
    {
        var friend = data.Read<FriendNamed>();
        ShowFriend(friend.Code, friend.Name);
        Notice.Show("UI_FRIENDREFERRAL_MSG_ADDSUCCESSFUL");
    }

    public override void OnClickEvent(SceneObject go)
    {
        base.OnClickEvent(go);
        if (go == btnAccountCopy)
        {
            Clipboard.Text = friendCode.Text;
            Notice.Show("UI_FRIENDREFERRAL_MSG_COPYSUCCESSFUL");
        }
        else if (go == btnUseCode.Object)
            AskToSend();
        else if (go == btnDetails)
            Notice.Ask("UI_MSG_EXTERNALLINK", onOk: () => Browser.Open(DetailURL));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var replies = SMReceiveManager.GetInstance();
        replies.AddSCEventCallback(Info, ScEventFriendInfo);
        replies.AddSCEventCallback(Added, ScEventFriendAdd);
        // The callbacks are registered with a shared manager, so they are taken back when the page
        // goes; otherwise it would go on calling a destroyed page.
        AtDestruction(() =>
        {
            replies.RemoveSCEventCallback(Info, ScEventFriendInfo);
            replies.RemoveSCEventCallback(Added, ScEventFriendAdd);
        });
        codeInput.Placeholder = L10N.GetLang("UI_FRIENDREFERRAL_FIELD");
        codeInput.Changed = OnFriendCodeSubmit;
        codeInput.Submitted = _ => AskToSend();
        this.Hear(TimerController.OnUpdate, OnSecond);
    }

    void AskToSend()
    {
        // Enter leads here as well, and the disabled button keeps it from opening a second
        // question while one is pending.
        if (!btnUseCode.isEnabledCollision)
            return;
        btnUseCode.isEnabled = false;
        // Has to be read before the field is locked, or OnSecond would restore the locked state.
        prevReferralInput = codeInput.Enabled;
        codeInput.Enabled = false;
        Notice.Ask("UI_FRIENDREFERRAL_MSG_CONTINUE", onOk: SendFriendCode, onCancel: () => restoreFriendCodeSubmit = true);
    }

    /// <summary>A code that is refused can be mended.</summary>
    void SendFriendCode()
    {
        // The field reopens with the next tick, with the typed code still in it. An accepted code
        // reaches ShowFriend, which clears the flag and locks the field for good, whether it comes
        // before that tick or after.
        restoreFriendCodeSubmit = true;
        Server.SendEvent.CsAddFriend(codeInput.Text);
    }

    void OnSecond()
    {
        UpdateTime();
        if (!restoreFriendCodeSubmit)
            return;
        // Cleared first so the unlocking happens once; the field is then enabled before
        // OnFriendCodeSubmit judges the button by it.
        restoreFriendCodeSubmit = false;
        codeInput.Enabled = prevReferralInput;
        OnFriendCodeSubmit(codeInput.Text);
    }

    void ShowFriend(string code, string name)
    {
        // What the server says about the friend outranks a pending unlock, which would otherwise
        // reopen a field that already holds the final code.
        restoreFriendCodeSubmit = false;
        // Three cases follow from these two lines: new without a code shows the field and no
        // progress, anyone with a code shows both, and no longer new without a code shows the
        // progress and the reason in place of the field.
        _entry.Toggle(ReferralCode.IsToggled || code.Length > 0);
        EventProgressSection.SetActive(!ReferralCode.IsToggled || code.Length > 0);
        EventProgressStatus.Toggle(User.BattleInfo.GetBattleClear(questTargetBattleArmyID));
        referralUser.Text = name.Length > 0 ? Label.Literal(name) : Nothing;
        codeInput.Text = code;
        // Only an empty code leaves the field open; with a code in it the next call turns the
        // button off, since the field is locked.
        codeInput.Enabled = code.Length == 0;
        OnFriendCodeSubmit(code);
    }

    void UpdateTime()
    {
        // Past the end the time left is held at zero instead of going negative.
        if (eventEndTime != default)
            eventTimeLeft.Setup(CommonUtil.SecondsToStringDHM(eventEndTime > Clock.UtcNow ? eventEndTime - Clock.UtcNow : TimeSpan.Zero, true));
    }

    static void Name(Label label, string text, int battle) => label.Text = CommonUtil.ConvTagMsg(L10N.GetLang(text), PlaceOf(battle));

    /// <summary>
    /// Goes from the battle's idx to its army, from there to the city and to the city's name; an
    /// unknown battle looks for city 0.
    /// </summary>
    static string PlaceOf(int battle) =>
        L10N.GetLang(Tables.GetBattleCity(Tables.GetBattleArmyList().Find(army => army.idx == battle)?.EBattleCityID ?? 0)?.Name);
}
