/*
 * Models gifts, each method placing its own frame and adding parts as a stuff and a distance
 * function. Negative distances are inside: Min unites, Max intersects, Join blends, and
 * subtracting a ripple swells the surface while adding one cuts into it. Sines make ripples, folds
 * and weave, and a final factor below 1 shortens the Easel's steps where they bend the distance.
 * Coins and hourglasses come from their own classes, placed through moved frames.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Packages and purses.</summary>
public static class Gifts
{
    static readonly Stuff Gold = Stuff.Metal(Wheat.Tone(.06f)), Crust = Stuff.Leather(Bronze.Mix(TerracottaShade, .35f)),
        Crumb = Stuff.Cloth(Wheat.Tone(.45f)), Wood = Stuff.Leather(TerracottaShade);

    /// <summary>A round loaf with a cross, and coins beside it.</summary>
    public static void Bread(Sculpture work)
    {
        work = work.Turned(26, -14, 0).Moved(0, .06f).Sized(1.04f);
        // The cross runs along x = ±z. Its groove is .07 deep, fades out .12 from the line and
        // exists just on the upper side; the pale crumb fills the inner .07 of that width.
        work.Add(p => Min(Abs(p.X - p.Z), Abs(p.X + p.Z)) < .07f && p.Y > .04f ? Crumb : Crust,
            p => Egg(p, V(-.06f, -.12f), V(.82f, .46f, .7f)) + .07f * Smooth(.12f, 0, Min(Abs(p.X - p.Z), Abs(p.X + p.Z))) * Smooth(0, .2f, p.Y));
        Coins.Pile(work.Moved(.52f, -.5f, .5f), 4);
        Coins.Pile(work.Moved(.1f, -.5f, .8f), 2);
    }

    /// <summary>A horn of plenty.</summary>
    public static void Feast(Sculpture work)
    {
        work = work.Turned(10, -18, 0).Moved(0, .02f).Sized(1);
        // Both rods have radius .26 where they meet at (-.5, .1), so the horn tapers without a
        // step.
        work.Add(Crust, p => (Join(Rod(p, V(.1f, -.08f), V(-.5f, .1f), .44f, .26f), Rod(p, V(-.5f, .1f), V(-.76f, .62f), .26f, .05f), .2f)
            - .025f * Abs(Sin(p.X * 16 - p.Y * 9))) * .85f);
        // Swaps x and z, so that the ring stands across the horn at its mouth.
        work.Add(Gold, p => Loop(V(p.Z, p.Y + .12f, p.X - .28f), .43f, .075f));
        work.Add(Stuff.Jewel(Grades[3]), p => Cluster(p, V(.3f, -.16f, .3f)));
        work.Add(Stuff.Leather(Countries[0].Tone(.08f)), p => Min(Ball(p, V(.56f, .1f, .1f), .24f), Ball(p, V(.74f, -.52f, .26f), .2f)));
        work.Add(Stuff.Leather(Olive.Tone(.1f)), p => Min(Ball(p, V(.5f, -.1f, -.2f), .24f), Egg(p, V(.62f, .34f, .1f), V(.17f, .05f, .08f))));
        Coins.Pile(work.Moved(-.06f, -.72f, .3f), 2);
        Coins.Pile(work.Moved(.46f, -.8f, .5f), 1);
    }

    /// <summary>
    /// Ten grapes in rows of 4, 3, 2 and 1. Each row shifts by half the spacing, so the last hangs
    /// under the middle, at x .055 from the given point. Radius .105 at spacing .17 makes
    /// neighbours overlap.
    /// </summary>
    static float Cluster(Vector3 p, Vector3 at)
    {
        // Starts beyond the distances met here, so the first grape replaces it.
        var nearest = 9f;
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 4 - row; i++)
                nearest = Min(nearest, Ball(p, at + V(.17f * (i + .5f * row) - .2f, -.14f * row, .05f * Sin(i * 3 + row)), .105f));
        return nearest;
    }

    public static void Purse(Sculpture work)
    {
        work = work.Turned(8, 18, 0).Moved(-.06f, 0).Sized(1.03f);
        var leather = Stuff.Leather(TerracottaShade.Mix(Sandstone, .2f));
        // The angle round the upright axis times 6 gives twelve folds, as Abs doubles the humps;
        // they fade out towards the bottom.
        work.Add(leather, p => Join(Egg(p, V(0, -.3f), V(.64f, .56f, .5f)), Rod(p, V(0, .1f), V(.02f, .4f), .24f, .18f), .24f)
            - .03f * Abs(Sin(Atan2(p.X, p.Z) * 6)) * Smooth(-.5f, .3f, p.Y));
        // A frill that widens above y .44, from radius .2 to about .52 at its top, with eight
        // waves.
        work.Add(leather,
            p => (Max(new Vector2(p.X, p.Z).Length() - .2f - 1.1f * Max(0, p.Y - .44f) - .05f * Sin(Atan2(p.X, p.Z) * 8), Abs(p.Y - .58f) - .15f)) * .6f);
        work.Add(Gold,
            p => Min(Hoop(p - V(0, .4f), .24f, .05f), Min(Rod(p, V(.2f, .4f, .14f), V(.34f, .04f, .4f), .035f, .035f), Ball(p, V(.34f, .02f, .42f), .07f))));
        Coins.Pile(work.Moved(.74f, -.8f, .2f), 3);
        Coins.Pile(work.Moved(.5f, -.82f, .56f), 1);
    }

    public static void Box(Sculpture work)
    {
        work = work.Turned(22, -32, 0).Moved(0, -.1f).Sized(1);
        var paper = Stuff.Cloth(Aegean);
        var ribbon = Stuff.Leather(Countries[0].Tone(.05f));
        work.Add(paper, p => Min(Block(p - V(0, -.2f), V(.56f, .46f, .56f), .03f), Block(p - V(0, .26f), V(.63f, .13f, .63f), .03f)));
        // Repeats body and lid .02 larger and keeps strips of ±.1 in x or z, so the ribbon stands
        // out of the paper. Change the sizes of both together.
        work.Add(ribbon,
            p => Max(Min(Block(p - V(0, -.2f), V(.58f, .48f, .58f), .03f), Block(p - V(0, .26f), V(.65f, .15f, .65f), .03f)), Min(Abs(p.X), Abs(p.Z)) - .1f));
        // Abs makes a thin shell of the egg, and the cut in z leaves a loop of ribbon; Abs of x
        // gives its twin.
        work.Add(ribbon, p => Min(Max(Abs(Egg(V(Abs(p.X), p.Y, p.Z), V(.27f, .6f), V(.27f, .19f, .2f))) - .035f, Abs(p.Z) - .12f), Ball(p, V(0, .48f), .12f)));
    }

    /// <summary>Four little hourglasses' worth of sand in one case.</summary>
    public static void Hours(Sculpture work)
    {
        // Keeps the tilted frame apart, because the hourglasses below start from the untilted one.
        var box = work.Turned(20, -30, 0).Moved(0, -.5f).Sized(1);
        // The hollow is raised by .2, which opens the top and leaves a floor from y -.3 to -.06.
        box.Add(Wood, p => Carve(Block(p, V(.74f, .3f, .5f), .03f), Block(p - V(0, .2f), V(.64f, .26f, .4f), .02f), .01f));
        // The same case .03 larger, kept just as bands near both ends and along the rim.
        box.Add(Gold, p => Max(Carve(Block(p, V(.77f, .32f, .53f), .03f), Block(p - V(0, .2f), V(.62f, .3f, .38f), .02f), .01f),
            Min(Abs(Abs(p.X) - .72f) - .07f, Abs(p.Y - .27f) - .05f)));
        Hourglass.Study(work.Moved(-.36f, .18f, -.1f).Sized(.58f));
        Hourglass.Build(work.Moved(.3f, .1f, .1f).Sized(.56f));
    }

    /// <summary>Wine and bread before a small flame.</summary>
    public static void Offering(Sculpture work)
    {
        work = work.Turned(14, -20, 0).Moved(0, .02f).Sized(1.02f);
        var stone = Stuff.Cloth(MarbleShade);
        work.Add(stone, p => Min(Block(p - V(0, -.82f), V(.86f, .1f, .5f), .03f), Block(p - V(0, -.62f), V(.74f, .12f, .42f), .02f)));
        // The bowl is used before its stem is joined, so both share the axis at x -.2.
        static float Bowl(Vector3 p) => Carve(Egg(p, V(-.2f, .34f), V(.34f, .4f, .34f)), Egg(p, V(-.2f, .66f), V(.31f, .3f, .31f)), .02f);
        work.Add(Gold, p => Min(Join(Bowl(p), Rod(p, V(-.2f, 0), V(-.2f, -.36f), .07f, .09f), .08f), Drum(p - V(-.2f, -.46f), .26f, .05f)));
        // At this height the hollow is .26 wide and the outside .31; a radius of .29 sinks the
        // wine's edge into the wall, leaving no gap.
        work.Add(Stuff.Jewel(Oxblood.Tone(.1f)), p => Drum(p - V(-.2f, .5f), .29f, .03f));
        work.Add(Crust, p => Egg(p, V(.34f, -.38f, .3f), V(.34f, .17f, .2f)) + .03f * Abs(Sin(p.X * 11 + p.Z * 6)));
        // Shifting x by a sine of the height makes the flame waver.
        work.Add(Stuff.Light(Wheat.Mix(Terracotta, .4f), .5f), p => Egg(p with { X = p.X + .05f * Sin(p.Y * 9) }, V(.44f, .12f, -.16f), V(.16f, .36f, .14f)));
        work.Add(Gold, p => Join(Egg(p, V(.44f, -.16f, -.16f), V(.28f, .1f, .26f)), Drum(p - V(.44f, -.36f, -.16f), .12f, .16f), .08f));
    }

    /// <summary>A bundle whose corners are tied over it.</summary>
    public static void Bundle(Sculpture work)
    {
        work = work.Turned(12, -20, 0).Moved(0, -.02f).Sized(1.02f);
        var cloth = Stuff.Cloth(Countries[0].Tone(.04f));
        // Ten folds, from the angle times 5, that grow towards the knot.
        work.Add(cloth, p => Join(Egg(p, V(0, -.3f), V(.78f, .54f, .66f)), Rod(p, V(0, .1f), V(0, .34f), .3f, .14f), .26f)
            - .035f * Abs(Sin(Atan2(p.X, p.Z) * 5)) * Smooth(-.5f, .3f, p.Y));
        // Mirror yields both ears of the knot from one egg.
        work.Add(cloth.Toned(1.15f), p => (Egg(Mirror(p), V(.36f, .62f), V(.36f, .17f, .14f)) - .03f * Sin(p.X * 12)) * .8f);
        work.Add(Gold, p => Min(Hoop(p - V(0, .38f), .19f, .06f), Ball(p, V(0, .4f, .2f), .1f)));
    }

    /// <summary>The first basket from the vineyard.</summary>
    public static void Basket(Sculpture work)
    {
        work = work.Turned(18, -16, 0).Moved(0, .02f).Sized(1);
        // The sign of the product alternates by height and angle: a weave of 28 columns, with rows
        // .12 high.
        work.Add(p => Sin(p.Y * 26) * Sin(Atan2(p.X, p.Z) * 14) > 0 ? Crust : Wood,
            p => Max(new Vector2(p.X, p.Z).Length() - .56f - .2f * (p.Y + .5f), Abs(p.Y + .5f) - .34f) * .85f);
        // The rim sits where the body ends, at y -.16; the cut below y -.2 leaves the upper half
        // of the upright ring as handle.
        work.Add(Wood, p => Min(Hoop(p - V(0, -.16f), .65f, .06f), Max(Loop(p - V(0, -.14f), .64f, .055f), -p.Y - .2f)));
        work.Add(Stuff.Jewel(Grades[3]), p => Min(Cluster(p, V(-.24f, .14f, .3f)), Cluster(p, V(.26f, .1f, .36f))));
        work.Add(Stuff.Jewel(Olive.Tone(.2f)), p => Cluster(p, V(.06f, .26f, -.06f)));
        work.Add(Stuff.Leather(Olive), p => Min(Egg(p, V(-.5f, .14f, .34f), V(.2f, .06f, .14f)), Egg(p, V(.54f, .12f, .3f), V(.18f, .06f, .14f))));
    }
}
