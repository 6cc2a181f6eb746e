/*
 * Draws a potter's yard whose parts change with growth: the kiln swells by one scale factor, the
 * rows of jars go from one to three, and the shed gives way to a workshop at Glorious. Build
 * places them all, and Kiln, Shed and Workshop draw only from the place they are given. Sign draws
 * the giant jars of Splendid and Glorious.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The pottery: a kiln and a wheel, a roof for the potters, more jars, and a workshop between two giant ones.</summary>
public static class Pottery
{
    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(7, 7, Earth);
        Kiln(court.At(-1.5f, -1.3f, 0, 0, growth switch { Growth.Humble => 0.66f, Growth.Grown => 0.84f, Growth.Splendid => 1, _ => 1.16f }));
        if (growth == Growth.Glorious) Workshop(court.At(1.9f, -1.8f));
        else Shed(court.At(1.9f, -1.8f), growth);
        var rows = growth switch { Growth.Humble => 1, Growth.Grown => 2, _ => 3 };
        // Five jars to a row: i = 7 stands in column 2 of row 1, both counted from 0. Noise.Hash
        // varies the size by index.
        for (var i = 0; i < 5 * rows; i++)
            court.At(-2.9f + i % 5 * 0.55f, 1.8f + i / 5 * 0.5f).Amphora(0.72f + 0.2f * Noise.Hash(i, 1), i % 4 == 1 ? Rose : i % 7 == 3 ? Teal : Clay);
        if (growth == Growth.Splendid) Sign(court.At(2.3f, 2.1f), Clay, 2.3f);
        if (growth == Growth.Glorious) foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.6f, 2.8f), (2.8f, 1.0f)])
        {
            court.At(x, y).Box(White, 1.3f, 1.3f, 0.4f);
            Sign(court.At(x, y, 0.4f), Gold, 2.6f);
        }
        court.At(0.8f, 1.0f).Lathe(Wood, 12, new(0.4f, 0), new(0.4f, 0.45f), new(0, 0.45f)).At(0, 0, 0.45f).Amphora(0.45f);
        court.At(0.8f, 1.6f, 0, 2).Figure(new(Skin, Ochre, BronzeDark), 0);
    }

    static void Kiln(Model kiln)
    {
        kiln.Lathe(Rough, 20, new(1.75f, 0), new(1.75f, 0.8f), new(1.55f, 0.85f)).At(0, 0, 0.8f)
            .Dome(HotBrick, 1.55f, 1.9f);
        // Starts at 2.5, below the dome's top at 0.8 + 1.9 = 2.7, so no gap shows. The last two
        // points turn inwards and down, which leaves the chimney's mouth hollow.
        kiln.At(0, 0, 2.5f).Lathe(Rough, 10, new(0.42f, 0), new(0.34f, 0.9f), new(0.24f, 0.9f), new(0.2f, 0.7f));
        kiln.At(0, 1.35f).Box(Rough, 1.4f, 0.9f, 1.3f).At(0, 0.45f).Arch(0.85f, 1.0f, Rough).At(0, 0.1f, 0.02f).Disc(Flame, 0.3f, 0.05f)
            .At(0, 0.06f).Disc(Ember, 0.18f, 0.05f);
    }

    static void Shed(Model shed, Growth growth)
    {
        shed.At(0, 0.6f).Box(Wood, 2.3f, 0.45f, 0.6f);
        for (var i = 0; i < 5; i++) shed.At(-0.9f + i * 0.45f, 0.6f, 0.6f).Amphora(0.5f, i % 2 == 0 ? Clay : Teal);
        // The room's front is at -0.5 + 0.9 = 0.4, where the windows and awning go. The return
        // keeps the open posts and their roof for the lesser growths.
        if (growth == Growth.Splendid)
        {
            shed.At(0, -0.5f).Box(Rose, 2.9f, 1.8f, 3.0f).At(0, 0, 3.0f).Gable(2.9f, 1.8f, 0.95f, Roof, Rose);
            shed.At(0, 0.4f, 1.9f).Windows(3, 2.7f).At(1.45f, -0.9f, 0, 1).Windows(2, 1.6f);
            shed.At(0, 0.4f).Awning(GoldStripes, 2.8f, 1.1f, 1.7f);
            return;
        }
        if (growth == Growth.Grown) shed.At(0, -0.6f).Box(Rose, 2.6f, 1.4f, 1.8f);
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, 0, 1.2f])
            foreach (var y in Both(1.1f)) shed.Pole(Wood, new(x, y, 0), new(x, y, 1.7f), 0.08f);
        shed.At(0, 0.1f, 1.75f).Gable(2.7f, 2.8f, 0.95f, growth == Growth.Humble ? Straw : Roof, growth == Growth.Humble ? Wood : Rose);
    }

    static void Workshop(Model shop)
    {
        shop.At(0, -0.2f).Box(Rose, 2.8f, 2.6f, 3.4f).At(0, 0, 3.4f).Hip(2.8f, 2.6f, 1.1f);
        shop.At(0, 1.1f).Arcade(2, 2.6f, 1.4f).At(0, 0, 2.0f).Windows(3, 2.5f, 0.42f, 0.8f);
        shop.At(1.4f, -0.2f, 0, 1).Arcade(2, 2.4f, 1.4f).At(0, 0, 2.0f).Windows(3, 2.4f, 0.42f, 0.8f);
        shop.At(0, -0.2f, 1.75f).Box(White, 3.0f, 2.8f, 0.14f);
        shop.At(0, -0.2f, 4.5f).Amphora(1.1f, Teal);
    }

    /// <summary>A jar as high as two men, which tells from afar what is sold here.</summary>
    static void Sign(Model at, Paint clay, float height)
    {
        // Place and radius are shares of the height, so the band fits the jar at any size: a
        // height of 2.3 puts it at 1.0 with a radius of 0.7. If Amphora's shape changes, these
        // shares must follow.
        at.Amphora(height, clay).At(0, 0, height * 0.435f).Lathe(Teal, 12, new(height * 0.304f, 0), new(height * 0.304f, 0.2f));
        if (clay == Gold) at.At(0, 0, height * 0.57f).Lathe(Crimson, 12, new(height * 0.3f, 0), new(height * 0.285f, 0.16f));
    }
}
