/*
 * Checks how GameTime works out the server's clock from the moment its day began, how long it is
 * until the resets and how remaining times are written. The clock tests install a ManualTime as
 * the static Clock.Source and only then give SetServerReferenceTime the start of the server's day
 * in Unix milliseconds; Login does both. After that they may move the clock, and compare the
 * server's time with the expected one. The formatting tests at the end need no clock.
 */
namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class GameTimeTests
{
    /// <summary>A player at a zone's hour meets a server whose day began at midnight of its own zone.</summary>
    static (GameTime Time, ManualTime Clock) Login(DateTimeOffset now, TimeSpan serverZone, TimeSpan lateDayStart = default)
    {
        // The player's zone keeps the fixed offset of the given time, so summer time plays no part
        // here.
        var clock = new ManualTime(now, TimeZoneInfo.CreateCustomTimeZone("player", now.Offset, null, null));
        Clock.Source = clock;
        // At 10:00 +01:00 it is 18:00 for a server at +9, so its day began at 00:00 +09:00 of that
        // date, which is 15:00 UTC on the day before.
        var serverMidnight = new DateTimeOffset(now.ToOffset(serverZone).Date, serverZone) + lateDayStart;
        var time = new GameTime();
        time.SetServerReferenceTime(serverMidnight.ToUnixTimeMilliseconds());
        return (time, clock);
    }

    static DateTimeOffset At(string time) => DateTimeOffset.Parse(time, System.Globalization.CultureInfo.InvariantCulture);

    [Theory]
    [InlineData("2026-03-10 10:00 +01:00", 9, "2026-03-10 18:00")]
    [InlineData("2026-03-10 20:00 +01:00", 9, "2026-03-11 04:00")] // the server is on the next date
    [InlineData("2026-02-28 23:30 -05:00", 0, "2026-03-01 04:30")] // and in the next month
    [InlineData("2026-01-01 03:00 +09:00", -3, "2025-12-31 15:00")] // or still in the old year
    [InlineData("2026-03-10 20:00 -08:00", 9, "2026-03-11 13:00")] // more than half a day ahead
    [InlineData("2026-03-10 12:00 +00:00", 12, "2026-03-11 00:00")]
    [InlineData("2026-03-10 12:00 +00:00", 5.5, "2026-03-10 17:30")]
    [InlineData("2026-03-10 12:00 +13:00", 13, "2026-03-10 12:00")] // both live in New Zealand
    public void The_servers_clock_shows_its_own_zone(string player, double serverZone, string expected)
    {
        var (time, _) = Login(At(player), TimeSpan.FromHours(serverZone));

        Assert.Equal(DateTime.Parse(expected, null), time.GetServerTime());
        // The reference is the server's date, which may lie a day before or after the player's.
        Assert.Equal(time.GetServerTime().Date, time.serverReferenceTime);
    }

    /// <summary>
    /// After midnight the nearest quarter is taken and the middle goes up: 05:22:29 gives 05:15 and
    /// 05:22:30 gives 05:30. Before midnight plain rounding would fail: -03:40 gives -03:30, though
    /// -03:45 is nearer. Fractions of a second must not tip the result into another quarter.
    /// </summary>
    [Theory]
    [InlineData("08:59:59.6", "09:00")]
    [InlineData("05:22:29", "05:15")]
    [InlineData("05:22:30", "05:30")]
    [InlineData("-03:40", "-03:30")]
    [InlineData("-08:00:00.7", "-08:00")]
    public void The_difference_to_the_server_is_whole_quarter_hours(string dayStart, string expected)
    {
        Clock.Source = new ManualTime(At("2026-03-10 12:00 +00:00"));
        var time = new GameTime();

        time.SetServerReferenceTime((At("2026-03-10 00:00 +00:00") + TimeSpan.Parse(dayStart, null)).ToUnixTimeMilliseconds());

        // If it is noon here and the server's day began at 09:00, its clock shows 03:00.
        Assert.Equal(Clock.LocalNow - TimeSpan.Parse(expected, null), time.GetServerTime());
    }

    [Fact]
    public void Changing_the_computers_clock_does_not_move_the_server()
    {
        var (time, clock) = Login(At("2026-03-31 22:00 +02:00"), TimeSpan.Zero);

        // The server starts at 20:00, and 3 and 2 hours make it 01:00 on the next day; the jump to
        // 2027 between them adds nothing.
        clock.Advance(TimeSpan.FromHours(3));
        clock.SetUtc(At("2027-01-01 00:00 +00:00"));
        clock.Advance(TimeSpan.FromHours(2));

        Assert.Equal(new DateTime(2026, 4, 1, 1, 0, 0), time.GetServerTime());
    }

    [Theory]
    [InlineData("2000-01-01 00:01 +00:00")]
    [InlineData("2026-03-31 01:00 +00:00")]
    public void A_computer_whose_clock_is_wrong_follows_the_server(string computer)
    {
        var (time, clock) = Login(At(computer), TimeSpan.Zero);
        // From here on the game's clock shows the server's time and no longer the computer's.
        time.UpdateServerTime(At("2026-03-31 22:00 +00:00").ToUnixTimeMilliseconds());
        Assert.Equal(At("2026-03-31 22:00 +00:00").UtcDateTime, Clock.UtcNow);
        Assert.False(time.WasClockSet);

        // Setting the computer's clock is noticed without any message from the server, and the
        // next message clears the mark.
        clock.SetUtc(At("2026-04-01 10:00 +00:00"));
        Assert.True(time.WasClockSet);
        time.UpdateServerTime(clock.GetUtcNow().ToUnixTimeMilliseconds());
        Assert.Equal(clock.GetUtcNow().UtcDateTime, Clock.UtcNow);
        Assert.False(time.WasClockSet);
    }

    /// <summary>Where the clocks are set forward in the night of 28 March 2027, and back at three on 31 October.</summary>
    internal static TimeZoneInfo WithSummer(int spring = 2)
    {
        // The rule takes its hour as a time on the first day of year 1, and week 5 means the last
        // such Sunday of the month.
        TimeZoneInfo.TransitionTime Change(int month, int hour) =>
            TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, hour, 0, 0), month, 5, DayOfWeek.Sunday);
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date,
            DateTime.MaxValue.Date, TimeSpan.FromHours(1), Change(3, spring), Change(10, 3));
        return TimeZoneInfo.CreateCustomTimeZone("home", TimeSpan.FromHours(1), null, null, null, [summer]);
    }

    /// <summary>
    /// The hours are time that really passes, the expected value is what the clock shows: 23:00
    /// plus 7 hours is 07:00 in spring and 05:00 in autumn. In the second and fourth rows the
    /// clocks changed between midnight and login, so at ten o'clock 9 or 11 hours of the day have
    /// passed.
    /// </summary>
    [Theory]
    [InlineData("2027-03-27 23:00 +01:00", 7, "2027-03-28 07:00")] // played through the night
    [InlineData("2027-03-28 10:00 +02:00", 1, "2027-03-28 11:00")] // came in the morning after
    [InlineData("2027-10-30 23:00 +02:00", 7, "2027-10-31 05:00")]
    [InlineData("2027-10-31 10:00 +01:00", 20, "2027-11-01 06:00")]
    [InlineData("2027-03-28 10:00 +02:00", 1, "2027-03-28 11:00", 0)] // a day without a midnight
    [InlineData("2027-03-29 10:00 +02:00", 1, "2027-03-29 11:00", 23)] // the evening before ended at eleven
    public void Summer_time_begins_and_ends_for_the_server_too(string login, int hours, string expected, int spring = 2)
    {
        var zone = WithSummer(spring);
        var clock = new ManualTime(At(login), zone);
        Clock.Source = clock;
        var midnight = At(login).Date;
        var time = new GameTime();
        // The offset has to be that of midnight and not of the login; on the morning of 28 March
        // they are +1 and +2.
        time.SetServerReferenceTime(new DateTimeOffset(midnight, zone.GetUtcOffset(midnight)).ToUnixTimeMilliseconds());
        // The wait is real time as well: added to UtcNow it has to arrive at the morning hour on
        // the server's clock, even if the clocks change before then.
        var morning = time.UtcNow + time.GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0);
        Assert.Equal(GameDay.Morning, time.UTCtoServerLocalTime(morning).TimeOfDay);

        clock.Advance(TimeSpan.FromHours(hours));

        Assert.Equal(DateTime.Parse(expected, null), time.GetServerTime());
        // The reference stays at the day of the login, also when the clock has passed the next
        // midnight.
        Assert.Equal(midnight, time.serverReferenceTime);
    }

    /// <summary>
    /// The moment of the reset already belongs to the next day: at 04:59:59 the wait is one second,
    /// at 05:00:00 it is 24 hours and not zero.
    /// </summary>
    [Theory]
    [InlineData("04:59:59", "2026-03-31 05:00")]
    [InlineData("05:00:00", "2026-04-01 05:00")]
    [InlineData("10:00:00", "2026-04-01 05:00")]
    public void The_daily_reset_lies_always_ahead(string now, string expected)
    {
        var (time, _) = Login(At($"2026-03-31 {now} +00:00"), TimeSpan.Zero);

        Assert.Equal(DateTime.Parse(expected, null), time.GetTargetServerDailyResetTime(5, 0));
        Assert.Equal(DateTime.Parse(expected, null) - time.GetServerTime(), time.GetTargetServerDailyResetRemainingTime(5, 0));
    }

    /// <summary>
    /// With 12 hours counted on from 05:00 the resets lie at 05:00 and 17:00, so 06:00 and 18:00
    /// both have 11 hours to go.
    /// </summary>
    [Theory]
    [InlineData("04:00", "01:00")]
    [InlineData("06:00", "11:00")]
    [InlineData("18:00", "11:00")]
    public void The_colony_store_refreshes_twice_a_day(string now, string left)
    {
        var (time, _) = Login(At($"2026-03-31 {now} +00:00"), TimeSpan.Zero);

        Assert.Equal(TimeSpan.Parse(left, null), time.GetTargetServerRemainingTime(5, 0, (12, 0)));
    }

    /// <summary>
    /// Parts that are zero are left out, and without hours the text begins with a blank. Seconds
    /// that are switched off still appear where there are no minutes, as in 2h 30s. Minutes that
    /// are switched off are counted as seconds, 2m 5s becoming 125s, but below one hour they stay.
    /// A negative time gives no text.
    /// </summary>
    [Theory]
    [InlineData(3725, "1h 2m 5s", "1h 2m", "1h 125s")]
    [InlineData(3600, "1h", "1h", "1h")]
    [InlineData(7230, "2h 30s", "2h 30s", "2h 30s")]
    [InlineData(7290, "2h 1m 30s", "2h 1m", "2h 90s")]
    [InlineData(125, " 2m 5s", " 2m", " 2m 5s")]
    [InlineData(45, " 45s", " 45s", " 45s")]
    [InlineData(-5, "", "", "")]
    public void Remaining_time_is_written_in_hours_minutes_and_seconds(int seconds, string all, string noSeconds, string noMinutes)
    {
        // The three flags stand for seconds, minutes and hours, in this order.
        Assert.Equal(all, GameTime.GetStrTime_hms(seconds, true, true, true));
        Assert.Equal(noSeconds, GameTime.GetStrTime_hms(seconds, false, true, true));
        Assert.Equal(noMinutes, GameTime.GetStrTime_hms(seconds, true, false, true));
    }

    /// <summary>
    /// ConvertSecToMin leaves the hours out below 3600 seconds, while GetStrTime writes them there
    /// too. Hours do not turn into days, so 360000 is 100:00:00, and -1 keeps its sign in the
    /// seconds.
    /// </summary>
    [Theory]
    [InlineData(59, "00:59", "00:00:59")]
    [InlineData(3599, "59:59", "00:59:59")]
    [InlineData(3725, "01:02:05", "01:02:05")]
    [InlineData(360000, "100:00:00", "100:00:00")]
    [InlineData(-1, "00:-01", "00:00:-01")]
    public void Remaining_time_is_written_like_a_clock(int seconds, string shortest, string full)
    {
        Assert.Equal(shortest, GameTime.ConvertSecToMin(seconds));
        Assert.Equal(full, GameTime.GetStrTime(seconds));
    }
}
