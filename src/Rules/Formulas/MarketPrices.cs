namespace Tamberlow.Data;

/// <summary>What food costs and brings at the market. Parts of a coin are always the merchant's.</summary>
public static class MarketPrices
{
    /// <summary>The black market asks for twice the price and pays half of it.</summary>
    public const double BlackCost = 2, BlackYield = 0.5;

    /// <summary>The coin that one pays for so much food.</summary>
    /// <param name="price">coin for one food</param>
    public static int GetCost(double price, int food) => (int)Math.Min(Math.Ceiling((decimal)price * food), int.MaxValue);

    /// <summary>The coin that one gets for so much food.</summary>
    public static int GetYield(double price, int food) => (int)Math.Min((decimal)price * food, int.MaxValue);

    /// <summary>The most food for which so much coin is enough.</summary>
    public static int GetMostBought(double price, int coin) => (int)Math.Min(coin / (decimal)price, int.MaxValue);

    /// <summary>Around which price food moves in a season: it is dear when the fields bring little.</summary>
    public static double GetUsual(GameDataManager tables, int season)
    {
        var limits = tables.GetWorldConfig();
        return (limits.MinFoodPrice + limits.MaxFoodPrice) / 2 / tables.GetSessionData(season)!.FoodProductRate;
    }
}
