/*
 * Builds five open-air scenes, each drawn into the Model it is handed, under names that
 * Plan.Commons also uses for plots awaiting a building. Calls chain: At gives a place relative to
 * the model it is called on, and the drawing calls return a model to go on from, so the order
 * within a chain decides where things land. Season reaches each scene's trees, while Pond and
 * Shade also branch on snow and hand over to Skaters and Snowman. The class keeps no state; places
 * are constants or come from loop indices and Noise.Hash.
 */
using static Tamberlow.Art.City.Commons;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City;

/// <summary>Plots for animals, children and people with time.</summary>
public static class Meadows
{
    public static void Goats(Model at, Season season)
    {
        // The fourth argument of At counts quarter turns, so 0 to 3 walks round the four sides.
        // Side 0 leaves a gateway: a 4.2 fence centred on -1.5 runs from -3.6 to 0.6, leaving 3
        // open before the corner at 3.6.
        foreach (var side in (ReadOnlySpan<float>)[0, 1, 2, 3]) at.At(0, 0, 0, side).At(side == 0 ? -1.5f : 0, 3.6f).Fence(side == 0 ? 4.2f : 7.2f);
        // Columns come from i % 3 and rows from the whole-number i / 3, so goat 4 starts from
        // (-0.3, 0.1) before its hashed shift.
        for (var i = 0; i < 7; i++)
            Goat(at.At(-2.4f + i % 3 * 2.1f + Noise.Hash(i, 1), -1.6f + i / 3 * 1.7f + Noise.Hash(i, 2), 0, 4 * Noise.Hash(i, 3)),
                i % 3 == 0 ? Brown : Linen);
        var shed = at.At(-1.6f, -2.7f);
        shed.At(0, -0.4f).Box(Wood, 2.8f, 0.9f, 1.1f);
        foreach (var x in Both(1.3f)) shed.Pole(Wood, new(x, 0.7f, 0), new(x, 0.7f, 1.2f), 0.07f);
        shed.At(0, 0, 1.1f).Gable(2.9f, 1.5f, 0.7f, Straw, Wood);
        at.At(2.3f, -2.3f).Lathe(Straw, 12, new(0.9f, 0), new(0.95f, 0.7f), new(0, 1.7f));
        at.At(2.7f, 1.6f, 0, 2.6f).Figure(new(Skin, Ochre, Brown, Arm: 1.6f), 0).Pole(Wood, new(0.34f, 0.2f, 0), new(0.34f, 0.2f, 1.5f), 0.035f);
        Country.Plant(at.At(3.0f, 0.4f), season, TreeKind.Olive, 1.1f, 3);
    }

    public static void Horses(Model at, Season season)
    {
        // The gap is on side 1 here: 5.4 of fence centred on 0.9 covers -1.8 to 3.6.
        foreach (var side in (ReadOnlySpan<float>)[0, 1, 2, 3]) at.At(0, 0, 0, side).At(side == 1 ? 0.9f : 0, 3.6f).Fence(side == 1 ? 5.4f : 7.2f);
        Paint[] coats = [Brown, Linen, Paints.Plain(Palette.Bronze.Tone(-0.15f)), DarkWood];
        (float, float, float)[] places = [(-1.9f, -1.0f, 0.4f), (0.9f, -1.7f, 2.8f), (0.3f, 1.2f, 1.1f), (2.0f, 0.9f, 3.6f)];
        // The index into places also picks the coat, so a fifth place needs a fifth coat or the
        // lookup throws.
        foreach (var (i, (x, y, turn)) in places.Index())
            at.At(x, y, 0, turn).Beast(coats[i], i == 1 ? Grey : DarkWood, 0.2f * i, i == 3 ? 0.8f : 1.2f);
        // The water ends at 0.36 + 0.05 = 0.41, just above the 0.4 trough, or the wood would hide
        // it.
        at.At(-2.4f, 2.1f).Box(Wood, 1.7f, 0.6f, 0.4f).At(0, 0, 0.36f).Box(Water, 1.5f, 0.44f, 0.05f);
        for (var i = 0; i < 4; i++) at.At(2.5f + i % 2 * 0.5f, -2.7f + i / 2 * 0.6f).Ball(Straw, 0.45f, 0.7f, 9);
        at.At(-0.8f, 2.5f, 0, 2.6f).Figure(new(Skin, Ochre, Red, Arm: 1.8f), 0);
        Country.Plant(at.At(-2.8f, -2.8f), season, TreeKind.Olive, 1.6f, 9);
    }

    public static void Pond(Model at, Season season)
    {
        var pond = at.At(-0.2f, -0.2f);
        // Lathe points are radius and height. The water starts on the bank's top at 0.07 and rises
        // to 0.09 in the middle, which sets the heights used for leaves, birds and skaters.
        pond.Lathe(Sandy, 26, new(3.0f, 0), new(2.75f, 0.07f), new(0, 0.07f)).At(0, 0, 0.07f).Lathe(Water, 26, new(2.6f, 0), new(0, 0.02f));
        for (var i = 0; i < 26; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 26);
            var edge = pond.At(cos * 2.8f, sin * 2.8f);
            // Each run of seven steps gives four stones, then three clumps of reeds. As 26 is not
            // a multiple of seven, the last run is cut to one clump, at i = 25.
            if (i % 7 < 4) edge.Ball(Rough, 0.2f + 0.16f * Noise.Hash(i, 1), 0.3f + 0.2f * Noise.Hash(i, 2), 6);
            else for (var reed = 0; reed < 5; reed++)
            {
                var stalk = edge.At(0.3f * Noise.Hash(i, reed) - 0.15f, 0.3f * Noise.Hash(reed, i) - 0.15f)
                    .Lathe(Paints.Plain(season.Leaves), 4, new(0.04f, 0), new(0, 1.2f));
                if (reed < 2) stalk.At(0.02f, 0, 0.8f).Ball(Brown, 0.05f, 0.34f, 6);
            }
        }
        if (season.Snow) Skaters(pond);
        // Snow fails the condition before the first pass, so no leaves are drawn among the
        // skaters.
        for (var i = 0; i < 7 && !season.Snow; i++)
        {
            // Steps of 2.4 radians, close to the golden angle, keep the leaves from lining up. The
            // radius grows from 0.8 to 2.0, inside the water's 2.6.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var leaf = pond.At(cos * (0.8f + 0.2f * i), sin * (0.8f + 0.2f * i), 0.09f)
                .Lathe(Paints.Plain(season.Leaves.Tone(0.1f)), 9, new(0.28f, 0), new(0, 0.03f));
            if (i % 2 == 0) leaf.Ball(Paints.Plain(season.Blossom), 0.1f, 0.16f, 6);
        }
        // The cast gives the empty list its type too; in snow the loop has nothing to visit.
        foreach (var (x, y) in season.Snow ? [] : (ReadOnlySpan<(float, float)>)[(0.9f, 1.2f), (1.5f, 0.7f), (-1.2f, 0.9f)])
            pond.At(x, y, 0.08f).Ball(Linen, 0.2f, 0.26f, 8).At(0, 0.16f, 0.16f).Ball(Linen, 0.09f, 0.2f, 6).At(0, 0.08f, 0.05f)
                .Ball(Gold, 0.05f, 0.07f, 5);
        at.At(-2.6f, 2.3f, 0, 1.5f).Figure(new(Skin, Ochre, Teal, Helmet: Straw, Arm: 1.5f), 0)
            .Pole(Wood, new(0.3f, 0.2f, 0.9f), new(0.3f, 1.7f, 1.7f), 0.025f);
        at.At(1.0f, 3.5f).Bench();
        at.People((0.8f, 3.8f, 2));
        Country.Plant(at.At(-3.2f, -3.0f), season, TreeKind.Olive, 1.7f, 5);
        Country.Plant(at.At(3.2f, -2.9f), season, TreeKind.Fruit, 1.4f, 2);
    }

    static void Skaters(Model ice)
    {
        (float, float, float)[] places = [(-1.3f, -0.4f, 0.6f), (0.3f, -1.1f, 2.4f), (0.9f, 0.6f, 1.3f), (-0.4f, 1.2f, 3.4f)];
        foreach (var (i, (x, y, turn)) in places.Index())
            ice.At(x, y, 0.08f, turn)
                .Figure(new(Skin, i % 2 == 0 ? Crimson : Gold, i % 2 == 0 ? Teal : Red, Arm: 2.2f, Size: i == 3 ? 1 : 0.8f), 0.2f + 0.3f * i);
    }

    public static void Shade(Model at, Season season)
    {
        Country.Plant(at.At(-0.6f, -0.9f), season, TreeKind.Olive, 3.3f, 7);
        // Turning before moving out sets the benches in a ring of radius 1.3 round the tree. Six
        // steps of 2/3 make four quarter turns, and 3f keeps the division from truncating.
        for (var i = 0; i < 6; i++) at.At(-0.6f, -0.9f, 0, i * 2 / 3f).At(0, 1.3f).Bench();
        // Each offset counts from the bush before, so the second stands at (-3.0, -2.4) and the
        // third at (-2.8, 3.3). Moving the first moves all three.
        at.At(3.2f, -2.8f).Bush(season.Blossom, 0.4f).At(-6.2f, 0.4f).Bush(season.Blossom, 0.45f).At(0.2f, 5.7f).Bush(season.Blossom, 0.36f);
        at.People((0.9f, -2.3f, 0.7f), (-0.5f, 1.1f, 0));
        at.At(-2.3f, 2.6f, 0, 1.5f).Figure(new(Skin, Gold, Ochre, Arm: 2.2f, Size: 0.72f), 0.2f).At(0.3f, 0.9f, 0, 0.4f)
            .Figure(new(Skin, Teal, Linen, Arm: 2.2f, Size: 0.72f), 0.4f);
        // The snowman takes the picnic's corner, and the early return skips the rest; anything
        // wanted in every season must go above this.
        if (season.Snow)
        {
            Snowman(at.At(2.1f, 0.8f, 0, 0.4f));
            return;
        }
        var cloth = at.At(2.4f, 0.4f).Box(RedStripes, 1.8f, 1.3f, 0.04f);
        cloth.At(0.3f, 0, 0.04f).Amphora(0.4f).At(-0.5f, 0.2f).Ball(Gold, 0.14f, 0.16f, 7);
        // The second figure inherits the first one's lowering by 0.25 and its turn, so its 2
        // quarter turns make it face the opposite way.
        cloth.At(-0.9f, 0.2f, -0.25f, 1).Figure(new(Skin, Rose, Crimson, Long: true), 0).At(0.3f, 1.9f, 0, 2)
            .Figure(new(Skin, Linen, Teal, Long: true), 0);
    }

    static void Snowman(Model at)
    {
        // Each ball starts below the top of the last: the first reaches 0.95 and the second begins
        // at 0.8. Scarf, nose, hat and arms use heights from the ground, so resizing a ball means
        // moving them too.
        at.Ball(Linen, 0.55f, 0.95f, 12).At(0, 0, 0.8f).Ball(Linen, 0.4f, 0.72f, 12).At(0, 0, 0.62f).Ball(Linen, 0.28f, 0.5f, 10);
        at.At(0, 0, 1.36f).Lathe(Crimson, 12, new(0.3f, 0), new(0.33f, 0.08f), new(0.29f, 0.16f)).At(0.2f, 0.3f, -0.45f)
            .Panel(Crimson, 0.05f, new(-0.07f, 0), new(0.07f, 0), new(0.07f, 0.5f), new(-0.07f, 0.5f));
        at.Pole(Paints.Plain(Palette.Terracotta), new(0, 0.24f, 1.68f), new(0, 0.55f, 1.64f), 0.06f).At(0, 0, 1.85f)
            .Lathe(Crimson, 10, new(0.34f, 0), new(0.2f, 0.06f), new(0.2f, 0.3f), new(0, 0.32f));
        at.Pole(DarkWood, new(-0.3f, 0, 1.2f), new(-0.85f, 0.1f, 1.55f), 0.04f).Pole(DarkWood, new(0.3f, 0, 1.2f), new(0.85f, 0.1f, 1.5f), 0.04f);
    }

    public static void Ball(Model at, Season season)
    {
        at.At(0.2f, 0.3f).Box(Sandy, 6.4f, 5.6f, 0.04f);
        foreach (var x in Both(3.0f)) at.At(0.2f + x, 0.3f).Box(Linen, 0.1f, 5.2f, 0.06f);
        foreach (var y in Both(2.6f)) at.At(0.2f, 0.3f + y).Box(Linen, 6.0f, 0.1f, 0.06f);
        at.At(0.2f, 0.3f).Box(Linen, 0.1f, 5.2f, 0.06f);
        // The posts at -0.6 and 1.2 lie evenly about 0.3, the middle of the court.
        foreach (var x in Both(2.9f))
            at.Pole(Wood, new(0.2f + x, -0.6f, 0), new(0.2f + x, -0.6f, 1.5f), 0.07f)
                .Pole(Wood, new(0.2f + x, 1.2f, 0), new(0.2f + x, 1.2f, 1.5f), 0.07f)
                .Pole(Crimson, new(0.2f + x, -0.6f, 1.5f), new(0.2f + x, 1.2f, 1.5f), 0.06f);
        at.At(0.5f, 0.4f, 1.9f).Ball(Crimson, 0.22f, 0.44f, 10);
        (float, float, float)[] players =
            [(-1.7f, 0.2f, 1), (-0.6f, 1.4f, 1.6f), (0.4f, 0.2f, 3), (1.6f, -0.7f, 2.8f), (1.9f, 1.6f, 3.3f), (-1.4f, -1.2f, 0.8f)];
        // Odd and even indices make two sides of three. Player 2 alone is lifted off the ground,
        // beneath the ball hung at 1.9.
        foreach (var (i, (x, y, turn)) in players.Index())
            at.At(x, y, i == 2 ? 0.3f : 0, turn)
                .Figure(new(Skin, i % 2 == 0 ? Crimson : Teal, i % 2 == 0 ? Red : Water, Arm: i % 3 == 2 ? 2.6f : 1.2f, Size: 0.88f), 0.2f * i);
        for (var i = 0; i < 3; i++) at.At(-2.4f + i * 1.7f, -3.4f).Bench();
        // These places follow the benches above, each 0.2 to the side of its bench's x, so the two
        // lines must change together.
        at.People((-2.6f, -3.2f, 0), (-0.9f, -3.2f, 0), (0.8f, -3.2f, 0));
        Country.Plant(at.At(3.1f, -3.3f), season, TreeKind.Olive, 1.6f, 4);
    }
}
