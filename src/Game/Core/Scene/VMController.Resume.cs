namespace Tamberlow.Core;

// The player was away, with the game behind other windows or the computer asleep.
public sealed partial class VMController
{
    const int DaysToReminder = 2, HourOfReminder = 18;

    /// <summary>Each login moves the reminder to the evening of the day after tomorrow.</summary>
    static void ScheduleReminder()
    {
        var id = GetUserNotificationId(NotificationType.ETC_Login, LocalNotifications.OnlyOne);
        GameNotificationsManager.Instance.CancelNotification(id);
        GameNotificationsManager.Instance.SendNotification(
            GetNotificationGroup(NotificationType.ETC_Login), id,
            CommonUtil.GetNotificationTitle(NotificationType.ETC_Login), CommonUtil.GetNotificationBody(NotificationType.ETC_Login),
            Clock.LocalNow.Date.AddDays(DaysToReminder).AddHours(HourOfReminder) - Clock.LocalNow, true);
    }
}
