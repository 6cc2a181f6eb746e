/*
 * Models keys, a hammer and an anvil as distance formulas over a point p, one material to each
 * Add. Min unites two shapes, Max keeps what they share, and Join melts them together over a given
 * width. The public methods first turn the sculpture they are given and then add parts to the
 * turned one, so positions are written for an upright object.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Keys, hammer and anvil.</summary>
public static class Tools
{
    static readonly Stuff Gold = Stuff.Metal(Wheat.Tone(.06f)), Steel = Stuff.Metal(Iron.Tone(.05f)), Wood = Stuff.Leather(TerracottaShade.Mix(Sandstone, .3f));

    public static void IronKey(Sculpture work)
    {
        work = Held(work);
        var iron = Stuff.Metal(Iron.Mix(UmberLight, .25f), .7f);
        work.Add(iron, p => Min(Loop(p - V(0, .62f), .27f, .09f), Shaft(p, .085f)));
        work.Add(iron, p => Min(Block(p - V(.19f, -.78f), V(.2f, .09f, .07f)), Block(p - V(.16f, -.5f), V(.16f, .075f, .07f))));
    }

    public static void GoldenKey(Sculpture work)
    {
        work = Held(work);
        work.Add(Gold, p => Min(Loop(Mirror(p) - V(.2f, .58f), .2f, .075f), Min(Loop(p - V(0, .86f), .19f, .075f), Shaft(p, .08f))));
        work.Add(Gold, p => Min(Hoop(p - V(0, .3f), .1f, .05f), Hoop(p - V(0, .18f), .09f, .04f)));
        work.Add(Gold, p => Carve(Block(p - V(.24f, -.66f), V(.22f, .24f, .07f)),
            Min(Block(p - V(.34f, -.66f), V(.2f, .05f, .2f)), Block(p - V(.2f, -.86f), V(.05f, .12f, .2f))), .01f));
        work.Add(Stuff.Jewel(Countries[0]), p => Egg(p, V(0, .64f, .06f), V(.13f, .13f, .12f)));
    }

    /// <summary>
    /// Both keys take their pose from here, and the callers must go on with the returned sculpture
    /// for the pose to count.
    /// </summary>
    static Sculpture Held(Sculpture work) => work.Turned(0, 20, -40).Sized(.98f);

    static float Shaft(Vector3 p, float thick) => Rod(p, V(0, .38f), V(0, -.9f), thick, thick);

    public static void Hammer(Sculpture work)
    {
        work = work.Turned(10, 24, -38).Sized(1);
        work.Add(Wood, p => Rod(p, V(0, .5f), V(0, -.95f), .075f, .1f));
        work.Add(Stuff.Leather(Oxblood), p => Rod(p, V(0, -.5f), V(0, -.84f), .105f, .118f) - .012f * Sin(p.Y * 60 + p.X * 12));
        work.Add(Steel, p => Min(Block(p - V(0, .56f), V(.3f, .17f, .17f), .03f),
            Min(Drum(V(p.Y - .56f, p.X + .4f, p.Z), .22f, .11f, .03f), Rod(p with { Z = p.Z * .5f }, V(.3f, .56f), V(.62f, .5f), .15f, .02f))));
        // The second term is positive where X lies within .12 of the middle, so Max removes the
        // centre and leaves two bands, with the jewel between them.
        work.Add(Gold, p => Max(Block(p - V(0, .56f), V(.2f, .19f, .19f), .02f), .12f - Abs(p.X)));
        work.Add(Stuff.Jewel(Aegean.Tone(.2f)), p => Facet(p - V(0, .56f, .19f)));
    }

    /// <summary>
    /// The sum grows by up to √3 per unit of distance, and .58, about 1/√3, brings that back to
    /// roughly one.
    /// </summary>
    static float Facet(Vector3 p) => (Abs(p.X) + Abs(p.Y) + Abs(p.Z) - .15f) * .58f;

    public static void Anvil(Sculpture work)
    {
        work = work.Turned(14, -22, 0);
        // Max with p.Y - .45 slices the horn flat at the height of the block's top, .28 + .17.
        work.Add(Steel, p => Join(Block(p - V(.14f, .28f), V(.66f, .17f, .28f), .03f),
            Max(Rod(p with { Y = p.Y * .9f, Z = p.Z * .8f }, V(-.4f, .27f), V(-1.14f, .4f), .2f, .02f), p.Y - .45f), .04f));
        work.Add(Steel.Toned(.92f), p => Join(Block(p - V(.04f, -.06f), V(.3f, .26f, .2f), .05f), Block(p - V(.04f, -.36f), V(.62f, .1f, .34f), .04f), .34f));
        work.Add(Wood, p => Block(p - V(.04f, -.54f), V(.78f, .1f, .44f), .03f) - .008f * Sin(p.Z * 26));
    }
}
