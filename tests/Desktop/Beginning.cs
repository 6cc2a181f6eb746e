using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.Platform;

namespace Tamberlow.Desktop.Tests;

/// <summary>The first steps of every game that a test plays.</summary>
static class Beginning
{
    /// <summary>Starts the program, without a window, at the title.</summary>
    public static Headless Start(TestServer test, ISignInService service)
    {
        (ServerAddresses.Current, GamebaseManager.Service) = (test.Server.Addresses, service);
        GameContent.Open();
        GameConfig.GetInstance().GameVersion = App.Version;
        GameDataManager.GetInstance().Load(TestServer.Tables);
        var game = GameContent.Start("Login");
        AWSLambdaLogin.iLoginState = AWSLambdaLogin.LOGIN_STATE.NOT_LOGGED_IN;
        return game;
    }

    /// <summary>Goes from the title to the choice of a name and a hero.</summary>
    public static void SignIn(this Headless game)
    {
        game.Await(() => game.IsShown("LoginPanel"));
        game.Tap("Guest");
        game.Await(() => game.IsShown("StartPanel"));
        game.Tap("Start");
    }

    public static void TakeOffice(this Headless game, string name)
    {
        game.Await(() => game.IsShown("CreateNicknamePopup"));
        game.Tap("Hero3");
        game.Tap("Field");
        game.Type(name);
        game.Await(() => game.Find("Confirm").GetBelow<BoxCollider>()!.Enabled);
        game.Tap("Confirm");
        game.Tap("Okbtn");
        game.Await(() => game.IsShown("VMCity"));
    }
}
