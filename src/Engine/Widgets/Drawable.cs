namespace Tamberlow.Engine;

/// <summary>Something with a place in the picture. What is nearer, and at equal depth the later one, is drawn on top.</summary>
public abstract class Drawable : Component
{
    int _move = -1, _view, _panelVersion, _look;
    bool _changed = true;

    internal QuadList Quads { get; } = new();

    /// <summary>The nearest panel's doing; world sprites follow none.</summary>
    internal PanelView Panel { get; private set; } = PanelView.Outermost;

    internal virtual bool ObeysPanels => true;

    /// <summary>Grows with changes that come from elsewhere, such as a shared material.</summary>
    internal virtual int LookVersion => 0;

    /// <summary>A rectangle in the object's own space that surely holds all it draws, found without much work.</summary>
    internal abstract Rect Bounds { get; }

    internal abstract void Draw(QuadList quads, in Axes axes, float alpha);

    /// <summary>Brings the corners up to date. False when nothing had to be done.</summary>
    internal bool Refresh(View view)
    {
        if (!_changed && _move == Object.MoveVersion && _view == view.Version && _panelVersion == Panel.Version && _look == LookVersion)
            return false;
        (_changed, _move, _view, _panelVersion, _look) = (false, Object.MoveVersion, view.Version, Panel.Version, LookVersion);
        Quads.Clear();
        var axes = view.AxesOf(Object);
        var area = axes.Around(Bounds);
        if (Panel.Alpha > 0 && Panel.Clip.Touches(area) && ClipArea.Of(view.Area).Touches(area))
            Draw(Quads, axes, Panel.Alpha);
        return true;
    }

    internal void ChangePanel(PanelView panel) => (Panel, _changed) = (panel, true);

    /// <summary>Stores a value; only a change has this one drawn anew.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }

    protected virtual void MarkChanged() => _changed = true;
}
