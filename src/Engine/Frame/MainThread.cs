using System.Collections.Concurrent;

namespace Tamberlow.Engine;

/// <summary>Brings what ends elsewhere (requests, file copies, sockets) back to the game, in order.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> Posted = new();

    /// <summary>Runs an action at the beginning of the next frame; any thread may ask.</summary>
    public static void Post(Action action) => Posted.Enqueue(action);

    internal static void RunPosted()
    {
        for (var count = Posted.Count; count > 0 && Posted.TryDequeue(out var action); count--)
            try
            {
                action();
            }
            catch (Exception error)
            {
                Log.Fault($"A finished service call was not taken: {error}");
            }
    }
}
