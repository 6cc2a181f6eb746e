namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Shop, season pass and points

    public delegate void ScSeasonPassUpdateDelegate();
    public event ScSeasonPassUpdateDelegate? ScSeasonPassRewardEvent;
    public void ScSeasonPassUpdateAction() => ScSeasonPassRewardEvent?.Invoke();

    /// <summary><c>pid</c> is empty for what was not paid with money.</summary>
    public delegate void ScShopItemPurchaseDelegate(string pid);
    public event ScShopItemPurchaseDelegate? ScShopItemPurchaseEvent;
    public void ScShopItemPurchaseAction(string pid) => ScShopItemPurchaseEvent?.Invoke(pid);

    public delegate void ScShopItemUpdateDelegate();
    public event ScShopItemUpdateDelegate? ScShopItemUpdateEvent;
    public void ScShopItemUpdateAction() => ScShopItemUpdateEvent?.Invoke();

    public delegate void ScShopLimitPackageDelegate();
    public event ScShopLimitPackageDelegate? ScShopLimitPackageEvent;
    public void ScShopLimitPackageAction() => ScShopLimitPackageEvent?.Invoke();

    public delegate void ScPointDataListDelegate();
    public event ScPointDataListDelegate? ScPointDataListEvent;
    public void ScPointDataListAction() => ScPointDataListEvent?.Invoke();

    public delegate void ScBuyPointDelegate();
    public event ScBuyPointDelegate? ScBuyPointEvent;
    public void ScBuyPointAction() => ScBuyPointEvent?.Invoke();

    public delegate void ScSumPointDelegate();
    public event ScSumPointDelegate? ScSumPointEvent;
    public void ScSumPointAction() => ScSumPointEvent?.Invoke();

    public delegate void ScBillingKeyDelegate(string key);
    public event ScBillingKeyDelegate? ScBillingKeyEvent;
    public void ScBillingKeyAction(string key) => ScBillingKeyEvent?.Invoke(key);

    // Jar

    public delegate void ScJarInfoDelegate();
    public event ScJarInfoDelegate? ScJarInfoEvent;
    public void ScJarInfoAction() => ScJarInfoEvent?.Invoke();

    public delegate void ScJarOpenDelegate();
    public event ScJarOpenDelegate? ScJarOpenEvent;
    public void ScJarOpenAction() => ScJarOpenEvent?.Invoke();

    public delegate void ScInitJarTableDelegate();
    public event ScInitJarTableDelegate? ScInitJarTableEvent;
    public void ScInitJarTableAction() => ScInitJarTableEvent?.Invoke();

    // Bank and coupons

    public delegate void ScBankAccountLinkChanged(BankLinkAccountType type);
    public event ScBankAccountLinkChanged? ScBankAccountLinkChangedEvent;
    public void ScBankAccountLinkChangedAction(BankLinkAccountType type) => ScBankAccountLinkChangedEvent?.Invoke(type);

    /// <summary><c>remainTime</c>: when the weekly limit resets, in Unix milliseconds; below 1 when none is pending.</summary>
    public delegate void ScBankInfoDelegate(int relicCount, long remainTime);
    public event ScBankInfoDelegate? ScBankInfoEvent;
    public void ScBankInfoAction(int relicCount, long remainTime) => ScBankInfoEvent?.Invoke(relicCount, remainTime);

    public delegate void ScUseCoupon();
    public event ScUseCoupon? ScUseCouponEvent;
    public void ScUseCouponAction() => ScUseCouponEvent?.Invoke();
}
