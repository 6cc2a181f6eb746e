using System.Threading.Channels;

namespace Tamberlow.Server;

/// <summary>The one queue in which everything waits that wants to see or change the world.</summary>
public sealed class WorldQueue : IAsyncDisposable
{
    readonly Channel<Action> _waiting = Channel.CreateUnbounded<Action>(new() { SingleReader = true });
    readonly Task _worker;

    public WorldQueue() => _worker = Task.Factory.StartNew(Work, TaskCreationOptions.LongRunning).Unwrap();

    /// <summary>Does this when its turn comes; what it throws reaches the caller.</summary>
    public Task<T> Do<T>(Func<T> work)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        var isOpen = _waiting.Writer.TryWrite(() =>
        {
            try
            {
                done.SetResult(work());
            }
            catch (Exception error)
            {
                done.SetException(error);
            }
        });
        if (!isOpen)
            done.SetCanceled();
        return done.Task;
    }

    public Task Do(Action work) => Do(() =>
    {
        work();
        return true;
    });

    async Task Work()
    {
        await foreach (var work in _waiting.Reader.ReadAllAsync())
            work();
    }

    /// <summary>Finishes what waits already and takes nothing more.</summary>
    public async ValueTask DisposeAsync()
    {
        _waiting.Writer.TryComplete();
        await _worker;
    }
}
