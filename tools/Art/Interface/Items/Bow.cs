/*
 * Models a bow and its arrow from distance functions, which are negative inside a shape: Min
 * unites two shapes and Max keeps what they share. Forge picks one row of limb joints by the
 * finish, and grip, string, tips and ornaments take their places from those same joints. Fold
 * mirrors the lower half onto the upper, so a limb is described once. AddArrow comes last and
 * works in the same turned space.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Bows with an arrow on the string. A limb is told from the grip to the tip; the other one mirrors it.</summary>
public static class Bow
{
    /// <summary>
    /// The first joint sets the place of the grip, the second carries the crown's spike, the middle
    /// one the band and the last one the string, so moving a joint moves its ornaments too.
    /// </summary>
    static readonly Vector3[][] Limbs =
    [
        [V(.34f, .1f), V(.26f, .5f), V(.05f, .82f), V(-.16f, 1.02f)],
        [V(.36f, .1f), V(.34f, .45f), V(.12f, .72f), V(-.14f, .88f), V(-.12f, 1.04f)],
        [V(.3f, .1f), V(.42f, .34f), V(.26f, .62f), V(.02f, .76f), V(-.18f, .9f), V(-.1f, 1.06f)],
        [V(.3f, .1f), V(.44f, .42f), V(.1f, .78f), V(-.2f, .86f), V(-.2f, 1.02f)],
        [V(.26f, .08f), V(.44f, .3f), V(.4f, .56f), V(.08f, .78f), V(-.2f, .8f), V(-.32f, .98f), V(-.16f, 1.06f)],
        [V(.38f, .1f), V(.3f, .48f), V(.1f, .8f), V(-.1f, .96f), V(-.28f, 1.0f)],
        [V(.28f, .1f), V(.46f, .26f), V(.38f, .56f), V(.12f, .66f), V(.02f, .9f), V(-.2f, 1.04f)],
        [V(.26f, .1f), V(.46f, .28f), V(.34f, .5f), V(.4f, .68f), V(.06f, .8f), V(-.24f, .84f), V(-.12f, 1.08f)],
    ];

    public static void Forge(Sculpture work, Finish finish)
    {
        work = work.Turned(0, 0, -45).Moved(.02f, .02f).Turned(0, 14, 0).Sized(.98f);
        var limb = finish.Choose(Limbs);
        work.Add(finish.Mark <= Mark.Rowan || finish.Grade == 0 ? _ => finish.Leather : finish.Forged, p => Limb(p, limb));
        // The sine winds the cloth: one wave is 6.28 / 60, about .105 high, which gives three
        // turns on a grip .32 high.
        work.Add(finish.Cloth, p => Rod(p, V(limb[0].X, -.16f), V(limb[0].X, .16f), .12f, .12f) - .012f * Sin(p.Y * 60));
        var tip = limb[^1];
        var band = limb[limb.Length / 2];
        // The 1 stands for "far away", so below grade 2 the band drops out of the Min.
        work.Add(finish.Trim,
            p => Min(Egg(Fold(p), tip, V(.09f, .11f, .09f)), Min(Ball(Fold(p), V(limb[0].X, .19f), .125f), finish.Grade > 1 ? Ball(Fold(p), band, .12f) : 1)));
        // Both folded halves meet at x = -.42, which draws the string back to the arrow.
        work.Add(finish.Grade == 6 ? finish.Stone : Finish.Thread, p => Rod(Fold(p), tip, V(-.42f, 0), .022f, .022f));
        if (finish.IsSigned)
            work.Add(finish.Cloth, p => Rod(Fold(p) with { Z = p.Z * 2 }, tip, tip + V(.36f, -.02f - .05f * Sin(p.X * 14)), .04f, .08f) * .7f);
        if (finish.IsCrowned)
            work.Add(finish.Trim, p => Rod(Fold(p), limb[1] + V(.02f, 0), limb[1] + V(.24f, .2f), .07f, .008f));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Min(Egg(p, V(limb[0].X, 0, .11f), V(.09f, .12f, .07f)), Ball(Fold(p), band + V(0, 0, .09f), .07f)));
        AddArrow(work, finish);
    }

    static void AddArrow(Sculpture work, Finish finish)
    {
        work.Add(Finish.Thread, p => Rod(p, V(-.5f, 0, .06f), V(.74f, 0, .06f), .034f, .034f));
        // The last term cuts off whatever lies behind x = .7, and the stretched Z flattens the
        // head into a blade.
        work.Add(finish.Forged, p => Max(Rod(p with { Z = (p.Z - .06f) * 2.4f }, V(.72f, 0), V(1.06f, 0), .16f, .004f), .7f - p.X));
        // The centre slides back by half of the height, from -.46 on the shaft to -.51 at y = .1,
        // so the feathers are swept.
        work.Add(finish.Cloth, p => Block(p - V(-.46f - .5f * Abs(p.Y), 0, .06f), V(.17f, .16f, .018f), .01f));
    }

    static Vector3 Fold(Vector3 p) => p with { Y = Abs(p.Y) };

    static float Limb(Vector3 p, Vector3[] joints)
    {
        p = Fold(p);
        var nearest = Rod(p, joints[0] with { Y = 0 }, joints[0], .075f, .075f);
        // A segment ends as thick as the next begins: with four joints the radius falls .115, .1,
        // .085, .07.
        for (var i = 1; i < joints.Length; i++)
            nearest = Join(nearest, Rod(p, joints[i - 1], joints[i], .115f - .06f * (i - 1) / joints.Length, .115f - .06f * i / joints.Length), .05f);
        return nearest;
    }
}
