using Microsoft.Data.Sqlite;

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

    /// <summary>What has failed rests until the next half hour: it neither stops the others nor fills the log.</summary>
    readonly HashSet<(string Name, double Player)> _resting = [];

    /// <summary>Runs at least once a second, and before every command, so that no rule sees what is over.</summary>
    public void CatchUp()
    {
        var second = world.Milliseconds / 1000;
        if (second == _second)
            return;
        _second = second;
        Try(new("the clock that was set back", 0, world.FollowClock));
        var isNewHalfHour = _halfHour != world.HalfHour;
        _halfHour = world.HalfHour;
        if (isNewHalfHour)
            _resting.Clear();
        Do(DueForPlayers());
        Do(Shared(isNewHalfHour));
        if (world.Online.Count > 0 && neighbours is not null)
            Try(new("the neighbours", 0, neighbours.Act));
    }

    /// <summary>All at once, which is saved at once; when something fails, each part by itself.</summary>
    void Do(IEnumerable<Part> due)
    {
        List<Part> parts = [.. due.Where(part => !_resting.Contains(part.Key))];
        if (parts.Count == 0)
            return;
        try
        {
            world.Change(() => parts.ForEach(part => part.Act()));
        }
        catch (SqliteException error)
        {
            Log.Error($"What time brings cannot be saved, and is tried again: {error.Message}");
        }
        catch (Exception error)
        {
            Log.Warning($"Something that time brings has failed, and is looked for: {error.Message}");
            parts.ForEach(part => Try(part with { Act = () => world.Change(part.Act) }));
        }
    }

    void Try(Part part)
    {
        if (_resting.Contains(part.Key))
            return;
        try
        {
            part.Act();
        }
        catch (Exception error)
        {
            _resting.Add(part.Key);
            Log.Fault($"Time brings nothing of {part.Name} for {(part.Player > 0 ? $"player {part.Player}" : "the world")} until the next half hour: {error}");
        }
    }

    IEnumerable<Part> Shared(bool isNewHalfHour) =>
    [
        .. world.Online.Count > 0 ? Rules.Features.Select(feature => new Part(feature.GetType().Name, 0, () => feature.Second(world))) : [],
        .. isNewHalfHour ? Rules.Features.Select(feature => new Part(feature.GetType().Name, 0, () => feature.HalfHour(world))) : [],
    ];

    /// <summary>
    /// A new day counts anew for everybody before it brings anything: what one then does is told to others with their own counts.
    /// Each part can do without the others. A thousand players are asked every second, and most of them wait for nothing.
    /// </summary>
    List<Part> DueForPlayers()
    {
        List<Part> due = [];
        var day = world.Day;
        var halfHour = world.HalfHour;
        var now = world.Milliseconds;
        foreach (var player in world.Players)
            if (player.Today.Day != day)
                due.Add(Of(player, "the day", Dawn));
        foreach (var player in world.Players)
        {
            if (player.Today.Day != day)
                AddDay(player, isNew: player.Today.Day < day, due);
            if (player.HalfHour != halfHour && !player.IsComputer)
                AddHalfHours(player, halfHour - player.HalfHour, due);
            foreach (var countdown in player.Countdowns)
                if (countdown.Ends <= now)
                    due.Add(Of(player, $"countdown {countdown.Id}", late => Timers.Finish(world, late, countdown.Id)));
            foreach (var holding in player.Holdings)
                if (holding.Ends <= now)
                    due.Add(Of(player, $"site {holding.Site}", late => Sites.Finish(world, late, holding)));
        }
        return due;
    }

    void Dawn(Player player)
    {
        if (player.Today.Day < world.Day)
            player.Today = new();
        player.Today.Day = world.Day;
    }

    void AddDay(Player player, bool isNew, List<Part> due)
    {
        foreach (var feature in Rules.Features)
            due.Add(Of(player, feature.GetType().Name, late =>
            {
                if (isNew)
                    feature.NewDay(world, late);
                else
                    feature.EarlierDay(world, late);
            }));
    }

    void AddHalfHours(Player player, int count, List<Part> due)
    {
        due.Add(Of(player, "the half hour", late => late.HalfHour = world.HalfHour));
        if (count > 0)
            foreach (var feature in Rules.Features)
                due.Add(Of(player, feature.GetType().Name, late => feature.HalfHours(world, late, count)));
    }

    /// <summary>The player's row is another one after something has failed.</summary>
    Part Of(Player player, string name, Action<Player> act)
    {
        var id = player.Id;
        return new(name, id, () =>
        {
            if (world.Players.Find(id) is { } late)
                act(world.Touch(late));
        });
    }

    readonly record struct Part(string Name, double Player, Action Act)
    {
        public (string, double) Key => (Name, Player);
    }
}

public sealed partial class Player
{
    /// <summary>The last half hour that has brought its part.</summary>
    public int HalfHour { get; set; }
}
