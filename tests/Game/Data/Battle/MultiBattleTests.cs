/*
 * Checks battles of many troops on a board of rings: who meets whom, who moves on, when a side is
 * spent and how the result is scored. Troops here lead one hero each, so a pairing can be worked
 * out by hand from blows of 70 soldiers. In a turn the ready rings are played one by one, and
 * CheckResult then removes the fallen, moves troops and decides; it must come after the rings.
 * Tell and Story write the board as text for comparison.
 */
namespace Tamberlow.Game.Tests.Data;

public sealed class MultiBattleTests
{
    const int Strike = SmallBattle.NormalAttack;

    /// <summary>Takes 70 soldiers of the one in front.</summary>
    static readonly VoGdSkill Blow = new() { idx = Strike, ESkillTypeID = 1, SuccessRate = 1, HitRate = 1, NormalDamage = 1, EnemyTargetID = 2 };

    readonly SmallBattle _small = new([Blow]);

    /// <summary>Troops of one hero each, with so many soldiers. Attackers are the players 1, 2, 3 …, defenders the players 101, 102 …</summary>
    List<BoardTroop> Troops(bool isEnemy, int[] soldiers) => [.. soldiers.Select((count, i) =>
    {
        var side = _small.Side(isEnemy, [1], soldiers: count);
        var id = (isEnemy ? 101 : 1) + i;
        return new BoardTroop(id, side, new BattleUserData { OwnerPlayerID = id, PlayerName = $"{id}" });
    })];

    /// <summary>
    /// No troop in these tests meets nine opponents, so the default keeps the limit of victories
    /// out of play.
    /// </summary>
    MultiBattle Between(int[] attackers, int[] defenders, int groups, int wins = 9) =>
        new(_small.Game, Troops(false, attackers), Troops(true, defenders), groups, wins, 0);

    /// <summary>
    /// An empty place reads -1 for the attacker and 0 for the defender: 1:0 is an attacker who
    /// stands alone, -1:0 an empty ring.
    /// </summary>
    static string Tell(MultiBattle battle) => string.Join(' ', battle.Groups.Select(group => $"{group.GetAttackPlayerId()}:{group.GetDefancePlayerId()}"));

    /// <summary>Who meets whom, from one change of troops to the next.</summary>
    static List<string> Story(MultiBattle battle)
    {
        List<string> story = [Tell(battle)];
        // The limit of 1000 turns lets a board that never decides fail by its story instead of
        // running on.
        while (battle.Score.result == MultiBattleResult.Undecided && battle.CurrentTurn < 1000)
        {
            foreach (var group in battle.Groups.Where(group => group.IsBattleReady))
                battle.PlayTurn(group);
            battle.CheckResult();
            if (Tell(battle) != story[^1])
                story.Add(Tell(battle));
        }
        return story;
    }

    /// <summary>
    /// A story lists the rings from left to right, with a bar between two states. In the second
    /// case troop 1 waits alone in the first ring while troop 2 still fights, and takes over its
    /// ring when 2 has fallen.
    /// </summary>
    [Theory]
    // The next of the queue meets who has won; a side is spent when none stood and nobody waits, although the last one has just come.
    [InlineData(new[] { 700, 700 }, new[] { 70, 70, 70 }, 1, 9, "1:101 | 1:102 | 1:103", 1)]
    // Who has nobody left goes to where somebody stands alone, the lowest ring first.
    [InlineData(new[] { 700, 70, 700 }, new[] { 70, 700, 700 }, 4, 9,
        "1:101 2:102 3:103 -1:0 | 1:0 2:102 3:103 -1:0 | -1:0 1:102 3:103 -1:0 | -1:0 1:0 3:0 -1:0", 1)]
    // After two victories a troop has done its share.
    [InlineData(new[] { 700, 700 }, new[] { 70, 70, 70, 70 }, 1, 2, "1:101 | 1:102 | 2:103 | 2:104", 1)]
    // Without a successor it leaves an empty ring.
    [InlineData(new[] { 700 }, new[] { 70, 70, 70 }, 1, 2, "1:101 | 1:102 | -1:0", 2)]
    public void Troops_change_places_as_others_fall(int[] attackers, int[] defenders, int groups, int wins, string story, int result)
    {
        var battle = Between(attackers, defenders, groups, wins);
        Assert.Equal(story, string.Join(" | ", Story(battle)));
        Assert.Equal(result, battle.Score.result);
    }

    [Fact]
    public void Who_leads_nobody_is_out_before_he_comes()
    {
        var battle = Between([0, 700, 0], [0, 0, 70], groups: 4);
        Assert.Equal("2:103 -1:0 -1:0 -1:0", Tell(battle));
        // A positive state is the number of the ring, counted from 1. Troops without soldiers
        // never get one, so troop 2 starts in the first ring.
        Assert.Equal([-1, 1, -1], battle.Troops[BoardGroup.Attacking].Select(troop => troop.State));
        Assert.Equal(MultiBattleResult.AttackersWon, battle.Play());
        // The result is there without a turn being played, because a side of empty troops has
        // already lost when the board is set up.
        Assert.Equal(MultiBattleResult.DefendersWon, Between([0], [70], groups: 9).Score.result);
    }

    [Fact]
    public void When_both_fall_the_next_of_both_sides_come()
    {
        var skill = new VoGdSkill
        {
            idx = Strike, ESkillTypeID = 1, SuccessRate = 1, HitRate = 1, NormalDamage = 1, EnemyTargetID = 2, ArmyTargetID = 1, EnemyDamageID = 3,
        };
        var small = new SmallBattle([skill]);
        List<BoardTroop> Side(bool isEnemy, params int[] soldiers) =>
            [.. soldiers.Select((count, i) => new BoardTroop(isEnemy ? -i : i + 1, small.Side(isEnemy, [1], soldiers: count)))];
        var battle = new MultiBattle(small.Game, Side(false, 70, 70, 700), Side(true, 70, 70, 210), 1, 9, 0);
        Assert.Equal(["1:0", "2:-1", "3:-2", "3:0"], Story(battle));
        // Two troops that fell each other both go out, and neither is credited with a victory.
        Assert.All(battle.Troops.SelectMany(troops => troops).SkipLast(1).Where(troop => troop.Id != 3),
            troop => Assert.Equal((0, BoardTroop.Out), (troop.Wins, troop.State)));
    }

    [Fact]
    public void After_seventy_turns_whoever_has_more_soldiers_stays_and_equals_are_for_the_defender()
    {
        // Seventy turns cost a pair at most 4,900 soldiers, so nobody falls and the counts decide.
        var battle = Between([90_000, 90_000, 90_000], [80_000, 90_000, 99_000], groups: 4);
        var log = new List<string>();
        battle.PairingEnded += group => log.Add(VoBattLog.Write(group));
        while (battle.CurrentTurn < Config.BattleTurnCnt)
        {
            foreach (var group in battle.Groups.Where(group => group.IsBattleReady))
                battle.PlayTurn(group);
            battle.CheckResult();
        }
        var seed = battle.Groups[0].rndSeedIndex;
        // The first number is the ring counted from 0, then come attacker, defender and winner: 1
        // for the attacker, 2 for the defender.
        Assert.Equal([$"0|1|101|1|0|{seed}", $"1|2|102|2|0|{seed}", $"2|3|103|2|0|{seed}"], log);
        // Troop 1 has won its ring and goes to the lowest one where a defender stands alone.
        Assert.Equal("-1:0 1:102 -1:103 -1:0", Tell(battle));
    }

    [Fact]
    public void The_best_fighter_of_the_winners_has_felled_the_most()
    {
        var battle = Between([700, 700], [140, 210], groups: 4);
        battle.Play();
        Assert.Equal([140, 210], battle.Score.attScoreList.Select(score => score.score));
        Assert.Equal("2", battle.Score.GetMVP()?.playerName);
        battle.Score.attScoreList.ForEach(score => score.score = 7);
        // With equal scores the first in the list is named.
        Assert.Equal("1", battle.Score.GetMVP()?.playerName);
    }

    /// <summary>
    /// The winners' share decides, and a limit belongs to the lower grade: 50 of 1000 gives 6, 51
    /// gives 7, 900 gives 9, 901 gives 10. The same victory seen by the losers gives 5.
    /// </summary>
    [Theory]
    [InlineData(1, 50, false, 6)]
    [InlineData(1, 51, false, 7)]
    [InlineData(1, 900, false, 9)]
    [InlineData(1, 901, false, 10)]
    [InlineData(1, 901, true, 5)]
    [InlineData(2, 1000, false, 5)]
    [InlineData(2, 1000, true, 10)]
    [InlineData(3, 1000, true, 1)]
    public void What_the_winners_have_kept_makes_stars_and_skulls(int result, int kept, bool isPlayerDefender, int type)
    {
        var score = new MultiBattleResult { result = result, attackHP = kept, attackTotalHP = 1000, defanceHP = kept, defanceTotalHP = 1000 };
        Assert.Equal(type, score.GetResultType(isPlayerDefender));
    }
}
