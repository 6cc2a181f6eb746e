/*
 * Lets the shared ProductionSite code reach a mine's id through OwnerID, which is backed by
 * OwnerMineID.
 */
namespace Tamberlow.Data;

public sealed class VoUdMine : ProductionSite
{
    public double OwnerMineID;

    public override double OwnerID
    {
        get => OwnerMineID;
        set => OwnerMineID = value;
    }

    public void SetMine(VoUdMine other) => SetSite(other);
}
