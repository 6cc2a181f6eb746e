namespace Tamberlow.UI;

// The rules know before the first blow how much there will be to tell: the longer a battle, the faster it is told.
public partial class VBattleGroup
{
    /// <summary>As many actions as the usual pace can tell within a minute, even if most of them have much to show.</summary>
    const float ActionsInAMinute = 32;

    /// <summary>Faster than this, blows and words could not be told apart.</summary>
    const float Fastest = 2.2f;

    /// <summary>How many times faster than usual blows, missiles, words, titles and pauses are.</summary>
    public float Pace { get; protected set; } = 1;

    /// <summary>Sets the pace of the battle that is about to begin, the same from its first blow to its last.</summary>
    public void FindPace()
    {
        _skillNameAction._anim.Speed = Pace = Math.Clamp(CountActions() / ActionsInAMinute, 1, Fastest);
        foreach (var animator in PlayerUnitList.Concat(EnemyNpcList).SelectMany(troop => troop.Object.GetAllBelow<Animator>(includeInactive: true)))
            animator.Speed *= Pace;
    }

    int CountActions()
    {
        var actions = 0;
        var attackers = BattleSide.Of(Tables, BUserData!.Clon(), isEnemy: false);
        var defenders = BUserEnemyData is { } player ? BattleSide.Of(Tables, player.Clon(), isEnemy: true) : BattleSide.Of(Tables, BNpcData!.Clon());
        new Battle(Tables, attackers, defenders, _initialRndSeedIndex).Play(moment => actions += moment == BattleMoment.Chosen ? 1 : 0);
        return actions;
    }
}
