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

    /// <summary>How the player's side has fared, as <see cref="Battle.CodeOf"/> tells it.</summary>
    public int GetResultType(bool isPlayerDefender) => result switch
    {
        AttackersWon => Battle.CodeOf(!isPlayerDefender, attackHP, attackTotalHP),
        DefendersWon => Battle.CodeOf(isPlayerDefender, defanceHP, defanceTotalHP),
        _ => Battle.CodeOf(false, 0, 1),
    };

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
