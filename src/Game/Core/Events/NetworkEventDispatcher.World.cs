namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Farms and mines

    public delegate void ScFarmOccupationChangedDelegate(int pageIndex);
    public event ScFarmOccupationChangedDelegate? ScFarmOccupationChanged;
    public void ScFarmOccupationChangedAction(int pageIndex) => ScFarmOccupationChanged?.Invoke(pageIndex);

    public delegate void ScMineOccupationChangedDelegate(int pageIndex);
    public event ScMineOccupationChangedDelegate? ScMineOccupationChanged;
    public void ScMineOccupationChangedAction(int pageIndex) => ScMineOccupationChanged?.Invoke(pageIndex);

    public delegate void ScFarmListDelegate();
    public event ScFarmListDelegate? ScFarmListEvent;
    public void ScFarmListAction() => ScFarmListEvent?.Invoke();

    public delegate void ScMineListDelegate();
    public event ScMineListDelegate? ScMineListEvent;
    public void ScMineListAction() => ScMineListEvent?.Invoke();

    public delegate void ScFarmOccupationDelegate();
    public event ScFarmOccupationDelegate? ScFarmOccupationEvent;
    public void ScFarmOccupationAction() => ScFarmOccupationEvent?.Invoke();

    public delegate void ScMineOccupationDelegate();
    public event ScMineOccupationDelegate? ScMineOccupationEvent;
    public void ScMineOccupationAction() => ScMineOccupationEvent?.Invoke();

    public delegate void ScFarmExpireDelegate(double ownerFarmId);
    public event ScFarmExpireDelegate? ScFarmExpireEvent;
    public void ScFarmExpireAction(double ownerFarmId) => ScFarmExpireEvent?.Invoke(ownerFarmId);

    public delegate void ScMineExpireDelegate(double ownerMineId);
    public event ScMineExpireDelegate? ScMineExpireEvent;
    public void ScMineExpireAction(double ownerMineId) => ScMineExpireEvent?.Invoke(ownerMineId);

    public delegate void ScFarmGiveUpDelegate();
    public event ScFarmGiveUpDelegate? ScFarmGiveUpEvent;
    public void ScFarmGiveUpAction() => ScFarmGiveUpEvent?.Invoke();

    public delegate void ScMineGiveUpDelegate();
    public event ScMineGiveUpDelegate? ScMineGiveUpEvent;
    public void ScMineGiveUpAction() => ScMineGiveUpEvent?.Invoke();

    public delegate void ScMineInfoDelegate(VoUdMine obj);
    public event ScMineInfoDelegate? ScMineInfoEvent;
    public void ScMineInfoAction(VoUdMine obj) => ScMineInfoEvent?.Invoke(obj);

    public delegate void ScFarmInfoDelegate(VoUdFarm obj);
    public event ScFarmInfoDelegate? ScFarmInfoEvent;
    public void ScFarmInfoAction(VoUdFarm obj) => ScFarmInfoEvent?.Invoke(obj);

    // Areas, occupation and world cities

    public delegate void ScAreaListDelegate();
    public event ScAreaListDelegate? ScAreaList;
    public void ScAreaListAction() => ScAreaList?.Invoke();

    public delegate void ScAreaCityInforDelegate(VoUdOccupation data);
    public event ScAreaCityInforDelegate? ScAreaCityInfor;
    public void ScAreaCityInforAction(VoUdOccupation data) => ScAreaCityInfor?.Invoke(data);

    public delegate void ScOccupationInforDelegate();
    public event ScOccupationInforDelegate? ScOccupation;
    public void ScOccupationAction() => ScOccupation?.Invoke();

    public delegate void ScOccupationLiberationDelegate();
    public event ScOccupationLiberationDelegate? ScOccupationLiberation;
    public void ScOccupationLiberationAction() => ScOccupationLiberation?.Invoke();

    public delegate void ScOccupationSelectProtectDelegate();
    public event ScOccupationSelectProtectDelegate? ScOccupationSelectProtectEvent;
    public void ScOccupationSelectProtectAction() => ScOccupationSelectProtectEvent?.Invoke();

    public delegate void ScOccupationReleaseProtectDelegate();
    public event ScOccupationReleaseProtectDelegate? ScOccupationReleaseProtectEvent;
    public void ScOccupationReleaseProtectAction() => ScOccupationReleaseProtectEvent?.Invoke();

    public delegate void ScCityListDelegate();
    public event ScCityListDelegate? ScCityList;
    public void ScCityListAction() => ScCityList?.Invoke();

    // Colony shop and colony points

    public delegate void ScMedalShopListDelegate();
    public event ScMedalShopListDelegate? ScMedalShopListEvent;
    public void ScMedalShopListAction() => ScMedalShopListEvent?.Invoke();

    public delegate void ScBuyMedalShopItemDelegate();
    public event ScBuyMedalShopItemDelegate? ScBuyMedalShopItemEvent;
    public void ScBuyMedalShopItemAction() => ScBuyMedalShopItemEvent?.Invoke();

    public delegate void ScBuyColonyItemDelegate();
    public event ScBuyColonyItemDelegate? ScBuyColonyItemEvent;
    public void ScBuyColonyItemAction() => ScBuyColonyItemEvent?.Invoke();

    public delegate void ScColonyPointUpdateDelegate();
    public event ScColonyPointUpdateDelegate? ScColonyPointUpdateEvent;
    public void ScColonyPointUpdateAction() => ScColonyPointUpdateEvent?.Invoke();
}
