/*
 * Fights many battles on the shipped tables to see that they are even, end in time, can be
 * repeated and allocate next to nothing while they run. RealTables loads the tables that Game
 * hands out, so it has to exist before a test starts, which the class fixture sees to. Win rates
 * come from WinRates and FairRaid; the other tests set up a Battle or a Story themselves. Seeds
 * are fixed throughout, so a failure comes from changed rules or tables and not from luck.
 */
using Tamberlow.Battles;

namespace Tamberlow.Sheets.Tests;

public class StageBattleTests : IClassFixture<StageBattleTests.RealTables>
{
    /// <summary>Read once for all classes of tests, which run side by side.</summary>
    public sealed class RealTables
    {
        /// <summary>
        /// Each class of tests gets its own fixture object, but the runtime runs a static
        /// constructor once and lets other threads wait for it.
        /// </summary>
        static RealTables() => Tables.Load(Book.Open(BookTests.Content()));
    }

    static GameDataManager Game => Tables;

    /// <summary>Those of the first evening are for beginners, who have more heroes than that.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6),
        InlineData(7), InlineData(8), InlineData(9), InlineData(10), InlineData(11)]
    public void A_fair_line_up_wins_about_nine_times_in_ten(int region)
    {
        var armies = Game.GetBattleCity().Where(city => city.CityGroup == region).SelectMany(city => Game.GetArmyDatas(city.idx))
            .Where(army => Game.GetBattleNpcReadonly(army.idx)!.NPCLevel >= Evenness.FirstLevel);
        // Each army weighs the same, with ten battles apiece. Average throws on an empty sequence,
        // so a region without armies fails instead of passing unseen.
        Assert.InRange(armies.Average(army => WinRates.Fight(Game, army.idx, levels: 0, battles: 10).Won), 0.84, 0.99);
    }

    /// <summary>Levels have to count, but not alone.</summary>
    [Theory]
    [InlineData(2), InlineData(3), InlineData(4)]
    public void Two_levels_less_are_no_sure_defeat(int region)
    {
        var armies = Game.GetBattleCity().Where(city => city.CityGroup == region).SelectMany(city => Game.GetArmyDatas(city.idx));
        Assert.InRange(armies.Average(army => WinRates.Fight(Game, army.idx, levels: -2, battles: 10).Won), 0.17, 0.6);
    }

    /// <summary>Armour and soldiers must not outgrow the blows that they take.</summary>
    [Theory]
    [InlineData(10), InlineData(20), InlineData(30), InlineData(45), InlineData(60), InlineData(80), InlineData(100)]
    public void Equals_decide_a_battle_before_its_last_turn(int level)
    {
        // Both sides draw from this one generator, anew for every battle, so the order of the
        // calls decides who fights whom.
        var chance = new Random(level);
        BattleSide Side(bool isEnemy) => BattleSide.Of(Game, FairPlayer.LineUp(Game, level, chance), isEnemy);
        // At most 20 of 200 battles, one in ten, may run into the limit of turns.
        Assert.InRange(Enumerable.Range(0, 200).Count(seed => new Battle(Game, Side(false), Side(true), seed * 50).Play() == Battle.TurnLimit), 0, 20);
    }

    [Fact]
    public void Five_fair_players_of_a_beasts_level_beat_it_about_nine_times_in_ten_and_two_do_not() => Assert.All(Game.GetBattleBosses(), beast =>
    {
        const int Raids = 20;
        // Five players have to win at least 15 of the 20 raids, while two may not win a single
        // one.
        Assert.InRange(FairRaid.CountVictories(Game, beast, beast.NPCLevel, players: 5, Raids), Raids * 0.75, Raids);
        Assert.Equal(0, FairRaid.CountVictories(Game, beast, beast.NPCLevel, players: 2, Raids));
    });

    [Fact]
    public void The_same_records_and_seed_make_the_same_battle()
    {
        Assert.Equal(Tell(seed: 5), Tell(seed: 5));
        Assert.NotEqual(Tell(seed: 5), Tell(seed: 6));
    }

    /// <summary>A collection for other tests would count, too: the least is what the battle takes.</summary>
    [Fact]
    public void Long_battles_leave_no_more_garbage_than_short_ones()
    {
        Assert.InRange(Enumerable.Range(0, 5).Min(_ => Measure()), 0, 500);

        static long Measure()
        {
            var (attackers, defenders) = Sides(soldiers: 100_000);
            var battle = new Battle(Game, attackers, defenders, 0);
            var middle = 0L;
            var end = 0L;
            // The middle stands still after turn 20 while the end moves on, so their difference is
            // what this thread allocated in the later turns. What the first turns set up is left
            // out.
            battle.Play(_ =>
            {
                end = GC.GetAllocatedBytesForCurrentThread();
                if (battle.TurnCount <= 20)
                    middle = end;
            });
            // A battle that ended by turn 20 would measure 0 and prove nothing, so it has to last
            // to the limit; the 100,000 soldiers in each place see to that.
            Assert.Equal(Battle.TurnLimit, battle.Result);
            return end - middle;
        }
    }

    static string Tell(int seed)
    {
        using StringWriter story = new();
        new Story(Game, [], story).Tell(FairPlayer.LineUp(Game, 30, new Random(1)), new BattleNpcData(Stages.ArmyId(30, 6), null).GetArmyData()!, seed);
        // The story names its seed. Left in, it would make two stories differ even if their
        // battles were the same.
        return story.ToString().Replace($"seed {seed}", "");
    }

    static (BattleSide, BattleSide) Sides(int soldiers)
    {
        var player = FairPlayer.LineUp(Game, 30, new Random(1));
        var army = new BattleNpcData(Stages.ArmyId(30, 6), null).GetArmyData()!;
        player.HeroDataList.ForEach(hero => hero.SolderCount = hero.MaxSolderCount = soldiers);
        foreach (var place in army.ListBattleNPCInfo)
            place.CurSolderCount = place.MaxSolderCount = soldiers;
        return (BattleSide.Of(Game, player, false), BattleSide.Of(Game, army));
    }
}
