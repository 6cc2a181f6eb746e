namespace Tamberlow.UI;

/// <summary>Packages that can be bought for a short time only.</summary>
public partial class ShopLimitPurchasePanel : BasePopup
{
    /// <summary>What is on offer now, by level.</summary>
    public List<VoGdPoint> GetAvailableLimitedPackages() => [];
}
