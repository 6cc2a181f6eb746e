/*
 * Draws the middle of a square as one of three scenes, picked by growth in Build. The helpers take
 * a Model as a place: At gives a new place, moved by x, y and z, then turned and scaled, and the
 * next shape is drawn there. Turns count in quarter circles, so 0 to 3 go once round. Nothing is
 * stored here; the drawing lands in the Model passed in.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The middle of the great square, which rises with the city hall: a well, a fountain, a column, a column of victories.</summary>
public static class Forum
{
    public static void Build(Model at, Growth growth)
    {
        if (growth == Growth.Humble) Well(at);
        else if (growth == Growth.Grown) Fountain(at);
        else Column(at, growth);
    }

    static void Well(Model at)
    {
        at.Steps(Grey, 2.6f, 2.6f, 0.3f, 2, 0.3f).At(0, 0, 0.3f, 0, 1.35f).Well();
        at.At(-2.9f, -2.9f).Tree(Olive, 1.9f, 5).At(0.4f, 1.7f).Bench();
        at.At(3.0f, -2.6f, 0, 0.7f).Cart(0.1f);
        at.People((-1.7f, 1.3f, 1.2f), (-0.9f, 1.9f, 2.6f), (1.9f, 0.2f, 3), (-2.9f, -0.7f, 1), (2.2f, 2.9f, 2.5f), (2.9f, 2.6f, 3.4f));
        at.At(1.5f, 1.8f).Amphora(0.6f).At(0.4f, -0.2f).Amphora(0.5f);
    }

    static void Fountain(Model at)
    {
        at.Basin(1.9f);
        at.Steps(White, 1.3f, 1.3f, 0.9f, 3, 0.14f).At(0, 0, 0.9f).Statue(scale: 1.3f);
        foreach (var x in Both(3.4f))
            foreach (var y in Both(3.4f)) at.At(x, y, 0, y > 0 ? 0 : 2).Bench();
        foreach (var turn in (ReadOnlySpan<float>)[0, 1, 2, 3]) at.At(0, 0, 0, turn).At(0, 2.6f).Flowers(1.5f, Terracotta);
    }

    static void Column(Model at, Growth growth)
    {
        at.Basin(1.9f);
        var plinth = at.Steps(White, 1.5f, 1.5f, 0.9f, 3, 0.14f).At(0, 0, 0.9f);
        // Splendid ends with this branch, before the bands, fountains and flower beds that the
        // other growths get here.
        if (growth == Growth.Splendid)
        {
            plinth.Column(3.6f, 0.3f).At(0, 0, 3.6f).Statue(Gold, 0.85f);
            foreach (var x in Both(3.5f))
                foreach (var y in Both(3.5f)) at.At(x, y).Statue(scale: 0.8f);
            return;
        }
        plinth.Column(5.2f, 0.42f);
        if (growth == Growth.Glorious) plinth.At(0, 0, 5.2f).Statue(Gold, 1.25f);
        else
        {
            Ring(at, growth);
            plinth.At(0, 0, 5.2f).Drum(White, 0.5f, 0.5f).At(0, 0, 0.5f, 0, growth == Growth.Eternal ? 2.4f : 1.8f).Figure(new(Gold, Gold, Gold, Arm: 2.4f), 0);
        }
        // Five bands climb the shaft from 0.7 in steps of 0.85, the last at 4.1 and so below the
        // top at 5.2. Their radius of 0.46 must stay above the shaft's 0.42, or the column hides
        // them.
        for (var ring = 0; ring < 5; ring++)
            plinth.At(0, 0, 0.7f + ring * 0.85f).Lathe(ring % 2 == 0 ? Gold : Crimson, 12, new(0.46f, 0), new(0.45f, 0.2f));
        foreach (var x in Both(3.4f))
            foreach (var y in Both(3.4f))
            {
                at.At(x, y).Fountain(0.75f);
                at.At(x * 0.68f, y * 0.68f).Statue(Gold, 0.75f);
            }
        foreach (var turn in (ReadOnlySpan<float>)[0, 1, 2, 3])
            at.At(0, 0, 0, turn).At(0, 3.3f).Flowers(2.4f, turn % 2 == 0 ? Terracotta : Grades[3]);
    }

    /// <summary>Columns all round, under a gilded beam at last.</summary>
    static void Ring(Model at, Growth growth)
    {
        const float Radius = 2.9f, Height = 1.9f;
        for (var i = 0; i < 16; i++)
        {
            // Sixteen columns stand 22.5 degrees apart. The extra 0.125 shifts them by half of
            // that, so a gap and not a column faces the front.
            var column = at.At(0, 0, 0, i / 4f + 0.125f).At(0, Radius).Column(Height, 0.13f);
            // The statue's foot is at 2.16, just under the beam's top at 2.18, so no gap shows
            // between them.
            if (growth == Growth.Eternal && i % 2 == 0) column.At(0, 0, Height + 0.26f).Statue(Gold, 0.42f);
        }
        at.At(0, 0, Height).Lathe(White, 40, new(Radius - 0.2f, 0), new(Radius + 0.2f, 0), new(Radius + 0.2f, 0.14f))
            .Lathe(growth == Growth.Eternal ? Gold : White, 40,
                new(Radius + 0.24f, 0.14f), new(Radius + 0.24f, 0.28f), new(Radius - 0.2f, 0.28f), new(Radius - 0.2f, 0));
    }
}
