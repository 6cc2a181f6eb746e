namespace Tamberlow.Core;

/// <summary>
/// The server's wall clock: this computer's, shifted at login by whole quarter hours, and set by what the server tells since. It follows the
/// time that goes by, whatever happens to the computer's clock or time zone while the game runs. Summer time comes to both.
/// </summary>
public sealed class GameTime : Singleton<GameTime>
{
    /// <summary>So far apart two clocks that are right can be.</summary>
    static readonly TimeSpan Inexact = TimeSpan.FromMinutes(10);

    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    DateTime _utc;
    double _realSeconds;
    TimeZoneInfo _zone = Clock.Source.LocalTimeZone;
    TimeSpan _timeZoneDiff, _aheadOfComputer;

    public GameTime()
    {
        Synchronize();
        App.Paused += paused =>
        {
            if (!paused)
                Synchronize();
        };
    }

    /// <summary>False until a login has told when the server's day began.</summary>
    public bool IsServerTimeSet { get; set; }

    /// <summary>The start of the server's current day on its own clock.</summary>
    public DateTime serverReferenceTime { get; private set; }

    /// <summary>The computer's clock was set while the game ran.</summary>
    public bool WasClockSet => (UtcNow - Clock.UtcNow).Duration() > Inexact;

    public DateTime UtcNow => _utc + TimeSpan.FromSeconds(Clock.RealNow - _realSeconds);

    /// <summary>The server's half hours, with which prices and chances change: in some countries they begin at a quarter past.</summary>
    public (int Number, TimeSpan Left) HalfHour
    {
        get
        {
            const long Length = 30 * TimeSpan.TicksPerMinute;
            var (number, past) = Math.DivRem(UtcNow.Ticks, Length);
            return ((int)number, new(Length - past));
        }
    }

    public void ResetServerReferenceTime() => IsServerTimeSet = false;

    /// <summary>Takes the moment at which the server's current day began, in Unix milliseconds.</summary>
    public void SetServerReferenceTime(long time)
    {
        _aheadOfComputer = default;
        Synchronize();
        _zone = Clock.Source.LocalTimeZone;
        var dayStart = ConvertJavaMiliSecondToDateTimeUTC(time);
        var offset = _zone.GetUtcOffset(dayStart);
        var before = _zone.GetUtcOffset(dayStart.AddTicks(-1));
        if (before < offset && (dayStart + offset).TimeOfDay > TimeSpan.Zero)
            offset = before; // summer begins at midnight, and this day at one
        var apart = ToQuarterHours(dayStart + offset - Clock.LocalNow.Date);
        _timeZoneDiff = apart.Ticks % Day.Ticks == 0 ? default : offset - WithinHalfDay(offset - apart);
        serverReferenceTime = DateTime.SpecifyKind(dayStart + offset - _timeZoneDiff, DateTimeKind.Unspecified);
        IsServerTimeSet = true;
    }

    /// <summary>Follows the server's clock, in Unix milliseconds: what the server is asked before its own morning is yesterday's.</summary>
    public void UpdateServerTime(long time)
    {
        var ahead = ConvertJavaMiliSecondToDateTimeUTC(time) - (Clock.UtcNow - Clock.Ahead);
        Clock.Ahead = ahead.Duration() > Inexact ? ahead : default; // the computer is in another hour or year, as after an empty battery
        _aheadOfComputer = ConvertJavaMiliSecondToDateTimeUTC(time) - Clock.UtcNow;
        Synchronize();
        if (serverReferenceTime > GetServerTime())
            serverReferenceTime = GetServerTime().Date;
    }

    public void DayPassed() => serverReferenceTime += Day;

    public static DateTime ConvertJavaMiliSecondToDateTimeUTC(long javaMS) => DateTime.UnixEpoch.AddMilliseconds(javaMS);

    public DateTime GetServerTime() => UTCtoServerLocalTime(UtcNow);

    public DateTime UTCtoServerLocalTime(DateTime utcTime) =>
        DateTime.SpecifyKind(utcTime + _zone.GetUtcOffset(utcTime) - _timeZoneDiff, DateTimeKind.Unspecified);

    /// <summary>The server's wall clock counted as if it showed UTC.</summary>
    public long GetServerTimeMillis() => GetTimeMillis(GetServerTime());

    public static long GetTimeMillis(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;

    /// <summary>
    /// An hour and minute of the server's day; once that has come, the next one in steps of
    /// <paramref name="addedHourMinuteIfPassed"/>, if given.
    /// </summary>
    public DateTime GetTargetServerTime(int hourDiff, int minuteDiff, (int Hours, int Minutes)? addedHourMinuteIfPassed = null) =>
        Target(GetServerTime(), hourDiff, minuteDiff, addedHourMinuteIfPassed);

    public TimeSpan GetTargetServerRemainingTime(int hourDiff, int minuteDiff, (int Hours, int Minutes)? addedHourMinuteIfPassed = null)
    {
        var now = GetServerTime();
        return ToElapsed(Target(now, hourDiff, minuteDiff, addedHourMinuteIfPassed) - now);
    }

    /// <summary>How long it takes until the server's clock shows so much more: on two nights of a year an hour less or more than that.</summary>
    public TimeSpan ToElapsed(TimeSpan shown) => shown + _zone.GetUtcOffset(UtcNow) - _zone.GetUtcOffset(UtcNow + shown);

    public DateTime GetTargetServerDailyResetTime(int hourDiff, int minuteDiff) => GetTargetServerTime(hourDiff, minuteDiff, (24, 0));

    public TimeSpan GetTargetServerDailyResetRemainingTime(int hourDiff, int minuteDiff) =>
        GetTargetServerRemainingTime(hourDiff, minuteDiff, (24, 0));

    /// <summary>"05:09", from an hour on "01:05:09".</summary>
    public static string ConvertSecToMin(int val) =>
        val > 3599 ? $"{val / 3600:00}:{val / 60 % 60:00}:{val % 60:00}" : $"{val / 60:00}:{val % 60:00}";

    public static string GetStrTime(int remaintime) => $"{remaintime / 3600:D2}:{remaintime % 3600 / 60:D2}:{remaintime % 60:D2}";

    /// <summary>
    /// "1h 2m 5s" without the parts that are 0 or switched off; what is left when a switched-off part would be needed goes
    /// to the next smaller one, and a text without hours or minutes keeps the blank before it.
    /// </summary>
    public static string GetStrTime_hms(int remaintime, bool showSec, bool showMin, bool showHour)
    {
        var left = Math.Max(remaintime, 0);
        var text = "";
        var minutesFollow = showMin || showHour;
        if (showHour && left >= 3600)
        {
            text = CommonUtil.WriteForm("TIME_H", "{1}h", left / 3600);
            left %= 3600;
            minutesFollow = showMin;
        }
        if (minutesFollow && left >= 60)
        {
            text += $" {CommonUtil.WriteForm("TIME_M", "{1}m", left / 60)}";
            left %= 60;
        }
        else if (minutesFollow)
            showSec = true;
        return left > 0 && showSec ? $"{text} {CommonUtil.WriteForm("TIME_S", "{1}s", left)}" : text;
    }

    /// <summary>Days, hours and minutes.</summary>
    public static List<int> GetRemainDayTime(int remaintime) => [remaintime / 86400, remaintime % 86400 / 3600, remaintime % 3600 / 60];

    /// <summary>Takes the time from the computer's clock; while the game stood still, nothing else counted.</summary>
    void Synchronize()
    {
        _utc = Clock.UtcNow + _aheadOfComputer;
        _realSeconds = Clock.RealNow;
    }

    DateTime Target(DateTime now, int hours, int minutes, (int Hours, int Minutes)? step)
    {
        var target = serverReferenceTime + new TimeSpan(hours, minutes, 0);
        if (step is not { } added || target > now)
            return target;
        var ticks = new TimeSpan(added.Hours, added.Minutes, 0).Ticks;
        return target.AddTicks(((now - target).Ticks / ticks + 1) * ticks);
    }

    /// <summary>
    /// The server may be on another date than this computer, which leaves its zone open by a day: it is this computer's, else the one next to UTC.
    /// </summary>
    static TimeSpan WithinHalfDay(TimeSpan zone) => zone - Day * Math.Ceiling(zone / Day - 0.5);

    /// <summary>Rounds seconds, minutes and quarter hours one after the other; negative differences are cut towards zero.</summary>
    static TimeSpan ToQuarterHours(TimeSpan time)
    {
        time += TimeSpan.FromMilliseconds((time.Milliseconds > 499 ? 1000 : 0) - time.Milliseconds);
        time += TimeSpan.FromSeconds((time.Seconds > 29 ? 60 : 0) - time.Seconds);
        var beyond = time.Minutes % 15;
        return time + TimeSpan.FromMinutes((beyond >= 8 ? 15 : 0) - beyond);
    }
}
