/*
 * Fills two columns of benefits, one for the present title and one for the next. SetupPlayerTitle
 * hands both titles to PromotionBenefitsList.Show, which writes the values of the first and
 * colours them by comparison with the second. Only a strictly greater value is coloured, as good
 * for a benefit and as bad for the daily loss of fame.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>What the next title gives, beside what the present one does.</summary>
public sealed class PromotionCurrentBenefitPopup : BasePopup
{
    public PromotionBenefitsList _currentList = new(), _nextList = new();

    /// <summary>The benefits of one title.</summary>
    public sealed class PromotionBenefitsList
    {
        public Label _lbTitleName = null!, _lbBonusHeroAcquireCount = null!, _lbBonusAffiliatesCount = null!,
            _lbAdditionalFarmCount = null!, _lbAdditionalMineCount = null!;
        public Label _lbStatAttBonus = null!, _lbStatDefBonus = null!, _lbStatFameReductionNone = null!;
        public GeneralResourceCounter _lbSalary = null!, _lbStatFameReduction = null!;

        /// <summary>What is more than with the present title is good.</summary>
        public void Show(VoGdPlayerTitle title, VoGdPlayerTitle present)
        {
            _lbTitleName.Text = L10N.GetLang(title.Name);
            _lbSalary.Set((int)AllResourceType.Coin, title.Pay, checkSufficient: false, showOnlyComma: true);
            _lbSalary.SetLabelColor(Mark(title.Pay > present.Pay));
            Show(_lbBonusHeroAcquireCount, title.HeroCount, present.HeroCount);
            Show(_lbBonusAffiliatesCount, title.PartsCityCount, present.PartsCityCount);
            Show(_lbAdditionalFarmCount, title.FarmCount, present.FarmCount);
            Show(_lbAdditionalMineCount, title.MineCount, present.MineCount);
            ShowRate(_lbStatAttBonus, title.SkillDamageIncreaseRate, present.SkillDamageIncreaseRate);
            ShowRate(_lbStatDefBonus, title.SkillDamageDecreaseRate, present.SkillDamageDecreaseRate);
            // Either the counter or the dash is seen: a daily loss of 150 reads \"-150\", a loss
            // below 1 just \"-\".
            _lbStatFameReduction.Object.SetActive(title.DailyDownFame >= 1);
            _lbStatFameReductionNone.Object.SetActive(title.DailyDownFame < 1);
            _lbStatFameReductionNone.Text = "-";
            _lbStatFameReduction.Set((int)AllResourceType.Fame, $"-{CommonUtil.ConvNumToStrOnlyComma(title.DailyDownFame)}");
            // More is worse here, so Mark, which colours a greater value as good, cannot be used.
            _lbStatFameReduction.SetLabelColor(title.DailyDownFame > present.DailyDownFame
                ? ColorTemplateConfig.Instance.Get("Bad") : ColorTemplateConfig.None);
        }

        static void Show(Label label, int count, int present)
        {
            label.Text = count.ToString(CultureInfo.InvariantCulture);
            label.colorConfig = Mark(count > present);
        }

        static void ShowRate(Label label, float rate, float present)
        {
            // Rates are fractions: 0.125 reads \"12.5%\" and 0.05 reads \"5%\", with at most two
            // decimals and a point in any language; 0 or less reads \"-\".
            label.Text = rate > 0 ? string.Create(CultureInfo.InvariantCulture, $"{rate * 100:0.##}%") : "-";
            label.colorConfig = Mark(rate > present);
        }

        static ColorTemplate? Mark(bool isBetter) => isBetter ? ColorTemplateConfig.Instance.Get("Good") : ColorTemplateConfig.None;
    }

    public void SetupPlayerTitle(VoGdPlayerTitle current, VoGdPlayerTitle next)
    {
        // Compared with itself no value is greater, so this column stays uncoloured.
        _currentList.Show(current, current);
        _nextList.Show(next, current);
    }
}
