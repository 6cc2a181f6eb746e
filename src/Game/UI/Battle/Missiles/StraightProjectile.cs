/*
 * Moves a missile at even speed by adding the elapsed share of posDiff to its start, with an end
 * scale worked out once in InitializeTrajectory.
 */
namespace Tamberlow.UI;

/// <summary>Flies straight on, and looks smaller the farther it gets.</summary>
public sealed class StraightProjectile : BaseBattleProjectile
{
    public float ScalePerZ = 0.01f;

    public float InitialScale { get; private set; }
    public float TargetScale { get; private set; }

    protected override void InitializeTrajectory()
    {
        base.InitializeTrajectory();
        InitialScale = Object.Scale.X;
        // With equal local and world Z scales, a posDiff.Z of 20 and 0.01 per Z leave 80% of the
        // first size.
        TargetScale = InitialScale * (1 - Object.Scale.Z * posDiff.Z * ScalePerZ / Object.WorldScale.Z);
    }

    protected override float GetX(float curTime) => sp.X + posDiff.X * curTime / time;
    protected override float GetY(float curTime) => sp.Y + posDiff.Y * curTime / time;
    /// <summary>
    /// The clamp holds the last size after time has run out, while GetX and GetY go on past the
    /// goal.
    /// </summary>
    protected override float GetScale(float curTime) => InitialScale + (TargetScale - InitialScale) * Math.Clamp(curTime / time, 0, 1);
}
