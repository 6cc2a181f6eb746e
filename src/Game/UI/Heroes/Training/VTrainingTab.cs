namespace Tamberlow.UI;

/// <summary>
/// The training ground: who learns, how long still, and what the chosen hero could do next. A hero who trains already can
/// learn faster there (<see cref="ExpBoostPopup"/>).
/// </summary>
public sealed class VTrainingTab : BaseTab
{
    const string Row = "DraggableBox_TrainingHero", RowName = "TrainingHeroList";

    /// <summary>Longer gains would cover the level that they lead to.</summary>
    const int GainShortFrom = 100_000;

    public DragListTab _heroQueueList = null!;
    public SceneObject _btnAddTraining = null!, _addSign = null!;
    public Label _lbAddTraining = null!;

    public List<VBtnHeroTrainingTimeSelect> _tTimeSelBtns = [];
    public List<VBtnHeroTrainingEnhanceSelect> _tTypeSelBtns = [];
    public GeneralResourceCounter _lbPriceCoin = null!, _lbPriceGold = null!, _lbPriceExploit = null!;
    public LayoutGroup _prices = null!;
    public UILabelButton btnTrainingStart = null!;
    public SceneObject btnTrainingEnd = null!;

    /// <summary>What the page below shows: the choices, the lessons, or why there are none.</summary>
    public SceneObject _goStartTraining = null!, panelTrainingFast = null!, panelTrainingNoSelection = null!, panelTrainingMaxExp = null!;
    public ExpBoostPopup _goExpUpPanel = null!;

    /// <summary>Says that the gold buys nothing, as the city holds the hero back.</summary>
    public SceneObject _gentler = null!;

    /// <summary>What the chosen training would bring.</summary>
    public Label _lbLevelNow = null!, _lbLevelThen = null!, _lbGain = null!;
    public Slider _barNow = null!, _barThen = null!;

    VBtnHeroTrainingTimeSelect? _selectTrainTimeData;
    VBtnHeroTrainingEnhanceSelect? _selectTrainTypeData;
    VoUdHero? _selectedHero;

    /// <summary>The heroes' levels when somebody last looked here.</summary>
    Dictionary<double, int> _levels = [];

    /// <summary>Ask the column of heroes to select one, and tell it that one has learned something.</summary>
    public static News<Action<double>> UpdateHeroSelectByIDEvent { get; } = new();
    public static News<Action<double>> UpdateHeroExpByIDEvent { get; } = new();

    int Gold => _selectTrainTimeData?.TrainingTimeData.GetGold(_selectTrainTypeData!.TrainingTypeData) ?? 0;

    bool IsFull => User.Hero.GetCountTrainHero() >= User.Player.GetMaxHeroTrainingCount();

    IEnumerable<vBtnHeroCurrentlyOnTraining> Places =>
        _heroQueueList.GetButtons().OfType<vBtnHeroCurrentlyOnTraining>().Where(place => place.Object.ActiveSelf);

    public override void OnTabOpen()
    {
        _levels = GetLevels();
        HeroSelectPanel.SelectAnybody(HeroStep.CanTrain);
    }

    /// <summary>A larger city pays more for its lessons, and better schools teach more.</summary>
    public override void OnBuildingLevelUp(int buildingIndex) => Refresh();

    public override void OnClickEvent(SceneObject go)
    {
        if (go.Get<vBtnHeroCurrentlyOnTraining>() is { HeroID: >= 0 } place)
            UpdateHeroSelectByIDEvent.Listeners?.Invoke(place.HeroID);
        else if (go == btnTrainingStart.Object)
            AskToStart();
        else if (go.Get<VBtnHeroTrainingTimeSelect>() is { } time)
            Choose(time, ref _selectTrainTimeData);
        else if (go.Get<VBtnHeroTrainingEnhanceSelect>() is { } type)
            Choose(type, ref _selectTrainTypeData);
        else if (go == btnTrainingEnd && _selectedHero is { } hero)
            AskToStop(hero);
        else if (go == _btnAddTraining)
            Check.GetInstance().CheckAddTrainingSlot();
    }

    protected override void OnCreated()
    {
        foreach (var target in new[] { btnTrainingStart.Object, btnTrainingEnd, _btnAddTraining }.Concat(_tTimeSelBtns.Select(button => button.Object))
            .Concat(_tTypeSelBtns.Select(button => button.Object)))
            target.OnClick(OnClickEvent);
        ShowChoices();
        _selectedHero = HeroSelectPanel.SelectedButton?.UserHeroData;

        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, OnHeroSelected);
        this.Hear(events.ScHeroTrainingStartEvent, UpdatePanel);
        this.Hear(events.ScHeroTrainingEndEvent, OnProgress);
        this.Hear(events.ScHeroTrainingTypeEvent, UpdatePanel);
        this.Hear(events.HeroTrainingEndEvent, _ => UpdatePanel());
        this.Hear(events.ScAddTrainingSlotEvent, UpdatePanel);
        this.Hear(events.ScHeroAddExpEvent, OnLesson);
        this.Hear(events.ScHeroCheckEvent, OnProgress);
        this.Hear(events.ScWaittingTimeInitEvent, UpdatePanel);
        this.Hear(events.ScWaittingTimeCompleteEvent, _ => UpdatePanel());
        this.Hear(events.DailyResetEvent, UpdatePanel);
        this.Hear(events.ScSeasonPassRewardEvent, Refresh); // a pass opens more ways to train
        this.Hear(events.UpdateCoinUpdateEvent, _ => UpdatePrice());
        this.Hear(GuildEventDispatcher.GetInstance().HelpChangedEvent, UpdatePanel);
        this.Hear(TimerController.OnUpdate, UpdateTime);
        UpdatePanel();
    }

    void Refresh()
    {
        ShowChoices();
        UpdatePanel();
    }

    void ShowChoices()
    {
        foreach (var (button, row) in _tTimeSelBtns.Zip(Tables.GetAllTrainingTimeData()))
            button.Show(row);
        foreach (var (button, row) in _tTypeSelBtns.Zip(Tables.GetSpendPointTrainingTypeData()))
            button.Show(row);
        if (_selectTrainTimeData?.IsLocked() != false) // the pass that has opened it is over
            Select(_tTimeSelBtns[0], ref _selectTrainTimeData);
        if (_selectTrainTypeData?.IsLocked() != false)
            Select(_tTypeSelBtns[0], ref _selectTrainTypeData);
    }

    void OnHeroSelected(BaseHeroButton? button)
    {
        _selectedHero = button?.UserHeroData;
        UpdatePanel();
    }

    void OnLesson()
    {
        if (!CelebrateLevel())
            AudioManager.Instance.PlayUISound(Object, "Battle_Confirm");
        UpdatePanel();
    }

    void OnProgress()
    {
        CelebrateLevel();
        UpdatePanel();
    }

    /// <summary>Whether somebody has reached a new level before the player's eyes.</summary>
    bool CelebrateLevel()
    {
        var before = _levels;
        _levels = GetLevels();
        if (!Object.ActiveInHierarchy || !_levels.Any(hero => hero.Value > before.GetValueOrDefault(hero.Key, hero.Value)))
            return false;
        AudioManager.Instance.PlayUISound(Object, "Hero_LevelUp");
        return true;
    }

    static Dictionary<double, int> GetLevels() => User.Hero._listhero.ToDictionary(hero => hero.OwnerHeroID, hero => hero.Level);

    void UpdateTime()
    {
        foreach (var place in Places)
            place.UpdateTime();
    }

    /// <summary>Shows what the chosen hero can do.</summary>
    void UpdatePanel()
    {
        var hero = _selectedHero;
        var isTraining = hero?.ETrainingTimeID > 0;
        var isGrownUp = hero?.Level == User.Player.GetLevel();
        panelTrainingNoSelection.SetActive(hero is null);
        panelTrainingMaxExp.SetActive(isGrownUp);
        panelTrainingMaxExp.Get<Label>()!.Text = L10N.GetLang(
            BuildingWork.IsHighest(User.Player.GetLevel()) ? "MSG_GENERAL_MAXREACHED"
            : isTraining && !HeroProgress.Of(hero!).IsFull ? "UI_TRAINING_GOESON"
            : "ERROR_110006");
        panelTrainingFast.SetActive(isTraining && !isGrownUp);
        _goStartTraining.SetActive(hero is not null && !isTraining && !isGrownUp);
        btnTrainingEnd.SetActive(isTraining);
        btnTrainingStart.Selected = !IsFull; // grey, and still says why
        UpdateQueue();
        UpdatePrice();
        if (hero is not null && isTraining)
            _goExpUpPanel.UpdateHeroInfo(hero, User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Training) is { IsWait: 1 });
    }

    /// <summary>Those who train come first, then the free places; at the first of them the chosen hero waits.</summary>
    void UpdateQueue()
    {
        var training = User.Hero.GetTrainHero();
        var places = Enumerable.Range(0, Math.Max(training.Count, User.Player.GetMaxHeroTrainingCount())).Select(place => new TrainingPlace(
            training.ElementAtOrDefault(place), place == training.Count && _goStartTraining.ActiveSelf ? _selectedHero : null, _selectedHero)).ToList();
        if (_heroQueueList.GetAvailableSlotsCount() < places.Count)
            _heroQueueList.CreateTab(places, Row, RowName, this);
        else
            _heroQueueList.Override(places, emptyOrDisable: false);
        ShowOffer(training.Count, places.Count);
        _heroQueueList._grid.Reposition();
        _heroQueueList.UpdateDraggablity(_heroQueueList._grid.cellWidth); // the offer of another place stands behind them
    }

    /// <summary>Where no other place can be bought any more, it says how many there are and how many of them are taken.</summary>
    void ShowOffer(int taken, int places)
    {
        var isLast = User.Player.GetAddTrainingCountCoinPrice() < 1 && User.Player.GetAddTrainingCountPointPrice() < 1;
        _lbAddTraining.Text = isLast ? $"{taken}/{places}" : L10N.GetLang("UI_HERO_ADDPLACE");
        _addSign.SetActive(!isLast);
        _btnAddTraining.Get<BoxCollider>()!.Enabled = !isLast;
        _btnAddTraining.SiblingIndex = int.MaxValue;
    }

    void UpdatePrice()
    {
        if (_selectTrainTimeData is not { } time || _selectTrainTypeData is not { } type)
            return;
        var (coin, exploit) = time.TrainingTimeData.GetPrice(User.Player.GetLevel());
        Show(_lbPriceCoin, AllResourceType.Coin, coin);
        Show(_lbPriceExploit, AllResourceType.Exploit, exploit);
        Show(_lbPriceGold, AllResourceType.Point, Gold);
        _prices.Rebuild();
        _tTypeSelBtns.ForEach(choice => choice.ShowPriceFor(time.TrainingTimeData));
        if (_selectedHero is { } hero && _goStartTraining.ActiveSelf)
        {
            var gain = Learn(type);
            ShowGain(hero, gain);
            _gentler.SetActive(_tTypeSelBtns.Exists(other => time.TrainingTimeData.GetGold(other.TrainingTypeData) < Gold && Learn(other) == gain));

            // What is learned lifts nobody above the city.
            int Learn(VBtnHeroTrainingEnhanceSelect way) => Math.Max(0, Math.Min(
                time.TrainingTimeData.TrainingTime * HeroExpTimerController.GetPerMinuteExp(way.TrainingTypeData.idx),
                Tables.GetTotalExp(User.Player.GetLevel()) - 1 - hero.Exp));
        }

        static void Show(GeneralResourceCounter counter, AllResourceType resource, int amount)
        {
            counter.Object.SetActive(amount > 0);
            counter.Set((int)resource, amount, checkSufficient: true);
        }
    }

    void ShowGain(VoUdHero hero, int gain)
    {
        var level = Tables.GetCurrentLevel(hero.Exp + gain);
        var progress = HeroProgress.Of(hero);
        _lbLevelNow.Text = HeroProgress.LevelText(hero.Level);
        _lbLevelThen.Text = level > hero.Level ? $"› {level}" : "";
        _lbGain.Text = $"+{CommonUtil.ConvNumToStr1(gain, GainShortFrom, false)}";
        _barNow.Value = progress.Share;
        _barThen.Value = progress.Span > 0 ? (float)(progress.Exp + gain) / progress.Span : 0;
    }

    void Choose<T>(T button, ref T? chosen) where T : TrainingChoice
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (button.IsLocked())
        {
            Check.OpenError_NOBattlePass();
            return;
        }
        Select(button, ref chosen);
        UpdatePrice();
    }

    static void Select<T>(T button, ref T? chosen) where T : TrainingChoice
    {
        chosen?.UnSelect();
        chosen = button;
        button.Select();
    }

    void AskToStart()
    {
        if (_selectedHero is not { } hero)
            return;
        if (IsFull)
        {
            Notice.Show("ERROR_110005");
            return;
        }
        var time = _selectTrainTimeData!.TrainingTimeData;
        var type = _selectTrainTypeData!.TrainingTypeData;
        void Start() => Server.SendHero.CsTrainingStart(hero.OwnerHeroID, time.idx, type.idx);
        if (Gold < 1)
        {
            AudioManager.Instance.PlayUISound(Object, "Battle_Confirm");
            Start();
            return;
        }
        new WaitOffer(Offer, gold => Check.PayGold(gold, Start)).Open("");

        // A larger city pays more, and a pass that ends takes its lessons along.
        WaitOffer.Terms? Offer()
        {
            if (_selectTrainTimeData.TrainingTimeData != time || _selectTrainTypeData.TrainingTypeData != type)
                return null;
            var (coin, exploit) = time.GetPrice(User.Player.GetLevel());
            (int Type, int Amount)[] prices = [((int)AllResourceType.Coin, coin), ((int)AllResourceType.Exploit, exploit), ((int)AllResourceType.Point, Gold)];
            return new(CommonUtil.ConvTagMsg(L10N.GetLang("UI_HERO_TRAIN_TYPE"), Gold), Array.FindAll(prices, price => price.Amount > 0));
        }
    }

    static void AskToStop(VoUdHero hero) => PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
        1, L10N.GetLang("UI_HERO_TRAN_MSGBOX_STOP_TRAN"), L10N.GetLang(hero.GetHeroName()),
        () => Server.SendHero.CsTrainingEnd(hero.OwnerHeroID), []);
}
