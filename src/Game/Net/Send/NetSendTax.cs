/*
 * Sends the tax commands, and the choice made in a tax event, as names with at most one argument.
 */
namespace Tamberlow.Net;

public sealed class NetSendTax : NetSendBase
{
    public void CsTaxInfo() => Send("Player.TAXINFO");
    public void CsTaxReceive(bool adWatched) => Send("Player.TAXRECEIVE", adWatched);
    public void CsForcedTaxReceive() => Send("Player.TAXFORCEDRECEIVE");
    public void CsChoiceEvent(int choicenumber) => Send("Player.CHOICETAXEVENT", choicenumber);
}
