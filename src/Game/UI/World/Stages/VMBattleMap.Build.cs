using System.Numerics;

namespace Tamberlow.UI;

// How the armies come onto the map: in columns by their distance from the first one.
public sealed partial class VMBattleMap
{
    const string NodePath = "Prefabs/Battle/BattleNPC/NPCUnitNode.prefab", Column = "DraggableBox_NPCUnitNode", ColumnName = "NPCNodeGroup";

    /// <summary>The free room between two columns, and between two armies of a column.</summary>
    public float MinHorizontalSpacing = 250, MinVerticalSpacing = 250;
    public StageGround _ground = null!;
    public StageTraffic _traffic = null!;

    /// <summary>The row of columns.</summary>
    public HorizontalGroup _NodeGroupList = null!;

    readonly List<NPCUnitNode> _nodeUnits = [], _nodeUnitPool = [];
    Vector2 spacing;

    /// <summary>The city that was shown last, and who was beaten there: the map itself is gone during a battle.</summary>
    static int _seenCity;
    static List<object?> _seenBeaten = [];

    void CreateBattleMap(BattleMapData map)
    {
        _ground.Show(map.GetBattleMapData()?.BattleCityBackGroundID ?? 0);
        foreach (var army in map.GetBaseNpcData().Where(army => army.NPCTypeID < 1))
            Add(node => node.Initialize(map.GetNpcClearData(army), army, Between(army.FrontEBattleArmyID, army.FrontEBattleArmyIDUpto)));
        foreach (var boss in map.GetBattleBossData())
            Add(node => node.Initialize(map.GetNpcClearData(boss), boss, Between(boss.FrontEBattleArmyID, boss.FrontEBattleArmyIDUpto)));
        BendRoad();
        Layout.Rebuild(_NodeGroupList.Object);
        BeginAtTheEdge();
        FillColumns();
        _traffic.Show(_nodeUnits);
        CelebrateVictories();
        Focus(map);
    }

    /// <summary>Whoever was beaten since the city was last seen gets the player's standard, and whoever is next comes out.</summary>
    void CelebrateVictories()
    {
        var beaten = _nodeUnits.FindAll(node => node.IsCleared).ConvertAll(node => node.Key);
        if (_seenCity == _eBattleCityId && _nodeUnits.FindAll(node => node.IsCleared && !_seenBeaten.Contains(node.Key)) is { Count: > 0 } fallen)
        {
            fallen.ForEach(node => node.RaiseStandard());
            foreach (var next in _nodeUnits.Where(node => node is { IsAvailable: true, IsCleared: false } && node.Before.Intersect(fallen).Any()))
                next.Appear();
        }
        _seenCity = _eBattleCityId;
        _seenBeaten = beaten;
    }

    /// <summary>Leaves the map empty; its nodes and columns are used again.</summary>
    void RemoveMap()
    {
        foreach (var node in _nodeUnits)
        {
            node.Object.SetActive(false);
            node.Object.SetParent(Object);
            node.Object.RemoveListeners();
        }
        _nodeUnitPool.AddRange(_nodeUnits);
        _nodeUnits.Clear();
        foreach (var column in _NodeGroupList.Object.Children)
            column.SetActive(false);
        _battleMapData = null;
    }

    /// <summary>No two cities have the same road: room above or below a column moves it away from the middle.</summary>
    void BendRoad()
    {
        foreach (var (i, column) in _NodeGroupList.Object.Children.Index())
        {
            var room = 2 * _ground.BendAt(i);
            column.Get<VerticalGroup>()!.Padding = new(0, Math.Max(room, 0), 0, Math.Max(-room, 0));
        }
    }

    /// <summary>Short roads begin where long ones do, or their armies would stand in the river and not beside its bridge.</summary>
    void BeginAtTheEdge()
    {
        const float First = -960;
        var row = _NodeGroupList.Object;
        row.MoveTo(x: Math.Min(0, First - row.Children[0].Position.X));
    }

    NPCUnitNode[] Between(int first, int last) => [.. _nodeUnits.Where(node => node.GameArmyInfo is { } army && army.idx >= first && army.idx <= last)];

    void Add(Action<NPCUnitNode> initialize)
    {
        var node = GetNpcNode();
        initialize(node);
        _nodeUnits.Add(node);
        var column = GetColumn(node.Depth);
        column.SetActive(true);
        node.Object.SetParent(column);
        node.Object.Position = default;
        node.Object.Scale = Vector3.One;
    }

    NPCUnitNode GetNpcNode()
    {
        var node = _nodeUnitPool.LastOrDefault() ?? Prefabs.Create<NPCUnitNode>(NodePath, Object);
        _nodeUnitPool.Remove(node);
        node.Object.SetActive(true);
        ListenToPointer(node.Object);
        return node;
    }

    SceneObject GetColumn(int depth)
    {
        var row = _NodeGroupList.Object;
        while (row.Children.Count <= depth)
        {
            var column = MultiButtonsDragPanel.GetNewDragPanel(row.Children.Count, Column, ColumnName, this, row, null).Object;
            column.Get<VerticalGroup>()!.Spacing = spacing.Y;
            ListenToPointer(column);
        }
        return row.Children[depth];
    }

    /// <summary>Lets each column pass on what the pointer does to its armies; the room between them moves the map.</summary>
    void FillColumns()
    {
        var shown = _NodeGroupList.Object.Children.Where(column => column.ActiveSelf).ToList();
        var height = shown.Aggregate(0f, (highest, column) => Math.Max(highest, column.Get<VerticalGroup>()!.Height)) + 2 * spacing.Y;
        foreach (var column in shown)
        {
            var panel = column.Get<MultiButtonsDragPanel>()!;
            panel.Initialize(-1, null);
            panel.SetButtons(null, [.. column.Children.Select(child => child.Get<NPCUnitNode>()).OfType<NPCUnitNode>()]);
            var area = column.Get<BoxCollider>()!;
            area.Size = new Vector3((column.Get<VerticalGroup>()!.Width + spacing.X) * 1.1f, height, area.Size.Z);
        }
    }

    /// <summary>Begins at the last battle; else at the farthest army, or beast, up to the last victory; else at the beginning of the road.</summary>
    void Focus(BattleMapData map)
    {
        var last = map.GetLastClear(_eBattleCityId)?.EBattleArmyID ?? 0;
        var focus = _nodeUnits.Find(node => node.GameArmyInfo?.idx == User.Player.GetLastBattleArmyID())
            ?? _nodeUnits.FindLast(node => node.IsAvailable && (last > 0 ? node.GameArmyInfo?.idx <= last : node.GameBattleBoss?.idx <= -last))
            ?? _nodeUnits.FirstOrDefault();
        var place = focus is null ? default : Object.ToLocal(focus.Object.WorldPosition) - (zoomTarget?.Position ?? default);
        _defaultPos = -new Vector2(place.X, place.Y) / (zoomTarget?.Scale.X ?? 1) * _defaultZoomScale;
        Unfold();
    }

    void ListenToPointer(SceneObject part)
    {
        var listener = PointerListener.Of(part);
        listener.Dragged = OnDragEvent;
        part.OnPress(part == _ground.Object ? OnDragPanelPressEvent : OnPressEvent);
    }
}
