namespace Tamberlow.Net;

/// <summary>Timers of everything that takes time: they begin, are paid off, or have run out.</summary>
public sealed class NewReceiveWaittingTime : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["WAITTINGTIME_INIT"] = ScWaittingTimeInit,
        ["WAITTINGTIME_CHECK"] = ScWaittingTimeCheck,
    };

    public static void AddWaittingTime(NetObject data)
    {
        var timer = Convert(data);
        if (HasNotification(timer) && (timer.IsWait == 1 || IsBuild(timer)))
            ScheduleNotification(timer);
        User.WaittingTime.AddWaittingTime(timer);
    }

    public static void ScWaittingTimeInfo(NetArray timers)
    {
        foreach (var timer in timers.Objects)
            AddWaittingTime(timer);
    }

    public void ScWaittingTimeInit(NetObject data)
    {
        var id = data.GetDouble("W1");
        var timer = User.WaittingTime.GetWaittingTimeData(id);
        timer?.UpdateRemainTime(0);
        timer?.UpdateIsWait(0);
        Player.UpdatePoint(data.GetInt("W2"));
        if (data.GetDouble("W3") is var item and not -1)
            NetReciveItem.UseUp(item, data.GetInt("W4"));
        if (timer is not null && IsBuild(timer))
            User.Building.SetBuildingLevel(data.GetInt("W5"), data.GetInt("W6"));
        if (timer is not null && HasNotification(timer))
            CancelNotification(timer);
        Events.ScWaittingTimeInitAction();
    }

    public void ScWaittingTimeCheck(NetObject data)
    {
        var finished = data.GetArray("L").Objects.Select(GetCompletedTime).ToList();
        if (finished.Count > 0)
            finished.FindLast(timer => timer.RemainTime == finished.Max(t => t.RemainTime))!.OwnerWaittingTimeID = 0;
        Events.ScWaittingTimeInitAction(finished);
    }

    /// <summary>A finished upgrade raises its building.</summary>
    public static VoUdWaittingTime GetCompletedTime(NetObject data)
    {
        var timer = Convert(data);
        timer.info_secondary = data.GetInt("W6");
        if (IsBuild(timer))
            User.Building.SetBuildingLevel(timer.info_id, timer.info_secondary);
        CancelNotification(timer);
        return timer;
    }

    static VoUdWaittingTime Convert(NetObject data) =>
        new(data.GetInt("W2"), data.GetInt("W5"), data.GetDouble("W1"), data.GetInt("W3")) { IsWait = data.GetInt("W4") };

    static bool IsBuild(VoUdWaittingTime timer) => timer.EWaittingTimeTypeID == (int)WaittingTimeType.Build;

    static bool HasNotification(VoUdWaittingTime timer) =>
        timer.EWaittingTimeTypeID is >= (int)WaittingTimeType.Technical and <= (int)WaittingTimeType.Build;

    static void ScheduleNotification(VoUdWaittingTime timer)
    {
        string[] subject = IsBuild(timer) ? [L10N.GetLang(Tables.GetBuilding(timer.info_id)?.Name)] : [];
        LocalNotifications.Schedule((NotificationType)timer.EWaittingTimeTypeID, timer.info_id, timer.RemainTime, subject);
    }

    static void CancelNotification(VoUdWaittingTime timer) =>
        LocalNotifications.Cancel((NotificationType)timer.EWaittingTimeTypeID, timer.info_id);
}
