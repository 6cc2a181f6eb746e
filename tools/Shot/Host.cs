using Tamberlow.Core;
using Tamberlow.Server;
using Tamberlow.Simulation;

namespace Tamberlow.Shot;

/// <summary>
/// Plays the whole game with what stands on the standard input, on a server of its own. Its clock stands until a player lets
/// time go by, for all at once: an hour passes in a moment. A line that begins with a name, such as "Livia: click 800 450", is
/// another player's, who comes when first called.
/// </summary>
sealed class Host
{
    const string Player = "Marcia";
    const int Riches = 1_000_000, Neighbours = 16, NightHours = 12, EveryLesson = -1;

    /// <summary>What somebody keeps of himself when he goes on with another's month.</summary>
    static readonly string[] Own =
    [
        "Id", "Account", "Name", "City", "Page", "Place", "Guild", "Membership", "Application",
        "Lord", "Tribute", "Caravan", "Holdings", "Landing", "Camp", "Ending",
    ];

    readonly TestServer _server = new() { Neighbours = Neighbours };
    readonly Dictionary<string, Guest> _guests = [];
    readonly Arguments _arguments;
    readonly Hand _hand;

    Host(Arguments arguments)
    {
        _arguments = arguments;
        _server.InitializeAsync().Wait();
        _server.Announce();
        SignUp(Player);
        if (arguments.Day > 1)
            Live(arguments.Day);
        else if (!IsNewcomer)
            Give(Player, player => Grown.Provide(World, player, arguments.Level, nation: 1, Riches));
        _hand = new(Player, seconds => Pass(seconds, Player));
    }

    /// <summary>The smallest city, and that of the first day, is a new player's with nothing but the guide.</summary>
    bool IsNewcomer => _arguments.Level + _arguments.Day == 1;

    World World => _server.Server.World;

    public static void Play(Arguments arguments)
    {
        GameConfig.GetInstance().LType = (int)Content.Languages[arguments.Language];
        var host = new Host(arguments);
        if (!Console.IsInputRedirected)
            Console.WriteLine($"The city is there. Type what you do, such as \"shot city.png\"; \"help\" lists the rest, and {(OperatingSystem.IsWindows() ? "Ctrl+Z with Enter" : "Ctrl+D")} ends the game.");
        while (Console.ReadLine() is { } line)
        {
            var (name, deed) = line.Split(' ', 2) is [[.. var called, ':'], var rest] ? (called, rest) : (Player, line);
            if (name == Player)
                host._hand.Do(deed);
            else
                Hand.Try(() => host.Call(name).Do(deed));
        }
        foreach (var guest in host._guests.Values)
            guest.Dispose();
        host._hand.Dispose();
        host._server.DisposeAsync().Wait();
    }

    /// <summary>A guest lives around the same city, in one as large, and belongs to another nation: the two may talk and fight, but not trade.</summary>
    Guest Call(string name)
    {
        if (_guests.TryGetValue(name, out var guest) && guest.IsHere)
            return guest;
        SignUp(name);
        var host = World.FindPlayer(Player)!;
        Give(name, player =>
        {
            Grown.Provide(World, player, host.Level, host.Country % 3 + 1, Riches);
            Towns.Settle(World, player, host.City);
        });
        guest = new(name, _arguments, seconds => Pass(seconds, name));
        _guests[name] = guest;
        return guest;
    }

    /// <summary>Lets time go by for the server and all games but the one of a player, which does so itself.</summary>
    DateTimeOffset Pass(double seconds, string player)
    {
        _server.PassAsync(TimeSpan.FromSeconds(seconds)).Wait();
        if (player != Player)
            _hand.Follow(seconds);
        foreach (var (_, guest) in _guests.Where(guest => guest.Key != player && guest.Value.IsHere))
            guest.Follow(seconds);
        Thread.Sleep(4); // the server needs a moment to answer
        return _server.Clock.GetUtcNow();
    }

    void SignUp(string name)
    {
        if (name.Length <= Enums.NAME_MAX_LENGTH && name.All(char.IsLetter))
            BareGame.SignUpAsync(_server.Server.Addresses, name).Result.DisposeAsync().AsTask().Wait();
        if (World.FindPlayer(name) is null)
            throw new ArgumentException($"Nobody can be called {name}.");
    }

    /// <summary>Whoever owns this much needs no guide, also when he comes back from the title.</summary>
    void Give(string name, Action<Player> given) => _server.ChangeAsync(name, player =>
    {
        Gifts.Hand(World, player, given);
        player.Tutorials = EveryLesson;
    }).Wait();

    /// <summary>The days before have gone as they do for somebody who plays every evening.</summary>
    void Live(int day)
    {
        using Simulation.Simulation month = new(Habit.All[1], Neighbours, name: Player);
        var evening = month.Play(day - 1).ToList()[^1];
        Console.WriteLine($"Day {day} dawns: level {evening.Level}, {evening.Cities} cities.");
        _server.PassAsync(TimeSpan.FromMilliseconds(month.World.Milliseconds - World.Milliseconds)).Wait();
        Give(Player, given =>
        {
            foreach (var kept in typeof(Player).GetProperties()
                .Where(kept => kept.CanWrite && kept.GetIndexParameters().Length == 0 && !Own.Contains(kept.Name)))
                kept.SetValue(given, kept.GetValue(month.Steward.Player));
            given.Notices &= ~Notices.Mail; // the letters stay in the other world
            given.Badges.ExceptWith([Badge.Letters, Badge.Friends, Badge.Battles]);
            given.Arena.Fights.Clear(); // can only be watched in the world where they were fought
            Towns.Settle(World, given, month.Steward.Player.City);
        });
        _server.PassAsync(TimeSpan.FromHours(NightHours)).Wait();
    }
}
