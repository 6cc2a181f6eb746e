using static Tamberlow.Core.Enums.BuildingIdx;

namespace Tamberlow.Sheets;

/// <summary>What buildings cost, how long they take, and what each of their levels gives.</summary>
public static class Buildings
{
    /// <summary>
    /// What each building costs, in hundredths of the city hall's price, and its share of the city hall's building time. Whoever
    /// raises them all pays for two city halls, so that a day's coin never does for everything.
    /// </summary>
    static readonly Dictionary<BuildingIdx, (double Coin, double Time)> Shares = new()
    {
        [Cityhall] = (100, 1), [Bank] = (9, 0.1), [Storehouse] = (9, 0.1), [Barracks] = (12, 0.12),
        [Armory] = (12, 0.12), [Lab] = (12, 0.15), [Temple] = (9, 0.15),
        [TrainingSchool1] = (9, 0.12), [TrainingSchool2] = (6, 0.12), [TrainingSchool3] = (6, 0.12),
        [Market] = (6, 0.1), [Opera] = (6, 0.1), [Trading] = (6, 0.1), [Harbor] = (6, 0.1), [Pottery] = (6, 0.1),
        [House1] = House, [House2] = House, [House3] = House, [House4] = House, [House5] = House,
        [House6] = House, [House7] = House, [House8] = House, [House9] = House, [House10] = House,
    };

    static (double Coin, double Time) House => (5, 0.05);

    static readonly BuildingIdx[] Houses = [House1, House2, House3, House4, House5, House6, House7, House8, House9, House10];

    /// <summary>
    /// What a player puts into the city hall, against the income that houses at its level would bring: all other things bring
    /// ever more beside the taxes.
    /// </summary>
    static readonly Curve Thrift = new((1, 0.5), (8, 0.43), (12, 0.7), (18, 0.85), (28, 0.95), (36, 1.6), (60, 1.9), (100, 1.7));

    /// <summary>The player level that opens each building.</summary>
    static Dictionary<BuildingIdx, int> opening = [];

    public static int LevelOf(BuildingIdx building, int level) => level >= opening[building] ? level : 0;
    public static int HouseLevels(int level) => Houses.Sum(house => LevelOf(house, level));

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        opening = written.Rows<VoGdBuilding>("ebuilding.csv").ToDictionary(b => (BuildingIdx)b.Idx, b => b.ProductLevel);
        int[] levels = [.. Enumerable.Range(0, Pace.MaxLevel + 1)];
        var prices = Shares.Keys.Order().Select(Prices).ToArray();

        yield return ("ebuildingdevelopcoin.csv", Sheet.Of(levels.Select(level => new VoGdBuildingDevelopCoin
        {
            idx = level + 1, Level = level, EBuildingDevelopCoin = [.. prices.Select(price => price[Math.Max(level - 1, 0)])],
        })));
        yield return ("ebuildingdeveloptime.csv", Sheet.Of(levels.Select(level => new VoGdBuildingDevelopTime
        {
            idx = level + 1, Level = level,
            EBuildingDevelopTime = [.. Shares.Keys.Order().Select(building => (int)(Pace.MinutesAt(level) * Shares[building].Time))],
        })));
        yield return ("esavelimit.csv", Sheet.Of(Stores(levels, prices[0])));
        yield return ("esoldierconsume.csv",
            Sheet.Of(levels.Select(level => new VoGdSoldierConsume { idx = level + 1, Level = level, ComsumeFood = FoodForHundred })));
        yield return ("emarket.csv",
            Sheet.Of(Curve.Rising(levels.Select(level => level == 0 ? 0 : Pace.CoinADay(level) * Trade[level]))
                .Select((value, level) => new VoGdMarket { idx = level + 1, Level = level, MaxTradeValue = value })));
        yield return ("etrade.csv", Sheet.Of(levels.Select(level => new VoGdTrade
        {
            idx = level, ReceiveTraderCount = 5 + level / 5, SendTraderCount = 1 + level / 10, TraderCount = 1,
        })));
    }

    /// <summary>
    /// The share of a day's income that a market trades. The first ones have few customers, or what missions bring would pay for
    /// a dozen city halls.
    /// </summary>
    static readonly Curve Trade = new((1, 0.07), (8, 0.08), (20, 0.3), (100, 0.3));

    public static double HallPrice(int level) => Pace.CoinADay(level) * Pace.DaysAt(level) * Thrift[level];

    /// <summary>Each level costs more than the one before.</summary>
    static int[] Prices(BuildingIdx building) => Curve.Rising(Enumerable.Range(1, Pace.MaxLevel + 1).Select(level => Price(building, level)));

    static double Price(BuildingIdx building, int level)
    {
        var share = HallPrice(level) * Shares[building].Coin / 100;
        return Math.Max(building == Temple ? Math.Min(share, Payback * Pace.TempleADay(level))
            : Houses.Contains(building) ? Math.Min(share, Payback * Pace.HouseADay(level)) : share, 10);
    }

    /// <summary>
    /// After so many days, houses and the temple have brought home what they have cost; a few more where prices have to rise. On
    /// the first evenings they need fewer.
    /// </summary>
    const double Payback = 7;

    /// <summary>
    /// What a hundred recruits eat, in every barracks: nobody who enlarges them pays for it with dearer soldiers. Armies grow,
    /// and hunger with them.
    /// </summary>
    public const int FoodForHundred = 65;

    /// <summary>A bank holds the income of a day and a half, and always more than the dearest building costs; a storehouse what a day's battles cost.</summary>
    static IEnumerable<VoGdSaveLimit> Stores(int[] levels, int[] hall)
    {
        var coin = Curve.Rising(levels.Select(level => Math.Max(8000 + 1000 * level, Math.Max(Pace.CoinADay(level + 1) * 1.5, hall[level] * 1.5))));
        var food = Curve.Rising(levels.Select(level => Math.Max(8000 + 3000 * level, Pace.FoodADay(level + 1) * 1.3)));
        var soldiers = Curve.Rising(levels.Select(level => 500.0 + 110 * level));
        var drafted = Curve.Rising(levels.Select(level => 60.0 + 30 * level));
        return levels.Select(level => new VoGdSaveLimit
        {
            idx = level + 1, Level = level, MaxCoin = coin[level], MaxFood = food[level],
            // Grain is harder to hide than coins.
            MaxSoldierCount = soldiers[level], FreeSoliderCount = drafted[level], CoinLootingRate = 0.03f, FoodLootingRate = 0.1f,
            MaxCoinLooting = coin[level] / 5, MaxFoodLooting = food[level] / 5,
            MaxCoinLootingLose = coin[level] / 100 * 3, MaxFoodLootingLose = food[level] / 10,
        });
    }
}
