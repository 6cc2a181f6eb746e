/*
 * Loads the reward steps once, when DaoGdBattlePassReward is constructed, and hands out that one
 * list. Its rows are shared, so a change made by one caller is seen by the others.
 */
namespace Tamberlow.Data;

/// <summary>One step of a season's pass.</summary>
[Strict]
public sealed class VoGdBattlePassReward
{
    [Column("idx")] public int Idx;
    public int SeasonID, PassType;
    [Column("Point")] public int PassPoint;
    public int RewardStep;
    [Column("RewardType{0}")] public int[] RewardType = new int[5];
    [Column("RewardID{0}"), ItemOf("RewardType{0}")] public int[] RewardsID = new int[5];
    [Column("RewardNum{0}")] public int[] RewardCount = new int[5];

    /// <summary>
    /// Set by the loader's row callback, where a number other than 0 counts as true.
    /// </summary>
    public bool IsBonus { get; set; }
}

public sealed class DaoGdBattlePassReward(TableSource tables)
{
    readonly List<VoGdBattlePassReward> _battlePassReward =
        tables.Rows<VoGdBattlePassReward>("eseasonpassreward.csv", (row, csv) => row.IsBonus = csv.GetStrictInt("IsBonus") != 0);

    public List<VoGdBattlePassReward> GetRewardsList() => _battlePassReward;
}
