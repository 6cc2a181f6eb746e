using SDL;
using static SDL.SDL3;

namespace Tamberlow.Engine;

/// <summary>One playing of a clip on the sound device. The clip is read beside the game, part by part.</summary>
sealed unsafe class Voice : IThreadPoolWorkItem
{
    /// <summary>Frames of sound kept ready, so that a slow picture does not interrupt the music.</summary>
    const int Reserve = 16384;

    readonly SDL_AudioDeviceID _device;
    readonly SoundClip _clip;
    readonly bool _isLoop;
    readonly float _from, _swell;
    SoundReader? _reader;
    SDL_AudioStream* _stream;
    float _volume, _pitch;
    double _fade, _end = double.PositiveInfinity;

    /// <summary>What comes next, and how many samples that are; fewer than there is room for at the clip's end.</summary>
    short[] _part = [];
    int _count, _swollen;
    volatile bool _isReady;
    bool _isComplete;

    public Voice(SDL_AudioDeviceID device, AudioSource source, float from, float swell)
    {
        _device = device;
        _clip = source.Clip!;
        _isLoop = source.Loop;
        _from = from;
        _swell = swell;
        _volume = source.Volume;
        _pitch = source.Pitch;
        ReadOn();
    }

    void ReadOn() => ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);

    void IThreadPoolWorkItem.Execute()
    {
        _reader ??= Open();
        var reader = _reader;
        _count = reader.Read(_part);
        while (_isLoop && _count < _part.Length)
        {
            reader.Rewind();
            _count += reader.Read(_part.AsSpan(_count));
        }
        var swelling = (int)(_swell * reader.Rate) * reader.Channels;
        for (var i = 0; i < _count && _swollen < swelling; i++, _swollen++)
            _part[i] = (short)((float)_swollen / swelling * _part[i]);
        _isReady = true;
    }

    SoundReader Open()
    {
        var reader = new SoundReader(_clip.Data);
        if (reader.Rate == 0)
            Log.Warning($"{_clip.Name} is no sound that can be played.");
        _part = new short[Reserve * reader.Channels];
        reader.Skip(_from);
        return reader;
    }

    /// <summary>Whoever played a sound may still hold on to it when its stream is gone, which the library does not mind.</summary>
    public void SetVolume(float volume)
    {
        _volume = volume;
        SDL_SetAudioStreamGain(_stream, volume);
    }

    public void SetPitch(float pitch)
    {
        _pitch = pitch;
        SDL_SetAudioStreamFrequencyRatio(_stream, pitch);
    }

    /// <summary>Hands over what comes next. False when there is nothing more to hear.</summary>
    public bool Continue()
    {
        var left = _end - Clock.RealNow;
        if (left <= 0 || _isComplete && SDL_GetAudioStreamAvailable(_stream) <= 0)
            return false;
        if (left < _fade)
            SDL_SetAudioStreamGain(_stream, _volume * (float)(left / _fade));
        if (_isReady && SDL_GetAudioStreamQueued(_stream) < _part.Length * sizeof(short))
            HandOver();
        return true;
    }

    void HandOver()
    {
        if (_stream is null)
            Begin();
        fixed (short* samples = _part)
            SDL_PutAudioStreamData(_stream, (nint)samples, _count * sizeof(short));
        _isReady = false;
        _isComplete = _count < _part.Length || _count == 0;
        if (_isComplete)
            SDL_FlushAudioStream(_stream);
        else
            ReadOn();
    }

    void Begin()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = _reader!.Channels, freq = _reader.Rate };
        _stream = SDL_CreateAudioStream(&format, null);
        SetVolume(_volume);
        SetPitch(_pitch);
        SDL_BindAudioStream(_device, _stream);
    }

    /// <param name="fade">Seconds in which the last of it dies away.</param>
    public void End(float fade)
    {
        _fade = fade;
        _end = _stream is null ? 0 : Clock.RealNow + fade;
    }

    public void Free()
    {
        SDL_DestroyAudioStream(_stream);
        _stream = null;
    }
}
