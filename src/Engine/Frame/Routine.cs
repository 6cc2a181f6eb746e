namespace Tamberlow.Engine;

/// <summary>A running task. Waiting for it from another task is allowed: <c>yield return StartTask(Load());</c></summary>
public sealed class Routine : IWait
{
    readonly IEnumerator<IWait?> _steps;
    long _waitsSince;
    bool _running;

    internal Routine(Component? owner, IEnumerator<IWait?> steps, string name) => (Owner, _steps, Name) = (owner, steps, name);

    public Component? Owner { get; }
    public string Name { get; }
    public bool IsOver { get; private set; }

    /// <summary>The unhandled error that ended the task.</summary>
    public Exception? Error { get; private set; }

    internal bool WaitsForEndOfFrame => _steps.Current == Wait.EndOfFrame;

    public void Stop()
    {
        if (IsOver)
            return;
        IsOver = true;
        if (!_running)
            _steps.Dispose();
    }

    /// <summary>Goes on if the wait is over; a wait never ends in the part of the frame in which it began.</summary>
    internal void Continue(bool endOfFrame)
    {
        if (IsOver || _running || Owner is { IsDestroyed: true } || WaitsForEndOfFrame != endOfFrame)
            return;
        if (endOfFrame || (_waitsSince < Clock.Frame && _steps.Current is null or { IsOver: true }))
            Step();
    }

    internal void Step()
    {
        _running = true;
        try
        {
            if (!_steps.MoveNext())
                IsOver = true;
        }
        catch (Exception error)
        {
            Error = error;
            IsOver = true;
            Log.Error($"Task {Name}{(Owner is null ? "" : $" of {Owner.Object.Path}")} ended: {error}");
        }
        _running = false;
        _waitsSince = Clock.Frame;
        if (IsOver)
            _steps.Dispose();
    }
}

/// <summary>All running tasks, in the order in which they were started.</summary>
static class Routines
{
    static readonly List<Routine> Running = [];

    public static Routine Start(Component? owner, IEnumerator<IWait?> steps, string name)
    {
        var routine = new Routine(owner, steps, name);
        routine.Step();
        if (!routine.IsOver)
            Running.Add(routine);
        return routine;
    }

    public static void StopAll(Component owner)
    {
        for (var i = 0; i < Running.Count; i++)
            if (Running[i].Owner == owner)
                Running[i].Stop();
    }

    public static void RunDue() => Run(endOfFrame: false);

    public static void RunEndOfFrame() => Run(endOfFrame: true);

    static void Run(bool endOfFrame)
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            Running[i].Continue(endOfFrame);
        Running.RemoveAll(static routine => routine.IsOver);
    }
}
