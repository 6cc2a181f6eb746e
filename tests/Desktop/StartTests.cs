/*
 * Plays the way from the title through sign-in, choice of name and hero into the city, with the
 * refusals, lost lines and second windows that can come between. Begin starts a game with a fake
 * sign-in service, and SignIn, ReachTheStartPanel and ReachTheCity carry it to the point where a
 * test takes over. Messages are recognised by their keys through Hears. The server is shared by
 * the tests, so a city founded under a sign-in name is there when that name signs in again; the
 * game, the texts and the computer are made for each test and disposed after it.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>From the title into the city, as players go, and what they meet on the way. Every text reads as its own key.</summary>
public sealed class StartTests : IClassFixture<TestServer>, IDisposable
{
    /// <summary>
    /// Holds the keys that the tests compare with, so a test which expects another message needs
    /// its key here as well.
    /// </summary>
    readonly KeyTexts _texts = new(
        "ERROR_LOGIN_FAILED", "ERROR_LOGIN_MAX_ATTEMPT", "ERROR_LOGIN_BAN", "ERROR_320013_2",
        "ERROR_320013_6", "ERROR_CITY_FOUNDED", "ERR_SERVER_NOTOPEN", "ERR_SERVER_NOTOPEN1",
        "ERROR_APP_VERSION", "ERROR_OUT_OF_LINE", "LOGGED_OUT_FROM_SERVER", "MSG_ERROR_NETWORK_ERROR",
        "MSG_ERROR_SERVICECLOSED", "MSG_ERROR_NEEDUPDATE", "UI_MSG_TESTBUILD",
        "MSG_ERROR_UNREGISTERED_APP", "MSG_ERROR_LOGIN_SERVERERROR", "UI_CREATEID_Message4",
        "UI_CREATEID_Message5", "UI_CREATEID_Message7", "UI_CREATEID_Message8");

    readonly OwnComputer _computer = new();
    readonly TestServer _test;
    Headless _game = null!;

    public StartTests(TestServer test) => _test = test;

    /// <summary>
    /// The game goes first, as it was begun last and runs on top of the other two. It must have
    /// been begun, since _game is null before that.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        _texts.Dispose();
        _computer.Dispose();
    }

    /// <summary>
    /// Overwrites _game without ending the one before, so a test that starts a second game disposes
    /// the first itself.
    /// </summary>
    void Begin(FakeSignIn service) => _game = Beginning.Start(_test, service);

    /// <summary>Goes to the choice of a name and a hero, or, for whoever has a city, into it.</summary>
    void SignIn(string player)
    {
        Begin(new(player));
        _game.SignIn();
    }

    void ReachTheCity(string player)
    {
        SignIn(player);
        _game.TakeOffice(player);
    }

    /// <summary>
    /// Stops before Start is pressed, unlike SignIn, so that a test can change channels or the
    /// server first.
    /// </summary>
    void ReachTheStartPanel(string player)
    {
        Begin(new(player));
        _game.Await(() => _game.IsShown("LoginPanel"));
        _game.Tap("Guest");
        _game.Await(() => _game.IsShown("StartPanel"));
    }

    /// <summary>There is a button for it where there are several servers.</summary>
    void ChooseAnother()
    {
        Assert.False(_game.IsShown("Change"));
        Tables.ScreenChange = (int)Enums.ScType.ChannelSelect;
        _game.Await(() => _game.IsShown("ServerSelectPopup"));
    }

    /// <summary>
    /// Waits for the popup and taps the field, so that the typing lands there. It does not confirm:
    /// the tests go on with Enter, with the button or by waiting for the check.
    /// </summary>
    void Write(string name)
    {
        _game.Await(() => _game.IsShown("CreateNicknamePopup"));
        _game.Tap("Field");
        _game.Type(name);
    }

    /// <summary>
    /// Gives the message a moment to be filled after it appears, and compares its first line alone,
    /// so a text that goes on below its key still matches.
    /// </summary>
    void Hears(string key)
    {
        _game.Await(() => _game.IsShown("VMMsgPopup"));
        _game.Run(seconds: 0.1);
        Assert.Equal(key, _game.TextOf("VMMsgPopup/Contents/TextArea").Split('\n')[0]);
    }

    [Fact]
    public void A_new_player_founds_a_city_and_is_one_click_from_it_ever_after()
    {
        ReachTheCity("Marcia");
        Assert.Equal(("Marcia", 400), (User.Player.GetNickName(), User.Hero.GetAllHero()[0].EHeroID));
        _game.Dispose();

        // With the last provider known the game reaches the start panel by itself; there is no tap
        // on Guest here.
        Begin(new("Marcia") { LastProvider = "guest" });
        _game.Await(() => _game.IsShown("StartPanel"));
        Assert.Equal("Marcia", _game.TextOf("Player"));
        var listed = User.UserChannel![0];
        // The key must still have been there to take, or EnterCity would not be tried with a key
        // that is already used up.
        Assert.True(_test.Server.Keys.Take(listed.Idx, listed.sKey)); // as a second window of the same player does
        _game.EnterCity();
    }

    /// <summary>
    /// The fake service fails with the given errors in turn. After 101 and 110 a further try
    /// follows without a word, while three times 101 ends in ERROR_LOGIN_MAX_ATTEMPT; 5 and 7 are
    /// explained after the first try.
    /// </summary>
    [Theory]
    [InlineData("", 2, 101, 110)]
    [InlineData("", 1, 3001)]
    [InlineData("ERROR_LOGIN_FAILED", 1, 5)]
    [InlineData("ERROR_LOGIN_BAN", 1, 7)]
    [InlineData("ERROR_LOGIN_MAX_ATTEMPT", 3, 101, 101, 101)]
    public void A_failed_sign_in_is_tried_again_or_explained(string message, int signIns, params int[] errors)
    {
        var service = new FakeSignIn("Nobody", errors);
        Begin(service);
        _game.Await(() => _game.IsShown("LoginPanel"));
        _game.Tap("Guest");
        _game.Run(seconds: 3);
        if (message.Length > 0)
        {
            _game.Run(seconds: 2);
            Hears(message);
        }
        else
            Assert.False(_game.IsShown("VMMsgPopup"));
        // One try more than stated is allowed, as another may fall into the seconds waited: for 2,
        // both 2 and 3 pass.
        Assert.InRange(service.SignIns.Count, signIns, signIns + 1);
    }

    /// <summary>
    /// The launch carries a status and an error, and either can close the game: four cases have a
    /// status with error 0, the last has it the other way round.
    /// </summary>
    [Theory]
    [InlineData(203, 0, "UI_MSG_TESTBUILD")]
    [InlineData(300, 0, "MSG_ERROR_NEEDUPDATE")]
    [InlineData(302, 0, "MSG_ERROR_SERVICECLOSED")]
    [InlineData(500, 0, "MSG_ERROR_LOGIN_SERVERERROR")]
    [InlineData(0, 2003, "MSG_ERROR_UNREGISTERED_APP")]
    public void A_closed_service_says_why_and_the_game_ends(int status, int error, string message)
    {
        Begin(new("Nobody") { Launch = new(status, error) });
        Hears(message);
        _game.Tap("Okbtn");
        // The game does not end within the tap itself; it gets 0.6 seconds before it is asked
        // whether it is quitting.
        _game.Run(seconds: 0.6);
        Assert.True(App.IsQuitting);
    }

    /// <summary>
    /// One letter is too short and 17 are too long, with the same message for both. In the last
    /// case neither the blanks nor the mixed case hide the word.
    /// </summary>
    [Theory]
    [InlineData("", "UI_CREATEID_Message4")]
    [InlineData("A", "UI_CREATEID_Message5")]
    [InlineData("Abcdefghijklmnopq", "UI_CREATEID_Message5")]
    [InlineData("O'Brien", "UI_CREATEID_Message8")]
    [InlineData("f U c K er", "UI_CREATEID_Message7")]
    public void A_name_that_cannot_be_is_refused_where_it_is_written(string name, string reason)
    {
        SignIn("Newcomer");
        Write(name);
        _game.PressKey(Key.Enter);
        Assert.Equal(reason, _game.TextOf("Error"));
        Assert.False(_game.Find<UI.UILabelButton>("Confirm").Selected);
        // Typing has to replace the refused name: the field must read Orsin alone, not the old
        // name with Orsin behind it.
        _game.Type("Orsin"); // another one, without a click
        Assert.Equal("Orsin", _game.Find<UI.VCreateNick>("CreateNicknamePopup(Clone)")._inputUsername.Text);
    }

    [Fact]
    public void Whoever_presses_before_the_name_is_checked_goes_on_all_the_same()
    {
        SignIn("Newcomer");
        Write("");
        _game.Tap("Confirm");
        Assert.Equal("UI_CREATEID_Message4", _game.TextOf("Error"));
        _game.Type("Velia");
        // Confirm is tapped straight after typing, without waiting until it is selected as the
        // other tests do. The press must not be lost, and the question about founding still has to
        // come.
        _game.Tap("Confirm");
        _game.Await(() => _game.IsShown("VMMsgPopup"));
        _game.Tap("Okbtn");
        _game.Await(() => _game.IsShown("VMCity"));
    }

    [Fact]
    public void What_is_left_of_a_name_that_was_too_long_can_be_taken()
    {
        SignIn("Newcomer");
        Write("Abcdefghijklmnopq");
        _game.Run(1);
        Assert.Equal("UI_CREATEID_Message5", _game.TextOf("Error"));
        // Of the 17 letters the field keeps the first 16. These are checked like a typed name,
        // which selects the button and clears the error.
        _game.Await(() => _game.Find<UI.UILabelButton>("Confirm").Selected);
        Assert.Equal(("Abcdefghijklmnop", ""), (User.LoginUserNickName, _game.TextOf("Error")));
    }

    [Fact]
    public void A_name_that_somebody_has_is_refused()
    {
        // Founds a city whose name is also Orsin, so that the second player meets a name that is
        // taken.
        ReachTheCity("Orsin");
        _game.Dispose();
        SignIn("Another");
        Write("Orsin");
        _game.PressKey(Key.Enter);
        Hears("ERROR_320013_2");
    }

    [Fact]
    public async Task A_late_answer_about_a_name_says_nothing_of_the_next_one()
    {
        // Makes Lento a taken name, so that the answer held back below is a refusal.
        await BareGame.SignUpAsync(_test.Server.Addresses, "Lento");
        SignIn("Hasty");
        Write("Lento");
        using (_test.Hold())
        {
            // The second lets the question about Lento go out before the name grows to Lentone.
            // The refusal then arrives when another name stands in the field, and must not be
            // applied to it.
            _game.Run(seconds: 1);
            _game.Type("ne");
            _game.Run(seconds: 1);
        }
        _game.Await(() => _game.Find<UI.UILabelButton>("Confirm").Selected);
        Assert.Equal("Lentone", User.LoginUserNickName);

        _game.Type("s");
        using (_test.Hold())
        {
            // The name is confirmed and given up while the server is held, so the answer comes
            // when the popup is already left.
            _game.PressKey(Key.Enter);
            _game.Back();
        }
        _game.Await(() => _game.IsShown("StartPanel"));
        _game.Tap("Start");
        Write("山田\u3000花子"); // with the blank of a Japanese keyboard
        _game.Await(() => _game.Find<UI.UILabelButton>("Confirm").Selected);
        // The wide blank has become a plain one in the name that is kept.
        Assert.Equal("山田 花子", User.LoginUserNickName);
        Assert.False(_game.IsShown("VMMsgPopup")); // whether to found a city with the name that was given up
    }

    [Fact]
    public async Task Whoever_founds_a_city_in_two_windows_enters_the_first_one()
    {
        SignIn("Gemella");
        Write("Gemina");
        _game.Await(() => _game.Find<UI.UILabelButton>("Confirm").Selected);
        // The same player founds a city elsewhere after the name was checked here and before it is
        // confirmed. Earlier, this window would have found the city at sign-in; later, it would
        // have founded its own.
        await BareGame.SignUpAsync(_test.Server.Addresses, "Gemella");
        _game.Tap("Confirm");
        _game.Tap("Okbtn");
        Hears("ERROR_CITY_FOUNDED");
        // The title is reached while the message is still open, and Ok then leaves the player
        // there, free to enter the city that exists.
        _game.Await(() => _game.IsShown("StartPanel"));
        _game.Tap("Okbtn");
        _game.EnterCity();
    }

    [Fact]
    public void Whoever_thinks_again_about_the_hero_keeps_the_name()
    {
        SignIn("Doubter");
        Write("Doubter");
        _game.Await(() => _game.Find<UI.UILabelButton>("Confirm").Selected);
        _game.Tap("Confirm");
        _game.Tap("CancelBtn");
        // After the hero is declined the button is selected again without any typing, so the name
        // is still held as good.
        _game.Await(() => _game.Find<UI.UILabelButton>("Confirm").Selected);
        Assert.Equal("Doubter", User.LoginUserNickName);
    }

    [Fact]
    public void Without_a_choice_the_channel_of_the_first_city_is_taken()
    {
        ReachTheStartPanel("Settler");
        // Channel 3 has both the lower Idx and the lower sortIdx, but the first city in the
        // player's list is in channel 4. The expected 4 shows that the list of cities decides.
        Tables.ChannelInfo = [new() { Idx = 3, sortIdx = 2 }, new() { Idx = 4, sortIdx = 5 }];
        User.UserChannel = [new() { ChannelId = 4, NickName = "Settler" }, new() { ChannelId = 3, NickName = "Settler" }];
        User.SelectChannel = 0;
        ChooseAnother();
        _game.Run(seconds: 0.1);
        _game.Tap("Confirm");
        Assert.Equal(4, User.SelectChannel);
    }

    [Fact]
    public void Whoever_signs_out_stands_before_the_ways_to_sign_in()
    {
        ReachTheStartPanel("Passer-by");
        _game.Tap(_game.Find("Logout").FindBelow("Button")!);
        _game.Await(() => _game.IsShown("LoginPanel"));
        _game.Tap("Guest");
        _game.Await(() => _game.IsShown("StartPanel"));
    }

    [Theory]
    [InlineData(1, "ERR_SERVER_NOTOPEN")]
    [InlineData(3, "ERR_SERVER_NOTOPEN1")]
    public void A_closed_channel_lets_nobody_in(int status, string message)
    {
        ReachTheStartPanel("Late");
        // The status is changed in the game's own tables once the start panel is there, so it is
        // in force when Start is pressed.
        Tables.ChannelInfo![0].Status = status;
        _game.Tap("Start");
        Hears(message);
        _game.Tap("Okbtn");
        ChooseAnother();
        // Closing the choice without choosing has to lead back to the start panel.
        _game.Tap("btnClose");
        Assert.True(_game.IsShown("StartPanel"));
    }

    [Fact]
    public void A_full_channel_and_an_old_version_are_explained()
    {
        ReachTheCity("Timon");
        _game.Dispose();
        ReachTheStartPanel("Timon");
        // A full channel is played by handing the answer straight to the panel, with no need to
        // fill the server.
        _game.Find<UI.VStartPanel>("StartPanel").OnResult(
            LoginProtocol.CmdType.ChannelSelect, new LoginProtocol.ChannelSelectResponse { result = LoginProtocol.Result.ChannelFull });
        Hears("ERROR_320013_6");
        _game.Tap("Okbtn");

        // Raises the channel's version above the one the game has, so that the next Start is
        // refused as out of date.
        Tables.ChannelInfo![0].version++;
        _game.Tap("Start");
        Hears("ERROR_APP_VERSION");
    }

    [Fact]
    public async Task After_the_end_of_its_server_the_game_is_one_click_from_the_city_again()
    {
        ReachTheCity("Ilva");
        // The server ends while the player is in the city; the game falls back to the title on its
        // own and signs in again behind the message.
        await _test.RestartAsync();
        _test.Announce();
        _game.Await(() => Scene.Name == "Login");
        Hears("ERROR_OUT_OF_LINE");
        // The loading screen is laid over the game on purpose, to show that Ok can still be tapped
        // under it.
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null); // it can be read while the game signs in
        _game.Run(seconds: 0.3);
        _game.Tap("Okbtn");
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        _game.EnterCity();
    }

    [Fact]
    public async Task After_the_end_of_its_server_the_title_signs_in_anew()
    {
        ReachTheCity("Nonius");
        _game.Dispose();
        ReachTheStartPanel("Nonius");
        await _test.RestartAsync();
        _test.Announce();
        // Here the game stands at the title when the server ends, so the loss is noticed at Start.
        // The panel must come back by itself before the second attempt.
        _game.Tap("Start");
        Hears("MSG_ERROR_NETWORK_ERROR");
        _game.Await(() => _game.IsShown("StartPanel"));
        _game.Run(seconds: 0.1);
        _game.Tap("Okbtn");
        _game.EnterCity();
    }

    [Fact]
    public async Task A_refused_sign_in_leaves_the_way_free_for_another()
    {
        // Signs Falco in with a different key first, so that the game's own sign-in under this
        // name is refused.
        await new BareGame(_test.Server.Addresses, "Falco", "another key").SignInAsync();
        Begin(new("Falco"));
        _game.Await(() => _game.IsShown("LoginPanel"));
        _game.Tap("Guest");
        _game.Await(() => _game.IsShown("VMMsgPopup"));
        _game.Run(seconds: 0.1);
        _game.Tap("Okbtn");
        _game.Run(seconds: 1);
        _game.Tap("Guest");
        // A second message proves that Guest worked again; a button left blocked by the first
        // refusal would make this wait fail.
        _game.Await(() => _game.IsShown("VMMsgPopup"));
    }

    [Fact]
    public async Task Who_enters_from_another_window_is_told_to_the_first()
    {
        ReachTheCity("Helvia");
        var second = new BareGame(_test.Server.Addresses, "Helvia");
        await second.SignInAsync();
        await second.EnterAsync();
        // The first window is thrown back to the title when the second enters, is told why, and
        // then stands at the start panel again.
        _game.Await(() => Scene.Name == "Login");
        Hears("LOGGED_OUT_FROM_SERVER");
        _game.Await(() => _game.IsShown("StartPanel"));
    }

    /// <summary>
    /// The limit lies at 900 seconds: 899 still goes on in the city, 901 ends at the title.
    /// </summary>
    [Theory]
    [InlineData(100, true)]
    [InlineData(899, true)]
    [InlineData(901, false)]
    public void After_a_sleep_of_a_quarter_of_an_hour_the_game_goes_on_where_it_was(double seconds, bool goesOn)
    {
        // The seconds are part of the name, so each case founds a city of its own, such as Sleeper
        // 899.
        ReachTheCity($"Sleeper {seconds}");
        _game.Run(seconds: 1);
        _game.Stall(seconds);
        _game.Run(seconds: 1);
        Assert.Equal(goesOn ? "city" : "Login", Scene.Name);
        Assert.Equal(goesOn, SmartFoxConnection.IsConnected);
        // If the game goes on, the condition holds at once and nothing is waited for; otherwise
        // the start panel has to appear.
        _game.Await(() => goesOn || _game.IsShown("StartPanel"));
    }

    [Fact]
    public async Task A_line_that_is_lost_in_the_moment_of_entering_leads_to_the_title()
    {
        ReachTheCity("Vibia");
        _game.Dispose();
        ReachTheStartPanel("Vibia");
        _game.Tap("Start");
        _game.Await(() => SmartFoxConnection.getInstance().isLoggedIn);
        // The player's data is handed over by hand as soon as the login stands, and the line is
        // dropped straight after it. The entry thus begun must not carry the game into the city
        // after all.
        SMReceiveManager.GetInstance().OnExtensionResponse(await _test.Server.Queue.Do(() => NetMessage.Command("PLAYER_INFO", Server.Login.Snapshot(
            _test.Server.World, _test.Server.World.FindPlayer("Vibia")!))));
        SmartFoxConnection.getInstance().BackToLogin();
        _game.Await(() => _game.IsShown("StartPanel"));
        Assert.Equal("Login", Scene.Name);
    }
}
