/*
 * Goes through the pages of the settings: sound and view, notifications, language, coupons,
 * wallet, linked accounts, a friend's code and the end of an account. Open enters the city and
 * shows one page; the tests then tap like a player and check the game's settings, the server's
 * world or both. All tests share one CityGame, and some settings are static or are kept over a
 * restart, so some tests put back what they changed. Questions are often declined first and
 * accepted afterwards, to show that declining changes nothing.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>The settings in Marcia's city: what she sets holds at once and after a restart, and nothing is lost without a question.</summary>
public sealed class OptionTests(CityGame city) : IClassFixture<CityGame>, IDisposable
{
    static GameConfig Settings => GameConfig.GetInstance();

    /// <summary>
    /// Runs after each test, since the address is static and would reach the next one.
    /// </summary>
    public void Dispose() => Config.WalletURL = "";

    Headless Open(VOptionPopup.SettingMenu page, Action<Server.Player>? given = null)
    {
        // Without a preparation the running game goes on: tests use this to show another page, and
        // keep using the Headless they had.
        var game = given is null ? city.Enter() : city.Enter(given);
        VMController.GetInstance()!.ShowOptionPopup((int)page);
        game.Run(0.1);
        return game;
    }

    [Fact]
    public void What_is_set_holds_at_once_and_after_a_restart()
    {
        var game = city.Enter(_ => { });
        game.Tap("Menu/Anchor/Open");
        game.Run(0.5);
        game.Tap("VBtnSetting");
        Assert.True(game.IsShown("VOptionPopup"));
        game.Tap("btn2");
        game.Tap("MusicSwitch/Off");
        Assert.False(game.Find("MusicVolume").Get<Slider>()!.Enabled);
        game.Find("SoundsVolume").Get<Slider>()!.Value = 0.123f;
        // 12.3 percent are shown as 13, so the figure is rounded up.
        Assert.Equal("13", game.Find<Label>("SoundsPercent").Text);
        game.Tap("SoundsSwitch/Off");
        game.Tap("btn1");
        game.Tap("Sides/Right");
        game.Tap("Heights/Top");
        Assert.Equal(new(1, 1), UIRoot.TopRoot.Alignment);
        game.Tap("btn3");
        game.Tap("Work/Off");
        game.Tap("All/Off");
        Assert.False(game.IsShown("City/On"));
        Assert.False(GameNotificationsManager.Instance.IsEnable);

        game = city.Restart();
        // Switching the sound off keeps its volume.
        Assert.Equal((false, false, 0.123f), (Settings.BGM, Settings.Sound, Settings.SoundVolume));
        Open(VOptionPopup.SettingMenu.Graphic);
        Assert.True(game.Find<CheckBox>("Sides/Right").IsChecked && game.Find<CheckBox>("Heights/Top").IsChecked);
        Open(VOptionPopup.SettingMenu.Notification);
        Assert.True(game.Find<CheckBox>("All/Off").IsChecked);
        game.Tap("All/On");
        // Turning everything on again does not touch the single choice made before.
        Assert.True(GameNotificationsManager.Instance.IsEnable && game.Find<CheckBox>("Work/Off").IsChecked);
        // These settings last beyond a restart, so later tests would find them off.
        Settings.BGM = true;
        Settings.Sound = true;
    }

    [Fact]
    public void Music_comes_back_as_it_was()
    {
        var game = Open(VOptionPopup.SettingMenu.Sound, _ => { });
        AudioManager.PlayBGMSound(AudioManager.BGM_SOUND.LOGIN); // as at the title, where one can open the settings too
        game.Tap("MusicSwitch/Off");
        game.Tap("MusicSwitch/On");
        Assert.Equal(AudioManager.BGM_SOUND.LOGIN, AudioManager.GetCurrentBGM());
    }

    [Fact]
    public void The_language_changes_after_a_question_and_without_a_new_start()
    {
        var game = Open(VOptionPopup.SettingMenu.General, _ => { });
        game.Tap("ChangeLanguage");
        game.Tap("English"); // it is spoken already
        // The choice of English has raised no question, so the list can be tapped again at once.
        game.Tap("Japanese");
        game.Tap("CancelBtn");
        Assert.NotEqual((int)Enums.LanguageType.Japanese, Settings.LType);
        Assert.Equal("English", game.TextOf("Language/Name"));
        game.Tap("Japanese");
        game.Tap("Okbtn");
        game.Await(() => Scene.Name == "Login");
        Assert.Equal((int)Enums.LanguageType.Japanese, Settings.LType);
        // The language outlives the test, so it is set back and its texts are loaded again.
        Settings.LType = (int)Enums.LanguageType.English;
        L10N.ReloadLang();
    }

    [Fact]
    public void A_coupon_pays_once_and_by_mail()
    {
        var game = Open(VOptionPopup.SettingMenu.Coupon, _ => { });
        game.Tap("Slip/Code");
        game.Type("lantern coats");
        city.Tap("Slip/Use");
        Assert.Contains("ERROR_COUPON_UNKNOWN", game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        city.Tap("Okbtn");
        // A code that was refused stays in the field, to be mended.
        Assert.Equal("lantern coats", game.Find<InputField>("Slip/Code").Text);
        for (var i = 0; i < 2; i++)
        {
            // The first round pays and empties the field. The second writes the same code in
            // full-width capitals with a long dash for the space; it has to be recognised as the
            // same, so the answer is that it is used, and the field keeps its text.
            game.Find<InputField>("Slip/Code").Text = i == 0 ? "lantern coast" : "ＬＡＮＴＥＲＮーＣＯＡＳＴ"; // as Japanese keyboards write it
            city.Tap("Slip/Use");
            Assert.Equal(i == 1, game.TextOf("VMMsgPopup").Contains("ERROR_COUPON_USED", StringComparison.Ordinal));
            Assert.Equal(i == 0, game.Find<InputField>("Slip/Code").Text.Length == 0);
            city.Tap("Okbtn");
        }
        var letter = Assert.Single(city.Server.Server.World.Letters, letter => letter.Kind == Server.LetterKind.Coupon);
        Assert.Equal(2, letter.Gifts.Count);
    }

    [Fact]
    public void A_wallet_can_be_linked_and_unlinked_and_each_question_declined()
    {
        Config.WalletURL = "https://example.org";
        var game = Open(VOptionPopup.SettingMenu.General, _ => { });
        game.Tap("Wallet/Code");
        game.Type("RELIC-7");
        // The first round links and the second unlinks, whose expected code is therefore empty.
        // Each question is declined once, which must leave the code as it was, and then accepted.
        foreach (var (button, code) in new[] { ("LinkWallet", "RELIC-7"), ("UnlinkWallet", "") })
        {
            var before = User.Player.LinkedCodes[0];
            city.Tap(button);
            city.Tap("CancelBtn");
            Assert.Equal(before, User.Player.LinkedCodes[0]);
            city.Tap(button);
            city.Tap("Okbtn");
            Assert.Equal(code, User.Player.LinkedCodes[0]);
            // Nothing is linked after the second round, so the checks below belong to the first
            // alone.
            if (code.Length == 0)
                continue;
            city.Tap("General/Delete"); // not while relics go to somebody
            Assert.False(game.IsShown("Leaving"));
            city.Tap("Okbtn");
            // The half minute is a reserve: 90.5 minutes still read as 1 hour 30 if some seconds
            // pass before the text is made. The page is set up again because it has to learn the
            // new time.
            User.Player.NextCodeLinkTime[0] = new DateTimeOffset(Clock.UtcNow).AddMinutes(90.5).ToUnixTimeMilliseconds();
            Scene.Get<OptionGeneral>()!.Initialize();
            city.Tap("UnlinkWallet");
            Assert.Contains("0D 01H 30M", game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
            city.Tap("Okbtn");
            // Lifts the wait, or the second round could not unlink.
            User.Player.NextCodeLinkTime[0] = 0;
        }
    }

    [Fact]
    public void Other_accounts_are_linked_with_patience_and_unlinked_after_a_question()
    {
        var game = city.Enter(_ => { });
        var service = new FakeSignIn("Marcia") { Providers = ["guest", "google", "facebook"] };
        GamebaseManager.Service = service;
        Open(VOptionPopup.SettingMenu.General);
        // Apple is not among the providers of the service, so its row is hidden.
        Assert.False(game.IsShown("Links/Apple"));
        foreach (var error in new[] { 110, 101, 110 })
            service.LinkAnswers.Enqueue(new(error));
        game.Tap("Google/Unlinked/Link");
        // One tap uses up all three answers: the game tries again by itself, which 4.5 seconds
        // leave room for. Only then is there a message to confirm.
        game.Run(4.5);
        Assert.Empty(service.LinkAnswers);
        Assert.False(game.IsShown("VMLoading/Overlay"));
        game.Tap("Okbtn");
        service.LinkAnswers.Enqueue(new(3302, "google"));
        game.Tap("Google/Unlinked/Link");
        game.Tap("Okbtn"); // it belongs to another city, and comes over
        Assert.Equal(["google"], service.Linked);
        game.Tap("Google/Linked/Unlink");
        game.Tap("CancelBtn");
        Assert.Equal(["google"], service.Linked);
        game.Tap("Google/Linked/Unlink");
        game.Tap("Okbtn");
        Assert.True(game.IsShown("Google/Unlinked/Link"));
    }

    [Fact]
    public async Task A_friend_is_thanked_once_and_a_wrong_code_can_be_mended()
    {
        await using var friend = city.Meet("Falco");
        var game = Open(VOptionPopup.SettingMenu.FriendReferral, _ => { });
        city.AwaitAllAnswers();
        Assert.True(game.IsShown("btn5"));
        Assert.EndsWith("M", game.TextOf("Event/Time"), StringComparison.Ordinal);
        var own = game.TextOf("OwnCode");
        game.Tap("FriendCode");
        game.Type(own);
        game.PressKey(Key.Enter);
        // The field is locked while the question is open, so the code cannot change under it.
        Assert.False(game.Find<InputField>("FriendCode").Enabled);
        city.Tap("CancelBtn");
        game.Run(1.1);
        city.Tap("ThankBtn");
        // The first tap answers the question and the next closes the message that follows.
        city.Tap("Okbtn");
        city.Tap("Okbtn"); // one's own code thanks nobody
        game.Run(1.1);
        Assert.True(game.Find<InputField>("FriendCode").Enabled);
        // The code that the friend would pass on is read from the server's answer to the friend.
        var info = await friend.AskAsync("EVENT_FRIEND_INFO", "Event.FRIEND_INFO");
        game.Find<InputField>("FriendCode").Text = info.GetText("1");
        city.Tap("ThankBtn");
        city.Tap("Okbtn");
        city.Tap("Okbtn");
        Assert.Equal("Falco", game.TextOf("Friend/Who"));
        Assert.False(game.Find<InputField>("FriendCode").Enabled || game.Find<UILabelButton>("ThankBtn").isEnabledCollision);
    }

    [Fact]
    public async Task Whoever_is_new_no_more_reads_why_and_still_sees_the_friend_of_those_days()
    {
        await using var friend = city.Meet("Gallus");
        var game = Open(VOptionPopup.SettingMenu.FriendReferral, player => player.Beaten.Add(Invitation.LastOfTheNew));
        city.AwaitAllAnswers();
        Assert.True(game.IsShown("UI_FRIENDREFERRAL_LATE") && game.IsShown("Event/Goal"));
        Assert.False(game.IsShown("FriendCode") || game.IsShown("Friend/Who"));

        // Written straight into the server's player, as the page offers no field to enter a code
        // any more.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => player.InvitedBy = city.Server.Server.World.FindPlayer("Gallus")!.Id);
        Open(VOptionPopup.SettingMenu.FriendReferral);
        city.AwaitAllAnswers();
        Assert.Equal("Gallus", game.TextOf("Friend/Who"));
        Assert.True(game.IsShown("FriendCode") && !game.Find<InputField>("FriendCode").Enabled);
    }

    [Fact]
    public async Task Whoever_deletes_the_account_is_asked_twice_and_leaves_nothing_behind()
    {
        var game = Open(VOptionPopup.SettingMenu.General, player => player.Recruit(135));
        var world = city.Server.Server.World;
        var name = User.Player.GetNickName();
        await using var friend = city.Meet("Severa", player => player.Country = 1);
        await city.Server.ChangeAsync(name, player =>
        {
            // The guild, with a second member, and the letter are there so that something could be
            // left behind: at the end the other member has to be its master, and no letter may
            // have an owner who is gone.
            var guild = world.Add(new Server.Guild { Id = world.Guilds.NextId, Name = "Bakers", Country = 1, Master = player.Id });
            player.Guild = guild.Id;
            world.Touch(world.FindPlayer("Severa")!).Guild = guild.Id;
            Server.Letters.Write(world, player, Server.LetterKind.WelcomeBack, []);
        });
        game.Tap("General/Delete");
        // The button cannot be pressed until the warning has been marked as understood.
        Assert.False(game.Find("DeleteForGood").GetBelow<BoxCollider>()!.Enabled);
        game.Tap("Keep");
        game.Tap("General/Delete");
        game.Tap("Understood");
        game.Tap("DeleteForGood");
        game.Tap("CancelBtn");
        // The last question was declined, so the server must not have been asked.
        Assert.DoesNotContain("Player.DELETE", city.Requests);

        // A notice planned for an hour later, which must not outlive the account.
        LocalNotifications.Schedule(Enums.NotificationType.Local_Farm, 1, 3600);
        game.Tap("DeleteForGood");
        game.Tap("Okbtn");
        game.Await(() => Scene.Name == "Login" && game.IsShown("VMMsgPopup"));
        Assert.Contains(L10N.GetLang("UI_MSG_DELETEACCOUNT_SUCCESS"), game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        Assert.Empty(Platform.GameNotificationsManager.Instance.PendingNotifications);
        Assert.Null(world.FindPlayer(name));
        Assert.DoesNotContain(world.Accounts, account => account.Name == name);
        Assert.Equal(world.FindPlayer("Severa")!.Id, world.Guilds.First(guild => guild.Name == "Bakers").Master);
        Assert.All(world.Letters, letter => Assert.NotNull(world.Players.Find(letter.Owner)));
    }
}
