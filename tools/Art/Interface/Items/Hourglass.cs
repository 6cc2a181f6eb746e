/*
 * Builds hourglasses that differ only in materials, posts and the ornament on top. Each public
 * method passes these to Turn, which places the common body and then calls the crown callback with
 * a frame raised by .82, close to the upper plate's top at .835. Ornaments are therefore written
 * as if they stood on Y = 0.
 */
using System.Numerics;
using SkiaSharp;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Hourglasses, each with the mark of the trade that it hurries.</summary>
public static class Hourglass
{
    static readonly Stuff Glass = Stuff.Jewel(Sky.Tone(.35f));

    public static void Build(Sculpture work) => Turn(work, Stuff.Leather(TerracottaShade), Terracotta.Tone(.1f), 4, .07f, top =>
        top.Add(Stuff.Leather(Terracotta),
            p => Min(Block(p - V(0, .06f), V(.3f, .06f, .2f), .01f), Block(p - V(0, .19f), V(.18f, .06f, .14f), .01f))));

    public static void Study(Sculpture work) => Turn(work, Stuff.Cloth(Marble), Aegean.Tone(.1f), 4, .1f, top =>
        top.Add(Stuff.Cloth(AegeanDeep),
            p => Max(Block(p - V(0, .1f), V(.3f, .09f, .22f), .02f), .02f - Abs(p.X))));

    /// <summary>
    /// The length of (.9X, Y) less .26 bends a straight block into an arch, and -p.Y removes its
    /// lower half.
    /// </summary>
    public static void Drill(Sculpture work) => Turn(work, Stuff.Metal(Iron), Oxblood.Tone(.15f), 3, .06f, top =>
        top.Add(Stuff.Cloth(Countries[0]),
            p => Max(Block(V(p.X, new Vector2(p.X * .9f, p.Y).Length() - .26f, p.Z), V(.4f, .07f, .07f), .02f) - .012f * Sin(Atan2(p.X, p.Y) * 30), -p.Y)));

    public static void Smelt(Sculpture work) => Turn(work, Stuff.Metal(Umber.Mix(Iron, .35f)), Wheat, 4, .085f, top =>
        top.Add(Stuff.Metal(Iron.Tone(-.1f)),
            p => Min(Max(Block(p - V(.04f, .2f), V(.34f, .08f, .13f), .02f), -.34f - p.X), Block(p - V(0, .08f), V(.12f, .1f, .1f), .02f))));

    static void Turn(Sculpture work, Stuff frame, SKColor sand, int posts, float thick, Action<Sculpture> crown)
    {
        work = work.Turned(14, 24, -7).Moved(0, -.06f).Sized(.94f);
        var grains = Stuff.Cloth(sand);
        // Folding Y with Abs draws the plate at both ends from one shape.
        work.Add(frame, p => Drum(p with { Y = Abs(p.Y) - .76f }, .56f, .075f, .03f));
        work.Add(Stuff.Metal(Wheat), p => Drum(p with { Y = Abs(p.Y) - .64f }, .44f, .045f, .02f));
        work.Add(frame, p => Post(p, posts, thick));
        // Sand is only a colour on the bulb. The lower limit makes a heap: its top is at Y = -.2
        // in the middle and -.29 at X = .3.
        work.Add(p => p.Y is > .1f and < .34f || p.Y < -.2f - .3f * Abs(p.X) ? grains : Glass, p => Bulb(p));
        crown(work.Moved(0, .82f));
    }

    static float Bulb(Vector3 p)
    {
        // The radius grows from .045 at the neck to .375 once |Y| reaches .4.
        var round = new Vector2(p.X, p.Z).Length();
        var wide = .045f + .33f * Smooth(.02f, .4f, Abs(p.Y));
        return Max(round - wide, Abs(p.Y) - .64f) * .6f;
    }

    static float Post(Vector3 p, int count, float thick)
    {
        // After the fold q.Y points outwards, so one post at .47 stands for all of them.
        var q = Spokes(V(p.X + .1f * p.Z, p.Z), count);
        return Max(new Vector2(q.X, q.Y - .47f).Length() - thick * (1 + .35f * Cos(p.Y * 15)), Abs(p.Y) - .72f) * .8f;
    }
}
