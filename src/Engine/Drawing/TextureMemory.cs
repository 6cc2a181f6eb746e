namespace Tamberlow.Engine;

/// <summary>
/// Keeps the memory for pictures within bounds: who has visited every place does not carry them all. What the last picture
/// of the game did without goes, that which was not seen for longest first, and is decoded again when it is drawn.
/// </summary>
static class TextureMemory
{
    /// <summary>Where the processor draws, pictures take the game's own memory.</summary>
    static long MostBytes => (GraphicsCard.IsSoftware ? 128L : 512) << 20;

    /// <summary>In seconds. What was read beforehand, for a place that the player may enter soon, goes last for so long.</summary>
    public const double LongestPreparation = 60;

    /// <summary>Those that are there, and those that were asked for beforehand.</summary>
    static readonly List<FileTexture> Held = [], Expected = [];
    static long _bytes;

    public static long Bytes => _bytes;

    /// <summary>Counts the pictures of the game. A clock would begin anew with each game in this program.</summary>
    public static long Picture { get; private set; }

    /// <summary>Tells that the game is drawn anew.</summary>
    public static void BeginPicture()
    {
        Picture++;
        MakeRoom(0);
    }

    public static void Add(FileTexture texture)
    {
        Remove(texture);
        Held.Add(texture);
        _bytes += texture.Bytes;
        texture.SeenIn = Picture;
        MakeRoom(0);
    }

    /// <summary>Lets go what is of no use before so much more comes. What the last picture needed can only go after the next one.</summary>
    public static void MakeRoom(long bytes)
    {
        while (_bytes + bytes > MostBytes && Held.Where(held => held.SeenIn < Picture - 1).MinBy(held => (IsExpected(held), held.SeenIn)) is { } useless)
            useless.Unload();
    }

    static bool IsExpected(FileTexture texture) => texture.ExpectedUntil > Clock.RealNow;

    /// <summary>Whether a picture that may be needed soon finds room beside all that is needed now. If so, it is counted.</summary>
    public static bool Expect(FileTexture texture, long bytes)
    {
        Expected.RemoveAll(expected => expected.Id != 0 || !IsExpected(expected));
        if (Held.Where(held => held.SeenIn >= Picture - 1 || IsExpected(held)).Concat(Expected).Sum(needed => needed.Bytes) + bytes > MostBytes)
            return false;
        Expected.Add(texture);
        return true;
    }

    public static void Remove(FileTexture texture)
    {
        if (Held.Remove(texture))
            _bytes -= texture.Bytes;
    }
}
