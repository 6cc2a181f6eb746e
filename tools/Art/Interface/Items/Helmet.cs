/*
 * Shapes helmets as signed distances, below zero inside a solid: Min unites, Max keeps the
 * overlap, and a negated distance cuts away. Forge turns the work, adds lining, shell and bands,
 * then gives Crest a slightly raised frame and a size taken from the grade. Crest chooses the
 * ornament by the finish's mark and builds it from the small functions below. They all share
 * helmet coordinates, Y up and face towards positive Z, so a change to the bowl also concerns the
 * bands, emblem and crest.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Helmets: one bowl with cheek guards, and what each smithy sets on top of it.</summary>
public static class Helmet
{
    public static void Forge(Sculpture work, Finish finish)
    {
        work = work.Turned(10, 17, 0);
        var emblem = finish.Emblem;
        work.Add(Finish.Dark, p => Max(Egg(p, V(0, -.1f), V(.5f, .62f, .54f)), p.Y - .1f));
        work.Add(finish.Forged, p => Join(Bowl(p), Cheeks(p), .03f));
        // The band's middle follows Y = .12 * |Z| - .02: -.02 beside the ears, about .05 at Z =
        // .6. The negated inner egg makes it a hoop instead of a slab through the head.
        work.Add(finish.Trim,
            p => Max(Max(Egg(p, V(0, .02f), V(.63f, .68f, .69f)), Abs(p.Y + .02f - .12f * Abs(p.Z)) - .065f), -Egg(p, V(0, .02f), V(.5f, .6f, .55f))));
        if (finish.Grade > 1)
            work.Add(finish.Trim, p => Max(Max(Egg(p, V(0, .04f), V(.62f, .69f, .68f)), Abs(p.X) - .05f), -p.Y));
        Crest(work.Moved(0, .04f), finish, finish.Grade switch { < 2 => .82f, < 5 => 1, _ => 1.16f });
        // Dividing the coordinates by .3 shrinks the emblem; multiplying the result by .3 turns it
        // back into a distance in helmet units. The Z limits, .49 to .79, keep it off the back.
        if (finish.IsSigned)
            work.Add(finish.Trim, p => Max(emblem.At(p.X / .3f, (p.Y - .24f) / .3f) * .3f, Abs(p.Z - .64f) - .15f));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Egg(p, V(0, .22f, .78f), V(.1f, .1f, .07f)));
    }

    static float Bowl(Vector3 p) => Meet(Egg(p, V(0, .04f), V(.58f, .65f, .64f)), .04f - p.Y, .03f);

    static float Cheeks(Vector3 p)
    {
        var shell = Abs(Egg(p, V(0, -.04f), V(.56f, .86f, .61f))) - .03f;
        var opening = Join(Egg(Mirror(p), V(.17f, -.2f, .62f), V(.2f, .13f, .4f)), Egg(p, V(0, -.62f, .6f), V(.17f, .42f, .5f)), .05f);
        // The guards rise to Y = .1, past the bowl's edge at .04, so that Forge can blend the two.
        // Their lower edge tilts from -.68 at Z = -.6 to -.8 at Z = .6.
        return Carve(Max(shell, Max(p.Y - .1f, -.74f - p.Y - .1f * p.Z)), opening, .03f) * .9f;
    }

    static void Crest(Sculpture work, Finish finish, float size)
    {
        switch (finish.Mark)
        {
            case Mark.Lantern:
                work.Add(finish.Trim, p => Min(Rod(p, V(0, .62f), V(0, .72f), .07f, .05f), Ball(p, V(0, .6f + .2f * size), .1f * size)));
                // Brow cuts the plume at Y = .24 in front; behind the crown the limit falls with
                // Z, so at Z = -.5 it is -.26.
                if (finish.Grade > 2)
                    work.Add(finish.Cloth, p => Max(Plume(p, .62f, .34f * size, .07f), Brow(p)));
                break;
            case Mark.Harvest:
                work.Add(finish.Forged, p => Drum(p - V(0, -.02f - .14f * (p.X * p.X + p.Z * p.Z)), .8f + .1f * size, .035f));
                work.Add(finish.Trim, p => Min(Ear(p, -.5f, size), Min(Ear(p, 0, size), Ear(p, .5f, size))));
                break;
            case Mark.Rowan:
                work.Add(finish.Leather, p => Antler(Mirror(p), size));
                break;
            case Mark.Quintal:
                // Swapping X and Z makes the plume run from ear to ear instead of front to back.
                work.Add(finish.Cloth, p => Max(Plume(V(p.Z, p.Y, p.X), .66f, .42f * size, .1f), .16f - p.Y));
                work.Add(finish.Trim, p => Max(Plume(V(p.Z, p.Y, p.X), .62f, .1f, .13f), .16f - p.Y));
                break;
            case Mark.Noon:
                // The fold repeats one ray 14 times round a full circle; the cut at Y = .12 leaves
                // the upper ones.
                work.Add(finish.Trim, p => Max(Rod(Spokes(V(p.X, p.Y - .1f, p.Z - .2f), 14), V(0, .5f), V(0, .74f + .24f * size), .09f, .01f), .12f - p.Y));
                break;
            case Mark.Reed:
                work.Add(finish.Cloth, p => Max(Plume(p, .62f, (.34f + .08f * Abs(Sin(Atan2(p.Z, p.Y) * 6))) * size, .05f), Brow(p)));
                work.Add(finish.Trim, p => Egg(Mirror(p), V(.6f, .1f), V(.07f, .2f * size, .3f * size)));
                break;
            case Mark.Winter:
                work.Add(Finish.Thread,
                    p => Max(Egg(p, V(0, .06f), V(.68f, .3f, .74f)), Abs(p.Y - .06f) - .13f) - .035f * Sin(p.X * 26) * Sin(p.Z * 26 + p.Y * 22));
                work.Add(finish.Stone, p => Min(Rod(Mirror(p), V(.46f, .3f), V(.86f, .5f + .5f * size), .12f, .01f),
                    Rod(Mirror(p), V(.34f, .5f), V(.5f, .6f + .48f * size), .09f, .01f)));
                break;
            default:
                work.Add(finish.Forged, p => Horn(Mirror(p), size));
                work.Add(finish.Grade > 2 ? finish.Stone : finish.Cloth,
                    p => Max(Plume(p, .62f, .3f * size, .07f) + .05f * Sin(Atan2(p.Z, p.Y) * 14), Brow(p)));
                break;
        }
    }

    /// <summary>Horsehair from the brow over the crown to the neck.</summary>
    static float Plume(Vector3 p, float from, float high, float thick)
    {
        // Measures from the middle of the plume's height, on a circle round the crown. With from =
        // .62 and high = .34 the middle lies at .79, and the plume spans .62 to .96.
        var away = new Vector2(p.Y - .02f, p.Z).Length() - from - high / 2;
        return Block(V(p.X, away, 0), V(thick, high / 2, 1), .04f) - .01f * Sin(Atan2(p.Z, p.Y) * 44);
    }

    /// <summary>Crests begin above the brow and run down to the neck.</summary>
    static float Brow(Vector3 p) => (.24f + Min(0, p.Z) - p.Y) * .7f;

    /// <summary>An ear of wheat that leans to one side.</summary>
    static float Ear(Vector3 p, float lean, float size)
    {
        var way = V(lean * .5f, 1) * (.5f * size);
        return Rod(p, V(lean * .2f, .6f), V(lean * .2f, .6f) + way, .05f, .02f) - .035f * Abs(Sin(p.Y * 22));
    }

    /// <summary>
    /// Covers one side only; the caller mirrors the point. The side branch starts at (.62, .54),
    /// practically on the first rod, so the blend has no gap to bridge.
    /// </summary>
    static float Antler(Vector3 p, float size)
    {
        var root = V(.4f, .42f);
        var bend = V(.8f, .62f);
        var tip = V(.74f, .6f + .5f * size);
        return Join(Join(Rod(p, root, bend, .08f, .065f), Rod(p, bend, tip, .065f, .015f), .05f),
            Rod(p, V(.62f, .54f), V(.5f, .62f + .34f * size), .055f, .015f), .05f);
    }

    /// <summary>
    /// Needs a mirrored point too. Only the tip depends on size: its height is .4 + .62 = 1.02 at
    /// size 1, while root and bend stay fixed on the bowl.
    /// </summary>
    static float Horn(Vector3 p, float size)
    {
        var root = V(.46f, .2f);
        var bend = V(.9f, .34f);
        var tip = V(.84f, .4f + .62f * size);
        return Join(Rod(p, root, bend, .15f, .11f), Rod(p, bend, tip, .11f, .01f), .1f) - .012f * Sin(p.Y * 40 + p.X * 30);
    }
}
