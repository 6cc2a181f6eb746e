/*
 * Defines small battle-field sites as named seats, each pairing a region and an hour with a method
 * that draws the buildings. Nothing is drawn when the table is made: Seat.Paint later calls the
 * builder with a site and a list of lights. The builders paint straight onto the site's brush, so
 * what comes later covers what came earlier, and the order of statements decides what stands in
 * front. Lights alone are put off until the end. Most lengths are multiples of the site's unit, so
 * a scene scales with it.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Battles;

/// <summary>
/// What players take from each other, by fair weather: a city, a farm, a mine, a colony's camp, and all once more in winter but
/// the camp: on its island it never snows.
/// </summary>
public static class Prize
{
    /// <summary>
    /// The winter entries reuse the same builders; InWinter changes only the hour and the season. A
    /// builder that must look different in snow asks the brush, as Farm does.
    /// </summary>
    public static readonly (string Name, Seat Seat)[] All =
    [
        ("city", new("plain", Hour.Fair, City)), ("farm", new("plain", Hour.Fair, Farm)), ("mine", new("mountains", Hour.Fair, Mine)),
        ("camp", new("forest", Hour.Fair, Camp)),
        ("city_snow", new Seat("plain", Hour.Fair, City).InWinter), ("farm_snow", new Seat("plain", Hour.Fair, Farm).InWinter),
        ("mine_snow", new Seat("mountains", Hour.Fair, Mine).InWinter),
    ];

    /// <summary>High walls, the roofs of a whole city and its temple above them.</summary>
    static void City(Solid site, Lights lights) => Town.Draw(site with { Unit = site.Unit * 1.5f }, TownPlan.Ranks[^1], 14);

    /// <summary>The farmer's house between barns and granaries, with the harvest in sheaves before them.</summary>
    static void Farm(Solid site, Lights lights)
    {
        var wall = Palette.Parchment.Mix(Palette.Sandstone, 0.4f);
        if (!site.Brush.Snow)
        {
            // The fields come first and leave the strip from -7.5 to 10.5 free, where the
            // buildings are then painted.
            Wheat(site, -21, -7.5f);
            Wheat(site, 10.5f, 22);
        }
        foreach (var (x, y, size) in new[] { (-9.4f, -2f, 3.8f), (-6, -6.4f, 4.4f), (3, -9, 3.6f), (9.6f, -5, 4) })
            Flora.Oak(site.Brush, site.At(x, y), site.Unit * size, (int)(size * 9));
        foreach (var (x, y) in new[] { (-7.4f, 1.6f), (-5.6f, -0.4f) })
        {
            site.Move(x, y).Drum(1.1f, 1.7f, Palette.Parchment);
            // Set at 1.66 on a drum 1.7 high, so the roof overlaps the wall and no gap shows.
            site.Move(x, y, 1.66f).Cap(3, 1.6f, Palette.Wheat.Mix(Palette.BronzeShade, 0.25f));
        }
        var barn = site.Move(1.4f, -2.6f);
        barn.Block(6.4f, 4, 1.9f, wall);
        // The barn is 4 deep, so its front face is at y = 2; the posts at 2.04 stand just before
        // it. A change of depth must move the posts and the door too.
        for (var post = -3; post <= 3; post++) Crafts.Beam(site.Brush, barn.At(post, 2.04f), barn.At(post, 2.04f, 1.9f), site.Unit * 0.12f);
        barn.Move(0, 0, 1.9f).Roof(6.6f, 4.2f, 2.2f, Palette.Terracotta, wall);
        // Painted after the posts, since it has to hide the lower part of the middle one.
        site.Brush.Face(Palette.Umber, barn.At(-0.8f, 2.05f), barn.At(0.8f, 2.05f), barn.At(0.8f, 2.05f, 1.5f), barn.At(-0.8f, 2.05f, 1.5f));
        Buildings.House(site.Move(6.4f, -2) with { Unit = site.Unit * 2.2f }, 7, 1.5f);
        Buildings.House(site.Move(-2.6f, 3.4f) with { Unit = site.Unit * 1.8f }, 2, 1.1f);
        Flora.Cypress(site.Brush, site.At(8.6f, 0.4f), site.Unit * 3.4f, 5);
        // Three rows of five, the nearest last: sheaf 7 has column 2 and row 1, so it stands at x
        // = 5, y = 6. The loop ends at once when there is snow.
        for (var sheaf = 0; sheaf < 15 && !site.Brush.Snow; sheaf++)
            Crafts.Sheaf(site.Brush, site.At(2 + sheaf % 5 * 1.5f, 4.4f + sheaf / 5 * 1.6f), site.Unit * 1.3f, Palette.Wheat);
    }

    /// <summary>Rows of ripe wheat, the near ones before the far ones.</summary>
    static void Wheat(Solid site, float from, float to)
    {
        const int Rows = 9;
        // Plain picture coordinates, right and up from the origin, without the slant that Solid.At
        // gives to ground positions.
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        for (var row = 0; row < Rows; row++)
        {
            // Each row lies 0.42 lower than the last, from 1.1 down to -2.26, and so covers the
            // feet of the one behind.
            var y = 1.1f - row * 0.42f;
            // The sign of the starting edge pushes nearer rows away from the middle, up to 1.28
            // units, so both fields spread outward.
            var lean = row * 0.16f * MathF.Sign(from);
            site.Brush.Line(Shapes.Polygon(At(from + lean, y), At(to + lean, y)), Brush.Dim(Palette.Wheat, 0.3f), site.Unit * 0.3f);
            for (var x = from; x < to; x += 0.13f)
            {
                // Hash input that stays the same from run to run. A step of 0.13 moves x * 31 by
                // about 4, so neighbours differ, and 977 is more than a field's whole span of
                // about 420, so its rows do not share numbers.
                var id = (int)(x * 31) + row * 977;
                var foot = x + lean;
                var height = 0.6f + Noise.Hash(id, 1) * 0.3f;
                site.Brush.Line(Shapes.Polygon(At(foot, y - Noise.Hash(id, 3) * 0.4f), At(foot + 0.14f, y + height)),
                    Brush.Lit(Palette.Wheat, Noise.Hash(id, 2) * 0.45f), site.Unit * 0.1f);
            }
        }
    }

    /// <summary>A timbered gallery under its crags, with its cart and a heap of ore.</summary>
    static void Mine(Solid site, Lights lights)
    {
        var brush = site.Brush;
        var unit = site.Unit;
        var rock = Palette.Sandstone.Mix(Palette.Iron, 0.35f);
        var ore = Palette.BronzeLight;
        SKPoint At(float x, float y) => new(site.Origin.X + x * unit, site.Origin.Y - y * unit);
        // From the low outer crags to the high middle one, which is painted last and overlaps the
        // rest.
        foreach (var (x, rise, half) in new[] { (-8.6f, 2.6f, 2.6f), (9, 2.9f, 2.8f), (-5.4f, 4.4f, 3.4f), (5.6f, 4.8f, 3.6f), (0.2f, 6.4f, 5) })
            Nature.Crag(brush, At(x, 0), rise * unit, half * unit, (int)(x * 7) + 5, rock, ore);
        foreach (var (x, size) in new[] { (-10.6f, 4.4f), (-7.4f, 3.4f), (11, 4.8f), (7.8f, 3.2f) }) Flora.Fir(brush, At(x, -0.2f), size * unit, (int)(x * 3));
        brush.Fill(Shapes.Curve([At(-1.7f, -0.4f), At(-1.6f, 1.5f), At(0, 2.4f), At(1.6f, 1.5f), At(1.7f, -0.4f)], true), Palette.Umber);
        // The posts lean inward, from 1.8 at the foot to about 1.66 at the top, and the lintel
        // then covers their ends.
        foreach (var x in new[] { -1.8f, 1.8f }) Crafts.Beam(brush, At(x, -0.5f), At(x * 0.92f, 2.2f), unit * 0.4f);
        Crafts.Beam(brush, At(-2.5f, 2.2f), At(2.5f, 2.2f), unit * 0.44f);
        lights.Add(At(1.1f, 1.5f), 7);
        // The factors 1, 1.6 and 2.4 widen the track as it comes nearer, while the offsets bend it
        // left to where the cart stands.
        foreach (var rail in new[] { -0.5f, 0.5f })
            brush.Line(Shapes.Curve([At(rail, -0.3f), At(rail * 1.6f - 0.7f, -1.3f), At(rail * 2.4f - 2.6f, -2.4f)]), Palette.BronzeShade, unit * 0.12f);
        var cart = site with { Origin = At(-1.6f, -1.9f), Unit = unit * 1.5f };
        foreach (var wheel in new[] { -0.45f, 0.4f })
            brush.Fill(Shapes.Oval(cart.Origin.X + wheel * cart.Unit, cart.Origin.Y, cart.Unit * 0.2f, cart.Unit * 0.2f), Palette.Umber);
        cart.Move(0, 0, 0.12f).Block(1.1f, 0.7f, 0.6f, Palette.BronzeShade, Palette.Umber);
        for (var lump = 0; lump < 46; lump++)
        {
            // The spread shrinks with height: lump 0 has the full 4.4 and lump 45 only 1.1, at y
            // of about 0.47. Upper lumps are painted over lower ones, which makes the heap.
            var x = 5.2f + (Noise.Hash(lump, 1) - 0.5f) * 4.4f * (1 - lump / 60f);
            var y = lump / 46f * 1.5f - 1;
            brush.Form(ore.Mix(Palette.Sandstone, Noise.Hash(lump, 4) * 0.4f), Shapes.Blob(At(x, 0).X, At(0, y).Y, unit * 0.36f, unit * 0.3f, lump));
        }
        Crafts.Logs(site.Move(-5.6f, 2.6f) with { Unit = unit * 1.3f, Tilt = 0.3f }, 4);
    }

    /// <summary>Tents in rows behind sharpened stakes, a tower at each side of the gate, and whatever the island gives.</summary>
    static void Camp(Solid site, Lights lights)
    {
        const float Wall = 8.4f, Gate = 1.5f;
        site = site with { Finish = default }; // cloth and timber
        // Both ground axes run slantwise, so going across raises one and lowers the other: On(4,
        // 0) moves by (2, -2). Depth lowers both, and a negative depth comes towards the viewer.
        // Stake gives the same points at depth 0, as bare pairs.
        Solid On(float x, float depth, float rise = 0) => site.Move((x - depth) / 2, (-x - depth) / 2, rise); // straight across, and into the picture
        (float, float) Stake(float x) => (x / 2, -x / 2);
        foreach (var (x, depth, size) in new[] { (-10.6f, 4f, 5f), (-6.4f, 9, 4.6f), (-2, 10, 4), (3.4f, 9.6f, 4.4f), (7.4f, 8, 5), (11, 3, 4.6f) })
            Flora.Oak(site.Brush, On(x, depth).Origin, site.Unit * size, (int)(size * 11 + x));
        foreach (var (x, depth, size, cloth) in new[]
        {
            (-6f, 5f, 2.6f, Palette.Parchment), (-2.2f, 5.6f, 2.6f, Palette.Parchment), (2, 5.6f, 2.6f, Palette.Parchment), (6, 5, 2.6f, Palette.Parchment),
            (0, 5, 3.4f, Palette.Oxblood), (-4.4f, 4, 2.8f, Palette.Sandstone), (4.4f, 4, 2.8f, Palette.Sandstone),
        })
            Buildings.Tent(On(x, depth, 0.5f) with { Tilt = 0.16f }, size, cloth);
        On(0, 5, 2.9f).Flag(2.4f, Palette.Oxblood);
        // The two runs stop at -1.5 and 1.5 and leave a gate 3 units wide. They follow the tents,
        // which stand deeper, and come before the fire, logs and jars, which stand nearer.
        Crafts.Palisade(site, Stake(-Wall), Stake(-Gate), 1.7f);
        Crafts.Palisade(site, Stake(Gate), Stake(Wall), 1.7f);
        foreach (var side in new[] { -1, 1 })
        {
            Lookout(On(side * (Gate + 0.9f), -0.4f), 3.4f);
            Lookout(On(side * Wall, 0), 2.6f);
        }
        Nature.Fire(site.Brush, On(-4.4f, -2.4f).Origin, site.Unit * 1.5f);
        Crafts.Logs(On(5.6f, -2) with { Unit = site.Unit * 1.3f, Tilt = 0.3f }, 4);
        for (var jar = 0; jar < 4; jar++) Crafts.Jar(site.Brush, On(7.8f + jar * 0.6f, -2.2f - jar % 2 * 0.5f).Origin, site.Unit * 1.1f, Palette.Terracotta);
    }

    /// <summary>Four posts, a floor and a roof, from which one sees who comes.</summary>
    static void Lookout(Solid foot, float height)
    {
        foot = foot with { Finish = Finish.Planks };
        // Far post first, near post last; the tops draw in to 0.8 of the footprint.
        foreach (var (x, y) in new[] { (-0.5f, -0.5f), (0.5f, -0.5f), (-0.5f, 0.5f), (0.5f, 0.5f) })
            Crafts.Beam(foot.Brush, foot.At(x, y), foot.At(x * 0.8f, y * 0.8f, height), foot.Unit * 0.2f);
        // The box is 0.7 high and starts at 0.68 of the height, so it stays under the roof only if
        // height is at least about 2.2. At 2.6 it ends at 2.47.
        foot.Move(0, 0, height * 0.68f).Block(1.3f, 1.3f, 0.7f, Crafts.Plank);
        foot.Move(0, 0, height).Cap(1.9f, 1, Palette.Terracotta);
    }
}
