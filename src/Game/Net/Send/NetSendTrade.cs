/*
 * Sends the trade commands; accepting and refusing take an array, so one call can answer several
 * trades.
 */
namespace Tamberlow.Net;

public sealed class NetSendTrade : NetSendBase
{
    public void CsTradeInfo() => Send("Trade.INFO");
    public void CsTradeSend(double ownerplayerid) => Send("Trade.SEND", ownerplayerid);
    public void CsTradeSendCancel() => Send("Trade.SCANCEL");

    public void CsTradeReceiveAccept(double[]? ownertradestateids)
    {
        // Null sends nothing, while an empty array still goes out.
        if (ownertradestateids is not null)
            Send("Trade.RACCEPT", ownertradestateids);
    }

    public void CsTradeReceiveRefuse(double[]? ownertradestateids)
    {
        // Same rule as for accepting.
        if (ownertradestateids is not null)
            Send("Trade.RREFUSE", ownertradestateids);
    }

    public void CsTradeForceTrade(bool watchAd) => Send("Trade.FORCETRADE", watchAd);
}
