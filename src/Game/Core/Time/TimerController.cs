/*
 * Runs on the fixed step: once a full second has gone by, CountDown takes it off the waits, mines
 * and farms and then calls the listeners, while the steps in between sweep out finished waits and
 * ask the server to check them. _timeA moves on by exactly one second per countdown, so after a
 * delay the following steps count one second each until it has caught up, and the sweep waits
 * until then. Marching orders are not counted down but worked out from the clock.
 */
namespace Tamberlow.Core;

/// <summary>
/// Counts down, once a second, everything that the player waits for, and asks the server when something is over.
/// </summary>
public sealed class TimerController : SceneSingleton<TimerController>
{
    const int MilitaryCommandMinutes = 30;

    static readonly Elapsed Second = new(1);

    public delegate void OnFIxedUpdateEverySecondDelegate();

    /// <summary>After each second's countdowns.</summary>
    public static News<OnFIxedUpdateEverySecondDelegate> OnUpdate { get; } = new();

    /// <summary>The game stood still, and so many seconds have gone by at once.</summary>
    public static News<Action<int>> Skipped { get; } = new();

    double _timeA;

    /// <summary>The server gives marching orders at every full half hour.</summary>
    public static DateTime GetLastRecharge(DateTime now) => now.AddTicks(-(now.Ticks % TimeSpan.FromMinutes(MilitaryCommandMinutes).Ticks));

    public void OnFIxedUpdateEverySecondAction() => OnUpdate.Listeners?.Invoke();

    public void InitHeroTrainingState(VoUdHero? obj)
    {
        if (obj is not null)
            Server.SendHero.CsHeroCheck(obj.OwnerHeroID);
    }

    protected override void OnCreated() => _timeA = Clock.Now;

    protected override void OnFixedStep()
    {
        // The half step absorbs rounding: with steps of 0.02 a second is counted at 1.02, not at
        // 1.00, and the 0.02 left over keeps the rhythm at 50 steps.
        if (Clock.Now - _timeA <= 1 + Loop.FixedStep / 2)
        {
            RemoveFinished();
            return;
        }
        _timeA += 1;
        CountDown();
    }

    void CountDown()
    {
        Second.CountDownWorks();
        HeroExpTimerController.GetInstance().UpdateTime();
        UpdateWaiting();
        UpdateMine();
        UpdateFarm();
        OnFIxedUpdateEverySecondAction();
    }

    static void RemoveFinished()
    {
        var waiting = User.WaittingTime._listwaittingtime;
        // Backwards, so that RemoveAt shifts only entries already visited.
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            if (waiting[i].RemainTime > 0)
                continue;
            var type = waiting[i].EWaittingTimeTypeID;
            waiting.RemoveAt(i);
            // Counted after the removal, so that the finished building is no longer among them.
            if (type == (int)WaittingTimeType.Build)
                User.Player.UpdateCurDevelopBuildingCount(User.WaittingTime.GetWaittingTimeCount(type));
            Server.SendWaittingTime.CsWaittingTimeCheck();
        }
        if (User.Player.GetDoationRemainTime() <= 0)
            NetworkEventDispatcher.GetInstance().ResetDonationBtnAction();
    }

    public void UpdateWaiting()
    {
        Second.CountDown();
        RechargeMilitaryCommand(User.Player);
    }

    public void UpdateMine()
    {
        Second.CountDownOwn(User.ResourceProduct.GetOwnMineList(), Server.SendResourceProduct.CsMineCheck);
        Second.CountDown(User.ResourceProduct.GetMineList(), mine => mine.BecomeFree());
    }

    public void UpdateFarm()
    {
        Second.CountDownOwn(User.ResourceProduct.GetOwnFarmList(), Server.SendResourceProduct.CsFarmCheck);
        Second.CountDown(User.ResourceProduct.GetFarmList(), farm => farm.BecomeFree());
    }

    static void RechargeMilitaryCommand(DaoUdPlayer player)
    {
        if (GameTime.GetInstance().WasClockSet) // the server tells in a moment whether it believes it
            return;
        var now = Clock.UtcNow;
        // Whole half hours since the last recharge: from 10:00 to 11:10 are 70 minutes, which give
        // 2 orders, and the mark moves to 11:00, so the other 10 minutes still count.
        var commands = (int)(now - player.TimeRemainMilitaryCommandRecharge).TotalMinutes / MilitaryCommandMinutes;
        var wasSetBack = now < player.TimeRemainMilitaryCommandRecharge;
        if (commands < 1 && !wasSetBack)
            return;
        var room = player.GetMaxMilitaryCommand() - player.GetMilitaryCommand();
        if (!wasSetBack && room > 0)
            player.AddMilitaryCommand(Math.Min(commands, room));
        // Moves on even when there is no room, so time spent at the maximum earns nothing later; a
        // mark in the future comes back to the present half hour without giving any orders.
        player.TimeRemainMilitaryCommandRecharge = GetLastRecharge(now);
    }
}
