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

    /// <summary>How loud it is asked to be; what is heard of that goes from 0 to 1, or back, by so much a second.</summary>
    float _volume, _heard, _change;
    double _since = Clock.RealNow;

    Voice(AudioSource source, SoundReader reader, float from, float swell)
    {
        (_heard, _change) = swell > 0 ? (0, 1 / swell) : (1, 0);
        (_reader, _isLoop, _part) = (reader, source.Loop, new short[Speaker.Reserve * reader.Channels]);
        _reader.Skip(from);
        _stream = Raylib.LoadAudioStream((uint)reader.Rate, SampleBits, (uint)reader.Channels);
        SetVolume(source.Volume);
        SetPitch(source.Pitch);
        Continue();
        Raylib.PlayAudioStream(_stream);
    }

    public static Voice? Start(AudioSource source, float from, float swell)
    {
        var reader = new SoundReader(source.Clip!.Data);
        if (reader.Rate > 0)
            return new Voice(source, reader, from, swell);
        Log.Warning($"{source.Clip.Name} is no sound that can be played.");
        return null;
    }

    public void SetVolume(float volume)
    {
        _volume = volume;
        if (!_isOver)
            Raylib.SetAudioStreamVolume(_stream, _heard * volume);
    }

    /// <summary>Whoever played a sound may still hold on to it when it has ended and its stream is gone.</summary>
    public void SetPitch(float pitch)
    {
        if (!_isOver)
            Raylib.SetAudioStreamPitch(_stream, pitch);
    }

    /// <summary>Hands over what comes next. False when the clip has ended.</summary>
    public bool Continue()
    {
        if (_change != 0)
            Fade();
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

    void Fade()
    {
        _heard = Math.Clamp(_heard + _change * (float)(Clock.RealNow - _since), 0, 1);
        _since = Clock.RealNow;
        SetVolume(_volume);
        if (_heard == 0 && _change < 0)
            End();
        else if (_heard == 1)
            _change = 0;
    }

    public void End(float fade = 0)
    {
        if (_isOver)
            return;
        if (fade > 0)
        {
            (_change, _since) = (-1 / fade, Clock.RealNow);
            return;
        }
        _isOver = true;
        Raylib.UnloadAudioStream(_stream);
    }
}
