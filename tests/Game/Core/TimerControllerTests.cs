/*
 * Checks what passing game time does to waiting times, countdowns, lent items, mines and military
 * commands. Field initializers start a small game and then fetch the controller, Play drives the
 * main loop, and the test reads the user data afterwards. Loop, clock and listeners are static, so
 * the class sits in a collection whose tests run one after another, and Dispose destroys the
 * controller.
 */
namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class TimerControllerTests : IDisposable
{
    readonly UserDataManager _user = SmallGame.Start();
    readonly TimerController _timers = TimerController.GetInstance();

    public void Dispose() => _timers.Object.DestroyNow();

    static void Play(double seconds)
    {
        // The argument means seconds only while Loop.FixedStep is a fiftieth of a second. The
        // extra tenths in the calls keep rounding from costing the last tick.
        for (var frame = 0; frame < seconds * 50; frame++)
            Loop.Advance(Loop.FixedStep);
    }

    [Fact]
    public void What_is_over_is_removed_and_no_longer_counts_as_being_built()
    {
        VoUdWaittingTime Building(int id, int seconds) =>
            new() { OwnerWaittingTimeID = id, EWaittingTimeTypeID = (int)Enums.WaittingTimeType.Build, RemainTime = seconds };
        _user.WaittingTime._listwaittingtime.AddRange([Building(1, 0), Building(2, 2), Building(3, 100)]);

        Play(0.1);
        Assert.Equal([2, 3], _user.WaittingTime._listwaittingtime.Select(waiting => waiting.OwnerWaittingTimeID));

        Play(2.2);
        Assert.Equal(98, Assert.Single(_user.WaittingTime._listwaittingtime).RemainTime);
        Assert.Equal(1, _user.Player.GetCurDevelopBuildingCount());
    }

    [Fact]
    public void A_long_wait_ends_when_it_should()
    {
        _user.Harbor.remaintime = 1000;
        Play(600.1);
        Assert.Equal(400, _user.Harbor.remaintime);
    }

    [Fact]
    public void Countdowns_stop_at_zero()
    {
        _user.Player.SetProtectTime(2, sendNotification: false);
        _user.Player.UpdateMigrationTime(2);
        _user.Harbor.remaintime = 10;

        // The harbor shows that four ticks came (10 - 4 = 6), so both countdowns of 2 were ticked
        // beyond their end.
        Play(4.2);

        Assert.Equal((0, 0f, 6), (_user.Player.GetProtectTime(), _user.Player.GetMigrationTime(), _user.Harbor.remaintime));
    }

    [Fact]
    public void What_was_lent_goes_back_when_its_time_is_over()
    {
        _user.Item.AddItem(new() { OwnerItemID = 1, IsTempItem = 1, RemainTime = 2 });
        // RemainTime is left unset here, yet the item stays, because only IsTempItem makes it a
        // loan.
        _user.Item.AddItem(new() { OwnerItemID = 2 });
        _user.Item.AddItem(new() { OwnerItemID = 3, IsTempItem = 1, RemainTime = 60 });
        Play(1.2);
        Assert.Equal([1, 2, 3], _user.Item.dictItemByOwner.Keys);
        Play(1);
        Assert.Equal([2, 3], _user.Item.dictItemByOwner.Keys);
        new Absence(3600).CatchUp();
        Assert.Equal([2], _user.Item.dictItemByOwner.Keys);
    }

    [Fact]
    public void A_mine_whose_time_is_over_is_asked_for_or_free()
    {
        var own = new VoUdMine { OwnerMineID = 7, OwnerPlayerID = 1, RemainTime = 1 };
        var area = new VoUdMine { OwnerMineID = 8, OwnerPlayerID = 2, EGuildMarkID = 3, ECountryTypeID = 1, RemainTime = 1 };
        _user.ResourceProduct.GetOwnMineList().Add(own);
        _user.ResourceProduct.GetMineList().Add(area);

        // Three ticks would take a plain countdown from 1 to -2. The own mine stops at -1 and
        // keeps its owner, the other stops at 0 and loses its owner.
        Play(3.2);

        Assert.Equal((-1, 1.0), (own.RemainTime, own.OwnerPlayerID));
        Assert.Equal((0, -1.0, -1, 0), (area.RemainTime, area.OwnerPlayerID, area.EGuildMarkID, area.ECountryTypeID));
    }

    [Fact]
    public void A_failing_listener_does_not_make_time_run_faster()
    {
        var seconds = 0;
        void Fail()
        {
            // Counted before the throw, so a tick repeated on the next frame because of the
            // exception would show.
            seconds++;
            throw new InvalidOperationException();
        }
        TimerController.OnUpdate.Add(Fail);

        Play(3.2);
        TimerController.OnUpdate.Remove(Fail);

        Assert.Equal(3, seconds);
    }

    /// <summary>
    /// Only whole half hours count, up to the maximum: 70 minutes give 5 + 2 = 7, and 200 minutes
    /// give 8 + 6, cut to 10.
    /// </summary>
    [Theory]
    [InlineData(29, 5, 5)]
    [InlineData(30, 5, 6)]
    [InlineData(70, 5, 7)] // the computer slept
    [InlineData(200, 8, 10)]
    [InlineData(30, 10, 10)]
    public void Every_half_hour_brings_a_military_command(int minutesAgo, int commands, int expected)
    {
        _user.Player.MaxMilitaryCommand = 10;
        _user.Player.UpdateMilitaryCommand(commands);
        _user.Player.TimeRemainMilitaryCommandRecharge = Clock.UtcNow.AddMinutes(-minutesAgo);

        Play(1.1);

        Assert.Equal(expected, _user.Player.GetMilitaryCommand());
    }

    [Fact]
    public void A_clock_that_is_set_back_brings_no_military_command()
    {
        // Read before the clock moves, so handing it over later puts the time three hours ahead of
        // the changed clock.
        var server = GameTime.GetTimeMillis(Clock.UtcNow);
        _user.Player.MaxMilitaryCommand = 10;
        _user.Player.UpdateMilitaryCommand(5);
        _user.Player.TimeRemainMilitaryCommandRecharge = Clock.UtcNow;
        ((ManualTime)Clock.Source).SetUtc(Clock.UtcNow.AddHours(-3));
        Play(1.1);
        GameTime.GetInstance().UpdateServerTime(server); // it does not believe such a clock
        Play(1.1);
        Assert.Equal(5, _user.Player.GetMilitaryCommand());
    }
}
