namespace Tamberlow.Tables;

/// <summary>A raid on a beast, left in the game as a server's answer leaves it: for pictures, measurements and tests.</summary>
public static class StagedRaid
{
    static readonly string[] Names = ["Octavia Rufa", "Hild", "Xeno", "Gaius II", "Marsh King", "Nerina", "Tullian", "Old Corvo", "Ambra", "Fenn", "Quill", "Shira"];

    /// <summary>Decides a raid of sensible players of some level, and has the game ready to show it. The first of them is the player.</summary>
    /// <param name="rings">0 for as many as the party needs</param>
    public static MultiBattle Prepare(int beast, int level, int players, int seed, int rings = 0)
    {
        var (game, user) = (GameDataManager.GetInstance(), UserDataManager.GetInstance());
        var boss = game.GetBattleBoss(beast)!;
        List<BattleUserData> party = [.. Enumerable.Range(0, players).Select(i => FairPlayer.LineUp(game, level, new Random(seed * 100 + i)))];
        foreach (var (i, player) in party.Index())
            (player.OwnerPlayerID, player.PlayerName, player.PlayerLevel) = (i == 0 ? user.Player.GetOwnerPlayerID() : 1000 + i, i == 0 ? user.Player.GetNickName() : Names[i % Names.Length], level);
        rings = rings > 0 ? rings : MultiBattle.RingsFor(players);
        var armies = new BattleNpcData(-1, boss);
        var battle = new MultiBattle(game, [.. party.Select(player => BoardTroop.Of(game, player, isEnemy: false))],
            [.. armies._BossNpcList.Select((army, i) => BoardTroop.Of(game, army, i))], rings, boss.MaxVictoryCount, seed);
        List<VoBattLog> log = [];
        battle.PairingEnded += group =>
        {
            log.Add(new());
            log[^1].SetData(VoBattLog.Write(group));
        };
        battle.Play();
        (user.BattleInfo.NPCBattleMultiUserData, user.BattleInfo.SimultaneousBattleCount, user.Player._BattleArmy) = (party, rings, armies);
        (game.RandomSeed, user.BattleLog, user.CorpBattleIsWin) = (seed, log, battle.Score.Verdict);
        return battle;
    }
}
