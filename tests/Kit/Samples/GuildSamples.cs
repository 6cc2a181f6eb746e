/*
 * Brings the guild screens to a chosen moment by setting the player's state, opening a page of the
 * full-size popup and handing made-up replies to the guild receiver. The tables of guilds and
 * opinions hold plain rows, which Describe and Say turn into reply records, while Member builds
 * the people of a hall. Find and FindNone show the list to a player without a guild; Enter and
 * EnterNew show a hall from within. The steps that press or type work on what is already open, so
 * they need a fitting step first: Confirm, for instance, sends the form that Found has filled.
 */
namespace Tamberlow.Kit;

/// <summary>The guilds of the League of Thessel, and Octavia Rufa on her way into one of them, as the server would tell.</summary>
public sealed class GuildSamples : Component
{
    const int League = 2;
    const long Founded = 1_773_446_400_000;

    /// <summary>
    /// The order counts: a guild's Id is its index plus one, Enter uses the first row and EnterNew
    /// the sixth. Only "Eight Good Reasons" has as many members as Describe gives places, 45, so it
    /// is the full one.
    /// </summary>
    static readonly (string Name, int Mark, int MarkLevel, int Level, int Members, string Master, string Message)[] Guilds =
    [
        ("Nine Oars", 15, 4, 12, 38, "Quintus Falco", "Eight row, one tells stories. There is a place at the oar."),
        ("The Late Ferry", 39, 3, 10, 31, "Thaleia Brine", "We arrive after everybody else, and stay longer."),
        ("Lamps of Lythene", 31, 3, 9, 25, "Philon", "Research every evening. Bring oil."),
        ("Eight Good Reasons", 16, 2, 7, 45, "Zerah", "Harbour war on Saturdays, octopus on Sundays."),
        ("Small Catch", 27, 1, 3, 4, "Nestor of Kelos", "New, few, and polite. Somebody has to be first."),
        ("Wet Sandals", 33, 1, 2, 2, "Hamilco", "The sea comes to us."),
    ];

    /// <summary>
    /// Writer is the Id that Enter gives to the member of the same name, such as 7 for Nestor of
    /// Kelos, so a change in the order of the members must be followed here.
    /// </summary>
    static readonly (int Writer, string Name, string Text)[] Opinions =
    [
        (7, "Nestor of Kelos", "Which harbour? I know three."),
        (2, "Marcella Dray", "I have found the boat. It is green. I am keeping it anyway, and the oars as well."),
        (3, "Orsin the Lame", "Eight in the morning or eight in the evening?"), (1, "Quintus Falco", "Yes."),
        (6, "Octavia Rufa", "I can bring 1,800 spears, and bread for half of them."),
    ];

    const string Notice = "The harbour of Lythene opens at eight on Saturday. Bring every spear you have, and something to eat.\n\n"
        + "Research goes to the farms this week. The horses can wait, they are good at it.\n\nWhoever finds the blue rowing boat may keep it.";

    static NetReciveGuild Replies => SMReceiveManager.GetInstance().netReciveGuild;
    static DaoUdPlayer Player => User.Player;

    VGuildJoinTab List => Object.GetBelow<VGuildJoinTab>()!;

    /// <summary>Looks for a guild; <paramref name="asked"/> is the place of the one that was asked already, -1 for none.</summary>
    public void Find(int asked)
    {
        Open();
        ListGuilds(asked);
    }

    /// <summary>
    /// A negative place leaves both Application and Hoped null. With 2, the application names guild
    /// 3 and Hoped describes "Lamps of Lythene"; a place above 5 throws in Describe before any
    /// reply is handed over. Count says 40 though six guilds are sent.
    /// </summary>
    static void ListGuilds(int asked) => Replies.ScGuildList(new GuildsListed
    {
        Guilds = [.. Guilds.Select((_, i) => Describe(i))], Count = 40,
        Application = asked < 0 ? null : new() { Id = 6, Guild = asked + 1, Level = 24, Name = "Octavia Rufa", City = 3, Place = 1, Title = 5 },
        Hoped = asked < 0 ? null : Describe(asked),
    });

    public void FindNone()
    {
        Open();
        Replies.ScGuildList(new GuildsListed { Guilds = [], Count = 0 });
    }

    /// <summary>Shows those without a free place too.</summary>
    public void ShowFull()
    {
        // The mark is taken off before the click, so that whatever the click sets off finds it
        // already off.
        List._available.IsChecked = false;
        List._available.Object.Get<PointerListener>()!.Click();
    }

    /// <summary>
    /// Fills in the form for a new guild but doesn't send it; Confirm does that. The emblem is
    /// chosen by index, so the list needs at least 17 buttons.
    /// </summary>
    public void Found(string name)
    {
        var form = List._infoTab;
        form._btnSecondary.Object.Get<PointerListener>()!.Click();
        List.OnClickEvent(List._emblemListTab.GetButtons()[16].Object);
        form._inputName.Text = name;
        form._inputMessage.Text = "Sideways, but always forward.";
    }

    /// <summary>Stands in the hall of the Nine Oars with a rank: 7 leads it.</summary>
    public void Enter(int rank)
    {
        Player._player.ECountryTypeID = League;
        // Must equal the Id of Octavia Rufa's record, which is 6 because she stands sixth among
        // the members.
        Player._player.OwnerPlayerID = 6;
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(4);
        (string Name, int Rank)[] members =
        [
            ("Quintus Falco", rank == 7 ? 6 : 7), ("Marcella Dray", 6), ("Orsin the Lame", 5), ("Aelia Secunda", 5),
            ("Drusus Longinus", 4), ("Octavia Rufa", rank), ("Nestor of Kelos", 4),
            ("Livia Corvina", 3), ("Sabina Lorel", 3), ("Marcus Tullio", 3), ("Vessa Marenne", 2), ("Hamilco", 2), ("Philon", 1),
        ];
        // Places count from 1, so index 5 below is the member with Id 6, the player.
        var records = members.Select((member, i) => Member(i + 1, member.Name, member.Rank)).ToArray();
        User.Guild.SetPlayerGuildMember(NetReciveGuild.ConvertGuildMember(records[5]));
        // One member has rank 7 whatever the argument: Quintus Falco steps down to 6 when the
        // player leads. First therefore finds a master, Octavia Rufa for 7 and Quintus Falco for
        // 3.
        Replies.ScSetGuildNotice(new GuildBoardState
        {
            Guild = Describe(0, members.First(member => member.Rank == 7).Name), Opinions = [.. Opinions.Select(Say)], Count = Opinions.Length,
        });
        Replies.ScGuildMemberList(new GuildMembers { Members = records });
    }

    /// <summary>Stands in the hall of a guild that was founded today.</summary>
    public void EnterNew()
    {
        Player._player.ECountryTypeID = League;
        Player._player.OwnerPlayerID = 6;
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(4);
        var founder = Member(1, "Octavia Rufa", 7);
        User.Guild.SetPlayerGuildMember(NetReciveGuild.ConvertGuildMember(founder));
        // Borrows the sixth row for its emblem and words, and replaces what would not suit a hall
        // with a single member and an empty board.
        var guild = Describe(5, founder.Name) with { Name = "Crab Row", Level = 1, Members = 1, Notice = "", NoticeWriter = "" };
        Replies.ScSetGuildNotice(new GuildBoardState { Guild = guild, Opinions = [], Count = 0 });
        Replies.ScGuildMemberList(new GuildMembers { Members = [founder] });
    }

    /// <summary>Looks around among the other guilds.</summary>
    public void LookAround()
    {
        // Doesn't go through Open, which would take the player out of the guild; the list appears
        // while membership stays as it was.
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(1);
        ListGuilds(-1);
    }

    public void ReadBoard() => Object.GetBelow<VGuildIntroTab>()!._btnOpinions.Get<PointerListener>()!.Click();

    public void Write() => Object.GetBelow<GuildNotice>()!._btnModify.Object.Get<PointerListener>()!.Click();

    /// <summary>
    /// Eight equal lines with seven breaks between them, entered through Type, unlike the texts in
    /// Found, which are assigned.
    /// </summary>
    public void WriteMore() =>
        Object.GetBelow<GuildNotice>()!._input.Type(
            string.Join("\n", Enumerable.Repeat("Nobody leaves the table before the bread is gone, and nobody takes two.", 8)));

    public void Confirm() => List._infoTab._btnCreate.Object.Get<PointerListener>()!.Click();

    void Open()
    {
        Player._player.ECountryTypeID = League;
        // Leaves the player without a guild before the page opens.
        Player.UpdateOwnerGuildID(-1);
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(1);
    }

    /// <summary>
    /// The optional master replaces only Master; the notice's writer and the founder still come
    /// from the row.
    /// </summary>
    static GuildInfo Describe(int place, string? master = null)
    {
        var guild = Guilds[place];
        return new()
        {
            Id = place + 1, Name = guild.Name, Level = guild.Level, Emblem = guild.Mark, EmblemLevel = guild.MarkLevel, Nation = League,
            Members = guild.Members, Places = 45, Master = master ?? guild.Master, Words = guild.Message, Notice = Notice, NoticeWriter = guild.Master,
            NoticeTime = Founded, Founder = guild.Master, Founded = Founded, FundLevel = 0, Fund = 0,
            Research = [.. Enumerable.Repeat(new GuildResearchState { Level = 1, Coin = 1 }, 10)],
        };
    }

    /// <summary>
    /// Place must be at least 1, since it divides the donation. Level and donation fall with it:
    /// place 6 gives level 36 and, by whole-number division, 16,666.
    /// </summary>
    static GuildMember Member(int place, string name, int rank) => new()
    {
        Id = place, Guild = 1, Name = name, City = 3, Level = 42 - place, Title = 5, Donated = 100_000 / place, DonatedToday = 0, Rank = rank, Place = place,
        Words = "", Seen = Founded, Left = Founded, Joined = Founded,
    };

    /// <summary>
    /// Opinions lie an hour apart in table order, so the fifth is written four hours after Founded.
    /// </summary>
    static GuildOpinion Say((int Writer, string Name, string Text) opinion, int place) => new()
    {
        Id = place + 1, Writer = opinion.Writer, Name = opinion.Name, Title = "", Text = opinion.Text, Written = Founded + 3_600_000.0 * place,
    };
}
