using System.Collections.Immutable;

namespace Tamberlow.Server;

/// <summary>All features together: each command finds its rule here, and the clock reaches everybody.</summary>
public static class Rules
{
    public static readonly ImmutableArray<Feature> Features =
    [
        .. typeof(Feature).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Feature))).OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (Feature)Activator.CreateInstance(type)!),
    ];

    static readonly Dictionary<string, Func<Turn, NetMessage>> Commands = new(Features.SelectMany(feature => feature.Commands));

    /// <summary>
    /// Deals with a player's command. The reply leaves when everything is saved, and before anybody else hears of it. A
    /// command without a rule is answered too, because the game waits for every answer. False when it was refused.
    /// </summary>
    public static bool Answer(World world, Player player, NetMessage command)
    {
        try
        {
            if (!Commands.TryGetValue(command.Name, out var rule))
            {
                Log.Warning($"No rule answers {command.Name}.");
                rule = _ => NetMessage.Command("MESSAGE");
            }
            world.Change(() =>
            {
                world.TellFirst(player, rule(new(world, world.Touch(player), command.Body)));
                if (!player.IsComputer && world.Players.Find(player.Id) == player)
                    ForEach(feature => feature.Notice(world, player));
            });
            return true;
        }
        catch (Exception error)
        {
            if (error is not (Refusal or WireException))
                Log.Fault($"{command} failed: {error}");
            world.Online.GetValueOrDefault(player.Id)?.Send(Refuse(error switch
            {
                Refusal => error.Message,
                Microsoft.Data.Sqlite.SqliteException => "ERROR_WORLD_NOT_SAVED",
                _ => Refusal.General,
            }));
            return false;
        }
    }

    public static NetMessage Refuse(string key) => NetMessage.Command("ERROR", new() { { "Message", key } });

    /// <summary>Fills what is new in the world with cities, harbours and people.</summary>
    /// <param name="neighbours">how many people the computer plays around each city</param>
    public static void Settle(World world, int neighbours)
    {
        ItemRules.HasJewels = true;
        ItemRules.HasSets = true;
        world.FollowClock();
        world.Change(() =>
        {
            Towns.Found(world);
            Updates.Apply(world);
            Harbours.Found(world);
            People.Settle(world, neighbours);
        });
    }

    /// <summary>A new player comes into the world; 0 is the account of those whom the computer plays.</summary>
    public static Player Begin(World world, double account, string name, int heroType)
    {
        var player = world.Add(new Player { Id = world.Players.NextId, Account = account, Name = name, HeroType = heroType, HalfHour = world.HalfHour });
        player.Today.Day = world.Day;
        player.FillPurse();
        ForEach(feature => feature.Begin(world, player));
        return player;
    }

    public static void ForEach(Action<Feature> act)
    {
        foreach (var feature in Features)
            act(feature);
    }
}
