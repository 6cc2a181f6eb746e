/*
 * Checks HTTP requests against a small server in the same process, which listens on the loopback
 * address. Answer accepts one connection, collects the request in _received and sends back a fixed
 * text. Meanwhile WaitFor runs game frames until the request reaches the wanted state, since
 * progress is observed from the game's side. The tests cover good and bad statuses, posted bodies,
 * silence, broken compression, aborting and the proxy.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tamberlow.Engine.Tests.Services;

public sealed class HttpTests : IDisposable
{
    readonly Headless _game = new();
    /// <summary>
    /// Port 0 lets the system choose a free port. The real one can be read from the endpoint once
    /// the listener has started.
    /// </summary>
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    string _received = "";

    public HttpTests() => _listener.Start();

    string Address => $"http://{_listener.LocalEndpoint}/news";

    public void Dispose()
    {
        _listener.Dispose();
        _game.Dispose();
    }

    /// <summary>Answers one request, and keeps the line open.</summary>
    async Task Answer(string answer)
    {
        var client = await _listener.AcceptTcpClientAsync();
        var buffer = new byte[4096];
        // A request may arrive in pieces. Reading goes on until the blank line after the headers
        // and, for a POST, until the closing brace of its JSON body.
        while (!_received.Contains("\r\n\r\n", StringComparison.Ordinal) || _received.StartsWith("POST", StringComparison.Ordinal) && !_received.EndsWith('}'))
            _received += Encoding.ASCII.GetString(buffer, 0, await client.GetStream().ReadAsync(buffer));
        // The client is not closed here, so a request can't take the end of the connection for the
        // end of its answer.
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(answer.ReplaceLineEndings("\r\n")));
    }

    /// <summary>
    /// The condition is checked after each short run of the game, and the test fails if it isn't
    /// met within ten seconds.
    /// </summary>
    void WaitFor(Func<bool> condition) =>
        Assert.True(SpinWait.SpinUntil(() => { _game.Run(0.02); return condition(); }, TimeSpan.FromSeconds(10)));

    [Theory]
    [InlineData("HTTP/1.1 200 OK\nContent-Length: 5\nX-Season: spring\n\nhello", true, 200, "hello")]
    [InlineData("HTTP/1.1 404 Not Found\nContent-Length: 4\nX-Season: spring\n\ngone", false, 404, "gone")]
    public void An_answer_comes_with_its_status_headers_and_text(string answer, bool succeeds, int status, string text)
    {
        // The task is not awaited, because it waits for a connection that only the request below
        // makes.
        _ = Answer(answer);
        var calls = 0;
        var request = Http.Get(Address, new Dictionary<string, string> { ["X-Player"] = "7" });
        request.Completed += _ => calls++;
        WaitFor(() => request.IsOver);

        // A 404 is not a success but still delivers its text and headers. Header names are found
        // in any case, and Completed is raised once.
        Assert.Equal((succeeds, status, text, "spring", 1), (request.Succeeded, request.Status, request.Text, request.Header("x-season"), calls));
        Assert.Contains("X-Player: 7", _received, StringComparison.Ordinal);
    }

    [Fact]
    public void A_post_sends_its_body()
    {
        _ = Answer("HTTP/1.1 204 No Content\n\n");
        var request = Http.Post(Address, """{"id":1}""");
        WaitFor(() => request.IsOver);
        Assert.True(request.Succeeded);
        Assert.EndsWith("""{"id":1}""", _received, StringComparison.Ordinal);
    }

    [Fact]
    public void A_server_that_falls_silent_ends_the_request()
    {
        // Of the 500 promised bytes only 11 are sent, so the request can end only by its idle
        // timeout of 0.3.
        _ = Answer("HTTP/1.1 200 OK\nContent-Length: 500\n\nonly a part");
        var request = Http.Get(Address, idleTimeout: 0.3f);
        WaitFor(() => request.ReceivedBytes > 0);
        // The part has arrived and the request is still open, which shows that the silence
        // afterwards ends it.
        Assert.False(request.IsOver);
        WaitFor(() => request.IsOver);
        Assert.False(request.Succeeded);
        Assert.NotNull(request.Error);
    }

    [Fact]
    public void An_answer_that_cannot_be_unpacked_ends_the_request()
    {
        // The length of 11 matches the text, so the transfer itself is complete and only the
        // unpacking fails.
        _ = Answer("HTTP/1.1 200 OK\nContent-Encoding: gzip\nContent-Length: 11\n\nnot packed!");
        var request = Http.Get(Address);
        WaitFor(() => request.IsOver);
        Assert.False(request.Succeeded);
    }

    [Fact]
    public void An_aborted_request_tells_nobody()
    {
        var request = Http.Get(Address);
        request.Completed += _ => Assert.Fail("It was aborted.");
        request.Abort();
        Assert.True(request is { IsOver: true, Succeeded: false });
        // Running on gives a late Completed the chance to show itself.
        _game.Run(0.2);
    }

    [Fact]
    public void This_computer_is_reached_without_the_systems_proxy()
    {
        var before = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9");
        _ = Answer("HTTP/1.1 200 OK\nContent-Length: 2\n\nok");
        var request = Http.Get(Address);
        WaitFor(() => request.IsOver);
        // The default proxy holds for the whole process, so it is put back before the assertion.
        HttpClient.DefaultProxy = before;
        Assert.Equal("ok", request.Text);
    }
}
