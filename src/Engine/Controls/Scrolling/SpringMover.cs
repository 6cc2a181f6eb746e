using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Draws its object to a place, fast at first and gently at the end. It is enabled while it moves.</summary>
public class SpringMover : Component, IMotion
{
    const float Near = 0.1f;

    public Vector3 Target { get; set; }

    /// <summary>How fast it draws: the way that is left shrinks to a third in 1 / strength seconds.</summary>
    public float Strength = 10;

    /// <summary>Comes once for every start, also when the spring is stopped on its way.</summary>
    public Action? Finished;

    /// <summary>Moves the object; a scroll view moves its window along.</summary>
    internal Action<Vector3>? Mover;

    bool _runs;

    public SpringMover() => Enabled = false;

    /// <summary>Starts the object's spring, or gives a running one another target.</summary>
    public static SpringMover Begin(SceneObject target, Vector3 place, float strength = 10)
    {
        var spring = target.Get<SpringMover>() ?? target.Add<SpringMover>();
        spring.Target = place;
        spring.Strength = strength;
        spring.Enabled = true;
        return spring;
    }

    protected override void OnEnabledChanged()
    {
        if (Enabled)
        {
            _runs = true;
            Motions.Add(this);
        }
        else if (_runs)
            Finish();
    }

    bool IMotion.Advance(float seconds)
    {
        if (!Enabled)
            return false;
        var left = (Target - Object.Position) * MathF.Exp(-Strength * seconds);
        var isThere = left.Length() < Near;
        Put(isThere ? Target : Target - left);
        if (isThere)
            Finish();
        return _runs;
    }

    void Finish()
    {
        _runs = false;
        Enabled = false;
        Finished?.Invoke();
    }

    void Put(Vector3 place)
    {
        if (Mover is not null)
            Mover(place);
        else
            Object.Position = place;
    }
}
