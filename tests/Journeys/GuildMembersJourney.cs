/*
 * Tests how a guild's open pages keep up with changes that somebody else makes at the same moment.
 * Marcia plays in a headless client, and the others send bare messages to the same server. A test
 * begins with Found, which sets the client and gives her a guild, then brings in another player,
 * opens a page, and lets the other act while she looks at it. Settle stands between an act and its
 * check, because the changes reach her as messages from the server. The tests cover membership,
 * mastership, letters, payments and donations.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>Marcia leads a guild with its pages open, while Valens joins it from another house.</summary>
[Trait("Category", "Journey")]
public sealed class GuildMembersJourney(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>
    /// Stays null until Found has entered the city, so Found has to be the first call of a test.
    /// </summary>
    Headless _game = null!;

    /// <summary>
    /// Her client's own picture of the guild, which can lag behind the server until Settle has run.
    /// </summary>
    static DaoUdGuild Guild => User.Guild;

    static NetObject Id(double id) => new() { { "G1", id } };

    /// <summary>Lets every answer arrive, and those that they cause.</summary>
    void Settle()
    {
        city.AwaitAnswers();
        city.AwaitAnswers();
        _game.Run(0.2);
    }

    /// <summary>
    /// Settles after each tap, so that a name may belong to a popup which the tap before it has
    /// opened.
    /// </summary>
    void Tap(params string[] names)
    {
        foreach (var name in names)
        {
            city.Tap(name);
            Settle();
        }
    }

    /// <summary>
    /// Sends the founding directly, without the form. It is paid with gold, so the 400,000 coin
    /// remain whole for the donations.
    /// </summary>
    void Found(string name)
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player[AllResourceType.Coin] = 400_000;
            player[AllResourceType.Point] = 1_000;
        });
        SMSendManager.GetInstance().RequestGuildCreate(name, "Come in.", 3, usingGold: true);
        Settle();
    }

    /// <summary>
    /// Goes past the menu, and replaces whatever page of the guild is open.
    /// </summary>
    void Open(TabIdx page)
    {
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);
        Settle();
    }

    /// <summary>Somebody else asks to join the guild, and is let in.</summary>
    async Task<BareGame> JoinAsync(string name, Action<Server.Player> given)
    {
        // The country is set before the caller's wishes, and it has to be that of the guild. The
        // acceptance is merely sent, not awaited: the caller must Settle, as Open does, before it
        // counts on the new member. The caller also has to dispose of the game returned.
        var member = city.Meet(name, player =>
        {
            player.Country = 1;
            given(player);
        });
        await member.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(Guild.GetPlayerGuild()!.OwnerGuildID));
        SMSendManager.GetInstance().RequestGuildReqeustAccept(member.Player);
        return member;
    }

    /// <summary>
    /// One long story whose parts build on each other: letter, admission, gifts, search, words
    /// about oneself, handover and farewell. Panel 0 is Marcia and panel 1 is Valens throughout.
    /// </summary>
    [Fact]
    public async Task Two_players_manage_a_guild_and_see_each_others_changes_at_once()
    {
        Found("Two Benches");
        Open(TabIdx.GuildMemberTap);
        // Without a letter there is no button for letters. It appears while she has the page open,
        // when Valens asks to join.
        Assert.False(_game.IsShown("btnOpenRequest"));
        await using var valens = city.Meet("Valens", player => (player.Country, player[AllResourceType.Coin]) = (1, 50_000));
        await valens.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(Guild.GetPlayerGuild()!.OwnerGuildID));
        Settle();
        Assert.Equal("1", _game.TextOf("btnOpenRequest/Letters"));
        Tap("btnOpenRequest");
        _game.Back();
        Assert.True(_game.IsShown("MemberPanel0")); // one step back, not out of the guild
        Tap("btnOpenRequest", "Letter0/btnAccept");
        await valens.HearAsync("GUILD_JOIN");
        Assert.Equal("Valens", _game.TextOf("MemberPanel1/Member/Name"));
        Assert.False(Scene.Get<VUILeft>(includeInactive: true)!._goNewAlarmKorvant.ActiveSelf); // the letter has been read

        // The colour code must be shown as written and not colour the text, hence the literal form
        // in the comparison. His 700 against her nothing puts her in second place.
        await valens.AskAsync("GUILD_MMESSAGE", "Guild.MMESSAGE", new() { { "G1", "[FF0000]Loud." } });
        await valens.AskAsync("GUILD_DONATION", "Guild.DONATION", new() { { "G1", 1 }, { "G2", 700 } });
        Settle();
        Assert.Equal((Label.Literal("[FF0000]Loud."), "700"), (_game.TextOf("MemberPanel1/Member/Message"), _game.TextOf("MemberPanel1/Member/Given")));
        Assert.Equal(2, Guild.GetPlayerGuildMember()!.Ranking); // he has given more

        _game.Tap("Search");
        _game.Type("Nemo");
        _game.Run(0.1);
        Assert.Equal(L10N.GetLang("UI_MAIL_SEND_TIPS9", true), _game.TextOf("Reply/Sentence"));
        // Selecting everything first makes the new text replace "Nemo". "MARC" in capitals must
        // still find Marcia, and hide Valens.
        _game.PressKey(Key.A, KeyModifiers.Control);
        _game.Type("MARC");
        _game.Run(0.1);
        Assert.False(_game.IsShown("MemberPanel1"));
        Tap("MemberPanel0/Member/btnOpenInfoPopup", "btnDisband");
        Assert.False(_game.IsShown("Okbtn")); // a guild with members is not closed
        Tap("btnEditMessage");
        _game.Type("At the oar.");
        Tap("btnEditMessage");
        // The second writing is given up. Both the popup and the row behind it have to keep the
        // words that were saved.
        Tap("btnEditMessage");
        _game.Type("On second thoughts");
        _game.Back(); // out of the text, and then out of the writing
        _game.Back();
        Assert.Equal("At the oar.", _game.TextOf("Word"));
        Assert.Equal("At the oar.", _game.TextOf("MemberPanel0/Member/Message"));
        _game.Back();

        // The search still hides Valens, whose row is needed for the handover, so it is emptied
        // first.
        _game.Tap("Search");
        _game.PressKey(Key.A, KeyModifiers.Control);
        _game.PressKey(Key.Delete);
        _game.Run(0.1);
        Tap("MemberPanel1/Member/btnOpenInfoPopup", "btnHandover", "Okbtn");
        Assert.Equal(VoGdGuildTitle.Master, (await valens.HearAsync("GUILD_TITLEUPGRADE")).Body.GetInt("G2"));
        Tap("Okbtn"); // the guild has a new master
        Tap("MemberPanel1/Member/btnOpenInfoPopup");
        Assert.False(_game.IsShown("btnKick"));
        _game.Back();
        // The others hear of a member who goes of her own will by the same GUILD_KICK. Without a
        // guild her guild's number is -1, and the pages about members must close by themselves.
        Tap("MemberPanel0/Member/btnOpenInfoPopup", "btnResign", "Okbtn");
        await valens.HearAsync("GUILD_KICK");
        Assert.Equal(-1, User.Player.GetOwnerGuildID());
        Assert.False(_game.IsShown("GuildMemberInfoPopup") || _game.IsShown("VGuildMemberTab"));
    }

    /// <summary>
    /// A single letter stays unanswered through the whole test, and the mark on the tab has to
    /// follow the office: seen by Marcia, gone when Casca leads, and back when he returns the
    /// guild. For Casca, the notice kept by the server is checked instead of a screen.
    /// </summary>
    [Fact]
    public async Task Letters_wait_for_whoever_leads_the_guild()
    {
        Found("Two Keys");
        var guild = Guild.GetPlayerGuild()!.OwnerGuildID;
        await using var valens = await JoinAsync("Casca", _ => { });
        Open(TabIdx.GuildInfoTap);
        await using var applicant = city.Meet("Tulla", player => player.Country = 1);
        await applicant.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(guild));
        Settle();
        Assert.True(IsMarked());

        SMSendManager.GetInstance().RequestGuildMasterTransmission(valens.Player);
        Settle();
        Assert.False(IsMarked());
        Assert.True((await city.Server.SeeAsync("Casca", player => player.Notices)).HasFlag(Server.Notices.Guild)); // he may be somewhere else

        await valens.AskAsync("GUILD_TRANSMISSION", "Guild.TRANSMISSION", Id(User.Player.GetOwnerPlayerID()));
        Settle();
        Assert.True(IsMarked());

        // Finds the tab by its page. It needs the popup open, which is why the test opens the hall
        // before the first check.
        static bool IsMarked() =>
            VMFullsizePopup.Instance!._vbtns.Find(tab => tab.tempData?.Idx == (int)TabIdx.GuildMemberTap)!.notificiationObj!.ActiveInHierarchy;
    }

    /// <summary>
    /// The guild goes away, comes back and goes away again before she has tapped a single message.
    /// News that she leads it could thus still be waiting when it is no longer true. The closing of
    /// the popup and the two seconds give it the chance to appear.
    /// </summary>
    [Fact]
    public async Task Whoever_has_handed_the_guild_on_does_not_read_later_that_it_is_his()
    {
        Found("Quick Hands");
        await using var valens = await JoinAsync("Sabina", _ => { });
        Open(TabIdx.GuildInfoTap);
        SMSendManager.GetInstance().RequestGuildMasterTransmission(valens.Player);
        Settle();
        await valens.AskAsync("GUILD_TRANSMISSION", "Guild.TRANSMISSION", Id(User.Player.GetOwnerPlayerID()));
        Settle();
        SMSendManager.GetInstance().RequestGuildMasterTransmission(valens.Player);
        Settle();
        Tap("Okbtn"); // somebody else leads it now
        VMFullsizePopup.Instance!.CloseLargePopup();
        _game.Run(2);
        Assert.Equal(0, _game.Find<VUIScreenMessage>("Ticker").MainMessage.Alpha);
    }

    [Fact]
    public async Task Who_is_sent_away_is_told_wherever_he_is()
    {
        Found("Short Stay");
        await using var valens = city.Meet("Severa", player => player.Country = 1);
        await valens.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(Guild.GetPlayerGuild()!.OwnerGuildID));
        Open(TabIdx.GuildMemberTap);
        // Lets Severa in, then hands her the guild. The first Okbtn confirms the handover, the
        // second closes the news of it.
        Tap("btnOpenRequest", "Letter0/btnAccept", "MemberPanel1/Member/btnOpenInfoPopup", "btnHandover", "Okbtn", "Okbtn");
        Tap("MemberPanel0/Member/btnOpenInfoPopup", "btnResign"); // which asks once more
        // The question whether she wants to resign is still open when she is sent away. It has to
        // give way to the news, and one tap must be enough to close that, with no question left
        // beneath.
        await valens.AskAsync("GUILD_KICK", "Guild.KICK", Id(User.Player.GetOwnerPlayerID()));
        Settle();
        Assert.False(_game.IsShown("GuildMemberInfoPopup") || _game.IsShown("VMFullsizePopup"));
        Assert.Contains(L10N.GetLang("UI_BANNED_GUILD"), _game.TextOf("VMMsgPopup")); // in place of the question
        Tap("Okbtn");
        Assert.False(_game.IsShown("VMMsgPopup/Okbtn"));
    }

    [Fact]
    public async Task Who_is_asked_for_gold_while_another_pays_is_asked_again()
    {
        Found("Gilded Doors");
        await using var valens = await JoinAsync("Rufo", player => player[AllResourceType.Point] = 5_000);
        Open(TabIdx.GuildInfoTap);
        Tap("btnUpgradeGuild");
        await valens.AskAsync("GUILD_MARK", "Guild.MARKUPGRADE");
        Settle();
        // Forgets what was asked before, so that the check below speaks of the next tap alone.
        city.Requests.Clear();
        Tap("Okbtn");
        Assert.DoesNotContain("Guild.MARKUPGRADE", city.Requests);
        // The price in her question was that of the step which Rufo has just paid. Her yes must
        // not be taken for the dearer one, so she is asked anew with the price of entry 3.
        Assert.Contains($"{Tables.GetGuildMarkUpgradeInfor(3)!.NeedPoint}", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
    }

    /// <summary>The guild has so much coin for its next level.</summary>
    Task CollectAsync(int coin)
    {
        // Sets the first research's coin to exactly this sum instead of adding to it, so earlier
        // gifts are overwritten. The change runs in the server's queue, in turn with its other
        // work.
        var world = city.Server.Server.World;
        return city.Server.Server.Queue.Do(() => world.Change(() => world.Touch(world.Guilds.Find(Guild.GetPlayerGuild()!.OwnerGuildID)!).Donations[0] = coin));
    }

    [Fact]
    public async Task Who_looks_for_guilds_sees_his_own_grow()
    {
        Found("Tall Chimneys");
        await using var valens = await JoinAsync("Isarro", player => player[AllResourceType.Coin] = 50_000);
        // Leaves exactly 100 to go, so that Isarro's gift of 100 reaches the price and lifts the
        // guild to level 2 while she has the list open.
        await CollectAsync(Tables.GetGuildTechUpgradeInfor(1)!.Research[0] - 100);
        Open(TabIdx.GuildJoin);
        await valens.AskAsync("GUILD_DONATION", "Guild.DONATION", new() { { "G1", 1 }, { "G2", 100 } });
        Settle();
        Assert.Equal("2", _game.TextOf("PanelGuild0/Guild/Level"));
    }

    [Fact]
    public async Task The_research_of_places_counts_those_that_another_member_has_paid_for()
    {
        Found("Long Benches");
        await using var valens = await JoinAsync("Fadro", player => player[AllResourceType.Point] = 5_000);
        Open(TabIdx.GuildTechTap);
        Tap("GuildTech0/Tech1");
        await valens.AskAsync("GUILD_MARK", "Guild.MARKUPGRADE");
        Settle();
        // The page was opened before the upgrade and must follow it. The space before the number
        // keeps a longer one with the same last digits from passing.
        Assert.EndsWith($" {Guild.GetPlayerGuild()!.MaxMemberCount}", _game.TextOf("Rates/Rate"));
    }

    [Fact]
    public async Task Two_players_give_for_the_same_research()
    {
        Found("Deep Furrows");
        await using var valens = await JoinAsync("Dorvin", player => player[AllResourceType.Coin] = 50_000);
        Open(TabIdx.GuildTechTap);
        Tap("GuildTech1/Tech0"); // farms are locked
        _game.Find<Slider>("Slider").Value = 0.5f;
        Tap("btnDonate", "Okbtn");
        Assert.Equal(0, Guild.GetPlayerGuildMember()!.DonationCoin);

        Tap("GuildTech0/Tech0");
        var price = Tables.GetGuildTechUpgradeInfor(1)!.Research[0];
        // The research now lacks 8,500. Dorvin's 50 and her 8,400 leave 50 missing, so her full
        // gift does not yet finish it, and the small one at the end does.
        await CollectAsync(price - 8_400 - 100);
        _game.Find<Slider>("Slider").Value = 1;
        Assert.Equal("8,400", _game.TextOf("Coins"));
        await valens.AskAsync("GUILD_DONATION", "Guild.DONATION", new() { { "G1", 1 }, { "G2", 50 } });
        Settle();
        Assert.Equal("8,400", _game.TextOf("Coins")); // his gift moves the bar, not the hand
        Tap("btnDonate");
        Assert.Equal(("0", "8,400 / 8,400"), (_game.TextOf("Coins"), _game.TextOf("GivenToday")));
        // The day's allowance is spent, so a further gift is refused with a message. Watching the
        // herald to his end raises the allowance from 8,400 to 16,800.
        Tap("btnDonate");
        Assert.Contains(L10N.GetLang("ERROR_50701"), _game.TextOf("VMMsgPopup"));
        Tap("Okbtn", "WatchBtn");
        _game.Run(6); // the herald speaks
        Settle();
        Assert.Equal("8,400 / 16,800", _game.TextOf("GivenToday"));
        _game.Find<Slider>("Slider").Value = 0.1f;
        Tap("btnDonate");
        Assert.Equal(2, Guild.GetPlayerGuild()!.Level);
        // Level 2 opens the farms, which refused her gift at the beginning of the test.
        Assert.True(_game.Find<VBtnGuildTech>("GuildTech1/Tech0").IsUnlocked());

        // The line about the guild's help on the tax page is a way into the guild's research, and
        // must arrive with the research for taxes already chosen.
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Cityhall, "UI_GENERAL_COLLECT", false, "");
        Settle();
        _game.Tap(_game.Find<VTaxTab>("VMLargePopup")._lbTechLevel.Object); // the guild helps with the taxes
        Settle();
        Assert.Equal((int)GuildTech.Taxes, Assert.IsType<VBtnGuildTech>(_game.Find<VGuildTechTap>("VMFullsizePopup").SelectedButton).GetTechIndex());
    }
}
