/*
 * Shows the selected channel with the player's name in it and leads on to the game server, the
 * naming of a character or the channel list. OnFirstFrame turns to the channel list when no
 * channel is known; otherwise it fills the labels and wires the buttons. A click runs Start, which
 * checks the channel and the name, then Select, which asks the login server. With login server
 * version 1 the request goes out through SmartFoxConnection_Login; otherwise the answer comes back
 * to OnResult, which relies on sentChidx to know the channel asked for.
 */
namespace Tamberlow.UI;

/// <summary>The last step before the city: the chosen channel, the player's name there, and the way in.</summary>
public sealed class VStartPanel : Component, AWSLambdaLogin.IResultCallback
{
    public UILabelButton StartBtn = null!, ChangeServerBtn = null!;
    public HelperLabelWithIcon CurrentServerName = null!;
    public Label CurrentUserName = null!;

    /// <summary>Stands in place of a name for whoever has none yet.</summary>
    public Label Newcomer = null!;

    /// <summary>The row of the channel is there only where another one could be chosen. Without it the rest fills the plate.</summary>
    public SceneObject Names = null!, Servers = null!;

    /// <summary>The paths of the pictures among which a newcomer chooses next.</summary>
    public string[] FirstHeroes = [];

    const float ButtonAlone = 56, NamesAlone = -84;

    /// <summary>
    /// Channel of the last request sent through AWSLambdaLogin; -1 after one that got no answer.
    /// </summary>
    int sentChidx;

    static VoGdChannelInfo? Channel => Tables.GetChannelInfo(User.SelectChannel);

    public void OnResult(LoginProtocol.CmdType cmdType, LoginProtocol.BaseResponse? response)
    {
        // Closes what Select opened, whatever the result. Results without a case below end here,
        // with the panel still usable.
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        switch (response)
        {
            case null:
                sentChidx = -1;
                AWSLambdaLogin.TellNoAnswer();
                break;
            case LoginProtocol.ChannelSelectResponse { result: LoginProtocol.Result.Success } chosen:
                // The channel and the character's keys are stored before JoinGameServer, which is
                // handed none of them.
                User.SelectChannel = sentChidx;
                if (User.GetUserChannel(sentChidx) is { } character)
                {
                    character.sKey = chosen.sk; // the listed one may have opened another window meanwhile
                    character.fCode = chosen.fc;
                }
                AWSLambdaLogin.Instance.JoinGameServer();
                break;
            // Start has found a name in the local list, yet the server knows no character, so the
            // player goes on to create one.
            case { result: LoginProtocol.Result.NoCharacter }:
                User.SelectChannel = sentChidx;
                Show(ScType.CreateNick);
                break;
            case { result: LoginProtocol.Result.ChannelFull }:
                Notice.Show("ERROR_320013_6");
                break;
        }
    }

    protected override void OnFirstFrame()
    {
        // Leaves before Localize, which needs a channel, and before any button is wired; the
        // loading screen stays open for the change of screen.
        if (Channel is null)
        {
            NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
            Show(ScType.ChannelSelect);
            return;
        }
        if (Tables.ChannelInfo is { Count: 1 })
        {
            Servers.SetActive(false);
            StartBtn.Object.MoveTo(0, ButtonAlone);
            Names.MoveTo(0, NamesAlone);
        }
        // Must come before the test below, since it decides whether Newcomer is active.
        Localize();
        if (Newcomer.Object.ActiveSelf)
            foreach (var picture in FirstHeroes)
                Assets.Prepare(picture);
        this.Hear(NetworkEventDispatcher.GetInstance().ScLanguageChangeEvent, Localize);
        // Channel is looked up at each click, so Start gets the current one, or null and does
        // nothing.
        StartBtn.Object.OnClick(_ => Start(Channel));
        ChangeServerBtn.Object.OnClick(_ => ChangeServer());
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        RegisterPush();
    }

    void Localize()
    {
        L10N.SetLang(Object, true);
        var name = User.GetCharacterName(User.SelectChannel);
        CurrentUserName.Text = Label.Literal(name);
        CurrentUserName.Object.SetActive(name.Length > 0);
        Newcomer.Object.SetActive(name.Length == 0);
        CurrentServerName.Setup(Label.Literal(Channel!.ChannelName), Channel.Status is 1 or 2 or 3 ? "icon_ServerStatus_01" : "");
    }

    static void RegisterPush()
    {
        if (!GameNotificationsManager.Instance.IsEnable)
            return;
        // One setting answers all three consents.
        var wanted = GameConfig.PushEvent;
        GamebaseManager.Service.RegisterPush(wanted, wanted, wanted, GamebaseManager.LogPush);
    }

    void Start(VoGdChannelInfo? channel)
    {
        if (channel is null)
            return;
        // A refusal comes before the question of a name, so nobody is sent to create a character
        // in a channel that would turn him away.
        if (channel.GetRefusal(User.GetCharacterName(channel.Idx).Length > 0) is { } refusal)
            Notice.Show(refusal);
        else if (User.GetCharacterName(channel.Idx).Length == 0)
            Show(ScType.CreateNick);
        else
            Select(channel.Idx);
    }

    void Select(int channel)
    {
        if (Config.LoginServerVersion == 1)
        {
            SmartFoxConnection_Login.getInstance().Send(
                NetMessage.Command("ChannelSelect.CHSelect", new() { { "cidx", channel }, { "loginUidx", User.LoginUserIdx } }));
            return;
        }
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        // Set before sending, because OnResult reads it.
        sentChidx = channel;
        AWSLambdaLogin.Instance.SendRequest<LoginProtocol.ChannelSelectResponse>(new LoginProtocol.ChannelSelectCmd(channel, User.LoginUserIdx), this);
    }

    static void ChangeServer()
    {
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        Show(ScType.ChannelSelect);
    }

    static void Show(ScType screen) => Tables.ScreenChange = (int)screen;
}
