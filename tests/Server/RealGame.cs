namespace Tamberlow.Server.Tests;

/// <summary>The game itself, without a window, connected to the server.</summary>
sealed class RealGame : IDisposable
{
    readonly Action<string> _builder = Scene.Builder;

    static SmartFoxConnection Connection => SmartFoxConnection.getInstance();

    public SMSendManager Send { get; } = SMSendManager.GetInstance();

    /// <summary>Errors that the player was shown.</summary>
    public List<string> Errors { get; } = [];

    RealGame()
    {
        Scene.Builder = _ => { }; // there are no scenes here: that would be told as the last error
        PopupEventDispatcher.GetInstance().OpenErrorPopupEvent.Add(Remember);
    }

    public static async Task<RealGame> JoinAsync(ServerAddresses server, string name)
    {
        await using var signIn = new BareGame(server, name);
        Assert.Equal(1, await signIn.SignInAsync());
        Assert.Equal(1, await signIn.CreateAsync(name));
        Config.GameServerName = (string)signIn.Channel["Ip"]!;
        Config.GameServerPort = (int)signIn.Channel["Port"]!;
        Config.GameZoneName = (string)signIn.Channel["ZoneName"]!;
        Config.ChannelKey = (string)signIn.Channel["Channelkey"]!;
        User.Reset();
        User.UserLoginId = name;
        User.SKey = (string)signIn.Character["sKey"]!;
        User.LoginUserNickName = name;
        User.UserChannelIdx = (long)signIn.Player;

        var game = new RealGame();
        Connection.ConnectGameServer();
        await game.UntilAsync(() => User.Player.GetOwnerPlayerID() == signIn.Player);
        return game;
    }

    /// <summary>Lets the game run until something has happened.</summary>
    public async Task UntilAsync(Func<bool> happened)
    {
        for (var patience = 0; patience < 500 && !happened() && Errors.Count == 0; patience++)
        {
            await Task.Delay(10);
            Loop.Advance(Loop.FixedStep);
        }
        Assert.Empty(Errors);
        Assert.True(happened());
    }

    void Remember(string key, int type, string text, string title, OnClickOK? ok) => Errors.Add($"{key} {TestServer.LastError}");

    public void Dispose()
    {
        PopupEventDispatcher.GetInstance().OpenErrorPopupEvent.Remove(Remember);
        Connection.CloseClient();
        Scene.Builder = _builder;
    }
}
