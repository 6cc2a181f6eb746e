/*
 * Sends the wallet commands; the two link methods take the same code but send it under different
 * command names.
 */
namespace Tamberlow.Net;

public sealed class NetSendBank : NetSendBase
{
    public void CsSendLinkWallet(string LinkCode) => Send("Bank.LINK_QIRO", LinkCode);
    public void CsSendLinkWalletSimple(string LinkCode) => Send("Bank.BANK_CHANGE_QIRO_ID", LinkCode);
    public void CsBankInfo() => Send("Bank.INFO_QIRO");
    public void CsSendExchange(int count) => Send("Bank.EXCHANGE_QIRO", count);
}
