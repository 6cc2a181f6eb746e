namespace Tamberlow.Engine;

public enum Arrangement
{
    Horizontal,
    Vertical,
}

/// <summary>Places its object's children in cells of one size: to the right by the width and down by the height.</summary>
public class Grid : Component
{
    public Arrangement arrangement;

    /// <summary>Elements in a line; below 1 nothing wraps.</summary>
    public int maxPerLine;

    public float cellWidth = 200, cellHeight = 200;

    /// <summary>Whether children stand in the order of their names instead of their own.</summary>
    public bool sorted;

    /// <summary>Whether inactive children take no cell.</summary>
    public bool hideInactive = true;

    /// <summary>Whether the grid grows to the left, or upwards.</summary>
    public bool rightToLeftMode, bottomToTopMode;

    /// <summary>Has the grid laid out at its next frame.</summary>
    public bool repositionNow;

    /// <summary>Whether the first frame has come; before it, a reposition that is not forced is only remembered.</summary>
    protected bool HasStarted { get; private set; }

    protected internal override void OnFirstFrame()
    {
        HasStarted = true;
        repositionNow = false;
        Reposition(true);
    }

    protected internal override void OnFrame()
    {
        if (!repositionNow)
            return;
        repositionNow = false;
        Reposition(false);
    }

    public void Reposition() => Reposition(false);

    public virtual void Reposition(bool ignoreStarted)
    {
        if (!HasStarted && !ignoreStarted)
        {
            repositionNow = true;
            return;
        }
        var index = 0;
        var line = 0;
        foreach (var child in Elements())
        {
            var (column, row) = arrangement == Arrangement.Horizontal ? (index, line) : (line, index);
            child.Position = child.Position with
            {
                X = cellWidth * (rightToLeftMode ? -column : column),
                Y = cellHeight * (bottomToTopMode ? row : -row),
            };
            Advance(ref index, ref line);
        }
    }

    /// <summary>The children that take a cell, in their order.</summary>
    protected IEnumerable<SceneObject> Elements()
    {
        var shown = Object.Children.Where(child => child.ActiveSelf || !hideInactive);
        return sorted ? shown.OrderBy(child => child.Name, StringComparer.CurrentCulture) : shown;
    }

    /// <summary>Goes to the next place in the line, or to the next line after a full one.</summary>
    protected void Advance(ref int index, ref int line)
    {
        index++;
        if (maxPerLine < 1 || index < maxPerLine)
            return;
        index = 0;
        line++;
    }
}
