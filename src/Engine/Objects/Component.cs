using System.Reflection;

namespace Tamberlow.Engine;

/// <summary>
/// Behaviour or looks of a scene object. Public fields are filled by its template before <see cref="OnCreated"/>.
/// </summary>
public abstract class Component : ILiving
{
    bool _destroyed, _shown;
    Action? _ends;

    public SceneObject Object { get; internal set; } = null!;

    public bool IsDestroyed => _destroyed || Object is { IsDestroyed: true };

    /// <summary>Whether the component gets its per-frame calls, or, for a control, whether the player can use it.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnEnabledChanged();
        }
    } = true;

    internal bool IsCreated { get; private set; }
    internal bool IsShown => _shown;
    internal bool IsStarted { get; set; }

    /// <summary>The calls this component waits in; see <see cref="FrameCalls"/>.</summary>
    internal FrameCallKinds Listed { get; set; }

    /// <summary>Once, the first time the object is active, inside the call that activates it.</summary>
    protected virtual void OnCreated() { }

    /// <summary>At every activation, after everything that becomes active with it was created.</summary>
    protected virtual void OnShown() { }

    /// <summary>Once, before the first per-frame call and before it is first drawn.</summary>
    protected internal virtual void OnFirstFrame() { }

    protected internal virtual void OnFrame() { }

    /// <summary>After all per-frame calls of the frame.</summary>
    protected internal virtual void OnLateFrame() { }

    /// <summary>Every 0.02 seconds of game time, however long the frames are.</summary>
    protected internal virtual void OnFixedStep() { }

    /// <summary>Inside the call that gives the object another parent.</summary>
    protected virtual void OnParentChanged() { }

    protected virtual void OnHidden() { }

    /// <summary>Once, at the end of the frame in which the component or its object was destroyed.</summary>
    protected virtual void OnDestroyed() { }

    protected virtual void OnEnabledChanged() { }

    /// <summary>Starts a task that ends with this component; the part before its first wait runs at once.</summary>
    public Routine StartTask(IEnumerator<IWait?> steps) => Routines.Start(this, steps);

    public void StopAllTasks() => Routines.StopAll(this);

    /// <summary>Calls a method by its name after some seconds of game time.</summary>
    public Routine CallLater(string method, float seconds) => StartTask(CallAfter(method, seconds));

    IEnumerator<IWait?> CallAfter(string method, float seconds)
    {
        yield return Wait.Seconds(seconds);
        Call(method, null);
    }

    /// <summary>Calls a method of this component by its name, with one argument or none; without such a method nothing happens.</summary>
    public bool Call(string method, object? argument = null)
    {
        if (NamedMethods.Find(GetType(), method, argument) is not { } found)
            return false;
        var takesNothing = found.GetParameters().Length == 0;
        if (takesNothing && !found.IsStatic && found.ReturnType == typeof(void))
            found.CreateDelegate<Action>(this)(); // to invoke it, the runtime would compile a way to each, in the midst of a battle
        else
            found.Invoke(this, BindingFlags.DoNotWrapExceptions, null, takesNothing ? null : [argument], null);
        return true;
    }

    /// <summary>Leaves something to be done when the component is destroyed, even if it was never active.</summary>
    public void AtDestruction(Action end) => _ends += end;

    /// <summary>Destroys this component alone and keeps its object.</summary>
    public void Destroy()
    {
        if (_destroyed)
            return;
        _destroyed = true;
        Hide();
        Object.Remove(this);
        Removals.Add(this);
    }

    internal void Create()
    {
        if (IsCreated || IsDestroyed)
            return;
        IsCreated = true;
        OnCreated();
    }

    internal void Show()
    {
        if (_shown || !IsCreated || _destroyed || !Object.ActiveInHierarchy)
            return;
        _shown = true;
        FrameCalls.Enlist(this);
        OnShown();
    }

    internal void Hide()
    {
        if (!_shown)
            return;
        _shown = false;
        Guard(static component => component.OnHidden(), nameof(OnHidden));
    }

    internal void NotifyParentChanged()
    {
        if (IsCreated)
            Guard(static component => component.OnParentChanged(), nameof(OnParentChanged));
    }

    internal void FinishDestruction()
    {
        Routines.StopAll(this);
        Guard(_ends);
        if (IsCreated)
            Guard(static component => component.OnDestroyed(), nameof(OnDestroyed));
    }

    /// <summary>Runs a callback whose error must end only itself.</summary>
    internal void Guard(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception error)
        {
            Tell(callback!.Method.Name, error);
        }
    }

    /// <summary>The same for the component's own callbacks, without a delegate for each of the many that come and go with a screen.</summary>
    internal void Guard(Action<Component> callback, string name)
    {
        try
        {
            callback(this);
        }
        catch (Exception error)
        {
            Tell(name, error);
        }
    }

    void Tell(string callback, Exception error) => Log.Fault($"{GetType().Name}.{callback} of {Object.Path}: {error}");
}
