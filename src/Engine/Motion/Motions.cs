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
    static readonly List<(IMotion Motion, long Since)> Running = [];

    /// <summary>Whether somebody acts, as soldiers do, and not only what is always on its way moves.</summary>
    public static bool HasActors => Running.Exists(static running => running.Motion is Animator);

    /// <summary>Takes a motion up, or anew: in the frame in which it begins, no time has passed for it.</summary>
    public static void Add(IMotion motion)
    {
        var known = Running.FindIndex(running => running.Motion == motion);
        if (known >= 0)
            Running[known] = (motion, Clock.Frame);
        else
            Running.Add((motion, Clock.Frame));
    }

    public static void Advance()
    {
        var count = Running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var (motion, since) = Running[i];
            if (!motion.IsDestroyed && GoesOn(motion, since < Clock.Frame ? Clock.Delta : 0))
                Running[kept++] = (motion, since);
        }
        Running.RemoveRange(kept, count - kept);
    }

    static bool GoesOn(IMotion motion, float seconds)
    {
        try
        {
            return motion.Advance(seconds);
        }
        catch (Exception error)
        {
            Log.Fault($"{motion.GetType().Name} of {(motion as Component)?.Object.Path} ended: {error}");
            return false;
        }
    }
}
