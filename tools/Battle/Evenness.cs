using System.Globalization;

namespace Tamberlow.Battles;

/// <summary>
/// Makes armies of one level equally hard. Some troops, places and lords are worth a third more than others of the same numbers, and
/// on the road that is the difference between a sure victory and a hopeless fight.
/// </summary>
public static class Evenness
{
    /// <summary>The soldiers with which a fair line-up should win every other battle against an army of full strength, for each that it has.</summary>
    const double Aim = 0.72;

    /// <summary>Armies of the first evening know how a beginner plays, and stay as they are.</summary>
    public const int FirstLevel = 8;

    const double Fewest = 0.4, Most = 1.6, Haste = 0.35;
    const int Halvings = 6, Battles = 160, Threads = 4;

    public static void Write(GameDataManager game, string data, int rounds, TextWriter report)
    {
        var path = Path.Combine(data, "Plans", "even.csv");
        for (; rounds > 0; rounds--)
        {
            game.Load(Book.Open(data));
            var known = File.ReadLines(path).Skip(1).Select(line => line.Split(','))
                .ToDictionary(line => int.Parse(line[0], CultureInfo.InvariantCulture), line => line[1].Split(' ').Select(Read).ToArray());
            var armies = game.GetBattleArmyList().Where(army => game.GetBattleNpcReadonly(army.idx)!.NPCLevel >= FirstLevel).ToArray();
            var needed = armies.AsParallel().AsOrdered().WithDegreeOfParallelism(Threads).Select(army => Needed(game, army.idx)).ToArray();
            report.WriteLine($"armies are off by {armies.Zip(needed, (army, share) => Math.Abs(share / Wanted(army) - 1)).Average():0.000}");
            var changes = armies.Zip(needed, (army, share) => (army.idx, Change: Math.Pow(Wanted(army) / share, Haste)))
                .ToDictionary(army => army.idx, army => army.Change);
            var rows = game.GetBattleArmyList().Select(army => army.EBattleCityID).Distinct()
                .Select(city =>
                    $"{city},{string.Join(' ', game.GetArmyDatas(city).Select(army => Write(Factor(city, army.PositionID) * changes.GetValueOrDefault(army.idx, 1))))}");
            File.WriteAllLines(path, rows.Prepend("idx,strengths").ToArray());

            double Factor(int city, int army) => known.TryGetValue(city, out var factors) ? factors[army - 1] : 1;
        }

        static double Wanted(VoGdBattleArmy army) => Aim * Math.Pow(Stages.StrengthOf(army.PositionID), 1 / Haste);
        static double Read(string number) => double.Parse(number, CultureInfo.InvariantCulture);
        static string Write(double factor) => factor.ToString("0.00", CultureInfo.InvariantCulture);
    }

    /// <summary>The share of its soldiers with which a fair line-up of the army's level wins half of its battles.</summary>
    static double Needed(GameDataManager game, int army)
    {
        var few = Fewest;
        var many = Most;
        for (var i = 0; i < Halvings; i++)
        {
            var share = (few + many) / 2;
            (few, many) = WinRates.Fight(game, army, 0, Battles, share).Won > 0.5 ? (few, share) : (share, many);
        }
        return (few + many) / 2;
    }
}
