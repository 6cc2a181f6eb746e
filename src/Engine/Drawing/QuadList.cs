using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The finished corners of one drawable, kept until it changes.</summary>
sealed class QuadList
{
    /// <summary>Neighbouring quads that show the same texture.</summary>
    public struct Run
    {
        public Texture Texture;
        public int Start, End;

        /// <summary>How large one of the texture's pixels is seen, in pixels of the picture.</summary>
        public float Scale;

        public readonly bool IsReady => Texture.IsReadyAt(Scale);
    }

    Vertex[] _vertices = [];
    Run[] _runs = [];
    int _count, _runCount;
    Rect? _area;

    /// <summary>Where the corners count from; the whole drawing moves with it.</summary>
    public Vector2 Origin { get; set; }

    public Span<Run> Runs => _runs.AsSpan(0, _runCount);

    public Span<Vertex> Vertices => _vertices.AsSpan(0, _count);

    public bool IsEmpty => _count == 0;

    /// <summary>What lies around all corners, in pixels of the picture.</summary>
    public Rect Area
    {
        get
        {
            var area = _area ??= Measure();
            return area with { X = area.X + Origin.X, Y = area.Y + Origin.Y };
        }
    }

    public void Clear()
    {
        _count = _runCount = 0;
        _area = null;
    }

    Rect Measure()
    {
        if (IsEmpty)
            return default;
        var low = _vertices[0].Position;
        var high = _vertices[0].Position;
        foreach (ref var corner in Vertices)
        {
            low = Vector2.Min(low, corner.Position);
            high = Vector2.Max(high, corner.Position);
        }
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Adds the four corners, around the quad, of a picture's part.</summary>
    public void Add(Texture texture, in Tone tone, Corner a, Corner b, Corner c, Corner d)
    {
        if (_count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(4, _count * 2));
        _vertices[_count] = a.With(tone);
        _vertices[_count + 1] = b.With(tone);
        _vertices[_count + 2] = c.With(tone);
        _vertices[_count + 3] = d.With(tone);
        if (_runCount == 0 || _runs[_runCount - 1].Texture != texture)
            StartRun(texture, Vector2.Distance(a.Position, b.Position) / Vector2.Distance(a.Texel, b.Texel));
        _count += 4;
        _runs[_runCount - 1].End = _count;
    }

    void StartRun(Texture texture, float scale)
    {
        if (_runCount == _runs.Length)
            Array.Resize(ref _runs, _runCount + 1);
        _runs[_runCount++] = new Run { Texture = texture, Start = _count, Scale = scale };
    }
}

/// <summary>A place in the picture and the point of the texture that belongs there.</summary>
readonly record struct Corner(Vector2 Position, Vector2 Texel)
{
    public Vertex With(in Tone tone) => new() { Position = Position, Texel = Texel, Tone = tone };
}
