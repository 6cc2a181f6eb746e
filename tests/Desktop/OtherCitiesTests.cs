using Tamberlow.Engine;
using Tamberlow.Platform;

namespace Tamberlow.Desktop.Tests;

public sealed class OtherCitiesTests(TestServer test) : IClassFixture<TestServer>
{
    [Fact]
    public void The_title_leads_to_the_cities_of_others_where_there_are_some()
    {
        using var home = new OwnComputer();
        Assert.False(IsOffered());
        using (var game = Beginning.Start(test, new GuestAccount()))
        {
            game.SignIn();
            game.TakeOffice("Flavia");
        }
        Preferences.Remove("signedInWith"); // so that the title waits for the player
        Assert.False(IsOffered());

        using var elsewhere = new OwnComputer();
        Assert.True(IsOffered());
    }

    bool IsOffered()
    {
        using var game = Beginning.Start(test, new GuestAccount());
        game.Await(() => game.IsShown("LoginPanel"));
        var isAnswered = false;
        GuestAccount.FindOthers(_ => isAnswered = true);
        game.Await(() => isAnswered);
        game.Run(seconds: 0.5);
        return game.IsShown("Cities");
    }
}
