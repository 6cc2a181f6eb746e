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

    public static VoUdCity ConvertCity(NetObject data) => new()
    {
        ECityID = data.GetInt("C1"),
        Prosperity = data.GetInt("C2"),
        ECountryTypeID = data.GetInt("C3"),
        ShareRate = data.GetInt("C4"),
        PageIndex = data.GetInt("C5"),
    };

    public void ScCityList(NetObject data)
    {
        foreach (var city in data.GetArray("C1").Objects)
            User.City.AddCity(ConvertCity(city));
        Player.UpdateInvestmentCount(data.GetObject("C2").GetInt("I1"));
        Player.UpdateInvestmentRemainTime(data.GetObject("C2").GetInt("I2"));
        foreach (var owner in data.GetArray("C3").Objects)
        {
            var harbor = User.Harbor.GetHarbor(owner.GetInt("1"));
            harbor.OwnerGuildID = owner.GetDouble("2");
            harbor.GuildName = owner.GetText("3");
            harbor.ECountryType = owner.GetInt("4");
            harbor.GuildEmblem = owner.GetInt("5");
            harbor.GuildEmblemLevel = owner.GetInt("6");
        }
        Events.ScCityListAction();
    }

    /// <summary>Farms, mines, lord and lieges belong to the old place.</summary>
    public void ScCityMigration(NetObject data)
    {
        Player.UpdateECityID(data.GetInt("C1"));
        Player.UpdateECountryTypeID(data.GetInt("C7"));
        Player.UpdatePageIndex(data.GetInt("C2"));
        Player.UpdateEObjectPositionID(data.GetInt("C3"));
        Player.UpdateMigrationTime(data.GetInt("C4"));
        Player.UpdateCoin(data.GetInt("C5"));
        Player.UpdateFood(data.GetInt("C6"));
        if (data.GetInt("C8") - Player.GetPoint() is var gained and > 0)
        {
            ShowGains(new ResourcePair(gained, AllResourceType.Point));
            Player.UpdatePoint(data.GetInt("C8"));
        }
        User.ResourceProduct.InitOwnFarmList();
        User.ResourceProduct.InitOwnMineList();
        User.Occupation.ClearPlayerOccupation();
        RenewHome();
        WorldEventDispatcher.GetInstance().WorldMapCityMigrationSuccessAction(data.GetInt("C1"));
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
        Player.UpdatePoint(data.GetInt("C1"));
        Player.UpdateMigrationTime((float)data.GetDouble("C2"));
    }

    public void ScCityInvestment(NetObject data)
    {
        if (User.City.GetCity(data.GetInt("I8")) is { } city)
            (city.ECountryTypeID, city.Prosperity, city.ShareRate) = (data.GetInt("I5"), data.GetInt("I6"), data.GetInt("I7"));
        RenewHome();
        Player.UpdateInvestmentCount(data.GetInt("I1"));
        Player.UpdateInvestmentRemainTime(data.GetInt("I2"));
        Player.UpdateCoin(data.GetInt("I3"));

        List<ResourcePair> gains = [];
        if (data.GetInt("I4") - Player.GetFame() is var fame and > 0)
        {
            Player.AddFame(fame);
            gains.Add(new ResourcePair(fame, AllResourceType.Fame));
        }
        if (!data.IsNull("I9") && data.GetInt("I9") is var guildPoints and > 0)
            gains.Add(new ResourcePair(guildPoints, AllResourceType.KorvantPoint));
        if (gains.Count > 0)
            ShowGains([.. gains]);
        WorldEventDispatcher.GetInstance().WorldMapCityInvestSuccessAction();
    }
}
