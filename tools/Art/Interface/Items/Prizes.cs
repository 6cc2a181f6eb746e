/*
 * Models arena gear, each piece in a public method that stands alone and keeps no state between
 * calls. All follow one pattern: turn and size the frame, add the body, then let the finish choose
 * materials by grade and add stone or crown ornaments where its flags ask for them. Ornaments are
 * set by fixed coordinates against the body, so they must be moved along with it. Finger and
 * Chalked serve the gauntlet and the slate.
 */
using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>What a fighter takes into the arena.</summary>
public static class Prizes
{
    public static void Banner(Sculpture work, Finish finish)
    {
        work = work.Turned(2, -20, -6).Sized(1);
        var cut = Stencil.OfHalf("M-1 -62H56V44L28 30L0 62Z");
        // The emblem is that of Noon whatever the finish's own mark is.
        var laurel = Stencil.OfHalf(Smithy.Of(Mark.Noon).Emblem);
        var cloth = Stuff.Cloth(finish.Grade < 2 ? Sandstone : Countries[0]);
        // Cloth within .09 of the outline becomes a trim border above grade 2. The laurel below
        // repeats the same wave in Z; if the two differ, it sinks into the cloth or floats off it.
        work.Add(p => cut.At(p) > -.09f && finish.Grade > 2 ? finish.Trim : cloth,
            p => Max(cut.At(p), Abs(p.Z - .05f - .05f * Sin(p.X * 8 + p.Y * 2)) - .03f) * .85f);
        work.Add(finish.Trim, p => Min(Max(laurel.At(p.X / .36f, p.Y / .36f) * .36f, Abs(p.Z - .06f - .05f * Sin(p.X * 8 + p.Y * 2)) - .06f),
            Rod(p, V(-.66f, .66f), V(.66f, .66f), .055f, .055f)));
        work.Add(finish.Leather, p => Rod(p, V(0, -.98f, -.08f), V(0, .74f, -.04f), .05f, .05f));
        // Doubling Z halves the spearhead's depth and leaves its outline alone.
        work.Add(finish.Trim, p => Min(Rod(p with { Z = p.Z * 2 }, V(0, .74f), V(0, 1), .13f, .01f), Ball(Mirror(p), V(.68f, .66f), .085f)));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Egg(p, V(0, 0, .12f), V(.13f, .13f, .09f)));
        if (finish.IsCrowned)
            work.Add(finish.Trim,
                p => Min(Rod(Mirror(p), V(.68f, .6f), V(.7f, .06f), .035f, .1f), Rod(Mirror(p) with { Z = p.Z * 2 }, V(.08f, .8f), V(.4f, 1), .11f, .03f)));
    }

    public static void Whistle(Sculpture work, Finish finish)
    {
        work = work.Turned(8, -24, 16).Moved(0, -.06f).Sized(1.08f);
        // Chamber and mouthpiece are flush on top: -.16 + .42 and .12 + .14 both give .26. The
        // slot is cut there, and being only .15 deep to each side it leaves walls standing.
        work.Add(finish.IsCrowned ? finish.Trim : finish.Metal,
            p => Carve(Join(Drum(V(p.X + .28f, p.Z, p.Y + .16f), .42f, .23f, .05f), Block(p - V(.34f, .12f), V(.52f, .14f, .2f), .04f), .04f),
                Block(p - V(.02f, .26f), V(.12f, .2f, .15f), .02f), .02f));
        work.Add(finish.Trim, p =>
            Min(Max(Abs(new Vector2(p.X + .28f, p.Y + .16f).Length() - .3f) - .035f, Abs(p.Z) - .25f), Block(p - V(.78f, .12f), V(.06f, .17f, .23f), .03f)));
        work.Add(finish.Cloth, p => Min(Loop(p - V(-.5f, .48f), .3f, .05f), Rod(p, V(-.76f, .4f), V(-.86f, -.3f), .05f, .06f)));
        work.Add(finish.HasStone ? finish.Stone : finish.Trim, p => Egg(p, V(-.28f, -.16f, .24f), V(.16f, .16f, .08f)));
    }

    public static void Gauntlet(Sculpture work, Finish finish)
    {
        work = work.Turned(6, -20, 10).Moved(0, -.02f).Sized(1.04f);
        work.Add(finish.Leather, p => Finger(p));
        work.Add(finish.Metal, p => Min(Block(p - V(0, .18f), V(.38f, .3f, .17f), .1f) - .03f * Scales(p.Y * 5),
            Join(Rod(p, V(.34f, .04f, .1f), V(.6f, .34f, .16f), .14f, .11f), Rod(p, V(.6f, .34f, .16f), V(.54f, .56f, .2f), .11f, .08f), .05f)));
        // The cuff widens from .3 at the wrist to .56 at Y = -.9. The two trim hoops below use
        // radii read off this slope, .53 and .33, so they depend on it.
        work.Add(finish.Metal, p =>
            (Max(Abs(new Vector2(p.X, p.Z * 1.3f).Length() - .3f - .26f * Smooth(0, -.9f, p.Y)) - .03f, Abs(p.Y + .5f) - .42f) - .02f * Scales(p.Y * 4)) * .8f);
        work.Add(finish.Trim, p => Min(Max(Abs(new Vector2(p.X, p.Z * 1.3f).Length() - .53f) - .07f, Abs(p.Y + .88f) - .06f),
            Max(Abs(new Vector2(p.X, p.Z * 1.3f).Length() - .33f) - .06f, Abs(p.Y + .12f) - .05f)) * .85f);
        // Snaps X to the nearest of four finger centres, as Finger does, so the knuckles line up
        // only while both use the same spacing of .19.
        work.Add(finish.Trim,
            p => Ball(p with { X = p.X - .19f * Math.Clamp(Round(p.X / .19f + .5f) - .5f, -1.5f, 1.5f) }, V(0, .46f, .13f), finish.IsCrowned ? .11f : .075f));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Egg(p, V(0, .14f, .18f), V(.15f, .15f, .08f)));
    }

    static float Finger(Vector3 p)
    {
        // Gives -1.5, -.5, .5 or 1.5. X = .1 becomes 1.03, rounds to 1 and yields .5, a centre at
        // .095. The clamp stops further fingers from appearing.
        var place = Math.Clamp(Round(p.X / .19f + .5f) - .5f, -1.5f, 1.5f);
        // The finger at .5 is longest, with its end at .84; its neighbours end at .78 and the last
        // one at .72.
        return Rod(p with { X = p.X - .19f * place }, V(0, .44f, .02f), V(0, .84f - .06f * Abs(place - .5f), .1f), .092f, .08f) - .012f * Sin(p.Y * 34);
    }

    public static void Slate(Sculpture work, Finish finish)
    {
        work = work.Turned(6, -24, 6).Sized(1);
        var slate = Stuff.Leather(AegeanDeep.Mix(Umber, .4f));
        var chalk = Stuff.Cloth(Marble);
        work.Add(p => Chalked(p) ? chalk : slate, p => Block(p, V(.62f, .76f, .06f), .02f));
        // The opening, .6 by .74, is .02 smaller than the slate on each side, so the frame
        // overlaps its edge.
        work.Add(finish.Grade < 3 ? finish.Leather : finish.Trim, p => Carve(Block(p, V(.76f, .9f, .11f), .05f), Block(p, V(.6f, .74f, .5f), .02f), .02f));
        // Corners turn to trim from grade 2, the frame only from grade 3, so grade 2 shows both
        // materials.
        work.Add(finish.Grade < 2 ? finish.Leather : finish.Trim, p => Ball(V(Abs(p.X), Abs(p.Y), p.Z), V(.7f, .84f, .08f), finish.IsCrowned ? .16f : .12f));
        work.Add(chalk, p => Rod(p, V(.24f, -.62f, .14f), V(.6f, -.4f, .2f), .05f, .05f));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Egg(p, V(0, .86f, .12f), V(.14f, .11f, .09f)));
    }

    /// <summary>A battle plan: a ring, a cross, and an arrow between them.</summary>
    static bool Chalked(Vector3 p)
    {
        // The shaft reaches Y = .44 at X = .42, which is where the head's two strokes meet.
        var way = Abs(p.Y - .1f - .34f * Sin(p.X * 3.4f)) < .03f && Abs(p.X) < .42f;
        var head = Abs(Abs(p.Y - .44f) - (.46f - p.X)) < .035f && p.X is > .3f and < .47f;
        var cross = Abs(Abs(p.X - .2f) - Abs(p.Y + .24f)) < .04f && Abs(p.X - .2f) < .13f;
        return way || head || Abs(Vector2.Distance(new(p.X, p.Y), new(-.26f, .4f)) - .14f) < .026f || cross;
    }

    public static void Amulet(Sculpture work, Finish finish)
    {
        work = work.Turned(4, 18, 0).Moved(0, -.12f).Sized(1.06f);
        var sand = Stuff.Cloth(Wheat.Mix(Sandstone, .4f));
        work.Add(finish.Leather, p => Max(Abs(new Vector2(p.X * 1.3f, p.Y - .62f).Length() - .44f) - .035f, Abs(p.Z) - .035f) * .8f);
        // Above grade 2 the hoop gets 16 swellings, since the absolute sine of eight turns peaks
        // twice in each.
        work.Add(finish.Trim, p => Loop(p - V(0, -.24f), .54f, .095f) - (finish.Grade > 2 ? .03f * Abs(Sin(Atan2(p.X, p.Y + .24f) * 8)) : 0));
        work.Add(p => p.Y < -.26f + .1f * Sin(p.X * 5) ? sand : Stuff.Jewel(Sky), p => Egg(p, V(0, -.24f), V(.5f, .5f, .2f)));
        // Adding .24 to Y puts the fold's centre on the hoop's centre. Grades 2 and 3 get four
        // points, higher ones eight.
        if (finish.Grade > 1)
            work.Add(finish.Trim, p => Rod(Spokes(V(p.X, p.Y + .24f, p.Z), finish.Grade > 3 ? 8 : 4), V(0, .6f), V(0, .8f), .09f, .02f));
        if (finish.HasStone)
            work.Add(finish.Stone, p => Egg(p, V(0, -.24f, .2f), V(.15f, .15f, .1f)));
        if (finish.IsCrowned)
            work.Add(finish.Stone, p => Ball(Spokes(V(p.X, p.Y + .24f, p.Z), 8), V(0, .54f, .1f), .075f));
    }
}
