/*
 * Builds thousands of random boards and has each decided twice: once from the original data in the
 * order of the rings, and once from data that went through ArmyState, with the ready pairs
 * shuffled. Decide plays a board to its end and writes pairings, result, soldiers and best fighter
 * into one text, and the two texts must be equal. Thus neither the transfer nor the order of play
 * within a turn may influence a battle.
 */
namespace Tamberlow.Game.Tests.Data;

/// <summary>Battles of many among anybody, some of it broken: the game must come to what the server has decided.</summary>
[Collection(RunningGame.Name)]
public sealed class RandomBoardsTests
{
    const int Boards = 10_000, LongestTurns = 10_000;

    public RandomBoardsTests() => Tables.Load(GameContent.Tables);

    [Fact]
    public void Server_and_game_decide_every_board_alike()
    {
        var moves = 0;
        Parallel.For(0, Boards, number =>
        {
            // Seeded with the number of the board, so a board that fails can be played again. A
            // draw added or moved changes all later draws of that board.
            var chance = new Random(number);
            var attackers = Players(chance, 1);
            var defenders = chance.Next(3) == 0 ? Players(chance, 1000) : [];
            var armies = defenders.Count > 0 ? [] : Armies(chance);
            // Five times out of six the number of rings is a square from 1 to 25, otherwise
            // anything from -5 to 98.
            var groups = chance.Next(6) is var size and > 0 ? size * size : chance.Next(-5, 99);
            var wins = chance.Next(-1, 5);
            var seed = chance.Next(-1, 20_000);
            var server = Decide(attackers, defenders, armies, groups, wins, seed, order: null);
            // Send reads the players after the first battle has used them, and both battles share
            // the armies, so a battle must leave its input unchanged.
            var game = Decide(Send(attackers), Send(defenders), armies, groups, wins, seed, order: chance);
            Assert.Equal(server.Story, game.Story);
            // Boards run on several threads, so a plain addition could lose counts.
            Interlocked.Add(ref moves, server.Moves);
        });
        // Equal texts prove little if troops hardly ever change rings, so the boards must hold
        // more than 1000 such moves.
        Assert.True(moves > Boards / 10, $"{moves} troops moved to another ring");
    }

    /// <param name="order">takes the pairs of a turn in any order, as they come to their end on a screen</param>
    static (string Story, int Moves) Decide(List<BattleUserData> attackers, List<BattleUserData> defenders,
        List<VoGdBattleNPC> armies, int groups, int wins, int seed, Random? order)
    {
        var battle = new MultiBattle(Tables, [.. attackers.Select(player => BoardTroop.Of(Tables, player, isEnemy: false))],
            armies.Count > 0 ? [.. armies.Select((army, i) => BoardTroop.Of(Tables, army, i))]
            : [.. defenders.Select(player => BoardTroop.Of(Tables, player, isEnemy: true))], groups, wins, seed);
        var moves = 0;
        var log = new List<string>();
        // The log keeps the order of the events, so they must come in the same order even when the
        // pairs of a turn are shuffled.
        battle.PairingEnded += group => log.Add(VoBattLog.Write(group));
        while (battle.Score.result == MultiBattleResult.Undecided)
        {
            Assert.True(battle.CurrentTurn < LongestTurns, "A board waits for ever.");
            var ready = battle.Groups.Where(group => group.IsBattleReady).ToArray();
            order?.Shuffle(ready);
            Array.ForEach(ready, battle.PlayTurn);
            // The states must be copied before CheckResult changes them; a lazy query would
            // compare the new states with themselves.
            var places = battle.Troops.SelectMany(troops => troops).Select(troop => troop.State).ToArray();
            battle.CheckResult();
            moves += battle.Troops.SelectMany(troops => troops).Zip(places)
                .Count(troop => troop.First.State > 0 && troop.Second > 0 && troop.First.State != troop.Second);
        }
        var score = battle.Score;
        return ($"{string.Join(' ', log)} {score.result} {score.attackHP}/{score.attackTotalHP} {score.defanceHP}/{score.defanceTotalHP} {score.GetMVP()?.playerId}", moves);
    }

    /// <summary>As the game gets them.</summary>
    static List<BattleUserData> Send(List<BattleUserData> players) => [.. players.Select(player => ArmyState.Of(player).ToArmy())];

    /// <summary>
    /// Between none and eight armies, the same one possibly more than once. GetArmyData hands out a
    /// copy, so boards on other threads do not share its soldiers.
    /// </summary>
    static List<VoGdBattleNPC> Armies(Random chance) =>
        [.. Enumerable.Range(0, chance.Next(9))
            .Select(_ => new BattleNpcData(Tables.GetBattleNpc()[chance.Next(Tables.GetBattleNpc().Count)].idx, null).GetArmyData()!)];

    static List<BattleUserData> Players(Random chance, int firstId)
    {
        var heroes = Tables.GetHeroData();
        // Everything is drawn here at once, so both battles see the same players. The ranges go
        // beyond what is valid on purpose: places 0 and 10 off the grid, negative soldiers, more
        // soldiers than the maximum, two heroes in one place, no heroes at all.
        return [.. Enumerable.Range(firstId, chance.Next(9)).Select(id => new BattleUserData
        {
            OwnerPlayerID = id, PlayerName = $"{id}", FormationId = chance.Next(10), AtkBuff = chance.Next(30), DefBuff = chance.Next(30),
            HeroDataList =
            [.. Enumerable.Range(0, chance.Next(5)).Select(_ => new BattleHeroData(chance.Next(30) == 0 ? 9999 : heroes[chance.Next(heroes.Count)].idx)
            {
                FormationIndex = chance.Next(11), HeroLevel = chance.Next(60), SoldierTitleID = chance.Next(30), SolderCount = chance.Next(-10, 800),
                MaxSolderCount = chance.Next(0, 1000), SumLeaderShip = chance.Next(100), SumBrave = chance.Next(100), SumIntellect = chance.Next(100),
                SumNormalAttack = chance.Next(800), SumNormalDefence = chance.Next(100), SumSkillAttack = chance.Next(800), SumMagicAttack = chance.Next(800),
                CounterAttack = chance.NextDouble() / 3, Critical = chance.NextDouble(),
            })],
        })];
    }
}
