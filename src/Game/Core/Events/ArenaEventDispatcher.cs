/*
 * Relays arena and colosseum news so that sender and receiver need not know each other: listeners
 * register with a News property, and the matching Action method calls them before it returns.
 * Without listeners the call does nothing, and a listener added later is not told of it. An
 * exception from a handler that was not registered through Hear reaches the sender and keeps the
 * remaining listeners from being called.
 */
namespace Tamberlow.Core;

/// <summary>The arena and its colosseum.</summary>
public sealed partial class ArenaEventDispatcher : Singleton<ArenaEventDispatcher>
{
    /// <summary><c>type</c> 0 an item, 1 a hero.</summary>
    public delegate void OnBuyArenaItemDelegate(int type, int id);
    public News<OnBuyArenaItemDelegate> OnBuyArenaItemEvent { get; } = new();
    /// <summary>
    /// Both values are ints, so a swap compiles: (1, 7) tells of hero 7, while (7, 1) would tell of
    /// type 7.
    /// </summary>
    public void OnBuyArenaItemAction(int type, int id) => OnBuyArenaItemEvent.Listeners?.Invoke(type, id);

    public delegate void OnBattleArenaIinfoDelegate();
    public News<OnBattleArenaIinfoDelegate> OnBattleArenaIinfoEvent { get; } = new();
    public void OnBattleArenaIinfoAction() => OnBattleArenaIinfoEvent.Listeners?.Invoke();

    public delegate void OnArenaSettingInfoDelegate();
    public News<OnArenaSettingInfoDelegate> OnArenaSettingInfoEvent { get; } = new();
    public void OnArenaSettingInfoAction() => OnArenaSettingInfoEvent.Listeners?.Invoke();

    public delegate void OnArenaSettingApplyDelegate(double heroid);
    public News<OnArenaSettingApplyDelegate> OnArenaSettingApplyEvent { get; } = new();
    /// <summary>
    /// The hero id travels as a double, which is exact for whole numbers up to 2^53; narrowing it
    /// to int would lose ids above 2,147,483,647.
    /// </summary>
    public void OnArenaSettingApplyAction(double heroid) => OnArenaSettingApplyEvent.Listeners?.Invoke(heroid);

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

    public delegate void OnScColosseumEquipItemDelegate();
    public News<OnScColosseumEquipItemDelegate> OnScColosseumEquipItem { get; } = new();
    public void OnScColosseumEquipItemtAction() => OnScColosseumEquipItem.Listeners?.Invoke();
}
