/*
 * Notifies listeners about purchases, season pass, limited packages, bank and coupons. Raisers
 * forward their arguments to one event and return after its listeners have run. The purchase and
 * the shop item update are separate signals, so a shop screen needing both must attach to both.
 */
namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Shop, season pass and points

    public delegate void ScSeasonPassUpdateDelegate();
    public News<ScSeasonPassUpdateDelegate> ScSeasonPassRewardEvent { get; } = new();
    /// <summary>
    /// Raises ScSeasonPassRewardEvent, which is the name to search for when looking for its
    /// listeners.
    /// </summary>
    public void ScSeasonPassUpdateAction() => ScSeasonPassRewardEvent.Listeners?.Invoke();

    /// <summary><c>pid</c> is empty for what was not paid with money.</summary>
    public delegate void ScShopItemPurchaseDelegate(string pid);
    public News<ScShopItemPurchaseDelegate> ScShopItemPurchaseEvent { get; } = new();
    /// <summary>
    /// Listeners must check for an empty pid before using it as a product key.
    /// </summary>
    public void ScShopItemPurchaseAction(string pid) => ScShopItemPurchaseEvent.Listeners?.Invoke(pid);

    public delegate void ScShopItemUpdateDelegate();
    public News<ScShopItemUpdateDelegate> ScShopItemUpdateEvent { get; } = new();
    public void ScShopItemUpdateAction() => ScShopItemUpdateEvent.Listeners?.Invoke();

    public delegate void ScShopLimitPackageDelegate();
    public News<ScShopLimitPackageDelegate> ScShopLimitPackageEvent { get; } = new();
    public void ScShopLimitPackageAction() => ScShopLimitPackageEvent.Listeners?.Invoke();

    // Bank and coupons

    public delegate void ScBankAccountLinkChanged(BankLinkAccountType type);
    public News<ScBankAccountLinkChanged> ScBankAccountLinkChangedEvent { get; } = new();
    public void ScBankAccountLinkChangedAction(BankLinkAccountType type) => ScBankAccountLinkChangedEvent.Listeners?.Invoke(type);

    /// <summary><c>remainTime</c>: when the weekly limit resets, in Unix milliseconds; below 1 when none is pending.</summary>
    public delegate void ScBankInfoDelegate(int relicCount, long remainTime);
    public News<ScBankInfoDelegate> ScBankInfoEvent { get; } = new();
    /// <summary>
    /// Despite its name, remainTime is a moment, so the wait is remainTime minus the current Unix
    /// milliseconds: a difference of 60,000 is one minute. Test for values below 1 first, or the
    /// result is negative.
    /// </summary>
    public void ScBankInfoAction(int relicCount, long remainTime) => ScBankInfoEvent.Listeners?.Invoke(relicCount, remainTime);

    public delegate void ScUseCoupon();
    public News<ScUseCoupon> ScUseCouponEvent { get; } = new();
    public void ScUseCouponAction() => ScUseCouponEvent.Listeners?.Invoke();
}
