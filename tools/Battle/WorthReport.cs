/*
 * Prints what Worth measured as plain text tables: heroes, kinds of soldiers, duels, formations,
 * starters and teams. The tables on heroes and kinds read values that Worth worked out when it was
 * built, while the other four start new battles as they are printed, so they take far longer. A
 * hero is passed to Worth as a number, its position in worth.Heroes, and that number is turned
 * into a name or grade only for printing.
 */
namespace Tamberlow.Battles;

/// <summary>Tells designers what <see cref="Worth"/> has measured.</summary>
public sealed class WorthReport(Worth worth, TextWriter output, Func<VoGdHero, string> name)
{
    /// <summary>
    /// Kept in the order of Worth, because Rank, Of, Mean and BestRank take the position in this
    /// list.
    /// </summary>
    readonly IReadOnlyList<VoGdHero> _heroes = worth.Heroes;

    /// <summary>Heroes are counted as <see cref="Worth"/> does.</summary>
    readonly int[] _places = [.. Enumerable.Range(0, worth.Heroes.Count)];

    public void Print()
    {
        TellHeroes();
        TellKinds();
        TellDuels();
        TellFormations();
        TellStarters();
        TellTeams();
    }

    void TellHeroes()
    {
        output.WriteLine($"Heroes: their rank in each region; the better half is up to {_heroes.Count / 2}");
        // The lowest sum of ranks comes first, so a hero who is second in all eight regions (16)
        // stands above one who is first in seven and twentieth in the last (27).
        foreach (var hero in _places.OrderBy(hero => Worth.Regions.Sum(region => worth.Rank(hero, region))))
            output.WriteLine($"{name(_heroes[hero]),-22} {_heroes[hero].Grade} {worth.Kind(_heroes[hero]),-6} {InRegions(region => $"{worth.Rank(hero, region),4}")}  {worth.Mean(hero),6:0.000}");
        // BestRank is the smallest rank in any region, so one good region is enough to keep a hero
        // off this list. With 41 heroes the half is 20, and a best rank of 21 is listed.
        Count("never in the better half", hero => worth.BestRank(hero) > _heroes.Count / 2);
        Count("among the best six everywhere", hero => Worth.Regions.All(region => worth.Rank(hero, region) <= 6));

        // Prints the number and the names of the heroes for whom the test holds; the test gets
        // positions, not heroes.
        void Count(string what, Predicate<int> isSo)
        {
            var found = Array.FindAll(_places, isSo);
            output.WriteLine($"{found.Length} {what}: {string.Join(", ", found.Select(hero => name(_heroes[hero])))}");
        }
    }

    void TellKinds()
    {
        output.WriteLine("\nKinds of soldiers: the mean worth of their heroes in each region");
        foreach (var kind in _places.GroupBy(hero => worth.Kind(_heroes[hero])))
            output.WriteLine($"{kind.Key,-6} {InRegions(region => $"{kind.Average(hero => worth.Of(hero, region)),6:0.00}")}");
    }

    void TellDuels()
    {
        // Each cell is a run of its own, so four kinds make 16 cells of 400 battles. A positive
        // number means that the kind of the row keeps more than the kind of the column.
        const int Battles = 400;
        output.WriteLine("\nFive of a kind against five of another: how much more they keep");
        output.WriteLine($"       {string.Join(' ', Worth.Kinds.Select(kind => $"{kind,6}"))}");
        foreach (var kind in Worth.Kinds)
            output.WriteLine($"{kind,-6} {string.Join(' ', Worth.Kinds.Select(other => $"{worth.Duel(kind, other, Battles),6:0.00}"))}");
    }

    void TellFormations()
    {
        // Each of these counts twice, since Worth fights the same army with the same team and seed
        // once in this formation and once in the usual one.
        const int Battles = 400;
        output.WriteLine("\nFormations: how much more they keep than the first one in each region, with the heroes whom they suit");
        foreach (var (formation, kinds) in Worth.Formations)
            output.WriteLine(
                $"{formation,-6} {InRegions(region => $"{worth.Formation(formation, region, kinds, Battles),6:0.00}")}  {string.Join(", ", kinds)}");
    }

    void TellStarters()
    {
        // Worth starts each of these runs from the same seed, so the starters meet the same armies
        // beside the same recruits and their numbers can be compared.
        const int Battles = 2000;
        output.WriteLine("\nStarters in the first five cities, beside recruits whom anybody finds: how much they keep");
        foreach (var starter in Stages.Starters.Select(id => Tables.GetHeroData(id)!))
            output.WriteLine($"{name(starter),-22} {worth.Beginning(starter, Battles),6:0.00}");
    }

    void TellTeams()
    {
        output.WriteLine("\nTeams: the best five of each region, and the best five of the two lowest grades; how much they keep in each region");
        Tell("best", _ => true);
        Tell("cheap", hero => hero.Grade <= 2);

        void Tell(string title, Func<VoGdHero, bool> allowed)
        {
            // FindTeams keeps the order of the regions, so the index tells for which region a team
            // was sought, and index 0 is printed as 1. The team is then tried in all regions, not
            // just that one.
            const int Battles = 120;
            foreach (var (home, team) in worth.FindTeams(allowed).Index())
                output.WriteLine(
                    $"{title,-5} {home + 1} {InRegions(region => $"{worth.Margin(region, team, Battles),6:0.00}")}  {string.Join(", ", team.Select(name))}");
        }
    }

    static string InRegions(Func<int, string> tell) => string.Join(' ', Worth.Regions.Select(tell));
}
