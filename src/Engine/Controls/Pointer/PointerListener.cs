using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// Tells listeners what the pointer does to the object's collider; nothing is passed on to other objects. Add and remove
/// single listeners with += and -=, or set one in place of all others.
/// </summary>
public sealed class PointerListener : Component
{
    public Action<SceneObject>? Clicked;

    /// <summary>True when the pointer goes down on the object, false when it comes up again, wherever that is.</summary>
    public Action<SceneObject, bool>? Pressed;

    /// <summary>The pointer's way since the last call, in design units.</summary>
    public Action<SceneObject, Vector2>? Dragged;

    /// <summary>Whether a drag that begins along the list in which the object lies scrolls the list, and only one across it is told.</summary>
    public bool LetsListScroll;

    /// <summary>What is being clicked in this moment, for whoever answers to it.</summary>
    public static SceneObject? Source { get; private set; }

    /// <summary>The object's listener, added on first use.</summary>
    public static PointerListener Of(SceneObject target) => target.Get<PointerListener>() ?? target.Add<PointerListener>();

    public void Click()
    {
        var outer = Source;
        Source = Object;
        foreach (var listener in Delegate.EnumerateInvocationList(Clicked))
            Guarded(() => listener(Object));
        Source = outer;
    }

    public void Press(bool down)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Pressed))
            Guarded(() => listener(Object, down));
    }

    public void Drag(Vector2 way)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Dragged))
            Guarded(() => listener(Object, way));
    }

    public void RemoveAll()
    {
        Clicked = null;
        Pressed = null;
        Dragged = null;
    }

    void Guarded(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Fault($"A pointer listener of {Object.Path} failed: {error}");
        }
    }
}
