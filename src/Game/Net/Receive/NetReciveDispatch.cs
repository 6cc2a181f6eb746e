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

    public static void ConvertDispatch(NetObject data)
    {
        Player.SetDispatch(new VoUdDispatch
        {
            RemainTime = data.GetInt("D1"),
            IsWait = data.GetBool("D2"),
            DealerStatus1 = data.GetInt("I1"),
            DealerStatus2 = data.GetInt("I2"),
            DealerStatus3 = data.GetInt("I3"),
            DealerStatus4 = data.GetInt("I4"),
            NextDealerTime = data.GetInt("I5"),
        });
        LocalNotifications.Cancel(NotificationType.Cooltime_Merchant, LocalNotifications.OnlyOne);
        if (data.GetBool("D2"))
            LocalNotifications.Schedule(NotificationType.Cooltime_Merchant, LocalNotifications.OnlyOne, data.GetInt("D1"));
    }

    public void ScDispatchInfo(NetObject data)
    {
        ConvertDispatch(data.GetObject("D1"));
        if (data.Has("D2"))
            Player.UpdatePoint(data.GetInt("D2"));
        Events.ScDispatchInfoAction();
    }

    public void ScDispatchStart(NetObject data)
    {
        Player.UpdateCoin(data.GetInt("D3"));
        ConvertDispatch(data.GetObject("D1"));
        NetReciveItem.ScUpdateRewardArray(data, false, "", null);
        var item = NetReciveItem.lastReceivedItem.LastOrDefault();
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
        ShowGains(new ResourcePair(data.GetInt("D1") - Player.GetCoin(), AllResourceType.Coin));
        Player.UpdateCoin(data.GetInt("D1"));
        NetReciveItem.UseUp(data.GetDouble("D2"), data.GetInt("D3"));
        User.Item.SetInventoryItemCount(data.GetInt("D4"));
        Events.ScDispatchSellAction();
    }

    public void ScDispatchMoveDealer(NetObject data)
    {
        ConvertDispatch(data.GetObject("D1"));
        Player.UpdatePoint(data.GetInt("D2"));
        Events.ScDispatchStartAction(null);
    }
}
