namespace Tamberlow.Battles;

/// <summary>
/// What every hero, kind of soldier and team is worth in every region: many line-ups drawn at random fight the region's armies,
/// all with the equipment and research of the level that the army asks for.
/// </summary>
public sealed class Worth
{
    const int Threads = 3;

    /// <summary>Counted from 0.</summary>
    public static readonly int[] Regions = [.. Enumerable.Range(0, 8)];

    public static readonly string[] Kinds = ["Foot", "Horse", "Shot", "Craft"];

    /// <summary>Whom each formation suits: those who strike with its kind of damage, or anybody where it keeps damage off.</summary>
    public static readonly (int Id, string[] Kinds)[] Formations = [(1, []), (2, ["Foot", "Horse"]), (3, ["Shot"]), (5, []), (6, ["Craft"]), (7, []), (8, [])];

    readonly GameDataManager game;
    readonly VoGdHero[] heroes;
    readonly VoGdBattleNPC[][] armies;

    /// <summary>How much better a line-up does with a hero than without, by hero and region: the share of soldiers kept, less that of the enemy.</summary>
    readonly double[][] worth;

    public IReadOnlyList<VoGdHero> Heroes => heroes;

    public Worth(GameDataManager game, int battles)
    {
        this.game = game;
        heroes = [.. game.GetHeroData().Where(hero => hero.Weight > 0)];
        armies = [.. Regions.Select(region => game.GetBattleCity().Where(city => city.CityGroup == region + 1).SelectMany(city => game.GetArmyDatas(city.idx))
            .Select(army => new BattleNpcData(army.idx, null).GetArmyData()!).ToArray())];
        var byRegion = InAll(region => Measure(region, battles));
        worth = [.. heroes.Select((_, hero) => byRegion.Select(region => region[hero]).ToArray())];
    }

    public double Of(int hero, int region) => worth[hero][region];

    /// <summary>1 for the best hero of a region.</summary>
    public int Rank(int hero, int region) => worth.Count(other => other[region] > worth[hero][region]) + 1;

    public double Mean(int hero) => worth[hero].Average();

    public int BestRank(int hero) => Regions.Min(region => Rank(hero, region));

    double[] Measure(int region, int battles)
    {
        var chance = new Random(region);
        var sums = new double[heroes.Length];
        var counts = new int[heroes.Length];
        var total = 0.0;
        var places = Enumerable.Range(0, heroes.Length).ToArray();
        for (var i = 0; i < battles; i++)
        {
            var army = armies[region][chance.Next(armies[region].Length)];
            chance.Shuffle(places);
            var team = places.Take(Sheets.Heroes.InBattle(army.NPCLevel)).ToArray();
            var margin = Margin(army, team.Select(hero => heroes[hero]), chance);
            total += margin;
            foreach (var hero in team)
            {
                sums[hero] += margin;
                counts[hero]++;
            }
        }
        return [.. sums.Select((sum, hero) => sum / Math.Max(counts[hero], 1) - total / battles)];
    }

    double Margin(VoGdBattleNPC army, IEnumerable<VoGdHero> team, Random chance) => Margin(army, team, chance.Next(10_000), FairPlayer.Formation);

    double Margin(VoGdBattleNPC army, IEnumerable<VoGdHero> team, int seed, int formation)
    {
        var battle = new Battle(game, BattleSide.Of(game, FairPlayer.LineUp(game, army.NPCLevel, team, formation), false),
            BattleSide.Of(game, army.Clon()), seed);
        battle.Play();
        return (double)battle.Attackers.Soldiers / battle.Attackers.Strength - (double)battle.Defenders.Soldiers / battle.Defenders.Strength;
    }

    /// <summary>How much more five heroes of one kind of soldier keep than five of another, neither striking first more often.</summary>
    public double Duel(string kind, string other, int battles)
    {
        const int Level = 30;
        var chance = new Random(1);
        VoGdHero[][] sides = [.. new[] { kind, other }.Select(name => heroes.Where(hero => Kind(hero) == name).ToArray())];
        return Enumerable.Range(0, battles).Average(i =>
        {
            BattleSide Side(int side) => BattleSide.Of(game, FairPlayer.LineUp(game, Level, Draw(sides[side])), side != i % 2);
            var first = Side(i % 2);
            var second = Side(1 - i % 2);
            new Battle(game, first, second, chance.Next(10_000)).Play();
            return (i % 2 == 0 ? 1 : -1) * ((double)first.Soldiers / first.Strength - (double)second.Soldiers / second.Strength);
        });

        VoGdHero[] Draw(VoGdHero[] from)
        {
            chance.Shuffle(from);
            return from[..5];
        }
    }

    /// <summary>How much more a formation keeps than the first one in a region, with heroes of the kinds whom it suits.</summary>
    /// <param name="kinds">none for all</param>
    public double Formation(int formation, int region, string[] kinds, int battles)
    {
        var chance = new Random(region);
        var fit = heroes.Where(hero => kinds.Length == 0 || kinds.Contains(Kind(hero))).ToArray();
        return Enumerable.Range(0, battles).Average(i =>
        {
            var army = armies[region][i % armies[region].Length];
            chance.Shuffle(fit);
            var team = fit[..Sheets.Heroes.InBattle(army.NPCLevel)];
            var seed = chance.Next(10_000);
            return Margin(army, team, seed, formation) - Margin(army, team, seed, FairPlayer.Formation);
        });
    }

    /// <summary>How much a starter keeps in the first five cities beside common recruits.</summary>
    public double Beginning(VoGdHero starter, int battles)
    {
        const int Cities = 5, Common = 60;
        var chance = new Random(5);
        var recruits = heroes.Where(hero => hero.Weight >= Common).ToArray();
        var first = armies[0].Where(army => army.idx < Stages.ArmyId(Cities + 1, 0)).ToArray();
        return Enumerable.Range(0, battles).Average(i =>
        {
            var army = first[i % first.Length];
            chance.Shuffle(recruits);
            return Margin(army, recruits.Take(Sheets.Heroes.InBattle(army.NPCLevel) - 1).Append(starter), chance);
        });
    }

    /// <summary>How much a team keeps against a region's armies, on average.</summary>
    public double Margin(int region, VoGdHero[] team, int battles)
    {
        var chance = new Random(region);
        return Enumerable.Range(0, battles)
            .Average(i => armies[region][i % armies[region].Length] is var army ? Margin(army, team.Take(Sheets.Heroes.InBattle(army.NPCLevel)), chance) : 0);
    }

    /// <summary>The best team for each region, among some heroes.</summary>
    public VoGdHero[][] FindTeams(Func<VoGdHero, bool> allowed) => InAll(region => FindTeam(region, allowed));

    /// <summary>
    /// The best five that a patient player finds for a region among some heroes: the best ones alone, then one after another
    /// replaced by whoever does better.
    /// </summary>
    VoGdHero[] FindTeam(int region, Func<VoGdHero, bool> allowed)
    {
        const int Size = 5, Candidates = 12, Battles = 60;
        var ranked = Enumerable.Range(0, heroes.Length).Where(hero => allowed(heroes[hero]))
            .OrderBy(hero => Rank(hero, region)).Select(hero => heroes[hero]).Take(Candidates).ToArray();
        var team = ranked.Take(Size).ToArray();
        var best = Margin(region, team, Battles);
        for (var place = 0; place < Size; place++)
        {
            foreach (var other in ranked.Except(team).ToArray())
            {
                VoGdHero[] changed = [.. team.Select((hero, i) => i == place ? other : hero)];
                if (Margin(region, changed, Battles) is var margin && margin > best)
                {
                    team = changed;
                    best = margin;
                }
            }
        }
        return team;
    }

    static T[] InAll<T>(Func<int, T> measure) => [.. Regions.AsParallel().AsOrdered().WithDegreeOfParallelism(Threads).Select(measure)];

    public string Kind(VoGdHero hero) => Soldiers.KindOf(game.GetSolderData(hero.ESoldierID)!);
}
