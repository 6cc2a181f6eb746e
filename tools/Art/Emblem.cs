/*
 * Builds an icon file by painting the same helmet afresh at each size instead of shrinking one
 * picture. The public Paint encodes the pictures first, because the directory written ahead of
 * them needs their lengths. The private Paint scales the canvas to the 16-unit grid, then lays
 * ground, crest, hair and helmet over one another. One SKPaint passes through these steps, so a
 * shader left on it would carry into the next.
 */
using SkiaSharp;

namespace Tamberlow.Art;

/// <summary>What stands for the game in the lists of windows and programs: a legionary's helmet before the sea.</summary>
public static class Emblem
{
    /// <summary>The smallest picture is the grid on which all are drawn, so that its lines fall on whole pixels.</summary>
    const int Grid = 16, FirstWithDetails = 48;

    /// <summary>Seen from the side, on the grid.</summary>
    const string
        Crest = "M1.6 10 C0.6 3.4 4.2 1 8 1 C11.6 1 14.2 3 14.4 6.4 L12.2 6.8 C11.8 4.6 10.2 3.6 8 3.6 C5.2 3.6 3.4 5.4 4 9.4 Z",
        Bowl = "M4 8 C4 5.4 5.6 4 8 4 C10.4 4 12 5.4 12 8 Z",
        Shade = "M4 8 C4 5.4 5.6 4 8 4 C6.6 5 6 6.4 6 8 Z",
        Neck = "M4 8 L7 8 L7 11 C5.6 11.2 4 12 2.4 12.6 C3.4 11.2 4 9.8 4 8 Z",
        Cheek = "M7 9 L10 9 L11 12.6 L9 14.4 C7.6 13.4 7 11.4 7 9 Z",
        Brow = "M4 7 L12 7 L14 9 L4 9 Z";

    static readonly int[] Sizes = [16, 24, 32, 48, 64, 128, 256];

    /// <summary>An icon file with a picture for each use.</summary>
    public static byte[] Paint()
    {
        const int Head = 6, Entry = 16;
        var pictures = Array.ConvertAll(Sizes, size => Picture.Draw(size, size, canvas => Paint(canvas, size)).ToPng());
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        foreach (var value in new[] { 0, 1, Sizes.Length })
            writer.Write((ushort)value);
        // The first picture follows the 6-byte header and seven 16-byte entries, at 6 + 16 * 7 =
        // 118; each later one starts where the one before it ends.
        var place = Head + Entry * Sizes.Length;
        foreach (var (size, picture) in Sizes.Zip(pictures))
        {
            // These eight bytes, with the length and place below, make up the 16 of Entry; 1, 0
            // and 32, 0 are two-byte numbers, low byte first.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]); // 256 is written as 0
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        foreach (var picture in pictures)
            writer.Write(picture);
        return file.ToArray();
    }

    static void Paint(SKCanvas canvas, int size)
    {
        canvas.Scale(size / (float)Grid);
        using var paint = new SKPaint { IsAntialias = true };
        var isDetailed = size >= FirstWithDetails;
        PaintGround(canvas, paint, isDetailed);
        // Comes after the ground, which keeps its full size. The helmet shrinks about 8,8, so x 1
        // moves to 1.56 and leaves room for the gold edge.
        if (isDetailed)
            canvas.Scale(0.92f, 0.92f, Grid / 2f, Grid / 2f);
        Fill(Palette.Countries[0].Tone(0.08f), Crest);
        if (isDetailed)
            PaintHair(canvas, paint);
        Fill(Palette.Bronze, Neck);
        Fill(Palette.BronzeLight, Bowl + Cheek);
        Fill(Palette.Bronze, Shade);
        Fill(Palette.BronzeShade, Brow);
        if (!isDetailed)
            return;
        Fill(Palette.Bronze, "M8.9 9.4 L9.4 9.4 L10 12.6 L9.3 13.2 Z");
        Fill(Palette.BronzeLight.Tone(0.5f), "M8.6 4.5 C10 4.6 11 5.6 11.3 6.9 L10.7 6.9 C10.3 5.8 9.6 5 8.6 4.5 Z");
        Fill(Palette.BronzeLight, "M7.2 8.1 a0.4 0.4 0 1 0 0.8 0 a0.4 0.4 0 1 0 -0.8 0 Z");

        void Fill(SKColor colour, string outline)
        {
            using var path = SKPath.ParseSvgPathData(outline);
            paint.Color = colour;
            canvas.DrawPath(path, paint);
        }
    }

    static void PaintHair(SKCanvas canvas, SKPaint paint)
    {
        const float First = -100, Between = 14.5f;
        const int Strands = 15;
        using var crest = SKPath.ParseSvgPathData(Crest);
        using var clipped = new SKAutoCanvasRestore(canvas);
        // The crest is in grid units, so the clip must be set before the canvas moves; clipped
        // undoes both on return.
        canvas.ClipPath(crest, antialias: true);
        canvas.Translate(7.9f, 8);
        canvas.RotateDegrees(First);
        paint.Color = Palette.Oxblood;
        // The strands fan from -100 to -100 + 14 * 14.5 = 103 degrees, each 4 to 9 units from the
        // pivot.
        for (var i = 0; i < Strands; i++, canvas.RotateDegrees(Between))
            canvas.DrawRect(-0.15f, -9, 0.3f, 5, paint);
    }

    static void PaintGround(SKCanvas canvas, SKPaint paint, bool hasEdge)
    {
        const float Round = 3.5f, Edge = 0.7f;
        var whole = new SKRect(0, 0, Grid, Grid);
        if (hasEdge)
        {
            using var gold = SKShader.CreateLinearGradient(default, new(0, Grid),
                [Palette.BronzeLight, Palette.Bronze, Palette.BronzeShade], SKShaderTileMode.Clamp);
            paint.Shader = gold;
            canvas.DrawRoundRect(whole, Round, Round, paint);
            whole.Inflate(-Edge, -Edge);
        }
        using var sea = SKShader.CreateLinearGradient(default, new(0, Grid), [Palette.Aegean, Palette.AegeanDeep], SKShaderTileMode.Clamp);
        paint.Shader = sea;
        // With an edge the radius is 3.5 - 0.7 = 2.8, which keeps both corners on one centre and
        // the edge evenly wide.
        canvas.DrawRoundRect(whole, hasEdge ? Round - Edge : Round, hasEdge ? Round - Edge : Round, paint);
        // A shader would hide the plain colours set later, and this one is disposed on return.
        paint.Shader = null;
    }
}
