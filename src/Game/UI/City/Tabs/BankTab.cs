/*
 * Links a wallet and trades laurels for relics. Initialize chooses the page, and ShowLink, run on
 * showing and at the daily reset, asks the bank for its figures if a wallet is linked. The answer
 * comes to OnBankInfoUpdate, which stores it and redraws through UpdateRelicUI, as changes of
 * coins and laurels do. An exchange runs from OnClickEvent through OfferExchange to PurchaseRelic.
 * OnCreated must come before Initialize, which uses the bankInfoTab found there.
 */
namespace Tamberlow.UI;

/// <summary>The bank's counter, where a wallet is linked, and its back room, where laurels become relics.</summary>
public sealed partial class BankTab : BaseTab
{
    const int CounterPage = 1, ShortFrom = 1_000_000, PassShelf = 2;

    /// <summary>While the bank has not told when the week ends.</summary>
    static readonly TimeSpan LongestWeek = TimeSpan.FromDays(28);

    public SwitchToggleGroupSimple goSelectBankOrRelic = new(), toggleWalletLinked = new(), toggleBuyP2EPass = new();
    public InputField inputWalletCode = null!;
    public Label minimumExchangeUnitRelic = null!, LinkedCode = null!;
    public UILabelButton btnLinkAccount = null!, btnBuyP2EPass = null!, btnExchange = null!;
    public HelperLabelWithIcon costNFTToRelic = null!, currentlyOwnedP2E = null!, currentlyOwnedRelic = null!;
    public Label amountWeeklyExchangeLimit = null!, timeWeeklyExchangeLimit = null!, amountTodaysPVPLimit = null!, timeTodaysPVPLimit = null!;
    public Slider sliderWeeklyExchangeLimit = null!, sliderTodaysPVPLimit = null!;
    public HelperLabelWithIcon lbExchangedAmount = null!, lbLeftAmount = null!, costExchangeNFT = null!, costExchangeCoin = null!;
    public UICounterWithButtons amountToExchange = null!;

    SimpleBuildingInfoTab bankInfoTab = null!;
    /// <summary>
    /// Stays -1 until OnBankInfoUpdate brings the first count.
    /// </summary>
    int currentRelic = -1;
    /// <summary>
    /// The end of the week in Java milliseconds, UTC; RefreshCooldown takes values below 1 as not
    /// yet told.
    /// </summary>
    long timeReset;
    /// <summary>
    /// The page last asked for. ShowPage overrides it while no wallet is linked, but it is kept, so
    /// linking one leads to that page.
    /// </summary>
    bool _isAtCounter = true;

    static DaoUdPlayer Player => User.Player;
    /// <summary>
    /// Looked up at each use, so prices and limits derived from it follow a change at the next
    /// redraw.
    /// </summary>
    static VoGdVIP Rights => Tables.GetVIPByLevel();

    /// <summary>A pass changes them.</summary>
    static int costP2EPointPerRelic => Rights.ExchangeP2EPoint;
    static int costCoinPerRelic => Rights.ExchangeP2EPointCoin;

    /// <summary>Laurels for one unit of relics, and coins.</summary>
    static int UnitPrice => costP2EPointPerRelic * Rights.ExchangeRelicUnit;
    /// <summary>
    /// At 100 coins a relic and 10 relics a unit, one unit costs 1000 coins.
    /// </summary>
    static int UnitFee => costCoinPerRelic * Rights.ExchangeRelicUnit;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        // Must be set before ShowPage, which reads it.
        _isAtCounter = tabInfo.Idx == CounterPage;
        ShowPage();
        bankInfoTab.Initialize(changeTab, tabInfo, additionalInfos);
        UpdateBuildingInfo(tabInfo.Idx == CounterPage);
    }

    public override void OnBuildingLevelUp(int buildingIndex) { }

    public override void OnClickEvent(SceneObject go)
    {
        // Only a selected button trades; pressing an unselected one has OnPressEvent explain why.
        // The buttons below are known by their object names, so renaming an object cuts its button
        // off.
        if (go == btnExchange.Object && btnExchange.Selected)
            OfferExchange();
        else if (go.Name == "btnLinkAccount")
            Server.SendBank.CsSendLinkWallet(inputWalletCode.Text);
        else if (go.Name is "btnGotoWallet" or "btnGoPlatform")
            Browser.Open(Config.WalletURL);
        else if (go.Name == "btnBuyPass")
            VMController.GetInstance()?.ShowShopPopup(PassShelf, false);
        else if (go.Name == "btnPassDetails")
            BattlePassPopup.OpenPopup(isProgress: false);
    }

    public override void OnPressEvent(SceneObject? go, bool press)
    {
        if (go == btnExchange.Object && !btnExchange.Selected)
            SimpleDescPopup.Press(go, press, WhyNoExchange());
        else
            SimpleDescPopup.Instance?.Close(0.5f);
    }

    public void OnBankInfoUpdate(int relicCount, long timeReset)
    {
        // The answer may come while the page still shows no wallet. ShowLink then checks the code
        // again and, if there is one, turns the toggle and asks the bank once more; later answers
        // skip this step.
        if (!toggleWalletLinked.IsToggled)
            ShowLink();
        currentRelic = relicCount;
        this.timeReset = timeReset;
        UpdateRelicUI();
    }

    /// <summary>
    /// The server is told relics, not units: a count of 3 at 10 relics a unit sends 30.
    /// </summary>
    public void PurchaseRelic() => Server.SendBank.CsSendExchange(amountToExchange.count * Rights.ExchangeRelicUnit);

    protected override void OnCreated()
    {
        var network = NetworkEventDispatcher.GetInstance();
        this.Hear(network.ScBankInfoEvent, OnBankInfoUpdate);
        this.Hear(network.UpdateP2EPointUpdateEvent, _ => UpdateRelicUI());
        this.Hear(network.UpdateCoinUpdateEvent, _ => UpdateRelicUI());
        this.Hear(network.ScSeasonPassRewardEvent, UpdateRelicUI);
        this.Hear(network.DailyResetEvent, ShowLink);
        // The timer refreshes only the two countdowns, not the balances and limits.
        this.Hear(TimerController.OnUpdate, RefreshCooldown);
        // The count can change in three ways, and each must reprice the exchange.
        amountToExchange.OnCountUpAction += RefreshCount;
        amountToExchange.OnCountDownAction += RefreshCount;
        amountToExchange.OnDirectInputAction += RefreshCount;
        Object.OnAnyClick(OnClickEvent);
        Object.OnAnyPress(OnPressEvent);
        // The tab may be inactive at this moment; a search without includeInactive could miss it,
        // and Initialize would fail on null.
        bankInfoTab = Object.GetBelow<SimpleBuildingInfoTab>(includeInactive: true)!;
        inputWalletCode.Placeholder = L10N.GetLang("UI_BANK_WALLET_CODE");
        L10N.SetLang(Object, false);
    }

    protected override void OnShown() => ShowLink();

    /// <summary>Without a wallet there is no way past the counter.</summary>
    void ShowPage() => goSelectBankOrRelic.Toggle(_isAtCounter || !toggleWalletLinked.IsToggled);

    void ShowLink()
    {
        var isLinked = !string.IsNullOrWhiteSpace(Player.LinkedCodes[0]);
        // The toggle must turn before ShowPage, which reads it to decide whether the back room may
        // be seen.
        toggleWalletLinked.Toggle(isLinked);
        ShowPage();
        LinkedCode.Text = Label.Literal(Player.LinkedCodes[0]);
        if (isLinked)
            Server.SendBank.CsBankInfo();
    }

    /// <summary>Raiders may leave fewer laurels while the player thinks.</summary>
    void OfferExchange()
    {
        // The minimum is measured against all the player's laurels, not against the chosen count.
        if (Player.GetP2EPoint() < Rights.MinExchangeP2EPoint)
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_P2E_MINIMUM_REQUIRED"), Short(Rights.MinExchangeP2EPoint)));
        else
            new WaitOffer(() => amountToExchange.count > 0 ? Offer(amountToExchange.count) : null, _ => PurchaseRelic()).Open("");

        // Works out the terms from the count and rates at the time of the call; a count of 0
        // yields null instead of terms. Three units at 200 laurels and 10 relics each offer 30
        // relics for 600 laurels.
        WaitOffer.Terms Offer(int count)
        {
            var laurels = count * UnitPrice;
            var relics = count * Rights.ExchangeRelicUnit;
            return new(
                CommonUtil.ConvTagMsg(L10N.GetLang("UI_BUY_PELDRA_COMFIRM"), Short(laurels), Short(relics)),
                ((int)AllResourceType.NFTPoint, laurels), ((int)AllResourceType.Coin, count * UnitFee));
        }
    }

    static string Short(int amount) => CommonUtil.ConvNumToStr1(amount, ShortFrom, false);
}
