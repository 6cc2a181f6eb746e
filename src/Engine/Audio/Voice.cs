using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>One playing of a clip on the sound device. The clip is read beside the game, part by part.</summary>
sealed unsafe class Voice
{
    const int SampleBits = 16;

    readonly bool _isLoop;
    SoundReader _reader = null!;
    short[] _part = [];
    AudioStream _stream;
    bool _isHeard, _isRead, _isOver;

    /// <summary>How many samples the next part has; none once the clip is read.</summary>
    Task<int> _next;

    /// <summary>How loud it is asked to be; what is heard of that goes from 0 to 1, or back, by so much a second.</summary>
    float _volume, _heard, _change;
    float _pitch;
    double _since;

    public Voice(AudioSource source, float from, float swell)
    {
        (_isLoop, _volume, _pitch) = (source.Loop, source.Volume, source.Pitch);
        (_heard, _change) = swell > 0 ? (0, 1 / swell) : (1, 0);
        var clip = source.Clip!;
        _next = Task.Run(() => Open(clip, from));
    }

    int Open(SoundClip clip, float from)
    {
        _reader = new SoundReader(clip.Data);
        _part = new short[Speaker.Reserve * _reader.Channels];
        if (_reader.Rate == 0)
            Log.Warning($"{clip.Name} is no sound that can be played.");
        _reader.Skip(from);
        return Read();
    }

    /// <summary>The last part of a clip is followed by silence, so that it is heard to its end.</summary>
    int Read()
    {
        var count = _reader.Read(_part);
        while (_isLoop && count < _part.Length)
        {
            _reader.Rewind();
            count += _reader.Read(_part.AsSpan(count));
        }
        _part.AsSpan(count).Clear();
        return count;
    }

    public void SetVolume(float volume)
    {
        _volume = volume;
        if (_isHeard)
            Raylib.SetAudioStreamVolume(_stream, _heard * volume);
    }

    public void SetPitch(float pitch)
    {
        _pitch = pitch;
        if (_isHeard)
            Raylib.SetAudioStreamPitch(_stream, pitch);
    }

    /// <summary>Hands over what comes next. False when the clip has ended.</summary>
    public bool Continue()
    {
        if (_isHeard && _change != 0)
            Fade();
        if (_isOver || !_next.IsCompleted)
            return !_isOver;
        if (!_isHeard)
            Begin();
        else if (Raylib.IsAudioStreamProcessed(_stream))
            HandOver();
        return !_isOver;
    }

    void Begin()
    {
        if (_reader.Rate == 0)
        {
            _isOver = true;
            return;
        }
        (_isHeard, _since) = (true, Clock.RealNow);
        _stream = Raylib.LoadAudioStream((uint)_reader.Rate, SampleBits, (uint)_reader.Channels);
        SetVolume(_volume);
        SetPitch(_pitch);
        HandOver();
        Raylib.PlayAudioStream(_stream);
    }

    void HandOver()
    {
        if (_isRead)
        {
            End();
            return;
        }
        fixed (short* samples = _part)
            Raylib.UpdateAudioStream(_stream, samples, Speaker.Reserve);
        _isRead = _next.Result == 0;
        if (!_isRead)
            _next = Task.Run(Read);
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

    /// <summary>Whoever played a sound may still hold on to it when it has ended and its stream is gone.</summary>
    public void End(float fade = 0)
    {
        if (_isOver)
            return;
        if (fade > 0 && _isHeard)
        {
            (_change, _since) = (-1 / fade, Clock.RealNow);
            return;
        }
        if (_isHeard)
            Raylib.UnloadAudioStream(_stream);
        (_isOver, _isHeard) = (true, false);
    }
}
