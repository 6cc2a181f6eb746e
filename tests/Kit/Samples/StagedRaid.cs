using Tamberlow.Sheets;

namespace Tamberlow.Kit;

/// <summary>A raid on a beast, left in the game as a server's answer leaves it: for pictures, measurements and tests.</summary>
public static class StagedRaid
{
    static readonly string[] Names =
        ["Octavia Rufa", "Hild", "Xeno", "Gaius II", "Marsh King", "Nerina", "Tullian", "Old Corvo", "Ambra", "Fenn", "Quill", "Shira"];

    /// <summary>Decides a raid of sensible players of some level, and has the game ready to show it. The first of them is the player.</summary>
    /// <param name="rings">0 for as many as the party needs</param>
    public static MultiBattle Prepare(int beast, int level, int players, int seed, int rings = 0)
    {
        var boss = Tables.GetBattleBoss(beast)!;
        var party = FairRaid.Gather(Tables, level, players, seed);
        foreach (var (i, player) in party.Index())
            (player.OwnerPlayerID, player.PlayerName) =
                (i == 0 ? User.Player.GetOwnerPlayerID() : 1000 + i, i == 0 ? User.Player.GetNickName() : Names[i % Names.Length]);
        rings = rings > 0 ? rings : MultiBattle.RingsFor(players);
        var battle = FairRaid.March(Tables, boss, party, rings, seed);
        List<VoBattLog> log = [];
        battle.PairingEnded += group =>
        {
            log.Add(new());
            log[^1].SetData(VoBattLog.Write(group));
        };
        battle.Play();
        User.BattleInfo.NPCBattleMultiUserData = party;
        User.BattleInfo.SimultaneousBattleCount = rings;
        User.Player._BattleArmy = new BattleNpcData(-1, boss);
        Tables.RandomSeed = seed;
        User.BattleLog = log;
        User.CorpBattleIsWin = battle.Score.Verdict;
        return battle;
    }

    /// <summary>Makes a harbour war of a raid: the first half of its players hold the harbour, the others come to take it.</summary>
    /// <param name="isFree">no guild holds it: all players fight against its guards</param>
    public static void Divide(bool isFree = false)
    {
        var players = User.BattleInfo.NPCBattleMultiUserData!;
        const int Harbour = 2;
        var holders = isFree ? 0 : players.Count / 2;
        User.Harbor.SetHomeTeam(isFree ? new(Harbour) : new(8, "Harbour Watch", 15, 5, 4, players[..holders], 2, 0, 0));
        User.Harbor.SetAwayTeam(new(7, "Owls of Varrow", 10, 4, 4, players[holders..], 3, 0, 0));
        User.Harbor.SetCurrentPort(User.Harbor.GetHarbor(Harbour));
        User.Harbor.rewards =
        [
            new(6800, AllResourceType.Coin), new(6800, AllResourceType.Food), new(1020, AllResourceType.Exploit),
            new(102, AllResourceType.Fame), new(10, AllResourceType.Point),
        ];
        var battle = new MultiBattle(Tables, Side(User.Harbor.GetAwayTeam()!, false),
            isFree ? BoardTroop.Garrison(Tables, Harbour, players.Count) : Side(User.Harbor.GetHomeTeam()!, true),
            User.BattleInfo.SimultaneousBattleCount, User.Harbor.GetPortData().EHarbor!.BattleWinCount, Tables.RandomSeed);
        battle.Play();
        User.BattleLog = [];
        User.HarborBattleWin = battle.Score.Verdict;
        if (battle.Score.Verdict == MultiBattleResult.AttackersWon != isFree) // the player defends what a guild holds
            User.Harbor.rewards = [];

        List<BoardTroop> Side(VoUdHarborBattleTeam team, bool isEnemy) => team._battleDataList.ConvertAll(player => BoardTroop.Of(Tables, player, isEnemy));
    }
}
