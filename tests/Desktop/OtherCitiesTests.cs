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
        new GuestAccount().SignOut(_ => { }); // the next one at this computer may want a city of his own
        Assert.True(IsOffered());

        using var elsewhere = new OwnComputer();
        Assert.True(IsOffered());
    }

    bool IsOffered()
    {
        using var game = Beginning.Start(test, new GuestAccount());
        game.Await(() => game.IsShown("LoginPanel"));
        bool? areThereOthers = null;
        GuestAccount.FindOthers(found => areThereOthers = found);
        game.Await(() => areThereOthers is not null);
        game.Run(seconds: 0.5);
        if (areThereOthers == true)
            game.Await(() => game.IsShown("Cities")); // the title has asked for itself, and may be answered later
        return game.IsShown("Cities");
    }
}
