namespace Tamberlow.Core;

/// <summary>
/// The server's day turns at 05:00: daily allowances start afresh and the next of four seasons begins.
/// </summary>
public sealed class SeasonTimer : SceneSingleton<SeasonTimer>
{
    const int ResetMinutes = 11, Seasons = 4;

    /// <summary>A moment's patience: the server must have its new day before it is asked about it.</summary>
    static readonly TimeSpan Day = TimeSpan.FromDays(1), Patience = TimeSpan.FromSeconds(1);

    /// <summary>How far ahead the server's clock may be: the season that it tells so shortly before the day turns here is tomorrow's.</summary>
    static readonly TimeSpan Dawn = TimeSpan.FromMinutes(15);

    DateTime _nextReferencedt, _curdt;
    VoGdSeason? _seasonData;
    double _timeA;
    bool _isInitialised, _syncFlag;

    /// <summary>The fame that yesterday's title costs. The server may tell of a lower one before the day turns here.</summary>
    int _fading;

    static GameTime Time => GameTime.GetInstance();

    /// <summary>The server is resetting farms and mines.</summary>
    public bool IsServerReset { get; private set; }

    /// <summary>True as long as there is nothing to check yet.</summary>
    public bool CheckServerReset()
    {
        if (_isInitialised || !Time.IsServerTimeSet)
            return !_isInitialised;
        _timeA = Clock.Now;
        SetTime(false);
        _seasonData = Tables.GetSessionData(User.Player.GetESeasonID());
        _isInitialised = true;
        return true;
    }

    public void SetTime(bool nextDay)
    {
        if (nextDay)
        {
            while (Time.serverReferenceTime + Day <= Time.GetServerTime())
                Time.DayPassed();
            Server.SendPlayer.CsServerTime();
        }
        _nextReferencedt = Time.GetTargetServerDailyResetTime(GameDay.Hour, 0);
        _curdt = Time.GetServerTime();
    }

    public bool UpdateReset() => _curdt is { Hour: GameDay.Hour, Minute: < ResetMinutes };

    public void UpdateCheckData()
    {
        if (!_isInitialised)
            return;
        _curdt = Time.GetServerTime();
        var isHalfHour = _curdt.Minute % 30 == 0;
        if (isHalfHour && !_syncFlag || Time.WasClockSet)
            Server.SendPlayer.CsServerTime();
        _syncFlag = isHalfHour;

        if (_nextReferencedt - _curdt > Day)
        {
            SetTime(false); // the server's clock was set back, and it tells the season of the earlier day
            Server.AfterLoginNeededInfos();
        }
        if (_curdt < _nextReferencedt)
            _fading = User.Player.GetPlayerTitle()?.DailyDownFame ?? 0;
        if (_curdt > _nextReferencedt + Patience)
            BeginDay(1 + (_curdt - _nextReferencedt).Days);
        else if (_curdt < _nextReferencedt - Dawn && _seasonData is { } season && season.idx != User.Player.GetESeasonID())
            BeginSeason(User.Player.GetESeasonID()); // the server has the last word
    }

    public TimeSpan GetRemainTimeUntilSeason(int seasonIndex, int hour, bool noRollover) =>
        Time.ToElapsed(GetRemainTimeUntilSeason(_curdt, seasonIndex, hour, noRollover));

    /// <summary>
    /// The time from a moment of the current season's day to an hour of a season. Without rollover it is negative once that
    /// has passed, otherwise it leads to the next cycle.
    /// </summary>
    public TimeSpan GetRemainTimeUntilSeason(DateTime origin, int seasonIndex, int hour, bool noRollover)
    {
        if (_seasonData is null)
            return TimeSpan.Zero;
        var target = new TimeSpan(seasonIndex - 1, hour - GameDay.Hour, 0, 0);
        var current = new TimeSpan(_seasonData.idx - 1, (origin.Hour - GameDay.Hour + 24) % 24, origin.Minute, origin.Second);
        var left = target - current;
        return left < TimeSpan.Zero && !noRollover ? left + Seasons * Day : left;
    }

    protected override void OnCreated() => CheckServerReset();

    protected override void OnFrame()
    {
        if (CheckServerReset())
            return;
        BeginMissedDay();
        if (Clock.Now - _timeA < 1)
            return;
        _timeA += 1;
        UpdateCheckData();
        IsServerReset = UpdateReset();
    }

    protected override void OnDestroyed() => Time.IsServerTimeSet = false;

    /// <summary>When the morning came while the city was loaded, the login has told of yesterday.</summary>
    void BeginMissedDay()
    {
        var login = User.Player.SignedIn;
        User.Player.SignedIn = default;
        if (login != default && login < _nextReferencedt - Day)
            BeginDay(1);
    }

    void BeginDay(int daysPassed)
    {
        SetTime(true);
        BeginSeason(((_seasonData?.idx ?? User.Player.GetESeasonID()) - 1 + daysPassed) % Seasons + 1);
        var season = User.Player.GetESeasonID();
        VMController.GetInstance()?.TopMessage(true, VSeasonPopup.Describe(season), () => User.Player.GetESeasonID() == season);
        ResetAllowances();
        User.Player.ReceiveDeliveries(daysPassed);
        NetworkEventDispatcher.GetInstance().DailyResetAction();
        Server.AfterLoginNeededInfos();
    }

    void BeginSeason(int season)
    {
        User.Player.UpdateESeasonID(season);
        User.Player.UpdateETempSeasonID(season);
        _seasonData = Tables.GetSessionData(season);
        User.Player.ResetGameBuff();
        VMMainUI.Instance?.UpdateCommonUIPanel();
        VMCity.GetInstance()?.UpdateSeasonEffect();
    }

    /// <summary>Most allowances begin at nothing, and say so where they are declared. The others are here.</summary>
    void ResetAllowances()
    {
        User.ResetDailyData();
        User.Quest.Init();
        User.ResourceProduct.InitOwnFarmList();
        User.ResourceProduct.InitOwnMineList();
        User.Player.UpdateFame(Math.Max(User.Player.GetFame() - _fading, 0));
        User.Player.UpdateCityLoyalty(Loyalty.NextMorning(User.Player.GetCityLoyalty()));
        User.Player.UpdateReceivePayState(true);
        if (_seasonData is not null)
            User.Tax.UpdateDayReceiveTaxCount(Tables.GetTaxesADay(_seasonData.idx, Tables.GetVIPByLevel()));
        if (User.Building.GetBuildingLevel(BuildingIdx.Trading) is var post and > 0 && Tables.GetTrade(post) is { } trade)
        {
            User.Trade.UpdateReceiveCount(trade.ReceiveTraderCount);
            User.Trade.UpdateSendCount(trade.SendTraderCount);
            User.Trade.UpdateTradeState();
        }
        User.Player.ClearJarData();
        Tables.IsLoadComplateJarTable = false;
    }
}
