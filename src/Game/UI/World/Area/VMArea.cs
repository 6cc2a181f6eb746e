using System.Numerics;
using static Tamberlow.UI.VAreaPopup;

namespace Tamberlow.UI;

/// <summary>The land around a city of the world, where the cities of players lie, one page at a time.</summary>
public sealed class VMArea : PlaceMap, IScreen
{
    public MapLocationList _cityPositionReference = null!;
    public BtnDef[] ButtonDefs = [];
    public WorldSprite normalBG = null!, winterBG = null!;

    readonly List<VBtnArea> _btnList = [];
    int _cityId, _curPageNum, _shownPage;
    VoGdCity? _cityData;
    List<VoUdOccupation> _listOccupation = [];

    /// <summary>The look of cities up to a level of their owners.</summary>
    public sealed class BtnDef
    {
        public int untilLevel;
        public Template BtnPreafb = null!;
    }

    static VoGdCity? _userCityData => Tables.GetCity(User.Player.GetECityId());

    /// <summary>Has the map's pictures decoded while the player is still elsewhere.</summary>
    public static void Prepare()
    {
        Assets.Prepare(User.Player.IsWinter ? "atlas/MapObject/area_winter" : "atlas/MapObject/area");
        Assets.Prepare("atlas/Map");
    }

    public void Open(ScType screen)
    {
        ShowSeason();
        _cityId = User.currentArerIndex;
        ShowMapPageIndex(User.currentAreaPageIndex);
        if (!SMReceiveManager.GetInstance().netReciveOccupation.isInfoReceived)
            Server.SendOccupation.CsOccupationInfo();
    }

    public void ShowMapPageIndex(int pageIndex)
    {
        _cityData = Tables.GetCity(_cityId);
        OnAreaNavPageEvent(pageIndex);
    }

    public void OnAreaNavPageEvent(int page)
    {
        _curPageNum = page;
        Server.SendArea.CsAreaInfo(_cityId, page);
    }

    protected override void OnPlacePressed(SceneObject place)
    {
        if (place.Get<VBtnArea>()?.GetData() is { } city)
            Server.SendArea.CsAreaPlayerInfo(city.OwnerPlayerID);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonDefs = [.. ButtonDefs.OrderBy(look => look.untilLevel)];
        var network = NetworkEventDispatcher.GetInstance();
        this.Hear(UIEventDispatcher.GetInstance().AreaNavPageEvent, OnAreaNavPageEvent);
        this.Hear(network.ScAreaList, ShowList);
        this.Hear(network.ScAreaCityInfor, ScAreaCityInfor);
        this.Hear(network.ScOccupation, ShowRelations);
        this.Hear(network.ScOccupationLiberation, ShowRelations);
        this.Hear(network.DailyResetEvent, ShowSeason);
        this.Hear(network.UpdateUserLevelEvent, _ => OnAreaNavPageEvent(_curPageNum));
        this.Hear(AreaEventDispatcher.GetInstance().CityRefreshEvent, OnRefresh);
        if (VMController.GetInstance() is { } controller)
        {
            controller.OnErrorPopupOpenEvent += OnErrorPopupOpenEvent;
            AtDestruction(() => controller.OnErrorPopupOpenEvent -= OnErrorPopupOpenEvent);
        }
    }

    /// <summary>Somebody else was faster, and the city has peace now, or its owner has left the world: the map did not know.</summary>
    void OnErrorPopupOpenEvent(string key)
    {
        if (key is not ("ERROR_240404" or "ERROR_PLAYER_GONE"))
            return;
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        OnAreaNavPageEvent(_curPageNum);
    }

    void ShowSeason()
    {
        ShowSnow([winterBG.Object], normalBG.Object, _btnList.Select(button => button._background));
        ShowRelations();
    }

    void ShowList()
    {
        User.currentAreaPageIndex = _curPageNum;
        VUIAreaNavBar.SetPageNum(VUIAreaNavBar.AreaNavType.Local, _curPageNum);
        _listOccupation = User.Occupation.GetOccupationList();
        updateCity();
    }

    void updateCity()
    {
        foreach (var button in _btnList)
            button.Object.SetActive(false);
        _cityPositionReference.Init();
        var places = _cityPositionReference.Marks.Count;
        if (_listOccupation.Count > places)
            Log.Warning($"{_listOccupation.Count} cities have to share {places} places.");
        for (var i = 0; i < Math.Min(_listOccupation.Count, places); i++)
        {
            var city = _listOccupation[i];
            var button = GetButton(city.Level);
            button.Object.Name = $"VBtnCastle{i}";
            button.Object.SetActive(true);
            _cityPositionReference.PlaceActualObject(i, button.Object);
            button.SetData(city);
            if (button.isMyCity && _curPageNum != _shownPage) // news of a page that is shown must not move it
                CenterOn(button);
        }
        _shownPage = _curPageNum;
    }

    /// <summary>A free button that looks like a city of the level. The greatest look serves all that are greater still.</summary>
    VBtnArea GetButton(int level)
    {
        var look = Array.Find(ButtonDefs, look => look.untilLevel >= level) ?? ButtonDefs[^1];
        var type = look.BtnPreafb.Prototype.Get<VBtnArea>()!._cityType;
        if (_btnList.Find(button => !button.Object.ActiveSelf && button._cityType == type) is { } free)
            return free;
        var button = look.BtnPreafb.Instantiate<VBtnArea>(Object);
        ListenTo(button.Object);
        _btnList.Add(button);
        return button;
    }

    /// <summary>Sideways only: its usual height shows all rows of places between the displays of a wide window.</summary>
    void CenterOn(VBtnArea button)
    {
        SetZoomOnPos();
        var map = zoomTarget!;
        SetZoomOnPos(new Vector2(map.ToLocal(button.Object.WorldPosition).X * -map.Scale.X, _defaultPos.Y), map.Scale.X);
    }

    /// <summary>The server has told who stands above and below a player: the city's card opens.</summary>
    void ScAreaCityInfor(VoUdOccupation data)
    {
        if (_btnList.Find(button => button.Object.ActiveSelf && button.GetData() == data) is not { } button)
            return;
        Choose(button.Object, button._ownerMark);
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(null);
        AreaEventDispatcher.GetInstance().OnTouchCity(KindOf(data), data);
    }

    /// <summary>Those without a nation are nobody's friends, but in the player's own area they are no enemies either.</summary>
    AreaPopupType KindOf(VoUdOccupation city)
    {
        var isHere = _cityData?.idx == _userCityData?.idx;
        var nation = city.ECountryTypeID;
        if (city.OwnerPlayerID == User.Player.GetOwnerPlayerID())
            return AreaPopupType.OWNER_CITY;
        if (nation != 0 && nation == User.Player.GetECountryTypeID())
            return isHere ? AreaPopupType.ALLY_CITY_TYPE_SAMECITY : AreaPopupType.ALLY_CITY_TYPE_OTHERCITY;
        if (isHere)
            return nation == 0 ? AreaPopupType.ENEMY_CITY_TYPE_1 : AreaPopupType.ENEMY_CITY_TYPE_3;
        return _cityData?.LevelLimit == _userCityData?.LevelLimit ? AreaPopupType.ENEMY_CITY_TYPE_1 : AreaPopupType.ENEMY_CITY_TYPE_2;
    }

    void ShowRelations()
    {
        foreach (var button in _btnList.Where(button => button.Object.ActiveSelf))
            button.SetData(button.GetData()!);
    }

    /// <summary>The player's own armistice has begun or ended; so has perhaps that of somebody who has just attacked.</summary>
    void OnRefresh()
    {
        foreach (var button in _btnList)
            if (button.GetData() is { } city && city.OwnerPlayerID == User.Player.GetOwnerPlayerID())
            {
                city.SuspensionTime = User.Player.GetProtectTime();
                button.SetData(city);
            }
        OnAreaNavPageEvent(_curPageNum);
    }
}
