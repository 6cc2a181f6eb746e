using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Something with a place in the picture. What is nearer, and at equal depth the later one, is drawn on top.</summary>
public abstract class Drawable : Component
{
    int _move = -1, _view, _panelVersion, _look;
    bool _changed = true, _isSeen;
    Vector2 _x, _y;
    Rect _area;

    /// <summary>Grows with every change that any of them may have to follow.</summary>
    internal static int Changes { get; set; }

    internal QuadList Quads { get; } = new();

    /// <summary>The last list of the scene in which it stood, and whether it did not stand in the one before.</summary>
    internal int ListedIn { get; set; } = -1;
    internal bool IsNew { get; set; }

    /// <summary>The nearest panel's doing.</summary>
    internal PanelView Panel { get; private set; } = PanelView.Outermost;

    /// <summary>Grows with changes that come from elsewhere, such as a shared material.</summary>
    internal virtual int LookVersion => 0;

    /// <summary>Whether it looks the same wherever it stands; what is printed on whole pixels does not.</summary>
    internal virtual bool MovesFreely => false;

    /// <summary>A rectangle in the object's own space that surely holds all it draws, found without much work.</summary>
    internal abstract Rect Bounds { get; }

    /// <summary>Whether nothing is seen through it, but for its edges. Behind a window the game moves on, and the picture rests.</summary>
    public bool Hides { get; set; }

    /// <summary>The part of the picture, in pixels, in which it hides all that is farther.</summary>
    internal virtual Rect Hidden => default;

    internal abstract void Draw(QuadList quads, in Axes axes, float alpha);

    /// <summary>Whether the corners are as they should be.</summary>
    internal bool IsUpToDate(View view) => _move == Object.MoveVersion && LooksAsBefore(view);

    /// <summary>The same, wherever it has moved.</summary>
    bool LooksAsBefore(View view) => !_changed && _view == view.Version && _panelVersion == Panel.Version && _look == LookVersion;

    internal void Refresh(View view)
    {
        var hasOnlyMoved = LooksAsBefore(view);
        _changed = false;
        _move = Object.MoveVersion;
        _view = view.Version;
        _panelVersion = Panel.Version;
        _look = LookVersion;
        var axes = view.AxesOf(Object);
        if (hasOnlyMoved && MovesFreely && axes.X == _x && axes.Y == _y && IsSeen(view, axes.Origin) == _isSeen)
            Quads.Origin = axes.Origin;
        else
            Redraw(view, axes);
    }

    void Redraw(View view, in Axes axes)
    {
        _x = axes.X;
        _y = axes.Y;
        _area = (axes with { Origin = Vector2.Zero }).Around(Bounds);
        _isSeen = IsSeen(view, axes.Origin);
        Quads.Clear();
        Quads.Origin = MovesFreely ? axes.Origin : Vector2.Zero;
        if (_isSeen)
            Draw(Quads, axes with { Origin = axes.Origin - Quads.Origin }, Panel.Alpha);
    }

    bool IsSeen(View view, Vector2 origin)
    {
        var area = _area with { X = _area.X + origin.X, Y = _area.Y + origin.Y };
        return Panel.Alpha > 0 && Panel.Clip.Touches(area) && ClipArea.Of(view.Area).Touches(area);
    }

    internal void ChangePanel(PanelView panel)
    {
        Panel = panel;
        _changed = true;
    }

    /// <summary>Stores a value; only a change has this one drawn anew.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }

    protected virtual void MarkChanged()
    {
        _changed = true;
        Changes++;
    }
}
