namespace Tamberlow.Data;

/// <summary>What citizens pay, what lies among the coin, and what banquets do for their mood.</summary>
public static class TaxRules
{
    /// <summary>The coin of one collection: people and houses pay, the guild, the temple and the city's prosperity help, the unloyal pay less.</summary>
    public static float GetTaxes(this VoGdTaxTable tax, float ofProsperity, float ofGuild, int houses, int temple, float loyalty)
    {
        var people = tax.PersonCount + tax.LevelProductValue * houses + ofProsperity + ofGuild;
        return people * (1 + tax.TempleLevelEffect * temple) * (tax.CityLoyalty + tax.CityLoyaltyBonus) * loyalty;
    }

    /// <summary>Taxes are not collected into a full bank, as long as it can grow: whoever has built everything has more coin than there is to buy.</summary>
    public static bool HasRoomForTaxes(this GameDataManager tables, int bank, int coin) =>
        tables.GetSaveLimitData(bank) is not { } room || coin < room.MaxCoin || tables.GetSaveLimitData(bank + 1) is null;

    /// <summary>The coin of a collection for gold, where an ordinary one brings so much.</summary>
    public static int GetForcedTaxes(this VoGdSpendTable price, int taxes) => (int)((long)taxes * price.ForcedTaxIncreaseCoinRate / 100);

    /// <summary>What a rich city adds for the nation that holds so many percent of it.</summary>
    public static float GetHelp(this VoGdTaxTable tax, int prosperity, int share) => prosperity * share / 100f * tax.Prosperity;

    /// <summary>How often gold lies among the coin.</summary>
    public static float GetGoldChance(this VoGdTaxTable tax, int level) => tax.ReceiveGoldRate + tax.CityLevelReceivePointRate * level;

    /// <summary>How often a gem of the first and of the second level does, in percent. Baths bring luck.</summary>
    public static (float First, float Second) GetGemChances(this VoGdTaxTable tax, int baths, bool isForced) => isForced
        ? (tax.ReceiveJewelryRate1 + tax.TheaterReceiveJewelryRate1Cash * baths, tax.ReceiveJewelryRate2 + tax.TheaterReceiveJewelryRate2Cash * baths)
        : (tax.ReceiveJewelryRate1 + tax.TheaterReceiveJewelryRate1 * baths, tax.ReceiveJewelryRate2 + tax.TheaterReceiveJewelryRate2 * baths);

    /// <summary>How many banquets baths of a level allow in a day.</summary>
    public static int GetBanquets(this VoGdTaxTable tax, int baths) => Steps(baths, tax.PublicOpinionCountRate) + 1;

    /// <summary>The most loyalty that one banquet brings; the least is one.</summary>
    public static int GetMostLoyalty(this VoGdTaxTable tax, int baths) => Steps(baths, tax.PublicOpinionPointRate) + 1;

    /// <summary>Exploit for so many banquets. Each of a day costs more than the one before.</summary>
    public static int GetPriceOfBanquets(this VoGdTaxTable tax, int level, int given, int count) =>
        Enumerable.Range(given, count).Sum(before => level * (tax.TheaterLoyaltyFoodPN + tax.TheaterLoyaltyFoodIncrease * before));

    static int Steps(int level, int rate) => rate == 0 ? 0 : level / rate;
}
