/*
 * Raises the bank from level 29 to 30 while three hours pass, has another player send a message,
 * and then checks that the level outlives both the end of the server and a restart of the game.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>The example of docs/server.md: whatever a journey relies on, once.</summary>
[Trait("Category", "Journey")]
public sealed class BankJourney(CityGame city) : IClassFixture<CityGame>
{
    [Fact]
    public async Task The_bank_grows_while_its_owner_sleeps()
    {
        var game = city.Enter(player =>
        {
            player.Build(30);
            player.Raise(BuildingIdx.Bank, 29);
            player[AllResourceType.Coin] = 50_000;
            player.Recruit(135).Level = 20;
            player.Give(AllResourceType.NormalItem, 1005, 3);
        });
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Bank, "", false, "");
        game.Run(0.1);
        game.Tap("Header/UpgradeBtn");
        // The building has to be under way before the hours pass, or there would be nothing for
        // them to finish.
        game.Await(() => User.WaittingTime.GetWaittingTimeCount((int)WaittingTimeType.Build) == 1);
        city.Pass(TimeSpan.FromHours(3));
        game.Await(() => User.Building.GetBuildingLevel((int)BuildingIdx.Bank) == 30);

        var valens = city.Meet("Valens", player => player.Build(5));
        await valens.AskAsync("PLAYER_MESSAGE", "Player.MESSAGE", new() { { "P1", "Quiet here." } });

        // Ended only after the game has seen level 30. The restarted game can then show that level
        // only if the revived server still knows it.
        city.KillServer();
        game.Await(() => Scene.Name == "Login");
        city.ReviveServer();
        city.Restart();
        Assert.Equal(30, User.Building.GetBuildingLevel((int)BuildingIdx.Bank));
    }
}
