/*
 * Fills whichever labels and sprites a window has assigned with a hero's present state; the others
 * stay null and are passed over. UpdateHeroInfo takes changing values from the hero and fixed ones
 * from his table row, then hands the skill to ShowSkill. ValueChange stands apart from it and
 * draws one number beside its successor.
 */
namespace Tamberlow.UI;

/// <summary>Who a window is about: the hero's picture, name, level, talents and skill, as far as the window has room for them.</summary>
public sealed class HeroInfoSerialized
{
    public Sprite? _spHeroBack, _spHeroImageSmall, _spFrameHero, _spHeroImage;
    public Label? _lbHeroName, _lbHeroLevel, _lbHeroLEAD, _lbHeroINT, _lbHeroBRV, _lbHeroSkillType, _lbSoldiers;

    /// <summary>Level and soldiers in one line.</summary>
    public Label? _lbHeroKind;

    public Label? GetSkillTypeLabel() => _lbHeroSkillType;

    public void UpdateHeroInfo(VoUdHero hero, VoGdHero row)
    {
        var level = HeroProgress.LevelText(hero.Level);
        // An assignment through ?. does not even compute its right side when the target is null,
        // so missing labels cost no lookup.
        _spHeroBack?.SpriteName = CommonUtil.GetHeroTypeBackground(row.HeroType);
        _spFrameHero?.SpriteName = CommonUtil.GetStageFrame(row.Grade);
        _spHeroImageSmall?.SpriteName = row.GetImageName();
        // Here the sprite is an argument and not the target, so ?. cannot help and the test has to
        // be written out.
        if (_spHeroImage is not null)
            row.SetImageNameFull(_spHeroImage, null);
        _lbHeroName?.Text = L10N.GetLang(row.Name);
        _lbHeroLevel?.Text = level;
        _lbHeroKind?.Text = $"{level}  ·  {L10N.GetLang(Tables.GetSolderData(hero.ESoldierID)?.Name)}";
        _lbHeroLEAD?.Text = $"{hero.GetTotalLeadership(false)}";
        _lbHeroBRV?.Text = $"{hero.GetTotalBrave(false)}";
        _lbHeroINT?.Text = $"{hero.GetTotalIntellect(false)}";
        _lbSoldiers?.Text = CommonUtil.ConvNumToStr(hero.GetMaxSoldierCount(false));
        ShowSkill(Tables.GetSkillData(row.ESkillID));
    }

    void ShowSkill(VoGdSkill? skill)
    {
        if (_lbHeroSkillType is null)
            return;
        _lbHeroSkillType.Text = L10N.GetLang(skill?.Name);
        // Without a skill the label keeps the colour it had before.
        if (skill is not null)
            _lbHeroSkillType.Color = Enums.GetSkillTypeColor((Enums.SkillType)skill.ESkillTypeID);
    }
}

/// <summary>A value now and what it becomes: green for better, red for worse.</summary>
public sealed class ValueChange : Component
{
    public Label Value = null!, Next = null!;
    public SceneObject Arrow = null!;

    /// <summary>
    /// From 120 to 150 shows an arrow and the colour for better; from 120 to 120 both numbers stay,
    /// without an arrow. With null the second number is hidden, and both comparisons are false, so
    /// its colour is neutral.
    /// </summary>
    public void Show(int now, int? next)
    {
        Value.Text = CommonUtil.ConvNumToStr(now);
        Next.Object.SetActive(next is not null);
        Arrow.SetActive(next is not null && next != now);
        Next.Text = CommonUtil.ConvNumToStr(next ?? now);
        Next.colorConfig = ColorTemplateConfig.Instance.Get(next > now ? "Good" : next < now ? "Bad" : "None");
    }
}
