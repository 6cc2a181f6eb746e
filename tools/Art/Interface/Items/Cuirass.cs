/*
 * Models a breastplate with lining, belt, straps and shoulder pieces. Torso gives the outline from
 * the front and Depth the half thickness at a point, and most layers are cut from these two with
 * small offsets that decide which one lies on top. Relief adds the smithy's pattern to the metal,
 * and Shoulder gives the matching shoulder piece. Since depth is compared with Abs(p.Z), front and
 * back are worked alike.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Armour for the chest: one torso, worked into muscles, scales, bands or reeds.</summary>
public static class Cuirass
{
    /// <summary>
    /// The right half, begun at x = -1 so that no gap opens in the middle; the neck and shoulders
    /// are at the negative y.
    /// </summary>
    static readonly Stencil Torso = Stencil.OfHalf("M-1 -52Q20 -52 28 -84L52 -80Q46 -46 66 -30Q52 0 52 24L58 52Q30 68 -1 70Z");

    public static void Forge(Sculpture work, Finish finish)
    {
        work = work.Turned(6, -22, 0).Moved(0, .04f).Sized(1.04f);
        var emblem = finish.Emblem;
        // The lining is .04 smaller at the edge and .09 less deep than the metal, so it shows only
        // in the openings.
        work.Add(finish.Leather, p => Max(Torso.At(p) + .04f, Abs(p.Z) - Depth(p) + .09f));
        // Depth and Relief make the surface slope, which overstates the distance; the factor .75
        // makes up for it.
        work.Add(finish.Forged, p => Meet(Torso.At(p), (Abs(p.Z) - Depth(p) - Relief(finish.Mark, p)) * .75f, .05f));
        work.Add(finish.Leather, p => Skirt(p));
        // The belt follows y = -.52 + .1 * x * x, so it rises slightly at the sides, and it covers
        // the upper ends of the straps.
        work.Add(finish.Trim, p => Max(Abs(p.Y + .52f - .1f * p.X * p.X) - .05f, Max(Torso.At(p) - .02f, (Abs(p.Z) - Depth(p) - .05f) * .8f)));
        // The border runs along the outline but stops at y = -.46, just above the belt, whose
        // upper edge is at -.47.
        if (finish.Grade > 1)
            work.Add(finish.Trim, p => Max(Abs(Torso.At(p) + .03f) - .035f, Max((Abs(p.Z) - Depth(p) - .05f) * .7f, -.46f - p.Y)));
        work.Add(finish.Mark switch { Mark.Winter => Finish.Thread, Mark.Quintal or Mark.Noon or Mark.Ferro => finish.Metal, _ => finish.Cloth },
            p => Shoulder(p, finish));
        if (finish.IsSigned)
            work.Add(finish.Trim, p => Max(emblem.At(p.X / .3f, (p.Y - .14f) / .3f) * .3f, (Abs(p.Z) - Depth(p) - .1f) * .75f));
        // The middle stone takes its place from Depth, so it stays in front of the emblem, whose
        // relief is .1.
        if (finish.HasStone)
            work.Add(finish.Stone, p => Min(Egg(p, V(0, .14f, Depth(p) + .08f), V(.1f, .1f, .07f)), Egg(Mirror(p), V(.46f, .68f, .22f), V(.08f, .08f, .08f))));
        if (finish.IsCrowned)
            work.Add(finish.Trim, p =>
                Min(Rod(Mirror(p), V(.62f, .62f, .05f), V(.94f, .9f, 0), .085f, .006f), Rod(Mirror(p), V(.68f, .48f, .05f), V(.98f, .58f, 0), .07f, .006f)));
    }

    /// <summary>
    /// At x = 0 the half thickness is .4, at .5 about .31, and from about .79 on it is 0, where Max
    /// keeps the root from a negative number. Towards the neck up to .1 is taken off.
    /// </summary>
    static float Depth(Vector3 p) => .4f * Sqrt(Max(0, 1 - p.X * p.X / .62f)) - .1f * Smooth(.4f, .85f, p.Y);

    /// <summary>
    /// The result is a height added to Depth. The first case is plain but for a groove down the
    /// middle. The muscles of the second are two round swellings near y = .2 and rows .2 apart,
    /// which fade in only below y = 0.
    /// </summary>
    static float Relief(Mark smithy, Vector3 p)
    {
        var m = Mirror(p);
        return smithy switch
        {
            Mark.Lantern => .03f * Smooth(.02f, .05f, Abs(m.X)),
            Mark.Harvest or Mark.Noon => .07f * Smooth(.26f, .1f, new Vector2(m.X - .22f, (m.Y - .2f) * 1.2f).Length())
                + .035f * Smooth(.13f, .06f, new Vector2(m.X - .12f, Repeat(m.Y + .12f, .2f)).Length()) * Smooth(0, -.06f, p.Y),
            Mark.Rowan => .07f * (Scales(p.Y * 5 + .45f * Abs(Sin(p.X * 13)))),
            Mark.Quintal => .07f * Scales(-p.Y * 4.2f + 1.2f * p.X * p.X),
            Mark.Reed => .05f * Abs(Cos(p.X * 19)) + .03f * Smooth(.05f, 0, Abs(Repeat(p.Y, .3f))),
            Mark.Winter => .09f * Smooth(.3f, 0, m.X + .3f * Abs(p.Y - .1f)) + .05f * Scales(p.Y * 3 + 1.8f * m.X),
            _ => .09f * Scales(p.Y * 3.4f - 1.7f * m.X) + .03f,
        };
    }

    /// <summary>
    /// One shoulder is modelled and mirrored. The factor at the end applies to whichever case was
    /// chosen, since ridges and scales make the distance too large.
    /// </summary>
    static float Shoulder(Vector3 p, Finish finish)
    {
        var m = Mirror(p);
        return finish.Mark switch
        {
            Mark.Lantern => Egg(m, V(.5f, .6f), V(.2f, .15f, .24f)),
            Mark.Harvest => Egg(m, V(.56f, .58f), V(.26f, .2f, .28f)) - .035f * Scales(m.X * 7),
            Mark.Rowan => Max(Egg(m, V(.62f, .56f), V(.36f, .2f, .26f)), m.Y - .6f) - .05f * Scales(m.X * 6 + m.Y * 3),
            Mark.Quintal => Block(Lean(m, V(.58f, .6f)), V(.27f, .12f, .26f), .04f) - .04f * Scales(m.X * 5),
            Mark.Noon => Egg(m, V(.58f, .62f), V(.28f, .24f, .28f)) - .04f * Abs(Sin(Atan2(m.X - .58f, m.Y - .62f) * 6)),
            Mark.Reed => Egg(m, V(.62f, .46f), V(.19f, .36f, .26f)) - .03f * Abs(Sin(m.Z * 20 + m.X * 12)),
            Mark.Winter => Egg(m, V(.5f, .66f), V(.34f, .2f, .32f)) - .04f * Sin(p.X * 34) * Sin(p.Y * 30 + p.Z * 20),
            _ => Min(Egg(m, V(.56f, .6f), V(.28f, .22f, .28f)), Rod(m, V(.6f, .7f), V(.86f, 1.02f), .12f, .01f)) - .035f * Scales(m.X * 5 - m.Y * 5),
        } * .85f;
    }

    /// <summary>
    /// Moves the centre to zero and turns by about 25 degrees, as .42 / .9 is its tangent, so the
    /// plate slopes down outwards. The pattern matches any vector and only gives the difference a
    /// name.
    /// </summary>
    static Vector3 Lean(Vector3 p, Vector3 centre) => (p - centre) is var q ? V(.9f * q.X - .42f * q.Y, .42f * q.X + .9f * q.Y, q.Z) : default;

    /// <summary>Leather straps below the belt.</summary>
    static float Skirt(Vector3 p)
    {
        // Space repeats every .17 and a strap is .148 wide, which leaves gaps of about .02.
        var strap = Repeat(p.X, .17f);
        // The last term ends the row of straps at x = .6 on both sides; without it the repetition
        // would go on.
        return Max(Block(V(strap, p.Y + .74f - .1f * p.X * p.X, Abs(p.Z) - Depth(p) + .04f), V(.074f, .22f, .04f), .03f), Abs(p.X) - .6f);
    }
}
