namespace Tamberlow.Kit;

/// <summary>Has all figures below it do the same: WALK, ATTACK, HIT, CHEER, STUN or DIE.</summary>
public sealed class Drill : Component
{
    public string Motion = "IDLE";

    protected override void OnFirstFrame() => Object.GetAllBelow<Animator>().ForEach(figure => figure.SetTrigger(Motion));
}
