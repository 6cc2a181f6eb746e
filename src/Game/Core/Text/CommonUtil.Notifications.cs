/*
 * Builds text keys from the type's number in at least two digits: 5 gives "NOTIFICATION_TITLE_05".
 */
namespace Tamberlow.Core;

public static partial class CommonUtil
{
    public static string GetNotificationTitle(NotificationType type) => L10N.GetLang($"NOTIFICATION_TITLE_{(int)type:D2}");
    public static string GetNotificationBody(NotificationType type) => L10N.GetLang($"NOTIFICATION_BODY_{(int)type:D2}");
}
