using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The armies around one stage city, from the first skirmish to its lord and the beast behind him.</summary>
public sealed partial class VMBattleMap : DragablePanel, IScreen, IBackableUI
{
    const int FirstCity = 1;

    BattleMapData? _battleMapData;

    /// <summary>Whose road the map shows; it is left when the season's day is over.</summary>
    SeasonIdx? _season;

    public int _eBattleCityId { get; private set; }

    public void Open(ScType screen) => OnBattleMapOpenEvent();

    /// <summary>Shows the city where the player is, or that of the season's event from which the player comes.</summary>
    public void OnBattleMapOpenEvent()
    {
        _season = GameDataManager.Road;
        var city = User.Player.StageCity;
        RemoveMap();
        if (_season is { } season && !User.Player.IsRoadOpen(season))
        {
            CallLater(nameof(GoHome), 0); // the change to this screen is still being told
            return;
        }
        var isOpen = _season is not null // the server has opened it, whatever the clock says here
            || StageGroupConfig.Instance.GetFromEBattleCityIdx(city, getDefault: false)?.GetStatus() == StageGroupData.StatusFlag.OPEN;
        _eBattleCityId = isOpen ? city : FirstCity;
        _battleMapData = new(_eBattleCityId);
        CreateBattleMap(_battleMapData);
        CheckTutorial();
    }

    /// <summary>Chooses the next army as a click does. When none is left, the road goes on.</summary>
    public void FaceNext()
    {
        if (_nodeUnits.Find(node => node is { IsAvailable: true, IsCleared: false, GameArmyInfo: not null }) is { } next)
            OnClickEvent(next.Object);
        else
            VUIStageNavBar.OpenStageSelectPopup(_eBattleCityId);
    }

    public override void OnPressEvent(SceneObject? go, bool press)
    {
        base.OnPressEvent(go, press);
        go?.Get<NPCUnitNode>()?.Explain(press);
    }

    public bool OnBack()
    {
        GoHome();
        return true;
    }

    public void GoHome()
    {
        GameDataManager.Road = null;
        Tables.ScreenChange = (int)ScType.City;
    }

    protected override void OnPlacePressed(SceneObject place)
    {
        if (place.Get<NPCUnitNode>() is not { } node)
            return;
        if (!node.IsAvailable)
        {
            node.Refuse();
            return;
        }
        BattleEventDispatcher.GetInstance().BattleNpcSelectAction(new(node));
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(node);
    }

    protected override void OnCreated()
    {
        spacing = new Vector2(MathF.Max(MinHorizontalSpacing, UIRoot.TargetWidth / 11f), MathF.Max(MinVerticalSpacing, UIRoot.TargetHeight / 5f));
        _NodeGroupList.Spacing = spacing.X;
        ListenToPointer(_ground.Object);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, _ground.ShowSeason);
        this.Hear(NetworkEventDispatcher.GetInstance().ScWinterEventCloseEvent, OnWEventClose);
        this.Hear(NetworkEventDispatcher.GetInstance().ScAutmnBattleEventCloseEvent, OnAEventClose);
    }

    /// <summary>Tells the bar at the lower right how much of the city is beaten.</summary>
    void CheckTutorial()
    {
        var records = _battleMapData?.GetNpcClearData() ?? [];
        VUIStageNavBar.SetProgress(_eBattleCityId, records.Count == 0 ? 0 : 100 * records.Count(record => record.IsClear == 1) / records.Count);
    }

    void OnWEventClose()
    {
        if (_season == SeasonIdx.Winter)
            GoHome();
    }

    void OnAEventClose()
    {
        if (_season == SeasonIdx.Fall)
            GoHome();
    }
}
