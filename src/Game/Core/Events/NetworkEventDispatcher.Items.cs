/*
 * Announces what happened to the player's items: listing, equipping, upgrading, opening, selling
 * and changing. Raisers do not touch the items; they call the listeners of one event with the
 * values given. Counts are what remains after the action, not what was used, so a listener
 * replaces its number instead of subtracting.
 */
namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Items

    public delegate void ScItemListDelegate();
    public News<ScItemListDelegate> ScItemListEvent { get; } = new();
    public void ScItemListAction() => ScItemListEvent.Listeners?.Invoke();

    public delegate void ScItemEquipDelegate(double itemOwnerID);
    public News<ScItemEquipDelegate> ScItemEquipEvent { get; } = new();
    /// <summary>
    /// The id tells listeners which item to refresh; ScItemDismountAction takes the same kind of
    /// argument but reaches a separate list.
    /// </summary>
    public void ScItemEquipAction(double itemOwnerID) => ScItemEquipEvent.Listeners?.Invoke(itemOwnerID);

    public delegate void ScItemDismountDelegate(double itemOwnerID);
    public News<ScItemDismountDelegate> ScItemDismountEvent { get; } = new();
    public void ScItemDismountAction(double itemOwnerID) => ScItemDismountEvent.Listeners?.Invoke(itemOwnerID);

    /// <summary>Despite their names, <c>success</c> carries the coins left and <c>currentCoin</c> the number of successful steps.</summary>
    public delegate void ScItemUpgradeDelegate(int success, int currentCoin);
    public News<ScItemUpgradeDelegate> ScItemUpgradeEvent { get; } = new();
    /// <summary>
    /// Order matters, because both values are int and a swap compiles: with 500 coins left after 3
    /// successful steps the call is ScItemUpgradeAction(500, 3). Zero in the second place means no
    /// step succeeded, whatever the first holds.
    /// </summary>
    public void ScItemUpgradeAction(int success, int currentCoin) => ScItemUpgradeEvent.Listeners?.Invoke(success, currentCoin);

    public delegate void ScItemDowngradeDelegate();
    public News<ScItemDowngradeDelegate> ScItemDowngradeEvent { get; } = new();
    public void ScItemDowngradeAction() => ScItemDowngradeEvent.Listeners?.Invoke();

    /// <summary><c>cnt</c> boxes of this kind are left.</summary>
    public delegate void ScTreasureBoxOpenDelegate(int cnt);
    public News<ScTreasureBoxOpenDelegate> ScTreasureBoxOpenEvent { get; } = new();
    /// <summary>
    /// After opening one of 5 boxes cnt is 4; 0 means that was the last, and listeners are still
    /// called.
    /// </summary>
    public void ScTreasureBoxOpenAction(int cnt) => ScTreasureBoxOpenEvent.Listeners?.Invoke(cnt);

    public delegate void ScItemRegisterDelegate();
    public News<ScItemRegisterDelegate> ScItemRegisterEvent { get; } = new();
    public void ScItemRegisterAction() => ScItemRegisterEvent.Listeners?.Invoke();

    /// <summary><c>cnt</c> of the sold item are left.</summary>
    public delegate void ScItemSellDelegate(int cnt);
    public News<ScItemSellDelegate> ScItemSellEvent { get; } = new();
    /// <summary>
    /// The item itself is not named, so a listener must already know which one was sold.
    /// </summary>
    public void ScItemSellAction(int cnt) => ScItemSellEvent.Listeners?.Invoke(cnt);

    public delegate void ScIncreaseInventorySlotDelegate();
    public News<ScIncreaseInventorySlotDelegate> ScIncreaseInventorySlotEvent { get; } = new();
    public void ScIncreaseInventorySlotAction() => ScIncreaseInventorySlotEvent.Listeners?.Invoke();

    public delegate void ScReinforcementInfoDelegate();
    public News<ScReinforcementInfoDelegate> ScReinforcementInfoEvent { get; } = new();
    public void ScReinforcementInfoAction() => ScReinforcementInfoEvent.Listeners?.Invoke();

    public delegate void ScItemChangeDelegate();
    public News<ScItemChangeDelegate> ScItemChangeEvent { get; } = new();
    /// <summary>
    /// Written with a small i in Scitem, which C# treats as a different name from ScItem.
    /// </summary>
    public void ScitemChangeAction() => ScItemChangeEvent.Listeners?.Invoke();
}
