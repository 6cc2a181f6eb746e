namespace Tamberlow.Data;

/// <summary>What farms and mines bring.</summary>
public static class SiteRules
{
    /// <summary>How long it takes to fill a cart.</summary>
    public const int MinutesOfCart = 10;

    /// <summary>The food or the coin in a full cart.</summary>
    public static int GetCart(this VoGdResourceProduct site, VoGdCity city, bool isFarm) =>
        isFarm ? (int)(site.FarmProductPN * city.FoodProductValue) : (int)(site.MineProductPN * city.CoinProductValue);

    /// <summary>What so many carts bring home. The guild knows how to get more out of the ground, and fields depend on the season.</summary>
    public static int GetHarvest(this GameDataManager tables, int carts, int cart, bool isFarm, int season, float ofGuild) =>
        (int)(carts * cart * (isFarm ? tables.GetSessionData(season)?.FoodProductRate ?? 1 : 1) * (1 + ofGuild));
}
