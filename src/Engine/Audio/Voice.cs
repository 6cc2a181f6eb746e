using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>One playing of a clip on the sound device.</summary>
sealed unsafe class Voice
{
    readonly AudioSource _source;
    readonly GCHandle _data;
    readonly Music _stream;
    bool _isOver;

    Voice(AudioSource source, GCHandle data, Music stream) => (_source, _data, _stream) = (source, data, stream);

    public static Voice? Start(AudioSource source)
    {
        var bytes = source.Clip!.Data;
        var data = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        Music stream;
        fixed (byte* type = ".qoa\0"u8)
            stream = Raylib.LoadMusicStreamFromMemory((sbyte*)type, (byte*)data.AddrOfPinnedObject(), bytes.Length);
        if (!Raylib.IsMusicValid(stream))
        {
            data.Free();
            Log.Warning($"{source.Clip.Name} is no sound that can be played.");
            return null;
        }
        stream.Looping = source.Loop;
        Raylib.SetMusicVolume(stream, source.Volume);
        Raylib.SetMusicPitch(stream, source.Pitch);
        Raylib.PlayMusicStream(stream);
        if (source.StartPosition > 0)
            Raylib.SeekMusicStream(stream, source.StartPosition);
        return new Voice(source, data, stream);
    }

    public void SetVolume(float volume) => Raylib.SetMusicVolume(_stream, volume);

    public void SetPitch(float pitch) => Raylib.SetMusicPitch(_stream, pitch);

    /// <summary>Hands over what comes next. False when the clip has ended.</summary>
    public bool Continue()
    {
        if (!_isOver && _source.IsPlaying)
            Raylib.UpdateMusicStream(_stream);
        else
            End();
        return !_isOver;
    }

    public void End()
    {
        if (_isOver)
            return;
        _isOver = true;
        Raylib.UnloadMusicStream(_stream);
        _data.Free();
    }
}
