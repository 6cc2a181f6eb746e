namespace Tamberlow.Engine;

/// <summary>Everything that the running scene shows, from the farthest to the nearest.</summary>
sealed class DrawList
{
    /// <summary>The list for which all was drawn last; another one's camera may see it elsewhere.</summary>
    static DrawList? _latest;

    readonly List<Panel> _panels = [];
    Drawable[] _drawables = [];
    long[] _keys = [];
    int _count, _hierarchy = -1, _view = -1, _changes = -1;

    public View View { get; } = new();

    public ReadOnlySpan<Drawable> Drawables => _drawables.AsSpan(0, _count);

    /// <summary>Brings everything up to date with the scene. False when the picture stays as it was.</summary>
    public bool Update(Camera camera)
    {
        View.Follow(camera);
        var changed = _view != View.Version;
        _view = View.Version;
        if (_hierarchy != SceneObject.HierarchyVersion)
        {
            Collect();
            changed = true;
        }
        foreach (var panel in _panels)
            panel.View.Update(panel, View);
        if (!changed && _latest == this && _changes == Drawable.Changes)
            return false;
        (_latest, _changes) = (this, Drawable.Changes);
        return Refresh() | changed;
    }

    /// <summary>Draws the changed ones anew and sorts again if one of them came nearer or went away.</summary>
    bool Refresh()
    {
        var (changed, sorted) = (false, true);
        for (var i = 0; i < _count; i++)
        {
            var drawable = _drawables[i];
            if (!drawable.Refresh(View))
                continue;
            changed = true;
            var key = Key(drawable.Object, (int)_keys[i]);
            sorted &= key == _keys[i];
            _keys[i] = key;
        }
        if (!sorted)
            Array.Sort(_keys, _drawables, 0, _count);
        return changed;
    }

    /// <summary>Lists what is shown in the order of the tree, each with the panel that it belongs to.</summary>
    void Collect()
    {
        _hierarchy = SceneObject.HierarchyVersion;
        _panels.Clear();
        var before = _count;
        _count = 0;
        for (var i = 0; i < Scene.Roots.Count; i++)
            Collect(Scene.Roots[i], null);
        Array.Clear(_drawables, _count, Math.Max(0, before - _count));
        Array.Sort(_keys, _drawables, 0, _count);
    }

    void Collect(SceneObject place, PanelView? panel)
    {
        if (!place.ActiveInHierarchy)
            return;
        if (place.Get<Panel>() is { } own)
        {
            own.View.Outer = panel;
            panel = own.View;
            _panels.Add(own);
        }
        var (components, children) = (place.Components, place.Children);
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Drawable drawable)
                Add(drawable, panel ?? PanelView.Outermost);
        for (var i = 0; i < children.Count; i++)
            Collect(children[i], panel);
    }

    void Add(Drawable drawable, PanelView panel)
    {
        if (_count == _drawables.Length)
        {
            Array.Resize(ref _drawables, Math.Max(256, _count * 2));
            Array.Resize(ref _keys, _drawables.Length);
        }
        if (drawable.Panel != panel)
            drawable.ChangePanel(panel);
        _keys[_count] = Key(drawable.Object, _count);
        _drawables[_count++] = drawable;
    }

    /// <summary>Sorts by depth, the farthest first, then by the place in the tree. Tiny differences are rounding errors.</summary>
    static long Key(SceneObject place, int order)
    {
        const float Steps = 1e6f;
        return (long)MathF.Round(-place.World.M43 * Steps) << 32 | (uint)order;
    }
}
