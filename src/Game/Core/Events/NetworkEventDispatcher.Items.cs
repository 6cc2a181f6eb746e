namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Items

    public delegate void ScItemListDelegate();
    public event ScItemListDelegate? ScItemListEvent;
    public void ScItemListAction() => ScItemListEvent?.Invoke();

    public delegate void ScItemEquipDelegate(double itemOwnerID);
    public event ScItemEquipDelegate? ScItemEquipEvent;
    public void ScItemEquipAction(double itemOwnerID) => ScItemEquipEvent?.Invoke(itemOwnerID);

    public delegate void ScItemAddDismountDelegate();
    public event ScItemAddDismountDelegate? ScItemAddDismountEvent;
    public void ScItemAddDismountAction() => ScItemAddDismountEvent?.Invoke();

    public delegate void ScItemDismountDelegate(double itemOwnerID);
    public event ScItemDismountDelegate? ScItemDismountEvent;
    public void ScItemDismountAction(double itemOwnerID) => ScItemDismountEvent?.Invoke(itemOwnerID);

    /// <summary>Despite their names, <c>success</c> carries the coins left and <c>currentCoin</c> the number of successful steps.</summary>
    public delegate void ScItemUpgradeDelegate(int success, int currentCoin);
    public event ScItemUpgradeDelegate? ScItemUpgradeEvent;
    public void ScItemUpgradeAction(int success, int currentCoin) => ScItemUpgradeEvent?.Invoke(success, currentCoin);

    public delegate void ScItemDowngradeDelegate();
    public event ScItemDowngradeDelegate? ScItemDowngradeEvent;
    public void ScItemDowngradeAction() => ScItemDowngradeEvent?.Invoke();

    /// <summary><c>cnt</c> boxes of this kind are left.</summary>
    public delegate void ScTreasureBoxOpenDelegate(int cnt);
    public event ScTreasureBoxOpenDelegate? ScTreasureBoxOpenEvent;
    public void ScTreasureBoxOpenAction(int cnt) => ScTreasureBoxOpenEvent?.Invoke(cnt);

    public delegate void ScItemRegisterDelegate();
    public event ScItemRegisterDelegate? ScItemRegisterEvent;
    public void ScItemRegisterAction() => ScItemRegisterEvent?.Invoke();

    /// <summary><c>cnt</c> of the sold item are left.</summary>
    public delegate void ScItemSellDelegate(int cnt);
    public event ScItemSellDelegate? ScItemSellEvent;
    public void ScItemSellAction(int cnt) => ScItemSellEvent?.Invoke(cnt);

    public delegate void ScIncreaseInventorySlotDelegate();
    public event ScIncreaseInventorySlotDelegate? ScIncreaseInventorySlotEvent;
    public void ScIncreaseInventorySlotAction() => ScIncreaseInventorySlotEvent?.Invoke();

    public delegate void ScReinforcementInfoDelegate();
    public event ScReinforcementInfoDelegate? ScReinforcementInfoEvent;
    public void ScReinforcementInfoAction() => ScReinforcementInfoEvent?.Invoke();

    public delegate void ScEquipItemListDelegate();
    public event ScEquipItemListDelegate? ScEquipItemListEvent;
    public void ScEquipItemListAction() => ScEquipItemListEvent?.Invoke();

    public delegate void ScCashItemListDelegate();
    public event ScCashItemListDelegate? ScCashItemListEvent;
    public void ScCashItemListAction() => ScCashItemListEvent?.Invoke();

    public delegate void ScItemBuyDelegate(VoUdItem obj);
    public event ScItemBuyDelegate? ScItemBuyEvent;
    public void ScItemBuyAction(VoUdItem obj) => ScItemBuyEvent?.Invoke(obj);

    public delegate void ScItemChangeDelegate();
    public event ScItemChangeDelegate? ScItemChangeEvent;
    public void ScitemChangeAction() => ScItemChangeEvent?.Invoke();

    public delegate void ScHeroEquipmentChangeDelegate();
    public event ScHeroEquipmentChangeDelegate? ScHeroEquipmentChangeEvent;
    public void ScHeroEquipmentChangeAction() => ScHeroEquipmentChangeEvent?.Invoke();
}
