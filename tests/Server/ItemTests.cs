/*
 * Plays the item commands against a running server and compares the replies with sums worked out
 * from the game's tables, SmithPrices and the player's known stock. JoinAsync gives each player
 * the same goods, and the expected numbers in the tests are counted from them. Commands go through
 * BareGame as a client would send them, while test.ChangeAsync and test.SeeAsync reach the player
 * directly to prepare or read what no command shows. The last two tests need no connection: they
 * check the odds and hints shown for boxes and the forge against the tables and real draws.
 */
using System.Globalization;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>Boxes, equipment, the forge and gems, by the server's own rules.</summary>
public sealed class ItemTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>A chest of the first region; weapons of the first and the last smithy, plain and of the highest grade; two gems of one level.</summary>
    const int Chest = 2001, Plain = 1011, Fine = 1017, ForLater = 8011, Hammer = 1013, Carnelian = 4001, Agate = 4009;

    /// <summary>A player at level 30 with plenty of everything, and three weapons: plain, fine, and one for a larger city.</summary>
    async Task<(BareGame Game, double Hero, double[] Weapons)> JoinAsync(string name)
    {
        var (game, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, name);
        double[] weapons = [];
        await test.ChangeAsync(name, player =>
        {
            player.Build(30);
            // Emptying the bag first makes the later counts exact: three chests, one hammer, nine
            // gems. It also lets one name join repeatedly and start with the same goods.
            player.Items.Clear();
            player.Gems.Clear();
            // The million is the starting balance from which the tests subtract prices.
            foreach (var kind in new[] { Coin, Point, Soldier })
                player[kind] = 1_000_000;
            weapons = [.. new[] { Plain, Fine, ForLater }.Select(weapon => player.Give(PartsItem, weapon, 1).Item!.Id)];
            player.Give(BoxItem, Chest, 3);
            player.Give(NormalItem, Hammer, 1);
            player.Give(Jewerly, Carnelian, 9);
        });
        // The hero's id comes from the snapshot taken on joining, which still holds because the
        // setup leaves the heroes alone. The weapons are not in that snapshot, so their ids were
        // kept when they were given.
        return (game, snapshot.GetArray("OwnerHero").GetObject(0).GetDoubles("H2")[0], weapons);
    }

    /// <summary>Below 0 stands what the player has: the hero, and the weapons in their order; -9 are the chests.</summary>
    public static TheoryData<string, string, NetObject> Refused => new()
    {
        { "Item.EQUIP", "ERROR_180101", new() { { "It3_a", -1.0 }, { "It3_b", -4.0 } } },
        { "Item.EQUIP", Refusal.General, new() { { "It3_a", -1.0 }, { "It3_b", 5.0 } } }, // somebody else's
        { "Item.EQUIP", Refusal.General, new() { { "It3_a", -1.0 }, { "It3_b", -9.0 } } }, // a chest is no hat
        { "Item.DISMOUNT", "ERROR_170002", new() { { "It4_a", -2.0 } } }, // nobody wears it
        { "Item.OPEN", Refusal.General, new() { { "It11_a", -9.0 }, { "I1", 4 } } },
        { "Item.OPEN", Refusal.General, new() { { "It11_a", -2.0 }, { "I1", 1 } } },
        { "Item.SELL", Refusal.General, new() { { "It5_a", -9.0 }, { "It5_b", 4 } } },
        { "Item.UPGRADE", "UI_EQUIPSTRENGTH_BUBBLE_UPGRADEARMORY", new() { { "I1", -2.0 }, { "I2", 0 }, { "I3", 31 } } },
        { "Item.UPGRADE", Refusal.General, new() { { "I1", -2.0 }, { "I2", 1 }, { "I3", 1 } } }, // a sure hand needs a pass
        { "Item.UPGRADE", Refusal.General, new() { { "I1", -2.0 }, { "I2", 0 }, { "I3", 0 } } },
        { "Item.DOWNGRADE", Refusal.General, new() { { "I1", -2.0 }, { "I2", true } } },
        { "Item.RESETABILITY", Refusal.General, new() { { "I1", -2.0 } } }, // has no other strengths
        { "Item.COMPOSITION", Refusal.General, new() { { "I1", -2.0 }, { "I2", 0 } } },
        { "Jewelry.OPEN", "ERROR_260023", new() { { "J1", -2.0 }, { "J2", 1 } } }, // a plain piece has no sockets
        { "Jewelry.EQUIP", Refusal.General, new() { { "J1", -3.0 }, { "J2", Carnelian }, { "J3", 1 } } }, // locked
        { "Jewelry.DISMOUNT", Refusal.General, new() { { "J1", -3.0 }, { "J2", Carnelian } } },
        { "Jewelry.COMPOSITION", Refusal.General, new() { { "J1", Carnelian }, { "J2", 3 } } },
        { "Jewelry.COMPOSITION", Refusal.General, new() { { "J1", Carnelian }, { "J2", 12 } } },
        { "Jewelry.CHANGE", Refusal.General, new() { { "J1", Carnelian }, { "J2", Agate + 1 }, { "J3", 1 } } }, // another level
        { "Jewelry.CHANGE", Refusal.General, new() { { "J1", Carnelian }, { "J2", Agate }, { "J3", 10 } } },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public async Task What_is_refused_has_a_reason_and_changes_nothing(string command, string reason, NetObject data)
    {
        var (game, hero, weapons) = await JoinAsync("Orsola");
        await using var _ = game;
        var chests = await test.SeeAsync("Orsola", player => player.FindStack(BoxItem, Chest)!.Id);
        // The rows are written before any id exists, so negative numbers stand in for them. A
        // value found here is replaced and any other passes as it is: { -1.0, 5.0 } becomes the
        // hero's id and 5.0.
        var own = new Dictionary<NetValue, NetValue> { [-1.0] = hero, [-2.0] = weapons[0], [-3.0] = weapons[1], [-4.0] = weapons[2], [-9.0] = chests };
        var request = new NetObject();
        foreach (var (key, value) in data)
            request.Add(key, own.GetValueOrDefault(value, value));
        // The whole description is compared, so a refusal that had already taken a coin or moved
        // an item would be noticed.
        var before = await test.DescribeAsync("Orsola");
        Assert.Equal(reason, await game.BeRefusedAsync(command, request));
        Assert.Equal(before, await test.DescribeAsync("Orsola"));
    }

    [Fact]
    public async Task Shards_make_a_masterwork()
    {
        const int Shard = 1018;
        var (game, _, _) = await JoinAsync("Sabina");
        await using var _ = game;
        var row = Tables.GetPartItemData(Shard)!;
        // Two gifts, 5 and CompositionCount - 2, make three more than one piece needs. Neither
        // FindStack nor the command would find enough unless they had joined into one stack.
        await test.ChangeAsync("Sabina", player => player.Give(PartsItem, Shard, 5));
        await test.ChangeAsync("Sabina", player => player.Give(PartsItem, Shard, row.CompositionCount - 2));
        // This is the server's own stack and not a copy, so its Count can be read again after each
        // command.
        var shards = await test.SeeAsync("Sabina", player => player.FindStack(PartsItem, Shard)!);
        var request = new NetObject { { "I1", shards.Id }, { "I2", row.CompositionCount } };
        var whole = (await game.AskAsync("ITEM_COMPOSITION", "Item.COMPOSITION", request)).GetArray("R").Objects.Last().GetObject("5");
        Assert.Equal((row.CompositionEItemID, 3), (whole.GetInt("I3"), shards.Count));
        // The same request now meets only the three shards left over, and must not use them up.
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Item.COMPOSITION", request));
        Assert.Equal(3, shards.Count);
    }

    [Fact]
    public async Task A_piece_is_worn_enhanced_set_with_gems_and_sold_and_each_step_costs_what_it_shows()
    {
        var (game, hero, weapons) = await JoinAsync("Lucan");
        await using var _ = game;
        var plain = weapons[0];
        var fine = weapons[1];
        await game.AskAsync("ITEM_EQUIP", "Item.EQUIP", new() { { "It3_a", hero }, { "It3_b", plain } });
        var worn = await game.AskAsync("ITEM_EQUIP", "Item.EQUIP", new() { { "It3_a", hero }, { "It3_b", fine } });
        Assert.Equal((fine, plain), (worn.GetDouble("I2"), worn.GetDouble("I3"))); // one weapon at a time

        await test.ChangeAsync("Lucan", player => player.HasKorvantPass = true);
        // The price depends on the piece as it is now, so it has to be worked out before the
        // upgrade.
        var price = SmithPrices.GetSteps(await test.SeeAsync("Lucan", player => player.GetItem(fine).ToGame()), 3);
        var rate = (await game.AskAsync("ITEM_REINFORCEMENT", "Item.REINFORCEMENT", new() { { "I1", false }, { "I2", false } })).GetInt("I3");
        var better = await game.AskAsync("ITEM_UPGRADE", "Item.UPGRADE", new() { { "I1", fine }, { "I2", 1 }, { "I3", 3 } });
        var row = Tables.GetPartItemData(Fine)!;
        // A sure blow costs what the rate lacks to 100. At a rate of 80, three blows cost 3 * 20 =
        // 60 and leave 999,940. The rate is asked just before the upgrade because the sum only
        // fits the rate those blows had.
        Assert.Equal((3, 1_000_000 - price, 1_000_000 - 3 * (100 - rate)), (better.GetInt("I5"), better.GetInt("I2"), better.GetInt("I3")));
        Assert.Equal((3, row.MainInitialStat + 3 * row.MainDefaultStat), (better.GetObject("I1").GetInt("I5"), better.GetObject("I1").GetInt("I6")));

        var strengths = await game.AskAsync("ITEM_RESETABILITY", "Item.RESETABILITY", new() { { "I1", fine } });
        // The three strengths must all be set and all differ; a repeated one would lower the
        // count.
        Assert.Equal(3, new[] { "I2", "I4", "I6" }.Select(strengths.GetInt).Where(ability => ability > 0).Distinct().Count());
        await game.AskAsync("JEWELRY_OPEN", "Jewelry.OPEN", new() { { "J1", fine }, { "J2", 2 } });
        Assert.Equal("ERROR_490403", await game.BeRefusedAsync("Jewelry.OPEN", new() { { "J1", fine }, { "J2", 1 } })); // that was the only hammer
        var set = await game.AskAsync("JEWELRY_EQUIP", "Jewelry.EQUIP", new() { { "J1", fine }, { "J2", Carnelian }, { "J3", 2 } });
        // One of the nine gems is now in the second socket, so eight are left.
        Assert.Equal((8, 2), (set.GetInt("J4"), set.GetInt("J6")));

        // The piece is both worn and set with a gem, and the gem is the reason given. Once it is
        // out, the same request is refused for being worn.
        Assert.Equal("ERROR_80109", await game.BeRefusedAsync("Item.SELL", new() { { "It5_a", fine }, { "It5_b", 1 } }));
        // What follows has to survive a restart. The player then joins through BareGame directly,
        // since JoinAsync here would clear the items under test.
        await test.RestartAsync();
        var (again, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Lucan");
        await using var __ = again;
        var kept = snapshot.GetArray("OwnerItem").Objects.First(item => item.GetDouble("I1") == fine);
        // Wearer, level, first socket still closed, gem in the second, and the first strength's
        // value, as they were before the restart.
        Assert.Equal((hero, 3, -1, Carnelian, strengths.GetDouble("I3")),
            (kept.GetDouble("I2"), kept.GetInt("I5"), kept.GetInt("I11"), kept.GetInt("I12"), kept.GetDouble("I16")));

        await again.AskAsync("JEWELRY_DISMOUNT", "Jewelry.DISMOUNT", new() { { "J1", fine }, { "J2", Carnelian } });
        Assert.Equal("ERROR_80107", await again.BeRefusedAsync("Item.SELL", new() { { "It5_a", fine }, { "It5_b", 1 } }));
        await again.AskAsync("ITEM_DISMOUNT", "Item.DISMOUNT", new() { { "It4_a", fine } });
        // Balance and refund are read before the sale, because afterwards the piece is gone.
        var (coin, refund) = await test.SeeAsync("Lucan", player => (player[Coin], SmithPrices.GetRefund(player.GetItem(fine).ToGame(), toNone: true)));
        var sold = await again.AskAsync("ITEM_SELL", "Item.SELL", new() { { "It5_a", fine }, { "It5_b", 1 } });
        Assert.Equal((coin + row.Price + refund, 0), (sold.GetInt("It5_b"), sold.GetInt("It5_c")));

        // Taking the gem out brought the stock back to nine. Four make one of the next level, so
        // eight give two and leave one, which the exchange below uses up.
        var combined = await again.AskAsync("JEWELRY_COMPOSITION", "Jewelry.COMPOSITION", new() { { "J1", Carnelian }, { "J2", 8 } });
        Assert.Equal((1, Carnelian + 1, 2), (combined.GetInt("J2"), combined.GetInt("J3"), combined.GetInt("J4")));
        var cut = await again.AskAsync("JEWELRY_CHANGE", "Jewelry.CHANGE", new() { { "J1", Carnelian }, { "J2", Agate }, { "J3", 1 } });
        Assert.Equal((0, 1), (cut.GetInt("J2"), cut.GetInt("J4")));
    }

    [Fact]
    public async Task A_hot_forge_must_cool_down_and_blows_that_slip_are_paid_for()
    {
        var (game, _, weapons) = await JoinAsync("Silvan");
        await using var __ = game;
        await test.ChangeAsync("Silvan", player => player[Coin] = int.MaxValue);
        // The price covers all 30 blows, whether they hold or not. How many do is left to chance,
        // so the level is compared with the reply's own count and not with 30.
        var price = SmithPrices.GetSteps(await test.SeeAsync("Silvan", player => player.GetItem(weapons[0]).ToGame()), 30);
        var done = await game.AskAsync("ITEM_UPGRADE", "Item.UPGRADE", new() { { "I1", weapons[0] }, { "I2", 0 }, { "I3", 30 } });
        Assert.Equal((int.MaxValue - price, done.GetInt("I5"), 1), (done.GetInt("I2"), done.GetObject("I1").GetInt("I5"), done.GetObject("I4").GetInt("W4")));
        // The second weapon has not been worked on, so it is the forge that is closed and not the
        // piece.
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Item.UPGRADE", new() { { "I1", weapons[1] }, { "I2", 0 }, { "I3", 1 } }));
        await test.PassAsync(TimeSpan.FromHours(2));
        var warm = (await game.AskAsync("ITEM_UPGRADE", "Item.UPGRADE", new() { { "I1", weapons[1] }, { "I2", 0 }, { "I3", 1 } })).GetObject("I4");
        await test.PassAsync(TimeSpan.FromSeconds(1)); // what is left is worth nothing
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("WaittingTime.INIT", new() { { "W1", warm.GetDouble("W1") } }));
    }

    [Fact]
    public async Task A_box_gives_what_its_card_promises_and_what_has_no_room_comes_by_letter()
    {
        var (game, _, _) = await JoinAsync("Petra");
        await using var __ = game;
        await test.ChangeAsync("Petra", player =>
        {
            // The bag is declared full at its present size. The 57 chests still fit because they
            // join the three already there, which makes the 60 opened below.
            player.InventorySize = player.BagCount;
            player.Give(BoxItem, Chest, 57);
        });
        var opened = await game.AskAsync("ITEM_OPEN", "Item.OPEN",
            new() { { "It11_a", await test.SeeAsync("Petra", player => player.FindStack(BoxItem, Chest)!.Id) }, { "I1", 60 } });
        var promised = Tables.GetTreasureBoxItemIData(Chest)!.GetAllResourcesPossible().Select(thing => ((int)thing.resourceType, thing.ItemId)).ToHashSet();
        var rewards = opened.GetArray("R").Objects.ToList();
        Assert.All(rewards, reward => Assert.Contains((reward.GetByte("1"), reward.GetInt("2")), promised));
        Assert.Contains(rewards, reward => reward.GetByte("1") == (byte)PartsItem && reward.Has("5") && reward.GetObject("5").GetBool("F"));
        Assert.Equal(0, opened.GetInt("I4"));
        // Rare finds depend on luck, so chests are opened by the hundred until both messages have
        // come, 50 rounds at most. Without the limit a message that never comes would keep the
        // test running for ever.
        for (var most = 50; most > 0 && !(IsTold(16, 0) && IsTold(17, 2)); most--)
        {
            await test.ChangeAsync("Petra", player => player.Give(BoxItem, Chest, 100));
            await game.AskAsync("ITEM_OPEN", "Item.OPEN",
                new() { { "It11_a", await test.SeeAsync("Petra", player => player.FindStack(BoxItem, Chest)!.Id) }, { "I1", 100 } });
        }
        Assert.Equal((true, true), (IsTold(16, 0), IsTold(17, 2))); // what is rare is told to the finder, and the rarest to all
        // The letters are read on the server's queue, and ToList finishes the search there, so the
        // list is not walked while the server changes it.
        Assert.Contains(await test.Server.Queue.Do(() => test.Server.World.Letters.Where(letter => letter.Owner == game.Player).ToList()),
            letter => letter.Gifts.Any(gift => gift.Kind == PartsItem));

        // The piece's id stands at a different position in each kind of message. The kind is
        // checked first, so texts of other messages never reach int.Parse.
        bool IsTold(int kind, int piece) => game.News.Any(news => news.Name == "CHATMSG" && news.Body.GetInt("cht05") == kind
            && promised.Contains(((int)PartsItem, int.Parse(news.Body.GetTexts("cht01")[piece], CultureInfo.InvariantCulture))));
    }

    [Fact]
    public async Task What_a_hero_wears_wins_battles()
    {
        var (game, hero, weapons) = await JoinAsync("Tarquin");
        await using var __ = game;
        await test.ChangeAsync("Tarquin", player => player.GetHero(hero).SetLevel(12));
        // Starting at 100 lets TakeWhile admit the first army. It looks at the latest result
        // before each further one, so army and without end up belonging to the same enemy.
        var without = 100;
        var army = 0;
        foreach (var next in Tables.GetBattleArmyList().TakeWhile(_ => without > 60)) // the first that is not beaten easily
            (army, without) = (next.idx, await CountVictories(next.idx));
        await game.AskAsync("ITEM_EQUIP", "Item.EQUIP", new() { { "It3_a", hero }, { "It3_b", weapons[1] } });
        await test.ChangeAsync("Tarquin", player => player.GetItem(weapons[1]).SetLevel(30));
        var with = await CountVictories(army);
        Assert.True(with > without + 20, $"{without} victories of 100 without the sword, {with} with it");

        // Both counts use the same 100 seeds, so the sword is what differs between them. Each
        // battle gets a fresh clone of the army and cannot pass its losses on to the next.
        Task<int> CountVictories(int army) => test.Server.Queue.Do(() => Enumerable.Range(0, 100).Count(seed =>
        {
            var fighters = test.Server.World.FindPlayer("Tarquin")!.GetArmy(test.Server.World).Clon();
            var battle = new Battle(Tables, BattleSide.Of(Tables, fighters, isEnemy: false),
                BattleSide.Of(Tables, new BattleNpcData(army, null).GetArmyData()!), seed * 97);
            battle.Play();
            return battle.Code > 5; // a victory, with one star or more
        }));
    }

    [Fact]
    public void A_box_tells_whoever_cannot_wear_its_equipment_yet()
    {
        var box = Tables.GetTreasureBoxItemIData(Chest)!;
        // The lowest level at which any piece in the box can be worn. One level below it the hint
        // must appear, and at that level it must be gone.
        var level = box.GroupId.SelectMany(id => Tables._item.GetItemGroupByIndex(id)!)
            .Where(thing => thing.RewardType == (int)AllResourceType.PartsItem).Min(thing => Tables.GetPartItemData(thing.RewardID)!.WearLevel);
        Assert.Contains($"LV.{level}", BoxChances.Tell(box, level - 1), StringComparison.Ordinal);
        Assert.DoesNotContain("LV.", BoxChances.Tell(box, level), StringComparison.Ordinal);
    }

    [Fact]
    public void The_odds_that_are_shown_are_the_odds_that_are_drawn()
    {
        const int Draws = 100_000;
        var dice = new Random(7);
        var box = Tables.GetTreasureBoxItemIData(Chest)!;
        var groups = box.GroupId.Select(id => Tables._item.GetItemGroupByIndex(id)!).ToList();
        var found = new int[groups.Count];
        // Each gift is counted for the first group that contains it, so the groups must not share
        // a thing. One found in no group would give index -1 and stop the test.
        for (var i = 0; i < Draws; i++)
            foreach (var gift in Boxes.Draw(dice, box))
                found[groups.FindIndex(group => group.Exists(thing => thing.RewardType == (int)gift.Kind && thing.RewardID == gift.Id))]++;
        // The text has one line for each group, in the same order, starting with the percentage.
        // That order is what lets Zip pair it with the counts.
        var shown = BoxChances.Tell(box, cityLevel: 1).Split('\n').Select(line => double.Parse(line.Split('%')[0], CultureInfo.InvariantCulture) / 100);
        // With 100,000 draws the spread of a share is at most about 0.0016, so 0.006 leaves room
        // for chance but catches an error of one percent.
        Assert.All(found.Zip(shown, (count, rate) => (count, rate)), place => Assert.Equal(place.rate, place.count / (double)Draws, 0.006));

        var rate = SmithPrices.GetRate(1_000_000);
        Assert.Equal(rate / 100.0, Enumerable.Range(0, Draws).Count(_ => Forge.Holds(dice, rate)) / (double)Draws, 0.006);
        // From 65 to 95 there are 31 whole percentages, so 31 distinct rates mean that each of
        // them occurs.
        var rates = Enumerable.Range(1_000_000, 2000).Select(SmithPrices.GetRate).ToList();
        Assert.Equal((65, 95, 31), (rates.Min(), rates.Max(), rates.Distinct().Count()));
    }
}
