namespace Tamberlow.Data;

/// <summary>A gem that raises one stat of the equipment it is set in.</summary>
public sealed class VoGdJewelry
{
    public int idx;
    [Text] public string Name = "";
    [RowOf("ejewelrygrade.csv")] public int Level;
    [RowOf("eitemstattype.csv")] public int EItemStatTypeID;
    public int StatValue;
    [Sprite] public string IconName = "";
}

/// <summary>What gems of one level cost and fetch, and how many make one of the next.</summary>
public sealed class VoGdJewelryGrade
{
    public int idx, SalePrice, ChangePriceCoin, ChangePricePoint, NeedCount, InsertCoin, RemovePoint;

    /// <summary>What cutting so many into another kind costs: coin, or gold where the table has none.</summary>
    public (AllResourceType Kind, int Amount) GetPriceOfCutting(int count) =>
        ChangePriceCoin > 0 ? (AllResourceType.Coin, ChangePriceCoin * count) : (AllResourceType.Point, ChangePricePoint * count);
}
