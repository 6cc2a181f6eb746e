/*
 * Draws a market court that grows mostly by adding: wings and a fourth stall join the first three,
 * while a rotunda takes the place of the well, and the tree, cart and beast are for Humble alone.
 * The tests with >= depend on the order of Growth's members. Wing and Rotunda each work out a
 * place for the roof first, and then choose by growth what stands on it.
 */
using static Tamberlow.Art.City.Figures;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The market: stalls round a well, arcades behind them, a round hall amid them, and galleries above.</summary>
public static class Market
{
    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(8, 8, growth == Growth.Humble ? Earth : Paving);
        if (growth >= Growth.Grown) Wing(court.At(0, -3.1f), 7.6f, 6, growth);
        if (growth >= Growth.Splendid) Wing(court.At(-3.1f, 0.2f, 0, 1), 5.4f, 4, growth);
        if (growth >= Growth.Splendid) Rotunda(court.At(0.4f, 0.2f), growth);
        else court.At(0.2f, 0.1f).Well();
        court.At(-1.6f, 2.6f).Stall(RedStripes, Terracotta);
        court.At(0.9f, 2.9f).Stall(GoldStripes, Olive);
        court.At(3.0f, 1.9f, 0, 1).Stall(TealStripes, Wheat);
        if (growth >= Growth.Grown) court.At(3.0f, -0.7f, 0, 1).Stall(RedStripes, Grades[3]);
        if (growth == Growth.Humble)
        {
            court.At(-1.8f, -2.3f).Tree(Olive, 1.5f, 5).At(1.0f, 0.5f).Bench();
            court.At(2.3f, -2.2f, 0, 0.8f).Cart(0).At(-0.2f, 1.5f).Beast(Paints.Plain(BronzeShade.Tone(-0.1f)), DarkWood, 0.1f, 1.1f);
        }
        // Remainders by 2 and 3 mix the clothes: i = 3 gets an ochre tunic and a crimson cloak,
        // and is not Long.
        for (var i = 0; i < 5; i++)
            court.At(-0.6f + i * 0.75f, 3.55f - i % 2 * 0.3f, 0, i * 0.8f)
                .Figure(Citizen with { Tunic = i % 2 == 0 ? Linen : Ochre, Cloak = i % 3 == 0 ? Crimson : Teal, Long = i % 2 == 0 }, i * 0.3f);
        for (var i = 0; i < 3; i++) court.At(-3.4f + i * 0.4f, 3.6f).Amphora(0.7f);
    }

    /// <summary>An arcade with shops behind it; the last builders set a gallery on top.</summary>
    static void Wing(Model wing, float length, int arches, Growth growth)
    {
        wing.Box(Cream, length, 1.4f, 2.2f).At(0, 0.7f).Arcade(arches, length - 0.4f, 1.7f);
        var roof = wing.At(0, 0, 2.2f);
        if (growth == Growth.Glorious)
        {
            roof.Box(White, length + 0.2f, 1.6f, 0.15f).At(0, -0.15f, 0.15f).Box(Rose, length, 1.0f, 1.5f).At(0, 0.5f, 0.2f)
                .Windows(arches + 1, length - 0.3f, 0.4f, 0.8f);
            // Over 6 arches this gives 8 columns before 7 windows, one window for each gap.
            roof.At(0, 0.62f, 0.15f).Colonnade(arches + 2, length - 0.2f, 1.45f, 0.09f);
            // The gallery's walls end at 0.15 + 1.5 = 1.65; moving the place there lets one Gable
            // call serve both heights.
            roof = roof.At(0, 0, 1.65f);
        }
        roof.Gable(length, 1.4f, 0.7f, SunRoof);
    }

    static void Rotunda(Model round, Growth growth)
    {
        round.Lathe(White, 22, new(1.5f, 0), new(1.5f, 0.25f), new(0, 0.25f));
        // Eight columns 45 degrees apart, shifted by half of that, leave a gap at the front. They
        // end at 0.25 + 1.9 = 2.15, where the beam must start.
        for (var i = 0; i < 8; i++) round.At(0, 0, 0.25f, i / 2f + 0.25f).At(0, 1.2f).Column(1.9f, 0.12f);
        round.At(0, 0, 0.25f).Fountain(0.75f);
        var roof = round.At(0, 0, 2.15f).Lathe(White, 22, new(1.42f, 0), new(1.5f, 0.2f)).At(0, 0, 0.2f);
        if (growth == Growth.Glorious)
            roof.Drum(White, 1.1f, 0.8f).At(0, 0, 0.8f).Dome(Paints.Ribs(BronzeLight, 0.6f), 1.3f, 1.2f).At(0, 0, 1.15f).Statue(Gold, 0.6f);
        else roof.Lathe(Roof, 22, new(1.65f, 0), new(0, 1.15f)).At(0, 0, 1.1f).Ball(Gold, 0.18f, 0.36f);
    }
}
