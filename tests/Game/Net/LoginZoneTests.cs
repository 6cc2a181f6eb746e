/*
 * Takes SmartFoxConnection_Login through the login zone, with the FakeServer giving the zone's
 * replies. ConnectAsync brings the client to the point where its login request has been read and
 * the server may accept or refuse it. After an acceptance the client asks for notices and then for
 * channels, and Answer checks each command before replying. The last test starts later, at the
 * choice of a channel, and follows the client into the game connection.
 */
namespace Tamberlow.Game.Tests.Net;

public sealed class LoginZoneTests : GameSession
{
    /// <summary>
    /// The user's entry in "U" belongs to the channel in "C" through channelid 3 and idx 3, so
    /// GetUserChannel(3) finds the key "sk".
    /// </summary>
    static readonly NetObject Channels = new()
    {
        { "MergeDestinationChannel", -1 },
        { "U", new NetArray([new()
            {
                { "idx", 12L }, { "userid", 7 }, { "channelid", 3 }, { "nickname", "Livia" }, { "herotype", 2 }, { "skey", "sk" }, { "fcode", "" },
            }]) },
        { "C", new NetArray([new()
            {
                { "idx", 3 }, { "sortidx", 1 }, { "recommend", 1 }, { "ip", "localhost" }, { "status", 0 }, { "max", 9 }, { "count", 1 },
                { "port", 1 }, { "zonename", "z" }, { "channelname", "Roma" }, { "channelkey", "k" }, { "version", 1 }, { "ismerge", 0 },
            }]) },
    };

    static SmartFoxConnection_Login Login => SmartFoxConnection_Login.getInstance();

    async Task<NetObject> ConnectAsync()
    {
        Login.SetAdress("localhost", Server.Port, "ZandorLogin");
        // The null for "E" tests that an entry without a value is left out: the data that arrives
        // has a "D" but no "E".
        Login.Login("me", "credential", extraData: [("D", "D"), ("E", null)]);
        await Server.AcceptAsync();
        // The read has to run beside the frames, in which the client gets to send its login.
        var request = Server.ReadAsync(MessageKind.Login);
        await Until(() => request.IsCompleted);
        return (await request).Body.GetObject("data");
    }

    [Fact]
    public async Task The_zone_brings_notices_channels_and_the_start_panel()
    {
        // The text of a NetObject names the kinds of its values, not the values, so this compares
        // keys, order and kinds.
        Assert.Equal("""{"2":"Int","key":"Text","1":"Text","D":"Text","AppVersion":"Int"}""", (await ConnectAsync()).ToString());
        await Server.Messages.WriteAsync(new(MessageKind.Login, "", new() { { "1", 7 }, { "2", "previous" }, { "3", false }, { "4", 3 } }));
        await Answer("ChannelSelect.CH_NOTICE", "CH_NOTICE_LIST", new() { { "noti", new[] { "Ave" } } });
        await Answer("ChannelSelect.CH_INFO", "CH_INFO_LIST", Channels);
        await Until(() => Tables.ScreenChange == (int)Enums.ScType.StartPanel);

        Assert.Equal((7, "sk"), (User.LoginUserIdx, User.GetUserChannel(3)!.sKey));
    }

    /// <summary>
    /// Waits for the client's next command, which must be the given one, and only then replies.
    /// Calls must therefore follow the order in which the client asks.
    /// </summary>
    async Task Answer(string command, string reply, NetObject data)
    {
        var request = Server.ReadAsync(MessageKind.Command);
        await Until(() => request.IsCompleted);
        Assert.Equal(command, (await request).Name);
        await Server.Messages.WriteAsync(NetMessage.Command(reply, data));
    }

    [Fact]
    public async Task A_refusal_that_names_another_address_gets_no_credential_there()
    {
        // Listens at the address that the refusal names, and would notice a client that connects
        // there.
        using var trap = new FakeServer();
        await ConnectAsync();
        await Server.Messages.WriteAsync(new(MessageKind.Refused, "", new() { { "message", $"localhost:{trap.Port} !!!!" }, { "code", 1003 } }));
        await Until(() => Popups.Count > 0);

        Assert.Equal(SmartFoxConnection_Login.LOGIN_STATE.LOGIN_ERROR, SmartFoxConnection_Login.iLoginState);
        // Asked after the popup, when the client has dealt with the refusal. No connection may be
        // waiting at the trap.
        Assert.False(trap.IsWanted);
    }

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(2, 0, false)]
    [InlineData(2, 1, true)]
    public async Task Only_game_masters_enter_a_channel_of_another_version(int version, int isGameMaster, bool enters)
    {
        // Sets by hand what the zone's channel list would have brought, so no login zone is
        // needed.
        User.SelectChannel = 3;
        User.IsGameMaster = isGameMaster;
        User.UserChannel = [new() { ChannelId = 3, Idx = 12, NickName = "Livia", sKey = "sk" }];
        Tables.ChannelInfo = [new() { Idx = 3, Ip = "localhost", Port = Server.Port, version = version }];

        Login.OnServerVersionCheck(false);

        // The connection is created within the call, so its absence can be checked at once.
        // Version 1 lets a player in, version 2 only a game master.
        Assert.Equal(enters, SmartFoxConnection.IsInitialized);
        if (!enters)
            return;
        var accepting = Server.AcceptAsync();
        await Until(() => accepting.IsCompleted);
        var request = Server.ReadAsync(MessageKind.Login);
        await Until(() => request.IsCompleted);
        // The password is the key of the chosen channel, not the empty SKey that GameSession gives
        // the user.
        Assert.Equal("sk", (await request).Body.GetText("password"));
    }
}
