namespace Tamberlow.Kit;

/// <summary>The first steps of every game that a test plays.</summary>
public static class Beginning
{
    /// <summary>Its answer is the only one that never comes as news. The game sends it by itself, too, after a long silence.</summary>
    public const string Ping = "Player.PING";

    static int _pings;

    /// <summary>What the game has asked since all was answered.</summary>
    static int _requests;

    static Beginning() => Log.Written += (_, line) =>
    {
        _requests += line.StartsWith("RequestMessage", StringComparison.Ordinal) ? 1 : 0;
        if (line == "Cmd = PLAYER_PING")
            _pings--;
        else if (line.EndsWith($"Cmd = {Ping}", StringComparison.Ordinal))
            _pings++;
        else if (line == "RequestMessage : Cmd = Player.LOGIN") // nobody answers what another server was asked
            _pings = 0;
    };

    /// <summary>Starts the program, without a window, at the title.</summary>
    public static Headless Start(TestServer test, ISignInService service)
    {
        test.Announce();
        return Start(service);
    }

    public static Headless Start(ISignInService service)
    {
        GameContent.Open();
        service.Introduce();
        return GameContent.Start("Login", GameContent.Tables);
    }

    /// <summary>The game that starts next signs in here, as if nobody had played before it.</summary>
    public static void Introduce(this ISignInService service)
    {
        GamebaseManager.Service = service;
        GameConfig.GetInstance().GameVersion = Installation.Version;
        GameConfig.GetInstance().InitialLogin = service.LastProvider.Length == 0;
        User.HasAccountLoggedIn = false;
        AWSLambdaLogin.iLoginState = AWSLambdaLogin.LOGIN_STATE.NOT_LOGGED_IN;
    }

    /// <summary>Lets the game find the test's server where it looks for its own.</summary>
    public static void Announce(this TestServer test) => DataFolder.Write($"server/{ServerAddresses.FileName}", Json.Write(test.Server.Addresses));

    /// <summary>Lets the server answer all that the game has asked by now: hundreds of requests after a day that went by in a moment.</summary>
    public static void AwaitAnswers(this Headless game)
    {
        SmartFoxConnection.getInstance().RequestMessage(Ping, []);
        game.Await(() => _pings == 0 || App.IsQuitting || Scene.Name == "Login", realSeconds: 60 + _requests, hurry: 0.3);
        _requests = 0;
    }

    /// <summary>Goes from the title to the choice of a name and a hero.</summary>
    public static void SignIn(this Headless game)
    {
        game.Await(() => game.IsShown("LoginPanel"));
        game.Tap("Guest");
        game.Await(() => game.IsShown("StartPanel"));
        game.Tap("Start");
    }

    /// <summary>Goes from the title to the city of a player who is signed in.</summary>
    public static void EnterCity(this Headless game)
    {
        game.Await(() => game.IsShown("StartPanel"));
        game.Tap("Start");
        game.Await(() => game.IsShown("VMCity"));
    }

    public static void TakeOffice(this Headless game, string name)
    {
        game.Await(() => game.IsShown("CreateNicknamePopup"));
        game.Tap("Hero3");
        game.Tap("Field");
        game.Type(name);
        game.Await(() => game.Find<UILabelButton>("Confirm").Selected);
        game.Tap("Confirm");
        game.Tap("Okbtn");
        game.Await(() => game.IsShown("VMCity"));
    }

    /// <summary>The player knows it all, until the next login.</summary>
    public static void DismissTheGuide(this Headless game)
    {
        User.UserTutorial = [.. Tables.GetAllTutorial().Select(tutorial => tutorial.id)];
        if (game.IsShown("TutorialPopup"))
            game.Find<TutorialPopup>("TutorialPopup").ForceClosePopup();
    }

    /// <summary>Does what the guide asks for, from the first word to the first battle.</summary>
    public static void FollowTheGuide(this Headless game)
    {
        game.Await(() => game.IsShown("TutorialPopup"));
        game.Await(() =>
        {
            game.Settle();
            return game.IsShown("VMBattlePlay");
        });
    }

    /// <summary>Reads and confirms whatever lies in front: the guide's words, rewards, news.</summary>
    public static void Settle(this Headless game)
    {
        for (var quiet = 0; quiet < 30; quiet++)
        {
            game.Run(0.05);
            if (game.Confirm())
                quiet = 0;
        }
    }

    /// <summary>One of these, if there is any.</summary>
    public static bool Confirm(this Headless game)
    {
        game.Await(() => !game.IsShown("VMLoading/Overlay"));
        var next = Array.Find(["TutorialSkipMsgPopup(Clone)/Okbtn", "Message/MessageArea", "Highlight/Target", "ResourceListPopup/Okbtn", "TaxEventRadioBtn1"],
            game.IsShown);
        if (next is not null)
        {
            game.Tap(next);
            game.AwaitAnswers(); // the guide does not wait for long
        }
        else if (game.IsShown("NewFeaturePopup") || game.IsShown("PromotionMsgPopup"))
            game.Back();
        else
            return false;
        return true;
    }

    /// <summary>Watches a battle to its end and goes back to where it began. True for a victory.</summary>
    public static bool EndBattle(this Headless game)
    {
        game.Await(() => game.IsShown("VMBattlePlay"));
        game.AwaitAnswers(); // the battle takes minutes of the game's time, and none of the server's
        game.RunUntil(() => BattleResultPanel.IsOpen, 600); // two equal armies take their time
        game.Settle();
        var isWon = User.ResourceBattleIsWin > 5;
        game.Tap("btnExit");
        game.Settle();
        return isWon;
    }
}
