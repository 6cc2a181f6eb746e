/*
 * Drives SeasonTimer through the server's daily reset at five in the morning without waiting for
 * real time. Login sets a manual clock, the season and the server's midnight, then returns the
 * timer; Play and Sleep move the clock and the game loop together. Seasons run from 1 to 4, one a
 * day, and 4 is followed by 1. _resets counts the reset events, and the user's data show what a
 * reset changed.
 */
using System.Globalization;

namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class SeasonTimerTests : IDisposable
{
    /// <summary>
    /// TaxCount is ten times the season, so the count after a reset tells whose row was used: 10
    /// for season 1, 30 for season 3. Title 2 costs 5 fame a day.
    /// </summary>
    readonly UserDataManager _user = SmallGame.Start(
        ("eseason.csv",
            "idx,Name,TaxCount,IsPK,FoodProductRate,IsEventBattle,EBattleArmyResetTime1,EBattleArmyResetTime2,EBattleArmyResetTime3,EBattleArmyResetTime4,MilitaryCommandResetTime1,MilitaryCommandResetTime2,MilitaryCommandResetTime3,IsBonusMilitaryCommand,MilitaryCommandCount\n"
            + string.Join('\n', Enumerable.Range(1, 4).Select(season => $"{season},S,{10 * season},0,1,0,0,0,0,0,0,0,0,0,0"))),
        SmallGame.Table("eplayertitle.csv", new VoGdPlayerTitle { idx = 1 }, new VoGdPlayerTitle { idx = 2, DailyDownFame = 5 }));

    readonly NetworkEventDispatcher _events = NetworkEventDispatcher.GetInstance();
    ManualTime _clock = new(SmallGame.Today);
    int _resets;

    public SeasonTimerTests() => _events.DailyResetEvent.Add(Count);

    public void Dispose()
    {
        _events.DailyResetEvent.Remove(Count);
        // The timer is shared, so it must be gone at once, before the next test asks for one.
        SeasonTimer.GetInstance().Object.DestroyNow();
    }

    void Count() => _resets++;

    /// <summary>Signs in at a time of the server, which lives at UTC, from a computer nine hours ahead.</summary>
    SeasonTimer Login(string serverTime, int season)
    {
        var now = new DateTimeOffset(DateTime.Parse(serverTime, CultureInfo.InvariantCulture), TimeSpan.Zero);
        _clock = new ManualTime(now, TimeZoneInfo.CreateCustomTimeZone("player", TimeSpan.FromHours(9), null, null));
        Clock.Source = _clock;
        _user.Player.UpdateESeasonID(season);
        // The reference is the midnight that began the server's day, not the present: a login at
        // 04:59:59 refers to 00:00:00 of that date.
        GameTime.GetInstance().SetServerReferenceTime(new DateTimeOffset(now.Date, TimeSpan.Zero).ToUnixTimeMilliseconds());
        return SeasonTimer.GetInstance();
    }

    void Play(int seconds)
    {
        // Two frames a second. The clock moves first, so the loop's step already sees the new
        // time.
        for (var frame = 0; frame < 2 * seconds; frame++)
        {
            _clock.Advance(TimeSpan.FromSeconds(0.5));
            Loop.Advance(0.5);
        }
    }

    /// <summary>
    /// The whole time passes in a single frame, as when a computer wakes up.
    /// </summary>
    void Sleep(TimeSpan time)
    {
        _clock.Advance(time);
        Loop.Advance(time.TotalSeconds);
    }

    /// <summary>It took some seconds to load it.</summary>
    [Theory]
    [InlineData("2026-03-31 04:59:59", 1, 1)]
    [InlineData("2026-03-31 05:00:00", 0, 4)]
    public void A_morning_that_comes_before_the_city_is_there_is_made_up_for(string told, int resets, int season)
    {
        // The data date from this moment, while the timer starts at 05:00:02. Told at 04:59:59
        // they are yesterday's and need a reset; told at 05:00:00 they are already the new day's.
        _user.Player.SignedIn = DateTime.Parse(told, CultureInfo.InvariantCulture);
        Login("2026-03-31 05:00:02", 4);
        Play(3);
        Assert.Equal((resets, season), (_resets, _user.Player.GetESeasonID()));
    }

    /// <summary>The page of taxes tells it, which may be open when the day turns. The server's clock may be some way ahead.</summary>
    [Theory]
    [InlineData("2026-03-31 04:59:59", 5)]
    [InlineData("2026-03-31 04:59:30", 35)]
    public void The_season_is_the_one_that_the_server_tells(string login, int seconds)
    {
        const int Winter = 4, Spring = 1, FreeBattles = 2;
        Login(login, Winter);
        Play(1);
        // In the second row the server tells spring at 04:59:31 by the player's clock. The reset
        // at five must still come, but must not move the season on to 2.
        _user.Player.UpdateESeasonID(Spring);
        Play(seconds);
        Assert.Equal((1, Spring, FreeBattles), (_resets, _user.Player.GetESeasonID(), _user.Player.GetGameBuff(0)));

        _user.Player.UpdateESeasonID(Winter); // its clock was set back
        Play(2);
        Assert.Equal(1, _user.Player.GetGameBuff(0));
    }

    /// <summary>
    /// 04:59:50 and 5 seconds stay before five, 15 seconds pass it. A login at 05:00:00 already
    /// belongs to the new day.
    /// </summary>
    [Theory]
    [InlineData("2026-03-31 04:59:50", 5, 0, 4, 4)]
    [InlineData("2026-03-31 04:59:50", 15, 1, 4, 1)]
    [InlineData("2026-03-31 05:00:00", 15, 0, 2, 2)]
    [InlineData("2026-02-28 23:59:50", 30, 0, 2, 2)] // midnight and the month's end change nothing
    [InlineData("2026-03-01 04:59:50", 90, 1, 2, 3)]
    public void The_day_turns_at_five(string login, int seconds, int resets, int season, int next)
    {
        Login(login, season);
        // One counter can go down and the other is at 0, where it has to stay rather than become
        // negative.
        _user.Player.LoginBonusType1 = 29;
        _user.Player.LoginBonusType2 = 0;
        _user.Tax.UpdateDayReceiveTaxCount(0);
        _user.Player.UpdateReceivePayState(false);
        _user.Player.UpdateMCBuyCount(3);

        Play(seconds);

        Assert.Equal((resets, next, 10 * next * resets), (_resets, _user.Player.GetESeasonID(), _user.Tax.GetDayReceiveTaxCount()));
        Assert.Equal(resets > 0, _user.Player.GetIsReceivePay()); // a day, a salary
        Assert.Equal(resets > 0 ? 0 : 3, _user.Player.GetMCBuyCount()); // whose price has risen with each
        Assert.Equal((29 - resets, 0), (_user.Player.LoginBonusType1, _user.Player.LoginBonusType2)); // deliveries still to come
    }

    [Fact]
    public void What_was_used_up_yesterday_is_there_again()
    {
        // The counters start at 3, so that a 0 afterwards can come from the reset alone.
        const int Beast = -1, Often = 3;
        var hero = new VoUdHero { OwnerHeroID = 7, ExpBoostCount = Often };
        Login("2026-03-31 04:59:58", 1);
        _user.Hero.SetHero(hero);
        _user.BattleInfo.SetArmyAttackCount(Beast, Often);
        _user.BattleInfo.IsConfederationBattleCountLoaded = true;
        _user.Player.UpdateInvestmentCount(Often);
        _user.Colosseum.SetRandomCount(0, Often);

        Play(5);

        Assert.True(_user.BattleInfo.GetArmyAttackCount(Beast) < 1);
        Assert.False(_user.BattleInfo.IsConfederationBattleCountLoaded); // the raids' page asks anew
        Assert.Equal((0, 0, 0), (hero.ExpBoostCount, _user.Player.GetInvestmentCount(), _user.Colosseum._playerColosseum.TodayPullCount));
    }

    [Fact]
    public void The_title_of_the_day_that_ends_costs_its_fame()
    {
        Login("2026-03-31 04:59:58", 1);
        _user.Player.UpdateFame(100);
        _user.Player.UpdateEPlayerTitleID(2);
        Play(2);

        // Title 1 has no cost. Fame must still end at 95, so the 5 are taken once, for the title
        // of the day that ends.
        _user.Player.UpdateEPlayerTitleID(1); // the server's day turns a moment earlier
        Play(3);

        Assert.Equal(95, _user.Player.GetFame());
    }

    /// <summary>
    /// From 06:00, 22 hours lead to 04:00 and pass no morning, 24 hours pass one. After 50 hours
    /// the season has moved three steps, but the event is raised once.
    /// </summary>
    [Theory]
    [InlineData("04:00", 2, 1, 2)]
    [InlineData("06:00", 22, 0, 1)]
    [InlineData("06:00", 24, 1, 2)]
    [InlineData("04:00", 50, 1, 4)] // three mornings
    public void A_computer_that_slept_through_the_morning_catches_up_once(string login, int hours, int resets, int season)
    {
        Login($"2026-03-31 {login}", 1);
        Play(2);

        Sleep(TimeSpan.FromHours(hours));
        Play(5);

        Assert.Equal((resets, season), (_resets, _user.Player.GetESeasonID()));
    }

    [Fact]
    public void Countdowns_catch_up_after_a_pause_and_no_day_begins_before_the_servers_time_is_known()
    {
        GameTime.GetInstance().ResetServerReferenceTime();
        _user.Harbor.remaintime = 100;
        _user.Player.UpdateDispatchRemainTime(200);
        var mine = new VoUdMine { OwnerMineID = 7, RemainTime = 30 };
        _user.ResourceProduct.GetOwnMineList().Add(mine);

        // After 125.5 seconds the harbor's 100 stop at 0, the 200 of the dispatch leave 74.5, and
        // the mine, whose 30 ran out, is marked with -1.
        new Absence(125.5).CatchUp();

        Assert.Equal((0, 74.5f, -1), (_user.Harbor.remaintime, _user.Player.GetDispatchRemainTime(), mine.RemainTime));
        Assert.Equal(0, _resets);
    }

    [Fact]
    public void Changing_the_computers_clock_brings_no_new_day()
    {
        Login("2026-03-31 12:00", 1);
        Play(2);

        // Moves the date without letting time pass, so the game's time has to follow what has
        // elapsed and not the computer's date.
        _clock.SetUtc(new DateTimeOffset(2026, 4, 3, 0, 0, 0, TimeSpan.Zero));
        Play(5);

        Assert.Equal(0, _resets);
    }

    /// <summary>
    /// The server's time is told at 04:59:51. With -20 it is 04:59:31 there, so 10 seconds are too
    /// few and 35 enough. With -80,000 it is 06:46:31 of the day before, and five o'clock is 80,009
    /// seconds away.
    /// </summary>
    [Theory]
    [InlineData(-20, 10, 0)] // before its morning the server would tell of yesterday
    [InlineData(-20, 35, 1)]
    [InlineData(20, 5, 1)]
    [InlineData(-80_000, 35, 0)] // set back by nearly a day, as after a wrong date
    [InlineData(-80_000, 80_030, 1)]
    public void The_day_turns_by_the_servers_clock(int secondsAhead, int seconds, int resets)
    {
        Login("2026-03-31 04:59:50", 1);
        Play(1);

        GameTime.GetInstance().UpdateServerTime(_clock.GetUtcNow().AddSeconds(secondsAhead).ToUnixTimeMilliseconds());
        // Long waits sleep all but the last 35 seconds: 79,995 of 80,030, so five o'clock still
        // falls into the played frames.
        Sleep(TimeSpan.FromSeconds(seconds > 100 ? seconds - 35 : 0));
        Play(Math.Min(seconds, 35));

        Assert.Equal(resets, _resets);
    }

    [Fact]
    public void Who_signed_in_at_night_sees_the_right_hours_after_the_reset()
    {
        Login("2026-03-31 04:59:58", 1);

        Play(5);

        // The login came before five and the check after it, yet both belong to the same date, so
        // the target must not slip by a day.
        Assert.Equal(new DateTime(2026, 3, 31, 20, 0, 0), GameTime.GetInstance().GetTargetServerDailyResetTime(20, 0));
    }

    [Theory]
    [InlineData("04:59:50", false)]
    [InlineData("05:00:10", true)]
    [InlineData("05:10:50", true)]
    [InlineData("05:11:00", false)]
    public void Farms_and_mines_are_closed_while_the_server_resets_them(string login, bool closed)
    {
        var season = Login($"2026-03-31 {login}", 1);

        // The state is read three seconds after the login: still open at 04:59:53, closed at
        // 05:00:13 and 05:10:53, open again at 05:11:03.
        Play(3);

        Assert.Equal(closed, season.IsServerReset);
    }

    /// <summary>
    /// A season begins at the given hour of its day. One second after its start the next one is
    /// four days less a second away; with noRollover the time since then comes out negative, as at
    /// 21:00 for 20:00.
    /// </summary>
    [Theory]
    [InlineData(4, "04:00:00", 1, 5, false, "01:00:00")]
    [InlineData(1, "05:00:00", 1, 5, false, "00:00:00")]
    [InlineData(1, "05:00:01", 1, 5, false, "3.23:59:59")]
    [InlineData(4, "21:00:00", 4, 20, true, "-01:00:00")]
    [InlineData(2, "12:00:00", 4, 20, true, "2.08:00:00")]
    public void Seasons_follow_each_other_day_by_day(int season, string now, int target, int hour, bool noRollover, string left)
    {
        var timer = Login($"2026-03-31 {now}", season);

        Assert.Equal(TimeSpan.Parse(left, null), timer.GetRemainTimeUntilSeason(target, hour, noRollover));
    }
}
