namespace Tamberlow.Net;

/// <summary>The one connection to the game server: what the game asks leaves here, what the server says arrives here.</summary>
public sealed class SmartFoxConnection : Component
{
    const double PingPause = 60;

    static SmartFoxConnection? mInstance;

    public static GameClient? smartFox { get; private set; }

    /// <summary>Real time at which something was last sent; negative right after the zone login.</summary>
    public double PingDelay { get; private set; } = -1;

    public bool isLoggedIn { get; set; }

    public static bool IsInitialized => smartFox is not null;
    public static bool IsConnected => smartFox is { IsConnected: true };

    public static SmartFoxConnection getInstance() =>
        mInstance ??= new SceneObject(nameof(SmartFoxConnection)) { SurvivesScenes = true }.Add<SmartFoxConnection>();

    /// <summary>Sends a command while the loading overlay waits for its answer. Without a login nothing happens.</summary>
    public void RequestMessage(string protocol, NetObject data) => Request(protocol, data, overlay: true);

    public void RequestMessageWithoutLoading(string protocol, NetObject data) => Request(protocol, data, overlay: false);

    void Request(string protocol, NetObject data, bool overlay)
    {
        if (!IsConnected || !isLoggedIn)
            return;
        if (overlay)
            NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        Log.Info($"{(overlay ? nameof(RequestMessage) : nameof(RequestMessageWithoutLoading))} : Cmd = {protocol}");
        PingDelay = Clock.RealNow;
        smartFox!.Send(protocol, data);
    }

    protected override void OnFrame()
    {
        if (PingDelay > 0 && Clock.RealNow - PingDelay > PingPause)
            RequestMessageWithoutLoading("Player.PING", []);
    }

    protected override void OnFixedStep() => smartFox?.ProcessEvents();
}
