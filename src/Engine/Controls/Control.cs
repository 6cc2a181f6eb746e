using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Something that the player uses with the pointer. While it is disabled it answers code alone.</summary>
public abstract class Control : Component
{
    /// <summary>Whether a drag that begins here is this control's own and moves no scroll view.</summary>
    protected internal virtual bool TakesDrags => false;

    /// <summary>The mouse came to the object's collider or left it.</summary>
    protected internal virtual void OnHover(bool over) { }

    /// <summary>False comes with the release, and before it when the drag turns out to move a list.</summary>
    protected internal virtual void OnPress(bool down) { }

    /// <summary>The pointer's way since the last call, in design units.</summary>
    protected internal virtual void OnDrag(Vector2 way) { }

    protected internal virtual void OnClick() { }
}
