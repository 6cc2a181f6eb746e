/*
 * Works out the icon and the sentence that tell what a building's last levels have added. Of picks
 * the kind of gain by building, and the helpers compare the present level with the one before
 * those levels, or ask TaxForecast. It only reads the user's buildings and the tables, and changes
 * neither.
 */
namespace Tamberlow.UI;

/// <summary>What the latest levels of a building have brought, in a few words.</summary>
public static class BuildingGain
{
    public static (string Icon, string Text) Of(int building, int levels = 1)
    {
        var level = User.Building.GetBuildingLevel(building);
        // Houses come before the test for a new building, so even a first level tells of taxes.
        if (CommonUtil.Houses.Contains((BuildingIdx)building))
            return Taxes(houses: levels, temple: 0);
        // Past this line level - levels is at least 1: level 5 after 2 levels is compared with
        // level 3.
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

    static (string, string) Taxes(int houses, int temple) =>
        (Icon(AllResourceType.Coin), Say("UI_CITY_GAIN_TAXES", TaxForecast.OfLatestLevels(houses, temple)));

    static (string, string) Room(AllResourceType kind, int level, int levels, Func<VoGdSaveLimit, int> room)
    {
        // If either level has no row, the text tells of a gain of 0 instead of failing.
        var now = Tables.GetSaveLimitData(level);
        var before = Tables.GetSaveLimitData(level - levels);
        return (Icon(kind), Say("UI_CITY_GAIN_ROOM", now is null || before is null ? 0 : room(now) - room(before)));
    }

    static string Say(string key, int amount) => CommonUtil.ConvTagMsg(L10N.GetLang(key), CommonUtil.ConvNumToStr(amount));

    static string Icon(AllResourceType kind) => ResourceTemplateConfig.Instance.Get(kind)?.IconSprite_Name ?? "";
}
