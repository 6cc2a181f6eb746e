namespace Tamberlow.UI;

/// <summary>
/// The window before a battle: who waits there, what can be won, what it costs and how often one may still try today. It
/// appears once the server has told the last of these.
/// </summary>
public sealed partial class VBattlePopup : BasePopup, IAdsRewardHandler, IScouted
{
    const int RaidPage = 13, RaidRoomPage = 14;

    /// <summary>What the check before a battle wants to know of a paid one; else it is told how many free ones are left.</summary>
    const int Forced = -1, ForcedElite = -2, ForcedLord = -3;

    NPCUnitNode.NPCUnitNodeData? _selectNpcData;
    BattleNpcData? _battleArmyData;
    int forceAttackCount, normalAttackCount, normalMaxCount;

    /// <summary>Somebody was chosen: the next answer about him opens the window. Later ones find it as the player has left it.</summary>
    bool _isAwaited;

    /// <summary>What the player came for.</summary>
    Action? _errand;

    /// <summary>A reply to the question how often one has fought does not show the window.</summary>
    public bool HideOnOnScBattleCountEvent { get; set; }

    public string EnemyName => L10N.GetLang(Boss?.title ?? Army?.Name);

    /// <summary>Victories in ten battles, or in ten raids of a full party.</summary>
    public int? Odds => Boss is null ? User.BattleInfo.Odds : User.BattleInfo.RaidOdds.Odds;

    VoGdBattleArmy? Army => _selectNpcData?.GameArmyInfo;
    VoGdBattleBoss? Boss => _selectNpcData?.GameBattleBoss;

    /// <summary>Only the strong are fought for gold a limited number of times.</summary>
    int? ForceMaxCount => Tables.GetMostPaidBattles(Army?.EBattleArmyTypeID ?? 0);

    public override void AddEvent()
    {
        if (isInitialzed)
            return;
        isInitialzed = true;
        this.Hear(BattleEventDispatcher.GetInstance().BattleNpcSelectEvent, OnSelectBattleNode);
        this.Hear(NetworkEventDispatcher.GetInstance().ScBattleCountEvent, OnScBattleCountEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Refresh);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, _ => Refresh()); // a larger city gets less from the same enemy
        this.Hear(GuildEventDispatcher.GetInstance().HelpChangedEvent, Refresh);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateSoldierEvent, _ => AskScouts());
        this.Hear(PopupEventDispatcher.GetInstance().LeftBuildingEvent, AskScouts);
        this.Hear(UIEventDispatcher.GetInstance().ChangeScreenEvent, OnScreenChange);
        this.Hear(TimerController.OnUpdate, UpdateEventTime);
        Object.OnAnyClick(OnClickEvent);
        _goFirst.OnPress(OnPressFirst);
        _goLord.OnPress(OnPressLord);
        _btnStartBattleAd.Object.Get<WatchAdsButton>()!.ChangeAd(AD_REWARD_ID.BATTLE_COUNT, Condition, PostCondition);
    }

    /// <summary>Asks the server how often the player has fought there today.</summary>
    public void OnSelectBattleNode(NPCUnitNode.NPCUnitNodeData node)
    {
        if (node == _selectNpcData && Object.ActiveInHierarchy)
            return;
        _battleArmyData = node.GameBattleBoss is { } boss ? new(-1, boss) : new(node.GameArmyInfo?.idx ?? -1, null);
        normalAttackCount = Math.Max(User.BattleInfo.GetArmyAttackCount(node.CountKey), 0);
        forceAttackCount = Math.Max(User.BattleInfo.GetArmyForceCount(node.CountKey), 0);
        InitBattlePopup(node);
        _isAwaited = true;
        if (node.GameBattleBoss is not null)
            Server.SendCBattle.CsCBattleCount(node.GameBattleBoss.idx);
        else
            Server.SendSingleBattle.CsBattleCount(node.GameArmyInfo?.idx ?? -1);
    }

    /// <summary>Takes the opponent of a battle that was just fought.</summary>
    /// <param name="errand">what the player comes for; it opens over the window</param>
    public void OnBattleStarted(BattleNpcData _battleArmyData, Action? errand = null)
    {
        _errand = errand;
        var army = _battleArmyData._GameArmyData;
        var boss = _battleArmyData._mapBossData;
        var id = boss?.GetCombatCountKey() ?? army?.idx ?? 0;
        OnSelectBattleNode(new(new VoUdBattleInfo(id, User.BattleInfo.GetBattleClear(id)), army, boss));
    }

    public void OnScBattleCountEvent(int battleid, int cnt, int fCnt)
    {
        if (battleid != 0)
        {
            User.BattleInfo.SetArmyAttackCount(battleid, cnt);
            User.BattleInfo.SetArmyForceCount(battleid, fCnt);
        }
        if (_selectNpcData is not { } node || node.CountKey != battleid || VMController.GetInstance()?.AreRaidsOpen == true)
            return;
        normalAttackCount = cnt;
        forceAttackCount = fCnt;
        if (HideOnOnScBattleCountEvent)
            Object.SetActive(false);
        else if (_isAwaited && !Object.ActiveInHierarchy)
            OpenPopup(); // what lies over an open one stays there
        _isAwaited = false;
        InitBattlePopup(node);
        var errand = _errand;
        _errand = null;
        errand?.Invoke();
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go == _btnOpenTeamBattleUI.Object)
            OpenRaids();
        else if (go == _btnStartBattle.Object)
            Start(isForced: false, Math.Max(normalMaxCount - normalAttackCount, 0), -1); // there is no limit against an army that still stands
        else if (go == _btnStartBattleCash.Object)
            Start(isForced: true, Army?.EBattleArmyTypeID switch { VoGdBattleArmy.Elite => ForcedElite, VoGdBattleArmy.Lord => ForcedLord, _ => Forced },
                forceAttackCount);
        else if (go == _btnLineUp.Object)
            Check.HelpArmy();
        else if (go.Name == "CloseBtn")
            ClosePopup(false);
        else if (go == _lbRewardItemBox1._btnItem.Object && _battleArmyData?.tItem is { } box)
            ShowBox(box.idx);
        else if (go == _goFirst && Army is { RewardType: (int)AllResourceType.BoxItem } army)
            ShowBox(army.RewardID);
    }

    static void ShowBox(int idx) => ((BoxInfoPopup)CreatePopup("Popup/BoxInfoPopup")).OpenPopup(idx);

    public void OnReward(AdReward reward)
    {
        User.Player._BattleArmy = _battleArmyData;
        Check.GetInstance().CheckBattleTimeAcc(Check.Stage, ForceMaxCount is null ? Forced : ForcedElite, _selectNpcData, 0, true);
    }

    public void OnWatchFailed(string error, bool noMoreAds) { }

    static bool Condition() => Check.GetInstance().IsCheckCanDoBattle(false);

    /// <summary>Nobody hears the herald out for a battle that cannot begin, or that he would rather fight with more soldiers.</summary>
    bool PostCondition()
    {
        if (Check.GetInstance().IsCheckCanDoBattle(true) && Check.GetInstance().HasArmyRested() && Check.GetInstance().CheckHaveEnoughMC(Check.Stage))
            Check.AskTheExhausted(User.BattleInfo.Odds, _btnStartBattleAd.Object.Get<WatchAdsButton>()!.Watch);
        return false; // he speaks once that is answered
    }

    void Start(bool isForced, int index, int forcedBefore)
    {
        if (!Check.GetInstance().IsCheckCanDoBattle(true))
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        User.Player._BattleArmy = _battleArmyData;
        if (Boss is not null)
            return;
        User.BattleInfo.isForceAttack = isForced;
        Check.GetInstance().CheckBattleTimeAcc(Check.Stage, index, _selectNpcData, forcedBefore, false);
    }

    /// <summary>Whoever founds a party there finds this beast chosen.</summary>
    void OpenRaids()
    {
        if (Boss is { } boss)
            User.Player.UpdateLastCBattleID(boss.EBattleCityID);
        PopupEventDispatcher.GetInstance().OpenLargePopAction(User.ConfederationBattle.CurrentJoinRoom is null ? RaidPage : RaidRoomPage);
        ClosePopup(false);
    }

    void Refresh()
    {
        if (!Object.ActiveInHierarchy || _selectNpcData is not { } node)
            return;
        normalAttackCount = Math.Max(User.BattleInfo.GetArmyAttackCount(node.CountKey), 0);
        forceAttackCount = Math.Max(User.BattleInfo.GetArmyForceCount(node.CountKey), 0);
        InitBattlePopup(node);
    }

    public void AskScouts()
    {
        if (!Object.ActiveInHierarchy)
            return;
        if (Army is { } army)
            Server.SendSingleBattle.CsBattleCount(army.idx);
        else if (Boss is { } boss)
            Server.SendCBattle.CsCBattleCount(boss.idx);
    }

    void OnScreenChange(int state) => _selectNpcData = null;
}
