namespace Tamberlow.Engine;

/// <summary>One playing of a clip on an object: how far it has come and which events are behind it.</summary>
sealed class ClipRun(Clip clip, SceneObject animated)
{
    readonly TrackTarget[] _targets = [.. clip.Tracks.Select(track => TrackTarget.Find(track, animated)).OfType<TrackTarget>()];
    static int _lastStart;

    int _nextEvent;
    float _blend, _sinceStart;

    public Clip Clip { get; } = clip;
    public float Time { get; private set; }

    /// <summary>No two beginnings have the same number, whatever plays.</summary>
    public int Starts { get; private set; }

    /// <summary>How far the way from the motion before is behind it; 1 is all.</summary>
    public float Share => _sinceStart < _blend ? _sinceStart / _blend : 1;

    /// <summary>Whether it holds its last pose, all events behind it.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>Seconds to the next event or to the end.</summary>
    public float UntilNext => 
        HasEnded ? float.PositiveInfinity
        : (_nextEvent < Clip.Events.Count ? Clip.Events[_nextEvent].At : Clip.Length) - Time;

    /// <param name="time">the moment of the clip to begin at</param>
    /// <param name="before">the motion that it takes over from</param>
    /// <param name="blend">the seconds in which it does</param>
    public void Restart(float time = 0, ClipRun? before = null, float blend = 0)
    {
        _blend = blend;
        _sinceStart = 0;
        Starts = ++_lastStart;
        Time = time;
        HasEnded = false;
        for (_nextEvent = 0; _nextEvent < Clip.Events.Count && Clip.Events[_nextEvent].At < time; _nextEvent++)
        {
        }
        foreach (var target in _targets)
            target.Begin(blend > 0 ? before?._targets : null);
    }

    public void Pass(float seconds)
    {
        Time = Math.Min(Time + seconds, Math.Max(Time, Clip.Length));
        _sinceStart += seconds;
    }

    /// <summary>The event that has come; null at the clip's end, which a loop leaves for its beginning.</summary>
    public ClipEvent? TakeNext()
    {
        if (_nextEvent < Clip.Events.Count)
            return Clip.Events[_nextEvent++];
        HasEnded = !Clip.Loops || Clip.Length <= 0;
        (Time, _nextEvent) = HasEnded ? (Clip.Length, _nextEvent) : (0, 0);
        return null;
    }

    public void Show()
    {
        foreach (var target in _targets)
            target.Show(Time, Share);
    }
}
