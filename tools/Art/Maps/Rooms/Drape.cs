/*
 * Paints one sprite, a cloth that widens from a narrow top to a wavy hem. The same outline serves
 * as first fill and as clip, so folds and sheen may run past the edge without showing there. Order
 * matters: wool, folds, light, and last the trims under a second clip.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Rooms;

/// <summary>The cloth over what a merchant has brought home, until he lifts it.</summary>
public static class Drape
{
    const int Width = 600, Height = 330, Folds = 11;

    static readonly SKColor Wool = Palette.Oxblood.Mix(Palette.Terracotta, 0.22f);

    public static Sprite Paint() => new("cloth", Picture.Draw(Width, Height, canvas =>
    {
        var brush = new Brush(canvas);
        using var cloth = Outline(0);
        brush.Fill(Outline(0), Wool);
        canvas.ClipPath(cloth, antialias: true);
        for (var fold = 0; fold < Folds; fold++)
        {
            // Folds begin 18 apart at the top and end 56 apart at the hem, so they fan out: fold 0
            // falls from 210 to 20, fold 10 from 390 to 580.
            var from = 210 + fold * 18f;
            var way = 20 + fold * 56f;
            var width = 16 + Noise.Hash(fold, 3) * 16;
            SKPath Fall(float aside, float wide) => Shapes.Curve(
                [
                    new(from + aside * 0.3f, 34), new((from + way) / 2 + aside, 130), new(way + aside, Height), new(way + aside + wide, Height),
                    new((from + way) / 2 + aside + wide * 0.7f, 130), new(from + aside * 0.3f + wide * 0.3f, 34),
                ], true);
            brush.Fill(Fall(0, width), Brush.Dim(Wool, 0.45f), 0.7f);
            brush.Fill(Fall(-width * 0.9f, width * 0.8f), Brush.Lit(Wool, 0.26f), 0.7f);
        }
        brush.Soft(new(250, 70), 300, 130, Brush.Lit(Wool, 0.6f), 0.5f);
        // Clips add up, so from here paint lands on the cloth below 264 and the closed trim
        // outlines show at the hem alone.
        canvas.ClipRect(new(0, 264, Width, Height));
        // A larger inset lifts the hem but pushes the corners outward: at 17 the left one moves
        // from 8 to -9, off the picture.
        brush.Line(Outline(17), Palette.BronzeLight, 9);
        brush.Line(Outline(31), Palette.Bronze, 4);
    }));

    /// <summary>Something tall below its middle holds it up; its hem lies in waves.</summary>
    static SKPath Outline(float inside) => Shapes.Curve(
    [
        new(300, 12 - inside * 3), new(210, 34 - inside * 2), new(150, 110), new(90, 200), new(8 - inside, 290 - inside),
        .. Enumerable.Range(0, 12).Select(wave => new SKPoint(30 + wave * 49, Height - inside - 8 - wave % 2 * 16)),
        new(592 + inside, 290 - inside), new(510, 200), new(450, 110), new(390, 34 - inside * 2),
    ], true);
}
