using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Tells how a battle ended: who stands and who lies, what it cost and what it brought.</summary>
public partial class BattleResultPanel : Component, IAdsRewardHandler, IBackableUI
{
    const string troopPath = "Prefabs/Battle/BattleTroop/Troop_Player_1x1", Row = "DraggableBox_BattleRewardBtn";
    const int WorstVictory = 6, BestVictory = 10, Silent = 11, Marks = 5;

    /// <summary>Seconds between the charge and its end.</summary>
    const float Charge = 0.5f;

    /// <summary>Seconds until the music begins.</summary>
    const float Fanfare = 2.3f;

    /// <summary>More spoils than these need the wide sheet.</summary>
    const int SpoilsOfNarrowSheet = 2;

    /// <summary>How far from the middle of the sheet both sides' losses stand.</summary>
    const float Edge = 992;

    /// <summary>The more amounts there are, the closer they stand. A thing in its box leaves them less room, and its middle lies aside.</summary>
    const float WidestStep = 236, Room = 1796, RoomBesideBox = 1264, MiddleBesideBox = -366;

    /// <summary>Where the soldiers of a troop stand, the first one in front.</summary>
    static readonly Vector3[] Ranks = [default, new(-58, 34, 0.5f), new(60, 30, 0.4f)];

    static BattleResultPanel? _instance;

    public Label _lbBattleResultVictory = null!, _lbBattleResultLost = null!, _lbAttackerName = null!, _lbDefenderName = null!;

    /// <summary>What a fight in the arena has brought.</summary>
    public Label _lbStanding = null!;

    /// <summary>Why a battle has ended while both sides stood.</summary>
    public Label _lbLastTurn = null!;
    public SwitchToggleGroupSimple _SwitchWinOrLost = new(), _SwitchResultItemOrNot = new();
    public SceneObject _btnTransformParent = null!, _btnPosWhenLargePanel = null!;

    /// <summary>The places of both sides, as on the field.</summary>
    public SceneObject[] _attackUnits = [], _defendUnits = [];
    public SceneObject[] _starPanel = [], _skullPanel = [];
    public DragListTab _rewardDragListPlayer = null!, _rewardDragListPlayerSmall = null!, _rewardDragListEnemy = null!;
    public PartsItemBox _lbRewardItemBox = null!;

    /// <summary>Holds that box until all amounts are there: the best comes last.</summary>
    public SceneObject _thing = null!;
    public SceneObject _btnExitBattle = null!, _btnReplay = null!;
    public SceneObject? _btnRestart;
    public UILabelButton _btnWatchAdForDoubleReward = null!;

    public HeroGreeting _comrade = null!, _place = null!;

    /// <summary>The thing among the spoils is doubled too.</summary>
    public SceneObject _twice = null!;
    public float delayBeforeStars = 0.6f, delayEachStars = 0.22f, delayBeforeResources = 0.9f, delayEachResources = 0.12f;

    readonly List<ResourcePair> _rewardListPlayer = [], _rewardListEnemy = [], _firstRewards = [];
    readonly List<(VBattleNpc Troop, int Place)> listPlayerUnits = [], listEnemyUnits = [];

    List<ResourcePair> _spoils = [];

    /// <summary>Both sides as the battle has left them.</summary>
    BattleSide? _attackers, _defenders;
    bool _isPlayerDefender, _isArena;
    int _resultType = -1;

    public event Action? OnClickExitBattleEvent, OnClickReplayEvent;

    /// <summary>The player goes back to the window of whoever he has fought, and perhaps for an errand.</summary>
    public event Action<Action?>? OnClickRestartEvent;

    public static bool IsOpen => _instance.OrNull() is { Object.ActiveInHierarchy: true };

    /// <summary>The battle is seen once more: its rewards were shown before.</summary>
    public bool IsReplay { get; private set; }

    /// <summary>The battle's spoils were doubled for an advertisement.</summary>
    public bool isWatchedAdThisSession { get; private set; }

    bool IsVictory => _resultType is >= WorstVictory and <= BestVictory;
    bool IsDefeat => _resultType is > 0 and < WorstVictory;

    /// <param name="defendersName">a player's name, or the key of an army's</param>
    public void SetResultPanel(string attackerName, string defendersName, int resultType,
        int absoluteAttHpLoss, int absoluteDefHpLoss, bool canReplay, bool canWatchAd)
    {
        _resultType = resultType;
        _btnReplay.SetActive(canReplay);
        _btnWatchAdForDoubleReward.Object.SetActive(canWatchAd && IsVictory && !isWatchedAdThisSession && User.AdCount.IsAvailable(AD_REWARD_ID.BATTLE_REWARD));
        _btnWatchAdForDoubleReward.Object.Get<WatchAdsButton>()!.ChangeAd(AD_REWARD_ID.BATTLE_REWARD);
        _lbAttackerName.Text = Label.Literal(attackerName);
        _lbDefenderName.Text = Label.Literal(L10N.GetLang(defendersName, true));
        if (!_isArena)
        {
            _rewardListPlayer.Add(new(-Math.Abs(absoluteAttHpLoss), AllResourceType.Soldier));
            _rewardListEnemy.Add(new(-Math.Abs(absoluteDefHpLoss), AllResourceType.Soldier));
        }
        (_isPlayerDefender ? _rewardListEnemy : _rewardListPlayer).AddRange(_spoils);
        _SwitchResultItemOrNot.Toggle(_spoils.Count > 0);
        _btnTransformParent.Position = default;

        var hasItem = IsVictory && ShowVictory();
        _lbRewardItemBox.Object.SetActive(hasItem);
        if (IsDefeat)
            StartTask(PlayMusic("Battle_Defeat", "BGM_Defeat"));
        ShowLesson();
        ShowGain();
        if (IsDefeat || resultType == Silent)
        {
            _lbBattleResultLost.Text = L10N.GetLang($"UI_SINGLEBATTLE_RESULT_{resultType}");
            _SwitchWinOrLost.Toggle(false);
        }
        if (!IsReplay)
            Server.SendSingleBattle.CsResultSeen();
        Fill(hasItem ? _rewardDragListPlayerSmall : _rewardDragListPlayer, _rewardListPlayer, hasItem);
        Fill(_rewardDragListEnemy, _rewardListEnemy);
    }

    /// <summary>What the player has won beside what his store knows, and whether he defends, at the right; say it before the panel is filled.</summary>
    public void SetSpoils(List<ResourcePair> spoils, bool isPlayerDefender)
    {
        _spoils = spoils;
        _isPlayerDefender = isPlayerDefender;
    }

    /// <summary>The winners have lost troops, too, and losers may still stand after the last turn; say it in the frame in which the panel is filled.</summary>
    public void SetSurvivors(BattleSide? attackers, BattleSide? defenders)
    {
        _attackers = attackers;
        _defenders = defenders;
    }

    /// <summary>Nobody dies in the arena; the standing counts there. Say it before the panel is filled.</summary>
    public void SetStanding(string text)
    {
        _isArena = true;
        _lbStanding.Text = text;
    }

    /// <summary>Whether the last turn has ended the battle, and the larger army won it.</summary>
    public void TellLastTurn(bool isLast) => _lbLastTurn.Text = isLast ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_BATTLE_LAST_TURN"), Battle.LastTurn) : "";

    /// <summary>The next result is that of a battle which nobody has seen yet.</summary>
    public void ExpectNewBattle() => IsReplay = isWatchedAdThisSession = false;

    public void AlignUnits(BattleUserData battleUserData, BattleUserData battleEnemyData)
    {
        AddHeroes(listPlayerUnits, battleUserData.HeroDataList, isEnemy: false);
        AddHeroes(listEnemyUnits, battleEnemyData.HeroDataList, isEnemy: true);
        StartTask(LineUp());
    }

    public void AlignUnits(BattleUserData battleUserData, VoGdBattleNPCInfo[] BattleArmyData)
    {
        AddHeroes(listPlayerUnits, battleUserData.HeroDataList.FindAll(hero => hero.SolderCount > 0), isEnemy: false);
        for (var i = 0; i < BattleArmyData.Length; i++)
            if (BattleArmyData[i].ESoldierID > 0)
                AddUnit(listEnemyUnits, $"EnemyNPC{i}", BattleArmyData[i].ESoldierID, i, isEnemy: true);
        StartTask(LineUp());
    }

    /// <summary>Hides the panel and everybody on it.</summary>
    public void Close()
    {
        StopAllTasks();
        Object.SetActive(false);
        _thing.SetActive(false);
        foreach (var (troop, _) in listPlayerUnits.Concat(listEnemyUnits))
            troop.Object.DestroyNow();
        listPlayerUnits.Clear();
        listEnemyUnits.Clear();
        foreach (var list in (DragListTab[])[_rewardDragListPlayer, _rewardDragListPlayerSmall, _rewardDragListEnemy])
            list.CleanList();
        _rewardListPlayer.Clear();
        _rewardListEnemy.Clear();
    }

    public void OnReward(AdReward reward)
    {
        isWatchedAdThisSession = true;
        _btnWatchAdForDoubleReward.Object.SetActive(false);
        MarkDoubled(false);
        Server.SendSingleBattle.CsAdDoubleReward();
    }

    public void OnWatchFailed(string error, bool noMoreAds) { }

    public bool OnBack()
    {
        Leave();
        return true;
    }

    protected override void OnCreated()
    {
        _instance = this;
        foreach (var button in (SceneObject?[])[_btnExitBattle, _btnReplay, _btnRestart])
            button?.OnClick(OnClickEvent);
        _btnRestart?.SetActive(OnClickRestartEvent is not null);
        _btnRemedy.Object.OnClick(_ => _remedy?.Invoke());
        _btnWatchAdForDoubleReward.Object.OnPress((_, pressed) => MarkDoubled(pressed));
    }

    void OnClickEvent(SceneObject go)
    {
        if (go == _btnExitBattle)
            Leave();
        else if (go == _btnReplay)
        {
            IsReplay = true;
            OnClickReplayEvent?.Invoke();
        }
        else
            OnClickRestartEvent?.Invoke(null);
    }

    /// <summary>A first victory's window comes when the player goes on, so that nothing covers the result. It has the thanks of the city, too.</summary>
    void Leave()
    {
        ResourcePair[] rewards =
        [
            .. _firstRewards.Concat(Tables.NpcAllClearBonus).GroupBy(reward => reward with { count = 0 })
                .Select(same => same.Key with { count = same.Sum(reward => reward.count) }),
        ];
        var text = L10N.GetLang(Tables.isNpcAllClaerAlarm ? "UI_BATTLE_CITY_THANKS" : "UI_BATTLE_BOSS_P2EREWARDED");
        _firstRewards.Clear();
        Tables.isNpcAllClaerAlarm = false;
        Tables.NpcAllClearBonus = [];
        if (rewards.Length == 0)
        {
            Exit();
            return;
        }
        PopupEventDispatcher.GetInstance().CloseAlarmPopEvent.Add(Exit);
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction(rewards, text);
    }

    void Exit()
    {
        Close();
        OnClickExitBattleEvent?.Invoke();
    }

    /// <summary>Lists what the battle brought; true when there is a thing among it.</summary>
    bool ShowVictory()
    {
        StartTask(PlayMusic("Battle_Victory", "BGM_Victory"));
        var first = User.FirstReward ?? [];
        if (!IsReplay)
            _firstRewards.AddRange(first.Where(HasWindow));
        Add(User.AAwakeItemPerBattle, AllResourceType.AwakenA);
        Add(User.BAwakeItemPerBattle, AllResourceType.AwakenB);
        Add(User.CAwakeItemPerBattle, AllResourceType.AwakenC);
        Add(User.receiveExploit, AllResourceType.Exploit);
        Add(User.receiveFame, AllResourceType.Fame);
        Add(User.receiveCoin, AllResourceType.Coin);
        Add(User.receiveFood, AllResourceType.Food);
        Add(User.receiveP2EPoint, AllResourceType.NFTPoint);
        var hasItem = ShowThings();
        _rewardListPlayer.AddRange(first.Where(gain => !HasWindow(gain)));
        if (User.receiveP2EPoint == 0 && User.Player.p2ePoint >= User.Player.GetP2EMaxLimit())
            _rewardListPlayer.Add(new(0, AllResourceType.NFTPoint));

        _SwitchWinOrLost.Toggle(true);
        if (hasItem || _rewardListPlayer.Count > SpoilsOfNarrowSheet)
        {
            _SwitchResultItemOrNot.Toggle(true);
            _btnTransformParent.Position = _btnPosWhenLargePanel.Position;
        }
        _lbBattleResultVictory.Text = L10N.GetLang($"UI_SINGLEBATTLE_RESULT_{_resultType}");
        return hasItem;

        void Add(int count, AllResourceType type)
        {
            if (count > 0)
                _rewardListPlayer.Add(new(count, type));
        }
    }

    /// <summary>Things, and what a whole city gives, have a window of their own; the rest stands among the spoils.</summary>
    static bool HasWindow(ResourcePair reward) => Tables.isNpcAllClaerAlarm || reward.resourceType is < AllResourceType.Food or AllResourceType.Hero;

    /// <summary>The first chest or piece of equipment is shown in its box; whatever else was found stands among the amounts.</summary>
    bool ShowThings()
    {
        const int ThingToUse = 5;
        var hasItem = false;
        foreach (var (i, type) in (User.BattleResultItemListType ?? []).Index())
        {
            var kind = type == ThingToUse ? AllResourceType.NormalItem : (AllResourceType)type;
            var id = User.BattleResultItemListId![i];
            if (Tables.GetItemData((int)kind, id) is not { } item)
                continue;
            if (hasItem || kind == AllResourceType.NormalItem)
                _rewardListPlayer.Add(new(User.BattleResultItemListCount?.ElementAtOrDefault(i) is > 0 and var count ? count : 1, kind, id));
            else
                _lbRewardItemBox.UpdateInfo(item, type);
            hasItem |= kind != AllResourceType.NormalItem;
        }
        return hasItem;
    }

    /// <summary>
    /// A lord who changes sides, or tells why he does not, stands in the middle of it all, and so does a farm, a mine, a new
    /// vassal's city, or the own one when it has become free.
    /// </summary>
    void ShowGain()
    {
        var (comrade, place, vassal) = IsVictory ? (User.BattleInfo.Comrade, User.BattleInfo.Place, User.BattleInfo.Vassal) : (null, null, null);
        var lord = IsVictory && comrade is null && User.BattleInfo.BattleEnemyData is null ? User.Player._BattleArmy?._GameArmyData : null;
        var excuse = lord is null ? null : Turncoat.ObstacleFor(lord)?.Reason;
        _comrade.Object.SetActive(comrade is not null || excuse is not null);
        _lbLastTurn.Object.SetActive(!_comrade.Object.ActiveSelf); // it would stand behind the lord's head
        var isFree = IsVictory && User.BattleInfo.Lord is not null && User.Occupation.GetPlayerOccupation()?._lordPlayer is null;
        _place.Object.SetActive(place is not null || vassal is not null || isFree);
        _place.Object.Parent!.SetActive(_comrade.Object.ActiveSelf || _place.Object.ActiveSelf);
        if (place is not null)
            _place.Show(place);
        else if (vassal is not null)
            _place.Show(vassal);
        else if (isFree)
            _place.ShowFreedom();
        if (excuse is not null)
            _comrade.Refuse(lord!, excuse);
        if (comrade is null)
            return;
        _comrade.Show(comrade, "UI_BATTLE_COMRADE");
        UIEventDispatcher.GetInstance().getItemMsg = ""; // nobody has to read it again
    }

    IEnumerator<IWait?> PlayMusic(string fanfare, string music)
    {
        AudioManager.Instance.StopBGMSound();
        AudioManager.Instance.PlayUISound(this, fanfare);
        yield return Wait.Seconds(Fanfare);
        AudioManager.Instance.PlayInterlude(music);
    }

    /// <summary>Losses stand below the name, and what was won in the middle of the sheet.</summary>
    void Fill(DragListTab list, List<ResourcePair> rewards, bool isBesideBox = false)
    {
        var step = list._grid.cellWidth = Math.Min(WidestStep, (isBesideBox ? RoomBesideBox : Room) / Math.Max(rewards.Count, 1));
        list.CreateTab(rewards, Row, "Reward", null);
        var way = Math.Max(0, Edge + (isBesideBox ? MiddleBesideBox : 0) - step * rewards.Count / 2);
        foreach (var amount in list.GetButtons().Cast<BattleResultRewardButton>())
            amount.Stand(list == _rewardDragListEnemy ? -way : way, step);
    }

    /// <summary>Shows what the herald would double, while the pointer is on his button: else it would look like two of each.</summary>
    void MarkDoubled(bool isOffered)
    {
        _twice.SetActive(isOffered && _lbRewardItemBox.Object.ActiveSelf);
        foreach (var amount in _rewardDragListPlayer.GetButtons().Concat(_rewardDragListPlayerSmall.GetButtons()).Cast<BattleResultRewardButton>())
            amount._twice.SetActive(isOffered && amount.Info is { count: > 0 });
    }
}
