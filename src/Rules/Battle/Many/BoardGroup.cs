namespace Tamberlow.Data;

/// <summary>One ring of a board: an attacking and a defending troop, of which either can be missing.</summary>
public sealed class BoardGroup(int groupNo, int seed)
{
    /// <summary>The places of both sides, here and wherever there is something for each of them.</summary>
    public const int Attacking = 0, Defending = 1;

    int _initialRndSeedIndex = seed;

    public int GroupNo => groupNo;

    public BoardTroop?[] Troops { get; } = new BoardTroop?[2];
    public BoardTroop? Attacker => Troops[Attacking];
    public BoardTroop? Defender => Troops[Defending];

    /// <summary>Decides the pairing; none where one stands alone or nobody at all.</summary>
    public Battle? Battle { get; private set; }

    /// <summary>0 while they fight, then who has won: <see cref="Battle.AttackerWins"/> or <see cref="Battle.DefenderWins"/>.</summary>
    public int Result { get; internal set; }

    public BoardTroop? Winner => Result == Battle.AttackerWins ? Attacker : Defender;

    /// <summary>The next random number. Every ring begins with the same one and then counts by itself, also when troops change.</summary>
    public int rndSeedIndex { get; private set; } = seed;

    public bool IsBattleReady => Battle is not null && Result == Battle.Running;

    /// <summary>As the log of a battle names who is missing: nobody attacks as -1, and defends as 0.</summary>
    public double GetAttackPlayerId() => Attacker?.Id ?? -1;
    public double GetDefancePlayerId() => Defender?.Id ?? 0;

    /// <param name="rand">less than 0 for the number that the ring began with</param>
    public void SetSeed(int rand)
    {
        if (rand >= 0)
            _initialRndSeedIndex = rand;
        rndSeedIndex = _initialRndSeedIndex;
    }

    internal void Begin(GameDataManager tables)
    {
        Attacker!.Side.Restart();
        Defender!.Side.Restart();
        Battle = new(tables, Attacker.Side, Defender.Side, rndSeedIndex);
    }

    internal void Leave(int side)
    {
        Troops[side] = null;
        Battle = null;
    }

    /// <summary>Attackers act in even turns, defenders in odd ones.</summary>
    internal void PlayTurn(int turn)
    {
        Result = Battle!.PlayTurn(turn % 2 == 0 ? Attacker!.Side : Defender!.Side);
        rndSeedIndex = Battle.Seed;
        if (Result != Battle.TurnLimit)
            return;
        Result = Attacker!.Soldiers > Defender!.Soldiers ? Battle.AttackerWins : Battle.DefenderWins;
        (Result == Battle.AttackerWins ? Defender : Attacker)!.IsOutlasted = true;
    }
}
