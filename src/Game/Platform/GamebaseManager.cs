namespace Tamberlow.Platform;

/// <summary>The player's sign-in on this computer.</summary>
public sealed class GamebaseManager : Singleton<GamebaseManager>
{
    bool _isDeletionAsked, _wasAccountDeleted;

    public static GamebaseManager Instance => GetInstance();

    /// <summary>The game server has accepted the login and told who the player is.</summary>
    public bool isLoggedInGameServer { get; private set; }

    public void LoggedInGameServer() => isLoggedInGameServer = true;

    public void LoggedOutGameServer() => isLoggedInGameServer = false;

    public void Logout(Action? onSuccess, Action? onFail)
    {
        isLoggedInGameServer = false;
        onSuccess?.Invoke();
    }

    /// <summary>The player wants the account to be deleted; the game server is asked next.</summary>
    public void TryDeleteAccount(Action? onSuccess, Action? onFail)
    {
        _isDeletionAsked = true;
        onSuccess?.Invoke();
    }

    /// <summary>Deletes the account, if the player has asked for it: no server can do so by itself.</summary>
    public void DeleteAccount(Action? onSuccess, Action? onFail)
    {
        if (!_isDeletionAsked)
            return;
        _isDeletionAsked = false;
        _wasAccountDeleted = true;
        Logout(onSuccess, onFail);
    }

    /// <summary>Buys a product from the store. This computer has none, which is what the player hears.</summary>
    public void Purchase(string productId, Action<bool> onError)
    {
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang("MSG_ERROR_SERVICE_GENERAL"), "", null, []);
        onError(false);
    }

    /// <summary>Tells once that the account is gone.</summary>
    public void NotifyAccountDelete()
    {
        if (!_wasAccountDeleted)
            return;
        _wasAccountDeleted = false;
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang("UI_MSG_DELETEACCOUNT_SUCCESS"), "", null, []);
    }
}
