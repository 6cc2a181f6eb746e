/*
 * Paints eight scenes for the snow cities; All lists the methods, and each draws a whole scene on
 * the Solid passed in. As later strokes cover earlier ones, the order of calls decides what stands
 * in front, and snow is often laid last to bury the foot of a building. Heap, the shared
 * snowdrift, serves five of the scenes. Blocks are stacked by hand: the height at which one starts
 * is the sum of those below it, so changing one height means changing the next.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What the cities of the White Reach are known by.</summary>
public static class Snow
{
    static readonly SKColor Ice = Palette.Sky.Mix(Palette.AegeanLight, 0.4f),
        Drift = Palette.Marble.Tone(0.6f).Mix(Palette.Sky, 0.15f), Stone = Palette.Iron.Mix(Palette.Marble, 0.2f);
    /// <summary>
    /// Ice has to be declared above this line, because static fields are set in the order they are
    /// written. Placed below, it would still be a zero colour when Deep is read. The with
    /// expression copies the climate, leaving the region's own untouched.
    /// </summary>
    static readonly Climate Frost = Region.Named("snow").Climate with { Shallow = Palette.Marble, Deep = Ice };

    public static readonly Action<Solid>[] All = [FrozenFerry, HungerFarm, WindShrine, BlueCrevasse, SilentBell, BearStones, IceStair, WinterSeat];

    static void FrozenFerry(Solid site)
    {
        Nature.Pool(site, 4.3f, Frost, 6, 1.05f);
        foreach (var (x, y) in new[] { (-2.4f, 0.4f), (0.3f, 2.2f), (2.4f, -1.4f) })
            site.Brush.Line(Shapes.Curve([site.At(x, y), site.At(x + 0.6f, y + 0.5f), site.At(x + 0.5f, y + 1), site.At(x + 1.3f, y + 1.2f)]),
                Palette.Marble.Tone(0.7f), 4);
        foreach (var (x, y) in new[] { (-3.4f, -1.4f), (2.2f, -3.6f) }) Crafts.Beam(site.Brush, site.At(x, y), site.At(x, y, 2.2f), 15);
        // The rope is tied at 2, a little under the post tops at 2.2, and sags to 1.4 halfway. It
        // precedes the hull, which hides it where they cross.
        site.Brush.Line(Shapes.Curve([site.At(-3.4f, -1.4f, 2), site.At(-0.6f, -2.4f, 1.4f), site.At(2.2f, -3.6f, 2)]), Palette.UmberLight, 4);
        site.Move(0.2f, -0.2f, 0.1f).Block(4.2f, 2.2f, 0.5f, Crafts.Wood, Drift);
        // The hull starts at 0.1 and is 0.5 high, so the deck lies at 0.6. Cabin, mast and icicles
        // are measured from here.
        var deck = site.Move(0.2f, -0.2f, 0.6f);
        deck.Move(-1, -0.3f).Block(1.2f, 1.1f, 0.9f, Crafts.Plank);
        deck.Move(-1, -0.3f, 0.9f).Roof(1.3f, 1.2f, 0.6f, Crafts.Wood, Crafts.Plank);
        Crafts.Beam(site.Brush, deck.At(0.9f, -0.2f), deck.At(0.9f, -0.2f, 3), 10);
        Heap(site, 1.5f, 1.5f, 0.9f);
        Heap(site, -2.2f, 1.4f, 0.8f);
        // Icicles hang from the hull's near edge, y 1.1 being half its depth of 2.2, and their 0.5
        // drop ends at the foot of the hull.
        foreach (var x in new[] { 0.1f, 0.5f, 0.9f })
            site.Brush.Fill(Shapes.Polygon(deck.At(x + 0.6f, 1.1f, 0), deck.At(x + 0.8f, 1.1f, 0), deck.At(x + 0.7f, 1.1f, -0.5f)), Palette.Marble);
    }

    /// <summary>
    /// Draws a drift at a ground point in three layers: soft shadow, full outline, then the darker
    /// right flank. The outline is in pixels times size, so At(24, 36) with size 2 is 48 right and
    /// 72 up.
    /// </summary>
    static void Heap(Solid site, float x, float y, float size)
    {
        var foot = site.At(x, y);
        SKPoint At(float side, float up) => new(foot.X + side * size, foot.Y - up * size);
        site.Brush.Soft(At(20, 2), size * 190, size * 56, Palette.Iron.Mix(Palette.AegeanDeep, 0.2f), 0.5f);
        site.Brush.Fill(Shapes.Curve([At(-76, -2), At(-40, 24), At(-6, 44), At(24, 36), At(74, -4), At(20, -15), At(-30, -15)], true), Drift);
        // Shares the points (24, 36), (74, -4) and (20, -15) with the outline above. Move one of
        // them in both places, or the shade will leave the edge of the snow.
        site.Brush.Fill(Shapes.Curve([At(24, 36), At(74, -4), At(20, -15), At(-14, -14), At(24, 6)], true), Brush.Dim(Drift, 0.14f));
    }

    static void HungerFarm(Solid site)
    {
        Nature.Worn(site, 4, Palette.Iron);
        Flora.DeadTree(site.Brush, site.At(-3.2f, -2), 260, 9);
        // Move comes first, so the house is placed in the site's unit and then built in units of
        // 58.
        var house = site.Move(0.3f, -1) with { Unit = 58 };
        house.Block(3.2f, 2.3f, 1.3f, Palette.MarbleShade.Mix(Palette.Iron, 0.3f));
        foreach (var x in new[] { -1f, 0.2f })
            site.Brush.Face(Palette.Umber, house.At(x, 1.15f, 0.4f), house.At(x + 0.4f, 1.15f, 0.4f),
                house.At(x + 0.4f, 1.15f, 0.9f), house.At(x, 1.15f, 0.9f));
        house.Move(0, 0, 1.3f).Roof(3.3f, 2.4f, 1.2f, Crafts.Wood, Palette.MarbleShade);
        // The hole is painted over the finished roof, and the two rafters after it, so they show
        // inside the gap. Its points are fixed in house units and have to be moved by hand if the
        // roof changes.
        site.Brush.Fill(Shapes.Polygon(house.At(-0.4f, 1, 1.6f), house.At(-0.1f, 0.5f, 2.1f), house.At(0.6f, 0.36f, 2.2f),
            house.At(0.9f, 0.8f, 1.8f), house.At(0.4f, 1.1f, 1.5f)), Palette.Umber);
        foreach (var x in new[] { 0f, 0.4f }) Crafts.Beam(site.Brush, house.At(x - 0.2f, 1, 1.6f), house.At(x, 0.4f, 2.2f), 6);
        Crafts.Fence(site, (-3.8f, 1.6f), (-0.8f, 2.6f));
        Crafts.Fence(site, (0.8f, 2.9f), (3.4f, 1.8f));
        Heap(site, 2.8f, 0.8f, 0.9f);
        Heap(site, -2.2f, 1, 0.7f);
    }

    static void WindShrine(Solid site)
    {
        site.Drum(2.9f, 0.3f, Stone);
        site.Move(0, 0, 0.3f).Drum(2.4f, 0.3f, Stone);
        var floor = site.Move(0, 0, 0.6f);
        // Posts are sorted by x plus y, smallest first, so those nearer the viewer are painted
        // over the others. Each post draws its ribbons at once, which lets a later post stand
        // before an earlier one's cloth.
        foreach (var (sin, cos) in Enumerable.Range(0, 7).Select(i => MathF.SinCos(i * MathF.Tau / 7 + 0.3f)).OrderBy(post => post.Sin + post.Cos))
        {
            floor.Move(cos * 1.5f, sin * 1.5f).Block(0.28f, 0.28f, 2.7f, Palette.Marble);
            var top = floor.At(cos * 1.5f, sin * 1.5f, 2.7f);
            // Maps the sine from -1..1 to an index from 0 to 2: -1 gives 0, 0 gives 1, and 1 gives
            // 2.98, cut to 2. A factor of 1.5 would reach 3 at the top. Countries needs at least
            // three entries.
            var cloth = Palette.Countries[(int)((sin + 1) * 1.49f)];
            for (var ribbon = 0; ribbon < 2; ribbon++)
                site.Brush.Line(Shapes.Curve([
                    new(top.X, top.Y + ribbon * 18), new(top.X + 36, top.Y - 18 + ribbon * 22),
                    new(top.X + 76, top.Y + 4 + ribbon * 20), new(top.X + 130, top.Y - 16 + ribbon * 26),
                ]), ribbon == 0 ? cloth : Palette.Wheat, 9);
        }
        floor.Drum(0.6f, 0.8f, Stone);
        site.Brush.Fill(Shapes.Curve([floor.At(-0.3f, 0.3f, 0.9f), floor.At(0, 0, 2.1f), floor.At(0.3f, -0.3f, 0.9f)], true), Ice);
    }

    static void BlueCrevasse(Solid site)
    {
        var brush = site.Brush;
        Heap(site, -3, -0.6f, 1.2f);
        SKPoint[] upper =
        [
            site.At(-4.6f, 1.3f), site.At(-2.9f, 0), site.At(-1.7f, 0.5f), site.At(-0.2f, -1.1f), site.At(1.5f, -0.7f), site.At(2.6f, -2), site.At(4.4f, -2.4f),
        ];
        // Listed from right to left, against the direction of upper, so the two joined form one
        // outline round the gap without crossing.
        SKPoint[] lower = [site.At(3.3f, -0.5f), site.At(2.3f, 0.8f), site.At(0.9f, 0.8f), site.At(-0.3f, 2.1f), site.At(-1.7f, 1.8f), site.At(-3, 2.6f)];
        brush.Soft(site.At(0, 0), 620, 300, Palette.Sky, 0.9f);
        brush.Fill(Shapes.Polygon([.. upper, .. lower]), Palette.Aegean);
        // Goes along the edge and back on a lowered copy. The drop alternates between 36 and 56
        // pixels, which makes the ice wall's lower edge jagged; the snow lip after it does the
        // same with 16 and 24.
        brush.Fill(Shapes.Polygon([.. upper, .. upper.Reverse().Select((at, i) => new SKPoint(at.X, at.Y + 36 + i % 2 * 20))]), Palette.AegeanLight.Tone(0.3f));
        brush.Fill(Shapes.Polygon([.. upper, .. upper.Reverse().Select((at, i) => new SKPoint(at.X, at.Y + 16 + i % 2 * 8))]), Palette.Marble);
        brush.Fill(Shapes.Polygon([.. lower.Select(at => new SKPoint(at.X, at.Y - 26)), .. lower.Reverse()]), Palette.AegeanDeep);
        // Going out along the edge and back again ends at the starting point, so no straight
        // stroke joins the two ends across the ice.
        brush.Line(Shapes.Polygon([.. lower, .. lower.Reverse()]), Palette.Marble.Tone(0.7f), 7);
        for (var plank = 0; plank < 11; plank++) site.Move(0.35f, -1.5f + plank * 0.34f, 0.2f).Block(0.9f, 0.26f, 0.1f, Crafts.Plank);
        foreach (var side in new[] { -0.4f, 1.1f }) foreach (var y in new[] { -1.6f, 2 }) Crafts.Beam(brush, site.At(side, y), site.At(side, y, 1.1f), 8);
        // Each hand rope is tied at 1, just below the post tops at 1.1, and dips to 0.7 at y 0.2,
        // halfway between the posts.
        foreach (var side in new[] { -0.4f, 1.1f })
            brush.Line(Shapes.Curve([site.At(side, -1.6f, 1), site.At(side, 0.2f, 0.7f), site.At(side, 2, 1)]), Palette.UmberLight, 4);
        // One number sets the crag's width, half of it the height, and cut to an integer it is
        // also the seed. Changing the size therefore changes the shape as well.
        foreach (var (x, y, rise) in new[] { (-3.4f, -1.8f, 130f), (3.4f, 1, 96), (1.2f, -3.4f, 120) })
            Nature.Crag(brush, site.At(x, y), rise, rise * 0.5f, (int)rise, Ice);
    }

    /// <summary>All that looks out of the snow: the top of a bell tower, and the hole that people dig.</summary>
    static void SilentBell(Solid site)
    {
        Heap(site, -1.8f, -1.8f, 2);
        Heap(site, 1.6f, -1.6f, 1.7f);
        var belfry = site.Move(0, 0, -0.2f);
        belfry.Block(2.4f, 2.4f, 0.9f, Stone);
        // The bell hangs between the posts, so the far pair is drawn before it and the near pair
        // after. All the full posts end at 0.9 + 1.9 = 2.8, where the slab lies.
        foreach (var (x, y) in new[] { (-0.95f, -0.95f), (0.95f, -0.95f) }) belfry.Move(x, y, 0.9f).Block(0.44f, 0.44f, 1.9f, Stone);
        SKPoint crown = belfry.At(0, 0, 2.8f);
        // Positive y goes down here, as on the screen, since the bell hangs from crown. Heap's
        // function of the same name counts upwards.
        SKPoint At(float x, float y) => new(crown.X + x, crown.Y + y);
        site.Brush.Form(Palette.Bronze, Shapes.Curve([At(-20, 6), At(-31, 46), At(-50, 88), At(50, 88), At(31, 46), At(20, 6)], true));
        site.Brush.Line(Shapes.Curve([At(-48, 88), At(0, 96), At(48, 88)]), Palette.BronzeShade, 8);
        site.Brush.Fill(Shapes.Oval(At(0, 101).X, At(0, 101).Y, 9, 9), Palette.BronzeShade);
        belfry.Move(-0.95f, 0.95f, 0.9f).Block(0.44f, 0.44f, 1.9f, Stone);
        // This near post is a stub of 0.3 instead of 1.9, which leaves the bell in view.
        belfry.Move(0.95f, 0.95f, 0.9f).Block(0.44f, 0.44f, 0.3f, Stone);
        belfry.Move(0, 0, 2.8f).Block(2.7f, 2.7f, 0.24f, Stone);
        belfry.Move(0, 0, 3.04f).Cap(2.8f, 1.5f, Palette.TerracottaShade);
        Heap(site, -1.6f, 1.9f, 1.3f);
        Heap(site, 1.9f, 1.5f, 1.5f);
        Crafts.Beam(site.Brush, site.At(0.1f, 2.8f), site.At(0.5f, 2.4f, 1.5f), 7);
    }

    static void BearStones(Solid site)
    {
        var place = new[] { (-2.6f, -1.9f, 190f), (0, -3, 230), (2.7f, -2, 180), (3.3f, 0.4f, 130), (-3.2f, 0.7f, 140) };
        foreach (var (x, y, rise) in place)
        {
            var foot = site.At(x, y);
            // Side is scaled by 0.26 of the stone's height and up by the whole height, so stones
            // of different size keep one shape: a rise of 230 is about 60 pixels to each side.
            SKPoint At(float side, float up) => new(foot.X + side * rise * 0.26f, foot.Y - up * rise);
            site.Brush.Shadow(foot.X, foot.Y, rise * 0.9f, rise * 0.26f);
            site.Brush.Fill(Shapes.Curve([At(-1, 0), At(-0.96f, 0.5f), At(-0.6f, 0.92f), At(0.2f, 1), At(0.86f, 0.7f), At(1, 0), At(0, -0.07f)], true),
                Brush.Lit(Stone, 0.2f));
            // Takes up the outline's right-hand points again, so that the dark face ends exactly
            // at the stone's edge. The snow cap comes after both, lying over the seam at the top.
            site.Brush.Fill(Shapes.Curve([At(0.2f, 1), At(0.86f, 0.7f), At(1, 0), At(0.3f, -0.06f), At(0.36f, 0.5f)], true), Brush.Dim(Stone, 0.35f));
            site.Brush.Fill(Shapes.Curve([
                At(-0.7f, 0.84f), At(-0.4f, 0.99f), At(0.2f, 1.02f), At(0.5f, 0.9f), At(0.1f, 0.91f), At(-0.3f, 0.87f),
            ], true), Drift);
        }
        Creatures.Bear(site.Brush, site.At(-0.9f, 0.1f), 150, Palette.BronzeShade.Mix(Palette.UmberLight, 0.4f));
        Creatures.Bear(site.Brush, site.At(1.6f, 1.5f), 116, Palette.Marble.Mix(Palette.Sandstone, 0.3f));
    }

    static void IceStair(Solid site)
    {
        Nature.Crag(site.Brush, site.At(-1.9f, -4), 250, 140, 4, Ice);
        Nature.Crag(site.Brush, site.At(-3, -1.4f), 180, 120, 9, Ice);
        Crafts.Stairs(site.Move(0.4f, 2.4f), 11, 1.9f, Ice, 0.25f, 0.44f);
        // Eleven steps of 0.25 up and 0.44 back from y 2.4 come to 2.75 high at y -2.44, close to
        // the gate's foot. If the stairs change, move the gate with them.
        var gate = site.Move(0.4f, -2.9f, 2.7f);
        foreach (var x in new[] { -0.9f, 0.9f }) gate.Move(x, 0).Block(0.5f, 0.5f, 1.8f, Stone);
        gate.Move(0, 0, 1.8f).Block(2.6f, 0.7f, 0.4f, Stone);
        Heap(site, -1.6f, 2, 1);
        Heap(site, 2.4f, 1.5f, 0.8f);
    }

    static void WinterSeat(Solid site)
    {
        // Each step is 0.4 high and starts where the last one ended, so the third ends at 1.2, the
        // height of seat.
        foreach (var (size, z) in new[] { (5.4f, 0f), (4.3f, 0.4f), (3.2f, 0.8f) }) site.Move(0, 0, z).Block(size, size, 0.4f, Stone);
        var seat = site.Move(-0.3f, -0.3f, 1.2f);
        // Spires stand along the two far sides, highest at the corner, and are drawn before the
        // seat so that it covers their feet. Each cap begins at its own spire's rise.
        foreach (var (x, y, rise) in new[] { (-1.1f, -1.1f, 4.4f), (-0.55f, -1.2f, 3.7f), (-1.2f, -0.5f, 3.7f), (0.1f, -1.25f, 3), (-1.25f, 0.2f, 3) })
        {
            seat.Move(x, y).Block(0.56f, 0.56f, rise, Ice);
            seat.Move(x, y, rise).Cap(0.56f, 0.8f, Ice);
        }
        seat.Block(1.7f, 1.7f, 0.9f, Ice);
        seat.Move(0.75f, -0.75f, 0.9f).Block(0.4f, 0.9f, 0.6f, Ice);
        seat.Move(-0.65f, 0.75f, 0.9f).Block(0.9f, 0.4f, 0.6f, Ice);
        seat.Move(0.1f, 0.1f, 0.9f).Block(1, 1, 0.14f, Palette.Oxblood);
        // At 2.4 the fires stand on the lowest step, which reaches 2.7, and clear of the second,
        // which ends at 2.15. Their height of 0.5 is just above its top at 0.4.
        foreach (var (x, y) in new[] { (2.4f, -2.4f), (-2.4f, 2.4f) }) Nature.Fire(site.Brush, site.At(x, y, 0.5f), 30);
    }
}
