/*
 * Draws scaffolding, workers, a crane and a heap of material for two widths of building at three
 * steps of the work. All maps a name to an action, and nothing is drawn until a caller runs that
 * action on a Model. Build then sets up the posts and passes moved places to the helpers, which
 * know only their own origin. The step is also the number of floors, so one number drives the
 * height, the load on the crane and what is left in the yard.
 */
using System.Numerics;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City;

/// <summary>What surrounds a building while it is raised: it stands before the building's own picture and grows with the work.</summary>
public static class Scaffold
{
    /// <summary>
    /// Height from one deck to the next. The rungs in Ladder are spaced by numbers of their own
    /// that fit this value.
    /// </summary>
    const float Floor = 1.55f;

    /// <summary>
    /// Gives six names, from work_House_1 to work_Hall_3. A repeated kind would make ToDictionary
    /// throw. Build gets half the width: 3.4 or 4.1.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<Model>> All = new (string Kind, float Width)[] { ("House", 6.8f), ("Hall", 8.2f) }
        .SelectMany(size => Enumerable.Range(1, 3)
            .Select(step => ($"work_{size.Kind}_{step}", (Action<Model>)(at => Build(at, size.Width / 2, step)))))
        .ToDictionary();

    /// <summary>The front stays free, so that one still sees which house it is: planks stand at its right side, the crane at the corner.</summary>
    static void Build(Model at, float edge, int floors)
    {
        var bays = (int)(edge * 2 / 1.5f);
        var side = at.At(edge - 0.1f, 0, 0, 1);
        // Spreads the posts evenly, 0.4 in from both ends. A width of 6.8 has 4 bays of 1.5, from
        // -3 to 3; one of 8.2 has 5 bays of 1.48.
        float Along(int post) => -edge + 0.4f + post * (edge * 2 - 0.8f) / bays;
        for (var post = 0; post <= bays; post++)
            foreach (var y in (ReadOnlySpan<float>)[0, -0.85f])
                side.Pole(Wood, new(Along(post), y, 0), new(Along(post), y, floors * Floor + (post % 2 == 0 ? 0.9f : 0.5f)), 0.065f);
        for (var floor = 1; floor <= floors; floor++)
        {
            var deck = side.At(0, -0.42f, floor * Floor);
            deck.Box(Wood, edge * 2 - 0.5f, 1.0f, 0.1f);
            deck.Pole(Wood, new(-edge + 0.3f, 0.42f, 0.55f), new(edge - 0.3f, 0.42f, 0.55f), 0.045f);
            // Starts at bay 1 on odd floors and at bay 0 on even ones, so the braces of
            // neighbouring floors are staggered.
            for (var bay = floor % 2; bay < bays; bay += 2)
                side.Pole(Wood, new(Along(bay), 0.05f, (floor - 1) * Floor), new(Along(bay + 1), 0.05f, floor * Floor), 0.04f);
            // Raised by the thickness of the deck, so that the men stand on the planks and not in
            // them.
            Gang(deck.At(0, 0, 0.1f), edge, floor);
            Ladder(side.At(Along(floor % 2 == 0 ? 1 : bays - 1) + 0.3f, 0.12f, (floor - 1) * Floor));
        }
        Crane(at.At(edge - 1.1f, edge - 0.3f), 2.6f + floors * 1.3f, floors);
        Yard(at.At(-edge * 0.45f, edge - 0.4f), floors);
        if (floors == 3) Garland(side.At(0, 0.08f, floors * Floor + 0.85f), edge);
    }

    static void Gang(Model deck, float edge, int floor)
    {
        var shift = floor * 1.3f - 2.2f;
        deck.At(shift, 0.1f, 0, 2.2f).Figure(new(Skin, Ochre, BronzeDark, Arm: 2.3f), 0.1f * floor).At(-1.2f, 0, 0).Box(White, 0.5f, 0.4f, 0.3f);
        // The two men stand mirrored about the middle. On the second deck the shift is just 0.4,
        // which would put them 0.8 apart, and there one works alone.
        if (floor != 2) deck.At(-shift, 0, 0, 1).Figure(new(Skin, Teal, BronzeDark, Arm: 1.4f), 0.2f);
        deck.At(edge * 0.55f, 0.1f).Lathe(Wood, 9, new(0.2f, 0), new(0.24f, 0.34f), new(0, 0.3f));
    }

    static void Ladder(Model at)
    {
        foreach (var x in Both(0.2f)) at.Pole(DarkWood, new(x, 0.25f, 0), new(x, 0, Floor + 0.4f), 0.04f);
        // Each rung moves back 0.04 for 0.3 of height, close to the lean of the poles, 0.25 over
        // 1.95, so the five rungs lie on them.
        for (var rung = 1; rung < 6; rung++)
            at.Pole(DarkWood, new(-0.2f, 0.25f - rung * 0.04f, rung * 0.3f), new(0.2f, 0.25f - rung * 0.04f, rung * 0.3f), 0.03f);
    }

    /// <summary>Two legs, a boom and a wheel that a man treads; what hangs on it tells how far the work is.</summary>
    static void Crane(Model foot, float height, int step)
    {
        var head = new Vector3(0, -0.3f, height);
        var tip = new Vector3(-1.7f, 0.5f, height + 0.9f);
        foreach (var x in Both(0.6f)) foot.Pole(Wood, new(x, 0.2f, 0), head, 0.1f);
        foot.Pole(Wood, new(0.4f, -0.9f, 0), head, 0.09f).Pole(Wood, head + new Vector3(0.6f, -0.3f, -0.4f), tip, 0.1f)
            .At(head.X, head.Y, head.Z - 0.1f).Ball(Brass, 0.16f, 0.3f, 8);
        // Keeps x and y of the tip, so the rope hangs plumb. The load rises with the work, to 2.0,
        // 2.9 and 3.8, and the rope ends 0.5 above that.
        var load = tip with { Z = 1.1f + step * 0.9f };
        foot.Pole(Linen, tip, load + Vector3.UnitZ * 0.5f, 0.03f).Pole(Linen, tip, new(0.75f, 0.2f, 0.9f), 0.02f);
        var wheel = foot.At(0.75f, 0.25f);
        wheel.Disc(DarkWood, 0.72f, 0.1f).At(0, 0.03f, 0.1f).Disc(Wood, 0.62f, 0.1f).At(0, 0.04f, 0.5f).Disc(Brass, 0.12f, 0.12f);
        for (var spoke = 0; spoke < 4; spoke++)
        {
            var (sin, cos) = MathF.SinCos(spoke * MathF.PI / 4);
            // Four bars through the hub at 0.72, the radius of the wheel, look like eight spokes.
            wheel.Pole(DarkWood, new(cos * 0.62f, 0.15f, 0.72f + sin * 0.62f), new(-cos * 0.62f, 0.15f, 0.72f - sin * 0.62f), 0.035f);
        }
        var hook = foot.At(load.X, load.Y, load.Z);
        if (step == 1) hook.At(0, 0, 0.1f, 0.4f).Box(Wood, 1.5f, 0.2f, 0.2f);
        else if (step == 2) hook.At(0, 0, -0.1f).Box(White, 0.75f, 0.6f, 0.55f);
        else hook.At(0, 0, -0.5f).Figure(new(Gold, Gold, Gold, Arm: 2.4f), 0);
    }

    /// <summary>The heap by the road: full at first, nearly gone at last.</summary>
    static void Yard(Model at, int step)
    {
        // Leaves 7, 5 and 3 blocks at steps 1 to 3. Those past the sixth go on a second layer, one
        // block height up and shifted over a joint.
        for (var i = 0; i < 9 - step * 2; i++)
            at.At(-0.4f + i % 3 * 0.72f + (i > 5 ? 0.3f : 0), i / 3 % 2 * -0.5f, i > 5 ? 0.36f : 0, 0.04f * i).Box(White, 0.64f, 0.42f, 0.36f);
        for (var i = 0; i < 4 - step; i++) at.At(-1.5f, -0.2f, i * 0.16f, 0.9f + 0.1f * i).Box(Wood, 1.8f, 0.4f, 0.15f);
        at.At(1.9f, 0.1f, 0, 2.4f).Figure(new(Skin, Crimson, BronzeDark, Arm: step == 2 ? 0.2f : 1.8f), 0.2f);
    }

    static void Garland(Model top, float edge)
    {
        for (var i = 0; i < 11; i++)
        {
            var x = -edge + 0.4f + i * (edge * 2 - 0.8f) / 10;
            // The points hang down: the upper edge, 0.45 above a place lowered by 0.35, meets the
            // cord at 0.1.
            top.At(x, 0, -0.35f).Panel(i % 3 == 0 ? Crimson : i % 3 == 1 ? Gold : Teal, 0.03f, new(0, 0), new(0.24f, 0.45f), new(-0.24f, 0.45f));
        }
        top.Pole(Linen, new(-edge + 0.3f, 0.02f, 0.1f), new(edge - 0.3f, 0.02f, 0.1f), 0.03f);
    }
}
