/*
 * Models a baker's and a weaver's home for a given stage of growth. Baker and Weaver lay a court
 * on the plot and add house, tools and wares to it; nothing is returned, as the shapes land in the
 * model handed in. At yields a frame relative to the one it is called on, so yard keeps its origin
 * while a chain walks on from shape to shape. Comparisons and early returns need Growth to rise
 * from Humble through Grown and Splendid to Glorious.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>Homes of people who sell what they make downstairs.</summary>
public static class Shops
{
    public static void Baker(Model plot, Growth growth)
    {
        var size = 5.0f + 0.25f * (int)growth;
        var yard = plot.Court(size, size, growth == Growth.Humble ? Earth : Paving);
        // Glorious falls to the catch-all arm, so a further Growth value would silently get the
        // largest house.
        var (width, depth, height) = growth switch
        {
            Growth.Humble => (2.8f, 2.2f, 1.5f), Growth.Grown => (3.6f, 2.6f, 1.9f), Growth.Splendid => (3.8f, 2.7f, 2.9f), _ => (4.4f, 2.9f, 4.0f),
        };
        yard.At(-0.2f, -0.8f).House(Rose, width, depth, height, Roof);
        Oven(yard.At(-1.6f, 1.3f), growth == Growth.Humble ? 0.8f : 1);
        if (growth >= Growth.Grown) Counter(yard.At(0.8f, 0.55f), GoldStripes);
        // The house is centred on x -0.2, which puts its side wall at width / 2 - 0.2, or 1.7 for
        // Splendid. The turn of 1 sets the counter along that wall.
        if (growth >= Growth.Splendid) Counter(yard.At(width / 2 - 0.2f, -0.6f, 0, 1), RedStripes);
        if (growth == Growth.Glorious)
        {
            Oven(yard.At(-0.3f, 2.0f), 0.9f);
            var loaf = yard.At(0.9f, -0.8f, height + 0.9f).Box(White, 1.5f, 1.5f, 0.4f).At(0, 0, 0.4f);
            loaf.Dome(Brass, 0.82f, 0.62f).Box(Cream, 0.95f, 0.14f, 0.63f).Box(Cream, 0.14f, 0.95f, 0.63f);
            yard.People((1.2f, 2.1f, 2), (2.5f, 0.6f, 3), (0.4f, 2.3f, 1.6f));
        }
        yard.At(1.9f, 1.9f).Amphora();
    }

    static void Oven(Model at, float size) => at.At(0, 0, 0, 0, size).Dome(Sand, 0.7f, 0.9f).At(0, 0.6f).Arch(0.45f, 0.5f, Sand);

    /// <summary>Loaves on a board under striped cloth.</summary>
    static void Counter(Model at, Paint cloth)
    {
        at.Awning(cloth, 1.6f, 0.9f, 1.5f).At(0, 0.45f).Box(Wood, 1.4f, 0.4f, 0.55f);
        for (var i = 0; i < 4; i++) at.At(-0.5f + i * 0.34f, 0.45f, 0.52f).Ball(Paints.Plain(Wheat.Tone(-0.1f)), 0.16f, 0.2f, 8);
    }

    public static void Weaver(Model plot, Growth growth)
    {
        var size = 5.2f + 0.2f * (int)growth;
        var yard = plot.Court(size, size);
        yard.Garden(size);
        if (growth == Growth.Humble)
        {
            yard.At(-0.8f, -0.7f).House(Ochre, 2.6f, 2.4f, 1.5f, OldRoof);
            Line(yard.At(1.4f, 1.2f), 3, 1.5f);
            return;
        }
        var height = growth switch { Growth.Grown => 2.4f, Growth.Splendid => 3.0f, _ => 4.0f };
        yard.At(-0.9f, -0.6f).House(Ochre, 2.6f, 3.2f, height, OldRoof);
        yard.At(1.2f, -1.1f).House(Cream, 1.9f, 2.2f, height - 0.8f, SunRoof);
        Line(yard.At(1.4f, 1.2f), 3, 1.5f);
        if (growth == Growth.Grown) return;
        Line(yard.At(1.4f, 2.0f), 3, 1.3f);
        // The vat's outline climbs outside to 0.45, crosses the rim and drops inside to 0.4; the
        // dye starts at that height with the same radius of 0.28, so no gap shows.
        foreach (var (i, dye) in new[] { Countries[0], Aegean, Wheat }.Index())
            yard.At(-2.0f + i * 0.75f, 1.7f).Lathe(Wood, 10, new(0.3f, 0), new(0.34f, 0.45f), new(0.28f, 0.45f), new(0.28f, 0.4f)).At(0, 0, 0.4f)
                .Lathe(Paints.Plain(dye), 10, new(0.28f, 0), new(0, 0.01f));
        if (growth == Growth.Splendid) return;
        // The front wall is at -0.6 + 3.2 / 2 = 1.0, so y 1.08 hangs the cloths just before it;
        // their tops reach 1.35 + 2.6 = 3.95, under the wall's 4.0.
        foreach (var (i, cloth) in new[] { Crimson, Gold, Teal, Linen }.Index())
            yard.At(-1.85f + i * 0.64f, 1.08f, 1.35f).Panel(cloth, 0.05f, new(-0.27f, 0), new(0.27f, 0), new(0.27f, 2.6f), new(-0.27f, 2.6f));
        yard.People((0.2f, 2.2f, 2), (-1.2f, 2.3f, 2.4f));
    }

    static void Line(Model at, int cloths, float height)
    {
        foreach (var x in Both(0.9f)) at.Pole(Wood, new(x, 0, 0), new(x, 0, height), 0.05f);
        at.Pole(Linen, new(-0.9f, 0, height - 0.05f), new(0.9f, 0, height - 0.05f), 0.025f);
        // Cloths are 1 high and start at height - 1.05, so they end at the cord. Three sit at
        // -0.6, 0 and 0.6; a fourth would land at 1.2, beyond the pole at 0.9.
        for (var i = 0; i < cloths; i++)
            at.At(-0.6f + i * 0.6f, 0, height - 1.05f)
                .Panel(i == 0 ? Crimson : i == 1 ? Teal : Gold, 0.03f, new(-0.24f, 0), new(0.24f, 0), new(0.24f, 1), new(-0.24f, 1));
    }
}
