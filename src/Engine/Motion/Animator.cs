namespace Tamberlow.Engine;

/// <summary>
/// Plays the states of a plan. Triggers are marks that the next step reads. A long step raises every event that it
/// passes, once and in order, also across changes of state. It begins anew at every activation.
/// </summary>
public class Animator : Component, IMotion
{
    /// <summary>More happenings than any honest plan has in one step; beyond them it turns in a circle.</summary>
    const int MostInAStep = 10_000;

    readonly HashSet<string> _triggers = [];
    readonly Dictionary<AnimatorState, ClipRun> _runs = new(ReferenceEqualityComparer.Instance);
    AnimatorState?[] _current = [];
    AnimatorPlan? _plan;
    int _activation;

    public AnimatorPlan? Plan
    {
        get => _plan;
        set
        {
            _plan = value;
            _runs.Clear();
            if (IsShown)
                Begin();
        }
    }

    public float Speed { get; set; } = 1;

    protected override void OnShown() => Begin();

    protected override void OnHidden() => _activation++;

    /// <summary>Marks a trigger until a transition uses it or <see cref="ResetTrigger"/> takes it back.</summary>
    public void SetTrigger(string name) => _triggers.Add(name);

    public void ResetTrigger(string name) => _triggers.Remove(name);

    public bool IsInState(string name, int layer = 0) => StateOf(layer) == name;

    /// <summary>What the first layer plays.</summary>
    internal ClipRun? Run => _current.Length > 0 && _current[0] is { } state ? RunOf(state) : null;

    public string? StateOf(int layer = 0) => layer < _current.Length ? _current[layer]?.Name : null;

    /// <summary>Seconds from the beginning of a state to the first of its events that is so called, at the usual speed; 0 without one.</summary>
    public float MomentOf(string state, Predicate<string> isMeant) =>
        _plan?.Find(state)?.Clip.Events.FirstOrDefault(moment => isMeant(moment.Method))?.At ?? 0;

    /// <summary>Jumps to a state, whatever its triggers.</summary>
    public void Play(string state, int layer = 0, float time = 0)
    {
        if (_plan?.Find(state, layer) is { } found)
            Enter(found, time);
    }

    void Begin()
    {
        _activation++;
        _current = new AnimatorState?[_plan?.Layers ?? 0];
        for (var layer = 0; layer < _current.Length; layer++)
            if (Array.Find(_plan!.States, state => state.Layer == layer) is { } first)
                Enter(first);
        ShowPose();
        Motions.Add(this);
    }

    void Enter(AnimatorState state, float time = 0)
    {
        if (state.Layer >= _current.Length)
            return;
        var before = _current[state.Layer] is { } left ? RunOf(left) : null;
        _current[state.Layer] = state;
        RunOf(state).Restart(time, before, state.Blend);
    }

    ClipRun RunOf(AnimatorState state)
    {
        if (!_runs.TryGetValue(state, out var run))
            _runs[state] = run = new ClipRun(state.Clip, Object);
        return run;
    }

    bool IMotion.Advance(float seconds)
    {
        if (!IsShown)
            return false;
        if (!Enabled || _plan is null)
            return true;
        seconds *= Speed;
        var activation = _activation;
        for (var i = 0; i < MostInAStep; i++)
        {
            UseTriggers();
            var due = NextDue(ref seconds);
            if (due is null)
                break;
            Happen(due);
            if (activation != _activation || IsDestroyed)
                return IsShown;
        }
        ShowPose();
        return true;
    }

    /// <summary>Follows at most one trigger on each layer; what else is marked waits for its turn.</summary>
    void UseTriggers()
    {
        if (_triggers.Count == 0)
            return;
        var changed = 0;
        foreach (var transition in _plan!.Transitions)
        {
            if (!_triggers.Contains(transition.Trigger) || _plan.Find(transition.To) is not { } next)
                continue;
            if ((changed & 1 << next.Layer) != 0 || (transition.From is not null && !IsInState(transition.From, next.Layer)))
                continue;
            changed |= 1 << next.Layer;
            _triggers.Remove(transition.Trigger);
            Enter(next);
        }
    }

    /// <summary>Lets all layers go on to the first event or end on any of them; null when the time is up before.</summary>
    AnimatorState? NextDue(ref float seconds)
    {
        AnimatorState? due = null;
        var step = seconds;
        foreach (var state in _current)
            if (state is not null && RunOf(state).UntilNext is var until && (due is null ? until <= step : until < step))
            {
                due = state;
                step = Math.Max(0, until);
            }
        foreach (var state in _current)
            if (state is not null)
                RunOf(state).Pass(step);
        seconds -= step;
        return due;
    }

    void Happen(AnimatorState state)
    {
        var run = RunOf(state);
        if (run.TakeNext() is { } moment)
        {
            run.Show();
            Raise(Object, moment);
        }
        else if (run.HasEnded && state.Next is not null && _plan!.Find(state.Next) is { } next)
            Enter(next);
    }

    void ShowPose()
    {
        foreach (var state in _current)
            if (state is not null)
                RunOf(state).Show();
    }

    /// <summary>An event's error ends only the event.</summary>
    internal static void Raise(SceneObject animated, ClipEvent moment)
    {
        try
        {
            animated.Send(moment.Method, moment.Text.Length > 0 ? moment.Text : null);
        }
        catch (Exception error)
        {
            Log.Fault($"The animation event {moment.Method} of {animated.Path} failed: {error}");
        }
    }
}
