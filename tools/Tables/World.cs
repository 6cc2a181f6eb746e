namespace Tamberlow.Sheets;

/// <summary>A city of the world map: whose it is at first, and how large.</summary>
public sealed class CityPlan
{
    public int idx, country, size;
}

/// <summary>The cities around the sea, their fields and mines, their merchants, and the harbours.</summary>
public static class World
{
    /// <summary>The cities up to this one belong to no nation. In the first everybody begins.</summary>
    const int LastFree = 2;

    /// <summary>Farms and mines around a city.</summary>
    const int Sites = 16;

    /// <summary>What a size of city offers: the levels of its people, food and coin that a site yields in ten minutes, and titles.</summary>
    sealed record Size(int From, int To, int Food, int Coin, int Titles, int Prosperity);

    static readonly Size[] Sizes =
    [
        new(1, 15, 40, 30, 5, 25), new(5, 40, 110, 60, 8, 50), new(15, 60, 140, 120, 12, 100), new(25, 80, 145, 220, 16, 200), new(35, 100, 150, 260, 20, 400),
    ];

    /// <summary>What owning a city gives its people: kind of strength and how much for each size.</summary>
    static readonly (int Type, int Value)[] Features = [(3, 5), (4, 5), (5, 5), (8, 5), (9, 5), (10, 5), (11, 3), (7, 1), (12, 2)];

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        yield return ("ecity.csv", Sheet.Of(written.Rows<CityPlan>("cities.csv").Select(City)));
        yield return ("eresourceproduct.csv", Sheet.Of(Enumerable.Range(0, Sites).Select(site => new VoGdResourceProduct
        {
            idx = site + 1, FarmProductPN = Wealth(site), MineProductPN = Wealth(site), MineImageIndex = 1 + site % 4 * 2 / 3,
            FarmImagIndex = 1 + site % 4 * 2 / 3,
        })));
        yield return ("edispatchdealer.csv",
            Sheet.Of(from smithy in written.Rows<SmithyPlan>("smithies.csv")
                from type in Enumerable.Range(1, 6)
                from rank in Enumerable.Range(1, VoGdDispatchDealer.Ranks)
                select Dealer(smithy, type, rank)));
    }

    /// <summary>What is farther away has stronger guards, and is a little richer.</summary>
    static float Wealth(int site) => 1 + 0.5f * (site % 4) + 0.1f * (site / 4);

    /// <summary>The grade of what a merchant of each rank finds, sometimes one better: at first, and where everybody wears finer things.</summary>
    static readonly (int Plain, int Fine)[] Finds = [(0, 2), (2, 3), (3, 4), (5, 5)];

    /// <summary>What he asks for a find of each grade, in collections of taxes.</summary>
    static readonly double[] Prices = [0.15, 0.225, 0.325, 0.5, 0.75, 1.1];

    /// <summary>The first smithy whose plain pieces nobody needs any more.</summary>
    const int FineSmithy = 4;

    static VoGdCity City(CityPlan plan)
    {
        var isFree = plan.idx <= LastFree;
        var size = Sizes[isFree ? 0 : plan.size];
        var (feature, value) = isFree ? default : Features[plan.idx % Features.Length];
        return new()
        {
            idx = plan.idx, Name = $"CITY_{plan.idx:D4}_NAME", ECityTypeID = isFree ? 1 : 2 + plan.idx % 5, ECountryTypeID = plan.country,
            Prosperity = size.Prosperity, CityPrices = 100, LevelMinimum = size.From, LevelLimit = size.To, BattleLossRate = 0.03f, MaxTitleID = size.Titles,
            FarmCount = Sites, FoodProductValue = size.Food, MineCount = Sites, CoinProductValue = size.Coin, OccupationTime = 480, MigrationTime = 60,
            EBattleArmyID = Stages.ArmyId(Math.Min(size.From + plan.idx % 5, Stages.Cities), Stages.ArmiesACity), IsInvestment = isFree ? 0 : 1,
            EFeatureTypeID = feature, FeatureValue = value * plan.size, FeatureKey = feature == 0 ? "" : $"CITYFEATURE_{feature:D2}",
        };
    }

    /// <summary>
    /// Merchants of six trades, two each for weapons and armour, for shoes and cloaks, for rings and standards; the better the merchant,
    /// the finer the pieces, and the best know where masterworks are. To a greater city come those who know a newer smithy. What
    /// they find sells for less than they cost.
    /// </summary>
    static VoGdDispatchDealer Dealer(SmithyPlan smithy, int type, int rank)
    {
        int[] pieces = type switch { 1 => [1, 2, 3, 4], 2 => [4, 4, 1, 2], 3 => [5, 5, 5, 6], 4 => [6, 6, 6, 5], 5 => [7, 7, 7, 8], _ => [8, 9, 10, 7] };
        var grade = smithy.idx < FineSmithy ? Finds[rank - 1].Plain : Finds[rank - 1].Fine;
        int Item(int place) => Wares.Piece(smithy.idx, pieces[place % 4], grade + place / 4);
        float Rate(int place) => place < 4 ? 0.2f : 0.05f;
        return new()
        {
            idx = (smithy.idx - 1) * 100 + type * 10 + rank, Name = $"DEALER_{type}_NAME_TEXT", EDealerTypeID = type, DealerLevel = rank,
            NeedCoin = Curve.Round(Pace.Tax(smithy.wearLevel) * Prices[grade]),
            EItemID1 = Item(0), EItemID2 = Item(1), EItemID3 = Item(2), EItemID4 = Item(3),
            EItemID5 = Item(4), EItemID6 = Item(5), EItemID7 = Item(6), EItemID8 = Item(7),
            ItemRate1 = Rate(0), ItemRate2 = Rate(1), ItemRate3 = Rate(2), ItemRate4 = Rate(3),
            ItemRate5 = Rate(4), ItemRate6 = Rate(5), ItemRate7 = Rate(6), ItemRate8 = Rate(7),
        };
    }
}
