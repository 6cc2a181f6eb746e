namespace Tamberlow.Net;

/// <summary>The tavern.</summary>
public sealed class NetReciveBar : NetReciveBase
{
    public void ScBarInfo(NetObject data)
    {
        User.Building.SetBarInfo(data.GetInts("B1"));
        BarVisitEventDispatcher.GetInstance().OpenBarVisitPopupAction();
    }

    public void ScRefreshBar(NetObject data)
    {
        User.Building.SetEBarVisitID(data.GetInt("B1"));
        User.Building.SetRefreshCount(data.GetInt("B2"));
        Player.UpdatePoint(data.GetInt("B3"));
        BarVisitEventDispatcher.GetInstance().RefreshBarVisitAction();
    }
}
