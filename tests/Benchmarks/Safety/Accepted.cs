namespace Tamberlow.Benchmarks;

/// <summary>What the server has said yes to, and must know for ever after.</summary>
sealed class Accepted
{
    const int PushOptions = 38;

    readonly Dictionary<string, int> _levels = [];

    /// <summary>Counts up in a setting of the player, so that every single command leaves a trace.</summary>
    public int Counter { get; private set; }

    /// <summary>How often something was missing.</summary>
    public int Losses { get; private set; }

    /// <summary>Plays for a while, or until the connection breaks.</summary>
    public async Task PlayAsync(BareGame game, int commands = int.MaxValue)
    {
        await using var _ = game;
        try
        {
            for (; commands > 0; commands--)
            {
                var answer = await Errands.RunAsync(game);
                if (answer.Name == "BUILDING_UPGRADE")
                    _levels[$"Building{answer.Body.GetInt("B1")}"] = answer.Body.GetInt("B2");
                Counter = (await game.AskAsync("OPTION", "Player.OPTION", new() { { "P1", Counter + 1 } })).GetInt("P1");
            }
        }
        catch (Exception error) when (error is IOException or WireException || error.Message.Contains("ERROR_WORLD_NOT_SAVED", StringComparison.Ordinal))
        {
            // The server is gone, or about to go.
        }
    }

    /// <summary>The last command may have been done without its answer coming through, so there can be more than expected, never less.</summary>
    public void Check(NetObject snapshot)
    {
        var counter = snapshot.GetObject("OwnerPlayer").GetInts("PI")[PushOptions];
        var buildings = snapshot.GetObject("OwnerBuilding");
        if (counter < Counter || _levels.Any(level => buildings.GetInt(level.Key) < level.Value))
        {
            Losses++;
            Console.WriteLine($"Lost: counter {counter} of {Counter}, expected {string.Join(", ", _levels)}");
        }
        Counter = Math.Max(Counter, counter);
    }
}
