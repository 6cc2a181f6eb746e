/*
 * Pins down what gold buys and who is let in: moves, battles, orders, extra places, ended waits,
 * city entry, guild help and the rights of passes. Nearly all of it is read from one shared set of
 * small tables. Rows of the spending table carry no index and are found by position, counted from
 * what a player has already bought or fought. Neighbouring rows therefore hold different prices,
 * so that a lookup one row off fails.
 */
namespace Tamberlow.Rules.Tests;

public sealed class PriceTests
{
    static readonly GameDataManager Tables = SmallTables.Of(
        ("worldconfig.csv",
            "MigrationTimePoint,ForceAttackCountElite,ForceAttackCountBoss,DispatchWaittingTimePoint,BuildingWaittingTimePoint\n0.5,3,2,2,0.25"),
        ("playerconfig.csv", "DevelopBuildingCount,DevelopTrainingCount,InventoryCount,MaxInventoryCount\n2,1,16,32"),
        ("espendtable.csv", """
            MilitaryCommandGold,ForceAttackPoint,ForceAttackPointElite,ForceAttackPointBoss,AddDevelopBuildingCount,AddDevelopTrainingCount,AddInventoryCountCoin
            5,10,20,30,100,200,1000
            7,11,21,31,150,250,2000
            9,12,22,32,0,-1,3000
            """),
        ("ecitytype.csv", "idx,IsFormer\n1,1\n2,0"),
        ("eguildresearch.csv", "idx,ResearchPN,NeedGuildLevel,DefaultPN\n1,0,0,0\n4,0.5,3,1"),
        SmallTables.Table<VoGdVIP>("evip.csv",
            new() { PassType = 1, MaxTaxCount = 3, MaxP2EPoint = 10 }, new() { PassType = 2, MaxTaxCount = 1, BuildingProgressCount = 1, MaxP2EPoint = 20 },
            new() { PassType = 3, MaxTaxCount = 2, MaxP2EPoint = 30 }));

    static readonly VoGdCity Town = new() { ECityTypeID = 2, LevelMinimum = 10, LevelLimit = 20 };

    /// <summary>
    /// Half a gold a minute, rounded up: 60 seconds are 0.5 and cost 1, 180 are 1.5 and cost 2. Two
    /// gold cover 240 seconds, so 241 cost 3.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(60, 1), InlineData(180, 2), InlineData(181, 2), InlineData(241, 3)]
    public void Moving_before_the_oxen_have_rested_costs_gold_for_every_minute(float seconds, int gold) => Assert.Equal(gold, Tables.GetPriceOfMove(seconds));

    /// <summary>
    /// Both bounds, 10 and 20, still belong to the city. The third refusal is for somebody who fits
    /// now but would be too high at the level to come.
    /// </summary>
    [Theory]
    [InlineData(15, 15, null), InlineData(21, 21, "ERROR_70706"), InlineData(9, 9, "ERROR_70707"), InlineData(20, 21, "ERROR_70708"), InlineData(20, 20, null)]
    public void A_city_takes_in_those_of_its_size(int level, int levelToCome, string? refusal) => Assert.Equal(refusal, Town.GetRefusal(level, levelToCome));

    /// <summary>
    /// Type 1 is marked IsFormer and ignores the holder. For type 2, holder 0 lets everybody in,
    /// but null keeps the city shut.
    /// </summary>
    [Theory]
    [InlineData(1, 3, true), InlineData(2, 3, false), InlineData(2, 1, true), InlineData(2, 0, true), InlineData(2, null, false)]
    public void Cities_are_open_to_their_own_nation_and_those_of_the_old_lords_to_all(int type, int? holder, bool isOpen) =>
        Assert.Equal(isOpen, Tables.IsOpenTo(new() { ECityTypeID = type }, 1, holder));

    /// <summary>
    /// Common armies take their row from the last argument, the others from the second. The first
    /// case has 2 and 1 there and must cost 11, not 12.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 1, 11), InlineData(VoGdBattleArmy.Elite, 1, 0, 21), InlineData(VoGdBattleArmy.Lord, 1, 2, 31)]
    public void Common_armies_get_dearer_together_and_strong_ones_each_by_itself(int type, int against, int common, int gold) =>
        Assert.Equal(gold, Tables.GetPriceOfBattle(type, against, common));

    /// <summary>
    /// Null means that there is no limit, not that none may be fought.
    /// </summary>
    [Fact]
    public void Only_strong_armies_are_fought_for_gold_a_limited_number_of_times() =>
        Assert.Equal([null, 3, 2], new[] { 1, VoGdBattleArmy.Elite, VoGdBattleArmy.Lord }.Select(type => Tables.GetMostPaidBattles(type)));

    [Fact]
    public void Each_order_and_each_place_costs_more_than_the_last()
    {
        // Several orders are summed row by row: two after the first cost 7 + 9 = 16. A negative
        // count costs nothing.
        Assert.Equal((5, 16, 0), (Tables.GetPriceOfOrders(0, 1), Tables.GetPriceOfOrders(1, 2), Tables.GetPriceOfOrders(1, -1)));
        // The counts include what every player starts with, 2 builders and 1 trainer in
        // playerconfig.csv, so exactly that many leads to the first row.
        Assert.Equal((100, 150), (Tables.GetNextBuilders(2)!.AddDevelopBuildingCount, Tables.GetNextBuilders(3)!.AddDevelopBuildingCount));
        Assert.Equal((200, 250), (Tables.GetNextTrainers(1)!.AddDevelopTrainingCount, Tables.GetNextTrainers(2)!.AddDevelopTrainingCount));
        // Places come in rows of eight beyond the first 16, so 24 leads to the second price. At
        // 32, MaxInventoryCount, no further row is offered although the table has one more price.
        Assert.Equal((1000, 2000), (Tables.GetNextRow(16)!.AddInventoryCountCoin, Tables.GetNextRow(24)!.AddInventoryCountCoin));
        Assert.Equal((true, false), (Tables.HasNextRow(24), Tables.HasNextRow(32)));
    }

    /// <summary>
    /// Below NeedGuildLevel 3 the help is 0 whatever the research level. From there on it is
    /// DefaultPN + level * ResearchPN, as in 1 + 5 * 0.5 = 3.5.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 0), InlineData(3, 1, 1.5), InlineData(3, 5, 3.5)]
    public void A_guilds_research_helps_from_the_level_that_opens_it(int guild, int level, float help) =>
        Assert.Equal(help, Tables.GetGuildHelp(GuildTech.Farms, guild, level));

    /// <summary>
    /// The row of PassType 1 counts for everybody. Builders and taxes are summed, 3 + 1 + 2 = 6
    /// with both passes, but laurels are taken from the last row that applies, so 30 and not 60.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0, 3, 10), InlineData(true, false, 1, 4, 20), InlineData(false, true, 0, 5, 30), InlineData(true, true, 1, 6, 30)]
    public void Passes_add_their_rights_and_the_last_one_says_how_many_laurels_there_are(bool korvant, bool p2e, int builders, int taxes, int laurels)
    {
        var rights = Tables.GetRights(korvant, p2e);
        Assert.Equal((builders, taxes, laurels), (rights.BuildingProgressCount, rights.MaxTaxCount, rights.MaxP2EPoint));
    }

    /// <summary>
    /// Trade costs 2 * 2 = 4 for two whole minutes and nothing below one. Building adds one to the
    /// cut product: 20 * 0.25 + 1 = 6.
    /// </summary>
    [Theory]
    [InlineData(WaittingTimeType.Trade, 179, 4, 0), InlineData(WaittingTimeType.Trade, 59, 0, 0),
        InlineData(WaittingTimeType.Build, 59, 1, 1005), InlineData(WaittingTimeType.Build, 1_230, 6, 1005)]
    public void Sailors_are_woken_for_gold_by_the_minute_and_builders_want_something_for_the_last_one(WaittingTimeType type, int seconds, int gold, int item) =>
        Assert.Equal((gold, item), Tables.GetPriceOfEnd(type, seconds));
}
