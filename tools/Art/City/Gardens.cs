/*
 * Lays out planted plots, mostly as grids in which i % 3 gives the column and i / 3 the row, with
 * single pieces placed by hand around them. Irregular sizes and places come from Noise.Hash, fed
 * with loop indices rather than a running random state. Snow changes the scene: bonfires appear,
 * while grapes, flowers, some crops and some people go.
 */
using static Tamberlow.Art.City.Commons;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City;

/// <summary>Plots on which the neighbours grow something.</summary>
public static class Gardens
{
    public static void Orchard(Model at, Season season)
    {
        if (season.Snow) Bonfire(at.At(1.35f, 1.35f));
        // Index 7 is column 1 of row 2, so (0, 2.7) stays free. Index 4 is the tree at (0, 0), on
        // which the ladder below leans.
        for (var i = 0; i < 9; i++)
            if (i != 7) Country.Plant(at.At(-2.7f + i % 3 * 2.7f, -2.7f + i / 3 * 2.7f), season, TreeKind.Fruit, 1.35f, i);
        at.Pole(Wood, new(0.4f, 1.3f, 0), new(0.1f, 0.3f, 1.6f), 0.04f).Pole(Wood, new(0.75f, 1.2f, 0), new(0.45f, 0.2f, 1.6f), 0.04f);
        // The rungs follow the lean of the rails, which go 1.0 back and 0.3 aside over a height of
        // 1.6: for each 0.36 up, about 0.24 back and 0.07 aside.
        for (var i = 0; i < 4; i++)
            at.Pole(Wood, new(0.34f - i * 0.07f, 1.1f - i * 0.24f, 0.3f + i * 0.36f), new(0.69f - i * 0.07f, 1.0f - i * 0.24f, 0.3f + i * 0.36f),
            0.03f);
        for (var i = 0; i < 3; i++) Basket(at.At(-2.2f + i * 0.55f, 1.3f + i % 2 * 0.35f), Palette.Terracotta);
        // One of them stands at (1.2, 1.4), almost where winter's bonfire burns at (1.35, 1.35);
        // the opposite conditions keep the two apart.
        if (!season.Snow) at.People((1.2f, 1.4f, 2.7f), (-0.9f, 2.1f, 0.4f));
    }

    public static void Olives(Model at, Season season)
    {
        if (season.Snow) Bonfire(at.At(0.4f, 2.4f));
        (float, float, float)[] trees = [(-2.6f, -2.4f, 1.7f), (0.6f, -2.9f, 1.4f), (2.6f, -0.8f, 1.6f), (-2.9f, 1.2f, 1.5f), (0, 0.3f, 1.9f)];
        // The cast cuts towards zero and gives the trees the numbers -23, 5, 23, -26 and 0, so a
        // new x changes a tree's number as well as its place.
        foreach (var (x, y, size) in trees)
            Country.Plant(at.At(x, y), season, TreeKind.Olive, size, (int)(x * 9));
        for (var i = 0; i < 11; i++)
            at.At(-3.6f + i * 0.72f, 3.7f + 0.1f * (i % 2), 0, 0.05f * i).Box(Rough, 0.7f, 0.42f, 0.34f + 0.1f * Noise.Hash(i, 3));
        if (!season.Snow) at.At(1.4f, 2.3f).Bench().Figure(new(Skin, Linen, Teal, Long: true), 0);
        Goat(at.At(-1.4f, 2.5f, 0, 1.4f), Linen);
        Goat(at.At(2.9f, 2.4f, 0, 2.8f), Brown);
    }

    public static void Beds(Model at, Season season)
    {
        for (var i = 0; i < 6; i++)
        {
            var bed = at.At(-2.5f + i % 3 * 2.5f, -1.9f + i / 3 * 3.2f).Box(Wood, 2.0f, 2.4f, 0.2f, Paints.Leaves(Palette.UmberLight.Tone(0.2f)));
            // In snow the condition fails at once for all beds but 2 and 3, which leaves the
            // others as bare earth. Plants start at 0.16, below the bed's top at 0.2, so they seem
            // rooted.
            for (var plant = 0; plant < 16 && (!season.Snow || i is 2 or 3); plant++)
                bed.At(-0.72f + plant % 4 * 0.48f, -0.9f + plant / 4 * 0.6f, 0.16f)
                    .Ball(Paints.Leaves(i == 4 ? Palette.Grades[3] : i == 1 ? season.Blossom : season.Crop(i).Tone(-0.08f)), 0.2f,
                        0.26f + 0.12f * (i % 3), 7);
        }
        at.At(2.7f, 3.5f).Basin(0.55f);
        at.At(0.1f, -0.2f).Dummy();
        at.People((-1.2f, 3.3f, 2.2f), (1.3f, -0.2f, 1.0f));
        Basket(at.At(-0.6f, 3.5f), Palette.Olive);
        Country.Plant(at.At(-3.5f, -3.7f), season, TreeKind.Fruit, 1.3f, 3);
    }

    public static void Vines(Model at, Season season)
    {
        if (season.Snow) Bonfire(at.At(-2.7f, 3.6f));
        var leaves = Paints.Leaves(season.Leaves.Tone(-0.04f), 0.16f);
        for (var row = 0; row < 4; row++)
        {
            var line = at.At(-0.2f, -3.0f + row * 1.75f);
            for (var i = 0; i < 6; i++)
            {
                line.Pole(Wood, new(-3 + i * 1.2f, 0, 0), new(-3 + i * 1.2f, 0, 1.25f), 0.06f);
                // Six posts have only five gaps, so the last post carries no vine. The vines stand
                // 0.6 past their post, half of the spacing of 1.2.
                if (i == 5) continue;
                line.At(-2.4f + i * 1.2f, 0, 0.5f).Box(leaves, 1.1f, 0.5f, 0.45f + 0.25f * Noise.Hash(i, row)).At(0, 0, 0.3f)
                    .Ball(leaves, 0.5f, 0.6f, 8);
                if (!season.Snow) line.At(-2.2f + i * 1.2f, 0.28f, 0.45f).Ball(Paints.Plain(Palette.Grades[3].Tone(-0.1f)), 0.12f, 0.34f, 6);
            }
        }
        for (var i = 0; i < 2; i++) at.At(1.6f + i * 1.0f, 3.6f).Lathe(Wood, 12, new(0.34f, 0), new(0.42f, 0.4f), new(0.34f, 0.8f), new(0, 0.82f));
        Basket(at.At(0.5f, 3.7f), Palette.Grades[3]);
        at.People((-0.8f, 3.4f, 2.3f), (1.5f, -0.3f, 0.2f));
    }

    public static void Hives(Model at, Season season)
    {
        if (season.Snow) Bonfire(at.At(0.7f, 1.1f));
        for (var i = 0; i < 6; i++)
        {
            var hive = at.At(-2.2f + i % 3 * 1.7f, -1.8f + i / 3 * 1.5f);
            hive.Box(Wood, 0.9f, 0.8f, 0.35f).At(0, 0, 0.35f).Lathe(Straw, 12, new(0.42f, 0), new(0.44f, 0.35f), new(0.3f, 0.75f), new(0, 0.95f))
                .At(0, 0.42f, 0.08f).Disc(DarkWood, 0.09f, 0.03f);
        }
        for (var i = 0; i < 80 && !season.Snow; i++)
        {
            // No flowers at the front, where they would seem to grow on the city's gate.
            float x = 7.4f * Noise.Hash(i, 1, 80) - 3.7f, y = 7.4f * Noise.Hash(i, 2, 80) - 3.7f;
            // Each place depends on the flower's own index alone, so leaving one out does not move
            // the others.
            if (x + y >= 1.8f) continue;
            var blossom = i % 3 == 0 ? season.Blossom : i % 3 == 1 ? Palette.Grades[3].Tone(0.2f) : Palette.Wheat;
            at.At(x, y).Bush(blossom, 0.11f + 0.08f * Noise.Hash(i, 3));
        }
        at.At(-1.2f, 1.2f, 0, 1.8f).Figure(new(Skin, Linen, Linen, Helmet: Straw, Arm: 1.6f, Long: true), 0);
        at.At(-3.6f, 1.0f, 0, 1).Fence(4.6f);
        Basket(at.At(-0.6f, 1.1f), Palette.Wheat);
        Country.Plant(at.At(2.9f, -2.5f), season, TreeKind.Fruit, 1.9f, 5);
    }
}
