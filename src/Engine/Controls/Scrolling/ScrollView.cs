using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// Lets the player move what lies below its object behind a window, the clip panel on the same object. It moves the
/// object and shifts the panel's rectangle the opposite way, so that the window stands still.
/// </summary>
public class ScrollView : Component
{
    const float WheelStep = 160, ThrowSeconds = 0.15f, OverdragShare = 0.35f;
    const int FramesToStandStill = 2;

    /// <summary>How far the content follows the pointer on each axis; 0 locks an axis.</summary>
    public Vector2 DragFactor = new(0, 1);

    /// <summary>Where <see cref="ResetPosition"/> puts the content on each axis: 0 shows its left or upper edge, 1 the opposite one.</summary>
    public Vector2 RelativePosition;

    public ScrollBar? VerticalBar;

    public Action? DragStarted;

    /// <summary>The spring is then already on if it will run.</summary>
    public Action? DragFinished;

    /// <summary>Always follows once a spring started.</summary>
    public Action? SpringFinished;

    static readonly List<ScrollView> Shown = [];

    Rect? _content;
    Vector2 _speed, _frameWay;
    long _trackedFrame;

    public ClipPanel? Panel => Object.Get<ClipPanel>();

    /// <summary>What pulls the content after a drag; it is enabled while it runs.</summary>
    public SpringMover? Spring => Object.Get<SpringMover>();

    public bool IsDragging { get; private set; }

    /// <summary>The rectangle around the content, in the view's own space.</summary>
    public Rect Bounds => _content ??= WidgetArea.Around(Object) ?? Window;

    /// <summary>The visible rectangle in the view's own space.</summary>
    public Rect Window
    {
        get
        {
            var range = Panel?.ClipRange ?? default;
            return new Rect(range.X - range.Z / 2, range.Y - range.W / 2, range.Z, range.W);
        }
    }

    /// <summary>
    /// The view that the pointer moves at a screen point: that of the object which it hits there, or of its bar, or else one
    /// that lies in front of that object, for between two rows and beside them there is nothing to hit.
    /// </summary>
    internal static ScrollView? At(Vector2 screenPoint, BoxCollider? hit)
    {
        if (hit is not null && (UsableAbove(hit.Object) ?? hit.Object.Get<ScrollBar>()?.View) is { } own)
            return own;
        if (Camera.Main is not { } camera)
            return null;
        var point = camera.ToWorld(screenPoint);
        var ground = hit?.Object.ToWorld(hit.Center).Z ?? float.MaxValue;
        return Shown.FindAll(view => view.Enabled && view.Object.WorldPosition.Z < ground && !ClipPanel.Hides(view.Object, point))
            .MinBy(view => view.Object.WorldPosition.Z);
    }

    static ScrollView? UsableAbove(SceneObject place)
    {
        for (var above = place; above is not null; above = above.Parent)
            if (above.Get<ScrollView>() is { Enabled: true } view)
                return view;
        return null;
    }

    protected internal override void OnFirstFrame() => UpdateScrollBars();

    protected override void OnShown() => Shown.Add(this);

    protected override void OnHidden()
    {
        Shown.Remove(this);
        Stop();
    }

    /// <summary>Ends every motion where the content is.</summary>
    public void Stop()
    {
        _speed = default;
        if (Spring is { Enabled: true } spring)
            spring.Enabled = false;
    }

    /// <summary>Puts the content at <see cref="RelativePosition"/> at once.</summary>
    public void ResetPosition()
    {
        Stop();
        Measure();
        RelativePosition = Vector2.Clamp(RelativePosition, Vector2.Zero, Vector2.One);
        MoveBy(ToRelative(RelativePosition));
        ShowOnBar();
    }

    /// <summary>Moves the content on both axes, as far as they are not locked.</summary>
    public void SetRelativePosition(float x, float y)
    {
        RelativePosition = new Vector2(x, y);
        ResetPosition();
    }

    /// <summary>Brings content that was dragged beyond its end back, by a spring or at once.</summary>
    public void RestrictToBounds(bool atOnce = false)
    {
        Measure();
        Settle(Overhang(default), atOnce);
    }

    /// <summary>Brings the end back into view where the content has become shorter than the way that was scrolled.</summary>
    public void ReturnToEnd()
    {
        if (IsDragging)
            return;
        Measure();
        var beyond = Overhang(default);
        Settle(new Vector2(Math.Max(beyond.X, 0), Math.Min(beyond.Y, 0)), atOnce: true);
    }

    /// <summary>Scrolls until a child, or a point beside it, is in the middle of the window, as far as the content reaches.</summary>
    public void CenterOn(SceneObject child, Vector2 offset = default, bool atOnce = false)
    {
        Measure();
        var point = Object.ToLocal(child.WorldPosition);
        var way = Unlocked(Window.Center - new Vector2(point.X, point.Y) - offset);
        Settle(way + Overhang(way), atOnce);
    }

    /// <summary>Measures the content anew and shows its length and place on the scroll bars.</summary>
    public void UpdateScrollBars()
    {
        Measure();
        ShowOnBar();
    }

    /// <summary>Whether a way goes mainly along an axis that is not locked.</summary>
    internal bool Follows(Vector2 way) => (MathF.Abs(way.X) > MathF.Abs(way.Y) ? DragFactor.X : DragFactor.Y) != 0;

    internal void BeginDrag()
    {
        Measure();
        IsDragging = true;
        _speed = _frameWay = default;
        Guard(DragStarted);
    }

    internal void Drag(Vector2 way)
    {
        if (!IsDragging || !IsShown)
            return;
        var local = Object.Parent?.DirectionToLocal(new Vector3(way * Screen.RootScale, 0)) ?? new Vector3(way, 0);
        var step = new Vector2(local.X, local.Y) * DragFactor;
        var back = Overhang(default);
        var beyond = Overhang(step);
        step = new Vector2(Brake(step.X, back.X, beyond.X), Brake(step.Y, back.Y, beyond.Y));
        MoveBy(step);
        Track(step);
        ShowOnBar();
    }

    /// <summary>Keeps the speed of the last few frames, with which the content flies on when it is let go.</summary>
    void Track(Vector2 step)
    {
        if (_trackedFrame != Clock.Frame)
        {
            _speed = Clock.UnscaledDelta > 0 ? (_speed + _frameWay / Clock.UnscaledDelta) / 2 : default;
            _frameWay = default;
            _trackedFrame = Clock.Frame;
        }
        _frameWay += step;
    }

    /// <summary>Content beyond its end follows the pointer only in part, there and back again.</summary>
    /// <param name="step">how far the pointer went</param>
    /// <param name="back">the way from here to the end, 0 within</param>
    /// <param name="beyond">the same after the whole step</param>
    static float Brake(float step, float back, float beyond)
    {
        if (back == 0)
            return step + beyond * (1 - OverdragShare);
        var left = back / OverdragShare - step;
        return MathF.Sign(left) == MathF.Sign(back) ? step * OverdragShare : back - left;
    }

    internal void EndDrag()
    {
        if (!IsDragging)
            return;
        IsDragging = false;
        var way = Clock.Frame - _trackedFrame > FramesToStandStill ? default : _speed * ThrowSeconds;
        Settle(way + Overhang(way), atOnce: false);
        Guard(DragFinished);
    }

    internal void Wheel(float steps)
    {
        Measure();
        var running = Spring is { Enabled: true } spring ? spring.Target - Object.Position : default;
        var way = new Vector2(running.X, running.Y) + (DragFactor.Y != 0 ? new Vector2(0, -steps * WheelStep) : new Vector2(steps * WheelStep, 0));
        way = Unlocked(way);
        Settle(way + Overhang(way), atOnce: false);
    }

    internal void ScrollTo(float share) => MoveBy(ToRelative(new Vector2(0, share)) with { X = 0 });

    void Measure() => _content = null;

    void Settle(Vector2 way, bool atOnce)
    {
        var place = new Vector2(Object.Position.X, Object.Position.Y);
        way = new Vector2(MathF.Round(place.X + way.X, 2), MathF.Round(place.Y + way.Y, 2)) - place;
        if (way.Length() < 0.01f)
            return;
        if (atOnce)
        {
            Stop();
            MoveBy(way);
            ShowOnBar();
            return;
        }
        var spring = SpringMover.Begin(Object, Object.Position + new Vector3(way, 0));
        spring.Mover = MoveTo;
        spring.Finished = OnSpringFinished;
    }

    void OnSpringFinished() => Guard(SpringFinished);

    void MoveTo(Vector3 place)
    {
        MoveBy(new Vector2(place.X - Object.Position.X, place.Y - Object.Position.Y));
        ShowOnBar();
    }

    void MoveBy(Vector2 way)
    {
        Object.Position += new Vector3(way, 0);
        if (Panel is not { } panel)
            return;
        var scaleX = Object.Scale.X == 0 ? 1 : Object.Scale.X;
        var scaleY = Object.Scale.Y == 0 ? 1 : Object.Scale.Y;
        var range = panel.ClipRange;
        panel.ClipRange = range with { X = range.X - way.X / scaleX, Y = range.Y - way.Y / scaleY };
    }

    Vector2 Unlocked(Vector2 way) => new(DragFactor.X == 0 ? 0 : way.X, DragFactor.Y == 0 ? 0 : way.Y);

    /// <summary>The way from here to a relative position: edges meet edges, whether the content is the longer or the window.</summary>
    Vector2 ToRelative(Vector2 share)
    {
        var content = Bounds;
        var window = Window;
        return Unlocked(new Vector2(
            window.X - content.X + (window.Width - content.Width) * share.X,
            window.Y + window.Height - content.Y - content.Height - (window.Height - content.Height) * share.Y)) * new Vector2(Object.Scale.X, Object.Scale.Y);
    }

    /// <summary>The way back after a step that takes the content beyond its end; content that fits stays at its start.</summary>
    Vector2 Overhang(Vector2 step)
    {
        var start = ToRelative(Vector2.Zero);
        var end = ToRelative(Vector2.One);
        if (Bounds.Width <= Window.Width)
            end.X = start.X;
        if (Bounds.Height <= Window.Height)
            end.Y = start.Y;
        return Vector2.Clamp(step, Vector2.Min(start, end), Vector2.Max(start, end)) - step;
    }

    void ShowOnBar()
    {
        var start = ToRelative(Vector2.Zero);
        var end = ToRelative(Vector2.One);
        VerticalBar.OrNull()?.Show(this, Share(start.Y, end.Y), Window.Height / Math.Max(1, Bounds.Height));
    }

    static float Share(float start, float end) => start == end ? 0 : Math.Clamp(start / (start - end), 0, 1);
}
