/*
 * Models books, plans and rolled orders from distance functions, in which Max intersects and Min
 * unites. Each public method turns and sizes its own frame first, then adds its parts to that
 * frame. Plan and Orders finish with Seal, which is written round the origin at its own scale and
 * relies on the caller to move and shrink it. Some parts take a function instead of a material, so
 * lines and colours are painted by position without changing the shape.
 */
using System.Numerics;
using SkiaSharp;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Books, plans and letters.</summary>
public static class Papers
{
    const string Laurel =
        "M-1 70L10 62Q30 60 36 44Q20 44 12 52L16 40Q42 36 46 14Q28 18 20 28L22 12Q46 2 44 -22Q28 -14 22 0L20 -14Q36 -30 28 -52Q14 -40 12 -22L6 -20Q10 20 -1 50Z";

    static readonly Stuff Page = Stuff.Cloth(Parchment), Gold = Stuff.Metal(Wheat), Wax = Stuff.Leather(Countries[0]), Ink = Stuff.Cloth(UmberLight);

    public static void Book(Sculpture work, SKColor leather)
    {
        work = work.Turned(10, -32, 10).Sized(1.02f);
        var cover = Stuff.Leather(leather);
        var laurel = Stencil.OfHalf(Laurel);
        // Dark lines repeat every 1/26 of Z, about .038, and take up about a third of that, so the
        // block's edges look like leaves. The shift of .03 moves the pages away from the spine.
        work.Add(p => Abs(p.Z * 26 - Round(p.Z * 26)) < .16f ? Page.Toned(.8f) : Page, p => Block(p - V(.03f, 0), V(.56f, .76f, .17f), .01f));
        work.Add(cover, p =>
            Min(Block(p with { Z = Abs(p.Z) - .2f }, V(.64f, .84f, .045f), .03f), Max(new Vector2(p.X + .6f, p.Z * .5f).Length() - .12f, Abs(p.Y) - .84f)));
        // Carry is below zero where |X| + |Y| exceeds 1.16. The cover's corner, .64 + .84 = 1.48,
        // is inside; the middle of an edge is not.
        work.Add(Gold, p => Max(Abs(p.Z) - .265f, Max(Block(p, V(.65f, .85f, .3f), .03f), Carry(p))));
        work.Add(Gold, p => Max(laurel.At(p.X / .62f, p.Y / .62f) * .62f, Abs(p.Z - .25f) - .035f));
        work.Add(Wax, p => Block(p - V(.3f, -.9f, .02f), V(.07f, .2f, .02f), .01f));
    }

    /// <summary>Below zero on a book's mounted corners.</summary>
    static float Carry(Vector3 p) => (1.16f - Abs(p.X) - Abs(p.Y)) * .7f;

    public static void Plan(Sculpture work)
    {
        work = work.Turned(0, -14, 12).Sized(1.02f);
        work.Add(Drawn, p => Max(Abs(p.Z - .05f * Sin(p.Y * 4)) - .03f, Max(Abs(p.X) - .56f - .015f * Sin(p.Y * 23), Abs(p.Y) - .6f)));
        // Each roll spans .12 round |Y| = .64, so it swallows the sheet's ends at .6.
        work.Add(Page, p => Min(Roll(p, .64f), Roll(p, -.64f)));
        work.Add(Gold, p => Min(Ball(V(Abs(p.X), Abs(p.Y), p.Z), V(.78f, .64f, .06f), .1f),
            Rod(V(Abs(p.X), Abs(p.Y), p.Z), V(.6f, .64f, .06f), V(.74f, .64f, .06f), .05f, .05f)));
        Seal(work.Moved(.34f, -.36f, .1f).Sized(.3f));
    }

    /// <summary>Marching orders: a tied roll.</summary>
    public static void Orders(Sculpture work)
    {
        work = work.Turned(10, 24, -36).Sized(1.02f);
        // The angle jumps from pi to -pi at the back, where the added radius drops from .02 to 0.
        // That step is the sheet's loose edge.
        work.Add(Page, p => Max(new Vector2(p.X, p.Z).Length() - .25f - .02f * Smooth(-2, 3, Atan2(p.X, p.Z)), Abs(p.Y) - .86f));
        work.Add(Page.Toned(.7f), p => Max(Abs(new Vector2(p.X, p.Z).Length() - .14f) - .02f, Abs(p.Y) - .88f));
        work.Add(Wax, p => Hoop(p with { Y = p.Y * .5f }, .27f, .035f));
        Seal(work.Moved(0, 0, .3f).Sized(.27f));
        work.Add(Wax, p => Block(p - V(.16f * Sign(p.X), -.34f + .3f * Abs(p.X), .3f), V(.07f, .24f, .015f), .01f));
    }

    /// <summary>
    /// The axis lies along X, at height at and slightly in front of the sheet.
    /// </summary>
    static float Roll(Vector3 p, float at) => Max(new Vector2(p.Y - at, p.Z - .06f).Length() - .12f, Abs(p.X) - .62f);

    /// <summary>A coast, a road of dashes and a cross where it ends.</summary>
    static Stuff Drawn(Vector3 p)
    {
        // The order of the choice below matters: the cross covers coast and road, and lines cover
        // the sea. At Y = -.34 the road's middle is at X = -.37, so it ends at the cross, whose
        // centre is (-.36, -.38).
        var coast = Abs(p.Y - .3f + .12f * Sin(p.X * 7) + .06f * Sin(p.X * 17)) < .02f;
        var road = Abs(p.X + .1f - .3f * Sin(p.Y * 3.2f)) < .026f && p.Y is > -.34f and < .2f && Sin(p.Y * 44) > -.2f;
        var cross = Vector3.Distance(p with { Z = 0 }, V(-.36f, -.38f)) < .14f && Abs(Abs(p.X + .36f) - Abs(p.Y + .38f)) < .03f;
        return cross ? Wax : coast || road ? Ink : p.Y > .3f - .12f * Sin(p.X * 7) ? SeaWash : Page;
    }

    static readonly Stuff SeaWash = Stuff.Cloth(Parchment.Mix(Aegean, .4f));

    public static void Seal(Sculpture work)
    {
        var star = Stencil.Of("M0 -60L15 -20L57 -19L24 7L35 49L0 25L-35 49L-24 7L-57 -19L-15 -20Z");
        // The swapped axes make the disc face Z. The multiples 5 and 9 are whole, so the wavy rim
        // closes without a jump where the angle wraps.
        work.Add(Wax, p => Drum(V(p.X, p.Z, p.Y), .84f + .07f * Sin(Atan2(p.X, p.Y) * 5 + 1) + .04f * Sin(Atan2(p.X, p.Y) * 9), .16f, .12f));
        work.Add(Wax, p => Max(Abs(new Vector2(p.X, p.Y).Length() - .6f) - .05f, Abs(p.Z) - .2f));
        work.Add(Wax, p => Max(star.At(p.X / .8f, p.Y / .8f) * .8f, Abs(p.Z) - .23f));
    }
}
