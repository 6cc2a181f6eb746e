/*
 * Announces jewel changes to listeners that receive no data. The events are static, so listeners
 * stay attached whichever instance raises them, and three of the four raisers are instance
 * methods. A raiser runs the listeners before it returns and does nothing when Listeners is null.
 */
namespace Tamberlow.Core;

/// <summary>Gems set, composed, listed and exchanged. Its events belong to the class, so listeners need no instance.</summary>
public sealed partial class JewelEventDispatcher : Singleton<JewelEventDispatcher>
{
    public delegate void OnItemSlotRefreshDelegate();
    public static News<OnItemSlotRefreshDelegate> OnItemSlotRefreshEvent { get; } = new();
    public void OnItemSlotRefreshAction() => OnItemSlotRefreshEvent.Listeners?.Invoke();

    public delegate void OnJewelComposeDelegate();
    public static News<OnJewelComposeDelegate> OnJewelComposeEvent { get; } = new();
    public void OnJewelComposeAction() => OnJewelComposeEvent.Listeners?.Invoke();

    public delegate void OnJewelInfoDelegate();
    public static News<OnJewelInfoDelegate> OnJewelListEvent { get; } = new();
    /// <summary>
    /// Static, so it is called on the class; it raises OnJewelListEvent.
    /// </summary>
    public static void OnJewelInfoAction() => OnJewelListEvent.Listeners?.Invoke();

    public delegate void OnJewelChangeDelegate();
    public static News<OnJewelChangeDelegate> OnJewelChangeEvent { get; } = new();
    public void OnJewelChangeAction() => OnJewelChangeEvent.Listeners?.Invoke();
}
