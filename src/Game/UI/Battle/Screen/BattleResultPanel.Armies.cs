/*
 * Puts both sides' troops on the result panel and plays the end of the battle with them. AddHeroes
 * and AddUnit fill the two unit lists, then LineUp runs as a task that places the troops, lets
 * them charge and lays down the lost ones. From there spoils and marks run side by side, each on
 * its own delays. Places count from 0 here, but from 1 in the hero data and among the survivors.
 */
namespace Tamberlow.UI;

// Both armies charge once more; then whoever was lost falls, and marks and spoils come one after the other.
public partial class BattleResultPanel
{
    void AddHeroes(List<(VBattleNpc, int)> side, List<BattleHeroData> heroes, bool isEnemy)
    {
        for (var i = 0; i < heroes.Count; i++)
            AddUnit(side, $"{(isEnemy ? "EnemyHero" : "PlayerHero")}{i}", heroes[i].SoldierID, heroes[i].FormationIndex - 1, isEnemy);
    }

    static void AddUnit(List<(VBattleNpc, int)> side, string name, int soldier, int place, bool isEnemy)
    {
        // A FormationIndex of 0 arrives as -1 and is left out, since Place later uses this number
        // as an array index.
        if (Tables.GetSolderData(soldier) is not { } row || place is < 0 or >= BattleSide.Places)
            return;
        var troop = Prefabs.Create<VBattleNpc>(troopPath, null);
        troop.Object.Name = name;
        var first = troop.GetUnitForResultPanel(row.SoldierUnit, isEnemy);
        // Ranks[0] belongs to the first soldier, so the loop starts at 1 and a small or medium
        // troop gets three soldiers; other sizes stand alone.
        if (first.Get<UnitTransform>()!.type is UnitSizeType.SMALL or UnitSizeType.MEDIUM)
            for (var i = 1; i < Ranks.Length; i++)
                troop.GetUnitForResultPanel(row.SoldierUnit, isEnemy).Position = Ranks[i];
        side.Add((troop, place));
    }

    IEnumerator<IWait?> LineUp()
    {
        // The result type and the survivors are read only after this wait, so they may still be
        // set later in the frame in which AlignUnits started the task.
        yield return Wait.EndOfFrame;
        Place(listPlayerUnits, _attackUnits);
        Place(listEnemyUnits, _defendUnits);
        foreach (var mark in _skullPanel.Concat(_starPanel))
            mark.SetActive(false);
        yield return Wait.Seconds(Charge);
        // The player list holds the attackers even when the player defends. A defending player who
        // loses gives true != true, so the attackers in listPlayerUnits have won.
        var winners = IsDefeat != _isPlayerDefender ? listEnemyUnits : listPlayerUnits;
        LayDown(listPlayerUnits, _attackers, winners);
        LayDown(listEnemyUnits, _defenders, winners);
        // Not waited for: with the default delays the marks begin 0.6 seconds after the fall and
        // the spoils 0.9.
        StartTask(AnimateResources(delayBeforeResources, delayEachResources));
        yield return Wait.Seconds(delayBeforeStars);
        foreach (var (troop, _) in winners)
            troop.SetMood("CHEER");
        yield return StartTask(AnimateStars(_resultType, delayEachStars));
    }

    /// <summary>Whoever has nobody left falls, also among the winners; where nothing is known of a side, all losers do.</summary>
    static void LayDown(List<(VBattleNpc Troop, int Place)> units, BattleSide? side, List<(VBattleNpc, int)> winners)
    {
        // A troop at place 2 stays up only if a survivor has Index 3. Without a side, comparing
        // the list references tells whether these are the losers.
        foreach (var (troop, place) in units)
            if (side is null ? units != winners : !side.Units.Exists(survivor => survivor.Index == place + 1))
                troop.PlayMockDie();
    }

    /// <summary>Small soldiers take their places first.</summary>
    static void Place(List<(VBattleNpc Troop, int Place)> side, SceneObject[] places)
    {
        foreach (var (troop, place) in side.OrderByDescending(unit => unit.Troop.GetUnitTransform()!.type))
        {
            troop.AssignUnitsForTroopForResult(places[place], false);
            troop.PlayMockAttack();
        }
    }

    protected IEnumerator<IWait?> AnimateStars(int resultType, float delayEachStar)
    {
        for (var i = 0; i < Marks; i++)
        {
            // Defeats 1 to 5 light as many skulls, so type 3 lights three. Victories start at 6,
            // so type 8 lights three stars. Hidden marks take their delay too.
            if (IsDefeat)
                _skullPanel[i].SetActive(i < resultType);
            else
                _starPanel[i].SetActive(i + Marks < resultType);
            yield return Wait.Seconds(delayEachStar);
        }
    }

    protected IEnumerator<IWait?> AnimateResources(float delayBefore, float delayEachRes)
    {
        yield return Wait.Seconds(delayBefore);
        // Only one of the player's two lists is filled, depending on whether the box is shown.
        var own = _rewardDragListPlayer.GetButtonsCount() > 0 ? _rewardDragListPlayer : _rewardDragListPlayerSmall;
        // Both sides appear in step; the longer list sets the number of turns, and Reveal passes
        // over the shorter one's missing places.
        for (var i = 0; i < Math.Max(own.GetButtonsCount(), _rewardDragListEnemy.GetButtonsCount()); i++)
        {
            Reveal(own, i);
            Reveal(_rewardDragListEnemy, i);
            yield return Wait.Seconds(delayEachRes);
        }
        _thing.SetActive(true);
    }

    static void Reveal(DragListTab list, int place)
    {
        if (place >= list.GetButtonsCount())
            return;
        list.GetButtons()[place].Object.Parent!.SetActive(true);
        list._grid.Reposition();
    }
}
