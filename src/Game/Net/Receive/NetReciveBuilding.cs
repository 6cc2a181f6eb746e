namespace Tamberlow.Net;

public sealed class NetReciveBuilding : NetReciveBase
{
    protected internal override Replies Commands => new() { ["BUILDING_UPGRADE"] = ScBuildingUpgrade };

    /// <summary>The buildings of the login.</summary>
    public static void ScBuildingInfo(NetObject data)
    {
        User.Building.SetDayBuildingUpgradeCount(data.GetInt("B1"));
        Player.UpdateConscriptionFreeCount(data.GetInt("B2"));
        Player.UpdateConscriptionFreeRemainTime(data.GetInt("B3"));
        foreach (var building in Tables.GetAllBuildings())
            User.Building.SetBuildingLevel(building.Idx, data.GetInt($"Building{building.Idx}"));
    }

    public void ScBuildingUpgrade(NetObject data)
    {
        Player.UpdateCoin(data.GetInt("B3"));
        User.Building.SetDayBuildingUpgradeCount(data.GetInt("B4"));
        Player.UpdatePoint(data.GetInt("B5"));
        User.WaittingTime.InitRemainTime(data.GetDouble("B6"));
        if (data.Has("B7"))
            NewReceiveWaittingTime.AddWaittingTime(data.GetObject("B7"));
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        Player.UpdateCurDevelopBuildingCount(User.WaittingTime.GetWaittingTimeCount((int)WaittingTimeType.Build));
        User.Building.SetBuildingLevel(data.GetInt("B1"), data.GetInt("B2"));
    }
}
