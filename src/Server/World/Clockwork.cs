namespace Tamberlow.Server;

/// <summary>
/// What time brings: finished work every second, new command points and prices every half hour, a new day at five. It also
/// makes up for the time in which no server ran.
/// </summary>
/// <param name="neighbours">those who act by themselves, if they do</param>
public sealed class Clockwork(World world, Neighbours? neighbours = null)
{
    long _second;
    int _halfHour = world.HalfHour;

    /// <summary>Runs at least once a second, and before every command, so that no rule sees what is over.</summary>
    public void CatchUp()
    {
        var second = world.Milliseconds / 1000;
        if (second == _second)
            return;
        _second = second;
        Try(world.FollowClock, "The clock was set back, but the world was not");
        if (!Try(() => world.Change(CatchUpAll), "Time does not pass for all"))
            foreach (var player in world.Players.ToList())
                Try(() => world.Change(() => CatchUp(player)), $"Time stands still for player {player.Id}");
        Try(() => world.Change(Advance), "The clock stands still");
        if (world.Online.Count > 0 && neighbours is not null)
            Try(neighbours.Act, "The neighbours sleep");
    }

    /// <summary>What fails for one must not stop the others.</summary>
    static bool Try(Action act, string failure)
    {
        try
        {
            act();
            return true;
        }
        catch (Exception error)
        {
            Log.Fault($"{failure}: {error}");
            return false;
        }
    }

    void CatchUpAll()
    {
        foreach (var player in world.Players)
            CatchUp(player);
    }

    void Advance()
    {
        if (world.Online.Count > 0)
            Rules.ForEach(feature => feature.Second(world));
        if (_halfHour == world.HalfHour)
            return;
        _halfHour = world.HalfHour;
        Rules.ForEach(feature => feature.HalfHour(world));
    }

    void CatchUp(Player player)
    {
        if (player.Today.Day > world.Day)
        {
            world.Touch(player).Today.Day = world.Day;
            Rules.ForEach(feature => feature.EarlierDay(world, player));
        }
        else if (player.Today.Day < world.Day)
        {
            world.Touch(player).Today = new() { Day = world.Day };
            Rules.ForEach(feature => feature.NewDay(world, player));
        }
        if (player.HalfHour != world.HalfHour && !player.IsComputer)
        {
            var count = Math.Max(0, world.HalfHour - player.HalfHour);
            world.Touch(player).HalfHour = world.HalfHour;
            if (count > 0)
                Rules.ForEach(feature => feature.HalfHours(world, player, count));
        }
        Timers.Finish(world, player);
        Sites.Finish(world, player);
    }
}

public sealed partial class Player
{
    /// <summary>The last half hour that has brought its part.</summary>
    public int HalfHour { get; set; }
}
