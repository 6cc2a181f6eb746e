/*
 * Shows who waits at the trading post's gate and sends the player's answers to the server. A click
 * changes no trade by itself: Answer, AskToAcceptAll and RejectAll send requests, and the server's
 * events lead back to OnResultTradeInfo, which redraws the page from User.Trade. _currentTrade is
 * the guest chosen in the list; the click handler sets it, Answer clears it, and the redraw looks
 * it up afresh. OnCreated ties the buttons and events to their handlers, and OnFirstFrame asks for
 * the first data.
 */
namespace Tamberlow.UI;

/// <summary>The trading post's page of caravans: one's own on the road, and below it whoever waits at the gate.</summary>
public sealed partial class TradeTab : BaseTab, IAdsRewardHandler
{
    const string Badge = "UI_MENU_Trading";

    static TradeTab? _instance;

    public FirstReply _reply = null!;

    /// <summary>Those at the gate, and the sentence where there is nobody.</summary>
    public DragListTab _list = null!;
    public SceneObject _nobody = null!;
    public Label _lbTradeLeft = null!;
    public UILabelButton _btnAcceptAll = null!, _btnRejectAll = null!;

    /// <summary>Who was chosen at the gate.</summary>
    VoUdTradeDealer? _currentTrade;

    public static TradeTab? Instance => _instance.OrNull();

    static DaoUdTrade Trade => User.Trade;

    static VoGdTrade? Post => Tables.GetTrade(Trade.GetTrade().BuildingLevel);

    public override void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        var row = go.GetAbove<VBtnTradeTab>()!;
        // The requests take an array, so a single guest goes as an array of one and the same call
        // also serves the whole gate.
        double[] chosen = [row.Info!.OwnerTradeStateID];
        if (go == row.AcceptButton)
            Answer(Server.SendTrade.CsTradeReceiveAccept, chosen);
        else if (go == row.RejectButton)
            Answer(Server.SendTrade.CsTradeReceiveRefuse, chosen);
        else
        {
            // A click on the row beside its two buttons chooses the guest and sends nothing.
            _list.Select(row);
            _currentTrade = row.Info;
            UpdateTab2();
        }
    }

    /// <summary>A higher post has more merchants, and more jars bring more coin.</summary>
    public override void OnBuildingLevelUp(int buildingIndex)
    {
        if ((BuildingIdx)buildingIndex is BuildingIdx.Trading or BuildingIdx.Pottery)
            Server.SendTrade.CsTradeInfo();
    }

    protected override void OnCreated()
    {
        _instance = this;
        _btnAcceptAll.Object.OnClick(_ => AskToAcceptAll());
        _btnRejectAll.Object.OnClick(_ => RejectAll());
        foreach (var button in new[] { _btnAcceptAll, _btnRejectAll })
            button.TellWhyNot("lb_TradeNobody");
        PrepareOwn();
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.DailyResetEvent, Server.SendTrade.CsTradeInfo);
        this.Hear(GuildEventDispatcher.GetInstance().HelpChangedEvent, Server.SendTrade.CsTradeInfo);
        this.Hear(events.ScTradeInfor, OnResultTradeInfo);
        this.Hear(events.ScTradeReceive, OnResultTradeInfo);
        this.Hear(events.ScTradeSendCancel, OnResultTradeInfo);
        this.Hear(events.ScTradeReceiveRefuse, OnResultTradeInfo);
        this.Hear(events.ScTradeForceTrade, OnResultTradeInfo);
        this.Hear(events.ScTradeSendAccept, OnResultTradeSuccessful);
        this.Hear(events.ScTradeReceiveAccept, OnResultTradeSuccessful);
        this.Hear(events.ScTradeSendRefuse, () => Tell("UI_TRADE_REFUSE"));
        this.Hear(events.ScTradeReceiveCancel, () => Tell("UI_TRADE_CANCLE"));
    }

    protected override void OnFirstFrame() => _reply.Ask(Server.SendTrade.CsTradeInfo);

    void OnResultTradeInfo()
    {
        // Most answers of the server end here, whatever was asked, so this must be able to run at
        // any time and more than once.
        _reply.Show(isThereAnything: true);
        // The guest is looked up again by his id; if he is not found, the last known one stays
        // chosen.
        if (_currentTrade is { } chosen) // may bring more than when he was chosen
            _currentTrade = Trade.GetReceiveTradeList(chosen.OwnerTradeStateID) ?? chosen;
        UpdateTab1();
        UpdateTab2();
        Server.SendPlayer.CsBuildingUiNotification(Badge);
    }

    /// <summary>
    /// The coin and the name belong to the event's signature; the redraw does not need them.
    /// </summary>
    void OnResultTradeSuccessful(int coin, string player) => OnResultTradeInfo();

    void Tell(string news)
    {
        Notice.Show(news);
        OnResultTradeInfo();
    }

    /// <summary>Shows who waits at the gate.</summary>
    void UpdateTab1()
    {
        var guests = Trade.GetReceiveTradeList();
        // Without a table row for the post's level, Post is null and Count shows 0 as the most.
        _lbTradeLeft.Text = Count("lb_TradeLeft", Trade.GetTrade().ReceiveCount, Post?.ReceiveTraderCount);
        _list.ShowAll(guests, "DraggableBox_TradeList", "Trade", this);
        _nobody.SetActive(guests.Count == 0);
        _btnAcceptAll.Selected = _btnRejectAll.Selected = guests.Count > 0;
    }

    void Answer(Action<double[]> request, double[] trades)
    {
        // The choice must go before the answer comes, or OnResultTradeInfo would keep an answered
        // guest chosen.
        _currentTrade = null;
        _list.Select(null);
        request(trades);
    }

    /// <summary>The best deals first, as far as the merchants go; the last one stays free for a choice of the player's own.</summary>
    void AskToAcceptAll()
    {
        // UpdateTab1 sets Selected while somebody waits, so it tells here whether there is anyone
        // to ask about.
        if (!_btnAcceptAll.Selected)
            return;
        var taken = new List<VoUdTradeDealer>();
        var merchants = 0;
        // Sorted by profit per merchant: 500 for 3 merchants (about 167) comes before 300 for 2
        // (150). The cast keeps whole-number division from making near deals equal.
        foreach (var guest in Trade.GetReceiveTradeList().OrderByDescending(guest => (float)guest.TradeProfit / guest.TradeCount))
        {
            // Equality stops too, which keeps one merchant free. With 5 free and guests needing 2,
            // 2 and 1, the first two are taken, and 4 + 1 >= 5 ends the loop. Later guests who
            // need fewer are not tried.
            if (merchants + guest.TradeCount >= Trade.GetTrade().ReceiveCount)
                break;
            merchants += guest.TradeCount;
            taken.Add(guest);
        }
        if (taken.Count == 0)
        {
            // Nobody is taken even with merchants free if the best guest needs all of them or
            // more: with 1 free and 1 needed, 0 + 1 >= 1 stops at once.
            Notice.Show(Trade.GetTrade().ReceiveCount > 0 ? "UI_TRADE_CHOOSE" : "ERROR_NO_MERCHANT_FREE");
            return;
        }
        // GetOffer replaces the same captured list that the confirming call reads, so the ids sent
        // are those of the last offer worked out. It gives null when none of them waits any more.
        TradeConfirmPopup.Ask("UI_TRADE_LET_IN", "UI_TRADE_BEST_FIRST", GetOffer, 0,
            () => Server.SendTrade.CsTradeReceiveAccept([.. taken.Select(guest => guest.OwnerTradeStateID)]));

        (int, int)? GetOffer()
        {
            // One may be called back meanwhile, or bring more.
            taken = [.. taken.Select(guest => Trade.GetReceiveTradeList(guest.OwnerTradeStateID)).OfType<VoUdTradeDealer>()];
            return taken.Count > 0 ? (taken.Sum(guest => guest.TradeCount), taken.Sum(guest => guest.TradeProfit)) : null;
        }
    }

    void RejectAll()
    {
        // Unlike letting all in, this asks no question and takes the guests as they stand at the
        // click.
        if (_btnRejectAll.Selected)
            Server.SendTrade.CsTradeReceiveRefuse([.. Trade.GetReceiveTradeList().Select(guest => guest.OwnerTradeStateID)]);
    }

    static string Count(string key, int left, int? most) =>
        CommonUtil.ConvTagMsg(L10N.GetLang(key), CommonUtil.ConvNumToStr(left), CommonUtil.ConvNumToStr(most ?? 0));
}
