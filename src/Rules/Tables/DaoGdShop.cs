namespace Tamberlow.Data;

/// <summary>A product of the shop.</summary>
[Strict]
public sealed class VoGdPurchasableItem
{
    public int idx;
    public string productid = "", price_en = "";
    public int gold, point, rate, type, price;
    [Column("priceId")] public int priceID;
    public int level, isFirst, limit_type, limit_num, ui_order, icon_type, reward_type;
    [ItemOf("reward_type")] public int reward_id;
    public int reward_num;
    [Column("StartDay")] public string startDay = "";
    [Column("EndDay")] public string endDay = "";
    [Column("EventPoint")] public int eventPoint;
    [Column("ItemName"), Text] public string name = "";
    [Sprite] public string ImageName = "";
    [Text] public string ItemDesp = "";
    public int featuredItem;

    /// <summary>The store sells it, and the server lists it.</summary>
    public bool gbAvailable { get; set; }
    public bool sAvailable { get; set; }
    public bool isAvailable => gbAvailable && sAvailable;

    public DateTime limitedPurchasDate { get; set; }

    int _bought;
    DateTime _isBack;

    /// <summary>It costs nothing that the game itself has.</summary>
    public bool IsForMoney => price < 1;

    /// <summary>How often it was bought since it last came back on the shelf, which it also does while the shop is open.</summary>
    public int CountBought(DateTime now) => _isBack != default && now >= _isBack ? 0 : _bought;

    public void NoteBought(int count, DateTime now) => (_bought, _isBack) = (count, NextPurchase(limit_type, now));

    /// <summary>When a product that is sold out for the day, week or month can be bought again.</summary>
    public static DateTime NextPurchase(int limitType, DateTime today) => limitType switch
    {
        1 => today.Date.AddDays(1),
        2 => today.AddDays(1).EndOfWeek(DayOfWeek.Sunday),
        3 => new DateTime(today.Year, today.Month, 1).AddMonths(1),
        _ => default,
    };
}

public sealed partial class DaoGdShop(TableSource tables)
{
    readonly Dictionary<string, VoGdPurchasableItem> _dict = tables.Rows<VoGdPurchasableItem>("epoint.csv").ByKey(i => i.productid);

    public Dictionary<string, VoGdPurchasableItem>.ValueCollection GetAllData() => _dict.Values;
    public VoGdPurchasableItem? GetItem(string idx) => _dict.GetValueOrDefault(idx);

    public VoGdPurchasableItem? GetFirstItemWithType(int type) => _dict.Values.FirstOrDefault(i => i.type == type);
}
