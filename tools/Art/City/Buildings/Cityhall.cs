/*
 * Builds the city hall for one stage of growth: Plastered draws the Humble one, Columned the rest.
 * Columned raises a shared body of steps, hall and portico, then crowns it with Lantern for Grown
 * or Dome for later stages, and finishes Glorious with Regalia. The helpers receive a model
 * already moved to its place, so their heights count from there and depend on the body's measures.
 * Rings of windows, columns and statues are made by turning first and stepping outward second.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The steward's seat: a plastered hall under a bell, a house of columns, a dome, and at last five domes.</summary>
public static class Cityhall
{
    public static void Build(Model plot, Growth growth)
    {
        if (growth == Growth.Humble) Plastered(plot);
        else Columned(plot, growth);
    }

    static void Plastered(Model plot)
    {
        var court = plot.Court(8.4f, 8.4f, Earth);
        court.At(0, 2.2f).Box(Paving, 1.7f, 4.0f, 0.05f);
        // Ends on top of the steps, so everything hung on hall counts from 0.5 above the court.
        var hall = court.At(0, -1.5f).Steps(Rough, 7.0f, 4.6f, 0.5f, 2).At(0, 0, 0.5f);
        hall.Box(Cream, 5.8f, 3.4f, 2.5f).At(0, 0, 2.5f).Gable(5.8f, 3.4f, 1.6f, Roof, Cream);
        hall.At(2.9f, 0, 0.8f, 1).Windows(2, 2.8f, 0.5f, 0.9f);
        foreach (var x in Both(2.15f)) hall.At(x, 1.7f, 0.8f).Window(0.5f, 0.9f);
        hall.At(0, 1.7f).Door(1.0f, 1.8f, Teal);
        // The porch stands in front of the steps, so it drops 0.5 to reach the ground; its roof
        // then starts 2.0 above the hall floor.
        hall.At(0, 2.75f, -0.5f).Colonnade(4, 2.9f, 2.5f, 0.13f, Wood).At(0, -0.5f, 2.5f).GableFront(3.2f, 1.7f, 0.95f, SunRoof, Cream);
        hall.At(0, 3.32f, 2.2f).Disc(Gold, 0.26f);
        // The belfry stacks from here: base to 0.7, four posts to 1.5, where the cap rests. The
        // bell hangs between the posts at 0.75.
        var belfry = hall.At(-1.7f, 0, 3.5f);
        belfry.Box(Cream, 1.1f, 1.1f, 0.7f);
        foreach (var x in Both(0.42f)) foreach (var y in Both(0.42f)) belfry.At(x, y, 0.7f).Box(White, 0.2f, 0.2f, 0.8f);
        belfry.At(0, 0, 0.75f).Lathe(Gold, 10, new(0.3f, 0), new(0.2f, 0.35f), new(0, 0.5f)).At(0, 0, 0.75f).Hip(1.0f, 1.0f, 0.7f);
        hall.At(1.9f, 0, 4.0f).Banner(Crimson, 2.2f);
        court.At(-3.0f, 2.6f).Tree(Olive, 1.35f, 3).At(0.2f, 0.9f).Bench();
        court.At(2.9f, 2.7f).Box(White, 1.1f, 1.1f, 0.4f).At(0, 0, 0.4f).Figure(new(Skin, Linen, Crimson, Arm: 2.4f, Long: true), 0);
        foreach (var x in Both(1.25f)) court.At(x, 2.5f, 0, 1).Flowers(2.4f, Terracotta);
        court.People((2.2f, 3.6f, 2.4f), (2.9f, 3.8f, 2), (0.2f, 3.2f, 2), (-2.0f, 3.7f, 0.5f));
    }

    static void Columned(Model plot, Growth growth)
    {
        var court = plot.Court(8.6f, 8.6f);
        court.At(0, -0.4f).Steps(White, 8.3f, 7.2f, 0.75f, 4, 0.2f);
        // The hall is centred at y -0.9 from here, which puts its front wall at 1.1; the middle
        // block comes forward to 1.7, where the door goes.
        var floor = court.At(0, -0.5f, 0.75f);
        floor.At(0, -0.9f).Box(Ashlar, 6.9f, 4.0f, 3.2f);
        floor.At(0, -0.9f, 3.2f).Hip(6.9f, 4.0f, 1.0f);
        floor.At(3.45f, -0.9f, 0.6f, 1).Windows(3, 3.6f, 0.5f, 1.6f);
        foreach (var x in Both(2.75f)) floor.At(x, 1.1f, 0.6f).Windows(2, 1.5f, 0.42f, 1.6f);
        floor.At(0, 1.0f).Box(Ashlar, 3.8f, 1.4f, 3.5f);
        floor.At(0, 1.7f).Door(1.1f, 2.5f, Brass);
        floor.At(0, 2.5f).Colonnade(6, 4.0f, 3.5f, 0.21f);
        floor.At(0, 1.45f, 3.5f).Pediment(4.5f, 2.7f, 1.4f);
        foreach (var x in Both(3.4f))
        {
            court.At(x, 3.7f).Statue(growth == Growth.Glorious ? Gold : Brass);
            court.At(x * 0.62f, 3.9f).Brazier();
        }
        court.At(3.9f, 0.6f).Cypress(2.6f).At(0, -1.4f).Cypress(2.4f);
        // The lantern starts higher because it is narrow and must clear the sloping roof, while
        // the wide base of the dome starts lower and swallows most of it.
        if (growth == Growth.Grown) Lantern(floor.At(0, -0.9f, 3.9f));
        else Dome(floor.At(0, -0.9f, 3.5f), growth);
        if (growth == Growth.Grown) return;
        floor.At(0, 3.0f, 5.1f).Statue(Gold, 0.55f);
        if (growth == Growth.Glorious) Regalia(floor);
    }

    static void Lantern(Model ridge)
    {
        ridge.Box(White, 1.5f, 1.5f, 0.6f).At(0, 0, 0.6f).Drum(Cream, 0.6f, 0.9f);
        // Eight steps of half a quarter turn make a full circle. The 2f matters: whole-number
        // division would put the windows in pairs on the same four spots.
        for (var i = 0; i < 8; i++) ridge.At(0, 0, 0.65f, i / 2f).At(0, 0.6f).Window(0.16f, 0.5f);
        ridge.At(0, 0, 1.5f).Dome(Teal, 0.66f, 0.6f).At(0, 0, 0.55f).Banner(Crimson, 1.6f);
    }

    static void Dome(Model crown, Growth growth)
    {
        crown.Lathe(Ashlar, 8, new(2.35f, 0), new(2.35f, 0.9f), new(0, 0.9f));
        if (growth == Growth.Glorious)
        {
            // Lifts everything drawn after it by 0.9, so the drum, dome and banner ride on the
            // extra tier without changing their own numbers.
            crown = crown.At(0, 0, 0.9f);
            crown.Lathe(White, 8, new(2.3f, 0), new(2.3f, 0.9f), new(0, 0.9f));
            for (var i = 0; i < 8; i++) crown.At(0, 0, 0.9f, i / 2f + 0.25f).At(0, 2.1f).Statue(Gold, 0.5f);
        }
        crown.At(0, 0, 0.9f).Drum(Ashlar, 1.85f, 1.7f);
        for (var i = 0; i < 12; i++)
        {
            // Twelve steps of a third of a quarter turn are 30 degrees apart. The extra 0.17 is
            // about 15 degrees, which centres each window between two columns.
            crown.At(0, 0, 1.0f, i / 3f + 0.17f).At(0, 1.8f).Window(0.36f, 1.0f);
            crown.At(0, 0, 0.9f, i / 3f).At(0, 1.95f).Column(1.55f, 0.1f);
        }
        crown.At(0, 0, 2.6f).Dome(Paints.Ribs(BronzeLight, 0.7f), 1.85f, 1.85f).At(0, 0, 1.75f)
            .Lathe(White, 10, new(0.34f, 0), new(0.34f, 0.5f), new(0.42f, 0.5f), new(0, 0.95f));
        // The drum ends at 2.6, the finial starts at 4.35 and tops out at 5.3, so the pole's foot
        // is hidden 0.1 inside it.
        crown.At(0, 0, 5.2f).Banner(Crimson, 1.9f);
    }

    /// <summary>Four small domes round the great one, and red cloth between the columns.</summary>
    static void Regalia(Model floor)
    {
        foreach (var x in Both(2.9f))
            foreach (var y in Both(1.5f))
            {
                // Taking 0.9 off y centres the four on the hall, and 3.2 is its wall top. Each
                // reaches x 3.55, just past the wall at 3.45.
                var turret = floor.At(x, y - 0.9f, 3.2f);
                turret.Box(Ashlar, 1.3f, 1.3f, 0.8f).At(0, 0, 0.8f).Drum(White, 0.56f, 0.8f);
                turret.At(0, 0, 1.6f).Dome(Gold, 0.62f, 0.66f).At(0, 0, 0.6f).Lathe(White, 8, new(0.14f, 0), new(0.14f, 0.24f), new(0, 0.44f));
            }
        // There is no cloth at x 0, which keeps the way to the door open.
        foreach (var x in (ReadOnlySpan<float>)[-1.6f, -0.8f, 0.8f, 1.6f])
            floor.At(x, 2.45f, 1.5f).Panel(Crimson, 0.04f, new(-0.22f, 0.15f), new(0, 0), new(0.22f, 0.15f), new(0.22f, 1.9f), new(-0.22f, 1.9f));
    }
}
