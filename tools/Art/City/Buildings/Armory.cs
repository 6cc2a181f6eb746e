/*
 * Models the armoury in four stages of growth. Build lays the court and the chimney, puts either
 * the open shed or a house beside it, and adds the rack and the forge at every stage. Each At
 * gives a place relative to the one before it, so chained parts move together: x runs along the
 * front, y towards the viewer's side with the door, z upwards. The stages share code but not
 * measures, so a changed height or width has to be followed through the numbers that rest on it.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The armoury: an open smithy, a stone one, a house of weapons, and a hall between two towers.</summary>
public static class Armory
{
    static readonly Dress Smith = new(Skin, BronzeDark, BronzeDark, Arm: 2);

    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(7.2f, 7.2f, growth == Growth.Humble ? Earth : Paving);
        // Each chimney ends above its roof, whose height is set elsewhere: the splendid house has
        // walls of 2.5 and a gable of 1.5, which makes 4.0 against 4.9 here. Raise both together.
        var chimney = growth switch { Growth.Humble => 3.3f, Growth.Grown => 4.0f, Growth.Splendid => 4.9f, _ => 6.6f };
        court.At(-2.2f, -2.3f).Box(Rough, 0.9f, 0.9f, chimney).At(0, 0, chimney).Box(Grey, 1.1f, 1.1f, 0.2f).At(0, 0, 0.2f)
            .Box(Flame, 0.6f, 0.6f, 0.05f);
        if (growth == Growth.Humble) Smithy(court);
        else House(court, growth);
        Rack(court.At(-2.2f, 2.6f));
        Forge(court.At(2.5f, 1.9f));
    }

    static void Smithy(Model court)
    {
        var shed = court.At(-0.6f, -1.2f);
        shed.At(-1.6f, -1.1f).Box(Rough, 1.5f, 1.6f, 1.5f).At(0, 0.8f).Arch(0.9f, 1.0f).At(0, 0.1f).Disc(Flame, 0.3f, 0.05f).At(0, 0.06f)
            .Disc(Ember, 0.18f, 0.05f);
        // The posts end at 1.9, the height at which the roof is laid on.
        foreach (var x in (ReadOnlySpan<float>)[-2.2f, 0, 2.2f])
            foreach (var y in Both(1.6f)) shed.Pole(Wood, new(x, y, 0), new(x, y, 1.9f), 0.1f);
        shed.At(0, 0, 1.9f).Gable(4.6f, 3.3f, 1.3f, Straw, Wood);
        shed.At(0.9f, 0.4f).Box(DarkWood, 0.5f, 0.5f, 0.45f).At(0, 0, 0.45f).Box(Steel, 1.0f, 0.34f, 0.22f);
        shed.At(0.2f, 0.5f, 0, 1).Figure(Smith, 0);
        for (var i = 0; i < 3; i++) shed.At(-1.4f + i * 1.4f, 1.7f, 1.0f).Shield(i % 2 == 0 ? Crimson : Teal, 0.34f);
    }

    static void House(Model court, Growth growth)
    {
        var height = growth switch { Growth.Grown => 1.8f, Growth.Splendid => 2.5f, _ => 4.1f };
        var house = growth == Growth.Grown ? court.At(-0.9f, -1.2f) : court.At(-0.6f, -1.0f);
        var (width, depth) = growth == Growth.Grown ? (4.2f, 3.4f) : (5.2f, 4.0f);
        house.Box(Rough, width, depth, height).At(0, 0, height).Gable(width, depth, 1.5f, growth == Growth.Glorious ? Roof : OldRoof, Rough);
        // The door stays 0.3 below the eaves: 1.5 high in the grown house with its walls of 1.8,
        // and 1.7 in the others.
        house.At(0, depth / 2).Door(1.1f, MathF.Min(1.7f, height - 0.3f), DarkWood);
        var shields = growth switch { Growth.Grown => 2, Growth.Splendid => 4, _ => 0 };
        // Shields hang in pairs, i / 2 choosing the pair and i % 2 the place in it. Four hang at
        // -2.05, -1.2, 1.15 and 2.0, on both sides of the door; two are moved in by 0.3 for the
        // narrower wall, to -1.75 and -0.9.
        for (var i = 0; i < shields; i++)
            house.At(-2.05f + i % 2 * 0.85f + i / 2 * 3.2f + (shields == 2 ? 0.3f : 0), depth / 2, 1.0f).Shield(i % 2 == 0 ? Crimson : Teal, 0.38f);
        // The crossed swords below are placed by the court, just off the side wall of the wider
        // house at -0.6 + 2.6 = 2.0. The grown house ends at 1.2, so they would hang in the air.
        if (growth == Growth.Grown) return;
        foreach (var side in Both(1))
            court.Pole(Steel, new(2.12f, -1.0f - side * 0.8f, 1.1f), new(2.12f, -1.0f + side * 0.7f, 3.0f), 0.08f)
                .Pole(Gold, new(2.14f, -1.0f - side * 0.85f, 1.55f), new(2.14f, -1.0f - side * 0.3f, 1.15f), 0.08f);
        if (growth == Growth.Glorious) Towers(house);
    }

    /// <summary>
    /// These numbers fit the house of 5.2 by 4.0: its front lies at y 2.0, and the towers at 2.75
    /// stand over its corners at 2.6.
    /// </summary>
    static void Towers(Model house)
    {
        foreach (var x in Both(1.45f)) house.At(x, 2.0f, 2.4f).Windows(2, 1.5f, 0.44f, 1.0f);
        house.At(0, 2.05f, 2.0f).Box(White, 5.4f, 0.2f, 0.16f);
        house.At(0, 2.05f, 2.1f).Shield(Crimson, 0.8f);
        foreach (var x in Both(2.75f))
        {
            house.At(x, 2.1f).Tower(Rough, 1.1f, 4.6f);
            house.At(x, 2.1f, 4.8f).Banner(Crimson, 2.0f);
        }
    }

    static void Forge(Model forge)
    {
        forge.At(0, -0.6f).Box(Rough, 1.6f, 1.0f, 1.0f).At(0, 0.5f).Arch(0.8f, 0.8f).At(0, 0.1f).Disc(Flame, 0.24f, 0.05f).At(0, 0.04f)
            .Disc(Ember, 0.14f, 0.05f);
        forge.At(0, -0.6f, 1.0f).Roof(Rough, Rough, 1.5f, 1.0f, 1.3f, 0);
        // The anvil is a steel block that rests on a wooden one, hence the same 0.4 as height and
        // as offset.
        forge.At(-0.1f, 0.8f).Box(DarkWood, 0.4f, 0.4f, 0.4f).At(0, 0, 0.4f).Box(Steel, 0.9f, 0.3f, 0.2f);
        forge.At(-1.0f, 0.7f, 0, 1.5f).Figure(Smith, 0);
    }

    static void Rack(Model rack)
    {
        rack.Box(Wood, 1.9f, 0.16f, 0.7f);
        // Six spears lean backwards, from x -0.8 to 0.8. Each tip starts at 1.75, a little below
        // the shaft's end at 1.8, so that no gap shows.
        for (var i = 0; i < 6; i++)
            rack.Pole(Wood, new(-0.8f + i * 0.32f, 0.16f, 0), new(-0.8f + i * 0.32f, -0.2f, 1.8f), 0.035f).At(-0.8f + i * 0.32f, -0.2f, 1.75f)
                .Lathe(Steel, 5, new(0.08f, 0), new(0, 0.34f));
    }
}
