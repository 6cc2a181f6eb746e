using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Turns the ways of the pointers into presses, drags and clicks of the objects below them.</summary>
static class Pointing
{
    /// <summary>A drag begins when the pointer is farther than this from where it went down, in design units.</summary>
    const float DragThreshold = 10;

    sealed class Hold(int id, SceneObject? target, Vector2 start)
    {
        public readonly int Id = id;
        public readonly SceneObject? Target = target;
        public Vector2 Last = start;
        public bool IsDrag;
        public ScrollView? Scrolls;

        /// <summary>What a drag from here can scroll.</summary>
        public ScrollView? List;

        /// <summary>A list that moved by itself until the pointer came down on it.</summary>
        public ScrollView? Halted;
    }

    static readonly List<Hold> Holds = [];

    public static SceneObject? Hovered { get; private set; }

    public static void Press(int id, Vector2 at)
    {
        var hit = Camera.Main?.Pick(at);
        var target = hit?.Object;
        if (Haste.Misses(target, at, UnitsPerPixel))
        {
            Holds.Add(new Hold(id, null, at));
            return;
        }
        Holds.Add(new Hold(id, target, at) { List = ScrollView.At(at, hit) });
        if (InputField.Focused is { } field && field.Object != target)
            field.Unfocus();
        if (Holds[^1].List is { Spring.Enabled: true } moving)
        {
            moving.Stop();
            Holds[^1].Halted = moving;
        }
        if (target is null)
            return;
        Tell(target, static control => control.OnPress(true));
        target.Get<PointerListener>()?.Press(true);
    }

    public static void Move(int id, Vector2 at)
    {
        if (Holds.Find(hold => hold.Id == id) is not { } hold)
            return;
        var way = (at - hold.Last) * UnitsPerPixel;
        if (!hold.IsDrag && way.Length() <= DragThreshold)
            return;
        hold.Last = at;
        if (way == default)
            return;
        var target = hold.Target is { IsDestroyed: false, ActiveInHierarchy: true } pressed ? pressed : null;
        if (!hold.IsDrag)
            BeginDrag(hold, target, way);
        if (hold.Scrolls is not null)
            hold.Scrolls.OrNull()?.Drag(way);
        else if (target is not null)
        {
            Tell(target, control => control.OnDrag(way));
            target.Get<PointerListener>()?.Drag(way);
        }
    }

    static void BeginDrag(Hold hold, SceneObject? target, Vector2 way)
    {
        hold.IsDrag = true;
        if (hold.List is not { IsShown: true, Enabled: true } list || (target is not null && KeepsDrag(target, list, way)))
            return;
        hold.Scrolls = list;
        if (target is not null)
            Tell(target, static control => control.OnPress(false));
        list.BeginDrag();
    }

    /// <summary>Whether the drag is for the object itself and not for the list in which it lies.</summary>
    static bool KeepsDrag(SceneObject target, ScrollView list, Vector2 way) =>
        TakesDrags(target) || (target.Get<PointerListener>() is { Dragged: not null } listener && !(listener.LetsListScroll && list.Follows(way)));

    /// <param name="at">null if nobody has let go, which clicks nothing</param>
    public static void Release(int id, Vector2? at)
    {
        if (Holds.Find(hold => hold.Id == id) is not { } hold)
            return;
        if (at is { } end)
            Move(id, end);
        Holds.Remove(hold);
        if (hold.Target is not null)
            Haste.Release();
        if (hold.Scrolls is not null)
            hold.Scrolls.OrNull()?.EndDrag();
        else
            hold.Halted.OrNull()?.RestrictToBounds();
        if (hold.Target is not { IsDestroyed: false, ActiveInHierarchy: true } target)
            return;
        Tell(target, static control => control.OnPress(false));
        // A button has come up again under a pointer at its upper edge.
        var clicks = at is { } place && hold.Scrolls is null && Camera.Main?.Pick(place)?.Object == target;
        target.Get<PointerListener>()?.Press(false);
        if (!clicks || !target.ActiveInHierarchy)
            return;
        Tell(target, static control => control.OnClick());
        target.Get<PointerListener>()?.Click();
    }

    /// <summary>Where the pointer is that holds an object.</summary>
    public static Vector2 At(SceneObject target) => Holds.FindLast(hold => hold.Target == target)?.Last ?? Input.MousePosition;

    /// <summary>Tells the object that the mouse is on, and the one that it left.</summary>
    public static void Hover(Vector2? mouse)
    {
        var over = mouse is { } at ? Camera.Main?.Pick(at)?.Object : null;
        if (over == Hovered)
            return;
        var left = Hovered;
        Hovered = over;
        if (left is { IsDestroyed: false })
            Tell(left, static control => control.OnHover(false));
        if (over is not null)
            Tell(over, static control => control.OnHover(true));
    }

    public static void Reset()
    {
        Holds.Clear();
        Hovered = null;
        Haste.Forget();
    }

    /// <summary>Design units in a pixel.</summary>
    static float UnitsPerPixel => (Camera.Main?.UnitsPerPixel ?? 0) / Screen.RootScale;

    static bool TakesDrags(SceneObject target)
    {
        foreach (var component in target.Components)
            if (component is Control { Enabled: true, TakesDrags: true })
                return true;
        return false;
    }

    static void Tell(SceneObject target, Action<Control> call)
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is Control { Enabled: true } control)
                control.Guard(() => call(control));
    }
}
