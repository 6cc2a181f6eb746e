/*
 * Stores the tavern's guests and opens the visit popup, or takes a changed guest, the day's
 * changes and the gold left, then redraws; state is written before the event.
 */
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
        var changed = data.Read<GuestChanged>();
        User.Building.SetEBarVisitID(changed.Guest);
        User.Building.SetRefreshCount(changed.ChangesToday);
        Player.UpdatePoint(changed.Gold);
        BarVisitEventDispatcher.GetInstance().RefreshBarVisitAction();
    }
}
