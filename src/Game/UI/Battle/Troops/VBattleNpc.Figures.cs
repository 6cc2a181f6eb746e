using System.Globalization;

namespace Tamberlow.UI;

// The figures that stand for a troop's soldiers.
public sealed partial class VBattleNpc
{
    const string UnitFolder = "Prefabs/Unit/";

    /// <summary>The end of a name that tells the soldier.</summary>
    const int Digits = 3;

    /// <summary>The longest that a figure hesitates before it falls in a page.</summary>
    const float MockDelay = 0.4f;

    /// <summary>In the order in which they were made; those who stand come first.</summary>
    public readonly List<UnitTransform> units = [];

    /// <summary>What moves the figures; one may have several.</summary>
    public List<AnimDelegateController> animControllers { get; private set; } = [];

    /// <summary>Fills the troop. A player's army that was wounded before comes with fewer figures, in the middle.</summary>
    public void AssignUnitsForTroop(string unit, SceneObject parent)
    {
        var type = SizeOf(unit);
        var full = (int)type;
        var positions = GridManager.Instance!.GetUnitPositionPerType(type);
        var scale = GridManager.Instance.GetUnitScale(type);
        var count = IsEnemy && Unit is { BattleNpcHeroData: null } hero ? (int)MathF.Ceiling((float)(full * hero.CurSolderCount) / hero.MaxSolderCount) : full;
        if (count > full)
        {
            Log.Warning("if (size > originalSize)");
            count = full;
        }
        var first = (full - count) / 2;
        for (var i = first; i < first + count; i++)
            Place(unit, positions, i, scale, parent);
    }

    /// <summary>Puts a single figure at a place of a layout.</summary>
    public UnitTransform? AssignUnitAsTroopAtLocation(string unit, SceneObject parent, UnitSizeType typeOverride, int troopIdx) => Place(
        unit, GridManager.Instance!.GetUnitPositionPerType(typeOverride), troopIdx,
        GridManager.Instance.GetUnitScale_Multi(typeOverride, SizeOf(unit)), parent);

    /// <summary>What kind of soldier a template's name tells; the first kind if it tells none.</summary>
    public static int parseUnitNameIntoSoldierType(string unit)
    {
        var digits = unit[^Digits..];
        if (!int.TryParse(digits, CultureInfo.InvariantCulture, out var number))
            return 1;
        Log.Info($"name:{unit} -> last digits:{digits} and the number:{number}");
        return Tables.GetSolderData(number)?.ESoldierTypeID ?? 1;
    }

    /// <summary>Forgets the figures; they stay where they are until the unit goes.</summary>
    public void ReleaseUnitsFromTroop() => units.Clear();

    public void ResetUnitScale(UnitSizeType type)
    {
        if (units.Count == 0 || units[0].type != type)
            return;
        var scale = GridManager.Instance!.GetCurrentUnitScale();
        foreach (var unit in units)
            unit.Object.Scale = new(scale, scale, 1);
    }

    public void ResetUnitsPosition()
    {
        if (units.Count == 0)
            return;
        var positions = GridManager.Instance!.GetUnitPositionPerType(units[0].type);
        var scale = GridManager.Instance.GetUnitScale(units[0].type);
        for (var i = 0; i < positions.Length && i < units.Count; i++)
        {
            units[i].Object.Position = positions[i];
            units[i].Object.Scale = new(scale, scale, 1);
        }
    }

    /// <summary>0 for the smallest soldiers to 3 for the largest.</summary>
    public int GetUnitType() => units[0].type switch
    {
        UnitSizeType.SMALL => 0,
        UnitSizeType.MEDIUM => 1,
        UnitSizeType.LARGE => 2,
        _ => 3,
    };

    /// <summary>The soldier's portrait is called like the template.</summary>
    public string GetUnitSpriteName()
    {
        var name = units[0].Object.Name;
        return name[..name.LastIndexOf('(')];
    }

    /// <summary>Shows a single soldier outside of battle.</summary>
    public SceneObject GetUnitForResultPanel(string unitName, bool isEnemy)
    {
        var figure = Prefabs.Create(UnitFolder + unitName, null);
        TroopSet.Scale = isEnemy ? Object.Scale with { X = -Object.Scale.X } : Object.Scale;
        figure.SetParent(TroopSet);
        figure.Position = default;
        return figure;
    }

    /// <summary>Stands the troop on a place of a page.</summary>
    public void AssignUnitsForTroopForResult(SceneObject parent, bool isEnemy)
    {
        Object.SetParent(parent);
        Object.Position = default;
        Object.Scale = new(isEnemy ? -1 : 1, 1, 1);
    }

    public UnitTransform? GetUnitTransform() => Object.GetBelow<UnitTransform>(includeInactive: true);

    public void PlayMockAttack()
    {
        foreach (var figure in FindControllers())
            figure.Play(ATTACK);
    }

    public void PlayMockDie()
    {
        foreach (var figure in FindControllers())
            figure.Play(DIE, 0, MockDelay);
    }

    List<AnimDelegateController> FindControllers()
    {
        if (animControllers.Count == 0)
            animControllers = Object.GetAllBelow<AnimDelegateController>(includeInactive: true);
        return animControllers;
    }

    UnitTransform? Place(string unit, System.Numerics.Vector3[] positions, int place, float scale, SceneObject parent)
    {
        if (place < 0 || place >= positions.Length)
        {
            Log.Error("Index out of range");
            return null;
        }
        var figure = Prefabs.Create<UnitTransform>(UnitFolder + unit, parent);
        figure.Setup(positions[place].X, positions[place].Y, positions[place].Z, scale, parent, IsEnemy);
        units.Add(figure);
        return figure;
    }

    static UnitSizeType SizeOf(string unit) => TemplateLibrary.Main.Find(UnitFolder + unit)!.Prototype.Get<UnitTransform>()!.type;
}
