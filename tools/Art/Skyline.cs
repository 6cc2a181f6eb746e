/*
 * Packs rectangles into a square page by tracking only the outline of what is filled. The steps
 * run from left to right without gaps and together span the page, and Add has to keep it so. Fits
 * runs the same search as Add but places nothing.
 */
using SkiaSharp;

namespace Tamberlow.Art;

/// <summary>The upper edge of a page's filled part, as steps from left to right; new pieces settle as low as they can.</summary>
sealed class Skyline(int size)
{
    record struct Step(int X, int Height, int Width);

    readonly List<Step> steps = [new(0, 0, size)];

    public bool Fits(int width, int height) => Lowest(width, height) is not null;

    public SKPointI Add(int width, int height)
    {
        var spot = Lowest(width, height) ?? throw new InvalidOperationException("The page is full");
        var left = spot.X;
        var right = spot.X + width;
        // Copied before the removal below, because a lazy query would no longer find the removed
        // steps. After Add(30, 10) on an empty page of 100, the steps are (0, 10, 30) and (30, 0,
        // 70).
        var rest = steps.Where(step => step.X + step.Width > right)
            .Select(step => step.X < right ? step with { X = right, Width = step.X + step.Width - right } : step).ToArray();
        steps.RemoveAll(step => step.X >= left);
        steps.Add(new Step(left, spot.Y + height, width));
        steps.AddRange(rest);
        return spot;
    }

    /// <summary>
    /// Tries the left end of each step; the cast to nullable makes a failed search give null
    /// instead of the point (0, 0).
    /// </summary>
    SKPointI? Lowest(int width, int height) => steps
        .Where(step => step.X + width <= size)
        .Select(step => new SKPointI(step.X, HeightOver(step.X, width)))
        .Where(spot => spot.Y + height <= size)
        .OrderBy(spot => spot.Y).ThenBy(spot => spot.X)
        .Select(spot => (SKPointI?)spot).FirstOrDefault();

    /// <summary>
    /// The width must be above zero, or no step overlaps and Max throws.
    /// </summary>
    int HeightOver(int x, int width) => steps.Where(step => step.X < x + width && step.X + step.Width > x).Max(step => step.Height);
}
