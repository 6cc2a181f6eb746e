namespace Tamberlow.UI;

/// <summary>What came of building a ship.</summary>
public sealed class BuildingShipData
{
    public int receivecoin, shipcount, reducetime, bigship, addcount, isocean;
    public double addexp;
}
