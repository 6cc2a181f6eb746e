using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The inland sea with its cities. Whoever follows no nation yet knows only the free ones.</summary>
public sealed class VMWorld : PlaceMap, IScreen
{
    const int LastFreeCity = 2, Page = 0;

    /// <summary>Kinds of news in the chat: who holds a harbour now, and a city.</summary>
    const int HarbourTaken = 7, CityTaken = 101;
    const float SlideSeconds = 0.35f;

    /// <summary>From farther away, levels and the names of harbours and guilds would lie over each other.</summary>
    const float NearestWithoutWords = 0.7f;
    const string CityPath = "Prefabs/world/WorldMapObject.prefab", HarbourPath = "Prefabs/world/HarborLong.prefab";
    static readonly Vector2 MiddleBesideCard = new(-380, 40);

    /// <summary>Harbours that lie right below a city step aside, so that both can be read: how far on the screen, by their number.</summary>
    static readonly Dictionary<int, Vector2> StepsAside =
        new() { [2] = new(56, 0), [4] = new(40, -36), [5] = new(-28, 0), [6] = new(64, 0), [7] = new(118, 4) };

    public MapLocationList _cityPositionReference = null!, _harbourPositionReference = null!;
    public WorldSprite _summer = null!, _winter = null!;

    /// <summary>Cities keep their size on the screen, which is that on the map at this zoom. From far away they become a little smaller.</summary>
    public float _fullSizeZoom = 0.94f, _largest = 1.36f, _harbourSize = 0.8f;

    /// <summary>How many cities each nation holds.</summary>
    public Label[] _nations = [];

    /// <summary>Tells those who follow nobody why they know so few cities.</summary>
    public Label _lbFree = null!;

    readonly List<VBtnWorld> _arrCity = [];
    readonly List<VBtnPort> _arrPort = [];

    /// <summary>The harbour that was pressed, until the server has told of it.</summary>
    VoGdHarbor? _askedPort;

    /// <summary>Has the map's pictures decoded while the player is still elsewhere.</summary>
    public static void Prepare()
    {
        const float Scale = 0.78f; // the map's own, as it opens
        Assets.Prepare(User.Player.IsWinter ? "atlas/MapObject/world_winter" : "atlas/MapObject/world", Scale);
        Assets.Prepare("atlas/Map");
    }

    /// <summary>Opens the map and, for whoever can rise no further at home, the card of the region that takes him in.</summary>
    public static void ShowGreater()
    {
        PopupEventDispatcher.GetInstance().CloseLargePopActiont(); // the map may lie behind it already
        Tables.ScreenChange = (int)ScType.World;
        if (Scene.Get<VMWorld>() is { } map && map.Find(User.Player.GetECityId()) is { } home && map.FindGreater(home) is { } greater)
            map.OnPlacePressed(greater.Object);
    }

    public void Open(ScType screen)
    {
        ShowSeason();
        Server.SendCity.CsCityList(Page);
    }

    public override void SetZoom(Vector3 newZoom)
    {
        base.SetZoom(newZoom);
        foreach (var city in _arrCity)
            Fit(city);
        foreach (var port in _arrPort)
            Fit(port);
    }

    protected override void OnPlacePressed(SceneObject place)
    {
        if (place.Get<VBtnPort>()?.GetData() is { } port)
        {
            _askedPort = port;
            Server.SendHarbor.CsHarborInfo(port.idx);
        }
        if (place.Get<VBtnWorld>() is not { } city)
            return;
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(null);
        WorldEventDispatcher.GetInstance().WorldMapCityClickAction(city.GetData(), city.GetUserData());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(NetworkEventDispatcher.GetInstance().ScCityList, OnCityList);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, ShowSeason);
        this.Hear(WorldEventDispatcher.GetInstance().WorldMapCityClick, OnCityChosen);
        this.Hear(WorldEventDispatcher.GetInstance().OnReceivePortInfor, OnReceivePortInfor);
        this.Hear(WorldEventDispatcher.GetInstance().WorldMapCityInvestSuccess, showCity);
        this.Hear(WorldEventDispatcher.GetInstance().WorldMapCityMigrationSuccess, _ => OnSworn());
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, _ => showCity());
        this.Hear(NetworkEventDispatcher.GetInstance().ScReceiveChatMsgEvent, OnNews);
        _lbFree.Object.Parent!.OnAnyClick(_ => VMController.GetInstance()?.AskForNation());
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        GoHome();
        if (_chosen.ActiveSelf) // whoever chose it did so before the map had its size
            SlideTo(_chosen.Parent!);
    }

    void ShowSeason()
    {
        ShowSnow([_winter.Object], _summer.Object, _arrCity.Select(city => city._sprWorld));
        showCity();
    }

    void OnNews(VoUdChatMsg news)
    {
        if (news.IsSystem is HarbourTaken or CityTaken)
            Server.SendCity.CsCityList(Page);
    }

    void OnCityList()
    {
        var isFirst = _arrCity.Count == 0;
        showCity();
        if (isFirst)
            GoHome();
    }

    /// <summary>Whoever has sworn to a nation while he looked at the map lives elsewhere, and knows the cities of the nations.</summary>
    void OnSworn()
    {
        showCity();
        GoHome();
    }

    void showCity()
    {
        foreach (var record in User.City.GetCityList())
            if (IsKnown(record.ECityID) && Tables.GetCity(record.ECityID) is { } city)
                (Find(city.idx) ?? Add(city)).SetData(city, record);
        foreach (var city in _arrCity)
            city.Object.SetActive(IsKnown(city.GetData().idx));
        ShowPorts();
        for (var i = 0; i < _nations.Length; i++)
            _nations[i].Text = $"{User.City.GetCityList().Count(city => city.ECountryTypeID == i + 1)}";
        _lbFree.Object.Parent!.SetActive(User.Player.GetECountryTypeID() == 0);
        _lbFree.Text = CommonUtil.ConvTagMsg(L10N.GetLang(SelectFactionPopup.IsDue ? "UI_WORLD_CHOOSE" : "UI_WORLD_FREE"),
            Tables.GetFeatureUnlockLevel(FeatureLevelLimit.KORVANT));
    }

    static bool IsKnown(int city) => city <= LastFreeCity == (User.Player.GetECountryTypeID() == 0) || city == User.Player.GetECityId();

    VBtnWorld? Find(int city) => _arrCity.Find(button => button.GetData().idx == city);

    VBtnWorld Add(VoGdCity city)
    {
        var button = Prefabs.Create<VBtnWorld>(CityPath, Object);
        button.Object.Name = city.Name;
        _cityPositionReference.PlaceActualObject(city.idx, button.Object);
        Fit(button);
        ListenTo(button.Object);
        _arrCity.Add(button);
        return button;
    }

    /// <summary>Only those who follow a nation fight for harbours.</summary>
    void ShowPorts()
    {
        if (User.Player.GetECountryTypeID() > 0)
            foreach (var harbour in Tables.GetHarborList().Where(harbour => harbour.RequiredKorvantMember > 0))
                (_arrPort.Find(port => port.GetData() == harbour) ?? Add(harbour)).SetKorvantData(User.Harbor.GetHarbor(harbour.idx));
    }

    VBtnPort Add(VoGdHarbor harbour)
    {
        var button = Prefabs.Create<VBtnPort>(HarbourPath, Object);
        button.Object.Name = harbour.Name;
        button.SetData(harbour);
        Fit(button);
        ListenTo(button.Object);
        _arrPort.Add(button);
        return button;
    }

    /// <summary>The harbour's window opens with what the server knows of it.</summary>
    void OnReceivePortInfor()
    {
        if (_askedPort is not { } port)
            return;
        _askedPort = null;
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(port);
        WorldEventDispatcher.GetInstance().WorldMapPortClickAction(port);
    }

    /// <summary>Shows where the own city lies, or could go once it has outgrown its region; or the whole sea to those who know only the free cities.</summary>
    void GoHome()
    {
        if (User.Player.GetECountryTypeID() == 0)
            SetZoomOnPos(Vector2.Zero, _maxZoomOutScale);
        else if (Find(User.Player.GetECityId()) is { } home)
        {
            SetZoomOnPos();
            ScrollToPos(Centering((User.Player.GetLevel() < home.GetData().LevelLimit ? home : FindGreater(home) ?? home).Object, default));
        }
    }

    /// <summary>The nearest region that lets the city and its steward rise further and takes them in.</summary>
    VBtnWorld? FindGreater(VBtnWorld home)
    {
        var level = User.Player.GetLevel();
        var title = User.Player.GetPlayerTitle()?.idx;
        var nation = User.Player.GetECountryTypeID();
        return HasRoom(home.GetData()) ? null
            : _arrCity.FindAll(city => HasRoom(city.GetData()) && city.GetData().GetRefusal(level, level + 1) is null
                && Tables.IsOpenTo(city.GetData(), nation, city.GetUserData().ECountryTypeID))
                .MinBy(city => Vector3.Distance(city.Object.Position, home.Object.Position));

        bool HasRoom(VoGdCity city) => level < city.LevelLimit && !(title >= city.MaxTitleID);
    }

    /// <summary>The map slides until the city lies in the middle of what its card leaves free.</summary>
    void OnCityChosen(VoGdCity city, VoUdCity record)
    {
        if (Find(city.idx) is not { } button)
            return;
        Choose(button.Object, button.OwnerMark);
        SlideTo(button.Object);
    }

    void SlideTo(SceneObject city)
    {
        var map = zoomTarget!;
        var before = map.Position;
        ScrollToPos(Centering(city, MiddleBesideCard));
        var to = map.Position;
        map.Position = before;
        TweenPosition.Begin(map, SlideSeconds, to);
    }

    /// <summary>Where the map has to be for a city to be seen at a point of the view.</summary>
    Vector3 Centering(SceneObject city, Vector2 point)
    {
        var way = Object.ToLocal(city.WorldPosition);
        return zoomTarget!.Position - new Vector3(way.X - point.X, way.Y - point.Y, 0);
    }

    bool HasRoomForWords => zoomTarget!.Scale.X > NearestWithoutWords;

    void Fit(VBtnWorld city)
    {
        Resize(city.Object);
        city._lbMaxLevel.Object.SetActive(HasRoomForWords);
    }

    void Fit(VBtnPort port)
    {
        port.ShowNames(HasRoomForWords);
        _harbourPositionReference.PlaceActualObject(port.GetData().idx, port.Object);
        Resize(port.Object, _harbourSize);
        if (StepsAside.TryGetValue(port.GetData().idx, out var step))
            port.Object.Position += new Vector3(step * port.Object.Scale.X, 0);
    }

    void Resize(SceneObject place, float size = 1)
    {
        var scale = size * Math.Min(_fullSizeZoom / zoomTarget!.Scale.X, _largest);
        place.Scale = new Vector3(scale, scale, 1);
    }
}
