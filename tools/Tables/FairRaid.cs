/*
 * Measures how hard a beast is by playing raids against it: CountVictories gathers a party for
 * each raid, marches it and counts the battles that the attackers win. The raid's number, from 0,
 * seeds both party and battle, so each raid has chances of its own.
 */
namespace Tamberlow.Sheets;

/// <summary>Raids of sensible players on a beast.</summary>
public static class FairRaid
{
    /// <summary>
    /// Every player gets a separate seed: player 3 of raid 2 has 203. Up to a hundred players, no
    /// two raids share one.
    /// </summary>
    public static List<BattleUserData> Gather(GameDataManager game, int level, int players, int seed) =>
        [.. Enumerable.Range(0, players).Select(i => FairPlayer.LineUp(game, level, new Random(seed * 100 + i)))];

    public static MultiBattle March(GameDataManager game, VoGdBattleBoss beast, List<BattleUserData> party, int rings, int seed) => new(
        game, [.. party.Select(player => BoardTroop.Of(game, player, isEnemy: false))],
        [.. new BattleNpcData(-1, beast)._BossNpcList.Select((army, i) => BoardTroop.Of(game, army, i))], rings, beast.MaxVictoryCount, seed);

    /// <summary>How many of so many raids a party of sensible players wins.</summary>
    public static int CountVictories(GameDataManager game, VoGdBattleBoss beast, int level, int players, int raids) => Enumerable.Range(0, raids).Count(seed =>
        March(game, beast, Gather(game, level, players, seed), MultiBattle.RingsFor(players), seed).Play() == MultiBattleResult.AttackersWon);
}
