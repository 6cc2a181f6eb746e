/*
 * Models a cloak as a flat outline laid on a waving sheet. The stencil chosen by the finish gives
 * the contour, and Folds gives the depth of the sheet at a point. Cloth, lining and embroidery
 * measure from Folds, so they bend together, and a change there moves them all. Collar, brooch and
 * shoulder pieces have fixed places near the top and do not follow it.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Cloaks as they hang from the shoulders; each smithy cuts another hem.</summary>
public static class Cloak
{
    /// <summary>
    /// Right halves only, begun at x = -1 so that the two sides overlap in the middle. Path y grows
    /// downwards: -78 is the shoulder, and the large values are the hem.
    /// </summary>
    static readonly Stencil[] Cuts =
    [
        Stencil.OfHalf("M-1 -78L24 -78Q50 -66 56 -40L66 44Q30 54 -1 54Z"),
        Stencil.OfHalf("M-1 -78L24 -78Q54 -66 60 -40L78 36Q60 80 -1 84Z"),
        Stencil.OfHalf("M-1 -78L26 -78Q54 -66 60 -40L82 30L62 44L66 66L40 62L34 86L14 70L0 96H-1Z"),
        Stencil.OfHalf("M-1 -78L30 -78L62 -56L66 -30L72 88H-1Z"),
        Stencil.OfHalf("M-1 -78L26 -78Q62 -70 66 -36L90 62Q74 84 60 66Q46 94 30 76Q16 100 0 80H-1Z"),
        Stencil.OfHalf("M-1 -78L24 -78Q50 -66 52 -30Q52 30 88 92Q40 84 0 52H-1Z"),
        Stencil.OfHalf("M-1 -78L30 -78Q66 -66 70 -30L80 70L66 52L56 92L42 66L28 98L14 72L0 94H-1Z"),
        Stencil.OfHalf("M-1 -78L30 -82L72 -74L66 -30L90 30L74 34L88 78L60 62L56 98L32 74L18 100L0 80H-1Z"),
    ];

    public static void Forge(Sculpture work, Finish finish)
    {
        work = work.Turned(4, -18, 0).Moved(0, .02f).Sized(1.02f);
        var cut = finish.Choose(Cuts);
        var hem = finish.Grade switch { < 2 => 0, < 5 => .1f, _ => .15f };
        // Trim lies within hem of the edge, and a signed cloak has a second line between .19 and
        // .24 inside it. The limit on p.Y keeps both off the shoulders.
        bool IsTrimmed(Vector3 p) => p.Y < .3f && (cut.At(p) > -hem || finish.IsSigned && cut.At(p) is > -.24f and < -.19f);
        work.Add(p => IsTrimmed(p) ? finish.Trim : finish.Cloth, p => Meet(cut.At(p), (Abs(p.Z - Folds(p)) - .04f) * .75f, .03f));
        // The lining lies .09 behind the cloth and ends .03 short of its edge, so it does not show
        // around the contour.
        work.Add(finish.Leather.Toned(.7f), p => Max(cut.At(p) + .03f, Abs(p.Z - Folds(p) + .09f) - .04f) * .75f);

        if (finish.Mark is Mark.Rowan or Mark.Winter)
            work.Add(finish.Mark == Mark.Winter ? Finish.Thread : finish.Leather, p => Collar(p, .15f) - .04f * Sin(p.X * 24) * Sin(p.Y * 28 + p.Z * 20));
        else
            work.Add(finish.Mark is Mark.Quintal or Mark.Ferro ? finish.Metal : finish.Cloth,
                p => Collar(p, finish.Mark is Mark.Quintal or Mark.Ferro ? .11f : .09f));
        work.Add(finish.Trim, p => Egg(p, V(0, .56f, .34f), V(.15f, .15f, .07f)));
        if (finish.Grade > 1)
            work.Add(finish.Trim, p => Min(Ball(Mirror(p), V(.42f, .66f, .18f), .1f), Rod(Mirror(p), V(.42f, .66f, .2f), V(0, .54f, .36f), .035f, .035f)));
        if (finish.IsSigned)
            Embroider(work, finish);
        if (finish.HasStone)
            work.Add(finish.Stone, p => Egg(p, V(0, .56f, .4f), V(.09f, .09f, .06f)));
        if (finish.IsCrowned)
            work.Add(finish.Trim, p => Egg(Mirror(p), V(.56f, .64f, .02f), V(.26f, .15f, .24f)) - .03f * Abs(Sin(p.X * 14)));
    }

    static void Embroider(Sculpture work, Finish finish)
    {
        var emblem = finish.Emblem;
        // The emblem is .07 thick to each side of the sheet against .04 for the cloth, so it
        // stands out by .03.
        work.Add(finish.Trim, p => Max(emblem.At(p.X / .34f, (p.Y + .12f) / .34f) * .34f, (Abs(p.Z - Folds(p)) - .07f) * .75f));
    }

    /// <summary>
    /// The term with p.Z tilts the ring: its middle lies near y = .8 at the back and .6 in front.
    /// </summary>
    static float Collar(Vector3 p, float thick) => Hoop(V(p.X, p.Y - .68f + .3f * (p.Z - .1f), p.Z - .04f), .33f, thick);

    /// <summary>The cloth hangs round the back, and its folds widen towards the hem.</summary>
    static float Folds(Vector3 p)
    {
        // The edges are given from high to low, so fall is 0 above y = .6 and 1 below -.8; the
        // folds deepen from .03 to .12.
        var fall = Smooth(.6f, -.8f, p.Y);
        // The angle is measured from a point above the cloak, at y = 1.5, so the folds fan out
        // downwards. The square bends the sides back, by about .1 at x = .5.
        return .22f - .42f * p.X * p.X + (.03f + .09f * fall) * Sin(Atan2(p.X, 1.5f - p.Y) * 24 + .6f);
    }
}
