using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>
/// A driver that draws with the processor keeps all pictures of a drawing until it takes its place for another one. Where one
/// begins before the last is done, it takes more places, and seldom comes back to them: pictures that are long gone would stay there.
/// </summary>
static class SoftwareDrawing
{
    /// <summary>When the pictures of a drawing take so many bytes, another one begins.</summary>
    const long MostAtOnce = 64 << 20;

    static int _number;
    static long _bytes;

    /// <summary>Lets the driver end its drawing. To be called before another one begins.</summary>
    public static void Complete()
    {
        if (!GraphicsCard.IsSoftware)
            return;
        Gl.Finish();
        _number++;
        _bytes = 0;
    }

    /// <summary>Ends the drawing if these pictures would be too many in it.</summary>
    public static void MakeRoom(ReadOnlySpan<Texture?> pictures)
    {
        if (!GraphicsCard.IsSoftware)
            return;
        var bytes = _bytes;
        foreach (var picture in pictures)
            if (picture is not null && picture.Drawing != _number)
                bytes += picture.Bytes;
        if (bytes >= MostAtOnce)
            Complete();
    }

    /// <summary>Counts a picture that is drawn.</summary>
    public static void Add(Texture picture)
    {
        if (picture.Drawing == _number)
            return;
        picture.Drawing = _number;
        _bytes += picture.Bytes;
    }
}
