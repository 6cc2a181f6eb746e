namespace Tamberlow.Engine;

/// <summary>Plays a single clip, without states.</summary>
public class ClipPlayer : Component, IMotion
{
    /// <summary>Whether it begins by itself whenever its object is shown.</summary>
    public bool PlaysWhenShown = true;

    public Action? Finished;

    ClipRun? _run;

    public Clip? Clip { get; set; }

    /// <summary>The clip's length in seconds, 0 without one.</summary>
    public float Length => Clip?.Length ?? 0;

    /// <summary>1 being the clip's own.</summary>
    public float Speed { get; set; } = 1;

    public bool IsPlaying { get; private set; }

    protected override void OnShown()
    {
        if (PlaysWhenShown)
            Play();
    }

    protected override void OnHidden() => Stop();

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        if (Clip is null)
            return;
        if (_run?.Clip != Clip)
            _run = new ClipRun(Clip, Object);
        _run.Restart();
        _run.Show();
        IsPlaying = true;
        Motions.Add(this);
    }

    public void Stop() => IsPlaying = false;

    bool IMotion.Advance(float seconds)
    {
        if (IsPlaying && !Enabled)
            return true;
        seconds *= Speed;
        while (IsPlaying && _run is { HasEnded: false } run && run.UntilNext is var until && until <= seconds)
        {
            run.Pass(Math.Max(0, until));
            seconds -= Math.Max(0, until);
            if (run.TakeNext() is { } moment)
                Animator.Raise(Object, moment);
        }
        if (!IsPlaying || _run is null)
            return false;
        _run.Pass(seconds);
        _run.Show();
        if (!_run.HasEnded)
            return true;
        IsPlaying = false;
        Finished?.Invoke();
        return IsPlaying;
    }
}
