/*
 * Paints eight seaside scenes, one private method each, out of calls to shared drawing helpers
 * such as Nature, Buildings and Crafts. Callers reach a scene through the All array and hand it a
 * Solid, which carries the brush, an origin and a unit length. Positions come from At and Move,
 * measured in that unit, or from plain canvas offsets added to a point, where y grows downwards.
 * Nothing sorts the shapes: later calls paint over earlier ones, so the order of statements sets
 * what stands in front.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What the cities of the Lantern Coast are known by.</summary>
public static class Coast
{
    /// <summary>
    /// Looked up once, when the class is initialised, so an exception here would surface as a
    /// TypeInitializationException at the first use of the class. The three scenes with a pool
    /// share it.
    /// </summary>
    static readonly Climate Sea = Region.Named("coast").Climate;
    static readonly SKColor Cliff = Palette.Sandstone.Mix(Palette.Marble, 0.25f);

    /// <summary>
    /// Building the array only stores method references; a scene draws when its entry is invoked.
    /// Net is left out because it also needs a width and so does not fit Action&lt;Solid&gt;.
    /// </summary>
    public static readonly Action<Solid>[] All = [GullSteps, NetmendersBeach, OldLamp, WreckersCove, SaltStairs, QuietHarbour, BrokenMole, LanternHead];

    static void GullSteps(Solid site)
    {
        Nature.Crag(site.Brush, site.At(-0.6f, -3.4f), 190, 130, 3, Cliff);
        Nature.Crag(site.Brush, site.At(-2.4f, -1.6f), 240, 140, 5, Cliff);
        Crafts.Stairs(site.Move(0.5f, 0.6f), 8, 2.1f, Cliff);
        Buildings.House(site.Move(0.5f, -3.6f, 2.1f), 4, 1.2f);
        Nature.Crag(site.Brush, site.At(2.2f, -1.4f), 96, 74, 8, Cliff);
        var fire = site.At(1.2f, 2.6f);
        Nature.Fire(site.Brush, fire, 32);
        // The poles start 30 to either side of the fire and meet 78 above it, and the pot below
        // hangs at 38, about half-way up. These are canvas distances, so they do not follow the
        // site's unit.
        foreach (var leg in new[] { -30f, 30f }) Crafts.Beam(site.Brush, new(fire.X + leg, fire.Y + 4), new(fire.X, fire.Y - 78), 5);
        site.Brush.Form(Palette.Umber.Mix(Palette.Iron, 0.3f), Shapes.Blob(fire.X, fire.Y - 38, 21, 17, 2, 0.04f));
        foreach (var (x, y) in new[] { (-150f, -250f), (-60, -292), (30, -262), (120, -304), (176, -240) })
            Creatures.Gull(site.Brush, new(site.Origin.X + x, site.Origin.Y + y), 17);
    }

    static void NetmendersBeach(Solid site)
    {
        Nature.Worn(site, 4.4f, Palette.Parchment);
        // Move comes before the change of Unit, so the offset is measured in the site's own unit
        // and only the house is drawn at 62.
        Buildings.House(site.Move(-2.6f, -1.6f) with { Unit = 62 }, 9);
        foreach (var (x, y, width) in new[] { (0.2f, -2.4f, 2.6f), (-0.6f, 0.2f, 3f) }) Net(site.Move(x, y), width);
        Crafts.Boat(site.Brush, site.At(3, -0.6f), 170, Palette.Aegean);
        Crafts.Boat(site.Brush, site.At(2.6f, 1.9f), 190, Palette.Terracotta);
        for (var basket = 0; basket < 3; basket++) Crafts.Jar(site.Brush, site.At(0.2f + basket * 0.4f, 2.6f), 30, Palette.Bronze);
    }

    /// <summary>A net hung between two poles.</summary>
    static void Net(Solid site, float width)
    {
        // The sag is a half sine wave: nothing at the poles, and 22 percent of the height in the
        // middle. A point at rise 2.2 half-way along therefore hangs at 2.2 - 0.484 = 1.716.
        SKPoint At(float along, float rise) => site.At(width * along, 0, rise - MathF.Sin(along * MathF.PI) * rise * 0.22f);
        site.Brush.Fill(Shapes.Curve([At(0, 2.2f), At(0.5f, 2.2f), At(1, 2.2f), At(0.9f, 0.4f), At(0.5f, 0.6f), At(0.1f, 0.4f)], true), Palette.Aegean, 0.3f);
        // Each pass draws one upright cord and one level cord, nine of each. The level ones climb
        // from 0.4 to 0.4 + 8 * 0.22 = 2.16, just under the top edge at 2.2. The divisor has to
        // stay a float, or cord / 8 would be 0 until the last pass.
        for (var cord = 0; cord <= 8; cord++)
        {
            site.Brush.Line(Shapes.Polygon(At(cord / 8f, 2.2f), At(cord / 8f, 0.4f)), Palette.AegeanDeep, 2.2f);
            site.Brush.Line(Shapes.Curve([At(0, 0.4f + cord * 0.22f), At(0.5f, 0.4f + cord * 0.22f), At(1, 0.4f + cord * 0.22f)]), Palette.AegeanDeep, 2.2f);
        }
        foreach (var post in new[] { 0f, 1 }) Crafts.Beam(site.Brush, site.At(width * post, 0), site.At(width * post, 0, 2.5f), 8);
    }

    static void OldLamp(Solid site)
    {
        var stone = Palette.MarbleShade.Mix(Palette.Iron, 0.3f);
        Nature.Worn(site, 3.4f, Palette.Sandstone);
        // The heights are stacked by hand: 0.7 for the base, plus 2.6 for the shaft gives 3.3,
        // plus 0.2 for the ledge gives 3.5. Changing one part means moving those above it.
        site.Block(3, 3, 0.7f, stone);
        site.Move(0, 0, 0.7f).Drum(1.05f, 2.6f, stone);
        site.Move(0, 0, 3.3f).Drum(1.2f, 0.2f, Brush.Dim(stone, 0.15f));
        var head = site.Move(0, 0, 3.5f);
        head.Drum(0.78f, 0.9f, stone);
        // The broken stubs use y = -x, which sets them side by side across the view. They start at
        // 0.8 on a drum 0.9 high, so their feet sink into it and leave no gap.
        foreach (var (x, rise) in new[] { (-0.62f, 0.9f), (-0.3f, 0.35f), (0.42f, 0.65f) })
            head.Move(x * 0.7f, -x * 0.7f, 0.8f).Block(0.28f, 0.28f, rise, stone);
        site.Brush.Line(Shapes.Curve([site.At(0.2f, 0.2f, 3.2f), site.At(0, 0.4f, 2.5f), site.At(0.3f, 0.3f, 1.9f), site.At(0.1f, 0.5f, 1.2f)]),
            Palette.UmberLight, 5);
        for (var leaf = 0; leaf < 12; leaf++)
        {
            var at = site.At(-0.5f - Noise.Hash(leaf, 1) * 0.5f, 0.6f, 0.8f + leaf * 0.17f);
            site.Brush.Form(Palette.OliveShade, Shapes.Blob(at.X, at.Y, 17 - leaf * 0.7f, 12, leaf));
        }
        foreach (var (x, y, size) in new[] { (2.3f, 0.8f, 60f), (1.5f, 2, 44), (-1.2f, 2.4f, 52) }) Flora.Rock(site.Brush, site.At(x, y), size, (int)size);
    }

    static void WreckersCove(Solid site)
    {
        var brush = site.Brush;
        Nature.Pool(site, 4.1f, Sea, 4);
        foreach (var (x, y, rise) in new[] { (-2.6f, -1.4f, 130f), (-0.6f, -3, 100) }) Nature.Crag(brush, site.At(x, y), rise, rise * 0.7f, (int)rise, Cliff);
        SKPoint keel = site.At(0.7f, 0.3f);
        // Wreck coordinates count 150 canvas units to one, with y upwards from the keel: the
        // masthead At(0.36f, 1.5f) lies 54 right and 225 up. Mast and sail come before the hull,
        // which then paints over what they share.
        SKPoint At(float x, float y) => new(keel.X + x * 150, keel.Y - y * 150);
        Crafts.Beam(brush, At(0.05f, 0.2f), At(0.36f, 1.5f), 11);
        Crafts.Beam(brush, At(-0.06f, 0.95f), At(0.62f, 1.1f), 8);
        brush.Form(Palette.Parchment,
            Shapes.Curve([At(-0.04f, 0.92f), At(0.6f, 1.07f), At(0.5f, 0.66f), At(0.4f, 0.84f), At(0.26f, 0.5f), At(0.1f, 0.72f)], true));
        var hull = Palette.BronzeShade.Mix(Palette.Oxblood, 0.3f);
        brush.Fill(Shapes.Curve(
            [At(-0.95f, 0.62f), At(-0.4f, 0.26f), At(0.3f, 0.16f), At(0.8f, 0.1f), At(0.4f, -0.14f), At(-0.4f, -0.1f), At(-0.8f, 0.2f)], true), hull);
        brush.Fill(Shapes.Curve([At(-0.95f, 0.62f), At(-0.4f, 0.26f), At(0, 0.2f), At(-0.1f, 0.02f), At(-0.6f, 0.16f)], true), Brush.Lit(hull, 0.3f));
        for (var rib = 0; rib < 5; rib++)
            brush.Line(Shapes.Curve([At(0.1f + rib * 0.14f, -0.04f), At(0.2f + rib * 0.14f, 0.2f), At(0.16f + rib * 0.14f, 0.42f - rib * 0.05f)]),
                Brush.Lit(hull, 0.35f), 8);
        foreach (var (x, y, size) in new[] { (1.6f, 1.9f, 66f), (-1.2f, 2.3f, 84), (2.9f, 0.4f, 54) }) Flora.Rock(brush, site.At(x, y), size, (int)size);
        Crafts.Lantern(brush, site.At(-2.5f, 1.2f), 150, Palette.BronzeLight);
    }

    static void SaltStairs(Solid site)
    {
        var salt = Palette.Marble.Tone(0.35f);
        Nature.Crag(site.Brush, site.At(-1.6f, -4.4f), 250, 150, 12, salt);
        Nature.Crag(site.Brush, site.At(-3.2f, -2), 200, 140, 6, salt);
        Crafts.Stairs(site.Move(0.3f, 2), 13, 1.5f, salt, 0.24f, 0.4f);
        Buildings.Tower(site.Move(0.3f, -3.8f, 3.1f), 1.1f, 1.1f, Crafts.Ashlar, Palette.Terracotta);
        foreach (var (x, y, size) in new[] { (-1.9f, 1.5f, 0.9f), (-1.2f, 2.8f, 0.7f), (2, 1.7f, 0.8f), (2.9f, 0.7f, 0.6f) })
        {
            var heap = site.Move(x, y);
            site.Brush.Shadow(heap.Origin.X, heap.Origin.Y, size * 110, size * 40);
            // The first and third corners lie level across the view, the second is the peak and
            // the last is the near foot. For size 0.9 the sides are 0.54 out and the peak is 0.99
            // high.
            site.Brush.Form(salt, Shapes.Curve([
                heap.At(-size * 0.6f, size * 0.6f), heap.At(0, 0, size * 1.1f), heap.At(size * 0.6f, -size * 0.6f), heap.At(size * 0.4f, size * 0.4f),
            ], true));
        }
    }

    static void QuietHarbour(Solid site)
    {
        Nature.Pool(site, 4.2f, Sea, 7);
        // The quay's top is at 0.5, which is why the houses and mooring posts are moved up by 0.5.
        // It spans x from -3.2 to -1.2, so posts at -1.35 stand just inside the water's edge.
        site.Move(-2.2f, -1.2f).Block(2, 5.4f, 0.5f, Crafts.Ashlar);
        foreach (var (y, id) in new[] { (-3f, 2), (-1.4f, 5), (0.2f, 8) }) Buildings.House(site.Move(-2.3f, y, 0.5f) with { Unit = 54 }, id, 1.3f);
        foreach (var (x, y, hull) in new[] { (0.6f, -2.3f, Palette.Terracotta), (1.6f, -0.3f, Palette.BronzeShade), (1, 1.9f, Palette.Aegean) })
            Crafts.Boat(site.Brush, site.At(x, y), 150, hull, mast: true);
        foreach (var y in new[] { 1.3f, 0.1f }) site.Move(-1.35f, y, 0.5f).Drum(0.12f, 0.3f, Palette.UmberLight);
    }

    static void BrokenMole(Solid site)
    {
        Nature.Pool(site, 4.4f, Sea, 2, 1.04f);
        // Piers are 1.3 wide, so each pair 1.3 apart touches, while the middle stays open from
        // -1.25 to 1.25. The fallen rocks below are placed in that gap.
        foreach (var x in new[] { -3.2f, -1.9f, 1.9f, 3.2f })
        {
            var pier = site.Move(x, 0);
            pier.Block(1.3f, 1.5f, 1.3f, Crafts.Ashlar);
            // A dark archway on the pier's front face, y = 0.75 being half its depth of 1.5. Nine
            // points trace the half circle, from (-0.4, 0.4) over the crown at 0.85 to (0.4, 0.4).
            site.Brush.Fill(Shapes.Polygon([
                pier.At(-0.4f, 0.75f),
                .. Enumerable.Range(0, 9).Select(i => pier.At(-0.4f * MathF.Cos(i * MathF.PI / 8), 0.75f, 0.4f + 0.45f * MathF.Sin(i * MathF.PI / 8))),
                pier.At(0.4f, 0.75f),
            ]), Palette.AegeanDeep);
        }
        foreach (var (x, y, size) in new[] { (-0.9f, -0.2f, 74f), (0.3f, 0.3f, 56), (0.9f, -0.5f, 70), (-0.2f, 1, 44) })
            Flora.Rock(site.Brush, site.At(x, y), size, (int)size);
        Buildings.Tower(site.Move(-3.2f, 0, 1.3f), 1, 1.2f, Crafts.Ashlar, Palette.Terracotta);
        site.Move(3.3f, 0, 1.3f).Flag(2, Palette.Oxblood);
    }

    static void LanternHead(Solid site)
    {
        Nature.Crag(site.Brush, site.At(-3, -2.4f), 100, 110, 3, Cliff);
        Nature.Crag(site.Brush, site.At(2.4f, -3), 90, 100, 5, Cliff);
        Nature.Worn(site, 4, Palette.Sandstone);
        Town.Fort(site, 3.3f, 0.9f, 8, Crafts.Ashlar, Palette.Oxblood, heart =>
        {
            Buildings.Lighthouse(heart with { Unit = heart.Unit * 1.15f });
            // The glow is measured with the heart's own unit, not the enlarged one given to the
            // lighthouse, so 5.3 here equals about 4.6 in the lighthouse's measure. It comes
            // second so that it lies over the lamp.
            heart.Brush.Soft(heart.At(0, 0, 5.3f), 190, 170, Palette.BronzeLight, 0.75f);
        });
    }
}
