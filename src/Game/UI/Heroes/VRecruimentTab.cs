namespace Tamberlow.UI;

/// <summary>Heroes for hire on the quay. The page below is about the chosen one, or about one's own hero who is chosen in the column.</summary>
public sealed class VRecruimentTab : BaseTab
{
    const string Row = "DraggableBox_Recruit", RowName = "T2HeroSelectBtn", Badge = "UI_MENU_GETHERO";

    public DragListTab _dragListTab = null!;
    public SceneObject goWhenNoHeroRecruitable = null!, goNobody = null!, goHero = null!;
    public Label _lbWhyNobody = null!, _lbLevel = null!;
    public UILabelButton _btnGetHero = null!, _btnResetList = null!, _btnOutHero = null!;
    public HelperLabelWithIcon _timeRemainingTillReset = null!, _costRefresh = null!;
    public HeroPage _page = null!;
    public FirstReply _reply = null!;
    public GeneralResourceCounter _price = null!;

    TimeSpan timeRemainingTillResetLong;
    bool _isAsking = true;

    /// <summary>The question whether to hire somebody, and whom.</summary>
    HeroInfoConfirmPopup? _question;
    long _wanted;

    static BaseHeroButton? Selected => HeroSelectPanel.SelectedButton;

    static bool IsHallFull => User.Hero.GetAllActiveHeroCount() >= User.Player.GetMaxRecruitHeroCount(1);

    /// <summary>Whether anybody is left in the world who could be hired.</summary>
    static bool IsAnybodyLeft => User.Hero.GetAllActiveHeroCount() < User.Hero.WaittingHeroCnt;

    /// <summary>The page is about those who look for a lord, whoever was chosen elsewhere.</summary>
    public override void OnTabOpen()
    {
        if (Selected?.UserHeroData is not { IsRecruit: < 1 })
            SelectOffer();
        UpdateButton();
    }

    /// <summary>Heroes ask more of a larger city.</summary>
    public override void OnBuildingLevelUp(int buildingIndex) => SetTab2();

    public void SelectHero(BaseHeroButton? button) => HeroSelectPanel.Instance?.UpdateHeroInfo(button, onlySelect: true);

    /// <summary>Other heroes come now, for gold.</summary>
    public void RefreshList()
    {
        SelectHero(null); // the page tells about them next
        Server.SendHero.CsScoutList(true);
    }

    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.Get<HeroButton_Recruit>() is { IsEmpty: false } button)
            SelectHero(button);
        else if (go == _btnResetList.Object)
            AskForOthers();
        else if (go == _btnGetHero.Object)
            Hire();
        else if (go == _btnOutHero.Object)
            Dismiss();
    }

    protected override void OnCreated()
    {
        foreach (var button in new[] { _btnGetHero, _btnResetList, _btnOutHero })
            button.Object.OnClick(OnClickEvent);
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScHeroListScoutEvent, OnHeroScoutListEvent);
        this.Hear(events.ScHeroRecruitEvent, OnHeroRecruitEvent);
        this.Hear(events.ScHeroFireEvent, ReturnToOffers);
        this.Hear(events.ScHeroAddSlotEvent, UpdateButton);
        this.Hear(events.UpdateEPlayerTitleIDEvent, UpdateButton);
        this.Hear(events.UpdateCoinUpdateEvent, _ => SetTab2());
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, _ => UpdateButton());
        this.Hear(TimerController.OnUpdate, CountDown);
        this.Hear(TimerController.Skipped, seconds => timeRemainingTillResetLong -= TimeSpan.FromSeconds(seconds));
        _costRefresh.Setup(CommonUtil.ConvNumToStr(Tables.GetWorldConfig().ResetHeroScoutPoint));
        _reply.Ask(() => Server.SendHero.CsScoutList(false));
        SelectHero(null); // whoever was chosen elsewhere: the offers come at once
        SetTab2();
    }

    /// <summary>Nobody else knows the heroes of this page.</summary>
    protected override void OnDestroyed()
    {
        if (Selected?.UserHeroData is { IsRecruit: < 1 })
            SelectHero(null);
    }

    void OnHeroScoutListEvent(long remainingSeconds)
    {
        var isAboutOffers = Selected?.UserHeroData is null or { IsRecruit: < 1 };
        if (isAboutOffers)
            SelectHero(null);
        timeRemainingTillResetLong = TimeSpan.FromSeconds(remainingSeconds);
        _isAsking = false;
        _reply.Show(isThereAnything: true);
        SetTab2();
        ShowTime();
        _dragListTab.SetInitialPosition();
        if (isAboutOffers)
            SelectOffer();
        Server.SendPlayer.CsBuildingUiNotification(Badge);
    }

    /// <summary>The first who can be paid, else the first.</summary>
    void SelectOffer()
    {
        var offers = _dragListTab.GetButtons().OfType<HeroButton_Recruit>().Where(offer => offer is { IsEmpty: false, Object.ActiveSelf: true }).ToList();
        if (offers.Count > 0)
            SelectHero(offers.Find(offer => offer.price.isSufficient) ?? offers[0]);
    }

    /// <summary>The page stays with those who look for a lord, so that nobody is sent away by the next click.</summary>
    void ReturnToOffers()
    {
        SelectHero(null);
        SetTab2();
        SelectOffer();
    }

    void OnHeroRecruitEvent(double heroId)
    {
        AudioManager.Instance.PlayUISound(Object, "Recuit_Hero");
        ReturnToOffers();
    }

    /// <summary>When the time is over, the next ones are asked for once.</summary>
    void CountDown()
    {
        timeRemainingTillResetLong -= TimeSpan.FromSeconds(1);
        ShowTime();
        if (timeRemainingTillResetLong > TimeSpan.Zero || _isAsking)
            return;
        _isAsking = true;
        Server.SendHero.CsScoutList(false);
    }

    void ShowTime() => _timeRemainingTillReset.Setup(
        CommonUtil.ConvTimeSpanUniversal(timeRemainingTillResetLong > TimeSpan.Zero ? timeRemainingTillResetLong : TimeSpan.Zero));

    void SetTab2()
    {
        var heroes = User.Hero.GetScoutedHero();
        if (_dragListTab.GetAvailableSlotsCount() < heroes.Count)
            _dragListTab.CreateTab(heroes, Row, RowName, this);
        else
            _dragListTab.Override(heroes, emptyOrDisable: false);
        FollowQuestion();
        UpdateButton();
    }

    void UpdateButton()
    {
        var hero = Selected?.UserHeroData;
        var isForHire = hero is { IsRecruit: < 1 };
        goNobody.SetActive(hero is null);
        goNobody.Get<Label>()!.Text = L10N.GetLang(_isAsking || User.Hero.GetScoutedHero().Count > 0 ? "ERROR_170005" : "UI_HERO_ALLHIRED");
        goHero.SetActive(hero is not null);
        goWhenNoHeroRecruitable.SetActive(IsHallFull || !IsAnybodyLeft);
        _lbWhyNobody.Text = L10N.GetLang(IsAnybodyLeft ? "ERROR_170006" : "ERROR_110201");
        _btnGetHero.Object.SetActive(isForHire);
        _price.Object.SetActive(isForHire);
        _btnOutHero.Object.SetActive(hero is not null && !isForHire);
        if (hero is null)
            return;
        _page.Show(hero, isForHire ? HeroSelectPanel.Instance?.Favourite?.UserHeroData : null);
        _lbLevel.Text = HeroProgress.LevelText(hero.Level);
        if (Selected is not HeroButton_Recruit { GameHeroData: { } row } offer)
            return;
        _price.Set(row.RecruitItemType, offer.HiringPrice, checkSufficient: true, id: row.RecruitItemId);
        _btnGetHero.Selected = _price.isSufficient && !IsHallFull; // grey, and still says why
    }

    void AskForOthers()
    {
        if (!IsAnybodyLeft)
        {
            Notice.Show("ERROR_110201");
            return;
        }
        var price = Tables.GetWorldConfig().ResetHeroScoutPoint;
        var first = FirstOffer();
        new WaitOffer(Offer, gold => Check.PayGold(gold, RefreshList)).Open("");

        // They may come by themselves meanwhile.
        WaitOffer.Terms? Offer() => FirstOffer() == first ? new(L10N.GetLang("UI_RECRUITMSG_REFRESH"), ((int)AllResourceType.Point, price)) : null;

        static long? FirstOffer() => User.Hero.GetScoutedHero().FirstOrDefault()?.ScoutListID;
    }

    void Hire()
    {
        if (IsHallFull)
            Notice.Show("ERROR_170006");
        else if (Selected is not HeroButton_Recruit { GameHeroData: { } row, UserHeroData: { } hero } offer)
            Notice.Show("ERROR_170005");
        else if (CanPay(offer))
        {
            _wanted = hero.ScoutListID;
            _question = HeroInfoConfirmPopup.Ask("UI_HERO_HIRE_QUESTION", "UI_HERO_HIRE", row, hero.Level, PriceOf(offer), Describe(row), HireWanted);
        }
    }

    /// <summary>The offer is the one that was asked about, whoever is selected by now.</summary>
    void HireWanted()
    {
        if (FindWanted() is { } offer && CanPay(offer))
            Server.SendHero.CsHeroRecruit(_wanted);
    }

    /// <summary>Whoever is thought about asks more of a city that grows meanwhile, and may leave with the next ship.</summary>
    void FollowQuestion()
    {
        if (_question.OrNull() is not { Object.ActiveInHierarchy: true } question)
            return;
        if (FindWanted() is { GameHeroData: { } row } offer)
            question.UpdateHeroInfo(row, offer.UserHeroData!.Level, PriceOf(offer), Describe(row), HireWanted);
        else
            question.Vanish();
    }

    HeroButton_Recruit? FindWanted() =>
        _dragListTab.GetButtons().OfType<HeroButton_Recruit>()
            .FirstOrDefault(offer => offer is { IsEmpty: false, Object.ActiveSelf: true } && offer.UserHeroData?.ScoutListID == _wanted);

    static ResourcePair PriceOf(HeroButton_Recruit offer) =>
        new(offer.HiringPrice, (AllResourceType)offer.GameHeroData!.RecruitItemType, offer.GameHeroData.RecruitItemId);

    static string Describe(VoGdHero row) => $"{L10N.GetLang(row.Desc)}\n{CommonUtil.ConvTagMsg(L10N.GetLang("UI_HERO_HIRE_DEARER"), VoGdHero.PercentDearer)}";

    static bool CanPay(HeroButton_Recruit offer)
    {
        offer.price.RecheckSufficient();
        if (!offer.price.isSufficient)
            Notice.Show("ERROR_110001");
        return offer.price.isSufficient;
    }

    void Dismiss()
    {
        if (User.Hero.GetAllActiveHeroCount() < 2)
        {
            Notice.Show("ERROR_170204");
            return;
        }
        if (Selected is not { UserHeroData: { OwnerHeroID: > 0 } hero, GameHeroData: { } row })
        {
            Notice.Show("ERROR_170002");
            return;
        }
        HeroInfoConfirmPopup.Ask(
            "UI_HERO_PART_QUESTION", "UI_HERO_PART", row, hero.Level, default, L10N.GetLang("UI_EXPLAIN_DISMISS1"), () => Dismiss(hero, row), isLoss: true,
            onlyOneLeft: User.BattleFormation.GetSelectedBattlePreset()?.GetOwnerHeros() is [var only] && only == hero.OwnerHeroID);
    }

    /// <summary>Whoever cannot be hired again is asked about twice.</summary>
    static void Dismiss(VoUdHero hero, VoGdHero row)
    {
        void Send() => Server.SendHero.CsHeroFire(hero.OwnerHeroID);
        if (row.Weight != 0)
            Send();
        else
            Notice.AskText($"{L10N.GetLang("UI_WARNING_UNDONE")}\n{L10N.GetLang("MSG_RECRUITMENT_EVENTDISMISS")}", Send);
    }
}

/// <summary>Places in the line-up that goes to battle.</summary>
public static class LineUpPlaces
{
    /// <summary>Whoever was hired stands in the next battle, as long as there is room: foot and horse in front, those who strike from afar behind.</summary>
    public static void PutIntoNextBattle(double heroId)
    {
        if (User.BattleFormation.GetSelectedBattlePreset() is not { } lineUp
            || lineUp.GetOwnerHeros().Length >= Tables.GetBattlePresetData(lineUp.presetID)?.GetSlots(User.Building.GetBuildingLevel(BuildingIdx.Lab)))
            return;
        var places = Tables.GetBattleFormationData(lineUp.BattleFormationID)?.OpenSlotIndecies ?? [];
        var free = Array.FindAll(places, place => lineUp.GetOwnerHeroID(place - 1) <= 0);
        if (free.Length == 0)
            return;
        var soldiers = Tables.GetSolderData(User.Hero.GetHero(heroId)?.ESoldierID ?? 0);
        var place = soldiers?.Blow == Enums.StatType.NormalAttack ? free[0] : free[^1];
        User.BattleFormation.SetOwnerHeroID(lineUp.OwnerBattlePresetID, heroId, place);
        Server.SendBattleFormation.CsBattleFormationArrange(lineUp.OwnerBattlePresetID, lineUp.GetOwnerHeros(), lineUp.GetOwnerPositions());
    }
}
