/*
 * Stacks a list's rows by the sizes they report, moving a running corner on after each one, then
 * has the scroll view above, if any, update its bars.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Puts the rows of a list below each other by their own heights.</summary>
public sealed class Grid4FlexibleSize : Grid
{
    public override void Reposition(bool ignoreStarted)
    {
        // Before the grid has started no row moves; repositionNow keeps the request.
        if (!HasStarted)
        {
            repositionNow = true;
            return;
        }
        var index = 0;
        var line = 0;
        var corner = Vector2.Zero;
        var flexible = Rows<MultiButtonsDragPanel_FlexibleSize>();
        foreach (var row in flexible)
        {
            var column = arrangement == Arrangement.Horizontal ? index : line;
            row.Object.MoveTo(cellWidth * (rightToLeftMode ? -column : column), corner.Y);
            // Y falls going down, so heights of 100 and 60 put three rows at 0, -100 and -160.
            corner.Y -= row.GetCurrentHeight();
            Advance(ref index, ref line);
        }
        // One flexible row is enough to leave the plain rows where they stand.
        if (flexible.Count == 0)
            foreach (var row in Rows<MultiButtonsDragPanel>())
            {
                if (arrangement == Arrangement.Vertical)
                    row.Object.MoveTo(cellWidth * (rightToLeftMode ? -index : index), corner.Y);
                else
                    row.Object.MoveTo(rightToLeftMode ? -corner.X : corner.X, -cellHeight * index);
                corner += row.GetCurrentSize() * new Vector2(1, -1);
                Advance(ref index, ref line);
            }
        Object.GetAbove<ScrollView>()?.UpdateScrollBars();
    }

    /// <summary>
    /// A child without a T yields null, which OfType drops; inactive children take up room unless
    /// hideInactive is set.
    /// </summary>
    List<T> Rows<T>() where T : Component =>
        [.. Object.Children.Where(child => child.ActiveSelf || !hideInactive).Select(child => child.Get<T>()).OfType<T>()];
}
