/*
 * Hangs the smithy's emblem, as a bevelled jewel, from a beaded chain. Forge works in two frames:
 * work holds chain, loop and crowning stones, while jewel is moved down and scaled by grade, so
 * what is added to it grows with the emblem.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Pendants: the smithy's emblem on a chain.</summary>
public static class Pendant
{
    static readonly Stencil Chain = Stencil.OfHalf("M-1 -98Q44 -98 48 -74Q48 -40 0 -8H-1Z");

    public static void Forge(Sculpture work, Finish finish)
    {
        work = work.Turned(4, -20, 0).Moved(0, .02f).Sized(.98f);
        work.Add(finish.Mark is Mark.Lantern or Mark.Rowan && finish.Grade < 3 ? finish.Leather : finish.Trim, Links);
        var emblem = finish.Emblem;
        var size = finish.Grade switch { < 2 => .56f, < 5 => .62f, _ => .66f };
        var jewel = work.Moved(0, -.36f, .08f).Sized(size);
        if (finish.Grade > 1)
            jewel.Add(finish.Trim, p => Max(emblem.At(p) - .09f, Abs(p.Z) - .1f));
        // The bevel is .12 deep at the outline and grows inwards by .6 of the distance from it, up
        // to .26.
        jewel.Add(finish.Grade > 2 ? finish.Stone : finish.Metal, p => Max(Max(emblem.At(p), (Abs(p.Z) + .6f * emblem.At(p) - .12f) * .85f), Abs(p.Z) - .26f));
        // The loop is in work, so its height must follow size by hand: .19 at .56, .29 at .66.
        work.Add(finish.Trim, p => Loop(p - V(0, -.36f + size * .98f, .06f), .07f, .035f));
        if (finish.HasStone)
            jewel.Add(finish.Trim, p => Loop(p - V(0, -.05f, .24f), .24f, .05f));
        if (finish.HasStone)
            jewel.Add(finish.Stone, p => Egg(p, V(0, -.05f, .22f), V(.22f, .22f, .14f)));
        if (finish.IsCrowned)
            work.Add(finish.Stone, p => Min(Ball(Mirror(p), V(.3f, .32f, .05f), .085f), Ball(Mirror(p), V(.47f, .62f, .05f), .075f)));
    }

    static float Links(Vector3 p)
    {
        // The whole number 34 lets the beads close round (0, .6); the chain's radius swings
        // between .034 and .06.
        var beads = .5f + .5f * Sin(Atan2(p.X, p.Y - .6f) * 34);
        return new Vector2(Chain.At(p), p.Z).Length() - .034f - .026f * beads;
    }
}
