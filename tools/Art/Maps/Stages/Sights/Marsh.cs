/*
 * Paints seven scenes for marsh cities, each in its own method that takes a Solid, the spot to
 * build on. Callers reach them through All. A scene mixes two kinds of work: blocks and props
 * placed in site units with Move and At, and flat shapes drawn on site.Brush at the screen points
 * At returns. Later strokes cover earlier ones, so the order of statements is the order of depth:
 * ground first, then far things with low y, then near things. The scenes share only the colours
 * and climate set up once at the top.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What the cities of the Sallow Fens are known by.</summary>
public static class Marsh
{
    static readonly Climate Fen = Region.Named("marsh").Climate;
    static readonly SKColor Slate = Palette.Iron.Mix(Palette.OliveShade, 0.3f),
        Thatch = Palette.Wheat.Mix(Palette.OliveShade, 0.35f), Wisp = Palette.AegeanLight.Mix(Palette.Wheat, 0.5f);

    /// <summary>
    /// The scene methods are private, so a new one can be picked from outside only after it is
    /// added here. Its place in the array is its index, and inserting one in the middle shifts
    /// those after it.
    /// </summary>
    public static readonly Action<Solid>[] All = [FrogCauseway, DrownedChapel, HeronStilts, LanternBog, SinkingRoad, LeechMarket, MotherReed];

    static void FrogCauseway(Solid site)
    {
        Nature.Pool(site, 4.2f, Fen, 3);
        Lilies(site, 9, 3.1f);
        // The 19 planks run from y -4.4 to 3.88, far to near, so each can overlap the one behind.
        // They are 0.34 deep at a spacing of 0.46, which leaves gaps of 0.12. The sine moves x
        // between about -1.5 and 0.1, giving the walk its bend.
        for (var plank = 0; plank < 19; plank++)
        {
            var at = site.Move(-0.7f + MathF.Sin(plank * 0.33f) * 0.8f, -4.4f + plank * 0.46f, 0.2f);
            at.Block(1.5f, 0.34f, 0.14f, Crafts.Plank.Mix(Slate, Noise.Hash(plank, 4) * 0.4f));
        }
        site.Move(2.1f, 0.9f).Drum(1, 0.3f, Slate);
        Creatures.Frog(site.Brush, site.At(2.1f, 1, 0.4f), 112, Palette.Olive);
        Creatures.Frog(site.Brush, site.At(-2.5f, 1.2f, 0.1f), 50, Palette.OliveShade);
        Flora.Reed(site.Brush, site.At(3.4f, -1.6f), 110, 5);
        Flora.Reed(site.Brush, site.At(-3.4f, -0.6f), 100, 8);
    }

    /// <summary>
    /// Scatters leaves by turning 2.4 radians, close to the golden angle, for each one, so that
    /// neighbours in the count land far apart. The distance cycles through 0.5, 0.74 and 0.98 of
    /// reach: leaf 4 with reach 3.1 lies 0.74 * 3.1 = 2.29 units out. A count of zero draws
    /// nothing.
    /// </summary>
    static void Lilies(Solid site, int count, float reach)
    {
        for (var leaf = 0; leaf < count; leaf++)
        {
            var (sin, cos) = MathF.SinCos(leaf * 2.4f);
            var at = site.At(cos * reach * (0.5f + leaf % 3 * 0.24f), sin * reach * (0.5f + leaf % 3 * 0.24f));
            site.Brush.Fill(Shapes.Oval(at.X, at.Y, 21, 10), Palette.Olive.Mix(Palette.OliveShade, leaf % 2 * 0.5f));
            // The test uses the same remainder as the distance, so flowers sit on the innermost
            // leaves only: 0, 3 and 6 of nine.
            if (leaf % 3 == 0) site.Brush.Fill(Shapes.Blob(at.X, at.Y - 6, 8, 7, leaf), Palette.Marble);
        }
    }

    static void DrownedChapel(Solid site)
    {
        Nature.Pool(site, 4.3f, Fen, 5);
        // The temple starts half a unit below ground level and the tower 0.3 below. The tower's
        // top is therefore at -0.3 + 3.6 = 3.3, the height at which its cap is placed.
        Buildings.Temple(site.Move(0, 0, -0.5f), 2.3f, Slate.Mix(Palette.Olive, 0.4f));
        site.Move(2.3f, -0.4f, -0.3f).Block(0.9f, 0.9f, 3.6f, Slate.Mix(Palette.Marble, 0.4f));
        site.Move(2.3f, -0.4f, 3.3f).Cap(1.1f, 1.1f, Slate.Mix(Palette.Olive, 0.4f));
        SKPoint[] rim =
        [
            site.At(-3, 0.8f, 0.2f), site.At(-1.6f, 1.5f, 0.3f), site.At(0.6f, 1.3f, 0.3f), site.At(2.2f, 1.4f, 0.2f),
            site.At(3.2f, -0.5f, 0.2f), site.At(3.5f, 0.8f), site.At(2.4f, 2.4f), site.At(-0.2f, 2.7f), site.At(-2.8f, 2.3f),
        ];
        // Water goes on after the buildings so that it covers their feet and they seem sunk. The
        // haze streaks, reed and lilies must follow it, or it would paint over them.
        site.Brush.Fill(Shapes.Curve(rim, true), Fen.Deep, 0.88f);
        foreach (var (x, y) in new[] { (-1.8f, 1.8f), (0.4f, 1.7f), (2.3f, 1.5f) })
            site.Brush.Fill(Shapes.Oval(site.At(x, y).X, site.At(x, y, 0.2f).Y, 40, 3), Fen.Haze, 0.5f);
        Flora.Reed(site.Brush, site.At(-3, 1.7f), 110, 4);
        Lilies(site.Move(0.8f, 2.4f), 4, 1);
    }

    static void HeronStilts(Solid site)
    {
        Nature.Pool(site, 4.1f, Fen, 11);
        foreach (var (x, y, id) in new[] { (-1.9f, -2.2f, 3), (2, -1.7f, 6), (0, 1, 9) })
        {
            var deck = site.Move(x, y);
            // Heights interlock: posts end at 1.5 inside the slab, which spans 1.4 to 1.56; walls
            // stand on 1.56 and end at 2.36; the roof begins at 2.3, so no gap shows under it.
            // Change one and the rest must follow.
            foreach (var (dx, dy) in new[] { (-0.8f, -0.8f), (0.8f, -0.8f), (-0.8f, 0.8f), (0.8f, 0.8f) })
                Crafts.Beam(site.Brush, deck.At(dx, dy), deck.At(dx, dy, 1.5f), 8);
            deck.Move(0, 0, 1.4f).Block(2.1f, 2.1f, 0.16f, Crafts.Plank);
            deck.Move(0, 0, 1.56f).Block(1.3f, 1.2f, 0.8f, Crafts.Wood);
            // The door lies at y 0.6, half the hut's depth of 1.2, which puts it on the near wall.
            site.Brush.Face(Palette.Umber, deck.At(-0.2f, 0.6f, 1.56f), deck.At(0.2f, 0.6f, 1.56f), deck.At(0.2f, 0.6f, 2.16f), deck.At(-0.2f, 0.6f, 2.16f));
            deck.Move(0, 0, 2.3f).Roof(1.6f, 1.5f, 0.9f, Thatch, Crafts.Wood, turned: id == 6, eaves: 0.2f);
        }
        Creatures.Heron(site.Brush, site.At(-2.6f, 1.9f), 150);
        Flora.Reed(site.Brush, site.At(3.2f, 0.9f), 96, 4);
    }

    static void LanternBog(Solid site)
    {
        // The with expression makes a changed copy for this pool, so Fen keeps its own Deep for
        // the other scenes.
        Nature.Pool(site, 4.3f, Fen with { Deep = Fen.Deep.Tone(-0.3f) }, 14);
        Flora.DeadTree(site.Brush, site.At(-2.6f, -2.4f), 240, 6);
        foreach (var (x, y, height, lean) in new[]
        {
            (0.4f, -2.9f, 170f, 0.16f), (2.8f, -0.9f, 190, -0.1f), (-2.2f, 0.9f, 180, 0.12f), (0.9f, 1.7f, 210, 0.08f),
        })
            Crafts.Lantern(site.Brush, site.At(x, y), height, Wisp, lean);
        foreach (var (x, y, rise) in new[] { (-0.6f, -0.6f, 0.7f), (1, 0.1f, 1.5f), (-0.9f, 2.4f, 0.5f), (2.9f, 1.1f, 0.8f), (-3, -0.5f, 1.1f) })
        {
            // The glow comes before the small bright core at the same point, which would otherwise
            // be veiled.
            site.Brush.Soft(site.At(x, y, rise), 74, 74, Wisp, 0.8f);
            site.Brush.Fill(Shapes.Oval(site.At(x, y, rise).X, site.At(x, y, rise).Y, 6, 7), Palette.Marble);
        }
        Flora.Reed(site.Brush, site.At(3.4f, 1), 90, 2);
    }

    static void SinkingRoad(Solid site)
    {
        Nature.Pool(site, 3.9f, Fen, 8, 1.1f);
        for (var slab = 0; slab < 18; slab++)
        {
            // Two slabs make a row, so slab 7 gives row 3 and side 1, the right-hand one. Each row
            // drops 0.11: row 0 starts at 0.62 and row 8 at -0.26, before the hash lowers a slab
            // further.
            var row = slab / 2;
            var side = slab % 2 * 2 - 1;
            site.Move(side * 0.62f, -4.4f + row * 0.86f, 0.62f - row * 0.11f - Noise.Hash(slab, 3) * 0.12f)
                .Block(1.16f, 0.78f, 0.3f, Slate.Mix(Palette.Marble, 0.35f + Noise.Hash(slab, 5) * 0.2f));
        }
        // Painted over the nearest slabs to drown the road's end, and before the cart, which must
        // stay clear of it.
        site.Brush.Soft(site.At(0, 2.6f), 260, 130, Fen.Deep);
        var cart = site.Move(0.2f, 0.5f, 0.2f);
        cart.Block(1.3f, 1.7f, 0.7f, Crafts.Plank, Palette.UmberLight);
        foreach (var y in new[] { -0.5f, 0.6f })
        {
            site.Brush.Line(Shapes.Oval(cart.At(0.74f, y, 0.2f).X, cart.At(0.74f, y, 0.2f).Y, 17, 25), Palette.BronzeShade, 7);
            site.Brush.Line(Shapes.Polygon(cart.At(0.74f, y, -0.2f), cart.At(0.74f, y, 0.6f)), Palette.BronzeShade, 4);
        }
        foreach (var (x, y) in new[] { (-0.3f, -0.3f), (0.2f, 0.2f), (-0.2f, 0.5f) })
            site.Brush.Form(Palette.Parchment, Shapes.Blob(cart.At(x, y, 0.9f).X, cart.At(x, y, 0.9f).Y, 22, 19, (int)(x * 9)));
        Flora.Reed(site.Brush, site.At(-2.8f, 1.2f), 100, 7);
        Flora.Reed(site.Brush, site.At(2.9f, -0.8f), 90, 3);
    }

    static void LeechMarket(Solid site)
    {
        Nature.Pool(site, 4.2f, Fen, 17);
        foreach (var (x, y) in new[] { (-2.6f, 1.8f), (0, 1.8f), (2.6f, 1.8f), (2.6f, -1.4f) })
            Crafts.Beam(site.Brush, site.At(x, y, -0.4f), site.At(x, y, 0.5f), 13);
        site.Move(0, 0, 0.4f).Block(5.6f, 4, 0.24f, Crafts.Plank);
        var deck = site.Move(0, 0, 0.64f);
        Crafts.Stall(deck.Move(-1.6f, -0.9f), Palette.OliveShade, 1);
        Crafts.Stall(deck.Move(1.4f, -0.9f), Palette.Grades[3].Mix(Palette.Iron, 0.3f), 2);
        foreach (var (x, y, size) in new[] { (-2f, 1.1f, 58f), (-1.1f, 1.3f, 74), (0, 1.2f, 64), (1, 1.4f, 80), (2.1f, 1.1f, 60) })
        {
            Crafts.Jar(site.Brush, deck.At(x, y), size, Palette.AegeanLight);
            // Offsets are fractions of the jar's size in pixels, so the marks keep their place on
            // small and large jars. Subtracting dy moves up, since screen y grows downwards.
            foreach (var (dx, dy) in new[] { (-0.12f, 0.34f), (0.1f, 0.46f), (-0.06f, 0.6f) })
                site.Brush.Fill(Shapes.Oval(deck.At(x, y).X + dx * size, deck.At(x, y).Y - dy * size, size * 0.07f, size * 0.04f), Palette.Umber);
        }
        Crafts.Boat(site.Brush, site.At(0.8f, 3.4f), 150, Palette.BronzeShade);
    }

    /// <summary>A hall of bound reeds, high as a temple, with eyes and a crown of blades.</summary>
    static void MotherReed(Solid site)
    {
        Nature.Worn(site, 4.2f, Fen.Shore);
        foreach (var (x, y, size) in new[] { (-3.2f, -2.2f, 190f), (-1.2f, -3.3f, 230), (1.3f, -3.2f, 220), (3.3f, -1.8f, 180) })
            Flora.Reed(site.Brush, site.At(x, y), size, (int)size);
        // Gives a point on a half ellipse standing across the hall: turn 0 is the right foot, half
        // pi the ridge at 3.3, pi the left foot. Reach shrinks it towards the ground centre.
        SKPoint Rib(float along, float turn, float reach = 1) => site.At(MathF.Cos(turn) * 1.9f * reach, along, MathF.Sin(turn) * 3.3f * reach);
        for (var rib = 0; rib < 9; rib++)
        {
            var along = -2.4f + rib * 0.55f;
            SKPoint[] arc = [.. Enumerable.Range(0, 13).Select(i => Rib(along, i * MathF.PI / 12))];
            // The second arc runs backwards, from pi to 0, so the outline goes round the strip
            // without crossing itself. Strips are 0.56 deep but 0.55 apart, and that overlap hides
            // seams.
            site.Brush.Fill(Shapes.Polygon([.. arc, .. Enumerable.Range(0, 13).Select(i => Rib(along + 0.56f, MathF.PI - i * MathF.PI / 12))]),
                rib % 2 == 0 ? Thatch : Brush.Dim(Thatch, 0.1f));
            // Shades the right flank only: points 0 to 5 cover 0 to 75 degrees, and the way back
            // counts down from 5.
            site.Brush.Fill(Shapes.Polygon([.. arc[..6], .. Enumerable.Range(0, 6).Select(i => Rib(along + 0.56f, (5 - i) * MathF.PI / 12))]),
                Brush.Dim(Thatch, 0.4f));
            site.Brush.Line(Shapes.Curve(arc), Brush.Dim(Thatch, 0.35f), 7);
        }
        site.Brush.Fill(Shapes.Polygon([.. Enumerable.Range(0, 13).Select(i => Rib(2.56f, i * MathF.PI / 12))]), Brush.Lit(Thatch, 0.2f));
        // The gable is at 2.56, where the last strip ends (2.0 + 0.56); door and eyes use 2.57 to
        // lie just before it.
        site.Brush.Fill(Shapes.Polygon([.. Enumerable.Range(0, 13).Select(i => Rib(2.57f, i * MathF.PI / 12, 0.5f))]), Palette.Umber);
        site.Brush.Line(Shapes.Curve([.. Enumerable.Range(0, 13).Select(i => Rib(2.56f, i * MathF.PI / 12))]), Brush.Dim(Thatch, 0.45f), 13);
        foreach (var turn in new[] { 1.15f, 2 }) site.Brush.Form(Wisp, Shapes.Oval(Rib(2.57f, turn, 0.76f).X, Rib(2.57f, turn, 0.76f).Y, 13, 12));
        foreach (var (x, y) in new[] { (-2.7f, 1.9f), (2.9f, 1.6f) }) Crafts.Sheaf(site.Brush, site.At(x, y), 96, Thatch);
    }
}
