namespace Tamberlow.Kit;

/// <summary>Fights a stage battle up to a turn.</summary>
public sealed class BattleSample : Component, ISample
{
    /// <summary>Until the result shows its stars and spoils.</summary>
    const float TimeToTell = 3;

    /// <summary>The stage army, the player's level, where chance begins, and the turn to wait for.</summary>
    public int Army = 1706, Level = 17, Seed, Until;

    /// <summary>Shows the result at once.</summary>
    public bool Skips;

    /// <summary>Fights on a day of winter.</summary>
    public bool IsWinter;

    /// <summary>Fights on the arena's sand.</summary>
    public bool IsArena;

    /// <summary>What is fought for on a map, and stands behind the armies.</summary>
    public string Prize = "";

    /// <summary>What a defeat teaches, as the server would find.</summary>
    public Lesson Lesson;

    /// <summary>The hero who changes sides, or the kind of farm that is taken.</summary>
    public int Comrade, Farm;

    /// <summary>No hero follows the player, so that no lord will.</summary>
    public bool IsAlone;

    /// <summary>Opens the page of this troop; the enemy's begin with 9.</summary>
    public int Asks = -1;

    int _turn;
    bool _isTold;

    public bool IsReady => Skips ? _isTold : _turn >= Until || BattleResultPanel.IsOpen;

    protected override void OnFirstFrame()
    {
        _ = GameContent.Tables; // from them follows what a sensible player has built by some level
        if (IsWinter)
            User.Player.UpdateESeasonID((int)SeasonIdx.Winter);
        var decided = StagedBattle.Prepare(Army, Level, Seed);
        User.BattleInfo.Lesson = Lesson switch
        {
            Lesson.None => null,
            Lesson.Ranks => new(Lesson, 8, 180, 1_240),
            Lesson.Levels => new(Lesson, 7, 21),
            Lesson.Care => new(Lesson, 0),
            Lesson.Strength => new(Lesson, 0, 12, 40),
            _ => new(Lesson, 7, 7, 10),
        };
        User.BattleInfo.Comrade = Comrade > 0 ? new() { EHeroID = Comrade } : null;
        User.BattleInfo.Place = Farm > 0 ? new VoUdFarm { EResourceProductID = Farm, ECityID = 1 } : null;
        User.Shown = IsArena ? new(BattleSource.Arena) : Prize.Length > 0 ? new(BattleSource.Map) { Prize = Prize } : null;
        User.ResourceBattleIsWin = decided.Code;
        User.ResourceBattleAttHp = decided.Attackers.Survivors;
        User.ResourceBattleDefHp = decided.Defenders.Survivors;
        if (IsAlone)
            User.Hero._listhero.Clear();
        var screen = Prefabs.Create<VSingleBattle>("Battle/BattleType/VMBattlePlay", Object);
        screen._battleGroup.OnTurnCount += turn =>
        {
            if ((_turn = turn) == Until && Asks >= 0)
                (Asks < 9 ? screen._playerHeroPortraits : screen._enemyHeroPortraits)[Asks % 9].Object.Get<PointerListener>()?.Click();
        };
        StartTask(Begin(decided, screen));
    }

    IEnumerator<IWait?> Begin(Battle decided, VSingleBattle screen)
    {
        yield return null;
        StagedBattle.Announce(decided);
        if (!Skips)
            yield break;
        TakeSpoils();
        screen._skipButton.Object.Get<PointerListener>()?.Click();
        yield return Wait.Seconds(TimeToTell);
        _isTold = true;
    }

    static void TakeSpoils()
    {
        const int Part = 2, Sword = 1013, ThingToUse = 5, Hourglass = 1001;
        User.receiveExploit = 64;
        User.receiveCoin = 4_180;
        User.receiveFood = 950;
        User.AAwakeItemPerBattle = 1;
        User.FirstReward = [new(10, AllResourceType.Point)];
        (User.BattleResultItemListId, User.BattleResultItemListType, User.BattleResultItemListCount) = ([Sword, Hourglass], [Part, ThingToUse], [1, 5]);
    }
}
