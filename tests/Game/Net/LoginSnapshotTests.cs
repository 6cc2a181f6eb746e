/*
 * Checks what the game makes of PLAYER_INFO, the large message that fills the player's data after
 * the login. Snapshot builds a complete message in which a test replaces or adds the parts that it
 * cares about. Two tests log in over the connection first, to see which scene the game ends in.
 * The others hand the message straight to the router through Receive and look at the stores right
 * after it.
 */
namespace Tamberlow.Game.Tests.Net;

public sealed class LoginSnapshotTests : GameSession
{
    /// <summary>
    /// The snapshot's TimeReference, from which the evening test also counts its hours.
    /// </summary>
    static readonly DateTimeOffset Midnight = new(2026, 3, 1, 0, 0, 0, TimeSpan.Zero);

    static DaoUdPlayer Player => User.Player;

    /// <summary>A player who has just begun; each part can be another one.</summary>
    static NetObject Snapshot(params (string Key, NetValue Value)[] parts)
    {
        var numbers = new int[65];
        numbers[9] = numbers[10] = numbers[13] = 1;
        NetObject all = new()
        {
            { "Time", 0.0 }, { "TimeReference", Midnight.ToUnixTimeMilliseconds() }, { "Update", new bool[17] },
            { "OwnerPlayer", new NetObject
            {
                { "PD", new[] { 12.0, -1, 0, 0, 0 } }, { "PS", new[] { "Livia", "", "" } }, { "PL", new long[3] }, { "PI", numbers },
            } },
            { "OwnerBuilding", new NetObject { { "B1", 0 }, { "B2", 0 }, { "B3", 0 } } },
            { "OwnerWaittingTime", new NetArray() }, { "OwnerHero", new NetArray() }, { "OwnerBattleFormation", new NetArray() },
            { "OwnerBattleFormationPreset", new NetArray() }, { "Farm2", new NetArray() }, { "Mine2", new NetArray() },
            { "Trade", Trade(0, 0, 0) }, { "OwnerResearch", Research() }, { "OwnerInfoBoard", Array.Empty<string>() },
            { "State", new int[10] }, { "SEVENT", new NetArray() }, { "OwnerItem", new NetArray() }, { "ItemCount", 0 },
        };
        NetObject snapshot = [];
        // UnionBy gives each key once: first the standard ones, then those that only the caller
        // names, such as "DAILYITEM".
        foreach (var (key, value) in all.Select(entry => (entry.Key, entry.Value)).UnionBy(parts, part => part.Key))
            snapshot.Add(key, parts.Where(part => part.Key == key).Select(part => part.Value).Append(value).First());
        return snapshot;
    }

    /// <summary>
    /// T1 to T3 occur on two levels: sendsLeft is the inner T3, received the outer one.
    /// </summary>
    static NetObject Trade(int sendsLeft, int sent, int received) => new()
    {
        { "T1", new NetObject { { "T1", 1 }, { "T2", 5 }, { "T3", sendsLeft } } }, { "T2", sent }, { "T3", received },
    };

    static NetObject Research()
    {
        NetObject levels = [];
        for (var i = 1; i <= 23; i++)
            levels.Add($"R{i}", 0);
        return levels;
    }

    /// <summary>
    /// Goes around the connection, so a test needs neither a login nor frames before it looks at
    /// the result.
    /// </summary>
    static void Receive(NetObject snapshot) => SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("PLAYER_INFO", snapshot));

    [Fact]
    public async Task After_the_snapshot_the_city_opens_and_asks_for_the_rest()
    {
        await LogInAsync();
        await Server.Messages.WriteAsync(NetMessage.Command("PLAYER_INFO", Snapshot()));
        // The 12 is the first number of "PD"; the scene must have changed as well.
        await Until(() => Player.GetOwnerPlayerID() == 12 && Scene.Name == "city");
        // ReadAsync takes the very next message, so the order counts and no other command may come
        // between.
        foreach (var command in (string[])["Player.LOGIN", "Player.TAXINFO", "Quest.INFO"])
            Assert.Equal(command, (await Server.ReadAsync(MessageKind.Command)).Name);
    }

    [Fact]
    public async Task Half_a_snapshot_is_no_player()
    {
        await LogInAsync();
        // Two numbers in "State" are too few and lead to a WireException, which the test has to
        // announce beforehand. Four are enough, as the evening test shows.
        Game.ExpectFault(nameof(WireException));
        Receive(Snapshot(("State", new int[2])));
        await Until(() => Popups.Count > 0);

        // The game is back at the login and has let go of the connection, so no half-filled player
        // gets into the city.
        Assert.Equal("Login", Scene.Name);
        Assert.False(SmartFoxConnection.IsInitialized);
    }

    [Fact]
    public void Switches_that_an_older_server_does_not_send_stay()
    {
        // Both flags start opposite to what a careless reading would leave: the first must survive
        // a message that lacks it, the second must be changed by one that has it.
        Config.MoreGameFlag = true;
        Config.Update_Awaken = false;
        Receive(Snapshot(("Update", new[] { true, false, false, true, true, false, false })));
        Assert.Equal((true, true, true), (Config.Update_Jewelry, Config.Update_Awaken, Config.MoreGameFlag));
        // The standard snapshot has all 17 switches, each false. What is sent does replace the old
        // value, true or not.
        Receive(Snapshot());
        Assert.False(Config.Update_Jewelry || Config.MoreGameFlag);
    }

    [Theory]
    [InlineData(2, 1, 1, DaoUdTrade.UserTradeState.SEND)]
    [InlineData(2, 0, 1, DaoUdTrade.UserTradeState.RECEIVED)]
    [InlineData(2, 0, 0, DaoUdTrade.UserTradeState.NORMAL)]
    [InlineData(0, 1, 1, DaoUdTrade.UserTradeState.IMPOSSIBLE)]
    public void Caravans(int sendsLeft, int sent, int received, DaoUdTrade.UserTradeState expected)
    {
        // The cases fix the precedence: without sends left nothing else matters, and a caravan
        // sent counts before one received.
        Receive(Snapshot(("Trade", Trade(sendsLeft, sent, received))));
        Assert.Equal(expected, User.Trade.GetTradeState());
    }

    [Theory]
    [InlineData(12, 0, -1)]
    [InlineData(22, 0, 0)]
    [InlineData(3, 0, 0)]
    [InlineData(12, 1, 1)]
    public void The_evening_event_is_over_during_the_day(int hour, int state, int expected)
    {
        // With state 0 the flag is -1 at noon, but 0 at 22:00 and at 3:00. State 1 gives 1 even at
        // noon.
        Clock.Source = new ManualTime(Midnight.AddHours(hour));
        Receive(Snapshot(("State", new[] { 0, state, 0, 0 })));
        Assert.Equal(expected, Player._eventFlg);
    }

    [Theory]
    [InlineData(12, new[] { 1, 4, 7, 0 })]
    [InlineData(4, new[] { 1 })]
    [InlineData(2, new int[0])]
    public void Three_daily_items_at_most(int values, int[] ids)
    {
        // The values are 1, 2, 3 and so on, and each full group of three begins with an id. Four
        // values make one group, so the id is 1; two make none. Twelve give 1, 4 and 7, while the
        // fourth place holds 0 and not 10.
        Receive(Snapshot(("DAILYITEM", Enumerable.Range(1, values).ToArray()), ("DAILYREQUITAL", new NetArray())));
        Assert.Equal(ids, User.GetItemListId);
    }
}
