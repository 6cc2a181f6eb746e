/*
 * Collects the city's taxes, either from the daily number of collections, after an advertisement,
 * or by force for gold, and shows what each brings and costs. SetSystemLabels draws amounts and
 * chances, SetTaxReceiveBtn the collect and advertisement buttons, and Refresh does both after
 * opening a pending tax event. Collecting only sends a request; the figures change when the
 * network events heard in OnCreated arrive. What raises the taxes is drawn and opened by the other
 * half of the class.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>The city hall's page of taxes: what the citizens pay, how often, and what makes them pay more.</summary>
public sealed partial class VTaxTab : BaseTab, IAdsRewardHandler
{
    const string Badge = "UI_GENERAL_COLLECT";

    public Label _lbTaxRemainCount = null!, _lbTaxWatchAdCount = null!, _lbTaxCashRemainCount = null!, _lbTaxCashTaxAmount = null!;
    public Label _lbTaxCashTaxRateGem1 = null!, _lbTaxCashTaxRateGem2 = null!;
    public GeneralResourceCounter _lbTaxDailyTaxAmount = null!, _lbTaxDailyTaxRateGold = null!;
    public GeneralResourceCounter _lbTaxDailyTaxRateGem1 = null!, _lbTaxDailyTaxRateGem2 = null!;
    public UILabelButton btnTaxReceive = null!, btnTaxForceReceive = null!;

    /// <summary>What the citizens think of being asked, and of being asked again.</summary>
    public GeneralResourceCounter _lbTaxDailyLoyalty = null!, _lbTaxCashLoyalty = null!;

    /// <summary>One more collection for an advertisement.</summary>
    public WatchAdsButton btnTaxWatchAd = null!;
    public TaxEventPopup _taxEventPopup = null!;

    static VoGdTaxTable Tax => Tables.GetTaxTableData();

    /// <summary>How many can be forced a day; passes begin and end while the page is open.</summary>
    static int MostForced => Tables.GetVIPByLevel().MaxForcedTaxCount;

    public void Init()
    {
        // The request does not hold up the page: the labels are drawn at once from what is known,
        // and news redraws them later.
        Server.SendTax.CsTaxInfo();
        SetSystemLabels();
    }

    public void SetTaxReceiveBtn()
    {
        // ShowWait chooses its caption by this state, so it has to be set first.
        btnTaxReceive.isEnabled = User.Tax.GetDayReceiveTaxCount() > 0;
        ShowWait();
        // Without a row for this reward, the daily number is 0 and the label reads 0 / 0.
        var most = Tables.RewardAd.GetRewardData((int)AD_REWARD_ID.TAX_RECEIVE)?.DailyMax ?? 0;
        _lbTaxWatchAdCount.Text = $"{Math.Max(0, most - User.AdCount.GetCount((int)AD_REWARD_ID.TAX_RECEIVE))} / {most}";
        btnTaxWatchAd.UpdateAd();
    }

    public void SetSystemLabels()
    {
        SetCityInfoTab();
        var tax = User.Tax;
        var baths = User.Building.GetBuildingLevel(BuildingIdx.Opera);
        _lbTaxRemainCount.Text = $"{tax.GetDayReceiveTaxCount()}";
        _lbTaxDailyTaxAmount.Set((int)AllResourceType.Coin, Invariant($"+{tax.GetTaxCoin:N0}"));
        // The gold chance is a fraction and becomes a percentage here, while the gem chances are
        // passed on as they come.
        var goldRate = Tax.GetGoldChance(User.Building.GetBuildingLevel(BuildingIdx.Cityhall)) * 100;
        var gems = Tax.GetGemChances(baths, isForced: false);
        var forcedGems = Tax.GetGemChances(baths, isForced: true);
        _lbTaxDailyTaxRateGold.Set((int)AllResourceType.Point, Chance($"{Tax.TaxReceivePoint}", goldRate));
        _lbTaxDailyTaxRateGem1.Set((int)AllResourceType.Jewerly, Chance("Lv.1", gems.First));
        _lbTaxDailyTaxRateGem2.Set((int)AllResourceType.Jewerly, Chance("Lv.2", gems.Second));

        // The number already forced today is also the row of the next price: after 2 forced
        // collections, row 2 is charged.
        var forced = tax.GetDayForcedReceiveTaxCount();
        // Past the end of the prices, where the row is missing or holds -1, the last price stays
        // on view: if row 5 has -1, row 4 is shown.
        var price = Tables.GetSpendData(forced) is { ForcedTaxGold: not -1 } row ? row : Tables.GetSpendData(forced - 1)!;
        _lbTaxCashRemainCount.Text = $"{Math.Max(0, MostForced - forced)}"; // a pass may have ended meanwhile
        btnTaxForceReceive.Text = $"{price.ForcedTaxGold}";
        btnTaxForceReceive.Selected = forced < MostForced; // grey; a press tells why
        // The forced amount is worked out from the ordinary one by the price row, which also names
        // the percentage.
        _lbTaxCashTaxAmount.Text = Invariant($"+{price.GetForcedTaxes(tax.GetTaxCoin):N0} ({price.ForcedTaxIncreaseCoinRate}%)");
        ShowLoss(_lbTaxDailyLoyalty, Loyalty.ACollection);
        ShowLoss(_lbTaxCashLoyalty, Tax.CityLoyaltyDecrease);
        _lbTaxCashTaxRateGem1.Text = Chance("Lv.1", forcedGems.First);
        _lbTaxCashTaxRateGem2.Text = Chance("Lv.2", forcedGems.Second);
    }

    /// <summary>
    /// The loss is worked out from the present loyalty, so the same price can show a different
    /// number after a change.
    /// </summary>
    static void ShowLoss(GeneralResourceCounter counter, int price)
    {
        counter.Set((int)AllResourceType.PublicOpinion, $"-{Loyalty.GetLoss(User.Player.GetCityLoyalty(), price)}");
        counter.SetLabelColor(ColorTemplateConfig.Instance.Get("Bad"));
    }

    /// <summary>Asks what those at the door want.</summary>
    public void SetTexEvent(int id)
    {
        // The popup is filled before it opens.
        _taxEventPopup.SetTaxEventInfo(id);
        _taxEventPopup.OpenPopup();
    }

    /// <summary>
    /// Each collider on the page reports here; whatever is not one of the two collect buttons goes
    /// on to the city's labels.
    /// </summary>
    public override void OnClickEvent(SceneObject go)
    {
        if (go == btnTaxReceive.Object)
            Collect();
        else if (go == btnTaxForceReceive.Object)
            CollectByForce();
        else
            OpenCityInfo(go);
    }

    /// <summary>
    /// The button is redrawn for the used advertisement, and true tells the server that this
    /// collection was earned by one; Collect sends false.
    /// </summary>
    public void OnReward(AdReward reward)
    {
        SetTaxReceiveBtn();
        Server.SendTax.CsTaxReceive(true);
    }

    /// <summary>
    /// Nothing is sent before a reward, so a failed advertisement leaves nothing to undo.
    /// </summary>
    public void OnWatchFailed(string error, bool noMoreAds) { }

    public override void OnBuildingLevelUp(int buildingIndex)
    {
        var building = (BuildingIdx)buildingIndex;
        // These buildings enter the figures: the city hall the gold chance, the baths the gems,
        // and temple and houses the growth.
        if (building is BuildingIdx.Cityhall or BuildingIdx.Temple or BuildingIdx.Opera || CommonUtil.Houses.Contains(building))
            Init();
    }

    protected override void OnCreated()
    {
        // The page is drawn once before any news can arrive, so it does not open with empty
        // labels.
        SetTaxReceiveBtn();
        Init();
        _taxEventPopup.Object.SetActive(false);
        foreach (var target in Object.GetAllBelow<BoxCollider>())
        {
            target.Object.OnClick(OnClickEvent);
            target.Object.OnPress(OnPressEvent);
        }
        var events = NetworkEventDispatcher.GetInstance();
        // The daily reset is heard twice: this one redraws and settles the badge from the data at
        // hand, the next asks the server for the new day's data.
        this.Hear(events.DailyResetEvent, OnUpdateReciveTaxEvent);
        this.Hear(events.DailyResetEvent, Init); // another season, and more loyalty
        this.Hear(events.UpdateReciveTaxEvent, OnUpdateReciveTaxEvent);
        this.Hear(events.ReciveTaxDataComplateEvent, Refresh);
        this.Hear(events.TaxEventResultEvent, Refresh);
        this.Hear(events.ScWaittingTimeInitEvent, Refresh);
        this.Hear(events.ScSeasonPassRewardEvent, Init); // a pass adds taxes
        this.Hear(GuildEventDispatcher.GetInstance().HelpChangedEvent, Init);
        // Keeps the countdown on the collect button running.
        this.Hear(TimerController.OnUpdate, ShowWait);
        Server.SendOccupation.CsOccupationInfo();
        Server.SendPromotion.CsPromotionInfo();
        // The advertisement button gets the same check for room in the bank as an ordinary
        // collection.
        btnTaxWatchAd.ChangeAd(AD_REWARD_ID.TAX_RECEIVE, null, PostCondition);
    }

    /// <summary>When all have paid, the button tells how long it is until they pay again.</summary>
    void ShowWait()
    {
        var wait = GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0);
        // The countdown runs to the next daily reset, when collections are given out again.
        btnTaxReceive.Text = btnTaxReceive.isEnabled ? L10N.GetLang("UI_CITYHALL_TAXCOLLECT") : GameTime.GetStrTime((int)wait.TotalSeconds);
    }

    void OnUpdateReciveTaxEvent()
    {
        Refresh();
        // The badge is reported as done once no collection is left for today.
        if (User.Tax.GetDayReceiveTaxCount() < 1)
            Server.SendPlayer.CsBuildingUiNotification(Badge);
    }

    void Refresh()
    {
        // A tax event that is still pending opens its popup again at each refresh.
        if (User.Tax.IsTaxEvent())
            SetTexEvent(User.Tax.GetETaxEventID());
        SetSystemLabels();
        SetTaxReceiveBtn();
    }

    void Collect()
    {
        // Room is checked first, so a player with a full bank is told about that even when no
        // collection is left.
        if (!PostCondition())
            return;
        if (User.Tax.GetDayReceiveTaxCount() < 1)
        {
            var wait = GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0);
            // With none left, the player learns how long it is until the reset, and nothing is
            // sent.
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_TIPS_TAX_GET_OVER_GL"), CommonUtil.SecondsToStringDHM(wait, true)));
        }
        else
        {
            Server.SendTax.CsTaxReceive(false);
            AudioManager.Instance.PlayUISound(btnTaxReceive.Object, "Click_CollectTax");
        }
    }

    void CollectByForce()
    {
        var forced = User.Tax.GetDayForcedReceiveTaxCount();
        // The limit is read at the moment of the click, since a pass may have ended after the
        // button was drawn.
        if (forced >= MostForced)
            Notice.Show("ERROR_150101");
        else
            Check.PayGold(Tables.GetSpendData(forced)!.ForcedTaxGold, Server.SendTax.CsForcedTaxReceive);
    }

    /// <summary>
    /// Tells the player itself when the bank has no room for another collection, so callers need
    /// only stop on false.
    /// </summary>
    static bool PostCondition()
    {
        if (Tables.HasRoomForTaxes(User.Building.GetBuildingLevel(BuildingIdx.Bank), User.Player.GetCoin()))
            return true;
        Notice.Show("ERROR_140006");
        return false;
    }

    static string Chance(string what, float percent) =>
        CommonUtil.ConvTagMsg(L10N.GetLang("UI_LEVY_GOLD_GEM_RATE", true), what, CommonUtil.ConvNumToStr(percent, 2));

    /// <summary>
    /// Keeps thousands separators the same whatever the device's language.
    /// </summary>
    static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
