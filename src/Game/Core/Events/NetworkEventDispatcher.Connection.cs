namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Connection and language

    public delegate void OnReconnectToGameServerEventDelegate();
    public News<OnReconnectToGameServerEventDelegate> OnReconnectToGameServerEvent { get; } = new();
    public void OnReconnectToGameServerAction() => OnReconnectToGameServerEvent.Listeners?.Invoke();

    /// <summary>The server's day has turned at 05:00 and the daily counters are reset.</summary>
    public delegate void DailyResetEventDelegate();
    public News<DailyResetEventDelegate> DailyResetEvent { get; } = new();
    public void DailyResetAction() => DailyResetEvent.Listeners?.Invoke();

    public delegate void ScLanguageChange();
    public News<ScLanguageChange> ScLanguageChangeEvent { get; } = new();
    public void ScLanguageChangeAction() => ScLanguageChangeEvent.Listeners?.Invoke();

    // Loading overlay

    /// <summary>The overlay counts what is open; an absent or empty text shows the usual one.</summary>
    public delegate void LoadingOpenDelegate(string? overrideString);
    public News<LoadingOpenDelegate> LoadingOpenEvent { get; } = new();
    public void LoadingOpenAction(string? overrideString) => LoadingOpenEvent.Listeners?.Invoke(overrideString);

    /// <summary>Closes one open request; <c>forceClose</c> closes all.</summary>
    public delegate void LoadingCloseDelegate(bool forceClose);
    public News<LoadingCloseDelegate> LoadingCloseEvent { get; } = new();
    public void LoadingCloseAction(bool forceClose) => LoadingCloseEvent.Listeners?.Invoke(forceClose);
}
