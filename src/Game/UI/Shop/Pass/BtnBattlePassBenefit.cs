/*
 * Draws one row of the benefits page: a title and four cells, for everybody, for each of the two
 * passes and for both together. The list gives each button a number from Benefits, and Show(int)
 * turns it into four texts and an icon with the help of Add, Reach or Each. The second Show puts
 * them into the cells and greys those that the player does not own. The order of the four texts
 * has to match the order of the cells.
 */
namespace Tamberlow.UI;

/// <summary>Something that passes give besides their rewards, compared with what everybody has.</summary>
public sealed class BtnBattlePassBenefit : ListButton<int>
{
    /// <summary>
    /// Numbers of the two benefits that Benefits leaves out where no wallet address is set. The
    /// number also picks the title's text, so the others keep theirs.
    /// </summary>
    const int MostExchanged = 14, LeastExchanged = 15;
    /// <summary>
    /// Both are compared with the finished texts: None gets no icon, and Yes is itself the name of
    /// the icon that takes the place of the text.
    /// </summary>
    const string None = "–", Yes = "icon_claimed";

    public Label lbBenefitTitle = null!;
    public HelperLabelWithIcon multiFreePassBenefit = null!, multiKorvantPassBenefit = null!, multiP2EPassBenefit = null!, multiCombinedBenefit = null!;

    /// <summary>All that there is; two are about an exchange that is not everywhere.</summary>
    public static int[] Benefits =>
        [.. Enumerable.Range(1, 17).Where(benefit => benefit is not (MostExchanged or LeastExchanged) || Config.WalletURL.Length > 0)];

    static DaoUdPlayer Player => User.Player;

    protected override void Show(int info)
    {
        lbBenefitTitle.Text = L10N.GetLang($"UI_BATTLEPASS_DETAIL{info}");
        // Rows 1, 2 and 3 hold everybody's values and those of the two passes; all three must
        // exist.
        var free = Tables.GetVIPByLevel(1)!;
        var korvant = Tables.GetVIPByLevel(2)!;
        var captain = Tables.GetVIPByLevel(3)!;
        var start = Tables.GetPlayerConfig()!;
        // May be missing; the third benefit then has an empty text for everybody.
        var season = Tables.GetSessionData(Player.GetESeasonID());
        var turns = $" {L10N.GetLang("UI_GENERAL_TURN")}";
        // Each case gives exactly four texts. Benefit 8 turns a factor into a surplus: 1.2 becomes
        // 120 - 100, shown as +20%.
        Show(info switch
        {
            1 => Add($"{start.DevelopBuildingCount}", pass => pass.BuildingProgressCount),
            2 => Add($"{start.DevelopTrainingCount}", pass => pass.TrainingProgressCount),
            3 => Add($"{season?.TaxCount}", pass => pass.MaxTaxCount),
            4 => Reach("UI_BATTLEPASS_DESP_ENHANCEDTRAINING",
                passes => Tables.GetSpendPointTrainingTypeData().Where(type => type.EVIPID <= passes).Max(type => type.idx)),
            5 => Reach("UI_BATTLEPASS_DESP_TRAININGTIME",
                passes => Tables.GetAllTrainingTimeData().Where(time => time.EVIPID <= passes).Max(time => time.TrainingTime) / 60),
            6 => Reach("UI_BATTLEPASS_DESP_OPTIMIZATION", passes => Tables.GetHeroResetStatData().Where(way => way.EVIPID <= passes).Max(way => way.idx)),
            7 => Add($"{start.MilitaryCommand + free.MaxBuyMilitaryCommand}", pass => pass.MaxBuyMilitaryCommand),
            8 => Add(None, pass => (int)Math.Round(pass.PvpRaidCoinBonus * 100) - 100, "%"),
            9 => Add($"{free.PveBattleSkipNormal}{turns}", pass => pass.PveBattleSkipNormal, turns),
            10 => [None, Yes, Yes, Yes],
            11 => Each(pass => $"{pass.LootingP2EPointRate * 100:0.#}%"),
            12 => Each(pass => CommonUtil.ConvNumToStr(pass.MaxLootingP2EPoint)),
            13 => Each(pass => CommonUtil.ConvNumToStr(pass.MaxDayLootingP2EPoint)),
            MostExchanged => Each(pass => CommonUtil.ConvNumToStr(pass.MaxExchangeP2EPoint)),
            LeastExchanged => Each(pass => CommonUtil.ConvNumToStr(pass.MinExchangeP2EPoint)),
            16 => Each(pass => pass.MaxP2EPoint == 0 ? L10N.GetLang("UI_P2E_POINT_UNLIMITED") : CommonUtil.ConvNumToStr(pass.MaxP2EPoint)),
            _ => [None, None, Yes, Yes],
        }, info switch
        {
            7 => AllResourceType.MilitaryCommand,
            8 => AllResourceType.Coin,
            >= 11 and <= 16 => AllResourceType.NFTPoint,
            _ => AllResourceType.NONE,
        });

        // For benefits that add up. Passes that give 2 and 3 read +2, +3 and, together, +5; 0
        // reads +0.
        string[] Add(string everybody, Func<VoGdVIP, int> more, string unit = "") =>
            [everybody, .. new[] { more(korvant), more(captain), more(korvant) + more(captain) }.Select(value => $"{value:+0;-0}{unit}")];

        // For benefits that depend on how many passes one has: none, one, one, two. It takes the
        // highest entry open to that number, so each table needs at least one entry that asks for
        // no pass, or Max throws.
        string[] Reach(string key, Func<int, int> reached) =>
            [.. new[] { 0, 1, 1, 2 }.Select(passes => CommonUtil.ConvTagMsg(L10N.GetLang(key), reached(passes)))];

        // For limits and rates that do not add up: with both passes the captain's value holds.
        string[] Each(Func<VoGdVIP, string> write) => [write(free), write(korvant), write(captain), write(captain)];
    }

    /// <summary>Fills the columns; those of passes that the player does not have are quieter.</summary>
    void Show(string[] texts, AllResourceType icon)
    {
        // The last cell counts as owned only with both passes, the first for everybody.
        var hasKorvant = Player.korvantPass;
        var hasCaptain = Player.p2ePass;
        (HelperLabelWithIcon Cell, bool IsOwn)[] cells =
        [
            (multiFreePassBenefit, true), (multiKorvantPassBenefit, hasKorvant),
            (multiP2EPassBenefit, hasCaptain), (multiCombinedBenefit, hasKorvant && hasCaptain),
        ];
        // Zip pairs cells and texts by position and stops at the shorter, so a text too few would
        // leave a cell with its old content.
        foreach (var ((cell, isOwn), text) in cells.Zip(texts))
        {
            if (text == Yes)
                cell.Setup("", Yes);
            else
                cell.Setup(text, text == None ? "" : ResourceTemplateConfig.Instance.Get(icon)?.IconSprite_Name ?? "");
            // Set for owned cells too, since the button may have been grey for its former content.
            cell.LabelColor = cell.IconColor = ColorTemplateConfig.Instance.Get(isOwn ? "None" : "Disabled_Icons");
        }
    }
}
