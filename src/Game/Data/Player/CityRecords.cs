namespace Tamberlow.Data;

public sealed class VoUdBuilding
{
    public List<int> ListBuildingLevel = [.. new int[25]];
    public int DayUpgradeCount;
}

/// <summary>The tavern.</summary>
public sealed class VoUdBar
{
    public int VisitCount, EBarVistID, RefreshCount;
}

public sealed class VoUdResearch
{
    public List<int> ListResearchLevel = [.. new int[22]];
    public int DayResearchUpgradeCount;
}

public sealed class VoUdTax
{
    /// <summary>Collections left today; the forced ones are counted as they are made.</summary>
    public int DayReceiveTaxCount, DayForcedReceiveTaxCount;
    public int ETaxEventID, Guildresearchlevel;
}

public sealed class VoUdPlayerCity
{
    public int prosperity, sharerate;
}
