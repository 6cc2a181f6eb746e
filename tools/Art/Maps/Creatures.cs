/*
 * Paints seven small animals straight onto a Brush, returning nothing and keeping nothing between
 * calls. The methods do not call one another. The caller gives a canvas point and a size in pixels
 * that scales offsets and pen widths alike; the point is the ground under the animal, except for
 * the gull, where it is the middle of the bird. Later strokes cover earlier ones, so the order of
 * the calls decides what lies in front.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>Beasts and birds as a traveller sees them: small, and only by their outline.</summary>
public static class Creatures
{
    /// <summary>A beast on four legs that looks to the left.</summary>
    public static void Grazer(Brush brush, SKPoint foot, float size, SKColor coat, float neck = 0.1f, bool horns = true)
    {
        // Offsets are shares of size, with y counted upwards although canvas y grows downwards.
        // With foot (100, 200) and size 40, At(-0.5f, 0.7f) gives (80, 172).
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Shadow(foot.X, foot.Y, size * 1.2f, size * 0.3f);
        // Legs are painted before the body, whose lower edge runs between 0.26 and 0.34, so their
        // tops at 0.35 vanish under it.
        foreach (var leg in new[] { -0.3f, -0.17f, 0.2f, 0.33f })
            brush.Line(Shapes.Polygon(At(leg, 0.35f), At(leg, 0.02f)), Brush.Dim(coat, 0.45f), size * 0.09f);
        // Only the four points of the head take neck; the first and last points stay inside the
        // body, so a larger neck lifts the head without tearing it off. The horns add the same
        // neck and rise with it.
        brush.Form(coat, Shapes.Curve([At(-0.42f, 0.62f), At(0, 0.68f), At(0.42f, 0.62f), At(0.44f, 0.34f), At(0, 0.26f), At(-0.4f, 0.34f)], true),
            Shapes.Curve([
                At(-0.3f, 0.64f), At(-0.5f, 0.7f + neck), At(-0.72f, 0.58f + neck), At(-0.7f, 0.46f + neck), At(-0.5f, 0.5f + neck), At(-0.34f, 0.4f),
            ], true));
        if (horns) brush.Line(Shapes.Curve([At(-0.68f, 0.86f + neck), At(-0.56f, 0.7f + neck), At(-0.42f, 0.86f + neck)]), Palette.Marble, size * 0.06f);
    }

    public static void Gull(Brush brush, SKPoint at, float size)
    {
        // Size is half the wingspan: the tips lie one size to either side and the curve dips to
        // the given point between them. The right wing sits a little higher, so the bird seems to
        // tilt.
        brush.Line(Shapes.Curve([
            new(at.X - size, at.Y - size * 0.25f), new(at.X - size * 0.5f, at.Y - size * 0.5f), at,
            new(at.X + size * 0.5f, at.Y - size * 0.56f), new(at.X + size, at.Y - size * 0.34f),
        ]), Palette.Marble.Tone(0.5f), size * 0.24f);
        brush.Fill(Shapes.Oval(at.X, at.Y, size * 0.26f, size * 0.15f), Palette.Marble);
    }

    public static void Owl(Brush brush, SKPoint foot, float size)
    {
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Form(Palette.BronzeShade.Mix(Palette.Sandstone, 0.35f), Shapes.Curve([
            At(-0.3f, 0.1f), At(-0.36f, 0.6f), At(-0.34f, 1.05f), At(0, 0.92f), At(0.34f, 1.05f), At(0.36f, 0.6f), At(0.3f, 0.1f), At(0, 0),
        ], true));
        // The dark pupil shares its centre with the pale eye and has to come second, or the larger
        // oval would hide it.
        foreach (var eye in new[] { -0.15f, 0.15f })
        {
            brush.Fill(Shapes.Oval(foot.X + eye * size, foot.Y - size * 0.75f, size * 0.15f, size * 0.15f), Palette.Wheat);
            brush.Fill(Shapes.Oval(foot.X + eye * size, foot.Y - size * 0.75f, size * 0.07f, size * 0.07f), Palette.Umber);
        }
    }

    public static void Heron(Brush brush, SKPoint foot, float size)
    {
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        var plumage = Palette.Iron.Mix(Palette.Marble, 0.5f);
        // Thin legs go first and the body is laid over their upper ends.
        foreach (var leg in new[] { -0.03f, 0.05f }) brush.Line(Shapes.Polygon(At(leg, 0), At(leg, 0.42f)), Palette.BronzeShade, size * 0.025f);
        brush.Form(plumage, Shapes.Curve([At(-0.16f, 0.56f), At(0.04f, 0.58f), At(0.34f, 0.36f), At(0.02f, 0.38f)], true));
        // The neck starts within the body's outline and bends left, right and left again; the beak
        // then begins at its upper end and points left.
        brush.Line(Shapes.Curve([At(-0.12f, 0.52f), At(-0.2f, 0.68f), At(-0.08f, 0.8f), At(-0.16f, 0.93f)]), plumage, size * 0.06f);
        brush.Face(Palette.Bronze, At(-0.15f, 0.96f), At(-0.42f, 0.88f), At(-0.15f, 0.89f));
    }

    public static void Frog(Brush brush, SKPoint foot, float size, SKColor skin)
    {
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Shadow(foot.X, foot.Y, size * 1.4f, size * 0.4f);
        brush.Form(skin, Shapes.Curve([At(-0.5f, 0.34f), At(-0.24f, 0.66f), At(0.3f, 0.5f), At(0.56f, 0.14f), At(0.3f, 0), At(-0.36f, 0.04f)], true),
            Shapes.Oval(foot.X + size * 0.34f, foot.Y - size * 0.18f, size * 0.26f, size * 0.2f),
            Shapes.Oval(foot.X - size * 0.3f, foot.Y - size * 0.62f, size * 0.12f, size * 0.12f));
        // The pupil sits 0.02 further left and higher than the bulge it lies on, which turns the
        // gaze forwards.
        brush.Fill(Shapes.Oval(foot.X - size * 0.32f, foot.Y - size * 0.64f, size * 0.06f, size * 0.06f), Palette.Umber);
        // Unlike the grazer's, these legs come after the body and lie over it, each leaning 0.1 to
        // the left on its way to the ground.
        foreach (var leg in new[] { -0.3f, 0.1f }) brush.Line(Shapes.Polygon(At(leg, 0.2f), At(leg - 0.1f, 0)), Brush.Dim(skin, 0.2f), size * 0.1f);
    }

    public static void Bear(Brush brush, SKPoint foot, float size, SKColor fur)
    {
        SKPoint At(float x, float y) => new(foot.X + x * size, foot.Y - y * size);
        brush.Shadow(foot.X, foot.Y, size * 1.3f, size * 0.36f);
        brush.Form(fur, Shapes.Curve([At(-0.34f, 0), At(-0.4f, 0.4f), At(-0.2f, 0.74f), At(0.2f, 0.7f), At(0.46f, 0.36f), At(0.42f, 0)], true),
            Shapes.Oval(foot.X - size * 0.26f, foot.Y - size * 0.84f, size * 0.22f, size * 0.2f),
            Shapes.Oval(foot.X - size * 0.42f, foot.Y - size * 1.02f, size * 0.07f, size * 0.07f),
            Shapes.Oval(foot.X - size * 0.12f, foot.Y - size * 1.03f, size * 0.07f, size * 0.07f));
        // The muzzle must follow the head and the nose must follow the muzzle, since each lies on
        // top of the one before.
        brush.Fill(Shapes.Oval(foot.X - size * 0.4f, foot.Y - size * 0.78f, size * 0.09f, size * 0.07f), Brush.Lit(fur, 0.4f));
        brush.Fill(Shapes.Oval(foot.X - size * 0.47f, foot.Y - size * 0.8f, size * 0.035f, size * 0.03f), Palette.Umber);
    }

    /// <summary>A wolf of stone that sits and watches; <paramref name="way"/> is -1 if it looks to the left, 1 to the right.</summary>
    public static void StoneWolf(Brush brush, SKPoint foot, float size, SKColor stone, int way)
    {
        // The figure is laid out facing right, and way mirrors it by changing the sign of x. With
        // size 100 the muzzle point At(0.52f, 0.85f) lands 52 pixels right of the foot for 1 and
        // 52 left for -1. Any other value would stretch or flatten the wolf.
        SKPoint At(float x, float y) => new(foot.X + x * size * way, foot.Y - y * size);
        brush.Form(stone, Shapes.Polygon(At(-0.36f, 0), At(-0.4f, 0.2f), At(-0.3f, 0.46f), At(-0.12f, 0.72f),
            At(-0.1f, 0.96f), At(-0.04f, 1.2f), At(0.07f, 1.03f), At(0.16f, 1.14f),
            At(0.24f, 0.96f), At(0.52f, 0.85f), At(0.5f, 0.76f), At(0.26f, 0.72f), At(0.2f, 0.5f), At(0.24f, 0)));
        brush.Line(Shapes.Polygon(At(0.02f, 0), At(0.06f, 0.36f)), Brush.Dim(stone, 0.4f), size * 0.03f);
        // Only the centre of the eye goes through At; the radii stay positive whichever way the
        // wolf looks.
        brush.Fill(Shapes.Oval(At(0.17f, 0.92f).X, At(0.17f, 0.92f).Y, size * 0.03f, size * 0.025f), Palette.Umber);
    }
}
