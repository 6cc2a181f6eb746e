/*
 * Measures how much more often a player wins when heroes, formation or places are searched at
 * random instead of taken from the first line-up. Print sends armies of each region through Try,
 * which lowers the player's level until that line-up stops winning too often and then searches
 * every kind of choice there. Best picks among the draws, and Rate plays the battles behind the
 * numbers. One random generator runs through a whole Try, so the order of its calls decides the
 * results.
 */
namespace Tamberlow.Battles;

/// <summary>
/// What a choice of heroes, formation and places is worth: how often a player who knows ten heroes wins where the first line-up
/// that comes to mind is not sure to, and how often with the best of forty others.
/// </summary>
public static class Choices
{
    const int Known = 10, LineUps = 40, Trials = 30, Battles = 100, Threads = 4;

    /// <summary>The share of battles that a sensible line-up wins where a choice should matter most.</summary>
    const double Least = 0.25, Most = 0.55;

    static readonly int[] Formations = [1, 2, 3, 5, 6, 7, 8];

    /// <param name="games">for each region</param>
    public static void Print(GameDataManager game, int games)
    {
        Console.WriteLine("region  found  sensible  heroes  formation  places  both  best of all");
        var regions = game.GetBattleCity().Where(city => city.idx <= Stages.Cities).GroupBy(city => city.CityGroup)
            .Select(region => region.SelectMany(city => game.GetArmyDatas(city.idx)).ToArray()).ToArray();
        // Each Try has a generator of its own, so the threads don't change the draws, and
        // AsOrdered keeps the rows in region order. A region without results shows zeros.
        foreach (var (region, results) in regions.AsParallel().AsOrdered().WithDegreeOfParallelism(Threads)
            .Select((armies, region) =>
                (region, Enumerable.Range(0, games).Select(i => Try(game, armies[i % armies.Length].idx, 100 * region + i)).OfType<double[]>().ToArray())))
            Console.WriteLine($"{region + 1,6}  {results.Length,5}  {string.Join("  ", Enumerable.Range(0, 6).Select(way => $"{results.Select(result => result[way]).DefaultIfEmpty().Average(),8:P0}"))}");
    }

    /// <summary>Nothing when the army is always beaten, or never.</summary>
    static double[]? Try(GameDataManager game, int id, int seed)
    {
        var chance = new Random(seed);
        var army = new BattleNpcData(id, null).GetArmyData()!;
        var known = FairPlayer.Recruits(game, chance, Known).ToArray();
        var count = Heroes.InBattle(army.NPCLevel);
        var first = FairPlayer.Choose(game, known, count).ToArray();
        var places = Enumerable.Range(0, count).ToArray();
        // Goes down to level 1, or eleven below the army's. If level 30 wins 0.8 and 29 wins 0.6,
        // both are passed over, and 28 with 0.4 is measured; had 28 won 0.2, the army would be
        // left out.
        for (var below = 0; below < Math.Min(army.NPCLevel, 12); below++)
        {
            var level = army.NPCLevel - below;
            var sensible = Rate(level, first, FairPlayer.Formation, places, Battles);
            if (sensible > Most)
                continue;
            return sensible < Least ? null :
            [
                sensible,
                Best(() => (Draw(known), FairPlayer.Formation, places)),
                Best(() => (first, Draw(Formations)[0], places)),
                Best(() => (first, FairPlayer.Formation, Draw(places))),
                Best(() => (first, Draw(Formations)[0], Draw(places))),
                Best(() => (Draw(known), Draw(Formations)[0], Draw(places))),
            ];

            double Best(Func<(VoGdHero[] Heroes, int Formation, int[] Places)> draw)
            {
                // MaxBy keeps the earlier of equals, so a draw must beat the first line-up in the
                // trials to replace it.
                var best = Enumerable.Range(0, LineUps).Select(_ => draw()).Prepend((Heroes: first, FairPlayer.Formation, Places: places))
                    .MaxBy(way => Rate(level, way.Heroes, way.Formation, way.Places, Trials));
                // The highest of 41 short trials is high partly by luck, so the winner is rated
                // afresh over more battles.
                return Rate(level, best.Heroes, best.Formation, best.Places, Battles);
            }
        }
        return null;

        // Shuffles a copy, so the list it draws from keeps its order. The heroes are cut to those
        // who fight; formations come back whole, and the callers take the first.
        T[] Draw<T>(T[] from)
        {
            T[] drawn = [.. from];
            chance.Shuffle(drawn);
            return drawn.Length > count && from.Length == Known ? drawn[..count] : drawn;
        }

        double Rate(int level, VoGdHero[] heroes, int formation, int[] order, int battles) => Enumerable.Range(0, battles).Average(_ =>
        {
            var player = FairPlayer.LineUp(game, level, heroes, formation);
            // Noted before the loop overwrites them: with order [2, 0, 1], hero 0 takes the spot
            // that hero 2 had.
            var spots = player.HeroDataList.ConvertAll(hero => hero.FormationIndex);
            foreach (var (i, hero) in player.HeroDataList.Index())
                hero.FormationIndex = spots[order[i]];
            var battle = new Battle(game, BattleSide.Of(game, player, false), BattleSide.Of(game, army.Clon()), chance.Next(10_000));
            battle.Play();
            return battle.IsVictory ? 1.0 : 0;
        });
    }
}
