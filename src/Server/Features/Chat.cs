using System.Globalization;

namespace Tamberlow.Server;

/// <summary>Chat: to all, to the own nation, to the own guild, or to one.</summary>
public sealed class Chat : Feature
{
    public const int All = 1, News = 5;

    const int Nation = 2, Guild = 3, Whisper = 4, GoldWon = 20;
    const int MostParts = 20, LongestPart = 200;

    public override Commands Commands => new() { { "Chattting.SENDMSG", "CHATMSG", Send } };

    static NetObject Send(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var said = turn.Read<ChatMessage>();
        var parts = said.Parts;
        var channel = said.Channel;
        var kind = said.Kind;
        if (parts.Length is 0 or > MostParts || parts.Any(part => part.Length > LongestPart)
            || !MaySend(world, player, kind) || (kind == ChatKind.ItemBoast && !IsItem(parts)))
            throw new Refusal();
        RequirePatience(world, player, KindOf(channel, kind));
        parts = [.. parts.Select(OneLine)];
        if (kind == ChatKind.PlayerMessage)
            parts = [Tables.MaskPWords(parts[0])];

        if (kind == ChatKind.RaidInvitation)
            world.RaidRooms[player.Id].Called = world.Milliseconds;

        var message = Message(parts, channel, player.Name, kind);
        foreach (var listener in Listeners(turn, channel).Where(listener => listener != player))
            world.Tell(listener, "CHATMSG", message);
        return message;
    }

    public static NetObject Message(string[] parts, int channel, string from, int kind = ChatKind.PlayerMessage) =>
        new ChatMessage { Parts = parts, Channel = channel, From = from, Kind = kind };

    /// <summary>A second line would look like somebody else's.</summary>
    static string OneLine(string said) => string.Concat(said.Select(sign => char.IsControl(sign) || sign is '\u2028' or '\u2029' ? ' ' : sign));

    /// <summary>News for all who are there.</summary>
    public static void Announce(World world, int kind, params string[] parts) => Announce(world, _ => true, kind, parts);

    public static void Announce(World world, Func<Player, bool> concerns, int kind, params string[] parts)
    {
        foreach (var player in world.Playing.Where(concerns))
            world.Tell(player, "CHATMSG", Message(parts, All, "", kind));
    }

    /// <summary>A piece of the second best grade is small news for who has found it; of a better one everybody hears.</summary>
    public static void TellFind(World world, Player player, int piece)
    {
        const int Good = 4, ToFinder = 16, ToAll = 17;
        if (Tables.GetPartItemData(piece) is not { IsComposition: 0 } row)
            return;
        if (row.EGradeID > Good)
            Announce(world, ToAll, player.Name, $"{player.Country}", $"{piece}");
        else if (row.EGradeID == Good)
            world.Tell(player, "CHATMSG", Message([$"{piece}"], News, "", ToFinder));
    }

    public static void TellGold(World world, Player player, int gold, VoGdTreasureBoxItem box) =>
        Announce(world, GoldWon, player.Name, $"{player.Country}", $"{gold}", $"{box.idx}");

    /// <summary>All other kinds are news, which a game shows as the server's own words.</summary>
    static bool MaySend(World world, Player player, int kind) =>
        kind is ChatKind.PlayerMessage or ChatKind.ItemBoast || (kind == ChatKind.GameMasterNotice && player.IsGameMaster)
        || (kind == ChatKind.RaidInvitation && world.RaidRooms.ContainsKey(player.Id));

    /// <summary>An item is shown by its row and other numbers, which every listener's game reads.</summary>
    static bool IsItem(string[] parts) =>
        int.TryParse(parts[0], CultureInfo.InvariantCulture, out var row) && Tables.GetPartItemData(row) is not null
            && parts.All(part => double.TryParse(part, CultureInfo.InvariantCulture, out _));

    static IEnumerable<Player> Listeners(Turn turn, int channel)
    {
        var here = turn.World.Playing;
        return channel switch
        {
            All => here,
            Nation when turn.Player.Country > 0 => here.Where(player => player.Country == turn.Player.Country),
            Guild when turn.Player.Guild > 0 => here.Where(player => player.Guild == turn.Player.Guild),
            Whisper =>
                [turn.World.FindPlayer(turn.Data.GetText("cht04")) is { } reader && here.Contains(reader) ? reader : throw new Refusal("ERROR_CHAT_AWAY")],
            _ => throw new Refusal(),
        };
    }

    /// <summary>Boasts and notices have limits of their own, everything else that of its channel.</summary>
    static ChatType KindOf(int channel, int kind) => kind switch
    {
        ChatKind.ItemBoast => ChatType.BOAST,
        ChatKind.GameMasterNotice => ChatType.GMChat,
        ChatKind.RaidInvitation => ChatType.PARTY_ADVERTISE,
        _ => (ChatType)(1 << (channel - 1)),
    };

    /// <summary>
    /// A game lets only so many messages of a kind pass in some seconds, then counts anew. So the last messages of one count
    /// and the first of the next can follow each other at once: nobody who plays fair is refused.
    /// </summary>
    static void RequirePatience(World world, Player player, ChatType kind)
    {
        if (Tables.GetTimeLimit((int)kind) is not { } limit)
            return;
        var now = world.Milliseconds;
        player.Said.RemoveAll(said => said.Kind == kind && now - said.Time >= limit.chatRange * 1000);
        if (player.Said.Count(said => said.Kind == kind) >= 2 * limit.chatCount)
            throw new Refusal("ERROR_20003");
        player.Said.Add(new(kind, now));
    }
}

public sealed partial class Player
{
    /// <summary>The last messages. They are kept like all else: a refusal would forget them otherwise.</summary>
    public List<Saying> Said { get; set; } = [];
}

/// <param name="Kind">what is limited together</param>
/// <param name="Time">server time in milliseconds</param>
public sealed record Saying(ChatType Kind, long Time);
