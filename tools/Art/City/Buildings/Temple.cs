/*
 * Models a temple as one of three buildings: an open shrine, a walled house with a porch, or a
 * sanctuary ringed by columns. Build chooses by growth, and Sanctuary serves both Splendid and
 * Glorious, handing the latter's extra ornaments to Gifts. The builders work in two frames: court
 * lies on the ground, while floor lies on top of the steps, so heights given from floor already
 * include them. Priest is a shared, unchanging dress for the figures at the altar and before the
 * doors.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The temple: an altar in a grove, a house for the statue, columns all around, and a golden roof.</summary>
public static class Temple
{
    static readonly Dress Priest = new(Skin, White, White, Arm: 2.6f, Long: true);

    public static void Build(Model plot, Growth growth)
    {
        if (growth == Growth.Humble) Shrine(plot);
        else if (growth == Growth.Grown) House(plot);
        else Sanctuary(plot, growth);
    }

    static void Shrine(Model plot)
    {
        var court = plot.Court(7.6f, 8.6f, Lawn);
        court.At(0, 2.0f).Box(Paving, 1.5f, 4.6f, 0.04f);
        var floor = court.At(0, -1.4f).Steps(White, 4.2f, 4.2f, 0.6f, 3, 0.25f).At(0, 0, 0.6f);
        // Two rows of two columns, 2.1 apart, put one at each corner of a square around the
        // statue.
        foreach (var y in Both(1.05f)) floor.At(0, y).Colonnade(2, 2.1f, 2.1f, 0.17f);
        floor.Statue(Gold, 0.95f).At(0, 0, 2.1f).Box(White, 2.7f, 2.7f, 0.25f).At(0, 0, 0.25f).Pediment(2.5f, 2.5f, 0.9f);
        court.At(0, 1.9f).Box(Ashlar, 1.2f, 0.9f, 0.8f, White).At(0, 0, 0.8f).Fire(0.3f);
        // The trees shrink from 2.9 at the back to 2.15 in front, so those nearer the camera hide
        // less of the shrine.
        foreach (var x in Both(2.9f))
            for (var i = 0; i < 4; i++) court.At(x, -3.2f + i * 2.0f).Cypress(2.9f - 0.25f * i);
        foreach (var x in Both(1.2f)) court.At(x, 3.5f).Flowers(0.9f, Grades[3]);
        court.At(0.9f, 2.1f, 0, 1).Figure(Priest, 0);
        court.People((-0.5f, 3.2f, 2), (0.3f, 3.5f, 2));
    }

    static void House(Model plot)
    {
        var court = plot.Court(7.6f, 8.6f);
        var floor = court.At(0, -0.9f).Steps(White, 5.8f, 6.4f, 0.9f, 4, 0.2f).At(0, 0, 0.9f);
        floor.At(0, -0.7f).Box(Ashlar, 3.6f, 3.6f, 2.7f).At(0, 1.8f).Door(1.0f, 2.1f, Teal);
        floor.At(1.8f, -0.7f, 0.7f, 1).Windows(3, 3.2f, 0.36f, 1.1f);
        floor.At(0, 2.1f).Colonnade(4, 3.4f, 2.7f, 0.2f);
        // The slab lies at 2.7, the height of walls and columns alike. Its depth of 5.0 around y
        // -0.1 reaches from -2.6 to 2.4, which covers both the back wall at -2.5 and the columns
        // at 2.1.
        floor.At(0, -0.1f, 2.7f).Box(White, 4.1f, 5.0f, 0.3f).At(0, 0, 0.3f).Pediment(4.0f, 4.9f, 1.25f);
        foreach (var x in Both(2.7f))
        {
            court.At(x, 3.7f).Box(White, 0.7f, 0.7f, 0.5f).At(0, 0, 0.5f).Brazier(0.8f);
            court.At(x * 1.25f, 1.6f).Cypress(2.6f).At(0, -1.7f).Cypress(2.4f).At(0, -1.7f).Cypress(2.6f);
        }
        court.At(0, 3.3f).Figure(Priest, 0);
        court.People((-1.2f, 3.9f, 2), (1.2f, 3.9f, 1.7f));
    }

    static void Sanctuary(Model plot, Growth growth)
    {
        var isGlorious = growth == Growth.Glorious;
        var court = plot.Court(7.6f, 8.6f);
        var podium = court.At(0, -0.5f);
        // Must come before floor is taken: the podium lifts whatever is placed from floor by 0.8,
        // to 2.0 above the court instead of 1.2.
        if (isGlorious) podium = podium.Box(Ashlar, 7.3f, 7.9f, 0.8f, Paving).At(0, 0, 0.8f);
        podium.Steps(White, 6.6f, 7.6f, 1.2f, 5, 0.2f);
        var floor = podium.At(0, 0, 1.2f);
        floor.At(0, -0.5f).Box(Ashlar, 3.0f, 4.2f, 3.2f).At(0, 2.1f).Door(1.1f, 2.5f, Gold);
        floor.At(0, 2.6f).Colonnade(6, 4.4f, 3.2f, 0.21f).At(0, -5.3f).Colonnade(6, 4.4f, 3.2f, 0.21f);
        // The side rows run from -0.05 - 2.65 = -2.7 to 2.6, where the front and back rows stand,
        // and x 2.2 is half their length of 4.4. The corners meet only while these numbers agree.
        foreach (var x in Both(2.2f))
            floor.At(x, -0.05f, 0, 1).Colonnade(7, 5.3f, 3.2f, 0.21f);
        floor.At(0, -0.05f, 3.2f).Box(White, 5.0f, 6.0f, 0.4f).At(0, 0, 0.4f).Pediment(4.9f, 5.9f, 1.5f, isGlorious ? GoldRoof : Roof);
        if (isGlorious) Gifts(court, floor);
        else floor.At(0, 3.1f, 5.2f).Ball(Gold, 0.3f, 0.6f);
        foreach (var x in Both(2.6f))
        {
            floor.At(x, 3.1f, 3.75f).Lathe(Gold, 6, new(0.2f, 0), new(0.1f, 0.3f), new(0, 0.7f));
            if (!isGlorious) court.At(x * 1.15f, 3.85f).Box(White, 0.8f, 0.8f, 0.8f).At(0, 0, 0.8f).Brazier(0.8f);
        }
        if (!isGlorious) court.At(0, 3.9f).Figure(Priest, 0);
    }

    /// <summary>What grateful victors have left: golden figures on the roof and on pillars, and red cloth.</summary>
    static void Gifts(Model court, Model floor)
    {
        floor.At(0, 2.9f, 5.1f).Statue(Gold, 0.8f);
        foreach (var x in Both(2.5f))
        {
            floor.At(x, 2.9f, 3.9f).Statue(Gold, 0.6f);
            court.At(x * 1.25f, 3.8f).Pillar(3.0f);
            court.At(x * 0.85f, 3.9f).Brazier(1.0f);
        }
        // Six columns over 4.4 stand 0.88 apart, from -2.2 to 2.2. The cloths hang in the gaps
        // between them, and the middle gap at 0 stays open for the door.
        foreach (var x in (ReadOnlySpan<float>)[-1.76f, -0.88f, 0.88f, 1.76f])
            floor.At(x, 2.55f, 1.2f).Panel(Crimson, 0.04f, new(-0.24f, 0.15f), new(0, 0), new(0.24f, 0.15f), new(0.24f, 1.9f), new(-0.24f, 1.9f));
        // Each block is 0.2 higher and 0.2 shallower than the last, and moving it back by 0.1
        // keeps the rear edges together at y 3.45, the podium's front. The fourth reaches 0.8, the
        // podium's height.
        for (var i = 0; i < 4; i++) court.At(0, 3.85f - 0.1f * i).Box(White, 3.0f, 0.8f - 0.2f * i, 0.2f * (i + 1));
        // The frame is raised to 0.6, the top of the third step, so that the people stand on the
        // stairs.
        court.At(0, 0, 0.6f).People((-0.9f, 3.6f, 2), (0.8f, 3.65f, 2));
    }
}
