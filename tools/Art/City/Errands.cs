/*
 * Builds open-air scenes on a plot out of simple solids. Each method gets the plot's Model, whose
 * At gives a new place relative to the one it is called on; shape calls hand a place back, so
 * offsets along a chain add up. The fourth number of At is a turn in quarter circles, the fifth a
 * scale. The methods share no state and do not call one another, and the season only swaps or
 * drops single pieces.
 */
using static Tamberlow.Art.City.Commons;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City;

/// <summary>Plots on which people are busy with something that needs no house.</summary>
public static class Errands
{
    public static void Stalls(Model at, Season season)
    {
        if (season.Snow) Bonfire(at.At(0.2f, -2.4f));
        at.At(-0.2f, 0.9f).Box(Sandy, 7.0f, 5.2f, 0.03f);
        at.At(-1.9f, 0.8f).Stall(RedStripes, season.Snow ? Palette.Wheat : Palette.Terracotta);
        at.At(1.2f, 0.9f).Stall(GoldStripes, Palette.Olive);
        // The beast's offset counts from the turned and shrunken cart, so moving the cart takes
        // the animal along.
        at.At(-2.4f, -2.4f, 0, 0.7f).Cart(0.1f).At(-0.1f, 1.5f).Beast(Brown, DarkWood, 0.1f, 1.05f);
        for (var i = 0; i < 4; i++) Basket(at.At(-2.8f + i * 0.6f, 2.6f), i % 2 == 0 ? Palette.Wheat : Palette.Grades[3]);
        at.At(2.7f, 2.7f).Amphora(0.8f).At(-0.5f, 0.2f).Amphora(0.7f).At(-0.4f, -0.2f).Sack();
        at.People((-1.6f, 2.2f, 2), (-0.7f, 2.9f, 0.6f), (1.0f, 2.3f, 2.2f), (1.7f, 2.5f, 1.7f), (3.0f, 0.9f, 0.2f));
        Country.Plant(at.At(2.6f, -2.6f), season, TreeKind.Olive, 1.9f, 6);
    }

    public static void Washing(Model at, Season season)
    {
        at.At(0.3f, 0.9f).Box(White, 4.2f, 1.7f, 0.45f).At(0, 0, 0.45f).Box(Water, 3.8f, 1.3f, 0.01f);
        at.At(-2.1f, 0.9f).Box(White, 0.5f, 1.9f, 1.3f).At(0.25f, 0, 0.8f, 1).Disc(Gold, 0.16f, 0.1f);
        Paint[] cloths = [Crimson, Linen, Teal, Gold, RedStripes, Rose];
        for (var line = 0; line < 2; line++)
        {
            var y = -2.9f + line * 1.8f;
            foreach (var x in Both(3.1f)) at.Pole(Wood, new(x, y, 0), new(x, y, 1.9f), 0.07f);
            at.Pole(Linen, new(-3.1f, y, 1.8f), new(3.1f, y, 1.8f), 0.025f);
            for (var i = 0; i < 6; i++)
            {
                // Each panel starts at 1.8 minus its length, so long cloths (1.1) and short ones
                // (0.9) both meet the rope at 1.8. They are 0.8 wide and 1.0 apart, which leaves
                // gaps of 0.2; the second line begins two colours later, with Teal.
                var length = 1.1f - 0.2f * (i % 2);
                at.At(-2.5f + i, y, 1.8f - length)
                    .Panel(cloths[(i + line * 2) % cloths.Length], 0.03f, new(-0.4f, 0), new(0.4f, 0), new(0.4f, length), new(-0.4f, length));
            }
        }
        at.People((-0.8f, 2.2f, 2), (0.6f, 2.2f, 2), (1.9f, 2.2f, 2), (1.4f, -0.5f, 0));
        for (var i = 0; i < 3; i++) Basket(at.At(-1.6f + i * 2.0f, 3.0f), i == 1 ? Palette.Marble : Palette.Countries[0]);
        Country.Plant(at.At(3.4f, 2.9f), season, TreeKind.Fruit, 1.2f, 8);
    }

    /// <summary>Travellers rest here for a night, and their donkeys too.</summary>
    public static void Camp(Model at, Season season)
    {
        foreach (var (x, y, turn, cloth) in new (float, float, float, Paint)[] { (-2.2f, -1.3f, 0, TealStripes), (1.3f, -2.3f, 0.2f, RedStripes) })
        {
            var tent = at.At(x, y, 0, turn, 1.2f);
            tent.Box(Linen, 1.7f, 1.7f, 0.8f).At(0, 0, 0.8f).Roof(cloth, cloth, 2.1f, 2.1f, 1.1f, 0).At(0, 0, 1.05f).Ball(Gold, 0.12f, 0.3f);
            // Hangs at 0.86, just outside the wall at 1.7 / 2 = 0.85; in one plane the two would
            // compete for the same pixels.
            tent.At(0, 0.86f).Panel(Paints.Recess(0.8f), 0.02f, new(-0.4f, 0), new(0.4f, 0), new(0, 0.8f));
        }
        at.At(0.3f, 1.3f).Fire(0.3f).Pole(DarkWood, new(-0.4f, 0, 0.1f), new(0.4f, 0.1f, 0.1f), 0.1f)
            .Pole(DarkWood, new(0, -0.4f, 0.1f), new(0.1f, 0.4f, 0.1f), 0.1f);
        at.People((-0.9f, 1.2f, 1), (0.5f, 2.6f, 2), (1.5f, 1.3f, 3));
        at.At(3.0f, 0.6f, 0, 0.5f).Beast(Paints.Plain(Palette.MarbleShade.Tone(-0.25f)), DarkWood, 0.1f, 1.1f).At(0, 0, 0.72f)
            .Box(Crimson, 0.56f, 0.5f, 0.25f);
        at.At(2.7f, 2.7f, 0, 3.4f).Beast(Brown, DarkWood, 0.4f, 1.05f);
        at.At(-2.6f, 2.4f).Sack().At(0.6f, 0.1f).Sack(0.26f).At(-0.3f, 0.6f).Amphora(0.7f).At(0.7f, 0.1f).Crate(0.5f);
        Country.Plant(at.At(3.3f, -3.2f), season, TreeKind.Olive, 1.5f, 3);
    }

    public static void Nets(Model at, Season season)
    {
        at.Box(Sandy, 8.2f, 6.2f, 0.05f);
        at.At(-1.8f, 0.9f, 0.05f, 0.8f, 0.9f).Hull();
        for (var post = 0; post < 4; post++) at.Pole(Wood, new(-2.8f + post * 1.7f, -1.7f, 0), new(-2.8f + post * 1.7f, -1.7f, 1.6f), 0.08f);
        // Nets are centred at -1.95, -0.25 and 1.45, midway between posts 1.7 apart, and reach
        // 0.85 to either side, so they end on the posts. The lower edge sags to 0.45 in the
        // middle; the upper edge at 1.55 stays under the post tops at 1.6.
        for (var i = 0; i < 3; i++)
            at.At(-1.95f + i * 1.7f, -1.7f, 0.45f)
                .Panel(Paints.Stripes(Palette.Sandstone, Palette.BronzeShade, 0.07f), 0.03f, new(-0.85f, 0.4f), new(0, 0), new(0.85f, 0.4f),
                new(0.85f, 1.1f), new(-0.85f, 1.1f));
        for (var i = 0; i < 3; i++) Basket(at.At(1.4f + i * 0.7f, 1.6f + i % 2 * 0.4f), Palette.AegeanLight);
        at.People((0.6f, 0.9f, 1.2f), (2.6f, 0.6f, 3.2f));
        at.At(3.2f, -2.3f).Lathe(Wood, 10, new(0.3f, 0), new(0.36f, 0.5f), new(0, 0.52f));
        if (!season.Snow) at.Palm(-3.6f, -2.6f, 2.8f);
    }
}
