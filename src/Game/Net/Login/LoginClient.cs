/*
 * Takes a player from a chosen channel to its game server. JoinGameServer starts an asset version
 * check whose callback, OnServerVersionCheck, copies the character's values into User and leads
 * through GameStart to Enter. Enter can also be reached directly, without that check; it puts the
 * channel's address into Config and swaps the connections. User.SelectChannel has to be set before
 * JoinGameServer, because the character is looked up by it.
 */
namespace Tamberlow.Net;

/// <summary>The login's last steps, the same on both ways: from the chosen channel to its game server.</summary>
public abstract class LoginClient : Component
{
    /// <summary>Runs before a game server is joined or the program ends.</summary>
    protected virtual void CloseLogin() { }

    public void AppQuit()
    {
        CloseLogin();
        App.Quit();
    }

    public void JoinGameServer()
    {
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        AssetBundleManager.Instance.RecheckServerVersion(OnServerVersionCheck);
    }

    public void OnServerVersionCheck(bool isMissmatched)
    {
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        if (isMissmatched)
            Notice.Show("ERROR_LOADING_VERSION_NEW", onOk: AppQuit);
        else if (User.GetUserChannel(User.SelectChannel) is not { } character)
            Notice.Show("ERROR_320013_7", onOk: AppQuit);
        else
        {
            Play(character);
            GameStart(character.ChannelId);
            User.Reset();
        }
    }

    static void Play(VoUdChannle character)
    {
        // An empty name or a hero type of 0 leaves the value in User as it is. TakeNewCharacter
        // sets neither field on the character it builds.
        if (character.NickName.Length > 0)
            User.LoginUserNickName = character.NickName;
        if (character.herotype > 0)
            User.SelectHeroType = character.herotype;
        User.SKey = character.sKey;
        User.FCode = character.fCode;
    }

    public void GameStart(int chid)
    {
        // The character's own Idx wins; the last UserChannelIdx serves when no character matches
        // the selected channel.
        Enter(chid, User.GetUserChannel(User.SelectChannel)?.Idx ?? User.UserChannelIdx);
    }

    /// <summary>Connects to a channel's game server. Game masters may enter one of another version.</summary>
    protected void Enter(int chid, long playerIdx)
    {
        if (Tables.GetChannelInfo(chid) is not { } channel)
        {
            Notice.Show("ERROR_320013_4");
            return;
        }
        if (channel.version != Config.ChannelServerVersion && User.IsGameMaster == 0)
        {
            Notice.Ask("ERROR_APP_VERSION", "UI_OPTION_VERSION");
            return;
        }
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        // ConnectGameServer takes no arguments, so the target has to be in Config before the call.
        Config.GameServerName = channel.Ip;
        Config.GameServerPort = channel.Port;
        Config.GameZoneName = channel.ZoneName;
        Config.ChannelKey = channel.Channelkey;
        User.UserChannelIdx = playerIdx;
        User.UserChannelName = channel.ChannelName;
        CloseLogin();
        SmartFoxConnection.getInstance().ConnectGameServer();
    }
}
