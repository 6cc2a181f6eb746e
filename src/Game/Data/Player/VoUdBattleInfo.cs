namespace Tamberlow.Data;

/// <summary>Whether a stage army is beaten. Raid bosses have negative ids, those of the summer city positive ones.</summary>
public sealed class VoUdBattleInfo
{
    public int EBattleArmyID, IsClear;

    public VoUdBattleInfo() { }

    public VoUdBattleInfo(int armyId, bool isClear)
    {
        EBattleArmyID = armyId;
        IsClear = isClear ? 1 : 0;
    }
}
