/*
 * Gathers the builders for plots that are not built on and a few props made of simple solids.
 * CityKit walks through All and renders each entry once per season, with the last season framed
 * apart; the actual scenes are built in Gardens, Meadows and Errands. The other methods add their
 * shapes to the Model they are given, around its origin.
 */
using SkiaSharp;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City;

/// <summary>What the neighbours make of a plot until somebody builds there. Grass and paths are the land's own.</summary>
public static class Commons
{
    /// <summary>
    /// The key becomes the middle of the sprite name, as in "plot_Goats_" and the season.
    /// Plan.Commons must use the same keys, because CityKit.Describe builds its names from them.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<Model, Season>> All = new Dictionary<string, Action<Model, Season>>
    {
        ["Orchard"] = Gardens.Orchard, ["Olives"] = Gardens.Olives, ["Beds"] = Gardens.Beds, ["Vines"] = Gardens.Vines, ["Hives"] = Gardens.Hives,
        ["Goats"] = Meadows.Goats, ["Horses"] = Meadows.Horses, ["Pond"] = Meadows.Pond, ["Shade"] = Meadows.Shade, ["Ball"] = Meadows.Ball,
        ["Stalls"] = Errands.Stalls, ["Washing"] = Errands.Washing, ["Camp"] = Errands.Camp, ["Nets"] = Errands.Nets,
    };

    public static readonly Paint Sandy = Paints.Leaves(Palette.Sandstone.Tone(0.3f), 0.4f), Brown = Paints.Plain(Palette.BronzeShade.Tone(-0.1f));

    /// <summary>The neighbours have left: levelled sand between pegs, the first stones, and a board that says so.</summary>
    public static void Free(Model at)
    {
        at.Box(Grey, 7.4f, 7.4f, 0.1f, Sandy);
        var ground = at.At(0, 0, 0.1f);
        // Three lines, each laid once as it is and once a quarter turned, make a grid.
        foreach (var line in (ReadOnlySpan<float>)[-2.6f, 0.6f, 2.6f])
            foreach (var turn in (ReadOnlySpan<float>)[0, 1]) ground.At(0, 0, 0, turn).At(0, line).Box(Linen, 5.3f, 0.07f, 0.02f);
        foreach (var x in Both(3.2f))
            foreach (var y in Both(3.2f))
            {
                ground.At(x, y).Banner(Crimson, 2.1f);
                ground.Pole(Linen, new(x, y, 0.5f), new(-x, y, 0.5f), 0.02f).Pole(Linen, new(x, y, 0.5f), new(x, -y, 0.5f), 0.02f);
            }
        // Stones 0 to 5 lie in two rows of three. For 6 and 7 the row wraps to 0 and the height is
        // 0.36, one stone, so they rest on stones 0 and 1.
        for (var i = 0; i < 8; i++)
            ground.At(1.2f + i % 3 * 0.75f, -1.9f + i / 3 % 2 * 0.5f, i > 5 ? 0.36f : 0, 0.05f * i).Box(White, 0.66f, 0.44f, 0.36f);
        // Each plank lies 0.16 above the last, just over its thickness, and is 0.08 narrower.
        for (var i = 0; i < 4; i++) ground.At(-1.7f + i % 2 * 0.1f, -1.5f, i * 0.16f, 0.06f * i).Box(Wood, 2.0f, 0.5f - 0.08f * i, 0.15f);
        Slots.Free(ground.At(-0.6f, 1.2f, 0, 0, 1.3f));
        ground.At(1.7f, 1.6f, 0, 1.2f).Figure(new(Skin, Linen, Crimson, Arm: 1.6f, Long: true), 0);
    }

    /// <summary>Where the neighbours warm their hands in winter.</summary>
    public static void Bonfire(Model at)
    {
        // Five logs at 0.8 quarter turns make up one full circle, all leaning to the middle.
        for (var i = 0; i < 5; i++) at.At(0, 0, 0, i * 0.8f).Pole(DarkWood, new(0, 0.55f, 0.08f), new(0, 0.05f, 0.35f), 0.08f);
        at.At(0, 0, 0.08f).Fire(0.34f);
        at.People((-0.95f, 0.1f, 1), (0.1f, -0.95f, 0), (0.9f, 0.35f, 3));
    }

    public static void Basket(Model at, SKColor goods)
    {
        at.Lathe(Straw, 9, new(0.2f, 0), new(0.27f, 0.3f), new(0, 0.28f));
        // Remainder and quotient by 2 place the four pieces in a square, 0.1 either side of the
        // middle.
        for (var i = 0; i < 4; i++)
            at.At(i % 2 * 0.2f - 0.1f, i / 2 * 0.2f - 0.1f, 0.2f).Ball(Paints.Plain(goods.Tone(0.1f * (i % 3 - 1))), 0.12f, 0.22f, 6);
    }

    public static void Goat(Model at, Paint coat)
    {
        at.Beast(coat, DarkWood, 0.1f, 0.66f);
        // The horns spread from 0.04 at the root to 0.088 at the tip.
        foreach (var x in Both(0.04f)) at.Pole(Brown, new(x, 0.42f, 0.9f), new(x * 2.2f, 0.26f, 1.04f), 0.022f);
    }
}
