/*
 * Carries the settings that battles calculate with, as public fields without logic; a field that
 * nothing fills stays 0. TableRules.Kinds reports a game that has no such row, so battles can
 * count on one.
 */
namespace Tamberlow.Data;

/// <summary>The rates, bounds and spirit rules of battle.</summary>
public sealed class VoGdBattleConfig
{
    public int idx;
    public float IncreaseNormalRate, MaxIncreaseNormalValue, IncreaseSkillRate, MaxIncreaseSkillValue, IncreaseMagicRate, MaxIncreaseMagicValue;
    public float DecreaseNormalRate, MaxDecreaseNormalValue, DecreaseSkillRate, MaxDecreaseSkillValue, DecreaseMagicRate, MaxDecreaseMagicValue;
    public int DefaultStatValue;
    public float HPNormalDamageRate, HPSkillDamageRate, HPMagicDamageRate, HPNormalDecreaseRate, HPSkillDecreaseRate, HPMagicDecreaseRate;
    public float DamageLowLimit, DamagHighLimit;
    public int SkillTrigger, MinSpirit, MaxSpirit, SpiritGainOnAttack;
    public float SpiritGainPerHealthLoss;
    public int MinSpiritGainOnHealthLoss, MaxSpiritGainOnHealthLoss;
}
