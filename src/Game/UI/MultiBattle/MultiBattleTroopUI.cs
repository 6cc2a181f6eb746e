namespace Tamberlow.UI;

/// <summary>A troop in the list beside the board. The row itself is the bar: it darkens as soldiers fall.</summary>
public sealed class MultiBattleTroopUI : Component
{
    public Sprite heroIcon = null!, hpBG = null!, hpFill = null!;
    public Label lbTroopName = null!, lbLevel = null!, winCount = null!;
    public SceneObject winCountGroup = null!, iconGroup = null!, deadMark = null!, mvp = null!;

    /// <summary>Ends the list below its last row.</summary>
    public SceneObject endSprite = null!;
    public Widget[] grayScaleTargets = [];
    public Slider hpSlider = null!;

    /// <summary>The ink of the player's own name and level, and of the names of those who are out.</summary>
    public Color _own = Color.White, _out = Color.White;

    /// <summary>The grounds of who fights and who waits: blue for the player's own side, red for the other.</summary>
    static readonly (string Fighting, string Waiting) Own = ("panel_BattleKorvantList_04", "panel_BattleKorvantList_05"),
        Hostile = ("panel_BattleKorvantList_01", "panel_BattleKorvantList_02");

    SlidingShare _lost;
    bool _isOwnSide;

    /// <summary>The player's id; 0, -1, -2 … for a computer's armies.</summary>
    public double OwnerPlayerId { get; private set; }

    /// <param name="flip">for the defenders, at the right</param>
    public void Set(bool flip, bool isOwnSide, string name, int level, string heroImage, double playerID)
    {
        deadMark.SetActive(false);
        mvp.SetActive(false);
        lbTroopName.Text = name;
        lbLevel.Text = $"{level}";
        heroIcon.SpriteName = heroImage;
        OwnerPlayerId = playerID;
        _isOwnSide = isOwnSide;
        _lost = default;
        hpSlider.Value = 0;
        SetBattleState(BoardTroop.Waiting);
        SetWinCount(0);
        if (flip)
            Mirror();
    }

    /// <summary>Who fights stands in the order of the rings, before those who wait; who is out goes to the end.</summary>
    public void SetBattleState(int state)
    {
        var (fighting, waiting) = _isOwnSide ? Own : Hostile;
        if (state == BoardTroop.Out)
        {
            Object.SiblingIndex = Object.Parent!.Children.Count - 1;
            deadMark.SetActive(true);
            foreach (var widget in grayScaleTargets)
                widget.grayScale = 0.8f;
            lbTroopName.Color = _out;
            hpSlider.Value = 1;
        }
        else if (state == BoardTroop.Waiting)
            hpBG.SpriteName = waiting;
        else
        {
            Object.SiblingIndex = state - 1;
            hpBG.SpriteName = fighting;
        }
        Object.Parent?.Get<Grid>()?.Reposition();
    }

    public void SetWinCount(int count)
    {
        winCountGroup.SetActive(count > 0);
        winCount.Text = $"{count}";
    }

    /// <summary>Of a folded list, only the level can be read.</summary>
    public void ShowOwn() => lbTroopName.Color = lbLevel.Color = _own;

    public void SetMVP() => mvp.SetActive(true);

    /// <param name="percentage">the share of its soldiers that the troop still has</param>
    public void OnGroupHpChanged(float percentage) => _lost.GoTo(1 - percentage);

    protected override void OnShown() => UpdateHealthBar(_lost.Settle());

    protected override void OnFrame()
    {
        endSprite.SetActive(Object.SiblingIndex == Object.Parent!.Children.Count - 1);
        if (_lost.IsMoving)
            UpdateHealthBar(_lost.Advance(Clock.Delta));
    }

    void UpdateHealthBar(float value)
    {
        if (value >= 1)
            SetBattleState(BoardTroop.Out);
        else
            hpSlider.Value = value;
    }

    /// <summary>The defenders' rows are the mirror image of the attackers', but not what is written on them.</summary>
    void Mirror()
    {
        foreach (var child in Object.Children)
            child.Position = child.Position with { X = -child.Position.X };
        lbTroopName.Pivot = Pivot.Right;
        hpFill.Pivot = Pivot.Left;
    }
}
