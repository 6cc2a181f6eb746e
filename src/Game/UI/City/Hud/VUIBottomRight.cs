namespace Tamberlow.UI;

/// <summary>The ways into battle, and how long the harbour war lasts.</summary>
public sealed class VUIBottomRight : Component
{
    const int PortIsOpen = 1, SecondsToPrepare = 3;
    const string IslesOpen = "UI_SUMMER_BEGIN";

    /// <summary>So many levels below, a city already sees the roads of the seasons.</summary>
    const int LevelsAhead = 2;

    public UISpriteButton _btnPortWar = null!, _btnSummer = null!, _btnAutumn = null!, _btnWinter = null!, _btnArena = null!, _btnColony = null!;

    /// <summary>Tells where wars begin, until one does: then the way into it stands in its place.</summary>
    public UISpriteButton _btnHarbour = null!;
    public Label _lbPortWarTime = null!;
    public Grid _btnsGrid = null!;

    Dictionary<string, Action> _battles = [];

    /// <summary>What was told of the roads that are open now.</summary>
    readonly HashSet<string> _openRoads = [];
    int _shownPortTime = -1;

    static readonly EventBattle
        Winter = new("WINTEREVENT", "UI_EVENTBATTLE_ERROR", "UI_WINTEREvent_OPENERROR5_GL",
            "UI_WINTEREvent_OPENERROR_GL", "UI_WINTEREvent_OPENERROR3_GL", "UI_WINTEREvent_OPENERROR4_GL"),
        Autumn = new("WINTEREVENT", "UI_EVENTBATTLE_ERROR", "ArousalBattleMsg3_GL", "ArousalBattleMsg_GL", "ArousalBattleMsg1_GL", "ArousalBattleMsg2_GL"),
        Seasonal = new("SUMMEREVENT", "EventBattleMessag19", "EventBattleTIP3_GL", "EventBattleTIP_GL", "EventBattleTIP1_GL", "EventBattleTIP2_GL");

    /// <summary>What is told of a battle that cannot be fought now, by text keys.</summary>
    sealed record EventBattle(string Feature, string TooLow, string Closed, string Wait, string Hours, string Minutes);

    public void OnReceivePortOpenEvent(int state)
    {
        _btnPortWar.Object.SetActive(state == PortIsOpen);
        _btnHarbour.Object.SetActive(state != PortIsOpen);
        if (state != PortIsOpen)
            User.Harbor.remaintime = 0;
        else if (User.Harbor.remaintime == 0)
            Server.SendHarbor.CsHarborRemainTime();
        _btnsGrid.repositionNow = true;
    }

    protected override void OnCreated()
    {
        _battles = new()
        {
            ["VBtBattle"] = OpenCampaign,
            ["VBtnColony"] = OpenColonies,
            ["VBtnArena"] = OpenArena,
            ["VBtAreaBattle"] = EnterWinterBattle,
            ["VBtArousalBattle"] = EnterAutumnBattle,
            ["VBtGuildBattle"] = AskForHarbourWar,
            ["VBtEventBattle"] = EnterSeasonalBattle,
            ["VBtWorldBattle"] = JoinHarbourWar,
        };
        Object.OnAnyClick(OnClickEvent);
        this.Hear(WorldEventDispatcher.GetInstance().OnReceivePortOpenEvent, OnReceivePortOpenEvent);
        this.Hear(TimerController.OnUpdate, ShowSeasons);
    }

    /// <summary>Of the seasons' roads, the one is seen that comes next. What the city is too young for has no colours.</summary>
    void ShowSeasons()
    {
        _btnArena._spIcon!.grayScale = Tables.IsFeatureUnlocked("ARENA") ? 0 : 1;
        _btnColony._spIcon!.grayScale = Tables.IsFeatureUnlocked("COLONY") ? 0 : 1;
        _btnHarbour._spIcon!.grayScale = Tables.IsFeatureUnlocked("HARBOURWAR") ? 0 : 1;
        var isSummer = ShowSummer();
        ShowRoad(_btnAutumn, !isSummer && !IsSeason(SeasonIdx.Winter), User.Player._autumnFlg > 0 ? User.Player._autmnEventMapID : 0,
            "UI_AUTUMNEvent_BEGIN", "UI_AUTUMNEvent_END");
        ShowRoad(_btnWinter, IsSeason(SeasonIdx.Winter), User.Player._winterFlg > 0 ? User.Player._winterEventMapID : 0,
            "UI_WINTEREvent_BEGIN", "UI_WINTEREvent_END");
    }

    /// <summary>In spring and on summer days the isles are what comes next, until their evening is over. Whether they are.</summary>
    bool ShowSummer()
    {
        var isOpen = AreIslesOpen;
        _btnSummer._spIcon!.grayScale = isOpen ? 0 : 1;
        if (!isOpen)
            _openRoads.Remove(IslesOpen);
        else if (Tables.IsFeatureUnlocked(Seasonal.Feature) && _openRoads.Add(IslesOpen))
            VMController.GetInstance()?.TopMessage(true, L10N.GetLang(IslesOpen), () => AreIslesOpen);
        var isAhead = IsSeason(SeasonIdx.Spring) || (IsSeason(SeasonIdx.Summer) && !IsEveningOver);
        var isSeen = isAhead && User.Player.GetLevel() + LevelsAhead >= Tables.GetFeatureUnlockLevel(Seasonal.Feature);
        if (_btnSummer.Object.ActiveSelf != isSeen)
        {
            _btnSummer.Object.SetActive(isSeen);
            _btnsGrid.repositionNow = true;
        }
        return isSeen;
    }

    /// <summary>A road has its colours while it is open. The player is told of its beginning and of its end.</summary>
    /// <param name="city">where the road leads; 0 while it is closed</param>
    void ShowRoad(UISpriteButton button, bool isNext, int city, string begin, string end)
    {
        var isOpen = city > 0;
        button._spIcon!.grayScale = isOpen ? 0 : 1;
        if (isOpen ? _openRoads.Add(begin) : _openRoads.Remove(begin))
        {
            VMController.GetInstance()?.TopMessage(true, L10N.GetLang(isOpen ? begin : end), () => _openRoads.Contains(begin) == isOpen);
            StartTask(StageGround.Prepare(MapOf(city)));
        }
        var isSeen = isNext && User.Player.GetLevel() + LevelsAhead >= Tables.GetFeatureUnlockLevel(Winter.Feature);
        if (button.Object.ActiveSelf == isSeen)
            return;
        button.Object.SetActive(isSeen);
        _btnsGrid.repositionNow = true;
    }

    protected override void OnFirstFrame()
    {
        OnReceivePortOpenEvent(User.Player._worldFlg);
        ShowSeasons();
        StartTask(PrepareBattleMap());
    }

    static int MapOf(int city) => Tables.GetBattleCity(city)?.BattleCityBackGroundID ?? 0;

    /// <summary>The road out of the gate is ready before the player takes it.</summary>
    IEnumerator<IWait?> PrepareBattleMap()
    {
        yield return Wait.Seconds(SecondsToPrepare);
        yield return StartTask(Figure.Prepare());
        for (var steps = StageGround.Prepare(MapOf(User.Player.GetEBattleCityID())); steps.MoveNext();)
            yield return steps.Current;
    }

    protected override void OnFrame()
    {
        var left = User.Harbor.remaintime;
        if (left == _shownPortTime || !_btnPortWar.Object.ActiveSelf)
            return;
        _shownPortTime = left;
        _lbPortWarTime.Text = left < 1 ? "" : GameTime.ConvertSecToMin(left);
    }

    void OnClickEvent(SceneObject go)
    {
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        AudioManager.Instance.PlayUISound(this, "Click_General");
        GameDataManager.Road = null;
        _battles.GetValueOrDefault(go.Name)?.Invoke();
    }

    /// <summary>The map where something is left to do.</summary>
    static void OpenCampaign()
    {
        User.Player.StageCity = CampaignRoad.FindNext(User.Player.StageCity)?.idx ?? User.Player.StageCity;
        OpenBattleMap();
    }

    static void OpenBattleMap()
    {
        Tables.IsOpenNpcClearAlarm = true;
        Tables.ScreenChange = (int)ScType.Battle;
    }

    public static void OpenColonies()
    {
        if (!Tables.IsFeatureUnlocked("COLONY"))
            Notice.ShowText(L10N.GetLang("ERR_COLONY_LEVEL"));
        else
            Server.SendColony.CsColonyInfo();
    }

    static void OpenArena()
    {
        if (IsLargeEnough("ARENA"))
            PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.Arena);
    }

    /// <summary>The server says when the player's guild will fight, or where wars begin.</summary>
    public static void AskForHarbourWar()
    {
        if (IsLargeEnough("HARBOURWAR"))
            Server.SendHarbor.CsHarborJoin();
    }

    /// <summary>Whether the city has the level; tells it when not.</summary>
    static bool IsLargeEnough(string feature)
    {
        if (Tables.IsFeatureUnlocked(feature))
            return true;
        Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_MESSAGE_UNLOCK"), L10N.GetLang("UI_GENERAL_USER"), Tables.GetFeatureUnlockLevel(feature)));
        return false;
    }

    static void EnterWinterBattle()
    {
        if (!CanEnter(Winter, User.Player._winterFlg, UntilArmies, SeasonIdx.Winter))
            return;
        GameDataManager.Road = SeasonIdx.Winter;
        OpenBattleMap();
    }

    static void EnterAutumnBattle()
    {
        if (!CanEnter(Autumn, User.Player._autumnFlg, UntilArmies, SeasonIdx.Fall))
            return;
        GameDataManager.Road = SeasonIdx.Fall;
        OpenBattleMap();
    }

    public static void EnterSeasonalBattle()
    {
        if (CanEnter(Seasonal, User.Player._eventFlg, UntilEvent, SeasonIdx.Summer, IsEveningOver))
            UIEventDispatcher.GetInstance().OnShowLoadChangeSceneAction((int)ScType.SummerBattleEvent);
    }

    static void JoinHarbourWar()
    {
        if (User.ConfederationBattle.CurrentJoinRoom is null)
            AskForHarbourWar();
        else
            Notice.ShowText(L10N.GetLang("ERROR_350211"));
    }

    static TimeSpan UntilEvent => GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(Tables.GetSummerEventConfig().StartTime, 0);

    static TimeSpan UntilArmies => Tables.BattleArmyResetTime - GameTime.GetInstance().GetServerTime();

    static int Hour => GameTime.GetInstance().GetServerTime().Hour;

    /// <summary>After a long sleep the server's word that the evening is over can still be on its way.</summary>
    static bool AreIslesOpen => User.Player._eventFlg > 0 && Hour < Tables.GetSummerEventConfig().EndTime;

    /// <summary>Until the next morning it is still summer, but its one evening has passed.</summary>
    static bool IsEveningOver => Hour < GameDay.Hour || Hour >= Tables.GetSummerEventConfig().EndTime;

    static bool IsSeason(SeasonIdx season) => User.Player.GetESeasonID() == (int)season;

    /// <summary>Whether the battle is open; tells the player when it is not.</summary>
    /// <param name="season">in which alone it is fought</param>
    static bool CanEnter(EventBattle battle, int isOpen, TimeSpan left, SeasonIdx season, bool isOver = false)
    {
        if (!Tables.IsFeatureUnlocked(battle.Feature))
            Notice.ShowText(L10N.GetLang(battle.TooLow));
        else if (isOpen >= 1)
            return true;
        else if (isOver || !IsSeason(season))
            Notice.ShowText($"{L10N.GetLang(battle.Closed)}\n{User.EventBanner.GetNextEvent((int)season)?.GetEventTimeLeftString()}".TrimEnd('\n'));
        else if (left.Hours < 0 || left.Minutes < 0)
            Notice.ShowText(L10N.GetLang(battle.Closed));
        else
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang(battle.Wait), Describe(battle, left)));
        return false;
    }

    /// <summary>Hours and minutes, without those that are 0; a minute at least.</summary>
    static string Describe(EventBattle battle, TimeSpan left)
    {
        List<string> parts = [];
        if (left.Hours > 0)
            parts.Add(CommonUtil.ConvTagMsg(L10N.GetLang(battle.Hours), left.Hours));
        if (left.Minutes > 0 || left.Hours == 0)
            parts.Add(CommonUtil.ConvTagMsg(L10N.GetLang(battle.Minutes), Math.Max(left.Minutes, 1)));
        return string.Join(" ", parts);
    }
}
