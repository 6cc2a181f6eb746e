using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>A name that is written on the water of a map.</summary>
/// <param name="Name">of the sprite that shines over its ink at night</param>
public sealed record Inscription(string Name, string Text, float Size, float Spacing, SKPoint From, SKPoint Middle, SKPoint To)
{
    public static readonly Inscription
        Sea = new("name_sea", "MARE TAMBERUM", 76, 22, new(1430, 1700), new(1950, 1735), new(2480, 1690)),
        Gulf = new("name_gulf", "SINUS AURENTIUS", 42, 8, new(3060, 940), new(3320, 985), new(3600, 950)),
        Strait = new("name_strait", "FRETUM OCCASUS", 40, 8, new(60, 1180), new(300, 1200), new(620, 1190)),
        Island = new("name_island", "INSULA CORDIS", 50, 10, new(1500, 1196), new(1800, 1056), new(2080, 872));

    public void Write(SKCanvas canvas) => Write(canvas, Palette.AegeanDeep);

    /// <summary>The same letters in white and half as large; the middle stands on the picture's pivot.</summary>
    public Sprite Shine()
    {
        var left = From.X;
        var right = To.X;
        var top = Math.Min(From.Y, To.Y) - Size;
        var foot = Math.Max(Middle.Y, Math.Max(From.Y, To.Y)) + Size / 4;
        var pivot = new SKPointI((int)(Middle.X - left) / 2, (int)(Middle.Y - top) / 2);
        return new(Name, Picture.Draw((int)(right - left) / 2, (int)(foot - top) / 2, canvas =>
        {
            canvas.Scale(0.5f);
            canvas.Translate(pivot.X * 2 - Middle.X, pivot.Y * 2 - Middle.Y);
            Write(canvas, SKColors.White);
        }), Pivot: pivot);
    }

    void Write(SKCanvas canvas, SKColor colour) => Engraving.Write(canvas, Text, Size, Spacing, colour, From, Middle, To);
}
