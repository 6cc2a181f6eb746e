/*
 * Fills the card from two records of one city, _data with its fixed rules and _userData with its
 * present state, which arrive together when a city is clicked on the map. OnOpenCityPopup stores
 * both before setLabel and setButton read them; later news of cities or gifts runs setLabel again
 * on the stored pair, and the timer refreshes the invest button alone. A gift goes from Invest,
 * which prepares the choice, through GetCurrentRadioIndex to OnConfirmInvest, which sends the
 * request. Labels are not changed there, but when the success event or the city list comes in.
 */
namespace Tamberlow.UI;

/// <summary>The card of a city of the world: whom it follows, how it prospers, who may live there, and the way to it.</summary>
public sealed class VWorldPopup : BasePopup
{
    /// <summary>The kind of city that also takes gifts from those who live elsewhere, once they have beaten its gatekeeper.</summary>
    const int TradeTown = 4;
    const int MostInvestments = 3, All = 100;

    /// <summary>
    /// Option i of the gift popup stands for entry i here, and OnConfirmInvest uses the option's
    /// Idx to get back to the amount. Order and length must match the popup's options.
    /// </summary>
    static readonly int[] investTable = [1, 2, 3];

    public SceneObject _btnExit = null!, _characteristicInfo = null!;
    public Sprite _spBanner = null!, _spNameBackground = null!, _spMainCity = null!, _land = null!;
    public Label _lbCityLevelLimit = null!, _lbAreaName = null!, _lbAssimilation = null!, _lbProsperity = null!, _lbTitleLimit = null!;

    /// <summary>The city's kind, and what is said of it.</summary>
    public HelperLabelWithIcon _lbAreaCharacteristic = null!;
    public Label _lbCharacter = null!;

    /// <summary>The nation's part of the city; free ones follow nobody.</summary>
    public SceneObject _loyalty = null!;
    public Slider _share = null!;
    public Sprite _spNation = null!;

    /// <summary>What the city does for those of its nation who live there; free ones do nothing.</summary>
    public SceneObject _feature = null!;
    public UILabelButton _btnInvest = null!, _btnEnter = null!;
    public StandardSelectPopup _investPopup = null!;

    /// <summary>What a gift does for those who live there.</summary>
    public Label _lbGift = null!;

    /// <summary>
    /// Both are null until a city has been chosen. setLabel returns early then, while Enter and
    /// Invest need them set.
    /// </summary>
    VoGdCity? _data;
    VoUdCity? _userData;
    /// <summary>
    /// Outlives the gift popup, so that the next opening can start from the same option.
    /// </summary>
    RadioButtonDefault? _currentInvest;

    public override void AddEvent()
    {
        // A second pass would register the handlers again, and one event would then run them
        // twice.
        if (isInitialzed)
            return;
        isInitialzed = true;
        L10N.SetLang(Object, true);
        foreach (var button in (SceneObject[])[_btnExit, _btnInvest.Object, _btnEnter.Object])
            button.OnClick(OnClickEvent);
        _characteristicInfo.OnPress(OnPressEvent);
        this.Hear(WorldEventDispatcher.GetInstance().WorldMapCityClick, OnOpenCityPopup);
        this.Hear(WorldEventDispatcher.GetInstance().WorldMapCityInvestSuccess, setLabel);
        this.Hear(NetworkEventDispatcher.GetInstance().ScCityList, setLabel);
        this.Hear(TimerController.OnUpdate, UpdateInvestLabel);
    }

    public void OnOpenCityPopup(VoGdCity data, VoUdCity userData)
    {
        _data = data;
        _userData = userData;
        setLabel();
        setButton();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        // The description opened by pressing the characteristic is a popup of its own and has to
        // be closed along with the card.
        SimpleDescPopup.Instance?.Close(0);
    }

    void setLabel()
    {
        // The city list and the success event can arrive before any city has been chosen.
        if (_data is null || _userData is null)
            return;
        _lbAreaName.Text = L10N.GetLang(_data.Name);
        _lbAssimilation.Text = $"{_userData.ShareRate}%";
        // The share is a percentage and the slider takes a fraction: 45 becomes 0.45.
        _share.Value = _userData.ShareRate / (float)All;
        _lbProsperity.Text = CommonUtil.ConvNumToStr(_userData.Prosperity);
        // For an unknown kind, the texts of the city shown before stay.
        if (Tables.GetCityType(_data.ECityTypeID) is { } type)
        {
            _lbAreaCharacteristic.Setup(L10N.GetLang(type.Name), type.IconName);
            _lbCharacter.Text = L10N.GetLang($"{type.Name}_DESC");
        }
        _lbTitleLimit.Text = L10N.GetLang(Tables.GetPlayerTitleData(_data.MaxTitleID)?.Name);
        _lbCityLevelLimit.Text = $"{_data.LevelLimit}";
        ShowNation(_userData.ECountryTypeID);
        ShowFeature(_data);
        UpdateInvestLabel();
    }

    void ShowNation(int nation)
    {
        _loyalty.SetActive(nation != 0);
        // Picture names carry the nation in two digits: nation 2 asks for icon_localButton_02, a
        // free city for icon_localButton_00.
        _spMainCity.ShowLand($"icon_localButton_{nation:D2}");
        _land.ShowLand("view_city");
        _spNameBackground.SpriteName = $"Label_popupTitle_{nation:D2}";
        _spBanner.SpriteName = CommonUtil.GetFactionBanner(nation);
        _spNation.SpriteName = $"icon_faction{nation:D2}";
    }

    void ShowFeature(VoGdCity city)
    {
        _feature.SetActive(city.EFeatureTypeID > 0);
        // The text is set even when the line above has just hidden the part, so the search has to
        // include inactive objects.
        _feature.GetBelow<Label>(includeInactive: true)!.Text = CommonUtil.ConvTagMsg(L10N.GetLang(city.FeatureKey), city.FeatureValue);
        // The icon is found by its place as the last sprite below _feature; a sprite added after
        // it would be changed instead.
        _feature.GetAllBelow<Sprite>(includeInactive: true)[^1].SpriteName = city.EFeatureTypeID switch
        {
            4 => "icon_statSkillATK",
            5 => "icon_statMagicATK",
            7 => "icon_resouceExploit",
            8 or 11 => "icon_statDEF",
            9 => "icon_statSkillDEF",
            10 => "icon_statMagicDEF",
            12 => "icon_statSoldiers",
            _ => "icon_statATK",
        };
    }

    void setButton()
    {
        // Either the player lives here and the city allows investment, or it is a trade town whose
        // army he has beaten. This is decided only when a city is chosen, not on later refreshes.
        _btnInvest.Object.SetActive(_data is { } city
            && ((city.IsInvestment == 1 && city.idx == User.Player.GetECityId())
                || (city.ECityTypeID == TradeTown && User.BattleInfo.GetBattleClear(city.EBattleArmyID))));
    }

    /// <summary>The city has to use one gift before it takes the next.</summary>
    void UpdateInvestLabel()
    {
        var wait = User.Player.GetInvestmentRemainTime();
        _btnInvest.isEnabled = wait <= 0;
        _btnInvest.Text = wait > 0 ? CommonUtil.SecondToString(wait) : L10N.GetLang("UI_GENERAL_INVEST");
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        // Whatever is neither exit nor enter counts as invest, so another button in AddEvent's
        // list needs its own branch here.
        if (go == _btnExit)
            ClosePopup(false);
        else if (go == _btnEnter.Object)
            Enter();
        else
            Invest();
    }

    void Enter()
    {
        // The area and its page are set before ScreenChange, so that they are in place once the
        // screen changes.
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        User.currentArerIndex = _data!.idx;
        User.currentAreaPageIndex = 1;
        Tables.ScreenChange = (int)ScType.Local;
    }

    void Invest()
    {
        _lbGift.Text = _data!.idx == User.Player.GetECityId()
            ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_WORLD_GIFT_HOME"), CommonUtil.ConvNumToStr(TaxForecast.OfProsperity(_userData!.ShareRate)))
            : L10N.GetLang("UI_WORLD_GIFT_TEXT");
        for (var i = 0; i < investTable.Length; i++)
        {
            var amount = investTable[i];
            // Each amount has its own price, worked out from the prosperity known when the popup
            // opens.
            var price = Tables.GetCities().CalculateInvestmentGold(_userData!.Prosperity, amount);
            _investPopup.SetupRadioButton(i,
                [L10N.GetLang($"UI_WORLD_GIFT{amount}"), $"+{amount} {L10N.GetLang("lb_ProsperityLabel")}", CommonUtil.ConvNumToStrOnlyComma(price)],
                GetCurrentRadioIndex);
            // The colour only marks a price above the player's coins; the option can still be
            // chosen.
            _investPopup._selectOptions[i]._cost.LabelColor = ColorTemplateConfig.Instance.Get(price > User.Player.GetCoin() ? "Bad" : "None");
        }
        _investPopup.PopupConfirmEvent += OnConfirmInvest;
        _investPopup.OpenPopup();
        // Starts with the gift chosen last, or with the first option if there was none.
        _investPopup._selectOptions[_currentInvest?.Idx ?? 0].IsChecked = true;
    }

    void GetCurrentRadioIndex(RadioButtonDefault option)
    {
        // An option that reports being unchecked must not replace the one that is checked.
        if (option.IsChecked)
            _currentInvest = option;
    }

    void OnConfirmInvest()
    {
        if (_currentInvest is { } gift && checkInvest())
            Server.SendCity.CsCityInvenstment(investTable[gift.Idx], _userData!.ECityID);
    }

    /// <summary>
    /// The count is looked at first: at three gifts a notice tells why nothing is sent. Below that,
    /// a running wait refuses silently, so 2 gifts and 40 seconds left give false without a notice.
    /// </summary>
    static bool checkInvest()
    {
        if (User.Player.GetInvestmentCount() < MostInvestments)
            return User.Player.GetInvestmentRemainTime() <= 0;
        Notice.Show("ERROR_70805");
        return false;
    }

    /// <summary>
    /// Shows the text that setLabel last put into _lbCharacter, so it follows the chosen city.
    /// </summary>
    void OnPressEvent(SceneObject go, bool press) => SimpleDescPopup.Press(go, press, _lbCharacter.Text);
}
