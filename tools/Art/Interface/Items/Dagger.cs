/*
 * Builds a dagger into a sculpture as distance functions, where Min unites solids and Max keeps
 * their overlap. Forge models it upright, guard at y -.34 and pommel at -.9, in a frame that tilts
 * the whole piece. The grade held by the finish decides which ornaments are added.
 */
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Daggers hang with the point down: short blades on large hilts.</summary>
public static class Dagger
{
    static readonly Stencil[] Blades =
    [
        Stencil.Of("M-14 30H16L14 -50Q10 -74 -8 -86Q-16 -40 -14 30Z"),
        Stencil.Of("M-10 30H12Q14 -10 32 -28Q52 -50 42 -86Q20 -62 4 -46Q-16 -24 -10 30Z"),
        Stencil.OfHalf("M-1 30H9Q8 14 22 2L20 -10L30 -24L18 -36L22 -52Q12 -66 0 -92H-1Z"),
        Stencil.OfHalf("M-1 30H28L22 -20L0 -92H-1Z"),
        Stencil.Of("M-14 30H14Q12 -14 28 -42Q36 -66 24 -94Q10 -56 -10 -34Q-22 -10 -14 30Z"),
        Stencil.OfHalf("M-1 30H7V10Q20 6 34 -44Q18 -24 8 -20L9 -70L0 -96H-1Z"),
        Stencil.OfHalf("M-1 30H20L24 4L15 -6L18 -40L9 -48L0 -98H-1Z"),
        Stencil.OfHalf("M-1 30H18L30 10L18 4L28 -16L16 -22L24 -44L12 -50L0 -96H-1Z"),
    ];

    public static void Forge(Sculpture work, Finish finish)
    {
        work = work.Turned(0, 0, 145).Sized(1.08f).Moved(-.04f, -.02f).Turned(0, -16, 0);
        // Choose indexes by the mark's number, so the stencils must keep the order of the marks.
        var blade = finish.Choose(Blades);
        work.Add(finish.Forged, p => Sword.Blade(p, blade));
        // Two strips .032 wide run at x = ±.05 and end .08 inside the blade's outline.
        if (finish.IsSigned)
            work.Add(finish.HasStone ? finish.Stone : finish.Cloth, p => Max(Max(blade.At(p) + .08f, Abs(Abs(p.X) - .05f) - .016f), Abs(p.Z) - .1f));
        // The same half width places the balls at the guard's ends.
        var wide = finish.IsCrowned ? .36f : .27f;
        // Ends droop by half of x squared: at .36 by .065.
        work.Add(finish.Trim, p => Block(p - V(0, -.34f - .5f * p.X * p.X), V(wide, .065f, .13f), .05f));
        work.Add(finish.Cloth, p => Egg(p, V(0, -.62f), V(.115f, .26f, .11f)) - .012f * Sin(p.Y * 50 + p.X * 16));
        work.Add(finish.Trim, p => Egg(p, V(0, -.9f), V(.17f, .1f, .13f)));
        if (finish.Grade > 1)
            work.Add(finish.Trim, p => Hoop(p - V(0, -.62f), .115f, .03f));
        if (finish.IsSigned)
            work.Add(finish.Trim, p => Min(Egg(p, V(0, -.34f, .05f), V(.17f, .17f, .12f)), Ball(Mirror(p), V(wide, -.38f), .1f)));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Min(Egg(p, V(0, -.34f, .13f), V(.12f, .12f, .08f)), Egg(p, V(0, -.92f, .1f), V(.08f, .07f, .07f))));
    }
}
