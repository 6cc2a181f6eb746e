namespace Tamberlow.Data;

/// <summary>Something that happens while taxes are collected: the player picks choice A or B and gets its up to three rewards.</summary>
[Strict]
public sealed class VoGdTaxEvent
{
    [Text] public string Tax_Name = "", Tax_Desc = "", Tax_Title1 = "", Tax_Title2 = "";
    public int idx;
    public float EventRate;

    /// <summary>Whose face looks over the question.</summary>
    [Sprite] public string Visitor = "";
    public int ETaxEventRequitalTypeA1, ValueA1, ETaxEventRequitalTypeA2, ValueA2, ETaxEventRequitalTypeA3, ValueA3;
    public int ETaxEventRequitalTypeB1, ValueB1, ETaxEventRequitalTypeB2, ValueB2, ETaxEventRequitalTypeB3, ValueB3;

    /// <summary>What the first (0) or the second choice (1) brings and costs.</summary>
    public (int Type, int Value)[] GetOutcomes(int choice) => choice == 0
        ? [(ETaxEventRequitalTypeA1, ValueA1), (ETaxEventRequitalTypeA2, ValueA2), (ETaxEventRequitalTypeA3, ValueA3)]
        : [(ETaxEventRequitalTypeB1, ValueB1), (ETaxEventRequitalTypeB2, ValueB2), (ETaxEventRequitalTypeB3, ValueB3)];

    /// <summary>The coins that a choice costs at a level of the city.</summary>
    public int GetPrice(int choice, int level) =>
        GetOutcomes(choice).Sum(outcome => outcome.Type switch { 3 => outcome.Value * level, 5 => outcome.Value, _ => 0 });
}

[Strict]
public sealed class VoGdTaxTable
{
    public int idx, ResetTime, ResetCycle, DefaultWaittingTime, AddedTiredTime;
    public float Prosperity;
    public int PersonCount;
    public float LevelProductValue, TempleLevelEffect, CityLoyalty, CityLoyaltyBonus, ReceiveGoldRate, CityLevelReceivePointRate;
    public int TaxReceivePoint, CityLoyaltyDecrease;
    public float TaxEventRate, ReceiveJewelryRate1, ReceiveJewelryRate2;
    public float TheaterReceiveJewelryRate1, TheaterReceiveJewelryRate2, TheaterReceiveJewelryRate1Cash, TheaterReceiveJewelryRate2Cash;
    public int TheaterLoyaltyFoodPN, TheaterLoyaltyFoodIncrease, PublicOpinionPointRate, PublicOpinionCountRate;
}

public sealed class DaoGdTaxTable(TableSource tables)
{
    readonly List<VoGdTaxEvent> _list = tables.Rows<VoGdTaxEvent>("etaxevent.csv");
    readonly VoGdTaxTable _taxTable = tables.Record<VoGdTaxTable>("taxconfig.csv");

    public List<VoGdTaxEvent> GetTaxEvents() => _list;
    public VoGdTaxEvent? GetTaxEventData(int idx) => _list.Find(e => e.idx == idx);
    public VoGdTaxTable GetTaxTableData() => _taxTable;
}
