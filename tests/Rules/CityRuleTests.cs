/*
 * Pins down the arithmetic of city rules: building and research times, prices, taxes, banquets,
 * gems and harvests. Rules that look rows up run against one shared set of tiny tables, while
 * those that need a single row get an object built in place. The numbers are chosen so that
 * rounding, the order of steps and the first surcharge each show in a result. Nothing here changes
 * the shared tables, so the tests do not depend on their order.
 */
namespace Tamberlow.Rules.Tests;

public sealed class CityRuleTests
{
    /// <summary>
    /// Every kind of building or research gets the same value within a row, so the results depend
    /// on level and count, not on the kind asked for. Times are in minutes. Building rows begin at
    /// level 1, research rows at level 0.
    /// </summary>
    static readonly GameDataManager Tables = SmallTables.Of(
        ("worldconfig.csv", """
            BuildingUpgradeCountIncreaseWaittingTimeRate,ResearchUpgradeCountIncreaseWaittingTimeRate,BuildingWaittingTimePoint,BattleWaittingTimePoint,ResearchWaittingTimePoint
            0.1,0.25,1.5,2,0.5
            """),
        ("ebuildingdevelopcoin.csv",
            $"idx,Level,{Columns("EBuildingDevelopCoin", DaoGdBuilding.Kinds)}\n1,1,{Cells(100, DaoGdBuilding.Kinds)}\n2,2,{Cells(200, DaoGdBuilding.Kinds)}"),
        ("ebuildingdeveloptime.csv",
            $"idx,Level,{Columns("EBuildingDevelopTime", DaoGdBuilding.Kinds)}\n1,1,{Cells(5, DaoGdBuilding.Kinds)}\n2,2,{Cells(10, DaoGdBuilding.Kinds)}"),
        ("eresearchdeveloptime.csv",
            $"idx,Level,{Columns("Research", DaoGdResearch.Kinds)}\n1,0,{Cells(2, DaoGdResearch.Kinds)}\n2,1,{Cells(3, DaoGdResearch.Kinds)}"));

    static string Columns(string name, int count) => string.Join(',', Enumerable.Range(1, count).Select(n => $"{name}{n}"));
    static string Cells(int value, int count) => string.Join(',', Enumerable.Repeat(value, count));

    /// <summary>
    /// The tenth is added before the minutes are cut to whole ones: level 1 with one begun is 5 *
    /// 1.1 = 5.5, hence 5 minutes or 300 seconds.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 10 * 60)]
    [InlineData(2, 1, 11 * 60)]
    [InlineData(2, 2, 12 * 60)]
    [InlineData(1, 1, 5 * 60)] // of 5.5 minutes the whole ones
    public void Each_further_building_of_the_day_takes_a_tenth_longer(int level, int begunToday, int seconds) =>
        Assert.Equal(seconds, Tables.GetBuildingSeconds((int)BuildingIdx.Bank, level, begunToday));

    /// <summary>
    /// Level 0 has no row of its own and is charged like level 1.
    /// </summary>
    [Theory]
    [InlineData(0, 100), InlineData(1, 100), InlineData(2, 200)]
    public void A_building_costs_what_its_level_asks_for(int level, int coin) => Assert.Equal(coin, Tables.GetBuildingPrice((int)BuildingIdx.Bank, level));

    /// <summary>
    /// Unlike building times, these keep parts of a minute: 3 * 1.25 = 3.75 minutes are 225
    /// seconds. The level is the one already reached, so 0 reads the 2-minute row, and 2 * 1.5
    /// gives 180 seconds.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 180)]
    [InlineData(1, 1, 225)]
    [InlineData(0, 2, 180)]
    public void Each_further_research_of_the_day_takes_a_quarter_longer(int level, int doneToday, int seconds) =>
        Assert.Equal(seconds, Tables.GetResearchSeconds(7, level, doneToday));

    /// <summary>
    /// Without a laboratory the answer is BuildingLevel, 5. With one of level 5 the cases follow
    /// BuildingLevelPN for the level to come: (0 + 1) * 2 = 2 and (3 + 1) * 2 = 8.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 5), InlineData(0, 5, 2), InlineData(3, 5, 8)]
    public void A_laboratory_must_grow_with_what_is_researched(int level, int laboratory, int needed) =>
        Assert.Equal(needed, new VoGdResearch { BuildingLevel = 5, BuildingLevelPN = 2 }.GetLaboratory(level, laboratory));

    /// <summary>
    /// Both the minutes and the product are cut down, and building and battle then add one: 180
    /// seconds are 3 * 1.5 = 4.5, so 4 + 1 = 5. Research adds nothing, so its last 59 seconds are
    /// free.
    /// </summary>
    [Theory]
    [InlineData(WaittingTimeType.Build, 59, 1, 1005)]
    [InlineData(WaittingTimeType.Build, 180, 5, 1005)]
    [InlineData(WaittingTimeType.Battle, 120, 5, 1001)]
    [InlineData(WaittingTimeType.Technical, 59, 0, 1002)]
    [InlineData(WaittingTimeType.Technical, 240, 2, 1002)]
    public void Ending_a_wait_costs_gold_for_its_whole_minutes(WaittingTimeType type, int seconds, int gold, int item) =>
        Assert.Equal((gold, item), Tables.GetPriceOfEnd(type, seconds));

    static readonly VoGdTaxTable Tax = new()
    {
        PersonCount = 100, LevelProductValue = 10, Prosperity = 0.5f, TempleLevelEffect = 0.1f, CityLoyalty = 0.01f, ReceiveJewelryRate1 = 5,
        TheaterReceiveJewelryRate1 = 1, TheaterReceiveJewelryRate1Cash = 2, PublicOpinionCountRate = 5, PublicOpinionPointRate = 10, TheaterLoyaltyFoodPN = 3,
        TheaterLoyaltyFoodIncrease = 2,
    };

    /// <summary>
    /// From a base of 100, five houses add 5 * 10, two temple levels multiply by 1.2, and loyalty
    /// counts a hundredth per point, so 50 halves the sum.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100, 100), InlineData(5, 0, 100, 150), InlineData(0, 2, 100, 120), InlineData(0, 0, 50, 50)]
    public void Houses_temple_and_loyalty_make_the_taxes(int houses, int temple, int loyalty, float coin) =>
        Assert.Equal(coin, Tax.GetTaxes(0, 0, houses, temple, loyalty), 3);

    /// <summary>
    /// The city's help is 200 * 40 % * Prosperity 0.5 = 40, and the guild's 7 is added as it is,
    /// which makes 147.
    /// </summary>
    [Fact]
    public void A_rich_city_and_the_guild_help() => Assert.Equal(100 + 200 * 0.4f * 0.5f + 7, Tax.GetTaxes(Tax.GetHelp(200, 40), 7, 0, 0, 100), 3);

    /// <summary>
    /// Both begin at one and grow by whole steps: 20 baths give 1 + 20 / 5 = 5 banquets and 1 + 20
    /// / 10 = 3 loyalty, while 4 baths reach neither step.
    /// </summary>
    [Theory]
    [InlineData(4, 1, 1), InlineData(5, 2, 1), InlineData(20, 5, 3)]
    public void Greater_baths_hold_more_banquets_that_bring_more(int baths, int banquets, int loyalty) =>
        Assert.Equal((banquets, loyalty), (Tax.GetBanquets(baths), Tax.GetMostLoyalty(baths)));

    /// <summary>
    /// At level 10 the first costs 10 * 3 = 30 and each one already given adds 10 * 2. Two after
    /// the first are therefore 50 + 70 = 120, priced one by one.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 30), InlineData(2, 1, 70), InlineData(1, 2, 120), InlineData(1, 0, 0)]
    public void Each_banquet_of_a_day_costs_more(int given, int count, int exploit) => Assert.Equal(exploit, Tax.GetPriceOfBanquets(level: 10, given, count));

    /// <summary>
    /// Both start from 5. Ten levels add 1 each, or 2 each when forced.
    /// </summary>
    [Fact]
    public void Gold_and_baths_find_more_gems() =>
        Assert.Equal((15, 25), (Tax.GetGemChances(10, isForced: false).First, Tax.GetGemChances(10, isForced: true).First));

    /// <summary>
    /// Parts of a coin are dropped, 13.5 to 13. In the last case 20,000,000 * 250 exceeds an int,
    /// so the product must not be formed in 32 bits.
    /// </summary>
    [Theory]
    [InlineData(1_234, 150, 1_851), InlineData(9, 150, 13)]
    [InlineData(20_000_000, 250, 50_000_000)]
    public void A_collection_for_gold_brings_more(int taxes, int percent, int coin) =>
        Assert.Equal(coin, new VoGdSpendTable { ForcedTaxIncreaseCoinRate = percent }.GetForcedTaxes(taxes));

    [Theory]
    [InlineData(true, 1, 36)] // 12.5 in each of three carts, of which whole ones count
    [InlineData(true, 2, 18)]
    [InlineData(false, 2, 75)]
    public void A_poor_season_is_felt_on_farms_only(bool isFarm, int season, int harvest)
    {
        var tables = SmallTables.Of(
            SmallTables.Table("eseason.csv", new VoGdSeason { idx = 1, FoodProductRate = 1 }, new VoGdSeason { idx = 2, FoodProductRate = 0.5f }));
        var site = new VoGdResourceProduct { FarmProductPN = 1.25f, MineProductPN = 2.5f };
        var cart = site.GetCart(new() { FoodProductValue = 10, CoinProductValue = 10 }, isFarm);
        // The guild's share comes after the cut to whole units: 12 * 3 * 2 = 72, where doubling
        // 12.5 first would give 75.
        Assert.Equal((harvest, harvest * 2), (tables.GetHarvest(3, cart, isFarm, season, ofGuild: 0), tables.GetHarvest(3, cart, isFarm, season, ofGuild: 1)));
    }
}
