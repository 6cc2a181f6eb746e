namespace Tamberlow.Server;

/// <summary>The page of a map that a game has open. It is told again as soon as others change what stands there.</summary>
/// <param name="look">a number for all that can be seen, but for the time that is left of it, which the game counts itself</param>
public sealed class OpenMap(string reply, Func<Player, int> look, Func<Player, NetObject> draw)
{
    int _look;

    public NetObject Open(World world, Player viewer)
    {
        world.OpenMaps[viewer.Id] = this;
        _look = look(viewer);
        return draw(viewer);
    }

    public void Renew(World world, Player viewer)
    {
        if (look(viewer) != _look)
            world.Tell(viewer, reply, Open(world, viewer));
    }
}
