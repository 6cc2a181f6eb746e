/*
 * Builds a shield from flat outlines that are bent over one shallow dome. Forge picks a face
 * stencil, and Layer turns a distance to an outline into a sheet of a given half thickness around
 * the height that Bulge returns. Face, rim, emblem and crown lines all pass through Layer with
 * different thicknesses, so the thicker ones stand out in front of the thinner. Boss, rivets and
 * stone are solids set on the same dome.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Shields: a painted face in a metal rim, a boss, and the smithy's emblem.</summary>
public static class Shield
{
    static readonly Stencil[] Faces =
    [
        Stencil.OfHalf("M-1 -82A82 82 0 0 1 -1 82Z"),
        Stencil.OfHalf("M-1 -96A72 96 0 0 1 -1 96Z"),
        Stencil.OfHalf("M-1 -70Q30 -66 50 -92Q88 -50 76 0Q58 62 0 98H-1Z"),
        Stencil.OfHalf("M-1 -92H54Q68 -92 68 -78V78Q68 92 54 92H-1Z"),
        Stencil.OfHalf("M-1 -98L20 -76L47 -85L55 -57L84 -49L76 -20L98 0L76 20L84 49L55 57L47 85L20 76L0 98H-1Z"),
        Stencil.OfHalf("M-1 -99Q20 -90 30 -66Q60 -52 58 0Q60 52 30 66Q20 90 0 99H-1Z"),
        Stencil.OfHalf("M-1 -98L36 -80L44 -50L80 -48L72 0L80 48L44 50L36 80L0 98H-1Z"),
        Stencil.OfHalf("M-1 -72L26 -86L44 -66L86 -92L74 -34L92 -6L68 18L66 52L38 60L0 100H-1Z"),
    ];

    public static void Forge(Sculpture work, Finish finish)
    {
        var face = finish.Choose(Faces);
        var emblem = finish.Emblem;
        work = work.Turned(4, -24, 6).Sized(.98f);
        work.Add(p => Abs(Sin(p.X * 9)) < .1f && finish.Grade < 2 ? finish.Leather : finish.Cloth, p => Layer(p, face.At(p), .05f));
        // The ring runs from the outline to .14 inside it, and its half thickness of .09 lifts it
        // .04 above the face.
        work.Add(finish.Forged, p => Layer(p, Abs(face.At(p) + .07f) - .07f, .09f));
        // Dividing the coordinates by .62 shrinks the emblem; multiplying the result by .62 turns
        // it back into a distance at the shield's scale.
        if (finish.IsSigned)
            work.Add(finish.Trim, p => Layer(p, emblem.At(p.X / .62f, p.Y / .62f) * .62f, .085f));
        else
            work.Add(finish.Trim, p => Egg(p, V(0, 0, Bulge(p)), V(.2f, .2f, .15f)));
        if (finish.Grade > 1)
            for (var i = 0; i < 4; i++)
            {
                var rivet = V(i % 2 == 0 ? .5f : -.5f, i < 2 ? .5f : -.5f);
                // Slides the rivet along its ray towards the rim's middle, .07 inside the outline.
                // On a disc of radius .82 the start is .71 from the centre, the factor about 1.06,
                // and the rivet ends near .75.
                var at = rivet * (1 - (face.At(rivet) + .07f) * 1.3f);
                work.Add(finish.Trim, p => Ball(p, at with { Z = Bulge(at) + .09f }, .055f));
            }
        if (finish.HasStone)
            work.Add(finish.Stone, p => Egg(p, V(0, 0, Bulge(p) + .06f), V(.15f, .15f, .12f)));
        if (finish.IsCrowned)
            work.Add(finish.Trim, p => Layer(p, Min(Abs(face.At(p) + .2f) - .018f, Abs(face.At(p) - .02f) - .05f), .075f));
    }

    /// <summary>A sheet of the shield's own curve.</summary>
    static float Layer(Vector3 p, float outline, float thick) => Meet(outline, (Abs(p.Z - Bulge(p)) - thick) * .85f, .03f);

    /// <summary>
    /// The dome is .18 high at the centre and falls to about -.01 at x .8; height counts half as
    /// much as width.
    /// </summary>
    static float Bulge(Vector3 p) => .18f - .3f * (p.X * p.X + .5f * p.Y * p.Y);
}
