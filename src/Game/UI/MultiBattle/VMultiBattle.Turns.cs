using System.Numerics;
using static Tamberlow.Data.BoardGroup;

namespace Tamberlow.UI;

// All rings take their turns together; then troops change places, and at last somebody has won.
public sealed partial class VMultiBattle
{
    /// <summary>Longer than any turn with its marches. After that the board is not waited for.</summary>
    const double Patience = 15;

    const float CheerTime = 1.2f;

    List<VoBattLog> battleLogs = [];
    Routine _gathering = null!;
    double _turnStart;
    bool _hasPlayed;

    /// <summary>The event from whose map the player came is over.</summary>
    bool _hasEventClosed;

    protected override void OnCreated()
    {
        L10N.SetLang(Object, keepTextIfNotFound: true);
        _attackerList.Folded += Approach;
        _defenderList.Folded += Approach;
        Approach();
        if (GameDataManager.IsWBattleClick)
            this.Hear(NetworkEventDispatcher.GetInstance().ScWinterEventCloseEvent, () => _hasEventClosed = true);
        if (GameDataManager.IsAutmnBattleClick)
            this.Hear(NetworkEventDispatcher.GetInstance().ScAutmnBattleEventCloseEvent, () => _hasEventClosed = true);
    }

    protected override void OnFrame()
    {
        if (!_isStart)
            return;
        if (Clock.Now - _turnStart > Patience)
        {
            Log.Warning($"Turn {_battle.CurrentTurn} of the board stood still.");
            End();
        }
        else if (_gathering.IsOver && !_lair.IsMoving && !Array.Exists(_battleUnitPanels, ring => ring.IsBusy))
            GoOn();
    }

    /// <summary>Troop by troop marches up. Hundreds of figures made at once would let the picture stand still.</summary>
    IEnumerator<IWait?> Gather(IEnumerator<IWait?> findPace)
    {
        yield return StartTask(findPace);
        yield return StartTask(Scene.UntilSeen());
        foreach (var ring in _battleUnitPanels)
        {
            for (var side = Attacking; side <= Defending; side++)
            {
                yield return null;
                Fill(ring, side, []);
            }
            ring.Refresh(currentOwnerPlayerID);
            _lair.Follow(_battleUnitPanels);
        }
        _turnStart = Clock.Now;
    }

    void GoOn()
    {
        if (_hasPlayed)
            CheckResult();
        if (_battle.Score.result != MultiBattleResult.Undecided)
        {
            End();
            return;
        }
        _hasPlayed = true;
        _turnStart = Clock.Now;
        if (_battle.CurrentTurn % 2 == Defending)
            _lair.Join("ATTACK");
        foreach (var ring in _battleUnitPanels)
        {
            if (_battle.Groups[ring.GroupNo].IsBattleReady)
                ring.PlayTurn(_battle);
        }
    }

    void CheckResult()
    {
        var attackers = _battle.CountTroops(Attacking);
        var defenders = _battle.CountTroops(Defending);
        _battle.CheckResult();
        if (_battle.CountTroops(Defending) < defenders)
            _lair.Join("HIT");
        else if (_battle.CountTroops(Attacking) < attackers)
            _lair.Join("CHEER");
        if (_battle.Score.result == MultiBattleResult.Undecided)
            ChangePlaces();
        else
            ListTroops(); // who fell last lies there while the others cheer
        _lair.Follow(_battleUnitPanels);
        RefreshSides();
    }

    /// <summary>Shows where the rules have put everybody: figures that stand alone go to another ring, new ones march up.</summary>
    void ChangePlaces()
    {
        var leaving = new Dictionary<BoardTroop, (List<VBattleNpc> Units, VMultiBattleGroup Ring)>();
        foreach (var ring in _battleUnitPanels)
        {
            for (var side = Attacking; side <= Defending; side++)
            {
                if (ring.Release(side) is { } left)
                    leaving[left.Troop] = (left.Units, ring);
            }
        }
        foreach (var ring in _battleUnitPanels)
        {
            for (var side = Attacking; side <= Defending; side++)
                Fill(ring, side, leaving);
            ring.Refresh(currentOwnerPlayerID);
        }
        PutOneFirst();
        CloseRanks();
        foreach (var (troop, (units, ring)) in leaving)
            ring.Dismiss(units, WayBetween(ring, EdgeOf(ring, _battle.Troops[Attacking].Contains(troop) ? Attacking : Defending)));
        ListTroops();
    }

    /// <summary>Lets in whom the rules have put on a side of a ring: from another one, or from the edge of the field.</summary>
    void Fill(VMultiBattleGroup ring, int side, Dictionary<BoardTroop, (List<VBattleNpc> Units, VMultiBattleGroup Ring)> leaving)
    {
        if (!ring.Expects(side))
            return;
        if (leaving.Remove(_battle.Groups[ring.GroupNo].Troops[side]!, out var moving))
            ring.Receive(side, moving.Units, WayBetween(ring, PlaceOf(moving.Ring)));
        else
            ring.Receive(side, null, WayBetween(ring, EdgeOf(ring, side)));
    }

    /// <summary>Who is out goes to the end last: the others count the rings, of which some may be empty.</summary>
    void ListTroops()
    {
        foreach (var troop in _battle.Troops.SelectMany(troops => troops).OrderBy(troop => troop.State == BoardTroop.Out).ThenBy(troop => troop.State))
        {
            _troopList[troop].SetBattleState(troop.State);
            _troopList[troop].SetWinCount(troop.Wins);
        }
        _attackers._troopCount.Text = $"{_battle.CountTroops(Attacking)}";
        _defenders._troopCount.Text = $"{_battle.CountTroops(Defending)}";
    }

    static Vector2 PlaceOf(VMultiBattleGroup ring) => new(ring.Object.Position.X, ring.Object.Position.Y);

    /// <summary>From where troops come to a ring, and where they go: nobody is seen there.</summary>
    Vector2 EdgeOf(VMultiBattleGroup ring, int side)
    {
        var edge = UIRoot.TargetWidth / 2 / _field.Scale.X + Width / 2 * ring.Object.Scale.X;
        return new(side == Attacking ? -edge : edge, ring.Object.Position.Y);
    }

    static Vector2 WayBetween(VMultiBattleGroup ring, Vector2 from) => (from - PlaceOf(ring)) / ring.Object.Scale.X;

    /// <summary>A pairing has ended: the server's log must tell the same. If it does not, chance goes on as the server says.</summary>
    void VerifyBattle(BoardGroup group)
    {
        if (battleLogs.Count == 0)
            return;
        var attacker = (int)group.GetAttackPlayerId();
        var defender = (int)Math.Abs(group.GetDefancePlayerId());
        var fight = $"Group {group.GroupNo} / Result {group.Result}";
        if (battleLogs.Find(entry => !entry.IsUse && entry.No == group.GroupNo && entry.AttackPNo == attacker && entry.DefPNo == defender) is not { } log)
        {
            Log.Error($"BattleLog- Battle result is not matching! : Missing Log from server\r\nAt turn {_battle.CurrentTurn - 1}\r\n{fight} : {attacker} vs {defender}");
            return;
        }
        log.IsUse = (log.WinCount, log.Seed, log.Result) == (group.Winner!.Wins, group.rndSeedIndex, group.Result);
        if (log.IsUse)
            return;
        Log.Error($"BattleLog- Battle result is not matching! : Data miss match\r\nAt turn {_battle.CurrentTurn - 1}\r\n"
            + $"Log    > Group {log.No} / Result {log.Result} / Seed {log.Seed} : {log.AttackPNo} vs {log.DefPNo}\r\n"
            + $"Battle > {fight} / Seed {group.rndSeedIndex} : {attacker} vs {defender}");
        group.SetSeed(log.Seed);
    }

    void End()
    {
        _isStart = false;
        StartTask(ShowResult());
    }

    /// <summary>The winners cheer; then the server's verdict is shown, whatever became of the fight on the board.</summary>
    IEnumerator<IWait?> ShowResult()
    {
        var template = _battleType == MultiBattleType.Raid ? "Prefabs/Battle/UICombatResult" : "Prefabs/Battle/UICombatResult_harbor";
        var score = _battle.Score;
        score.result = _verdict;
        foreach (var ring in _battleUnitPanels)
            (score.result == MultiBattleResult.AttackersWon ? ring.PlayerUnitList : ring.EnemyNpcList).ForEach(unit => unit.SetMood("CHEER"));
        if (score.result == MultiBattleResult.AttackersWon)
            _lair.Fall();
        else
            _lair.Join("CHEER");
        if (score.GetMVP() is { score: > 0 } best)
            _troopList.Values.First(row => row.OwnerPlayerId == best.playerId).SetMVP();
        yield return Wait.Seconds(CheerTime);
        yield return Wait.Until(() => !_lair.IsMoving);

        _field.SetActive(false);
        _hud.SetActive(false);
        _lair.Object.SetActive(false); // the beast stands, or lies, among its own on the result
        var panel = Prefabs.Create<BattleResultPanel>(template, Object);
        panel.OnClickExitBattleEvent += onExitRaid;
        AlignUnits(panel);
        var isConquered = score.result == MultiBattleResult.AttackersWon;
        panel.Object.GetBelow<HarborBattleResultPanel>(includeInactive: true)?.Show(panel,
            (isConquered ? _attackers : _defenders)._name.Text, isConquered, isPlayerDefender);
        panel.Object.GetBelow<BestFighter>(includeInactive: true)?.Show(score.GetMVP());
        panel.SetResultPanel(_attackers._name.Text, _defenders._name.Text, score.GetResultType(isPlayerDefender),
            score.attackTotalHP - score.attackHP, score.defanceTotalHP - score.defanceHP, false, false);
    }

    /// <summary>One troop of each side.</summary>
    void AlignUnits(BattleResultPanel panel)
    {
        var attacker = FindShown(Attacking);
        var attackers = _awayUserData.Find(player => player.OwnerPlayerID == attacker?.Id) ?? new();
        var shown = FindShown(Defending) ?? FindShownArmy();
        if (shown?.Player is { } player)
            panel.AlignUnits(attackers, player);
        else
            panel.AlignUnits(attackers, shown?.Army?.ListBattleNPCInfo ?? []);
        var isConquered = _verdict == MultiBattleResult.AttackersWon; // losers lie, unless the player's own troop is left
        panel.SetSurvivors(isConquered || IsOwn(attacker) ? attacker?.Side : null, !isConquered || IsOwn(shown) ? shown?.Side : null);
    }

    /// <summary>The player's troop; where he does not fight, one of the winners who still stands, or the first of the losers.</summary>
    BoardTroop? FindShown(int side)
    {
        var troops = _battle.Troops[side].FindAll(troop => troop.Player is not null);
        var hasWon = _verdict == MultiBattleResult.AttackersWon == (side == Attacking);
        return troops.Find(IsOwn) ?? (hasWon ? troops.Find(troop => troop.IsStanding) : null) ?? troops.FirstOrDefault();
    }

    /// <summary>The beast's own, or the last of its armies that still stands when they have won without it.</summary>
    BoardTroop? FindShownArmy()
    {
        var armies = _battle.Troops[Defending];
        return (_verdict == MultiBattleResult.AttackersWon ? null : armies.FindLast(troop => troop.IsStanding)) ?? armies.LastOrDefault();
    }

    void onExitRaid()
    {
        EffectsPool.Reset();
        User.Harbor.DeleteHarborBattleData(); // else the player would seem to be there still, and could join no raid
        AfterBattle.End(_battleArmyData is { IsBattleReport: false }, () => Tables.ScreenChange = _hasEventClosed ? (int)ScType.City : Tables.OldScreenIndex);
    }

    /// <summary>What is left of a battle of many would make the next single one silent.</summary>
    protected override void OnDestroyed()
    {
        User.ResetBattleReward();
        EffectsPool.Reset();
        User.BattleInfo.NPCBattleMultiUserData = null;
        User.BattleInfo.Lesson = null;
        User.BattleLog = [];
    }
}
