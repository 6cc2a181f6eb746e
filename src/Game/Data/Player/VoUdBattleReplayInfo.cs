namespace Tamberlow.Data;

/// <summary>One row of the list of replays.</summary>
public sealed class VoUdBattleReplayInfo
{
    public double Ownerbattlereplayid;
    public string Nickname = "";
    public int Playerlevel, Ebattlearmyid;
}
