/*
 * Models a gem as distance functions, with the stuff at each point chosen by its grain. Cut sends
 * levels 1 and 2 to Break, which grows crystals from a rock, and higher ones to Polish, which
 * shapes the stone by its outline and adds a setting from level 5. Both colour the stone through
 * Body. Factors below 1 on sloping faces bring the values back to about true distances, which the
 * Easel needs to march without overshooting.
 */
using System.Numerics;
using SkiaSharp;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>What one sees inside a stone.</summary>
public enum Grain { Clear, Layers, Sparks, Halves, Clouds }

/// <summary>Gems: every kind has its colours and its cut; with each level it is better worked and richer set.</summary>
/// <param name="Heart">the colour inside</param>
/// <param name="Outline">right half; without one, the stone is round and smooth</param>
public sealed record Gem(SKColor Colour, SKColor Heart, Grain Grain, string Outline = "")
{
    /// <summary>Carnelian, agate, garnet, aquamarine, fire opal, sapphire, amethyst, tourmaline, spinel, moonstone.</summary>
    public static readonly Gem[] Kinds =
    [
        new(Terracotta, Terracotta.Mix(Wheat, .3f), Grain.Clear, "M-1 -84L44 -66L66 -24V24L44 66L-1 84Z"),
        new(Sandstone.Tone(-.1f), TerracottaShade, Grain.Layers),
        new(Oxblood.Mix(Countries[0], .6f), Countries[0], Grain.Clear, "M-1 -86L74 -44V44L-1 86Z"),
        new(AegeanLight, Sky, Grain.Clear, "M-1 -90H30L46 -74V74L30 90H-1Z"),
        new(Wheat.Mix(Terracotta, .35f), Olive, Grain.Sparks),
        new(Grades[2].Mix(AegeanDeep, .25f), Grades[2], Grain.Clear, "M-1 -82L32 -76L58 -58L76 -31L82 0L76 31L58 58L32 76L-1 82Z"),
        new(Grades[3], Grades[3].Tone(.25f), Grain.Clear, "M-1 -60H42L72 -24L-1 92Z"),
        new(Olive.Mix(Cypress, .3f), Countries[0].Tone(.35f), Grain.Halves, "M-1 -98L38 -78V78L-1 98Z"),
        new(Countries[0].Mix(Grades[3], .4f).Tone(.12f), Terracotta.Tone(.3f), Grain.Clear, "M-1 -94L70 0L-1 94Z"),
        new(Sky.Tone(.4f), Grades[2].Tone(.5f), Grain.Clouds),
    ];

    /// <summary>
    /// Third colour of the Sparks grain, shared by all kinds.
    /// </summary>
    static readonly Stuff Ember = Stuff.Jewel(Countries[0]);

    /// <summary>
    /// Set once from the constructor's colours; a copy made by "with" copies these fields and would
    /// keep the old stuffs.
    /// </summary>
    readonly Stuff stone = Stuff.Jewel(Colour), core = Stuff.Jewel(Heart);

    /// <param name="level">1 to 8</param>
    public void Cut(Sculpture work, int level)
    {
        work = work.Turned(-14, -16, 0);
        // The scale drops where the setting grows: at level 8 rays reach 1.2, which .82 brings
        // back to .98.
        if (level < 3)
            Break(work.Turned(0, 0, 14).Sized(level == 1 ? .74f : .98f), level);
        else
            Polish(work.Sized(level switch { 3 => .72f, 4 => .92f, 5 => .88f, 6 => .92f, 7 => .84f, _ => .82f }), level);
    }

    /// <summary>As it comes out of the mountain.</summary>
    void Break(Sculpture work, int level)
    {
        var rock = Stuff.Leather(Iron.Mix(UmberLight, .45f));
        work.Add(rock, p => Chunk(p, V(0, -.6f), V(.74f, .3f, .5f)));
        // Crystals start at y -.6, the height of the rock's centre, so their feet are hidden in
        // it.
        work.Add(Body, p => Shard(p, V(-.06f, -.6f), V(.08f, .8f), .4f));
        work.Add(Body, p => Shard(p, V(-.3f, -.6f, .1f), V(-.7f, .24f, .2f), .27f));
        if (level == 2)
            work.Add(Body, p => Min(Shard(p, V(.3f, -.6f, .1f), V(.74f, .4f, .1f), .3f), Shard(p, V(.1f, -.6f, .3f), V(.34f, -.02f, .56f), .24f)));
    }

    static float Chunk(Vector3 p, Vector3 centre, Vector3 size) => Egg(p, centre, size) - .08f * Abs(Sin(p.X * 7 + p.Z * 3)) * Abs(Sin(p.Y * 6 - p.X * 4));

    /// <summary>A crystal with six sides and a point.</summary>
    static float Shard(Vector3 p, Vector3 from, Vector3 to, float thick)
    {
        var axis = Vector3.Normalize(to - from);
        var length = Vector3.Distance(from, to);
        // The axis must not run along z, or this cross product is zero and normalizing it gives
        // NaN.
        var side = Vector3.Normalize(Vector3.Cross(axis, Vector3.UnitZ));
        var way = p - from;
        var q = Spokes(V(Vector3.Dot(way, side), Vector3.Dot(way, Vector3.Cross(side, axis))), 6);
        var along = Vector3.Dot(way, axis);
        // Six sides, a flat foot and a point that ends exactly at "to". It begins to narrow 1.33
        // times thick before the end, .53 for the thick crystal.
        return Max(Max(q.Y - thick * .8f, -along), (q.Y + .6f * (along - length)) * .85f);
    }

    void Polish(Sculpture work, int level)
    {
        var outline = Outline == "" ? null : Stencil.OfHalf(Outline);
        // Distance to the outline, negative inside; stones without one use a circle of radius .8.
        float Edge(Vector3 p) => outline?.At(p) ?? new Vector2(p.X, p.Y).Length() - .8f;
        work.Add(Body, p => outline is null ? Egg(p, default, V(.8f, .8f, .46f)) : Facets(p, Edge(p)));
        if (level < 5)
            return;

        var metal = Stuff.Metal(level switch { 5 => Bronze, 6 => Iron.Tone(.12f), _ => Wheat.Tone(.1f) });
        // A band from .035 inside to .135 outside the outline, so it grips the rim.
        work.Add(metal, p => Meet(Abs(Edge(p) - .05f) - .085f, Abs(p.Z + .04f) - .14f, .05f));
        work.Add(metal, p => Claws(p, Edge(p)));
        if (level > 6)
        {
            var corner = .2f;
            // Walks out along the diagonal until it is .12 clear of the outline, about .92 for a
            // round stone. The shapes below capture the variable itself, so it must not change
            // after this loop.
            while (Edge(V(corner, corner) * .7071f) < .12f)
                corner += .01f;
            work.Add(metal, p => Egg(Spokes(Turn(p), 4), V(0, corner, -.02f), V(.22f, .22f, .15f)));
            work.Add(core, p => Egg(Spokes(Turn(p), 4), V(0, corner, .1f), V(.14f, .14f, .12f)));
        }
        // Twelve tapering rays, set .1 back behind the stone.
        if (level > 7)
            work.Add(metal, p => Rod(Spokes(p, 12) with { Z = p.Z + .1f }, V(0, .8f), V(0, 1.2f), .1f, .012f));
    }

    /// <summary>
    /// Turns by 45 degrees, so that ornaments placed on an axis land on the diagonals; z stays as
    /// it is, since 1.414 * .7071 is 1.
    /// </summary>
    static Vector3 Turn(Vector3 p) => V(p.X + p.Y, p.Y - p.X, p.Z * 1.414f) * .7071f;

    /// <summary>
    /// Eight claws, on both axes and both diagonals, within .1 of the outline; .7 turns the
    /// difference of x and y into the distance from a diagonal.
    /// </summary>
    static float Claws(Vector3 p, float edge) =>
        Max(Max(Abs(edge) - .1f, Abs(p.Z - .08f) - .14f), Min(Abs(Abs(p.X) - Abs(p.Y)) * .7f, Min(Abs(p.X), Abs(p.Y))) - .07f);

    /// <summary>Two steps of facets rise from the edge to a flat table.</summary>
    static float Facets(Vector3 p, float edge)
    {
        var spoke = Spokes(p, 8);
        var star = (spoke.Y * .52f + p.Z - .5f) * .87f;
        // With d the depth inside the outline, the first step rises as 1.5d and the second as .2 +
        // .55d. They meet at d = .21, z = .32, and the table cuts at z = .36. The first step
        // mirrors to the back.
        return Max(Max(Max(edge, (Abs(p.Z) + 1.5f * edge) * .55f), Max((p.Z + .55f * edge - .2f) * .87f, star)), p.Z - .36f);
    }

    Stuff Body(Vector3 p) => Grain switch
    {
        Grain.Layers => Sin(16 * new Vector2(p.X + .2f, p.Y * 1.3f - .1f).Length() + .6f * Wave(p)) > .1f ? core : stone,
        Grain.Sparks => (Sin(p.X * 13 + 4 * Sin(p.Y * 7)) * Sin(p.Y * 12 + 4 * Sin(p.X * 6))) switch { > .45f => core, < -.55f => Ember, _ => stone },
        Grain.Halves => p.Y > .25f + .1f * Sin(p.X * 9) ? stone : core,
        Grain.Clouds => Wave(p) > .5f ? core : stone,
        _ => stone,
    };

    /// <summary>
    /// Lies between -2 and 2, which the thresholds in Body rely on.
    /// </summary>
    static float Wave(Vector3 p) => Sin(p.X * 5 + 2 * Sin(p.Y * 3.1f)) + Sin(p.Y * 6 + 2 * Sin(p.X * 2.7f));
}
