/*
 * Starts a headless game whose configured server is a FakeServer, as the base of test classes. The
 * game moves on when frames run, so tests wait through Until, which runs them, and LogInAsync
 * plays the server's side of a login in the same way. Popups and loading overlays are noted by
 * handlers on the shared dispatchers. Much of this state is static and outlives a test, so Dispose
 * takes the handlers off and puts changed values back.
 */
namespace Tamberlow.Game.Tests.Net;

/// <summary>A running game without a window, and the server that it talks to.</summary>
[Collection(RunningGame.Name)]
public abstract class GameSession : IDisposable
{
    /// <summary>
    /// Read before the constructor's body replaces the builder.
    /// </summary>
    readonly Action<string> _builder = Scene.Builder;

    protected GameSession()
    {
        Config.GameServerName = "localhost";
        Config.GameServerPort = Server.Port;
        Config.ChannelKey = "channel key";
        var user = SmallGame.Start(("erandomtable.csv", "Number\n17\n17\n"));
        Game = new Headless();
        user.UserLoginId = "me";
        user.SKey = "";
        user.LoginUserNickName = "Livia";
        user.UserChannelIdx = 12;
        user.push_id = "";
        Scene.Builder = _ => { };
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(Remember);
        NetworkEventDispatcher.GetInstance().LoadingOpenEvent.Add(Count);
    }

    protected Headless Game { get; }

    /// <summary>
    /// Created before the constructor's body runs, which needs its port.
    /// </summary>
    private protected FakeServer Server { get; } = new();

    protected static SmartFoxConnection Connection => SmartFoxConnection.getInstance();

    /// <summary>The kinds of the message popups shown, with "ok" when their button does something.</summary>
    protected List<string> Popups { get; } = [];

    protected OnClickOK? LastOk { get; private set; }

    protected int Overlays { get; set; }

    void Remember(int type, string msg, string title, OnClickOK? ok, OnClickCancel? cancel, (int, int)[] resources)
    {
        // A popup of type 3 is noted as "3 ok" if its button has an action, otherwise as "3".
        Popups.Add($"{type}{(ok is null ? "" : " ok")}");
        LastOk = ok;
    }

    void Count(string? text) => Overlays++;

    public virtual void Dispose()
    {
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(Remember);
        NetworkEventDispatcher.GetInstance().LoadingOpenEvent.Remove(Count);
        Server.Dispose();
        Game.Dispose();
        Scene.Builder = _builder;
        User.IsGameMaster = 0; // would let later tests into what is closed to players
        GC.SuppressFinalize(this);
    }

    protected async Task Until(Func<bool> done)
    {
        // Waits about five seconds at least before giving up. The condition is asked once more
        // afterwards, so a change in the last frame counts.
        for (var patience = 0; patience < 500 && !done(); patience++)
        {
            await Task.Delay(10);
            Game.RunFrame();
        }
        Assert.True(done());
    }

    /// <summary>Logs in and returns what the zone login said.</summary>
    protected async Task<NetObject> LogInAsync(Func<bool>? done = null)
    {
        Connection.ConnectGameServer();
        await Server.AcceptAsync();
        // Begun but not awaited: awaiting it here would keep Until from running the frames
        // meanwhile.
        var request = Server.ReadAsync(MessageKind.Login);
        await Until(() => request.IsCompleted);
        await Server.Messages.WriteAsync(new(MessageKind.Login, Config.GameZoneName, []));
        await Until(done ?? (() => Connection.isLoggedIn));
        return (await request).Body;
    }
}
