/*
 * Holds the settings of worldconfig.csv as one record that is read when DaoGdWorldConfig is
 * constructed. Every caller of GetWorldConfig receives the same object, so a write to one of its
 * fields would be seen by all the others.
 */
namespace Tamberlow.Data;

/// <summary>Prices, waiting times and limits that hold for everybody.</summary>
public sealed class VoGdWorldConfig
{
    public int idx, MaxReinforcement, MaxChangeStatValue, MinChangeStatValue;
    public float MinFoodPrice, MaxFoodPrice, MaxChangeFoodPrice, MinChangeFoodPrice, MinPrices, MaxPrices, MaxChangePrices, MinChangePrices;
    public int BattleWaittingTimePoint;
    public float ExpIncreasePoint, BuildingWaittingTimePoint, ResearchWaittingTimePoint;
    public int TrainingFinishPoint;
    public float TaxWaittingTimePoint;
    public int RefreshTime, ExpIncreaseWaittingTime, GuildCreateCostGold, GuildCreateCostCoin;
    public float PartsDownGradeRate, TradePN;
    public int TraderDefaultProfit, ItemStorageTime, ReinforcementWaittingTime;
    public float BuildingUpgradeCountIncreaseWaittingTimeRate, ResearchUpgradeCountIncreaseWaittingTimeRate, DonationFameRate;
    public int DonationWaittingTime;
    public float ReinforcementWaittingTimePoint, DispatchWaittingTimePoint;
    public int FirstTime, ForcingTradePoint, FarmOpenLevel, MineOpenLevel, SanateQuestListResetPoint, SanateQuestClearPoint;
    /// <summary>
    /// The attribute names the csv column, which differs from the field; renaming the field is
    /// harmless to loading as long as the attribute keeps the column's name.
    /// </summary>
    [Column("FreeDraftCount")] public int DailyFreeDraftCount;
    public float DraftWaittingTime;
    /// <summary>
    /// The space at the end of the column name belongs to the name. Trimming it here without
    /// changing the csv header would break the link between the two; the same goes for ddddd below.
    /// </summary>
    [Column("WaitingTimeNPCBattle ")] public int ccccc;
    public int FoodCollectWaittingTime, ServerChatPoint, DayConquestCount;
    [Column("WaitingTimePlayerBattle ")] public int ddddd;
    public float MakeShipWaittingTimePoint;
    public int DispatchWaittingTimeDefaultTime, maxDispatchTime, BattleBuffNeedPoint;
    public float MigrationTimePoint;
    public int ReinforcmentTime, TrainingTime, ResearchTime, BattleTime, MigrationPoint, DispatchMoveDealerPoint, AwakeningCount;
    public float ReinforcementAddRate145, BattleHeroStatRate;
    public int ForceAttackCountElite, ForceAttackCountBoss, MaxBarTalkingCount, LimitLevelEnterBar;
    public float DecreaseRateBattleWaittingTime;
    public int HeroAddExp1Point, HeroAddExp10Point, ResetHeroScoutPoint, ChangeHeroSoliderPoint, ChangeHeroPotenPoint, PvpBattleSkippable;
    public int DispatchNewDealerPoint, MaxHeroExpUpCount, MaxLengthMailTitle, MaxLengthMailContent;
}

public sealed class DaoGdWorldConfig(TableSource tables)
{
    /// <summary>
    /// Record gives a single object where Rows gives a list, so there is no idx to look up and
    /// GetWorldConfig has no null case.
    /// </summary>
    readonly VoGdWorldConfig _wConfData = tables.Record<VoGdWorldConfig>("worldconfig.csv");

    public VoGdWorldConfig GetWorldConfig() => _wConfData;
}
