using SkiaSharp;

namespace Tamberlow.Art;

/// <summary>The parts of a stretchable picture that keep their size, in pixels from each side.</summary>
public readonly record struct Slice(int Left, int Top, int Right, int Bottom)
{
    public static Slice All(int border) => new(border, border, border, border);
}

/// <summary>A finished picture with the name that the game asks for.</summary>
/// <param name="Slice">without it, the picture is stretched as a whole</param>
/// <param name="Pivot">the pixel that stands on the object's place; without it, the middle</param>
/// <param name="Bleed">pixels at each edge that are only there so that a stretched picture keeps hard edges</param>
public sealed record Sprite(string Name, SKImage Picture, Slice? Slice = null, SKPointI? Pivot = null, int Bleed = 0)
{
    public Sprite Half()
    {
        var width = (Picture.Width + 1) / 2;
        var height = (Picture.Height + 1) / 2;
        return this with
        {
            Picture = Art.Picture.Draw(width, height, canvas => canvas.DrawImage(Picture, SKRect.Create(width, height), Art.Picture.Smooth)),
            Slice = Slice is { } slice ? new(slice.Left / 2, slice.Top / 2, slice.Right / 2, slice.Bottom / 2) : null,
            Bleed = Bleed / 2,
            Pivot = Pivot is { } pivot ? new(pivot.X / 2, pivot.Y / 2) : null,
        };
    }
}
