/*
 * Shows the guild pages with an invented guild by feeding replies straight into the guild's
 * receive handler. The private Open decides who the player is, lets him join, opens the popup and
 * then delivers members, research and applications. Press, Look and Learn act on the page that is
 * open by then, so they have to follow one of the opening steps. Member ids are list index plus
 * one, and the player's id, the join reply and the member list rely on that.
 */
namespace Tamberlow.Kit;

/// <summary>The player's guild as the server would send it, with those who belong to it, and those who would like to.</summary>
public sealed class MemberSamples : Component
{
    /// <summary>
    /// Own is a member id, so it means the second row of Members; Master is a value for the Title
    /// column, not an id.
    /// </summary>
    const int Own = 2, Master = 7;

    /// <summary>
    /// The order fixes ids and places: the first row is id 1 and lends the guild its master's name,
    /// the second is the player in the plain Open. Title ends up in Rank, and HoursAway may be a
    /// fraction, as 0.04 is about two minutes.
    /// </summary>
    static readonly (string Name, int Level, int Title, int Given, double HoursAway, string Message)[] Members =
    [
        ("Quintus Falco", 41, Master, 1_230_000, 0.04, "Master of the oar, and of the list of who is late."),
        ("Octavia Rufa", 24, 4, 284_000, 0.07, "Will trade grain for gossip."),
        ("Marcella Dray", 38, 6, 967_400, 0.64, "Ask me about the harbour, not about the fish."),
        ("Orsin the Lame", 33, 6, 701_250, 3.2, "Slow on land. You should see me at sea."),
        ("Aelia Secunda", 29, 5, 655_000, 9.5, "The chest is locked. I have the key."),
        ("Marcus Tullio", 19, 3, 41_900, 150, "Back after the harvest."), ("Philon", 30, 2, 3_100, 1100, ""),
    ];

    static readonly (string Name, int Level, string Message)[] Askers =
    [
        ("Melitta", 27, "I bring my own oar, and most of a boat. The rest of it is on the way."),
        ("Spurio the Bull", 21, "The last guild and I have agreed to disagree. I can start today."), ("Corvo", 12, "Is there soup?"), ("Zerah", 9, ""),
    ];

    static NetReciveGuild Replies => SMReceiveManager.GetInstance().netReciveGuild;

    /// <summary>Opens a page of the guild for a member, or for its master.</summary>
    public void Open(int page) => Open(page, Own);

    /// <summary>
    /// Id 1 is the first row of Members, whose title is Master.
    /// </summary>
    public void OpenAsMaster(int page) => Open(page, 1);

    void Open(int page, int oneself)
    {
        // The player takes on the id before the replies come, and the join reply below carries the
        // member with that same id: 2 leads to index 1, Octavia Rufa.
        User.Player._player.OwnerPlayerID = oneself;
        Replies.ScGuildRequestJoin(new GuildJoined { Guild = Guild(), Member = Member(oneself - 1) });
        // The join reply goes in before the popup opens, while the lists follow once the page is
        // there.
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(page);
        Replies.ScGuildMemberList(new GuildMembers { Members = [.. Members.Select((_, i) => Member(i))] });
        Replies.ScGuildResearch(Research());
        Replies.ScGuildRequestList(new GuildApplications
        {
            Applications = [.. Askers.Select((asker, i) => new GuildApplication
            {
                Id = 100 + i, Guild = 1, Level = asker.Level, Name = asker.Name, City = 3, Place = 4, Title = 1, Words = asker.Message,
            })],
        });
    }

    /// <summary>Presses a button of the page.</summary>
    public void Press(string name) => Object.GetAllBelow<PointerListener>().Find(listener => listener.Object.Name == name)!.Click();

    /// <summary>Opens a member by his place in the list.</summary>
    public void Look(int place)
    {
        var page = Object.GetBelow<VGuildMemberTab>()!;
        // Places count from 1. The click is aimed at the info button inside the row, not at the
        // row itself; a place outside the list or a row without that child throws.
        page.OnClickEvent(page.GetButtons()[place - 1].Object.Children.First(part => part.Name == "btnOpenInfoPopup"));
    }

    /// <summary>Chooses a research by its number, and moves the knob to the middle.</summary>
    public void Learn(int research)
    {
        var page = Object.GetBelow<VGuildTechTap>()!;
        // Searched by the tile's own index, since the page may hold other buttons too; First
        // throws when no tile has the number.
        page.OnClickEvent(page.GetButtons().First(button => button is VBtnGuildTech tile && tile.GetTechIndex() == research).Object);
        // Set after the click, so that the slider moves for the research just chosen.
        page._slider.Value = 0.7f;
    }

    /// <summary>
    /// Levels for 0 to 9 are 7, 6, 5, 5, 4, 4, 3, 3, 2, 1, each with 93 percent of the table's cost
    /// for that level, rounded down. The table needs a row for each of these levels. The eleventh
    /// entry repeats the fund level and sum given in Guild.
    /// </summary>
    static GuildResearches Research() => new()
    {
        MostADay = 8_400,
        Research =
        [
            .. Enumerable.Range(0, 10).Select(i => (i, Level: i == 0 ? 7 : i == 9 ? 1 : 6 - i / 2)).Select(one => new GuildResearchState
            {
                Level = one.Level, Coin = (int)(Tables.GetGuildTechUpgradeInfor(one.Level)!.Research[one.i] * 0.93),
            }),
            new() { Level = 0, Coin = 126_500 },
        ],
    };

    /// <summary>
    /// Its research levels fall in pairs from 7 to 3 and its coins from 300,000 to 30,000; Open
    /// sends those of Research later.
    /// </summary>
    static GuildInfo Guild() => new()
    {
        Id = 1, Name = "Nine Oars", Level = 7, Emblem = 9, EmblemLevel = 3, Nation = 1, Members = Members.Length, Places = 45, Master = Members[0].Name,
        Words = "The tenth oar is yours.", FundLevel = 0, Fund = 126_500,
        Research = [.. Enumerable.Range(0, 10).Select(i => new GuildResearchState { Level = 7 - i / 2, Coin = 30_000 * (10 - i) })],
    };

    static GuildMember Member(int i)
    {
        var (name, level, title, given, away, message) = Members[i];
        var seen = GameTime.GetTimeMillis(Clock.UtcNow.AddHours(-away));
        // The day of joining is 4 + i in a month of 28 days, so a list of more than 25 members
        // would throw here.
        return new()
        {
            Id = 1 + i, Guild = 1, Name = name, City = 3, Level = level, Title = 1, Donated = given, DonatedToday = 2_400, Rank = title, Place = i + 1,
            Words = message, Seen = seen, Left = seen, Joined = GameTime.GetTimeMillis(new DateTime(2026, 2, 4 + i)),
        };
    }
}
