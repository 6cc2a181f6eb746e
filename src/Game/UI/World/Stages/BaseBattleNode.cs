namespace Tamberlow.UI;

/// <summary>Something to be beaten on a map, joined by roads to what lies before it.</summary>
public abstract class BaseBattleNode : BaseDragButton
{
    const string LinePath = "Prefabs/Battle/BattleNodeLine.prefab";

    public SceneObject _lineHolder = null!;

    /// <summary>None for a node that was never given any, empty for one at the beginning of the road.</summary>
    protected BaseBattleNode[]? _prevNodes;

    /// <summary>Nothing is left to draw: the roads wait until everybody stands in place.</summary>
    protected bool bLineCreated = true;

    /// <summary>One for each node before this one. They are kept when the node is used again.</summary>
    public List<BattleNodeLine> Lines { get; } = [];

    /// <summary>The column, counted from the beginning of the road.</summary>
    public int Depth { get; protected set; }

    /// <summary>What must be beaten first.</summary>
    public IReadOnlyList<BaseBattleNode> Before => _prevNodes ?? [];

    public abstract bool IsCleared { get; }
    public abstract bool IsAvailable { get; }

    /// <summary>What must be done before one can come here.</summary>
    protected abstract string Obstacle { get; }

    public void Initialize(BaseBattleNode[] prevNodes)
    {
        _prevNodes = prevNodes;
        Depth = prevNodes.Length == 0 ? 0 : prevNodes.Max(node => node.Depth) + 1;
        bLineCreated = prevNodes.Length == 0;
        foreach (var line in Lines)
            line.Object.SetActive(false);
    }

    /// <summary>Says what locks it, while it is pressed or under a resting mouse.</summary>
    public void Explain(bool begins) => SimpleDescPopup.Press(Object, begins, IsAvailable ? "" : Obstacle);

    /// <summary>Answers a click on what is locked.</summary>
    public void Refuse() => SimpleDescPopup.Tell(Object, Obstacle);

    protected override void OnLateFrame()
    {
        if (bLineCreated)
            return;
        bLineCreated = true;
        foreach (var (i, before) in _prevNodes!.Index())
        {
            if (i == Lines.Count)
                Lines.Add(Prefabs.Create<BattleNodeLine>(LinePath, _lineHolder));
            Lines[i].Object.SetActive(true);
            Lines[i].Setup(this, before);
        }
    }
}
