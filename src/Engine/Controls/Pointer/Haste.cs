using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// Presses that nobody can have meant: the second half of a double click, where the first half has put something else in the
/// place or has done its work already, and whatever hits a window that has only just appeared.
/// </summary>
public static class Haste
{
    /// <summary>Two presses that follow each other faster are one double click, and nobody reads a window in less.</summary>
    const double Seconds = 0.3;

    /// <summary>How far the hand strays in a double click, in design units.</summary>
    const float Reach = 30;

    static (Moment At, Vector2 Place, SceneObject? Target, bool IsDone) _last;
    static (Moment At, SceneObject? Window, double Seconds) _new;

    readonly record struct Moment(double Time, long Frame)
    {
        public static Moment Now => new(Clock.RealNow, Clock.Frame);

        /// <summary>What was clicked while a slow picture was drawn is only heard of afterwards.</summary>
        public bool IsRecent => IsWithin(Seconds);

        internal bool IsWithin(double seconds) => Clock.RealNow - Time < seconds || Clock.Frame - Frame <= 2;
    }

    /// <summary>Keeps a window that appears from being pressed before it can be seen.</summary>
    public static void Protect(SceneObject window, double seconds = Seconds) => _new = (Moment.Now, window, seconds);

    /// <summary>
    /// Says that the click which is being answered has done its work. The same button may mean the opposite now, or somebody else
    /// who has moved up, and nobody buys twice within a blink.
    /// </summary>
    public static void Settle() => _last.IsDone |= PointerListener.Source is not null;

    /// <summary>What the player has had time for is meant.</summary>
    internal static void Forget()
    {
        _last = default;
        _new = default;
    }

    internal static bool Misses(SceneObject? target, Vector2 place, float unitsPerPixel)
    {
        if (_last.Target is not null && (_last.IsDone || _last.Target != target) && _last.At.IsRecent
            && Vector2.Distance(_last.Place, place) * unitsPerPixel < Reach)
            return true;
        if (_new.Window is not null && _new.At.IsWithin(_new.Seconds) && IsIn(_new.Window, target))
            return true;
        _last = (Moment.Now, place, target, false);
        return false;
    }

    /// <summary>The click itself comes with the release.</summary>
    internal static void Release() => _last.At = Moment.Now;

    static bool IsIn(SceneObject window, SceneObject? target)
    {
        while (target is not null && target != window)
            target = target.Parent;
        return target is not null;
    }
}
