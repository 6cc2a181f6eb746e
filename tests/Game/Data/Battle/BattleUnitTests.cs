/*
 * Checks the numbers of a single unit: attack, defence and heal factors taken from hero, soldiers
 * and research, the damage formula, and how a unit settles damage and healing. The helper Unit
 * turns hero data into a unit by way of a whole side. SetDamage and Heal only note what is to
 * come; NpcDefense then applies both at once.
 */
namespace Tamberlow.Game.Tests.Data;

public class BattleUnitTests
{
    readonly SmallBattle _small = new(chances: [5000]);

    [Fact]
    public void Soldiers_count_once_for_each_rank_and_levels_add_to_attack()
    {
        _small.Soldiers.NormalAttack = 2.5f;
        var unit = Unit(new() { SoldierTitleID = 4, SumNormalAttack = 100, HeroLevel = 30, DecreaseDamage = 0.25, BaseIntellect = 50, SumIntellect = 200 });
        // 100 of the hero, 4 ranks of 2.5 each and 30 levels make 140.
        Assert.Equal(140, unit.Normal.AttackDamage);
        Assert.Equal(0.75f, unit.Normal.DefenceFactor);
        Assert.Equal(0.7f, unit.HealFactor, 5);
    }

    [Theory]
    [InlineData(1, 0.9f, 1)]
    [InlineData(2, 1, 1)]
    [InlineData(5, 1, 0.8f)]
    [InlineData(8, 0.7f, 0.7f)]
    public void Each_formation_uses_one_research(int formation, float normal, float skill)
    {
        _small.Game.GetResearchData()
            .AddRange([new() { idx = 15, DefaultResist = 0.1f }, new() { idx = 16, DefaultEavsion = 0.1f }, new() { idx = 22, DefenceRate = 0.1f }]);
        // The levels 1, 2 and 3 differ so that the result tells which research was used: at 0.1 a
        // level they give 0.9, 0.8 and 0.7. Formation 2 finds nothing learnt and stays at 1.
        var unit = Unit(new(), new() { FormationId = formation, Research15 = 1, Research19 = 2, Research22 = 3 });
        Assert.Equal((normal, skill), (unit.Normal.DefenceFactor, unit.Skill.DefenceFactor));
    }

    /// <summary>
    /// One point more in leadership multiplies 44.1 by 1.25, one point less divides it by 1.25. An
    /// attack no higher than the defence does nothing.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 1000, 44.1f)]
    [InlineData(100, 1, 1000, 55.125f)]
    [InlineData(100, -1, 1000, 35.28f)]
    [InlineData(40, 0, 1000, 0)]
    public void Damage_follows_attack_defence_and_the_lead_in_leadership(int attack, int lead, int soldiers, float damage)
    {
        var attacker = Unit(new() { SumNormalAttack = attack, SumLeaderShip = 10 + lead, SolderCount = soldiers });
        var defender = Unit(new() { SumNormalDefence = 40, SumLeaderShip = 10 });
        Assert.Equal(damage, new SingleBattleLogic(_small.Game).GetPhysicalAttDemage(attacker, defender, 0), 4);
    }

    [Fact]
    public void Healing_and_damage_in_one_action_cancel_out()
    {
        var unit = Unit(new() { SolderCount = 900 });
        List<(string, int)> told = [];
        unit.HealthChanged += (cause, _, delta, _) => told.Add((cause, delta));
        unit.SetDamage(1, 30);
        unit.Heal = 50;
        unit.NpcDefense();
        Assert.Equal([("Heal", 20)], told);
        // The net change is a gain, so the 30 lost soldiers bring no spirit.
        Assert.Equal((920, 0), (unit.CurSolderCount, unit.FightingSpirit));

        unit.Heal = 500;
        unit.NpcDefense();
        // Of 500 only 80 fit, as the unit has 920 of at most 1000.
        Assert.Equal(("Heal", 80), told[^1]);
    }

    /// <summary>
    /// The values fit a fifth of the loss, with at least 1 and at most 30: 400 would give 80.
    /// </summary>
    [Theory]
    [InlineData(50, 10)]
    [InlineData(1, 1)]
    [InlineData(400, 30)]
    public void Losses_give_spirit(int damage, int spirit)
    {
        var unit = Unit(new());
        unit.SetDamage(1, damage);
        unit.NpcDefense();
        Assert.Equal(spirit, unit.FightingSpirit);
    }

    BattleUnit Unit(BattleHeroData hero, BattleUserData? player = null)
    {
        hero.FormationIndex = 1;
        hero.HeroId = SmallBattle.Hero;
        hero.SoldierID = SmallBattle.Soldier;
        hero.MaxSolderCount = 1000;
        // A count of 0 means unset and becomes 1000, so this helper cannot make an empty unit.
        hero.SolderCount = hero.SolderCount == 0 ? 1000 : hero.SolderCount;
        player ??= new();
        player.HeroDataList = [hero];
        return BattleSide.Of(_small.Game, player, false).Units[0];
    }
}
