/*
 * Sorts notifications into option groups and builds their string ids, where the character id puts
 * the nickname in front so that equal types and extra ids of differently named characters stay
 * apart.
 */
namespace Tamberlow.Core;

public static partial class Enums
{
    /// <summary>Waiting times (1) and tasks (2) are switched off by options of their own; the rest (0) is not.</summary>
    public static int GetNotificationGroup(NotificationType type) => type switch
    {
        NotificationType.Cooltime_Technical or NotificationType.Cooltime_Training or NotificationType.Cooltime_Strength
            or NotificationType.Cooltime_Merchant or NotificationType.CityHall_Donation => 1,
        NotificationType.Cooltime_Build or NotificationType.Local_Farm or NotificationType.Local_Mine or NotificationType.Hero_Training => 2,
        _ => 0,
    };

    public static string GetUserNotificationId(NotificationType type, int extraId) => $"{type}_{extraId}";

    /// <summary>
    /// The nickname is read on each call, so an id built before a rename no longer equals one built
    /// after it.
    /// </summary>
    public static string GetCharacterNotificationId(NotificationType type, int extraId) =>
        $"{UserDataManager.GetInstance().Player.GetNickName()}_{type}_{extraId}";
}
