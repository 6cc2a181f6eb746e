/*
 * Paints three sprites with Skia: a stretchable letter sheet, a plank, and a wax seal. Paint names
 * them and hands each drawing method a canvas through Picture.Draw. The drawing methods work from
 * back to front, shadow first, then body, then edges and relief, so moving a step changes what
 * covers what. Sizes are pixels derived from the shared constants, and the colours come from three
 * shared tones.
 */
using SkiaSharp;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface;

/// <summary>What letters are made of: a sheet with a corner turned down, the wax that closed it, and the board of the desk it lies on.</summary>
public static class Stationery
{
    const int Margin = 24, Sheet = 208, Corner = 44, Board = 108, Seal = 148;

    static readonly SKColor Wood = UmberLight.Mix(BronzeShade, .34f), Paper = Parchment.Mix(Marble, .7f).Tone(.2f), Wax = Oxblood.Mix(Terracotta, .3f);

    /// <summary>
    /// The letter's slice is 24 + 44 + 12 = 80, so the turned corner, which begins 68 from the
    /// edge, lies wholly in a corner piece and is not stretched. That leaves 208 - 160 = 48 pixels
    /// in the middle.
    /// </summary>
    public static IEnumerable<Sprite> Paint() =>
    [
        new("Panel_letter", Picture.Draw(Sheet, Sheet, Letter), Slice.All(Margin + Corner + 12)),
        new("Panel_board", Picture.Draw(640, Board, Plank), Bleed: 2),
        new("seal_wax", Picture.Draw(Seal, Seal, Closed)),
    ];

    static void Letter(SKCanvas canvas)
    {
        const int Far = Sheet - Margin;
        using var shadow = new SKPaint { Color = Umber.WithAlpha(190), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9) };
        canvas.DrawRect(new(Margin + 2, Margin + 6, Far - 2, Far + 6), shadow);
        using var outline = new SKPathBuilder();
        // Five points instead of four: the top right corner is cut from (140, 24) to (184, 68),
        // and the fold is laid along that cut.
        outline.AddPoly([new(Margin, Margin), new(Far - Corner, Margin), new(Far, Margin + Corner), new(Far, Far), new(Margin, Far)], true);
        using var sheet = outline.Detach();
        using var light = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, Margin), new(0, Far), [Paper.Tone(.4f), Paper, Parchment.Tone(.24f)], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(sheet, light);
        canvas.Rim(sheet, 2, Sandstone.WithAlpha(120));
        using var turned = new SKPathBuilder();
        // A flat fold would put the tip at (140, 68); moving it 5 pixels both ways towards the
        // crease makes the flap look slightly raised.
        turned.AddPoly([new(Far - Corner, Margin), new(Far, Margin + Corner), new(Far - Corner + 5, Margin + Corner - 5)], true);
        using var fold = turned.Detach();
        using var below = new SKPaint { Color = Umber.WithAlpha(70), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4) };
        canvas.Save();
        // The clip is set before the shift, so it stays on the sheet while the shadow moves.
        // Without it the shadow would spill into the cut corner, which must stay transparent.
        canvas.ClipPath(sheet, antialias: true);
        canvas.Translate(-3, 5);
        canvas.DrawPath(fold, below);
        canvas.Restore();
        // The gradient runs across the flap, from its tip at (145, 63) to the middle of the crease
        // at (162, 46).
        using var back = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(Far - Corner + 5, Margin + Corner - 5), new(Far - Corner / 2, Margin + Corner / 2),
                [Parchment.Tone(.3f), Sandstone.Tone(.1f)], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(fold, back);
    }

    /// <summary>A board with long grain, lit along its upper edge; many lie below each other.</summary>
    static void Plank(SKCanvas canvas)
    {
        using var body = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Board), [Wood.Tone(.09f), Wood, Wood.Tone(-.2f)], [0, .3f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, 0, 640, Board, body);
        for (var vein = 0; vein < 44; vein++)
        {
            // The second argument of Hash keeps a vein's properties apart, and the same pair gives
            // the same plank again. A hash of 0 starts the vein at -80 and 1 at 560, so grain can
            // enter from beyond the left edge.
            var x = Noise.Hash(vein, 1) * 640 - 80;
            var y = 5 + Noise.Hash(vein, 2) * (Board - 12);
            var length = 90 + Noise.Hash(vein, 3) * 300;
            using var way = new SKPathBuilder();
            way.MoveTo(x, y);
            way.CubicTo(x + length * .3f, y + 5 * (Noise.Hash(vein, 4) - .5f), x + length * .7f, y + 7 * (Noise.Hash(vein, 5) - .5f), x + length, y);
            using var grain = way.Detach();
            using var paint = new SKPaint
            {
                IsAntialias = true, IsStroke = true, StrokeWidth = 1 + Noise.Hash(vein, 6) * 1.8f,
                Color = (vein % 4 == 0 ? Wood.Tone(.2f) : Wood.Tone(-.5f)).WithAlpha(90),
            };
            canvas.DrawPath(grain, paint);
        }
        // The edges go on after the grain and cover it: 4 dark pixels below and 2 light ones above
        // form the joint when planks are stacked.
        using var edge = new SKPaint { Color = Umber };
        canvas.DrawRect(0, Board - 4, 640, 4, edge);
        edge.Color = Wood.Tone(.26f);
        canvas.DrawRect(0, 0, 640, 2, edge);
    }

    /// <summary>Wax that ran out under the stamp, which has left the city's temple in it.</summary>
    static void Closed(SKCanvas canvas)
    {
        const float Middle = Seal / 2f;
        using var run = new SKPathBuilder();
        for (var point = 0; point < 72; point++)
        {
            var angle = point * MathF.Tau / 72;
            // Whole multiples of the angle make the wobble meet itself after a full turn. The
            // waves add up to at most 9, so the reach stays between 49 and 67 and the blot fits
            // the 148 pixel picture.
            var reach = 58 + 4.4f * MathF.Sin(angle * 3 + 1) + 3 * MathF.Sin(angle * 5 + 4) + 1.6f * MathF.Sin(angle * 9);
            var at = new SKPoint(Middle + reach * MathF.Cos(angle), Middle - 3 + reach * MathF.Sin(angle));
            if (point == 0) run.MoveTo(at); else run.LineTo(at);
        }
        run.Close();
        using var wax = run.Detach();
        using var shadow = new SKPaint { Color = Umber.WithAlpha(170), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5) };
        canvas.Save();
        canvas.Translate(0, 6);
        canvas.DrawPath(wax, shadow);
        canvas.Restore();
        using var body = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new(Middle - 20, Middle - 26), 96,
                [Wax.Tone(.2f), Wax, Wax.Tone(-.45f)], [0, .5f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(wax, body);
        canvas.Rim(wax, 3, Wax.Tone(.45f).WithAlpha(130));
        // Dark above and lighter below, the reverse of light falling on a raised form, so the disc
        // reads as pressed in.
        using var hollow = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, Middle - 42), new(0, Middle + 36), [Wax.Tone(-.42f), Wax.Tone(-.08f)], SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(Middle, Middle - 3, 41, hollow);
        using var ring = new SKPaint
        {
            IsAntialias = true, IsStroke = true, StrokeWidth = 3,
            Shader = SKShader.CreateLinearGradient(new(0, Middle - 44), new(0, Middle + 38), [Wax.Tone(-.5f), Wax.Tone(.5f)], SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(Middle, Middle - 3, 42, ring);
        using var temple = Outlines.Find("greek-temple");
        // Scales the box of 512 to 54 pixels and puts its corner at (47, 43), which centres the
        // temple in the stamped hollow.
        temple.Transform(SKMatrix.CreateScale(54 / Outlines.Box, 54 / Outlines.Box).PostConcat(SKMatrix.CreateTranslation(Middle - 27, Middle - 31)));
        using var relief = new SKPaint { IsAntialias = true, Color = Wax.Tone(-.6f) };
        // A dark copy 2.4 pixels lower becomes the underside of the light one drawn next. The
        // second shift cancels the first, so the light copy sits at the true place.
        canvas.Translate(0, 2.4f);
        canvas.DrawPath(temple, relief);
        canvas.Translate(0, -2.4f);
        relief.Color = Wax.Tone(.3f);
        canvas.DrawPath(temple, relief);
    }
}
