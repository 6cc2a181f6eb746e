namespace Tamberlow.Net;

public sealed class NetReciveTax : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["TAX_INFO"] = ScTaxCurrentInfo,
        ["TAX_RECEIVE"] = ScTaxReceive,
        ["TAX_RECEIVE_AD"] = ScTaxReceiveAd,
        ["TAX_FORCEDRECEIVE"] = ScForcedTaxReceive,
        ["TAX_EVENTRESULT"] = ScEventResult,
    };

    public void ScTaxCurrentInfo(NetObject data)
    {
        var tax = data.GetObject("T1");
        User.Tax.SetTax(new VoUdTax
        {
            DayReceiveTaxCount = tax.GetInt("T1"),
            DayForcedReceiveTaxCount = tax.GetInt("T2"),
            ETaxEventID = tax.GetInt("T3"),
            Guildresearchlevel = data.GetInt("T3"),
        });
        User.PlayerCity.SetProsperity(data.GetInt("T2"));
        Player.UpdateESeasonID(data.GetInt("T4"));
        User.Tax.GetTaxCoin = data.GetInt("T5");
        User.PlayerCity.SetSharerate(data.GetInt("T6"));
        Events.ReciveTaxDataComplateAction();
    }

    public void ScTaxReceive(NetObject data)
    {
        User.Tax.UpdateDayReceiveTaxCount(data.GetInt("T1"));
        Receive(data);
    }

    /// <summary>The collection that an advertisement has earned.</summary>
    public void ScTaxReceiveAd(NetObject data)
    {
        User.AdCount.SetAdCount((int)AD_REWARD_ID.TAX_RECEIVE, data.GetInt("T1"));
        Receive(data);
    }

    static void Receive(NetObject data)
    {
        var gains = TakeTax(data);
        User.Tax.GetTaxCoin = data.GetInt("T7");
        Events.UpdateReciveTaxAction();
        AddJewel(gains, data, "T8");
        if (data.Has("T9") && data.GetInt("T9") is var guildPoints and > 0)
            gains.Add(new ResourcePair(guildPoints, AllResourceType.KorvantPoint));
        ShowGains([.. gains]);
    }

    public void ScForcedTaxReceive(NetObject data)
    {
        if (data.Has("T7"))
            User.Tax.GetTaxCoin = data.GetInt("T7");
        User.Tax.UpdateDayForcedReceiveTaxCount(data.GetInt("T1"));
        var gains = TakeTax(data);
        Events.ReciveTaxDataComplateAction();
        AddJewel(gains, data, "T6");
        ShowGains([.. gains]);
    }

    static List<ResourcePair> TakeTax(NetObject data)
    {
        var (points, coin) = (data.GetInt("T3"), data.GetInt("T4"));
        List<ResourcePair> gains = [new(coin - Player.GetCoin(), AllResourceType.Coin)];
        if (points > Player.GetPoint())
            gains.Add(new ResourcePair(points - Player.GetPoint(), AllResourceType.Point));
        Player.UpdateCityLoyalty(data.GetInt("T2"));
        Player.UpdatePoint(points);
        Player.UpdateCoin(coin);
        User.Tax.UpdateETaxEventID(data.GetInt("T5"));
        return gains;
    }

    static void AddJewel(List<ResourcePair> gains, NetObject data, string key)
    {
        if (!Config.Update_Jewelry || !data.Has(key) || data.GetInt(key) is not (var jewel and not 0))
            return;
        User.Item.AddJewelryCount(jewel, 1);
        gains.Add(new ResourcePair(1, AllResourceType.Jewerly, jewel));
    }

    /// <summary>How a tax event ended: changes, not totals.</summary>
    public void ScEventResult(NetObject data)
    {
        List<ResourcePair> changes = [];
        Change("T1", AllResourceType.PublicOpinion, change => Player.UpdateCityLoyalty(Math.Clamp(Player.GetCityLoyalty() + change, 0, Loyalty.Full)));
        Change("T2", AllResourceType.Point, change => Player.UpdatePoint(Math.Max(Player.GetPoint() + change, 0)));
        Change("T3", AllResourceType.Coin, change => Player.UpdateCoin(Math.Max(Player.GetCoin() + change, 0)));
        Change("T4", AllResourceType.Fame, change => Player.UpdateFame(Math.Max(Player.GetFame() + change, 0)));
        User.Tax.UpdateDayReceiveTaxCount(User.Tax.GetDayReceiveTaxCount() + data.GetInt("T7"));
        User.Tax.UpdateETaxEventID(0);
        User.Tax.GetTaxCoin = data.GetInt("T8");
        Events.TaxEventResultAction();
        if (changes.Count > 0)
            ShowGains([.. changes]);

        void Change(string key, AllResourceType kind, Action<int> apply)
        {
            if (data.GetInt(key) is not (var change and not 0))
                return;
            apply(change);
            changes.Add(new ResourcePair(change, kind));
        }
    }
}
