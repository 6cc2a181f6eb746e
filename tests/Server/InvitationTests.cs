/*
 * Follows one invitation from the first banner to the gifts, with two bare connections on one
 * server. Livia joins first and hands out her code, Marcus enters it and later reaches the goal,
 * and Livia's counters and the letters show each stage. The steps build on each other, and Livia
 * has to be alone on the server at the start, so another test in this class could disturb it.
 */
namespace Tamberlow.Server.Tests;

public sealed class InvitationTests(TestServer test) : IClassFixture<TestServer>
{
    static Net.NetObject Code(string code) => new() { { "1", code } };

    static bool IsInvited(Net.NetObject snapshot) => snapshot.GetArray("EventBanner").Objects.Any(record => record.GetInt("EB9") == Invitation.Event);

    /// <summary>As Japanese and Chinese keyboards may write it.</summary>
    static string Widen(string code) => string.Concat(code.Select(sign => (char)(sign - '!' + '！')));

    [Fact]
    public async Task A_friend_who_proves_himself_brings_gifts_for_both()
    {
        // The order of joining matters: the first snapshot is taken while nobody else is there and
        // must lack the event, the second must have it.
        var (old, alone) = await BareGame.JoinAsync(test.Server.Addresses, "Livia");
        var (young, together) = await BareGame.JoinAsync(test.Server.Addresses, "Marcus");
        await using var _ = old;
        await using var __ = young;
        Assert.Equal((false, true), (IsInvited(alone), IsInvited(together)));
        Assert.True(IsInvited((await old.HearAsync("EVENT_BANNER")).Body)); // who was there first hears of it at once
        var code = (await old.AskAsync("EVENT_FRIEND_INFO", "Event.FRIEND_INFO")).GetText("1");
        Assert.Equal("ERROR_FRIEND_OWN", await old.BeRefusedAsync("Event.FRIEND_ADD", Code(code)));
        Assert.Equal("ERROR_FRIEND_UNKNOWN", await old.BeRefusedAsync("Event.FRIEND_ADD", Code("NOBODY")));
        // The code is accepted in small, full-width letters with a space before it. The space is
        // added outside Widen, which would turn it into another sign.
        Assert.Equal("Livia", (await young.AskAsync("EVENT_FRIEND_ADD", "Event.FRIEND_ADD", Code($" {Widen(code.ToLowerInvariant())}"))).GetText("2"));
        Assert.Equal("ERROR_FRIEND_LATE", await young.BeRefusedAsync("Event.FRIEND_ADD", Code(code)));
        Assert.Equal((1, 0), await Count());

        // The goal is entered directly, without a battle. Marcus's ping is the only command before
        // the second counter rises.
        await test.ChangeAsync("Marcus", player => player.Beaten.Add(Invitation.Goal));
        await young.AskAsync("PLAYER_PING", "Player.PING");
        Assert.Equal((1, 1), await Count());
        Assert.Equal([LetterKind.CameThroughFriend, LetterKind.FriendCame],
            test.Server.World.Letters.Select(letter => letter.Kind).Where(kind => kind is LetterKind.FriendCame or LetterKind.CameThroughFriend));

        // Count asks through Livia's connection, so it cannot be used after this.
        await old.AskAsync("PLAYER_DELETE", "Player.DELETE");
        await using var next = await test.JoinAsync("Rufus");
        var other = (await next.AskAsync("EVENT_FRIEND_INFO", "Event.FRIEND_INFO")).GetText("1");
        Assert.Equal("ERROR_FRIEND_LATE", await young.BeRefusedAsync("Event.FRIEND_ADD", Code(other))); // nobody is welcomed twice

        async Task<(int, int)> Count()
        {
            var info = await old.AskAsync("EVENT_FRIEND_INFO", "Event.FRIEND_INFO");
            return (info.GetInt("4"), info.GetInt("5"));
        }
    }
}
