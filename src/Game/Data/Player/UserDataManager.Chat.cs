using System.Globalization;

namespace Tamberlow.Data;

/// <summary>Received messages, and how fast the player may send.</summary>
public sealed partial class UserDataManager
{
    public const int MaxChatMessages = 50;

    /// <summary>The oldest first.</summary>
    public LinkedList<VoUdChatMsg> ChatMsgList = [];
    public int countWhisperNotChecked;
    public string chatError = "";

    /// <summary>By kind of chat: messages sent in the running window, and when it began.</summary>
    public Dictionary<int, (int Count, double Start)> _time = [];

    void ResetChat()
    {
        ChatMsgList = [];
        countWhisperNotChecked = 0;
        chatError = L10N.GetLang("ERROR_20003");
    }

    /// <summary>Whether a message of this kind may be sent now; tells the player when not.</summary>
    public bool CheckChatInterval(int chatType)
    {
        if (!_time.TryGetValue(chatType, out var window) || Tables.GetTimeLimit(chatType) is not { } limit)
            return true;
        if (Clock.Now - window.Start > limit.chatRange)
        {
            _time[chatType] = (0, Clock.Now);
            return true;
        }
        if (window.Count < limit.chatCount)
            return true;
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, chatError, "", null, []);
        return false;
    }

    public void ChatSent(int chatType) =>
        _time[chatType] = _time.TryGetValue(chatType, out var window) ? (window.Count + 1, window.Start) : (1, Clock.Now);

    /// <summary>Shows an item to everybody (1), to the country (2) or to the guild (3).</summary>
    public void SendBoastMyItem(VoUdItem? item, int chatType, int setCount)
    {
        if (item is null || !CheckChatInterval((int)ChatType.BOAST))
            return;
        ChatSent((int)ChatType.BOAST);
        Server.SendChatting.CsSendMsg(new VoUdChatMsg
        {
            ChatMsg = DescribeItem(item, setCount),
            IsSystem = ChatKind.ItemBoast,
            ChatType = chatType,
            SendNick = Player.GetNickName(),
            OwnerGuildID = chatType == 3 ? Player.GetOwnerGuildID() : 0,
            ECountryTypeID = chatType == 2 ? Player.GetECountryTypeID() : 0,
        });
    }

    public static string[] DescribeItem(VoUdItem item, int setCount)
    {
        var hasAbilities = item.Part is { } part && Tables.GetAddAbilitySlotCount(part.EGradeID) > 0;
        List<string> fields = [Text(item.EItemID), Text(item.Level), Text(item.MainStat), Text(item.SubStat)];
        for (var index = 1; index <= VoUdItem.Abilities; index++)
        {
            fields.Add(Text(hasAbilities ? item.GetAddAbility(index)?.idx ?? 0 : -1));
            fields.Add(Percent(item.GetAddAbilityValue(index)).ToString(CultureInfo.InvariantCulture));
        }
        return [.. fields, .. item.EJewelryID.Select(Text), Text(setCount)];
    }

    /// <summary>Small values are shares and travel as percentages.</summary>
    static double Percent(double value) => value is > 0 and < 0.1f ? value * 100 : value;

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
