/*
 * Models market goods and seasonal things, one method each, as pairs of a stuff and a distance
 * function added in a placed frame. Where a stuff is itself a function, it paints by position, as
 * in the ore's veins or the vessels' waves, so it must follow the shape when that moves. Helpers
 * such as Stone, Pot, Lump and Ingot return distances that are scaled down to allow for their
 * slopes and bumps. Amphora and Cup share the painted band.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Trade goods of the market, and what the seasons celebrate.</summary>
public static class Goods
{
    static readonly Stuff Gold = Stuff.Metal(Wheat.Tone(.06f)), Clay = Stuff.Leather(Terracotta.Tone(-.08f)),
        Wood = Stuff.Leather(TerracottaShade.Mix(Sandstone, .35f));

    public static void Ore(Sculpture work)
    {
        var rock = Stuff.Leather(UmberLight.Mix(Iron, .35f));
        var iron = Stuff.Metal(Iron.Tone(.25f));
        work = work.Turned(12, 20, 0).Sized(1.02f);
        // Two sines sum to between -2 and 2; where they exceed .75, iron shows in the rock.
        work.Add(p => Sin(p.X * 7 + 3 * Sin(p.Y * 4)) + Sin(p.Y * 8 + 2 * Sin(p.Z * 6)) > .75f ? iron : rock,
            p => Min(Stone(p, V(-.2f, -.12f), V(.6f, .56f, .5f)),
                Min(Stone(p, V(.46f, -.38f, .2f), V(.42f, .34f, .36f)), Stone(p, V(-.56f, -.48f, .34f), V(.3f, .24f, .28f)))));
    }

    static float Stone(Vector3 p, Vector3 centre, Vector3 size)
    {
        // Measured in units of the size, which must not be zero in any direction.
        var q = (p - centre) / size;
        // Planes cut the egg at its slanting sides: halfway between x and y they give 1.00 against
        // .86, while the tips stay whole, as there they would cut at 1.08. The smaller size turns
        // the result back into the sculpture's units.
        var rough = Max(Egg(p, centre, size),
            Max(Abs(q.X) * .8f + Abs(q.Y) * .62f - .86f, Abs(q.Y) * .5f + Abs(q.Z) * .85f + q.X * .2f - .84f) * Min(size.X, size.Y));
        return rough * .8f;
    }

    public static void Wool(Sculpture work)
    {
        work = work.Turned(10, -18, 0).Sized(1.02f);
        // Between 0 and 1, so the curls swell the fleece by at most .07.
        static float Curls(Vector3 p) => Abs(Sin(p.X * 9 + 2 * Sin(p.Y * 7)) * Sin(p.Y * 9 + 2 * Sin(p.Z * 7 + p.X * 4)));
        static float Base(Vector3 p) => Join(Egg(p, V(-.26f, -.2f), V(.5f, .44f, .46f)), Egg(p, V(.3f, -.24f), V(.5f, .42f, .46f)), .1f);
        work.Add(Stuff.Cloth(Marble), p => Join(Base(p), Egg(p, V(.04f, .24f), V(.5f, .4f, .42f)), .1f) - .07f * Curls(p));
        // Two flat bands, one slanting and one upright, trimmed by an egg round the fleece so that
        // they show as cords on its surface.
        work.Add(Stuff.Cloth(Olive), p => Max(Min(Abs(p.X * .5f + p.Y * .86f + .08f), Abs(p.X + .02f)) - .055f, Egg(p, V(.02f, -.1f), V(.84f, .72f, .58f))));
    }

    public static void Amphora(Sculpture work)
    {
        work = work.Turned(8, 26, -10).Sized(1);
        // The painted belt is tested first; then two thin black lines at y .32 and -.08, and clay
        // elsewhere.
        work.Add(p => Abs(p.Y - .12f) < .15f ? Painted(p) : Abs(Abs(p.Y - .12f) - .2f) < .022f ? Black : Clay, p => Pot(p));
        // Both rods share the point (.42, .72), which makes the handle's elbow.
        work.Add(Clay, p => Join(Rod(Mirror(p), V(.16f, .74f), V(.42f, .72f), .055f, .055f), Rod(Mirror(p), V(.42f, .72f), V(.42f, .34f), .055f, .055f), .06f));
        work.Add(Wood, p => Drum(p - V(0, .94f), .13f, .07f));
    }

    /// <summary>
    /// Waves in Painted reach .09 either way from y .12, so a belt that uses it must be wider: here
    /// it is ±.15, in Cup it runs from .02 to .26.
    /// </summary>
    static readonly Stuff Black = Stuff.Leather(Umber);

    /// <summary>A row of waves round the belly.</summary>
    static Stuff Painted(Vector3 p) => Sin(Atan2(p.X, p.Z) * 7) * .09f > p.Y - .12f ? Black : Clay.Toned(1.15f);

    static float Pot(Vector3 p)
    {
        // The radius follows the height: .52 at the belly, y .12, a neck of .15 near y .5, then a
        // lip that opens to .25. Both cases give about .15 at .5, so no step shows.
        var wide = p.Y switch { > .5f => .15f + .1f * Smooth(.78f, .88f, p.Y), _ => .15f + .37f * Smooth(.52f, .12f, p.Y) * Smooth(-1.1f, .1f, p.Y) };
        return Max(new Vector2(p.X, p.Z).Length() - wide, Abs(p.Y + .02f) - .92f) * .75f;
    }

    public static void Cloth(Sculpture work)
    {
        work = work.Turned(16, -32, 0).Moved(0, .02f).Sized(1.04f);
        var red = Stuff.Cloth(Countries[0]);
        var gold = Stuff.Metal(Wheat, .6f);
        // A roll along x, with its axis at y .1; the gold lines at x = ±.64 carry on over the
        // loose end below.
        work.Add(p => Abs(Abs(p.X) - .64f) < .035f ? gold : red,
            p => Max(new Vector2(p.Y - .1f, p.Z).Length() - .36f - .02f * Sin(Atan2(p.Y - .1f, p.Z) + p.X), Abs(p.X) - .74f));
        // The loose end waves along z, and its front edge beyond z .86 is gold too.
        work.Add(p => Abs(Abs(p.X) - .64f) < .035f || p.Z > .86f ? gold : red,
            p => Block(p - V(0, -.24f - .06f * Sin(p.Z * 9), .4f), V(.74f, .04f, .56f), .03f) * .8f);
        // A dark ring that stands .02 out of the roll's ends and suggests the layers inside.
        work.Add(red.Toned(.6f), p => Max(Abs(new Vector2(p.Y - .1f, p.Z).Length() - .18f) - .03f, Abs(p.X) - .76f));
        work.Add(Wood, p => Rod(p, V(-.92f, .1f), V(.92f, .1f), .07f, .07f));
    }

    public static void Honey(Sculpture work)
    {
        work = work.Turned(12, 20, 0).Moved(0, -.06f).Sized(1.04f);
        var honey = Stuff.Jewel(Wheat.Mix(Terracotta, .25f));
        work.Add(Clay, p => Egg(p, V(0, -.2f), V(.62f, .58f, .6f)) - .03f * Abs(Sin(p.Y * 17)));
        // The drips start inside the disc and are blended into it, running down and forward over
        // the jar.
        work.Add(honey, p => Join(Drum(p - V(0, .36f), .42f, .07f, .06f),
            Min(Rod(p, V(.2f, .3f, .38f), V(.22f, -.12f, .54f), .075f, .09f), Rod(p, V(-.16f, .3f, .38f), V(-.18f, .08f, .5f), .06f, .07f)), .08f));
        work.Add(Wood, p => Min(Rod(p, V(.06f, .4f), V(.46f, .96f), .05f, .05f), Egg(p, V(.08f, .46f), V(.17f, .15f, .17f)) - .025f * Abs(Sin(p.Y * 34))));
    }

    public static void Coral(Sculpture work)
    {
        work = work.Turned(4, -16, 0).Moved(0, -.04f).Sized(1.02f);
        var coral = Stuff.Leather(Terracotta.Mix(Countries[0], .35f).Tone(.12f));
        (Vector3 From, Vector3 To, float Thick)[] twigs =
        [
            (V(0, -.8f), V(-.04f, -.1f), .17f), (V(-.04f, -.1f), V(-.4f, .42f, .1f), .13f),
            (V(-.4f, .42f, .1f), V(-.34f, .84f), .1f), (V(-.4f, .42f, .1f), V(-.76f, .6f), .1f),
            (V(-.04f, -.1f), V(.2f, .46f, -.06f), .13f), (V(.2f, .46f, -.06f), V(.08f, .9f), .1f), (V(.2f, .46f), V(.5f, .82f, .1f), .1f),
            (V(0, -.4f), V(.52f, .04f, .14f), .12f), (V(.52f, .04f, .14f), V(.86f, .32f), .1f), (V(0, -.46f), V(-.6f, -.06f, .16f), .11f),
        ];
        // Folds ten tapering twigs into one blended solid, starting from 9, farther than the
        // distances here. A twig begins on the end or along the length of an earlier one, so
        // moving a fork means changing each twig that names that point.
        work.Add(coral, p => twigs.Aggregate(9f, (nearest, twig) => Join(nearest, Rod(p, twig.From, twig.To, twig.Thick, twig.Thick * .72f), .08f))
            - .012f * Sin(p.X * 34) * Sin(p.Y * 34));
        work.Add(Stuff.Leather(Sandstone.Tone(-.2f)), p => Egg(p, V(0, -.84f), V(.46f, .16f, .34f)));
    }

    /// <summary>A pale twig that grew through a shell, with the pearl still in it.</summary>
    public static void Shell(Sculpture work)
    {
        work = work.Turned(10, 14, 0).Moved(0, .04f).Sized(1.02f);
        var coral = Stuff.Leather(Marble.Mix(Terracotta, .16f));
        var shell = Stuff.Cloth(Aegean.Tone(.22f));
        // Joins in pairs: the stem with its left branch, then the right branch with its side twig,
        // then both.
        work.Add(coral, p => Join(Join(Rod(p, V(-.1f, -.4f, -.1f), V(-.16f, .34f), .12f, .1f), Rod(p, V(-.16f, .3f), V(-.46f, .86f), .1f, .07f), .08f),
            Join(Rod(p, V(-.16f, .3f), V(.14f, .9f), .1f, .07f), Rod(p, V(-.02f, .62f), V(.42f, .78f), .08f, .06f), .08f), .08f));
        // The ribs fan out from a point below the shell, at y -1.1.
        work.Add(shell, p => (Carve(Egg(p, V(0, -.42f), V(.86f, .42f, .56f)), Egg(p, V(0, -.2f, .12f), V(.74f, .34f, .5f)), .03f)
            - .03f * Abs(Sin(Atan2(p.X, p.Y + 1.1f) * 12))) * .8f);
        work.Add(Stuff.Metal(Marble.Tone(.1f), .5f), p => Ball(p, V(.26f, -.3f, .3f), .2f));
    }

    /// <summary>The year's first wine, in the cup from which all drink.</summary>
    public static void Cup(Sculpture work)
    {
        work = work.Turned(22, 0, -4).Moved(0, .02f).Sized(1);
        // The drum cuts away all of the egg above y .36, so the bowl is solid beneath and the wine
        // merely lies on the cut.
        work.Add(p => Abs(p.Y - .14f) < .12f ? Painted(p) : Clay,
            p => Join(Carve(Egg(p, V(0, .3f), V(.6f, .62f, .6f)), Drum(p - V(0, .86f), .8f, .5f), .02f),
                Join(Rod(p, V(0, -.3f), V(0, -.6f), .1f, .12f), Drum(p - V(0, -.72f), .36f, .07f), .08f), .08f));
        // Radius .53 on a cut about .6 wide leaves a rim of clay in sight.
        work.Add(Stuff.Jewel(Oxblood.Tone(.12f)), p => Drum(p - V(0, .36f), .53f, .03f));
        work.Add(Clay, p => Loop(Mirror(p) - V(.68f, .12f), .2f, .06f));
    }

    public static void Nuggets(Sculpture work)
    {
        work = work.Turned(16, 14, 0).Sized(1.04f);
        work.Add(Gold, p => Min(Lump(p, V(-.26f, -.3f), .46f),
            Min(Lump(p, V(.42f, -.36f, .1f), .36f), Min(Lump(p, V(.1f, .22f, -.06f), .38f), Lump(p, V(-.04f, -.56f, .5f), .22f)))));
    }

    /// <summary>
    /// The height of the centre shifts one of the sines, so the lumps differ in their dents, which
    /// move the surface by up to .27 of the size.
    /// </summary>
    static float Lump(Vector3 p, Vector3 centre, float size) =>
        (Ball(p, centre, size) - .09f * size * (Sin((p.X + centre.Y) * 9) + Sin(p.Y * 11 + p.X * 4) + Sin(p.Z * 9))) * .75f;

    public static void Bar(Sculpture work)
    {
        work = work.Turned(24, -34, 0).Moved(0, .02f);
        work.Add(Gold, p => Min(Ingot(p - V(0, -.4f, .3f)), Min(Ingot(p - V(0, -.4f, -.36f)), Ingot(p - V(0, .02f)))));
        // The stamped ring reaches y .23, just .01 above the upper bar's top.
        work.Add(Gold, p => Max(Abs(new Vector2(p.X, p.Z).Length() - .17f) - .025f, Abs(p.Y - .2f) - .03f));
    }

    /// <summary>
    /// Ends and sides lean inwards: at the top x reaches .6 and z .19. At the bottom the planes lie
    /// outside the block, at .76 and .35, so there the block sets the size.
    /// </summary>
    static float Ingot(Vector3 p) => Max(Block(p, V(.74f, .2f, .32f), .03f), Max((Abs(p.X) + .4f * p.Y - .68f) * .9f, (Abs(p.Z) + .4f * p.Y - .27f) * .9f));
}
