using static Tamberlow.Data.BoardGroup;

namespace Tamberlow.UI;

public enum MultiBattleType
{
    Raid = 0,
    Harbor = 1,
}

/// <summary>
/// Many troops against many others: a party's raid on a beast, or two guilds who fight for a harbour. The server has decided the
/// battle; the board fights it again by the same rules from the same random number, and then shows the server's verdict.
/// </summary>
public sealed partial class VMultiBattle : Component, IScreen, IBackableUI
{
    const string GroupTemplate = "Prefabs/Battle/BattleNPC/MultiBattleGroup", RowTemplate = "Prefabs/Battle/MultiBattleTroopUI";

    /// <summary>How much nearer a harbour is seen in a war, so that all of them stand on its quay.</summary>
    const float Quayside = 1.12f;

    const int GuardFrame = 2, BeastFrame = 4;

    public SceneObject _field = null!, _hud = null!;

    /// <summary>The sea's air between those who fight and the harbour, whose ships and statues would stand among them.</summary>
    public SceneObject _haze = null!;

    /// <summary>Where the beast of a raid watches the fight.</summary>
    public LairBeast _lair = null!;
    public BattleZoneBackground _battleZone = null!;
    public BoardSide _attackers = null!, _defenders = null!;

    /// <summary>Rows of the troops of both sides.</summary>
    public TroopList _attackerList = null!, _defenderList = null!;

    readonly Dictionary<BoardTroop, MultiBattleTroopUI> _troopList = [];

    MultiBattle _battle = null!;
    VMultiBattleGroup[] _battleUnitPanels = [];

    MultiBattleType _battleType;
    BattleNpcData? _battleArmyData;
    List<BattleUserData> _awayUserData = [];
    double currentOwnerPlayerID;
    bool isPlayerDefender, _isStart;

    /// <summary>Who has won, as the server says. What is known of the player may be dropped and told anew meanwhile.</summary>
    int _verdict;

    /// <summary>Where the guilds gather before a harbour war.</summary>
    VHarborBattleLobby? _lobby;

    /// <summary>A harbour that no guild holds is kept by its own armies.</summary>
    List<BoardTroop> _garrison = [];

    static string Quay => Landscape.InSeason(User.Harbor.GetPortData().EHarbor!.Quay);

    public MultiBattle Battle => _battle;

    /// <summary>As in a battle of two, nobody is asked in the middle whether to quit the game.</summary>
    public bool OnBack() => _battle is not null && !BattleResultPanel.IsOpen;

    /// <summary>The screen stands ready behind the gathering before a harbour war.</summary>
    public void Open(ScType screen)
    {
        var board = User.BattleInfo.SimultaneousBattleCount;
        var harbour = User.Harbor;
        _field.SetActive(screen != ScType.HarborBattleWaitting);
        _hud.SetActive(screen != ScType.HarborBattleWaitting);
        _lobby.OrNull()?.Object.Destroy();
        _lobby = screen == ScType.HarborBattleWaitting ? Prefabs.Create<VHarborBattleLobby>("Prefabs/Battle/BattleType/HarborBattleLobby", Object) : null;
        if (_lobby is not null)
            _battleZone.SetBackground(Quay);
        if (screen == ScType.NPCMultyBattlePlay && User.Player._BattleArmy is { } beast)
            SetBattle(User.BattleInfo.NPCBattleMultiUserData ?? [], beast, Tables.RandomSeed, MultiBattleType.Raid, board);
        else if (screen == ScType.HarborBattleStart)
            SetBattle(harbour.GetAwayTeamBattleDataList() ?? [], harbour.GetHomeTeamBattleDataList() ?? [], Tables.RandomSeed,
                MultiBattleType.Harbor, board, harbour.GetPortData().EHarbor?.BattleWinCount ?? 1);
    }

    /// <summary>Players against the armies of a beast.</summary>
    public void SetBattle(List<BattleUserData> attUserList, BattleNpcData defNpcData, int rndSeed, MultiBattleType battleType, int simultaneousBattleCount)
    {
        _battleArmyData = defNpcData;
        _awayUserData = attUserList;
        _battleType = battleType;
        isPlayerDefender = false;
        var boss = defNpcData._mapBossData;
        Init([.. defNpcData._BossNpcList.Select((army, i) => BoardTroop.Of(Tables, army, i))], rndSeed, simultaneousBattleCount, boss?.MaxVictoryCount ?? 1);

        _attackers.Show(attUserList.Count > 1 ? L10N.GetLang("UI_RAID_YOUR_PARTY") : Label.Literal(User.Player.GetNickName()), isOwn: true, attUserList.Count);
        if (OwnTroop?.HeroDataList is [{ } first, ..] && Tables.GetHeroData(first.HeroId) is { } hero)
            _attackers.ShowPortrait(hero.Grade + 1, hero.GetImageName());
        _defenders.Show(L10N.GetLang(boss?.title), isOwn: false, defNpcData._BossNpcList.Count);
        _defenders.ShowPortrait(BeastFrame, boss?.imageName ?? "");
        _battleZone.SetBackground((Tables.GetBattleCity(boss?.EBattleCityID ?? 0)?.BattleCityBackSubGroundID ?? 1) - 1);
        if (boss?.imageName is { Length: > 0 } beast)
            _lair.Show(beast);
        _lair.Follow(_battleUnitPanels);
    }

    /// <summary>The members of one guild against those of another.</summary>
    public void SetBattle(List<BattleUserData> attUserList, List<BattleUserData> defUserList,
        int rndSeed, MultiBattleType battleType, int simultaneousBattleCount, int maxWin)
    {
        var away = User.Harbor.GetAwayTeam();
        var home = User.Harbor.GetHomeTeam();
        _battleArmyData = null;
        _awayUserData = attUserList;
        _battleType = battleType;
        isPlayerDefender = defUserList.Exists(player => player.OwnerPlayerID == User.Player.GetOwnerPlayerID());
        _garrison = home?._eNPC is { } guards ? BoardTroop.Garrison(Tables, guards.idx, attUserList.Count) : [];
        Init([.. _garrison, .. defUserList.Select(player => BoardTroop.Of(Tables, player, isEnemy: true))], rndSeed, simultaneousBattleCount, maxWin);

        _attackers.Show(Label.Literal(away?.GetGuildName() ?? ""), !isPlayerDefender, attUserList.Count);
        _defenders.Show(Label.Literal(home?.GetGuildName() ?? User.Harbor.GetPortOwnerName()), isPlayerDefender, _garrison.Count + defUserList.Count);
        if (away is not null)
            _attackers.ShowEmblem(away);
        if (_garrison.Count > 0)
            _defenders.ShowPortrait(GuardFrame, _garrison[0].Army!.ImageName ?? "");
        else if (home is not null)
            _defenders.ShowEmblem(home);
        _battleZone.SetBackground(Quay);
        _battleZone.Object.Scale = new(Quayside, Quayside, 1);
        _haze.SetActive(true);
    }

    BattleUserData? OwnTroop => _awayUserData.Find(player => player.OwnerPlayerID == currentOwnerPlayerID);

    void Init(List<BoardTroop> defenders, int seed, int simultaneousBattleCount, int maxWin)
    {
        currentOwnerPlayerID = User.Player.GetOwnerPlayerID();
        _battle = new(Tables, [.. _awayUserData.Select(player => BoardTroop.Of(Tables, player, isEnemy: false))],
            defenders, simultaneousBattleCount, maxWin, seed);
        _battle.PairingEnded += VerifyBattle;
        battleLogs = [.. User.BattleLog];
        battleLogs.ForEach(entry => entry.IsUse = false);
        PrepareTroopUI();
        SetNpc();
        _gathering = StartTask(Gather(FindPace(seed, simultaneousBattleCount, maxWin)));
        RefreshSides();
        _isStart = true;
        _turnStart = Clock.Now;
        _verdict = _battleType == MultiBattleType.Raid ? User.CorpBattleIsWin : User.HarborBattleWin;
        AudioManager.Instance.PlayUISound(Object, "MultiBattle_Start");
    }

    void PrepareTroopUI()
    {
        foreach (var (list, side) in new[] { (_defenderList, Defending), (_attackerList, Attacking) })
        {
            foreach (var troop in _battle.Troops[side])
            {
                var row = Prefabs.Create<MultiBattleTroopUI>(RowTemplate, list._grid.Object);
                var isOwnSide = side == Defending == isPlayerDefender;
                if (troop.Army is { } army)
                    row.Set(side == Defending, isOwnSide, L10N.GetLang(army.Name), army.NPCLevel, army.ImageName ?? "", troop.Id);
                else if (troop.Player is { } player)
                    row.Set(side == Defending, isOwnSide, Label.Literal(player.PlayerName), player.PlayerLevel,
                        Tables.GetHeroData(player.HeroDataList.FirstOrDefault()?.HeroId ?? 0)?.GetImageName() ?? "", troop.Id);
                if (troop.Player?.OwnerPlayerID == currentOwnerPlayerID)
                    row.ShowOwn();
                _troopList[troop] = row;
            }
        }
    }

    /// <summary>
    /// The rules know before the first blow how many turns there will be: the more, the faster they are told. Some are played in each
    /// frame, for all of a full board take longer than one.
    /// </summary>
    IEnumerator<IWait?> FindPace(int seed, int simultaneousBattleCount, int maxWin)
    {
        const int TurnsInAFrame = 10;
        const float TurnsAtEase = 60, Fastest = 2.6f;
        var rehearsal = new MultiBattle(Tables, [.. _battle.Troops[Attacking].Select(Copy)],
            [.. _battle.Troops[Defending].Select(Copy)], simultaneousBattleCount, maxWin, seed);
        while (rehearsal.Score.result == MultiBattleResult.Undecided)
        {
            rehearsal.PlayTurn();
            if (rehearsal.CurrentTurn % TurnsInAFrame == 0)
                yield return null;
        }
        var pace = Math.Clamp(rehearsal.CurrentTurn / TurnsAtEase, 1, Fastest);
        Array.ForEach(_battleUnitPanels, ring => ring.SetPace(pace));
        _lair.Pace = pace;

        BoardTroop Copy(BoardTroop troop) => troop.Player is { } player
            ? BoardTroop.Of(Tables, player, isEnemy: _battle.Troops[Defending].Contains(troop))
            : BoardTroop.Of(Tables, troop.Army!, troop.Army!.idx);
    }

    void OnGroupHpChanged(BoardTroop troop)
    {
        _troopList[troop].OnGroupHpChanged(TroopBar.ShareOf(troop));
        _lair.CheckHealth();
        RefreshSides();
    }

    void RefreshSides()
    {
        _attackers.ShowSoldiers(SoldiersOf(Attacking), _battle.Score.attackTotalHP);
        _defenders.ShowSoldiers(SoldiersOf(Defending), _battle.Score.defanceTotalHP);
    }

    int SoldiersOf(int side)
    {
        var sum = 0;
        foreach (var troop in _battle.Troops[side])
            sum += troop.Side.Soldiers;
        return sum;
    }
}
