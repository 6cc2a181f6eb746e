namespace Tamberlow.Server;

/// <summary>
/// Games that use the server. Each holds a request open as long as it runs, so that the server notices even when one
/// crashes, and can end soon after the last.
/// </summary>
sealed class Guests
{
    static readonly TimeSpan Grace = TimeSpan.FromSeconds(10), FirstGrace = TimeSpan.FromMinutes(1);

    readonly Action? _end;
    int _count;

    public Guests(bool endsUnused, Action end)
    {
        _end = endsUnused ? end : null;
        _ = EndUnusedAsync(FirstGrace);
    }

    public async Task StayAsync(HttpContext context)
    {
        Interlocked.Increment(ref _count);
        try
        {
            await context.Response.StartAsync();
            await Task.Delay(Timeout.Infinite, context.RequestAborted);
        }
        catch (OperationCanceledException)
        {
            // The game has ended.
        }
        Interlocked.Decrement(ref _count);
        _ = EndUnusedAsync(Grace);
    }

    async Task EndUnusedAsync(TimeSpan grace)
    {
        await Task.Delay(grace);
        if (Volatile.Read(ref _count) == 0)
            _end?.Invoke();
    }
}
