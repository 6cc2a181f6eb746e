/*
 * Runs the web login against an HTTP listener on this machine. LogIn queues the listener's
 * answers, starts the login and lets Until run frames until the awaited state is reached.
 * ServeAsync runs beside the test, notes each request with its token header and gives the next
 * queued answer. The listener's address goes into the static ServerAddresses.Current, so Dispose
 * has to put the former one back.
 */
using System.Net;
using System.Text;

namespace Tamberlow.Game.Tests.Net;

public sealed class AWSLambdaLoginTests : GameSession
{
    const string LoggedIn =
        """{"result":1,"review":false,"uid":7,"zandorToken":"previous","isAdmin":true,"lastChid":3,"token":"session"}""";
    const string Channels = """
        {"result":1,
         "U":[{"idx":12,"userid":7,"channelid":3,"nickname":"Livia","herotype":2,"skey":"sk","fcode":""}],
         "C":[{"idx":3,"sortidx":1,"recommend":1,"ip":"127.0.0.1","status":0,"max":9,"count":1,"port":1,"zonename":"z","channelname":"Roma","channelkey":"k","version":1,"ismerge":0}]}
        """;

    readonly HttpListener _service = new();
    readonly Queue<string> _answers = [];
    readonly List<(string Body, string? Token)> _requests = [];
    readonly ServerAddresses _before = ServerAddresses.Current;

    public AWSLambdaLoginTests()
    {
        // The listener needs a definite port. The FakeServer binds port 0 to find a free one and
        // gives it up at the end of the using, before the service starts there.
        using (var free = new FakeServer())
            ServerAddresses.Current = _before with { LoginServer = $"http://127.0.0.1:{free.Port}/prod/login" };
        // HttpListener takes only prefixes that end with a slash.
        _service.Prefixes.Add(ServerAddresses.Current.LoginServer + "/");
        _service.Start();
        // Not awaited, because it serves until Dispose aborts the listener.
        _ = ServeAsync();
        // The login state is static and may still be that of an earlier test.
        AWSLambdaLogin.iLoginState = AWSLambdaLogin.LOGIN_STATE.NOT_LOGGED_IN;
        Tables.ScreenChange = (int)Enums.ScType.Login;
    }

    async Task ServeAsync()
    {
        while (_service.IsListening && await _service.GetContextAsync() is { } call)
        {
            using var body = new StreamReader(call.Request.InputStream);
            // Noted before the answer goes out, so a test that sees the effect of an answer also
            // finds its request.
            _requests.Add((await body.ReadToEndAsync(), call.Request.Headers["token"]));
            // One answer for each request: with an empty queue Dequeue throws and the serving
            // ends.
            call.Response.Close(Encoding.UTF8.GetBytes(_answers.Dequeue()), willBlock: false);
        }
    }

    public override void Dispose()
    {
        ServerAddresses.Current = _before;
        _service.Abort();
        base.Dispose();
    }

    async Task LogIn(Func<bool> done, params string[] answers)
    {
        // The answers must wait before the login starts, as the first request may come at once.
        foreach (var answer in answers)
            _answers.Enqueue(answer);
        AWSLambdaLogin.Instance.Login("gb", "credential");
        await Until(done);
    }

    [Fact]
    public async Task A_login_brings_the_channels_and_the_start_panel()
    {
        await LogIn(() => Tables.ScreenChange == (int)Enums.ScType.StartPanel, LoggedIn, Channels);

        Assert.Equal((7, 1, 12L, "sk"), (User.LoginUserIdx, User.IsGameMaster, User.GetUserChannel(3)!.Idx, User.GetUserChannel(3)!.sKey));
        Assert.Equal(("Roma", 1), (Tables.GetChannelInfo(3)!.ChannelName, Tables.GetChannelInfo(3)!.recommended));
        Assert.StartsWith("""{"game":1,"cmd":1,"payload":{"gb_id":"gb","osType":"","D":false,"devId":""", _requests[0].Body);
        // The second request bears the "session" token of the first answer, not its zandorToken.
        Assert.Equal(("""{"game":1,"cmd":2,"payload":{"uid":7}}""", "session"), _requests[1]);
    }

    [Theory]
    [InlineData("""{"result":8}""")]
    [InlineData("""{"result":5}""")]
    [InlineData("""{"result":12}""")]
    [InlineData("""{"result":1,"surprise":true}""")]
    [InlineData("gateway error")]
    public async Task Everything_else_is_told_once_and_can_be_tried_again(string answer)
    {
        // An answer with result 1 but without the user's data ends here too, like one that is no
        // JSON.
        await LogIn(() => Popups.Count > 0 && AWSLambdaLogin.iLoginState == AWSLambdaLogin.LOGIN_STATE.LOGIN_ERROR, answer);
        Assert.Single(Popups);
        await LogIn(() => AWSLambdaLogin.iLoginState == AWSLambdaLogin.LOGIN_STATE.LOGGED_IN, LoggedIn, Channels);
    }
}
