/*
 * Shows the season's progress and three passes on the shop's shelf. UpdatePassInfo redraws the
 * progress and has each ShopItemPanelBattlePass add up its rewards; it runs when the shelf is
 * shown and when rewards or shop items change. UpdateTimer writes the season's title and the time
 * left. The buttons lead to BattlePassPopup, the one at the progress to its rewards, those at the
 * passes to its benefits.
 */
namespace Tamberlow.UI;

/// <summary>The shop's shelf of passes: how far the season is, and what each pass brings by its end.</summary>
public sealed class BattlePassPurchasePanel : ShopContentBase
{
    public ShopItemPanelBattlePass btnFreePass = null!, btnKorvantPass = null!, btnP2ePass = null!;
    public Label lbRemainTimeForSeason = null!, lbSeasonTitle = null!, lbLevel = null!, lbProgress = null!;
    public Slider sliderProgress = null!;
    public SceneObject btnProgress = null!;

    static DaoUdPlayer Player => User.Player;

    public override void UpdateTimer()
    {
        base.UpdateTimer();
        // Between seasons the old texts stay as they are.
        if (User.BattlePassSeason.GetCurrentSeason() is not { } season)
            return;
        lbSeasonTitle.Text = $"{L10N.GetLang("UI_SEASON_Title")} {season.seasonID - 1}";
        lbRemainTimeForSeason.Text = CommonUtil.SecondsToStringDHM(GameTime.ConvertJavaMiliSecondToDateTimeUTC(season.endTime) - Clock.UtcNow, false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnProgress.OnClick(_ => BattlePassPopup.OpenPopup(isProgress: true));
        this.Hear(NetworkEventDispatcher.GetInstance().ScSeasonPassRewardEvent, UpdatePassInfo);
        this.Hear(NetworkEventDispatcher.GetInstance().ScShopItemUpdateEvent, UpdatePassInfo);
    }

    protected override void OnShown()
    {
        base.OnShown();
        UpdatePassInfo();
    }

    void UpdatePassInfo()
    {
        // Events heard while the shelf is hidden are skipped; OnShown catches up.
        if (!Object.ActiveInHierarchy)
            return;
        sliderProgress.Value = Player.GetCurrentBattlePassPerDay();
        lbProgress.Text = $"{Player.GetCurrentBattlePassDaysValue()} / 100";
        lbLevel.Text = CommonUtil.ConvNumToStr(Player.GetCurrentBattlePassLevel());
        btnFreePass.SetTotalReward();
        btnKorvantPass.SetTotalReward();
        btnP2ePass.SetTotalReward();
    }
}

/// <summary>A pass on its shelf, with everything that its thirty levels give together.</summary>
public sealed class ShopItemPanelBattlePass : Component
{
    const int LastLevel = 30;

    /// <summary>1 for everybody's, 2 for the guild's and 3 for the captain's.</summary>
    public int passType;
    public GeneralResourceCounter[] resources = [];
    public SceneObject btnInfo = null!;

    /// <summary>For one season and for three.</summary>
    public PassOffer[] _offers = [];

    public void SetTotalReward()
    {
        // Adds up rewards of the same type and id: 10 and 20 of one thing become a single counter
        // of 30. Only the first entry of each reward's arrays is read. The boxed pairs still
        // compare by type and then by id, which sets the order of the counters.
        var totals = Tables.GetBattlePassRewards(User.Player.CurrentSeasonIdx)
            .Where(reward => reward.PassType == passType && reward.RewardStep <= LastLevel)
            .GroupBy(reward => (object)(reward.RewardType[0], reward.RewardsID[0])) // pairs would have code of their own, compiled while the shop opens
            .OrderBy(total => total.Key).Select(total => total.ToList()).ToList();
        // The counters are used again on each call, so those beyond the totals have to be hidden.
        foreach (var (i, counter) in resources.Index())
        {
            counter.Object.SetActive(i < totals.Count);
            // An id of 0 or less becomes -1, which the counter is given where there is no
            // particular thing to name.
            if (i < totals.Count)
                counter.SetContentsOnly(totals[i][0].RewardType[0], CommonUtil.ConvNumToStr(totals[i].Sum(reward => reward.RewardCount[0])),
                    totals[i][0].RewardsID[0] is > 0 and var id ? id : -1);
        }
        // Prices and ownership may have changed along with the totals, so the offers are redrawn
        // in the same pass.
        Array.ForEach(_offers, offer => offer.Refresh());
    }

    protected override void OnCreated() => btnInfo.OnClick(_ => BattlePassPopup.OpenPopup(isProgress: false));
}
