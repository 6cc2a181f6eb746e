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

    /// <summary>Above 0, so many are given for one; below it, one is given for so many; at 0 there is no exchange.</summary>
    public int GetRate(AllResourceType given) => given switch
    {
        AllResourceType.AwakenA => Insignia_GET,
        AllResourceType.AwakenB => Wine_GET,
        _ => Bread_GET,
    };

    /// <summary>What is given for so many; null where that would be a part of one, or too many to count.</summary>
    public int? GetPrice(AllResourceType given, int count) => GetRate(given) switch
    {
        > 0 and var rate when count <= int.MaxValue / rate => count * rate,
        < 0 and var rate when count % rate == 0 => count / -rate,
        _ => null,
    };
}

public sealed class DaoGdMarket(TableSource tables)
{
    readonly List<VoGdMarket> _list = tables.Rows<VoGdMarket>("emarket.csv");
    readonly Dictionary<int, VoGdExchangeRate> _listRates = tables.Rows<VoGdExchangeRate>("eexchangerates.csv").ByKey(r => r.ResourcesType);

    public int GetMaxTradeValue(int val) => _list.Find(m => m.Level == val)?.MaxTradeValue ?? -1;

    public VoGdExchangeRate? GetRates(int resourceType)
    {
        if (!_listRates.TryGetValue(resourceType, out var rate))
            Log.Error("not defined resource type");
        return rate;
    }
}
