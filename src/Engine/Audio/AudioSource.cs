namespace Tamberlow.Engine;

/// <summary>Plays one clip at a time. Without a sound device it keeps the same time in silence.</summary>
public class AudioSource : Component
{
    float _volume = 1, _pitch = 1;
    double _startedAt;
    bool _playing;

    public SoundClip? Clip;
    public bool Loop;

    /// <summary>Whether it begins by itself when its object is shown.</summary>
    public bool PlayOnShown;

    /// <summary>Seconds into the clip at which playing starts.</summary>
    public float StartPosition;

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get => _volume;
        set => _volume = Math.Clamp(value, 0, 1);
    }

    /// <summary>The speed, 1 being the clip's own.</summary>
    public float Pitch
    {
        get => _pitch;
        set => _pitch = Math.Clamp(value, 0.01f, 10);
    }

    public bool IsPlaying => _playing && Clip is not null && (Loop || Position < Clip.Length);

    /// <summary>Seconds into the clip.</summary>
    public float Position => Clip is { Length: > 0 } clip
        ? StartPosition + (float)(Clock.RealNow - _startedAt) * Pitch is var at && Loop ? at % clip.Length : at
        : 0;

    public void Play()
    {
        _playing = Clip is not null;
        _startedAt = Clock.RealNow;
    }

    public void Stop() => _playing = false;

    protected override void OnShown()
    {
        if (PlayOnShown)
            Play();
    }

    protected override void OnHidden() => Stop();
}
