namespace Tamberlow.Core;

/// <summary>Gems set, composed, listed and exchanged. Its events belong to the class, so listeners need no instance.</summary>
public sealed class JewelEventDispatcher : Singleton<JewelEventDispatcher>
{
    public delegate void OnItemSlotRefreshDelegate();
    public static event OnItemSlotRefreshDelegate? OnItemSlotRefreshEvent;
    public void OnItemSlotRefreshAction() => OnItemSlotRefreshEvent?.Invoke();

    public delegate void OnItemSlotDeleteDelegate(int gemId);
    public static event OnItemSlotDeleteDelegate? OnItemSlotDeleteEvent;
    public void OnItemSlotDeleteAction(int gemId) => OnItemSlotDeleteEvent?.Invoke(gemId);

    public delegate void OnJewelComposeDelegate();
    public static event OnJewelComposeDelegate? OnJewelComposeEvent;
    public void OnJewelComposeAction() => OnJewelComposeEvent?.Invoke();

    public delegate void OnJewelInfoDelegate();
    public static event OnJewelInfoDelegate? OnJewelListEvent;
    public static void OnJewelInfoAction() => OnJewelListEvent?.Invoke();

    public delegate void OnJewelChangeDelegate();
    public static event OnJewelChangeDelegate? OnJewelChangeEvent;
    public void OnJewelChangeAction() => OnJewelChangeEvent?.Invoke();
}
