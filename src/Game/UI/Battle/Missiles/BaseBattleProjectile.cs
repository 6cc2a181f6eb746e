using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Flies from a soldier to somebody, tells when it has arrived, and is gone.</summary>
public abstract class BaseBattleProjectile : Component
{
    /// <summary>Seconds of flight.</summary>
    public float time = 0.8f;

    /// <summary>Seconds for which it sticks where it has hit, and how many more fly with it that hit nothing but the ground.</summary>
    public float Sticks;
    public int Strays;

    /// <summary>The air behind it, which is seen only while it flies.</summary>
    public SceneObject? Streak;

    /// <summary>Start and goal in the world, the way between them, and the direction of the launch with its side.</summary>
    protected Vector3 sp, tp, posDiff, forward, up;

    protected float curTime;
    bool _hasArrived;

    public VBattleNpc? source { get; private set; }
    public Figure? dest { get; private set; }

    public void SetParent(VBattleNpc parent)
    {
        Object.SetParent(parent.Object);
        source = parent;
        Hurry(parent.battleGroup?.Pace ?? 1);
    }

    protected virtual void Hurry(float pace) => time /= pace;

    /// <summary>Belongs to a volley, but is not waited for.</summary>
    /// <param name="slower">how many times as long as the others it flies</param>
    public void FlyAlone(VBattleNpc parent, float slower, float sticks)
    {
        SetParent(parent);
        source = null;
        time *= slower;
        Sticks = sticks;
    }

    public void InitializeDest(Figure target) => dest = target;

    /// <param name="start">where it is held before it leaves</param>
    /// <param name="alongYAxis">it is thrown upwards, not ahead</param>
    public virtual void InitializePos(SceneObject start, Vector3 dest, bool alongYAxis)
    {
        Object.WorldPosition = start.WorldPosition;
        Object.WorldRotation = start.WorldRotation;
        tp = dest;
        if (start.WorldScale.X < 0)
            Object.Scale = Object.Scale with { X = -Object.Scale.X };
        var right = Vector3.Normalize(start.DirectionToWorld(Vector3.UnitX));
        var above = Vector3.Normalize(start.DirectionToWorld(Vector3.UnitY));
        (forward, up) = alongYAxis ? (above, -right) : (right, above);
    }

    protected virtual void InitializeTrajectory()
    {
        sp = Object.WorldPosition;
        posDiff = tp - sp;
        Object.WorldPosition = sp with { Z = Math.Min(sp.Z, tp.Z) };
        Object.Position -= Vector3.UnitZ;
    }

    protected abstract float GetScale(float curTime);
    protected abstract float GetX(float curTime);
    protected abstract float GetY(float curTime);

    protected override void OnFirstFrame() => InitializeTrajectory();

    protected override void OnFrame()
    {
        if (time < curTime)
        {
            Arrive();
            Stick();
            return;
        }
        Object.WorldPosition = Object.WorldPosition with { X = GetX(curTime), Y = GetY(curTime) };
        var scale = GetScale(curTime);
        Object.Scale = new(scale, MathF.Abs(scale), Object.Scale.Z);
        curTime += Clock.Delta;
    }

    /// <summary>Whoever waits for it need not wait for ever when it is lost.</summary>
    protected override void OnDestroyed() => Arrive();

    /// <summary>Stays in whoever was hit, or in the ground.</summary>
    void Stick()
    {
        Enabled = false;
        Streak?.SetActive(false);
        if (Sticks > 0 && dest.OrNull() is { } target)
            Object.SetParent(target.Object, Placement.World);
        Object.Destroy(Sticks);
    }

    void Arrive()
    {
        if (_hasArrived)
            return;
        _hasArrived = true;
        source.OrNull()?.OnProjectileHit();
    }
}
