/*
 * Holds heroes, kinds of troops, formations and starters to bounds on how much they are worth in
 * battle. Measured does the costly measuring once, and the tests share its Worth through the
 * constructor. Worth counts regions from 0, so the test of formations, whose regions count from 1,
 * takes one off.
 */
using Tamberlow.Battles;

namespace Tamberlow.Sheets.Tests;

public class WorthTests(WorthTests.Measured measured) : IClassFixture<StageBattleTests.RealTables>, IClassFixture<WorthTests.Measured>
{
    /// <summary>Fewer battles than designers fight, so the bounds are a little wider.</summary>
    public sealed class Measured
    {
        public Worth Worth { get; } = Measure();

        static Worth Measure()
        {
            // The other fixture may not have been built yet, and Worth needs loaded tables. A
            // second RealTables costs nothing, as the loading happens once.
            _ = new StageBattleTests.RealTables();
            return new(Tables, 4000);
        }
    }

    Worth Worth => measured.Worth;

    [Fact]
    public void Every_hero_is_worth_a_place_somewhere_and_none_everywhere()
    {
        var heroes = Enumerable.Range(0, Worth.Heroes.Count).ToArray();
        // With 40 heroes, each would need a rank of 25 or better in at least one region.
        Assert.DoesNotContain(heroes, hero => Worth.BestRank(hero) > Worth.Heroes.Count / 2 + 5);
        // Nobody may be among the first six in all eight regions.
        Assert.DoesNotContain(heroes, hero => Enumerable.Range(0, 8).All(region => Worth.Rank(hero, region) <= 6));
    }

    [Theory]
    [InlineData("Foot", "Horse")]
    [InlineData("Horse", "Shot")]
    [InlineData("Shot", "Craft")]
    [InlineData("Craft", "Foot")]
    public void Each_kind_of_troop_has_its_answer(string answer, string kind) => Assert.InRange(Worth.Duel(answer, kind, 200), 0.05, 0.6);

    /// <summary>The first one keeps more than most where skills strike whole rows.</summary>
    [Theory]
    [InlineData(2, 8), InlineData(3, 4), InlineData(5, 5), InlineData(6, 6), InlineData(7, 8), InlineData(8, 8)]
    public void Each_formation_is_worth_its_research_somewhere(int formation, int region) =>
        Assert.InRange(Worth.Formation(formation, region - 1, Battles.Worth.Formations.First(known => known.Id == formation).Kinds, 200), 0.005, 0.3);

    [Fact]
    public void Starters_are_equals_at_the_beginning()
    {
        var kept = Stages.Starters.Select(id => Worth.Beginning(Tables.GetHeroData(id)!, 600)).ToArray();
        // The best and the worst starter may lie at most 0.12 apart, whatever their common height.
        Assert.InRange(kept.Max() - kept.Min(), 0, 0.12);
    }
}
