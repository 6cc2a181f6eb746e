using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

/// <summary>Other players around the one who is played, and what they do to each other.</summary>
sealed class Neighbourhood(CityGame city)
{
    public const int Level = 20;

    World World => city.Server.Server.World;

    /// <summary>Somebody who plays elsewhere moves in next door, with a weak army.</summary>
    public BareGame Settle(string name, int nation) => city.Meet(name, player =>
    {
        player.Build(Level);
        player.Country = nation;
        player[AllResourceType.Coin] = 100_000;
        player[AllResourceType.Soldier] = 20;
        Towns.Settle(World, player, User.Player.GetECityId());
    });

    /// <summary>An army that is worth its leader's level, or none.</summary>
    public void Arm(Player player, int level = Level)
    {
        player.Heroes[0].Level = level;
        player.Heroes[0].Soldiers = 0;
        player[AllResourceType.Soldier] = level > 1 ? 9_000 : 0;
        player.Muster(World);
    }

    /// <summary>A title that allows vassals.</summary>
    public static void Honour(Player player)
    {
        const int Title = 9;
        player.Title = Title;
        player[AllResourceType.Fame] = 2 * Tables.GetPlayerTitleData(Title)!.Fame;
    }

    public Task ChangeAsync(string name, Action<Player> change) => city.Server.ChangeAsync(name, change);

    public Task ChangeMeAsync(Action<Player> change) => ChangeAsync(User.Player.GetNickName(), change);

    /// <summary>Opens the card of a neighbour, or of the own city.</summary>
    public void Visit(Headless game, string name)
    {
        while (game.IsShown("VMArea(Clone)")) // closes a card first
        {
            game.Back();
            city.AwaitAllAnswers();
        }
        city.Tap("VBtnLocal");
        game.Await(() => Find() is not null);
        city.Tap(Find()!.Object.Name);

        VBtnArea? Find() => game.Find("VMArea(Clone)").GetAllBelow<VBtnArea>().Find(button => button.GetData()!.NickName == name);
    }

    /// <summary>Watches a battle to its happy end, which leads back to the map.</summary>
    public void Win(Headless game)
    {
        Assert.True(game.EndBattle());
        city.AwaitAllAnswers();
        Assert.True(game.IsShown("VMArea(Clone)"));
    }
}
