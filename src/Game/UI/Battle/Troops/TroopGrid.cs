using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Where the troops of the left side stand: nine places, column by column from the front; the other side is its mirror image.</summary>
public sealed class TroopGrid : ConfigurationObject
{
    public Vector3[] positions = [];

    /// <summary>What the places were reckoned from; see <see cref="GridManager.RecalcTroopsPosition"/>.</summary>
    public int[] gapXFromCenter = [];
    public int gapYFromCenter, gapX, gapY, defaultZ, zStepPerTroop;
}
