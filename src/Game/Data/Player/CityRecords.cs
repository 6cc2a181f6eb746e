/*
 * Holds the city's records as plain fields: the daily reset in DaoUdBase puts those marked Daily
 * back to 0 and leaves the others, such as levels, alone.
 */
namespace Tamberlow.Data;

public sealed class VoUdBuilding
{
    public List<int> ListBuildingLevel = [.. new int[25]];
    [Daily] public int DayUpgradeCount;
}

/// <summary>The tavern.</summary>
public sealed class VoUdBar
{
    [Daily] public int VisitCount, RefreshCount;
    public int EBarVistID;
}

public sealed class VoUdResearch
{
    public List<int> ListResearchLevel = [.. new int[22]];
    [Daily] public int DayResearchUpgradeCount;
}

public sealed class VoUdTax
{
    /// <summary>Collections left today; the forced ones are counted as they are made.</summary>
    public int DayReceiveTaxCount;
    /// <summary>
    /// Starts again at 0, whereas SeasonTimer refills DayReceiveTaxCount from a table.
    /// </summary>
    [Daily] public int DayForcedReceiveTaxCount;
    public int ETaxEventID, Guildresearchlevel;
}

public sealed class VoUdPlayerCity
{
    public int prosperity, sharerate;
}
