namespace Tamberlow.Engine;

/// <summary>Something that moves on by itself until it ends.</summary>
interface IMotion
{
    bool IsDestroyed { get; }

    /// <summary>Goes on by some seconds of game time; false once it has ended.</summary>
    bool Advance(float seconds);
}

/// <summary>All tweens, springs and animators that run, in the order in which they began.</summary>
static class Motions
{
    static readonly List<IMotion> Running = [];

    public static void Add(IMotion motion)
    {
        if (!Running.Contains(motion))
            Running.Add(motion);
    }

    public static void Advance()
    {
        var count = Running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var motion = Running[i];
            if (!motion.IsDestroyed && GoesOn(motion))
                Running[kept++] = motion;
        }
        Running.RemoveRange(kept, count - kept);
    }

    static bool GoesOn(IMotion motion)
    {
        try
        {
            return motion.Advance(Clock.Delta);
        }
        catch (Exception error)
        {
            Log.Error($"{motion.GetType().Name} of {(motion as Component)?.Object.Path} ended: {error}");
            return false;
        }
    }
}
