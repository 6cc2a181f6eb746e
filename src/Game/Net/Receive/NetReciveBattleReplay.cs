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
        .. data.GetArray("List").Objects.Select(replay => new VoUdBattleReplayInfo
        {
            Ownerbattlereplayid = replay.GetDouble("R1"),
            Nickname = replay.GetText("R2"),
            Playerlevel = replay.GetInt("R3"),
            Ebattlearmyid = replay.GetInt("R4"),
        }),
    ]);

    public void ScBattleReplayInfo(NetObject data)
    {
        if (IsDeclined)
            return;
        PutOffDuringRaid();
        Player.SetPlayBattleEArmyData(new BattleNpcData(data.GetInt("R2"), null) { IsBattleReport = true });
        Tables.RandomSeed = data.GetInt("R3");
        SetSides(data, null);
        User.ResourceBattleIsWin = data.GetInt("R4");
        User.ResourceBattleAttHp = data.GetInt("R5");
        User.ResourceBattleDefHp = data.GetInt("R6");
        ShowBattle(new(BattleSource.Report, IsAgain: true), AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
    }
}
