/*
 * Applies the replies about the merchant at the quay: his state and rest, what he found, and the
 * sale of a find. ConvertDispatch turns the quay's state into the player's record and keeps the
 * rest notification in step; Take adds an optional gold total. Handlers store everything first and
 * then raise the event.
 */
namespace Tamberlow.Net;

/// <summary>The merchant who is sent out for items.</summary>
public sealed class NetReciveDispatch : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["DISPATCH_INFO"] = ScDispatchInfo,
        ["DISPATCH_START"] = ScDispatchStart,
        ["DISPATCH_INIT"] = ScDispatchInit,
        ["DISPATCH_SELL"] = ScDispatchSell,
        ["DISPATCH_MOVEDEALER"] = ScDispatchMoveDealer,
    };

    public static void ConvertDispatch(QuayState quay)
    {
        Player.SetDispatch(new VoUdDispatch
        {
            RemainTime = quay.Rest, IsWait = quay.MustRest, NextDealerTime = quay.Left,
            DealerStatus1 = quay.Pedlar, DealerStatus2 = quay.Second, DealerStatus3 = quay.Third, DealerStatus4 = quay.Fourth,
        });
        // The former notification goes first, so a new rest time replaces it and a merchant who
        // need not rest leaves none.
        LocalNotifications.Cancel(NotificationType.Cooltime_Merchant, LocalNotifications.OnlyOne);
        if (quay.MustRest)
            LocalNotifications.Schedule(NotificationType.Cooltime_Merchant, LocalNotifications.OnlyOne, quay.Rest);
    }

    public void ScDispatchInfo(NetObject data)
    {
        Take(data.Read<QuayShown>());
        Events.ScDispatchInfoAction();
    }

    static void Take(QuayShown shown)
    {
        ConvertDispatch(shown.Quay);
        if (shown.Gold is { } gold)
            Player.UpdatePoint(gold);
    }

    public void ScDispatchStart(NetObject data)
    {
        var sent = data.Read<MerchantSent>();
        Player.UpdateCoin(sent.Coin);
        ConvertDispatch(sent.Quay);
        NetReciveItem.ScUpdateRewardArray(sent.Finds, false, "");
        var item = NetReciveItem.lastReceivedItem.LastOrDefault();
        NetReciveItem.lastReceivedItem.Clear(); // the quay shows it, and the next reward is another
        // With no item received, the first one that went to the mailbox is shown as the gain
        // instead.
        if (item is null && NetReciveItem.ItemsInMailbox is [var sentByMail, ..])
            ShowGains(new ResourcePair(1, AllResourceType.PartsItem, sentByMail));
        Events.ScDispatchStartAction(item);
    }

    public void ScDispatchInit(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("D1"));
        Player.InitDispatchRemainTime();
        Events.ScDispatchInitAction();
    }

    public void ScDispatchSell(NetObject data)
    {
        var sold = data.Read<FindSold>();
        // The gain is worked out before UpdateCoin: 200 held and 260 sent shows 60.
        ShowGains(new ResourcePair(sold.Coin - Player.GetCoin(), AllResourceType.Coin));
        Player.UpdateCoin(sold.Coin);
        NetReciveItem.UseUp(sold.Item, sold.Left);
        User.Item.SetInventoryItemCount(sold.InBag);
        Events.ScDispatchSellAction();
    }

    public void ScDispatchMoveDealer(NetObject data)
    {
        Take(data.Read<QuayShown>());
        // Moving brings no find, so the event gets null.
        Events.ScDispatchStartAction(null);
    }
}
