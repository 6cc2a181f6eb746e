namespace Tamberlow.UI;

/// <summary>A few soldiers of both sides who fight on an isle, and show how it ended once that is known.</summary>
public sealed class IsleClash : Component
{
    /// <summary>Until the blows have landed.</summary>
    const float BlowTime = 0.55f;

    public Figure[] _own = [], _foes = [];

    public void Fight(bool? isWon) => StartTask(Show(isWon));

    IEnumerator<IWait?> Show(bool? isWon)
    {
        Tell(_own, "ATTACK");
        Tell(_foes, "ATTACK");
        yield return Wait.Seconds(BlowTime);
        if (isWon is not { } won)
            yield break;
        Tell(won ? _own : _foes, "CHEER");
        Tell(won ? _foes : _own, "DIE");
    }

    static void Tell(Figure[] soldiers, string motion)
    {
        foreach (var soldier in soldiers)
            soldier.Object.Get<Animator>()?.SetTrigger(motion);
    }
}
