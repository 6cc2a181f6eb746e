using Tamberlow.Sheets;

namespace Tamberlow.Kit;

/// <summary>A battle against a stage army, left in the game as a server's answer leaves it: for pictures, measurements and tests.</summary>
public static class StagedBattle
{
    /// <summary>Decides a battle of a sensible player of some level, and has the game ready to show it.</summary>
    public static Battle Prepare(int army, int level, int seed)
    {
        var player = FairPlayer.LineUp(Tables, level, new Random(seed));
        var opponent = new BattleNpcData(army, null);
        player.PlayerName = User.Player.GetNickName();
        User.BattleInfo.BattleUserData = player;
        User.BattleInfo.BattleEnemyData = null;
        User.Player._BattleArmy = opponent;
        Tables.RandomSeed = seed;
        var battle = new Battle(Tables, BattleSide.Of(Tables, player.Clon(), isEnemy: false), BattleSide.Of(Tables, opponent._GameNpcInfo!.Clon()), seed);
        battle.Play();
        return battle;
    }

    /// <summary>Tells the open battle screen the result, from which it begins.</summary>
    public static void Announce(Battle battle) =>
        BattleEventDispatcher.GetInstance().ScBattleResultAction(battle.Code, battle.Attackers.Survivors, battle.Defenders.Survivors);
}
