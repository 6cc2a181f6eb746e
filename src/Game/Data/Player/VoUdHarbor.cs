namespace Tamberlow.Data;

/// <summary>A harbour, the guild that holds it, and those that have applied for a war on it.</summary>
public sealed class VoUdHarbor
{
    /// <summary>-1 for none.</summary>
    public double OwnerGuildID;
    public VoGdHarbor? EHarbor;
    public string GuildName = "";
    public int ECountryType = -1, GuildEmblem = -1, GuildEmblemLevel = -1;

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public long TimeLastOccupied;
    public bool DidPlayerJoinedLastBattle;
    public List<VoUdHarborWarApplied> appliedList = [];
}

public sealed class VoUdHarborWarApplied
{
    public double OwnerGuildID;
    public string GuildName = "";
    public int GuildEmblem = -1, GuildEmblemLevel = -1;

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public long StartTime;
    public int CountryType;

    /// <summary>The place in the order of battles, from 1.</summary>
    public int Order;
    public int HarborID;
}
