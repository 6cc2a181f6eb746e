/*
 * Takes over the levels of the buildings at login and follows a single upgrade afterwards, with
 * its cost and waiting time.
 */
namespace Tamberlow.Net;

public sealed class NetReciveBuilding : NetReciveBase
{
    protected internal override Replies Commands => new() { ["BUILDING_UPGRADE"] = ScBuildingUpgrade };

    /// <summary>The buildings of the login.</summary>
    public static void ScBuildingInfo(NetObject data)
    {
        var today = data.Read<BuildingsToday>();
        User.Building.SetDayBuildingUpgradeCount(today.Begun);
        Player.UpdateConscriptionFreeCount(today.Drafts);
        Player.UpdateConscriptionFreeRemainTime(today.Wait);
        // Each building of the table has a field of its own in the reply: Idx 3 is read from
        // Building3.
        foreach (var building in Tables.GetAllBuildings())
            User.Building.SetBuildingLevel(building.Idx, data.GetInt($"Building{building.Idx}"));
    }

    public void ScBuildingUpgrade(NetObject data)
    {
        var raised = data.Read<BuildingRaised>();
        Player.UpdateCoin(raised.Coin);
        User.Building.SetDayBuildingUpgradeCount(raised.BegunToday);
        Player.UpdatePoint(raised.Gold);
        User.WaittingTime.InitRemainTime(raised.Ended);
        if (raised.Work is { } work)
            NewReceiveWaittingTime.AddWaittingTime(work);
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        // Counted only after the ended work is reset and the new one added above, so that the
        // number of running constructions is current.
        Player.UpdateCurDevelopBuildingCount(User.WaittingTime.GetWaittingTimeCount((int)WaittingTimeType.Build));
        User.Building.SetBuildingLevel(raised.Building, raised.Level);
    }
}
