namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Shop, season pass and points

    public delegate void ScSeasonPassUpdateDelegate();
    public News<ScSeasonPassUpdateDelegate> ScSeasonPassRewardEvent { get; } = new();
    public void ScSeasonPassUpdateAction() => ScSeasonPassRewardEvent.Listeners?.Invoke();

    /// <summary><c>pid</c> is empty for what was not paid with money.</summary>
    public delegate void ScShopItemPurchaseDelegate(string pid);
    public News<ScShopItemPurchaseDelegate> ScShopItemPurchaseEvent { get; } = new();
    public void ScShopItemPurchaseAction(string pid) => ScShopItemPurchaseEvent.Listeners?.Invoke(pid);

    public delegate void ScShopItemUpdateDelegate();
    public News<ScShopItemUpdateDelegate> ScShopItemUpdateEvent { get; } = new();
    public void ScShopItemUpdateAction() => ScShopItemUpdateEvent.Listeners?.Invoke();

    public delegate void ScShopLimitPackageDelegate();
    public News<ScShopLimitPackageDelegate> ScShopLimitPackageEvent { get; } = new();
    public void ScShopLimitPackageAction() => ScShopLimitPackageEvent.Listeners?.Invoke();

    public delegate void ScPointDataListDelegate();
    public News<ScPointDataListDelegate> ScPointDataListEvent { get; } = new();
    public void ScPointDataListAction() => ScPointDataListEvent.Listeners?.Invoke();

    public delegate void ScBuyPointDelegate();
    public News<ScBuyPointDelegate> ScBuyPointEvent { get; } = new();
    public void ScBuyPointAction() => ScBuyPointEvent.Listeners?.Invoke();

    public delegate void ScSumPointDelegate();
    public News<ScSumPointDelegate> ScSumPointEvent { get; } = new();
    public void ScSumPointAction() => ScSumPointEvent.Listeners?.Invoke();

    public delegate void ScBillingKeyDelegate(string key);
    public News<ScBillingKeyDelegate> ScBillingKeyEvent { get; } = new();
    public void ScBillingKeyAction(string key) => ScBillingKeyEvent.Listeners?.Invoke(key);

    // Jar

    public delegate void ScJarInfoDelegate();
    public News<ScJarInfoDelegate> ScJarInfoEvent { get; } = new();
    public void ScJarInfoAction() => ScJarInfoEvent.Listeners?.Invoke();

    public delegate void ScJarOpenDelegate();
    public News<ScJarOpenDelegate> ScJarOpenEvent { get; } = new();
    public void ScJarOpenAction() => ScJarOpenEvent.Listeners?.Invoke();

    public delegate void ScInitJarTableDelegate();
    public News<ScInitJarTableDelegate> ScInitJarTableEvent { get; } = new();
    public void ScInitJarTableAction() => ScInitJarTableEvent.Listeners?.Invoke();

    // Bank and coupons

    public delegate void ScBankAccountLinkChanged(BankLinkAccountType type);
    public News<ScBankAccountLinkChanged> ScBankAccountLinkChangedEvent { get; } = new();
    public void ScBankAccountLinkChangedAction(BankLinkAccountType type) => ScBankAccountLinkChangedEvent.Listeners?.Invoke(type);

    /// <summary><c>remainTime</c>: when the weekly limit resets, in Unix milliseconds; below 1 when none is pending.</summary>
    public delegate void ScBankInfoDelegate(int relicCount, long remainTime);
    public News<ScBankInfoDelegate> ScBankInfoEvent { get; } = new();
    public void ScBankInfoAction(int relicCount, long remainTime) => ScBankInfoEvent.Listeners?.Invoke(relicCount, remainTime);

    public delegate void ScUseCoupon();
    public News<ScUseCoupon> ScUseCouponEvent { get; } = new();
    public void ScUseCouponAction() => ScUseCouponEvent.Listeners?.Invoke();
}
