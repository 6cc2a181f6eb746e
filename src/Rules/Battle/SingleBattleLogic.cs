namespace Tamberlow.Data;

/// <summary>The formulas of damage and healing, counted in soldiers. They draw from the table of random numbers at the place that they are given.</summary>
public sealed class SingleBattleLogic(GameDataManager tables)
{
    /// <summary>At full strength a unit holds back; the more of its own have fallen, the harder it strikes.</summary>
    const float Restraint = 0.7f;

    readonly VoGdBattleConfig battleConf = tables.GetBattleConfig() ?? new();

    /// <summary>What spirit and losses do to one kind of damage.</summary>
    readonly record struct Rates(float SpiritGain, float MostGain, float SpiritGuard, float LeastTaken, float Despair, float Thinned);

    public float GetPhysicalAttDemage(BattleUnit userData, BattleUnit npcData, int s) => Damage(
        new(battleConf.IncreaseNormalRate, battleConf.MaxIncreaseNormalValue, battleConf.DecreaseNormalRate,
            battleConf.MaxDecreaseNormalValue, battleConf.HPNormalDamageRate, battleConf.HPNormalDecreaseRate),
        userData.SumLeaderShip - npcData.SumLeaderShip, userData, npcData, userData.Normal, npcData.Normal, s);

    public float GetSkillAttDemage(BattleUnit userData, BattleUnit npcData, int s) => Damage(
        new(battleConf.IncreaseSkillRate, battleConf.MaxIncreaseSkillValue, battleConf.DecreaseSkillRate,
            battleConf.MaxDecreaseSkillValue, battleConf.HPSkillDamageRate, battleConf.HPSkillDecreaseRate),
        userData.SumBrave - npcData.SumBrave, userData, npcData, userData.Skill, npcData.Skill, s);

    public float GetElementAttDemage(BattleUnit userData, BattleUnit npcData, int s) => Damage(
        new(battleConf.IncreaseMagicRate, battleConf.MaxIncreaseMagicValue, battleConf.DecreaseMagicRate,
            battleConf.MaxDecreaseMagicValue, battleConf.HPMagicDamageRate, battleConf.HPMagicDecreaseRate),
        userData.SumInt - npcData.SumInt, userData, npcData, userData.Magic, npcData.Magic, s);

    public float GetHealAmount(BattleUnit userData, int s)
    {
        var heal = Math.Min((double)(battleConf.IncreaseMagicRate * userData.FightingSpirit) + 1, battleConf.MaxIncreaseMagicValue);
        heal *= userData.Magic.AttackDamage;
        heal *= Despair(userData, battleConf.HPMagicDamageRate);
        heal *= userData.HealFactor;
        heal *= Variation(s);
        return (float)Math.Max(heal, 0);
    }

    /// <summary>Single precision in exactly this order: every machine must come to the same number.</summary>
    float Damage(Rates rates, int lead, BattleUnit attacker, BattleUnit defender, BattlePower attack, BattlePower defence, int s)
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
        damage *= Variation(s);
        return MathF.Max(damage, 0);
    }

    /// <summary>Percent of the soldiers that are lost.</summary>
    static float Fallen(BattleUnit unit) => 100 - 100 * unit.CurSoldierPercent;

    static float Despair(BattleUnit unit, float rate) => Fallen(unit) * rate + Restraint;

    float Variation(int s) => 1 + tables.GetRandomIntVal(s) * 0.00001f;
}
