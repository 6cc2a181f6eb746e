using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// A hero's troop on the field, or soldiers who stand about in a page. The rules know the unit as a
/// <see cref="BattleUnit"/>; this shows what happens to it, and tells the group when everybody has seen it.
/// </summary>
public sealed partial class VBattleNpc : Component
{
    const string ATTACK = "ATTACK", DEFENSE = "HIT", DIE = "DIE", IDLE = "IDLE", STUN = "STUN";

    /// <summary>The words are nearest to the player, then the arrow that points at a target.</summary>
    const float WordsNearer = 8, ArrowNearer = 1;

    /// <summary>Where many fight, a troop with its words and effects is so large, and the layout counts figures in sixths.</summary>
    const float SizeInMany = 0.58f, FiguresInMany = 6;

    /// <summary>Holds the figures.</summary>
    public SceneObject TroopSet = null!;

    public CounterAnimator animCounter = null!;

    /// <summary>Shows in a preview whom a skill would reach.</summary>
    public SceneObject targetArrowHolder = null!;

    /// <summary>Stands behind the troop and shows whose it is. Where many fight, their bars do.</summary>
    public SpriteAnimation? standard;

    /// <summary>Holds the figures that have fallen.</summary>
    SceneObject _fallen = null!;

    Sprite? targetArrow;
    EffectsManager? effectManager;
    GridAnimationController? _myGrid;
    bool bInit;

    /// <summary>What the rules know of the unit; none outside of battle.</summary>
    public BattleUnit? Unit { get; private set; }
    public VBattleGroup? battleGroup { get; set; }

    /// <summary>The unit's face among the others of its side.</summary>
    public UnitStatusPortrait? _myPortrait { get; set; }

    /// <summary>The depth of the nearest figure.</summary>
    public float MinTroopSetZ { get; private set; }

    /// <summary>What the figures shoot, and what they sound like.</summary>
    public NPCProjectileManager? npm { get; private set; }
    public NPCEffectManager? nem { get; private set; }

    /// <summary>Nothing is shown now; a battle of many shows it later.</summary>
    public bool DeferAnimation { get; private set; }

    public bool IsEnemy => Unit?.IsEnemy == true;
    public int Index => Unit?.Index ?? 0;
    public int CurSolderCount => Unit?.CurSolderCount ?? 0;
    public int MaxSolderCount => Unit?.MaxSolderCount ?? 0;
    public float CurSoldierPercent => Unit?.CurSoldierPercent ?? 0;
    public int FightingSpirit => Unit?.FightingSpirit ?? 0;

    public VoGdHero hero => Unit!.hero;
    public VoGdSoldier heroSoldier => Unit!.heroSoldier;
    public VoGdSkill? heroSkill => Unit!.heroSkill;
    public int Level => Unit!.BattleHeroData.HeroLevel;

    /// <summary>The hero's portrait, or that of its soldiers.</summary>
    public string HeroImgName => hero.HasHeroImage() ? hero.GetImageName() : heroSoldier.SoldierUnit;

    /// <summary>Soldiers fall or come back: the share that is left, and how many went or came.</summary>
    public event Action<float, int>? OnHpChangeEvent;

    /// <summary>The spirit, of which 1 is enough for the hero's skill.</summary>
    public event Action<float>? OnSpiritChangeEvent;

    /// <summary>Once, before the unit first takes its place.</summary>
    public void Initialize()
    {
        if (bInit)
            return;
        bInit = true;
        foreach (var label in Object.GetAllBelow<Label>(includeInactive: true))
            label.Text = "";
        effectManager = EffectsPool.GetEffectManager();
        if (effectManager is not null)
        {
            effectManager.Object.SetParent(Object);
            effectManager.Object.Position = default;
        }
        _fallen = new SceneObject("Fallen", Object);
        targetArrow = targetArrowHolder.GetBelow<Sprite>(includeInactive: true);
        targetArrowHolder.SetActive(false);
    }

    /// <summary>Takes a place on a field of three by three.</summary>
    public void Init(BattleUnit unit, SceneObject parent, GridAnimationController? grid)
    {
        Initialize();
        Unit = unit;
        _myGrid = grid;
        var size = Object.Scale;
        Object.SetParent(parent);
        var place = GridManager.Instance!.GetPos(unit.Index - 1, 3, 3);
        AssignUnitsForTroop(unit.heroSoldier.SoldierUnit, TroopSet);
        StandAt(unit.IsEnemy ? place with { X = -place.X } : place, size);
        Raise();
    }

    /// <summary>Takes a place in a battle of many, with a single figure.</summary>
    /// <param name="figureIndex">the place among the nine that a side has there</param>
    public void Init(BattleUnit unit, SceneObject parent, int figureIndex)
    {
        Initialize();
        Unit = unit;
        _myGrid = null;
        _myPortrait = null;
        Object.SetParent(parent);
        var figure = AssignUnitAsTroopAtLocation(unit.heroSoldier.SoldierUnit, TroopSet, Enums.UnitSizeType.MULTI_BATTLE_LAYOUT, figureIndex)!.Object;
        var place = figure.Position;
        figure.Position = default;
        StandAt(unit.IsEnemy ? place with { X = -place.X } : place, new(FiguresInMany, FiguresInMany, 1));
        Object.Scale = new(SizeInMany, SizeInMany, 1);
        SetDeferAnimation(true);
    }

    public void SetDeferAnimation(bool defer) => DeferAnimation = animCounter.defer = defer;

    /// <summary>The group lets go of the unit; its fallen lie on the field until the battle is over.</summary>
    public void CleanupBeforeDestroy()
    {
        StopAllTasks();
        Forget();
        ReleaseUnitsFromTroop();
        effectManager?.Reset();
    }

    protected override void OnDestroyed()
    {
        Forget();
        if (effectManager is { IsDestroyed: false } manager && manager.Object.Parent == Object)
            EffectsPool.Reset(manager);
    }

    void StandAt(Vector3 place, Vector3 size)
    {
        TroopSet.Scale = IsEnemy ? size with { X = -size.X } : size;
        Object.Position = place;
        Object.Scale = Vector3.One;
        npm = TroopSet.GetBelow<NPCProjectileManager>();
        FindEffects();
        animControllers = Object.GetAllBelow<AnimDelegateController>();
        LiveArmyCnt = CurSolderCount > 0 ? units.Count : 0;
        Listen();
        StartTask(PlayWaitAni(0));

        MinTroopSetZ = DepthOf(TroopSet);
        PutBefore(animCounter.Object, WordsNearer);
        PutBefore(targetArrowHolder, ArrowNearer);
        effectManager?.Init(this);
    }

    /// <summary>Is still so far behind its place, with its standard.</summary>
    /// <param name="hurry">how many times faster than usual everybody moves his feet</param>
    public void StandBack(float way, float hurry = 1)
    {
        const float Behind = 118;
        foreach (var figure in animControllers)
            figure.Hurry = hurry;
        TroopSet.Position = new(IsEnemy ? way : -way, 0, 0);
        standard?.Object.MoveTo(x: IsEnemy ? way + Behind : -way - Behind);
    }

    /// <summary>Running feet leave dust behind.</summary>
    public void StirDust()
    {
        const float Wide = 150, Low = 40, Size = 1.5f;
        var aside = new Vector3(Wide * (Random.Shared.NextSingle() - 0.5f), Low * Random.Shared.NextSingle(), 0);
        var depth = Object.ToLocal(Object.WorldPosition with { Z = MinTroopSetZ }).Z - 1;
        NPCEffectManager.Stir(Object, TroopSet.Position + aside with { Z = depth }, Size + Random.Shared.NextSingle() / 2);
    }

    void Raise()
    {
        if (standard is null || !IsAlive)
            return;
        standard.Frames = IsEnemy ? "standard_foe" : "standard_own";
        standard.Object.SetActive(true);
        StandBack(0);
    }

    /// <summary>All figures of a troop share one set of sounds and effects.</summary>
    void FindEffects()
    {
        nem = null;
        foreach (var manager in TroopSet.GetAllBelow<NPCEffectManager>())
            if (nem is null)
                nem = manager;
            else
                manager.Destroy();
    }

    void PutBefore(SceneObject thing, float nearer)
    {
        thing.WorldPosition = thing.WorldPosition with { Z = MinTroopSetZ };
        thing.Position -= Vector3.UnitZ * nearer;
    }

    static float DepthOf(SceneObject place)
    {
        var depth = place.WorldPosition.Z;
        foreach (var child in place.Children)
            depth = Math.Min(depth, DepthOf(child));
        return depth;
    }
}
