/*
 * Keeps the rights of each pass type and can add one set of rights to another. DaoGdVIP reads the
 * rows once and hands out its own objects, not copies. Merge writes into the object it is called
 * on, so a row from the table must go through Copy first, or the table itself would change for
 * every later lookup.
 */
namespace Tamberlow.Data;

/// <summary>What the base account (pass type 1) and the two passes (2 and 3) allow.</summary>
[Strict]
public sealed class VoGdVIP
{
    public int idx, PassType, IsForcedTrade, GuaranteedReinforcement, BuildingProgressCount, TrainingProgressCount, ETrainingTimeID;
    public int MaxTaxCount, MaxForcedTaxCount, MaxBuyMilitaryCommand, ETrainingTypeID, EHeroResetStatID;
    public float PvpRaidFoodBonus, PvpRaidCoinBonus;
    public int PveBattleSkipNormal, PveBattleSkipElite, PveBattleSkipBoss;
    public double LootingP2EPointRate { get; set; }
    public int MaxLootingP2EPoint, MaxDayLootingP2EPoint, MaxExchangeP2EPoint, MinExchangeP2EPoint, ExchangeP2EPoint, MaxP2EPoint;
    public int ExchangeRelicUnit, ExchangeP2EPointCoin;

    /// <summary>
    /// A shallow clone is enough here, because the members are all plain numbers and nothing stays
    /// shared with the source.
    /// </summary>
    public VoGdVIP Copy() => (VoGdVIP)MemberwiseClone();

    /// <summary>Adds a pass to the account: its rights come on top, its exchange rules replace the old ones.</summary>
    public void Merge(VoGdVIP pass)
    {
        // Sums come out the same in whatever order passes are merged. The training and reset ids
        // are added too, so a pass row holds the step to add: 1 on the account and 2 on the pass
        // give 3.
        IsForcedTrade += pass.IsForcedTrade;
        GuaranteedReinforcement += pass.GuaranteedReinforcement;
        BuildingProgressCount += pass.BuildingProgressCount;
        TrainingProgressCount += pass.TrainingProgressCount;
        ETrainingTimeID += pass.ETrainingTimeID;
        MaxTaxCount += pass.MaxTaxCount;
        MaxForcedTaxCount += pass.MaxForcedTaxCount;
        MaxBuyMilitaryCommand += pass.MaxBuyMilitaryCommand;
        ETrainingTypeID += pass.ETrainingTypeID;
        EHeroResetStatID += pass.EHeroResetStatID;
        PvpRaidFoodBonus += pass.PvpRaidFoodBonus;
        PvpRaidCoinBonus += pass.PvpRaidCoinBonus;
        PveBattleSkipNormal += pass.PveBattleSkipNormal;
        PveBattleSkipElite += pass.PveBattleSkipElite;
        PveBattleSkipBoss += pass.PveBattleSkipBoss;

        // These values are overwritten, so the pass merged last decides them; idx stays that of
        // the account.
        PassType = pass.PassType;
        LootingP2EPointRate = pass.LootingP2EPointRate;
        MaxLootingP2EPoint = pass.MaxLootingP2EPoint;
        MaxDayLootingP2EPoint = pass.MaxDayLootingP2EPoint;
        MaxExchangeP2EPoint = pass.MaxExchangeP2EPoint;
        MinExchangeP2EPoint = pass.MinExchangeP2EPoint;
        ExchangeP2EPoint = pass.ExchangeP2EPoint;
        MaxP2EPoint = pass.MaxP2EPoint;
        ExchangeRelicUnit = pass.ExchangeRelicUnit;
        ExchangeP2EPointCoin = pass.ExchangeP2EPointCoin;
    }
}

public sealed class DaoGdVIP(TableSource tables)
{
    readonly List<VoGdVIP> _list = tables.Rows<VoGdVIP>("evip.csv", (row, csv) => row.LootingP2EPointRate = csv.GetDouble("LootingP2EPointRate"));

    public List<VoGdVIP> GetAllVIPData() => _list;
    /// <summary>
    /// A level above the number of rows gets the last row: with three rows, 5 gives the third.
    /// Otherwise PassType must match exactly, and 0 gives null unless a row has it.
    /// </summary>
    public VoGdVIP? GetVIPByLevel(int level) => _list.Count < level ? _list.LastOrDefault() : _list.Find(v => v.PassType == level);
}
