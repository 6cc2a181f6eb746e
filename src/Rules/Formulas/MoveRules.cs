namespace Tamberlow.Data;

/// <summary>Where a player's city can move, and what it costs to do so before the oxen have rested.</summary>
public static class MoveRules
{
    /// <summary>Gold for the rest that is left.</summary>
    public static int GetPriceOfMove(this GameDataManager tables, float seconds) =>
        (int)MathF.Ceiling(tables.GetWorldConfig().MigrationTimePoint * (seconds / 60));

    /// <summary>Why somebody of this size may not live there; null when he may.</summary>
    /// <param name="levelToCome">the one that the city hall is being raised to, or the present one</param>
    public static string? GetRefusal(this VoGdCity city, int level, int levelToCome) =>
        level > city.LevelLimit ? "ERROR_70706"
        : level < city.LevelMinimum ? "ERROR_70707"
        : levelToCome > city.LevelLimit ? "ERROR_70708" : null;

    /// <summary>Cities of the old lords take everybody in, others their own nation, or all as long as nobody holds them.</summary>
    public static bool IsOpenTo(this GameDataManager tables, VoGdCity city, int nation, int? holder) =>
        tables.GetCityType(city.ECityTypeID)?.IsFormer == 1 || holder is { } other && (other == 0 || other == nation);
}
