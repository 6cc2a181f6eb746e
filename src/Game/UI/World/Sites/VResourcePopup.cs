namespace Tamberlow.UI;

/// <summary>The card of a farm or a mine: what it yields, who holds it, and the way to take it or to let it go.</summary>
public sealed class VResourcePopup : BasePopup, IScouted
{
    const int Thousand = 1000;

    public SceneObject _flagMyFacility = null!, _npcBanner = null!, _lbOutsideTerritory = null!;
    public Label _lbFacilityName = null!, _lbKorvant = null!, _lbTimeRemain = null!, _lbUserLevel = null!, _lbUsername = null!;

    /// <summary>An army has no guild.</summary>
    public SceneObject _guild = null!;

    /// <summary>Whom one would have to beat, and how that would go.</summary>
    public DefendersRow _soldiers = null!;

    /// <summary>What the line with the time is called: how long somebody holds the place, or how long the player could.</summary>
    public Label _lbTimeName = null!;
    public GeneralResourceCounter _lbReward = null!;

    /// <summary>When what the place yields comes to its holder, and how much that would be now.</summary>
    public Label _lbYield = null!, _lbLoaded = null!;
    public SceneObject _loaded = null!;
    public Sprite _mainImage = null!, _land = null!;

    /// <summary>Tells an army from a player.</summary>
    public Sprite _holderMark = null!;
    public Sprite _emblemFrame = null!, _emblemMark = null!, _emblemBG = null!;
    public UILabelButton _btnAttack = null!, _btnAbandon = null!;

    /// <summary>The marching order that an attack takes, or how long an armistice forbids one.</summary>
    public HelperLabelWithIcon _order = null!;

    ProductionSite? _site;
    bool _isFarm;
    int _remainTime, _peace;

    bool IsArmy => _site!.OwnerPlayerID < 0;

    BattleNpcData Guards => new((int)-_site!.OwnerPlayerID, null);

    public string EnemyName => _lbUsername.Text;

    public int? Odds => _peace > 0 ? null : _site?.Odds;

    bool IsMine => _site!.OwnerPlayerID == User.Player.GetOwnerPlayerID();

    public override void AddEvent()
    {
        if (isInitialzed)
            return;
        isInitialzed = true;
        L10N.SetLang(Object, true);
        Object.OnAnyClick(OnClickEvent);
        _btnAttack.TellWhyNot("ERROR_240106");
        var sites = ResourceProductEventDispatcher.GetInstance();
        var network = NetworkEventDispatcher.GetInstance();
        this.Hear(sites.FarmClickEvent, farm => SetData(farm, isFarm: true));
        this.Hear(sites.MineClickEvent, mine => SetData(mine, isFarm: false));
        this.Hear(network.ScFarmGiveUpEvent, () => Reload(ScType.FarmProductMap));
        this.Hear(network.ScMineGiveUpEvent, () => Reload(ScType.MineProductMap));
        this.Hear(network.ScFarmOccupationChanged, _ => OnHoldingsChanged(User.ResourceProduct.GetOwnFarmList()));
        this.Hear(network.ScMineOccupationChanged, _ => OnHoldingsChanged(User.ResourceProduct.GetOwnMineList()));
        this.Hear(network.ScFarmListEvent, () => OnListed(User.ResourceProduct.GetFarmList(User.currResourcePage)));
        this.Hear(network.ScMineListEvent, () => OnListed(User.ResourceProduct.GetMineList(User.currResourcePage)));
        this.Hear(network.ScFarmExpireEvent, id => OnExpired(id, isFarm: true));
        this.Hear(network.ScMineExpireEvent, id => OnExpired(id, isFarm: false));
        this.Hear(network.UpdateSoldierEvent, _ => AskScouts());
        this.Hear(network.UpdateGameBuffEvent, ShowOrder);
        this.Hear(PopupEventDispatcher.GetInstance().LeftBuildingEvent, AskScouts);
        this.Hear(TimerController.OnUpdate, () => CountDown(1));
        this.Hear(TimerController.Skipped, CountDown);
    }

    void SetData(ProductionSite site, bool isFarm)
    {
        _site = site;
        _isFarm = isFarm;
        _remainTime = site.RemainTime;
        _peace = site.Peace;
        ShowPlace(site);
        ShowHolder(site);
        ShowTime();
        var isHere = site.ECityID == User.Player.GetECityId();
        _btnAbandon.Object.SetActive(IsMine);
        _btnAttack.Object.SetActive(!IsMine && isHere);
        ShowOrder();
        _lbOutsideTerritory.SetActive(!IsMine && !isHere);
    }

    void ShowPlace(ProductionSite site)
    {
        var picture = GetPicture(site);
        _mainImage.ShowLand(IsArmy ? $"{picture}_occupied" : picture);
        _land.ShowLand(_isFarm ? "view_farm" : "view_mine");
        _lbFacilityName.Text = L10N.GetLang(_isFarm ? "UI_MSGBOX_FARM_TITLE" : "UI_MSGBOX_MINE_TITLE");
        _lbReward.Set((int)(_isFarm ? AllResourceType.Food : AllResourceType.Coin), $"{CommonUtil.ConvNumToStr1(GetHourly(site), Thousand, false)}/h");
    }

    static VoGdResourceProduct? ProductOf(ProductionSite site) => Tables.GetResourceProduct(site.EResourceProductID);

    public static string GetPicture(ProductionSite site) =>
        site is VoUdFarm ? $"OBJ_farm{ProductOf(site)?.FarmImagIndex:D2}" : $"OBJ_mine{ProductOf(site)?.MineImageIndex:D2}";

    /// <summary>What the player would bring home in an hour: the season and the guild's research count.</summary>
    public static int GetHourly(ProductionSite site)
    {
        if (Tables.GetCity(site.ECityID) is not { } city || ProductOf(site) is not { } product)
            return 0;
        var isFarm = site is VoUdFarm;
        var ofGuild = User.Guild.GetHelp(isFarm ? GuildTech.Farms : GuildTech.Mines);
        return Tables.GetHarvest(60 / SiteRules.MinutesOfCart, product.GetCart(city, isFarm), isFarm, User.Player.GetESeasonID(), ofGuild);
    }

    void ShowHolder(ProductionSite site)
    {
        _npcBanner.SetActive(IsArmy);
        _guild.SetActive(!IsArmy);
        _flagMyFacility.SetActive(IsMine);
        _lbYield.Text = L10N.GetLang(IsMine ? "UI_SITE_YIELD_OWN" : "UI_SITE_YIELD");
        _loaded.SetActive(site.Loaded is not null);
        _lbLoaded.Text = CommonUtil.ConvNumToStr(site.Loaded ?? 0);
        _holderMark.SpriteName = IsArmy ? "icon_skull" : "icon_resouceHero";
        GuildEmblem.Show(_emblemFrame, _emblemMark, _emblemBG, IsArmy ? 0 : site.EGuildMarkID, site.GuildMarkLevel, site.ECountryTypeID);
        _lbKorvant.Text = site.EGuildMarkID > 0 ? Label.Literal(site.GuildName) : "-";
        _lbUsername.Text = IsArmy ? L10N.GetLang(site.Name) : Label.Literal(site.Name);
        _lbUserLevel.Text = $"{site.Level}";
        _soldiers.Object.SetActive(IsArmy || Odds is not null);
        _soldiers.Show(IsArmy ? Guards.GetArmyData()?.GetTotalHp() ?? 0 : site.Defenders, Odds);
    }

    /// <summary>How long it is held still, or how long the player could hold it: in the morning all come home.</summary>
    void ShowTime()
    {
        var minutes = (Tables.GetCity(User.Player.GetECityId())?.OccupationTime ?? 0) + (_isFarm ? (int)User.Guild.GetHelp(GuildTech.Treaties) : 0);
        _lbTimeName.Text = L10N.GetLang(_remainTime > 0 ? "UI_SITE_TIME_LEFT" : "UI_SITE_TIME_MOST");
        var morning = (int)GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0).TotalSeconds;
        _lbTimeRemain.Text = GameTime.ConvertSecToMin(_remainTime > 0 ? _remainTime : Math.Min(minutes * 60, morning));
    }

    void ShowOrder()
    {
        _btnAttack.Selected = _peace < 1;
        if (_btnAttack.Selected)
            _order.Setup(Check.PriceOfMarch(_isFarm ? Check.Farm : Check.Mine), AllResourceType.MilitaryCommand);
        else
            _order.Setup($"{L10N.GetLang("UI_AREA_ARMISTICE_LEFT")} {GameTime.ConvertSecToMin(_peace)}", "icon_truce");
    }

    void OnClickEvent(SceneObject go)
    {
        if (_site is null)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (go.Name == "CloseBtn")
            ClosePopup(false);
        else if (go == _btnAttack.Object && _btnAttack.Selected)
            Attack(_site);
        else if (go == _btnAbandon.Object && IsMine)
            GiveUp(_site);
    }

    void Attack(ProductionSite site)
    {
        var title = User.Player.GetPlayerTitle();
        var (held, most, refusal) = _isFarm
            ? (User.ResourceProduct.GetOwnFarmList().Count, title?.FarmCount, "ERROR_240103")
            : (User.ResourceProduct.GetOwnMineList().Count, title?.MineCount, "ERROR_240203");
        if (held >= (most ?? 0))
        {
            Notice.Show(refusal);
            return;
        }
        if (IsArmy)
            User.Player.SetPlayBattleEArmyData(Guards);
        User.BattleInfo.Odds = site.Odds;
        Check.GetInstance().CheckBattleTimeAcc(_isFarm ? Check.Farm : Check.Mine, site.OwnerID, null, 0, false);
    }

    void GiveUp(ProductionSite site)
    {
        if (_isFarm)
            Server.SendResourceProduct.CsFarmGiveUp(site.OwnerID);
        else
            Server.SendResourceProduct.CsMineGiveUp(site.OwnerID);
    }

    /// <summary>
    /// When somebody else goes home, or can be attacked again, only the server knows how the place stands then. The player's own carts
    /// are looked after each minute.
    /// </summary>
    void CountDown(int seconds)
    {
        if (_remainTime <= 0)
        {
            if (Object.ActiveInHierarchy)
                ShowTime(); // the morning comes nearer
            return;
        }
        var wasAtPeace = _peace > 0;
        var minute = _remainTime / 60;
        _remainTime = Math.Max(0, _remainTime - seconds);
        _peace = Math.Max(0, _peace - seconds);
        _lbTimeRemain.Text = GameTime.ConvertSecToMin(_remainTime);
        if (wasAtPeace)
            ShowOrder();
        var isOver = _remainTime == 0;
        var isMinuteOver = _remainTime / 60 < minute;
        var isPeaceOver = wasAtPeace && _peace == 0;
        var isNews = IsMine ? isMinuteOver && !isOver : isOver || isPeaceOver;
        if (isNews && Object.ActiveInHierarchy)
            AskAgain();
    }

    void AskAgain() => Server.SendResourceProduct.CsLookAgain(_site!.OwnerID, _isFarm);

    public void AskScouts()
    {
        if (Object.ActiveInHierarchy && _site?.Odds is not null)
            AskAgain();
    }

    /// <summary>Somebody else was faster and holds the place now, or its holder has agreed on an armistice or broken it.</summary>
    void OnListed<T>(List<T> sites) where T : ProductionSite
    {
        if (Object.ActiveInHierarchy && _site is T shown
            && sites.Exists(site => site.OwnerID == shown.OwnerID && (site.OwnerPlayerID != shown.OwnerPlayerID || site.Peace > 0 != _peace > 0)))
            AskAgain();
    }

    /// <summary>The card is wrong once its place has another holder. News of other places leave it open, and so do cards of other maps.</summary>
    void OnHoldingsChanged<T>(List<T> own) where T : ProductionSite
    {
        if (Object.ActiveInHierarchy && _site is T site && IsMine != own.Exists(other => other.OwnerID == site.OwnerID))
            ClosePopup(false);
    }

    void OnExpired(double id, bool isFarm)
    {
        if (Object.ActiveInHierarchy && _isFarm == isFarm && _site?.OwnerID == id)
            ClosePopup(false);
    }

    /// <summary>Who has left the map before the answer came stays where he is.</summary>
    void Reload(ScType map)
    {
        if (Tables.ScreenChange != (int)map)
            return;
        ClosePopup(false);
        Tables.ScreenChange = (int)map;
    }
}
