namespace Tamberlow.Net;

/// <summary>Reads one feature's replies into the player's state and raises the events that redraw the screens.</summary>
/// <remarks>
/// A handler class lists its commands:
/// <code>protected override Replies Commands => new() { ["MARKET_INFO"] = ScMarketInfo, … };</code>
/// The router calls the handler with the reply's parameters. A typed read that finds no value or another type
/// throws, and the router tells the player.
/// </remarks>
public abstract class NetReciveBase
{
    protected internal virtual Replies Commands => [];

    protected static DaoUdPlayer Player => User.Player;
    protected static NetworkEventDispatcher Events => NetworkEventDispatcher.GetInstance();

    /// <summary>Shows what the player has gained.</summary>
    protected static void ShowGains(params ResourcePair[] gains) => PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction(gains, "");

    protected static void ShowMessage(string text, string title = "") => PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, text, title, null, []);

    /// <summary>The player does not want to see the battle that this reply would show.</summary>
    protected static bool IsDeclined => SMReceiveManager.GetInstance().SkipsBattles;

    /// <summary>A raid is not interrupted: called first, before anything is read, by replies that show a battle.</summary>
    protected static void PutOffDuringRaid()
    {
        if (Tables.CurrentScreen == (int)ScType.NPCMultyBattlePlay && !IsDeclined)
            throw new DelayNetMessageException();
    }

    /// <summary>Shows a decided battle, unless the player has declined to see it.</summary>
    protected static void ShowBattle(ShownBattle battle, AudioManager.BGM_SOUND? music = null)
    {
        if (IsDeclined)
            return;
        User.Shown = battle;
        Tables.ScreenChange = (int)ScType.SingleBattlePlay;
        if (music is { } sound)
            AudioManager.PlayBGMSound(sound);
    }

    /// <summary>Takes a battle that the server has decided. The battle screen shows it again from the seed.</summary>
    protected static void TakeOutcome(BattleOutcome battle)
    {
        SetSides(battle.Attackers, battle.Defenders);
        if (!IsDeclined && battle.Army is { } army && Player.GetPlayBattleEArmyData()?.GetBaseArmyData()?.idx != army)
            Player.SetPlayBattleEArmyData(new BattleNpcData(army, null));
        User.ResourceBattleIsWin = battle.Result;
        User.ResourceBattleAttHp = battle.AttackersLeft;
        User.ResourceBattleDefHp = battle.DefendersLeft;
        Tables.RandomSeed = battle.Seed;
        NetReciveHero.UpdateHpInfo(battle.Soldiers);
        User.BattleInfo.ResultSeed = battle.LastSeed;
        User.BattleInfo.Lesson = BattleLesson.Read(battle.Lesson?.Value);
    }

    /// <summary>The army needs a rest after some battles.</summary>
    protected static void TakeRest(WaitState? rest)
    {
        if (rest is not null)
            NewReceiveWaittingTime.AddWaittingTime(rest);
    }

    /// <summary>
    /// Leaves both sides to the battle screen. Without an opponent, the army of the stage stands there. What the last battle has
    /// brought is forgotten, for perhaps nobody wanted to see that one.
    /// </summary>
    protected static void SetSides(ArmyState own, ArmyState? enemy)
    {
        User.ResetBattleReward();
        User.BattleInfo.Lesson = null;
        User.BattleInfo.Comrade = null;
        User.BattleInfo.Place = null;
        User.BattleInfo.Vassal = null;
        User.BattleInfo.Lord = null;
        (User.BattleInfo.BattleUserData, User.BattleInfo.BattleEnemyData) = IsDeclined ? (null, null) : (own.ToArmy(), enemy?.ToArmy());
    }

    /// <summary>Result codes from 6 to 10 are the attacker's victory.</summary>
    protected static bool IsVictory(int result) => result is >= 6 and <= 10;
}

/// <summary>The commands of a feature, each with its handler.</summary>
public sealed class Replies : Dictionary<string, Action<NetObject>>;
