/*
 * Shows the caravan that the player has sent, or else the partner picked for a visit, with the
 * buttons that fit. PrepareOwn wires the buttons once; UpdateTab2 redraws everything from Sent and
 * _currentTrade. Sending, calling back and forcing only ask the server, and nothing here changes
 * the trade itself. WhyNoCaravan answers the question of eligibility for others, too.
 */
namespace Tamberlow.UI;

// The player's own caravan, or whom it could visit.
public sealed partial class TradeTab
{
    /// <summary>All about the other side, and the sentence where there is none.</summary>
    public SceneObject _currentTradeGroup = null!, _noPartner = null!;

    public CaravanRoad _road = null!;
    public Label _lbName = null!, _lbCity = null!, _lbProfit = null!;
    public UILabelPair _lbTradeSentLeft = new();
    public Sprite _sprGuildEmblem = null!, _sprGuildFrame = null!, _sprGuildBG = null!;
    public UILabelButton _btnForceTrade = null!, _btnCallBack = null!, _btnSend = null!, _btnMap = null!;
    public WatchAdsButton _btnAdForceTrade = null!;

    /// <summary>
    /// Null while no caravan of the player is out; the buttons and the confirmation popup go by
    /// this.
    /// </summary>
    static VoUdTradeDealer? Sent => Trade.GetSendDeler();

    /// <summary>The key of what keeps the player's caravan from somebody else, or nothing.</summary>
    public static string WhyNoCaravan(int level, int nation)
    {
        // The building and the unlocked feature are checked first, so a player without them gets
        // this reason whatever the state of his trade or the other's nation.
        if (User.Building.GetBuildingLevel((int)BuildingIdx.Trading) < 1 || !Tables.IsFeatureUnlocked(FeatureLevelLimit.TRADE, level))
            return "UI_LEFTMSG_CARAVAN_NOTELIGIBLE";
        return User.Trade.GetTradeState() switch
        {
            DaoUdTrade.UserTradeState.SEND => "ERROR_130004",
            DaoUdTrade.UserTradeState.IMPOSSIBLE => "UI_LEFTMSG_CARAVAN_END",
            _ => TradeRules.CanTrade(User.Player.GetECountryTypeID(), nation) ? "" : "ERROR_CARAVAN_UNWELCOME",
        };
    }

    /// <summary>
    /// Without a post the threshold is int.MaxValue, so in practice nothing can be sent.
    /// </summary>
    static bool CanSend => Trade.GetSendCount() >= (Post?.TraderCount ?? int.MaxValue);

    /// <summary>
    /// True stands for a watched advertisement; Force passes false after the player has agreed to
    /// the price.
    /// </summary>
    public void OnReward(AdReward reward) => Server.SendTrade.CsTradeForceTrade(true);

    public void OnWatchFailed(string error, bool noMoreAds) { }

    void PrepareOwn()
    {
        _btnForceTrade.Text = CommonUtil.ConvNumToStr(Tables.GetWorldConfig().ForcingTradePoint);
        _btnAdForceTrade.ChangeAd(AD_REWARD_ID.FORCE_TRADE, AdCondition, AdCondition);
        _btnForceTrade.Object.OnClick(_ => AskToForce());
        _btnCallBack.Object.OnClick(_ => Server.SendTrade.CsTradeSendCancel());
        _btnSend.Object.OnClick(_ => Send());
        _btnSend.Object.OnPress(OnPressSend);
        _btnMap.Object.OnClick(_ => LookForPartner());
    }

    static bool AdCondition() => Sent is not null && Trade.GetSendCount() > 0;

    void UpdateTab2()
    {
        var sent = Sent;
        // A caravan on its way takes precedence over a picked partner.
        var shown = Sent ?? _currentTrade;
        _lbTradeSentLeft.text = Count("lb_TradeSentLeft", Trade.GetSendCount(), Post?.SendTraderCount);
        _road.Show(Trade.GetReceiveTradeList().Count, sent?.OwnerTradeStateID);
        _currentTradeGroup.SetActive(shown is not null);
        _noPartner.SetActive(shown is null);
        foreach (var button in new[] { _btnForceTrade.Object, _btnAdForceTrade.Object, _btnCallBack.Object })
            button.SetActive(sent is not null);
        _btnAdForceTrade.UpdateAd();
        // Visible only with a partner and no caravan out; in that case the partner shown is
        // _currentTrade, which Send relies on.
        _btnSend.Object.SetActive(sent is null && shown is not null);
        _btnSend.Selected = CanSend;
        _btnMap.Object.SetActive(shown is null);
        if (shown is not null)
            ShowPartner(shown);
    }

    void ShowPartner(VoUdTradeDealer partner)
    {
        string[] facts =
        [
            $"{L10N.GetLang("lb_LevelLabel")} {partner.PlayerLevel}", L10N.GetLang(Tables.GetCity(partner.ECityID)?.Name), Label.Literal(partner.GuildName),
        ];
        _lbName.Text = Label.Literal(partner.playerNickname);
        // Empty facts are dropped, so a partner without a guild leaves no separator dangling at
        // the end.
        _lbCity.Text = string.Join("  ·  ", facts.Where(fact => fact.Length > 0));
        _lbProfit.Text = CommonUtil.ConvNumToStr(partner.TradeProfit);
        GuildEmblem.ShowOrNation(_sprGuildFrame, _sprGuildEmblem, _sprGuildBG, partner.GuildName.Length > 0,
            partner.GuildEmblem, partner.GuildMarkLevel, partner.ECountryID);
    }

    void Send()
    {
        // Selected mirrors CanSend as of the last UpdateTab2; a click on the unselected button
        // sends nothing.
        if (_btnSend.Selected)
            Server.SendTrade.CsTradeSend(_currentTrade!.OwnerPlayerID);
    }

    /// <summary>Says why no caravan can leave.</summary>
    void OnPressSend(SceneObject go, bool press)
    {
        // A press is explained only while the button is unselected, but every release is passed
        // on.
        if (!press || !_btnSend.Selected)
            SimpleDescPopup.Press(go, press, L10N.GetLang("UI_LEFTMSG_CARAVAN_END"));
    }

    /// <summary>Whoever lives among strangers finds his own nation on the world map.</summary>
    static void LookForPartner()
    {
        var player = User.Player;
        // Compares the player's nation with that of the city he lives in: if they can trade, the
        // local map opens, otherwise the world map. A city without a row counts as nation 0.
        VUIBottomLeft.GoTo(TradeRules.CanTrade(player.GetECountryTypeID(), Tables.GetCity(player.GetECityId())?.ECountryTypeID ?? 0)
            ? ScType.Local : ScType.World);
    }

    static void AskToForce()
    {
        if (Sent is not null)
            TradeConfirmPopup.Ask("UI_TRADE_FORCE", "UI_TRADE_FORCE_DESC", Offer, Tables.GetWorldConfig().ForcingTradePoint, Force);

        // The popup calls this on every frame, so its figures follow the caravan; once none is
        // out, null makes the popup vanish.
        static (int, int)? Offer() => Sent is { } sent ? (sent.TradeCount, sent.TradeProfit) : null;

        static void Force()
        {
            if (Sent is not null) // else the gate has opened by itself
                Server.SendTrade.CsTradeForceTrade(false);
        }
    }
}
