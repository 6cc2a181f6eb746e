namespace Tamberlow.UI;

/// <summary>What a collection of taxes would bring if something in the city were different, and what each thing adds to it.</summary>
public static class TaxForecast
{
    static VoGdTaxTable Rates => Tables.GetTaxTableData();
    static int Houses => CommonUtil.GetTotalHouseLevel();
    static int Temple => User.Building.GetBuildingLevel(BuildingIdx.Temple);
    static int CityLoyalty => User.Player.GetCityLoyalty();

    public static float WithLoyalty(int loyalty) => Collect(Houses, Temple, loyalty);

    /// <summary>What each collection brings more than it did with fewer levels of the houses or of the temple.</summary>
    public static int OfLatestLevels(int houses, int temple) =>
        (int)MathF.Ceiling(Collect(Houses, Temple, CityLoyalty) - Collect(Houses - houses, Temple - temple, CityLoyalty));

    /// <summary>What the people of a house pay.</summary>
    public static int OfHouse(int level) => (int)MathF.Round(Collect(level, Temple, CityLoyalty) - Collect(0, Temple, CityLoyalty));

    /// <summary>What one more point of the city's prosperity adds, for the nation that holds so many percent of it.</summary>
    public static int OfProsperity(int share) => (int)MathF.Round(CollectFromLand(1, share) - CollectFromLand(0, share));

    /// <summary>What a collection would bring more in the lands of another city.</summary>
    public static int OfMove(VoUdCity here, VoUdCity there) =>
        (int)MathF.Round(CollectFromLand(there.Prosperity, there.ShareRate) - CollectFromLand(here.Prosperity, here.ShareRate));

    static float Collect(int houses, int temple, int loyalty)
    {
        var ofProsperity = Rates.GetHelp(User.PlayerCity.GetProsperity(), User.PlayerCity.GetSharerate());
        return Rates.GetTaxes(ofProsperity, User.Guild.GetHelp(GuildTech.Taxes), houses, temple, loyalty);
    }

    /// <summary>What the land pays by itself, without houses or a guild.</summary>
    static float CollectFromLand(int prosperity, int share) => Rates.GetTaxes(Rates.GetHelp(prosperity, share), 0, 0, Temple, CityLoyalty);
}
