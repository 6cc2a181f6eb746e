namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Farms and mines

    public delegate void ScFarmOccupationChangedDelegate(int pageIndex);
    public News<ScFarmOccupationChangedDelegate> ScFarmOccupationChanged { get; } = new();
    public void ScFarmOccupationChangedAction(int pageIndex) => ScFarmOccupationChanged.Listeners?.Invoke(pageIndex);

    public delegate void ScMineOccupationChangedDelegate(int pageIndex);
    public News<ScMineOccupationChangedDelegate> ScMineOccupationChanged { get; } = new();
    public void ScMineOccupationChangedAction(int pageIndex) => ScMineOccupationChanged.Listeners?.Invoke(pageIndex);

    public delegate void ScFarmListDelegate();
    public News<ScFarmListDelegate> ScFarmListEvent { get; } = new();
    public void ScFarmListAction() => ScFarmListEvent.Listeners?.Invoke();

    public delegate void ScMineListDelegate();
    public News<ScMineListDelegate> ScMineListEvent { get; } = new();
    public void ScMineListAction() => ScMineListEvent.Listeners?.Invoke();

    public delegate void ScFarmExpireDelegate(double ownerFarmId);
    public News<ScFarmExpireDelegate> ScFarmExpireEvent { get; } = new();
    public void ScFarmExpireAction(double ownerFarmId) => ScFarmExpireEvent.Listeners?.Invoke(ownerFarmId);

    public delegate void ScMineExpireDelegate(double ownerMineId);
    public News<ScMineExpireDelegate> ScMineExpireEvent { get; } = new();
    public void ScMineExpireAction(double ownerMineId) => ScMineExpireEvent.Listeners?.Invoke(ownerMineId);

    public delegate void ScFarmGiveUpDelegate();
    public News<ScFarmGiveUpDelegate> ScFarmGiveUpEvent { get; } = new();
    public void ScFarmGiveUpAction() => ScFarmGiveUpEvent.Listeners?.Invoke();

    public delegate void ScMineGiveUpDelegate();
    public News<ScMineGiveUpDelegate> ScMineGiveUpEvent { get; } = new();
    public void ScMineGiveUpAction() => ScMineGiveUpEvent.Listeners?.Invoke();

    public delegate void ScMineInfoDelegate(VoUdMine obj);
    public News<ScMineInfoDelegate> ScMineInfoEvent { get; } = new();
    public void ScMineInfoAction(VoUdMine obj) => ScMineInfoEvent.Listeners?.Invoke(obj);

    public delegate void ScFarmInfoDelegate(VoUdFarm obj);
    public News<ScFarmInfoDelegate> ScFarmInfoEvent { get; } = new();
    public void ScFarmInfoAction(VoUdFarm obj) => ScFarmInfoEvent.Listeners?.Invoke(obj);

    // Areas, occupation and world cities

    public delegate void ScAreaListDelegate();
    public News<ScAreaListDelegate> ScAreaList { get; } = new();
    public void ScAreaListAction() => ScAreaList.Listeners?.Invoke();

    public delegate void ScAreaCityInforDelegate(VoUdOccupation data);
    public News<ScAreaCityInforDelegate> ScAreaCityInfor { get; } = new();
    public void ScAreaCityInforAction(VoUdOccupation data) => ScAreaCityInfor.Listeners?.Invoke(data);

    public delegate void ScOccupationInforDelegate();
    public News<ScOccupationInforDelegate> ScOccupation { get; } = new();
    public void ScOccupationAction() => ScOccupation.Listeners?.Invoke();

    public delegate void ScOccupationLiberationDelegate();
    public News<ScOccupationLiberationDelegate> ScOccupationLiberation { get; } = new();
    public void ScOccupationLiberationAction() => ScOccupationLiberation.Listeners?.Invoke();

    public delegate void ScOccupationSelectProtectDelegate();
    public News<ScOccupationSelectProtectDelegate> ScOccupationSelectProtectEvent { get; } = new();
    public void ScOccupationSelectProtectAction() => ScOccupationSelectProtectEvent.Listeners?.Invoke();

    public delegate void ScOccupationReleaseProtectDelegate();
    public News<ScOccupationReleaseProtectDelegate> ScOccupationReleaseProtectEvent { get; } = new();
    public void ScOccupationReleaseProtectAction() => ScOccupationReleaseProtectEvent.Listeners?.Invoke();

    public delegate void ScCityListDelegate();
    public News<ScCityListDelegate> ScCityList { get; } = new();
    public void ScCityListAction() => ScCityList.Listeners?.Invoke();

    // Colony shop and colony points

    public delegate void ScMedalShopListDelegate();
    public News<ScMedalShopListDelegate> ScMedalShopListEvent { get; } = new();
    public void ScMedalShopListAction() => ScMedalShopListEvent.Listeners?.Invoke();

    public delegate void ScBuyMedalShopItemDelegate();
    public News<ScBuyMedalShopItemDelegate> ScBuyMedalShopItemEvent { get; } = new();
    public void ScBuyMedalShopItemAction() => ScBuyMedalShopItemEvent.Listeners?.Invoke();

    public delegate void ScBuyColonyItemDelegate();
    public News<ScBuyColonyItemDelegate> ScBuyColonyItemEvent { get; } = new();
    public void ScBuyColonyItemAction() => ScBuyColonyItemEvent.Listeners?.Invoke();

    public delegate void ScColonyPointUpdateDelegate();
    public News<ScColonyPointUpdateDelegate> ScColonyPointUpdateEvent { get; } = new();
    public void ScColonyPointUpdateAction() => ScColonyPointUpdateEvent.Listeners?.Invoke();
}
