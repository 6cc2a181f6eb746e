using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// A battle of two sides. The server has decided it; the screen fights it again from the same records and the same random
/// numbers, and then shows the server's result.
/// </summary>
public sealed partial class VSingleBattle : Component, IBackableUI
{
    const string GroupTemplate = "Prefabs/Battle/BattleNPC/BattleGroup";

    /// <summary>The screen that a failed battle returns to.</summary>
    const ScType Home = ScType.City;

    public BattleResultPanel _resultPanel = null!;

    /// <summary>The window before a battle, for whoever wants to try the same army again.</summary>
    public VBattlePopup? _battlePopupRestart;
    public UILabelButton _skipButton = null!, _btnSkipCountdown = null!;

    /// <summary>What the two buttons say of themselves.</summary>
    public SceneObject[] _captions = [];
    public BattleZoneBackground battleZone = null!;

    /// <summary>Where the group fights, that with the land behind it, and what is told around it.</summary>
    public SceneObject _field = null!, _world = null!, _hud = null!;

    /// <summary>Where the world stands while nothing shakes it, and how many times nearer than the whole field.</summary>
    Vector3 _place;
    float _near = 1;

    public Label _lbUserNamePlayer = null!, _lbUserLevelPlayer = null!, _lbCurrentSoldiersTotalPlayer = null!;
    public Label _lbUserNameEnemy = null!, _lbUserLevelEnemy = null!, _lbCurrentSoldiersTotalEnemy = null!;
    public Slider _soldiersPlayer = null!, _soldiersEnemy = null!;
    public UnitStatusPortrait[] _playerHeroPortraits = [], _enemyHeroPortraits = [];

    HeroBattleInfoPopup? npcPopup;
    BattleNpcData? _battleArmyData;
    BattleUserData? _originalBattleUserData, _originalBattleNpcUserData;
    VoGdBattleNPC? _originalBattleNpcData;
    int _attHp, _defHp, _resultType, maxSkipTurnCnt;

    /// <summary>The same battle, decided beside the game: its end is known even when the player does not watch so long.</summary>
    Task<Battle>? _outcome;
    bool canWatchAd, initializeError, _hasEventClosed;

    /// <summary>As it was when the screen opened: another one may be told meanwhile.</summary>
    ShownBattle _shown = new(BattleSource.Stage);

    public VBattleGroup _battleGroup { get; private set; } = null!;

    /// <summary>Nobody leaves a battle by the back key, and nobody is asked in its middle whether to quit the game.</summary>
    public bool OnBack() => !_resultPanel.Object.ActiveInHierarchy;

    protected override void OnCreated()
    {
        try
        {
            SetUp();
        }
        catch
        {
            FirebaseManager.Instance.SetCustomData("Memory", $"{GC.GetTotalMemory(false)}");
            initializeError = true;
            Destroy();
            throw;
        }
    }

    protected override void OnFirstFrame()
    {
        AddEvent();
        if (_shown.IsDecided || _originalBattleUserData is null && User.ResourceBattleIsWin != 0) // the player may have left the map before the answer came
            OnScBattleResultEvent(User.ResourceBattleIsWin, User.ResourceBattleAttHp, User.ResourceBattleDefHp);
    }

    /// <summary>The server has decided a battle: it is fought now.</summary>
    public void OnScBattleResultEvent(int isResult, int attHp, int defHp)
    {
        _battleGroup.IsOpenResultPanel = false;
        EffectsPool.Reset();
        _resultPanel.Close();
        _battlePopupRestart?.ClosePopup(false);
        _originalBattleUserData = User.BattleInfo.BattleUserData;
        _originalBattleNpcUserData = User.BattleInfo.BattleEnemyData;
        _originalBattleNpcData = null;
        if (_originalBattleNpcUserData is null)
        {
            _battleArmyData = User.Player._BattleArmy;
            _originalBattleNpcData = _battleArmyData?._GameNpcInfo;
        }
        SetBattle(Tables.RandomSeed);
        _outcome = Decide(Tables.RandomSeed);
        _attHp = _battleGroup.TotalAttackHP - attHp;
        _defHp = _battleGroup.TotalDefanceHP - defHp;
        _resultType = isResult;
        _resultPanel.ExpectNewBattle();
        SetSkipLimit();
        UpdateSkipButton(1);
        SetLabel();
        StartTask(Fight());
    }

    /// <summary>Builds both sides anew; they fight with copies, so that the battle can be seen again.</summary>
    /// <param name="randomSeed">less than 0 for the same battle again</param>
    void SetBattle(int randomSeed)
    {
        if (_originalBattleUserData is not null)
            _battleGroup.SetAttackHeroData(_originalBattleUserData.Clon());
        if (_originalBattleNpcUserData is not null)
            _battleGroup.SetDefanceHeroData(_originalBattleNpcUserData.Clon());
        else
            _battleGroup.SetDefanceHeroData(_originalBattleNpcData?.Clon());
        StopAllTasks(); // whatever the battle before this one had still to show
        _field.SetActive(true);
        _hud.SetActive(true);
        _battleGroup.SetBattle(randomSeed);
    }

    Task<Battle>? Decide(int seed)
    {
        var defenders = _originalBattleNpcUserData is { } other ? BattleSide.Of(Tables, other.Clon(), isEnemy: true)
            : _originalBattleNpcData is { } army ? BattleSide.Of(Tables, army.Clon()) : null;
        if (_originalBattleUserData is not { } own || defenders is null)
            return null;
        var battle = new Battle(Tables, BattleSide.Of(Tables, own.Clon(), isEnemy: false), defenders, seed);
        return Task.Run(() =>
        {
            battle.Play();
            return battle;
        });
    }

    /// <summary>Where few fight, they are seen from near, between the displays: with their standards, and with room for who falls behind them.</summary>
    void ComeNear()
    {
        const float Nearest = 1.45f, Foot = 40, Standard = 410, Flank = 325, Width = 2380, Low = -505, High = 505;
        var places = _battleGroup.GetMyNpcList().Concat(_battleGroup.GetEnemyNpcList()).Select(unit => unit.Object.Position).DefaultIfEmpty().ToArray();
        var west = places.Min(place => place.X) - Flank;
        var east = places.Max(place => place.X) + Flank;
        var low = places.Min(place => place.Y) - Foot;
        var high = places.Max(place => place.Y) + Standard;
        var near = Math.Clamp(Math.Min(Width / (east - west), (High - Low) / (high - low)), 1, Nearest);
        var most = (near - 1) / 2 * new Vector2(UIRoot.TargetWidth, UIRoot.TargetHeight);
        var middle = new Vector2(-near * (west + east) / 2, (High + Low - near * (low + high)) / 2);
        _place = new(Vector2.Clamp(middle, -most, most), 0);
        _battleGroup._skillNameAction.StayBefore(_place, near);
        _near = near;
        _world.Position = default;
        _world.Scale = Vector3.One;
    }

    /// <summary>The whole field is seen first; the view comes nearer while both sides march up.</summary>
    IEnumerator<IWait?> Approach()
    {
        const float Time = 1.8f;
        var start = Clock.Now;
        for (var share = 0f; share < 1; )
        {
            share = Math.Min((float)(Clock.Now - start) / Time, 1);
            var way = share * share * (3 - 2 * share);
            _world.Position = _place * way;
            _world.Scale = new(1 + (_near - 1) * way, 1 + (_near - 1) * way, 1);
            yield return null;
        }
    }

    /// <summary>Both sides march up, then the attackers begin.</summary>
    IEnumerator<IWait?> Fight()
    {
        yield return null;
        if (_battleGroup.IsOpenResultPanel)
            yield break;
        _battleGroup.SetAttackers();
        ComeNear();
        ShowPortraits(_playerHeroPortraits, _battleGroup.GetMyNpcList());
        ShowPortraits(_enemyHeroPortraits, _battleGroup.GetEnemyNpcList());
        UpdateSoldiersTotalCountUI(true, 0);
        UpdateSoldiersTotalCountUI(false, 0);
        if (_battleGroup.GetMyNpcList().Count == 0 || _battleGroup.GetEnemyNpcList().Count == 0)
        {
            SetResultPanel();
            yield break;
        }
        _battleGroup.Halt();
        yield return StartTask(Scene.UntilSeen());
        StartTask(Approach());
        yield return StartTask(_battleGroup.MarchUp());
        if (_battleGroup.IsOpenResultPanel)
            yield break;
        _battleGroup.FindPace();
        _battleGroup.Play(true);
    }

    void SetUp()
    {
        if (GameDataManager.IsWBattleClick)
            this.Hear(NetworkEventDispatcher.GetInstance().ScWinterEventCloseEvent, OnEventClose);
        if (GameDataManager.IsAutmnBattleClick)
            this.Hear(NetworkEventDispatcher.GetInstance().ScAutmnBattleEventCloseEvent, OnEventClose);
        _resultPanel.OnClickExitBattleEvent += OnExitBattle;
        _resultPanel.OnClickReplayEvent += OnReplay;
        _battleGroup = Prefabs.Create<VBattleGroup>(GroupTemplate, _field);
        _battleArmyData = User.BattleInfo.BattleEnemyData is null ? User.Player._BattleArmy : null;
        _shown = User.Shown ?? _shown;
        if (_shown.Source == BattleSource.Arena)
            battleZone.SetBackground(Landscape.PathOf($"battle_arena{(User.Colosseum.IsDayOver ? "_night" : "")}"));
        else if (_shown.Prize is { } prize)
            battleZone.SetBackground(Landscape.PathOf($"battle_{prize}", _shown.IsWinter));
        else
            battleZone.SetBackground(LandscapeOf(_battleArmyData?._GameArmyData));
        if (!_shown.IsDecided)
            this.Hear(BattleEventDispatcher.GetInstance().ScBattleResultEvent, OnScBattleResultEvent);
        if (!_shown.IsDecided && _battleArmyData?._GameArmyData is not null && _battlePopupRestart is not null)
        {
            _battlePopupRestart.AddEvent();
            _resultPanel.OnClickRestartEvent += OnClickedRestart;
        }
        SetSkippable(_shown.CanBeLeft);
    }

    /// <summary>Lords fight before their strongholds.</summary>
    int LandscapeOf(VoGdBattleArmy? army)
    {
        if (army is null || Tables.GetBattleCity(army.EBattleCityID) is not { } city)
            return 0;
        return city.BattleCityBackSubGroundID - 1 + (army.EBattleArmyTypeID == VoGdBattleArmy.Lord ? battleZone.Backgrounds.Length / 2 : 0);
    }

    void AddEvent()
    {
        Object.OnAnyClick(OnClickEvent);
        _battleGroup.OnBattleResultEvent += OnBattleResult;
        _battleGroup.OnHpChangeEvent += UpdateSoldiersTotalCountUI;
        _battleGroup.OnTurnCount += UpdateSkipButton;
        _battleGroup.OnHeavyBlowEvent += strength => StartTask(Shake(strength));
    }

    void ShowPortraits(UnitStatusPortrait[] portraits, List<VBattleNpc> units)
    {
        for (var i = 0; i < portraits.Length; i++)
        {
            portraits[i].Object.SetActive(i < units.Count);
            if (i >= units.Count)
                continue;
            portraits[i].Init(units[i]);
            units[i].OnHpChangeEvent += portraits[i].SetHP;
            units[i].OnSpiritChangeEvent += portraits[i].SetSpirit;
            units[i].Object.OnClick(OnClickEvent);
            if (units[i].heroSkill is not null)
                SkillEffectTitle.Prepare(units[i].HeroImgName, units[i].GetUnitSpriteName());
        }
    }

    /// <summary>The ground trembles under a heavy blow.</summary>
    IEnumerator<IWait?> Shake(float strength)
    {
        const float Time = 0.4f, Waves = 5;
        var start = Clock.Now;
        for (var share = 0f; share < 1; share = (float)(Clock.Now - start) / Time)
        {
            _world.Position = _place + new Vector3(0, strength * (1 - share) * MathF.Sin(share * Waves * MathF.Tau), 0);
            yield return null;
        }
        _world.Position = _place;
    }

    void UpdateSoldiersTotalCountUI(bool isAttacker, int delta)
    {
        var (label, bar, total) = isAttacker ? (_lbCurrentSoldiersTotalPlayer, _soldiersPlayer, _battleGroup.TotalAttackHP)
            : (_lbCurrentSoldiersTotalEnemy, _soldiersEnemy, _battleGroup.TotalDefanceHP);
        var sum = 0;
        foreach (var unit in isAttacker ? _battleGroup.GetMyNpcList() : _battleGroup.GetEnemyNpcList())
            sum += unit.CurSolderCount;
        label.Text = CommonUtil.ConvNumToStr(sum);
        bar.Value = total > 0 ? (float)sum / total : 0;
        npcPopup.OrNull()?.Refresh();
    }

    void SetLabel()
    {
        var own = User.BattleInfo.BattleUserData;
        var other = User.BattleInfo.BattleEnemyData;
        (_lbUserNamePlayer.Text, _lbUserLevelPlayer.Text) = _shown.IsRecorded && own is not null
            ? (Label.Literal(own.PlayerName), $"{own.PlayerLevel}")
            : (Label.Literal(User.Player.GetNickName()), $"{User.Player.GetLevel()}");
        _lbUserNameEnemy.Text = other is not null ? Label.Literal(other.PlayerName) : _battleGroup.GetEnemyName();
        _lbUserLevelEnemy.Text = $"{_battleGroup.GetEnemyLevel()}";
    }

    /// <summary>So many turns must be seen, fewer with a pass.</summary>
    void SetSkipLimit()
    {
        var free = Tables.GetVIPByLevel(1)!;
        var pass = Tables.GetVIPByLevel();
        var army = _battleArmyData?._GameArmyData;
        canWatchAd = army is not null;
        maxSkipTurnCnt = army?.GetArmyBackgroundType() switch
        {
            // Passes spare as many as against an army.
            null => Tables.GetWorldConfig().PvpBattleSkippable - 2 * free.PveBattleSkipNormal + pass.PveBattleSkipNormal,
            1 => pass.PveBattleSkipNormal,
            2 => pass.PveBattleSkipElite,
            3 => pass.PveBattleSkipBoss,
            _ => maxSkipTurnCnt,
        };
    }

    void UpdateSkipButton(int turnCount)
    {
        SetSkippable(maxSkipTurnCnt < turnCount || _shown.CanBeLeft || _resultPanel.IsReplay);
        _btnSkipCountdown.Text = $"{maxSkipTurnCnt - turnCount + 1}";
    }

    void SetSkippable(bool skip)
    {
        _skipButton.Object.SetActive(skip);
        _btnSkipCountdown.Object.SetActive(!skip);
        _captions[0].SetActive(skip);
        _captions[1].SetActive(!skip);
    }

    void OnClickEvent(SceneObject go)
    {
        if (go.Name == "btn_skip")
            SetResultPanel();
        else if ((go.Get<UnitStatusPortrait>()?.NPCData ?? go.Get<VBattleNpc>()) is { } unit)
            ShowNPCPopup(unit);
    }

    void ShowNPCPopup(VBattleNpc unit) => npcPopup = HeroBattleInfoPopup.Open(unit, npcPopup.OrNull());
}
