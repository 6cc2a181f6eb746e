namespace Tamberlow.Data;

/// <summary>What a hero's or soldier's skill does in battle.</summary>
public sealed partial class VoGdSkill
{
    [Text] public string Name = "";
    public int idx;
    /// <summary>Damage kind: 1 normal, 2 skill, 3 elemental.</summary>
    [RowOf("eskilltype.csv")] public int ESkillTypeID;
    public float SuccessRate, HitRate, PerMissingHealthFactor, SkillDamage, NormalDamage, MagicDamage;
    public int EnemyTargetID, EnemyAreaID, EnemyDamageID;
    [RowOf("eskilladdeffect.csv")] public int EnemyAddEffectID;
    public float EnemyAddEffectRate;
    public int EnemyRoundCount, EnemySpiritDownID, EnemySpiritDownValue, ArmyTargetID, ArmyAreaID;
    [RowOf("eskilladdeffect.csv")] public int ArmyAddEffectID;
    public float ArmyAddEffectRate;
    public int ArmyRoundCount, ArmySpiritUpID, ArmySpiritUpValue, ArmySoldierCountUpID;
    public float ArmySoldierCountUpFactor;
    public int AddHitRateID, AddCriticalRateID, AddResistRateID, AddEvasionRateID;
    public float NextSkillChance;
    [RowOf("eskill.csv")] public int NextSkillID;
    public string EffectName = "";

    public float GetDamage() => ESkillTypeID switch { 1 => NormalDamage, 2 => SkillDamage, 3 => MagicDamage, _ => -1 };
}
