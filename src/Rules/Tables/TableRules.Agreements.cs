/*
 * Compares numbers that are written down twice: in a table and again in another table, in a
 * constant, or in the wording of texts. Levels, Words and Locks only gather the values along with
 * the place they come from. Agreements turns these into pairs of a verdict and a message, and adds
 * checks that look a row of one table up in another. Broken runs Agreements with the other groups
 * of rules and keeps the messages whose verdict is false.
 */
namespace Tamberlow.Data;

// What stands in two places must be the same there.
static partial class TableRules
{
    /// <summary>
    /// The highest EVIPID that a row from Locks may carry: 2 still holds, 3 is reported.
    /// </summary>
    const int Passes = 2;

    /// <summary>
    /// What texts say: when the armies of the seasons' roads rest once more, what charges take off a camp's walls, and how much
    /// food and coin the shop delivers.
    /// </summary>
    static readonly (SeasonIdx Season, int Hour)[] Evenings = [(SeasonIdx.Fall, 17), (SeasonIdx.Winter, 20)];
    /// <summary>
    /// The place in the list picks the row: the first number is compared with GetBombData(1), the
    /// second with GetBombData(2), so the order must follow the ids. A missing row counts as 0 and
    /// is reported.
    /// </summary>
    static readonly int[] Charges = [30, 60, 100];
    /// <summary>
    /// Looked up by product name, so the order is free. A product that the shop lacks counts as 0
    /// and is reported like a wrong amount.
    /// </summary>
    static readonly (string Product, int Amount)[] Stores =
    [
        ("granary_1", 1_500), ("granary_12", 4_000), ("granary", 10_000), ("granary_30", 30_000),
        ("purse_1", 1_500), ("purse_12", 4_000), ("purse", 10_000), ("purse_30", 40_000),
    ];

    /// <summary>
    /// The ascension levels are counted from 0 for as long as grade 1 has a price, so grade 1
    /// decides how far grades 2 and 3 must reach; a price that is missing there fails like one from
    /// another row. A beast may have two equal chests only if ItemRate1 is at least 1. Words are
    /// compared exactly, as doubles: 0.1f widens to about 0.10000000149, so a plain 0.1 would be
    /// another number.
    /// </summary>
    static IEnumerable<(bool Holds, string Otherwise)> Agreements(GameDataManager game) =>
    [
        .. Levels(game)
            .Select(twice => (twice.Told == game.GetFeatureUnlockLevel(twice.Feature),
                $"{twice.Where} is {twice.Told}, but {twice.Feature} opens at level {game.GetFeatureUnlockLevel(twice.Feature)}")),
        .. Words(game).Select(told => (told.Now == told.InTexts, $"{told.Where} is {told.Now}, but texts say {told.InTexts}")),
        .. Locks(game).Select(row => (row.Needed <= Passes, $"{row.File}: row {row.Id} asks for {row.Needed} passes; there are {Passes}")),
        .. from level in Enumerable.Range(0, int.MaxValue).TakeWhile(level => game.GetAscensionSpendData(1, level) != null)
            from grade in new[] { 1, 2, 3 }
            select (game.GetAscensionSpendData(grade, level) is { } price && (price.Grade, price.Level) == (grade, level),
                $"eascensioncost.csv: level {level}, grade {grade} stands in another row"),
        .. game.GetBattleBosses()
            .Select(beast => (beast.EItemID[0] != beast.EItemID[1] || beast.ItemRate1 >= 1, $"ebattleboss.csv: the chests of beast {beast.idx} are the same")),
        .. game.GetBattleBosses().SelectMany(beast => game.GetBossArmy(beast.idx)!.listbattleamryid)
            .Concat(game.GetHarborList().SelectMany(harbour => game.GetHarborNPC(harbour.idx)!.ListBattleNPCID))
            .Select(army => (game.GetBattleNpcReadonly(army) != null, $"ebattlenpc.csv: army {army} of a beast or a harbour is missing")),
        .. from product in game.Shop.GetAllData()
            where (SHOP_ITEMTYPE)product.type is SHOP_ITEMTYPE.LOGIN_VALUE or SHOP_ITEMTYPE.LOGIN_PREMIUM
            select (game._item.GetDailyLoginBonusData(product.type - (int)SHOP_ITEMTYPE.LOGIN_VALUE + 1) == product.reward_id,
                $"eloginbonus.csv: {product.productid} brings another box every morning than its card says"),
    ];

    /// <summary>
    /// Told must equal the unlock level of Feature exactly; opening later than the feature is as
    /// wrong as opening earlier. Each season event gives an entry of its own, so one odd row is
    /// reported alone. Without a senate page the level counts as 0.
    /// </summary>
    static IEnumerable<(string Where, int Told, string Feature)> Levels(GameDataManager game) =>
    [
        ("colosseumconfig.csv: JoinLevel", game.ArenaConfig().JoinLevel, "ARENA"), ("colonyconfig.csv: NeedLevel", game.GetColonyConfig().NeedLevel, "COLONY"),
        ("worldconfig.csv: FarmOpenLevel", game.GetWorldConfig().FarmOpenLevel, "FARM"),
        ("worldconfig.csv: MineOpenLevel", game.GetWorldConfig().MineOpenLevel, "MINE"),
        .. game._seasonTable.Events.Select(day => ("eseasonevent.csv: Level", day.Level, "SEASONEVENTS")),
        ("uilargepopup.csv: the senate's Level", game.GetLargePopConfigData((int)TabIdx.MissionHardTap)?.Level ?? 0, "SENATE"),
    ];

    /// <summary>Numbers that help pages and messages write out.</summary>
    static IEnumerable<(string Where, double Now, double InTexts)> Words(GameDataManager game) =>
    [
        ("worldconfig.csv: DonationFameRate", game.GetWorldConfig().DonationFameRate, 0.1f),
        ("worldconfig.csv: DayConquestCount", game.GetWorldConfig().DayConquestCount, 3),
        ("colosseumconfig.csv: BattleCount", game.ArenaConfig().BattleCount, 10),
        .. game.GetSuspensionList().Zip([8, 24, 72], (peace, hours) => ("esuspension.csv: Hour", (double)peace.Hour, (double)hours)),
        ("playerconfig.csv: DevelopBuildingCount", game.GetPlayerConfig()!.DevelopBuildingCount, 2),
        ("questconfig.csv: MaxSenateQuestCount", game.GetQuestConfig().MaxSenateQuestCount, 3),
        ("efeatureLimit.csv: EXCHANGE", game.GetFeatureUnlockLevel("UI_GENERAL_EXCHANGE"), 20),
        ("efeatureLimit.csv: COLONY", game.GetFeatureUnlockLevel("COLONY"), 25),
        ("efeatureLimit.csv: WINTEREVENT", game.GetFeatureUnlockLevel("WINTEREVENT"), 40),
        ("efeatureLimit.csv: REINCARNATE", game.GetFeatureUnlockLevel(FeatureLevelLimit.REINCARNATE), 51),
        ("efeatureLimit.csv: LAURELS", game.GetFeatureUnlockLevel("LAURELS"), 37), ("efeatureLimit.csv: HARDMAP", game.GetFeatureUnlockLevel("HARDMAP"), 34),
        .. Evenings.Select(evening => ($"eseason.csv: EBattleArmyResetTime2 of season {(int)evening.Season}",
            (double)(game.GetSessionData((int)evening.Season)?.EBattleArmyResetTime2 ?? 0), (double)evening.Hour)),
        .. Charges.Select((walls, kind) =>
            ($"eexplosive.csv: DecreaseDefence of {kind + 1}", (double)(game.GetBombData(kind + 1)?.DecreaseDefence ?? 0), (double)walls)),
        .. Stores.Select(sold =>
            ($"epoint.csv: reward_num of {sold.Product}", (double)(game.Shop.GetItem(sold.Product)?.reward_num ?? 0), (double)sold.Amount)),
    ];

    /// <summary>
    /// Brings three tables with a pass column into one shape, so that a single comparison with
    /// Passes serves them. Another table with such a column needs only a line here.
    /// </summary>
    static IEnumerable<(string File, int Id, int Needed)> Locks(GameDataManager game) =>
    [
        .. game.GetSpendPointTrainingTypeData().Select(row => ("etrainingtype.csv", row.idx, row.EVIPID)),
        .. game.GetAllTrainingTimeData().Select(row => ("etrainingtime.csv", row.idx, row.EVIPID)),
        .. game.GetHeroResetStatData().Select(row => ("eheroresetstat.csv", row.idx, row.EVIPID)),
    ];
}
