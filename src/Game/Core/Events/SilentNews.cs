namespace Tamberlow.Core;

// News that no screen of this game hears, or that nothing tells. Their names stay, for they are known outside; whoever begins to
// use one moves it to the others of its dispatcher.

public sealed partial class ArenaEventDispatcher
{
    public delegate void OnArenaSettingTabDelegate(int heroid);
    public News<OnArenaSettingTabDelegate> OnArenaSettingTabEvent { get; } = new();
    public void OnArenaSettingTabAction(int heroid) => OnArenaSettingTabEvent.Listeners?.Invoke(heroid);

    public delegate void OnArenaSettingReturnDelegate(double ownercolosseumheroid);
    public News<OnArenaSettingReturnDelegate> OnArenaSettingReturnEvent { get; } = new();
    public void OnArenaSettingReturnAction(double ownercolosseumheroid) => OnArenaSettingReturnEvent.Listeners?.Invoke(ownercolosseumheroid);

    public delegate void OnArenaSettingItemDelegate(int itemid);
    public News<OnArenaSettingItemDelegate> OnArenaSettingItemEvent { get; } = new();
    public void OnArenaSettingItemAction(int itemid) => OnArenaSettingItemEvent.Listeners?.Invoke(itemid);

    public delegate void OnArenaSettingStatDelegate(double heroid, int[] statlist);
    public News<OnArenaSettingStatDelegate> OnArenaSettingStatEvent { get; } = new();
    public void OnArenaSettingStatAction(double heroid, int[] statlist) => OnArenaSettingStatEvent.Listeners?.Invoke(heroid, statlist);

    public delegate void OnColosseumItemEquipmentDelegate(int sNo, int itemNo);
    public News<OnColosseumItemEquipmentDelegate> OnColosseumItemEquipment { get; } = new();
    public void OnColosseumItemEquipmentAction(int sNo, int itemNo) => OnColosseumItemEquipment.Listeners?.Invoke(sNo, itemNo);

    public delegate void OnScColosseumEquipItemPopupCloseDelegate();
    public News<OnScColosseumEquipItemPopupCloseDelegate> OnScColosseumEquipItemPopupClose { get; } = new();
    public void OnScColosseumEquipItemPopupCloseAction() => OnScColosseumEquipItemPopupClose.Listeners?.Invoke();
}

/// <summary>The bar, where heroes are met.</summary>
public sealed class BarVisitEventDispatcher : Singleton<BarVisitEventDispatcher>
{
    public delegate void OpenBarVisitPopupDelegate();
    public News<OpenBarVisitPopupDelegate> OpenBarVisitPopupEvent { get; } = new();
    public void OpenBarVisitPopupAction() => OpenBarVisitPopupEvent.Listeners?.Invoke();

    public delegate void CloseBarVisitPopupDelegate();
    public News<CloseBarVisitPopupDelegate> CloseBarVisitPopupEvent { get; } = new();
    public void CloseBarVisitPopupAction() => CloseBarVisitPopupEvent.Listeners?.Invoke();

    public delegate void RefreshBarVisitPopupDelegate();
    public News<RefreshBarVisitPopupDelegate> RefreshBarVisitEvent { get; } = new();
    public void RefreshBarVisitAction() => RefreshBarVisitEvent.Listeners?.Invoke();

    public delegate void TalkBarVisitPopupDelegate(int[] arrInvenData, int[] arrItemData, VoUdHero heroData);
    public News<TalkBarVisitPopupDelegate> TalkBarVisitEvent { get; } = new();
    public void TalkBarPopupAction(int[] arrInvenData, int[] arrItemData, VoUdHero heroData)
        => TalkBarVisitEvent.Listeners?.Invoke(arrInvenData, arrItemData, heroData);
}

public sealed partial class BattleEventDispatcher
{
    public delegate void BattleMapOpenEventDelegate(int idx);
    public News<BattleMapOpenEventDelegate> BattleMapOpenEvent { get; } = new();
    public void BattleMapOpenAction(int idx) => BattleMapOpenEvent.Listeners?.Invoke(idx);

    public delegate void SingleBattlePlayEventDelegate();
    public News<SingleBattlePlayEventDelegate> SingleBattlePlayEvent { get; } = new();
    public void SingleBattlePlayAction() => SingleBattlePlayEvent.Listeners?.Invoke();

    public delegate void OpenBattleMapMovePopDelegate();
    public News<OpenBattleMapMovePopDelegate> OpenBattleMapMoveEvent { get; } = new();
    public void OpenBattleMapMoveAction() => OpenBattleMapMoveEvent.Listeners?.Invoke();

    public delegate void CloseBattleMapMovePopDelegate();
    public News<CloseBattleMapMovePopDelegate> CloseBattleMapMoveEvent { get; } = new();
    public void ClosenBattleMapMoveAction() => CloseBattleMapMoveEvent.Listeners?.Invoke();

    public delegate void BattleGroupResultDelegate(int rType);
    public News<BattleGroupResultDelegate> BattleGroupResultEvent { get; } = new();
    public void ScBattleGroupResultAction(int rType) => BattleGroupResultEvent.Listeners?.Invoke(rType);

    public delegate void ScConfederationBattleStartDelegate();
    public News<ScConfederationBattleStartDelegate> ScConfederationBattleStartEvent { get; } = new();
    public void ScConfederationBattleStartAction() => ScConfederationBattleStartEvent.Listeners?.Invoke();

    public delegate void HBattleTestEventDelegate();
    public News<HBattleTestEventDelegate> HBattleTestEvent { get; } = new();
    public void HBattleTestAction() => HBattleTestEvent.Listeners?.Invoke();
}

/// <summary>Attacks and defences within one battle; each battle owns its own.</summary>
public sealed class BattleGroupEventDispatcher
{
    public delegate void NpcEventDelegate(VBattleNpc npc);
    public News<NpcEventDelegate> NpcAtkEvent { get; } = new();
    public void NpcAtkAction(VBattleNpc npc) => NpcAtkEvent.Listeners?.Invoke(npc);

    public News<NpcEventDelegate> NpcDefenseEvent { get; } = new();
    public void NpcDefenseAction(VBattleNpc npc) => NpcDefenseEvent.Listeners?.Invoke(npc);
}

public sealed partial class ColonyEventDispatcher
{
    public delegate void OnClickColonyCityDelegate(VoUdColonyCity data);
    public News<OnClickColonyCityDelegate> OnClickColonyCity { get; } = new();
    public void OnClickColonyCityAction(VoUdColonyCity data) => OnClickColonyCity.Listeners?.Invoke(data);

    public delegate void OnClickColonyGetDelegate(VoUdColonyCity data);
    public News<OnClickColonyGetDelegate> OnClickColonyGet { get; } = new();
    public void OnClickColonyGetAction(VoUdColonyCity data) => OnClickColonyGet.Listeners?.Invoke(data);

    public delegate void OnReciveColonyAttackDelegate();
    public News<OnReciveColonyAttackDelegate> OnReciveColonyAttack { get; } = new();
    public void OnReciveColonyAttackAction() => OnReciveColonyAttack.Listeners?.Invoke();

    public delegate void OnReciveColonyBattleResultDelegate();
    public News<OnReciveColonyBattleResultDelegate> OnReciveColonyBattleResult { get; } = new();
    public void OnReciveColonyBattleResultAction() => OnReciveColonyBattleResult.Listeners?.Invoke();
}

public sealed partial class EventBattleEventDispatcher
{
    public delegate void OnReceiveEventBattleExitDelegate();
    public News<OnReceiveEventBattleExitDelegate> OnReceiveEventBattleExit { get; } = new();
    public void OnReceiveEventBattleExitAction() => OnReceiveEventBattleExit.Listeners?.Invoke();

    public delegate void OnReceiveEventBattleAttackDelegate(string user, bool flag);
    public News<OnReceiveEventBattleAttackDelegate> OnReceiveEventBattleAttack { get; } = new();
    public void OnReceiveEventBattleAttackAction(string user, bool flag) => OnReceiveEventBattleAttack.Listeners?.Invoke(user, flag);
}

public sealed partial class GuildEventDispatcher
{
    public delegate void OnReciveGuildInforDonationDelegate();
    public News<OnReciveGuildInforDonationDelegate> OnReciveGuildInfor { get; } = new();
    public void OnReciveGuildInforAction() => OnReciveGuildInfor.Listeners?.Invoke();
}

public sealed partial class JewelEventDispatcher
{
    public delegate void OnItemSlotDeleteDelegate(int gemId);
    public static News<OnItemSlotDeleteDelegate> OnItemSlotDeleteEvent { get; } = new();
    public void OnItemSlotDeleteAction(int gemId) => OnItemSlotDeleteEvent.Listeners?.Invoke(gemId);
}

public sealed partial class MailEventDispatcher
{
    public delegate void OnSendMailListDelegate();
    public News<OnSendMailListDelegate> OnSendMailList { get; } = new();
    public void OnSendMailListAction() => OnSendMailList.Listeners?.Invoke();
}

public sealed partial class NetworkEventDispatcher
{
    public delegate void ScBattleAreaInfoDelegate();
    public News<ScBattleAreaInfoDelegate> ScBattleAreaInfoEvent { get; } = new();
    public void ScBattleAreaInfoAction() => ScBattleAreaInfoEvent.Listeners?.Invoke();

    public delegate void ScBattleReplayListDelegate(List<VoUdBattleReplayInfo> list);
    public News<ScBattleReplayListDelegate> ScBattleReplayListEvent { get; } = new();
    public void ScBattleReplayListAction(List<VoUdBattleReplayInfo> list) => ScBattleReplayListEvent.Listeners?.Invoke(list);

    public delegate void ScGuestRoomJoinDelegate();
    public News<ScGuestRoomJoinDelegate> ScGuestRoomJoinEvent { get; } = new();
    public void ScGuestRoomJoinAction() => ScGuestRoomJoinEvent.Listeners?.Invoke();

    public delegate void ScGameRoomJoinDelegate(Room room);
    public News<ScGameRoomJoinDelegate> ScGameRoomJoinEvent { get; } = new();
    public void ScGameRoomJoinAction(Room room) => ScGameRoomJoinEvent.Listeners?.Invoke(room);

    public delegate void ScJoinUserDelegate(RoomMember player);
    public News<ScJoinUserDelegate> ScJoinUserEvent { get; } = new();
    public void ScJoinUserAction(RoomMember player) => ScJoinUserEvent.Listeners?.Invoke(player);

    public delegate void ScLeaveUserDelegate(RoomMember player);
    public News<ScLeaveUserDelegate> ScLeaveUserEvent { get; } = new();
    public void ScLeaveUserAction(RoomMember player) => ScLeaveUserEvent.Listeners?.Invoke(player);

    public delegate void ScGameStartDelegate();
    public News<ScGameStartDelegate> ScGameStartEvent { get; } = new();
    public void ScGameStartAction() => ScGameStartEvent.Listeners?.Invoke();

    public delegate void ScLeaveRoomDelegate();
    public News<ScLeaveRoomDelegate> ScLeaveRoomEvent { get; } = new();
    public void ScLeaveRoomAction() => ScLeaveRoomEvent.Listeners?.Invoke();

    public delegate void ScHarborBattleStartDelegate();
    public News<ScHarborBattleStartDelegate> ScHarborBattleStartEvent { get; } = new();
    public void ScHarborBattleStartAction() => ScHarborBattleStartEvent.Listeners?.Invoke();

    public delegate void OnDisconnectFromGameServerEventDelegate();
    public News<OnDisconnectFromGameServerEventDelegate> OnDisconnectFromGameServerEvent { get; } = new();
    public void OnDisconnectFromGameServerAction() => OnDisconnectFromGameServerEvent.Listeners?.Invoke();

    public delegate void LoadingNextProcDelegate();
    public News<LoadingNextProcDelegate> LoadingNextProcEvent { get; } = new();
    public void LoadingNextProcAction() => LoadingNextProcEvent.Listeners?.Invoke();

    public delegate void UpdateDonationRemainTimeDelegate();
    public News<UpdateDonationRemainTimeDelegate> UpdateDonationRemainTimeEvent { get; } = new();
    public void UpdateDonationRemaintTimeAction() => UpdateDonationRemainTimeEvent.Listeners?.Invoke();

    public delegate void ResetDonationBtnDelegate();
    public News<ResetDonationBtnDelegate> ResetDonationBtnEvent { get; } = new();
    public void ResetDonationBtnAction() => ResetDonationBtnEvent.Listeners?.Invoke();

    public delegate void ScMarketBlackSellDelegate();
    public News<ScMarketBlackSellDelegate> ScMarketBlackSellEvent { get; } = new();
    public void ScMarketBlackSellAction() => ScMarketBlackSellEvent.Listeners?.Invoke();

    public delegate void ScTradeForceTradeDelegate();
    public News<ScTradeForceTradeDelegate> ScTradeForceTrade { get; } = new();
    public void ScTradeForceTradeAction() => ScTradeForceTrade.Listeners?.Invoke();

    public delegate void ScAwakeHeroInfoDelegate();
    public News<ScAwakeHeroInfoDelegate> ScAwakeHeroInfoEvent { get; } = new();
    public void ScAwakeHeroInfoAction() => ScAwakeHeroInfoEvent.Listeners?.Invoke();

    public delegate void ScItemAddDismountDelegate();
    public News<ScItemAddDismountDelegate> ScItemAddDismountEvent { get; } = new();
    public void ScItemAddDismountAction() => ScItemAddDismountEvent.Listeners?.Invoke();

    public delegate void ScEquipItemListDelegate();
    public News<ScEquipItemListDelegate> ScEquipItemListEvent { get; } = new();
    public void ScEquipItemListAction() => ScEquipItemListEvent.Listeners?.Invoke();

    public delegate void ScCashItemListDelegate();
    public News<ScCashItemListDelegate> ScCashItemListEvent { get; } = new();
    public void ScCashItemListAction() => ScCashItemListEvent.Listeners?.Invoke();

    public delegate void ScItemBuyDelegate(VoUdItem obj);
    public News<ScItemBuyDelegate> ScItemBuyEvent { get; } = new();
    public void ScItemBuyAction(VoUdItem obj) => ScItemBuyEvent.Listeners?.Invoke(obj);

    public delegate void ScHeroEquipmentChangeDelegate();
    public News<ScHeroEquipmentChangeDelegate> ScHeroEquipmentChangeEvent { get; } = new();
    public void ScHeroEquipmentChangeAction() => ScHeroEquipmentChangeEvent.Listeners?.Invoke();

    public delegate void ScPointDataListDelegate();
    public News<ScPointDataListDelegate> ScPointDataListEvent { get; } = new();
    public void ScPointDataListAction() => ScPointDataListEvent.Listeners?.Invoke();

    public delegate void ScBuyPointDelegate();
    public News<ScBuyPointDelegate> ScBuyPointEvent { get; } = new();
    public void ScBuyPointAction() => ScBuyPointEvent.Listeners?.Invoke();

    public delegate void ScSumPointDelegate();
    public News<ScSumPointDelegate> ScSumPointEvent { get; } = new();
    public void ScSumPointAction() => ScSumPointEvent.Listeners?.Invoke();

    public delegate void ScBillingKeyDelegate(string key);
    public News<ScBillingKeyDelegate> ScBillingKeyEvent { get; } = new();
    public void ScBillingKeyAction(string key) => ScBillingKeyEvent.Listeners?.Invoke(key);

    public delegate void ScJarInfoDelegate();
    public News<ScJarInfoDelegate> ScJarInfoEvent { get; } = new();
    public void ScJarInfoAction() => ScJarInfoEvent.Listeners?.Invoke();

    public delegate void ScJarOpenDelegate();
    public News<ScJarOpenDelegate> ScJarOpenEvent { get; } = new();
    public void ScJarOpenAction() => ScJarOpenEvent.Listeners?.Invoke();

    public delegate void ScInitJarTableDelegate();
    public News<ScInitJarTableDelegate> ScInitJarTableEvent { get; } = new();
    public void ScInitJarTableAction() => ScInitJarTableEvent.Listeners?.Invoke();

    public delegate void ScFarmOccupationDelegate();
    public News<ScFarmOccupationDelegate> ScFarmOccupationEvent { get; } = new();
    public void ScFarmOccupationAction() => ScFarmOccupationEvent.Listeners?.Invoke();

    public delegate void ScMineOccupationDelegate();
    public News<ScMineOccupationDelegate> ScMineOccupationEvent { get; } = new();
    public void ScMineOccupationAction() => ScMineOccupationEvent.Listeners?.Invoke();
}

public sealed partial class PopupEventDispatcher
{
    public delegate void CloseMsgPopupEventDelegate();
    public News<CloseMsgPopupEventDelegate> CloseMsgPopupEvent { get; } = new();
    public void MsgPopupCloseAction() => CloseMsgPopupEvent.Listeners?.Invoke();

    public delegate void OpenInputMsgPopupEventDelegate(string msg, string title, OnClickOKWithMsg? onclick);
    public News<OpenInputMsgPopupEventDelegate> OpenInputMsgPopupEvent { get; } = new();
    public void InputMsgPopupOpenAction(string msg, string title, OnClickOKWithMsg? onclick)
        => OpenInputMsgPopupEvent.Listeners?.Invoke(msg, title, onclick);

    public delegate void CloseInputMsgPopupEventDelegate();
    public News<CloseInputMsgPopupEventDelegate> CloseInputMsgPopupEvent { get; } = new();
    public void InputMsgPopupCloseAction() => CloseInputMsgPopupEvent.Listeners?.Invoke();

    public delegate void OpenBReportPopEventDelegate(List<VoUdBattleReplay> list);
    public News<OpenBReportPopEventDelegate> OpenBReportPopEvent { get; } = new();
    public void OpenBReportPopEventAction(List<VoUdBattleReplay> list) => OpenBReportPopEvent.Listeners?.Invoke(list);

    public delegate void CloseBReportPopEventDelegate();
    public News<CloseBReportPopEventDelegate> CloseBReportPopEvent { get; } = new();
    public void CloseBReportPopEventAction() => CloseBReportPopEvent.Listeners?.Invoke();

    public delegate void CloseBuySolderDelegate();
    public News<CloseBuySolderDelegate> CloseSolderPoupEvent { get; } = new();
    public void CloseSolderPopupAction() => CloseSolderPoupEvent.Listeners?.Invoke();

    public delegate void CloseOptionPopDelegate();
    public News<CloseOptionPopDelegate> CloseOptionPopEvent { get; } = new();
    public void CloseOptionPopClickAction() => CloseOptionPopEvent.Listeners?.Invoke();

    public delegate void OpenCongPopDelegate();
    public News<OpenCongPopDelegate> OpenCongPopEvent { get; } = new();
    public void OpenCongPopClickAction() => OpenCongPopEvent.Listeners?.Invoke();

    public delegate void OpenEventPackageItemPopupDelegate(VoGdPoint pointData);
    public News<OpenEventPackageItemPopupDelegate> OpenEventPackageItemPopupEvent { get; } = new();
    public void OpenEventPackageItemPopupAction(VoGdPoint pointData) => OpenEventPackageItemPopupEvent.Listeners?.Invoke(pointData);

    public delegate void CloseEventPackageItemPopupDelegate();
    public News<CloseEventPackageItemPopupDelegate> CloseEventPackageItemPopupEvent { get; } = new();
    public void CloseEventPackageItemPopupAction() => CloseEventPackageItemPopupEvent.Listeners?.Invoke();
}

/// <summary>Screen changes by index.</summary>
public sealed class ScreenChangeEventDispatcher : Singleton<ScreenChangeEventDispatcher>
{
    public delegate void ScreenChangeEventDelegate(int idx);
    public News<ScreenChangeEventDelegate> ScreenChangeEvent { get; } = new();
    public void ScreenChangeAction(int idx) => ScreenChangeEvent.Listeners?.Invoke(idx);
}

/// <summary>How a payment in the store ended.</summary>
public sealed class TStoreIapEventDispatcher : Singleton<TStoreIapEventDispatcher>
{
    public delegate void TIapRequestPaymentSuccessDelegate(string str);
    public News<TIapRequestPaymentSuccessDelegate> TIapRequestPaymentSuccessEvent { get; } = new();
    public void TIapRequestPaymentSuccessAction(string str) => TIapRequestPaymentSuccessEvent.Listeners?.Invoke(str);

    public News<TIapRequestPaymentSuccessDelegate> TIapRequestPaymentFailEvent { get; } = new();
    public void TIapRequestPaymentFailAction(string str) => TIapRequestPaymentFailEvent.Listeners?.Invoke(str);
}

public sealed partial class UIEventDispatcher
{
    public delegate void OpenCommunityDelegate();
    public News<OpenCommunityDelegate> OpenCommunityEvent { get; } = new();
    public void OpenCommunityEventAction() => OpenCommunityEvent.Listeners?.Invoke();

    public delegate void CloseCommunityDelegate();
    public News<CloseCommunityDelegate> CloseCommunityEvent { get; } = new();
    public void CloseCommunityEventAction() => CloseCommunityEvent.Listeners?.Invoke();

    public delegate void CloseWaitingPopDelegate();
    public News<CloseWaitingPopDelegate> CloseWaitingPopEvent { get; } = new();
    public void CloseWaitingPopAction() => CloseWaitingPopEvent.Listeners?.Invoke();

    public delegate void OpenWaitingPopDelegate();
    public News<OpenWaitingPopDelegate> OpenWaitingPopEvent { get; } = new();
    public void OpenWaitingPopAction() => OpenWaitingPopEvent.Listeners?.Invoke();

    public delegate void OpenRightUIDelegate();
    public News<OpenRightUIDelegate> OpenRightUIEvent { get; } = new();
    public void OpenRightUIAction() => OpenRightUIEvent.Listeners?.Invoke();

    public delegate void ClosenRightUIDelegate();
    public News<ClosenRightUIDelegate> ClosenRightUIEvent { get; } = new();
    public void ClosenRightUIAction() => ClosenRightUIEvent.Listeners?.Invoke();

    public delegate void CloseTutoPopDelegate();
    public News<CloseTutoPopDelegate> OnCloseTutoPopupEvent { get; } = new();
    public void OnCloseTutoPopupAction() => OnCloseTutoPopupEvent.Listeners?.Invoke();

    public delegate void OnWebviewDestroyDelegate();
    public News<OnWebviewDestroyDelegate> OnWebviewDestroy { get; } = new();
    public void OnWebviewDestroyAction() => OnWebviewDestroy.Listeners?.Invoke();
}

public sealed partial class WorldEventDispatcher
{
    public delegate void SwitchWorldMapPageDelegate();
    public News<SwitchWorldMapPageDelegate> SwitchWorldMapPage { get; } = new();
    public void SwitchWorldMapPageAction() => SwitchWorldMapPage.Listeners?.Invoke();

    public delegate void WorldMapCityInvestClickDelegate(VoUdCity userData);
    public News<WorldMapCityInvestClickDelegate> WorldMapCityInvestClick { get; } = new();
    public void WorldMapCityInvestClickAction(VoUdCity userData) => WorldMapCityInvestClick.Listeners?.Invoke(userData);
}
