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
        var user = UserDataManager.GetInstance();
        if (isMissmatched)
            Notice.Show("ERROR_LOADING_VERSION_NEW", onOk: AppQuit);
        else if (user.GetUserChannel(user.SelectChannel) is not { } character)
            Notice.Show("ERROR_320013_7", onOk: AppQuit);
        else
        {
            Play(character);
            GameStart(character.ChannelId);
            user.Reset();
        }
    }

    static void Play(VoUdChannle character)
    {
        var user = UserDataManager.GetInstance();
        if (character.NickName.Length > 0)
            user.LoginUserNickName = character.NickName;
        if (character.herotype > 0)
            user.SelectHeroType = character.herotype;
        (user.SKey, user.FCode) = (character.sKey, character.fCode);
    }

    public void GameStart(int chid)
    {
        var user = UserDataManager.GetInstance();
        Enter(chid, user.GetUserChannel(user.SelectChannel)?.Idx ?? user.UserChannelIdx);
    }

    /// <summary>Connects to a channel's game server. Game masters may enter one of another version.</summary>
    protected void Enter(int chid, long playerIdx)
    {
        var user = UserDataManager.GetInstance();
        if (GameDataManager.GetInstance().GetChannelInfo(chid) is not { } channel)
        {
            Notice.Show("ERROR_320013_4");
            return;
        }
        if (channel.version != Config.ChannelServerVersion && user.IsGameMaster == 0)
        {
            Notice.Ask("ERROR_APP_VERSION", "UI_OPTION_VERSION");
            return;
        }
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        (Config.GameServerName, Config.GameServerPort) = (channel.Ip, channel.Port);
        (Config.GameZoneName, Config.ChannelKey) = (channel.ZoneName, channel.Channelkey);
        (user.UserChannelIdx, user.UserChannelName) = (playerIdx, channel.ChannelName);
        CloseLogin();
        SmartFoxConnection.getInstance().ConnectGameServer();
    }
}
