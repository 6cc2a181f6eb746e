/*
 * Runs the city screen: which buildings stand, what a tap does, and what is refreshed while the
 * player looks on. OnCreated gathers the buildings, plots and landmarks and connects pointer and
 * events, OnShown draws everything from the user's data, and OnFrame repeats the parts that change
 * with time about once a second. A level-up event reaches LevelUpBuilding, which queues the
 * building in _raised; CelebrateNext, called on each frame, takes it from there. Scene objects and
 * table rows are matched by the object's name, so renaming a building in the template cuts it off
 * from its data.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The player's city: a map of buildings, farms and mines to tap, with its seasons and its people.</summary>
public sealed partial class VMCity : DragablePanel, IBackableUI
{
    static VMCity? _instance;

    /// <summary>Groups with a child for each season.</summary>
    public SceneObject[] SeasonEffect = [];

    /// <summary>The shadows of clouds. Where snow falls, there is no sun to throw them.</summary>
    public SceneObject? Clouds;
    public Nightfall Night = null!;
    public WorldSprite BGCliff = null!;
    public SeasonPicture? forum;
    public ResourceBtn[] _btnFarm = [], _btnMine = [];
    public PerspectiveData[] perspectiveSprites = [];

    /// <summary>What keeps the map's own scale.</summary>
    public SceneObject[] syncScales = [];
    public NPCData[] CityNpcs = [];

    List<Building> _buildingBtns = [];
    List<Plot> _plots = [];
    List<Landmark> _landmarks = [];
    /// <summary>
    /// Read once in OnCreated, and shown by OpenSite.
    /// </summary>
    string _farmTip = "", _mineTip = "";
    /// <summary>
    /// The real time of the last refresh in OnFrame, in seconds.
    /// </summary>
    double _lastCountdown;

    /// <summary>
    /// The part that zooms, or the whole object if no zoom target is set. Scales and positions on
    /// the map are measured against it.
    /// </summary>
    SceneObject Map => zoomTarget ?? Object;

    public static VMCity? GetInstance() => _instance.OrNull();

    public bool OnBack() => false;

    /// <summary>Shows exactly the buildings that the player's level has brought, with their levels.</summary>
    public void CheckCreateBuilding()
    {
        var existing = Tables.GetCreateBuildingData(User.Player.GetLevel());
        foreach (var building in _buildingBtns)
        {
            // A building whose name has no row is hidden. Only one with a row can be active after
            // the next step, which is why row may be used there without a check.
            var row = Tables.GetObjNameToBuildingData(building.Object.Name);
            building.Object.SetActive(row is not null && existing.Exists(built => built.Idx == row.idx));
            if (building.Object.ActiveSelf)
                building.SetLevel(User.Building.GetBuildingLevel(row!.idx), row);
        }
        foreach (var plot in _plots)
            plot.Show(User.Player.GetLevel());
        foreach (var landmark in _landmarks)
            landmark.Show(User.Player.GetLevel());
        forum?.Change(VoUiBuilding.GetPicture("forum", User.Player.GetLevel()));
        ShowWork();
    }

    /// <summary>
    /// Sets the new level at once and leaves the celebration to CelebrateNext. An index without a
    /// row or object name only runs the tutorial check; a row whose building is not in the scene
    /// ends the method before that check.
    /// </summary>
    public void LevelUpBuilding(int idx)
    {
        if (Tables.GetIdxToBuildingData(idx) is { ObjName.Length: > 0 } row)
        {
            if (_buildingBtns.Find(building => building.Object.Name == row.ObjName) is not { } grown)
                return;
            var level = User.Building.GetBuildingLevel(idx);
            grown.SetLevel(level, row);
            // The hall goes to the front, others to the end: 3, 5 becomes hall, 3, 5. An index may
            // stand here several times, and Celebrate removes them together and counts them as
            // levels gained.
            _raised.Insert(idx == (int)BuildingIdx.Cityhall ? 0 : _raised.Count, idx);
            if (idx == (int)BuildingIdx.Cityhall)
                OnCityGrown(level);
        }
        TutorialChecker.CheckAll(0);
    }

    /// <summary>Puts scaffolding round the buildings that are being raised.</summary>
    void ShowWork()
    {
        // A building without running work is given 0 seconds left, so this also takes work off the
        // display once it has ended. It is called every second as well as from
        // CheckCreateBuilding.
        foreach (var building in _buildingBtns)
            if (Tables.GetObjNameToBuildingData(building.Object.Name) is { idx: var idx })
                building.SetWork(BuildingWork.Running(idx)?.RemainTime ?? 0, BuildingWork.Seconds(idx));
    }

    public void UpdateBuildingNotification()
    {
        foreach (var building in _buildingBtns)
        {
            // Null when the building has no row. That and an empty list both lead to a null
            // notification; otherwise the titles of the tabs with news are written as one list.
            var pages = Tables.GetObjNameToBuildingData(building.Object.Name)?.tabInfo.FindAll(tab => User.HasNews(tab.Name));
            building.SetNotification(pages is { Count: > 0 } ? CommonUtil.WriteList(pages.Select(tab => L10N.GetLang(tab.Title ?? tab.Name))) : null);
        }
    }

    public override void SetZoom(Vector3 newZoom)
    {
        // The base goes first, because the followers copy the scale that the map has afterwards.
        base.SetZoom(newZoom);
        foreach (var follower in syncScales)
            follower.Scale = new Vector3(Map.Scale.X, Map.Scale.Y, 1);
    }

    public override void ScrollToPos(Vector3 newPos)
    {
        base.ScrollToPos(newPos);
        foreach (var decoration in perspectiveSprites)
        {
            // The scroll as a share of the ground's size, times the decoration's offset: 500 on a
            // ground 2000 wide is 0.25, and with an offset of 40 the decoration moves by 10. It is
            // taken from OriginalPos and not from the present position, so repeated scrolling does
            // not add up.
            var way = new Vector2(newPos.X, newPos.Y) / BGSprite!.Size * decoration.OffsetAtEdge;
            decoration.sprite.Object.Position = decoration.OriginalPos - new Vector3(way, 0);
        }
    }

    /// <summary>
    /// Slots are told by the beginning of their name before the building table is asked. A place
    /// that is neither a slot nor in the table does nothing.
    /// </summary>
    protected override void OnPlacePressed(SceneObject place)
    {
        if (place.Name.StartsWith("FarmBtn", StringComparison.Ordinal))
            OpenSite(place, "farmgang2", _farmTip, User.ResourceProduct.GetOwnFarmList(), ScType.FarmProductMap);
        else if (place.Name.StartsWith("MineBtn", StringComparison.Ordinal))
            OpenSite(place, "minegang2", _mineTip, User.ResourceProduct.GetOwnMineList(), ScType.MineProductMap);
        else if (Tables.GetObjNameToBuildingData(place.Name) is { } row)
        {
            AudioManager.Instance.PlayUISound(this, "Open_Building");
            CityEventDispatcher.GetInstance().BuildingClickAction(row.idx, "");
        }
    }

    protected override void OnCreated()
    {
        _instance = this;
        // Taken before this class scrolls the map; read later, the positions would already hold an
        // offset.
        foreach (var decoration in perspectiveSprites)
            decoration.OriginalPos = decoration.sprite.Object.Position;
        // Inactive ones are included, since CheckCreateBuilding hides what the level has not
        // brought yet and must still find it when the level rises.
        _buildingBtns = Object.GetAllBelow<Building>(includeInactive: true);
        _plots = Object.GetAllBelow<Plot>(includeInactive: true);
        _landmarks = Object.GetAllBelow<Landmark>(includeInactive: true);
        // Two groups are handed over: buildings, landmark works with a collider and the forum
        // first, then lamps and torches. The template must hold both the forum and an object named
        // LAMPS; a landmark without a torch is left out.
        Night.LightUp(
            _buildingBtns.Select(building => building.Object)
                .Concat(_landmarks.Select(landmark => landmark._work).Where(work => work.Get<BoxCollider>() is not null)).Append(forum!.Object),
            Object.FindBelow("LAMPS")!.GetAllBelow<SeasonPicture>(includeInactive: true).Select(lamp => lamp.Object)
                .Concat(_landmarks.Select(landmark => landmark.Object.FindBelow("Torch")).OfType<SceneObject>()));
        L10N.SetLang(Object, false);
        _farmTip = L10N.GetLang("UI_TIPS_HOME_FARM");
        _mineTip = L10N.GetLang("UI_TIPS_HOME_MINE");
        ListenToPointer();
        AddEvent();
        Server.SendItem.CsEquipItemList(0, 1000);
        Server.SendQuest.CsQuestInfo();
    }

    protected override void OnFirstFrame()
    {
        // Half of the height beyond the target is taken off: a view 80 units higher than the
        // target lowers the default position by 40.
        if (Camera.Main is { } camera)
            // All that a higher window shows lies above the city, where the display covers the temple.
            _defaultPos.Y -= (camera.Reach.Y / Tamberlow.Engine.Screen.RootScale - UIRoot.TargetHeight) / 2;
        base.OnFirstFrame();
        // The map moves against the point it shows, hence the minus: a start at (100, 50) with a
        // scale of 0.8 puts the map at (-80, -40).
        if (Object.FindBelow("StartPoint") is { } start)
            SetZoomOnPos(new Vector2(-start.Position.X, -start.Position.Y) * _defaultZoomScale);
        // One walker for each group, from a random start among those active now; a group with no
        // active start gets none.
        foreach (var group in CityNpcs)
            if (Array.FindAll(group.starts, node => node.Object.ActiveInHierarchy) is { Length: > 0 } starts)
                StartTask(CreateNPC(group, starts[Random.Shared.Next(starts.Length)]));
    }

    protected override void OnShown()
    {
        updateFarmMine();
        CheckCreateBuilding();
        UpdateBuildingNotification();
        UpdateSeasonEffect();
        // Show reports growth only once, as it stores the step it has shown. The |= keeps that
        // news until CelebrateNext has told it, even if later calls return false.
        _archHasGrown |= Arch.Show();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        CelebrateNext();
        Night.Enabled = !ShownPopups.AreWindowsOpen; // nobody sees it fall behind a window, for which all would be drawn anew
        if (Clock.RealNow - _lastCountdown <= 1)
            return;
        _lastCountdown = Clock.RealNow;
        RefreshCountdowns();
        ShowWork();
        _archHasGrown |= Arch.Show();
    }

    protected override void OnDestroyed()
    {
        // A newer city may already have taken the place, and then it keeps it.
        if (_instance == this)
            _instance = null;
    }

    /// <summary>A drag on a building moves the map as one on the ground does.</summary>
    void ListenToPointer()
    {
        // Colliders of hidden buildings are included, so those that appear later can be tapped
        // without connecting them again.
        foreach (var collider in Object.GetAllBelow<BoxCollider>(includeInactive: true))
        {
            var listener = PointerListener.Of(collider.Object);
            listener.Dragged += OnDragEvent;
            // The ground has its own press handler and no click; everything else can be dragged,
            // pressed and clicked.
            if (collider.Object == BGSprite!.Object)
            {
                listener.Pressed += OnDragPanelPressEvent;
                continue;
            }
            listener.Pressed += OnPressEvent;
            listener.Clicked += OnClickEvent;
        }
    }

    void AddEvent()
    {
        this.Hear(UIEventDispatcher.GetInstance().HighlightScreenEvent, OnHighlightScreenEvent);
        this.Hear(CityEventDispatcher.GetInstance().BLevelUpEvent, LevelUpBuilding);
        this.Hear(NetworkEventDispatcher.GetInstance().ScWaittingTimeCompleteEvent, ResetBuilding);
        this.Hear(NetworkEventDispatcher.GetInstance().ScBuildingUiNotificationsEvent, UpdateBuildingNotification);
    }

    /// <summary>
    /// Draws all buildings anew, whichever waits have ended; that also updates the scaffolding.
    /// </summary>
    void ResetBuilding(List<VoUdWaittingTime> completed) => CheckCreateBuilding();

    /// <summary>
    /// The level is the hall's and decides only about the request at the end; what is drawn follows
    /// the player's own data.
    /// </summary>
    void OnCityGrown(int level)
    {
        CheckCreateBuilding();
        updateFarmMine();
        UpdateBuildingNotification();
        if (level is 10 or 20 or 30 or 40 or 50)
            Server.SendPlayer.CsPlayerHome();
    }

    void OnHighlightScreenEvent()
    {
        // Other screens can be highlighted too; only for the city does the map go to its middle,
        // zoomed out as far as it goes.
        if (Tables.ScreenChange == (int)ScType.City)
            SetZoomOnPos(Vector2.Zero, _maxZoomOutScale);
    }

    IEnumerator<IWait?> CreateNPC(NPCData group, NPCPathNode start)
    {
        // A random wait between the two limits: 2 and 6 with a draw of 0.5 give 4 seconds.
        yield return Wait.Seconds(group.createDelayMin + (group.createDelayMax - group.createDelayMin) * Random.Shared.NextSingle());
        NPCController.CreateNewNPC(Map, start, group.prefabs[Random.Shared.Next(group.prefabs.Length)], group.scale, group.speed);
    }
}
