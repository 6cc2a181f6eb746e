using System.Numerics;

namespace Tamberlow.UI;

// What soldiers do before the first blow and after the last one.
public partial class VBattleGroup
{
    /// <summary>How far out both sides begin, and how long they march.</summary>
    const float MarchWay = 900, MarchTime = 1.5f;
    const float CheerTime = 1.2f;

    /// <summary>Both sides march up from the edges of the field.</summary>
    public IEnumerator<IWait?> MarchUp()
    {
        var (start, troops) = (Clock.Now, PlayerUnitList.Concat(EnemyNpcList).ToArray());
        foreach (var troop in troops)
            troop.SetMood("WALK");
        for (var share = 0f; share < 1; )
        {
            share = Math.Min((float)(Clock.Now - start) / MarchTime, 1);
            foreach (var troop in troops)
                troop.TroopSet.Position = new Vector3((troop.IsEnemy ? MarchWay : -MarchWay) * (1 - share) * (1 - share), 0, 0);
            yield return null;
        }
        foreach (var troop in troops)
            troop.SetMood("IDLE");
    }

    /// <summary>Who is left has won and shows it.</summary>
    public IEnumerator<IWait?> Cheer()
    {
        foreach (var troop in PlayerUnitList.Concat(EnemyNpcList))
            troop.SetMood("CHEER");
        yield return Wait.Seconds(CheerTime);
    }
}
