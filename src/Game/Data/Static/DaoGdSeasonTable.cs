namespace Tamberlow.Data;

/// <summary>One of the four seasons and its daily rules.</summary>
[Strict]
public sealed class VoGdSeason
{
    public int idx;
    [Text] public string Name = "";
    public int TaxCount, IsPK;
    public float FoodProductRate;
    public int IsEventBattle, EBattleArmyResetTime1, EBattleArmyResetTime2, EBattleArmyResetTime3, EBattleArmyResetTime4;
    public int MilitaryCommandResetTime1, MilitaryCommandResetTime2, MilitaryCommandResetTime3, IsBonusMilitaryCommand, MilitaryCommandCount;

    /// <summary>The hours at which the armies of the day's event battles stand up again.</summary>
    public IEnumerable<int> ArmyResetHours => IsEventBattle == 0 ? []
        : new[] { EBattleArmyResetTime1, EBattleArmyResetTime2, EBattleArmyResetTime3, EBattleArmyResetTime4 }.Where(hour => hour > 0).Order();
}

public sealed class DaoGdSeasonTable(TableSource tables)
{
    readonly List<VoGdSeason> _list = tables.Rows<VoGdSeason>("eseason.csv");

    public VoGdSeason? GetSessionData(int idx) => _list.Find(s => s.idx == idx);
}
