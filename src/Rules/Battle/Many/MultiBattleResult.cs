namespace Tamberlow.Data;

/// <summary>What becomes of both sides of a battle of many: their soldiers, their best fighters, and who wins.</summary>
public sealed class MultiBattleResult
{
    public const int Undecided = 0, AttackersWon = 1, DefendersWon = 2, NobodyLeft = 3;

    /// <summary>A player and the soldiers that have fallen to his troop.</summary>
    public sealed class MultiBattleUserScore(BattleUserData player)
    {
        public readonly double playerId = player.OwnerPlayerID;
        public readonly string playerName = player.PlayerName;
        public readonly int playerLevel = player.PlayerLevel;
        public int score;

        public int CompareTo(MultiBattleUserScore? other) => other is null ? 1 : score - other.score;
    }

    /// <summary>Each share of its soldiers that the winner keeps earns another star or skull.</summary>
    static readonly float[] Bands = [5, 15, 50, 90];

    public int result;
    public int attackTotalHP, defanceTotalHP, attackHP, defanceHP;
    public readonly List<MultiBattleUserScore> attScoreList = [], defScoreList = [];

    public void initAttackUserData(BoardTroop troop) => Add(troop, attScoreList, ref attackTotalHP, ref attackHP);
    public void initDefenceUserData(BoardTroop troop) => Add(troop, defScoreList, ref defanceTotalHP, ref defanceHP);

    /// <summary>As the game's messages carry it: attackers who have not won have lost.</summary>
    public int Verdict => result == AttackersWon ? AttackersWon : DefendersWon;

    /// <summary>A pairing has ended: each player is credited with what his last opponent has lost.</summary>
    public void sumBattleResult(BoardGroup group)
    {
        Credit(attScoreList, group.Attacker, group.Defender);
        Credit(defScoreList, group.Defender, group.Attacker);
    }

    /// <summary>The best fighter of the winners, of equals the first; none among a computer's armies.</summary>
    public MultiBattleUserScore? GetMVP()
    {
        MultiBattleUserScore? best = null;
        foreach (var score in result == AttackersWon ? attScoreList : defScoreList)
            best = score.CompareTo(best) > 0 ? score : best;
        return best;
    }

    /// <summary>1 to 5 for a defeat with so many skulls, 6 to 10 for a victory with one to five stars.</summary>
    public int GetResultType(bool isPlayerDefender)
    {
        var (isWon, kept, total) = result switch
        {
            AttackersWon => (!isPlayerDefender, attackHP, attackTotalHP),
            DefendersWon => (isPlayerDefender, defanceHP, defanceTotalHP),
            _ => (false, 0, 1),
        };
        var share = total > 0 ? kept * 100f / total : 0;
        return (isWon ? 6 : 1) + Bands.Count(band => share > band);
    }

    static void Add(BoardTroop troop, List<MultiBattleUserScore> scores, ref int total, ref int left)
    {
        if (troop.Player is { } player)
            scores.Add(new(player));
        total += troop.Side.Strength;
        left += troop.Side.Strength;
    }

    static void Credit(List<MultiBattleUserScore> scores, BoardTroop? fighter, BoardTroop? opponent)
    {
        if (scores.Find(score => score.playerId == fighter?.Id) is { } entry && opponent is not null)
            entry.score += Math.Max(0, opponent.Side.Strength - opponent.Side.Soldiers);
    }
}
