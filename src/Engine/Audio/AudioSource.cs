namespace Tamberlow.Engine;

/// <summary>Plays one clip at a time. Without a sound device it keeps the same time in silence.</summary>
public class AudioSource : Component
{
    /// <summary>Seconds; a sound that is cut off clicks.</summary>
    const float ShortestFade = 0.05f;

    Voice? _voice;
    float _volume = 1, _pitch = 1, _passed;
    double _since;
    bool _isOn;

    public SoundClip? Clip;
    public bool Loop;

    /// <summary>Seconds into the clip at which playing starts.</summary>
    public float StartPosition;

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = Math.Clamp(value, 0, 1);
            _voice?.SetVolume(_volume);
        }
    }

    /// <summary>The speed, 1 being the clip's own.</summary>
    public float Pitch
    {
        get => _pitch;
        set
        {
            _passed = Passed;
            _since = Clock.RealNow;
            _pitch = Math.Clamp(value, 0.01f, 10);
            _voice?.SetPitch(_pitch);
        }
    }

    public bool IsPlaying => _isOn && Clip is not null && (Loop || Passed < Clip.Length);

    /// <summary>Seconds into the clip.</summary>
    public float Position => IsPlaying ? Passed % Math.Max(Clip!.Length, 0.001f) : 0;

    float Passed => _passed + (float)(Clock.RealNow - _since) * _pitch;

    /// <summary>Starts the clip from its beginning, also when it is playing.</summary>
    /// <param name="swell">Seconds until it is as loud as it should be.</param>
    public void Play(float swell = 0)
    {
        Stop();
        if (Clip is null || !Object.ActiveInHierarchy)
            return;
        _isOn = true;
        _passed = StartPosition;
        _since = Clock.RealNow;
        _voice = Speaker.Play(this, StartPosition, swell);
    }

    /// <summary>Is heard on a device that has just come, as if it had been there all the time.</summary>
    internal void Resume()
    {
        const float Swell = 0.3f;
        if (IsPlaying)
            _voice = Speaker.Play(this, Position, Swell);
    }

    /// <param name="fade">Seconds in which the last of it dies away.</param>
    public void Stop(float fade = ShortestFade)
    {
        _isOn = false;
        _voice?.End(fade);
        _voice = null;
    }

    protected override void OnHidden() => Stop();
}
