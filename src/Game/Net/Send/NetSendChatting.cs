namespace Tamberlow.Net;

public sealed class NetSendChatting : NetSendBase
{
    /// <summary>Who hears the message follows at its end: a country, a guild or a nickname, or nothing for all.</summary>
    public void CsSendMsg(VoUdChatMsg msg)
    {
        NetValue[] message = [msg.ChatMsg, msg.ChatType, msg.SendNick, msg.IsSystem];
        Send("Chattting.SENDMSG", msg.ChatType switch
        {
            2 => [.. message, msg.ECountryTypeID],
            3 => [.. message, msg.OwnerGuildID],
            4 => [.. message, msg.ReceiveNick],
            _ => message,
        });
    }
}
