/*
 * Checks GameClient over a real local connection, with FakeServer at the other end. The
 * constructor turns the client's events into short texts in one list, so their order across
 * different events can be compared. Expect calls ProcessEvents until enough texts are there,
 * compares them and empties the list for the next step. Tests in which the server writes have to
 * accept the client first, which most do through ConnectAsync.
 */
namespace Tamberlow.Game.Tests.Net;

[Collection(RunningGame.Name)]
public sealed class GameClientTests : IDisposable
{
    readonly FakeServer _server = new();
    readonly GameClient _client = new();
    readonly List<string> _events = [];

    public GameClientTests()
    {
        _client.Connection += success => _events.Add($"connected {success}");
        _client.ConnectionLost += reason => _events.Add($"lost {reason}");
        _client.LoggedIn += data => _events.Add($"logged in {data.GetInt("1")}");
        _client.LoginRefused += (text, code) => _events.Add($"refused {code} {text}");
        _client.Response += message => _events.Add(message.Name);
    }

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// Leaves the list empty and the server's Messages usable, which exist only after AcceptAsync.
    /// </summary>
    async Task ConnectAsync()
    {
        _client.Connect("localhost", _server.Port);
        await _server.AcceptAsync();
        await Expect("connected True");
    }

    /// <summary>Waits until exactly these events have come, in this order.</summary>
    async Task Expect(params string[] events)
    {
        // Gives up after 500 rounds of at least 10 ms, about five seconds; the comparison below
        // then shows what is missing.
        for (var patience = 0; patience < 500 && _events.Count < events.Length; patience++)
        {
            await Task.Delay(10);
            _client.ProcessEvents();
        }
        // Surplus events of the last round fail here; those that come later fail the next Expect.
        Assert.Equal(events, _events);
        _events.Clear();
    }

    [Fact]
    public async Task A_session_from_the_login_to_the_manual_end()
    {
        await ConnectAsync();
        _client.Login("me", "key", "zone", new() { { "seed", 7 } });
        var login = await _server.ReadAsync(MessageKind.Login);
        Assert.Equal(("zone", "me", "key", 7),
            (login.Name, login.Body.GetText("user"), login.Body.GetText("password"), login.Body.GetObject("data").GetInt("seed")));

        await _server.Messages.WriteAsync(new(MessageKind.Login, "zone", new() { { "1", 5 } }));
        await _server.Messages.WriteAsync(NetMessage.Command("A"));
        await _server.Messages.WriteAsync(NetMessage.Command("B"));
        await Expect("logged in 5", "A", "B");

        _client.Send("Player.HOME", []);
        // Follows the Send at once: the command must still reach the server before the stream
        // ends, which the null at the end of the test shows.
        _client.Disconnect();
        Assert.Equal("Player.HOME", (await _server.ReadAsync(MessageKind.Command)).Name);
        await Expect("lost manual");
        Assert.Null(await _server.Messages.ReadAsync());
    }

    [Fact]
    public async Task Nobody_listening_at_the_port_is_told()
    {
        _server.Dispose();
        _client.Connect("localhost", _server.Port);
        await Expect("connected False");
    }

    [Fact]
    public async Task A_refused_login_brings_message_and_code()
    {
        await ConnectAsync();
        await _server.Messages.WriteAsync(new(MessageKind.Refused, "", new() { { "message", "blocked" }, { "code", 1009 } }));
        await Expect("refused 1009 blocked");
    }

    [Theory]
    [InlineData("kick")]
    [InlineData("ban")]
    public async Task The_server_says_why_it_hangs_up(string reason)
    {
        await ConnectAsync();
        await _server.Messages.WriteAsync(new(MessageKind.Goodbye, reason, []));
        await Expect($"lost {reason}");
    }

    [Fact]
    public async Task A_broken_line_or_frame_is_a_loss()
    {
        await ConnectAsync();
        // Written past MessageStream, so the client gets bytes that are no message. It must report
        // a loss and not let an exception out of ProcessEvents.
        await _server.WriteAsync([3, 0, 0, 0, 99, 99, 99]);
        await Expect("lost unknown");
        Assert.False(_client.IsConnected);
    }

    [Fact]
    public async Task A_server_that_falls_silent_is_given_up()
    {
        // Set before connecting and kept short, so that the test takes a fraction of a second. The
        // server greets and then sends nothing.
        _client.LongestSilence = TimeSpan.FromSeconds(0.2);
        _client.Connect("localhost", _server.Port);
        await _server.AcceptAsync();
        // Both events are awaited together: on a slow machine the loss may come in the same round
        // as the connection, which would fail an Expect for the connection alone.
        await Expect("connected True", "lost idle");
    }

    [Fact]
    public async Task A_flood_is_delivered_whole_in_order_and_in_portions()
    {
        const int Messages = 5000;
        await ConnectAsync();
        // Writes from a task of its own, because a write can stall while the client is not
        // reading, and the test must go on to call ProcessEvents.
        var flood = Task.Run(async () =>
        {
            for (var i = 0; i < Messages; i++)
                await _server.Messages.WriteAsync(NetMessage.Command($"{i}"));
        });
        await Task.Delay(200);
        _client.ProcessEvents();
        // By now many messages wait, yet one call may hand out 200 at most. The 5000 messages
        // therefore take at least 25 calls.
        Assert.InRange(_events.Count, 1, 200);
        // The first portion is still in the list, so the whole row from 0 to 4999 is compared.
        await Expect([.. Enumerable.Range(0, Messages).Select(i => $"{i}")]);
        await flood;
    }
}
