namespace Tamberlow.Core;

// Ways out of the running game.
public static partial class CommonUtil
{
    /// <summary>Back to the login; the player stays signed in.</summary>
    public static void GoToStart() => SmartFoxConnection.getInstance().BackToLogin();

    /// <summary>Signs the player out, then back to the login. A failure can only be tried again.</summary>
    public static void Logout() => GamebaseManager.Instance.Logout(LeaveLogin, TellFailure);

    static void LeaveLogin()
    {
        GoToStart();
        if (Config.LoginServerVersion == 1)
            SmartFoxConnection_Login.getInstance().Logout();
        else
            AWSLambdaLogin.Instance.Logout();
    }

    static void TellFailure() => PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
        0, L10N.GetLang("ERROR_LOGOUT"), L10N.GetLang("ERROR_DEFAULT"), Logout, []);
}
