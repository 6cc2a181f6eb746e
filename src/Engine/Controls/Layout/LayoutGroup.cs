using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The free room between a group's edges and its elements.</summary>
public record struct Padding(float Left, float Top, float Right, float Bottom);

/// <summary>Places its object's shown children one after the other, each with the size it has or asks for.</summary>
public abstract class LayoutGroup : LayoutArea
{
    public Padding Padding;

    public float Spacing;

    /// <summary>Where the row stands when the group has room left: 0 is left or top, 1 right or bottom, on each axis.</summary>
    public Vector2 Alignment;

    readonly List<LayoutItem> _items = [];
    LayoutKey _last;

    protected abstract bool IsVertical { get; }

    /// <summary>The room that elements, spacing and padding need together.</summary>
    public Vector2 ContentSize
    {
        get
        {
            Collect();
            return Measure();
        }
    }

    protected override void OnShown()
    {
        Layout.Add(this);
        base.OnShown();
    }

    protected override void OnHidden()
    {
        Layout.Remove(this);
        base.OnHidden();
    }

    /// <summary>Places the children now, inner groups first.</summary>
    public void Rebuild()
    {
        foreach (var child in Object.Children)
            if (child.ActiveSelf)
                Layout.Rebuild(child);
        Arrange(force: true);
    }

    internal void Forget() => _last = default;

    /// <summary>Places the children if anything that counts has changed since the last time.</summary>
    internal void Arrange(bool force = false)
    {
        if (!Enabled)
            return;
        Collect();
        var content = Measure();
        if (Object.Get<ContentFitter>() is { Enabled: true } fitter)
            Size = fitter.FitsWidth ? content : content with { X = Size.X };
        var key = KeyOf(content);
        if (key == _last && !force)
            return;
        _last = key;
        Place(content);
    }

    void Collect()
    {
        _items.Clear();
        foreach (var child in Object.Children)
            if (child.ActiveSelf && Layout.Measure(child) is { } item)
                _items.Add(item);
    }

    Vector2 Measure()
    {
        var along = Math.Max(0, _items.Count - 1) * Spacing;
        var across = 0f;
        foreach (var item in _items)
        {
            along += IsVertical ? item.Size.Y : item.Size.X;
            across = Math.Max(across, IsVertical ? item.Size.X : item.Size.Y);
        }
        var inner = IsVertical ? new Vector2(across, along) : new Vector2(along, across);
        return inner + new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
    }

    LayoutKey KeyOf(Vector2 content)
    {
        var hash = new HashCode();
        foreach (var item in _items)
        {
            hash.Add(item.Object);
            hash.Add(item.Size);
            hash.Add(item.Pivot);
        }
        return new LayoutKey(hash.ToHashCode(), content, Size, Pivot, Padding, Spacing, Alignment);
    }

    void Place(Vector2 content)
    {
        var free = Size - content;
        var left = -Size.X * Pivot.X + Padding.Left + free.X * Alignment.X;
        var top = Size.Y * (1 - Pivot.Y) - Padding.Top - free.Y * Alignment.Y;
        var inner = content - new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
        foreach (var item in _items)
        {
            var indent = (inner - item.Size) * Alignment;
            var corner = IsVertical ? new Vector2(left + indent.X, top) : new Vector2(left, top - indent.Y);
            item.PutAt(corner);
            if (IsVertical)
                top -= item.Size.Y + Spacing;
            else
                left += item.Size.X + Spacing;
        }
    }

    readonly record struct LayoutKey(int Items, Vector2 Content, Vector2 Size, Vector2 Pivot, Padding Padding, float Spacing, Vector2 Alignment);
}

public class HorizontalGroup : LayoutGroup
{
    protected override bool IsVertical => false;
}

public class VerticalGroup : LayoutGroup
{
    protected override bool IsVertical => true;
}
