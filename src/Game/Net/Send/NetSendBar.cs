/*
 * Sends three bar commands by name alone, with no values.
 */
namespace Tamberlow.Net;

public sealed class NetSendBar : NetSendBase
{
    public void CsBarInfo() => Send("Bar.INFO");
    public void CsRefreshBar() => Send("Bar.REFRESH");
    public void CsTalkingBar() => Send("Bar.TALKING");
}
