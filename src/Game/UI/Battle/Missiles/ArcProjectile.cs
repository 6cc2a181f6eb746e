/*
 * Moves a missile along an arc whose angle runs from the launch through 0 at the top to its
 * opposite at the goal. InitializePos gives the direction, then InitializeTrajectory fixes the
 * heights and the angle curve once. In each frame the height follows the cosine of that angle and
 * the missile turns with it, while the way across is even.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Rises over the field and comes down on its goal, always with its point ahead.</summary>
public sealed class ArcProjectile : BaseBattleProjectile
{
    const float Nudge = MathF.PI / 180;

    /// <summary>How far and how long it rises and falls at least.</summary>
    public float minimumAscendY = 100, minimumAscendTime = 0.3f, minimumFallY = 50, minimumFallTime = 0.3f;

    /// <summary>The cosine of the launch.</summary>
    float _flat;
    float amp0, amp1, prevAngle, curAngle;
    Curve projectileAngleCurve = Curve.Linear;

    public float midPointTime { get; private set; }
    public float midPointHeight { get; private set; }

    public override void InitializePos(SceneObject start, Vector3 dest, bool alongYAxis)
    {
        base.InitializePos(start, dest, alongYAxis);
        // A level launch has a cosine of 1, which would make the divisor 1 - _flat zero; one
        // degree makes it about 0.00015.
        if (forward.X == 0)
            AvoidAxis(up.X);
        else if (forward.Y == 0)
            AvoidAxis(up.Y);
    }

    protected override void Hurry(float pace)
    {
        base.Hurry(pace);
        // The least times shrink with the flight: at pace 2 it lasts 0.4 instead of 0.8, too short
        // for twice 0.3.
        minimumAscendTime /= pace;
        minimumFallTime /= pace;
    }

    protected override void InitializeTrajectory()
    {
        base.InitializeTrajectory();
        curAngle = LaunchAngle();
        // Read only after LaunchAngle, which may turn forward.X to the right.
        _flat = forward.X;
        var parent = Object.WorldScale.Y / Object.Scale.Y;
        var rise = Math.Max(Math.Max(1 - _flat, minimumAscendY * parent), posDiff.Y);
        var fall = posDiff.Y - rise;
        // With parent 1 and a goal 80 higher, rise is 100 and fall -20; they become 130 and -50,
        // still 80 together.
        if (fall > -minimumFallY * parent)
        {
            fall = -minimumFallY * parent;
            rise = posDiff.Y + minimumFallY * parent;
        }
        amp0 = rise / (1 - _flat);
        amp1 = fall / (1 - _flat);
        midPointHeight = sp.Y + rise;

        midPointTime = Math.Max(time * rise / (rise - fall), minimumAscendTime);
        // The fall has the last word: 0.8 * 130 / 180 puts the top at 0.58 and leaves 0.22, so it
        // moves to 0.5.
        if (time - midPointTime < minimumFallTime)
            midPointTime = time - minimumFallTime;
        var climbs = MathF.Atan2(-curAngle, midPointTime);
        var drops = MathF.Atan2(-curAngle, time - midPointTime);
        projectileAngleCurve = new(new(0, curAngle, climbs, climbs), new(midPointTime, 0, climbs, drops), new(time, -curAngle, drops, drops));
    }

    protected override float GetX(float curTime) => sp.X + posDiff.X * curTime / time;

    protected override float GetY(float curTime)
    {
        var cosine = MathF.Cos(projectileAngleCurve.At(curTime));
        return curTime < midPointTime ? sp.Y + (cosine - _flat) * amp0 : midPointHeight + (1 - cosine) * amp1;
    }

    protected override float GetScale(float curTime) => Object.Scale.X;

    protected override void OnFrame()
    {
        prevAngle = curAngle;
        base.OnFrame();
        curAngle = projectileAngleCurve.At(curTime);
        // Turns only by the change, which keeps the rotation taken from the start.
        Object.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, curAngle - prevAngle);
    }

    /// <summary>A launch exactly along an axis would have no arc.</summary>
    void AvoidAxis(float side) => forward = Vector3.Transform(forward, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side >= 0 ? Nudge : -Nudge));

    /// <summary>The angle of the launch as if it went to the right.</summary>
    float LaunchAngle()
    {
        var angle = MathF.Atan2(forward.Y, forward.X);
        // 150 degrees becomes -30.
        if (angle > MathF.PI / 2)
        {
            angle -= MathF.PI;
            forward.X = -forward.X;
        }
        if (angle < -MathF.PI / 2)
        {
            angle += MathF.PI;
            forward.X = -forward.X;
        }
        return angle;
    }
}
