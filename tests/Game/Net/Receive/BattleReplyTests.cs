/*
 * Checks what battle replies do to the player's goods, soldiers and battle records, and which
 * screen they open. Small builders make the nested messages, and the tests vary the few numbers
 * they need. A reply that wants to show a battle during a raid is kept waiting by the router;
 * ProcessDelayedMessage later shows it, while PopDelayedMessage drops the show but still counts
 * its effects. Most amounts are the server's new totals, so many tests make sure that an older
 * total never overwrites a newer one.
 */
namespace Tamberlow.Game.Tests.Net;

/// <summary>
/// City 4 points back to city 3, where both armies stand. Army 32 is of type 4, and a victory over
/// it brings the extra message in the stage test. ClearInfoIndex is the place of an army's bit in
/// the stage map, counted from 1.
/// </summary>
public sealed class BattleReplyTests() : ReplyTests(
    SmallGame.Table("ebattlecity.csv", new VoGdBattleCity { idx = 3 }, new VoGdBattleCity { idx = 4, BackBattleCityID = 3 }),
    SmallGame.Table("ebattlearmy.csv",
        new VoGdBattleArmy { idx = 31, EBattleCityID = 3, EBattleArmyTypeID = 1, ClearInfoIndex = 1 },
        new VoGdBattleArmy { idx = 32, EBattleCityID = 3, EBattleArmyTypeID = 4, ClearInfoIndex = 2 }),
    SmallGame.Table("ebattleboss.csv", new VoGdBattleBoss { idx = 2, EBattleCityID = 3 }))
{
    // The codes in most battle replies; the raid reply uses 1 and 0 instead.
    const int Defeat = 5, Victory = 6;
    const double Leader = 7;

    static int Screen => Tables.CurrentScreen;

    static NetObject Side(string name) => new() { { "S1", name }, { "S2", new double[3] }, { "S3", new int[12] } };

    // The count is what remains in the barracks, ofHero what remains with the hero Leader. Both
    // are totals and not losses.
    static NetObject Soldiers(int count, int ofHero = 0) =>
        new() { { "HP1", count }, { "HP2", new NetArray([new NetObject { { "H1", Leader }, { "H2", ofHero } }]) }, { "HP3", 1 } };

    static NetObject Outcome(int result, int ofHero = 0) => new()
    {
        { "B1", Side("Livia") }, { "B2", Side("Brun") }, { "B3", result }, { "B4", 70 }, { "B5", 0 }, { "B6", 17 }, { "B7", Soldiers(70, ofHero) }, { "B8", 3 },
    };

    // S4 and S5 are the new totals of exploit and military command.
    static NetObject Stage(int army, int result) => new()
    {
        { "S1", Outcome(result) },
        { "S3", new NetObject { { "S1", army }, { "S4", 25 }, { "S5", 9 }, { "S6", 0 }, { "S7", 1 }, { "S8", 4 } } },
    };

    [Theory]
    [InlineData(31, Victory, true, 0)]
    [InlineData(32, Victory, true, 1)]
    [InlineData(32, Defeat, false, 0)]
    public void A_stage_battle_is_shown_and_a_beaten_boss_opens_the_way(int army, int result, bool beaten, int messages)
    {
        // The server's total of 25 then makes 5 received, which shows that the gain is worked out
        // from the old amount.
        Player.UpdateExploit(20);
        User.BattleInfo.AddBattleInfoList(3, [new(31, false), new(32, false)]);

        Receive("SINGLE_RESULT", Stage(army, result));

        Assert.Equal((beaten, messages), (User.BattleInfo.GetBattleClear(army), Messages));
        Assert.Equal((5, 25, 9, 70), (User.receiveExploit, Player.GetExploit(), Player.GetMilitaryCommand(), Player.GetSoldierCount()));
        Assert.Equal((int)ScType.SingleBattlePlay, Screen);
        Assert.Equal(("Brun", 17), (User.BattleInfo.BattleEnemyData?.PlayerName, Tables.RandomSeed));

        // The army is beaten already, so the same victory must not tell of the opened way again.
        Receive("SINGLE_RESULT", Stage(army, result));
        Assert.Equal(messages, Messages);
    }

    /// <summary>The result opens when the battle has been watched: raiders and caravans may have come by then.</summary>
    [Fact]
    public void What_a_first_victory_brings_is_booked_before_the_battle_is_shown()
    {
        Player.UpdateCoin(100);
        var stage = Stage(31, Victory);
        // The reward is 50 coins, and 150 is the total that includes them. Adding 50 to that total
        // again would show as 200.
        stage.GetObject("S3").Add("R", new NetArray([Reward(AllResourceType.Coin, 0, 50, 150)]));

        Receive("SINGLE_RESULT", stage);

        // Nothing has closed the battle yet, so the coins were booked on receipt. If they were
        // booked at the end, the old total could wipe out what came in between.
        Assert.Equal((150, "50 Coin"), (Player.GetCoin(), Describe(User.FirstReward!)));
    }

    // The coin argument is the player's total after the attack; the spoils are found by comparing
    // it with the amount before.
    static NetObject Attack(int coin, int ofHero = 0) => new()
    {
        { "A1", Outcome(Victory, ofHero) }, { "A4", (NetObject?)null },
        { "A3", new NetObject { { "AS1", 9 }, { "AS2", 5 }, { "AS3", 0 }, { "AS5", coin }, { "AS6", 80 }, { "AS7", 0 }, { "AS8", 0 } } },
    };

    [Fact]
    public void An_attack_waits_for_the_end_of_a_raid()
    {
        var router = SMReceiveManager.GetInstance();
        Player.UpdateCoin(100);
        Tables.ScreenChange = (int)ScType.NPCMultyBattlePlay;

        Receive("AREA_ATTACK", Attack(130));
        // The whole reply waits, its coins included, so the player still has 100.
        Assert.Equal((true, 100), (router.HasDelayedEvent, Player.GetCoin()));

        Tables.ScreenChange = (int)ScType.City;
        router.ProcessDelayedMessage(1);
        // The spoils are 130 less the 100 from before, and the battle now takes the screen.
        Assert.Equal((false, 130, 30), (router.HasDelayedEvent, Player.GetCoin(), User.receiveCoin));
        Assert.Equal((int)ScType.SingleBattlePlay, Screen);
    }

    /// <summary>A caravan comes home during the raid; the server's amounts know of the attack's spoils already.</summary>
    [Theory]
    [InlineData(0, 160, 30)]
    [InlineData(10, 170, 30)]
    public void What_came_while_a_battle_waited_stays(int caravan, int coin, int lastSpoils)
    {
        var router = SMReceiveManager.GetInstance();
        // Starting from 100, the attacks report totals of 130 and 160, which is 30 for each. A
        // caravan with 10 more makes 170.
        Player.UpdateCoin(100);
        Tables.ScreenChange = (int)ScType.NPCMultyBattlePlay;
        Receive("AREA_ATTACK", Attack(130));
        Receive("AREA_ATTACK", Attack(160));
        // This total takes effect while the attacks still wait, and it already includes their
        // spoils.
        if (caravan > 0)
            Receive("PLAYER_COIN", new() { { "P1", 160 + caravan } });

        Tables.ScreenChange = (int)ScType.City;
        router.PopDelayedMessage(1);
        router.PopDelayedMessage(1);

        // Booking the attacks late must neither set 170 back to 160 nor add their spoils twice.
        // The last spoils are 160 less 130 in both cases.
        Assert.Equal((coin, lastSpoils), (Player.GetCoin(), User.receiveCoin));
    }

    [Theory]
    [InlineData(false, 70, 200)]
    [InlineData(true, 20, 150)]
    public void Soldiers_who_came_or_fell_while_battles_waited_are_counted(bool hasNews, int barracks, int ofHero)
    {
        // The hero starts with 300 soldiers and the attacks report 250 and then 200. If nothing
        // newer comes, the last attack's numbers stand.
        User.Hero.SetHero(new() { OwnerHeroID = Leader, SoldierCount = 300 });
        Tables.ScreenChange = (int)ScType.NPCMultyBattlePlay;
        Receive("AREA_ATTACK", Attack(130, ofHero: 250));
        Receive("AREA_ATTACK", Attack(160, ofHero: 200));
        if (hasNews)
            Receive("OCCUPATION_DEFENCE", new() { { "O1", Soldiers(20, ofHero: 150) } });
        Tables.ScreenChange = (int)ScType.City;
        SMReceiveManager.GetInstance().PopDelayedMessage(2);
        Assert.Equal((barracks, ofHero), (Player.GetSoldierCount(), User.Hero.GetHero(Leader)!.SoldierCount));
    }

    [Fact]
    public void A_battle_that_nobody_wants_to_see_still_counts()
    {
        Tables.ScreenChange = (int)ScType.NPCMultyBattlePlay;
        Receive("AREA_ATTACK", Attack(130));

        // Popped while the raid is still on the screen: the coins count, but the screen stays with
        // the raid.
        SMReceiveManager.GetInstance().PopDelayedMessage(1);

        Assert.Equal((130, (int)ScType.NPCMultyBattlePlay), (Player.GetCoin(), Screen));
    }

    [Fact]
    public void The_next_battle_has_no_spoils_of_one_that_nobody_wanted_to_see()
    {
        Tables.ScreenChange = (int)ScType.NPCMultyBattlePlay;
        Receive("AREA_ATTACK", Attack(130));
        SMReceiveManager.GetInstance().PopDelayedMessage(1);
        Tables.ScreenChange = (int)ScType.City;

        // A farm battle brings no coins or food. Amounts left over from the dropped attack would
        // otherwise appear as its spoils.
        Receive("FARM_OCCUPATION", new() { { "F1", Outcome(Victory) }, { "F3", new NetObject { { "F2", 9 }, { "F3", 0 } } } });

        Assert.Equal(((int)ScType.SingleBattlePlay, 0, 0), (Screen, User.receiveCoin, User.receiveFood));
    }

    [Fact]
    public void A_stage_army_is_never_taken_for_the_opponent_before()
    {
        // Leaves Brun behind as the opponent of the battle before.
        Receive("AREA_ATTACK", Attack(130));
        var outcome = new NetObject();
        // Copies the outcome without B2, the opponent's side. The reader must then clear the
        // opponent and not keep Brun.
        foreach (var (key, value) in Outcome(Victory).Where(entry => entry.Key != "B2"))
            outcome.Add(key, value);

        Receive("SINGLE_RESULT", new() { { "S1", outcome }, { "S3", Stage(31, Victory).GetObject("S3") } });

        Assert.Equal(("Livia", null), (User.BattleInfo.BattleUserData?.PlayerName, User.BattleInfo.BattleEnemyData));
    }

    [Fact]
    public void A_replay_that_nobody_wants_to_see_leaves_nothing_behind()
    {
        var told = 0;
        MailEventDispatcher.GetInstance().OnReplayMail.Add(_ => told++);
        Tables.ScreenChange = (int)ScType.NPCMultyBattlePlay;
        // Waits like an attack, because a raid is on the screen.
        Receive("MAIL_REPLAY", new() { { "M1", Side("Livia") }, { "M2", Side("Brun") }, { "M3", Victory }, { "M4", 1 }, { "M5", 0 }, { "M6", 17 } });

        SMReceiveManager.GetInstance().PopDelayedMessage(1);

        // A replay has nothing to book, so dropping it must leave no sides, no mail event and no
        // replay flag that a later battle would find.
        Assert.Equal((null, null, 0, false), (User.BattleInfo.BattleUserData, User.BattleInfo.BattleEnemyData, told, Tables.MailReplay));
    }

    [Theory]
    [InlineData(1, 30, true)]
    [InlineData(0, 0, false)]
    public void A_raid_is_shown_whether_it_was_won_or_lost(int result, int exploit, bool beaten)
    {
        // The raid's boss has idx 2 and stands in the battle list as -2, apart from the positive
        // numbers of the armies.
        User.BattleInfo.AddBattleInfoList(3, [new(-2, false)]);

        // CE offers 30 exploit, which count only if C6 is 1. The 50 soldiers of C8 are taken over
        // either way.
        Receive("CBATTLE_START", new()
        {
            { "C0", 3 }, { "C1", new NetArray([Side("Livia"), Side("Brun")]) }, { "C3", 1d }, { "C4", 2 }, { "C5", 17 }, { "C6", result },
            { "C2", new NetObject { { "CIA", (NetArray?)null }, { "CE", 30 } } },
            { "C8", Soldiers(50) }, { "C9", (NetObject?)null }, { "C10", 8 }, { "C11", 0 }, { "C12", (NetObject?)null },
        });

        Assert.Equal((exploit, 50, 1, beaten), (Player.GetExploit(), Player.GetSoldierCount(), Tables.IsFullHP, User.BattleInfo.GetBattleClear(-2)));
        Assert.Equal(-1, User.BattleInfo.GetArmyAttackCount(-2)); // not asked yet
        Assert.Equal(["Livia", "Brun"], User.BattleInfo.NPCBattleMultiUserData?.Select(side => side.PlayerName));
        Assert.Equal((int)ScType.NPCMultyBattlePlay, Screen);
    }

    [Fact]
    public void The_stage_map_has_a_bit_for_each_army()
    {
        // The third number belongs to city 3. In 0b10 the first bit is off and the second is on,
        // so army 31, with index 1, is unbeaten and army 32, with index 2, is beaten.
        NetReciveSingleBattle.ScBattleClearInfo2(new() { { "M1", new double[] { 0, 0, 0b10 } } });

        Assert.Equal((false, true), (User.BattleInfo.GetBattleClear(31), User.BattleInfo.GetBattleClear(32)));
    }

    [Theory]
    [InlineData(Victory, 40, 0)]
    [InlineData(Defeat, 100, 1)]
    public void A_farm_is_lost_with_its_battle(int result, int food, int farms)
    {
        Player.UpdateFood(100);
        User.ResourceProduct.AddOwnFarmList(new() { OwnerFarmID = 5, EResourceProductID = 9 });

        // The result is the attacker's: his victory costs the player the farm. F4 is the food left
        // and not the loss, so 100 becomes 40; after his defeat the amount is ignored. The
        // soldiers in F1 count in both cases.
        Receive("FARM_ROBBED", new() { { "F1", Soldiers(10) }, { "F2", result }, { "F3", 9 }, { "F4", 40 }, { "F5", "Brun" } });

        Assert.Equal((10, food, farms), (Player.GetSoldierCount(), Player.GetFood(), User.ResourceProduct.GetOwnFarmList().Count));
    }

    [Fact]
    public void An_attack_of_the_season_reports_the_soldiers_in_the_chat()
    {
        NetObject user = new() { { "S1", 1 }, { "S2", 0 }, { "S3", 0 }, { "S4", 0 }, { "S5", 0 }, { "S6", 3 }, { "S7", Array.Empty<int>() }, { "S8", 0 } };

        Receive("SEVENT_ATTACK", new()
        {
            { "S1", Soldiers(40) }, { "S2", 40 }, { "S3", Victory }, { "S4", user }, { "S5", Array.Empty<int>() }, { "S7", 2 }, { "S8", "Brun" }, { "S9", 1 },
        });

        // Single also makes sure that the attack writes one chat line and no more.
        Assert.Equal((2, "12:00:00"), (User.ChatMsgList.Single().IsSystem, User.ChatMsgList.Single().ChatTime));
        Assert.Equal((40, 2), (Player.GetSoldierCount(), User.SummerEvent.GetAttackCount()));
    }

    // Lieges differ only in their id, by which the liberation picks the one to remove.
    static NetObject Liege(double id) => new()
    {
        { "O1", id }, { "O2", "Brun" }, { "O3", 1 }, { "O4", 1 }, { "O5", "" }, { "O6", 1 }, { "O7", 50 }, { "O8", 0d }, { "O9", 1 },
    };

    [Theory]
    [InlineData(7, 0)]
    [InlineData(8, 7)]
    public void A_freed_liege_needs_no_protection(double freed, double stillProtected)
    {
        // The player has no lord, which the id -1 says, and two lieges, of whom 7 is under
        // protection.
        Receive("OCCUPATION_INFO", new()
        {
            { "O1", new NetObject { { "O1", -1d } } }, { "O2", new NetArray([Liege(7), Liege(8)]) }, { "O3", 7d }, { "O4", false }, { "O5", 0 }, { "O6", 0d },
        });

        Receive("OCCUPATION_LIBERATION", new() { { "O1", freed } });

        var own = User.Occupation.GetPlayerOccupation()!;
        Assert.Null(own._lordPlayer);
        // Freeing 7 must also clear the protection, or it would point to somebody who is no longer
        // a liege. Freeing 8 leaves it on 7. One liege remains in both cases.
        Assert.Equal((stillProtected, 1), (own.ProtectPlayerID, own._listLiegePlayer.Count));
    }
}
