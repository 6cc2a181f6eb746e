/*
 * Checks the tools that longer tests build on: a player prepared on the server, time that can be
 * moved on, a second player, and a server that stops and returns. One journey uses them in turn,
 * and the bank's level is followed through all of it.
 */
using Tamberlow.Core;
using Tamberlow.Data;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>What every journey relies on.</summary>
[Trait("Category", "Journey")]
public sealed class CityGameTests(CityGame city) : IClassFixture<CityGame>
{
    static UserDataManager User => UserDataManager.GetInstance();

    [Fact]
    public async Task A_player_has_what_was_given_and_goes_on_with_it()
    {
        var game = city.Enter(player =>
        {
            player.Build(12);
            player.Raise(BuildingIdx.Bank, 11);
            player[AllResourceType.Coin] = 50_000;
            player.Recruit(135).Level = 20;
            player.Give(AllResourceType.NormalItem, 1005, 3);
        });
        Assert.Equal((12, 50_000, 3), (User.Player.GetLevel(), User.Player.GetCoin(), User.Item.GetCount(1005)));
        Assert.Equal(20, User.Hero.GetAllHero().Single(hero => hero.EHeroID == 135).Level);

        // The bank starts at 11 under a city of level 12, so one upgrade takes it to 12 once three
        // hours have passed.
        Net.SMSendManager.GetInstance().RequestBuildingUpgrade((int)BuildingIdx.Bank, -1);
        game.Await(() => User.WaittingTime.GetWaittingTimeCount((int)WaittingTimeType.Build) == 1);
        city.Pass(TimeSpan.FromHours(3));
        game.Await(() => User.Building.GetBuildingLevel((int)BuildingIdx.Bank) == 12);

        var neighbour = city.Meet("Valens", player => player.Build(5));
        Assert.Equal("Quiet here.", (await neighbour.AskAsync("PLAYER_MESSAGE", "Player.MESSAGE", new() { { "P1", "Quiet here." } })).GetText("P1"));

        city.KillServer();
        // Losing the server must lead back to the login scene before it is revived.
        game.Await(() => Engine.Scene.Name == "Login");
        city.ReviveServer();
        city.Restart();
        // Still 12 after the restart, so the server kept the upgrade.
        Assert.Equal(12, User.Building.GetBuildingLevel((int)BuildingIdx.Bank));
    }
}
