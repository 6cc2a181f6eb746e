namespace Tamberlow.Server;

/// <summary>
/// Games that use the server. Each holds a request open as long as it runs, so that the server notices even when one
/// crashes, and can end soon after the last.
/// </summary>
sealed class Guests(bool endsUnused, string? packs, IHostApplicationLifetime server)
{
    static readonly TimeSpan Grace = TimeSpan.FromSeconds(10), FirstGrace = TimeSpan.FromMinutes(1);

    readonly Lock _door = new();
    int _count;
    bool _isClosed;

    /// <summary>Ends the server if nobody comes at all.</summary>
    public void Expect() => _ = EndUnusedAsync(FirstGrace);

    public async Task StayAsync(HttpContext context)
    {
        if (!TryEnter())
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }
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
        lock (_door)
            _count--;
        _ = EndUnusedAsync(Grace);
    }

    /// <summary>Nobody comes in once the server has decided to end, or the game was moved: it would find nothing of its own any more.</summary>
    bool TryEnter()
    {
        lock (_door)
        {
            _isClosed |= packs is not null && !Directory.Exists(packs);
            if (!_isClosed)
                _count++;
            return !_isClosed;
        }
    }

    async Task EndUnusedAsync(TimeSpan grace)
    {
        await Task.Delay(grace);
        lock (_door)
            _isClosed = endsUnused && _count == 0;
        if (_isClosed)
            server.StopApplication();
    }
}
