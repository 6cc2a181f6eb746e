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

    public static void ConvertTrade(NetObject data)
    {
        var trade = Trade.GetTrade();
        (trade.BuildingLevel, trade.ReceiveCount, trade.SendCount) = (data.GetInt("T1"), data.GetInt("T2"), data.GetInt("T3"));
    }

    public static VoUdTradeDealer ConvertTradeDealer(NetObject data)
    {
        var hasGuild = data.Has("T10");
        return new VoUdTradeDealer
        {
            OwnerTradeStateID = data.GetDouble("T1"),
            playerNickname = data.GetText("T2"),
            PlayerLevel = data.GetInt("T3"),
            ECityID = data.GetInt("T4"),
            PositionIndex = data.GetInt("T5"),
            TradeProfit = data.GetInt("T6"),
            TradeCount = data.GetInt("T7"),
            OwnerPlayerID = data.Has("T8") ? data.GetDouble("T8") : 0,
            ECountryID = data.GetInt("T9"),
            GuildName = hasGuild ? data.GetText("T10") : "",
            GuildEmblem = hasGuild ? data.GetInt("T11") : -1,
            GuildMarkLevel = hasGuild ? data.GetInt("T12") : -1,
        };
    }

    public void ScTradeInfo(NetObject data)
    {
        ConvertTrade(data.GetObject("T1"));
        Trade.ForgetDealers();
        foreach (var dealer in data.GetArray("T2").Objects)
            Trade.AddReceiveDealer(ConvertTradeDealer(dealer));
        if (data.Has("T3"))
            Trade.AddSendDealer(ConvertTradeDealer(data.GetObject("T3")));
        Trade.UpdateTradeState();
        Events.ScTradeInforAction();
    }

    public void ScTradeSend(NetObject data)
    {
        var caravan = ConvertTradeDealer(data.GetObject("T1"));
        Trade.AddSendDealer(caravan);
        Trade.UpdateTradeState();
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_MSGBOX_CARAVAN"), CommonUtil.ConvNumToStr(caravan.TradeProfit)));
        Events.ScTradeReceiveAction();
        Events.ScTradeSendResultAction();
    }

    public void ScTradeReceive(NetObject data)
    {
        Trade.AddReceiveDealer(ConvertTradeDealer(data.GetObject("T1")));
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
        Array.ForEach(data.GetDoubles("T1"), Trade.DeleteReceiveDealer);
        Trade.UpdateTradeState();
        Events.ScTradeReceiveRefuseAction();
    }

    public void ScTradeReceiveAccept(NetObject data)
    {
        List<string> senders = [];
        foreach (var accepted in data.GetArray("T1").Objects)
        {
            var id = accepted.GetDouble("S1");
            if (Trade.GetReceiveTradeList(id) is { } dealer)
                senders.Add(dealer.playerNickname);
            Trade.DeleteReceiveDealer(id);
            Trade.UpdateReceiveCount(accepted.GetInt("S2"));
        }
        var coin = data.GetInt("T2") - Player.GetCoin();
        Player.UpdateCoin(data.GetInt("T2"));
        Trade.UpdateTradeState();
        Events.ScTradeReciveAcceptAction(coin, string.Join(", ", senders));
    }

    public void ScTradeForceTrade(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("T4"));
        ScTradeSendAccept(data);
    }

    public void ScTradeSendAccept(NetObject data)
    {
        var partner = Trade.GetSendDeler()?.playerNickname ?? "";
        Trade.DeleteSendDealer(data.GetDouble("T1"));
        Trade.UpdateSendCount(data.GetInt("T2"));
        var coin = data.GetInt("T3") - Player.GetCoin();
        Player.UpdateCoin(data.GetInt("T3"));
        Trade.UpdateTradeState();
        Events.ScTradeSendAcceptAction(coin, partner);
    }
}
