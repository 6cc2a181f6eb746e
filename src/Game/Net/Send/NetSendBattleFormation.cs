namespace Tamberlow.Net;

public sealed class NetSendBattleFormation : NetSendBase
{
    public void CsBattleFormationInfo() => Send("BFormation.INFO");
    public void CsBattleFormationArrange(double ownerpresetid, double[] ownerheroid, int[] positionindex) =>
        Send("BFormation.ARRANGE", ownerpresetid, ownerheroid, positionindex);
    public void CsBattleFormationSelect(int battleformationid, double presetID) =>
        Send("BFormation.SELECT", battleformationid, presetID);
    public void CsBattlePresetSelect(double presetID) => Send("BFormation.PRESET", presetID);
    public void CsBattlePresetUnlock(int presetID) => Send("BFormation.UNLOCK", presetID);
}
