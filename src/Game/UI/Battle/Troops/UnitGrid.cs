using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Where the figures of a troop stand, and how large they are drawn.</summary>
public sealed class UnitGrid : ConfigurationObject
{
    public Vector3[] currentUnitPositions = [];

    /// <summary>What the places were reckoned from; see <see cref="UnitPositionManager.RecalcUnitsPosition"/>.</summary>
    public int[] gapXFromCenter = [];
    public int gapYFromCenter, gapX, gapY, defaultZ;

    public float defaultScale = 1;
}
