namespace Tamberlow.UI;

// What soldiers do before the first blow and after the last one.
public partial class VBattleGroup
{
    /// <summary>How far behind their places both sides stand at first, for how long, and how long they march.</summary>
    const float MarchWay = 420, RestTime = 0.6f, MarchTime = 1.3f;

    /// <summary>How fast feet go at the march's height.</summary>
    const float Haste = 1.4f;
    const float CheerTime = 1.2f;

    /// <summary>The clouds of dust that each troop leaves on its way.</summary>
    const int Puffs = 10;

    /// <summary>Both sides stand with their standards up, and wait for the order.</summary>
    public void Halt()
    {
        foreach (var troop in PlayerUnitList.Concat(EnemyNpcList))
            troop.StandBack(MarchWay);
    }

    /// <summary>Both sides march up to where they fight.</summary>
    public IEnumerator<IWait?> MarchUp()
    {
        yield return Wait.Seconds(RestTime);
        var start = Clock.Now;
        var troops = PlayerUnitList.Concat(EnemyNpcList).ToArray();
        foreach (var troop in troops)
            troop.SetMood("WALK");
        var puffs = 0;
        for (var share = 0f; share < 1; )
        {
            share = Math.Min((float)(Clock.Now - start) / MarchTime, 1);
            var isStirred = share * Puffs > puffs;
            puffs += isStirred ? 1 : 0;
            foreach (var troop in troops)
            {
                troop.StandBack(MarchWay * (1 - share * share * (3 - 2 * share)), hurry: 1 + (Haste - 1) * 4 * share * (1 - share));
                if (isStirred)
                    troop.StirDust();
            }
            yield return null;
        }
        foreach (var troop in troops)
            troop.SetMood("IDLE");
    }

    /// <summary>Heroes strike hard, and beasts and engines are heavy.</summary>
    float WeightOf(VBattleNpc actor)
    {
        const float Heroic = 14, Heavy = 7;
        return !_skillTargetNpcList.Exists(target => target.IsEnemy != actor.IsEnemy) ? 0
            : actor.Unit!.IsSpiritAttack ? Heroic
            : actor.GetUnitTransform()?.type is UnitSizeType.LARGE or UnitSizeType.EXTRALARGE ? Heavy : 0;
    }

    /// <summary>The winners show that they have won.</summary>
    public IEnumerator<IWait?> Cheer()
    {
        foreach (var troop in Battle!.IsVictory ? PlayerUnitList : EnemyNpcList)
            troop.SetMood("CHEER");
        yield return Wait.Seconds(CheerTime);
    }
}
