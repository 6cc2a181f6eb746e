/*
 * Sells banquets that raise the city's loyalty, and shows the chances of gems at this level of the
 * baths and the next. Refresh redraws both halves from the current player and building data, and
 * nearly all news leads there. ShowLoyalty sets how many banquets can be chosen and then calls
 * OnSubmitInput, which also runs whenever the counter changes and works out price, extra taxes and
 * the picture of the hall. A purchase only sends a request; the server's event brings the new
 * figures and starts the celebration.
 */
namespace Tamberlow.UI;

/// <summary>The baths' page: banquets that make the citizens loyal, and the gems that a happy city finds among its taxes.</summary>
public sealed class VPublicBathTab : BaseTab
{
    const float ArrivalSeconds = 0.8f, FeastSeconds = 9;

    public Label taxCollectCurrentLv1 = null!, taxCollectNextLv1 = null!, taxCollectCurrentLv2 = null!, taxCollectNextLv2 = null!;
    public Label forcedCollectCurrentLv1 = null!, forcedCollectNextLv1 = null!, forcedCollectCurrentLv2 = null!, forcedCollectNextLv2 = null!;
    public Label currnetPublicOpinion = null!, remainingCount = null!, publicOpinionGaining = null!, nextLevelInfo = null!;
    public Slider LoyaltyBar = null!;
    public SceneObject NextHeading = null!;
    public UICounterWithButtons counterButton = null!;
    public GeneralResourceCounter foodCost = null!;
    public UILabelButton banquetBtn = null!;

    /// <summary>What the loyalty of these banquets adds to a collection.</summary>
    public Label TaxesMore = null!;

    public BanquetHall _hall = null!;

    /// <summary>Petals and more light, while a banquet lasts.</summary>
    public SceneObject _feast = null!;

    /// <summary>
    /// The celebration now running, kept so that the next banquet can stop it.
    /// </summary>
    Routine? _evening;

    static VoGdTaxTable Rates => Tables.GetTaxTableData();
    static int Level => User.Building.GetBuildingLevel(BuildingIdx.Opera);

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => Refresh();

    /// <summary>The city hall sets the price, and the houses what loyalty is worth.</summary>
    public override void OnBuildingLevelUp(int buildingIndex) => Refresh();

    public override void OnClickEvent(SceneObject go)
    {
        // The count sent is the one in the counter, which ShowLoyalty limits to what is left today
        // and to what loyalty can still take.
        if (go == banquetBtn.Object && banquetBtn.isEnabled)
            Server.SendPlayer.CsBuyPublicOpinion(counterButton.count);
    }

    public override SceneObject? PlaceOf(AllResourceType kind) => kind == AllResourceType.PublicOpinion ? LoyaltyBar.Object : null;

    protected override void OnCreated()
    {
        banquetBtn.Object.OnClick(OnClickEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().ScBuyPublicOpinionEvent, OnBanquet);
        this.Hear(NetworkEventDispatcher.GetInstance().ReciveTaxDataComplateEvent, Refresh); // every morning there are new banquets, and the city has prospered
        this.Hear(NetworkEventDispatcher.GetInstance().UpdatePubliclyEvent, _ => Refresh());
        this.Hear(GuildEventDispatcher.GetInstance().HelpChangedEvent, Refresh);
        // Typing and both buttons share one handler, so price and forecast follow the count
        // however it changes.
        counterButton.OnDirectInputAction += OnSubmitInput;
        counterButton.OnCountDownAction += OnSubmitInput;
        counterButton.OnCountUpAction += OnSubmitInput;
        counterButton.SetCount(1);
        L10N.SetLang(Object, false);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        // Hiding the page ends the decoration at once, without waiting for the fade.
        _feast.SetActive(false);
    }

    void OnBanquet()
    {
        Refresh();
        // Without this stop, the earlier routine would cut the new feast short: with a second
        // banquet after 6 seconds, the first would end it at 9 instead of 15.
        _evening?.Stop();
        _evening = StartTask(Celebrate());
    }

    /// <summary>The next banquet begins while the guests of the last one are still there.</summary>
    IEnumerator<IWait?> Celebrate()
    {
        AudioManager.Instance.PlayUISound(Object, "City_LevelUp");
        // Only a feast that is not yet on view starts out transparent; one still showing goes on
        // from its present brightness instead of flickering.
        if (!_feast.ActiveSelf)
            _feast.Get<Panel>()!.Alpha = 0;
        _feast.SetActive(true);
        TweenAlpha.Begin(_feast, ArrivalSeconds, 1);
        _hall.IsFeast = true;
        yield return Wait.Seconds(FeastSeconds);
        _hall.IsFeast = false;
        // The fade takes twice the arrival, 1.6 seconds, and the object is switched off only when
        // it has finished.
        TweenAlpha.Begin(_feast, 2 * ArrivalSeconds, 0).Finished = () => _feast.SetActive(false);
    }

    void Refresh()
    {
        ShowGems();
        ShowLoyalty();
    }

    void ShowGems()
    {
        var hasNext = !BuildingWork.IsHighest(Level);
        NextHeading.SetActive(hasNext);
        Show(taxCollectCurrentLv1, taxCollectNextLv1, level => Rates.GetGemChances(level, isForced: false).First);
        Show(taxCollectCurrentLv2, taxCollectNextLv2, level => Rates.GetGemChances(level, isForced: false).Second);
        Show(forcedCollectCurrentLv1, forcedCollectNextLv1, level => Rates.GetGemChances(level, isForced: true).First);
        Show(forcedCollectCurrentLv2, forcedCollectNextLv2, level => Rates.GetGemChances(level, isForced: true).Second);

        void Show(Label now, Label next, Func<int, float> chance)
        {
            now.Text = Say("UI_BATH_CHANCE", CommonUtil.ConvNumToStr(chance(Level), 2));
            // The next level's chance is computed even at the highest level, so the table is asked
            // for one level beyond it; the line below then hides the result.
            next.Text = Say("UI_BATH_CHANCE", CommonUtil.ConvNumToStr(chance(Level + 1), 2));
            next.Object.Parent!.SetActive(hasNext);
        }
    }

    void ShowLoyalty()
    {
        var loyalty = User.Player.GetCityLoyalty();
        var daily = Rates.GetBanquets(Level);
        var most = Rates.GetMostLoyalty(Level);
        // What today's banquets leave of the daily number that this level of the baths allows.
        var left = daily - User.Player.GetDayBanquetCount();
        currnetPublicOpinion.Text = $"{CommonUtil.ConvNumToStr(loyalty)} / {Loyalty.Full}";
        LoyaltyBar.Value = (float)loyalty / Loyalty.Full;
        remainingCount.Text = $"{left} / {daily}";
        remainingCount.colorConfig = left > 0 ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Bad");
        // A banquet brings at least 1 loyalty; the range is written out only if it can bring 2 or
        // more.
        publicOpinionGaining.Text = most < 2 ? "1" : $"1 ~ {most}";
        nextLevelInfo.Text = BuildingWork.IsHighest(Level)
            ? "" : Say("UI_BATH_MORE", CommonUtil.ConvNumToStr(daily + 1), CommonUtil.ConvNumToStr(Rates.PublicOpinionCountRate * daily));
        banquetBtn.Text = L10N.GetLang(loyalty >= Loyalty.Full ? "UI_GENERAL_TEXT_MAX" : "UI_BATH_GIVE");
        // With 5 banquets left and loyalty 2 short of full, the limit is 2, as more could be
        // wasted.
        counterButton.SetCountLimit(Math.Min(left, Loyalty.Full - loyalty), 1); // each brings one at least
        // This must precede OnSubmitInput, which replaces the state by whether the player can pay,
        // but leaves it alone at a count of 0.
        banquetBtn.isEnabled = counterButton.GetLimit() > 0;
        OnSubmitInput(counterButton.count);
    }

    void OnSubmitInput(int count)
    {
        // The price depends on how many banquets were already given today, not just on the count.
        var cost = Rates.GetPriceOfBanquets(User.Player.GetLevel(), User.Player.GetDayBanquetCount(), count);
        foodCost.Set((int)AllResourceType.Exploit, cost, checkSufficient: true);
        // Three banquets that bring 1 to 4 loyalty apiece are forecast with 3 and with 12.
        var least = More(count);
        var most = More(count * Rates.GetMostLoyalty(Level));
        // Both ends can coincide, for instance when even the least gain fills the loyalty, and
        // then one number is enough.
        TaxesMore.Text = count == 0 ? "-" : least == most ? $"+{least}" : $"+{least} ~ {most}";
        if (count != 0)
            banquetBtn.isEnabled = foodCost.isSufficient;
        var given = User.Player.GetDayBanquetCount();
        var daily = (float)Rates.GetBanquets(Level);
        // All three are shares: with 2 of 5 banquets given and 1 chosen, the hall gets 0.4 for
        // today and 0.6 for afterwards, next to the loyalty.
        _hall.Show((float)User.Player.GetCityLoyalty() / Loyalty.Full, given / daily, (given + count) / daily);
    }

    /// <summary>
    /// The gain is the difference of two tax forecasts, with loyalty capped at full: 12 more at 10
    /// below full counts as 10.
    /// </summary>
    static string More(int loyalty)
    {
        var now = User.Player.GetCityLoyalty();
        return CommonUtil.ConvNumToStr((int)(TaxForecast.WithLoyalty(Math.Min(now + loyalty, Loyalty.Full)) - TaxForecast.WithLoyalty(now)));
    }

    static string Say(string key, params ReadOnlySpan<object?> values) => CommonUtil.ConvTagMsg(L10N.GetLang(key), values);
}
