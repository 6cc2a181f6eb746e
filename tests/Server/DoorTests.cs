/*
 * Knocks at the web port and the game port of a server on this computer, with and without the
 * shared secret, and checks who is let in and what is heard. KnockAsync sends bare bytes without a
 * greeting, while BareGame and SharedSecret.GreetAsync speak as a real game does. Several tests
 * hold crowds of connections open while a player joins, and others start a second server, restart
 * the first with a changed environment or put a listener in its place. The main server and its
 * players are shared by all tests of the class.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tamberlow.Server.Tests;

/// <summary>Other users of the same computer can reach the server's ports, and that is all.</summary>
public sealed class DoorTests(TestServer test) : IClassFixture<TestServer>
{
    int WebPort => new Uri(test.Server.Addresses.LoginServer).Port;

    /// <summary>
    /// The caller owns the connection and has to dispose of it. If nobody listens at the port,
    /// ConnectAsync throws a SocketException, which one test below relies on.
    /// </summary>
    static async Task<TcpClient> KnockAsync(int port, string words)
    {
        var stranger = new TcpClient();
        await stranger.ConnectAsync(IPAddress.Loopback, port);
        await stranger.GetStream().WriteAsync(Encoding.ASCII.GetBytes(words));
        return stranger;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Who_does_not_know_the_secret_learns_nothing_and_keeps_nobody_out(bool isWeb)
    {
        var port = isWeb ? WebPort : test.Server.Addresses.GamePort;
        // These 200 connections stay open with an unfinished request while the player joins, so a
        // server that waited for them in turn would keep him out.
        var strangers = await Task.WhenAll(Enumerable.Range(0, 200).Select(_ => KnockAsync(port, "GET")));
        await using var game = await test.JoinAsync(isWeb ? "Sabra" : "Sabro");

        // This request is complete, and its path is the one that lists the cities by name. If it
        // were answered, the player who has just joined would be in it.
        using var stranger = await KnockAsync(port, $"GET /cities HTTP/1.1\r\nHost: 127.0.0.1:{port}\r\n\r\n{new string(' ', 100)}");
        using var answer = new MemoryStream();
        try
        {
            // The end of the stream and a broken connection both count as a refusal. A server that
            // keeps silent and holds on fails the test after ten seconds.
            await stranger.GetStream().CopyToAsync(answer).WaitAsync(TimeSpan.FromSeconds(10));
        }
        catch (IOException)
        {
            // The door was closed in the face.
        }
        // "Sabr" is the common part of both names, so either case would find its player. Latin1
        // turns each byte into one character and loses none.
        Assert.DoesNotContain("Sabr", Encoding.Latin1.GetString(answer.ToArray()), StringComparison.Ordinal);
        Assert.InRange(answer.Length, 0, 64);
        Array.ForEach(strangers, knocking => knocking.Dispose());
    }

    [Fact]
    public async Task A_crowd_that_knows_the_secret_keeps_nobody_out_and_sends_nobody_away()
    {
        await using var player = await test.JoinAsync("Prima");
        var crowd = Enumerable.Range(0, 1010).Select(_ => new TcpClient()).ToList();
        // They connect twenty at a time, not all 1010 at once. Each one greets with the secret but
        // never signs in, and stays connected until the end.
        foreach (var idlers in crowd.Chunk(20))
            await Task.WhenAll(idlers.Select(async idler =>
            {
                await idler.ConnectAsync(IPAddress.Loopback, test.Server.Addresses.GamePort);
                await SharedSecret.GreetAsync("127.0.0.1", test.Server.Addresses.GamePort, idler.GetStream(), default);
            }));
        await using var late = await test.JoinAsync("Ultima");
        // The player who came before the crowd must still be connected, as well as the one who
        // came after it.
        await player.AskAsync("PLAYER_HOME", "Player.HOME");
        crowd.ForEach(idler => idler.Dispose());
    }

    [Fact]
    public async Task A_server_from_whose_place_the_game_was_moved_lets_nobody_in()
    {
        var packs = Directory.CreateTempSubdirectory("tamberlow-packs-");
        // The folder has to exist while the server starts and is deleted only then, so that the
        // server finds it gone while running. Its world has a folder of its own, apart from that
        // of the shared server.
        await using var server = await GameServer.StartAsync(new(Path.Combine(test.Folder, "another"), GameContent.Tables, packs.FullName));
        packs.Delete();
        SharedSecret.Learn(server.Addresses);
        // Only the status matters, so the call returns with the headers and does not wait for a
        // body.
        using var answer = await BareGame.Http.GetAsync($"{server.Addresses.AssetServer}/stay", HttpCompletionOption.ResponseHeadersRead);
        Assert.Equal(HttpStatusCode.ServiceUnavailable, answer.StatusCode);
    }

    [Fact]
    public async Task Who_has_taken_the_port_of_a_dead_server_hears_no_key()
    {
        using var thief = new TcpListener(IPAddress.Loopback, 0);
        thief.Start();
        var port = ((IPEndPoint)thief.LocalEndpoint).Port;
        var address = $"http://127.0.0.1:{port}/prod/login";
        // The listener has to run beside the sign-in, which waits for its answer. It reads the
        // first words, sends 64 bytes back and then reads whatever the game says next, until the
        // game closes the connection.
        var listening = Task.Run(async () =>
        {
            using var heard = await thief.AcceptTcpClientAsync();
            var words = new byte[10_000];
            var length = await heard.GetStream().ReadAsync(words);
            await heard.GetStream().WriteAsync(new byte[64]);
            return Encoding.Latin1.GetString(words, 0, length + await heard.GetStream().ReadAsync(words.AsMemory(length)));
        });
        // Only the login address is exchanged. The game has to give up before it sends the key, so
        // no part of "correct horse" may be among the words heard.
        var game = new BareGame(test.Server.Addresses with { LoginServer = address }, "Livia", "correct horse");
        await Assert.ThrowsAsync<HttpRequestException>(game.SignInAsync);
        Assert.DoesNotContain("horse", await listening, StringComparison.Ordinal);
    }

    [Fact]
    public async Task No_variable_of_the_environment_opens_a_door_without_a_lock()
    {
        // In ASP.NET Core two underscores stand for a colon, so this sets
        // Kestrel:Endpoints:Other:Url, which would open one more port.
        const string Variable = "Kestrel__Endpoints__Other__Url";
        // Port 0 lets the system choose a free one. The listener is stopped again so that the
        // server could take it.
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        var port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Stop();
        Environment.SetEnvironmentVariable(Variable, $"http://127.0.0.1:{port}");
        await test.RestartAsync();
        // The variable belongs to the whole process, so it is removed as soon as the server has
        // read its settings, before others start.
        Environment.SetEnvironmentVariable(Variable, null);
        await Assert.ThrowsAsync<SocketException>(() => KnockAsync(port, "GET"));
    }

    [Theory]
    [InlineData("Host", "evil.example")]
    [InlineData("Origin", "https://evil.example")]
    public async Task No_page_of_a_browser_speaks_to_the_server(string header, string value)
    {
        await using var game = new BareGame(test.Server.Addresses, "Nobody");
        using var request = new HttpRequestMessage(HttpMethod.Get, $"{test.Server.Addresses.AssetServer}/cities");
        // The request goes to the right address, and only this header makes it look like one from
        // a foreign page.
        request.Headers.Add(header, value);
        using var answer = await BareGame.Http.SendAsync(request);
        Assert.Equal(HttpStatusCode.Forbidden, answer.StatusCode);
    }

    [Fact]
    public async Task Whoever_has_lost_the_key_gets_a_new_one_and_the_old_one_still_opens()
    {
        await using var game = await test.JoinAsync("Verina");
        var cities = Json.Read<List<LocalCity>>(await BareGame.Http.GetStringAsync($"{test.Server.Addresses.AssetServer}/cities"))!;
        var city = cities.Single(city => city.Name == "Verina");
        Assert.True(city.IsPlayed);

        // The body is the new key, and the answer is the name of the account to sign in with.
        using var opened = await BareGame.Http.PostAsync($"{test.Server.Addresses.AssetServer}/cities/{city.Player}", new StringContent("a new key"));
        var account = await opened.Content.ReadAsStringAsync();
        foreach (var key in (string[])["a new key", "a secret"])
        {
            await using var again = new BareGame(test.Server.Addresses, account, key);
            Assert.Equal(1, await again.SignInAsync());
            // The number shows that either key leads to the same city and not to a new one.
            Assert.Equal(city.Player, again.Player);
        }
        Assert.Equal(10, await new BareGame(test.Server.Addresses, account, "guessed").SignInAsync());
        // City 1 belongs to the computer, so there is no account to open and the answer is 404.
        using var computers = await BareGame.Http.PostAsync($"{test.Server.Addresses.AssetServer}/cities/1", new StringContent("a new key"));
        Assert.Equal(HttpStatusCode.NotFound, computers.StatusCode);
    }
}
