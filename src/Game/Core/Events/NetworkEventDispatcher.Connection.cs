namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Connection and language

    public delegate void OnDisconnectFromGameServerEventDelegate();
    public event OnDisconnectFromGameServerEventDelegate? OnDisconnectFromGameServerEvent;
    public void OnDisconnectFromGameServerAction() => OnDisconnectFromGameServerEvent?.Invoke();

    public delegate void OnReconnectToGameServerEventDelegate();
    public event OnReconnectToGameServerEventDelegate? OnReconnectToGameServerEvent;
    public void OnReconnectToGameServerAction() => OnReconnectToGameServerEvent?.Invoke();

    /// <summary>The server's day has turned at 05:00 and the daily counters are reset.</summary>
    public delegate void DailyResetEventDelegate();
    public event DailyResetEventDelegate? DailyResetEvent;
    public void DailyResetAction() => DailyResetEvent?.Invoke();

    public delegate void ScLanguageChange();
    public event ScLanguageChange? ScLanguageChangeEvent;
    public void ScLanguageChangeAction() => ScLanguageChangeEvent?.Invoke();

    // Loading overlay

    /// <summary>The overlay counts what is open; an absent or empty text shows the usual one.</summary>
    public delegate void LoadingOpenDelegate(string? overrideString);
    public event LoadingOpenDelegate? LoadingOpenEvent;
    public void LoadingOpenAction(string? overrideString) => LoadingOpenEvent?.Invoke(overrideString);

    /// <summary>Closes one open request; <c>forceClose</c> closes all.</summary>
    public delegate void LoadingCloseDelegate(bool forceClose);
    public event LoadingCloseDelegate? LoadingCloseEvent;
    public void LoadingCloseAction(bool forceClose) => LoadingCloseEvent?.Invoke(forceClose);

    public delegate void LoadingNextProcDelegate();
    public event LoadingNextProcDelegate? LoadingNextProcEvent;
    public void LoadingNextProcAction() => LoadingNextProcEvent?.Invoke();
}
