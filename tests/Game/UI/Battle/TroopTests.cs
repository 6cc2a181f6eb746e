/*
 * Checks where troops and their soldiers stand, how a lone soldier acts on a page, and which
 * colour a soldier takes. The grid test builds its managers from a template in AddGrids and
 * compares freshly reckoned positions with those stored in the assets. The other two use real
 * prefabs and let the game run between a change and the look at its result.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class TroopTests : IDisposable
{
    readonly Headless _game = FieldContent.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_stored_places_are_those_that_their_gaps_make()
    {
        var grid = Assets.Load<TroopGrid>("Data/TroopGrid")!;
        var field = AddGrids();
        Assert.Equal(grid.positions[4], field.GetPos(4, 3, 3));
        // This method counts from 1, so 5 means the stored index 4; with false the X is mirrored.
        Assert.Equal(-grid.positions[4].X, field.GetPositionAtMinus1(5, false).X);
        field.RecalcTroopsPosition();
        // The stored positions must come out again when they are reckoned from the gaps. If
        // someone edits a gap without storing the new positions, this fails.
        Assert.Equal(grid.positions, field.currentTroopPositions);

        foreach (var (type, name) in new[]
        {
            (UnitSizeType.SMALL, "3x3"), (UnitSizeType.MEDIUM, "2x3"), (UnitSizeType.LARGE, "1x2"), (UnitSizeType.EXTRALARGE, "1x1"),
        })
        {
            var stored = Assets.Load<UnitGrid>($"Data/UnitGrid{name}")!;
            var units = field.unitsManager;
            // The gaps are copied from each asset before its type is reckoned anew; values left
            // from the previous type would give wrong places.
            units.unitGapXFromCenter = stored.gapXFromCenter;
            units.unitGapYFromCenter = stored.gapYFromCenter;
            units.unitGapX = stored.gapX;
            units.unitGapY = stored.gapY;
            units.unitZGapPerIndex = 1;
            units.RecalcUnitsPosition(type);
            Assert.Equal(stored.currentUnitPositions, field.GetUnitPositionPerType(type));
            // The value of the enum is also the number of places in its grid.
            Assert.Equal((int)type, stored.currentUnitPositions.Length);
        }
        Assert.Equal(0.11f, field.GetUnitScale_Multi(UnitSizeType.MULTI_BATTLE_LAYOUT, UnitSizeType.LARGE));
    }

    [Fact]
    public void A_single_soldier_fights_and_falls_in_a_page()
    {
        var anchor = new SceneObject("Anchor", _game.Root);
        var troop = Prefabs.Create<VBattleNpc>("Prefabs/Battle/BattleTroop/Troop_Player_1x1", null);
        troop.GetUnitForResultPanel("Unit_014", isEnemy: true);
        // The two calls take their own isEnemy, and they differ here; a troop scale of -1 is
        // expected from this pair. The soldier must be fetched before he can be assigned to the
        // anchor.
        troop.AssignUnitsForTroopForResult(anchor, isEnemy: false);
        Assert.Equal((UnitSizeType.SMALL, -1f), (troop.GetUnitTransform()!.type, troop.TroopSet.Scale.X));

        var soldier = troop.Object.GetBelow<Animator>()!;
        troop.PlayMockAttack();
        _game.Run(0.1);
        Assert.True(soldier.IsInState("Attack"));
        // The attack gets time to pass before the soldier is told to die.
        _game.Run(2);
        troop.PlayMockDie();
        _game.Run(2);
        Assert.True(soldier.IsInState("Die"));
    }

    [Fact]
    public void A_flash_covers_the_colour_of_an_effect_while_it_lasts()
    {
        var soldier = Prefabs.Create("Prefabs/Unit/Unit_001", _game.Root);
        var tint = soldier.GetBelow<UnitEffectMaterialController>()!;
        var figure = soldier.GetBelow<Figure>()!;
        Color poisoned = new(0.5f, 0, 0.5f, 0.5f), flash = new(1, 1, 1, 1);
        _game.Run(0.1);
        tint.SetBaseColor(poisoned);
        _game.Run(0.1);
        Assert.Equal(poisoned, figure.Material!.Blend);
        // The flash lies over the base colour without replacing it.
        tint.SolidColor = flash;
        _game.Run(0.1);
        Assert.Equal(flash, figure.Material!.Blend);
        // Setting the default colour ends the flash, and the poison must show again without being
        // set a second time.
        tint.SolidColor = tint.DefaultColor;
        _game.Run(0.1);
        Assert.Equal(poisoned, figure.Material!.Blend);
        tint.SetBaseColor(tint.DefaultColor);
        _game.Run(0.1);
        // Only the alpha counts here: at 0 nothing is blended in, whatever the other channels
        // hold.
        Assert.Equal(0, figure.Material!.Blend.A);
    }

    GridManager AddGrids()
    {
        // Both managers sit on one object and get their assets by attribute. The grid for battles
        // of many borrows the 3x3 asset, so no layout of its own is tested.
        GameContent.AddTemplate("Test/Grids", """
            <Object Component="GridManager, UnitPositionManager" grid="Data/TroopGrid" unitsManager="@" unitGrid3x3="Data/UnitGrid3x3" unitGrid2x3="Data/UnitGrid2x3"
                    unitGrid1x2="Data/UnitGrid1x2" unitGrid1x1="Data/UnitGrid1x1" unitGrid3x3_Multi="Data/UnitGrid3x3" />
            """);
        return Prefabs.Create<GridManager>("Test/Grids", _game.Root);
    }
}
