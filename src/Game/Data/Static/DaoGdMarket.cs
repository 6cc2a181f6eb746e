/*
 * Loads market levels and exchange rates from two tables on construction, then answers lookups
 * from memory.
 */
namespace Tamberlow.Data;

[Strict]
public sealed class VoGdMarket
{
    public int idx, Level, MaxTradeValue;
}

/// <summary>What a resource costs in bread, wine or insignia.</summary>
[Strict]
public sealed class VoGdExchangeRate
{
    public int ResourcesType;
    [Column("Bread")] public int Bread_GET;
    [Column("Wine")] public int Wine_GET;
    [Column("Insignia")] public int Insignia_GET;
}

public sealed class DaoGdMarket(TableSource tables)
{
    readonly List<VoGdMarket> _list = tables.Rows<VoGdMarket>("emarket.csv");
    readonly Dictionary<int, VoGdExchangeRate> _listRates = tables.Rows<VoGdExchangeRate>("eexchangerates.csv").ByKey(r => r.ResourcesType);

    /// <summary>
    /// Takes the first row with this level; -1 means that there is none.
    /// </summary>
    public int GetMaxTradeValue(int val) => _list.Find(m => m.Level == val)?.MaxTradeValue ?? -1;

    /// <summary>
    /// Returns null for a type without a row, after logging an error, so callers must check the
    /// result.
    /// </summary>
    public VoGdExchangeRate? GetRates(int resourceType)
    {
        if (!_listRates.TryGetValue(resourceType, out var rate))
            Log.Error("not defined resource type");
        return rate;
    }
}
