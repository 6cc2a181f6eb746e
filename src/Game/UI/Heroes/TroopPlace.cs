using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A place of a page where soldiers of one kind stand: a single one, or a troop in two rows. Engines and elephants take up more room.</summary>
public sealed class TroopPlace : Component
{
    const string Template = "Prefabs/Battle/BattleTroop/Troop_Player_1x1";
    const int Columns = 3, Depth = 1;

    /// <summary>How far the next one stands beside, and the next row behind.</summary>
    static readonly Vector2 Step = new(68, 34);

    /// <summary>Where normal and large soldiers stand.</summary>
    public SceneObject _goUnitPosition = null!, _goUnitPositionLarge = null!;

    /// <summary>How many soldiers of a small kind stand there.</summary>
    public int Count = 1;

    VBattleNpc? _goUnitNPC;

    public VoGdSoldier? Soldier { get; private set; }

    public void Show(int soldier) => Show(Tables.GetSolderData(soldier));

    /// <summary>Lets others take the place, or nobody.</summary>
    public void Show(VoGdSoldier? soldier)
    {
        if (soldier == Soldier)
            return;
        Clear();
        if (soldier is null)
            return;
        Soldier = soldier;
        _goUnitNPC = Prefabs.Create<VBattleNpc>(Template, Object);
        _goUnitNPC.Object.Get<BoxCollider>()!.Enabled = false; // here they are looked at: what lies below takes the clicks
        _goUnitNPC.GetUnitForResultPanel(soldier.SoldierUnit, false);
        var figures = _goUnitNPC.TroopSet.Children;
        var type = figures[0].Get<UnitTransform>()!.type;
        var isLarge = type is Enums.UnitSizeType.LARGE or Enums.UnitSizeType.EXTRALARGE;
        for (var i = 1; i < Math.Min(Count, (int)type); i++)
            _goUnitNPC.GetUnitForResultPanel(soldier.SoldierUnit, false);
        for (var i = 0; i < figures.Count && figures.Count > 1; i++)
            figures[i].Position = PlaceOf(i);
        _goUnitNPC.AssignUnitsForTroopForResult(isLarge ? _goUnitPositionLarge : _goUnitPosition, false);
    }

    /// <summary>Has them walk, or stand.</summary>
    public void SetMood(string trigger) => _goUnitNPC?.SetMood(trigger);

    public void Clear()
    {
        _goUnitNPC.OrNull()?.Object.Destroy();
        _goUnitNPC = null;
        Soldier = null;
    }

    /// <summary>The front row comes first; those behind stand higher and farther away.</summary>
    static Vector3 PlaceOf(int index)
    {
        var row = index / Columns;
        return new((index % Columns - 1) * Step.X - row * Step.X / 3, row * Step.Y, row * Depth);
    }
}
