using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Net;

namespace Tamberlow.Desktop.Tests;

/// <summary>From the title into the city, as a player goes.</summary>
public sealed class StartTests(TestServer test) : IClassFixture<TestServer>, IDisposable
{
    readonly ServerAddresses _before = ServerAddresses.Current;

    public void Dispose() => ServerAddresses.Current = _before;

    [Fact]
    public void A_new_player_signs_in_takes_a_name_and_a_hero_and_stands_in_the_city()
    {
        using var game = Beginning.Start(test, new FakeSignIn("Marcia"));
        game.SignIn();
        game.TakeOffice("Marcia");
        Assert.Equal(("Marcia", 400), (UserDataManager.GetInstance().Player.GetNickName(), UserDataManager.GetInstance().Hero.GetAllHero()[0].EHeroID));
    }
}
