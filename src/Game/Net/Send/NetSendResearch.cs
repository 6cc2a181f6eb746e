/*
 * Sends the research commands by name through the inherited Send.
 */
namespace Tamberlow.Net;

public sealed class NetSendResearch : NetSendBase
{
    public void CsResearchInfo() => Send("Research.INFO");
    public void CsResearchUpgrade(int eresearchid) => Send("Research.UPGRADE", eresearchid);
}
