namespace Tamberlow.UI;

/// <summary>The trading post's page of caravans.</summary>
public partial class TradeTab : BaseTab
{
    static TradeTab? _instance;

    public static TradeTab? Instance => _instance.OrNull();

    protected override void OnCreated() => _instance = this;
}
