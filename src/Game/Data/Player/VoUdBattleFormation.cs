namespace Tamberlow.Data;

/// <summary>A formation that the player has unlocked.</summary>
public sealed class VoUdBattleFormation
{
    public double OwnerBattleFormationID;
    public int EBattleFormationID, Level;

    public void SetOwnerBattleFormationID(double id) => OwnerBattleFormationID = id;
    public double GetOwnerBattleFormationID() => OwnerBattleFormationID;
    public void SetEBattleFormationID(int id) => EBattleFormationID = id;
    public int GetEBattleFormationID() => EBattleFormationID;
    public void SetLevel(int level) => Level = level;
    public int GetLevel() => Level;
}
