/*
 * Holds one skill's numbers as table columns and turns them into the texts, picture names and
 * colours that a screen shows. The getters choose by a kind or target number and keep no result,
 * so they follow the language and tables of the moment. Wording comes from L10N, status effects
 * from GameDataManager and label colours from ColorTemplateConfig.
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
    /// <summary>
    /// An EnemyTargetID of 0 means that no enemy is aimed at. An EnemyDamageID of 3 makes
    /// GetAllyImpactType report damage to the own side, whatever healing is set.
    /// </summary>
    public int EnemyTargetID, EnemyAreaID, EnemyDamageID;
    [RowOf("eskilladdeffect.csv")] public int EnemyAddEffectID;
    public float EnemyAddEffectRate;
    public int EnemyRoundCount, EnemySpiritDownID, EnemySpiritDownValue, ArmyTargetID, ArmyAreaID;
    [RowOf("eskilladdeffect.csv")] public int ArmyAddEffectID;
    public float ArmyAddEffectRate;
    public int ArmyRoundCount, ArmySpiritUpID, ArmySpiritUpValue, ArmySoldierCountUpID;
    /// <summary>
    /// A fraction shown as a percentage: 0.25 gives 25. Only an ArmySoldierCountUpID of 2 puts it
    /// into the text.
    /// </summary>
    public float ArmySoldierCountUpFactor;
    public int AddHitRateID, AddCriticalRateID, AddResistRateID, AddEvasionRateID;
    public float NextSkillChance;
    [RowOf("eskill.csv")] public int NextSkillID;
    public string EffectName = "";

    /// <summary>
    /// The dash stands for a side on which the skill has no such effect, the other text for a
    /// damage kind outside 1 to 4.
    /// </summary>
    const string None = "-", Invalid = "Invalid Data";

    /// <summary>The board that shows whom the skill means: an enemy, or else somebody of one's own.</summary>
    public string GetBoardName() => EnemyTargetID > 0 ? $"icon_skillInfo_Target_{EnemyTargetID:D2}" : $"icon_skillInfo_TargetAlly_{ArmyTargetID:D2}";

    /// <summary>
    /// Support skills (4) and unknown kinds give -1, which callers must tell apart from a real
    /// damage of 0.
    /// </summary>
    public float GetDamage() => ESkillTypeID switch { 1 => NormalDamage, 2 => SkillDamage, 3 => MagicDamage, _ => -1 };

    public string GetDamageType() => ESkillTypeID switch
    {
        1 => L10N.GetLang("UI_STAT_INFO_NORMAL"),
        2 => L10N.GetLang("UI_STAT_INFO_SKILL"),
        3 => L10N.GetLang("UI_STAT_INFO_ELEMENTAL"),
        4 => L10N.GetLang("UI_HEROINFO_TYPE_SUPPORT"),
        _ => Invalid,
    };

    /// <summary>
    /// The parameter hides the field of the same name, so a kind can be asked for without a skill
    /// at hand.
    /// </summary>
    public static string GetDamageTypeBackground(int ESkillTypeID) => ESkillTypeID switch
    {
        1 => "panel_damageType_normal",
        2 => "panel_damageType_skill",
        3 => "panel_damageType_elemental",
        4 => "panel_damageType_none",
        _ => Invalid,
    };

    public string GetEnemyImpactType() => EnemyTargetID == 0 ? None : L10N.GetLang("UI_STAT_SKILLTYPE_00");

    /// <summary>How the skill heals its own side, unless it strikes that side too.</summary>
    public string GetAllyImpactType() => (EnemyDamageID, ArmySoldierCountUpID) switch
    {
        (3, _) => L10N.GetLang("UI_STAT_SKILLTYPE_00"),
        (_, 0) => None,
        (_, 2) => CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_STAT_HEALTYPE_02"), ArmySoldierCountUpFactor * 100),
        (_, var heal) => L10N.GetLang($"UI_STAT_HEALTYPE_{heal:D2}"),
    };

    public string GetEnemyEffectType() => Effect(EnemyAddEffectID, EnemyRoundCount);
    public string GetArmyEffectType() => Effect(ArmyAddEffectID, ArmyRoundCount);

    /// <summary>Writes into a label what the skill does to one side's spirit.</summary>
    public void GetSpiritText(Label label, bool targetEnemy)
    {
        var (text, look) = targetEnemy ? EnemySpirit() : AllySpirit();
        label.Text = text;
        // White is set even when there is no look or no template for it, so a label used again
        // does not keep its former colour.
        label.Color = look.Length > 0 && ColorTemplateConfig.Instance.Get(look) is { } template ? template.Color : Color.White;
    }

    (string Text, string Look) EnemySpirit() => EnemySpiritDownID switch
    {
        1 => ($"{EnemySpiritDownValue}", "Bad"),
        14 => (L10N.GetLang("UI_STAT_ENEMY_SPIRITTYPE_14"), "Bad"),
        _ => (None, ""),
    };

    (string Text, string Look) AllySpirit() => ArmySpiritUpID switch
    {
        1 => ($"+{ArmySpiritUpValue}", "Skill_Skill"),
        7 => ($"+{ArmySpiritUpValue} ({L10N.GetLang("UI_STAT_TARGET_01")})", "Skill_Skill"),
        13 => (L10N.GetLang("UI_STAT_ALLY_SPIRITTYPE_13"), "Skill_Skill"),
        _ => (None, ""),
    };

    /// <summary>
    /// An id without an effect gives the dash and drops the rounds; a known one lasting 2 rounds
    /// reads as its name followed by (2).
    /// </summary>
    static string Effect(int id, int rounds) => GameDataManager.GetInstance().GetSkillAddEffectData(id) is { } effect ? $"{effect.L10NName} ({rounds})" : None;
}
