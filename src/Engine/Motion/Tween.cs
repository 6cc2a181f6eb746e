namespace Tamberlow.Engine;

public enum TweenLoop
{
    /// <summary>Starts anew each time.</summary>
    Restart,

    BackAndForth,
}

/// <summary>
/// Changes something of its object over a time. One that code began goes on while its object is hidden; one that a
/// template starts begins anew at every activation.
/// </summary>
public abstract class Tween : Component, IMotion
{
    /// <summary>Of a step, so that none comes a beat late.</summary>
    const float Rounding = 0.01f;

    public float Duration = 1, Delay;

    public Curve Curve = Curve.EaseInOut;

    public TweenLoop Loop;

    /// <summary>How often it runs; 0 is without end.</summary>
    public int Loops = 1;

    /// <summary>In how many steps it goes its way, each with the <see cref="Beat"/>; 0 for one in every frame.</summary>
    public int Steps;

    /// <summary>Whether it begins by itself whenever its object is shown.</summary>
    public bool PlaysWhenShown;

    /// <summary>Told how far the tween is, after each step.</summary>
    public Action<float>? Updated;

    public Action? Finished;

    double _passed;

    /// <summary>How far along the curve it is: 0 at the beginning, 1 at the end.</summary>
    public float Factor { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Starts the object's tween of a kind, or starts it over; what listened to its earlier run is forgotten.</summary>
    public static T Begin<T>(SceneObject target, float duration) where T : Tween, new()
    {
        var tween = target.Get<T>() ?? target.Add<T>();
        tween.Duration = duration;
        tween.Delay = 0;
        tween.Loops = 1;
        tween.Updated = null;
        tween.Finished = null;
        tween.Restart();
        return tween;
    }

    protected override void OnShown()
    {
        if (PlaysWhenShown)
            Restart();
    }

    protected override void OnHidden()
    {
        if (PlaysWhenShown)
            Pause();
    }

    public void Restart()
    {
        _passed = 0;
        Factor = 0;
        if (Delay > 0)
            Put(0); // it waits where it will begin
        Play();
    }

    /// <summary>Goes on from where it stands.</summary>
    public void Play()
    {
        IsPlaying = true;
        Motions.Add(this);
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Ends it where it stands, or at its end, and tells nobody.</summary>
    public void Stop(bool atEnd = false)
    {
        IsPlaying = false;
        if (atEnd)
            Put(Loop == TweenLoop.BackAndForth && Loops % 2 == 0 ? 0 : 1);
    }

    /// <summary>Puts the object where it belongs at a point of the curve.</summary>
    protected abstract void Apply(float factor);

    bool IMotion.Advance(float seconds)
    {
        if (!IsPlaying)
            return false;
        if (!Enabled)
            return true;
        if (Steps > 0 && seconds > 0)
        {
            if (!Beat.IsNow)
                return true;
            seconds = Beat.Seconds;
        }
        _passed += seconds;
        if (_passed < Delay)
            return true;
        var rounds = Duration > 0 ? (_passed - Delay) / Duration : double.MaxValue;
        var isOver = Loops > 0 && rounds >= Loops - 1e-5;
        if (isOver)
            Stop(atEnd: true);
        else
            Put(ShareOf(rounds));
        Updated?.Invoke(Factor);
        if (isOver && !IsPlaying)
            Finished?.Invoke();
        return IsPlaying;
    }

    float ShareOf(double rounds)
    {
        var whole = Math.Floor(rounds);
        var share = (float)(rounds - whole);
        return Loop == TweenLoop.BackAndForth && whole % 2 == 1 ? 1 - share : share;
    }

    void Put(float share)
    {
        Factor = Curve.At(Steps > 0 ? MathF.Floor(share * Steps + Rounding) / Steps : share);
        Apply(Factor);
    }
}
