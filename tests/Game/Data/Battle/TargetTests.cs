/*
 * Checks which units a skill reaches, and in what order, from the places both sides hold. Each
 * test sets target and area numbers on the skill that the soldiers of its SmallBattle attack with,
 * then lets Choose start one turn and reads the battle's targets. Places 1 to 9 form three rows
 * from front to rear: 1, 4, 7, then 2, 5, 8, then 3, 6, 9.
 */
namespace Tamberlow.Game.Tests.Data;

public class TargetTests
{
    /// <summary>
    /// Attacker 7 looks down the row 1, 4, 7. With enemies on 2, 5 and 8 that row is empty, so the
    /// front of the next one, 2, is reached. The rear falls back differently: attacker 1 against 2,
    /// 5 and 6 reaches 6, not 5.
    /// </summary>
    [Theory]
    // The front of the row, or of the first row that still stands; the rear; the middle.
    [InlineData(7, new[] { 2, 5, 8 }, 2, 0, new[] { 2 })]
    [InlineData(2, new[] { 1, 5, 8 }, 2, 0, new[] { 5 })]
    [InlineData(2, new[] { 2, 5, 8, 9 }, 3, 0, new[] { 8 })]
    [InlineData(1, new[] { 2, 5, 6 }, 3, 0, new[] { 6 })]
    [InlineData(3, new[] { 1, 8 }, 10, 0, new[] { 1 })]
    [InlineData(3, new[] { 1, 8 }, 11, 0, new[] { 8 })]
    // Those around the main target come before it, unless chance has picked it.
    [InlineData(1, new[] { 1, 4, 7 }, 4, 1, new[] { 4, 1, 7 })]
    [InlineData(5, new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9 }, 10, 3, new[] { 4, 6, 2, 8, 5 })]
    [InlineData(5, new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9 }, 10, 4, new[] { 1, 3, 7, 9, 5 })]
    [InlineData(5, new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9 }, 10, 1, new[] { 2, 8, 5 })]
    [InlineData(1, new[] { 3, 4 }, 2, 2, new[] { 4 })]
    [InlineData(1, new[] { 3, 4 }, 1, 5, new int[0])]
    public void Skills_reach_enemies_by_their_places(int attacker, int[] enemies, int target, int area, int[] reached)
    {
        SmallBattle small = new(chances: [1]);
        small.Skill.EnemyTargetID = target;
        small.Skill.EnemyAreaID = area;
        Assert.Equal(reached, Choose(small, attacker, small.Side(false, [attacker]), small.Side(true, enemies)).Targets.Select(unit => unit.Index));
    }

    [Fact]
    public void A_skill_for_the_whole_army_reaches_who_uses_it_last()
    {
        SmallBattle small = new();
        small.Skill.ArmyTargetID = 1;
        small.Skill.ArmyAreaID = 5;
        var battle = Choose(small, 5, small.Side(false, [1, 5, 9]), small.Side(true, [1]));
        Assert.Equal([1, 9, 5], battle.Targets.Select(unit => unit.Index));
        Assert.True(battle.IsTargetNpcHasSelf);
    }

    /// <summary>
    /// Equals are not simply taken by place: with 500, 500 and 300 soldiers, place 8 comes first
    /// and 5 follows, though 2 has as many.
    /// </summary>
    [Theory]
    [InlineData(7, new[] { 500, 500, 500 }, new[] { 2 })]
    [InlineData(8, new[] { 500, 500, 300 }, new[] { 8, 5 })]
    [InlineData(9, new[] { 300, 500 }, new[] { 2, 5 })]
    [InlineData(8, new[] { 700, 500, 500, 300 }, new[] { 9, 5 })]
    public void The_weakest_are_found_by_their_share_of_soldiers(int target, int[] soldiers, int[] reached)
    {
        SmallBattle small = new();
        small.Skill.EnemyTargetID = target;
        int[] places = [2, 5, 8, 9];
        var defenders = small.Side(true, places[..soldiers.Length]);
        // ModifyHealth takes a change, not a total: 300 soldiers are left by adding -700 to the
        // full 1000.
        foreach (var (unit, count) in defenders.Units.Zip(soldiers))
            unit.ModifyHealth("", count - 1000);
        Assert.Equal(reached, Choose(small, 1, small.Side(false, [1]), defenders).Targets.Select(unit => unit.Index));
    }

    [Theory]
    [InlineData(6, 2, 2)]
    [InlineData(5, 9, 2)]
    [InlineData(4, 1, 1)]
    [InlineData(2, 9, 0)]
    public void Only_picks_by_chance_use_up_chances(int target, int enemies, int chances)
    {
        SmallBattle small = new();
        small.Skill.EnemyTargetID = target;
        var battle = Choose(small, 1, small.Side(false, [1]), small.Side(true, [.. Enumerable.Range(1, enemies)]));
        const int SuccessRoll = 1;
        // The seed starts at 0 and moves on by one for each chance used, so two picks and the
        // success roll end at 3.
        Assert.Equal(chances + SuccessRoll, battle.Seed);
        // The table holds the single number 0, so equal rolls must still lead to different
        // targets.
        Assert.Equal(battle.Targets.Count, battle.Targets.Distinct().Count());
    }

    static Battle Choose(SmallBattle small, int attacker, BattleSide attackers, BattleSide defenders)
    {
        // StartTurn picks the targets, so the skill's numbers must be set before this call, and
        // the attacker's place must be held on its side.
        var battle = small.Between(attackers, defenders);
        battle.StartTurn(attackers.Units.Find(unit => unit.Index == attacker)!);
        return battle;
    }
}
