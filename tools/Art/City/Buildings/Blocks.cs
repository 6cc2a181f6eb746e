/*
 * Builds two kinds of stacked homes, each from its own public method that takes a plot and a stage
 * of growth. Terrace shrinks every storey and puts a Balcony on the roof left open below, while
 * Tenement keeps one upright block over an arcade. In both the number behind Growth sets how many
 * floors are stacked, up to a limit, so renumbering that enum changes the buildings.
 */
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>Homes for several families, stacked.</summary>
public static class Blocks
{
    /// <summary>Each floor leaves room for a garden on the one below.</summary>
    public static void Terrace(Model plot, Growth growth)
    {
        const float Floor = 1.4f;
        var isGlorious = growth == Growth.Glorious;
        var size = isGlorious ? 6 : 5.3f;
        var yard = plot.Court(size, size);
        var floors = Math.Min((int)growth + 1, 3);
        var wall = isGlorious ? Ashlar : Cream;
        var (width, depth) = isGlorious ? (5.2f, 4.6f) : (4.2f, 3.6f);
        var block = yard.At(-0.2f, -0.4f);
        block.Box(Grey, width + 0.1f, depth + 0.1f, 0.3f);
        for (var floor = 0; floor < floors; floor++)
        {
            // Each storey loses this much in width and depth and shifts back and left by nearly
            // half of it, so the back edges stay almost flush and the terrace opens at the front
            // and right. On floor 1 of the smaller block the right edge moves from 2.1 to 1.365,
            // the left only from -2.1 to -2.085.
            var step = floor * (isGlorious ? 1.1f : 0.75f);
            var w = width - step;
            var d = depth - step;
            var storey = block.At(-step * 0.48f, -step * 0.48f, floor * Floor).Box(floor % 2 == 0 ? wall : Rose, w, d, Floor, Paving);
            if (isGlorious && floor == 0) storey.At(0, d / 2).Arcade(5, w * 0.96f, 1.1f);
            else if (floor == 0) storey.At(-w * 0.25f, d / 2).Door(0.62f, 1.1f, Teal).At(w * 0.48f, 0, 0.5f).Windows(2, w * 0.5f);
            else storey.At(0, d / 2, 0.4f).Windows(3, w * 0.92f);
            // Whole-number division: floors 0 and 1 get three windows, floor 2 gets two.
            storey.At(w / 2, 0, 0.5f, 1).Windows(3 - floor / 2, d * 0.9f);
            if (floor == floors - 1) storey.At(0, 0, Floor).Hip(w, d, 0.75f, growth == Growth.Humble ? SunRoof : OldRoof);
            else Balcony(storey.At(0, 0, Floor), w, d);
        }
        if (growth < Growth.Splendid) yard.Garden(size);
        else yard.At(0.6f, size / 2 - 0.45f).Flowers(3.0f, Terracotta).At(-2.6f, 0).Statue(isGlorious ? Gold : Brass, 0.6f);
        if (!isGlorious) return;
        block.At(1.3f, 1.2f, Floor).Awning(GoldStripes, 1.5f, 0.8f, 1.2f);
        // Counts on Glorious having three floors: 4.2 for the storeys and 0.85 to clear the roof.
        block.At(-1.1f, -1.1f, 3 * Floor + 0.85f).Statue(Gold, 0.55f);
    }

    /// <summary>A railing along the two visible edges and pots behind it.</summary>
    static void Balcony(Model roof, float width, float depth)
    {
        // The front row reaches the right corner, so the side row divides by four but stops after
        // four pots, leaving that corner to the front row.
        roof.At(0, depth / 2 - 0.05f).Box(White, width, 0.1f, 0.26f);
        roof.At(width / 2 - 0.05f, 0).Box(White, 0.1f, depth, 0.26f);
        for (var i = 0; i < 5; i++)
            roof.At(-width / 2 + 0.35f + i * (width - 0.6f) / 4, depth / 2 - 0.25f, 0.1f).Bush(i % 2 == 0 ? Terracotta.Tone(0.1f) : OliveShade, 0.2f);
        for (var i = 0; i < 4; i++)
            roof.At(width / 2 - 0.25f, -depth / 2 + 0.35f + i * (depth - 0.9f) / 4, 0.1f).Bush(i % 2 == 0 ? Olive : Wheat, 0.2f);
    }

    public static void Tenement(Model plot, Growth growth)
    {
        const float Floor = 1.25f;
        var yard = plot.Court(5.4f, 5.4f);
        var block = yard.At(-0.1f, -0.4f);
        var floors = Math.Min((int)growth, 2);
        // The arcaded base is 1.5 high. With no floors the rose box is only a 0.1 band, and the
        // roof sits straight on it.
        block.Box(Grey, 4.2f, 3.8f, 1.5f).At(0, 0, 1.5f).Box(Rose, 4.0f, 3.6f, floors * Floor + 0.1f).At(0, 0, floors * Floor + 0.1f)
            .Hip(4.0f, 3.6f, 1.0f);
        block.At(0, 1.9f).Arcade(4, 4, 1.2f);
        block.At(2.1f, 0, 0, 1).Arcade(3, 3.4f, 1.2f);
        for (var floor = 0; floor < floors; floor++)
        {
            block.At(0, 1.8f, 1.85f + floor * Floor).Windows(4, 3.8f, 0.4f, 0.6f);
            block.At(2.0f, 0, 1.85f + floor * Floor, 1).Windows(3, 3.4f, 0.4f, 0.6f);
            // Ledges and their pots begin one floor up; the lowest windows have none.
            if (floor == 0) continue;
            block.At(0, 1.95f, 1.5f + floor * Floor).Box(Wood, 3.9f, 0.45f, 0.08f);
            for (var i = 0; i < 5; i++) block.At(-1.7f + i * 0.85f, 2.05f, 1.58f + floor * Floor).Bush(i % 2 == 0 ? Terracotta : OliveShade, 0.17f);
        }
        block.At(-0.9f, 1.95f).Awning(TealStripes, 1.7f, 0.75f, 1.4f);
        if (growth < Growth.Glorious) return;
        block.At(1.1f, 1.95f).Awning(GoldStripes, 1.7f, 0.75f, 1.4f);
        // Starts 0.45 above the foot of the main roof, so the loft's walls rise out of the slopes
        // instead of standing on the peak.
        var loft = block.At(0, 0, 1.5f + floors * Floor + 0.55f);
        loft.Box(Cream, 2.0f, 2.0f, 1.3f).At(0, 1.0f, 0.3f).Arcade(3, 1.9f, 0.75f);
        loft.At(1.0f, 0, 0.3f, 1).Arcade(3, 1.9f, 0.75f);
        loft.At(0, 0, 1.3f).Hip(2.0f, 2.0f, 0.7f, BlueRoof).At(0, 0, 0.75f).Ball(Gold, 0.16f, 0.5f);
    }
}
