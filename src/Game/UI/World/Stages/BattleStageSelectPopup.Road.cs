using System.Numerics;

namespace Tamberlow.UI;

// The cities, in columns by their distance from the first one.
public sealed partial class BattleStageSelectPopup
{
    const string NodePath = "Prefabs/Battle/BattleArea/BattleStageNode.prefab", Column = "DraggableBox_BattleStageNode", ColumnName = "StageNodeGroup";

    /// <summary>A city's name hangs below its face, so the whole stands a little higher than its middle.</summary>
    const float NameDepth = 35;
    const float LeastSpacing = 8, MostSpacing = 260;

    /// <summary>So much of the road has to lie beyond the window before an arrow tells of it.</summary>
    const float Hidden = 4;

    public SceneObject _btnClose = null!;
    public WorldSprite _sprBackground = null!;

    /// <summary>The window on the road; its panel cuts off what does not fit.</summary>
    public ScrollView _nodeViewPanel = null!;
    public HorizontalGroup _nodeGroupList = null!;

    /// <summary>They tell that the road goes on, and lead there.</summary>
    public SceneObject _leftArrow = null!, _rightArrow = null!;

    readonly List<BattleStageNode> _nodes = [];

    /// <summary>Gives the window on the road another size; 0 keeps the template's.</summary>
    public void Initialize(float width, float height)
    {
        var range = _nodeViewPanel.Panel!.ClipRange;
        var size = new Vector2(width > 0 ? width : range.Z, height > 0 ? height : range.W);
        _nodeViewPanel.Panel.ClipRange = range with { Z = size.X, W = size.Y };
        _sprBackground.Size = size;
    }

    void CreateStages(StageGroupData group)
    {
        foreach (var column in _nodeGroupList.Object.Children.ToArray())
            column.DestroyNow();
        _nodes.Clear();
        foreach (var city in Tables.GetBattleCity().Where(city => city.idx >= group.startEBattleCityIdx && city.idx <= group.endEBattleCityIdx))
            if (_asContent)
                Tables.GetBattleBossesToCityID(city.idx).ForEach(boss => CreateBossNode(city, boss));
            else
                CreateStageNode(city);
        LayOut();
        var focus = _asContent ? User.Player.GetLastCBattleID() : User.Player.StageCity;
        ShowFrom(_nodes.FindLast(node => node.City.idx == focus) ?? _nodes.FirstOrDefault());
    }

    void CreateStageNode(VoGdBattleCity city) =>
        Place(node => node.InitializeStage(city, [.. _nodes.Where(before => before.City.idx == city.BackBattleCityID)]));

    void CreateBossNode(VoGdBattleCity city, VoGdBattleBoss boss) => Place(node =>
    {
        node.InitializeBoss(city, boss, _nodes.Find(before => before.City.idx == city.BackBattleCityID));
        node.HideNameLabel();
        node.SetSelected(false);
    });

    void Place(Action<BattleStageNode> initialize)
    {
        var node = Prefabs.Create<BattleStageNode>(NodePath, Object);
        initialize(node);
        _nodes.Add(node);
        var row = _nodeGroupList.Object;
        while (row.Children.Count <= node.Depth)
            MultiButtonsDragPanel.GetNewDragPanel(row.Children.Count, Column, ColumnName, this, row, null);
        node.Object.SetParent(row.Children[node.Depth]);
        node.Object.Position = new Vector3(0, 0, -1);
        node.Object.Scale = Vector3.One;
    }

    /// <summary>A short road is stretched, a broad one is drawn smaller, so that it can be seen as a whole.</summary>
    void LayOut()
    {
        var row = _nodeGroupList.Object;
        var window = _nodeViewPanel.Panel!.ClipRange;
        row.Scale = Vector3.One;
        Layout.Rebuild(row);
        var nodes = row.Children.Sum(column => column.Get<VerticalGroup>()!.Width);
        var shrink = Math.Min(1, window.W / Math.Max(_nodeGroupList.Height, 1));
        _nodeGroupList.Spacing = Math.Clamp((window.Z / shrink - nodes) / Math.Max(row.Children.Count, 1), LeastSpacing, MostSpacing);
        Layout.Rebuild(row);
        row.Scale = new Vector3(shrink, shrink, 1);
        row.MoveTo(y: NameDepth * shrink);
        foreach (var column in row.Children)
        {
            var panel = column.Get<MultiButtonsDragPanel>()!;
            var size = column.Get<VerticalGroup>()!.Size;
            panel.Initialize(-1, null);
            panel.SetButtons(null, [.. column.Children.Select(child => child.Get<BattleStageNode>()).OfType<BattleStageNode>()]);
            column.Get<BoxCollider>()!.Size = new Vector3(size.X + _nodeGroupList.Spacing, size.Y, 1);
        }
    }

    /// <summary>What lies at the arrow comes to the middle.</summary>
    void FollowRoad(SceneObject arrow) => _nodeViewPanel.CenterOn(arrow);

    /// <summary>A road that is too long begins where the player is.</summary>
    void ShowFrom(BattleStageNode? focus)
    {
        var isLong = _nodeGroupList.Width * _nodeGroupList.Object.Scale.X > _nodeViewPanel.Panel!.ClipRange.Z;
        _nodeViewPanel.Enabled = isLong;
        _nodeViewPanel.Stop();
        _nodeViewPanel.Object.MoveTo(x: 0);
        _nodeViewPanel.Panel.ClipRange = _nodeViewPanel.Panel.ClipRange with { X = 0 };
        if (isLong && focus is not null)
            _nodeViewPanel.CenterOn(focus.Object, atOnce: true);
        ShowArrows();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        ShowArrows();
    }

    void ShowArrows()
    {
        var road = _nodeViewPanel.Bounds;
        var window = _nodeViewPanel.Window;
        _leftArrow.SetActive(_nodeViewPanel.Enabled && road.X < window.X - Hidden);
        _rightArrow.SetActive(_nodeViewPanel.Enabled && road.X + road.Width > window.X + window.Width + Hidden);
    }
}
