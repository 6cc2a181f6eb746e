/*
 * Plays single battles on a tiny game with hand-made skills and effects and checks order of turns,
 * results, skill chains, counterattacks, effects, healing and spirit. Most tests build two sides
 * with SmallBattle, join them with Between and call Play, whose callback reports moments of the
 * battle; at the moment Chosen the acting unit and its skill can be read. The last tests call
 * StartTurn and ProcessAttack themselves, to see values that a unit has not yet settled.
 */
namespace Tamberlow.Game.Tests.Data;

public class BattleTests
{
    /// <summary>
    /// Strike, Second and Third are numbers of skills, Stun and Poison numbers of effects; the two
    /// kinds are looked up in separate lists and may overlap.
    /// </summary>
    const int Strike = SmallBattle.NormalAttack, Second = 2, Third = 3, Stun = 1, Poison = 2;

    /// <summary>A blow at the front that always lands and takes 70 soldiers.</summary>
    static VoGdSkill Blow(int id = Strike) => new() { idx = id, ESkillTypeID = 1, SuccessRate = 1, HitRate = 1, NormalDamage = 1, EnemyTargetID = 2 };

    [Fact]
    public void Sides_take_turns_and_units_act_by_their_places()
    {
        var battle = new SmallBattle().Between([1, 5, 9], [2, 3]);
        // Each side keeps its own place in its order and starts over at the end: 1, 5, 9, 1
        // against 2, 3, 2, 3.
        Assert.Equal("1 -2 5 -3 9 -2 1 -3", string.Join(' ', Actions(battle).Take(8)));
        Assert.Equal((Battle.TurnLimit, 70), (battle.Result, battle.TurnCount));
    }

    [Fact]
    public void Who_falls_leaves_the_others_their_turns()
    {
        SmallBattle small = new([Blow()]);
        var defenders = small.Side(true, [3, 7], soldiers: 70);
        var battle = small.Between(small.Side(false, [3]), defenders);
        // Defender 3 falls to the first blow, so 7 answers in its stead and falls to the third
        // action.
        Assert.Equal("3 -7 3", string.Join(' ', Actions(battle)));
        Assert.Equal((Battle.AttackerWins, 0, 10), (battle.Result, defenders.Units.Count, battle.Code));
    }

    [Fact]
    public void A_second_battle_of_the_same_side_begins_with_its_first_unit()
    {
        SmallBattle small = new([Blow()]);
        var attackers = small.Side(false, [3, 7]);
        Assert.Equal("3", string.Join(' ', Actions(small.Between(attackers, small.Side(true, [3], soldiers: 70)))));
        // The first battle ended after unit 3 had acted. Had the side kept its place in the order,
        // unit 7 would begin here.
        Assert.Equal("3", string.Join(' ', Actions(small.Between(attackers, small.Side(true, [3], soldiers: 70)))));
    }

    [Fact]
    public void Both_sides_gone_is_a_victory()
    {
        var skill = Blow();
        // With these two fields the blow also costs the striker's side soldiers. As both sides
        // have only 50, they fall in the same action, and the attacker is given the victory.
        skill.ArmyTargetID = 1;
        skill.EnemyDamageID = 3;
        SmallBattle small = new([skill]);
        Assert.Equal(Battle.AttackerWins, small.Between(small.Side(false, [1], soldiers: 50), small.Side(true, [1], soldiers: 50)).Play());
    }

    [Theory]
    [InlineData(new int[0], new int[0], Battle.AttackerWins)]
    [InlineData(new int[0], new[] { 1 }, Battle.DefenderWins)]
    [InlineData(new[] { 1 }, new[] { 0, 10 }, Battle.AttackerWins)]
    public void A_side_without_anybody_on_the_grid_has_lost(int[] attackers, int[] defenders, int result) =>
        Assert.Equal(result, new SmallBattle().Between(attackers, defenders).Play());

    /// <summary>
    /// No skill is given, so nobody loses soldiers and the limit decides: 2000 against 1000 is a
    /// victory, while 1000 against 1000 goes to the defender.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2 }, new[] { 1 }, true, 10)]
    [InlineData(new[] { 1 }, new[] { 1 }, false, 5)]
    public void After_the_last_turn_soldiers_are_counted(int[] attackers, int[] defenders, bool isVictory, int code)
    {
        var battle = new SmallBattle().Between(attackers, defenders);
        battle.Play();
        Assert.Equal((isVictory, code), (battle.IsVictory, battle.Code));
    }

    [Fact]
    public void A_skill_brings_on_the_next_but_none_twice()
    {
        VoGdSkill[] chain = [Blow(), Blow(Second), Blow(Third)];
        for (var i = 0; i < chain.Length; i++)
        {
            // The chain is closed to a ring, 1 to 2 to 3 to 1, and each step is certain. It ends
            // only because a skill that has already run in this turn is not taken again.
            chain[i].NextSkillID = chain[(i + 1) % chain.Length].idx;
            chain[i].NextSkillChance = 1;
        }
        var battle = new SmallBattle(chain).Between([1], [1]);
        List<int> skills = [];
        battle.Play(moment => { if (battle.TurnCount == 1 && moment == BattleMoment.Chosen) skills.Add(battle.HeroSkill.idx); });
        Assert.Equal([Strike, Second, Third], skills);
    }

    [Theory]
    [InlineData(new[] { 1 }, 0, 70)]
    [InlineData(new[] { 1, 4 }, 5, 93)]
    public void The_main_target_strikes_back_harder_the_more_were_ready_to(int[] defenders, int area, int lost)
    {
        var skill = Blow();
        skill.EnemyAreaID = area;
        SmallBattle small = new([skill]);
        var attackers = small.Side(false, [1]);
        // This stands between the two calls of Side, so the defenders are the ones made with it.
        small.Soldiers.CounterAttack = 1;
        var battle = small.Between(attackers, small.Side(true, defenders));
        List<(int, bool)> actions = [];
        var left = 0;
        battle.Play(moment =>
        {
            if (battle.TurnCount == 1 && moment == BattleMoment.Chosen)
                actions.Add((battle.AttNpc!.Index, battle.IsCounterAttack));
            else if (battle.TurnCount == 2 && moment == BattleMoment.Chosen && left == 0)
                left = attackers.Soldiers;
        });
        // Only the main target strikes back, even if two were hit. The second one adds to its
        // strength instead: 93 soldiers are lost, about a third more than 70.
        Assert.Equal([(1, false), (1, true)], actions);
        Assert.Equal(1000 - lost, left);
    }

    [Fact]
    public void Who_is_stunned_loses_the_turn_and_cannot_parry()
    {
        var skill = Blow();
        skill.EnemyAddEffectID = Stun;
        skill.EnemyAddEffectRate = 1;
        skill.EnemyRoundCount = 9;
        SmallBattle small = new([skill], [new() { idx = Stun, EffectType = (int)EffectType.Stun, StackType = (int)EffectStackType.ExpireAtActionEnd }]);
        small.Soldiers.Evasion = 0.5f;
        var attackers = small.Side(false, [1]);
        var defenders = small.Side(true, [1]);
        // The defender is stunned before the first turn, and each blow stuns it again. It never
        // gets to act, which is why the attackers still have all 1000 soldiers at the end.
        defenders.Units[0].Effects.ApplyStatusEffect(false, Stun, 70, 0);
        var battle = small.Between(attackers, defenders);
        Assert.Equal(Battle.AttackerWins, battle.Play());
        Assert.Equal(1000, attackers.Soldiers);
    }

    [Fact]
    public void Poison_at_the_end_of_an_action_lets_its_victim_stand_until_the_next_blow()
    {
        // This strike has no target and no damage, so the poison alone can bring anybody down. Its
        // factor of 1 takes the whole health.
        SmallBattle small = new([new() { idx = Strike, SuccessRate = 1 }],
            [new() { idx = Poison, Factor = 1, EffectType = (int)EffectType.MaxHealthPercentageDOT, StackType = (int)EffectStackType.ExpireAtActionEnd }]);
        var attackers = small.Side(false, [1, 2]);
        attackers.Units[0].Effects.ApplyStatusEffect(false, Poison, 1, 0);
        var battle = small.Between(attackers, small.Side(true, [1]));
        // Unit 1 acts once more, as the fifth in the row, and is gone after that: from then on 2
        // is the only attacker.
        Assert.Equal("1 -1 2 -1 1 -1 2 -1 2", string.Join(' ', Actions(battle).Take(9)));
    }

    [Fact]
    public void A_heros_skill_costs_its_spirit_and_gives_way_when_it_reaches_nobody()
    {
        SmallBattle small = new([Blow(), new() { idx = Second, SuccessRate = 1 }, Blow(Third)]);
        // Three strikes gather the spirit, the fourth action spends it on the hero's skill, and
        // gathering starts again. Second has no target, so the normal attack takes its place.
        Assert.Equal([Strike, Strike, Strike, Third, Strike, Strike], Skills(Third));
        Assert.Equal([Strike, Strike, Strike, Strike, Strike, Strike], Skills(Second));

        int[] Skills(int skill)
        {
            // The defender gets 100,000 soldiers so that the battle lasts for the six actions that
            // are compared.
            var battle = small.Between(small.Side(false, [1], skill), small.Side(true, [1], soldiers: 100_000));
            List<int> skills = [];
            battle.Play(moment => { if (moment == BattleMoment.Chosen && !battle.AttNpc!.IsEnemy) skills.Add(battle.HeroSkill.idx); });
            return [.. skills.Take(6)];
        }
    }

    /// <summary>The blow takes 70 from each of two enemies, but one of them has only 30 left.</summary>
    [Theory]
    [InlineData(NPCHealType.MAX_SOLDIER, 500)]
    [InlineData(NPCHealType.CURRENT_SOLDIER, 200)]
    [InlineData(NPCHealType.DAMAGE_DEALT, 25)]
    [InlineData(NPCHealType.DAMAGE_RECEIVED, 35)]
    public void Comrades_are_healed_after_the_enemies_are_struck(NPCHealType rule, int healed)
    {
        var skill = Blow();
        skill.EnemyAreaID = 5;
        skill.ArmyTargetID = 7;
        skill.ArmySoldierCountUpID = (int)rule;
        skill.ArmySoldierCountUpFactor = 0.5f;
        SmallBattle small = new([skill]);
        var attackers = small.Side(false, [1, 2]);
        var defenders = small.Side(true, [1, 2]);
        // The comrade is left with 400 of 1000, so half of the maximum is 500 and half of the
        // current count 200. The second defender is left with 30.
        attackers.Units[1].ModifyHealth("", -600);
        defenders.Units[1].ModifyHealth("", -970);
        var battle = small.Between(attackers, defenders);
        battle.StartTurn(attackers.Units[0]);
        battle.ProcessAttack();
        // Heal is still pending here, as no unit has settled its turn. Damage dealt counts real
        // losses, (70 + 30) / 2 = 50, of which half is 25; damage received counts full blows, of
        // which half is 35.
        Assert.Equal(healed, attackers.Units[1].Heal);
    }

    [Fact]
    public void Drained_spirit_is_shared_out_and_comes_to_who_drains_it()
    {
        SmallBattle small = new([new() { idx = Strike, ESkillTypeID = 4, SuccessRate = 1, HitRate = 1, EnemyTargetID = 5, ArmySpiritUpID = 13 }]);
        var attackers = small.Side(false, [1]);
        var defenders = small.Side(true, [1, 2]);
        foreach (var unit in defenders.Units)
        {
            // Units have no spirit to drain at first; a settled loss gives them some.
            unit.SetDamage(1, 100);
            unit.NpcDefense();
        }
        var battle = small.Between(attackers, defenders);
        battle.StartTurn(attackers.Units[0]);
        battle.ProcessAttack();
        // The drain is split between the two targets, 10 from each, and the attacker gets the sum.
        Assert.Equal(20, attackers.Units[0].IncFightingSpirit);
        Assert.All(defenders.Units, unit => Assert.Equal(-10, unit.DecFightingSpirit));
    }

    static List<int> Actions(Battle battle)
    {
        List<int> actions = [];
        // Defenders are written as negative places, which works because places start at 1. The
        // battle is played to its end here, so its result may be read only after this call.
        battle.Play(moment => { if (moment == BattleMoment.Chosen) actions.Add(battle.AttNpc!.IsEnemy ? -battle.AttNpc.Index : battle.AttNpc.Index); });
        return actions;
    }
}
