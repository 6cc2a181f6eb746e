namespace Tamberlow.Data;

/// <summary>A farm or a mine, and who works it.</summary>
public abstract class ProductionSite
{
    public double OwnerPlayerID;
    public int EResourceProductID;
    public string Name = "";
    public int PageIndex, ECityID, Level;
    public string GuildName = "";
    public int EGuildMarkID, GuildMarkLevel, ECountryTypeID;

    /// <summary>How many of ten battles for it the player would win; unknown where he cannot fight for it.</summary>
    public int? Odds;

    /// <summary>Who stands there for the player who holds it.</summary>
    public int Defenders;

    /// <summary>What the player would bring home from his own place now.</summary>
    public int? Loaded;

    /// <summary>Seconds of occupation left.</summary>
    public int RemainTime;

    /// <summary>Seconds for which the holder's armistice keeps others away.</summary>
    public int Peace;

    /// <summary>The id of the occupation.</summary>
    public abstract double OwnerID { get; set; }

    public bool IsAt(ProductionSite other) =>
        ECityID == other.ECityID && PageIndex == other.PageIndex && EResourceProductID == other.EResourceProductID;

    /// <summary>Nobody holds the place any more.</summary>
    public void BecomeFree()
    {
        OwnerPlayerID = -1;
        EGuildMarkID = -1;
        ECountryTypeID = 0;
    }

    protected void SetSite(ProductionSite other)
    {
        OwnerID = other.OwnerID;
        OwnerPlayerID = other.OwnerPlayerID;
        EResourceProductID = other.EResourceProductID;
        Name = other.Name;
        PageIndex = other.PageIndex;
        ECityID = other.ECityID;
        Level = other.Level;
        GuildName = other.GuildName;
        EGuildMarkID = other.EGuildMarkID;
        GuildMarkLevel = other.GuildMarkLevel;
        ECountryTypeID = other.ECountryTypeID;
        RemainTime = other.RemainTime;
        Peace = other.Peace;
    }
}
