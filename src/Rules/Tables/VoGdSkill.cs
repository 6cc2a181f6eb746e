/*
 * One row of skill data, with small lookups that turn its numbers into a damage value and sprite
 * names. GetDamage and GetDamageTypeBackground go by the damage kind, GetBoardName by the target
 * ids. An unknown damage kind gives a marker, -1 or the Invalid text, and no exception, so callers
 * have to expect it.
 */
namespace Tamberlow.Data;

/// <summary>What a hero's or soldier's skill does in battle.</summary>
public sealed class VoGdSkill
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

    const string Invalid = "Invalid Data";

    /// <summary>The board that shows whom the skill means: an enemy, or else somebody of one's own.</summary>
    public string GetBoardName() => EnemyTargetID > 0 ? $"icon_skillInfo_Target_{EnemyTargetID:D2}" : $"icon_skillInfo_TargetAlly_{ArmyTargetID:D2}";

    /// <summary>
    /// Kind 4 has a background below but no damage here, so it gives -1 like an unknown kind; test
    /// for that before calculating with the result.
    /// </summary>
    public float GetDamage() => ESkillTypeID switch { 1 => NormalDamage, 2 => SkillDamage, 3 => MagicDamage, _ => -1 };

    /// <summary>
    /// Static, so the kind comes from the caller and not from a row's field of the same name.
    /// </summary>
    public static string GetDamageTypeBackground(int ESkillTypeID) => ESkillTypeID switch
    {
        1 => "panel_damageType_normal",
        2 => "panel_damageType_skill",
        3 => "panel_damageType_elemental",
        4 => "panel_damageType_none",
        _ => Invalid,
    };
}
