namespace Tamberlow.UI;

/// <summary>The farms around a city, or its mines, one page at a time.</summary>
public sealed class VResProductMap : PlaceMap, IScreen
{
    const int Mines = 0, Farms = 1;

    /// <summary>The land of the mines and that of the farms, each with its places.</summary>
    public SceneObject _bgMine = null!, _bgFarm = null!;

    /// <summary>What lies over both in winter.</summary>
    public SceneObject[] _snow = [];
    public MapLocationList _minePositionReference = null!, _resourcePositionReference = null!;

    /// <summary>A look for each kind of picture.</summary>
    public Template[] _mineBtnPrefab = [], _farmBtnPrefab = [];

    readonly List<VBtnSite>[] _btnListArray = [[], []];
    int _type, _cityId;

    MapLocationList Places => _type == Farms ? _resourcePositionReference : _minePositionReference;

    public void Open(ScType screen)
    {
        _cityId = User.currentArerIndex;
        SetData(screen == ScType.FarmProductMap ? Farms : Mines);
    }

    /// <summary>Shows the farms (1) or the mines (0) on the page where the player was.</summary>
    public void SetData(int type)
    {
        HideButtons();
        _type = type;
        _bgFarm.SetActive(type == Farms);
        _bgMine.SetActive(type == Mines);
        OnAreaNavPageEvent(User.currResourcePage);
        Unfold();
    }

    void ShowSeason() => ShowSnow(_snow, null, []);

    public void OnAreaNavPageEvent(int page)
    {
        User.currResourcePage = page;
        if (_type == Farms)
            Server.SendResourceProduct.CsFarmList(_cityId, page);
        else
            Server.SendResourceProduct.CsMineList(_cityId, page);
    }

    protected override void OnPlacePressed(SceneObject place) => place.Get<VBtnSite>()?.Ask();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Tables.OldScreenIndex == (int)ScType.City)
            User.currentArerIndex = User.Player.GetECityId();
        ShowSeason();
        var network = NetworkEventDispatcher.GetInstance();
        this.Hear(network.DailyResetEvent, ShowSeason);
        this.Hear(network.ScFarmListEvent, () => ShowList(Farms));
        this.Hear(network.ScMineListEvent, () => ShowList(Mines));
        this.Hear(network.ScFarmInfoEvent, farm => ShowCard(Farms, farm, () => ResourceProductEventDispatcher.GetInstance().FarmClickAction(farm)));
        this.Hear(network.ScMineInfoEvent, mine => ShowCard(Mines, mine, () => ResourceProductEventDispatcher.GetInstance().MineClickAction(mine)));
        this.Hear(network.ScFarmExpireEvent, UpdateList);
        this.Hear(network.ScMineExpireEvent, UpdateList);
        this.Hear(network.ScFarmOccupationChanged, _ => OnHoldingsChanged());
        this.Hear(network.ScMineOccupationChanged, _ => OnHoldingsChanged());
        this.Hear(UIEventDispatcher.GetInstance().AreaNavPageEvent, OnAreaNavPageEvent);
        this.Hear(TimerController.OnUpdate, OnUpdateSecond);
        if (VMController.GetInstance() is { } controller)
        {
            controller.OnErrorPopupOpenEvent += OnErrorPopupOpenEvent;
            AtDestruction(() => controller.OnErrorPopupOpenEvent -= OnErrorPopupOpenEvent);
            AtDestruction(() => controller.OnErrorPopupCloseEvent -= Leave);
        }
    }

    void ShowList(int type)
    {
        if (type != _type)
            return;
        VUIAreaNavBar.SetPageNum(type == Farms ? VUIAreaNavBar.AreaNavType.Farm : VUIAreaNavBar.AreaNavType.Mine, User.currResourcePage);
        UpdateObj();
    }

    void UpdateObj()
    {
        HideButtons();
        Places.Init();
        var sites = _type == Farms
            ? User.ResourceProduct.GetFarmList(User.currResourcePage).ToList<ProductionSite>() : [.. User.ResourceProduct.GetMineList(User.currResourcePage)];
        sites = sites.FindAll(site => site.ECityID == _cityId);
        for (var i = 0; i < Math.Min(sites.Count, Places.Marks.Count); i++)
        {
            if (GetButton(sites[i]) is not { } button)
                continue;
            button.Object.Name = $"{(_type == Farms ? "Farm" : "Mine")}{i}";
            button.Object.SetActive(true);
            Places.PlaceActualObject(i, button.Object);
            button.SetData(sites[i]);
        }
    }

    void HideButtons()
    {
        foreach (var button in _btnListArray[_type])
            button.Object.SetActive(false);
    }

    /// <summary>A free button with the picture of the site.</summary>
    VBtnSite? GetButton(ProductionSite site)
    {
        if (Tables.GetResourceProduct().Find(row => row.idx == site.EResourceProductID) is not { } product)
        {
            Log.Warning($"There is no site {site.EResourceProductID}.");
            return null;
        }
        var kind = _type == Farms ? product.FarmImagIndex : product.MineImageIndex;
        var pool = _btnListArray[_type];
        if (pool.Find(button => !button.Object.ActiveSelf && button._type == kind) is { } free)
            return free;
        var look = (_type == Farms ? _farmBtnPrefab : _mineBtnPrefab).First(look => look.Prototype.Get<VBtnSite>()!._type == kind);
        var made = look.Instantiate<VBtnSite>(Object);
        ListenTo(made.Object);
        pool.Add(made);
        return made;
    }

    /// <summary>A mine has the number of a farm: whoever has gone on to the other map is told nothing.</summary>
    void ShowCard(int type, ProductionSite site, Action fill)
    {
        if (type != _type)
            return;
        if (_btnListArray[_type].Find(button => button.Object.ActiveSelf && button.Data.OwnerID == site.OwnerID) is { } button)
        {
            button.SetData(site);
            Choose(button.Object, button._ownerMark);
        }
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(site);
        fill();
    }

    void UpdateList(double site) => UpdateObj();

    /// <summary>Somebody has taken a place from the player: who, only the server knows.</summary>
    void OnHoldingsChanged()
    {
        var held = _type == Farms
            ? User.ResourceProduct.GetOwnFarmList().Select(farm => farm.OwnerID) : User.ResourceProduct.GetOwnMineList().Select(mine => mine.OwnerID);
        if (_btnListArray[_type].Exists(button => button.Object.ActiveSelf && button._ownerMark.ActiveSelf && !held.Contains(button.Data.OwnerID)))
            OnAreaNavPageEvent(User.currResourcePage);
    }

    /// <summary>The sites are being shared out anew. There is nothing to see until that is done.</summary>
    void OnErrorPopupOpenEvent(string key)
    {
        if (key is "ERROR_240107" or "ERROR_240207")
            VMController.GetInstance()!.OnErrorPopupCloseEvent += Leave;
    }

    /// <summary>The screen before may have been this one, when a battle lies between.</summary>
    void Leave() => Tables.ScreenChange = (int)ScType.Local;

    void OnUpdateSecond()
    {
        if (SeasonTimer.GetInstance() is not { IsServerReset: true })
        {
            if (_btnListArray[_type].Exists(button => button.Object.ActiveInHierarchy && button.IsOver))
                OnAreaNavPageEvent(User.currResourcePage);
            return;
        }
        Tables.ScreenChange = (int)ScType.City;
        Notice.Show("UI_ERROR_MINEFARM_RESETTING");
    }
}
