/*
 * Lets the player collect the pay of the current title and donate exploit for fame, and shows how
 * far the next title is. ReadTitles fetches the current and next title, SetTab1 draws the title
 * and its pay, and SetTab2 draws the way onward and the donation. Clicks on pay and donation send
 * requests; the page is redrawn when the matching network events arrive, mostly through Refresh.
 * The two buttons' states also serve as data: isEnabled and Selected decide whether a donation may
 * be sent and whether the badge is reported as done.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>The city hall's page of titles: what the player is called and paid for it, and how far the next title is.</summary>
public sealed class VPromotionTab : BaseTab
{
    const string Badge = "UI_PROMOTION_TITLE_PROMOTION", PayButton = "PromotionBonusBtn", CompareButton = "BtnInfoNextTitle";

    public Label _lbCurrentGrade = null!, _lbNextGrade = null!, _lbRateToNextPromotion = null!;
    public GeneralResourceCounter _lbCurrentFame = null!, _lbNextFame = null!,
        _lbSalaryAmount = null!, _lbDonateGetFame = null!, _lbDonateDonateExploit = null!;
    public Slider _sliderRateToNextPromotion = null!;
    public UILabelButton _btnPromotion = null!, _btnDonation = null!;

    /// <summary>On while there is a higher title.</summary>
    public SwitchToggleGroup _goMaxLevelReached = null!;

    /// <summary>How far the next title is, or that no way leads there from this city.</summary>
    public SwitchToggleGroupSimple CityLimit = new();
    public Label GreaterCity = null!;
    public UILabelButton _btnWorld = null!;

    public PromotionCurrentBenefitPopup _currentBenefitPopup = null!;

    /// <summary>
    /// Null until ReadTitles has run, so that call must come before either half of the page is
    /// drawn or the city limit is tested.
    /// </summary>
    VoGdPlayerTitle _currentTitle = null!;
    /// <summary>
    /// Null at the highest title, when the table has no row after the current one.
    /// </summary>
    VoGdPlayerTitle? _nextTitle;
    /// <summary>
    /// Set by SetTab2 and read by Donate, so the page must have been drawn once before a donation
    /// is possible.
    /// </summary>
    VoGdTrainingNeedResource _donationexploit = null!;

    static DaoUdPlayer Player => User.Player;

    /// <summary>Higher titles are given in greater cities alone.</summary>
    bool IsCityTooSmall => _currentTitle.idx >= Tables.GetCity(Player.GetECityId())?.MaxTitleID;

    public override void OnClickEvent(SceneObject go)
    {
        if (go.Name == PayButton)
            Server.SendPromotion.CsReceivePay();
        else if (go == _btnDonation.Object && _btnDonation.Selected)
            Donate();
        else if (go == _btnWorld.Object)
            VMWorld.ShowGreater();
        else if (go.Name == CompareButton && _nextTitle is not null)
        {
            // The popup gets both titles before it opens, and the null test above guarantees that
            // there is a next one to compare with.
            _currentBenefitPopup.SetupPlayerTitle(_currentTitle, _nextTitle);
            _currentBenefitPopup.OpenPopup();
        }
    }

    public override void OnPressEvent(SceneObject? go, bool press)
    {
        // The text is filled in just when the city caps the title: it says that the maximum is
        // reached if no title is left, and otherwise that fame is limited here.
        if (go == _btnDonation.Object)
            SimpleDescPopup.Press(go, press, !IsCityTooSmall ? "" : L10N.GetLang(_nextTitle is null ? "MSG_GENERAL_MAXREACHED" : "UI_FAME_LIMITED", false));
    }

    public override SceneObject? PlaceOf(AllResourceType kind) => kind == AllResourceType.Fame ? _lbCurrentFame.Object : null;

    public void OnBuildingLevelUP(int buildingIndex)
    {
        // Redraws the donation and the way onward without reading the titles again.
        if (buildingIndex == (int)BuildingIdx.Cityhall)
            SetTab2();
    }

    /// <summary>The title and its pay.</summary>
    public void SetTab1()
    {
        _lbCurrentGrade.Text = L10N.GetLang(_currentTitle.Name);
        _lbCurrentFame.Set((int)AllResourceType.Fame, Player.GetFame(), checkSufficient: true);
        _lbSalaryAmount.Set((int)AllResourceType.Coin, _currentTitle.Pay, checkSufficient: false);
        // UpdateNotification reads isEnabled as "pay is still waiting", so SetTab1 must run before
        // it.
        _btnPromotion.isEnabled = Player.GetIsReceivePay();
        _btnPromotion.Text = L10N.GetLang(Player.GetIsReceivePay() ? "UI_GENERAL_COLLECT" : "UI_GENERAL_COLLECTED");
    }

    /// <summary>The way to the next title, and the gift to the city that makes it shorter.</summary>
    public void SetTab2()
    {
        _goMaxLevelReached.Toggle(_nextTitle is not null);
        _lbNextFame.Object.Parent!.SetActive(_nextTitle is not null);
        // At the highest title the limit stays hidden even if the city's cap is reached. A city
        // missing from the table gives null, and a comparison with null is false, so it sets no
        // limit.
        CityLimit.Toggle(_nextTitle is not null && IsCityTooSmall);
        // DescribeGreaterCities looks for the minimum among cities with a higher cap and needs at
        // least one, so it is called just when the limit is on view.
        if (CityLimit.IsToggled)
            GreaterCity.Text = DescribeGreaterCities();
        if (_nextTitle is { } next)
        {
            var fame = Player.GetFame();
            // The bar spans the fame between the two titles, not the fame from zero.
            var way = next.Fame - _currentTitle.Fame;
            _lbNextGrade.Text = L10N.GetLang(next.Name);
            _lbNextFame.Set((int)AllResourceType.Fame, next.Fame, checkSufficient: false);
            // Fame may already exceed what the next title needs, so the distance stops at 0.
            _lbRateToNextPromotion.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_TITLE_TOGO"), CommonUtil.ConvNumToStr(Math.Max(next.Fame - fame, 0)));
            // With titles at 1,000 and 3,000 fame and a player at 1,500, the bar stands at 500 /
            // 2,000 = 0.25 while the label says 1,500 to go. The cast keeps the fraction, and a
            // span of 0 or less gives 0 instead of a division by zero.
            _sliderRateToNextPromotion.Value = way > 0 ? (float)(fame - _currentTitle.Fame) / way : 0;
        }
        else
        {
            _lbRateToNextPromotion.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_TITLE_KEEP"),
                CommonUtil.ConvNumToStr(_currentTitle.Fame), CommonUtil.ConvNumToStr(_currentTitle.DailyDownFame));
            _sliderRateToNextPromotion.Value = 1;
        }
        // The gift depends on the player's level, so it is looked up again at each redraw.
        _donationexploit = Tables.GetTrainingNeedRes(Player.GetLevel())!;
        var gift = _donationexploit.DonationExploit;
        _lbDonateDonateExploit.Set((int)AllResourceType.Exploit, string.Create(CultureInfo.InvariantCulture, $"-{gift:N0}"));
        _lbDonateDonateExploit.SetLabelColor(Player.GetExploit() >= gift ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Bad"));
        // A gift brings a tenth of its exploit as fame: 1,250 exploit shows as -1,250 and +125.
        _lbDonateGetFame.Set((int)AllResourceType.Fame, string.Create(CultureInfo.InvariantCulture, $"+{gift / 10:N0}"));
        UpdateDonationTime();
    }

    /// <summary>
    /// Runs on the timer as well as from SetTab2, which keeps the countdown moving and frees the
    /// button once the wait is over.
    /// </summary>
    public void UpdateDonationTime()
    {
        var seconds = Player.GetDoationRemainTime();
        // Selected is the permission to donate: OnClickEvent ignores the button without it.
        _btnDonation.Selected = !IsCityTooSmall && seconds <= 0;
        _btnDonation.SetBg(_btnDonation.Selected ? "Button_general_white" : "Button_general_grey");
        // In a city that is too small the button keeps its plain caption in grey, since waiting
        // would not free it.
        _btnDonation.Text = IsCityTooSmall || seconds <= 0 ? L10N.GetLang("UI_GENERAL_TEXT_DONATE") : GameTime.GetStrTime(seconds);
    }

    protected override void OnCreated()
    {
        // Listening starts before anything is requested, so the answer finds its handler.
        AddEvent();
        if (SMReceiveManager.GetInstance().netRecivePromotion.isInfoReceived)
            OnScPromotioinInfoEvent();
        else
        {
            // Until the server answers, the page shows what is already known; the reply then runs
            // Refresh.
            ReadTitles();
            SetTab1();
            SetTab2();
            Server.SendPromotion.CsPromotionInfo();
        }
        _currentBenefitPopup.Object.SetActive(false); // nothing was closed that news has waited for
    }

    void AddEvent()
    {
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScPromotioinInfoEvent, OnScPromotioinInfoEvent);
        this.Hear(events.ScReceivePayEvent, OnScReceivePayEvent);
        this.Hear(events.ScDonationEvent, OnScDonationEvent);
        this.Hear(events.UpdateEPlayerTitleIDEvent, OnUpdateEPlayerTitleIDEvent);
        this.Hear(events.DailyResetEvent, Refresh);
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, OnBuildingLevelUP);
        this.Hear(TimerController.OnUpdate, UpdateDonationTime);
        Object.OnAnyClick(OnClickEvent);
        Object.OnAnyPress(OnPressEvent);
    }

    void OnScPromotioinInfoEvent() => Refresh();

    void OnUpdateEPlayerTitleIDEvent() => Refresh();

    void OnScReceivePayEvent()
    {
        // Pay does not change the title, so this half is enough, but it must be drawn before the
        // badge check reads the button.
        SetTab1();
        UpdateNotification();
    }

    void OnScDonationEvent()
    {
        // Redrawing first gives UpdateNotification the new state of the donation button; the
        // reminder is set for the end of the new wait.
        Refresh();
        LocalNotifications.Schedule(NotificationType.CityHall_Donation, LocalNotifications.OnlyOne, Player.GetDoationRemainTime());
        UpdateNotification();
    }

    void Refresh()
    {
        // Both halves draw from the titles read here, so this comes first.
        ReadTitles();
        SetTab1();
        SetTab2();
    }

    void ReadTitles()
    {
        _currentTitle = Player.GetPlayerTitle()!;
        // Titles are numbered in sequence: after idx 4 comes row 5, and a missing row means the
        // top.
        _nextTitle = Tables.GetPlayerTitleData(_currentTitle.idx + 1);
    }

    void Donate()
    {
        if (Player.GetExploit() >= _donationexploit.DonationExploit)
            Server.SendPromotion.CsDonation();
        else
            Notice.Show("ERROR_210001");
    }

    /// <summary>When there is nothing to do here, the tab needs no badge.</summary>
    void UpdateNotification()
    {
        // Pay that can be collected or a donation that can be made is enough to keep the badge.
        if (!_btnPromotion.isEnabled && !_btnDonation.Selected)
            Server.SendPlayer.CsBuildingUiNotification(Badge);
    }

    /// <summary>From which level on they take the player in, or where to look for them.</summary>
    string DescribeGreaterCities()
    {
        // If the player's idx is 3 and the cities' caps are 3, 5 and 8 with minimum levels 1, 10
        // and 20, the first drops out and the result is 10.
        var level = Tables.GetCities().GetCities().Where(city => city.MaxTitleID > _currentTitle.idx).Min(city => city.LevelMinimum);
        return CommonUtil.ConvTagMsg(L10N.GetLang(Player.GetLevel() < level ? "UI_TITLE_GREATER_REGION" : "UI_TITLE_GREATER_REGIONS"), level);
    }
}
