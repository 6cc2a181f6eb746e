namespace Tamberlow.Core;

// Ways out of the running game.
public static partial class CommonUtil
{
    /// <summary>Back to the login; the player stays signed in.</summary>
    public static void GoToStart() => SmartFoxConnection.getInstance().BackToLogin();

    /// <summary>Signs the player out, then back to the login. After a failure the player may try again or stay.</summary>
    public static void Logout() => GamebaseManager.Instance.Logout(LeaveLogin, TellFailure);

    static void LeaveLogin()
    {
        GoToStart();
        if (Config.LoginServerVersion == 1)
            SmartFoxConnection_Login.getInstance().Logout();
        else
            AWSLambdaLogin.Instance.Logout();
    }

    static void TellFailure() => Notice.Ask("ERROR_LOGOUT", "ERROR_DEFAULT", Logout);
}
