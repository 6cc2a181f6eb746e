namespace Tamberlow.Core;

// The player was away, with the game behind other windows or the computer asleep.
public sealed partial class VMController
{
    const int DaysToReminder = 2, HourOfReminder = 18;

    /// <summary>After a longer absence the player signs in anew.</summary>
    const double LongestAbsence = 900;

    /// <summary>The game goes on after a standstill of the program or the whole computer.</summary>
    static void OnPaused(bool paused)
    {
        if (paused)
            return;
        if (!SmartFoxConnection.IsConnected || App.LastStandstill > LongestAbsence)
            SmartFoxConnection.getInstance().BackToLogin();
        else
            new Absence(App.LastStandstill).CatchUp();
    }

    /// <summary>Each login moves the reminder to the evening of the day after tomorrow.</summary>
    static void ScheduleReminder()
    {
        var id = Enums.GetUserNotificationId(NotificationType.ETC_Login, LocalNotifications.OnlyOne);
        GameNotificationsManager.Instance.SendNotification(
            Enums.GetNotificationGroup(NotificationType.ETC_Login), id,
            CommonUtil.GetNotificationTitle(NotificationType.ETC_Login), CommonUtil.GetNotificationBody(NotificationType.ETC_Login),
            Clock.LocalNow.Date.AddDays(DaysToReminder).AddHours(HourOfReminder), true);
    }
}
