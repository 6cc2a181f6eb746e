/*
 * Sends the waiting-time commands; the check is static and needs no instance.
 */
namespace Tamberlow.Net;

public sealed class NetSendWaittingTime : NetSendBase
{
    public void CsWaittingTimeInit(double ownerwaittingtimeid) => Send("WaittingTime.INIT", ownerwaittingtimeid);
    public static void CsWaittingTimeCheck() => Send("WaittingTime.CHECK");
}
