namespace Tamberlow.Data;

/// <summary>Notifications that tell the player of this character that a time has run out. Each type and subject has one.</summary>
public static class LocalNotifications
{
    /// <summary>The subject of types that have a single notification.</summary>
    public const int OnlyOne = -1;

    /// <summary>The text names the player, and whatever else is given. Of what is over already, or never was, there is no news.</summary>
    public static void Schedule(NotificationType type, int subject, int seconds, params string[] names)
    {
        if (seconds < 1)
        {
            Cancel(type, subject);
            return;
        }
        GameNotificationsManager.Instance.SendNotification(
            Enums.GetNotificationGroup(type),
            Enums.GetCharacterNotificationId(type, subject),
            CommonUtil.ConvTagMsgSafe(L10N.GetLang($"NOTIFICATION_TITLE_{(int)type:D2}"), names),
            CommonUtil.ConvTagMsgSafe(L10N.GetLang($"NOTIFICATION_BODY_{(int)type:D2}"), [User.Player.GetNickName(), .. names]),
            TimeSpan.FromSeconds(seconds),
            reschedule: true);
    }

    public static void Cancel(NotificationType type, int subject) =>
        GameNotificationsManager.Instance.CancelNotification(Enums.GetCharacterNotificationId(type, subject));
}
