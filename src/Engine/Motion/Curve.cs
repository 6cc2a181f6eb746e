namespace Tamberlow.Engine;

/// <summary>A point of a curve with the slopes at which the curve comes to it and leaves it.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>What the two ends of a cubic arc and the slopes there count for at a share of the way.</summary>
readonly struct Hermite(float share)
{
    public float From => (2 * share - 3) * share * share + 1;
    public float To => 1 - From;
    public float Leaving => (share - 1) * (share - 1) * share;
    public float Coming => (share - 1) * share * share;
}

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
        new(new(0, 0), new(0.36f, 1, 5.5f, -2.75f), new(0.55f, 0.75f), new(0.73f, 1, 2.75f, -1.4f),
            new(0.82f, 0.94f), new(0.91f, 1, 1.4f, -0.7f), new(1, 1, 0.3f));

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
        var arc = new Hermite((time - from.Time) / length);
        return from.Value * arc.From + to.Value * arc.To + (from.Out * arc.Leaving + to.In * arc.Coming) * length;
    }

    /// <summary>Reads the name of a curve, or its keys: "0 0, 0.5 1.2, 1 1" with time, value and, if wanted, both slopes.</summary>
    public static Curve? Parse(string text)
    {
        if (Named.TryGetValue(text, out var known))
            return known;
        var keys = new List<CurveKey>();
        foreach (var part in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
            switch (FieldText.Numbers(part))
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
}
