namespace Tamberlow.UI;

/// <summary>What the latest levels of a building have brought, in a few words.</summary>
public static class BuildingGain
{
    public static (string Icon, string Text) Of(int building, int levels = 1)
    {
        var level = User.Building.GetBuildingLevel(building);
        if (CommonUtil.Houses.Contains((BuildingIdx)building))
            return Taxes(houses: levels, temple: 0);
        if (level <= levels)
            return ("", L10N.GetLang("UI_CITY_GAIN_NEW"));
        return (BuildingIdx)building switch
        {
            BuildingIdx.Temple => Taxes(houses: 0, temple: levels),
            BuildingIdx.Bank => Room(AllResourceType.Coin, level, levels, row => row.MaxCoin),
            BuildingIdx.Storehouse => Room(AllResourceType.Food, level, levels, row => row.MaxFood),
            BuildingIdx.Barracks => Room(AllResourceType.Soldier, level, levels, row => row.MaxSoldierCount),
            BuildingIdx.Market =>
                (Icon(AllResourceType.Food), Say("UI_CITY_GAIN_TRADE", Tables.GetMaxTradeValue(level) - Tables.GetMaxTradeValue(level - levels))),
            _ => ("", CommonUtil.ConvTagMsg(L10N.GetLang("UI_MSGBOX_COMMON_LEVEL"), level)),
        };
    }

    /// <summary>What each collection brings more than it did with fewer levels of the houses or of the temple.</summary>
    static (string, string) Taxes(int houses, int temple)
    {
        var allHouses = CommonUtil.GetTotalHouseLevel();
        var templeLevel = User.Building.GetBuildingLevel(BuildingIdx.Temple);
        var more = Yield(allHouses, templeLevel) - Yield(allHouses - houses, templeLevel - temple);
        return (Icon(AllResourceType.Coin), Say("UI_CITY_GAIN_TAXES", (int)MathF.Ceiling(more)));
    }

    /// <summary>What a collection would bring with that much loyalty.</summary>
    public static float Yield(int loyalty) => Yield(CommonUtil.GetTotalHouseLevel(), User.Building.GetBuildingLevel(BuildingIdx.Temple), loyalty);

    /// <summary>What the people of a house pay in a collection.</summary>
    public static int HouseTaxes(int level)
    {
        var temple = User.Building.GetBuildingLevel(BuildingIdx.Temple);
        return (int)MathF.Round(Yield(level, temple) - Yield(0, temple));
    }

    /// <summary>What one more point of the city's prosperity adds to a collection, for the nation that holds so many percent of it.</summary>
    public static int ProsperityTaxes(int share)
    {
        var tax = Tables.GetTaxTableData();
        var temple = User.Building.GetBuildingLevel(BuildingIdx.Temple);
        var loyalty = User.Player.GetCityLoyalty();
        return (int)MathF.Round(tax.GetTaxes(tax.GetHelp(1, share), 0, 0, temple, loyalty) - tax.GetTaxes(0, 0, 0, temple, loyalty));
    }

    /// <summary>What a collection would bring more in the lands of another city.</summary>
    public static int MovedTaxes(VoUdCity here, VoUdCity there)
    {
        var tax = Tables.GetTaxTableData();
        var temple = User.Building.GetBuildingLevel(BuildingIdx.Temple);
        var loyalty = User.Player.GetCityLoyalty();
        return (int)MathF.Round(In(there) - In(here));

        float In(VoUdCity city) => tax.GetTaxes(tax.GetHelp(city.Prosperity, city.ShareRate), 0, 0, temple, loyalty);
    }

    static float Yield(int houses, int temple) => Yield(houses, temple, User.Player.GetCityLoyalty());

    static float Yield(int houses, int temple, int loyalty)
    {
        var tax = Tables.GetTaxTableData();
        var research = User.Tax.GetGuildresearchlevel();
        return tax.GetTaxes(
            tax.GetHelp(User.PlayerCity.GetProsperity(), User.PlayerCity.GetSharerate()),
            research > 0 ? Tables.GetGuildTech((int)GuildTech.Taxes)!.GetEffect(research) : 0, houses, temple, loyalty);
    }

    static (string, string) Room(AllResourceType kind, int level, int levels, Func<VoGdSaveLimit, int> room)
    {
        var now = Tables.GetSaveLimitData(level);
        var before = Tables.GetSaveLimitData(level - levels);
        return (Icon(kind), Say("UI_CITY_GAIN_ROOM", now is null || before is null ? 0 : room(now) - room(before)));
    }

    static string Say(string key, int amount) => CommonUtil.ConvTagMsg(L10N.GetLang(key), CommonUtil.ConvNumToStr(amount));

    static string Icon(AllResourceType kind) => ResourceTemplateConfig.Instance.Get(kind)?.IconSprite_Name ?? "";
}
