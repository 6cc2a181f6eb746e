namespace Tamberlow.Engine;

/// <summary>A running task. Waiting for it from another task is allowed: <c>yield return StartTask(Load());</c></summary>
public sealed class Routine : IWait
{
    readonly IEnumerator<IWait?> _steps;
    long _waitsSince;
    bool _running;

    internal Routine(Component? owner, IEnumerator<IWait?> steps)
    {
        Owner = owner;
        _steps = steps;
    }

    public Component? Owner { get; }

    /// <summary>The name of the method that the task runs, for the log.</summary>
    public string Name => _steps.GetType().Name is var type && type.IndexOf('>') is > 1 and var end ? type[..end].TrimStart('<') : type;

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
        if (WaitsForEndOfFrame == endOfFrame && (endOfFrame || _waitsSince < Clock.Frame))
            StepIfDue();
    }

    /// <summary>Goes on if it waited for another task that has just ended.</summary>
    internal void Follow()
    {
        if (_steps.Current is Routine && _waitsSince < Clock.Frame)
            StepIfDue();
    }

    void StepIfDue()
    {
        if (IsOver || _running || Owner is { IsDestroyed: true } || !IsDue())
            return;
        Step();
        if (IsOver)
            Routines.EndedOne = true;
    }

    bool IsDue()
    {
        try
        {
            return _steps.Current is null or { IsOver: true };
        }
        catch (Exception error)
        {
            Fail(error);
            return false;
        }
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
            Fail(error);
        }
        _running = false;
        _waitsSince = Clock.Frame;
        if (IsOver)
            _steps.Dispose();
    }

    void Fail(Exception error)
    {
        Error = error;
        IsOver = true;
        Log.Fault($"Task {Name}{(Owner is null ? "" : $" of {Owner.Object.Path}")} ended: {error}");
    }
}

/// <summary>All running tasks, in the order in which they were started.</summary>
static class Routines
{
    static readonly List<Routine> Running = [];

    /// <summary>Set when a task ends, so that those who wait for it go on in the same frame.</summary>
    public static bool EndedOne { get; set; }

    public static Routine Start(Component? owner, IEnumerator<IWait?> steps)
    {
        var routine = new Routine(owner, steps);
        if (owner is { IsDestroyed: true })
            routine.Stop();
        else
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

    internal static void Clear()
    {
        foreach (var routine in Running)
            routine.Stop();
        Running.Clear();
    }

    public static void RunDue() => Run(endOfFrame: false);

    public static void RunEndOfFrame() => Run(endOfFrame: true);

    static void Run(bool endOfFrame)
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            Running[i].Continue(endOfFrame);
        while (EndedOne)
        {
            EndedOne = false;
            for (var i = 0; i < count; i++)
                Running[i].Follow();
        }
        Running.RemoveAll(static routine => routine.IsOver);
    }
}
