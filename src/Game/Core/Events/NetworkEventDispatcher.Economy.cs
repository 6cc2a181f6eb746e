namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Tax, promotion, donation and public bath

    public delegate void UpdateReciveTaxEventDelegate();
    public event UpdateReciveTaxEventDelegate? UpdateReciveTaxEvent;
    public void UpdateReciveTaxAction() => UpdateReciveTaxEvent?.Invoke();

    public delegate void ReciveTaxDataComplateDelegate();
    public event ReciveTaxDataComplateDelegate? ReciveTaxDataComplateEvent;
    public void ReciveTaxDataComplateAction() => ReciveTaxDataComplateEvent?.Invoke();

    public delegate void TaxEventResultDelegate();
    public event TaxEventResultDelegate? TaxEventResultEvent;
    public void TaxEventResultAction() => TaxEventResultEvent?.Invoke();

    public delegate void ScPromotioinInfoDelegate();
    public event ScPromotioinInfoDelegate? ScPromotioinInfoEvent;
    public void ScPromotioinInfoAction() => ScPromotioinInfoEvent?.Invoke();

    public delegate void ScReceivePayDelegate();
    public event ScReceivePayDelegate? ScReceivePayEvent;
    public void ScReceivePayAction() => ScReceivePayEvent?.Invoke();

    public delegate void ScDonationDelegate();
    public event ScDonationDelegate? ScDonationEvent;
    public void ScDonationAction() => ScDonationEvent?.Invoke();

    public delegate void UpdateDonationRemainTimeDelegate();
    public event UpdateDonationRemainTimeDelegate? UpdateDonationRemainTimeEvent;
    public void UpdateDonationRemaintTimeAction() => UpdateDonationRemainTimeEvent?.Invoke();

    public delegate void ResetDonationBtnDelegate();
    public event ResetDonationBtnDelegate? ResetDonationBtnEvent;
    public void ResetDonationBtnAction() => ResetDonationBtnEvent?.Invoke();

    public delegate void ScBuyPublicOpinion();
    public event ScBuyPublicOpinion? ScBuyPublicOpinionEvent;
    public void ScBuyPublicOpinionAction() => ScBuyPublicOpinionEvent?.Invoke();

    // Market and dispatch

    public delegate void ScMarketBuyFoodDelegate();
    public event ScMarketBuyFoodDelegate? ScMarketBuyFoodEvent;
    public void ScMarketBuyFoodAction() => ScMarketBuyFoodEvent?.Invoke();

    public delegate void ScMarketSellFoodDelegate();
    public event ScMarketSellFoodDelegate? ScMarketSellFoodEvent;
    public void ScMarketSellFoodAction() => ScMarketSellFoodEvent?.Invoke();

    public delegate void ScMarketBlackDelegate();
    public event ScMarketBlackDelegate? ScMarketBlackEvent;
    public void ScMarketBlackAction() => ScMarketBlackEvent?.Invoke();

    public delegate void ScMarketBlackSellDelegate();
    public event ScMarketBlackSellDelegate? ScMarketBlackSellEvent;
    public void ScMarketBlackSellAction() => ScMarketBlackSellEvent?.Invoke();

    public delegate void ScMarketInfoDelegate();
    public event ScMarketInfoDelegate? ScMarketInfoEvent;
    public void ScMarketInfoAction() => ScMarketInfoEvent?.Invoke();

    public delegate void ScMarketExchangeResource();
    public event ScMarketExchangeResource? ScMarketExchangeResourceEvent;
    public void ScMarketExchangeResourceAction() => ScMarketExchangeResourceEvent?.Invoke();

    public delegate void ScDispatchInfoDelegate();
    public event ScDispatchInfoDelegate? ScDispatchInfoEvent;
    public void ScDispatchInfoAction() => ScDispatchInfoEvent?.Invoke();

    /// <summary>The last item received, or none.</summary>
    public delegate void ScDispatchStartDelegate(VoUdItem? obj);
    public event ScDispatchStartDelegate? ScDispatchStartEvent;
    public void ScDispatchStartAction(VoUdItem? obj) => ScDispatchStartEvent?.Invoke(obj);

    public delegate void ScDispatchSellDelegate();
    public event ScDispatchSellDelegate? ScDispatchSellEvent;
    public void ScDispatchSellAction() => ScDispatchSellEvent?.Invoke();

    public delegate void ScDispatchInitDelegate();
    public event ScDispatchInitDelegate? ScDispatchInitEvent;
    public void ScDispatchInitAction() => ScDispatchInitEvent?.Invoke();

    // Trade

    public delegate void ScTradeSendResultDelegate();
    public event ScTradeSendResultDelegate? ScTradeSendResult;
    public void ScTradeSendResultAction() => ScTradeSendResult?.Invoke();

    public delegate void ScTradeInforDelegate();
    public event ScTradeInforDelegate? ScTradeInfor;
    public void ScTradeInforAction() => ScTradeInfor?.Invoke();

    public delegate void ScTradeSendCancelDelegate();
    public event ScTradeSendCancelDelegate? ScTradeSendCancel;
    public void ScTradeSendCancelAction() => ScTradeSendCancel?.Invoke();

    public delegate void ScTradeForceTradeDelegate();
    public event ScTradeForceTradeDelegate? ScTradeForceTrade;
    public void ScTradeForceTradeAction() => ScTradeForceTrade?.Invoke();

    public delegate void ScTradeReceiveCancelDelegate();
    public event ScTradeReceiveCancelDelegate? ScTradeReceiveCancel;
    public void ScTradeReceiveCancelAction() => ScTradeReceiveCancel?.Invoke();

    /// <summary><c>coin</c> is what the trade brought, <c>player</c> everyone traded with.</summary>
    public delegate void ScTradeReceiveAcceptDelegate(int coin, string player);
    public event ScTradeReceiveAcceptDelegate? ScTradeReceiveAccept;
    public void ScTradeReciveAcceptAction(int coin, string player) => ScTradeReceiveAccept?.Invoke(coin, player);

    public delegate void ScTradeReceiveDelegate();
    public event ScTradeReceiveDelegate? ScTradeReceive;
    public void ScTradeReceiveAction() => ScTradeReceive?.Invoke();

    /// <summary><c>coin</c> is what the trade brought, <c>player</c> the partner.</summary>
    public delegate void ScTradeSendAcceptDelegate(int coin, string player);
    public event ScTradeSendAcceptDelegate? ScTradeSendAccept;
    public void ScTradeSendAcceptAction(int coin, string player) => ScTradeSendAccept?.Invoke(coin, player);

    public delegate void ScTradeReceiveRefuseDelegate();
    public event ScTradeReceiveRefuseDelegate? ScTradeReceiveRefuse;
    public void ScTradeReceiveRefuseAction() => ScTradeReceiveRefuse?.Invoke();

    public delegate void ScTradeSendRefuseDelegate();
    public event ScTradeSendRefuseDelegate? ScTradeSendRefuse;
    public void ScTradeSendRefuseAction() => ScTradeSendRefuse?.Invoke();

    // Research

    public delegate void ScResearchInfoDelegate();
    public event ScResearchInfoDelegate? ScResearchInfoEvent;
    public void ScResearchInfoAction() => ScResearchInfoEvent?.Invoke();

    public delegate void ScResearchUpgradeDelegate();
    public event ScResearchUpgradeDelegate? ScResearchUpgradeEvent;
    public void ScResearchUpgradeAction() => ScResearchUpgradeEvent?.Invoke();
}
