/*
 * Turns enum values into what screens and notifications need. The two skill lookups share one
 * table, which holds a language key and a colour template name for each type; the words and the
 * colour themselves are fetched on each call from L10N and ColorTemplateConfig. The notification
 * members compute their result from the arguments, and the character id also reads the player's
 * nickname.
 */
namespace Tamberlow.Core;

/// <summary>What numbers mean for the screens.</summary>
public static class EnumLooks
{
    static readonly Color Magenta = new(1, 0, 1);

    static readonly Dictionary<SkillType, (string Text, string Color)> SkillTypes = new()
    {
        [SkillType.Physical] = ("UI_HEROINFO_TYPE_NORMAL", "Skill_Physical"),
        [SkillType.Skill] = ("UI_HEROINFO_TYPE_SKILL", "Skill_Skill"),
        [SkillType.Elemental] = ("UI_HEROINFO_TYPE_ELEMENT", "Skill_Elemental"),
        [SkillType.Support] = ("UI_HEROINFO_TYPE_SUPPORT", "Skill_Support"),
    };

    /// <summary>
    /// These are called on the type name, as in Enums.GetSkillTypeColor(type). Where Enums itself
    /// declares a member that fits the call, the compiler takes that one.
    /// </summary>
    extension(Enums)
    {
        public static string GetSkillTypeString(SkillType type) => L10N.GetLang(SkillTypes.GetValueOrDefault(type).Text);

        // Magenta comes back in two cases: the type has no row in the table, or the config returns
        // null for the template name.
        public static Color GetSkillTypeColor(SkillType type) =>
            SkillTypes.TryGetValue(type, out var look) && ColorTemplateConfig.Instance.Get(look.Color) is { } template ? template.Color : Magenta;

        /// <summary>Waiting times (1) and tasks (2) are switched off by options of their own; the rest (0) is not.</summary>
        public static int GetNotificationGroup(NotificationType type) => type switch
        {
            NotificationType.Cooltime_Technical or NotificationType.Cooltime_Training or NotificationType.Cooltime_Strength
                or NotificationType.Cooltime_Merchant or NotificationType.CityHall_Donation => 1,
            NotificationType.Cooltime_Build or NotificationType.Local_Farm or NotificationType.Local_Mine or NotificationType.Hero_Training => 2,
            _ => 0,
        };

        public static string GetUserNotificationId(NotificationType type, int extraId) => $"{type}_{extraId}";

        public static string GetCharacterNotificationId(NotificationType type, int extraId) =>
            $"{User.Player.GetNickName()}_{type}_{extraId}";
    }
}
