namespace Tamberlow.Data;

public sealed class DaoGdSkill(TableSource tables)
{
    readonly List<VoGdSkill> _skills = tables.Rows<VoGdSkill>("eskill.csv", (skill, _) =>
    {
        skill.Name = skill.Name.Trim();
        skill.EffectName = skill.EffectName.Trim();
    });
    readonly List<VoGdSkillAddEffect> _addEffects = tables.Rows<VoGdSkillAddEffect>("eskilladdeffect.csv", (effect, _) => effect.Name = effect.Name.Trim());

    public List<VoGdSkill> GetSkillData() => _skills;
    public List<VoGdSkillAddEffect> GetSkillAddEffectData() => _addEffects;

    // Battles look these up at every blow: no search may leave garbage.
    public VoGdSkill? GetSkillData(int val)
    {
        foreach (var skill in _skills)
        {
            if (skill.idx == val)
                return skill;
        }
        return null;
    }

    public VoGdSkillAddEffect? GetSkillAddEffectData(int val)
    {
        foreach (var effect in _addEffects)
        {
            if (effect.idx == val)
                return effect;
        }
        return null;
    }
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
