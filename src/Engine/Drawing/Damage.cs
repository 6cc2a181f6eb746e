namespace Tamberlow.Engine;

/// <summary>Where the picture no longer shows what it should, in small squares.</summary>
sealed class Damage
{
    public const int Side = 16;

    /// <summary>Where more of the picture than this has changed, all of it is drawn.</summary>
    const float MostInPieces = 0.5f;

    /// <summary>What is drawn smoothly reaches into the next pixel.</summary>
    const float Margin = 1;

    bool[] _changed = [];
    int _count;

    public int Columns { get; private set; }
    public int Rows { get; private set; }

    public bool IsWhole { get; private set; } = true;

    /// <summary>Whether some of it lies before all windows. What moves behind one is seen through a veil, if at all, and can wait a moment.</summary>
    public bool IsUrgent { get; private set; } = true;

    public bool IsNone => !IsWhole && _count == 0;

    /// <summary>Row by row from below, whether each has changed.</summary>
    public ReadOnlySpan<bool> Changed => _changed;

    public void AddAll() => IsWhole = IsUrgent = true;

    /// <param name="area">in pixels of the picture</param>
    /// <param name="hidden">where a window hides it; empty for what lies before all windows</param>
    public void Add(Rect area, Rect hidden = default)
    {
        if (area.Width <= 0 || area.Height <= 0)
            return;
        IsUrgent |= hidden.Width <= 0;
        if (IsWhole)
            return;
        var (left, right) = Squares(area.X, area.Width, Columns);
        var (bottom, top) = Squares(area.Y, area.Height, Rows);
        var (hiddenLeft, hiddenRight) = SquaresWithin(hidden.X, hidden.Width);
        var (hiddenBottom, hiddenTop) = SquaresWithin(hidden.Y, hidden.Height);
        for (var row = bottom; row < top; row++)
        {
            if (row < hiddenBottom || row >= hiddenTop)
            {
                Mark(row, left, right);
                continue;
            }
            Mark(row, left, Math.Min(right, hiddenLeft));
            Mark(row, Math.Max(left, hiddenRight), right);
        }
        IsWhole = _count > _changed.Length * MostInPieces;
    }

    void Mark(int row, int left, int right)
    {
        foreach (ref var square in _changed.AsSpan(row * Columns + left, Math.Max(0, right - left)))
        {
            _count += square ? 0 : 1;
            square = true;
        }
    }

    static (int From, int To) SquaresWithin(float start, float length) => ((int)MathF.Ceiling(start / Side), (int)MathF.Floor((start + length) / Side));

    static (int From, int To) Squares(float start, float length, int count) =>
        ((int)Math.Clamp((start - Margin) / Side, 0, count), (int)Math.Clamp(MathF.Ceiling((start + length + Margin) / Side), 0, count));

    /// <summary>All has been drawn.</summary>
    public void Clear(int width, int height)
    {
        Columns = (width + Side - 1) / Side;
        Rows = (height + Side - 1) / Side;
        _count = 0;
        IsWhole = IsUrgent = false;
        if (_changed.Length == Columns * Rows)
            Array.Clear(_changed);
        else
            _changed = new bool[Columns * Rows];
    }
}
