namespace Tamberlow.Data;

/// <summary>A harbour that guilds fight over: its income, the spoils of a victory, and what a fight costs.</summary>
[Strict]
public sealed class VoGdHarbor
{
    /// <summary>So many guilds fight for a harbour in a year.</summary>
    public const int MostChallengers = 6;

    /// <summary>How long new members of a guild wait for their share.</summary>
    public static TimeSpan Probation => TimeSpan.FromDays(2);

    public int idx;
    [Text] public string Name = "";
    public int FoodPN, CoinPN, ExploitPN, FamePN, Point, P2EPoint, P2EPointPN, VictoryFoodPN, VictoryCoinPN, VictoryExploitPN, VictoryFamePN;
    public float VictoryPoint;
    public int VictoryP2EPoint, VictoryP2EPointPN, Tier, RequiredKorvantMember, BattleCostCoin, BattleCostPoint;
    public int BuffCostPoint, BuffCostExplotPN, BuffCostGuildFund, MaxAttackBuff, MaxDefenceBuff, BattleWinCount;

    /// <summary>The exploit for one percent of strength before a fight.</summary>
    public int GetPriceOfStrength(int level) => level * BuffCostExplotPN;

    /// <summary>The picture of its quay, where guilds gather and fight.</summary>
    public string Quay => $"atlas/MapObject/battle_harbour_{idx}";
}

/// <summary>The computer's defence of a harbour.</summary>
[Strict]
public sealed class VoGdHarborNPC
{
    public const int MaxArmies = 50;

    public int idx;
    [Text] public string Name = "";
    public int MinPlayerCount, MaxPlayerCount, MaxWinCount;

    public List<int> ListBattleNPCID { get; set; } = [];

    /// <summary>As many stand ready as come to take the harbour, within its bounds.</summary>
    public int CountAgainst(int attackers) => Math.Clamp(attackers, MinPlayerCount, MaxPlayerCount);

    public IEnumerable<VoGdBattleNPC> StandAgainst(int attackers) => new BattleNpcData(this)._BossNpcList.Take(CountAgainst(attackers));
}

public sealed class DaoGdHarbor(TableSource tables)
{
    readonly List<VoGdHarbor> _harborList = tables.Rows<VoGdHarbor>("eharbor.csv");
    readonly List<VoGdHarborNPC> _harborNPCList = tables.Rows<VoGdHarborNPC>("eharbornpc.csv", (npc, csv) =>
        npc.ListBattleNPCID = [.. Enumerable.Range(1, VoGdHarborNPC.MaxArmies).Select(n => csv.GetStrictInt($"EBattleNPCID{n}")).Where(army => army > 0)]);

    public VoGdHarbor? GetHarbor(int id) => _harborList.Find(h => h.idx == id);
    public List<VoGdHarbor> GetHarborList() => _harborList;
    public VoGdHarborNPC? GetHarborNPC(int id) => _harborNPCList.Find(n => n.idx == id);
}
