/*
 * Checks what the account reply and the home reply leave in the player's data. Account builds
 * arrays in which the position of a value decides its meaning; they are read as AccountInfo and
 * given to ScPlayerInfo, while the home reply goes through Receive. Values set beforehand show
 * which fields a short array leaves alone.
 */
namespace Tamberlow.Game.Tests.Net;

public sealed class LoginReplyTests : ReplyTests
{
    /// <summary>
    /// PI holds 1000 plus the position, so an expected value names the place it was read from: 1014
    /// is position 14.
    /// </summary>
    static NetObject Account(int numbers, double purchases, params long[] times) => new()
    {
        { "PD", new[] { 77d, -1, 0, 0, purchases } },
        { "PS", new[] { "Livia", "", "code" } },
        { "PI", Enumerable.Range(1000, numbers).ToArray() },
        { "PL", times },
    };

    [Fact]
    public void The_account_is_read_as_far_as_it_goes()
    {
        Player.UpdateAwakeningCount(1, 2, 3);
        Player.MaxMilitaryCommand = 40;
        var packs = Player.TimeRaidPackExpire;

        // With 54 numbers the last position is 53, and with two times there is no third. What lies
        // beyond, such as the awakening count and the command limit, must keep the values set
        // above.
        NetRecivePlayer.ScPlayerInfo(Account(54, 0, 5, 6).Read<AccountInfo>());

        Assert.Equal((77, "Livia", true), (Player.GetOwnerPlayerID(), Player.GetNickName(), Player.GetFirstPurchase()));
        Assert.Equal((1005, 1002, 1014, 1016), (Player.GetPoint(), Player.GetFreePoint(), Player.GetCoin(), Player.GetFood()));
        Assert.Equal((1053, 3, 40, packs), (Player.GetHighOffering(), Player.GetAwakeningCount_C(), Player.MaxMilitaryCommand, Player.TimeRaidPackExpire));

        // Now positions 56 and 64 and the third time exist, so the earlier values are replaced. A
        // purchase value of 1 instead of 0 turns GetFirstPurchase to false.
        NetRecivePlayer.ScPlayerInfo(Account(65, 1, 5, 6, SmallGame.Today.ToUnixTimeMilliseconds()).Read<AccountInfo>());

        Assert.Equal((false, 1056, 1064), (Player.GetFirstPurchase(), Player.GetAwakeningCount_C(), Player.MaxMilitaryCommand));
        Assert.Equal(SmallGame.Today.UtcDateTime, Player.TimeRaidPackExpire);
    }

    [Theory]
    [InlineData("10:47:12", "10:30:00")]
    [InlineData("10:29:59", "10:00:00")]
    public void Command_recharges_at_every_half_hour(string now, string mark)
    {
        // Keeps the date of the running clock and changes only the time of day. The mark is the
        // last half hour that has passed: 10:47:12 gives 10:30 and 10:29:59 gives 10:00.
        var today = Clock.UtcNow.Date;
        Clock.Source = new ManualTime(new DateTimeOffset(today + TimeSpan.Parse(now, null), TimeSpan.Zero));

        NetRecivePlayer.ScPlayerInfo(Account(54, 0, 5, 6).Read<AccountInfo>());

        Assert.Equal(today + TimeSpan.Parse(mark, null), Player.TimeRemainMilitaryCommandRecharge);
    }

    [Fact]
    public void Coming_home_brings_the_season_the_offers_and_the_news()
    {
        var limited = 0;
        void Count() => limited++;
        Events.ScShopLimitPackageEvent.Add(Count);
        User.UpdateBuildingUINotification(["4"]);
        var now = SmallGame.Today.ToUnixTimeMilliseconds();
        NetObject season = new() { { "1", 7 }, { "2", now }, { "3", now + 1 }, { "4", now }, { "5", now }, { "6", (byte)1 }, { "7", (byte)0 } };

        Receive("PLAYER_HOME", new()
        {
            { "S", new NetArray([season]) }, { "S1", (byte)1 }, { "L", new NetArray() }, { "AD", new NetArray([new() { { "1", 3 }, { "2", 2 } }]) },
        });

        // The dispatcher is shared, so the listener goes before the asserts; a failing one would
        // otherwise leave it registered for later tests.
        Events.ScShopLimitPackageEvent.Remove(Count);
        Assert.Equal((7, true, false), (User.BattlePassSeason.GetCurrentSeason()?.seasonID, Player.korvantPass, Player.p2ePass));
        Assert.Equal(1, limited);
        Assert.Empty(User.buildingUiNotification);
    }
}
