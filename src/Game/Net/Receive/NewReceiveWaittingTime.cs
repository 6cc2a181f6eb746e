/*
 * Turns the server's wait states into timers in `User.WaittingTime` and keeps the device's
 * notifications in step. `AddWaittingTime` takes in a running timer, also for each entry of the
 * login list. `ScWaittingTimeInit` ends a stored timer early, and `ScWaittingTimeCheck` handles
 * those that the server reports as over. Either way, a finished build timer sets its building's
 * level.
 */
namespace Tamberlow.Net;

/// <summary>Timers of everything that takes time: they begin, are paid off, or have run out.</summary>
public sealed class NewReceiveWaittingTime : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["WAITTINGTIME_INIT"] = ScWaittingTimeInit,
        ["WAITTINGTIME_CHECK"] = ScWaittingTimeCheck,
    };

    public static void AddWaittingTime(WaitState wait)
    {
        var timer = Convert(wait);
        // A build timer gets its notification whether it blocks or not; the other kinds only when
        // `IsWait` is 1. The timer is stored in any case.
        if (HasNotification(timer) && (timer.IsWait == 1 || IsBuild(timer)))
            ScheduleNotification(timer);
        User.WaittingTime.AddWaittingTime(timer);
    }

    public static void ScWaittingTimeInfo(WaitState[] waits) => Array.ForEach(waits, AddWaittingTime);

    public void ScWaittingTimeInit(NetObject data)
    {
        var ended = data.Read<WaitEnded>();
        var timer = User.WaittingTime.GetWaittingTimeData(ended.Id);
        // The timer is zeroed but not removed here. If the ID is unknown, gold and items are still
        // updated.
        timer?.UpdateRemainTime(0);
        timer?.UpdateIsWait(0);
        Player.UpdatePoint(ended.Gold);
        if (ended.Item != WaitEnded.NoItem)
            NetReciveItem.UseUp(ended.Item, ended.ItemsLeft ?? 0);
        if (timer is not null && IsBuild(timer) && ended is { Subject: { } building, Value: { } level })
            User.Building.SetBuildingLevel(building, level);
        if (timer is not null && HasNotification(timer))
            CancelNotification(timer);
        Events.ScWaittingTimeInitAction();
    }

    public void ScWaittingTimeCheck(NetObject data)
    {
        // `ToList` makes `GetCompletedTime` run once per wait; a lazy sequence would set levels
        // and cancel notifications again at each pass.
        var finished = data.Read<WaitsOver>().Waits.Select(GetCompletedTime).ToList();
        // Among equal longest times the last one gets ID 0: of 0, 30 and 30 it is the third. An
        // empty list has no such timer, hence the check.
        if (finished.Count > 0)
            finished.FindLast(timer => timer.RemainTime == finished.Max(t => t.RemainTime))!.OwnerWaittingTimeID = 0;
        Events.ScWaittingTimeInitAction(finished);
    }

    /// <summary>A finished upgrade raises its building.</summary>
    public static VoUdWaittingTime GetCompletedTime(WaitState wait)
    {
        var timer = Convert(wait);
        timer.info_secondary = wait.Value;
        if (IsBuild(timer))
            User.Building.SetBuildingLevel(timer.info_id, timer.info_secondary);
        CancelNotification(timer);
        return timer;
    }

    static VoUdWaittingTime Convert(WaitState wait) => new(wait.Type, wait.Subject, wait.Id, wait.Left) { IsWait = wait.Blocks };

    static bool IsBuild(VoUdWaittingTime timer) => timer.EWaittingTimeTypeID == (int)WaittingTimeType.Build;

    /// <summary>
    /// Relies on the order of the enum: a kind placed between `Technical` and `Build` would count
    /// as well.
    /// </summary>
    static bool HasNotification(VoUdWaittingTime timer) =>
        timer.EWaittingTimeTypeID is >= (int)WaittingTimeType.Technical and <= (int)WaittingTimeType.Build;

    static void ScheduleNotification(VoUdWaittingTime timer)
    {
        string[] subject = IsBuild(timer) ? [L10N.GetLang(Tables.GetBuilding(timer.info_id)?.Name)] : [];
        LocalNotifications.Schedule((NotificationType)timer.EWaittingTimeTypeID, timer.info_id, timer.RemainTime, subject);
    }

    /// <summary>
    /// Type and subject together identify the notification, so they must match what
    /// `ScheduleNotification` passed.
    /// </summary>
    static void CancelNotification(VoUdWaittingTime timer) =>
        LocalNotifications.Cancel((NotificationType)timer.EWaittingTimeTypeID, timer.info_id);
}
