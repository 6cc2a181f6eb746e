/*
 * Sends the commands that read, arrange, select and unlock battle formations and their presets.
 */
namespace Tamberlow.Net;

public sealed class NetSendBattleFormation : NetSendBase
{
    public void CsBattleFormationInfo() => Send("BFormation.INFO");
    /// <summary>
    /// Both arrays go out as given, without a length check here, so the caller must supply them in
    /// matching form.
    /// </summary>
    public void CsBattleFormationArrange(double ownerpresetid, double[] ownerheroid, int[] positionindex) =>
        Send(new ArrangeLineUp { LineUp = ownerpresetid, Heroes = ownerheroid, Places = positionindex });
    public void CsBattleFormationSelect(int battleformationid, double presetID) =>
        Send(new ChooseFormation { Formation = battleformationid, LineUp = presetID });
    public void CsBattlePresetSelect(double presetID) => Send("BFormation.PRESET", presetID);
    public void CsBattlePresetUnlock(int presetID) => Send("BFormation.UNLOCK", presetID);
}
