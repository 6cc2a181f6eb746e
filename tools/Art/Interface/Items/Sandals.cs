/*
 * Builds a shoe from distance functions, which are below zero inside a solid, and adds each to the
 * sculpture with its material. Forge takes a height and a kind from Cuts, places the work, and
 * derives most pieces from two local functions: Leg, the foot with its shaft, and Upper, the same
 * cut off level at the opening. Boots stay solid and get a pattern from Relief, while the other
 * shoes become a thin shell that Straps cuts into bands. Sole, rim and dark opening are
 * unconditional; what follows them depends on the finish.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Shoes: from straps on a sole to boots of iron.</summary>
public static class Sandals
{
    /// <summary>How high each smithy's shoes reach, and how much of the foot they cover: straps and gaps, or everything.</summary>
    static readonly (float Height, bool IsBoot)[] Cuts =
        [(-.1f, false), (.3f, false), (.2f, true), (.42f, true), (.5f, false), (.56f, false), (.3f, true), (.5f, true)];

    public static void Forge(Sculpture work, Finish finish)
    {
        var (height, isBoot) = finish.Choose(Cuts);
        // The placement called last acts first on the model. A height of .5 gives size 1.15 and a
        // lift of .17, a height of -.1 gives 1.27 and .47, so low shoes are drawn larger and
        // higher.
        work = work.Moved(-.02f, .04f).Turned(12, -30, 0).Sized(1.25f - .2f * height).Moved(0, .42f - .5f * height);
        float Leg(Vector3 p) => Join(Rod(p, V(-.3f, -.58f), V(.42f, -.66f), .19f, .15f), Rod(p, V(-.28f, -.5f), V(-.26f, height), .17f, .215f), .2f);
        float Upper(Vector3 p) => Max(Leg(p), p.Y - height);

        // Pinning Y takes height out of the rod's distance and leaves an upright foot outline,
        // which the slab cuts to between -.875 and -.765.
        work.Add(finish.Leather, p => Max(Rod(p with { Y = -.8f }, V(-.32f, -.8f), V(.46f, -.8f), .21f, .19f), Abs(p.Y + .82f) - .055f));
        if (isBoot)
            work.Add(finish.Trim, p => Max(Leg(p) - .045f, Min(.36f - p.X, Max(p.X + .28f, p.Y + .5f))) * .9f);
        if (isBoot)
            work.Add(finish.Mark == Mark.Rowan ? _ => finish.Leather : finish.Forged, p => Upper(p) - Relief(finish.Mark, p));
        else
            work.Add(finish.Mark == Mark.Noon ? finish.Trim : finish.Cloth, p => Max(Abs(Upper(p)) - .03f, Straps(finish.Mark, p)));
        work.Add(finish.Trim, p => Max(Max(Leg(p) - .035f, -.045f - Leg(p)), Abs(p.Y - height) - .05f));
        // The dark lid reaches to .03 below the leg's surface and the rim to .045, so the two
        // overlap and no gap shows between them.
        work.Add(Finish.Dark, p => Max(Leg(p) + .03f, Abs(p.Y - height) - .012f));
        if (finish.Mark == Mark.Rowan)
        {
            work.Add(finish.Cloth, p => Max(Leg(p) - .075f, Abs(p.Y - height + .1f) - .15f + .07f * Abs(Sin(Atan2(p.X + .27f, p.Z) * 4))) * .9f);
            work.Add(finish.Trim,
                p => Max(Max(Leg(p) - .03f, Band(.6f * p.X - .8f * p.Y, .14f, .026f)), Max(Max(Abs(p.X - .06f) - .2f, Abs(p.Z) - .13f), p.Y + .1f)));
        }
        if (finish.Mark == Mark.Winter)
            work.Add(Finish.Thread, p => Max(Leg(p) - .1f, Abs(p.Y - height) - .13f) - .03f * Sin(p.X * 30) * Sin(p.Y * 30 + p.Z * 26));
        if (finish.Grade > 1)
            work.Add(finish.Trim, p => Max(Leg(p) - .03f, Abs(.8f * p.X + .6f * p.Y + .48f) - .04f));
        if (finish.IsSigned)
            work.Add(finish.Forged, p => Max(Leg(p) - .05f, Max(-.3f - p.X, Abs(p.Y - height + .3f) - .22f + .35f * Abs(p.Z))));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Min(Ball(p, V(-.05f, height - .2f, 0), .085f), Ball(p, V(.12f, -.46f, .04f), .07f)));
        if (finish.IsCrowned)
            work.Add(finish.Trim,
                p => Min(Min(Feather(p, height - .26f, 0), Feather(p, height - .26f, 1)), Min(Feather(p, height - .26f, 2), Feather(p, height - .26f, 3))));
    }

    /// <summary>The feathers of a wing at the ankle, from the longest one down.</summary>
    static float Feather(Vector3 p, float root, int row) =>
        Rod(p with { Z = (p.Z - .24f + .02f * row) * 3 }, V(-.16f, root - .08f * row), V(-.8f + .13f * row, root + .4f - .2f * row), .13f, .05f) * .5f;

    /// <summary>
    /// The last argument is half a stripe: every .3 and wide .06 give stripes .12 across with gaps
    /// of .18.
    /// </summary>
    static float Band(float x, float every, float wide) => Abs(Repeat(x, every)) - wide;

    /// <summary>Below zero where a strap lies.</summary>
    static float Straps(Mark smithy, Vector3 p)
    {
        var along = p.Y < -.4f ? p.X * .9f - p.Y * .5f : p.Y * 1.1f + .3f;
        var crossed = smithy switch
        {
            Mark.Lantern => Band(along, .3f, .06f),
            Mark.Harvest => Band(along, .22f, .06f),
            Mark.Noon => Band(along, .26f, .085f),
            _ => Min(Band(along + p.Z * .7f, .24f, .035f), Band(along - p.Z * .7f, .24f, .035f)),
        };
        // The slanted bands change by up to 1.3 per unit of space; times .7 that is about .9, so
        // the value does not outrun the true distance.
        return Min(crossed, Max(Abs(p.Z) - .04f, p.Y + .3f)) * .7f;
    }

    static float Relief(Mark smithy, Vector3 p) => smithy switch
    {
        Mark.Rowan => .02f * Sin(p.Y * 16 + p.X * 6),
        Mark.Quintal => .035f * Scales(p.Y * 5),
        Mark.Winter => .012f * Sin(p.X * 20 + p.Y * 14),
        _ => .05f * Scales(p.Y * 4 + p.X * 2),
    };
}
