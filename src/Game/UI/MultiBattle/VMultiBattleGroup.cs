using System.Numerics;
using static Tamberlow.Data.BoardGroup;

namespace Tamberlow.UI;

/// <summary>
/// One ring of a board of many battles. The rules decide a whole turn at once; then all who acted strike together, and all who
/// were hit feel it together.
/// </summary>
public sealed partial class VMultiBattleGroup : VBattleGroup
{
    /// <summary>The first places of a side of one hero, two heroes … of the nine that it has, in the order of their formation.</summary>
    static readonly int[][] TroopPosIndex =
        [
            [4], [1, 7], [4, 2, 8], [0, 6, 2, 8], [0, 6, 4, 2, 8], [0, 3, 6, 2, 5, 8],
            [0, 3, 6, 4, 2, 5, 8], [0, 3, 6, 1, 7, 2, 5, 8], [0, 3, 6, 1, 4, 7, 2, 5, 8],
        ];

    /// <summary>For the defenders' side.</summary>
    public SkillEffectTitle _enemySkillNameAction = null!;

    /// <summary>Soldiers and victories of both sides, and the light under the player's own troop and its enemy.</summary>
    public TroopBar _myComponent = null!, _enemyComponent = null!;
    public GridAnimationController _myGrid = null!, _enemyGrid = null!;

    /// <summary>What is drawn on the ground, as long as somebody is there.</summary>
    public SceneObject _ground = null!;

    /// <summary>The size of a ring from which on the names of skills are smaller than it.</summary>
    const float LargestWords = 1.2f;

    readonly BoardTroop?[] _troops = new BoardTroop?[2];

    BoardGroup _group = null!;

    /// <summary>Where its foot is on the board, and how large it is there.</summary>
    (Vector3 Foot, float Size) _home;

    /// <summary>Where all look: this ring, another one, or everywhere.</summary>
    bool? _isFirst;

    /// <summary>Where the ring is on its way to, and how large it will be.</summary>
    (Vector3 Place, float Size) _arranged;

    Vector3 _groundSize;

    /// <summary>Neither numbers nor skills are told here: all look at another ring.</summary>
    public bool IsSilent { get; private set; }

    /// <summary>The share that a troop still has has changed, as far as it was shown.</summary>
    public event Action<BoardTroop>? HpShown;

    public void InitializeMultiBattleGroup(BoardGroup group, bool isPlayerDefender)
    {
        _group = group;
        GroupNo = group.GroupNo;
        _groundSize = _ground.Scale;
        _myComponent.SetOwn(!isPlayerDefender);
        _enemyComponent.SetOwn(isPlayerDefender);
    }

    /// <param name="pace">how many times faster than usual everything is told</param>
    public void SetPace(float pace) => Pace = _skillNameAction._anim.Speed = _enemySkillNameAction._anim.Speed = pace;

    public override bool detailedGrid => false;

    /// <summary>Two troops have met here.</summary>
    public bool IsFighting => _group.IsBattleReady;

    /// <summary>Lets go of a troop that has left the ring, with those of its figures who can walk.</summary>
    public (BoardTroop Troop, List<VBattleNpc> Units)? Release(int side)
    {
        if (_troops[side] is not { } troop || troop == _group.Troops[side])
            return null;
        _troops[side] = null;
        List<VBattleNpc> units = [.. UnitsOf(side)];
        UnitsOf(side).Clear();
        units.FindAll(unit => !unit.IsAlive).ForEach(Bury);
        return (troop, units.FindAll(unit => unit.IsAlive));
    }

    /// <summary>The fallen are taken away little by little.</summary>
    void Bury(VBattleNpc unit)
    {
        unit.CleanupBeforeDestroy();
        _ = unit.Object.Get<Panel>() ?? unit.Object.Add<Panel>();
        TweenAlpha.Begin(unit.Object, BurialTime / Pace, 0).Finished = unit.Object.Destroy;
    }

    /// <summary>Takes its place on the board.</summary>
    /// <param name="foot">where the bars of both troops are</param>
    public void Stand(Vector3 foot, float size)
    {
        _home = (foot, size);
        Object.Position = PlaceOf(size);
        Object.Scale = new(size, size, 1);
        foreach (var title in (ReadOnlySpan<SkillEffectTitle>)[_skillNameAction, _enemySkillNameAction])
            Lower(title.Object, Math.Min(LargestWords / size, 1));
    }

    /// <summary>Where few rings are seen from near, the names of skills grow no larger, and stay below the displays.</summary>
    static void Lower(SceneObject title, float size)
    {
        const float Way = 77;
        title.Scale = new(size, size, 1);
        title.Position -= new Vector3(0, Way * (1 - size), 0);
    }

    public Vector3 Foot => _home.Foot;

    /// <summary>Goes to another place in its row.</summary>
    public void StandAt(float x)
    {
        _home.Foot = _home.Foot with { X = x };
        Arrange();
    }

    /// <summary>Where its middle is when it is so large: its foot stays in its row.</summary>
    Vector3 PlaceOf(float size) => _home.Foot + new Vector3(0, -_myComponent.Object.Position.Y * size, 0);

    /// <summary>Comes forward, or steps back and is silent.</summary>
    public void StandOut(bool isFirst)
    {
        _isFirst = isFirst;
        IsSilent = !isFirst;
        PlayerUnitList.ForEach(Hush);
        EnemyNpcList.ForEach(Hush);
        Arrange();
    }

    /// <summary>Two troops share the ring. One that has nobody to fight holds the middle of a smaller one, until somebody comes.</summary>
    void Arrange()
    {
        const float Time = 0.7f, Front = 1.24f, Back = 0.95f, Inwards = 0.9f, Alone = 0.66f;
        var size = _home.Size * (_isFirst switch { true => Front, false => Back, null => 1 });
        var attacks = _troops[Attacking] is not null;
        var defends = _troops[Defending] is not null;
        var alone = attacks == defends ? null : attacks ? _myComponent : _enemyComponent;
        var middle = alone?.Object.Position.X ?? 0;
        _myComponent.Raise(alone == _myComponent);
        _enemyComponent.Raise(alone == _enemyComponent);
        var place = PlaceOf(size) * new Vector3(_isFirst == true ? Inwards : 1, 1, 1) - new Vector3(middle * size, 0, 0); // not below the lists
        if ((place, size) == _arranged)
            return;
        var time = _arranged.Size > 0 ? Time / Pace : 0;
        _arranged = (place, size);
        TweenScale.Begin(Object, time, new(size, size, 1));
        TweenPosition.Begin(Object, time, place);
        TweenScale.Begin(_ground, time, _groundSize * (alone is null ? 1 : Alone));
        TweenPosition.Begin(_ground, time, _ground.Position with { X = middle });
    }

    void Hush(VBattleNpc unit) => unit.animCounter.Object.Scale = IsSilent ? default : Vector3.One;

    /// <summary>Takes in a troop that has come to the ring.</summary>
    /// <param name="units">its figures, if it comes from another ring</param>
    /// <param name="way">from where it marches up, seen from its place</param>
    public void Receive(int side, List<VBattleNpc>? units, Vector2 way)
    {
        var troop = _troops[side] = _group.Troops[side]!;
        units ??= [.. Muster(troop)];
        UnitsOf(side).AddRange(units);
        foreach (var unit in units)
        {
            unit.battleGroup = this;
            unit.Object.SetParent(Object);
            Hush(unit);
        }
        StartTask(March(units, way, leaves: false));
    }

    /// <summary>Sends a troop away that has nothing more to do.</summary>
    public void Dismiss(List<VBattleNpc> units, Vector2 way) => StartTask(March(units, way, leaves: true));

    /// <summary>A troop has come that is not shown yet.</summary>
    public bool Expects(int side) => _group.Troops[side] is { } troop && troop != _troops[side];

    /// <summary>Shows who is here, and to the player where his own troop is.</summary>
    public void Refresh(double localPlayer)
    {
        _ground.SetActive(!Array.TrueForAll(_troops, troop => troop is null));
        _myComponent.Show(_troops[Attacking]);
        _enemyComponent.Show(_troops[Defending]);
        Mark(_myGrid, _troops[Attacking], _troops[Defending], localPlayer);
        Mark(_enemyGrid, _troops[Defending], _troops[Attacking], localPlayer);
        Arrange();
    }

    protected override void OnCreated() { }

    protected override void InitData() { }

    /// <summary>The figures of a troop that has not fought yet. Heroes who lead nobody leave their place free, a computer's close up.</summary>
    IEnumerable<VBattleNpc> Muster(BoardTroop troop)
    {
        var heroes = troop.Player?.HeroDataList.OrderBy(hero => hero.FormationIndex).ToList();
        var count = heroes?.Count ?? troop.Army!.ListBattleNPCInfo.Count(place => place.ESoldierID > 0);
        var layout = TroopPosIndex[Math.Clamp(count, 1, TroopPosIndex.Length) - 1];
        foreach (var (i, unit) in troop.Side.Units.Index())
        {
            var figure = Prefabs.Create<VBattleNpc>("Prefabs/Battle/BattleTroop/Troop_Player_1x1", null);
            figure.Object.Name = $"{(unit.IsEnemy ? "Enemy" : "Player")}Hero{unit.Index - 1}";
            figure.Init(unit, Object, layout[Math.Min(heroes?.IndexOf(unit.BattleHeroData) ?? i, layout.Length - 1)]);
            foreach (var animator in figure.Object.GetAllBelow<Animator>(includeInactive: true))
                animator.Speed *= Pace;
            yield return figure;
        }
    }

    static void Mark(GridAnimationController place, BoardTroop? here, BoardTroop? opposite, double localPlayer)
    {
        place.SetMyTurn(here?.Player?.OwnerPlayerID == localPlayer);
        place.SetOnTarget(here is not null && opposite?.Player?.OwnerPlayerID == localPlayer);
    }

    List<VBattleNpc> UnitsOf(int side) => side == Attacking ? PlayerUnitList : EnemyNpcList;
}
