namespace Tamberlow.Data;

/// <summary>The formulas of damage and healing, counted in soldiers. They draw from the table of random numbers at the place that they are given.</summary>
public sealed class SingleBattleLogic(GameDataManager tables)
{
    /// <summary>At full strength a unit holds back; the more of its own have fallen, the harder it strikes.</summary>
    const float Restraint = 0.7f;

    readonly VoGdBattleConfig battleConf = tables.GetBattleConfig() ?? new();

    /// <summary>What spirit and losses do to one kind of damage.</summary>
    readonly record struct Rates(float SpiritGain, float MostGain, float SpiritGuard, float LeastTaken, float Despair, float Thinned);

    public float GetPhysicalAttDemage(BattleUnit attacker, BattleUnit defender, int seed) => Damage(
        new(battleConf.IncreaseNormalRate, battleConf.MaxIncreaseNormalValue, battleConf.DecreaseNormalRate,
            battleConf.MaxDecreaseNormalValue, battleConf.HPNormalDamageRate, battleConf.HPNormalDecreaseRate),
        attacker.SumLeaderShip - defender.SumLeaderShip, attacker, defender, attacker.Normal, defender.Normal, seed);

    public float GetSkillAttDemage(BattleUnit attacker, BattleUnit defender, int seed) => Damage(
        new(battleConf.IncreaseSkillRate, battleConf.MaxIncreaseSkillValue, battleConf.DecreaseSkillRate,
            battleConf.MaxDecreaseSkillValue, battleConf.HPSkillDamageRate, battleConf.HPSkillDecreaseRate),
        attacker.SumBrave - defender.SumBrave, attacker, defender, attacker.Skill, defender.Skill, seed);

    public float GetElementAttDemage(BattleUnit attacker, BattleUnit defender, int seed) => Damage(
        new(battleConf.IncreaseMagicRate, battleConf.MaxIncreaseMagicValue, battleConf.DecreaseMagicRate,
            battleConf.MaxDecreaseMagicValue, battleConf.HPMagicDamageRate, battleConf.HPMagicDecreaseRate),
        attacker.SumInt - defender.SumInt, attacker, defender, attacker.Magic, defender.Magic, seed);

    public float GetHealAmount(BattleUnit healer, int seed)
    {
        var heal = Math.Min((double)(battleConf.IncreaseMagicRate * healer.FightingSpirit) + 1, battleConf.MaxIncreaseMagicValue);
        heal *= healer.Magic.AttackDamage;
        heal *= Despair(healer, battleConf.HPMagicDamageRate);
        heal *= healer.HealFactor;
        heal *= Variation(seed);
        return (float)Math.Max(heal, 0);
    }

    /// <summary>Single precision in exactly this order: every machine must come to the same number.</summary>
    float Damage(Rates rates, int lead, BattleUnit attacker, BattleUnit defender, BattlePower attack, BattlePower defence, int seed)
    {
        var ratio = tables.GetStatDamageRatio(lead);
        var damage = attack.AttackDamage - defence.DefenceDamage;
        damage *= lead >= 0 ? ratio : 1 / ratio;
        damage *= MathF.Min(rates.SpiritGain * attacker.FightingSpirit + 1, rates.MostGain);
        damage *= MathF.Max(1 - rates.SpiritGuard * defender.FightingSpirit, rates.LeastTaken);
        damage *= Despair(attacker, rates.Despair);
        damage *= 1 - Fallen(defender) * rates.Thinned;
        damage *= attack.AttackFactor;
        damage *= defence.DefenceFactor;
        damage *= Variation(seed);
        return MathF.Max(damage, 0);
    }

    /// <summary>Percent of the soldiers that are lost.</summary>
    static float Fallen(BattleUnit unit) => 100 - 100 * unit.CurSoldierPercent;

    static float Despair(BattleUnit unit, float rate) => Fallen(unit) * rate + Restraint;

    float Variation(int seed) => 1 + tables.GetRandomIntVal(seed) * 0.00001f;
}
