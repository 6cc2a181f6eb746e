/*
 * Holds the limits for names and maps skill types to a text and a colour through one private
 * table, whose entries are only keys: L10N and ColorTemplateConfig resolve them at each call.
 */
namespace Tamberlow.Core;

/// <summary>The numbers that game, server and tables share.</summary>
public static partial class Enums
{
    /// <summary>
    /// The 64 bytes leave four for each of 16 characters.
    /// </summary>
    public const int NAME_MINIMUM_LENGTH = 2, NAME_MAX_LENGTH = 16, NAME_MAX_BYTE = 64;

    static readonly Color Magenta = new(1, 0, 1);

    static readonly Dictionary<SkillType, (string Text, string Color)> SkillTypes = new()
    {
        [SkillType.Physical] = ("UI_HEROINFO_TYPE_NORMAL", "Skill_Physical"),
        [SkillType.Skill] = ("UI_HEROINFO_TYPE_SKILL", "Skill_Skill"),
        [SkillType.Elemental] = ("UI_HEROINFO_TYPE_ELEMENT", "Skill_Elemental"),
        [SkillType.Support] = ("UI_HEROINFO_TYPE_SUPPORT", "Skill_Support"),
    };

    /// <summary>Resources stand in round frames, items in square ones.</summary>
    public static bool IsCircledItem(int idx) => idx > (int)AllResourceType.BoxItem;

    /// <summary>
    /// A type without a row yields a default pair, so GetLang is then called with null.
    /// </summary>
    public static string GetSkillTypeString(SkillType type) => L10N.GetLang(SkillTypes.GetValueOrDefault(type).Text);

    public static Color GetSkillTypeColor(SkillType type) =>
        SkillTypes.TryGetValue(type, out var look) && ColorTemplateConfig.Instance.Get(look.Color) is { } template ? template.Color : Magenta;
}
