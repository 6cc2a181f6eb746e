/*
 * Adds grandeur round a building in two independent passes. Terrace lays its stages on the plot
 * and returns the place, raised and shrunk, where the building belongs, so a caller must draw on
 * that and not on the plot it passed in. Crown looks up the building's name in Towers and has
 * Raise draw each tower found. Front is towards positive y and right towards positive x; arcades
 * and arches go on these two sides only.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City.Buildings;

/// <summary>
/// What the greatest cities add to a building that is glorious already: a marble terrace with towers over the roofs, and at last
/// a second terrace, and gold for every roof.
/// </summary>
public static class Heights
{
    /// <summary>
    /// Step is the height of one stage, and Terrace, Stairs and Post all measure by it. Inset is
    /// the scale of a building on a single stage.
    /// </summary>
    const float Step = 0.85f, Inset = 0.94f;

    /// <summary>
    /// Raise tests for Dome and Spire and draws anything else as a Pavilion, so a new cap needs a
    /// branch there.
    /// </summary>
    enum Cap { Dome, Spire, Pavilion }

    readonly record struct Tower(float X, float Y, float Width, float Height, Cap Cap);

    /// <summary>Where there is room behind the roofs, in paces from the middle of the plot.</summary>
    static readonly Dictionary<string, Tower[]> Towers = new()
    {
        ["Cityhall"] = [new(-3.5f, -3.2f, 1.3f, 7.6f, Cap.Dome), new(3.5f, -3.2f, 1.3f, 7.6f, Cap.Dome)],
        ["Temple"] = [new(-3.2f, -3.7f, 1.0f, 6.4f, Cap.Spire), new(3.2f, -3.7f, 1.0f, 6.4f, Cap.Spire)],
        ["Bank"] = [new(2.9f, -2.9f, 1.1f, 6.2f, Cap.Dome)],
        ["Lab"] = [new(3.0f, -3.1f, 1.2f, 6.8f, Cap.Pavilion)],
        ["Opera"] = [new(-3.4f, -3.4f, 1.2f, 6.6f, Cap.Dome), new(3.3f, -3.4f, 1.2f, 6.6f, Cap.Dome)],
        ["Storehouse"] = [new(3.0f, -2.9f, 1.2f, 5.6f, Cap.Pavilion)],
        ["Market"] = [new(-3.1f, -3.1f, 1.5f, 6.6f, Cap.Pavilion)],
        ["Trading"] = [new(3.0f, -3.1f, 1.3f, 6.6f, Cap.Dome)],
        ["Pottery"] = [new(-2.9f, -2.9f, 1.0f, 5.8f, Cap.Spire)],
        ["Armory"] = [new(2.6f, -2.9f, 1.2f, 7.0f, Cap.Spire)],
        ["Barracks"] = [new(2.4f, -2.2f, 1.5f, 7.2f, Cap.Spire)],
        ["Harbor"] = [new(3.7f, -2.6f, 1.1f, 4.6f, Cap.Dome)],
        ["TrainingSchool1"] = [new(3.1f, -3.1f, 1.4f, 6.8f, Cap.Pavilion)],
        ["TrainingSchool2"] = [new(3.1f, -3.1f, 1.4f, 6.8f, Cap.Pavilion)],
        ["TrainingSchool3"] = [new(3.1f, -3.1f, 1.4f, 6.8f, Cap.Pavilion)],
    };

    /// <summary>Gives the place on which the building itself stands.</summary>
    public static Model Terrace(Model plot, float width, float depth, Growth growth)
    {
        // One stage for each growth above Glorious; Glorious itself gives 0, and the loop adds
        // nothing.
        var steps = growth - Growth.Glorious;
        for (var step = 0; step < steps; step++)
        {
            var w = width - 0.5f * step;
            var d = depth - 0.5f * step;
            plot.Box(Ashlar, w, d, Step, Paving).At(0, 0, Step - 0.14f).Box(step == 1 ? Gold : White, w + 0.14f, d + 0.14f, 0.14f, Paving);
            // The cast drops the fraction: a width of 8 gives 8.42 and so 8 arches. At 0.63 high
            // they stay under the trim, which starts at 0.71.
            plot.At(0, d / 2).Arcade((int)(w / 0.95f), w - 0.3f, Step - 0.22f);
            plot.At(w / 2, 0, 0, 1).Arcade((int)(d / 0.95f), d - 0.3f, Step - 0.22f);
            Stairs(plot.At(0, d / 2));
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-w, d), (w, d), (w, -d)]) Post(plot.At(x / 2, y / 2), isLit: step == steps - 1);
            plot = plot.At(0, 0, Step);
        }
        // One stage scales the building by 0.94 and two by 0.89, to suit the smaller floor.
        return plot.At(0, 0, 0, 0, Inset - 0.05f * (steps - 1));
    }

    static void Stairs(Model foot)
    {
        const int Count = 5;
        // The boxes nest rather than stack: the first is 0.6 deep and 0.17 high, the last 0.12
        // deep and 0.85 high. Each centre lies half its depth out, so the backs all meet the
        // terrace wall.
        for (var i = 0; i < Count; i++)
            foot.At(0, (Count - i) * 0.06f).Box(White, 1.9f, (Count - i) * 0.12f, Step * (i + 1) / Count);
    }

    /// <summary>A corner of the terrace, with a fire on the highest.</summary>
    static void Post(Model at, bool isLit)
    {
        at.Box(White, 0.5f, 0.5f, Step + 0.2f);
        if (isLit) at.At(0, 0, Step + 0.2f).Brazier(0.5f);
        else at.At(0, 0, Step + 0.2f).Ball(Gold, 0.18f, 0.36f);
    }

    public static void Crown(Model at, string building, Growth growth)
    {
        // A name that is not in Towers gets no towers; a null name throws.
        foreach (var tower in Towers.GetValueOrDefault(building, []))
            Raise(at.At(tower.X, tower.Y), tower, growth);
    }

    static void Raise(Model at, Tower tower, Growth growth)
    {
        var width = tower.Width;
        var height = tower.Height + (growth == Growth.Eternal ? 0.8f : 0);
        at.Box(Ashlar, width, width, height);
        foreach (var turn in (ReadOnlySpan<float>)[0, 1])
            at.At(0, 0, height - 1.3f, turn).At(0, width / 2).Arch(width * 0.5f, 1.0f, Gold);
        at.At(0, 0, height - 1.6f).Box(White, width + 0.16f, width + 0.16f, 0.14f);
        at.At(0, 0, height).Box(White, width + 0.24f, width + 0.24f, 0.16f);
        var top = at.At(0, 0, height + 0.16f);
        if (tower.Cap == Cap.Dome)
            top.Dome(growth == Growth.Eternal ? Gold : Teal, width * 0.56f, width * 0.62f).At(0, 0, width * 0.6f).Ball(Gold, 0.15f, 0.5f);
        else if (tower.Cap == Cap.Spire) top.Hip(width, width, width * 1.7f, BlueRoof).At(0, 0, width * 1.7f).Ball(Gold, 0.15f, 0.5f);
        else
        {
            foreach (var x in Both(width * 0.36f)) foreach (var y in Both(width * 0.36f)) top.At(x, y).Column(1.1f, 0.1f);
            top.At(0, 0, 1.1f).Hip(width * 0.9f, width * 0.9f, 0.8f, BlueRoof).At(0, 0, 0.85f).Ball(Gold, 0.15f, 0.5f);
        }
    }
}
