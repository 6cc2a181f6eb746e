using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Whoever stands before the player breathes, each in a time of his own.</summary>
public sealed class Breath : Tween
{
    const float Seconds = 2.2f, Behind = 1.37f;

    static readonly Vector3 Deep = new(0.003f, 0.014f, 0);

    static float _last;

    Vector3 _drawn = Vector3.One;

    public Breath()
    {
        _last = (_last + Behind) % (2 * Seconds);
        Duration = Seconds;
        Delay = -_last;
        Steps = (int)(Seconds * 10);
        Loop = TweenLoop.BackAndForth;
        Loops = 0;
        PlaysWhenShown = true;
    }

    /// <summary>Others may give the picture another size at any time.</summary>
    protected override void Apply(float factor)
    {
        var breath = Vector3.One + Deep * factor;
        Object.Scale *= breath / _drawn;
        _drawn = breath;
    }
}
