namespace Tamberlow.Core;

/// <summary>The arena and its colosseum.</summary>
public sealed class ArenaEventDispatcher : Singleton<ArenaEventDispatcher>
{
    /// <summary><c>type</c> 0 an item, 1 a hero.</summary>
    public delegate void OnBuyArenaItemDelegate(int type, int id);
    public event OnBuyArenaItemDelegate? OnBuyArenaItemEvent;
    public void OnBuyArenaItemAction(int type, int id) => OnBuyArenaItemEvent?.Invoke(type, id);

    public delegate void OnBattleArenaIinfoDelegate();
    public event OnBattleArenaIinfoDelegate? OnBattleArenaIinfoEvent;
    public void OnBattleArenaIinfoAction() => OnBattleArenaIinfoEvent?.Invoke();

    public delegate void OnArenaSettingInfoDelegate();
    public event OnArenaSettingInfoDelegate? OnArenaSettingInfoEvent;
    public void OnArenaSettingInfoAction() => OnArenaSettingInfoEvent?.Invoke();

    public delegate void OnArenaSettingTabDelegate(int heroid);
    public event OnArenaSettingTabDelegate? OnArenaSettingTabEvent;
    public void OnArenaSettingTabAction(int heroid) => OnArenaSettingTabEvent?.Invoke(heroid);

    public delegate void OnArenaSettingApplyDelegate(double heroid);
    public event OnArenaSettingApplyDelegate? OnArenaSettingApplyEvent;
    public void OnArenaSettingApplyAction(double heroid) => OnArenaSettingApplyEvent?.Invoke(heroid);

    public delegate void OnArenaSettingReturnDelegate(double ownercolosseumheroid);
    public event OnArenaSettingReturnDelegate? OnArenaSettingReturnEvent;
    public void OnArenaSettingReturnAction(double ownercolosseumheroid) => OnArenaSettingReturnEvent?.Invoke(ownercolosseumheroid);

    public delegate void OnArenaSettingItemDelegate(int itemid);
    public event OnArenaSettingItemDelegate? OnArenaSettingItemEvent;
    public void OnArenaSettingItemAction(int itemid) => OnArenaSettingItemEvent?.Invoke(itemid);

    public delegate void OnArenaSettingStatDelegate(double heroid, int[] statlist);
    public event OnArenaSettingStatDelegate? OnArenaSettingStatEvent;
    public void OnArenaSettingStatAction(double heroid, int[] statlist) => OnArenaSettingStatEvent?.Invoke(heroid, statlist);

    public delegate void OnArenaSettingRandomDelegate(double heroid);
    public event OnArenaSettingRandomDelegate? OnArenaSettingRandomEvent;
    public void OnArenaSettingRandomAction(double heroid) => OnArenaSettingRandomEvent?.Invoke(heroid);

    public delegate void OnColosseumBattleDelegate(bool scActive);
    public event OnColosseumBattleDelegate? OnColosseumBattle;
    public void OnColosseumBattleAction(bool scActive) => OnColosseumBattle?.Invoke(scActive);

    public delegate void OnColosseumRequitalDelegate();
    public event OnColosseumRequitalDelegate? OnColosseumRequital;
    public void OnColosseumRequitalAction() => OnColosseumRequital?.Invoke();

    public delegate void OnColosseumInitTimeDelegate();
    public event OnColosseumInitTimeDelegate? OnColosseumInitTime;
    public void OnColosseumInitTimeAction() => OnColosseumInitTime?.Invoke();

    public delegate void OnColosseumItemEquipmentDelegate(int sNo, int itemNo);
    public event OnColosseumItemEquipmentDelegate? OnColosseumItemEquipment;
    public void OnColosseumItemEquipmentAction(int sNo, int itemNo) => OnColosseumItemEquipment?.Invoke(sNo, itemNo);

    public delegate void OnScColosseumEquipItemDelegate();
    public event OnScColosseumEquipItemDelegate? OnScColosseumEquipItem;
    public void OnScColosseumEquipItemtAction() => OnScColosseumEquipItem?.Invoke();

    public delegate void OnScColosseumEquipItemPopupCloseDelegate();
    public event OnScColosseumEquipItemPopupCloseDelegate? OnScColosseumEquipItemPopupClose;
    public void OnScColosseumEquipItemPopupCloseAction() => OnScColosseumEquipItemPopupClose?.Invoke();
}
