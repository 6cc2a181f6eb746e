namespace Tamberlow.Net;

/// <summary>Measures how long nothing was heard, in time in which this program ran: a sleeping computer hears nothing and misses nothing.</summary>
sealed class Silence : IDisposable
{
    const int Steps = 10;

    readonly CancellationTokenSource _end;
    readonly PeriodicTimer _timer;
    int _steps;

    public Silence(TimeSpan longest, CancellationToken closing)
    {
        _end = CancellationTokenSource.CreateLinkedTokenSource(closing);
        _timer = new(longest / Steps);
        _ = CountAsync();
    }

    public CancellationToken TooLong => _end.Token;

    public void Break() => Volatile.Write(ref _steps, 0);

    /// <summary>However long the program stood still, the timer then ticks once.</summary>
    async Task CountAsync()
    {
        while (await _timer.WaitForNextTickAsync().ConfigureAwait(false))
            if (Interlocked.Increment(ref _steps) > Steps)
            {
                await _end.CancelAsync().ConfigureAwait(false);
                return;
            }
    }

    public void Dispose()
    {
        _timer.Dispose();
        _end.Dispose();
    }
}
