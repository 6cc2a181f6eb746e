namespace Tamberlow.UI;

/// <summary>What the guild researches, and what the player gives for it today.</summary>
public sealed partial class VGuildTechTap : DragListTab, IAdsRewardHandler
{
    /// <summary>The chosen research, or the hint to choose one.</summary>
    public SwitchToggleGroupSimple _choice = new();
    public TechSection _section = null!;

    /// <summary>How far it is to the next level; the lighter bar shows where the player's gift would lead.</summary>
    public SceneObject _goUpgradable = null!;
    public Slider _gaugeNext = null!, _gaugeGift = null!;
    public Label _lbNext = null!;

    /// <summary>The chest has no levels.</summary>
    public SceneObject _goFund = null!;
    public Label _lbFund = null!;

    /// <summary>How fast gifts run into the bar, and the share that is there by now.</summary>
    const float Flow = 4, AlmostThere = 0.002f;
    float _reached;

    VBtnGuildTech? Selected => SelectedButton as VBtnGuildTech;

    /// <summary>A text names the research to begin with.</summary>
    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        CreateTab(Tables.GetGuildTechList(), "DraggableBox_GuildTech", "GuildTech", this);
        Server.SendGuild.CsGuildResearchList();
        if (additionalInfos is [var number, ..] && int.TryParse(number, out var research))
            SelectTech(research);
        Refresh();
    }

    public void SelectTech(int research) =>
        Select(GetButtons().FirstOrDefault(button => button is VBtnGuildTech { GuildResearchData: { } data } && data.idx == research));

    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        Select(go.Get<VBtnGuildTech>());
        ButtonsPanelUpdate();
        _gaugeNext.Value = _reached;
    }

    public void OnReward(AdReward reward) => Server.SendGuild.CsGuildResearchDonation();

    public void OnWatchFailed(string error, bool noMoreAds) { }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildResearch, Refresh);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveSucessGuildTechDonation, OnDonation);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildMarkLevelUp, Refresh); // a finer frame has places of its own
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateCoinUpdateEvent, _ => UpdateDonationSlider());
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Server.SendGuild.CsGuildResearchList); // a new day has a limit of its own
        this.Hear(TimerController.OnUpdate, UpdateLeftPanel);
        _slider.Changed += OnSliderChange;
        _btnDonate.Object.OnClick(_ => Donate());
    }

    protected override void OnFrame()
    {
        var missing = _reached - _gaugeNext.Value;
        _gaugeNext.Value += missing < AlmostThere ? missing : missing * Math.Min(1, Flow * Clock.Delta); // a new level begins at once
    }

    void Refresh()
    {
        _givenBefore = GivenToday;
        Override(Tables.GetGuildTechList(), emptyOrDisable: false);
        UpdateLeftPanel();
        ButtonsPanelUpdate();
    }

    void ButtonsPanelUpdate()
    {
        _choice.Toggle(Selected is not null);
        if (Selected is not { } selected)
            return;
        var isFund = selected.GetTechIndex() == (int)GuildTech.Fund;
        var hasNext = !isFund && Step(selected) > 0;
        _section.UpdateGeneralInfo(selected);
        _section._upgradeRatesToggle.Toggle(hasNext);
        if (isFund)
        {
            _section._upgradeRatesToggle.ForceOff();
            _section.lbSelectedTechLevel.Text = "";
        }
        _goFund.SetActive(isFund);
        _lbFund.Text = CommonUtil.ConvNumToStr(selected.Donations);
        _goUpgradable.SetActive(hasNext);
        _goDonation.SetActive(isFund || hasNext);
        _lbNext.Text = $"{CommonUtil.ConvNumToStr(Done(selected))} / {CommonUtil.ConvNumToStr(Step(selected))}";
        _reached = hasNext ? (float)Done(selected) / Step(selected) : 0;
        UpdateDonationSlider();
    }

    /// <summary>Prices are sums from the first level on.</summary>
    static int PriceOf(VBtnGuildTech research, int level) => Tables.GetGuildTechUpgradeInfor(level)?.Research[research.GetTechIndex() - 1] ?? 0;

    /// <summary>What was given since the last level.</summary>
    static int Done(VBtnGuildTech research) => research.Donations - PriceOf(research, research.GetTechLevel() - 1);

    /// <summary>What the next level costs; 0 when there is none.</summary>
    static int Step(VBtnGuildTech research)
    {
        var level = research.GetTechLevel();
        return Tables.GetPriceOfGuildLevel((GuildTech)research.GetTechIndex(), level) is var price and > 0 ? price - PriceOf(research, level - 1) : 0;
    }
}
