/*
 * Shows the exchange of laurels for relics and bounds it by what the player owns and the week
 * allows. UpdateRelicUI redraws it all from the player's data and from currentRelic and timeReset,
 * which OnBankInfoUpdate stores. The counter holds units, not relics; UnitPrice and UnitFee turn
 * them into laurels and coins.
 */
namespace Tamberlow.UI;

// The back room: what laurels cost, and how many the week still allows.
public sealed partial class BankTab
{
    /// <summary>The laurels that this week still takes. A pass that has ended meanwhile may have taken more than there is room for now.</summary>
    static int ExchangeLeft => Math.Max(Rights.MaxExchangeP2EPoint - Player.GetExchangeNFTPoint(), 0);

    public void UpdateBuildingInfo(bool isBankInfo)
    {
        if (!isBankInfo)
            costNFTToRelic.Setup(Short(UnitPrice));
        UpdateRelicUI();
    }

    public void UpdateRelicUI()
    {
        toggleBuyP2EPass.Toggle(Player.p2ePass);
        RefreshCooldown();
        UpdateCurrentlyOwned();
        UpdateLimit();
        UpdateExchangedLimitSlider();
        // Comes after UpdateLimit, so that prices follow the count under the new limits. It also
        // has the last word on btnExchange.Selected, which ends as count > 0.
        RefreshCount(amountToExchange.count);
    }

    public void UpdateCurrentlyOwned()
    {
        currentlyOwnedP2E.Setup(Short(Player.GetP2EPoint()));
        currentlyOwnedRelic.Setup(Short(currentRelic));
        minimumExchangeUnitRelic.Text = $"x{Rights.ExchangeRelicUnit}";
    }

    /// <summary>As many as coins, laurels and the week allow.</summary>
    public void UpdateLimit()
    {
        // A free exchange must not divide by zero. Otherwise whole units count: 5000 coins at a
        // fee of 300 allow 16.
        amountToExchange.SetCountLimit(UnitFee == 0 ? Player.GetCoin() : Player.GetCoin() / UnitFee, 1);
        // With 900 laurels, 500 left this week and a price of 200, two units are possible. A price
        // of 0 allows none.
        var most = UnitPrice == 0 ? 0 : Math.Min(Player.GetP2EPoint(), ExchangeLeft) / UnitPrice;
        amountToExchange.SetCountLimitMoreStrict(most);
        btnExchange.Selected = amountToExchange.GetLimit() > 0;
        if (most < 1)
            amountToExchange.SetDisabled();
    }

    /// <summary>What keeps the player from even the smallest exchange.</summary>
    static string WhyNoExchange() =>
        ExchangeLeft < UnitPrice ? CommonUtil.WithColon(L10N.GetLang("UI_BANK_LEFTWEEK"), Short(ExchangeLeft))
        : Player.GetP2EPoint() >= UnitPrice ? L10N.GetLang("ERROR_110001")
        : L10N.GetLang(Tables.IsFeatureUnlocked("LAURELS") ? "UI_MSG_NOTENOUGH_P2EPOINT" : "UI_P2E_DESP_P2EAVAILABLE");

    public void UpdateExchangedLimitSlider()
    {
        var exchanged = Player.GetExchangeNFTPoint();
        var most = Rights.MaxExchangeP2EPoint;
        lbExchangedAmount.Setup(Short(amountToExchange.count * UnitPrice));
        lbLeftAmount.Setup(Short(ExchangeLeft));
        Show(amountWeeklyExchangeLimit, sliderWeeklyExchangeLimit, exchanged, most);
        Show(amountTodaysPVPLimit, sliderTodaysPVPLimit, Player.GetLootingP2EPoint(), Rights.MaxDayLootingP2EPoint);

        static void Show(Label label, Slider bar, int used, int most)
        {
            label.Text = $"{Short(used)}/{Short(most)}";
            // The cast comes before the division: 30 of 120 gives 0.25, where whole numbers would
            // give 0. A limit of 0 leaves the bar as it was.
            if (most > 0)
                bar.Value = (float)used / most;
        }
    }

    public void RefreshCount(int count)
    {
        lbExchangedAmount.Setup(Short(count * UnitPrice));
        costExchangeNFT.Setup(Short(count * UnitPrice));
        costExchangeCoin.Setup(Short(count * UnitFee));
        btnExchange.Selected = count > 0;
    }

    public void RefreshCooldown()
    {
        // A timeReset below 1 means no end is known yet. Once the end has passed, the difference
        // is negative and is shown as zero.
        var week = timeReset < 1 ? LongestWeek : GameTime.ConvertJavaMiliSecondToDateTimeUTC(timeReset) - Clock.UtcNow;
        timeWeeklyExchangeLimit.Text = CommonUtil.SecondsToStringDHM(week > TimeSpan.Zero ? week : TimeSpan.Zero, false);
        timeTodaysPVPLimit.Text = CommonUtil.SecondsToStringHMS(GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0), false);
    }
}
