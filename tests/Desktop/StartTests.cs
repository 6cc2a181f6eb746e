using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.Platform;

namespace Tamberlow.Desktop.Tests;

/// <summary>From the title into the city, as a player goes.</summary>
public sealed class StartTests(TestServer test) : IClassFixture<TestServer>, IDisposable
{
    readonly ServerAddresses _before = ServerAddresses.Current;

    Headless Begin(ISignInService service)
    {
        (ServerAddresses.Current, GamebaseManager.Service) = (test.Server.Addresses, service);
        GameContent.Open();
        GameConfig.GetInstance().GameVersion = App.Version;
        GameDataManager.GetInstance().Load(TestServer.Tables);
        var game = GameContent.Start("Login");
        AWSLambdaLogin.iLoginState = AWSLambdaLogin.LOGIN_STATE.NOT_LOGGED_IN;
        return game;
    }

    public void Dispose() => ServerAddresses.Current = _before;

    [Fact]
    public void A_new_player_signs_in_takes_a_name_and_a_hero_and_stands_in_the_city()
    {
        using var game = Begin(new FakeSignIn("Marcia"));
        game.Await(() => game.IsShown("LoginPanel"));
        game.Tap("Guest");
        game.Await(() => game.IsShown("StartPanel"));
        game.Tap("Start");
        game.Await(() => game.IsShown("CreateNicknamePopup"));
        game.Tap("Hero3");
        game.Tap("Field");
        game.Type("Marcia");
        game.Await(() => game.Find("Confirm").GetBelow<BoxCollider>()!.Enabled);
        game.Tap("Confirm");
        game.Tap("Okbtn");
        game.Await(() => game.IsShown("VMCity"));
        Assert.Equal(("Marcia", 400), (UserDataManager.GetInstance().Player.GetNickName(), UserDataManager.GetInstance().Hero.GetAllHero()[0].EHeroID));
    }
}
