namespace Tamberlow.Engine;

/// <summary>An asset on its way. <see cref="Result"/> is there once the wait is over, null when it failed.</summary>
public sealed class Loading<T> : IWait where T : class
{
    internal static Loading<T> Nothing { get; } = new();

    Loading() => IsOver = true;

    /// <summary>Runs <paramref name="read"/> beside the game and <paramref name="finish"/> on the main thread.</summary>
    internal Loading(Action read, Func<T?> finish) => Task.Run(read).ContinueWith(
        _ => MainThread.Post(() =>
        {
            try
            {
                Result = finish();
            }
            finally
            {
                IsOver = true;
            }
        }), TaskScheduler.Default);

    public bool IsOver { get; private set; }
    public T? Result { get; private set; }
}
