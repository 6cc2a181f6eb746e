using System.Globalization;

namespace Tamberlow.UI;

/// <summary>One side of the field: whom a skill picks there, who around them is meant too, and what else happens to them.</summary>
public sealed class PairTargetRadius : Component
{
    public Sprite spTarget = null!, spRadius = null!;
    public Label lbTarget = null!, lbRadius = null!;

    /// <summary>A lasting effect, lost or healed soldiers, and spirit.</summary>
    public EffectIconUI goEffect = null!, goHeal = null!, goSpirit = null!;

    /// <summary>Says that nothing else happens.</summary>
    public SceneObject goNothing = null!;
    public LayoutGroup Effects = null!;

    public void Show(VoGdSkill skill, bool isEnemy)
    {
        var (target, area, side) = isEnemy ? (skill.EnemyTargetID, skill.EnemyAreaID, "") : (skill.ArmyTargetID, skill.ArmyAreaID, "Ally");
        Object.SetActive(target != 0);
        if (target == 0)
            return;
        spTarget.SpriteName = $"icon_skillInfo_Target{side}_{target:D2}";
        spRadius.SpriteName = $"icon_skillInfo_Radius{side}_{area:D2}";
        lbTarget.Text = L10N.GetLang($"UNIT_TARGET_{target:D2}");
        lbRadius.Text = L10N.GetLang($"UNIT_RADIUS_{area:D2}");
        UpdateEffects(skill, isEnemy);
    }

    public void UpdateEffects(VoGdSkill skill, bool isEnemy)
    {
        var (effect, chance, rounds) = isEnemy
            ? (skill.EnemyAddEffectID, skill.EnemyAddEffectRate, skill.EnemyRoundCount)
            : (skill.ArmyAddEffectID, skill.ArmyAddEffectRate, skill.ArmyRoundCount);
        goEffect.Object.SetActive(effect != 0);
        if (effect != 0)
        {
            goEffect.SetEffect(effect, rounds);
            goEffect.SetEffectName(Tables.GetSkillAddEffectData(effect)?.L10NName ?? "");
            goEffect.SetEffectRate(chance);
        }
        goHeal.Object.SetActive(isEnemy ? ShowLostHealth(skill) : ShowHealing(skill));
        goSpirit.Object.SetActive(ShowSpirit(skill, isEnemy));
        goNothing.SetActive(!goEffect.Object.ActiveSelf && !goHeal.Object.ActiveSelf && !goSpirit.Object.ActiveSelf);
        Effects.Rebuild();
    }

    bool ShowLostHealth(VoGdSkill skill)
    {
        var percent = (skill.PerMissingHealthFactor * 100).ToString(CultureInfo.InvariantCulture);
        goHeal.SetEffectName(CommonUtil.ConvTagMsgSafe(L10N.GetLang("UNIT_STATS_DMGPERHPLOST"), percent));
        return skill.PerMissingHealthFactor > 0;
    }

    bool ShowHealing(VoGdSkill skill)
    {
        if (skill.ArmySoldierCountUpID == 0)
            return false;
        goHeal.SetHeal(skill.ArmySoldierCountUpFactor);
        goHeal.SetEffectName(L10N.GetLang($"UNIT_HEALTYPE_{skill.ArmySoldierCountUpID:D2}"));
        return true;
    }

    /// <summary>What is taken whole has words instead of a number, and stands with those who lose it.</summary>
    bool ShowSpirit(VoGdSkill skill, bool isEnemy)
    {
        const int Taken = 13;
        var (kind, change) = isEnemy ? (skill.EnemySpiritDownID, skill.EnemySpiritDownValue) : (skill.ArmySpiritUpID, skill.ArmySpiritUpValue);
        var isTaken = isEnemy && skill.ArmySpiritUpID == Taken;
        goSpirit.SetSpirit(change > 0);
        goSpirit.SetEffectName(L10N.GetLang("UNIT_STATS_SPIRIT"));
        if (change == 0 && goSpirit.effectRate is { } words)
            skill.GetSpiritText(words, isEnemy && !isTaken);
        else
            goSpirit.SetEffectValue(change);
        return kind != 0 || isTaken;
    }
}
