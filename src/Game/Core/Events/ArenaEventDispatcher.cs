namespace Tamberlow.Core;

/// <summary>The arena and its colosseum.</summary>
public sealed class ArenaEventDispatcher : Singleton<ArenaEventDispatcher>
{
    /// <summary><c>type</c> 0 an item, 1 a hero.</summary>
    public delegate void OnBuyArenaItemDelegate(int type, int id);
    public News<OnBuyArenaItemDelegate> OnBuyArenaItemEvent { get; } = new();
    public void OnBuyArenaItemAction(int type, int id) => OnBuyArenaItemEvent.Listeners?.Invoke(type, id);

    public delegate void OnBattleArenaIinfoDelegate();
    public News<OnBattleArenaIinfoDelegate> OnBattleArenaIinfoEvent { get; } = new();
    public void OnBattleArenaIinfoAction() => OnBattleArenaIinfoEvent.Listeners?.Invoke();

    public delegate void OnArenaSettingInfoDelegate();
    public News<OnArenaSettingInfoDelegate> OnArenaSettingInfoEvent { get; } = new();
    public void OnArenaSettingInfoAction() => OnArenaSettingInfoEvent.Listeners?.Invoke();

    public delegate void OnArenaSettingTabDelegate(int heroid);
    public News<OnArenaSettingTabDelegate> OnArenaSettingTabEvent { get; } = new();
    public void OnArenaSettingTabAction(int heroid) => OnArenaSettingTabEvent.Listeners?.Invoke(heroid);

    public delegate void OnArenaSettingApplyDelegate(double heroid);
    public News<OnArenaSettingApplyDelegate> OnArenaSettingApplyEvent { get; } = new();
    public void OnArenaSettingApplyAction(double heroid) => OnArenaSettingApplyEvent.Listeners?.Invoke(heroid);

    public delegate void OnArenaSettingReturnDelegate(double ownercolosseumheroid);
    public News<OnArenaSettingReturnDelegate> OnArenaSettingReturnEvent { get; } = new();
    public void OnArenaSettingReturnAction(double ownercolosseumheroid) => OnArenaSettingReturnEvent.Listeners?.Invoke(ownercolosseumheroid);

    public delegate void OnArenaSettingItemDelegate(int itemid);
    public News<OnArenaSettingItemDelegate> OnArenaSettingItemEvent { get; } = new();
    public void OnArenaSettingItemAction(int itemid) => OnArenaSettingItemEvent.Listeners?.Invoke(itemid);

    public delegate void OnArenaSettingStatDelegate(double heroid, int[] statlist);
    public News<OnArenaSettingStatDelegate> OnArenaSettingStatEvent { get; } = new();
    public void OnArenaSettingStatAction(double heroid, int[] statlist) => OnArenaSettingStatEvent.Listeners?.Invoke(heroid, statlist);

    public delegate void OnArenaSettingRandomDelegate(double heroid);
    public News<OnArenaSettingRandomDelegate> OnArenaSettingRandomEvent { get; } = new();
    public void OnArenaSettingRandomAction(double heroid) => OnArenaSettingRandomEvent.Listeners?.Invoke(heroid);

    public delegate void OnColosseumBattleDelegate(bool scActive);
    public News<OnColosseumBattleDelegate> OnColosseumBattle { get; } = new();
    public void OnColosseumBattleAction(bool scActive) => OnColosseumBattle.Listeners?.Invoke(scActive);

    public delegate void OnColosseumRequitalDelegate();
    public News<OnColosseumRequitalDelegate> OnColosseumRequital { get; } = new();
    public void OnColosseumRequitalAction() => OnColosseumRequital.Listeners?.Invoke();

    public delegate void OnColosseumInitTimeDelegate();
    public News<OnColosseumInitTimeDelegate> OnColosseumInitTime { get; } = new();
    public void OnColosseumInitTimeAction() => OnColosseumInitTime.Listeners?.Invoke();

    public delegate void OnColosseumItemEquipmentDelegate(int sNo, int itemNo);
    public News<OnColosseumItemEquipmentDelegate> OnColosseumItemEquipment { get; } = new();
    public void OnColosseumItemEquipmentAction(int sNo, int itemNo) => OnColosseumItemEquipment.Listeners?.Invoke(sNo, itemNo);

    public delegate void OnScColosseumEquipItemDelegate();
    public News<OnScColosseumEquipItemDelegate> OnScColosseumEquipItem { get; } = new();
    public void OnScColosseumEquipItemtAction() => OnScColosseumEquipItem.Listeners?.Invoke();

    public delegate void OnScColosseumEquipItemPopupCloseDelegate();
    public News<OnScColosseumEquipItemPopupCloseDelegate> OnScColosseumEquipItemPopupClose { get; } = new();
    public void OnScColosseumEquipItemPopupCloseAction() => OnScColosseumEquipItemPopupClose.Listeners?.Invoke();
}
