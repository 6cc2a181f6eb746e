/*
 * Builds a waterside plot: a wooden jetty at Humble, a stone quay at every other growth, and a
 * ship before either. Quay sets the tower's place and hands it to Beacon, Lighthouse or Wonder,
 * then adds the same house, goods and crane whichever was drawn. Lighthouse and Wonder both end in
 * Lamp, which returns the place above its slab so that each can set its own roof there.
 */
using static Tamberlow.Art.City.Figures;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The harbour: a fire on a post, a beacon on a quay, the striped lighthouse, and the white one that all seas know.</summary>
public static class Harbor
{
    public static void Build(Model plot, Growth growth)
    {
        if (growth == Growth.Humble) Jetty(plot);
        else Quay(plot, growth);
        plot.At(-0.2f, 4.9f, 0, 1)
            .Ship(growth == Growth.Grown ? GoldStripes : RedStripes, growth switch { Growth.Humble => 0.8f, Growth.Grown => 0.95f, _ => 1.15f });
    }

    static void Jetty(Model plot)
    {
        plot.Box(Wood, 8.2f, 5.8f, 0.4f);
        var deck = plot.At(0, 0, 0.4f);
        for (var i = 0; i < 5; i++) plot.At(-3.9f + i * 1.95f, 2.8f).Lathe(DarkWood, 8, new(0.17f, -0.4f), new(0.17f, 0.9f), new(0, 0.95f));
        deck.At(1.5f, -1.5f).Box(Wood, 3.2f, 2.2f, 1.5f).At(0, 0, 1.5f).Gable(3.2f, 2.2f, 1.0f, Straw, Wood);
        deck.At(0.9f, -0.4f).Door(0.7f, 1.1f, Teal).At(1.2f, 0, 0.5f).Window();
        deck.Pole(DarkWood, new(-2.7f, -1.5f, 0), new(-2.7f, -1.5f, 3.4f), 0.13f).At(-2.7f, -1.5f, 3.2f).Brazier(0.5f);
        foreach (var x in Both(0.7f)) deck.Pole(Wood, new(-2.7f + x, -1.5f + x, 0), new(-2.7f, -1.5f, 2.0f), 0.07f);
        foreach (var x in Both(1.1f)) deck.Pole(Wood, new(-1.2f + x, 1.2f, 0), new(-1.2f + x, 1.2f, 1.4f), 0.06f);
        // The outline runs round the edge in order and sags to its lowest point in the middle. Its
        // top lies at 0.35 + 1.0 = 1.35, just under the heads of the two poles at 1.4.
        deck.At(-1.2f, 1.2f, 0.35f)
            .Panel(Paints.Stripes(Palette.Sandstone, Palette.BronzeShade, 0.07f), 0.02f, new(-1.1f, 0.35f), new(0, 0), new(1.1f, 0.35f),
            new(1.1f, 1.0f), new(-1.1f, 1.0f));
        for (var i = 0; i < 3; i++) deck.At(2.0f + i * 0.6f, 1.0f).Lathe(Wood, 10, new(0.24f, 0), new(0.28f, 0.4f), new(0, 0.42f));
        deck.At(0.7f, 1.6f, 0, 0.4f).Figure(new(Skin, Ochre, Teal, Arm: 1.6f), 0.2f).At(2.7f, 0.5f, 0, 3).Figure(Citizen, 0.1f);
    }

    static void Quay(Model plot, Growth growth)
    {
        plot.Box(Rough, 8.6f, 6.6f, 0.45f, Paving);
        var quay = plot.At(0, 0, 0.45f);
        var tower = quay.At(-2.7f, -1.6f);
        if (growth == Growth.Grown) Beacon(tower);
        else if (growth == Growth.Splendid) Lighthouse(tower);
        else Wonder(tower);
        quay.At(1.4f, -1.9f).Box(Cream, 4.2f, 2.0f, 1.8f).At(0, 0, 1.8f).Gable(4.2f, 2.0f, 0.85f);
        quay.At(1.4f, -0.9f).Arcade(4, 4, 1.4f);
        for (var i = 0; i < 6; i++) quay.At(-0.3f + i % 3 * 0.42f, 0.9f + i / 3 * 0.42f).Amphora(0.75f);
        // Three crates stand in a row; for i = 3 the remainder is 0 again, so the fourth lands on
        // the first, lifted by 0.47.
        for (var i = 0; i < 4; i++) quay.At(-3.0f + i % 3 * 0.62f, 1.2f, i == 3 ? 0.47f : 0).Crate();
        quay.At(1.8f, 0.8f, 0, 0.6f).Figure(Citizen, 0.2f).At(0.9f, 0.2f).Figure(Citizen with { Tunic = Rose, Arm = 2 }, 0.4f);
        // A crane: the beam crosses the post and ends at y = 3.4, past the quay's edge at 3.3, so
        // the line and its crate hang clear of the stone.
        quay.Pole(Wood, new(3.4f, 1.4f, 0), new(3.4f, 1.4f, 2.8f), 0.1f).Pole(Wood, new(3.4f, 0.6f, 2.2f), new(3.4f, 3.4f, 3.4f), 0.08f)
            .Pole(Linen, new(3.4f, 3.4f, 3.4f), new(3.4f, 3.4f, 1.9f), 0.025f).At(3.4f, 3.4f, 1.4f).Crate(0.6f);
        foreach (var x in (ReadOnlySpan<float>)[-3.9f, -1.3f, 1.3f, 3.9f])
            quay.At(x, 3.0f).Lathe(DarkWood, 8, new(0.16f, 0), new(0.16f, 0.4f), new(0.2f, 0.5f), new(0, 0.55f));
    }

    static void Beacon(Model tower)
    {
        tower.Tower(Rough, 1.9f, 2.6f).At(0, 0.95f).Door(0.7f, 1.0f, Teal);
        tower.At(0, 0, 2.7f).Fire(0.45f);
    }

    static void Lighthouse(Model tower)
    {
        tower.Box(Rough, 2.6f, 2.6f, 1.0f).At(0, 1.3f).Door(0.7f, 0.85f, Teal);
        tower.At(0, 0, 1.0f).Lathe(Ashlar, 16, new(1.05f, 0), new(0.78f, 3.6f), new(1.05f, 3.75f), new(1.05f, 3.95f), new(0, 3.95f));
        // The shaft narrows by 0.075 for each unit of height, so 1.2 above its foot the radius is
        // 1.05 - 0.09 = 0.96, and the band there takes 0.975 to lie just outside. If the shaft's
        // taper changes, both bands must follow, or they sink into it.
        tower.At(0, 0, 2.2f).Lathe(Crimson, 16, new(0.975f, 0), new(0.925f, 0.6f)).At(0, 0, 1.2f).Lathe(Crimson, 16, new(0.9f, 0), new(0.84f, 0.6f));
        Lamp(tower.At(0, 0, 4.95f)).Dome(Brass, 0.9f, 0.65f);
    }

    static void Wonder(Model tower)
    {
        tower.Box(Ashlar, 2.8f, 2.8f, 2.4f).At(0, 1.4f).Door(0.8f, 1.3f, Gold).At(0, 0, 1.6f).Windows(3, 2.2f, 0.3f, 0.5f);
        tower.At(1.4f, 0, 0.7f, 1).Windows(3, 2.2f, 0.3f, 0.9f);
        tower.At(0, 0, 2.4f).Box(White, 3.1f, 3.1f, 0.2f);
        foreach (var x in Both(1.3f)) foreach (var y in Both(1.3f)) tower.At(x, y, 2.6f).Statue(Gold, 0.45f);
        // Each part starts where the last one ends: 2.4 + 0.2 = 2.6 here, + 2.55 = 5.15 for the
        // round part, + 1.35 = 6.5 for the lamp. A new height must be carried into the places
        // below.
        tower.At(0, 0, 2.6f).Lathe(White, 8, new(1.15f, 0), new(1.0f, 2.3f), new(1.2f, 2.4f), new(1.2f, 2.55f), new(0, 2.55f));
        tower.At(0, 0, 3.1f).Lathe(Crimson, 8, new(1.14f, 0), new(1.09f, 0.7f));
        tower.At(0, 0, 5.15f).Lathe(Ashlar, 16, new(0.85f, 0), new(0.75f, 1.2f), new(1.0f, 1.3f), new(0, 1.35f));
        Lamp(tower.At(0, 0, 6.5f)).Dome(Paints.Ribs(Palette.BronzeLight, 0.5f), 0.95f, 0.8f).At(0, 0, 0.7f).Statue(Gold, 0.7f);
    }

    /// <summary>The fire between its columns; gives the place for the roof.</summary>
    static Model Lamp(Model lamp)
    {
        for (var i = 0; i < 6; i++) lamp.At(0, 0, 0, i * 4 / 6f).At(0, 0.72f).Column(1.1f, 0.08f);
        lamp.Fire(0.4f);
        lamp.At(0, 0, 1.1f).Lathe(White, 16, new(0.95f, 0), new(0.95f, 0.15f));
        return lamp.At(0, 0, 1.25f);
    }
}
