/*
 * Makes a farm usable as a ProductionSite by mapping OwnerID to OwnerFarmID; SetFarm leaves the
 * shared values to SetSite and adds BonusValue.
 */
namespace Tamberlow.Data;

public sealed class VoUdFarm : ProductionSite
{
    public double OwnerFarmID;
    public int FarmType, BonusValue;

    public override double OwnerID
    {
        get => OwnerFarmID;
        set => OwnerFarmID = value;
    }

    public void SetFarm(VoUdFarm other)
    {
        SetSite(other);
        BonusValue = other.BonusValue;
    }
}
