namespace Tamberlow.UI;

/// <summary>How the rings of a board stand in rows, the first ones nearest. Those that do not fill a row stand farthest.</summary>
/// <param name="Width">the rings of a full row</param>
public readonly record struct BoardRows(int Width, int Rings)
{
    public int Count => (Rings + Width - 1) / Width;

    /// <summary>The ring in the middle of the board.</summary>
    public int Middle => (Count - 1) / 2 * Width + (Count > 1 ? Width : Rings) / 2;

    /// <summary>How many rows are before a ring, and how many places it is right of the middle of its own.</summary>
    public (int Behind, float Aside) Find(int ring)
    {
        var (behind, place) = Math.DivRem(ring, Width);
        return (behind, place - (Math.Min(Width, Rings - behind * Width) - 1) / 2f);
    }
}
