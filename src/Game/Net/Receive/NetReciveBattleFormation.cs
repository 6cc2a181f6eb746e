/*
 * Adds one formation from a reply, or those of an array one by one through the same method, so a
 * formation gained later is read and stored just like the ones in the array.
 */
namespace Tamberlow.Net;

public sealed class NetReciveBattleFormation : NetReciveBase
{
    protected internal override Replies Commands => new() { ["FORMATION_ADD"] = AddBattleFormation };

    public static void AddBattleFormation(NetObject data)
    {
        var formation = data.Read<FormationState>();
        User.BattleFormation.AddBattleFormation(
            new VoUdBattleFormation { OwnerBattleFormationID = formation.Id, EBattleFormationID = formation.Formation, Level = formation.Level });
    }

    public static void ScBattleFormationInfo(NetArray formations)
    {
        foreach (var formation in formations.Objects)
            AddBattleFormation(formation);
    }
}
