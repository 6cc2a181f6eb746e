using System.Buffers.Binary;

namespace Tamberlow.Engine;

/// <summary>A sound or a piece of music. Its data comes when it is first played.</summary>
public sealed class SoundClip : IUnloadable
{
    readonly AssetFile _file;
    byte[]? _data;

    internal SoundClip(AssetFile file) => _file = file;

    public string Name => _file.Name;

    /// <summary>The length in seconds.</summary>
    public float Length => field > 0 ? field : field = ReadLength(Data);

    internal byte[] Data => _data ??= _file.WholeBytes ?? [];

    /// <summary>Frees the memory; the clip can be played again later.</summary>
    public void Unload() => _data = null;

    /// <summary>The head of the file tells the number of samples, its first frame their rate.</summary>
    static float ReadLength(byte[] data)
    {
        if (data.Length < 12 || !data.AsSpan(0, 4).SequenceEqual("qoaf"u8))
            return 0;
        var samples = BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(4));
        var rate = BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(8)) & 0xFFFFFF;
        return rate == 0 ? 0 : (float)samples / rate;
    }
}
