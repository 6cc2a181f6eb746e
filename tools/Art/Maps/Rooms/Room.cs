/*
 * Makes the eight room views and holds the helpers that furnish them. All pairs a name with a
 * furnishing method; Paint opens a picture, rounds its corners by a clip, wraps the canvas in a
 * Brush and a Room and hands that to the method. Walls has to be called before the other helpers,
 * as it covers the whole picture. Helpers paint at once, so the order of calls decides what stands
 * in front.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Rooms;

/// <summary>A hall seen from its open side: the heading of the window that belongs to it.</summary>
public sealed class Room(Brush brush)
{
    /// <summary>
    /// Floor is the row where the wall meets the ground, counted from the top, so 80 rows of floor
    /// lie below it.
    /// </summary>
    public const int Width = 1560, Height = 280, Floor = 200;

    static readonly SKColor Skin = Palette.Sandstone.Mix(Palette.Terracotta, 0.3f);

    /// <summary>The headings by name; each goes with the building of that name.</summary>
    public static IEnumerable<Sprite> All() => new (string Name, Action<Room> Furnish)[]
    {
        ("smithy", Workshops.Smithy), ("laboratory", Workshops.Laboratory), ("bank", Workshops.Bank), ("market", Halls.Market),
        ("guild", Halls.Guild), ("senate", Halls.Senate), ("baths", Halls.Baths), ("temple", Halls.Temple),
    }.AsParallel().AsOrdered().Select(room => Paint($"view_{room.Name}", room.Furnish));

    /// <summary>
    /// Lets furnishing methods paint what no helper offers, on the same canvas and under the same
    /// clip.
    /// </summary>
    public Brush Brush => brush;

    /// <summary>
    /// All runs this in parallel, though it keeps the order of the list. Each call has its own
    /// canvas, Brush and Room, so furnishing methods must not write to shared state.
    /// </summary>
    static Sprite Paint(string name, Action<Room> furnish) => new(name, Picture.Draw(Width, Height, canvas =>
    {
        using var edge = new SKRoundRect(new SKRect(0, 0, Width, Height), 12);
        canvas.ClipRoundRect(edge, antialias: true);
        furnish(new(new(canvas)));
    }));

    /// <summary>Back wall and floor, laid on in broad strokes.</summary>
    public void Walls(SKColor wall, SKColor floor)
    {
        brush.Rectangle(wall, 0, 0, Width, Floor);
        brush.Rectangle(floor, 0, Floor, Width, Height);
        for (var stroke = 0; stroke < 60; stroke++)
        {
            var x = Noise.Hash(stroke, 1) * Width;
            var y = Noise.Hash(stroke, 2) * Height;
            var tone = Noise.Hash(stroke, 3) * 0.2f;
            // The stroke's middle decides whether it belongs to wall or floor; floor strokes are
            // flatter, 5 against 13, as the ground is seen at a slant.
            var colour = y < Floor ? wall : floor;
            brush.Fill(Shapes.Blob(x, y, 90, y < Floor ? 13 : 5, stroke, 0.2f), stroke % 2 == 0 ? Brush.Lit(colour, tone) : Brush.Dim(colour, tone), 0.5f);
        }
        // Joints spread from 62 apart at the wall to 112 at the front, which gives depth. Fourteen
        // to a side reach past the edge: 14 * 62 is 868, more than 780.
        for (var joint = -14; joint <= 14; joint++)
            brush.Line(Shapes.Polygon(new(780 + joint * 62, Floor), new(780 + joint * 112, Height)), Brush.Dim(floor, 0.3f), 2.4f, 0.55f);
        foreach (var y in new[] { 219f, 246 }) brush.Line(Shapes.Polygon(new(0, y), new(Width, y)), Brush.Dim(floor, 0.3f), 2.4f, 0.55f);
        // Comes after the strokes to hide those that cross the floor line. Openings that should
        // leave it whole end at Floor - 9.
        brush.Rectangle(Brush.Dim(wall, 0.4f), 0, Floor - 9, Width, Floor);
    }

    /// <summary>Daylight that falls in from the upper left.</summary>
    public void Sunbeam(float x, float width, float opacity = 0.16f) =>
        brush.Fill(Shapes.Polygon(new(x, 0), new(x + width, 0), new(x + width + 260, Height), new(x + 200, Height)), Palette.BronzeLight.Tone(0.6f), opacity);

    /// <summary>
    /// The foot lies 14 below the floor line unless given, so the column stands free of the wall.
    /// Base and capital follow the shaft because they are wider and cover its ends.
    /// </summary>
    public void Column(float x, float width, SKColor stone, float foot = Floor + 14)
    {
        brush.Shadow(x, foot, width * 2.2f, 20);
        Slab(brush, x, width / 2, 0, foot, stone);
        Slab(brush, x, width * 0.66f, foot - 12, foot, stone);
        Slab(brush, x, width * 0.7f, 0, 14, stone);
        Slab(brush, x, width * 0.6f, 14, 24, stone);
    }

    /// <summary>A part of a column, whose right side lies in shade.</summary>
    public static void Slab(Brush brush, float x, float half, float top, float low, SKColor colour, float shade = 0.3f)
    {
        // Light and shade take 30 percent of the width each: with a half of 20, that is 12 lit, 16
        // plain and 12 dark.
        brush.Rectangle(colour, x - half, top, x + half, low);
        brush.Rectangle(Brush.Lit(colour, 0.4f), x - half, top, x - half * 0.4f, low);
        brush.Rectangle(Brush.Dim(colour, shade), x + half * 0.4f, top, x + half, low);
    }

    /// <summary>A round-headed opening; what is seen through it is drawn into its outline.</summary>
    public void Opening(float x, float width, float top, float foot, SKColor inside, SKColor frame)
    {
        // Grow moves sides and top but not the foot, so the frame runs around the arch and has no
        // sill. What is seen through it must keep within width / 2 - 2.
        SKPath Arch(float grow) => Shapes.Arch(x, width / 2 + grow, top - grow, foot);
        brush.Fill(Arch(9), Brush.Lit(frame, 0.3f));
        brush.Fill(Arch(2), Brush.Dim(frame, 0.4f));
        brush.Fill(Arch(-2), inside);
    }

    /// <summary>
    /// The lid comes on top of the height: with foot 262, height 52 and top 9 the front begins at
    /// 210 and the lid at 201. A top of 0 leaves the lid out.
    /// </summary>
    public void Box(float x, float foot, float width, float height, SKColor colour, float top = 9)
    {
        brush.Shadow(x, foot, width * 1.24f, 20);
        brush.Rectangle(Brush.Lit(colour, 0.08f), x - width / 2, foot - height, x + width / 2, foot);
        brush.Rectangle(Brush.Dim(colour, 0.25f), x + width * 0.32f, foot - height, x + width / 2, foot);
        brush.Face(Brush.Lit(colour, 0.45f), new(x - width / 2 + top * 0.7f, foot - height - top),
            new(x + width / 2 - top * 0.7f, foot - height - top), new(x + width / 2, foot - height), new(x - width / 2, foot - height));
    }

    /// <summary>A table with what stands on it left to others.</summary>
    public void Table(float x, float foot, float width, float height)
    {
        foreach (var leg in new[] { -0.44f, 0.44f }) Crafts.Beam(brush, new(x + width * leg, foot), new(x + width * leg, foot - height), 11);
        // The board's foot is set 13 below the wanted height, so its front begins at foot -
        // height, and it hides the upper ends of the legs.
        Box(x, foot - height + 13, width, 13, Crafts.Plank);
    }

    public void Cloth(float x, float top, float width, float length, SKColor colour)
    {
        brush.Face(colour, new(x - width / 2, top), new(x + width / 2, top), new(x + width / 2, top + length),
            new(x, top + length + width * 0.3f), new(x - width / 2, top + length));
        // The light and dark strips must end on the slope of the pointed hem. It drops 0.3 of the
        // width over half the width, so at 0.2 from the middle it has dropped 0.18, and at 0.26
        // about 0.14.
        brush.Face(Brush.Lit(colour, 0.25f), new(x - width / 2, top), new(x - width * 0.2f, top),
            new(x - width * 0.2f, top + length + width * 0.18f), new(x - width / 2, top + length));
        brush.Face(Brush.Dim(colour, 0.3f), new(x + width * 0.26f, top), new(x + width / 2, top),
            new(x + width / 2, top + length), new(x + width * 0.26f, top + length + width * 0.14f));
        Crafts.Beam(brush, new(x - width * 0.6f, top), new(x + width * 0.6f, top), 7);
    }

    /// <summary>Somebody in a long robe, seen from afar.</summary>
    public void Figure(float x, float foot, float size, SKColor cloth)
    {
        // Measures in parts of the size, upward from the foot. The head's middle is at 0.87 and
        // the hair ends at 0.99, so size is nearly the whole height.
        SKPoint At(float side, float rise) => new(x + side * size, foot - rise * size);
        brush.Shadow(x, foot, size * 0.6f, size * 0.12f);
        brush.Form(cloth, Shapes.Curve([At(-0.2f, 0), At(-0.19f, 0.5f), At(-0.17f, 0.74f), At(0, 0.8f), At(0.17f, 0.74f), At(0.2f, 0.5f), At(0.21f, 0)], true));
        foreach (var fold in new[] { -0.08f, 0.03f, 0.12f })
            brush.Line(Shapes.Polygon(At(fold, 0.03f), At(fold * 0.8f, 0.42f)), Brush.Dim(cloth, 0.22f), size * 0.02f);
        brush.Line(Shapes.Curve([At(-0.15f, 0.74f), At(0.04f, 0.56f), At(0.17f, 0.42f)]), Brush.Dim(cloth, 0.3f), size * 0.05f);
        brush.Line(Shapes.Curve([At(-0.16f, 0.66f), At(-0.2f, 0.5f), At(-0.04f, 0.46f)]), Skin, size * 0.06f);
        Head(At(0, 0.87f), size * 0.1f);
    }

    /// <summary>A head from behind or far away: hair and a little skin, no face.</summary>
    public void Head(SKPoint middle, float size)
    {
        // Size is half the height of the face. Hair goes over the skin, and its lower edge rises
        // to 0.42 in the middle, which leaves the skin below it free.
        brush.Form(Skin, Shapes.Oval(middle, size * 0.84f, size));
        SKPoint At(float side, float rise) => new(middle.X + side * size, middle.Y - rise * size);
        brush.Fill(Shapes.Curve([
            At(-0.92f, -0.1f), At(-0.84f, 0.8f), At(0, 1.2f), At(0.84f, 0.8f), At(0.92f, -0.1f), At(0.4f, 0.42f), At(-0.4f, 0.42f),
        ], true), Palette.UmberLight);
    }
}
