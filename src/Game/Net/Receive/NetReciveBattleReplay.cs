/*
 * Lists recorded battles and sets one up to be played again from its seed. The replay stores its
 * sides and result directly instead of going through TakeOutcome, so a battle long decided does
 * not touch the soldiers' hit points again.
 */
namespace Tamberlow.Net;

public sealed class NetReciveBattleReplay : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["REPLAY_LIST"] = ScBattleReplayList,
        ["REPLAY_INFO"] = ScBattleReplayInfo,
    };

    public void ScBattleReplayList(NetObject data) => Events.ScBattleReplayListAction(
    [
        .. data.GetArray("List").Read<ArmyReplay>().Select(replay => new VoUdBattleReplayInfo
        {
            Ownerbattlereplayid = replay.Id, Nickname = replay.Player, Playerlevel = replay.Level, Ebattlearmyid = replay.Army,
        }),
    ]);

    public void ScBattleReplayInfo(NetObject data)
    {
        // Asked first, since a replay has nothing but its showing: a player who declines battles
        // keeps the present state untouched.
        if (IsDeclined)
            return;
        PutOffDuringRaid();
        var replay = data.Read<ArmyReplayShown>();
        Player.SetPlayBattleEArmyData(new BattleNpcData(replay.Army, null) { IsBattleReport = true });
        Tables.RandomSeed = replay.Seed;
        SetSides(data.Read<ArmyState>(), null); // which stands beside the rest
        User.ResourceBattleIsWin = replay.Result;
        User.ResourceBattleAttHp = replay.AttackersLeft;
        User.ResourceBattleDefHp = replay.DefendersLeft;
        ShowBattle(new(BattleSource.Report, IsAgain: true), AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
    }
}
