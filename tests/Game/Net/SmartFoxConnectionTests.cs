using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;

namespace Tamberlow.Game.Tests.Net;

[Collection(RunningGame.Name)]
public sealed class SmartFoxConnectionTests : IDisposable
{
    readonly FakeServer _server = new();
    readonly SmartFoxConnection _connection = SmartFoxConnection.getInstance();
    readonly List<string> _popups = [];
    int _overlays;

    public SmartFoxConnectionTests()
    {
        (Config.GameServerName, Config.GameServerPort, Config.ChannelKey) = ("localhost", _server.Port, "channel key");
        GameDataManager.GetInstance()._rndTable = new(new(name => name == "erandomtable.csv" ? "Number\n17\n17\n" : null));
        var user = UserDataManager.GetInstance();
        (user.UserLoginId, user.SKey, user.LoginUserNickName, user.UserChannelIdx, user.push_id) = ("me", "", "Livia", 12, "");
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent += Remember;
        NetworkEventDispatcher.GetInstance().LoadingOpenEvent += Count;
    }

    void Remember(int type, string msg, string title, OnClickOK? ok, OnClickCancel? cancel, (int, int)[] resources) =>
        _popups.Add($"{type}{(ok is null ? "" : " ok")}");

    void Count(string? text) => _overlays++;

    public void Dispose()
    {
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent -= Remember;
        NetworkEventDispatcher.GetInstance().LoadingOpenEvent -= Count;
        _connection.CloseClient();
        _server.Dispose();
    }

    static async Task Until(Func<bool> done)
    {
        for (var patience = 0; patience < 500 && !done(); patience++)
        {
            await Task.Delay(10);
            Loop.Advance(Loop.FixedStep);
        }
        Assert.True(done());
    }

    async Task<NetObject> LogInAsync()
    {
        _connection.ConnectGameServer();
        await _server.AcceptAsync();
        var request = _server.ReadAsync(MessageKind.Login);
        await Until(() => request.IsCompleted);
        await _server.Messages.WriteAsync(new(MessageKind.Login, Config.GameZoneName, []));
        return (await request).Body;
    }

    [Fact]
    public async Task The_zone_login_is_followed_by_the_players()
    {
        var zone = (await LogInAsync()).GetObject("data");
        await Until(() => _connection.isLoggedIn);
        var player = await _server.ReadAsync(MessageKind.Command);

        Assert.Equal(("channel key", 17, 12L), (zone.GetText("chkey"), zone.GetInt("sval"), zone.GetLong("opid")));
        Assert.Equal(("Player.LOGIN", 12.0, "d41d8cd98f00b204e9800998ecf8427e", "pid", 0),
            (player.Name, player.Body.GetDouble("PlayerID"), player.Body.GetText("PlayerPW"), player.Body.GetText("pid"), player.Body.GetInt("fu")));
        Assert.False(player.Body.Has("fopid"));
        Assert.Equal(1, _overlays);
    }

    [Theory]
    [InlineData(MessageKind.Goodbye, LossReason.Kick)]
    [InlineData(MessageKind.Goodbye, LossReason.Idle)]
    [InlineData(MessageKind.Command, null)]
    public async Task However_the_connection_ends_the_player_hears_of_it_at_the_login(MessageKind kind, string? reason)
    {
        await LogInAsync();
        await Until(() => _connection.isLoggedIn);
        if (reason is not null)
            await _server.Messages.WriteAsync(new(kind, reason, []));
        _server.HangUp();
        await Until(() => _popups.Count > 0);

        Assert.Equal(["0"], _popups);
        Assert.Equal(("Login", (int)Enums.ScType.Login), (Scene.Name, GameDataManager.GetInstance().ScreenChange));
        _overlays = 0;
        SMSendManager.GetInstance().RequestMarketInfo();
        Assert.Equal(0, _overlays);
    }

    [Fact]
    public async Task A_refused_login_ends_at_the_login()
    {
        _connection.ConnectGameServer();
        await _server.AcceptAsync();
        await _server.Messages.WriteAsync(new(MessageKind.Refused, "", new() { { "message", "wrong key" }, { "code", 1002 } }));
        await Until(() => _popups.Count > 0);

        Assert.False(_connection.isLoggedIn || SmartFoxConnection.IsInitialized);
    }

    [Fact]
    public async Task A_character_without_a_name_cannot_enter()
    {
        UserDataManager.GetInstance().LoginUserNickName = "";
        await LogInAsync();
        await Until(() => _popups.Count > 0);

        Assert.Equal(["0 ok"], _popups);
        Assert.False(_connection.isLoggedIn);
    }
}
