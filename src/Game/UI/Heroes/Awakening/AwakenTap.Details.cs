namespace Tamberlow.UI;

// What the heroes on their pedestals tell when they are touched: skill, soldiers, and what the soldiers' rank is worth.
public sealed partial class AwakenTap
{
    void ListenToHeroes()
    {
        foreach (var (skill, troop, isNext) in new[] { (Now._lbHeroSkillType!, TroopNow, false), (Then._lbHeroSkillType!, TroopThen, true) })
        {
            skill.Object.OnClick(_ => Tell(isNext, startsWithSkill: true));
            troop.Object.OnClick(_ => Tell(isNext, startsWithSkill: false));
        }
        _lbHeroArmyLevel.Object.OnPress((go, press) => TellRank(go, press, 0));
        _lbHeroArmyLevelAfter.Object.OnPress((go, press) => TellRank(go, press, Awaken_ReincarnatePopup.GetRebornBonus()));
    }

    static void Tell(bool isNext, bool startsWithSkill)
    {
        if (Selected is var (hero, row) && (isNext ? Tables.GetHeroData(row.AwakeningEHeroID) : row) is { } form)
            HeroSoldierPopup.Open(hero, form, startsWithSkill);
    }

    /// <summary>Neither rank is that of today, and awakening changes none.</summary>
    static void TellRank(SceneObject label, bool press, int bonus)
    {
        if (Selected is not var (hero, row))
            return;
        var title = TopTitle(hero, row) + bonus;
        var when = L10N.GetLang(bonus > 0 ? "UI_RANK_REBORN" : "UI_RANK_LAST");
        SimpleDescPopup.Press(label, press, $"{when}\n{CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_UNITTIER_BONUS"), title, title)}");
    }

    /// <summary>The highest rank that the hero's soldiers can reach.</summary>
    static int TopTitle(VoUdHero hero, VoGdHero row) => row.ESoldierTitleID + Awaken_ReincarnatePopup.GetMaxTitle(hero.RebirthValue);
}
