/*
 * Places the buttons of a list one after another, each step made of the cell size and the button's
 * own size, and then has the scroll view above update its bars. Before the grid has started, a
 * call only sets repositionNow, unless it is told to ignore that.
 */
namespace Tamberlow.UI;

/// <summary>Steps from one list button to the next by the sizes that they report.</summary>
public sealed class UIGridExtension : Grid
{
    public override void Reposition(bool ignoreStarted)
    {
        if (!HasStarted && !ignoreStarted)
        {
            repositionNow = true;
            return;
        }
        var index = 0;
        var line = 0;
        var x = 0f;
        var y = 0f;
        foreach (var button in Elements().Select(child => child.Get<BaseDragButton>()!))
        {
            var isColumn = arrangement == Arrangement.Vertical;
            // In a row the width counts before and after placing: with cellWidth 10, two buttons
            // of width 50 stand at 60 and 170.
            x = isColumn ? cellWidth * line : x + cellWidth + button.GetButtonWidth();
            y = isColumn ? y - cellHeight - button.GetButtonHeight() : -cellHeight * line;
            button.Object.MoveTo(rightToLeftMode ? -x : x, y);
            y -= 2 * cellHeight;
            var before = line;
            Advance(ref index, ref line);
            x = line == before ? x + button.GetButtonWidth() : 0;
        }
        Object.GetAbove<ScrollView>()?.UpdateScrollBars();
    }
}
