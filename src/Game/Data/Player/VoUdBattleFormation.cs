namespace Tamberlow.Data;

/// <summary>A formation that the player has unlocked.</summary>
public sealed class VoUdBattleFormation
{
    public double OwnerBattleFormationID;
    public int EBattleFormationID, Level;
}
