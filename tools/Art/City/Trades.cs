/*
 * Draws five places of trade, each by one method that fills the plot it is given and returns
 * nothing. Most lay a Court first and place everything from it; Harbor builds a raised quay
 * instead. Buildings stand towards negative y, goods and people towards positive y, where they are
 * not hidden. Parts are stacked by hand: the height given to At repeats the height of the part
 * below, so the two must be changed together. The fourth number given to At turns the place, in
 * quarter turns.
 */
using SkiaSharp;
using static Tamberlow.Art.City.Figures;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City;

/// <summary>Where the city stores, makes, buys and ships its goods.</summary>
public static class Trades
{
    public static void Storehouse(Model plot)
    {
        var court = plot.Court(7.4f, 7.4f, Earth);
        for (var i = 0; i < 3; i++)
        {
            // The aisles are 2.2 apart and 2.16 wide, which leaves a thin gap between them; the
            // buttresses at 1.1 stand right on it.
            var aisle = court.At(-2.2f + i * 2.2f, -0.9f);
            aisle.Box(Sand, 2.16f, 4.6f, 2.0f).At(0, 0, 2.0f).GableFront(1.9f, 4.6f, 1.0f, i == 1 ? SunRoof : OldRoof, Ochre);
            aisle.At(0, 2.3f).Arch(1.1f, 1.55f).At(0, 0.15f, 2.35f).Disc(DarkWood, 0.2f, 0.06f);
            aisle.At(1.1f, 2.4f).Box(Rough, 0.3f, 0.4f, 1.9f);
        }
        for (var i = 0; i < 3; i++) court.At(3.3f, -2.3f + i * 1.5f).Box(Rough, 0.35f, 0.35f, 1.6f);
        for (var i = 0; i < 9; i++) court.At(-3.1f + i % 3 * 0.5f, 2.2f + i / 3 * 0.42f).Sack(0.26f);
        // A second layer of four, moved by about half a sack to lie in the hollows of the nine
        // below. A sack is 0.442 high, so at 0.4 they sink in a little.
        for (var i = 0; i < 4; i++) court.At(-2.9f + i % 2 * 0.5f, 2.4f + i / 2 * 0.4f, 0.4f).Sack(0.26f);
        for (var i = 0; i < 8; i++) court.At(-0.5f + i % 4 * 0.42f, 2.4f + i / 4 * 0.45f).Amphora(0.85f);
        // The fifth crate falls on the x and y of the first and is lifted by 0.47, the height of a
        // default crate.
        for (var i = 0; i < 5; i++) court.At(2.0f + i % 2 * 0.62f, 2.1f + i / 2 % 2 * 0.62f, i == 4 ? 0.47f : 0).Crate();
        court.Pole(Wood, new(3.3f, 3.1f, 0), new(3.0f, 2.7f, 3.0f), 0.08f).Pole(Wood, new(2.6f, 3.2f, 0), new(3.0f, 2.7f, 3.0f), 0.08f)
            .Pole(Wood, new(3.0f, 2.7f, 3.0f), new(1.7f, 3.1f, 3.5f), 0.07f).Pole(Linen, new(1.7f, 3.1f, 3.5f), new(1.7f, 3.1f, 1.9f), 0.025f)
            .At(1.7f, 3.1f, 1.5f).Crate(0.5f);
    }

    public static void Market(Model plot)
    {
        var court = plot.Court(8, 8);
        court.At(0, -3.1f).Box(Cream, 7.6f, 1.4f, 2.2f).At(0, 0, 2.2f).Gable(7.6f, 1.4f, 0.7f, SunRoof);
        court.At(0, -2.4f).Arcade(6, 7.2f, 1.7f);
        court.At(-3.1f, 0.2f).Box(Cream, 1.4f, 5.4f, 2.2f).At(0, 0, 2.2f).GableFront(1.4f, 5.4f, 0.7f, SunRoof);
        court.At(-2.4f, 0.2f, 0, 1).Arcade(4, 5.0f, 1.7f);
        var round = court.At(0.4f, 0.2f);
        round.Lathe(White, 22, new(1.5f, 0), new(1.5f, 0.25f), new(0, 0.25f));
        // Half a quarter turn for each of eight columns makes the full circle. The division must
        // stay in floats, or the columns would fall together in pairs. They end at 0.25 + 1.9 =
        // 2.15, where the ring of the roof begins.
        for (var i = 0; i < 8; i++) round.At(0, 0, 0.25f, i / 2f + 0.25f).At(0, 1.2f).Column(1.9f, 0.12f);
        round.At(0, 0, 0.25f).Fountain(0.75f);
        round.At(0, 0, 2.15f).Lathe(White, 22, new(1.42f, 0), new(1.5f, 0.2f)).At(0, 0, 0.2f).Lathe(Roof, 22, new(1.65f, 0), new(0, 1.15f))
            .At(0, 0, 1.1f).Ball(Gold, 0.18f, 0.36f);
        court.At(-1.6f, 2.6f).Stall(RedStripes, Terracotta);
        court.At(0.9f, 2.9f).Stall(GoldStripes, Olive);
        court.At(3.0f, 1.9f, 0, 1).Stall(TealStripes, Wheat);
        court.At(3.0f, -0.7f, 0, 1).Stall(RedStripes, Grades[3]);
        // Remainders by 2 and 3 vary the clothes, and with copies the shared Citizen, so it stays
        // as it was.
        for (var i = 0; i < 5; i++)
            court.At(-0.6f + i * 0.75f, 3.55f - i % 2 * 0.3f, 0, i * 0.8f)
                .Figure(Citizen with { Tunic = i % 2 == 0 ? Linen : Ochre, Cloak = i % 3 == 0 ? Crimson : Teal, Long = i % 2 == 0 }, i * 0.3f);
        for (var i = 0; i < 3; i++) court.At(-3.4f + i * 0.4f, 3.6f).Amphora(0.7f);
    }

    public static void Trading(Model plot)
    {
        var court = plot.Court(8, 8, Earth);
        court.At(0, -3.1f).Box(Ochre, 7.4f, 1.5f, 2.3f).At(0, 0, 2.3f).Battlements(Ochre, 7.4f, 1.5f, 0.28f);
        court.At(0, -2.35f).Arcade(6, 7, 1.75f, Rose);
        court.At(-3.1f, 0.4f).Box(Ochre, 1.5f, 5.5f, 2.3f).At(0, 0, 2.3f).Battlements(Ochre, 1.5f, 5.5f, 0.28f);
        court.At(-2.35f, 0.4f, 0, 1).Arcade(4, 5, 1.75f, Rose);
        court.At(-3.1f, -3.1f, 2.3f).Box(Ochre, 1.5f, 1.5f, 1.4f).At(0, 0, 1.4f).Dome(Teal, 0.78f, 0.95f).At(0, 0, 0.9f).Ball(Gold, 0.14f, 0.4f);
        court.At(3.0f, -3.1f, 2.3f).Box(Ochre, 1.4f, 1.5f, 0.9f).At(0, 0, 0.9f).Dome(Teal, 0.74f, 0.9f).At(0, 0, 0.85f).Ball(Gold, 0.14f, 0.4f);
        foreach (var (x, y, cloth) in (ReadOnlySpan<(float, float, Paint)>)[(-0.9f, -0.7f, GoldStripes), (2.3f, -0.5f, TealStripes)])
        {
            var tent = court.At(x, y);
            tent.Box(Linen, 1.7f, 1.7f, 0.95f).At(0, 0, 0.95f).Roof(cloth, cloth, 2.1f, 2.1f, 1.15f, 0).At(0, 0, 1.1f).Ball(Gold, 0.12f, 0.3f);
            // The wall of the tent ends at 0.85; 0.01 more keeps the opening in front of it.
            tent.At(0, 0.86f).Panel(Paints.Recess(0.9f), 0.02f, new(-0.4f, 0), new(0.4f, 0), new(0, 0.9f));
        }
        for (var i = 0; i < 3; i++)
            court.At(-1.5f + i * 1.3f, 2.5f).Box(i == 1 ? TealStripes : i == 0 ? RedStripes : GoldStripes, 0.95f, 1.5f, 0.06f);
        court.At(2.7f, 2.0f, 0, 0.6f).Beast(Paints.Plain(Sandstone), DarkWood, 0.1f, 1.25f).At(0, 0, 0.85f).Box(Crimson, 0.6f, 0.6f, 0.25f);
        court.At(3.1f, 3.2f, 0, 0.4f).Beast(Paints.Plain(MarbleShade.Tone(-0.25f)), DarkWood, 0.4f, 1.1f).At(0, 0, 0.8f).Box(Gold, 0.55f, 0.6f, 0.3f);
        // The offsets add up along the chain: the second jar stands at (-1.1, 2.7), the crate at
        // (-0.1, 2.4) and the sack at (1.2, 2.6).
        court.At(-1.4f, 2.2f).Amphora().At(0.3f, 0.5f).Amphora(0.5f, Teal).At(1.0f, -0.3f).Crate(0.45f).At(1.3f, 0.2f).Sack(0.22f);
        // The second figure is placed from the first and inherits its turn, so it ends up at 3.3
        // quarter turns.
        court.At(1.5f, 3.3f, 0, 0.3f).Figure(new(Skin, Gold, Crimson, Helmet: Linen, Long: true), 0).At(-1.7f, 0.1f, 0, 3)
            .Figure(new(Skin, Teal, Ochre, Helmet: Crimson, Long: true), 0);
        // Both positions count from the court, as Palm returns the place it was given.
        court.Palm(-3.2f, 3.5f, 3.0f).Palm(0.8f, 0.9f, 2.6f);
    }

    public static void Harbor(Model plot)
    {
        plot.Box(Rough, 8.6f, 6.6f, 0.45f, Paving);
        var quay = plot.At(0, 0, 0.45f);
        var tower = quay.At(-2.7f, -1.6f);
        tower.Box(Rough, 2.6f, 2.6f, 1.0f).At(0, 1.3f).Door(0.7f, 0.85f, Teal);
        tower.At(0, 0, 1.0f).Lathe(Ashlar, 16, new(1.05f, 0), new(0.78f, 3.6f), new(1.05f, 3.75f), new(1.05f, 3.95f), new(0, 3.95f));
        // The bands follow the taper of the shaft just outside it: 1.2 up the shaft is 0.96 wide
        // in radius and the band 0.975. A change to the shaft needs new radii here.
        tower.At(0, 0, 2.2f).Lathe(Crimson, 16, new(0.975f, 0), new(0.925f, 0.6f)).At(0, 0, 1.2f).Lathe(Crimson, 16, new(0.9f, 0), new(0.84f, 0.6f));
        var lamp = tower.At(0, 0, 4.95f);
        // Four quarter turns shared among six columns, 60 degrees each.
        for (var i = 0; i < 6; i++) lamp.At(0, 0, 0, i * 4 / 6f).At(0, 0.72f).Column(1.1f, 0.08f);
        lamp.Fire(0.4f);
        lamp.At(0, 0, 1.1f).Lathe(White, 16, new(0.95f, 0), new(0.95f, 0.15f)).At(0, 0, 0.15f).Dome(Brass, 0.9f, 0.65f);
        quay.At(1.4f, -1.9f).Box(Cream, 4.2f, 2.0f, 1.8f).At(0, 0, 1.8f).Gable(4.2f, 2.0f, 0.85f);
        quay.At(1.4f, -0.9f).Arcade(4, 4, 1.4f);
        for (var i = 0; i < 6; i++) quay.At(-0.3f + i % 3 * 0.42f, 0.9f + i / 3 * 0.42f).Amphora(0.75f);
        for (var i = 0; i < 4; i++) quay.At(-3.0f + i % 3 * 0.62f, 1.2f, i == 3 ? 0.47f : 0).Crate();
        quay.At(1.8f, 0.8f, 0, 0.6f).Figure(Citizen, 0.2f).At(0.9f, 0.2f).Figure(Citizen with { Tunic = Rose, Arm = 2 }, 0.4f);
        // The arm reaches y 3.4, just past the edge of the quay at 3.3, so the crate hangs over
        // the side.
        quay.Pole(Wood, new(3.4f, 1.4f, 0), new(3.4f, 1.4f, 2.8f), 0.1f).Pole(Wood, new(3.4f, 0.6f, 2.2f), new(3.4f, 3.4f, 3.4f), 0.08f)
            .Pole(Linen, new(3.4f, 3.4f, 3.4f), new(3.4f, 3.4f, 1.9f), 0.025f).At(3.4f, 3.4f, 1.4f).Crate(0.6f);
        foreach (var x in (ReadOnlySpan<float>)[-3.9f, -1.3f, 1.3f, 3.9f]) quay.At(x, 3.0f)
            .Lathe(DarkWood, 8, new(0.16f, 0), new(0.16f, 0.4f), new(0.2f, 0.5f), new(0, 0.55f));
        // Placed from the plot and not the quay, so the ship lies 0.45 lower. The quarter turn
        // sets it alongside: half its width is about 1.09, which leaves some 0.5 to the quay.
        plot.At(-0.2f, 4.9f, 0, 1).Ship(RedStripes, 1.15f);
    }

    public static void Pottery(Model plot)
    {
        var court = plot.Court(7, 7, Earth);
        var kiln = court.At(-1.5f, -1.3f);
        kiln.Lathe(Rough, 20, new(1.75f, 0), new(1.75f, 0.8f), new(1.55f, 0.85f)).At(0, 0, 0.8f)
            .Dome(Paints.Blocks(Terracotta.Tone(0.16f), 0.4f, 0.22f), 1.55f, 1.9f);
        // Starts at 2.5, within the dome that ends at 2.7, so no gap opens at the joint. The last
        // two points lead back down inside and make the chimney look hollow.
        kiln.At(0, 0, 2.5f).Lathe(Rough, 10, new(0.42f, 0), new(0.34f, 0.9f), new(0.24f, 0.9f), new(0.2f, 0.7f));
        // Arch, flame and ember each stand a little further forward, so that the smaller ember is
        // not covered by the flame.
        kiln.At(0, 1.35f).Box(Rough, 1.4f, 0.9f, 1.3f).At(0, 0.45f).Arch(0.85f, 1.0f, Rough).At(0, 0.1f, 0.02f).Disc(Flame, 0.3f, 0.05f)
            .At(0, 0.06f).Disc(Ember, 0.18f, 0.05f);
        var shed = court.At(1.9f, -1.8f);
        shed.At(0, -0.6f).Box(Rose, 2.6f, 1.4f, 1.8f);
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, 0, 1.2f]) shed.Pole(Wood, new(x, 1.1f, 0), new(x, 1.1f, 1.7f), 0.08f);
        shed.At(0, 0.1f, 1.75f).Gable(2.7f, 2.8f, 0.95f, Roof, Rose);
        shed.At(0, 0.6f).Box(Wood, 2.3f, 0.45f, 0.6f);
        for (var i = 0; i < 5; i++) shed.At(-0.9f + i * 0.45f, 0.6f, 0.6f).Amphora(0.5f, i % 2 == 0 ? Clay : Teal);
        // Three rows of five. The test for Rose comes first and takes jars 1, 5, 9 and 13; Teal
        // gets 3 and 10, and Clay the rest.
        for (var i = 0; i < 15; i++) court.At(-2.9f + i % 5 * 0.55f, 1.8f + i / 5 * 0.5f)
            .Amphora(0.72f + 0.2f * Noise.Hash(i, 1), i % 4 == 1 ? Rose : i % 7 == 3 ? Teal : Clay);
        // At 2.3 the belly has a radius of 0.69, so the band of 0.7 lies just outside it.
        court.At(2.3f, 2.1f).Amphora(2.3f).At(0, 0, 1.0f).Lathe(Teal, 9, new(0.7f, 0), new(0.7f, 0.2f));
        court.At(0.8f, 1.0f).Lathe(Wood, 12, new(0.4f, 0), new(0.4f, 0.45f), new(0, 0.45f)).At(0, 0, 0.45f).Amphora(0.45f);
        court.At(0.8f, 1.6f, 0, 2).Figure(new(Skin, Ochre, BronzeDark), 0);
    }
}
