using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A child as its group sees it: its size in the group's units and the share of it that lies left of and below its object.</summary>
readonly record struct LayoutItem(SceneObject Object, Vector2 Size, Vector2 Pivot)
{
    /// <summary>Puts the item's upper left corner at a point and keeps its depth.</summary>
    public void PutAt(Vector2 corner)
    {
        var place = corner + new Vector2(Size.X * Pivot.X, -Size.Y * (1 - Pivot.Y));
        Object.Position = new Vector3(place, Object.Position.Z);
    }
}

/// <summary>Keeps all layout groups in order, inner ones before those around them.</summary>
public static class Layout
{
    static readonly List<LayoutGroup> Groups = [];
    static bool _isSorted = true;
    static int _hierarchy;

    /// <summary>Lays an object and all below it out at once, so that sizes and places can be read.</summary>
    public static void Rebuild(SceneObject place)
    {
        if (place.Get<LayoutGroup>() is { } group)
        {
            group.Rebuild();
            return;
        }
        foreach (var child in place.Children)
            Rebuild(child);
    }

    /// <summary>Lays out whatever has changed, as every frame does before it is drawn.</summary>
    public static void Update()
    {
        if (Groups.Count == 0)
            return;
        SortIfNeeded();
        for (var i = 0; i < Groups.Count; i++)
            Groups[i].Arrange();
    }

    /// <summary>Has the groups on and around an object place their children anew, whatever they remember.</summary>
    internal static void Forget(SceneObject place)
    {
        place.Get<LayoutGroup>()?.Forget();
        place.Parent?.Get<LayoutGroup>()?.Forget();
    }

    internal static void Add(LayoutGroup group)
    {
        Groups.Add(group);
        _isSorted = false;
    }

    internal static void Remove(LayoutGroup group) => Groups.Remove(group);

    static void SortIfNeeded()
    {
        if (_isSorted && _hierarchy == SceneObject.HierarchyVersion)
            return;
        Groups.Sort(static (one, other) => other.Object.Depth - one.Object.Depth);
        _isSorted = true;
        _hierarchy = SceneObject.HierarchyVersion;
    }

    /// <summary>What a child takes up: the room its element asks for, its rectangle, or its printed size. Null for what has none.</summary>
    internal static LayoutItem? Measure(SceneObject child)
    {
        Widget? widget = null;
        LayoutArea? area = null;
        LayoutElement? element = null;
        foreach (var component in child.Components)
        {
            widget ??= component as Widget;
            element ??= component is LayoutElement { Enabled: true } wish ? wish : null;
            area ??= component is LayoutArea { Enabled: true } and not LayoutElement ? (LayoutArea)component : null;
        }
        var own = area is not null ? new LayoutItem(child, area.Size * ScaleOf(child), area.Pivot) : Printed(child, widget);
        return element is null ? own : Grant(child, element, area, own);
    }

    static LayoutItem? Printed(SceneObject child, Widget? widget)
    {
        if (widget is null)
            return null;
        var area = WidgetArea.Of(widget);
        return new LayoutItem(child, new Vector2(area.Width, area.Height) * ScaleOf(child),
            new Vector2((int)widget.Pivot % 3 / 2f, (2 - (int)widget.Pivot / 3) / 2f));
    }

    static Vector2 ScaleOf(SceneObject child) => new(MathF.Abs(child.Scale.X), MathF.Abs(child.Scale.Y));

    /// <summary>Gives a child the room that it asks for, but no less than its content or its printed size needs.</summary>
    static LayoutItem Grant(SceneObject child, LayoutElement element, LayoutArea? area, LayoutItem? own)
    {
        var content = area is null ? own?.Size ?? default : area is LayoutGroup group ? group.ContentSize : default;
        element.Size = Vector2.Max(new Vector2(element.MinWidth, element.MinHeight),
            Vector2.Max(new Vector2(element.PreferredWidth, element.PreferredHeight), content));
        if (area is not null && area.Size != element.Size)
        {
            area.Size = element.Size;
            (area as LayoutGroup)?.Arrange();
        }
        return new LayoutItem(child, element.Size, area is null && own is { } printed ? printed.Pivot : element.Pivot);
    }
}
