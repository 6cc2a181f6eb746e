using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Tells listeners what the pointer does to the object's collider; nothing is passed on to other objects.</summary>
public sealed class PointerListener : Component
{
    public event Action<SceneObject>? Clicked;

    /// <summary>True when the pointer goes down on the object, false when it comes up again, wherever that is.</summary>
    public event Action<SceneObject, bool>? Pressed;

    /// <summary>The pointer's way since the last call, in design units.</summary>
    public event Action<SceneObject, Vector2>? Dragged;

    /// <summary>The object's listener, added on first use.</summary>
    public static PointerListener Of(SceneObject target) => target.Get<PointerListener>() ?? target.Add<PointerListener>();

    /// <summary>Whether a drag that begins here is this object's own and moves no scroll view.</summary>
    internal bool HasDrag => Dragged is not null;

    public void Click() => Clicked?.Invoke(Object);
    public void Press(bool down) => Pressed?.Invoke(Object, down);
    public void Drag(Vector2 way) => Dragged?.Invoke(Object, way);

    public void RemoveAll() => (Clicked, Pressed, Dragged) = (null, null, null);
}
