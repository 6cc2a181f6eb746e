/*
 * Plays the mailbox through taps and typing, while the test reaches past the screens and changes
 * the same player on the server. Letters arrive in two ways: a second connected player sends them
 * with raw commands, or Write and Change put them straight into the player's record. Open shows a
 * page and waits for the answers, so that a test can tap on a letter at once. The tests share one
 * CityGame, so they compare coins with a count read beforehand and not with a fixed sum.
 */
using Tamberlow.Server;

namespace Tamberlow.Desktop.Tests;

/// <summary>Marcia's mailbox, while Valens plays in another house.</summary>
public sealed class MailboxTests(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>
    /// Own has to be the name under which city.Enter() plays, because Change finds the player by
    /// it.
    /// </summary>
    const string Own = "Marcia", Friend = "Valens";

    /// <summary>
    /// xunit builds a new instance for each test, so the city is entered again before each test
    /// body.
    /// </summary>
    readonly Headless _game = city.Enter();

    /// <summary>
    /// Read afresh at each use, so a test that kills and revives the server does not go on with a
    /// world it took before.
    /// </summary>
    World World => city.Server.Server.World;

    /// <summary>
    /// Waits until the server is done with the change, so the next line can rely on it. A fault
    /// inside the change comes out here, wrapped in an AggregateException.
    /// </summary>
    void Change(Action<Player> change) => city.Server.ChangeAsync(Own, change).Wait();

    /// <summary>
    /// Without arguments it still sends a letter, only one with no gift in it.
    /// </summary>
    void Write(params Gift[] gifts) => Change(player => Letters.Write(World, player, LetterKind.WelcomeBack, [], [.. gifts]));

    void Open(TabIdx page)
    {
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);
        city.AwaitAllAnswers();
    }

    /// <summary>
    /// Type names no field: the text goes where the tap has put the focus. A test can therefore
    /// type on into the same field afterwards.
    /// </summary>
    void Fill(string field, string text)
    {
        _game.Tap(field);
        _game.Type(text);
    }

    /// <summary>
    /// Only Marcia has screens here. Valens is a bare connection, so his side is checked and played
    /// with the commands themselves.
    /// </summary>
    [Fact]
    [Trait("Category", "Journey")]
    public async Task Two_friends_write_to_each_other()
    {
        await using var friend = city.Meet(Friend);
        Open(TabIdx.Mail_INBOX);
        city.Tap("Compose");
        // An empty form must be stopped by the game itself: the message appears, but no Mail.SEND
        // has gone out.
        city.Tap("btnSecondary");
        city.Tap("Okbtn"); // to whom?
        Assert.DoesNotContain("Mail.SEND", city.Requests);
        Fill("Form/To", "Nobody");
        Fill("Form/Subject", "Spears");
        Fill("Form/Body", "Can you spare [some]?");
        _game.Type(new string('\n', 40)); // there is no more room on the sheet
        Assert.Equal("Can you spare [some]?", _game.Find<InputField>("Form/Body").Text);
        city.Tap("btnSecondary"); // refused, and nothing is lost
        city.Tap("Okbtn");
        // Only the name is filled in again. If the refusal had emptied the form, the letter that
        // Valens reads below would lack its text.
        Fill("Form/To", Friend);
        city.Tap("btnSecondary");
        city.Tap("Okbtn");
        Assert.False(_game.IsShown("Writing"));

        var letter = (await friend.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", 1 } })).GetArray("M1").GetObject(0);
        Assert.Equal((Own, "Can you spare [some]?"), (letter.GetText("MS2"), letter.GetText("MS5")));
        await friend.AskAsync("MAIL_SEND", "Mail.SEND", new() { { "M1", Own }, { "M2", "Re: Spears" }, { "M3", "Six." }, { "M4", false } });
        // No page is opened in between, so the open list has to take up the new letter by itself.
        _game.Await(() => _game.TextOf("VMailTab(Clone)").Contains("Re: Spears", StringComparison.Ordinal)); // while she looks
        city.Tap("BtnMail0/Letter");
        Assert.Contains("Six.", _game.TextOf("Reading"), StringComparison.Ordinal);
        city.Tap("btnSecondary");
        // An answer has its receiver fixed in a label, and a subject that already begins with
        // "Re:" gets no second one.
        Assert.Equal((Friend, "Re: Spears"), (_game.Find<Label>("ToFixed").Text, _game.Find<InputField>("Form/Subject").Text));
        _game.Back();
        city.Tap("Compose"); // to somebody else
        // The answer was left untouched, so its subject must not linger as a draft for the next
        // letter.
        Assert.Equal("", _game.Find<InputField>("Form/Subject").Text);
        _game.Back();
        Assert.Equal((false, true), (_game.IsShown("Writing"), _game.IsShown("VMailTab(Clone)")));
    }

    [Fact]
    public void A_page_with_new_letters_carries_a_badge_until_it_is_opened()
    {
        // Opening this page first clears any badge it had, and moving on to the inbox leaves it
        // out of sight when the letter comes.
        Open(TabIdx.Mail_SYSTEM);
        Open(TabIdx.Mail_INBOX);
        Assert.False(HasBadge(TabIdx.Mail_SYSTEM));
        Write();
        _game.Await(() => HasBadge(TabIdx.Mail_SYSTEM));
        Assert.False(HasBadge(TabIdx.Mail_BattleReport));
        Open(TabIdx.Mail_SYSTEM);
        Assert.False(HasBadge(TabIdx.Mail_SYSTEM));
        Open(TabIdx.Mail_INBOX);
        // Leaving the page again must not bring the badge back.
        Assert.False(HasBadge(TabIdx.Mail_SYSTEM));

        // Single throws unless exactly one button leads to the page, so a missing or doubled tab
        // fails the test too.
        static bool HasBadge(TabIdx page) => VMFullsizePopup.Instance!._vbtns.Single(button => button.tempData?.Idx == (int)page).notificiationObj!.ActiveSelf;
    }

    [Fact]
    public void A_letter_that_was_begun_waits_or_asks_before_it_is_thrown_away()
    {
        Open(TabIdx.Mail_INBOX);
        city.Tap("Compose");
        Fill("Form/Body", "Dear");
        _game.Back(); // leaves the field
        Assert.True(_game.IsShown("Writing"));
        _game.Back();
        _game.Back(); // and the mailbox
        Open(TabIdx.Mail_INBOX);
        city.Tap("Compose");
        Assert.Equal("Dear", _game.Find<InputField>("Form/Body").Text);
        // Throwing a draft away takes a question and a yes. Only then does Compose begin with an
        // empty sheet.
        city.Tap("btnPrimary");
        city.Tap("Answers/Okbtn");
        city.Tap("Compose");
        Assert.Equal("", _game.Find<InputField>("Form/Body").Text);

        // This form opens outside the mailbox, so the paths below begin with its own name to say
        // which form is meant.
        SendMailPopup.WriteTo(Friend);
        _game.Run(0.1);
        Fill("SendMailPopup(Clone)/Form/Body", "Dear");
        // Three steps back: the first leaves the field, the second raises the question, the third
        // answers it with no.
        _game.Back();
        _game.Back();
        _game.Back(); // not away after all
        Assert.Equal("Dear", _game.Find<InputField>("SendMailPopup(Clone)/Form/Body").Text);
        VMController.GetInstance()!.ClosePopups(); // a raid begins
        SendMailPopup.WriteTo("Valens");
        _game.Run(0.1);
        // "Hi" has two characters and the kept "Dear" has four, so the shorter one must not
        // replace it when the popups are closed.
        Fill("SendMailPopup(Clone)/Form/Body", "Hi");
        VMController.GetInstance()!.ClosePopups(); // and another one, which keeps the longer letter
        Open(TabIdx.Mail_INBOX);
        city.Tap("Compose");
        Assert.Equal((Friend, "Dear"), (_game.Find<InputField>("Form/To").Text, _game.Find<InputField>("Form/Body").Text));
        city.Tap("btnPrimary");
        city.Tap("Answers/Okbtn");

        SendMailPopup.WriteTo(Friend);
        _game.Run(0.1);
        Fill("SendMailPopup(Clone)/Form/Body", "Dear");
        _game.Back();
        _game.Back();
        city.Tap("Answers/Okbtn");
        Assert.False(_game.IsShown("SendMailPopup(Clone)"));
    }

    [Fact]
    public void A_gift_stays_in_its_letter_until_the_server_has_handed_it_out()
    {
        const int Sandals = 1012;
        // The bag is made exactly as large as what lies in it, which leaves no free place for the
        // sandals.
        Change(player => player.InventorySize = player.BagCount);
        Write(new Gift(AllResourceType.PartsItem, Sandals, 1), new Gift(AllResourceType.Coin, 0, 10));
        var coins = User.Player.GetCoin();
        Open(TabIdx.Mail_SYSTEM);
        city.Tap("BtnMail1/Letter"); // below a merchant's offer
        // With the game's own count at zero its check lets the request through, and the refusal
        // has to come from the server.
        User.Item.SetInventoryItemCount(0); // the game believes that there is room
        city.Tap("btnSecondary");
        // btnPrimary puts the letter away further down, so it stays disabled while the gifts are
        // still inside.
        Assert.Equal((true, false), (_game.IsShown("VMMsgPopup"), _game.Find<UILabelButton>("btnPrimary").isEnabled));
        city.Tap("Okbtn");
        Change(player => player.InventorySize += 8);
        city.Tap("btnSecondary");
        // Ten coins and not twenty: the refused attempt must not have paid out the coins without
        // the sandals.
        Assert.Equal(coins + 10, User.Player.GetCoin());
        city.Tap("ResourceListPopup/Okbtn");
        Assert.True(_game.IsShown("UI_MAIL_TAKEN"));
        city.Tap("btnPrimary");
        city.Tap("Okbtn");
        Assert.False(_game.IsShown("UI_MAIL_TAKEN"));
    }

    [Fact]
    public void A_letter_shows_its_first_lines_after_a_long_one_was_read_to_its_end()
    {
        Change(player => Letters.Write(World, player, LetterKind.NewBuildings, ["16", "2"], []));
        Open(TabIdx.Mail_SYSTEM);
        city.Tap("BtnMail1/Letter"); // below a merchant's offer
        var view = _game.Find<Label>("Contents").Object.Parent!.Get<ScrollView>()!;
        var beginning = view.Object.Position;
        view.SetRelativePosition(0, 1);
        // Proves that the letter is long enough to scroll. Otherwise the comparison at the end
        // would hold for nothing.
        Assert.NotEqual(beginning, view.Object.Position);
        view.RelativePosition = default;
        city.Tap("BtnMail0/Letter");
        Assert.Equal(beginning, view.Object.Position);
    }

    [Fact]
    public void Gold_that_was_bought_is_seen_in_its_letter()
    {
        Write(new Gift(AllResourceType.Point_Purchased, 0, 100));
        Open(TabIdx.Mail_SYSTEM);
        city.Tap("BtnMail1/Letter");
        Assert.Equal((true, false), (_game.IsShown("Gift0"), _game.IsShown("Gift1")));
        city.Tap("btnSecondary");
    }

    [Fact]
    [Trait("Category", "Journey")]
    public void Collecting_all_shows_what_a_full_bag_has_left_behind()
    {
        const int Sandals = 1012;
        // One free place for two pairs of sandals, so one of the letters has to stay behind.
        Change(player => player.InventorySize = player.BagCount + 1);
        Write(new Gift(AllResourceType.PartsItem, Sandals, 1), new Gift(AllResourceType.Coin, 0, 10));
        Write(new Gift(AllResourceType.PartsItem, Sandals, 1), new Gift(AllResourceType.Coin, 0, 20));
        Write(new Gift(AllResourceType.Coin, 0, 5));
        var coins = User.Player.GetCoin();
        Open(TabIdx.Mail_SYSTEM);
        // The answers are held back until the block ends, so the news of a letter arrives while
        // the collecting is still under way.
        using (city.Server.Hold())
        {
            _game.Tap("CollectAll");
            // A letter comes before the answer.
            SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("PLAYER_NOTI_INFO", new() { { "NOTI", 1 } }));
        }
        city.AwaitAllAnswers();
        Assert.Contains("MAIL_STORAGE_FULL", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        city.Tap("Answers/Okbtn");
        city.Tap("ResourceListPopup/Okbtn");
        // 20 + 5 coins: the letter with 10 stays behind whole, its coins together with its
        // sandals. Once there is room, those 10 make it 35.
        Assert.Equal(coins + 25, User.Player.GetCoin());
        Assert.True(_game.IsShown("btnSecondary")); // collects from the letter that was left

        Change(player => player.InventorySize += 8);
        city.Tap("CollectAll");
        Assert.False(_game.IsShown("VMMsgPopup"));
        city.Tap("ResourceListPopup/Okbtn");
        Assert.Equal((coins + 35, false), (User.Player.GetCoin(), _game.IsShown("CollectAll")));
    }

    [Fact]
    public void A_server_that_dies_over_a_gift_has_handed_it_out_once_or_not_at_all()
    {
        // Counted on the server, because the game's own count may be behind after the crash.
        var coins = World.FindPlayer(Own)![AllResourceType.Coin];
        Write(new Gift(AllResourceType.Coin, 0, 10));
        Open(TabIdx.Mail_SYSTEM);
        city.Tap("BtnMail1/Letter");
        _game.Tap("btnSecondary");
        city.KillServer();
        _game.Await(() => Scene.Name == "Login");
        city.ReviveServer();
        city.Restart();
        // Collects whatever is still there. If the gift was handed out before the server died,
        // this adds nothing, otherwise it adds the 10 now. A lost gift would end at 0 more, a
        // doubled one at 20.
        SMSendManager.GetInstance().RequestSystemMailReceiveAllRewards();
        city.AwaitAnswers();
        Assert.Equal(coins + 10, World.FindPlayer(Own)![AllResourceType.Coin]);
    }

    [Fact]
    [Trait("Category", "Journey")]
    public async Task A_battle_is_watched_again_and_leads_back_to_its_letter()
    {
        await using var friend = city.Meet("Drusilla", player => player[AllResourceType.Soldier] = 300);
        Change(player =>
        {
            // Fight reports a won attack whatever the battle brings, so 900 soldiers against 300
            // have to make that true.
            player[AllResourceType.Soldier] = 900;
            player.Muster(World);
            Fight(player, World.FindPlayer("Drusilla")!, seed: 7);
        });
        Open(TabIdx.Mail_BattleReport);
        city.Tap("BtnMail0/Letter");
        _game.Tap("btnSecondary");
        _game.Await(() => _game.IsShown("VMBattlePlay(Clone)") && !_game.IsShown("VMFullsizePopup"));
        // The outcome is noted as the replay starts and compared when it has ended: watching must
        // lead to the same result.
        var decided = User.ResourceBattleIsWin;
        _game.RunUntil(() => _game.IsShown("btnExit"), seconds: 300);
        Assert.Equal(decided, User.ResourceBattleIsWin);
        _game.Tap("btnExit");
        _game.Await(() => _game.IsShown("Reading"));
    }

    /// <summary>The first player attacks the second one, and both are told.</summary>
    void Fight(Player attacker, Player defender, int seed)
    {
        var own = attacker.GetArmy(World);
        var other = defender.GetArmy(World);
        var battle = new Battle(Tables, BattleSide.Of(Tables, own.Clon(), isEnemy: false), BattleSide.Of(Tables, other.Clon(), isEnemy: true), seed);
        battle.Play();
        // The battle and its record get the same seed, so that the replay can repeat the same
        // course.
        var kept = Letters.Keep(World, own, other, battle, seed);
        // Both letters point to the one record and name the attacker first, also in the defender's
        // letter.
        Letters.Report(World, attacker, LetterKind.AttackWon, [attacker.Name, defender.Name, "100,50,0"], kept);
        Letters.Report(World, defender, LetterKind.DefenceLost, [attacker.Name, defender.Name, "100,50,0"], kept);
    }
}
