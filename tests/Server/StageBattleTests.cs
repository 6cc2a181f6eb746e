/*
 * Plays a city's battles through a running TestServer and holds the replies against the player's
 * state, the tables or a Battle fought here from the same sides. A test signs up a player of its
 * own through JoinAsync, bends his state with ChangeAsync, sends SBattle requests built by
 * Against, and reads the numbers out of the nested reply. The class fixture gives the tests one
 * common server, so names must differ and a clock moved by one test stays moved for the next.
 * Tables are common too: whoever alters a row must put it back.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class StageBattleTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// Keys of rows in the army table, not counters. An army can be fought only when those before
    /// it are beaten, so tests that aim further than First fill Beaten themselves.
    /// </summary>
    const int Hopeless = 6006, First = 101, Second = 102, Elite = 105;

    /// <summary>
    /// S2 asks for a battle beyond the day's number, and AD together with it asks for one that
    /// costs no gold. Both are sent even when false.
    /// </summary>
    static NetObject Against(int army, bool forced = false, bool advertised = false) => new() { { "S1", army }, { "S2", forced }, { "AD", advertised } };

    /// <summary>A player who beats whatever stands in the first cities.</summary>
    Task<BareGame> JoinAsync(string name) => test.JoinAsync(name, player =>
    {
        player.Heroes[0].SetLevel(30);
        player[Soldier] = 5_000;
        player.Muster(test.Server.World);
    });

    [Fact]
    public async Task A_game_that_fights_the_battle_again_comes_to_the_same_end()
    {
        await using var game = await JoinAsync("Vesna");
        // S1 carries what is needed to fight again: the army in B1 and the seed in B6. B3 to B5
        // tell the outcome, and B8 the seed as the battle left it.
        var decided = (await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(First))).GetObject("S1");

        var player = decided.GetObject("B1").Read<ArmyState>().ToArmy();
        var battle = new Battle(Tables, BattleSide.Of(Tables, player.Clon(), false),
            BattleSide.Of(Tables, new BattleNpcData(First, null).GetArmyData()!), decided.GetInt("B6"));
        battle.Play();
        // Comparing the final seed as well catches two battles that reach the same result but have
        // drawn a different number of chances on the way.
        Assert.Equal((battle.Code, battle.Attackers.Survivors, battle.Defenders.Survivors, battle.Seed),
            (decided.GetInt("B3"), decided.GetInt("B4"), decided.GetInt("B5"), decided.GetInt("B8")));
        // Codes from 6 to 10 are victories, which is why other tests count Code >= 6 as won. B10
        // comes only with a defeat.
        Assert.InRange(battle.Code, 6, 10);
        Assert.False(decided.Has("B10"));

        // Marks the armies with a lower index as beaten. Without this the request would be refused
        // for its order and no defeat would be fought.
        await test.ChangeAsync("Vesna",
            player => player.Beaten.UnionWith(Tables.GetAllBattleArmayData().Select(army => army.idx).Where(army => army < Hopeless)));
        var lost = (await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(Hopeless))).GetObject("S1");
        Assert.Equal(new(Lesson.Levels, 0), BattleLesson.Read(lost.GetInts("B10"))); // a defeat teaches something
    }

    [Fact]
    public async Task Everybody_wins_the_first_battle_with_the_hero_of_the_beginning()
    {
        // The whole trial runs inside the callback that prepares the player, so no battle is asked
        // of the server. Assert.All tries the hero kinds one after another on the same player and
        // reports the failures together.
        await using var game = await test.JoinAsync("Tiro", player => Assert.All(Heroes.First, kind =>
        {
            // The slot keeps the id of a hero who is gone once Heroes is cleared, so the recruit's
            // Id must be written over it. With no hero in the line-up FindIndex would give -1 and
            // the write would throw.
            var place = Array.FindIndex(player.LineUp.Heroes, hero => hero > 0);
            player.Heroes.Clear();
            player.LineUp.Heroes[place] = player.Recruit(kind).Id;
            player[Soldier] = 400;
            player.Muster(test.Server.World);
            var army = player.GetArmy(test.Server.World);
            // The seeds are 0 to 299 in every run, so the count changes only when rules or tables
            // do. Both sides are built anew for each seed, since a battle wears them down.
            var won = Enumerable.Range(0, 300).Count(seed =>
            {
                var battle = new Battle(Tables, BattleSide.Of(Tables, army.Clon(), false),
                    BattleSide.Of(Tables, new BattleNpcData(First, null).GetArmyData()!), seed);
                battle.Play();
                return battle.Code >= 6;
            });
            // 294 of 300 is 98 percent, so a starting hero may lose six of these battles at the
            // most.
            Assert.InRange(won, 294, 300);
        }));
    }

    /// <summary>Whoever looks at one army is told what he may expect, where chance decides too.</summary>
    [Fact]
    public async Task Scouts_of_one_army_are_seldom_wrong_by_more_than_one_victory()
    {
        const int Many = 1000;
        await using var game = await JoinAsync("Exploratrix");
        List<double> errors = [];
        // Takes armies 201 to 599, each against the levels 4, 7, 10, 13, 16 and 19, to find many
        // pairings that are neither hopeless nor sure.
        foreach (var army in Tables.GetBattleArmyList().Select(army => army.idx).Where(army => army is > 200 and < 600))
            for (var level = 4; level < 20; level += 3)
            {
                var own = new BattleUserData();
                await test.ChangeAsync("Exploratrix", player =>
                {
                    player.Heroes[0].SetLevel(level);
                    // The level must be set first, because the number of soldiers that he can lead
                    // is worked out from the hero as he then stands.
                    player.Heroes[0].Soldiers = player.Heroes[0].MaxSoldiers(test.Server.World, player);
                    // Taken in the same change that sets the hero, so the battles below are fought
                    // by the army that the server is asked about.
                    own = player.GetArmy(test.Server.World);
                });
                var told = (await game.AskAsync("SINGLE_COUNT", "SBattle.COUNT", new() { { "S1", army } })).GetInt("B4");
                // Sure defeats and sure victories are left out. Their errors lie near zero and
                // would pull the average down, hiding poor forecasts in between.
                if (told is 0 or 10)
                    continue;
                var won = Enumerable.Range(0, Many).Count(seed =>
                {
                    var battle = new Battle(Tables, BattleSide.Of(Tables, own.Clon(), false),
                        BattleSide.Of(Tables, new BattleNpcData(army, null).GetArmyData()!), seed);
                    battle.Play();
                    return battle.IsVictory;
                });
                // B4 tells victories in ten, so the count is brought to the same scale: with 7
                // told and 640 of 1000 won, the error is |7 - 6.4| = 0.6.
                errors.Add(Math.Abs(told - 10.0 * won / Many));
            }
        // The average is bounded, not the single error, so one forecast may miss by more. The
        // count is asked for too, lest a handful of lucky pairings pass for proof.
        Assert.True(errors.Count > 20 && errors.Average() < 0.6, $"{errors.Count} battles, off by {errors.Average():0.00}");
    }

    [Fact]
    public async Task A_victory_pays_costs_soldiers_and_opens_the_way()
    {
        await using var game = await JoinAsync("Ordan");
        // Second is refused while First stands. The same request succeeds further down, after
        // First has been beaten.
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("SBattle.START", Against(Second)));
        // Adds the stock to the heroes' soldiers, so that moving men from one to the other does
        // not look like a loss or a gain.
        int Soldiers(Player player) => player[Soldier] + player.Heroes.Sum(hero => hero.Soldiers);
        var before = 0;
        var exploit = 0;
        var after = 0;
        // Changes nothing: ChangeAsync serves here to read the player on the server before the
        // battle.
        await test.ChangeAsync("Ordan", player => (before, exploit) = (Soldiers(player), player[Exploit]));

        var reply = await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(First));
        var battle = reply.GetObject("S1");
        var spoils = reply.GetObject("S3");
        await test.ChangeAsync("Ordan", player => after = Soldiers(player));
        // B1 is the army as it marched out and B4 what is left of it. If 500 set out and 480
        // return, 20 must be missing from the player's total.
        var lost = battle.GetObject("B1").Read<ArmyState>().ToArmy().TotalHp - battle.GetInt("B4");
        Assert.Equal(before - lost, after);
        // S4 is the new total and not the gain, hence the comparison with what he had before.
        Assert.True(spoils.GetInt("S4") > exploit);
        Assert.Equal(Tables.GetBattleArmyData(First)!.RewardNum, spoils.GetArray("R").GetObject(0).GetInt("3"));
        var count = await game.AskAsync("SINGLE_COUNT", "SBattle.COUNT", new() { { "S1", First } });
        Assert.Equal((1, 10), (count.GetInt("B2"), count.GetInt("B4"))); // so strong a hero would win every time
        // A forecast is given even for an army that he may not fight yet: only First is beaten
        // here.
        Assert.Equal(0, (await game.AskAsync("SINGLE_COUNT", "SBattle.COUNT", new() { { "S1", Hopeless } })).GetInt("B4"));

        Assert.False((await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(First))).GetObject("S3").Has("R")); // the first victory is paid once
        await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(Second));
        // Signing in again makes the progress come from a fresh entry into the game and not from
        // the battle's reply. With 101 and 102 beaten, the first number of M1 is 3.
        await game.SignInAsync();
        Assert.Equal(3, (await game.EnterAsync()).GetObject("P2").GetDoubles("M1")[0]);
    }

    /// <summary>Healers bring more to their feet than have come, for as long as the battle lasts.</summary>
    [Fact]
    public async Task The_losses_that_are_told_are_those_of_the_city()
    {
        const int Druids = 6, Healed = 104;
        await using var game = await JoinAsync("Sanna");
        // The range starts at 101 and has 104 - 101 = 3 members, so 101, 102 and 103 are beaten
        // and 104 is next.
        await test.ChangeAsync("Sanna", player => player.Beaten.UnionWith(Enumerable.Range(First, Healed - First)));
        // The losses depend on chance, so five battles are fought, each from the same restored
        // state.
        for (var battle = 0; battle < 5; battle++)
        {
            var after = 0;
            await test.ChangeAsync("Sanna", player =>
            {
                player.Heroes[0].SetLevel(14);
                player.Heroes[0].SoldierKind = Druids;
                player.Heroes[0].Soldiers = 200;
                // An empty stock leaves nothing to refill the hero from, so his soldiers
                // afterwards are the survivors and nobody else.
                player[Soldier] = 0;
                // Gives an order for this battle, since without orders it would be refused.
                player[MilitaryCommand] = 1;
            });
            var told = (await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(Healed))).GetObject("S1");
            await test.ChangeAsync("Sanna", player => after = player.Heroes[0].Soldiers);
            Assert.Equal(after, told.GetInt("B4"));
        }
    }

    [Fact]
    public async Task A_beaten_hero_joins_whom_others_follow_but_only_once()
    {
        const int Impressed = 103;
        var army = Tables.GetBattleArmyData(Impressed)!;
        // The old values are kept because the row belongs to tables that other tests read as well.
        var kind = army.EHeroID;
        var rate = army.DropHeroRate;
        await using var game = await JoinAsync("Maro");
        await test.ChangeAsync("Maro", player => player.Beaten.UnionWith([First, Second]));
        // Takes a hero from the end of the table, because the company is filled from its beginning
        // further down and must not hold him already. The rate of 1 takes chance out of the test.
        army.EHeroID = Tables.GetHeroData().Last(hero => hero.HasHeroImage()).idx;
        army.DropHeroRate = 1;
        await test.ChangeAsync("Maro", player => player.Offers = [new(1, army.EHeroID, false), new(2, First, false)]); // he waits on the quay, too
        try
        {
            // A victory with too small a company wins nobody over, though the rate is 1. S3 within
            // the spoils is where a new hero would be told.
            Assert.False((await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(Impressed))).GetObject("S3").Has("S3"));
            await test.ChangeAsync("Maro", player =>
            {
                // One slot more than the company needs, so that there is room for the newcomer
                // after the recruits have filled the others.
                player.HeroSlots = HeroRules.Company + 1;
                foreach (var hero in Tables.GetHeroData().Take(HeroRules.Company - player.Heroes.Count))
                    player.Recruit(hero.idx);
            });
            var spoils = (await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(Impressed))).GetObject("S3");
            // He stands first among the heroes, and his own offer, number 1, is gone.
            // Assert.Single demands that exactly one offer is left, and that must be number 2.
            await test.ChangeAsync("Maro", player => Assert.Equal((army.EHeroID, 2), (player.Heroes[0].Kind, Assert.Single(player.Offers).Id)));
            Assert.True(spoils.Has("S3"));
            Assert.False((await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(Impressed))).GetObject("S3").Has("S3"));
        }
        finally
        {
            // Stands in finally so that a failed assertion does not leave the changed row to the
            // tests that follow.
            army.EHeroID = kind;
            army.DropHeroRate = rate;
        }
    }

    [Fact]
    public async Task The_day_gives_so_many_battles_and_gold_a_few_more()
    {
        await using var game = await JoinAsync("Tessel");
        await test.ChangeAsync("Tessel", player =>
        {
            // Sets today's attacks to the daily limit without fighting them, so the very next
            // unforced battle is one too many.
            player.Beaten.UnionWith([101, 102, 103, 104, Elite]);
            (player[Point], player[MilitaryCommand], player.Today.Attacks[Elite]) = (1000, 20, Tables.GetBattleArmyData(Elite)!.MaxBattleCount);
        });
        Assert.Equal("ERROR_240307", await game.BeRefusedAsync("SBattle.START", Against(Elite)));
        // Rows 0 and 1 hold the prices of the first and the second extra battle. The sum fits the
        // loop below only while ForceAttackCountElite is 2.
        var price = Tables.GetSpendData(0)!.ForceAttackPointElite + Tables.GetSpendData(1)!.ForceAttackPointElite;
        for (var more = Tables.GetWorldConfig().ForceAttackCountElite; more > 0; more--)
            await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(Elite, forced: true));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("SBattle.START", Against(Elite, forced: true)));
        // Only the bought battles were paid for: neither of the two refusals took gold.
        await test.ChangeAsync("Tessel", player => Assert.Equal(1000 - price, player[Point]));
        // The advertised battle is counted apart, since it is still granted after those for gold
        // are used up.
        await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(Elite, forced: true, advertised: true));

        // Moves the common clock by a day, after which both of today's counts must be back at
        // zero.
        await test.PassAsync(TimeSpan.FromDays(1));
        var morning = await game.AskAsync("SINGLE_COUNT", "SBattle.COUNT", new() { { "S1", Elite } });
        Assert.Equal((0, 0), (morning.GetInt("B2"), morning.GetInt("B3")));
    }

    [Fact]
    public async Task Nobody_fights_without_soldiers_or_orders()
    {
        await using var game = await JoinAsync("Pellan");
        // The free orders are marked as used along with the others, so that none is left to fight
        // with.
        await test.ChangeAsync("Pellan", player => (player.Today.FreeOrdersUsed[0], player[MilitaryCommand]) = (7, 0));
        Assert.Equal("ERROR_240001", await game.BeRefusedAsync("SBattle.START", Against(First)));
        // One order is given back, so the refusal can only be for want of soldiers. Hero and stock
        // are both emptied, as either could supply the battle.
        await test.ChangeAsync("Pellan", player => (player.Heroes[0].Soldiers, player[Soldier], player[MilitaryCommand]) = (0, 0, 1));
        Assert.Equal("ERROR_340203", await game.BeRefusedAsync("SBattle.START", Against(First)));
    }

    [Fact]
    public async Task The_thanks_of_a_city_are_not_told_among_the_spoils_too()
    {
        await using var game = await JoinAsync("Sevrin");
        var had = 0;
        await test.ChangeAsync("Sevrin", player =>
        {
            // Leaves First as the last unbeaten army of its city, so that this one victory brings
            // the city's thanks.
            player.Beaten.UnionWith(Tables.GetArmyDatas(Tables.GetBattleArmyData(First)!.EBattleCityID).Select(army => army.idx).Where(army => army != First));
            had = player[AwakenA];
        });
        var reply = await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(First));
        var spoils = reply.GetObject("S3");
        var thanks = reply.GetObject("S5").GetInt("R5");
        Assert.True(thanks > 0);
        // S9 is the total, S12 the battle's own part. With 10 before, 5 in thanks and 3 from the
        // battle, S9 is 18. Thanks counted in S12 too would make the sum too high.
        Assert.Equal(spoils.GetInt("S9"), had + thanks + spoils.GetInt("S12"));
    }

    /// <summary>The last victory over a city's armies brings chests in several parts of one answer, and the game keeps the total that it hears last.</summary>
    [Fact]
    public async Task Who_takes_a_city_is_told_at_the_end_how_many_chests_there_are()
    {
        await using var game = await JoinAsync("Ferro");
        var armies = Tables.GetArmyDatas(Tables.GetBattleArmyData(First)!.EBattleCityID);
        // The army whose prize is a chest must be the one that completes the city, wherever it
        // stands in the list, so the others are marked as beaten.
        var last = armies.Find(army => army.RewardType == (int)BoxItem)!;
        await test.ChangeAsync("Ferro", player =>
        {
            player.Beaten.UnionWith(armies.Select(army => army.idx).Where(army => army != last.idx));
            player.Heroes[0].SetLevel(60);
            player[MilitaryCommand] = 5;
        });
        var chests = (await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(last.idx))).GetObject("S3").GetArray("R").GetObject(0);
        // Field 4 is a total. It must match the stack after all gifts of this victory are booked,
        // not the count right after the army's own prize.
        await test.ChangeAsync("Ferro", player => Assert.Equal(player.FindStack(BoxItem, last.RewardID)!.Count, chests.GetInt("4")));
    }

    [Fact]
    public async Task Spoils_are_doubled_once_and_a_few_times_a_day()
    {
        await using var game = await JoinAsync("Marrek");
        var won = (await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(First))).GetObject("S3").GetInt("S4");
        var doubled = (await game.AskAsync("SINGLE_REWARD_AD", "SBattle.REWARD_AD", new() { { "AD", true } })).GetArray("R");
        var more = doubled.GetObject(0);
        var last = doubled.GetObject(doubled.Count - 1);
        var army = Tables.GetBattleArmyData(First)!;
        // The first entry adds to the total told after the battle: 50 before and 20 more give 70.
        Assert.Equal(won + more.GetInt("3"), more.GetInt("4"));
        Assert.Equal((army.RewardType, army.RewardNum), (last.GetByte("1"), last.GetInt("3"))); // a first victory's prize lies among the spoils
        // The battle's spoils have been doubled, so the same request has nothing left to double.
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("SBattle.REWARD_AD", new() { { "AD", true } }));
        // One doubling is used up already. With a DailyMax of 3, left runs 2, 1, 0: two more are
        // doubled, and the last battle stays undoubled. The refusal at the end is therefore the
        // day's limit and not a repeated request.
        for (var left = Tables.RewardAd.GetRewardData((int)AD_REWARD_ID.BATTLE_REWARD)!.DailyMax - 1; left >= 0; left--)
        {
            await game.AskAsync("SINGLE_RESULT", "SBattle.START", Against(First));
            if (left > 0)
                await game.AskAsync("SINGLE_REWARD_AD", "SBattle.REWARD_AD", new() { { "AD", true } });
        }
        await game.BeRefusedAsync("SBattle.REWARD_AD", new() { { "AD", true } });
    }
}
