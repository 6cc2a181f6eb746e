/*
 * Feeds replies about the arena and the colony to the router and checks what the player's stores
 * hold afterwards. An update only makes sense on top of a full message, so the tests first send a
 * formation or call OpenColony. OpenColony fills the camp with numbers that tell their own place
 * in the message, so a value read from a wrong place shows up.
 */
namespace Tamberlow.Game.Tests.Net;

public sealed class ArenaAndColonyReplyTests() : ReplyTests(
    SmallGame.Table("ecolonyitem.csv", new VoGdColonyItem { idx = 1, EColonyItemTypeID = 4, ItemCount = 3 },
        new VoGdColonyItem { idx = 2, EColonyItemTypeID = 7 }))
{
    [Theory]
    [InlineData(8, 3, 1, new double[] { 0, 7, 8, 0, 0 })]
    [InlineData(-1, 1, -1, new double[] { 0, 7, 0, 0, 0 })]
    [InlineData(9, 1, -1, new double[] { 9, 7, 0, 0, 0 })]
    public void A_hero_takes_a_place_in_the_arena(double hero, int place, int former, double[] formation)
    {
        // The heroes are 8 and 7, followed by three empty places.
        Receive("COLOSSEUM_FORMATION", new()
        {
            { "C1", new NetArray([new() { { "C1", 1 }, { "C2", 8d }, { "C3", 7d }, { "C4", 0d }, { "C5", 0d }, { "C6", 0d }, { "C7", 1 } }]) },
        });

        // Places count from 1. Hero 8 goes from place 1 to place 3, which leaves 0, 7, 8; hero -1
        // empties place 1; hero 9 has no former place and takes over that of hero 8.
        Receive("COLOSSEUM_ARRANGE", new() { { "C1", 1 }, { "C2", hero }, { "C3", place }, { "C4", former } });

        Assert.Equal(formation, User.GetSelectedColosseumBFormation()!.ListHero);
    }

    [Fact]
    public void The_arena_pays_once_a_day()
    {
        Receive("COLOSSEUM_REQUITAL", new() { { "C1", 50 }, { "C2", 6 }, { "C3", 7 } });

        Assert.True(User.Colosseum._playerColosseum.ReceiveRequital);
        Assert.Equal((50, 6, 7, 1), (Player.GetCoin(), Player.GetFame(), User.Colosseum.GetStatPoint(), Messages));
    }

    // The 22 numbers of the camp run from 100 to 121, so a value of 104 was read at index 4.
    void OpenColony() => Receive("COLONY_INFO", new()
    {
        { "C1", new NetArray([.. Enumerable.Range(1, 6).Select(city => new NetObject { { "C1", city }, { "C2", 0 } })]) },
        { "C2", new NetObject { { "C1", 1d }, { "C2", Enumerable.Range(100, 22).ToArray() }, { "C3", new int[6] } } },
        { "C3", new[] { 1, 2, 3, 4, 5, 6 } },
    });

    [Fact]
    public void A_camp_is_read_with_its_counters()
    {
        OpenColony();

        var camp = User.Colony.GetPlayerColony()!;
        Assert.Equal((100, 104, 116, 121), (camp.ColonyPoint, camp.Defence, camp.EColonyCityID, camp.BuyExplosive));
        Assert.Equal([105, 106, 107], camp.Explosive);
        // Counts and times take turns from index 8 on: 108 is the first count, 109 the first time.
        Assert.Equal([108, 110, 112, 114], camp.PlunderCount);
        Assert.Equal([109, 111, 113, 115], camp.PlunderTime);
        // Totals for three countries come first, then their points of the day. For country 2 that
        // is the second number, 2, and the fifth, 5.
        Assert.Equal((2, 5), (User.Colony.GetTotalPoint(2), User.Colony.GetDayPoint(2)));

        // The two numbers go to the fourth and fifth city; the others keep 0.
        Receive("COLONY_UPDATE", new() { { "C1", new[] { 3, 2 } } });
        Assert.Equal([0, 0, 0, 3, 2, 0], User.Colony.GetColonyCity().Select(city => city.ECountryTypeID));
    }

    [Fact]
    public void Goods_for_the_colony_are_counted_where_they_belong()
    {
        OpenColony();

        Receive("COLONY_BUYITEM", new() { { "C1", 1 }, { "C2", 9 }, { "C3", 40 } });
        // What C2 means depends on the item: the bugles owned for item 1, the exploit for item 2.
        // C3 holds the points left, a new total and not a change, so 30 replaces the 40 before.
        Receive("COLONY_BUYITEM", new() { { "C1", 2 }, { "C2", 70 }, { "C3", 30 }, { "C4", 5 } });

        Assert.Equal((9, 121, 70, 5, 30),
            (User.Colony.GetPlayerBugle(), User.Colony.GetPlayerColony()!.BuyBugle, Player.GetExploit(), User.Colony.GetPlayerCart(), Player.GetPoint()));
    }
}
