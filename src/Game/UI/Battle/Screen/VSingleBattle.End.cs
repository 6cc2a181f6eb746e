/*
 * Carries a fight from its decision to the result panel, and from there to a replay, another try
 * or the way out. The group's result event, the skip button and a side without units all end in
 * SetResultPanel, which IsOpenResultPanel lets through once until a replay or a new battle clears
 * it. The panel is fed from _resultType, _attHp and _defHp, so OnScBattleResultEvent must have run
 * before. Leaving goes through OnExitBattle to Leave, and OnDestroyed empties the shared battle
 * state.
 */
namespace Tamberlow.UI;

// How a battle ends, and where the player goes then.
public sealed partial class VSingleBattle
{
    const int ArenaPage = 49;

    /// <summary>Medals come from the colonies alone; the player's store knows what else was won.</summary>
    List<ResourcePair> Medals =>
        _shown.Source == BattleSource.Map && Tables.OldScreenIndex == (int)ScType.ColonyList && ColonyEventDispatcher.GetInstance().Medal is > 0 and var medals
        ? [new(medals, AllResourceType.Medal)] : [];

    void OnBattleResult(int group)
    {
        // The group's number is not looked at: only the result counts, and nothing happens while
        // it is still Battle.Running.
        if (_battleGroup.Result != Battle.Running)
            StartTask(ShowResultSoon());
    }

    /// <summary>The winners may cheer first.</summary>
    IEnumerator<IWait?> ShowResultSoon()
    {
        yield return StartTask(_battleGroup.Cheer());
        // If the player skips during the cheer, the panel is open already and this call returns at
        // once.
        SetResultPanel();
    }

    /// <summary>Ends the fight and shows what the server has decided.</summary>
    void SetResultPanel()
    {
        if (_battleGroup.IsOpenResultPanel)
            return;
        _battleGroup.IsOpenResultPanel = true;
        BasePopup.CloseAll(); // whatever the player was reading about the troops
        foreach (var unit in _battleGroup.GetEnemyNpcList().Concat(_battleGroup.GetMyNpcList()))
        {
            unit.ClearAttack();
            unit.ClearTargetGrid();
        }
        // SetBattle switches both on again for a replay or a new battle.
        _field.SetActive(false);
        _hud.SetActive(false);
        _resultPanel.Object.SetActive(true);

        var own = _originalBattleUserData;
        var other = _originalBattleNpcUserData;
        var army = _originalBattleNpcData;
        if (own is not null && other is not null)
            _resultPanel.AlignUnits(own, other);
        else if (own is not null)
            _resultPanel.AlignUnits(own, army?.ListBattleNPCInfo ?? []);
        // Names decide who defended: the player's name must stand on the defending side and not on
        // the attacking one as well. Against an army there is no such record.
        var hasDefended = other?.PlayerName == User.Player.GetNickName() && own?.PlayerName != other.PlayerName;
        _resultPanel.SetSpoils(Medals, hasDefended);
        // Reading the task's Result waits until the battle in the background has been played out;
        // without a task both arguments are null.
        _resultPanel.SetSurvivors(_outcome?.Result.Attackers, _outcome?.Result.Defenders);
        // _attHp is the total less the server's figure: with 1000 and 300 it is 700. So this is
        // true only if both figures were above zero.
        _resultPanel.TellLastTurn(_attHp < _battleGroup.TotalAttackHP && _defHp < _battleGroup.TotalDefanceHP);
        if (_shown.Source == BattleSource.Arena)
            _resultPanel.SetStanding(_shown.IsAgain ? "" : DescribeStanding(User.Colosseum._playerColosseum));
        // The result is stored as the attacker's, so a 3 reaches a player who defended as 8.
        _resultPanel.SetResultPanel(
            own?.PlayerName ?? User.Player.GetNickName(), other?.PlayerName ?? army?.Name ?? "",
            hasDefended ? SeenFromTheOtherSide(_resultType) : _resultType, _attHp, _defHp, true,
            canWatchAd && User.FirstReward is not null); // guards of farms and mines leave nothing that could be doubled
    }

    static string DescribeStanding(VoUdColosseumPlayer own)
    {
        var points = CommonUtil.ConvTagMsg(L10N.GetLang("UI_TIGER_ARENA_MYRANKING_DESP8"), $"{own.RankingPoint} (+{own.LastPoints})");
        return $"{points}\n{CommonUtil.ConvTagMsg(L10N.GetLang("UI_TIGER_ARENA_MY_RANKING"), own.Ranking)}";
    }

    /// <summary>The attacker's defeats, from 1 to 5, are as great victories, from 6 to 10, for whoever was attacked.</summary>
    static int SeenFromTheOtherSide(int result) => result switch { >= 1 and <= 5 => result + 5, >= 6 and <= 10 => result - 5, _ => result };

    void OnReplay()
    {
        VMController.GetInstance()?.GrowOutOfLast(0.45f);
        EffectsPool.Reset();
        // Must be cleared before Fight starts, which gives up after its first frame while the flag
        // is set.
        _battleGroup.IsOpenResultPanel = false;
        _resultPanel.Close();
        AudioManager.PlayBGMSound(AudioManager.GetCurrentBGM());
        SetSkippable(true);
        // Has to come before Fight is started, because SetBattle stops every running task of this
        // screen.
        SetBattle(-1);
        StartTask(Fight());
    }

    /// <summary>The window opens once the server has told how often one may still try.</summary>
    void OnClickedRestart(Action? errand)
    {
        // Once the event has closed, the errand runs in place of the restart window, or a notice
        // if there is none.
        if (_hasEventClosed)
            (errand ?? (() => Notice.Show("UI_SEASONROAD_CLOSED")))();
        else if (_battleArmyData is { } army)
            _battlePopupRestart?.OnBattleStarted(army, errand);
    }

    void OnExitBattle()
    {
        foreach (var unit in _battleGroup.GetEnemyNpcList().Concat(_battleGroup.GetMyNpcList()))
            unit.Object.SetActive(false);
        EffectsPool.Reset();
        // Leave is handed over, not called here; the first argument is true only for an army
        // fought for the first time.
        AfterBattle.End(_battleArmyData is not null && !_shown.IsAgain, Leave);
    }

    /// <summary>Back to where the battle came from, unless an event has ended meanwhile.</summary>
    void Leave()
    {
        User.Shown = null;
        var from = Tables.OldScreenIndex;
        switch (_shown.Source)
        {
            case BattleSource.Map:
                Tables.ScreenChange = from;
                break;
            // A letter whose event has closed falls through to the default case and so ends at
            // Home.
            case BattleSource.Letter when !_hasEventClosed:
                MailEventDispatcher.GetInstance().OnReplayMailAction(true);
                StartTask(ChangeSoon(from));
                break;
            case BattleSource.Arena:
                PopupEventDispatcher.GetInstance().OpenLargePopAction(ArenaPage);
                StartTask(ChangeSoon(from));
                break;
            default:
                // A closed event leads Home; otherwise a battle without army data returns to the
                // old screen, and one with it to the battle screen.
                Tables.ScreenChange = _hasEventClosed ? (int)Home : _battleArmyData?._GameArmyData is null ? from : (int)ScType.Battle;
                break;
        }
    }

    static IEnumerator<IWait?> ChangeSoon(int screen)
    {
        // Lets one frame pass between the mail or popup action and the change of screen.
        yield return null;
        Tables.ScreenChange = screen;
    }

    void OnEventClose() => _hasEventClosed = true;

    protected override void OnDestroyed()
    {
        EffectsPool.Reset();
        // SetUp takes the army only when this is null, so a record left here would hide the next
        // army.
        User.BattleInfo.BattleEnemyData = null;
        User.BattleInfo.BattleUserData = null;
        User.Player._BattleArmy = null;
        User.BattleInfo.Lesson = null;
        User.BattleInfo.Comrade = null;
        User.BattleInfo.Place = null;
        User.BattleInfo.Vassal = null;
        User.BattleInfo.Lord = null;
        Tables.RandomSeed = 0;
        User.Shown = null;
        // OnFirstFrame reads anything but 0 as an answer that has already come, and would show an
        // old result.
        User.ResourceBattleIsWin = 0;
        User.ResourceBattleAttHp = 0;
        User.ResourceBattleDefHp = 0;
        // After a failed SetUp the screen destroys itself, and the player is sent Home from here.
        if (initializeError)
            Tables.ScreenChange = (int)Home;
    }
}
