/*
 * Turns a chat reply into a message, stamps it with the local time of arrival and keeps it in a
 * list of limited length before the screens are told.
 */
using System.Globalization;

namespace Tamberlow.Net;

public sealed class NetReciveChatting : NetReciveBase
{
    const int Whisper = 4;

    protected internal override Replies Commands => new() { ["CHATMSG"] = HandleReceivedChatMsg };

    public void HandleReceivedChatMsg(NetObject data)
    {
        var said = data.Read<ChatMessage>();
        OnChatReceive(new VoUdChatMsg { ChatMsg = [.. said.Parts.Select(L10N.Said)], ChatType = said.Channel, SendNick = said.From, IsSystem = said.Kind });
    }

    /// <summary>Also takes messages that the game itself has made.</summary>
    public static void OnChatReceive(VoUdChatMsg message)
    {
        message.ChatTime = Clock.LocalNow.ToString("HH:mm:ss", CultureInfo.InvariantCulture);
        // The oldest message makes room first, so adding one does not take the list past its
        // limit.
        if (User.ChatMsgList.Count >= UserDataManager.MaxChatMessages)
            User.ChatMsgList.RemoveFirst();
        User.ChatMsgList.AddLast(message);
        if (message.ChatType == Whisper && !message.IsOwn)
            User.countWhisperNotChecked++;
        Events.ScReceiveChatMsgAction(message);
    }
}
