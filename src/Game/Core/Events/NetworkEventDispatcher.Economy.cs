/*
 * Passes on news of tax, pay, donations, market, dispatch, trade and research to whoever listens.
 * Most messages are bare signals: the raiser hands over no data, so whatever a listener wants to
 * show must be in place before the raise. Only the dispatch start and the two accepted trades
 * carry values. The events are independent of one another, and raising one never raises a second.
 * Listeners are kept per dispatcher instance and called at once, on the caller's thread.
 */
namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Tax, promotion, donation and public bath

    public delegate void UpdateReciveTaxEventDelegate();
    public News<UpdateReciveTaxEventDelegate> UpdateReciveTaxEvent { get; } = new();
    /// <summary>
    /// Separate from ReciveTaxDataComplateEvent and TaxEventResultEvent, so a screen that follows
    /// the whole tax process has to listen to all three.
    /// </summary>
    public void UpdateReciveTaxAction() => UpdateReciveTaxEvent.Listeners?.Invoke();

    public delegate void ReciveTaxDataComplateDelegate();
    public News<ReciveTaxDataComplateDelegate> ReciveTaxDataComplateEvent { get; } = new();
    public void ReciveTaxDataComplateAction() => ReciveTaxDataComplateEvent.Listeners?.Invoke();

    public delegate void TaxEventResultDelegate();
    public News<TaxEventResultDelegate> TaxEventResultEvent { get; } = new();
    public void TaxEventResultAction() => TaxEventResultEvent.Listeners?.Invoke();

    public delegate void ScPromotioinInfoDelegate();
    public News<ScPromotioinInfoDelegate> ScPromotioinInfoEvent { get; } = new();
    public void ScPromotioinInfoAction() => ScPromotioinInfoEvent.Listeners?.Invoke();

    public delegate void ScReceivePayDelegate();
    public News<ScReceivePayDelegate> ScReceivePayEvent { get; } = new();
    public void ScReceivePayAction() => ScReceivePayEvent.Listeners?.Invoke();

    public delegate void ScDonationDelegate();
    public News<ScDonationDelegate> ScDonationEvent { get; } = new();
    public void ScDonationAction() => ScDonationEvent.Listeners?.Invoke();

    public delegate void ScBuyPublicOpinion();
    /// <summary>
    /// The delegate type has no Delegate suffix, so its name differs from the event's only by the
    /// ending Event. ScMarketExchangeResource follows the same pattern.
    /// </summary>
    public News<ScBuyPublicOpinion> ScBuyPublicOpinionEvent { get; } = new();
    public void ScBuyPublicOpinionAction() => ScBuyPublicOpinionEvent.Listeners?.Invoke();

    // Market and dispatch

    public delegate void ScMarketBuyFoodDelegate();
    public News<ScMarketBuyFoodDelegate> ScMarketBuyFoodEvent { get; } = new();
    public void ScMarketBuyFoodAction() => ScMarketBuyFoodEvent.Listeners?.Invoke();

    public delegate void ScMarketSellFoodDelegate();
    public News<ScMarketSellFoodDelegate> ScMarketSellFoodEvent { get; } = new();
    public void ScMarketSellFoodAction() => ScMarketSellFoodEvent.Listeners?.Invoke();

    public delegate void ScMarketBlackDelegate();
    public News<ScMarketBlackDelegate> ScMarketBlackEvent { get; } = new();
    public void ScMarketBlackAction() => ScMarketBlackEvent.Listeners?.Invoke();

    public delegate void ScMarketInfoDelegate();
    public News<ScMarketInfoDelegate> ScMarketInfoEvent { get; } = new();
    /// <summary>
    /// Raised apart from the buy, sell, black market and exchange events; a listener attached only
    /// here is not told of those.
    /// </summary>
    public void ScMarketInfoAction() => ScMarketInfoEvent.Listeners?.Invoke();

    public delegate void ScMarketExchangeResource();
    public News<ScMarketExchangeResource> ScMarketExchangeResourceEvent { get; } = new();
    public void ScMarketExchangeResourceAction() => ScMarketExchangeResourceEvent.Listeners?.Invoke();

    public delegate void ScDispatchInfoDelegate();
    public News<ScDispatchInfoDelegate> ScDispatchInfoEvent { get; } = new();
    public void ScDispatchInfoAction() => ScDispatchInfoEvent.Listeners?.Invoke();

    /// <summary>The last item received, or none.</summary>
    public delegate void ScDispatchStartDelegate(VoUdItem? obj);
    public News<ScDispatchStartDelegate> ScDispatchStartEvent { get; } = new();
    /// <summary>
    /// A null item does not stop the raise. Listeners are still called and must handle null before
    /// reading the item, since a dispatch may start without one having been received.
    /// </summary>
    public void ScDispatchStartAction(VoUdItem? obj) => ScDispatchStartEvent.Listeners?.Invoke(obj);

    public delegate void ScDispatchSellDelegate();
    public News<ScDispatchSellDelegate> ScDispatchSellEvent { get; } = new();
    public void ScDispatchSellAction() => ScDispatchSellEvent.Listeners?.Invoke();

    public delegate void ScDispatchInitDelegate();
    public News<ScDispatchInitDelegate> ScDispatchInitEvent { get; } = new();
    /// <summary>
    /// Distinct from ScDispatchInfoEvent and ScDispatchStartEvent: a listener that must clear its
    /// state on this signal has to attach here as well.
    /// </summary>
    public void ScDispatchInitAction() => ScDispatchInitEvent.Listeners?.Invoke();

    // Trade

    public delegate void ScTradeSendResultDelegate();
    /// <summary>
    /// The trade events carry no Event suffix, so the property name alone is what listeners attach
    /// to. Send and Receive variants are separate lists, and a screen covering both sides must
    /// attach to both.
    /// </summary>
    public News<ScTradeSendResultDelegate> ScTradeSendResult { get; } = new();
    public void ScTradeSendResultAction() => ScTradeSendResult.Listeners?.Invoke();

    public delegate void ScTradeInforDelegate();
    public News<ScTradeInforDelegate> ScTradeInfor { get; } = new();
    public void ScTradeInforAction() => ScTradeInfor.Listeners?.Invoke();

    public delegate void ScTradeSendCancelDelegate();
    public News<ScTradeSendCancelDelegate> ScTradeSendCancel { get; } = new();
    public void ScTradeSendCancelAction() => ScTradeSendCancel.Listeners?.Invoke();

    public delegate void ScTradeReceiveCancelDelegate();
    public News<ScTradeReceiveCancelDelegate> ScTradeReceiveCancel { get; } = new();
    public void ScTradeReceiveCancelAction() => ScTradeReceiveCancel.Listeners?.Invoke();

    /// <summary><c>coin</c> is what the trade brought, <c>player</c> everyone traded with.</summary>
    public delegate void ScTradeReceiveAcceptDelegate(int coin, string player);
    public News<ScTradeReceiveAcceptDelegate> ScTradeReceiveAccept { get; } = new();
    /// <summary>
    /// Raises ScTradeReceiveAccept; the raiser spells the word Recive, so a search for the event's
    /// name does not match this method's own name. The text in player may name several partners, so
    /// it should not be used as the key of a single one.
    /// </summary>
    public void ScTradeReciveAcceptAction(int coin, string player) => ScTradeReceiveAccept.Listeners?.Invoke(coin, player);

    public delegate void ScTradeReceiveDelegate();
    public News<ScTradeReceiveDelegate> ScTradeReceive { get; } = new();
    public void ScTradeReceiveAction() => ScTradeReceive.Listeners?.Invoke();

    /// <summary><c>coin</c> is what the trade brought, <c>player</c> the partner.</summary>
    public delegate void ScTradeSendAcceptDelegate(int coin, string player);
    public News<ScTradeSendAcceptDelegate> ScTradeSendAccept { get; } = new();
    /// <summary>
    /// Has the same arguments as ScTradeReciveAcceptAction, so one handler method can serve both
    /// events. Such a handler cannot tell from the values which side accepted, and player means one
    /// partner here but everyone there.
    /// </summary>
    public void ScTradeSendAcceptAction(int coin, string player) => ScTradeSendAccept.Listeners?.Invoke(coin, player);

    public delegate void ScTradeReceiveRefuseDelegate();
    public News<ScTradeReceiveRefuseDelegate> ScTradeReceiveRefuse { get; } = new();
    public void ScTradeReceiveRefuseAction() => ScTradeReceiveRefuse.Listeners?.Invoke();

    public delegate void ScTradeSendRefuseDelegate();
    public News<ScTradeSendRefuseDelegate> ScTradeSendRefuse { get; } = new();
    /// <summary>
    /// Refusal and cancellation are different signals: a listener on ScTradeSendCancel hears
    /// nothing when this is raised.
    /// </summary>
    public void ScTradeSendRefuseAction() => ScTradeSendRefuse.Listeners?.Invoke();

    // Research

    public delegate void ScResearchInfoDelegate();
    public News<ScResearchInfoDelegate> ScResearchInfoEvent { get; } = new();
    public void ScResearchInfoAction() => ScResearchInfoEvent.Listeners?.Invoke();

    public delegate void ScResearchUpgradeDelegate();
    public News<ScResearchUpgradeDelegate> ScResearchUpgradeEvent { get; } = new();
    /// <summary>
    /// Does not raise ScResearchInfoEvent, so a research list that must change after an upgrade has
    /// to listen here too.
    /// </summary>
    public void ScResearchUpgradeAction() => ScResearchUpgradeEvent.Listeners?.Invoke();
}
