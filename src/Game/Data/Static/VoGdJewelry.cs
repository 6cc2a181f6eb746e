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

    public string GetNameWithLevel() => $"{L10N.GetLang(Name)} {Roman(Level)}";
    public string GetGemExplainString() => CommonUtil.ConvTagMsg(L10N.GetLang($"ITEM_EFFECT_000{EItemStatTypeID}"), StatValue);
    public string GetRewardGemString() => $"{L10N.GetLang($"ITEM_EFFECT3_000{EItemStatTypeID}")}+{StatValue}";

    static string Roman(int level) => level switch { 4 => "IV", < 4 => new('I', level), _ => $"V{new string('I', level - 5)}" };
}

/// <summary>What gems of one level cost and fetch, and how many make one of the next.</summary>
public sealed class VoGdJewelryGrade
{
    public int idx, SalePrice, ChangePriceCoin, ChangePricePoint, NeedCount, InsertCoin, RemovePoint;
}
