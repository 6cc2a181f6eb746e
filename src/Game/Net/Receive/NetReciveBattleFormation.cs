namespace Tamberlow.Net;

public sealed class NetReciveBattleFormation : NetReciveBase
{
    protected internal override Replies Commands => new() { ["FORMATION_ADD"] = AddBattleFormation };

    public static void AddBattleFormation(NetObject data) => User.BattleFormation.AddBattleFormation(new VoUdBattleFormation
    {
        OwnerBattleFormationID = data.GetDouble("B6"),
        EBattleFormationID = data.GetInt("B7"),
        Level = data.GetInt("B8"),
    });

    public static void ScBattleFormationInfo(NetArray formations)
    {
        foreach (var formation in formations.Objects)
            AddBattleFormation(formation);
    }
}
