/*
 * Turns a chat message made of raw parts into one coloured line. MakeMessage picks the path by
 * IsSystem: talk and item boasts go through DescribeTalk, the rest through DescribeNews, which
 * finds a describer in News and hands it parts that have passed Print. The result is kept in
 * ShowingMsg, so later calls return it unchanged. Describing an attack also reads the player's
 * present resources and raises a message over the screen, so the moment of the first call matters.
 */
using System.Globalization;

namespace Tamberlow.Data;

/// <summary>What a chat message looks like. A line is written once, in the language and with the values of that moment.</summary>
public static class ChatLines
{
    const string SystemColor = "[FFC257]";

    /// <summary>
    /// The parts come in the message's order and have already passed Print. A describer may index
    /// and parse them unchecked, because DescribeNews catches what a missing or malformed part
    /// throws.
    /// </summary>
    delegate string ChatNews(GameDataManager tables, string[] parts);

    /// <summary>The server's news by their kind; what is not listed is told by the system's name alone.</summary>
    static readonly Dictionary<int, ChatNews> News = new()
    {
        [3] = (_, parts) => Fill("UI_CHAT_SYSTEM_TEMPLATE_NEEDSOLDIER", parts),
        [5] = (_, parts) => Fill("UI_CHAT_SYSTEM_TEMPLATE_KORVANTANNOUNCEMENT", parts),
        [7] = (tables, parts) => Fill("UI_CHAT_SYSTEM_TEMPLATE_PORTWAREND", NameOf(tables.GetHarbor(Number(parts[0]))?.Name),
            TimeOf(parts[1]), parts.ElementAtOrDefault(2) is { Length: > 0 } guild ? guild : NameOf("UI_PORT_GARRISON")),
        [10] = (_, parts) => DescribeAttack(parts),
        [16] = (tables, parts) => Fill("UI_MESSAGE_ITEM_RAREITEM_01", NameOf(tables.GetPartItemData(Number(parts[0]))?.Name)),
        [17] = (tables, parts) => Fill("UI_MESSAGE_GM_RAREITEM_02", parts[0], FactionColor(parts[1]), NameOf(tables.GetPartItemData(Number(parts[2]))?.Name)),
        [20] = (tables, parts) =>
            Fill("UI_MESSAGE_GM_POINTREWARD", parts[0], FactionColor(parts[1]), parts[2], NameOf(tables.GetTreasureBoxItemIData(Number(parts[3]))?.Name)),
        [30] = (tables, parts) => Fill("UI_CHAT_SYSTEM_TEMPLATE_PORTWARSTART", NameOf(tables.GetHarbor(Number(parts[0]))?.Name), parts[1], "10"),
        [31] = (_, parts) => Fill("UI_MESSAGE_GM_PORTWARSTART", TimeOf(parts[0])),
        [101] = (tables, parts) => Fill("UI_MESSAGE_GM_FACTIONCONQUEST", NameOf(tables.GetCity(Number(parts[0]))?.Name),
            L10N.GetCountryName(Number(parts[1])), FactionColor(parts[1])),
        [102] = DescribeDonation, [103] = DescribeDonation, [104] = DescribeDonation, [106] = DescribeDonation,
        [301] = InviteToRaid, [302] = InviteToRaid,
    };

    /// <summary>The whole line with its colours; <paramref name="isUI"/> makes no difference.</summary>
    public static string MakeMessage(this GameDataManager tables, VoUdChatMsg data, bool isUI = false) => data.ShowingMsg ??= data.IsSystem switch
    {
        ChatKind.PlayerMessage => DescribeTalk(data, Label.Literal(data.ChatMsg.FirstOrDefault() ?? "")),
        ChatKind.ItemBoast => DescribeTalk(data, DescribeBoast(tables, data.ChatMsg)),
        _ => DescribeNews(tables, data),
    };

    static string DescribeTalk(VoUdChatMsg data, string text)
    {
        var sender = Label.Literal(data.SendNick);
        // An unknown channel gives an empty line and not null, so that it too is kept and not
        // built again.
        return data.ChatType switch
        {
            1 => $"[FFFFFF][{L10N.GetLang("UI_GENERAL_ALL")}] {sender}: {text}",
            2 => $"{SystemColor}[{L10N.GetLang("UI_GENERAL_FACTION")}] {sender}: {text}",
            3 => $"[63EC5F][{L10N.GetLang("UI_GENERAL_GUILD")}] {sender}: {text}",
            4 => $"[A3ACFF][{sender}]: {text}",
            _ => "",
        };
    }

    static string DescribeBoast(GameDataManager tables, string[] parts)
    {
        var item = tables.GetPartItemData(Number(parts.FirstOrDefault() ?? ""));
        // For a missing item the comparison with null is false, so it gets white, just like an
        // item without a grade.
        return $"[{(item?.EGradeID > 0 ? ColorOf($"Item_Grade{item.EGradeID}") : "FFFFFF")}][{NameOf(item?.Name)}][-]";
    }

    static string DescribeNews(GameDataManager tables, VoUdChatMsg data)
    {
        var sender = $"{SystemColor}[{L10N.GetLang("UI_MAIL_SENDER_SYSTEM")}] ";
        var text = data.ChatMsg.FirstOrDefault();
        if (data.IsSystem == ChatKind.GameMasterNotice)
            return sender + text;
        // This news carries a text key, so it is looked up here. In another channel 700 goes on to
        // News, which has no such entry, and only the system's name is left.
        if (data is { IsSystem: 700, ChatType: 1 })
            return sender + L10N.GetLang(text);
        try
        {
            return News.TryGetValue(data.IsSystem, out var describe) ? sender + describe(tables, [.. data.ChatMsg.Select(Print)]) : sender;
        }
        catch (Exception e) when (e is FormatException or OverflowException or IndexOutOfRangeException)
        {
            // Too few parts, a part that is no number or one that is too large leave the system's
            // name alone, just as an unknown kind does. Other exceptions go on to the caller.
            return sender;
        }
    }

    /// <summary>Names are shown as they stand. Numbers are read, and six digits must not be taken for a colour.</summary>
    static string Print(string part) => part.All(char.IsAsciiDigit) ? part : Label.Literal(part);

    /// <summary>
    /// The name is the player's own and does not come from the parts, so Print has not made it
    /// literal yet. The second part is told if there is one, otherwise the first.
    /// </summary>
    static string DescribeDonation(GameDataManager tables, string[] parts) =>
        Fill("UI_GUILD_DONATION_CHAT", Label.Literal(User.Player.GetNickName()), parts.Length > 1 ? parts[1] : parts[0]);

    /// <summary>
    /// The second and third parts are text keys and are translated; the others go in as they came.
    /// </summary>
    static string InviteToRaid(GameDataManager tables, string[] parts) =>
        Fill("UI_CHAT_SYSTEM_TEMPLATE_PARTYRAIDSTART", [.. parts.Select((part, i) => i is 1 or 2 ? L10N.GetLang(part, true) : part)]);

    /// <summary>Somebody attacked the player's city, or a vassal whom the player's army defends: what was lost, which is also told over the screen.</summary>
    static string DescribeAttack(string[] parts)
    {
        // A loss is what the player holds now minus what the news says is left. This has to run
        // before the player's resources take the new values, or no loss would show.
        var player = User.Player;
        // Six parts are needed: name, faction, vassal, then the food, coin and points left. Print
        // leaves an empty part empty, and an empty vassal selects the text for the player's own
        // city.
        var text = Fill(parts[2].Length > 0 ? "AREA_VASSAL_ATTACKED" : "AREA_ATTACKED_RESULT", $"[{FactionColor(parts[1])}]{parts[0]}[-]", parts[2])
            + Loss("ITEMTYPE_NAME5", player.GetCoin(), parts[4]) + Loss("ITEMTYPE_NAME4", player.GetFood(), parts[3])
            + Loss("UI_RESOURCE_P2EPOINT", player.p2ePoint, parts[5]);
        // Reached only after all parts have been read, so a message that is too short shows
        // nothing over the screen. The line kept in ShowingMsg stops it from being raised again.
        VMController.GetInstance()?.TopMessage(true, text);
        return text;

        // With 1500 before and 1200 left this adds a line with -300. An unreadable number or no
        // drop adds nothing and leaves the rest of the message intact.
        static string Loss(string name, int before, string left) => int.TryParse(left, CultureInfo.InvariantCulture, out var rest) && before > rest
            ? $"\n[FFFFFF]{L10N.GetLang(name)}[-] [{ColorOf("Bad")}] -{CommonUtil.ConvNumToStrOnlyComma(before - rest)}[-]" : "";
    }

    static string Fill(string key, params string[] values) => CommonUtil.ConvTagMsg(L10N.GetLang(key), values);

    /// <summary>
    /// The key is null when a table has no row for the number in the message, so GetLang is called
    /// with null then.
    /// </summary>
    static string NameOf(string? key) => L10N.GetLang(key);

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Unlike Number this does not throw: text that is no number gives an empty colour.
    /// </summary>
    static string FactionColor(string faction) => int.TryParse(faction, CultureInfo.InvariantCulture, out var number) ? ColorOf($"Faction{number}") : "";

    /// <summary>Looks are made for paper; the chat stands on a dark ground.</summary>
    static string ColorOf(string look) => Color.Lerp(ColorTemplateConfig.Instance.Get(look)?.Color ?? Color.White, Color.White, 0.5f).ToHex();

    /// <summary>
    /// Parsed as a long because an int holds less than 25 days of milliseconds. The time is shown
    /// in the zone of the machine the game runs on.
    /// </summary>
    static string TimeOf(string milliseconds) =>
        GameTime.ConvertJavaMiliSecondToDateTimeUTC(long.Parse(milliseconds, CultureInfo.InvariantCulture))
            .ToLocalTime().ToString("HH:mm:ss", CultureInfo.InvariantCulture);
}
