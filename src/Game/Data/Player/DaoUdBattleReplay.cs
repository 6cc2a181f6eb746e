namespace Tamberlow.Data;

public sealed class DaoUdBattleReplay : DaoUdBase
{
    public List<VoUdBattleReplay> _listreplay = [];
}
