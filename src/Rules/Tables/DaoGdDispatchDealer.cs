namespace Tamberlow.Data;

/// <summary>A dealer who goes abroad for coin and may bring one of eight items.</summary>
[Strict]
public sealed class VoGdDispatchDealer
{
    /// <summary>The last digit of an item's id is its grade.</summary>
    static readonly string[] Grades = ["D", "C", "B", "A", "S", "SS"];

    /// <summary>Names have five characters behind their text key.</summary>
    internal const int NameEnding = 5;

    /// <summary>The chance of each rank, from the pedlar to the master, where there is no harbour.</summary>
    static readonly double[] Chances = [1, 0.5, 0.25, 0.1];

    /// <summary>A greater harbour draws better merchants. There is always a pedlar.</summary>
    public static double GetChance(int rank, int harbour) => Math.Min(Chances[rank - 1] * (1 + harbour / 100.0), 1);

    public static int Ranks => Chances.Length;

    public int idx;
    [Text(NameEnding)] public string Name = "";
    public int EDealerTypeID, DealerLevel, NeedCoin;
    [RowOf("epartsitem.csv")] public int EItemID1, EItemID2, EItemID3, EItemID4, EItemID5, EItemID6, EItemID7, EItemID8;
    public float ItemRate1, ItemRate2, ItemRate3, ItemRate4, ItemRate5, ItemRate6, ItemRate7, ItemRate8;

    /// <summary>What he may bring, and how likely it is.</summary>
    public DealerFind[] Items =>
    [
        new(EItemID1, ItemRate1), new(EItemID2, ItemRate2), new(EItemID3, ItemRate3), new(EItemID4, ItemRate4),
        new(EItemID5, ItemRate5), new(EItemID6, ItemRate6), new(EItemID7, ItemRate7), new(EItemID8, ItemRate8),
    ];

    /// <summary>The grades of what the dealer may bring: up to two, or the first and the last.</summary>
    public List<string> GetItemRange()
    {
        List<string> grades = [.. Items.Where(i => i.Rate > 0 && i.Id % 10 is >= 1 and <= 6).Select(i => Grades[i.Id % 10 - 1])];
        return grades.Count < 3 ? grades : [grades[0], grades[^1]];
    }
}

/// <summary>A piece that a dealer may bring, and how likely it is.</summary>
public sealed record DealerFind(int Id, float Rate);

public sealed class DaoGdDispatchDealer(TableSource tables)
{
    readonly List<VoGdDispatchDealer> _list = tables.Rows<VoGdDispatchDealer>("edispatchdealer.csv",
        (dealer, _) => dealer.Name = dealer.Name[..Math.Max(dealer.Name.Length - VoGdDispatchDealer.NameEnding, 0)]);

    public VoGdDispatchDealer? GetDispatchData(int idx) => _list.Find(d => d.idx == idx);
    public IEnumerable<VoGdDispatchDealer> GetDealers(int typeId, int level) => _list.Where(d => d.EDealerTypeID == typeId && d.DealerLevel == level);
    public VoGdDispatchDealer? GetDispatchData(int typeId, int level) => _list.Find(d => d.EDealerTypeID == typeId && d.DealerLevel == level);
}
