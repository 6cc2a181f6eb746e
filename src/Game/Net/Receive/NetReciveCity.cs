/*
 * Keeps the world map's towns and harbours and the player's own city in step with moves and gifts.
 * Figures of the home city stand twice, in User.City and in User.PlayerCity, so a move or gift is
 * followed by copying them through RenewHome. What the player gains is worked out from new totals
 * before those are stored, and shown in a popup.
 */
namespace Tamberlow.Net;

public sealed class NetReciveCity : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["CITY_LIST"] = ScCityList,
        ["CITY_MIGRATION"] = ScCityMigration,
        ["CITY_INITMIGRATION"] = ScInitMigration,
        ["INVESTMENT_INVESTMENT"] = ScCityInvestment,
    };

    public static VoUdCity ConvertCity(TownState town) =>
        new() { ECityID = town.Id, Prosperity = town.Prosperity, ECountryTypeID = town.Nation, ShareRate = town.Share, PageIndex = town.Page };

    public void ScCityList(NetObject data)
    {
        var map = data.Read<WorldMap>();
        foreach (var town in map.Towns)
            User.City.AddCity(ConvertCity(town));
        Player.UpdateInvestmentCount(map.Gifts.Count);
        Player.UpdateInvestmentRemainTime(map.Gifts.Wait);
        foreach (var holder in map.Harbours)
        {
            // The harbour must already be in store; only its holder is replaced, the rest of the
            // record stays.
            var harbor = User.Harbor.GetHarbor(holder.Harbour);
            harbor.OwnerGuildID = holder.Guild;
            harbor.GuildName = holder.Name;
            harbor.ECountryType = holder.Nation;
            harbor.GuildEmblem = holder.Mark;
            harbor.GuildEmblemLevel = holder.MarkLevel;
        }
        Events.ScCityListAction();
    }

    /// <summary>Farms, mines, lord and lieges belong to the old place.</summary>
    public void ScCityMigration(NetObject data)
    {
        var moved = data.Read<CityMoved>();
        Player.UpdateECityID(moved.City);
        Player.UpdateECountryTypeID(moved.Nation);
        Player.UpdatePageIndex(moved.Page);
        Player.UpdateEObjectPositionID(moved.Place);
        Player.UpdateMigrationTime(moved.Rest);
        Player.UpdateCoin(moved.Coin);
        Player.UpdateFood(moved.Food);
        // The reply brings a total: 300 before and 350 now shows a gain of 50. An equal total
        // neither shows nor stores anything.
        if (moved.Gold - Player.GetPoint() is var gained and > 0)
        {
            ShowGains(new ResourcePair(gained, AllResourceType.Point));
            Player.UpdatePoint(moved.Gold);
        }
        User.ResourceProduct.InitOwnFarmList();
        User.ResourceProduct.InitOwnMineList();
        User.Occupation.ClearPlayerOccupation();
        // Has to follow UpdateECityID, since it looks up the city the player now has; if that city
        // is not in store, the old figures stay.
        RenewHome();
        WorldEventDispatcher.GetInstance().WorldMapCityMigrationSuccessAction(moved.City);
    }

    /// <summary>The city's own pages read how it prospers from a record of their own.</summary>
    static void RenewHome()
    {
        if (User.City.GetCity(Player.GetECityId()) is not { } home)
            return;
        User.PlayerCity.SetProsperity(home.Prosperity);
        User.PlayerCity.SetSharerate(home.ShareRate);
    }

    public void ScInitMigration(NetObject data)
    {
        var rested = data.Read<MoveRested>();
        Player.UpdatePoint(rested.Gold);
        Player.UpdateMigrationTime((float)rested.Rest);
    }

    public void ScCityInvestment(NetObject data)
    {
        var gifted = data.Read<CityGifted>();
        // A city that is not in store is left out, but the count, wait and coin below are still
        // taken.
        if (User.City.GetCity(gifted.City) is { } city)
        {
            city.ECountryTypeID = gifted.Nation;
            city.Prosperity = gifted.Prosperity;
            city.ShareRate = gifted.Share;
        }
        RenewHome();
        Player.UpdateInvestmentCount(gifted.GiftsToday);
        Player.UpdateInvestmentRemainTime(gifted.Wait);
        Player.UpdateCoin(gifted.Coin);

        List<ResourcePair> gains = [];
        if (gifted.Fame - Player.GetFame() is var fame and > 0)
        {
            Player.AddFame(fame);
            gains.Add(new ResourcePair(fame, AllResourceType.Fame));
        }
        // Unlike fame, which is a total, this is the gain itself; it is shown but not stored here.
        if (gifted.GuildPoints is { } guildPoints and > 0)
            gains.Add(new ResourcePair(guildPoints, AllResourceType.KorvantPoint));
        // Without gains no empty popup is opened.
        if (gains.Count > 0)
            ShowGains([.. gains]);
        WorldEventDispatcher.GetInstance().WorldMapCityInvestSuccessAction();
    }
}
