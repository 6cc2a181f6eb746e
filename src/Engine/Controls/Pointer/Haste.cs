using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// Presses that nobody can have meant: the second half of a double click, where the first half has put something else in the
/// place, and whatever hits a window that has only just appeared.
/// </summary>
public static class Haste
{
    /// <summary>Two presses that follow each other faster are one double click, and nobody reads a window in less.</summary>
    const double Seconds = 0.3;

    /// <summary>How far the hand strays in a double click, in design units.</summary>
    const float Reach = 30;

    static (double Time, Vector2 At, SceneObject? Target) _last;
    static (double Time, SceneObject? Window) _new;

    /// <summary>Keeps a window that appears from being pressed before it can be seen.</summary>
    public static void Protect(SceneObject window) => _new = (Clock.RealNow, window);

    /// <summary>What the player has had time for is meant.</summary>
    internal static void Forget() => (_last, _new) = (default, default);

    internal static bool Misses(SceneObject? target, Vector2 at, float unitsPerPixel)
    {
        var now = Clock.RealNow;
        if (_last.Target is not null && _last.Target != target && now - _last.Time < Seconds && Vector2.Distance(_last.At, at) * unitsPerPixel < Reach)
            return true;
        if (_new.Window is not null && now - _new.Time < Seconds && IsIn(_new.Window, target))
            return true;
        _last = (now, at, target);
        return false;
    }

    static bool IsIn(SceneObject window, SceneObject? target)
    {
        while (target is not null && target != window)
            target = target.Parent;
        return target is not null;
    }
}
