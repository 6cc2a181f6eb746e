using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>One playing of a clip on the sound device.</summary>
sealed unsafe class Voice
{
    const int SampleBits = 16;

    readonly AudioStream _stream;
    readonly SoundReader _reader;
    readonly short[] _part;
    readonly bool _isLoop;
    bool _isRead, _isOver;

    Voice(AudioSource source, SoundReader reader)
    {
        (_reader, _isLoop, _part) = (reader, source.Loop, new short[Speaker.Reserve * reader.Channels]);
        _reader.Skip(source.StartPosition);
        _stream = Raylib.LoadAudioStream((uint)reader.Rate, SampleBits, (uint)reader.Channels);
        SetVolume(source.Volume);
        SetPitch(source.Pitch);
        Continue();
        Raylib.PlayAudioStream(_stream);
    }

    public static Voice? Start(AudioSource source)
    {
        var reader = new SoundReader(source.Clip!.Data);
        if (reader.Rate > 0)
            return new Voice(source, reader);
        Log.Warning($"{source.Clip.Name} is no sound that can be played.");
        return null;
    }

    public void SetVolume(float volume) => Raylib.SetAudioStreamVolume(_stream, volume);

    public void SetPitch(float pitch) => Raylib.SetAudioStreamPitch(_stream, pitch);

    /// <summary>Hands over what comes next. False when the clip has ended.</summary>
    public bool Continue()
    {
        while (!_isOver && Raylib.IsAudioStreamProcessed(_stream))
            if (_isRead)
                End();
            else
                HandOver();
        return !_isOver;
    }

    /// <summary>The last part of a clip is followed by silence, so that it is heard to its end.</summary>
    void HandOver()
    {
        var count = _reader.Read(_part);
        while (_isLoop && count < _part.Length)
        {
            _reader.Rewind();
            count += _reader.Read(_part.AsSpan(count));
        }
        _isRead = count == 0;
        _part.AsSpan(count).Clear();
        fixed (short* samples = _part)
            Raylib.UpdateAudioStream(_stream, samples, Speaker.Reserve);
    }

    public void End()
    {
        if (_isOver)
            return;
        _isOver = true;
        Raylib.UnloadAudioStream(_stream);
    }
}
