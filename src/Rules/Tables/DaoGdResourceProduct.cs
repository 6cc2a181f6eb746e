namespace Tamberlow.Data;

/// <summary>A place on the farm and mine map: how much it yields, and which picture it has.</summary>
[Strict]
public sealed class VoGdResourceProduct
{
    public int idx;
    public float FarmProductPN, MineProductPN;
    public int MineImageIndex, FarmImagIndex;
}

public sealed class DaoGdResourceProduct(TableSource tables)
{
    readonly List<VoGdResourceProduct> _list = tables.Rows<VoGdResourceProduct>("eresourceproduct.csv");

    public List<VoGdResourceProduct> GetResourceProduct() => _list;
    public VoGdResourceProduct? GetResourceProduct(int idx) => _list.Find(r => r.idx == idx);
}
