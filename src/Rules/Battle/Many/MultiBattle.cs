using static Tamberlow.Data.BoardGroup;

namespace Tamberlow.Data;

/// <summary>
/// The rules of a battle of many troops, which fight in pairs side by side. All pairs take their turns together; then whoever
/// fell makes room for the next of his side. <see cref="Play"/> decides a battle at once; a screen takes the same steps and shows
/// each. Pairs never touch each other within a turn, so it does not matter which one is taken first.
/// </summary>
public sealed class MultiBattle
{
    public const int MostGroups = 25;

    readonly GameDataManager _tables;
    readonly int _battleWinCount;

    /// <summary>Who waits, and both sides as they were counted before the last change of troops.</summary>
    readonly Queue<BoardTroop>[] _waiting;
    readonly bool[] _hadTroops = new bool[2];

    /// <summary>All troops of both sides in their order.</summary>
    public List<BoardTroop>[] Troops { get; }
    public BoardGroup[] Groups { get; }
    public MultiBattleResult Score { get; } = new();

    /// <summary>The turn that all pairs take together.</summary>
    public int CurrentTurn { get; private set; }

    /// <summary>Hears of every pairing that has ended, before the winner is credited with it.</summary>
    public event Action<BoardGroup>? PairingEnded;

    /// <param name="simultaneousBattleCount">how many pairs there is room for</param>
    /// <param name="battleWinCount">victories after which a troop has done its share</param>
    /// <param name="seed">the random number with which every pair begins</param>
    public MultiBattle(GameDataManager tables, List<BoardTroop> attackers, List<BoardTroop> defenders,
        int simultaneousBattleCount, int battleWinCount, int seed)
    {
        _tables = tables;
        Troops = [attackers, defenders];
        _battleWinCount = Math.Max(battleWinCount, 1);
        attackers.ForEach(Score.initAttackUserData);
        defenders.ForEach(Score.initDefenceUserData);
        _waiting = [new(attackers), new(defenders)];
        Groups = [.. Enumerable.Range(0, Math.Clamp(simultaneousBattleCount, 1, MostGroups)).Select(number => new BoardGroup(number, seed))];
        foreach (var group in Groups)
        {
            for (var side = Attacking; side <= Defending; side++)
            {
                if (GetWaiting(side) is { } troop)
                    Enter(group, side, troop);
            }
            if (group is { Attacker: not null, Defender: not null })
                group.Begin(tables);
        }
        if (!Groups[0].IsBattleReady)
            Decide(Groups[0].Attacker is not null, Groups[0].Defender is not null);
    }

    /// <summary>The smallest square of rings in which so many troops find their places at once.</summary>
    public static int RingsFor(int troops)
    {
        var size = (int)MathF.Ceiling(MathF.Sqrt(Math.Clamp(troops, 1, MostGroups)));
        return size * size;
    }

    /// <summary>Decides the battle.</summary>
    public int Play()
    {
        while (Score.result == MultiBattleResult.Undecided)
            PlayTurn();
        return Score.result;
    }

    public void PlayTurn()
    {
        foreach (var group in Groups)
        {
            if (group.IsBattleReady)
                PlayTurn(group);
        }
        CheckResult();
    }

    /// <summary>One pair takes its share of the current turn.</summary>
    public void PlayTurn(BoardGroup group)
    {
        group.PlayTurn(CurrentTurn);
        if (group.Result != Battle.Running)
            Score.sumBattleResult(group);
    }

    /// <summary>All pairs have taken their turn: the next troops come, and perhaps the battle is over.</summary>
    public void CheckResult()
    {
        CurrentTurn++;
        for (var side = Attacking; side <= Defending; side++)
            _hadTroops[side] = Array.Exists(Groups, group => group.Troops[side]?.IsStanding == true);
        foreach (var group in Groups)
        {
            if (group.Result != Battle.Running)
                PairingEnded?.Invoke(group);
        }
        foreach (var group in Groups)
        {
            if (group.Result != Battle.Running)
                Settle(group);
        }
        CountSoldiers();
        Decide(_hadTroops[Attacking] || _waiting[Attacking].Count > 0, _hadTroops[Defending] || _waiting[Defending].Count > 0);
    }

    /// <summary>Troops that fight or can still do so.</summary>
    public int CountTroops(int side) => _waiting[side].Count + Groups.Count(group => group.Troops[side]?.IsStanding == true);

    /// <summary>The winner stays until it has done its share; the loser makes room for the next of its side, or for one who stands alone elsewhere.</summary>
    void Settle(BoardGroup group)
    {
        var (winning, losing) = group.Result == Battle.AttackerWins ? (Attacking, Defending) : (Defending, Attacking);
        var winner = group.Troops[winning]!;
        group.Troops[losing]!.State = BoardTroop.Out;
        group.Leave(losing);
        group.Result = Battle.Running;
        if (winner.IsStanding)
            winner.Wins++;
        if (!winner.IsStanding || winner.Wins >= _battleWinCount)
        {
            winner.State = winner.IsStanding ? BoardTroop.Waiting : BoardTroop.Out;
            group.Leave(winning);
            if (GetWaiting(winning) is not { } successor)
                return;
            Enter(group, winning, successor);
        }
        if ((GetWaiting(losing) ?? BringOver(losing)) is { } next)
        {
            Enter(group, losing, next);
            group.Troops[winning]!.State = group.GroupNo + 1;
            group.Begin(_tables);
        }
        else
            group.Troops[winning]!.State = BoardTroop.Waiting;
    }

    /// <summary>The next of a side that waits. Who leads nobody is out before he has come.</summary>
    BoardTroop? GetWaiting(int side)
    {
        while (_waiting[side].TryDequeue(out var troop))
        {
            if (troop.IsStanding)
                return troop;
            troop.State = BoardTroop.Out;
        }
        return null;
    }

    /// <summary>Takes a troop that has nobody left to fight out of its ring. A victory that is not counted yet comes first.</summary>
    BoardTroop? BringOver(int side)
    {
        foreach (var group in Groups)
        {
            if (group.Result != Battle.Running || group.Troops[1 - side] is not null || group.Troops[side] is not { } troop)
                continue;
            group.Leave(side);
            return troop;
        }
        return null;
    }

    static void Enter(BoardGroup group, int side, BoardTroop troop)
    {
        group.Troops[side] = troop;
        troop.State = group.GroupNo + 1;
    }

    void CountSoldiers() =>
        (Score.attackHP, Score.defanceHP) = (Troops[Attacking].Sum(troop => troop.Side.Soldiers), Troops[Defending].Sum(troop => troop.Side.Soldiers));

    /// <summary>
    /// A side is spent when none of it stood before troops changed and nobody waits any more, even if its last troop has just come
    /// in; but when the last ones of both sides have, they fight it out.
    /// </summary>
    void Decide(bool hasAttackers, bool hasDefenders)
    {
        Score.result = (hasAttackers, hasDefenders) switch
        {
            (false, false) when !Array.Exists(Groups, group => group.IsBattleReady) => MultiBattleResult.NobodyLeft,
            (false, true) => MultiBattleResult.DefendersWon,
            (true, false) => MultiBattleResult.AttackersWon,
            _ => MultiBattleResult.Undecided,
        };
    }
}
