using System.Globalization;
using SkiaSharp;

namespace Tamberlow.Art.Interface;

/// <summary>Turns every line of icons.csv into a small lit object.</summary>
/// <param name="Outline">a name or pattern of <see cref="Outlines"/></param>
/// <param name="Material">bronze, gold, iron, ivory or an enamel colour; a second one after a blank covers all but the largest part</param>
/// <param name="Colour">what shines through the gaps: a colour, "open" for the background, or nothing for the material's own shade</param>
/// <param name="Plate">shape and colour of an enamel plate behind the object, such as "disc Aegean"; "room" keeps its place free</param>
public record Icon(string Name, string Outline, string Material, string Colour, string Plate, int Size)
{
    public static Icon[] Table() => File.ReadLines(Path.Combine(AppContext.BaseDirectory, "icons.csv"))
        .Skip(1).Where(line => line.Length > 0 && line[0] != '#')
        .Select(line => line.Split(','))
        .Select(cell => new Icon(cell[0], cell[1], cell[2], cell[3], cell[4], int.Parse(cell[5], CultureInfo.InvariantCulture)))
        .ToArray();

    public Sprite Paint() => new(Name, Picture.Draw(Size, Size, canvas =>
    {
        canvas.Scale(Size / 128f);
        if (Plate is not ("" or "room"))
            PaintPlate(canvas, Plate.Split(' '));
        PaintObject(canvas, Plate.Split(' ')[0] switch { "" => 112, "banner" => 56, "shield" or "room" => 62, _ => 74 });
    }));

    static void PaintPlate(SKCanvas canvas, string[] plate)
    {
        using var rim = Place(Outlines.Find(plate[0]), 116);
        using var face = Place(Outlines.Find(plate[0]), 102);
        canvas.ShadowLayer(3);
        canvas.Solid(rim, Tones.Bronze, 2);
        canvas.Restore();
        canvas.Solid(face, Tones.Of(Tones.Colour(plate[1])), -1.6f);
    }

    void PaintObject(SKCanvas canvas, float size)
    {
        using var shape = Place(Outlines.Find(Outline), size);
        var parts = Outlines.Contours(shape).OrderByDescending(part => part.Bounds.Width * part.Bounds.Height).ToArray();
        var materials = Material.Split(' ').Select(Tones.Material).ToArray();
        canvas.ShadowLayer(3);
        var dark = materials[0].Shade.Tone(-.45f);
        Border(canvas, parts, dark.Tone(-.4f));
        if (Colour != "open")
            Fill(canvas, parts, Colour == "" ? dark : Tones.Colour(Colour));
        canvas.Solid(shape, materials[0], 1.7f);
        foreach (var part in parts.Skip(1).Where(_ => materials.Length > 1))
        {
            canvas.Save();
            canvas.ClipPath(part, antialias: true);
            canvas.Solid(shape, materials[1], 1.7f);
            canvas.Restore();
        }
        canvas.Restore();
    }

    static void Border(SKCanvas canvas, SKPath[] parts, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour, IsStroke = true, StrokeWidth = 3.2f, StrokeJoin = SKStrokeJoin.Round };
        foreach (var part in parts)
            canvas.DrawPath(part, paint);
    }

    static void Fill(SKCanvas canvas, SKPath[] parts, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        foreach (var part in parts)
            canvas.DrawPath(part, paint);
    }

    /// <summary>Fits a shape of the outline box into the picture, a little high to leave room for its shadow.</summary>
    static SKPath Place(SKPath shape, float size)
    {
        var scale = size / Outlines.Box;
        shape.Transform(SKMatrix.CreateScale(scale, scale).PostConcat(SKMatrix.CreateTranslation(64 - size / 2, 62 - size / 2)));
        return shape;
    }
}
