/*
 * Handles the login zone's replies by name. OnExtResponse closes the loading overlay, shows an
 * error text if there is one, and otherwise passes the body to the handler in Commands. After
 * login the replies form a chain: TakeNotices asks for the channels, and TakeChannels fills the
 * tables and normally opens the start panel. A successful channel selection or new character is
 * recorded in User and goes on to JoinGameServer, while TakeChannelChange goes straight to Enter.
 */
namespace Tamberlow.Net;

// What the login zone answers.
public sealed partial class SmartFoxConnection_Login
{
    const int Success = 1;

    Replies Commands => new()
    {
        ["CH_NOTICE_LIST"] = TakeNotices,
        ["CH_INFO_LIST"] = TakeChannels,
        ["ChkNickResult"] = data => EventListenerNickValidation.Listeners?.Invoke(data.GetInt("result")),
        ["CHSelectResult"] = TakeSelection,
        ["CNickResult"] = TakeNewCharacter,
        ["CChResult"] = TakeChannelChange,
    };

    /// <summary>
    /// The overlay is closed before the handler runs, because a handler such as TakeNotices opens
    /// it again through Send. A body with emsg does not reach its handler, and a reply whose name
    /// is not in Commands is ignored.
    /// </summary>
    void OnExtResponse(NetMessage reply)
    {
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        if (reply.Body.Has("emsg"))
            Notice.ShowText(reply.Body.GetText("emsg"));
        else if (Commands.TryGetValue(reply.Name, out var handle))
            handle(reply.Body);
    }

    void TakeNotices(NetObject data)
    {
        // Without noti the earlier notices stay; the channel request goes out either way.
        if (data.Has("noti"))
            NotiArray = data.GetTexts("noti");
        Send(NetMessage.Command("ChannelSelect.CH_INFO", new()
        {
            { "uid", User.LoginUserIdx }, { "os", (byte)1 }, { "v", Config.ChannelServerVersion },
            { "T", Config.IsReviewServer },
        }));
    }

    void TakeChannels(NetObject data)
    {
        Config.MergeDestinationChannel = data.GetInt("MergeDestinationChannel");
        Tables.ChannelInfo = [.. data.GetArray("C").Objects.Select(ConvertChannel)];
        User.UserChannel = [.. data.GetArray("U").Objects.Select(ConvertCharacter)];
        // A reconnect leaves the player on the current screen unless that is the login screen. The
        // retry count is cleared here and not at login, so a connection that drops before the
        // channel list arrives still uses up a try.
        if (!isReconnecting || Tables.ScreenChange == (int)ScType.Login)
            GoStartPannel();
        isReconnecting = false;
        reconnectTry = 0;
    }

    static VoGdChannelInfo ConvertChannel(NetObject data) => new()
    {
        Idx = data.GetInt("idx"), sortIdx = data.GetInt("sortidx"), recommended = data.GetInt("recommend"), Ip = data.GetText("ip"),
        Status = data.GetInt("status"), Max = data.GetInt("max"), Count = data.GetInt("count"), Port = data.GetInt("port"),
        ZoneName = data.GetText("zonename"), ChannelName = data.GetText("channelname"), Channelkey = data.GetText("channelkey"),
        version = data.GetInt("version"), ismerge = data.GetInt("ismerge"),
    };

    static VoUdChannle ConvertCharacter(NetObject data) => new()
    {
        Idx = data.GetLong("idx"), userid = data.GetInt("userid"), ChannelId = data.GetInt("channelid"),
        NickName = data.GetText("nickname"), herotype = data.GetInt("herotype"), sKey = data.GetText("skey"), fCode = data.GetText("fcode"),
    };

    void TakeSelection(NetObject data)
    {
        const int Full = 2, NoCharacter = 3;
        switch (data.GetInt("result"))
        {
            case Success:
                User.SelectChannel = data.GetInt("chidx");
                User.SKey = data.GetText("sk");
                User.FCode = data.GetText("fc");
                JoinGameServer();
                break;
            case Full:
                Notice.Show("ERROR_320013_6");
                break;
            case NoCharacter:
                // No keys are stored and no server is joined yet; the player goes to the nickname
                // screen first.
                User.SelectChannel = data.GetInt("chidx");
                Tables.ScreenChange = (int)ScType.CreateNick;
                break;
        }
    }

    void TakeNewCharacter(NetObject data)
    {
        const int NameTaken = 2;
        switch (data.GetInt("result"))
        {
            case Success:
                var character = new VoUdChannle
                {
                    ChannelId = data.GetInt("chidx"), Idx = data.GetLong("idx"), sKey = data.GetText("sk"), fCode = data.GetText("fc"),
                };
                // The character must be in User, and its channel selected, before JoinGameServer:
                // OnServerVersionCheck looks it up by SelectChannel and offers only to quit if it
                // finds none.
                User.AddUserChanner(character);
                User.SelectChannel = character.ChannelId;
                User.SKey = character.sKey;
                User.FCode = character.fCode;
                JoinGameServer();
                break;
            case NameTaken:
                User.LoginUserNickName = "";
                EventListenerNickValidation.Listeners?.Invoke(NameTaken);
                Notice.Show("ERROR_320013_2");
                break;
        }
    }

    /// <summary>The character moves to the channel into which its own was merged, and logs in there with its old key.</summary>
    void TakeChannelChange(NetObject data)
    {
        const int Refused = 2;
        switch (data.GetInt("result"))
        {
            case Success:
                Config.IsMergeChannel = true;
                // Takes the key of the last listed character on the source channel, or keeps the
                // key already in User if there is none. An empty key stops the move before Enter.
                User.SKey = User.UserChannel?.FindLast(character => character.ChannelId == Config.MergeSourceChannel)?.sKey ?? User.SKey;
                User.SelectChannel = Config.MergeSourceChannel;
                if (User.SKey.Length > 0)
                    Enter(Config.MergeDestinationChannel, data.GetLong("opid"));
                break;
            case Refused:
                Notice.ShowText(L10N.GetLang("Serverchange_lb6") + "_2");
                break;
        }
    }
}
