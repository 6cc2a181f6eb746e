using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>What a field holds at a moment: up to four numbers that glide, or a value that jumps.</summary>
sealed record TrackKey(float At, Vector4 Numbers, object? Value = null)
{
    /// <summary>The way that leads to this key; without one the slopes count.</summary>
    public Curve? Curve { get; init; }

    public Vector4 In { get; init; }
    public Vector4 Out { get; init; }
}

/// <summary>One field of one object over the time of a clip.</summary>
sealed class Track(string path, string field, TrackKey[] keys)
{
    public string Path { get; } = path;
    public string Field { get; } = field;
    public TrackKey[] Keys { get; } = keys;
    public float End { get; } = keys.Length > 0 ? keys[^1].At : 0;

    /// <summary>The last key that has come; before the first one it is the first.</summary>
    public TrackKey KeyAt(float time) => Keys[Math.Max(0, IndexAfter(time) - 1)];

    public Vector4 NumbersAt(float time)
    {
        var next = IndexAfter(time);
        if (next == 0)
            return Keys[0].Numbers;
        if (next == Keys.Length)
            return Keys[^1].Numbers;
        var from = Keys[next - 1];
        var to = Keys[next];
        var length = to.At - from.At;
        var share = (time - from.At) / length;
        if (to.Curve is not null)
            return from.Numbers + (to.Numbers - from.Numbers) * to.Curve.At(share);
        var arc = new Hermite(share);
        return from.Numbers * arc.From + to.Numbers * arc.To + (from.Out * arc.Leaving + to.In * arc.Coming) * length;
    }

    int IndexAfter(float time)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].At <= time)
            next++;
        return next;
    }
}
