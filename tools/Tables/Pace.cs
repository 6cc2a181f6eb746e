namespace Tamberlow.Sheets;

/// <summary>
/// How the game should feel to a steady player, an hour a day. All prices and waits follow from these few curves:
/// a level costs what the player earns in the days that it should last.
/// </summary>
public static class Pace
{
    public const int MaxLevel = 100;

    /// <summary>The day on which the city hall reaches a level.</summary>
    static readonly Curve Day = new((1, 0.02), (5, 0.15), (12, 1), (20, 3), (30, 10), (40, 30), (50, 55), (60, 84), (80, 146), (101, 216));

    /// <summary>Minutes that the city hall takes to its next level; none at first.</summary>
    static readonly Curve Minutes = new((4, 1), (10, 5), (20, 60), (40, 720), (100, 2880));

    /// <summary>Exploit that beating an army of the player's own level brings.</summary>
    public static readonly Curve Exploit = new((1, 20), (12, 60), (20, 110), (40, 300), (100, 2000));

    const double BattlesADay = 30, TaxesADay = 5.5;

    /// <summary>Battles for which an evening has time and marching orders. Food is reckoned by them, or there would be too much of it on all others.</summary>
    const double MarchesADay = 20;

    /// <summary>The share of soldiers that a battle costs.</summary>
    const double FallenInBattle = 0.65;

    /// <summary>Titles, farms, mines, caravans and quests bring this much for each coin of taxes.</summary>
    const double CoinBesideTaxes = 0.6;

    public static double DaysAt(int level) => Day[level + 1] - Day[level];
    public static int MinutesAt(int level) => level < 4 ? 0 : (int)Math.Round(Minutes[level]);
    public static double CoinADay(int level) => Tax(level) * TaxesADay * (1 + CoinBesideTaxes);
    public static double ExploitADay(int level) => Exploit[level] * BattlesADay;

    /// <summary>Food that makes good the soldiers who fall in a day's battles.</summary>
    public static double FoodADay(int level) => MarchesADay * FoodABattle(level);

    public static double FoodABattle(int level) => FallenInBattle * Army(level) * Buildings.FoodForHundred / 100;

    /// <summary>The soldiers of a line-up, with those that research and equipment add.</summary>
    static double Army(int level) => Heroes.InBattle(level) * (Heroes.Soldiers(2, level) + Research.SoldiersAt(level) + Wares.SoldiersAt(level));

    /// <summary>One collection of taxes in a city whose houses keep up with the city hall; taxconfig.csv holds the same numbers.</summary>
    public static double Tax(int level) => People(level) * Temple(level);

    /// <summary>What one more level of a house adds to a day's taxes, and what one more of the temple does.</summary>
    public static double HouseADay(int level) => TaxesADay * HouseLevel * Temple(level);
    public static double TempleADay(int level) => TaxesADay * People(level) * TempleLevel;

    const double HouseLevel = 24, TempleLevel = 0.02;

    static double People(int level) => 400 + HouseLevel * Buildings.HouseLevels(level);
    static double Temple(int level) => 1 + TempleLevel * Buildings.LevelOf(BuildingIdx.Temple, level);
}
