/*
 * Decides which actions the popup offers for the city in _data and carries them out. The WhyNo
 * methods are the single source of the rules: each returns the key of the first reason against an
 * action, or an empty text where it is allowed. setButton turns that into the Selected state of
 * the buttons, from which the prices, gains and odds below them follow. OnClickEvent acts on
 * selected buttons only, while OnPressEvent explains the others. Whatever changes _data, _type or
 * _spTime must be followed by setButton, or the buttons show the old state.
 */
namespace Tamberlow.UI;

// What the player can do with the city: trade, conquer, attack, or give the own one some peace.
public sealed partial class VAreaPopup
{
    /// <summary>Whoever is so many levels smaller is no worthy enemy.</summary>
    const int UnworthyLevels = 10;

    /// <summary>
    /// Named because ShowOdds compares the reasons with them.
    /// </summary>
    const string WinterRest = "ERROR_240502", NoMoreToday = "ERROR_CONQUESTS_TODAY";

    public UILabelButtonPair _btnAffiliate = new(), _btnConquer = new(), _btnTrade = new();

    /// <summary>
    /// Below the words on their buttons: what a caravan would bring, and a vassal in a day; the marching order that an attack or a
    /// rising takes.
    /// </summary>
    public HelperLabelWithIcon[] _caravanGain = [], _tribute = [], _attackOrder = [];
    public UILabelButton _btnTruce = null!, _btnAttack = null!, _btnArmistice = null!;
    public ArmisticePopup _armisticePopup = null!;
    public SwitchGroupSimple _btnGroups = new();

    /// <summary>Only neighbours can be conquered, of whatever nation they are.</summary>
    bool IsNeighbour => _type is AreaPopupType.ENEMY_CITY_TYPE_3 or AreaPopupType.ALLY_CITY_TYPE_SAMECITY;

    /// <summary>The player pays tribute to this city, and can rise against it whatever the title allows.</summary>
    bool IsMyLord => _data is { } data && User.Occupation.IsLord(data.OwnerPlayerID);

    /// <summary>
    /// False as long as no occupation data is there.
    /// </summary>
    bool IsMyVassal =>
        _data is { } data && User.Occupation.GetPlayerOccupation()?._listLiegePlayer.Exists(liege => liege.OwnerPlayerID == data.OwnerPlayerID) == true;

    /// <summary>
    /// Holding 2 vassals with a title for 3 gives true, 3 of 3 false. Without a title the
    /// comparison with null is false.
    /// </summary>
    static bool CanRuleMore => (User.Occupation.GetPlayerOccupation()?._listLiegePlayer.Count ?? 0) < User.Player.GetPlayerTitle()?.PartsCityCount;

    void setButton()
    {
        if (_data is not { } data)
            return;
        var isMine = _type == AreaPopupType.OWNER_CITY;
        // While protection lasts, a group of its own replaces the usual buttons; null clears odds,
        // winter note and conquests alike.
        if (_spTime > 0)
        {
            _btnGroups.Select(isMine ? "GracePeriodGroup_Player" : "GracePeriodGroup");
            ShowOdds(null);
            return;
        }
        _btnAffiliate.SetActive(IsMyVassal || (isMine && Tables.IsFeatureUnlocked(FeatureLevelLimit.AFFILIATE)));
        // A vassal is already conquered, so the button gives way to the affiliate one.
        _btnConquer.SetActive(IsNeighbour && !IsMyVassal);
        _btnArmistice.Object.SetActive(Tables.IsFeatureUnlocked(FeatureLevelLimit.ARMISTICE));
        _btnGroups.Select(isMine ? "btnMyCity" : IsEnemy ? "btnOtherCity" : "btnFriendlyCity");
        // Selected stands for "allowed" here. A refused button stays visible so that pressing it
        // can tell the reason. These two states must be set before ShowOdds and ShowBelow, which
        // depend on them.
        _btnAttack.Selected = WhyNoAttack().Length == 0;
        _btnConquer.Selected = WhyNoConquest().Length == 0;
        foreach (var button in _btnConquer.btns)
            button.Text = L10N.GetLang(IsMyLord ? "UI_AREA_RISE" : "UI_AREA_CONQUER");
        ShowOdds(data);
        ShowBelow([_btnAttack], _attackOrder, _btnAttack.Selected ? PriceOf(Check.Attack) : null, AllResourceType.MilitaryCommand);
        _btnTrade.Selected = WhyNoTrade().Length == 0;
        ShowBelow(_btnTrade.btns, _caravanGain, _btnTrade.Selected ? data.Caravan : null, "+{1}");
        // Rising against a lord costs marching orders, so the price is told; conquering promises
        // tribute, so the gain is told, and the price stands in ShowConquests.
        if (IsMyLord)
            ShowBelow(_btnConquer.btns, _tribute, _btnConquer.Selected ? PriceOf(Check.Conquest) : null, AllResourceType.MilitaryCommand);
        else
            ShowBelow(_btnConquer.btns, _tribute, _btnConquer.Selected ? data.Tribute : null, L10N.GetLang("UI_AREA_TRIBUTE"));
    }

    static string PriceOf(int march) => Check.PriceOfMarch(march, "lb_Free");

    static void ShowBelow(IEnumerable<UILabelButton> buttons, HelperLabelWithIcon[] labels, int? gain, string text)
    {
        const int LongNumber = 100_000;
        // A null gain stays null, which makes the other overload hide the label.
        var words = gain is null ? null : CommonUtil.ConvTagMsg(text, CommonUtil.ConvNumToStr1(gain.Value, LongNumber, false));
        ShowBelow(buttons, labels, words, AllResourceType.Coin);
    }

    /// <summary>Words on buttons stand in the middle, unless something is told below them.</summary>
    static void ShowBelow(IEnumerable<UILabelButton> buttons, HelperLabelWithIcon[] labels, string? text, AllResourceType kind)
    {
        const float Middle = 3, Upper = 24;
        // Pairs by position and stops at the shorter list, so the labels must stand in the order
        // of the buttons; a button without a label is not moved.
        foreach (var (button, label) in buttons.Zip(labels))
        {
            label.Object.SetActive(text is not null);
            label.Setup(text ?? "", kind);
            button._lbText!.Object.MoveTo(y: text is null ? Middle : Upper);
        }
    }

    void ShowOdds(VoUdOccupation? data)
    {
        // Odds are told only if at least one kind of fight is allowed.
        var odds = _btnAttack.Selected || _btnConquer.Selected ? data?.Odds : null;
        _odds.Object.SetActive(odds is not null);
        _odds.Show(data?.Defenders ?? 0, odds);
        ShowLordOdds(_btnConquer.Selected ? data?.ConquestOdds : null);
        _winter.SetActive(data is not null && (WhyNoAttack() == WinterRest || WhyNoConquest() == WinterRest));
        // The pattern takes in both texts: the city is not the lord's, and the reason is either
        // none or NoMoreToday. So a count of 0 is still shown when it is the obstacle, while other
        // reasons hide the line.
        var conquests = !IsMyLord && WhyNoConquest() is "" or NoMoreToday ? data?.Conquests : null;
        ShowConquests(conquests);
    }

    /// <summary>Who rises up against a lord meets him at his own gate, whoever protects it from attacks.</summary>
    void ShowLordOdds(int? odds)
    {
        // The odds take the place of the lord's row, so exactly one of the two is visible.
        _lordOdds.Object.SetActive(odds is not null);
        _lordOdds.Show(IsMyLord ? _txtTitle.Text : _lbMaster.Text, odds);
        _lordRow.SetActive(odds is null);
    }

    /// <summary>What the next conquest takes, and how many there can be.</summary>
    void ShowConquests(int? left)
    {
        _conquests.Object.SetActive(left is not null);
        var text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_AREA_CONQUESTS"), left);
        // With 2 left, the price and the count stand together beside the marching order icon; with
        // 0 the count stands alone, as there is nothing to pay for. Null also lands in the other
        // branch, but its label is hidden.
        if (left > 0)
            _conquests.Setup($"{PriceOf(Check.Conquest)}  ·  {text}", AllResourceType.MilitaryCommand);
        else
            _conquests.Setup(text, "");
    }

    void OnClickEvent(SceneObject go)
    {
        // Clicks inside the armistice popup are left to its own handler.
        if (_data is not { } data || go.GetAbove<ArmisticePopup>() is not null)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        // Buttons are told apart by the names of their scene objects, so renaming one there
        // silently cuts it off here.
        switch (go.Name)
        {
            case "CloseBtn":
                ClosePopup(false);
                break;
            case "btnAffiliate":
                ShowVassals();
                break;
            case "btnTruce":
                OfferArmistice(data);
                break;
            case "btnTrade" when _btnTrade.Selected:
                Server.SendTrade.CsTradeSend(data.OwnerPlayerID);
                break;
            case "VBtnMail":
                UIEventDispatcher.GetInstance().OnShowSendMailPopupAction(data.NickName, "", "");
                break;
            case "btnCancelGrace":
                var rest = GameTime.GetStrTime_hms(_spTime, true, true, true).TrimStart();
                Notice.AskText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_END_PROTECT_WARNING"), rest), OnConfirmEndArmistice);
                break;
            // The order matters: checkConquer shows a notice when it refuses, so it is asked only
            // once the button is known to be allowed.
            case "btnConquer" when _btnConquer.Selected && checkConquer(data._lordPlayer):
                Fight(Check.Conquest, data);
                break;
            // Must stand before the plain attack case, which would catch it too. At level 30 a
            // city of level 20 brings the question (30 >= 20 + 10), one of level 21 does not.
            case "btnAttack" when _btnAttack.Selected && User.Player.GetLevel() >= data.Level + UnworthyLevels:
                Notice.AskText(L10N.GetLang("UI_MSG_PVPTARGET_LEVELLOW"), () => CheckFameTime(data));
                break;
            case "btnAttack" when _btnAttack.Selected:
                CheckFameTime(data);
                break;
        }
    }

    void OnPressEvent(SceneObject go, bool press)
    {
        var reason = go.Name switch
        {
            "btnTrade" when !_btnTrade.Selected => WhyNoTrade(),
            "btnConquer" when !_btnConquer.Selected => WhyNoConquest(),
            "btnAttack" when !_btnAttack.Selected => WhyNoAttack(),
            _ => "",
        };
        // A release is passed on in any case, so that a description opened by the press can go
        // away; a press only when there is a reason to tell.
        if (!press || reason.Length > 0)
            SimpleDescPopup.Press(go, press, Explain(reason));
    }

    /// <summary>
    /// Who rules too small a city, or has chosen one, also reads how large it must be, and whose caravan is refused, which nation
    /// is his own.
    /// </summary>
    static string Explain(string reason) => reason switch
    {
        "" => "",
        "ERROR_ATTACK_TOO_EARLY" => $"{L10N.GetLang(reason)}\n{OpensAt(FeatureLevelLimit.ATTACK)}",
        "ERROR_240507" or "ERROR_240508" when !Tables.IsFeatureUnlocked(FeatureLevelLimit.CONQUER) =>
            $"{L10N.GetLang(reason)}\n{OpensAt(FeatureLevelLimit.CONQUER)}",
        "ERROR_240508" => $"{L10N.GetLang(reason)}\nLv.{Tables.GetFeatureUnlockLevel(FeatureLevelLimit.CONQUER)}+",
        "ERROR_CARAVAN_UNWELCOME" =>
            $"{L10N.GetLang(reason)}\n{CommonUtil.WithColon(L10N.GetLang("UI_GENERAL_FACTION"), L10N.GetCountryName(User.Player.GetECountryTypeID()))}",
        _ => L10N.GetLang(reason),
    };

    static string OpensAt(FeatureLevelLimit feature) =>
        CommonUtil.ConvTagMsg(L10N.GetLang("UI_MESSAGE_UNLOCK"), L10N.GetLang("UI_GENERAL_USER"), Tables.GetFeatureUnlockLevel(feature));

    string WhyNoTrade() => _data is { } data ? TradeTab.WhyNoCaravan(data.Level, data.ECountryTypeID) : "";

    /// <summary>
    /// The order decides which reason is told when several hold. The last two tests differ in whose
    /// level counts: the first names no level, the second passes the city's, with 0 for a missing
    /// city.
    /// </summary>
    string WhyNoAttack() =>
        !IsEnemy ? "ERROR_240504"
        : User.Player.IsWinter ? WinterRest
        : _spTime > 0 ? "ERROR_240404"
        : !Tables.IsFeatureUnlocked(FeatureLevelLimit.ATTACK) ? "ERROR_ATTACK_TOO_EARLY"
        : !Tables.IsFeatureUnlocked(FeatureLevelLimit.ATTACK, _data?.Level ?? 0) ? "ERROR_ATTACK_TOO_SMALL" : "";

    /// <summary>Why the player cannot make this city his vassal, or free himself if it is his lord's; nothing where he can.</summary>
    string WhyNoConquest() =>
        _type == AreaPopupType.ALLY_CITY_TYPE_OTHERCITY ? "ERROR_240504"
        : !IsNeighbour ? "ERROR_CONQUEST_TOO_FAR"
        : IsMyVassal ? "ERROR_240506"
        : IsMyLord && !User.Player.IsWinter ? ""
        : !Tables.IsFeatureUnlocked(FeatureLevelLimit.CONQUER, _data?.Level ?? 0) ? "ERROR_240508"
        : !Tables.IsFeatureUnlocked(FeatureLevelLimit.CONQUER) ? "ERROR_240507"
        : User.Player.IsWinter ? WinterRest
        : !CanRuleMore ? "ERROR_240505"
        : _data?.Conquests is 0 ? NoMoreToday : "";

    void ShowVassals()
    {
        // This popup closes before the screen changes to the city, where the vassals are listed in
        // the city hall's popup.
        ClosePopup(false);
        Tables.ScreenChange = (int)ScType.City;
        VMLargePopup.Instance?.OpenLargePopup((int)BuildingIdx.Cityhall, "UI_GENERAL_AFFILIATE", false, "");
    }

    void OfferArmistice(VoUdOccupation data)
    {
        if (data.HaveUsedProtectToday)
            Notice.Show("ERROR_AREA_TODAYS_PROTECTION");
        else
            _armisticePopup.Offer();
    }

    void OnConfirmEndArmistice()
    {
        Server.SendPlayer.CsEndSuspension();
        // Does not wait for the server: with the time at 0, setButton leaves the protection group
        // at once.
        _spTime = 0;
        setButton();
    }

    static bool checkConquer(VoUdOccupationPlayer? lord)
    {
        // Refuses a city whose lord is the player himself, recognised by nickname; a city without
        // a lord passes.
        if (lord is null || lord.NickName != User.Player.GetNickName())
            return true;
        Notice.Show("UI_MSGBOX_BUTTON_NONE_CONQUEST");
        return false;
    }

    /// <summary>A second attack within a short time brings no fame.</summary>
    static void CheckFameTime(VoUdOccupation data)
    {
        // The time left until fame is available again. Nothing left starts the fight at once; 150
        // seconds are told as 2 minutes, and 20 seconds as 1 rather than 0.
        var wait = GameTime.ConvertJavaMiliSecondToDateTimeUTC(data.timeFameAvailable) - Clock.UtcNow;
        if (wait <= TimeSpan.Zero)
            Fight(Check.Attack, data);
        else
            Notice.AskText(CommonUtil.ConvTagMsg(L10N.GetLang("MSG_PVP_WARNING_NOFAME_COOLDOWN"), Math.Max((int)wait.TotalMinutes, 1)),
                () => Fight(Check.Attack, data));
    }

    static void Fight(int kind, VoUdOccupation data)
    {
        // A conquest takes its own odds if there are any and else the attack's; an attack takes
        // data.Odds. They are stored before the check below is started.
        User.BattleInfo.Odds = (kind == Check.Conquest ? data.ConquestOdds : null) ?? data.Odds;
        Check.GetInstance().CheckBattleTimeAcc(kind, data.OwnerPlayerID, null, -1, false);
    }
}
