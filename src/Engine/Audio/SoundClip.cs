using System.Buffers.Binary;

namespace Tamberlow.Engine;

/// <summary>A sound or a piece of music. Its data comes when it is first played.</summary>
public sealed class SoundClip : IUnloadable
{
    const int Head = 12;

    readonly AssetFile _file;
    byte[]? _data;

    internal SoundClip(AssetFile file) => (_file, Length) = (file, ReadLength(file.Head(Head)));

    public string Name => _file.Name;

    /// <summary>The length in seconds.</summary>
    public float Length { get; }

    /// <summary>The whole file. A piece of music has some megabytes, so no frame asks for it; any other thread may.</summary>
    internal byte[] Data => _data ??= _file.WholeBytes ?? [];

    /// <summary>Frees the memory; the clip can be played again later.</summary>
    public void Unload() => _data = null;

    /// <summary>The head of the file tells the number of samples, its first frame their rate.</summary>
    static float ReadLength(byte[] head)
    {
        if (head.Length < Head || !head.AsSpan(0, 4).SequenceEqual("qoaf"u8))
            return 0;
        var samples = BinaryPrimitives.ReadUInt32BigEndian(head.AsSpan(4));
        var rate = BinaryPrimitives.ReadUInt32BigEndian(head.AsSpan(8)) & 0xFFFFFF;
        return rate == 0 ? 0 : (float)samples / rate;
    }
}
