/*
 * Keeps the local picture of trade in step with the server: the caravan the player has sent and
 * those of guests. Each handler first changes the dealers in `User.Trade`, then calls
 * `UpdateTradeState`, and raises its events last, so that listeners find the dealers and the state
 * in agreement. Replies to an accepted trade also bring a new coin total, from which the profit is
 * taken before it is stored. The login snapshot uses `ConvertTrade` too.
 */
namespace Tamberlow.Net;

/// <summary>Caravans between players.</summary>
public sealed class NetReciveTrade : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["TRADE_INFO"] = ScTradeInfo,
        ["TRADE_SEND"] = ScTradeSend,
        ["TRADE_RECEIVE"] = ScTradeReceive,
        ["TRADE_SCANCEL"] = ScTradeSendCancel,
        ["TRADE_RCANCEL"] = ScTradeReceiveCancel,
        ["TRADE_RACCEPT"] = ScTradeReceiveAccept,
        ["TRADE_SACCEPT"] = ScTradeSendAccept,
        ["TRADE_FORCETRADE"] = ScTradeForceTrade,
        ["TRADE_RREFUSE"] = ScTradeReceiveRefuse,
        ["TRADE_SREFUSE"] = ScTradeSendRefuse,
    };

    static DaoUdTrade Trade => User.Trade;

    public static void ConvertTrade(TradingPost post)
    {
        // Writes into the object that `GetTrade` returns instead of setting a new one, so its
        // other fields keep their values.
        var trade = Trade.GetTrade();
        trade.BuildingLevel = post.Level;
        trade.ReceiveCount = post.GuestsLeft;
        trade.SendCount = post.CaravansLeft;
    }

    /// <summary>
    /// Fills in what a caravan may lack: no player becomes 0, no guild an empty name. A missing
    /// emblem becomes -1, which stays distinct from an emblem numbered 0.
    /// </summary>
    public static VoUdTradeDealer ConvertTradeDealer(CaravanState caravan) => new()
    {
        OwnerTradeStateID = caravan.Id, TradeProfit = caravan.Profit, TradeCount = caravan.Merchants,
        OwnerPlayerID = caravan.Player ?? 0, playerNickname = caravan.Name, PlayerLevel = caravan.Level,
        ECountryID = caravan.Nation, ECityID = caravan.City, PositionIndex = caravan.Place,
        GuildName = caravan.Guild ?? "", GuildEmblem = caravan.Emblem ?? -1, GuildMarkLevel = caravan.EmblemLevel ?? -1,
    };

    public void ScTradeInfo(NetObject data)
    {
        var trade = data.Read<TradeState>();
        ConvertTrade(trade.Post);
        // The reply lists all dealers afresh, so the old ones go first; otherwise those that have
        // left would linger.
        Trade.ForgetDealers();
        foreach (var guest in trade.Guests)
            Trade.AddReceiveDealer(ConvertTradeDealer(guest));
        if (trade.Own is { } own)
            Trade.AddSendDealer(ConvertTradeDealer(own));
        Trade.UpdateTradeState();
        Events.ScTradeInforAction();
    }

    public void ScTradeSend(NetObject data)
    {
        var caravan = ConvertTradeDealer(data.GetObject("T1").Read<CaravanState>());
        Trade.AddSendDealer(caravan);
        Trade.UpdateTradeState();
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_MSGBOX_CARAVAN"), CommonUtil.ConvNumToStr(caravan.TradeProfit)));
        // Sending raises the receive event as well, ahead of its own result event; both come after
        // the state is updated.
        Events.ScTradeReceiveAction();
        Events.ScTradeSendResultAction();
    }

    public void ScTradeReceive(NetObject data)
    {
        Trade.AddReceiveDealer(ConvertTradeDealer(data.GetObject("T1").Read<CaravanState>()));
        Trade.UpdateTradeState();
        Events.ScTradeReceiveAction();
    }

    public void ScTradeSendCancel(NetObject data)
    {
        Trade.DeleteSendDealer(data.GetDouble("T1"));
        Trade.UpdateTradeState();
        Events.ScTradeSendCancelAction();
    }

    public void ScTradeSendRefuse(NetObject data)
    {
        Trade.DeleteSendDealer(data.GetDouble("T1"));
        Trade.UpdateTradeState();
        Events.ScTradeSendRefuseAction();
    }

    public void ScTradeReceiveCancel(NetObject data)
    {
        Trade.DeleteReceiveDealer(data.GetDouble("T1"));
        Trade.UpdateTradeState();
        Events.ScTradeReceiveCancelAction();
    }

    public void ScTradeReceiveRefuse(NetObject data)
    {
        // Takes several IDs at once, unlike the cancel reply with its single one. An empty array
        // removes nobody, yet the event is still raised.
        Array.ForEach(data.GetDoubles("T1"), Trade.DeleteReceiveDealer);
        Trade.UpdateTradeState();
        Events.ScTradeReceiveRefuseAction();
    }

    public void ScTradeReceiveAccept(NetObject data)
    {
        var received = data.Read<GuestsReceived>();
        List<string> senders = [];
        foreach (var guest in received.Guests)
        {
            // The name must be read before the dealer is deleted below. A guest who is not known
            // here adds no name, but the deletion and the count still go ahead.
            if (Trade.GetReceiveTradeList(guest.Caravan) is { } dealer)
                senders.Add(dealer.playerNickname);
            Trade.DeleteReceiveDealer(guest.Caravan);
            Trade.UpdateReceiveCount(guest.GuestsLeft);
        }
        // The server tells the whole amount, so the profit is the difference to the stored one:
        // 5000 told and 4200 stored give 800. After `UpdateCoin` it would be 0.
        var coin = received.Coin - Player.GetCoin();
        Player.UpdateCoin(received.Coin);
        Trade.UpdateTradeState();
        Events.ScTradeReciveAcceptAction(coin, string.Join(", ", senders));
    }

    public void ScTradeForceTrade(NetObject data) => ScTradeSendAccept(data);

    public void ScTradeSendAccept(NetObject data)
    {
        var home = data.Read<CaravanHome>();
        // Gold is optional here; without it the stored amount stays.
        if (home.Gold is { } gold)
            Player.UpdatePoint(gold);
        // Read before the deletion, which would take the name away. With no sent dealer the name
        // is empty.
        var partner = Trade.GetSendDeler()?.playerNickname ?? "";
        Trade.DeleteSendDealer(home.Caravan);
        Trade.UpdateSendCount(home.CaravansLeft);
        var coin = home.Coin - Player.GetCoin();
        Player.UpdateCoin(home.Coin);
        Trade.UpdateTradeState();
        Events.ScTradeSendAcceptAction(coin, partner);
    }
}
