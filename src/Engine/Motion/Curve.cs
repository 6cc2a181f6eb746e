using System.Globalization;

namespace Tamberlow.Engine;

/// <summary>A point of a curve with the slopes at which the curve comes to it and leaves it.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A value over time through keys, on cubic Hermite arcs. Before its first and after its last key it stands still.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public static Curve Linear { get; } = new(new(0, 0, 1, 1), new(1, 1, 1, 1));
    public static Curve EaseIn { get; } = new(new(0, 0), new(1, 1, 2, 2));
    public static Curve EaseOut { get; } = new(new(0, 0, 2, 2), new(1, 1));
    public static Curve EaseInOut { get; } = new(new(0, 0), new(1, 1));

    /// <summary>Takes a small run-up, or goes a little too far and comes back.</summary>
    public static Curve EaseInBack { get; } = new(new(0, 0), new(0.4f, -0.1f), new(1, 1, 4.2f, 4.2f));
    public static Curve EaseOutBack { get; } = new(new(0, 0, 4.2f, 4.2f), new(0.6f, 1.1f), new(1, 1));

    public static Curve Bounce { get; } =
        new(new(0, 0), new(0.36f, 1, 5.5f, -2.75f), new(0.55f, 0.75f), new(0.73f, 1, 2.75f, -1.4f), new(0.82f, 0.94f), new(0.91f, 1, 1.4f, -0.7f), new(1, 1, 0.3f));

    static readonly Dictionary<string, Curve> Named = new()
    {
        [nameof(Linear)] = Linear,
        [nameof(EaseIn)] = EaseIn,
        [nameof(EaseOut)] = EaseOut,
        [nameof(EaseInOut)] = EaseInOut,
        [nameof(EaseInBack)] = EaseInBack,
        [nameof(EaseOutBack)] = EaseOutBack,
        [nameof(Bounce)] = Bounce,
    };

    readonly CurveKey[] _keys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<CurveKey> Keys => _keys;

    public float At(float time)
    {
        if (_keys.Length == 0)
            return 0;
        var next = 0;
        while (next < _keys.Length && _keys[next].Time <= time)
            next++;
        if (next == 0)
            return _keys[0].Value;
        return next == _keys.Length ? _keys[^1].Value : Between(_keys[next - 1], _keys[next], time);
    }

    static float Between(CurveKey from, CurveKey to, float time)
    {
        var length = to.Time - from.Time;
        return Hermite(from.Value, from.Out * length, to.Value, to.In * length, (time - from.Time) / length);
    }

    /// <summary>The arc from one value to another at a share of the way; slopes are per whole way.</summary>
    internal static float Hermite(float from, float leaving, float to, float coming, float share)
    {
        var (square, cube) = (share * share, share * share * share);
        return from * (2 * cube - 3 * square + 1) + leaving * (cube - 2 * square + share) + to * (3 * square - 2 * cube) + coming * (cube - square);
    }

    /// <summary>Reads the name of a curve, or its keys: "0 0, 0.5 1.2, 1 1" with time, value and, if wanted, both slopes.</summary>
    public static Curve? Parse(string text)
    {
        if (Named.TryGetValue(text, out var known))
            return known;
        var keys = new List<CurveKey>();
        foreach (var part in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
            switch (Numbers(part))
            {
                case [var time, var value]:
                    keys.Add(new CurveKey(time, value));
                    break;
                case [var time, var value, var coming, var leaving]:
                    keys.Add(new CurveKey(time, value, coming, leaving));
                    break;
                default:
                    return null;
            }
        return new Curve([.. keys]);
    }

    static float[] Numbers(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return Array.TrueForAll(words, word => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out _))
            ? Array.ConvertAll(words, word => float.Parse(word, CultureInfo.InvariantCulture))
            : [];
    }
}
