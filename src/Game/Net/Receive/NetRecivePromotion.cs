/*
 * Turns three server replies about the player's title into state on Player, then raises an event
 * for the screens. Player is updated before each event, so a listener that reads it finds the new
 * values. The message about gains comes last in the two handlers that have one.
 */
namespace Tamberlow.Net;

/// <summary>The pay of the player's title, and exploit donated for fame.</summary>
public sealed class NetRecivePromotion : NetReciveBase
{
    /// <summary>The screen asks only once in a session.</summary>
    public bool isInfoReceived;

    protected internal override Replies Commands => new()
    {
        ["PROMOTION_INFO"] = ScPromotionInfo,
        ["PROMOTION_PAY"] = ScReceivePay,
        ["PROMOTION_DONATION"] = ScDonation,
    };

    public void ScPromotionInfo(NetObject data)
    {
        var pay = data.Read<TitlePay>();
        Player.UpdatePromotion(pay.IsWaiting, pay.GiftWait);
        Events.ScPromotioinInfoAction();
        isInfoReceived = true;
    }

    public void ScReceivePay(NetObject data)
    {
        Player.UpdateCoin(data.GetInt("Pm1"));
        Player.UpdateReceivePayState(false);
        Events.ScReceivePayAction();
        ShowGains(new ResourcePair(Player.GetPlayerTitle()?.Pay ?? 0, AllResourceType.Coin));
    }

    public void ScDonation(NetObject data)
    {
        var given = data.Read<ExploitGiven>();
        Player.UpdateDonationRemainTime(given.Wait);
        Player.UpdateExploit(given.Exploit);
        // The reply carries the new total, so the gain must be taken before UpdateFame replaces
        // the old one: 120 held and 150 sent shows 30.
        var fame = given.Fame - Player.GetFame();
        Player.UpdateFame(given.Fame);
        Events.ScDonationAction();
        ShowGains(new ResourcePair(fame, AllResourceType.Fame));
    }
}
