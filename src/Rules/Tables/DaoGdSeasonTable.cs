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

    /// <summary>Battles of each kind that need no marching order on a day of this season.</summary>
    public int FreeBattles => 1 + IsBonusMilitaryCommand;

    /// <summary>The hours at which the armies of the day's event battles stand up again.</summary>
    public IEnumerable<int> ArmyResetHours => IsEventBattle == 0 ? []
        : new[] { EBattleArmyResetTime1, EBattleArmyResetTime2, EBattleArmyResetTime3, EBattleArmyResetTime4 }.Where(hour => hour > 0).Order();
}

/// <summary>What a season celebrates on its day: victories in stage battles bring its coin, and its shelf in the shop takes it.</summary>
[Strict]
public sealed class VoGdSeasonEvent
{
    [RowOf("eseason.csv")] public int idx;
    [Text] public string Name = "", Desc = "";

    /// <summary>The city's level from which one can take part.</summary>
    public int Level;
    [RowOf("enormalitem.csv")] public int Coin;
    public int CoinsPerVictory;
    [Sprite] public string Icon = "";

    /// <summary>The picture behind it, and who is there.</summary>
    [Sprite] public string View = "", Face = "";
}

public sealed class DaoGdSeasonTable(TableSource tables)
{
    readonly List<VoGdSeason> _list = tables.Rows<VoGdSeason>("eseason.csv");

    public List<VoGdSeasonEvent> Events { get; } = tables.Rows<VoGdSeasonEvent>("eseasonevent.csv");

    public VoGdSeason? GetSessionData(int idx) => _list.Find(s => s.idx == idx);
}
