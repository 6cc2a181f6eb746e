/*
 * Builds a chest, closed or open, from a body, its mounting and a lid. Build sets the view first,
 * and body, mounting and filling share that space, while the lid gets one of its own that can
 * swing on its back edge. The smithy's mark chooses the form and stuff of body and lid, and the
 * grade adds ornaments. Only an open chest is hollowed out and filled.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Treasure chests, built in the manner of a region's smithy.</summary>
public static class Chest
{
    /// <summary>
    /// Half of the width, height and depth; bands, feet, lock and hollow are placed by hand to suit
    /// these numbers.
    /// </summary>
    static readonly Vector3 Half = V(.68f, .36f, .46f);

    public static void Build(Sculpture work, Finish finish, bool isOpen)
    {
        work = work.Turned(20, -30, 0).Moved(0, isOpen ? -.36f : -.26f).Sized(isOpen ? .92f : 1.04f);
        // The hollow reaches from y = -.2 to .6, past the brim at .36, which leaves a floor .16
        // thick and walls of .1.
        work.Add(p => Planks(finish, p), p => isOpen ? Carve(Body(finish, p), Block(p - V(0, .2f), V(.58f, .4f, .36f)), .02f) : Body(finish, p));
        Mount(work, finish);
        // The first move puts the hinge at the upper back edge and the last one brings the lid's
        // back edge to it, so the turn swings the lid instead of spinning it about its middle.
        var lid = isOpen ? work.Moved(0, .38f, -.46f).Turned(-68, 0, 0).Moved(0, 0, .46f) : work.Moved(0, .38f);
        // Dividing the point by .86 shrinks the inner lid, and multiplying the result brings its
        // distances back to scale.
        lid.Add(p => Planks(finish, p), p => isOpen ? Carve(Lid(finish.Mark, p), Lid(finish.Mark, p / .86f) * .86f, .02f) : Lid(finish.Mark, p));
        lid.Add(finish.Trim, p => Max(Lid(finish.Mark, p) - .035f, Min(Abs(Abs(p.X) - .5f) - .07f, Abs(p.Y - .03f) - .045f)));
        if (finish.IsCrowned)
            lid.Add(finish.Mark == Mark.Winter ? finish.Stone : finish.Trim, p => Rod(Mirror(p), V(.6f, .24f, .3f), V(.78f, .52f, .42f), .075f, .01f));
        if (isOpen)
            Fill(work, finish);
        else
            lid.Add(finish.Stone, p => Egg(p, V(0, .02f, .54f), V(.1f, .1f, .07f)));
    }

    /// <summary>
    /// Other bodies taper downwards: X is stretched by 1.086 at the bottom, so the half width falls
    /// from .68 to about .63.
    /// </summary>
    static float Body(Finish finish, Vector3 p) => finish.Mark == Mark.Reed
        ? Block(p, Half, .16f) - .025f * Abs(Sin(p.Y * 20)) - .02f * Sin(p.X * 30 + p.Z * 30)
        : Block(p with { X = p.X * (1 + .12f * (.36f - p.Y)) }, Half, .04f);

    /// <summary>
    /// In the last case a dark seam is drawn wherever p.Y * 4.4 is near a whole number, about every
    /// .23.
    /// </summary>
    static Stuff Planks(Finish finish, Vector3 p) => finish.Mark switch
    {
        Mark.Quintal or Mark.Ferro => finish.Forged(p),
        Mark.Noon or Mark.Winter => finish.Cloth,
        Mark.Reed => finish.Leather,
        _ => Abs(p.Y * 4.4f - Round(p.Y * 4.4f)) < .05f ? Finish.Dark : finish.Mark == Mark.Rowan ? finish.Cloth : finish.Leather,
    };

    /// <summary>Corner bands, feet and a lock plate with the emblem.</summary>
    static void Mount(Sculpture work, Finish finish)
    {
        var emblem = finish.Emblem;
        work.Add(finish.Trim,
            p => Max(Block(p, Half + V(.035f, .02f, .035f), .04f), Min(Abs(Abs(p.X) - .5f) - .07f, Min(Abs(p.Y + .31f) - .055f, Abs(p.Y - .32f) - .045f))));
        work.Add(finish.Trim, p => Block(p - V(0, .1f, .5f), V(.23f, .25f, .04f), .03f));
        // The lock plate ends at z = .54 and the emblem at .58, so it stands out by .04.
        work.Add(finish.Metal, p => Max(emblem.At(p.X / .21f, (p.Y - .08f) / .21f) * .21f, Abs(p.Z - .54f) - .04f));
        if (finish.Grade > 2)
            work.Add(finish.Trim, p => Ball(V(Abs(p.X), p.Y, Abs(p.Z)), V(.62f, -.38f, .42f), .1f));
    }

    /// <summary>
    /// A lid rests near y = 0. The factors after sloping terms undo their steepness: the slope .62
    /// has the length 1.18, and 1 / 1.18 is .85.
    /// </summary>
    static float Lid(Mark smithy, Vector3 p) => smithy switch
    {
        Mark.Lantern => Block(p - V(0, .08f), V(.72f, .1f, .5f), .03f),
        Mark.Quintal => Max(Block(p - V(0, .16f), V(.7f, .18f, .48f), .02f), (Abs(p.Z) * .62f + p.Y - .36f) * .85f),
        Mark.Reed => Max(Egg(p, V(0, -.02f), V(.78f, .42f, .56f)), -p.Y) - .02f * Abs(Sin(p.X * 16)),
        Mark.Winter => Max(Max(Block(p - V(0, .16f), V(.7f, .2f, .48f), .02f), (Abs(p.Z) + p.Y - .54f) * .7f), (Abs(p.X) * .8f + p.Y - .68f) * .78f),
        _ => Max(Max(new Vector2(p.Z, p.Y * (smithy == Mark.Ferro ? 1.2f : 1.5f)).Length() - .48f, Abs(p.X) - .7f), -p.Y) * .7f,
    };

    /// <summary>Coins up to the brim, and something that glitters.</summary>
    static void Fill(Sculpture work, Finish finish)
    {
        // The heap is centred at .2 and reaches .56, well above the brim.
        Coins.Heap(work.Moved(0, .2f), V(.56f, .36f, .36f));
        work.Add(finish.Stone, p => Min(Ball(p, V(.22f, .56f, .1f), .13f), Ball(p, V(-.34f, .46f, .14f), .1f)));
        work.Add(Coins.Gold, p => Loop(p - V(-.1f, .62f, .02f), .17f, .035f));
    }
}
