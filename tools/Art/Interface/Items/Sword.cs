/*
 * Builds an upright sword from a blade and a guard stencil plus simple solids for grip and pommel,
 * then lets the placement lean it. Forge adds the pieces from blade to pommel, and the finish
 * decides on the inlay, a broader guard and stones. Blade derives its thickness from the distance
 * to the outline, so a new stencil needs no depth of its own.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Swords: each smithy has a blade and a guard of its own.</summary>
public static class Sword
{
    /// <summary>
    /// Path y runs downwards, so the root at 40 lies at -.4 in the model and a tip at -110 at 1.1.
    /// The guards span the root and hide it.
    /// </summary>
    static readonly Stencil[] Blades =
    [
        Stencil.OfHalf("M-1 40H14L15 -66Q14 -84 0 -100H-1Z"),
        Stencil.OfHalf("M-1 40H10Q8 10 17 -30Q24 -70 0 -110H-1Z"),
        Stencil.Of("M-12 40L11 40Q8 10 20 -22Q34 -62 2 -112Q2 -74 -12 -44Q-24 -8 -12 40Z"),
        Stencil.OfHalf("M-1 40H16L21 -80L0 -112H-1Z"),
        Stencil.Of("M-11 40L9 40Q4 4 20 -26Q40 -58 36 -112Q10 -98 -8 -58Q-24 -20 -11 40Z"),
        Stencil.OfHalf("M-1 40H8L10 8Q30 -8 30 -44Q14 -36 12 -20L14 -70Q12 -96 0 -114H-1Z"),
        Stencil.OfHalf("M-1 40H11L23 14L15 0L25 -36L15 -46L19 -80L0 -114H-1Z"),
        Stencil.OfHalf("M-1 40H12Q27 24 15 6Q29 -14 17 -32Q30 -52 16 -70Q16 -92 0 -115H-1Z"),
    ];

    static readonly Stencil[] Guards =
    [
        Stencil.OfHalf("M-1 34H34V48H-1Z"),
        Stencil.OfHalf("M-1 36Q26 40 40 22Q46 46 20 54H-1Z"),
        Stencil.Of("M-34 60Q-44 40 -26 38Q0 40 24 34Q40 28 42 10Q54 40 30 50Q0 56 -22 50Q-30 50 -34 60Z"),
        Stencil.OfHalf("M-1 32L20 36L44 28L48 42L22 54H-1Z"),
        Stencil.OfHalf("M-1 16L8 30L24 20L22 34L42 34L28 44L40 58L22 54L14 66L-1 56Z"),
        Stencil.OfHalf("M-1 34Q28 30 44 62Q22 54 16 54H-1Z"),
        Stencil.OfHalf("M-1 32L22 36L36 14L36 36L54 40L26 52H-1Z"),
        Stencil.OfHalf("M-1 34Q30 40 34 8Q58 36 30 54H-1Z"),
    ];

    public static void Forge(Sculpture work, Finish finish)
    {
        // Read from the end: the sword turns 18 degrees about its own length, is lifted and sized,
        // and last leans 45 degrees, which sends the tip to the upper right.
        work = work.Turned(0, 0, -45).Sized(1.12f).Moved(0, .04f).Turned(0, 18, 0);
        var blade = finish.Choose(Blades);
        var guard = finish.Choose(Guards);
        work.Add(finish.Forged, p => Blade(p, blade));
        if (finish.IsSigned)
            work.Add(finish.HasStone ? finish.Stone : finish.Cloth, p => Max(Max(blade.At(p.X / 1.2f, p.Y) + .07f, Abs(p.X) - .034f), Abs(p.Z) - .1f));

        var broad = finish.IsCrowned ? 1.18f : 1;
        // Half the thickness is .1 at the outline and grows to .12 at .05 inside it, which gives
        // the guard a bevelled edge.
        work.Add(finish.Trim, p => Max(guard.At(p.X / broad, p.Y), Abs(p.Z) - .1f - .4f * Min(.05f, -guard.At(p.X / broad, p.Y))));
        // The sine raises ridges about .1 apart, and its share of X makes them slant like a wound
        // strap.
        work.Add(finish.Leather, p => Rod(p, V(0, -.5f), V(0, -.86f), .075f, .065f) - .012f * Sin(p.Y * 62 + p.X * 12));
        work.Add(finish.Trim, p => Min(Ball(p, V(0, -.96f), .115f), Drum(p - V(0, -.87f), .09f, .025f)));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Min(Egg(p, V(0, -.44f, .12f), V(.09f, .09f, .07f)), Egg(p, V(0, -.96f, .1f), V(.065f, .065f, .05f))));
    }

    /// <summary>A blade with a ridge along its middle.</summary>
    public static float Blade(Vector3 p, Stencil outline)
    {
        var inside = outline.At(p.X / 1.2f, p.Y);
        // Half the thickness is .55 of the distance to the edge, so the edge is sharp: .1 inside
        // it is .055, and from about .16 on the cap of .09 flattens the middle. The factor .87
        // makes up for the slope, as 1 / Sqrt(1 + .55 * .55) is about .88.
        return Max(Max(inside, (Abs(p.Z) + .55f * inside) * .87f), Abs(p.Z) - .09f);
    }
}
