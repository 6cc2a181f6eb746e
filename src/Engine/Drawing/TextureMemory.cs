namespace Tamberlow.Engine;

/// <summary>Keeps the memory for pictures within bounds: who has visited every place does not carry them all. What was not seen for longest goes first, and is decoded again when it is drawn.</summary>
static class TextureMemory
{
    /// <summary>Where the processor draws, pictures take the game's own memory.</summary>
    static long MostBytes => (GraphicsCard.IsSoftware ? 300L : 512L) << 20;

    /// <summary>In seconds. What was seen just now is still drawn.</summary>
    const double LongEnough = 2;

    static readonly List<FileTexture> Held = [];
    static long _bytes;

    public static long Bytes => _bytes;

    public static void Add(FileTexture texture)
    {
        Remove(texture);
        Held.Add(texture);
        _bytes += texture.Bytes;
        texture.SeenAt = Clock.RealNow;
        while (_bytes > MostBytes && Held.MinBy(held => held.SeenAt) is { } oldest && oldest.SeenAt < Clock.RealNow - LongEnough)
            oldest.Unload();
    }

    public static void Remove(FileTexture texture)
    {
        if (Held.Remove(texture))
            _bytes -= texture.Bytes;
    }
}
