/*
 * Runs the quay screen from two sources: server events, and the timer's ticks. Most events only
 * raise a flag, which the next frame turns into one redraw of both sides and of the open member
 * list. A tick updates the countdown, the way out and the buttons, so that the last moment takes
 * hold even when no event comes. Clicks only send requests; strength and funds change on screen
 * once the user data has changed and a redraw or tick reads it.
 */
namespace Tamberlow.UI;

/// <summary>Before the fight for a harbour: two guilds gather on the quay, and pay to make their side stronger. The server begins the fight.</summary>
public sealed class VHarborBattleLobby : Component, IBackableUI
{
    const int ByPoints = 0, ByExploit = 1, ByFund = 2, Attack = 0, Defence = 1;

    /// <summary>Seconds before the fight in which nothing can be changed any more, and those after which a fight that never came lets the player go.</summary>
    const int LastMoment = 30, Patience = 10;

    public Label portName = null!, timeLeft = null!, exploitAmount = null!, goldAmount = null!;
    public HarborLobbySide _attackers = null!, _defenders = null!;
    public UILabelButton btnAtkupgrade = null!, btnDefupgrade = null!, btnUseexploit = null!, btnKorvantfund = null!;
    public UISpriteButton btnBackToCity = null!;

    /// <summary>Who has come, of one guild at a time.</summary>
    public HarborLobbyMembers _members = null!;

    public SceneObject KorvantFundPopup = null!;
    public UICounterWithButtons _counter = null!;
    public Label KorvantFundPopupCurrentFund = null!, KorvantFundPopupCost = null!;
    public UILabelButton KorvantFundPopupConfirm = null!;

    /// <summary>
    /// Starts true, so the first frame draws without waiting for an event.
    /// </summary>
    bool shouldUpdateParticipantAndData = true;
    /// <summary>
    /// Ticks since the time ran out; any tick with time left sets it back to 0.
    /// </summary>
    int _overtime;
    /// <summary>
    /// Remembered so that a redraw refills the open list with the same guild.
    /// </summary>
    bool _showsDefenders;

    static VoGdHarbor Port => User.Harbor.GetPortData().EHarbor!;
    static bool IsMaster => User.Guild.GetPlayerGuildMember()?.EGuildTitleID == VoGdGuildTitle.Master;
    static int ExploitPrice => Port.GetPriceOfStrength(User.Player.GetLevel());
    static bool IsLastMoment => User.Harbor.remaintime <= LastMoment;

    /// <summary>
    /// Whoever is not of the home team counts as away. Callers must expect null while the team is
    /// not there.
    /// </summary>
    VoUdHarborBattleTeam? OwnTeam => User.Harbor.IsHomeTeam(User.Player.GetOwnerGuildID()) ? User.Harbor.GetHomeTeam() : User.Harbor.GetAwayTeam();

    /// <summary>
    /// Closes one layer at a time: the fund popup, then the member list, and only then the question
    /// about leaving.
    /// </summary>
    public bool OnBack()
    {
        if (KorvantFundPopup.ActiveSelf)
            KorvantFundPopup.SetActive(false);
        else if (_members.Object.ActiveSelf)
            _members.Object.SetActive(false);
        else
            AskToLeave();
        return true;
    }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, true);
        portName.Text = L10N.GetLang(Port.Name);
        KorvantFundPopup.SetActive(false);
        _members.Object.SetActive(false);
        btnAtkupgrade.Text = $"{Port.BuffCostPoint}";
        btnDefupgrade.Text = $"{Port.BuffCostPoint}";
        btnKorvantfund.Text = CommonUtil.ConvNumToStr(Port.BuffCostGuildFund);
        Object.OnAnyClick(OnClickEvent);
        btnKorvantfund.Object.OnPress(OnPressEvent);
        _counter.OnCountUpAction += OnFundBuffAmount;
        _counter.OnCountDownAction += OnFundBuffAmount;
        _counter.OnDirectInputAction += OnFundBuffAmount;
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScHarborEnterEvent, ShouldUpdateParticipantAndData);
        this.Hear(events.ScHarborLeaveEvent, ShouldUpdateParticipantAndData);
        this.Hear(events.ScHarborBuffUpdateEvent, ShouldUpdateParticipantAndData);
        this.Hear(events.ScHarborBuffEvent, PlayBuffResult);
        this.Hear(events.UpdatePointEvent, _ => ShouldUpdateParticipantAndData());
        this.Hear(events.UpdatePubliclyEvent, _ => ShouldUpdateParticipantAndData());
        this.Hear(TimerController.OnUpdate, UpdateTime);
        // Called once by hand, so that time and buttons are right before the first tick.
        UpdateTime();
    }

    /// <summary>Twenty who come at once are drawn once.</summary>
    protected override void OnFrame()
    {
        if (shouldUpdateParticipantAndData)
            UpdateParticipantAndData();
    }

    void ShouldUpdateParticipantAndData() => shouldUpdateParticipantAndData = true;

    void UpdateParticipantAndData()
    {
        // Lowered before the teams are checked: if one is missing, the next event brings another
        // try, not the next frame.
        shouldUpdateParticipantAndData = false;
        if (User.Harbor.GetAwayTeam() is not { } away || User.Harbor.GetHomeTeam() is not { } home)
            return;
        _attackers.Show(away, Port, OwnTeam == away);
        _defenders.Show(home, Port, OwnTeam == home);
        if (_members.Object.ActiveSelf)
            _members.Show(_showsDefenders ? home : away);
        UpdateBuffButtons();
    }

    void UpdateBuffButtons()
    {
        if (OwnTeam is not { } team)
            return;
        // What remains to the port's limit: with a limit of 10 and 8 reached, 2 more can be
        // bought.
        var attack = Port.MaxAttackBuff - team._attackBuff;
        var defence = Port.MaxDefenceBuff - team._defenceBuff;
        btnAtkupgrade.isEnabled = !IsLastMoment && attack > 0 && User.Player.GetPoint() >= Port.BuffCostPoint;
        btnDefupgrade.isEnabled = !IsLastMoment && defence > 0 && User.Player.GetPoint() >= Port.BuffCostPoint;
        btnUseexploit.Text = CommonUtil.ConvNumToStr(ExploitPrice); // the city grows meanwhile
        btnUseexploit.isEnabled = !IsLastMoment && attack + defence > 0 && User.Player.GetExploit() >= ExploitPrice;
        // The smaller of the room left and what the fund can pay. With room for 3 and 2, and a
        // fund of 300 at a price of 100, that is min(5, 3) = 3. A price of 0 gives 0 and avoids
        // the division.
        var affordable = Port.BuffCostGuildFund > 0 ? Math.Min(attack + defence, User.Guild.GetFund() / Port.BuffCostGuildFund) : 0;
        btnKorvantfund.Object.SetActive(IsMaster);
        btnKorvantfund.Selected = !IsLastMoment && affordable > 0; // it tells why when it is pressed in vain
        // An open popup closes as soon as its purchase is no longer possible, for instance when
        // the last moment begins.
        if (!btnKorvantfund.Selected)
            KorvantFundPopup.SetActive(false);
        _counter.SetCountLimit(affordable, 1);
        KorvantFundPopupCurrentFund.Text = CommonUtil.ConvNumToStrOnlyComma(User.Guild.GetFund());
        // Comes after the new limit, so that the cost is worked out from the count the counter
        // then holds.
        OnFundBuffAmount(_counter.count);
        exploitAmount.Text = CommonUtil.ConvNumToStr(User.Player.GetExploit());
        goldAmount.Text = CommonUtil.ConvNumToStr(User.Player.GetPoint());
    }

    void OnFundBuffAmount(int amount) => KorvantFundPopupCost.Text = CommonUtil.ConvNumToStrOnlyComma(amount * Port.BuffCostGuildFund);

    /// <summary>
    /// Sound and effect start at once, while the new figures wait for the next frame. If both
    /// strengths rose, both sounds play.
    /// </summary>
    void PlayBuffResult(bool attackChanged, bool defenceChanged, bool success)
    {
        if (!success)
            AudioManager.Instance.PlayUISound(this, "MultiBattle_BuffFail");
        if (success && attackChanged)
            AudioManager.Instance.PlayUISound(this, "MultiBattle_BuffATK");
        if (success && defenceChanged)
            AudioManager.Instance.PlayUISound(this, "MultiBattle_BuffDEF");
        ShouldUpdateParticipantAndData();
        (OwnTeam == User.Harbor.GetHomeTeam() ? _defenders : _attackers).PlayBuffResult(attackChanged, defenceChanged, success);
    }

    static void OnPressEvent(SceneObject go, bool pressed)
    {
        // Only a fund below the price of one purchase is explained; otherwise the text is null.
        var fund = User.Guild.GetFund();
        SimpleDescPopup.Press(go, pressed, fund >= Port.BuffCostGuildFund ? null
            : $"{L10N.GetLang("ERROR_KORVANTFUND_INSUFFICIENT")}\n{CommonUtil.WithColon(L10N.GetLang("UI_MULTIBATTLE_HARBOR_KORVANT_FUND"), CommonUtil.ConvNumToStrOnlyComma(fund))}");
    }

    /// <summary>Shortly before the fight nobody leaves; if it never comes, the door opens again and the server is asked.</summary>
    void UpdateTime()
    {
        var left = User.Harbor.remaintime;
        // Below an hour 125 seconds read 02:05; from 3600 on the helper formats them.
        timeLeft.Text = left < 3600 ? $"{left / 60:D2}:{left % 60:D2}" : CommonUtil.SecondToString(left);
        _overtime = left > 0 ? 0 : _overtime + 1;
        // Compared for equality, so the server is asked once, on the tenth tick without time left,
        // and not on each one after.
        if (_overtime == Patience)
            Server.SendHarbor.CsHarborRemainTime();
        // With 31 seconds left the door is open, from 30 down it is shut, and it opens again on
        // the tenth tick after the end.
        var mayLeave = left > LastMoment || _overtime >= Patience;
        // The button still holds the last tick's state here, so the question is cancelled only on
        // the tick that shuts the door. The assignment below must stay after this check.
        if (btnBackToCity.isEnabled && !mayLeave && VMController.GetInstance()?.GoVmMsgPopup is { Object.ActiveInHierarchy: true } question)
            question.OnCancle(); // whoever has not said yet that he leaves stays
        btnBackToCity.isEnabled = mayLeave;
        btnBackToCity._spIcon!.grayScale = mayLeave ? 0 : 1;
        UpdateBuffButtons();
    }

    /// <summary>
    /// The back key comes here as well as the button, so the lock is checked here too.
    /// </summary>
    void AskToLeave()
    {
        if (btnBackToCity.isEnabled)
            Notice.Ask("ERROR_PORTWAR_MAYLOSEDATA", onOk: Server.SendHarbor.CsHarborExit);
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (go == btnBackToCity.Object)
            AskToLeave();
        else if (go == btnAtkupgrade.Object)
            Server.SendHarbor.CsHarborBuff(ByPoints, Attack, 1);
        else if (go == btnDefupgrade.Object)
            Server.SendHarbor.CsHarborBuff(ByPoints, Defence, 1);
        else if (go == btnUseexploit.Object)
            Server.SendHarbor.CsHarborBuff(ByExploit, Attack, 1);
        else if (go == btnKorvantfund.Object)
        {
            // Every opening starts from 1, and the cost is written anew to match.
            _counter.SetCount(1);
            OnFundBuffAmount(_counter.count);
            // A press while nothing can be bought leaves the popup closed.
            KorvantFundPopup.SetActive(btnKorvantfund.Selected);
        }
        else if (go == KorvantFundPopupConfirm.Object)
        {
            Server.SendHarbor.CsHarborBuff(ByFund, Attack, _counter.count);
            KorvantFundPopup.SetActive(false);
        }
        else if (go == _attackers.btnOpenTroop || go == _defenders.btnOpenTroop)
        {
            // Set before the redraw, which reads it to choose the guild; the list itself is filled
            // on the next frame.
            _showsDefenders = go == _defenders.btnOpenTroop;
            _members.Object.SetActive(true);
            ShouldUpdateParticipantAndData();
        }
        else if (go.Name == "CloseBtn")
        {
            // Found by name, not by reference, so any button so named closes both windows.
            KorvantFundPopup.SetActive(false);
            _members.Object.SetActive(false);
        }
    }
}
