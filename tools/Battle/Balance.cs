using System.Globalization;

namespace Tamberlow.Battles;

/// <summary>
/// Moves numbers a little in the plans until a fair line-up wins nine times in ten everywhere and no hero is left behind or far
/// ahead: the regions' strength, heroes' stats, and how hard skills strike or heal. What skills do stays the designer's.
/// </summary>
public sealed class Balance(GameDataManager game, string data)
{
    const int BattlesAnArmy = 60, Battles = 10_000, LowestStat = 20, HighestStat = 125;
    const double FairRate = 0.915, LeastDamage = 0.4, MostDamage = 2.5, LeastHealing = 0.03, MostHealing = 1.2;

    /// <summary>What a hero should be worth on average, by grade: the dear ones a little more.</summary>
    static readonly double[] Worths = [-0.012, -0.006, 0, 0.01, 0.018];

    static readonly string[] Stats = ["LeaderShip", "Brave", "Intellect"], Damages = ["NormalDamage", "SkillDamage", "MagicDamage"];

    public void Play(int rounds, TextWriter report)
    {
        for (; rounds > 0; rounds--)
        {
            game.Load(Book.Open(data));
            var worth = new Worth(game, Battles);
            var errors = worth.Heroes.Select((hero, i) => Worths[hero.Grade - 1] - worth.Mean(i)).ToArray();
            report.WriteLine($"heroes are off by {errors.Average(Math.Abs):0.000}, {worth.Heroes.Where((_, i) => worth.BestRank(i) > worth.Heroes.Count / 2).Count()} are never in the better half");
            Regions();
            People(worth, errors);
        }
    }

    /// <summary>Old enemies hold places of the road once more and follow it.</summary>
    void Regions()
    {
        foreach (var plan in new[] { "regions.csv", "seasons.csv" }.Select(file => new Grid(Path.Combine(data, "Plans", file))))
        {
            foreach (var region in game.GetBattleCity().DistinctBy(city => city.BattleCityBackGroundID)
                .GroupBy(city => city.BattleCityBackSubGroundID).Where(region => plan.Has(region.Key)))
            {
                var won = region.SelectMany(city => game.GetArmyDatas(city.idx)).Average(army => WinRates.Fight(game, army.idx, 0, BattlesAnArmy).Won);
                plan.Change(region.Key, "strength", strength => strength * Math.Exp(0.5 * (won - FairRate)), 3);
            }
            plan.Save();
        }
    }

    void People(Worth worth, double[] errors)
    {
        var plan = new Grid(Path.Combine(data, "Plans", "heroes.csv"));
        var skills = new Grid(Path.Combine(data, "Tables", "eskill.csv"));
        foreach (var (hero, error) in worth.Heroes.Zip(errors).Where(pair => !Stages.Starters.Contains(pair.First.idx)))
        {
            foreach (var stat in Stats)
                plan.Change(hero.idx, stat, value => Math.Clamp(value + 60 * error, LowestStat, HighestStat), 0);
            Sharpen(hero.ESkillID, 2.5 * error);
        }
        foreach (var troop in worth.Heroes.Zip(errors).GroupBy(pair => pair.First.ESoldierID, pair => pair.Second))
            Sharpen(game.GetSolderData(troop.Key)!.ESkillID, 1.5 * troop.Average());
        plan.Save();
        skills.Save();

        void Sharpen(int skill, double by)
        {
            foreach (var damage in Damages)
                skills.Change(skill, damage, value => Math.Clamp(value * Math.Exp(by), LeastDamage, MostDamage), 2);
            skills.Change(skill, "ArmySoldierCountUpFactor", value => Math.Clamp(value * Math.Exp(by), LeastHealing, MostHealing), 3);
        }
    }

    /// <summary>A plan as it is written, to change single numbers.</summary>
    sealed class Grid(string path)
    {
        readonly string[][] rows = [.. File.ReadAllLines(path).Select(line => line.Split(','))];

        public bool Has(int id) => Find(id) is not null;

        /// <summary>What is 0 stays so.</summary>
        public void Change(int id, string column, Func<double, double> change, int digits)
        {
            var place = Array.IndexOf(rows[0], column);
            var row = Find(id)!;
            if (double.Parse(row[place], CultureInfo.InvariantCulture) is var value and not 0)
                row[place] = Math.Round(change(value), digits).ToString(CultureInfo.InvariantCulture);
        }

        string[]? Find(int id) => Array.Find(rows, row => row[Array.IndexOf(rows[0], "idx")] == id.ToString(CultureInfo.InvariantCulture));

        public void Save() => File.WriteAllLines(path, rows.Select(row => string.Join(',', row)));
    }
}
