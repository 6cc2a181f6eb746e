using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// One battle on the field. The rules of <see cref="Battle"/> decide every step; the group takes them in their order,
/// shows each one, and goes on when all troops have reported. Battles of many override how that is done.
/// </summary>
public partial class VBattleGroup : Component
{
    const int Rows = 3, Columns = 3;
    const string troopPath = "Prefabs/Battle/BattleTroop/";

    public SkillEffectTitle _skillNameAction = null!;

    public List<VBattleNpc> PlayerUnitList { get; } = [];
    public List<VBattleNpc> EnemyNpcList { get; } = [];

    protected readonly List<GridAnimationController> gridListEnemy = [], gridListPlayer = [];

    /// <summary>Who fights: a player, and another one or a computer's army.</summary>
    public BattleUserData? BUserData { get; private set; }
    public BattleUserData? BUserEnemyData { get; private set; }
    public VoGdBattleNPC? BNpcData { get; private set; }

    protected BattleSide? Attackers { get; private set; }
    protected BattleSide? Defenders { get; private set; }

    /// <summary>Decides what happens.</summary>
    public Battle? Battle { get; private set; }

    /// <summary>The entry of the table of random numbers with which the battle begins.</summary>
    int _initialRndSeedIndex;

    /// <summary>Soldiers at the start and now.</summary>
    public int TotalAttackHP { get; private set; }
    public int TotalDefanceHP { get; private set; }
    public float CurrentAttackHP { get; private set; }
    public float CurrentDefanceHP { get; private set; }

    /// <summary>The place of the group among several; -1 if it is the only one.</summary>
    public int GroupNo { get; set; } = -1;

    /// <summary>The screen shows the result: what is still planned is dropped.</summary>
    public bool IsOpenResultPanel { get; set; }

    /// <summary><see cref="Battle.Running"/>, or how the battle ended.</summary>
    public int Result { get; protected set; }

    public event Action<int>? OnBattleResultEvent;

    /// <summary>A blow lands that shakes the ground, and how far.</summary>
    public event Action<float>? OnHeavyBlowEvent;
    public event Action<bool, int>? OnHpChangeEvent;
    public event Action<int>? OnTurnCount;

    public bool _isEnemyUserHero => BUserEnemyData is not null;

    /// <summary>Whether places are lit.</summary>
    public virtual bool detailedGrid => true;

    public virtual List<VBattleNpc> GetEnemyNpcList() => EnemyNpcList;
    public virtual List<VBattleNpc> GetMyNpcList() => PlayerUnitList;

    public virtual void SetAttackHeroData(BattleUserData attdata)
    {
        BUserData = attdata;
        TotalAttackHP = attdata.TotalHp;
    }

    public virtual void SetDefanceHeroData(BattleUserData defdata)
    {
        BUserEnemyData = defdata;
        BNpcData = null;
    }

    public void SetDefanceHeroData(VoGdBattleNPC? defdata)
    {
        BUserEnemyData = null;
        BNpcData = defdata;
    }

    public bool HasBattleArmyData() => BNpcData is { ListBattleNPCInfo.Length: > 0 };
    public bool IsBattleReady() => Result == Battle.Running && BUserData is not null && (BUserEnemyData is not null || BNpcData is not null);
    public int GetSeed() => Battle?.Seed ?? _initialRndSeedIndex;
    public double GetAttackPlayerId() => BUserData?.OwnerPlayerID ?? -1;
    public double GetDefancePlayerId() => BUserEnemyData?.OwnerPlayerID ?? -(BNpcData?.idx ?? 0);
    public string GetEnemyName() => L10N.GetLang(BUserEnemyData?.PlayerName ?? BNpcData?.Name, getKeyIfEmpty: true);
    public int GetEnemyLevel() => BUserEnemyData?.PlayerLevel ?? BNpcData?.NPCLevel ?? 0;

    /// <summary>Builds the defenders anew from their records. The attackers follow: both together would hold up a frame.</summary>
    /// <param name="rand">where the random numbers begin; less than 0 for the same battle again</param>
    public void SetBattle(int rand)
    {
        if (rand >= 0)
            _initialRndSeedIndex = rand;
        StopAllTasks();
        ClearAttackTargetList();
        _attNpc = null;
        _skillNameAction._skillGroup.SetActive(false);
        foreach (var unit in Object.GetAllBelow<VBattleNpc>(includeInactive: true))
            Remove(unit);
        PlayerUnitList.Clear();
        EnemyNpcList.Clear();
        SetDefenders();
    }

    public void SetAttackers() => SetAttackHero();

    /// <summary>Starts the turns; false when a side is missing.</summary>
    public bool Play(bool isMyTurn)
    {
        StopAllTasks();
        CounterAnimator.ResetCounter();
        if (Attackers is null || Defenders is null)
            return false;
        Begin();
        if (isMyTurn)
            MyAttack();
        else
            EnemyAttack();
        return true;
    }

    /// <summary>Builds the units and starts with the attackers.</summary>
    public void BattleStart(int rand)
    {
        Log.Info($"BattleStart : rand {rand} ");
        SetNPC();
        if (Attackers is null || Defenders is null)
            return;
        Begin(rand);
        MyAttack();
    }

    public void Attack()
    {
        if (_isMyTurn)
            MyAttack();
        else
            EnemyAttack();
    }

    protected virtual void InitData()
    {
        Result = Battle.Running;
        _isMyTurn = true;
        SetupGrid();
    }

    /// <summary>The right side mirrors the left one.</summary>
    protected virtual void SetupGrid()
    {
        for (var cell = 0; cell < BattleSide.Places; cell++)
        {
            var place = GridManager.Instance!.GetPos(cell, Rows, Columns);
            gridListPlayer.Add(AddCell(new(place.X, place.Y, -1), Vector3.One));
            gridListEnemy.Add(AddCell(new(-place.X, place.Y, -1), new(-1, 1, 1)));
        }
    }

    protected virtual void SetNPC()
    {
        SetDefenders();
        SetAttackHero();
    }

    void SetDefenders()
    {
        if (_isEnemyUserHero)
            SetDefanceUserHero();
        else
            SetDefanceHero();
    }

    protected virtual void SetAttackHero()
    {
        Attackers = null;
        TotalAttackHP = BUserData?.TotalHp ?? 0;
        CurrentAttackHP = 0;
        if (BUserData is null)
            return;
        Attackers = BattleSide.Of(Tables, BUserData, isEnemy: false);
        CurrentAttackHP = Attackers.Soldiers;
        foreach (var unit in Attackers.Units)
            PlayerUnitList.Add(AddTroop($"PlayerHero{unit.Index - 1}", unit, gridListPlayer, OnAttackerHpChangeAction));
    }

    protected virtual void SetDefanceUserHero()
    {
        TotalDefanceHP = BUserEnemyData!.TotalHp;
        SetDefenders(BattleSide.Of(Tables, BUserEnemyData, isEnemy: true), "EnemyHero");
    }

    protected virtual void SetDefanceHero()
    {
        Defenders = null;
        TotalDefanceHP = 0;
        CurrentDefanceHP = 0;
        if (!HasBattleArmyData())
            return;
        TotalDefanceHP = BNpcData!.GetTotalHp();
        SetDefenders(BattleSide.Of(Tables, BNpcData), "EnemyNPC");
    }

    protected virtual void AttackNpcRemove() => RemoveAll(PlayerUnitList, isEnemy: false);
    protected virtual void DefanceNpcRemove() => RemoveAll(EnemyNpcList, isEnemy: true);

    /// <summary>The next wave comes on the left side.</summary>
    public virtual void AttackDataReset(bool resetNPC)
    {
        if (resetNPC)
        {
            AttackNpcRemove();
            SetAttackHero();
        }
        Begin(GetSeed());
    }

    /// <summary>The next wave comes on the right side.</summary>
    public virtual void DefanceDataReset(bool resetNPC)
    {
        if (resetNPC)
        {
            DefanceNpcRemove();
            SetDefenders();
        }
        Begin(GetSeed());
    }

    protected virtual void OnAttackerHpChangeAction(float ratio, int delta)
    {
        CurrentAttackHP += delta;
        OnHpChangeEvent?.Invoke(true, delta);
    }

    protected virtual void OnDefenderHpChangeAction(float ratio, int delta)
    {
        CurrentDefanceHP += delta;
        OnHpChangeEvent?.Invoke(false, delta);
    }

    /// <summary>The battle is decided.</summary>
    public void OnBattleResultAction()
    {
        foreach (var cell in gridListPlayer.Concat(gridListEnemy))
            cell.AllOff();
        OnBattleResultEvent?.Invoke(GroupNo);
    }

    public void RefreshScale(Enums.UnitSizeType type)
    {
        foreach (var unit in EnemyNpcList.Concat(PlayerUnitList))
            unit.ResetUnitScale(type);
    }

    protected override void OnCreated()
    {
        Tables.IsOpenNpcClearAlarm = false;
        InitData();
        GridManager.Instance!.currentBattle = this;
    }

    protected override void OnDestroyed()
    {
        foreach (var unit in EnemyNpcList.Concat(PlayerUnitList))
            unit.CleanupBeforeDestroy();
        Battle = null;
        Attackers = null;
        Defenders = null;
        BUserData = null;
        BUserEnemyData = null;
        BNpcData = null;
    }

    void Begin(int? seed = null)
    {
        Result = Battle.Running;
        timeDelayedCurrentTurn = 0;
        Attackers?.Restart();
        Defenders?.Restart();
        Battle = Attackers is null || Defenders is null ? null : new(Tables, Attackers, Defenders, seed ?? _initialRndSeedIndex);
        Progress();
    }

    void SetDefenders(BattleSide side, string name)
    {
        Defenders = side;
        CurrentDefanceHP = side.Soldiers;
        foreach (var unit in side.Units)
            EnemyNpcList.Add(AddTroop($"{name}{unit.Index - 1}", unit, gridListEnemy, OnDefenderHpChangeAction));
    }

    VBattleNpc AddTroop(string name, BattleUnit unit, List<GridAnimationController> cells, Action<float, int> whenHpChanges)
    {
        var troop = Prefabs.Create<VBattleNpc>(troopPath + "Troop_Player_1x1", null);
        troop.Object.Name = name;
        troop.battleGroup = this;
        troop.Init(unit, Object, cells.Count > 0 ? cells[unit.Index - 1] : null);
        troop.OnHpChangeEvent += whenHpChanges;
        return troop;
    }

    GridAnimationController AddCell(Vector3 place, Vector3 scale)
    {
        var cell = Prefabs.Create<GridAnimationController>(troopPath + "Grid", Object);
        cell.Object.Position = place;
        cell.Object.Scale = scale;
        return cell;
    }

    void RemoveAll(List<VBattleNpc> units, bool isEnemy)
    {
        foreach (var unit in Object.GetAllBelow<VBattleNpc>(includeInactive: true))
            if (unit.IsEnemy == isEnemy)
                Remove(unit);
        units.Clear();
    }

    protected static void Remove(VBattleNpc unit)
    {
        unit.CleanupBeforeDestroy();
        unit.Object.Destroy();
    }
}
