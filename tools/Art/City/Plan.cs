using System.Numerics;

namespace Tamberlow.Art.City;

/// <summary>A levelled rectangle of ground, in paces from the middle of the map.</summary>
public readonly record struct Plot(float X, float Y, float Width, float Depth, string Name = "")
{
    public bool Holds(float x, float y, float margin = 0) =>
        MathF.Abs(x - X) < Width / 2 + margin && MathF.Abs(y - Y) < Depth / 2 + margin;
}

public enum TreeKind { Pine, Cypress, Olive, Fruit }

/// <summary>Where everything stands: five by five quarters inside the wall, the harbour, farms and mines outside.</summary>
public static class Plan
{
    public const float Quarter = 10.4f;
    public const float Street = 1.8f;
    public const float Wall = Quarter * 2.5f + 1.6f;
    public const int MapWidth = 3600, MapHeight = 2100;

    // Rows run from the back of the city to the front left, columns to the front right.
    static readonly string[][] Quarters =
    [
        ["Temple", "Lab", "Opera", "House10", "House9"],
        ["TrainingSchool3", "House8", "Bank", "Market", "Storehouse"],
        ["TrainingSchool1", "Armory", "Cityhall", "Trading", "House6"],
        ["Barracks", "House5", "Forum", "House7", "Pottery"],
        ["TrainingSchool2", "House4", "House3", "House2", "House1"],
    ];

    static readonly Dictionary<string, Vector2> Sizes = new()
    {
        ["Cityhall"] = new(8.6f, 8.6f), ["Temple"] = new(7.6f, 8.6f), ["Opera"] = new(8.6f, 8.2f), ["Barracks"] = new(8.2f, 8.2f),
        ["Market"] = new(8, 8), ["Trading"] = new(8, 8), ["Bank"] = new(7.2f, 7.2f), ["Armory"] = new(7.2f, 7.2f),
        ["Storehouse"] = new(7.4f, 7.4f), ["Lab"] = new(7.4f, 7.4f), ["Pottery"] = new(7, 7), ["Forum"] = new(8.6f, 8.6f),
        ["TrainingSchool1"] = new(7.8f, 7.8f), ["TrainingSchool2"] = new(7.8f, 7.8f), ["TrainingSchool3"] = new(7.8f, 7.8f),
        ["House1"] = new(5.8f, 5.8f), ["House2"] = new(5.8f, 5.8f), ["House3"] = new(6, 6), ["House4"] = new(6, 6), ["House5"] = new(6.2f, 6.2f),
        ["House6"] = new(6.2f, 6.2f), ["House7"] = new(6.4f, 6.4f), ["House8"] = new(6.6f, 6.6f), ["House9"] = new(7, 7),
        ["House10"] = new(7.6f, 7.6f),
    };

    public static readonly Plot Forum;
    public static readonly Plot[] Plots;
    public static readonly Plot[] Slots =
    [
        new(-2, 36, 8, 6, "FarmBtn1"), new(12, 36, 8, 6, "FarmBtn2"), new(-35, 3, 7, 6, "MineBtn1"), new(-35, -9, 7, 6, "MineBtn2"),
    ];

    /// <summary>What the city gives itself as it grows, outside the wall.</summary>
    public static readonly Plot[] Landmarks =
    [
        new(-17, 33.6f, 9.4f, 9.4f, "Gardens"), new(34.6f, 3.4f, 3.6f, 3.6f, "Colossus"), new(-9, 32.2f, 7, 7, "Theatre"), new(13, 30.9f, 5, 5, "Sundial"),
        new(-33, 17, 8.2f, 7.4f, "Terraces"), new(34, -12.8f, 7.2f, 7.2f, "Mausoleum"), new(5.15f, 34.6f, 5, 2.4f, "Arch"),
    ];

    /// <summary>What lies on a building's plot before it is built.</summary>
    public static readonly IReadOnlyDictionary<string, string> Commons = new Dictionary<string, string>
    {
        ["Temple"] = "Olives", ["Lab"] = "Pond", ["Opera"] = "Shade", ["House10"] = "Orchard", ["House9"] = "Vines",
        ["TrainingSchool3"] = "Horses", ["House8"] = "Beds", ["Bank"] = "Washing", ["Market"] = "Stalls", ["Storehouse"] = "Goats",
        ["TrainingSchool1"] = "Ball", ["Armory"] = "Olives", ["Trading"] = "Camp", ["House6"] = "Hives",
        ["House5"] = "Orchard", ["House7"] = "Washing", ["Pottery"] = "Pond",
        ["TrainingSchool2"] = "Goats", ["House4"] = "Vines", ["House3"] = "Shade", ["House2"] = "Orchard", ["Harbor"] = "Nets",
    };

    /// <summary>Chimneys and kilns that smoke, from the middle of their plot, at the splendid look.</summary>
    public static readonly (string Building, Vector3 Mouth)[] Chimneys =
    [
        ("Armory", new(-2.2f, -2.3f, 5.2f)), ("Pottery", new(-1.5f, -1.3f, 3.6f)),
    ];

    /// <summary>The middle lines of the streets between the quarters, the same along both directions.</summary>
    public static readonly float[] Streets = [.. Enumerable.Range(0, 4).Select(i => (i - 1.5f) * Quarter)];

    /// <summary>Trees between the houses, apart from the ground because buildings stand before and behind them.</summary>
    public static readonly (TreeKind Kind, float X, float Y)[] Trees;

    static Plan()
    {
        var quarters = Quarters.SelectMany((row, j) => row.Select((name, i) =>
            new Plot((i - 2) * Quarter, (j - 2) * Quarter, Sizes[name].X, Sizes[name].Y, name))).ToArray();
        Forum = quarters.Single(plot => plot.Name == "Forum");
        Plots = [.. quarters.Where(plot => plot != Forum), new Plot(36, -5, 8.6f, 6.6f, "Harbor")];
        Trees = [.. quarters.Where(plot => plot.Name.StartsWith("House", StringComparison.Ordinal)).SelectMany((plot, i) => ((TreeKind, float, float)[])
        [
            ((TreeKind)(1 + i % 3), plot.X - 3.7f, plot.Y + 3.4f), ((TreeKind)(1 + (i + 1) % 3), plot.X + 3.5f, plot.Y - 3.8f),
            (TreeKind.Cypress, plot.X - 3.9f, plot.Y + 1.6f), (TreeKind.Fruit, plot.X + 1.8f, plot.Y - 3.9f),
        ])];
    }
}
