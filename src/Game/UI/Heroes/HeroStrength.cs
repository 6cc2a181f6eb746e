/*
 * Works out a troop's attack and defence for three kinds of blow and shows them line by line. Of
 * adds the hero's row, his own Colo values, his soldiers and his items into the base values, and
 * keeps what research and city add apart as bonuses. BattleValueLine writes one such result into
 * four labels.
 */
namespace Tamberlow.UI;

/// <summary>
/// How strong a hero's troop is with one kind of blow and how well it bears it; research and the home city add to both. What they
/// add to another player's hero is not known.
/// </summary>
public readonly record struct HeroStrength(int Attack, int Defence, int AttackBonus = 0, int DefenceBonus = 0)
{
    /// <summary>Normal, skilled and elemental.</summary>
    public static HeroStrength[] Of(VoUdHero hero, VoGdHero row)
    {
        var soldier = Tables.GetSolderData(hero.ESoldierID);
        var rank = hero.ESoldierTitleID;
        // An ID of 0 or less counts as one's own, so only a hero with a real ID who is not among
        // the player's gets no bonus.
        var isForeign = hero.OwnerHeroID > 0 && User.Hero.GetHero(hero.OwnerHeroID) is null;
        var home = User.City.GetCity(User.Player.GetECityId());
        var city = home?.ECountryTypeID == User.Player.GetECountryTypeID() ? home.GetCityData() : null; // a city helps only its own nation
        // Goes into the defence of all three kinds, on top of the city's feature for each.
        var all = city?.GetFeatureAllDefence ?? 0;
        return
        [
            new(
                row.NormalAttack + hero.ColoNormalAttack + Sum(soldier?.NormalAttack, Enums.StatType.NormalAttack),
                row.NormalDefence + hero.ColoNormalDefence + Sum(soldier?.NormalDefence, Enums.StatType.NormalDefence),
                Bonus(city?.GetFeatureNormalAttack, research => research.NormalAttack),
                Bonus(all + city?.GetFeatureNormalDefence, research => research.NormalDefence)),
            new(
                row.SkillAttack + hero.ColoSkillAttack + Sum(soldier?.SkillAttack, Enums.StatType.SkillAttack),
                row.SkillDefence + hero.ColoSkillDefence + Sum(soldier?.SkillDefence, Enums.StatType.SkillDefence),
                Bonus(city?.GetFeatureSkillAttack, research => research.SkillAttack),
                Bonus(all + city?.GetFeatureSkillDefence, research => research.SkillDefence)),
            new(
                row.MagicAttack + hero.ColoMagicAttack + Sum(soldier?.MagicAttack, Enums.StatType.MagicAttack),
                row.MagicDefence + hero.ColoMagicDefence + Sum(soldier?.MagicDefence, Enums.StatType.MagicDefence),
                Bonus(city?.GetFeatureMagicAttack, research => research.MagicAttack),
                Bonus(all + city?.GetFeatureMagicDefence, research => research.MagicDefence)),
        ];

        // Soldiers count once per rank, and the fraction is cut before items are added: 12.5 at
        // rank 3 gives 37. A missing soldier row counts as 0.
        int Sum(float? soldiers, Enums.StatType stat) => (int)((soldiers ?? 0) * rank) + User.GetHeroItemTotalStat(hero, (int)stat, 0);

        // The city's feature acts like extra levels in each research: feature 2, level 3 and 10
        // per level give 50. Levels below 0 count as 0, and so does a missing city.
        int Bonus(int? feature, Func<VoGdResearch, int> perLevel) =>
            isForeign ? 0
            : Tables.GetResearchData().Sum(research => ((feature ?? 0) + Math.Max(User.Research.GetResearchLevel(research.idx), 0)) * perLevel(research));
    }
}

/// <summary>A line that tells one kind of strength.</summary>
public sealed class BattleValueLine : Component
{
    public Label _attack = null!, _defence = null!, _attackBonus = null!, _defenceBonus = null!;

    public void Show(HeroStrength strength)
    {
        _attack.Text = CommonUtil.ConvNumToStr(strength.Attack);
        _defence.Text = CommonUtil.ConvNumToStr(strength.Defence);
        Show(_attackBonus, strength.AttackBonus);
        Show(_defenceBonus, strength.DefenceBonus);
    }

    static void Show(Label label, int bonus)
    {
        // A bonus of 0 or less hides its label.
        label.Object.SetActive(bonus > 0);
        label.Text = $"+{bonus}";
    }
}
