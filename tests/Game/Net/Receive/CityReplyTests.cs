/*
 * Hands server replies about buildings, research, taxes, trade, markets and recruits to Receive,
 * and checks what they leave behind in Player and the User stores. A test first puts in the state
 * that the reply is measured against, then sends a NetObject with short keys. What the player is
 * shown is read from Gains or caught by a listener, which is taken off again before the results
 * are compared.
 */
namespace Tamberlow.Game.Tests.Net;

/// <summary>
/// The two research rows differ in idx alone, so a test can tell whether the idx decides the
/// effect.
/// </summary>
public sealed class CityReplyTests() : ReplyTests(
    SmallGame.Table("ebuilding.csv", [.. Enumerable.Range(1, 25).Select(id => new VoGdBuilding { Idx = id })]),
    SmallGame.Table("eresearch.csv", new VoGdResearch { idx = 1, EResearchTypeID = 1, NormalAttack = 4 },
        new VoGdResearch { idx = 2, EResearchTypeID = 1, NormalAttack = 4 }))
{
    [Fact]
    public void A_building_that_takes_time_is_waited_for_and_raised_when_the_server_says_so()
    {
        // The reply carries a wait of 60 for building 4, so its level must still be 1 afterwards,
        // while coin and points take their new totals of 700 and 30 at once.
        Receive("BUILDING_UPGRADE", new()
        {
            { "B1", 4 }, { "B2", 1 }, { "B3", 700 }, { "B4", 1 }, { "B5", 30 }, { "B6", 0d }, { "B7", Wait(9, WaittingTimeType.Build, 60, 4) },
        });

        Assert.Equal((700, 30, 1), (Player.GetCoin(), Player.GetPoint(), User.Building.GetBuildingLevel(4)));
        Assert.Equal((1, 60), (Player.GetCurDevelopBuildingCount(), User.WaittingTime.GetWaittingTimeData(9)?.RemainTime));

        List<VoUdWaittingTime> finished = [];
        // Both calls make a delegate from the same list and method, and such delegates compare
        // equal, so Remove can find this one. The variable must not be given another list in
        // between.
        Events.ScWaittingTimeCompleteEvent.Add(finished.AddRange);
        var first = Wait(9, WaittingTimeType.Build, 0, 4, level: 2);
        // This wait was never stored, unlike number 9, and comes out of the event with the id 0
        // instead of 8.
        var second = Wait(8, WaittingTimeType.Technical, 0, 1);
        Receive("WAITTINGTIME_CHECK", new() { { "L", new NetArray([first, second]) } });
        Events.ScWaittingTimeCompleteEvent.Remove(finished.AddRange);

        Assert.Equal([9, 0], finished.Select(wait => wait.OwnerWaittingTimeID));
        Assert.Equal(2, User.Building.GetBuildingLevel(4));
    }

    // An item of -1 means that points alone were paid, so all 3 pieces stay. Item 5 with 2 left
    // keeps a count of 2, and with 0 left it is removed, which the null stands for.
    [Theory]
    [InlineData(-1, 0, 3)]
    [InlineData(5, 2, 2)]
    [InlineData(5, 0, null)]
    public void Hurrying_costs_points_or_an_item(double item, int left, int? held)
    {
        User.WaittingTime.AddWaittingTime(new() { OwnerWaittingTimeID = 9, EWaittingTimeTypeID = (int)WaittingTimeType.Build, RemainTime = 60, IsWait = 1 });
        User.Item.SetItem(new() { OwnerItemID = 5, EItemID = 1, Count = 3 });

        Receive("WAITTINGTIME_INIT", new() { { "W1", 9d }, { "W2", 20 }, { "W3", item }, { "W4", left }, { "W5", 4 }, { "W6", 3 } });

        Assert.Equal((20, 3, held), (Player.GetPoint(), User.Building.GetBuildingLevel(4), User.Item.GetItem(5d)?.Count));
        // A finished wait stays in the store with no time left. Had it been removed, the left side
        // would be null and not equal 0.
        Assert.Equal(0, User.WaittingTime.GetWaittingTimeData(9)?.RemainTime);
    }

    /// <summary>Servers that others have written do not know what this game's own has learned to tell since.</summary>
    [Fact]
    public void A_server_that_tells_no_more_than_it_must_is_understood()
    {
        // HP3, which the reply to free recruits further down does send, is left out here on
        // purpose of the test: reading must not depend on it.
        NetObject soldiers = new() { { "HP1", 40 }, { "HP2", new NetArray() } };

        Receive("CONSCRIPTION_BUY", new() { { "C1", 5 }, { "C2", soldiers }, { "C3", 40 } });
        Receive("AREA_INFO",
            new() { { "A1", new NetObject { { "A1", 9d }, { "A2", -1d }, { "A3", "" }, { "A4", Array.Empty<string>() } } }, { "A2", true }, { "A3", 0L } });
        Receive("FARM_ROBBED", new() { { "F1", soldiers }, { "F2", 6 }, { "F3", 1 }, { "F4", 70 } });
        Receive("OCCUPATION_RELEASE", new() { { "O1", 9d } });
        Receive("HARBOR_OPEN", new() { { "H1", 1 }, { "H2", 9d }, { "H3", "" } });
        Receive("BANK_LINK_QIRO", new() { { "1", 0 }, { "3", 0L }, { "4", 0 }, { "5", "wallet" }, { "6", 0L } });

        Assert.Equal((40, 70, 1, "wallet"), (Player.GetSoldierCount(), Player.GetFood(), Player._worldFlg, Player.LinkedCodes[0]));
    }

    // Research 1 adds the 4 of its row to the hero. Research 2 has the same type and the same 4
    // but must add nothing. The level becomes 5 at once, even though the reply also brings a wait
    // of 60.
    [Theory]
    [InlineData(1, 4)]
    [InlineData(2, 0)]
    public void Techniques_make_every_hero_stronger(int research, int attack)
    {
        // The hero has to be there before the reply, as his attack is what the test reads.
        User.Hero.SetHero(new() { OwnerHeroID = 1 });

        Receive("RESEARCH_UPGRADE",
            new() { { "R1", research }, { "R2", 5 }, { "R3", 1 }, { "R4", 90 }, { "R5", Wait(1, WaittingTimeType.Technical, 60, research) } });

        Assert.Equal((5, 90, attack), (User.Research.GetResearchLevel(research), Player.GetExploit(), User.Hero.GetHero(1)?.NormalAttack));
    }

    [Fact]
    public void The_tax_of_the_day_is_shown_as_what_it_adds()
    {
        Player.UpdateCoin(100);
        Player.UpdatePoint(50);

        // T4 is the new total of coin, so the gain shown is 150 - 100 = 50. Points fall from 50 to
        // 40 and loyalty becomes 80 without a line in Gains.
        Receive("TAX_RECEIVE", new()
        {
            { "T1", 1 }, { "T2", 80 }, { "T3", 40 }, { "T4", 150 }, { "T5", 7 }, { "T6", 100 }, { "T7", 0 },
        });

        Assert.Equal(["50 Coin"], Gains);
        Assert.Equal((150, 40, 80, 7), (Player.GetCoin(), Player.GetPoint(), Player.GetCityLoyalty(), User.Tax.GetETaxEventID()));
    }

    [Fact]
    public void What_the_citizens_ask_changes_loyalty_and_treasure_within_their_bounds()
    {
        Player.UpdateCityLoyalty(95);
        Player.UpdateCoin(10);

        // Loyalty would reach 95 + 10 = 105 and stops at 100; coin would fall to 10 - 30 = -20 and
        // stops at 0. The message still tells the full 10 and -30 of the reply.
        Receive("TAX_EVENTRESULT", new() { { "T1", 10 }, { "T2", 0 }, { "T3", -30 }, { "T4", 0 }, { "T7", 0 }, { "T8", 5 } });
        // A result without any change must add no message, so Gains keeps its single entry.
        Receive("TAX_EVENTRESULT", new() { { "T1", 0 }, { "T2", 0 }, { "T3", 0 }, { "T4", 0 }, { "T7", 0 }, { "T8", 5 } });

        Assert.Equal(["10 PublicOpinion, -30 Coin"], Gains);
        Assert.Equal((100, 0), (Player.GetCityLoyalty(), Player.GetCoin()));
    }

    static NetObject Caravan(double id, string sender) => new()
    {
        { "T1", id }, { "T2", sender }, { "T3", 3 }, { "T4", 1 }, { "T5", 1 }, { "T6", 20 }, { "T7", 1 }, { "T9", 1 },
    };

    [Fact]
    public void Accepted_caravans_bring_coin_and_leave()
    {
        var told = "";
        void Listen(int coin, string names) => told = $"{coin} from {names}";
        Events.ScTradeReceiveAccept.Add(Listen);
        foreach (var (id, sender) in new[] { (1, "Aelia"), (2, "Brun"), (3, "Corvin") })
            Receive("TRADE_RECEIVE", new() { { "T1", Caravan(id, sender) } });

        // Caravan 8 is unknown and must be passed over without spoiling the rest. The names follow
        // the order of this reply, 3 before 1, and not the order of arrival. ReceiveCount ends at
        // 3, the S2 of the last entry.
        Receive("TRADE_RACCEPT", new()
        {
            { "T1", new NetArray([new() { { "S1", 3d }, { "S2", 4 } }, new() { { "S1", 8d }, { "S2", 4 } }, new() { { "S1", 1d }, { "S2", 3 } }]) },
            { "T2", 60 },
        });

        Events.ScTradeReceiveAccept.Remove(Listen);
        Assert.Equal("60 from Corvin, Aelia", told);
        Assert.Equal(["Brun"], User.Trade.GetReceiveTradeList().Select(dealer => dealer.playerNickname));
        Assert.Equal((60, 3), (Player.GetCoin(), User.Trade.GetTrade().ReceiveCount));
    }

    [Fact]
    public void Caravans_that_left_while_the_line_was_lost_are_forgotten()
    {
        Receive("TRADE_RECEIVE", new() { { "T1", Caravan(1, "Aelia") } });
        User.Trade.AddSendDealer(new() { OwnerTradeStateID = 7 });

        // The list in T2 replaces what was held: Aelia is not in it and goes. The caravan sent
        // earlier is not mentioned either, so it is dropped too.
        Receive("TRADE_INFO", new() { { "T1", new NetObject { { "T1", 5 }, { "T2", 4 }, { "T3", 3 } } }, { "T2", new NetArray([Caravan(2, "Brun")]) } });

        Assert.Equal(["Brun"], User.Trade.GetReceiveTradeList().Select(dealer => dealer.playerNickname));
        Assert.Null(User.Trade.GetSendDeler());
    }

    // Both stocks start at 100 and the reply brings new totals. Coin is shown if it grew, as 130 -
    // 100 = 30; otherwise the difference in food is shown, even when it is 0.
    [Theory]
    [InlineData(90, 130, "30 Coin")]
    [InlineData(100, 100, "0 Food")]
    [InlineData(120, 80, "20 Food")]
    public void The_black_market_shows_what_was_gained(int food, int coin, string shown)
    {
        Player.UpdateFood(100);
        Player.UpdateCoin(100);

        Receive("MARKET_BLACK", new() { { "M1", food }, { "M2", coin } });

        Assert.Equal([shown], Gains);
        Assert.Equal((food, coin), (Player.GetFood(), Player.GetCoin()));
    }

    // All three materials start at 3, and they are looked at in the order C, B, A. With 5, 3, 9
    // both C and A grew, but the 2 of C is shown; with 3, 3, 9 it is the 6 of A. A loss shows
    // nothing.
    [Theory]
    [InlineData(5, 3, 9, "2 AwakenC")]
    [InlineData(3, 3, 9, "6 AwakenA")]
    [InlineData(3, 3, 2, null)]
    public void An_exchange_shows_the_first_material_that_grew(int c, int b, int a, string? shown)
    {
        Player.UpdateAwakeningCount(3, 3, 3);

        Receive("MARKET_EXCHANGE", new() { { "M1", c }, { "M2", b }, { "M3", a } });

        // SingleOrDefault gives null when nothing was shown and throws if more than one message
        // was.
        Assert.Equal(shown, Gains.SingleOrDefault());
        Assert.Equal((a, b, c), (Player.GetAwakeningCount_A(), Player.GetAwakeningCount_B(), Player.GetAwakeningCount_C()));
    }

    [Fact]
    public void Recruits_join_the_heroes()
    {
        User.Hero.SetHero(new() { OwnerHeroID = 1 });

        // HP1 is the new total of 130, while the 30 that is shown comes from C4. The entry in HP2
        // sets the soldiers of hero 1 to 70.
        Receive("CONSCRIPTION_FREE", new()
        {
            { "C1", 2 }, { "C2", 600 }, { "C4", 30 },
            { "C3", new NetObject { { "HP1", 130 }, { "HP2", new NetArray([new() { { "H1", 1d }, { "H2", 70 } }]) }, { "HP3", 0 } } },
        });

        Assert.Equal(["30 Soldier"], Gains);
        Assert.Equal((130, 70, 2), (Player.GetSoldierCount(), User.Hero.GetHero(1)?.SoldierCount, Player.ConscriptionFreeCount()));
    }
}
