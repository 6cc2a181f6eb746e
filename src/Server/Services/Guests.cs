namespace Tamberlow.Server;

/// <summary>
/// Games that use the server. Each holds a request open as long as it runs, so that the server notices even when one
/// crashes, and can end soon after the last.
/// </summary>
sealed class Guests(bool endsUnused, IHostApplicationLifetime server)
{
    static readonly TimeSpan Grace = TimeSpan.FromSeconds(10), FirstGrace = TimeSpan.FromMinutes(1);

    int _count;

    /// <summary>Ends the server if nobody comes at all.</summary>
    public void Expect() => _ = EndUnusedAsync(FirstGrace);

    public async Task StayAsync(HttpContext context)
    {
        Interlocked.Increment(ref _count);
        using var leaving = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, server.ApplicationStopping);
        try
        {
            await context.Response.Body.FlushAsync(leaving.Token); // the game waits for the head of the answer
            await Task.Delay(Timeout.Infinite, leaving.Token);
        }
        catch (OperationCanceledException)
        {
            // The game or the server has ended.
        }
        Interlocked.Decrement(ref _count);
        _ = EndUnusedAsync(Grace);
    }

    async Task EndUnusedAsync(TimeSpan grace)
    {
        await Task.Delay(grace);
        if (endsUnused && Volatile.Read(ref _count) == 0)
            server.StopApplication();
    }
}
