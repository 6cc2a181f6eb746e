/*
 * Runs the window of one harbour, from the click on the map until it is hidden. AddEvent
 * subscribes once; OnOpenPortPopup then sets portData, on which the rest relies, picks the step
 * and the tab, and draws. After that OnUpdateSecond keeps it current: it compares Hour with
 * _drawnFor, asks the server again if they differ, and redraws through UpdateUI. Other events lead
 * to a redraw or a new request, and OnClickEvent passes each press on to its method.
 */
namespace Tamberlow.UI;

/// <summary>A harbour: who holds it, how far it is to the next war, and what the player's guild can do about it.</summary>
public sealed partial class VPortPopup : BasePopup
{
    const int Master = VoGdGuildTitle.Master, MostStars = 5;
    const string Chosen = "Button_general_white_Active", Other = "Button_general_white";
    const float BesideEmblem = 56, Alone = -12;

    /// <summary>The server must have decided a fight before it is asked who has won.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    public Label lbPortName = null!, lbKorvant = null!, lbPeriod = null!;
    public SceneObject goGuildRoot = null!;
    public Sprite _emblemFrame = null!, _emblemMark = null!, _emblemBG = null!;
    public SceneObject[] spArrayProfit = [];
    public BattleZoneBackground _quay = null!;

    /// <summary>The four days, the step that is shown, and what each step shows; preparation and war share a panel.</summary>
    public Slider spProgressRollover = null!;
    /// <summary>
    /// Index i belongs to step i + 1. If there are fewer panels than steps, SelectStatus gives the
    /// last one to the steps left over.
    /// </summary>
    public SceneObject[] progressHead = [], _lights = [], _panels = [];
    public Label[] lbTimeRemain = [];

    /// <summary>
    /// Null until a harbour is first opened. Handlers that can run earlier return on null;
    /// CurrentPort and all that uses it need it set.
    /// </summary>
    VoGdHarbor? portData;

    /// <summary>What the window was drawn for: somebody may wait in it for an hour to come, or for the end of a fight.</summary>
    (int Phase, bool IsWar, int Day, int Fights) _drawnFor;

    VoUdHarbor CurrentPort => User.Harbor.GetHarbor(portData!.idx);
    static double OwnGuild => User.Player.GetOwnerGuildID();
    static VoUdGuildMember? Member => OwnGuild > 0 ? User.Guild.GetPlayerGuildMember() : null;

    (int Phase, bool IsWar, int Day, int Fights) Hour => (
        PortWarPhase.Current, PortWarPhase.IsWar, User.Player.GetESeasonID(), CurrentPort.appliedList.Count(guild => TimeUntil(guild.StartTime) < -Patience));

    /// <summary>
    /// Without the first test a player with no guild would count as holder of a harbour whose owner
    /// id is 0 too.
    /// </summary>
    bool IsHolder => OwnGuild > 0 && CurrentPort.OwnerGuildID == OwnGuild;

    public override void AddEvent()
    {
        // A second subscription would run each handler twice for one event.
        if (isInitialzed)
            return;
        isInitialzed = true;
        L10N.SetLang(Object, true);
        Object.OnAnyClick(OnClickEvent);
        var world = WorldEventDispatcher.GetInstance();
        this.Hear(world.WorldMapPortClick, OnOpenPortPopup);
        this.Hear(world.OnReceivePortTransPort, OnReceivePortTransPort);
        this.Hear(world.OnReceivePortInfor, Redraw);
        this.Hear(world.OnReceivePortAppliedSuccessful, Ask);
        this.Hear(NetworkEventDispatcher.GetInstance().ScCityList, UpdateUI);
        this.Hear(TimerController.OnUpdate, OnUpdateSecond);
    }

    public void OnOpenPortPopup(VoGdHarbor data)
    {
        portData = data;
        // Needs portData, which Hour reads through CurrentPort. Noted before SelectStatus, so that
        // its update does not take the opening for a change and ask the server.
        _drawnFor = Hour;
        _quay.SetBackground(Landscape.InSeason(data.Quay));
        SelectStatus(IsHolder && PortWarPhase.IsOver ? PortWarPhase.StandBy : PortWarPhase.Current); // the holder is paid again
        SelectSubState(IsHolder ? _btnClaim : _btnInfo);
        // SelectStatus redraws only if the window is already active; this call draws it in either
        // case.
        UpdateUI();
    }

    /// <summary>A step that is still to come has nothing to show.</summary>
    public void SelectStatus(int phase)
    {
        if (phase > PortWarPhase.Current)
            return;
        for (var i = 0; i < _lights.Length; i++)
            _lights[i].SetActive(i + 1 == phase);
        // With three panels, steps 3 and 4 both show the third.
        for (var i = 0; i < _panels.Length; i++)
            _panels[i].SetActive(i + 1 == Math.Min(phase, _panels.Length));
        OnUpdateSecond();
    }

    public void UpdateUI()
    {
        if (portData is null)
            return;
        var port = CurrentPort;
        lbPortName.Text = L10N.GetLang(portData.Name);
        lbKorvant.Text = port.GuildName.Length > 0 ? Label.Literal(port.GuildName) : L10N.GetLang("UI_PORT_GARRISON");
        // Days cuts toward zero: 36 hours after the conquest TimeUntil is -1.5 days and this
        // becomes 1. During the first 24 hours it is 0, which chooses the other text below.
        var days = -TimeUntil(port.TimeLastOccupied).Days;
        lbPeriod.Text = port.TimeLastOccupied < 1 || port.GuildName.Length == 0
            ? L10N.GetLang("UI_PORT_FREE") : CommonUtil.ConvTagMsg(L10N.GetLang(days < 1 ? "UI_PORT_TAKEN" : "UI_PORT_HELD"), days);
        goGuildRoot.SetActive(port.ECountryType > 0);
        foreach (var line in new[] { lbKorvant, lbPeriod })
            line.Object.MoveTo(x: port.ECountryType > 0 ? BesideEmblem : Alone);
        if (port.ECountryType > 0)
            GuildEmblem.Show(_emblemFrame, _emblemMark, _emblemBG, port.GuildEmblem, port.GuildEmblemLevel, port.ECountryType);
        for (var i = 0; i < MostStars; i++)
            spArrayProfit[i].SetActive(i < portData.Tier);
        ShowWorth();
        UpdateDeclaredUI();
        ShowShare();
        RefreshAppliedList();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        _quay.Release();
    }

    void Redraw()
    {
        // An answer may arrive after the window was closed; opening it draws everything anew.
        if (portData is not null && Object.ActiveInHierarchy)
            UpdateUI();
    }

    void Ask()
    {
        if (portData is not null)
            Server.SendHarbor.CsHarborInfo(portData.idx);
    }

    void OnUpdateSecond()
    {
        if (portData is null || !Object.ActiveInHierarchy)
            return;
        // A fight counts once its start lies more than Patience back: one that begins at 20:00:00
        // changes this value just after 20:00:03.
        var hour = Hour;
        if (hour != _drawnFor)
        {
            // The end of the war changes IsWar but leaves the step at 4, so the panel stays and
            // only the server is asked. A new step moves the player to its panel, even from an
            // older one.
            var isNewStep = hour.Phase != _drawnFor.Phase;
            // Must come before SelectStatus, which calls this method again; with the old value
            // still there, the two would call each other without end.
            _drawnFor = hour;
            if (isNewStep)
                SelectStatus(hour.Phase);
            Ask();
        }
        spProgressRollover.Value = PortWarPhase.Progress;
        for (var phase = PortWarPhase.StandBy; phase <= PortWarPhase.War; phase++)
        {
            var left = PortWarPhase.TimeLeft(phase);
            // During step 2 the first label reads as over, the second counts down, and the third
            // and fourth stay empty.
            lbTimeRemain[phase - 1].Text = left <= TimeSpan.Zero ? L10N.GetLang("UI_PORT_OVER")
                : phase == PortWarPhase.Current ? VBtnPortWarAppliedGuild.Format(left) : "";
        }
        UpdateUI(); // members come and pay meanwhile, and gold is bought from here
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (go.Name == "CloseBtn")
            ClosePopup(false);
        else if (Array.IndexOf(progressHead, go) is >= 0 and var head)
            SelectStatus(head + 1);
        else if (go == _btnInfo.Object || go == _btnReward.Object || go == _btnClaim.Object)
            SelectSubState(go.Get<UILabelButton>()!);
        else if (go == btnCoin.Object || go == btnGold.Object)
            ChoosePayment(go == btnGold.Object);
        else if (go == btnApplyPortWar.Object)
            Apply();
        else if (go == btnClaimReward.Object)
            Server.SendHarbor.CsHarborTransport();
    }
}
