/*
 * Loads the skill, added-effect and skill-type tables when each object is constructed, and answers
 * lookups from memory afterwards. Skills and effects go through RowsById, keyed by idx, while
 * skill types are searched in a plain list.
 */
namespace Tamberlow.Data;

public sealed class DaoGdSkill(TableSource tables)
{
    /// <summary>
    /// The callback runs on each row as it is read and trims both texts, so comparisons by name or
    /// effect name need not allow for padding in the csv.
    /// </summary>
    readonly RowsById<VoGdSkill> _skills = new(tables.Rows<VoGdSkill>("eskill.csv", (skill, _) =>
    {
        skill.Name = skill.Name.Trim();
        skill.EffectName = skill.EffectName.Trim();
    }), skill => skill.idx);
    readonly RowsById<VoGdSkillAddEffect> _addEffects =
        new(tables.Rows<VoGdSkillAddEffect>("eskilladdeffect.csv", (effect, _) => effect.Name = effect.Name.Trim()), effect => effect.idx);

    public List<VoGdSkill> GetSkillData() => _skills.All;
    public List<VoGdSkillAddEffect> GetSkillAddEffectData() => _addEffects.All;
    public VoGdSkill? GetSkillData(int val) => _skills[val];
    public VoGdSkillAddEffect? GetSkillAddEffectData(int val) => _addEffects[val];
}

/// <summary>A damage kind and the battle mechanics it takes part in.</summary>
[Strict]
public sealed class VoGdSkillType
{
    public int idx;
    [Text] public string Name = "";
    public int IsEvasion, IsHit, IsCounterAttack, IsResist, IsIncreaseSpirit, IsSpendSpirit;
}

public sealed class DaoGdSkillType(TableSource tables)
{
    readonly List<VoGdSkillType> _list = tables.Rows<VoGdSkillType>("eskilltype.csv");

    public VoGdSkillType? GetSkillType(int val) => _list.Find(t => t.idx == val);
}
