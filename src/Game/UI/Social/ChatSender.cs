/*
 * Takes a line from an input field to the server. The public Send looks after the field and the
 * state of the talk; the private one trims and masks the text, has Refuse judge it, checks the
 * interval and builds the message. A refused line stays in its field, because the field is emptied
 * only after sending.
 */
namespace Tamberlow.UI;

/// <summary>Sends what the player has written, or says why it cannot be sent.</summary>
static class ChatSender
{
    /// <summary>
    /// The first length that is refused: 100 characters pass, 101 do not.
    /// </summary>
    const int TooLong = 101;

    /// <summary>
    /// GMChat shares number 1 with All; IsSystem tells the two apart. A channel without an entry
    /// makes the lookup in Send throw.
    /// </summary>
    static readonly Dictionary<ChatType, int> Channels = new()
    {
        [ChatType.All] = 1, [ChatType.Faction] = 2, [ChatType.Korvant] = 3, [ChatType.Whisper] = 4, [ChatType.System] = 5, [ChatType.GMChat] = 1,
    };

    /// <summary>Sends what stands in a field, which then waits for the next line. Enter on that line, still empty, ends the talk.</summary>
    public static bool Send(InputField field, ref bool isGoingOn, ChatType channel, string receiver = "")
    {
        // Looks at the untrimmed text: a field with only blanks does not end the talk here, but is
        // trimmed to nothing later and refused with ERROR_100012.
        var hasEnded = isGoingOn && field.Text.Length == 0;
        isGoingOn = !hasEnded && Send(channel, field.Text, receiver);
        if (isGoingOn)
        {
            field.Text = "";
            field.Focus();
        }
        return isGoingOn;
    }

    static bool Send(ChatType channel, string text, string receiver)
    {
        text = text.Trim();
        if (User.IsGameMaster == 0)
            text = Tables.MaskPWords(text);
        // Judged after trimming and masking, so the length that counts is that of the text to be
        // sent.
        if (Refuse(channel, text, receiver) is { } reason)
        {
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang(reason), "", null, []);
            return false;
        }
        // Fails without a popup, unlike a refusal.
        if (!User.CheckChatInterval((int)channel))
            return false;
        User.ChatSent((int)channel);
        Server.SendChatting.CsSendMsg(new VoUdChatMsg
        {
            ChatMsg = [text],
            IsSystem = channel == ChatType.GMChat ? ChatKind.GameMasterNotice : ChatKind.PlayerMessage,
            SendNick = User.Player.GetNickName(),
            ReceiveNick = receiver,
            ChatType = Channels[channel],
            ECountryTypeID = User.Player.GetECountryTypeID(),
            OwnerGuildID = User.Player.GetOwnerGuildID(),
        });
        return true;
    }

    /// <summary>The key of what the player did wrong.</summary>
    static string? Refuse(ChatType channel, string text, string receiver)
    {
        var player = User.Player;
        if (channel == ChatType.Korvant && player.GetOwnerGuildID() == -1)
            return "ERROR_20013";
        if (channel == ChatType.Whisper && (receiver.Length == 0 || receiver.Equals(player.GetNickName(), StringComparison.OrdinalIgnoreCase)))
            return "ERROR_20008";
        return text.Length switch { 0 => "ERROR_100012", >= TooLong => "ERROR_100013", _ => null };
    }
}
