using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Knows the places of a battle field: those of the troops, and through its helper those of their figures.</summary>
public sealed class GridManager : Component
{
    /// <summary>Who fights on the field.</summary>
    public VBattleGroup? currentBattle;
    public UnitPositionManager unitsManager = null!;
    public TroopGrid grid = null!;
    public int maxRow = 3, maxCol = 3;

    public Vector3[] currentTroopPositions = [];
    public int[] gapXFromCenter = [];
    public int gapYFromCenter, gapX, gapY, defaultZ, zStepPerTroop;

    public static GridManager? Instance { get; private set; }

    /// <summary>The place of a cell on a grid of so many rows and columns.</summary>
    public Vector3 GetPos(int idx, int rowNum, int colNum) => currentTroopPositions[idx % rowNum + idx / colNum * maxRow];

    /// <param name="turn">false for the right side</param>
    public Vector3 GetPositionAtMinus1(int idx, bool turn)
    {
        var place = currentTroopPositions[idx - 1];
        return turn ? place : place with { X = -place.X };
    }

    public Vector3[] GetUnitPositionPerType(UnitSizeType type) => unitsManager.GetUnitPositionPerType(type);
    public float GetUnitScale(UnitSizeType type) => unitsManager.GetUnitScale(type);
    public float GetUnitScale() => unitsManager.GetUnitScale();
    public float GetCurrentUnitScale() => unitsManager.GetUnitScale();
    public float GetUnitScale_Multi(UnitSizeType layoutType, UnitSizeType unitType) => unitsManager.GetUnitScale_Multi(layoutType, unitType);

    /// <summary>Reckons the places anew from the gaps. Designers do so; battles take the places as they are stored.</summary>
    public void RecalcTroopsPosition()
    {
        currentTroopPositions = new Vector3[maxRow * maxCol];
        for (var i = 0; i < currentTroopPositions.Length; i++)
        {
            var row = i % maxRow;
            var column = i / maxCol;
            currentTroopPositions[i] = new(
                -(gapXFromCenter[row] + gapX * column), gapYFromCenter - gapY * row, defaultZ + zStepPerTroop * (column + 1 - maxCol - 3 * row));
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        currentTroopPositions = grid.positions;
        gapXFromCenter = grid.gapXFromCenter;
        gapYFromCenter = grid.gapYFromCenter;
        gapX = grid.gapX;
        gapY = grid.gapY;
        defaultZ = grid.defaultZ;
        zStepPerTroop = grid.zStepPerTroop;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }
}
