namespace Tamberlow.UI;

/// <summary>How the rings of a board stand in rows. Those that do not fill one stand farthest.</summary>
/// <param name="Width">the rings of a full row</param>
public readonly record struct BoardRows(int Width, int Rings)
{
    public int Count => (Rings + Width - 1) / Width;

    /// <summary>The ring in the middle of the board.</summary>
    public int Middle => Count > 1 ? Farthest + (Count / 2 - 1) * Width + Width / 2 : Farthest / 2;

    int Farthest => Rings - (Count - 1) * Width;

    /// <summary>How many rows are before a ring, and how many places it is right of the middle of its own.</summary>
    public (int Behind, float Aside) Find(int ring) => ring < Farthest
        ? (Count - 1, ring - (Farthest - 1) / 2f)
        : (Count - 2 - (ring - Farthest) / Width, (ring - Farthest) % Width - (Width - 1) / 2f);
}
