namespace Tamberlow.Data;

/// <summary>One way to reroll a hero's stats.</summary>
[Strict]
public sealed class VoGdEHeroResetStat
{
    public int idx;
    [Text] public string Name = "";
    public int MinValue, MaxIncreaseValue, ExploitPN, NeedPoint, EVIPID;

    /// <summary>What one try costs: gold, or exploit, of which a larger city gives more.</summary>
    public (AllResourceType Kind, int Amount) GetPrice(int level) =>
        NeedPoint > 0 ? (AllResourceType.Point, NeedPoint) : (AllResourceType.Exploit, level * ExploitPN);
}

public sealed class DaoGdHeroResetStat(TableSource tables)
{
    readonly List<VoGdEHeroResetStat> _list = tables.Rows<VoGdEHeroResetStat>("eheroresetstat.csv");

    public List<VoGdEHeroResetStat> GetHeroResetStatData() => _list;
}
