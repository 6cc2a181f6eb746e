using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>Everything that the running scene shows, from the farthest to the nearest.</summary>
sealed class DrawList(Damage damage)
{
    /// <summary>So many that have moved in depth are sorted one by one.</summary>
    const int Few = 16;

    /// <summary>The list for which all was drawn last; another one's camera may see it elsewhere.</summary>
    static DrawList? _latest;

    readonly List<Panel> _panels = [];
    readonly List<(Drawable Cover, int Order)> _covers = [];

    /// <summary>Where the picture has changed, and at the nearer of both depths: what stands before it may hide it.</summary>
    readonly List<(long Key, Rect Before, Rect After)> _changedAreas = [];
    readonly List<Drawable> _changed = [];
    Drawable[] _drawables = [], _before = [];
    long[] _keys = [];
    int _count, _collections, _hierarchy = -1, _view = -1, _changes = -1;

    public View View { get; } = new();

    public ReadOnlySpan<Drawable> Drawables => _drawables.AsSpan(0, _count);

    /// <summary>Those that the last update had to bring up to date.</summary>
    public ReadOnlySpan<Drawable> Changed => CollectionsMarshal.AsSpan(_changed);

    /// <summary>Brings everything up to date with the scene. False when the picture stays as it was.</summary>
    public bool Update(Camera camera)
    {
        _changed.Clear();
        View.Follow(camera);
        var changed = _view != View.Version;
        _view = View.Version;
        if (changed)
            damage.AddAll();
        if (_hierarchy != SceneObject.HierarchyVersion)
        {
            Collect();
            changed = true;
        }
        foreach (var panel in _panels)
            panel.View.Update(panel, View);
        if (!changed && _latest == this && _changes == Drawable.Changes)
            return false;
        _latest = this;
        _changes = Drawable.Changes;
        return Refresh() | changed;
    }

    /// <summary>Draws the changed ones anew and sorts again if one of them came nearer or went away.</summary>
    bool Refresh()
    {
        var moved = 0;
        for (var i = 0; i < _count; i++)
        {
            var drawable = _drawables[i];
            if (drawable.IsUpToDate(View))
                continue;
            var before = damage.IsWhole ? default : drawable.Quads.Area;
            drawable.Refresh(View);
            _changed.Add(drawable);
            var key = Key(drawable.Object, (int)_keys[i]);
            if (!damage.IsWhole || !damage.IsUrgent)
                _changedAreas.Add((Math.Max(key, _keys[i]), before, drawable.Quads.Area));
            moved += key == _keys[i] ? 0 : 1;
            _keys[i] = key;
        }
        if (moved > Few)
            Array.Sort(_keys, _drawables, 0, _count);
        else if (moved > 0)
            SortFew();
        AddDamage();
        return _changed.Count > 0;
    }

    /// <summary>Puts those that are out of order in their places. In every frame somebody comes nearer, and most stay.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // else the runtime would compile its loop in the midst of a frame
    void SortFew()
    {
        for (var i = 1; i < _count; i++)
        {
            var key = _keys[i];
            var drawable = _drawables[i];
            var place = i;
            for (; place > 0 && _keys[place - 1] > key; place--)
            {
                _keys[place] = _keys[place - 1];
                _drawables[place] = _drawables[place - 1];
            }
            if (place < i)
            {
                _keys[place] = key;
                _drawables[place] = drawable;
            }
        }
    }

    void AddDamage()
    {
        foreach (var (key, before, after) in _changedAreas)
        {
            var hidden = HiddenAt(key);
            damage.Add(before, hidden);
            damage.Add(after, hidden);
        }
        _changedAreas.Clear();
    }

    /// <summary>The largest part of the picture in which something nearer is all that can be seen.</summary>
    Rect HiddenAt(long key)
    {
        Rect hidden = default;
        foreach (var (cover, order) in _covers)
            if (Key(cover.Object, order) > key && cover.Hidden is var area && area.Width * area.Height > hidden.Width * hidden.Height)
                hidden = area;
        return hidden;
    }

    /// <summary>Lists what is shown in the order of the tree, each with the panel that it belongs to.</summary>
    void Collect()
    {
        _hierarchy = SceneObject.HierarchyVersion;
        _collections++;
        _panels.Clear();
        _covers.Clear();
        var before = _count;
        (_count, _before, _drawables) = (0, _drawables, _before);
        for (var i = 0; i < Scene.Roots.Count; i++)
            Collect(Scene.Roots[i], null);
        Array.Sort(_keys, _drawables, 0, _count);
        FindDamage(_before.AsSpan(0, before));
        Array.Clear(_before);
        Array.Clear(_drawables, _count, _drawables.Length - _count);
    }

    /// <summary>Whoever has come or gone changes the picture in his own place. What stands in another order may do so anywhere.</summary>
    void FindDamage(ReadOnlySpan<Drawable> before)
    {
        var next = 0;
        foreach (var known in before)
        {
            if (known.ListedIn != _collections)
            {
                damage.Add(known.Quads.Area);
                continue;
            }
            AddNew(ref next);
            if (_drawables[next] != known)
                damage.AddAll();
            next++;
            if (damage.IsWhole)
                return;
        }
        AddNew(ref next);
    }

    void AddNew(ref int next)
    {
        for (; next < _count && _drawables[next].IsNew; next++)
            damage.Add(_drawables[next].Quads.Area);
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
        var components = place.Components;
        var children = place.Children;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Drawable drawable)
                Add(drawable, panel ?? PanelView.Outermost);
        for (var i = 0; i < children.Count; i++)
            Collect(children[i], panel);
    }

    void Add(Drawable drawable, PanelView panel)
    {
        if (_count == _drawables.Length)
            Array.Resize(ref _drawables, Math.Max(256, _count * 2));
        if (_count == _keys.Length)
            Array.Resize(ref _keys, _drawables.Length);
        drawable.IsNew = drawable.ListedIn != _collections - 1;
        drawable.ListedIn = _collections;
        if (drawable.Panel != panel)
            drawable.ChangePanel(panel);
        if (drawable.Hides)
            _covers.Add((drawable, _count));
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
