/*
 * Builds the names of sprites from ids, grades and types. D2 pads to at least two digits, so 3
 * becomes "03" and 12 stays "12"; the results must match the names of the pictures exactly.
 */
namespace Tamberlow.Core;

// Pictures that are named by numbers.
public static partial class CommonUtil
{
    public static string GetFactionBanner(int countryID) => $"Banner_Factions_{countryID:D2}";

    public static string GetEmblemFrame(int frameLevel) => $"Frame_KorvantGrade_{frameLevel:D2}";
    public static string GetEmblemMark(int markID) => $"em{markID:D2}";
    public static string GetEmblemDefaultFactionMark(int countryID) => $"em_faction_{countryID:D2}";
    public static string GetEmblemBG(int countryID) => $"emblem_BG_{countryID:D2}";

    /// <summary>The lowest frame also serves what has no grade yet.</summary>
    public static string GetStageFrame(int grade) => $"Frame_StageFrame_{(grade == 0 ? 1 : grade):D2}";
    public static string GetStageFrameBackground(int grade) => $"Frame_StageFrame_{grade:D2}_bg";

    /// <summary>
    /// Only 2 and 4 have labels of their own; type 1 shares the first label with all other numbers.
    /// </summary>
    public static string GetHeroTypeNameBackground(int type) => type switch
    {
        4 => "Label_Stat_03",
        2 => "Label_Stat_02",
        _ => "Label_Stat_01",
    };

    /// <summary>
    /// Unlike the label above, type 1 has its own picture here, and unknown types get the "none"
    /// one.
    /// </summary>
    public static string GetHeroTypeBackground(int type) => type switch
    {
        1 => "Icon_background_herotype_normal",
        2 => "Icon_background_herotype_skill",
        4 => "Icon_background_herotype_elemental",
        _ => "Icon_background_herotype_none",
    };
}
