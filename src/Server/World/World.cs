namespace Tamberlow.Server;

/// <summary>
/// Everything there is: the players, human or not, and what they share. Only one thing happens at a time
/// (<see cref="WorldQueue"/>), and it happens as a whole or not at all (<see cref="Change"/>).
/// </summary>
public sealed class World
{
    public const long HalfHourLength = 1_800_000;

    readonly Store _store;
    readonly Dictionary<Type, IRows> _tables;
    readonly HashSet<Row> _changed = [], _added = [], _removed = [];
    readonly List<(double Player, NetMessage Message)> _news = [];
    readonly HashSet<double> _heardOfLoss = [];
    long _latest;

    public World(Store store, TimeProvider clock)
    {
        _store = store;
        Clock = clock;
        _tables = new IRows[] { Accounts, Almanacs, Guilds, Harbours, Isles, Letters, Players, Replays, Towns }.ToDictionary(table => table.Kind);
        foreach (var table in _tables.Values)
            table.Load(store);
        _latest = store.Time;
    }

    public Rows<Account> Accounts { get; } = new();
    public Rows<Almanac> Almanacs { get; } = new();
    public Rows<Guild> Guilds { get; } = new();
    public Rows<Harbour> Harbours { get; } = new();
    public Rows<Isles> Isles { get; } = new();
    public Rows<Letter> Letters { get; } = new();
    public Rows<Player> Players { get; } = new();
    public Rows<Replay> Replays { get; } = new();
    public Rows<Town> Towns { get; } = new();

    /// <summary>Whether a player has yet to hear that the world was damaged, and some of what was done in it is gone.</summary>
    public bool TellsLoss(Player player) => _store.HasLost && _heardOfLoss.Add(player.Id);

    /// <summary>Who plays now.</summary>
    public Dictionary<double, IGame> Online { get; } = [];
    public IEnumerable<Player> Playing => Online.Keys.Select(GetPlayer);

    /// <summary>The map that each of them looked at last.</summary>
    public Dictionary<double, OpenMap> OpenMaps { get; } = [];

    /// <summary>Parties that gather for a raid, by their founders, and who looks for one.</summary>
    public Dictionary<double, RaidRoom> RaidRooms { get; } = [];
    public HashSet<double> RaidLobby { get; } = [];

    /// <summary>What neighbours have yet to say before somebody repeats another.</summary>
    public Queue<string> Talk { get; } = new();

    /// <summary>Guilds that gather to fight for a harbour, by its id.</summary>
    public Dictionary<double, HarbourWar> HarbourWars { get; } = [];

    /// <summary>The computer's clock, which may be wrong: see <see cref="Almanac"/>.</summary>
    public TimeProvider Clock { get; }

    public Random Dice { get; init; } = new();

    /// <summary>The server's wall clock.</summary>
    public DateTimeOffset Now => ToWallClock(Milliseconds);

    /// <summary>Server time, as everything that is kept counts it.</summary>
    public long Milliseconds => ComputerTime + (Almanacs.Find(1)?.Ahead ?? 0);

    long ComputerTime => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Whole seconds until a moment of server time, the last one to its end; 0 when it is over.</summary>
    public int SecondsUntil(long time) => (int)Math.Max(0, (time - Milliseconds + 999) / 1000);

    /// <summary>The same for who pays to end a wait: the game may count a second ahead, and nobody pays more than it has said.</summary>
    public int SecondsToPay(long time) => (int)Math.Max(0, (time - Milliseconds) / 1000);

    /// <summary>Whether a wait is over for whoever asks. Games count whole seconds, so theirs end a little earlier.</summary>
    public bool IsOver(long time) => SecondsUntil(time) <= Timers.Tolerance;

    /// <summary>The number of the game day, which begins at five in the morning.</summary>
    public int Day => DayOf(Milliseconds);

    /// <summary>The game day of a moment in server time.</summary>
    public int DayOf(long time) => DateOnly.FromDateTime((ToWallClock(time) - GameDay.Morning).DateTime).DayNumber;

    DateTimeOffset ToWallClock(long time) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(time), Clock.LocalTimeZone);

    /// <summary>The moment in which a game day begins, like <see cref="Milliseconds"/>.</summary>
    public long MorningOf(int day)
    {
        var morning = DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue) + GameDay.Morning;
        return new DateTimeOffset(morning, Clock.LocalTimeZone.GetUtcOffset(morning)).ToUnixTimeMilliseconds();
    }

    /// <summary>An hour of a game day, from five in the morning on, like <see cref="Milliseconds"/>.</summary>
    public long TimeOf(int day, int hour) => MorningOf(day) + (hour - GameDay.Hour) * 2 * HalfHourLength;

    /// <summary>The number of the half hour.</summary>
    public int HalfHour => (int)(Milliseconds / HalfHourLength);

    /// <summary>1 to 4; each lasts a day.</summary>
    public int Season => SeasonOf(Day);

    public static int SeasonOf(int day) => day % DaysOfYear + 1;

    /// <summary>The number of the four days from spring to winter.</summary>
    public int Year => Day / DaysOfYear;

    public const int DaysOfYear = 4;

    /// <summary>Lets something happen. If it fails, what it touched is as it was, and nobody hears of it.</summary>
    public void Change(Action happen)
    {
        try
        {
            happen();
            _store.Save(_changed, _removed, Milliseconds);
        }
        catch
        {
            _news.Clear();
            foreach (var row in _added)
                TableOf(row).Remove(row);
            foreach (var row in _changed.Concat(_removed).Except(_added))
                TableOf(row).Put(Store.Restore(row));
            throw;
        }
        finally
        {
            _changed.Clear();
            _added.Clear();
            _removed.Clear();
        }
        foreach (var (player, message) in _news)
            Online.GetValueOrDefault(player)?.Send(message);
        _news.Clear();
    }

    /// <summary>Says that this row is about to change. Who sends a command need not be touched, everybody and everything else must.</summary>
    public T Touch<T>(T row) where T : Row
    {
        _changed.Add(row);
        return row;
    }

    /// <summary>What was changed without being touched, and would be forgotten: there must never be any.</summary>
    public IEnumerable<Row> Unsaved => _tables.Values.SelectMany(table => table.All).Where(row => !Store.IsSaved(row));

    public T Add<T>(T row) where T : Row
    {
        TableOf(row).Put(row);
        _added.Add(row);
        return Touch(row);
    }

    public void Remove(Row row)
    {
        TableOf(row).Remove(row);
        _changed.Remove(row);
        if (!_added.Remove(row))
            _removed.Add(row);
    }

    /// <summary>Tells a player something once the change is safe; who is not there misses it.</summary>
    public void Tell(Player player, string reply, NetObject? data = null) => _news.Add((player.Id, new(MessageKind.News, reply, data ?? [])));

    /// <summary>The reply to a command goes before everything that the command causes.</summary>
    public void TellFirst(Player player, NetMessage reply) => _news.Insert(0, (player.Id, reply));

    /// <summary>Somebody's row, by an id that a game has sent.</summary>
    public Player GetPlayer(double id) => Players.Find(id) ?? throw new Refusal("ERROR_PLAYER_GONE");

    public Player? FindPlayer(string name)
    {
        var meant = Names.Trim(name);
        return Players.FirstOrDefault(player => player.Name.Equals(meant, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>
    /// Looks at the computer's clock. When it was wrong, the times that it has told move, so that a minute's work still takes a
    /// minute, and what was bought for a month lasts a month.
    /// </summary>
    public void FollowClock()
    {
        var before = _latest;
        var clock = ComputerTime;
        if (Almanacs.Find(1) is null)
            Change(() => Add(new Almanac { Id = 1 }));
        if (before > 0 && !Almanacs.Find(1)!.Agrees(before, clock))
            Change(() =>
            {
                if (Touch(Almanacs.Find(1)!).Follow(before, clock) is { } correction)
                    Move(correction);
            });
        _latest = Milliseconds;
    }

    void Move(Correction correction)
    {
        Log.Warning($"The clock was wrong by {TimeSpan.FromMilliseconds(-correction.By)}.");
        foreach (var table in (IRows[])[Guilds, Harbours, Isles, Letters, Players, Towns]) // all that holds times
            foreach (var row in table.All)
                if (KeptTimes.Move(row, correction) is { } moved)
                    table.Put(Touch(moved));
        foreach (var player in Players.Where(player => !player.IsComputer).ToList())
            Rules.ForEach(feature => feature.FollowClock(this, Touch(player), correction));
    }

    IRows TableOf(Row row) => _tables[row.GetType()];
}
