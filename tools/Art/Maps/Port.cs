/*
 * Holds the settings of the harbours in one fixed table and paints the sight that belongs to each.
 * An entry of All names its painter as the Sight delegate, so the painters share one signature,
 * even those that add no lights. A painter gets a Solid, draws through its Brush and puts its
 * lamps into the Lights it was handed. Places are given in the site's units, either through At and
 * Move or, for upright flat shapes, as offsets on the canvas. What is painted later covers what
 * came before.
 */
using SkiaSharp;
using Tamberlow.Art.Maps.Battles;

namespace Tamberlow.Art.Maps;

/// <summary>What tells one harbour's quay from the others: its hour, its sails, and what stands in its roads.</summary>
/// <param name="Ships">those far out; the nearer ones sail, see <see cref="Breeze"/></param>
public sealed record Port(Hour? Hour, SKColor Sails, int Seed, float Slant, float Depth, (float Slant, float Depth)[] Ships, Action<Solid, Lights> Sight)
{
    /// <summary>
    /// These must stay above All: static fields are set in the order they are written, and the
    /// entry with Mole reads Coral. Further down, it would still be an empty colour at that moment.
    /// </summary>
    static readonly SKColor Coral = Palette.Terracotta.Mix(Palette.Marble, 0.42f), Patina = Palette.Aegean.Mix(Palette.AegeanLight, 0.45f);

    /// <summary>
    /// How large the sight is: all of it stands between the displays of who gathers on the quay, below the name of the harbour,
    /// and in the low view of a very wide window.
    /// </summary>
    public float Size { get; init; } = 8.8f;

    /// <summary>
    /// Makes a changed copy at each call and leaves the entry in All as it is; a null Hour stays
    /// null, and Size is carried over.
    /// </summary>
    public Port InWinter => this with { Hour = Hour?.InWinter };

    /// <summary>What is long and far away lies along the water, not across the sky.</summary>
    const float Flat = 0.04f;

    /// <summary>The harbours in the order of their ids.</summary>
    public static readonly Port[] All =
    [
        new(null, Palette.Countries[0].Tone(0.2f), 3, -0.05f, 330, [(0.24f, 470), (-0.3f, 480)], Customs) { Size = 7.4f },
        new(Hour.Noon, Palette.AegeanLight, 12, 0.02f, 240, [(-0.16f, 620)], Dolphins) { Size = 6.3f },
        new(Hour.Dusk, Palette.Wheat, 23, 0.1f, 240, [(-0.04f, 300), (0.42f, 420)], Crane) { Size = 6.2f },
        new(Hour.Rain, Palette.Iron.Mix(Palette.Marble, 0.4f), 34, 0.04f, 420, [(-0.2f, 380)], Domes),
        new(Hour.Night, Palette.Parchment, 41, 0, 150, [(0.36f, 480)], Lanterns),
        new(null, Coral, 52, -0.04f, 260, [(0.2f, 560)], Mole) { Size = 7.4f },
        new(Hour.Mist, Palette.Aegean, 63, 0.03f, 290, [], Trident) { Size = 6.9f },
        new(Hour.Dusk, Palette.Oxblood.Tone(0.3f), 72, 0, 330, [(0.006f, 380)], Gate) { Size = 6.6f },
    ];

    /// <summary>The long arcades where everything is counted twice.</summary>
    static void Customs(Solid site, Lights lights)
    {
        site = site with { Tilt = Flat };
        foreach (var (x, y) in new[] { (-9f, -3f), (-1, -3.4f) }) Buildings.Aqueduct(site.Move(x, y) with { Unit = site.Unit * 1.1f }, 8);
        // Move still counts in the site's own unit, since the larger Unit is set only on its
        // result: the building grows but its place doesn't shift.
        Buildings.Lighthouse(site.Move(-2.4f, 2) with { Unit = site.Unit * 1.3f });
        Buildings.Temple(site.Move(7.4f, 3.4f), 2.6f, Palette.Terracotta);
    }

    static void Dolphins(Solid site, Lights lights)
    {
        site.Block(4.6f, 3.6f, 0.7f, Crafts.Ashlar);
        site.Move(0, 0, 0.7f).Block(1.9f, 1.7f, 1.2f, Palette.Marble);
        foreach (var (x, rise, way) in new[] { (-0.5f, 1.8f, -1), (0.6f, 2.2f, 1) })
        {
            // Works flat on the canvas, with up against the y axis, and way mirrors the figure.
            // For the first one the eye at along 1.9 lies 1.9 units to the left of x = -0.5, for
            // the second 1.9 to the right of 0.6.
            SKPoint At(float along, float up) => new(site.At(x, 0).X + along * site.Unit * way, site.At(0, 0, rise).Y - up * site.Unit);
            site.Brush.Form(Patina, Shapes.Curve([
                At(0.1f, 0), At(0, 1.2f), At(0.7f, 2.2f), At(1.7f, 2), At(2.6f, 1.1f), At(2, 1.2f), At(1.4f, 1.2f), At(0.9f, 0.9f), At(0.7f, 0),
            ], true));
            site.Brush.Form(Patina, Shapes.Polygon(At(0.6f, 2), At(0.5f, 2.8f), At(1.2f, 2.1f)));
            site.Brush.Form(Patina, Shapes.Polygon(At(0.4f, 0.2f), At(-0.5f, -0.5f), At(0.4f, -0.2f), At(1.2f, -0.6f)));
            site.Brush.Fill(Shapes.Oval(At(1.9f, 1.64f).X, At(1.9f, 1.64f).Y, site.Unit * 0.07f, site.Unit * 0.07f), Palette.Umber);
        }
    }

    /// <summary>The great wheel that lifts the amber ashore.</summary>
    static void Crane(Solid site, Lights lights)
    {
        var brush = site.Brush;
        site.Block(3.6f, 3, 0.5f, Crafts.Ashlar);
        SKPoint hub = site.At(0.2f, 0, 1.7f), head = site.At(-3.6f, 0.4f, 5.6f);
        foreach (var x in new[] { -0.9f, 1.1f }) Crafts.Beam(brush, site.At(x, 0, 0.4f), site.At(-0.4f, 0, 3.8f), site.Unit * 0.2f);
        Crafts.Beam(brush, site.At(0.9f, 0, 0.6f), head, site.Unit * 0.26f);
        brush.Line(Shapes.Oval(hub.X, hub.Y, site.Unit * 1.25f, site.Unit * 1.25f), Crafts.Wood, site.Unit * 0.24f);
        for (var spoke = 0; spoke < 8; spoke++)
        {
            // Spokes stand 45 degrees apart and end at 1.2 units, inside the rim, whose stroke
            // covers about 1.13 to 1.37.
            var (sin, cos) = MathF.SinCos(spoke * MathF.Tau / 8);
            brush.Line(Shapes.Polygon(hub, new(hub.X + cos * site.Unit * 1.2f, hub.Y + sin * site.Unit * 1.2f)), Palette.BronzeShade, site.Unit * 0.1f);
        }
        // Rope, amber and light are all placed from this point, so they move together when the
        // head of the crane is moved.
        var load = new SKPoint(head.X, head.Y + site.Unit * 2.6f);
        brush.Line(Shapes.Polygon(head, load), Palette.Parchment, 3);
        // The remainder picks the column and the whole division the row: lumps 0 to 5 fill two
        // rows of three, and lump 6 hangs alone below the left column.
        for (var lump = 0; lump < 7; lump++)
            brush.Form(Palette.Wheat.Mix(Palette.Terracotta, 0.35f),
                Shapes.Blob(load.X + (lump % 3 - 1) * site.Unit * 0.3f, load.Y + lump / 3 * site.Unit * 0.22f, site.Unit * 0.26f, site.Unit * 0.22f, lump));
        lights.Add(new(load.X, load.Y + site.Unit * 0.2f), 15, Palette.Wheat);
    }

    static void Domes(Solid site, Lights lights)
    {
        Town.Draw(site with { Unit = site.Unit * 1.5f }, TownPlan.Ranks[4], 9, Palette.Countries[1]);
        // The town is drawn at 1.5 times the unit, so its ground places are multiplied to match:
        // (-4, 3) there is (-6, 4.5) here. The height of 1.3 stays in the site's own unit.
        foreach (var (x, y) in new[] { (-4f, 3f), (0, 5), (4, 4), (6, 1) }) lights.Add(site.At(x * 1.5f, y * 1.5f, 1.3f), 6);
    }

    /// <summary>Lanterns on long ropes, from mast to mast across the whole bay.</summary>
    static void Lanterns(Solid site, Lights lights)
    {
        SKColor[] papers = [Palette.BronzeLight, Palette.Terracotta.Mix(Palette.Wheat, 0.4f), Palette.AegeanLight];
        for (var span = -3; span < 3; span++)
        {
            // Reads from left to right as ((i % 2) * i) % 2, which is 1 for odd i even below zero:
            // -3 gives -1, then 3, then 1. Odd masts are thus 3 units high and even ones 2.4.
            SKPoint Mast(int i) => new(site.Origin.X + i * site.Unit * 3.6f, site.Origin.Y - site.Unit * (2.4f + i % 2 * i % 2 * 0.6f));
            var from = Mast(span);
            var to = Mast(span + 1);
            // A straight line between the mastheads plus a sag that is zero at both ends and 0.8
            // units in the middle.
            SKPoint At(float way) => new(from.X + (to.X - from.X) * way, from.Y + (to.Y - from.Y) * way + MathF.Sin(way * MathF.PI) * site.Unit * 0.8f);
            Crafts.Beam(site.Brush, new(from.X, site.Origin.Y + site.Unit * 0.2f), from, site.Unit * 0.12f);
            site.Brush.Line(Shapes.Curve([At(0), At(0.25f), At(0.5f), At(0.75f), At(1)]), Palette.UmberLight, 3);
            // Lamps hang at sixths of the rope, so none falls on a mast. Adding 9 keeps the index
            // from going negative without changing the order of colours: lamp 1 at span -3 gives 7
            // % 3 = 1, where -2 % 3 would be out of range.
            for (var lamp = 1; lamp < 6; lamp++) lights.Add(new(At(lamp / 6f).X, At(lamp / 6f).Y + 12), 11, papers[(lamp + span + 9) % 3]);
        }
        // Each span sets only its left mast, so the last needs its own beam. It repeats Mast(3), 3
        // * 3.6 = 10.8 across and 3 high, and must follow any change there.
        Crafts.Beam(site.Brush, new(site.Origin.X + site.Unit * 10.8f, site.Origin.Y + site.Unit * 0.2f),
            new(site.Origin.X + site.Unit * 10.8f, site.Origin.Y - site.Unit * 3), site.Unit * 0.12f);
    }

    static void Mole(Solid site, Lights lights)
    {
        site = site with { Tilt = Flat };
        for (var pier = 0; pier < 9; pier++)
        {
            // Steps of 1.9 under blocks 1.95 wide let neighbours overlap a little, so no gap shows
            // between them.
            var block = site.Move(-8 + pier * 1.9f, 0);
            block.Block(1.95f, 2.4f, 1.5f, Coral);
            // A dark opening on the plane y = 1.2, half the block's depth: upright sides to 0.5,
            // then a half circle in eight steps that reaches 1.0 at i = 4, below the block's top
            // at 1.5.
            site.Brush.Fill(Shapes.Polygon([
                block.At(-0.5f, 1.2f),
                .. Enumerable.Range(0, 9).Select(i => block.At(-0.5f * MathF.Cos(i * MathF.PI / 8), 1.2f, 0.5f + 0.5f * MathF.Sin(i * MathF.PI / 8))),
                block.At(0.5f, 1.2f),
            ]), Palette.AegeanDeep);
        }
        var fort = site.Move(8.4f, 0.4f);
        fort.Drum(2.3f, 2.6f, Coral);
        fort.Move(0, 0, 2.6f).Drum(1.5f, 1.2f, Coral, Palette.Marble);
        site.Move(-8, 0, 1.5f).Flag(2.6f, Palette.Oxblood);
    }

    /// <summary>A bronze fork, tall as a tower, left standing in the rocks by somebody who meant to come back.</summary>
    static void Trident(Solid site, Lights lights)
    {
        var brush = site.Brush;
        SKPoint At(float x, float y) => new(site.Origin.X + x * site.Unit, site.Origin.Y - y * site.Unit);
        foreach (var (x, rise) in new[] { (-2.2f, 1.3f), (2, 1.6f) })
            Nature.Crag(brush, At(x, 0), rise * site.Unit, rise * site.Unit * 1.2f, (int)(x * 5), Palette.Sandstone.Mix(Palette.Iron, 0.4f));
        // Leans the whole fork: along the shaft it moves 0.16 to the right for each unit up, and
        // aside runs at a right angle to that. Up(5, 0) is At(0.8, 5).
        SKPoint Up(float along, float aside) => At(aside + along * 0.16f, along - aside * 0.16f);
        // The dark stroke goes first and wide; the narrower one, shifted by 0.06, leaves a thin
        // dark edge on the left and a broad one on the right.
        foreach (var (shift, colour, width) in new[] { (0f, Brush.Dim(Patina, 0.4f), 0.42f), (-0.06f, Patina, 0.26f) })
        {
            brush.Line(Shapes.Polygon(Up(0, shift), Up(5.4f, shift)), colour, site.Unit * width);
            brush.Line(Shapes.Curve([Up(5.5f, -1.2f + shift), Up(4.1f, -1.05f + shift), Up(3.7f, shift), Up(4.1f, 1.05f + shift), Up(5.5f, 1.2f + shift)]),
                colour, site.Unit * width);
        }
        foreach (var prong in new[] { -1.2f, 0, 1.2f }) brush.Form(Patina, Shapes.Polygon(Up(5.2f, prong - 0.36f), Up(6.3f, prong), Up(5.2f, prong + 0.36f)));
        // Painted last so that the rock covers the foot of the shaft.
        Nature.Crag(brush, At(0, -0.2f), site.Unit * 1.3f, site.Unit * 2.1f, 6, Palette.Sandstone.Mix(Palette.Iron, 0.4f));
    }

    static void Gate(Solid site, Lights lights)
    {
        site = site with { Tilt = Flat };
        foreach (var x in new[] { -3.6f, 3.6f })
        {
            Buildings.Tower(site.Move(x, 0), 2.4f, 4.2f, Crafts.Ashlar, Palette.Oxblood);
            lights.Add(site.At(x, 1.3f, 3.2f), 12);
        }
        // The rows begin at 3.1 and 3.8, which leaves the passage open below and puts the top at
        // 4.5, where the flags stand.
        for (var row = 0; row < 2; row++) site.Move(0, 0, 3.1f + row * 0.7f).Block(5, 1.3f, 0.7f, row == 0 ? Crafts.Ashlar : Palette.Marble);
        foreach (var x in new[] { -1.6f, 0, 1.6f }) site.Move(x, 0, 4.5f).Flag(1.5f, Palette.Oxblood);
    }
}
