/*
 * Words the columns of a skill row for display: damage type, impact and added effect on each side,
 * and change of spirit. Each method picks a text by an id in the row, and a dash mostly stands for
 * an id that has nothing to tell. The spirit text also carries the name of a colour template,
 * which GetSpiritText resolves while it fills the label.
 */
namespace Tamberlow.Data;

/// <summary>What a skill does, in words.</summary>
public static class SkillTexts
{
    const string None = "-", Invalid = "Invalid Data";

    public static string GetDamageType(this VoGdSkill skill) => skill.ESkillTypeID switch
    {
        1 => L10N.GetLang("UI_STAT_INFO_NORMAL"),
        2 => L10N.GetLang("UI_STAT_INFO_SKILL"),
        3 => L10N.GetLang("UI_STAT_INFO_ELEMENTAL"),
        4 => L10N.GetLang("UI_HEROINFO_TYPE_SUPPORT"),
        _ => Invalid,
    };

    public static string GetEnemyImpactType(this VoGdSkill skill) => skill.EnemyTargetID == 0 ? None : L10N.GetLang("UI_STAT_SKILLTYPE_00");

    /// <summary>How the skill heals its own side, unless it strikes that side too.</summary>
    public static string GetAllyImpactType(this VoGdSkill skill) => (skill.EnemyDamageID, skill.ArmySoldierCountUpID) switch
    {
        (3, _) => L10N.GetLang("UI_STAT_SKILLTYPE_00"),
        (_, 0) => None,
        (_, 2) => CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_STAT_HEALTYPE_02"), skill.ArmySoldierCountUpFactor * 100),
        (_, var heal) => L10N.GetLang($"UI_STAT_HEALTYPE_{heal:D2}"),
    };

    public static string GetEnemyEffectType(this VoGdSkill skill) => Effect(skill.EnemyAddEffectID, skill.EnemyRoundCount);
    public static string GetArmyEffectType(this VoGdSkill skill) => Effect(skill.ArmyAddEffectID, skill.ArmyRoundCount);

    /// <summary>Writes into a label what the skill does to one side's spirit.</summary>
    public static void GetSpiritText(this VoGdSkill skill, Label label, bool targetEnemy)
    {
        var (text, look) = targetEnemy ? EnemySpirit(skill) : AllySpirit(skill);
        label.Text = text;
        // An empty look skips the lookup; that and an unknown template both give white, so a
        // reused label does not keep its former colour.
        label.Color = look.Length > 0 && ColorTemplateConfig.Instance.Get(look) is { } template ? template.Color : Color.White;
    }

    static (string Text, string Look) EnemySpirit(VoGdSkill skill) => skill.EnemySpiritDownID switch
    {
        1 => ($"{skill.EnemySpiritDownValue}", "Bad"),
        14 => (L10N.GetLang("UI_STAT_ENEMY_SPIRITTYPE_14"), "Bad"),
        _ => (None, ""),
    };

    /// <summary>
    /// With value 30, id 1 gives "+30", and id 7 adds the target's text in brackets. Id 13 shows a
    /// fixed text without the value.
    /// </summary>
    static (string Text, string Look) AllySpirit(VoGdSkill skill) => skill.ArmySpiritUpID switch
    {
        1 => ($"+{skill.ArmySpiritUpValue}", "Skill_Skill"),
        7 => ($"+{skill.ArmySpiritUpValue} ({L10N.GetLang("UI_STAT_TARGET_01")})", "Skill_Skill"),
        13 => (L10N.GetLang("UI_STAT_ALLY_SPIRITTYPE_13"), "Skill_Skill"),
        _ => (None, ""),
    };

    /// <summary>
    /// An id without a row in the effect table gives the dash, and the rounds are then dropped.
    /// </summary>
    static string Effect(int id, int rounds) => Tables.GetSkillAddEffectData(id) is { } effect ? $"{effect.L10NName} ({rounds})" : None;
}
