using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Prints a laid out text: first its shadow, then its outline, then the letters.</summary>
static class TextPainter
{
    public static void Draw(Label label, QuadList quads, in Axes axes, float alpha, float letterSize)
    {
        var outline = label.Outline * letterSize;
        if (label.Shadow.A > 0)
            Draw(label, quads, axes, alpha, letterSize, outline, label.Shadow, label.ShadowOffset);
        if (outline > 0)
            Draw(label, quads, axes, alpha, letterSize, outline, label.OutlineColor, default);
        Draw(label, quads, axes, alpha, letterSize, 0, null, default);
    }

    /// <param name="only">The colour of all letters; null for their own.</param>
    static void Draw(Label label, QuadList quads, in Axes axes, float alpha, float letterSize, float outline, Color? only, Vector2 offset)
    {
        var layout = label.Layout;
        var ownTone = ToneOf(label, only is { } given ? given with { A = given.A * label.Color.A } : label.PrintColor, alpha);
        var isSharp = axes.IsUpright && MathF.Abs(axes.X.X - axes.Y.Y) < 0.01f && GlyphPages.Round(axes.Y.Y * label.FontSize) == letterSize;
        var line = -1;
        var start = Vector2.Zero;
        foreach (ref readonly var glyph in layout.Glyphs)
        {
            if (glyph.Line != line)
            {
                line = glyph.Line;
                start = StartOfLine(label, layout, line) + offset;
            }
            var tone = only is null && glyph.Color is { } color ? ToneOf(label, color with { A = label.Color.A }, alpha) : ownTone;
            if (isSharp)
                DrawSharp(quads, axes, start * label.FontSize, glyph, letterSize, outline, tone);
            else
                DrawFreely(quads, axes, start, glyph, letterSize, label.FontSize, outline, tone);
        }
    }

    static Tone ToneOf(Label label, Color color, float alpha) =>
        new(color with { A = color.A * alpha }, label.grayScale, label.brightness);

    /// <summary>The left end of a line's writing line, in font sizes from the object.</summary>
    static Vector2 StartOfLine(Label label, TextLayout layout, int line)
    {
        var column = (int)label.Pivot % 3;
        var row = (int)label.Pivot / 3;
        var height = 1 + (layout.Lines - 1) * label.LineDistance;
        var aligned = label.Alignment switch { TextAlignment.Left => 0, TextAlignment.Center => 1, TextAlignment.Right => 2, _ => column };
        var left = -layout.Width * column / 2 + (layout.Width - layout.WidthOfLine(line)) * aligned / 2;
        var middle = height * row / 2 - 0.5f - line * label.LineDistance;
        return new Vector2(left, middle - (label.FontInUse?.MainFace?.CapitalHeight ?? 0) / 2);
    }

    /// <summary>One pixel of the letter on one of the screen: the line begins on a whole one.</summary>
    static void DrawSharp(QuadList quads, in Axes axes, Vector2 start, in PlacedGlyph glyph, float size, float outline, in Tone tone)
    {
        var line = axes.At(start.X, start.Y);
        var x = MathF.Round(line.X) + glyph.X * size;
        var phase = (int)((x - MathF.Floor(x)) * GlyphPages.Phases);
        var image = GlyphPages.Find(glyph.Face, glyph.Glyph, size, phase, outline);
        if (image.Page is null)
            return;
        var low = new Vector2(MathF.Floor(x), MathF.Round(MathF.Round(line.Y) + glyph.Y * size)) + image.Offset;
        var high = low + image.Size;
        var texel = image.Texel;
        var end = image.Texel + image.Size;
        quads.Add(image.Page, tone,
            new(low, new(texel.X, end.Y)), new(new(high.X, low.Y), end), new(high, new(end.X, texel.Y)), new(new(low.X, high.Y), texel));
    }

    /// <summary>
    /// Turned, mirrored or in motion: the letter's picture follows its object. It ends in the middle of its outermost pixels, which
    /// are empty: farther out, its neighbours on the page would shine in.
    /// </summary>
    static void DrawFreely(QuadList quads, in Axes axes, Vector2 start, in PlacedGlyph glyph, float size, float fontSize, float outline, in Tone tone)
    {
        var image = GlyphPages.Find(glyph.Face, glyph.Glyph, size, 0, outline);
        if (image.Page is null)
            return;
        var edge = new Vector2(0.5f);
        var extent = image.Size - 2 * edge;
        var low = (start + new Vector2(glyph.X, glyph.Y) + (image.Offset + edge) / size) * fontSize;
        var high = low + extent / size * fontSize;
        var texel = image.Texel + edge;
        var end = texel + extent;
        quads.Add(image.Page, tone,
            new(axes.At(low.X, low.Y), new(texel.X, end.Y)), new(axes.At(high.X, low.Y), end),
            new(axes.At(high.X, high.Y), new(end.X, texel.Y)), new(axes.At(low.X, high.Y), texel));
    }
}
