/*
 * Checks how status effects on one battle unit come into force, count down and end. Each test
 * applies effects from a small hand-written table, moves the battle on with Resolve or
 * ResetForNextTurn and ProcessStatus, then compares the unit's factors, its soldiers or the
 * changes its effects announced. xUnit builds the class anew for each test case, so the unit and
 * the list of changes start fresh.
 */
namespace Tamberlow.Game.Tests.Data;

public class StatusEffectTests
{
    const int Wound = 1, Rage = 2, Wall = 3, Fever = 4, Wash = 5, Scar = 6;

    static readonly VoGdSkillAddEffect[] Effects =
    [
        new()
        {
            idx = Wound, Name = "Wound", Factor = 0.3f, EffectType = (int)EffectType.DamagePercentageDOT, StackType = (int)EffectStackType.ExpireAtActionStart,
        },
        new()
        {
            idx = Rage, Name = "Rage", Factor = 0.1f, EffectType = (int)EffectType.IncreaseDamage, TargetDamageType = 1, MaxStack = 3,
            StackType = (int)(EffectStackType.Buff | EffectStackType.Stackable | EffectStackType.ExpireAtActionEnd),
        },
        new()
        {
            idx = Wall, Name = "Wall", Factor = -0.5f, EffectType = (int)EffectType.DamageTakenMulti, TargetDamageType = 7,
            StackType = (int)(EffectStackType.Buff | EffectStackType.ExpireAtHit),
        },
        new()
        {
            idx = Fever, Name = "Fever", Factor = 0.05f, EffectType = (int)EffectType.MaxHealthPercentageDOT,
            StackType = (int)EffectStackType.ExpireAtTurnStart,
        },
        new() { idx = Wash, Name = "Wash", EffectType = (int)EffectType.Cleanse },
        new()
        {
            idx = Scar, Name = "Scar", EffectType = (int)EffectType.Stun, StackType = (int)(EffectStackType.NotCleansable | EffectStackType.ExpireAtActionEnd),
        },
    ];

    /// <summary>
    /// Stands alone with 1000 of 1000 soldiers, the number that the losses below are worked out
    /// from.
    /// </summary>
    readonly BattleUnit _unit = new SmallBattle(effects: Effects).Side(false, [1]).Units[0];
    readonly List<(string Effect, int Count)> _told = [];

    public StatusEffectTests() => _unit.Effects.Changed += change => _told.Add((change.Effect.Name, change.Count));

    /// <summary>
    /// Rage waits for Resolve, so the first ProcessStatus neither counts it down nor changes the
    /// factor. In force, a count of 2 gives 1.1 * 1.1 = 1.21 for damage type 1, and the factor
    /// stays there when the count falls to 1.
    /// </summary>
    [Fact]
    public void An_effect_works_and_counts_from_the_next_action_on()
    {
        Apply(Rage, 2);
        _unit.Effects.ProcessStatus(EffectStackType.ExpireAtActionEnd);
        Assert.Equal(1, _unit.Effects.GetEffectFactor(EffectType.IncreaseDamage, 1));

        _unit.Effects.Resolve();
        Assert.Equal(1.21f, _unit.Effects.GetEffectFactor(EffectType.IncreaseDamage, 1), 5);
        Assert.Equal(1, _unit.Effects.GetEffectFactor(EffectType.IncreaseDamage, 2));
        _unit.Effects.ProcessStatus(EffectStackType.ExpireAtActionEnd);
        Assert.Equal(1.21f, _unit.Effects.GetEffectFactor(EffectType.IncreaseDamage, 1), 5);
        Assert.Equal([("Rage", 2), ("Rage", 1)], _told);
    }

    /// <summary>
    /// 2 + 2 is cut to MaxStack 3. The added rounds need no Resolve of their own: ProcessStatus
    /// goes straight on to 2.
    /// </summary>
    [Fact]
    public void Stackable_effects_add_up_to_their_limit_and_go_on_counting()
    {
        Apply(Rage, 2);
        _unit.Effects.Resolve();
        Apply(Rage, 2);
        _unit.Effects.ProcessStatus(EffectStackType.ExpireAtActionEnd);
        Assert.Equal([("Rage", 2), ("Rage", 3), ("Rage", 2)], _told);
    }

    /// <summary>
    /// Without Stackable the new count replaces the old one, 2 and not 3, and waits again, so
    /// ProcessStatus announces nothing.
    /// </summary>
    [Fact]
    public void Other_effects_begin_anew()
    {
        Apply(Fever, 1);
        _unit.Effects.Resolve();
        Apply(Fever, 2);
        _unit.Effects.ProcessStatus(EffectStackType.ExpireAtTurnStart);
        Assert.Equal([("Fever", 1), ("Fever", 2)], _told);
    }

    /// <summary>
    /// Wound takes 0.3 of the damage, 30.3 rounded up to 31. Fever ignores the damage and takes
    /// 0.05 of the full 1000, so it is 50 again when 950 are left. The third action costs nothing.
    /// </summary>
    [Theory]
    [InlineData(Wound, EffectStackType.ExpireAtActionStart, 31)]
    [InlineData(Fever, EffectStackType.ExpireAtTurnStart, 50)]
    public void Wounds_take_soldiers_until_they_close(int effect, EffectStackType moment, int lost)
    {
        Apply(effect, 2, damage: 101);
        for (var action = 1; action <= 3; action++)
        {
            // Puts the waiting effect in force, so no Resolve is needed here.
            _unit.ResetForNextTurn();
            _unit.Effects.ProcessStatus(moment);
            Assert.Equal(1000 - lost * Math.Min(action, 2), _unit.CurSolderCount);
        }
    }

    /// <summary>
    /// An ally's Wash spares effects marked Buff, an enemy's takes them. Scar stays because it is
    /// NotCleansable.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { Wound }, new[] { "Wash", "Wound" })]
    [InlineData(false, new[] { Wall }, new[] { "Wash", "Wall" })]
    [InlineData(true, new[] { Wall, Scar }, new[] { "Wash" })]
    public void Comrades_wash_off_what_harms_and_enemies_what_helps(bool fromAlly, int[] effects, string[] gone)
    {
        foreach (var effect in effects)
            Apply(effect, 2);
        _told.Clear();
        _unit.Effects.ApplyStatusEffect(fromAlly, Wash, 1, 0);
        Assert.Equal(gone, _told.Select(told => told.Effect));
    }

    /// <summary>
    /// Half of a blow of 1 still takes one soldier. A blow of 0 uses up no hit, so the last change
    /// told is the one from Apply.
    /// </summary>
    [Theory]
    [InlineData(100, 50, 1)]
    [InlineData(1, 1, 1)]
    [InlineData(0, 0, 2)]
    public void A_wall_lets_something_through_and_holds_for_so_many_hits(int blow, int damage, int hitsLeft)
    {
        Apply(Wall, 2);
        _unit.ResetForNextTurn();
        Assert.Equal(damage, _unit.SetDamage(1, blow));
        Assert.Equal(hitsLeft, _told[^1].Count);
    }

    void Apply(int effect, int rounds, int damage = 0) => _unit.Effects.ApplyStatusEffect(false, effect, rounds, damage);
}
