/*
 * Builds the baths for one stage of growth, with Spring for Humble and Halls for the rest. Both
 * fill the court that Build lays and both call Pool for the water and its bathers. Halls stops
 * early for Grown, adds the domed room and a larger pool after that, and calls Banquet last, for
 * Glorious alone. Banquet relies on the places and height Halls has already chosen, so the two
 * must be changed together.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The baths: a pool behind a screen, a vault to change in, a hot room under a dome, and halls fit for banquets.</summary>
public static class Baths
{
    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(8.4f, 8.2f, growth == Growth.Humble ? Lawn : Paving);
        if (growth == Growth.Humble) Spring(court);
        else Halls(court, growth);
    }

    static void Spring(Model court)
    {
        court.At(0.4f, 0.8f).Box(Paving, 6.6f, 5.0f, 0.04f);
        Pool(court.At(0.6f, 0.9f), 4.6f, 3.0f, 3);
        // Panels 1.44 wide stand 1.5 apart, and each pole sits 0.75 left of its panel's middle, so
        // it covers the 0.06 gap to the neighbour.
        for (var i = 0; i < 5; i++)
            court.At(-2.9f + i * 1.5f, -3.4f).Panel(Straw, 0.08f, new(-0.72f, 0), new(0.72f, 0), new(0.72f, 1.5f), new(-0.72f, 1.5f))
                .Pole(Wood, new(-0.75f, 0.05f, 0), new(-0.75f, 0.05f, 1.8f), 0.07f);
        var cabin = court.At(-2.5f, -1.9f);
        cabin.Box(TealStripes, 1.8f, 1.8f, 1.6f).At(0, 0, 1.6f).Hip(1.8f, 1.8f, 1.0f, SunRoof).At(0, 0.9f, -1.6f)
            .Door(0.7f, 1.2f, Paints.Recess(1.2f));
        // The profile runs up the outside, in over the rim and down to the water at 0.8. The
        // bather's feet are at 0.3, so the water hides the legs.
        court.At(1.4f, -1.8f).Lathe(Wood, 14, new(0.8f, 0), new(0.9f, 0.9f), new(0.8f, 0.9f), new(0.8f, 0.8f)).At(0, 0, 0.8f)
            .Lathe(WarmWater, 14, new(0.8f, 0), new(0, 0.01f))
            .At(0.1f, 0, -0.5f).Figure(new(Skin, Skin, Linen), 0);
        // Offsets add up: the tree is at (3.2, -2.4), the bushes at (-3.4, 3.0) and (-2.5, 3.3).
        court.At(3.2f, -2.4f).Tree(Olive, 1.4f, 2).At(-6.6f, 5.4f).Bush(Terracotta.Tone(0.4f), 0.4f).At(0.9f, 0.3f).Bush(Olive, 0.35f);
        court.People((-2.6f, 0.4f, 0.6f), (-0.4f, 3.4f, 2));
    }

    static void Halls(Model court, Growth growth)
    {
        var isGlorious = growth == Growth.Glorious;
        var height = growth switch { Growth.Grown => 1.7f, Growth.Splendid => 2.5f, _ => 3.1f };
        var hall = court.At(0, -2.2f);
        hall.Box(Ashlar, 7.4f, 3.2f, height).At(0, 0, height).Box(White, 7.6f, 3.4f, 0.16f).At(0, 0, 0.16f).Barrel(Roof, White, 7.4f, 3.0f);
        // Same height as the foot of the vault, wall plus the 0.16 cornice, so the arch closes the
        // vault's right end.
        hall.At(3.7f, 0, height + 0.16f, 1).Arch(1.9f, 1.15f, Gold);
        // With sills at 0.5, the windows end 0.5 below the wall top at each stage: Grown gets 0.7
        // high, Glorious 2.1.
        hall.At(3.7f, 0, 0.5f, 1).Windows(3, 2.8f, 0.45f, height - 1.0f);
        hall.At(0.9f, 1.6f).Arcade(5, 5.4f, height - 0.4f);
        if (growth == Growth.Grown)
        {
            Pool(court.At(0.8f, 1.6f), 5.2f, 2.8f, 3);
            court.At(-2.9f, 2.0f).Statue(scale: 0.9f);
            court.People((-2.6f, 0.6f, 0.5f), (-0.8f, 3.6f, 2));
            return;
        }
        var sweat = court.At(-2.5f, 0.9f);
        sweat.Drum(Ashlar, 1.6f, height - 0.3f).At(0, 0, height - 0.3f)
            .Dome(isGlorious ? Paints.Ribs(BronzeLight, 0.6f) : Paints.Ribs(Aegean, 0.6f), 1.62f, 1.3f)
            .At(0, 0, 1.25f).Lathe(White, 10, new(0.3f, 0), new(0.3f, 0.3f), new(0, 0.35f));
        // Turns of -0.55, 0, 0.55 and 1.1 quarter circles spread the arches over the front and
        // right of the drum only. The turn must come before the step out to 1.57.
        for (var i = 0; i < 4; i++) sweat.At(0, 0, 0.7f, -0.55f + i * 0.55f).At(0, 1.57f).Arch(0.5f, 1.0f, Teal);
        Pool(court.At(1.7f, 1.7f), 4.0f, 3.4f, 4);
        foreach (var x in (ReadOnlySpan<float>)[-0.55f, 3.95f]) court.At(x, 3.75f).Statue(isGlorious ? Gold : Brass, 0.75f);
        court.People((-2.7f, 3.3f, 1), (-1.7f, 3.5f, 3), (3.9f, 1.2f, 3));
        if (isGlorious) Banquet(court, hall, height);
    }

    /// <summary>A second vault across the first, and a table laid on the steps under it.</summary>
    static void Banquet(Model court, Model hall, float height)
    {
        // Sits 0.4 forward of the hall and is 3.4 deep, so its front stands 0.5 proud of the
        // hall's front wall.
        var cross = hall.At(1.5f, 0.4f);
        // The quarter turn lays this vault across the main one. Its foot is at height + 1.06,
        // which the gold arch below repeats.
        cross.Box(Ashlar, 2.8f, 3.4f, height + 0.9f).At(0, 0, height + 0.9f).Box(White, 3.0f, 3.6f, 0.16f).At(0, 0, 0.16f, 1)
            .Barrel(GoldRoof, White, 3.4f, 2.7f);
        cross.At(0, 1.7f, height + 1.06f).Arch(1.7f, 1.05f, Gold);
        cross.At(0, 1.7f).Door(1.2f, 2.3f, Gold).At(0, 0, 2.6f).Windows(3, 2.2f, 0.42f, 0.9f);
        cross.At(0, 1.6f, height + 2.4f).Statue(Gold, 0.7f);
        foreach (var x in Both(1.15f))
            cross.At(x, 1.75f, 0.9f).Panel(Crimson, 0.04f, new(-0.22f, 0.15f), new(0, 0), new(0.22f, 0.15f), new(0.22f, 1.9f), new(-0.22f, 1.9f));
        // This is the middle of the pool Halls has laid, sunk just under the water at 0.45; move
        // both together.
        court.At(1.7f, 1.7f, 0.4f).Fountain(0.6f);
    }

    /// <summary>Warm water inside a kerb, and people up to their chests in it.</summary>
    static void Pool(Model at, float width, float depth, int bathers)
    {
        // The water is 0.5 smaller each way, which leaves a kerb 0.25 wide.
        at.Box(White, width, depth, 0.45f).At(0, 0, 0.45f).Box(WarmWater, width - 0.5f, depth - 0.5f, 0.01f);
        at.At(0, depth / 2 + 0.15f).Box(White, 1.4f, 0.4f, 0.22f);
        // Bathers share the middle three quarters of the width evenly: three in a pool 4.6 wide
        // stand at x -1.15, 0 and 1.15, in two alternating rows. Their feet are at -0.22, so 0.67
        // of each is under water. A count of zero draws none.
        for (var i = 0; i < bathers; i++)
            at.At(width * ((i + 0.5f) / bathers - 0.5f) * 0.75f, depth * (i % 2 == 0 ? -0.2f : 0.16f), -0.22f, i * 1.3f)
                .Figure(new(Skin, Skin, Skin, Arm: i % 2 == 0 ? 2.2f : 0.2f), 0);
    }
}
