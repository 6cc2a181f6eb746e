/*
 * Models finger rings as a band round the origin with a setting on top. Forge adds band and
 * shoulder ornaments to work, and the stone with its holder to setting, a second frame that is
 * raised, tilted and scaled by grade. The smithy's mark selects the band's profile and the stone's
 * cut, each with a default for marks not named. Facets and the crowning points rely on Turned to
 * repeat one side about the upright axis.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Finger rings: a band, and a setting that carries the smithy's stone.</summary>
public static class Ring
{
    public static void Forge(Sculpture work, Finish finish)
    {
        work = work.Turned(16, 30, 8).Moved(0, -.18f).Sized(1.08f);
        work.Add(finish.Forged, p => Band(finish.Mark, p));
        var setting = work.Moved(0, .62f).Turned(28, 0, 0);
        var size = finish.Grade switch { < 2 => .74f, < 5 => .9f, _ => 1.06f };
        setting = setting.Sized(size);
        setting.Add(finish.Trim, p => Drum(p - V(0, -.02f), .26f, .07f, .04f));
        // At grade 0 the stone's shape is still made, but in trim.
        setting.Add(finish.Grade == 0 ? finish.Trim : finish.Stone, p => Stone(finish.Mark, p));
        // Abs on X and Z makes four claws from one; they lean inwards from .2 to .15.
        if (finish.Grade > 1)
            setting.Add(finish.Trim, p => Rod(p with { X = Abs(p.X), Z = Abs(p.Z) }, V(.2f, 0, .2f), V(.15f, .24f, .15f), .05f, .03f));
        if (finish.IsSigned)
            work.Add(finish.Trim, p => Min(Ball(Mirror(p), V(.38f, .42f), .12f), Ball(Mirror(p), V(.52f, .22f), .09f)));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Ball(Mirror(p), V(.38f, .44f, .1f), .08f));
        if (finish.IsCrowned)
            setting.Add(finish.Trim, p => Rod(Turned(p, 8), V(0, 0, .24f), V(0, .1f, .46f), .06f, .012f));
    }

    static float Band(Mark smithy, Vector3 p)
    {
        var angle = Atan2(p.X, p.Y);
        // Unrolls the band: X is the distance from the radius .5, Y the position across the width.
        // With whole multiples of the angle the patterns meet where it wraps.
        var flat = V(new Vector2(p.X, p.Y).Length() - .5f, p.Z);
        return smithy switch
        {
            Mark.Lantern => Loop(p, .5f, .085f),
            Mark.Harvest => Loop(p, .5f, .09f + .022f * Sin(angle * 22)),
            Mark.Rowan => Twisted(flat, angle * 5, .055f),
            Mark.Quintal => Block(flat, V(.07f, .15f, 1), .01f) - .02f * Abs(Sin(angle * 6)),
            Mark.Noon => Loop(p, .5f, .1f) - .03f * Smooth(.2f, 1, Cos(angle * 16)),
            Mark.Reed => Twisted(flat, angle * 3, .065f),
            Mark.Winter => Block(flat, V(.08f, .13f, 1), .03f) - .035f * Abs(Sin(angle * 9)),
            _ => Loop(p, .5f, .11f) - .05f * Max(0, Sin(angle * 11)),
        } * .85f;
    }

    /// <summary>Two wires that wind round each other.</summary>
    static float Twisted(Vector3 p, float turn, float thick)
    {
        var (sin, cos) = SinCos(turn);
        // The wires lie opposite each other, thick away from the middle and thick in radius, so
        // they just touch.
        var wire = V(sin, cos) * thick;
        return Min((p - wire).Length(), (p + wire).Length()) - thick;
    }

    static float Stone(Mark smithy, Vector3 p) => smithy switch
    {
        Mark.Lantern => Egg(p, V(0, .08f), V(.2f, .17f, .2f)),
        Mark.Harvest => Egg(p, V(0, .08f), V(.15f, .2f, .25f)),
        Mark.Rowan => Min(Ball(p, V(-.1f, .1f, .08f), .12f), Min(Ball(p, V(.1f, .1f, .08f), .12f), Ball(p, V(0, .12f, -.1f), .12f))),
        Mark.Quintal => Facets(p, 4, .19f, .16f, .6f),
        Mark.Noon => Facets(p, 12, .2f, .2f, .8f),
        Mark.Reed => Egg(p, V(0, .14f), V(.12f, .26f, .12f)),
        Mark.Winter => Facets(p, 6, .17f, .34f, 2.2f),
        _ => Facets(p, 5, .22f, .3f, 1.2f),
    };

    /// <summary>An upright stone with flat sides and a slanting crown.</summary>
    static float Facets(Vector3 p, int sides, float radius, float height, float steep)
    {
        var side = Turned(p, sides);
        // The slanting plane meets the flat top at .55 of the radius. For Winter it falls from .34
        // there to about .17 at the sides. Dividing by the root of 1 + steep² keeps it a true
        // distance.
        return Max(Max(side.Z - radius, -.05f - p.Y), Max(p.Y - height, (side.Z * steep + p.Y - height - radius * steep * .55f) / Sqrt(1 + steep * steep)));
    }

    /// <summary>
    /// Y and Z change places because the fold works in X and Y. The var pattern matches any value
    /// and only names the result, so default is never returned.
    /// </summary>
    static Vector3 Turned(Vector3 p, int times) => Spokes(V(p.X, p.Z, p.Y), times) is var q ? V(q.X, q.Z, q.Y) : default;
}
