namespace Tamberlow.UI;

/// <summary>Tells a <see cref="Grid_DetectSize"/> how large its object is.</summary>
public sealed class SizeForGrid : Component
{
    public int width, height;
}

/// <summary>Steps from child to child by the sizes that they tell.</summary>
public sealed class Grid_DetectSize : Grid
{
    public override void Reposition(bool ignoreStarted)
    {
        if (!HasStarted && !ignoreStarted)
        {
            repositionNow = true;
            return;
        }
        if (sorted)
            return;
        var index = 0;
        var line = 0;
        var x = 0;
        var y = 0;
        var previousWidth = 0;
        var previousHeight = 0;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            if (hideInactive && !child.ActiveSelf)
                continue;
            var size = child.Get<SizeForGrid>();
            var width = size?.width ?? (int)cellWidth;
            var height = size?.height ?? (int)cellHeight;
            // A child that tells its size is stepped over by that size, any other by the size of the one before it.
            x = i == 0 ? 0 : x + (size?.width ?? previousWidth) + (width - previousWidth) / 2;
            y = i == 0 ? 0 : y + (size?.height ?? previousHeight) + (height - previousHeight) / 2;
            var isRow = arrangement == Arrangement.Horizontal;
            var across = isRow ? x : cellWidth * line;
            child.MoveTo(rightToLeftMode ? -across : across, isRow ? -cellHeight * line : y);
            previousWidth = width;
            previousHeight = height;
            Advance(ref index, ref line);
        }
    }
}
