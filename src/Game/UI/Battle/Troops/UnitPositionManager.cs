/*
 * Holds one array of figure places for each troop layout and answers lookups of places and scales,
 * which GridManager passes on to the rest of the battle code. When created it takes the arrays
 * stored in the UnitGrid objects. A recalculation builds new arrays from the gap fields instead of
 * writing into the old ones, so the grids keep their stored places.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Knows where the figures of a troop stand, by their size.</summary>
public sealed class UnitPositionManager : Component
{
    /// <summary>In a battle of many troops, beasts and engines are drawn so small whatever the layout says.</summary>
    const float LargeInMultiBattle = 0.11f;

    public UnitGrid? unitGrid3x3, unitGrid2x3, unitGrid1x2, unitGrid1x1, unitGrid3x3_Multi;
    public Vector3[] currentUnitPositions3x3 = [], currentUnitPositions2x3 = [], currentUnitPositions1x2 = [],
        currentUnitPositions1x1 = [], currentUnitPositions3x3_Multi = [];

    /// <summary>
    /// Indexed by rank, counted from the farthest: Ranks needs three entries, the LARGE layout two
    /// and the single place one.
    /// </summary>
    public int[] unitGapXFromCenter = [];
    public int unitGapYFromCenter, unitGapX, unitGapY, unitDefaultZ, unitZGapPerIndex;
    public float unitDefaultScale = 1;
    public UnitSizeType currentSizeType = UnitSizeType.SMALL;

    public Vector3[] GetUnitPositionPerType(UnitSizeType type) => type switch
    {
        UnitSizeType.EXTRALARGE => currentUnitPositions1x1,
        UnitSizeType.LARGE => currentUnitPositions1x2,
        UnitSizeType.MEDIUM => currentUnitPositions2x3,
        UnitSizeType.SMALL => currentUnitPositions3x3,
        _ => currentUnitPositions3x3_Multi,
    };

    /// <summary>
    /// EXTRALARGE and the multi-battle layout both end at the 1x1 grid. The chosen grid must be
    /// set, as the scale is read from it directly.
    /// </summary>
    public float GetUnitScale(UnitSizeType type) => (type switch
    {
        UnitSizeType.LARGE => unitGrid1x2,
        UnitSizeType.MEDIUM => unitGrid2x3,
        UnitSizeType.SMALL => unitGrid3x3,
        _ => unitGrid1x1,
    })!.defaultScale;

    public float GetUnitScale() => unitDefaultScale;

    /// <summary>
    /// The fixed scale needs both the multi-battle layout and a beast or engine; any other pair
    /// gets the scale of the multi-battle grid, even when the layout is an ordinary one.
    /// </summary>
    public float GetUnitScale_Multi(UnitSizeType layoutType, UnitSizeType unitType) =>
        layoutType == UnitSizeType.MULTI_BATTLE_LAYOUT && unitType is UnitSizeType.EXTRALARGE or UnitSizeType.LARGE
        ? LargeInMultiBattle : unitGrid3x3_Multi!.defaultScale;

    /// <summary>Reckons the places of one layout anew from the gaps. Designers do so; battles take the places as they are stored.</summary>
    public void RecalcUnitsPosition(UnitSizeType type)
    {
        switch (type)
        {
            case UnitSizeType.SMALL:
                currentUnitPositions3x3 = Ranks(3);
                // The single place depends on the same first gap, so it is renewed along with the
                // small layout.
                RecalcSinglePosition();
                break;
            case UnitSizeType.MULTI_BATTLE_LAYOUT:
                currentUnitPositions3x3_Multi = Ranks(3);
                break;
            case UnitSizeType.MEDIUM:
                currentUnitPositions2x3 = Ranks(2);
                break;
            case UnitSizeType.LARGE:
                currentUnitPositions1x2 = new Vector3[2];
                // With fewer than two gaps the loop does not run and both places stay at the
                // origin.
                for (var i = 0; i < 2 && unitGapXFromCenter.Length >= 2; i++)
                    currentUnitPositions1x2[i] =
                        new(unitGapX - unitGapXFromCenter[i], unitGapYFromCenter + unitGapY * (1 - 2 * i), unitDefaultZ - unitZGapPerIndex * i);
                break;
            default:
                RecalcSinglePosition();
                break;
        }
    }

    protected override void OnCreated()
    {
        currentSizeType = UnitSizeType.SMALL;
        // A missing grid gives an empty array, for which VBattleNpc.Place logs an error and
        // creates no figure.
        currentUnitPositions3x3 = unitGrid3x3?.currentUnitPositions ?? [];
        currentUnitPositions2x3 = unitGrid2x3?.currentUnitPositions ?? [];
        currentUnitPositions1x2 = unitGrid1x2?.currentUnitPositions ?? [];
        currentUnitPositions1x1 = unitGrid1x1?.currentUnitPositions ?? [];
        currentUnitPositions3x3_Multi = unitGrid3x3_Multi?.currentUnitPositions ?? [];
    }

    /// <summary>Three ranks of so many figures, the farthest first, each from the front to the rear.</summary>
    Vector3[] Ranks(int width)
    {
        var places = new Vector3[3 * width];
        if (unitGapXFromCenter.Length < 3)
            return places;
        for (var i = 0; i < places.Length; i++)
        {
            var rank = i / width;
            var place = i % width;
            // With width 3, index 5 is rank 1, place 2: X is -unitGapX - unitGapXFromCenter[1], Y
            // is unitGapYFromCenter, and Z is unitDefaultZ - 3 * unitZGapPerIndex. Each rank
            // shifts Z by three steps, so the ranks' depths do not overlap at width 2 either.
            places[i] = new(unitGapX * (1 - place) - unitGapXFromCenter[rank], unitGapYFromCenter + unitGapY * (1 - rank),
                unitDefaultZ + unitZGapPerIndex * (place - 2 - 3 * rank));
        }
        return places;
    }

    void RecalcSinglePosition()
    {
        // Without gaps the former place is kept, whereas Ranks returns places at the origin.
        if (unitGapXFromCenter.Length > 0)
            currentUnitPositions1x1 = [new(-unitGapXFromCenter[0], unitGapYFromCenter, unitDefaultZ)];
    }
}
