namespace Tamberlow.Server;

/// <summary>A player leaves for good, with the city and the account that owned it.</summary>
public sealed class Farewells : Feature
{
    public override Commands Commands => new() { { "Player.DELETE", "PLAYER_DELETE", Leave } };

    static NetObject Leave(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        Rules.ForEach(feature => feature.End(world, player));
        if (world.Accounts.Find(player.Account) is { } account)
            world.Remove(account);
        world.Remove(player);
        // Whoever comes next today must not be taken for the one who left.
        world.Accounts.KeepFree(player.Account);
        world.Players.KeepFree(player.Id);
        return [];
    }
}
