/*
 * Applies the server's tax replies to the local player state and shows what was gained.
 * SMReceiveManager gathers the `Commands` table and calls the matching handler with the reply's
 * body. The collecting replies carry new totals, so they share `TakeTax`, which works out the
 * gains from the stored amounts before it overwrites them. The event result carries changes
 * instead and goes its own way. The tax state is written before the event is raised, so listeners
 * read the new values.
 */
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
        var info = data.Read<TaxInfo>();
        User.Tax.SetTax(new VoUdTax
        {
            DayReceiveTaxCount = info.Today.Left, DayForcedReceiveTaxCount = info.Today.Forced, ETaxEventID = info.Today.Event,
            Guildresearchlevel = info.GuildResearch,
        });
        User.PlayerCity.SetProsperity(info.Prosperity);
        Player.UpdateESeasonID(info.Season);
        User.Tax.GetTaxCoin = info.Yield;
        User.PlayerCity.SetSharerate(info.Share);
        Events.ReciveTaxDataComplateAction();
    }

    public void ScTaxReceive(NetObject data)
    {
        // The count is stored before `Receive`, because `Receive` raises the event that listeners
        // answer to.
        var collected = data.Read<TaxesCollected>();
        User.Tax.UpdateDayReceiveTaxCount(collected.Count);
        Receive(collected);
    }

    /// <summary>The collection that an advertisement has earned.</summary>
    public void ScTaxReceiveAd(NetObject data)
    {
        var collected = data.Read<TaxesCollected>();
        // Counts against the advertisement's own limit; the day's tax count stays as it was.
        User.AdCount.SetAdCount((int)AD_REWARD_ID.TAX_RECEIVE, collected.Count);
        Receive(collected);
    }

    static void Receive(TaxesCollected collected)
    {
        var gains = TakeTax(collected.Loyalty, collected.Gold, collected.Coin, collected.Event);
        User.Tax.GetTaxCoin = collected.Yield;
        Events.UpdateReciveTaxAction();
        AddJewel(gains, collected.Gem);
        // Null, zero or negative points give no row. The points are only listed for display, and
        // no total is written here.
        if (collected.GuildPoints is { } points and > 0)
            gains.Add(new ResourcePair(points, AllResourceType.KorvantPoint));
        ShowGains([.. gains]);
    }

    public void ScForcedTaxReceive(NetObject data)
    {
        var forced = data.Read<TaxesForced>();
        // A reply without a yield keeps the one already known.
        User.Tax.GetTaxCoin = forced.Yield ?? User.Tax.GetTaxCoin;
        User.Tax.UpdateDayForcedReceiveTaxCount(forced.Count);
        var gains = TakeTax(forced.Loyalty, forced.Gold, forced.Coin, forced.Event);
        Events.ReciveTaxDataComplateAction();
        AddJewel(gains, forced.Gem);
        ShowGains([.. gains]);
    }

    /// <summary>
    /// The gains must be taken before the updates: with 1200 coins stored and 1500 told, the row
    /// says 300, but after `UpdateCoin` it would say 0. Coin has a row even when nothing changed,
    /// gold only when it rose.
    /// </summary>
    static List<ResourcePair> TakeTax(int loyalty, int gold, int coin, int visit)
    {
        List<ResourcePair> gains = [new(coin - Player.GetCoin(), AllResourceType.Coin)];
        if (gold > Player.GetPoint())
            gains.Add(new ResourcePair(gold - Player.GetPoint(), AllResourceType.Point));
        Player.UpdateCityLoyalty(loyalty);
        Player.UpdatePoint(gold);
        Player.UpdateCoin(coin);
        User.Tax.UpdateETaxEventID(visit);
        return gains;
    }

    static void AddJewel(List<ResourcePair> gains, int? gem)
    {
        // Nothing happens while the jewelry switch is off, or when the gem is null or 0.
        if (!Config.Update_Jewelry || gem is not { } jewel || jewel == 0)
            return;
        User.Item.AddJewelryCount(jewel, 1);
        gains.Add(new ResourcePair(1, AllResourceType.Jewerly, jewel));
    }

    /// <summary>How a tax event ended: changes, not totals.</summary>
    public void ScEventResult(NetObject data)
    {
        var answered = data.Read<VisitAnswered>();
        List<ResourcePair> changes = [];
        // The stored total is kept within its bounds, while the row shows the change as sent: 30
        // gold and a change of -50 store 0 and list -50.
        Change(answered.Loyalty, AllResourceType.PublicOpinion,
            change => Player.UpdateCityLoyalty(Math.Clamp(Player.GetCityLoyalty() + change, 0, Loyalty.Full)));
        Change(answered.Gold, AllResourceType.Point, change => Player.UpdatePoint(Math.Max(Player.GetPoint() + change, 0)));
        Change(answered.Coin, AllResourceType.Coin, change => Player.UpdateCoin(Math.Max(Player.GetCoin() + change, 0)));
        Change(answered.Fame, AllResourceType.Fame, change => Player.UpdateFame(Math.Max(Player.GetFame() + change, 0)));
        User.Tax.UpdateDayReceiveTaxCount(User.Tax.GetDayReceiveTaxCount() + answered.Taxes);
        User.Tax.UpdateETaxEventID(0);
        User.Tax.GetTaxCoin = answered.Yield;
        Events.TaxEventResultAction();
        if (changes.Count > 0)
            ShowGains([.. changes]);

        void Change(int change, AllResourceType kind, Action<int> apply)
        {
            // A change of zero neither writes the total nor adds a row, so an event without effect
            // opens no list of gains.
            if (change == 0)
                return;
            apply(change);
            changes.Add(new ResourcePair(change, kind));
        }
    }
}
