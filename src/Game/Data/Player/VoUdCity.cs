namespace Tamberlow.Data;

/// <summary>A city of the world map.</summary>
public sealed class VoUdCity
{
    const int ExploitFeature = 7, SoldierFeature = 12;

    public int Prosperity, ECityID, ECountryTypeID, ShareRate, PageIndex;
    public int FarmCount, MineCount;

    /// <summary>The numbers of farms and mines stay as they are.</summary>
    public void SetCity(VoUdCity other)
    {
        ECityID = other.ECityID;
        Prosperity = other.Prosperity;
        ECountryTypeID = other.ECountryTypeID;
        ShareRate = other.ShareRate;
        PageIndex = other.PageIndex;
    }

    public VoGdCity? GetCityData() => Tables.GetCity(ECityID);
    public int GetFeatureExploit(int country) => GetFeature(ExploitFeature, country);
    public int GetFeatureSoldier(int country) => GetFeature(SoldierFeature, country);

    /// <summary>A city's feature serves only the country that holds it.</summary>
    int GetFeature(int feature, int country) =>
        country == ECountryTypeID && GetCityData() is { } city && city.EFeatureTypeID == feature ? city.FeatureValue : 0;
}
