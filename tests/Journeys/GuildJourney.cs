/*
 * Plays a guild's life through a headless client and a test server, with a second player who
 * speaks to the server in bare messages instead of through screens. One test runs from founding to
 * leaving as a chain of steps, where each relies on the guild, page and requests that the steps
 * before have left. The others cover applying as a newcomer, the guide's lesson about guilds and
 * the paging of the list. A step taps or types, lets the answers arrive, and then checks the
 * screen, the client's data or what the other player hears. The city is shared by the tests of the
 * class, while the entered game belongs to one test.
 */
using Tamberlow.Server;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Journeys.Tests;

/// <summary>Marcia founds a guild, and Valens, who plays in another house, lives in it with her.</summary>
[Trait("Category", "Journey")]
public sealed class GuildJourney(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>
    /// Nation is the country given to the players met here and to the guilds added for paging, and
    /// the one whose guilds the list shows first. The other two are numbers of lessons.
    /// </summary>
    const int Nation = 1, GuideToGuilds = 11, FirstSteps = 15;

    /// <summary>
    /// The test class is built anew for each test, so this entry runs before each of them. Twice
    /// the price in coin leaves money to donate after the founding, and no points at all makes the
    /// attempt to pay with gold fail.
    /// </summary>
    Headless _game = city.Enter(player =>
    {
        player.Build(9);
        player[Coin] = 2 * Price;
        player[Point] = 0;
    });

    /// <summary>What it costs to found a guild.</summary>
    static int Price => Tables.GetWorldConfig().GuildCreateCostCoin;

    static NetObject Id(double id) => new() { { "G1", id } };

    static NetObject Text(string text) => new() { { "G1", text } };

    /// <summary>
    /// He needs the same country as her for the guilds to meet in one list, and means of his own,
    /// because he founds and upgrades a guild in one of the tests.
    /// </summary>
    BareGame Meet(string name) => city.Meet(name, player =>
    {
        player.Country = Nation;
        player.Earn(Coin, 2 * Price);
        player.Earn(Point, 1_000);
    });

    /// <summary>
    /// Typed text goes to whatever has the focus, so the tap has to come first.
    /// </summary>
    void Fill(string field, string text)
    {
        _game.Tap(field);
        _game.Type(text);
    }

    /// <summary>
    /// Goes past the menu and its buttons. This is the way in when no guild page stands open, as
    /// after a restart, when Turn would find no tabs.
    /// </summary>
    void Open(TabIdx page)
    {
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);
        city.AwaitAllAnswers();
    }

    /// <summary>
    /// Looks the tab up by the page it leads to, not by its place in the row. It needs the
    /// full-size popup to be open and the page to have a tab, otherwise the caller fails on a null.
    /// </summary>
    static VBtnLargePopup TabOf(TabIdx page) => VMFullsizePopup.Instance!._vbtns.Find(tab => tab.tempData?.Idx == (int)page)!;

    /// <summary>Opens another page by its tab.</summary>
    void Turn(TabIdx page)
    {
        _game.Tap(TabOf(page).Object);
        city.AwaitAllAnswers();
    }

    /// <summary>
    /// The button for the guilds lies in the menu, which therefore has to be opened first.
    /// </summary>
    void OpenGuilds()
    {
        city.Tap("Anchor/Open");
        city.Tap("VBtnKorvant");
    }

    /// <summary>Waits for news that somebody else has caused.</summary>
    void AwaitText(string place, string text) => _game.Await(() => _game.TextOf(place).Contains(text, StringComparison.Ordinal));

    /// <summary>
    /// The order matters: Found counts the request that FailToFound has sent, HandOver needs the
    /// member from TakeIn, and Rise expects that she is no longer the master.
    /// </summary>
    [Fact]
    public async Task From_the_founding_to_the_farewell()
    {
        OpenGuilds();
        city.Tap("Found");
        FailToFound();
        Found("Night Bakers");
        await using var valens = Meet("Valens");
        await TakeIn(valens);
        await Announce(valens);
        await Discuss(valens);
        await WriteToAll(valens);

        // A new client knows nothing of what the old one held, so what it shows now has come from
        // the server. A single opinion also proves that the one she deleted stayed deleted.
        _game = city.Restart();
        Assert.Equal(("Wash your hands [first].", "Which hands?"),
            (User.Guild.GetPlayerGuild()!.GuildNotice, Assert.Single(User.Guild.GetOpinionList()).Contents));
        Donate();
        HandOver();
        Rise();
        Leave();
    }

    /// <summary>
    /// Taps the button four times, and only the last attempt is confirmed. The empty form, the long
    /// name and the closed window must therefore send nothing, which the count at the end proves:
    /// one request, for the attempt that lacks the gold.
    /// </summary>
    void FailToFound()
    {
        city.Tap("btnCreate"); // without a name and a word about it
        city.Tap("Okbtn");
        city.Tap("Okbtn");
        city.Tap("PanelGuild2/BtnEmblem2");
        // This has 17 characters. The refusal cuts the field to 16, which leaves "Ten Honest
        // Baker" for the attempts that follow.
        Fill("Create/Name", "Ten Honest Bakers");
        Fill("Words", "Bread at dawn.");
        city.Tap("btnCreate");
        city.Tap("Okbtn"); // a letter too many, which is gone
        city.Tap("btnCreate");
        city.Tap("Confirm/Window/CloseBtn"); // another thought
        city.Tap("btnCreate");
        city.Tap("btnConfirm");
        city.Tap("Okbtn"); // for gold that she does not have
        Assert.Equal("Ten Honest Baker", _game.Find<InputField>("Create/Name").Text);
        _game.Back();
        Assert.True(_game.IsShown("Guilds/List"));
        Assert.Single(city.Requests, "Guild.CREATE");
    }

    /// <summary>
    /// Pays with coin this time. The two requests counted below are this one and the refused one,
    /// so it has to follow FailToFound. The mark is not chosen again: the emblem tapped there must
    /// come out as mark 17.
    /// </summary>
    void Found(string name)
    {
        var coin = User.Player.GetCoin();
        city.Tap("Found"); // with the mark that she has chosen before
        Fill("Create/Name", name);
        city.Tap("btnCoin");
        city.Tap("btnCreate");
        city.Tap("btnConfirm");
        Assert.Equal(2, city.Requests.Count(request => request == "Guild.CREATE"));
        Assert.Contains("Guild.NEWNOTICE", city.Requests); // a welcome
        Assert.True(_game.IsShown("VGuildIntroTab"));
        Assert.Equal((coin - Price, name, 17), (User.Player.GetCoin(), User.Guild.GetPlayerGuild()!.GuildName, User.Guild.GetPlayerGuild()!.EGuildMarkID));
    }

    /// <summary>
    /// The request comes from outside, so the mark on the members' tab is checked while another
    /// page is open. Hearing GUILD_JOIN shows that the server has let him in before the hall's
    /// table is read.
    /// </summary>
    async Task TakeIn(BareGame other)
    {
        await other.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(User.Player.GetOwnerGuildID()));
        city.AwaitAllAnswers();
        Assert.True(TabOf(TabIdx.GuildMemberTap).notificiationObj!.ActiveInHierarchy);
        Turn(TabIdx.GuildMemberTap);
        city.Tap("btnOpenRequest");
        city.Tap("btnAccept");
        await other.HearAsync("GUILD_JOIN");
        Turn(TabIdx.GuildInfoTap);
        Assert.Contains("Valens", _game.TextOf("Hall/Table"), StringComparison.Ordinal);
    }

    /// <summary>
    /// An abandoned draft must not change the notice, yet must be there when the writing is opened
    /// again. The same button opens the writing and, at the second tap, sends it. The hall's notice
    /// reaches others as GUILD_NEWNOTICE, the guild's word on the joining page as GUILD_NOTICE.
    /// </summary>
    async Task Announce(BareGame other)
    {
        city.Tap("Hall/Notice/btnModify");
        _game.Type("Nobody reads this.");
        _game.Back(); // out of the text, and then out of the writing
        _game.Back();
        Assert.DoesNotContain("Nobody", _game.TextOf("Hall/Notice"), StringComparison.Ordinal);
        city.Tap("Hall/Notice/btnModify");
        Assert.Contains("Nobody reads this.", _game.TextOf("Hall/Notice"), StringComparison.Ordinal);
        _game.Type("Wash your hands [first].");
        city.Tap("Hall/Notice/btnModify");
        Assert.Equal("Wash your hands [first].", (await other.HearAsync("GUILD_NEWNOTICE")).Body.GetText("G1"));

        Turn(TabIdx.GuildJoin);
        city.Tap("Join/Message");
        _game.Type("We rise early.");
        city.Tap("VInputMsgPopup/btnConfirm");
        await other.HearAsync("GUILD_NOTICE");
        Assert.Contains("We rise early.", _game.TextOf("PanelGuild0"), StringComparison.Ordinal);
    }

    /// <summary>
    /// His opinion is pushed to her and follows no request of hers, so the text itself has to be
    /// awaited. Words are sent to the server in G2 but come back in G5 of the opinion. She deletes
    /// her own, the second in the list, and leaves his for the check after the restart.
    /// </summary>
    async Task Discuss(BareGame other)
    {
        Turn(TabIdx.GuildInfoTap);
        city.Tap("btninfoGuildNotice");
        await other.AskAsync("GUILD_NEWOPINION", "Guild.NEWOPINION", new() { { "G1", "" }, { "G2", "Which hands?" }, { "G3", 0 }, { "G4", 4 } });
        AwaitText("Opinions/List", "Which hands?"); // while she looks
        Fill("Opinions/Opinion", "Both.");
        city.Tap("btnSend");
        Assert.Equal("Both.", (await other.HearAsync("GUILD_NEWOPINION")).Body.GetObject("G1").GetText("G5"));
        city.Tap("opinion1/Opinion/btnDelete");
        Assert.DoesNotContain("Both.", _game.TextOf("Opinions/List"), StringComparison.Ordinal);
        _game.Back();
        Assert.True(_game.IsShown("VGuildIntroTab"));
    }

    /// <summary>
    /// She names no receiver. That the letter went to the members is proved from his side, by
    /// asking for his own letters, where MS5 holds the body.
    /// </summary>
    async Task WriteToAll(BareGame other)
    {
        city.Tap("btnSendMail");
        Fill("Form/Subject", "Flour");
        Fill("Form/Body", "We are out of it.");
        city.Tap("MailSendBtn");
        var letters = (await other.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", 1 } })).GetArray("M1");
        Assert.Contains(letters.Objects, letter => letter.GetText("MS5") == "We are out of it.");
    }

    /// <summary>
    /// Opens the page afresh, since the restart has closed the popup. The slider is set directly,
    /// to half of its range.
    /// </summary>
    void Donate()
    {
        Open(TabIdx.GuildTechTap);
        city.Tap("GuildTech0/Tech0");
        _game.Find<Slider>("Slider").Value = 0.5f;
        city.Tap("btnDonate");
        Assert.True(User.Guild.GetPlayerGuildMember()!.DonationCoin > 0);
    }

    /// <summary>
    /// Panel 1 is the other member and panel 0 is herself, as Leave relies on. The first Okbtn
    /// answers the question, the second closes the news.
    /// </summary>
    void HandOver()
    {
        Turn(TabIdx.GuildMemberTap);
        city.Tap("MemberPanel1/Member/btnOpenInfoPopup");
        city.Tap("btnHandover");
        city.Tap("Okbtn");
        city.Tap("Okbtn"); // the guild has a new master
    }

    /// <summary>
    /// The button for changing the notice has gone with her office, while promotion is open to a
    /// plain member and brings her to title 2.
    /// </summary>
    void Rise()
    {
        Turn(TabIdx.GuildInfoTap);
        Assert.False(_game.IsShown("Hall/Notice/btnModify"));
        city.Tap("btnPromotion");
        city.Tap("Okbtn");
        Assert.Equal(2, User.Guild.GetPlayerGuildMember()!.EGuildTitleID);
    }

    /// <summary>
    /// Back without a guild, she must be offered the list and the founding of a new one again.
    /// </summary>
    void Leave()
    {
        Turn(TabIdx.GuildMemberTap);
        city.Tap("MemberPanel0/Member/btnOpenInfoPopup");
        city.Tap("btnResign");
        city.Tap("Okbtn");
        city.Tap("Okbtn"); // she does not belong to it any more
        Assert.True(_game.IsShown("VGuildJoinTab") && _game.IsShown("Join/Found"));
    }

    /// <summary>
    /// She has no guild and he founds one, so the roles are the reverse of the long test: her
    /// screens have to follow what he does as master.
    /// </summary>
    [Fact]
    public async Task A_newcomer_is_taken_in_and_rises()
    {
        await using var valens = Meet("Valerius");
        var guild = (await valens.AskAsync("GUILD_CREATE", "Guild.CREATE",
            new() { { "G1", "Open [Doors]" }, { "G2", "Come in." }, { "G3", 3 }, { "G4", false } })).GetObject("G1").GetDouble("G1");
        OpenGuilds();
        var page = _game.Find<VGuildJoinTab>("VGuildJoinTab(Clone)");
        Assert.All(Listed(), row => Assert.Equal(Nation, row.GuildData.ECountryTypeID));
        // Nation1 is the one nation chosen at the start, so tapping it must not empty the list.
        // Nation2 is then added to it.
        city.Tap("Nation1"); // the last nation stays
        Assert.NotEmpty(Listed());
        city.Tap("Nation2");
        Assert.Contains(Listed(), row => row.GuildData.ECountryTypeID == 2 && !row._btnPrimary.Selected);

        Fill("Search", "No such guild");
        city.Tap("GuildSearchBtn");
        city.Tap("Okbtn");
        // Small letters must find the guild too, and brackets must count as plain text. The label
        // keeps them escaped, hence Label.Literal in the comparison.
        Fill("Search", "open [doors]");
        city.Tap("GuildSearchBtn");
        Assert.Equal(guild, Assert.Single(Listed()).GuildData.OwnerGuildID);
        Assert.Contains(Label.Literal("Open [Doors]"), _game.TextOf("Join/Card"), StringComparison.Ordinal);
        city.Tap("PanelGuild0/Guild/btn_Apply");
        await valens.HearAsync("GUILD_REQUESTLIST");
        city.Tap("PanelGuild0/Guild/btn_Apply"); // taken back
        await valens.HearAsync("GUILD_REQUESTREFUSE");
        city.Tap("FreePlaces"); // whoever chooses has done with the search
        Assert.True(Listed().Length > 1);
        Assert.Equal("", _game.Find<InputField>("Guilds/Search").Text);
        _game.Wheel(Listed()[0].Object, -20);
        _game.Run(1);
        _game.Tap(Array.Find(Listed(), row => row.GuildData.OwnerGuildID == guild)!._btnPrimary.Object);
        city.AwaitAllAnswers();
        // The guild she applies to moves to the top of the list, so the row tapped above is now
        // found at index 0, and index 1 is a guild she has not applied to.
        Assert.Equal(guild, Listed()[0].GuildData.OwnerGuildID);
        Assert.True(Listed()[0]._btnPrimary.Selected);
        Assert.DoesNotContain(Listed()[1..], row => row._btnPrimary.Selected); // one at a time
        _game.Run(1);
        _game.Tap(Listed()[1]._btnPrimary.Object);
        Assert.True(_game.IsShown("SimpleDescPopup")); // which tells why

        await valens.AskAsync("GUILD_REQUESTACCEPT", "Guild.REQUESTACCEPT", Id(User.Player.GetOwnerPlayerID()));
        _game.Await(() => _game.IsShown("VGuildIntroTab"));
        city.AwaitAllAnswers();
        city.Tap("Okbtn"); // welcome
        Assert.False(_game.IsShown("Hall/Notice/btnModify"));
        await valens.AskAsync("GUILD_NEWNOTICE", "Guild.NEWNOTICE", Text("Mind the step."));
        AwaitText("Hall/Notice", "Mind the step.");
        // Has to be read before the upgrade, which adds five places. The new number arrives by
        // itself, so it is awaited.
        var places = User.Guild.GetPlayerGuild()!.MaxMemberCount;
        await valens.AskAsync("GUILD_MARK", "Guild.MARKUPGRADE");
        _game.Await(() => User.Guild.GetPlayerGuild()!.MaxMemberCount == places + 5);
        city.Tap("btnPromotion");
        city.Tap("Okbtn");
        Assert.Equal(2, User.Guild.GetPlayerGuildMember()!.EGuildTitleID);
        Assert.Equal(2, (await valens.HearAsync("GUILD_TITLEUPGRADE")).Body.GetInt("G2"));
        // The ticker could speak once the popup is gone. Two seconds give a second welcome time to
        // appear, and it must not.
        VMFullsizePopup.Instance!.CloseLargePopup();
        _game.Run(2);
        Assert.Equal(0, _game.Find<VUIScreenMessage>("Ticker").MainMessage.Alpha); // she has been welcomed already

        // Reads the rows anew at each call, because searches, filters and applications change
        // their order. Inactive rows are left out, since the list keeps them.
        VBtnGuildList[] Listed() => [.. page._guildListTab.GetButtons().Cast<VBtnGuildList>().Where(row => row.Object.ActiveInHierarchy)];
    }

    [Fact]
    public void The_guide_shows_the_way_to_the_guilds()
    {
        // Lessons count as done while their numbers are in this set. Taking them out lets CheckAll
        // begin the guide.
        User.UserTutorial!.ExceptWith([GuideToGuilds, FirstSteps]); // whoever declined those is taught nothing
        TutorialChecker.CheckAll(0);
        _game.Await(() => _game.IsShown("Message/MessageArea"));
        _game.Tap("Message/MessageArea");
        for (var step = 0; step < 2; step++) // the menu, and the guilds in it
        {
            _game.Await(() => _game.IsShown("Highlight/Target"));
            _game.Tap("Highlight/Target");
            city.AwaitAllAnswers();
        }
        Assert.True(_game.IsShown("VGuildJoinTab"));
    }

    /// <summary>
    /// The guilds are put into the world before the page is opened, so that its first request
    /// already finds more than one page holds.
    /// </summary>
    [Fact]
    public async Task Dragged_to_its_end_the_list_goes_on()
    {
        var world = city.Server.Server.World;
        await city.Server.ChangeAsync(User.Player.GetNickName(), player =>
        {
            for (var i = 0; i < 30; i++)
                world.Add(new Guild { Id = world.Guilds.NextId, Name = $"Door {i}", Country = Nation, Mark = 1, Master = player.Id });
        });
        OpenGuilds();
        Assert.True(_game.IsShown("More"));
        var list = _game.Find<VGuildJoinTab>("VGuildJoinTab(Clone)")._guildListTab;
        // Dragging beyond the last row asks for more. Three rounds have to be enough for the
        // nation's guilds, or "More" would still be shown.
        for (var page = 0; page < 3; page++)
        {
            list.FocusToLastItem();
            _game.Run(0.1);
            _game.Drag(list.GetButtons()[^1].Object, 0, 60);
            city.AwaitAllAnswers();
            _game.Run(1);
        }
        Assert.False(_game.IsShown("More"));
        // The number expected is read from the world, so guilds other than the thirty are counted
        // too, and a page loaded twice would show up as a surplus.
        Assert.Equal(world.Guilds.Count(guild => guild.Country == Nation), list.GetCurrentlyActiveButtonsCount());
    }
}
