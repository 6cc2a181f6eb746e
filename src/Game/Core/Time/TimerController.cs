namespace Tamberlow.Core;

/// <summary>
/// Counts down, once a second, everything that the player waits for, and asks the server when something is over.
/// </summary>
public sealed class TimerController : SceneSingleton<TimerController>
{
    const int MilitaryCommandMinutes = 30;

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
        var player = User.Player;
        Lower(player.GetDoationRemainTime(), player.UpdateDonationRemainTime);
        foreach (var waiting in User.WaittingTime._listwaittingtime)
            Lower(ref waiting.RemainTime);
        User.Item.CountDownLent(seconds: 1);
        HeroExpTimerController.GetInstance().UpdateTime();
        UpdateWaiting();
        UpdateMine();
        UpdateFarm();
        OnFIxedUpdateEverySecondAction();
    }

    static void RemoveFinished()
    {
        var waiting = User.WaittingTime._listwaittingtime;
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            if (waiting[i].RemainTime > 0)
                continue;
            var type = waiting[i].EWaittingTimeTypeID;
            waiting.RemoveAt(i);
            if (type == (int)WaittingTimeType.Build)
                User.Player.UpdateCurDevelopBuildingCount(User.WaittingTime.GetWaittingTimeCount(type));
            Server.SendWaittingTime.CsWaittingTimeCheck();
        }
        if (User.Player.GetDoationRemainTime() <= 0)
            NetworkEventDispatcher.GetInstance().ResetDonationBtnAction();
    }

    public void UpdateWaiting()
    {
        var player = User.Player;
        foreach (var occupation in User.Occupation._listOccupation)
            Lower(ref occupation.SuspensionTime);
        Lower(player.GetProtectTime(), player.UpdateProtectTime);
        Lower(player.GetInvestmentRemainTime(), player.UpdateInvestmentRemainTime);
        Lower(player.GetDispatchRemainTime(), player.UpdateDispatchRemainTime);
        Lower(player.GetMigrationTime(), player.UpdateMigrationTime);
        Lower(User.Colony.GetPlayerMoveWaitTime(), User.Colony.SetPlayerMoveWaitTime);
        foreach (ref var plunder in (User.Colony._playercolony?.PlunderTime ?? []).AsSpan())
            plunder = plunder > 0 ? plunder - 1 : plunder;
        Lower(ref User.WorkShop.RemainTime);
        LowerEventTime(User.SummerEvent.GetPlunderTime(), User.SummerEvent.SetPlunderTime);
        LowerEventTime(User.SummerEvent.GetMoveTime(), User.SummerEvent.SetMoveTime);
        LowerEventTime(User.SummerEvent.GetScanTime(), User.SummerEvent.SetScanTime);
        Lower(ref User.Harbor.remaintime);
        Lower(player.ConscriptionFreeRemainTime(), player.UpdateConscriptionFreeRemainTime);
        RechargeMilitaryCommand(player);
    }

    public void UpdateMine()
    {
        CheckFinished(User.ResourceProduct.GetOwnMineList(), Server.SendResourceProduct.CsMineCheck);
        FreeFinished(User.ResourceProduct.GetMineList());
    }

    public void UpdateFarm()
    {
        CheckFinished(User.ResourceProduct.GetOwnFarmList(), Server.SendResourceProduct.CsFarmCheck);
        FreeFinished(User.ResourceProduct.GetFarmList());
    }

    static void RechargeMilitaryCommand(DaoUdPlayer player)
    {
        var now = Clock.UtcNow;
        var commands = (int)(now - player.TimeRemainMilitaryCommandRecharge).TotalMinutes / MilitaryCommandMinutes;
        var wasSetBack = now < player.TimeRemainMilitaryCommandRecharge;
        if (commands < 1 && !wasSetBack)
            return;
        var room = player.GetMaxMilitaryCommand() - player.GetMilitaryCommand();
        if (!wasSetBack && room > 0)
            player.AddMilitaryCommand(Math.Min(commands, room));
        player.TimeRemainMilitaryCommandRecharge = GetLastRecharge(now);
    }

    /// <summary>Asks the server about the player's own places once their time is over, and then counts them no longer.</summary>
    static void CheckFinished<T>(List<T> own, Action<double> check) where T : ProductionSite
    {
        for (var i = own.Count - 1; i >= 0; i--)
        {
            if (!Lower(ref own[i].RemainTime))
                continue;
            check(own[i].OwnerID);
            own[i].RemainTime = -1;
        }
    }

    static void FreeFinished<T>(List<T> area) where T : ProductionSite
    {
        foreach (var site in area)
            if (Lower(ref site.RemainTime))
                (site.OwnerPlayerID, site.EGuildMarkID, site.ECountryTypeID) = (-1, -1, 0);
    }

    static void LowerEventTime(int seconds, Action<int> update)
    {
        Lower(seconds, update);
        if (seconds == 1)
            EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleUpdateAction();
    }

    static void Lower(int seconds, Action<int> update)
    {
        if (seconds > 0)
            update(seconds - 1);
    }

    static void Lower(float seconds, Action<float> update)
    {
        if (seconds > 0)
            update(seconds - 1);
    }

    /// <summary>True when this was the last second.</summary>
    static bool Lower(ref int seconds) => seconds > 0 && --seconds == 0;
}
