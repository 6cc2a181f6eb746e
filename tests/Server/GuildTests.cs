/*
 * Lets several bare games act on one test server and checks what guilds allow, what they refuse
 * and whom they tell. A test usually joins its players, founds a guild through FoundAsync and
 * sends commands, then compares replies, news to other members and the guild's state on the
 * server. What commands cannot bring about quickly, such as titles, levels or a crowd of members,
 * is written straight into the world on the server's queue. The world is shared by all tests of
 * the class, so names of players and guilds must not collide, and guilds led by the computer are
 * already there.
 */
using System.Text.Json;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class GuildTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// Daily is the coin one member may give in a day before he asks for more: the donation test is
    /// refused at 8401 and succeeds at 8400. Master is the title that GUILD_TITLEUPGRADE tells the
    /// new leader.
    /// </summary>
    const int Nation = 2, Master = 7, Daily = 8400;

    static readonly NetObject Nothing = [];

    /// <summary>
    /// The same field G1 carries a guild's id in some commands and a player's in others, so the
    /// caller has to know which one the command wants.
    /// </summary>
    static NetObject Id(double id) => new() { { "G1", id } };

    static NetObject Text(string text) => new() { { "G1", text } };

    /// <summary>
    /// The defaults make a charter that passes, so a test spoils just the field it is about. With
    /// gold the price is taken in points instead of coin.
    /// </summary>
    static NetObject Charter(string name, string message = "Bring a lamp.", int emblem = 5, bool gold = false) =>
        new() { { "G1", name }, { "G2", message }, { "G3", emblem }, { "G4", gold } };

    static NetObject Gift(int research, int coin) => new() { { "G1", research }, { "G2", coin } };

    /// <summary>
    /// Everybody starts in the same nation, because a guild takes applicants of its own nation and
    /// a player without one cannot found any. The sums matter too: tests compare what is left with
    /// 100,000 coin and 1,000 points.
    /// </summary>
    Task<BareGame> JoinAsync(string name) => test.JoinAsync(name, player => (player.Country, player[Coin], player[Point]) = (Nation, 100_000, 1_000));

    static async Task<double> FoundAsync(BareGame game, string name) =>
        (await game.AskAsync("GUILD_CREATE", "Guild.CREATE", Charter(name))).GetObject("G1").GetDouble("G1");

    /// <summary>Founds a guild and takes the others in.</summary>
    static async Task<double> FoundAsync(string name, BareGame master, params BareGame[] others)
    {
        var guild = await FoundAsync(master, name);
        foreach (var other in others)
        {
            await other.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(guild));
            await master.AskAsync("GUILD_REQUESTACCEPT", "Guild.REQUESTACCEPT", Id(other.Player));
            // Waits until the newcomer has heard of his admission, so whatever a test does next
            // finds him a member who knows it.
            await other.HearAsync("GUILD_JOIN");
        }
        return guild;
    }

    static async Task<Dictionary<string, NetObject>> MembersAsync(BareGame game)
    {
        await game.AskAsync("PLAYER_PING", "Player.PING"); // news of single members may be on its way
        // The list comes under the same name as news of one member, so a late piece of news could
        // be taken for it.
        var told = await game.AskAsync("GUILD_MEMBER", "Guild.MEMBERLIST", new() { { "G1", 0 } });
        return told.GetArray("List").Objects.ToDictionary(member => member.GetText("G3"));
    }

    /// <summary>
    /// The whole guild as one text: comparing it before and after shows a change in anything that
    /// is written out. It is made on the server's queue, so no command can alter the guild halfway
    /// through.
    /// </summary>
    Task<string> DescribeAsync(double guild) => test.Server.Queue.Do(() => JsonSerializer.Serialize(test.Server.World.Guilds.Find(guild)));

    [Fact]
    public async Task A_guild_is_founded_grows_gets_another_master_and_outlives_the_server()
    {
        await using var livia = await JoinAsync("Livia");
        await using var dorvin = await JoinAsync("Dorvin");
        var guild = await FoundAsync(livia, " Night Bakers ");
        await livia.AskAsync("GUILD_NEWNOTICE", "Guild.NEWNOTICE", Text("Bread at dawn."));
        // The spaces around the name were cut off at the founding, and the search does not mind
        // capitals.
        Assert.Equal("Night Bakers", (await dorvin.AskAsync("GUILD_SEARCH", "Guild.SEARCH", Text("night bakers"))).GetObject("G1").GetText("G2"));

        await dorvin.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(guild));
        var asks = Assert.Single((await livia.HearAsync("GUILD_REQUESTLIST")).Body.GetArray("List").Objects);
        Assert.Equal("Dorvin", asks.GetText("G4"));
        await livia.AskAsync("GUILD_REQUESTACCEPT", "Guild.REQUESTACCEPT", Id(asks.GetDouble("G1")));
        // The notice was written before he came, so it has to travel with the news of joining.
        Assert.Equal("Bread at dawn.", (await dorvin.HearAsync("GUILD_JOIN")).Body.GetObject("G1").GetText("G31"));
        var letters = await dorvin.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", 1 } });
        Assert.Equal((int)LetterKind.GuildAccepts, Assert.Single(letters.GetArray("M1").Objects).GetInt("MS6"));

        await dorvin.AskAsync("GUILD_DONATION", "Guild.DONATION", Gift(1, 500));
        // 500 is what the guild's research now holds; the 0 is Livia's own share, which another's
        // gift must not raise.
        Assert.Equal((500, 0), ((await livia.HearAsync("GUILD_DONATION")).Body.GetInt("G3"), (await MembersAsync(livia))["Livia"].GetInt("G7")));
        // A master with members left behind cannot go. Once the title has been handed on, the same
        // command succeeds below.
        Assert.Equal("ERROR_GUILD_MASTER", await livia.BeRefusedAsync("Guild.SECESSION"));
        await livia.AskAsync("GUILD_TRANSMISSION", "Guild.TRANSMISSION", Id(dorvin.Player));
        Assert.Equal(Master, (await dorvin.HearAsync("GUILD_TITLEUPGRADE")).Body.GetInt("G2"));
        await livia.AskAsync("GUILD_SECESSION", "Guild.SECESSION");
        // Members hear GUILD_KICK for somebody who leaves of his own will, too.
        await dorvin.HearAsync("GUILD_KICK");

        // All that follows is read from the server after its restart: the title of master, the 500
        // given and a list of one member must have been kept.
        await test.RestartAsync();
        var (again, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Dorvin");
        // A deconstructed variable cannot be declared with await using, so a second one takes care
        // of closing the connection.
        await using var connection = again;
        var own = snapshot.GetObject("OwnerGuildMember");
        Assert.Equal((Master, 500, 1), (own.GetInt("G8"), own.GetInt("G7"), (await MembersAsync(again)).Count));
    }

    [Fact]
    public async Task Members_see_how_large_each_other_s_cities_have_become()
    {
        await using var master = await JoinAsync("Sarro");
        await using var member = await JoinAsync("Wenda");
        await FoundAsync("High Roofs", master, member);
        // The building is started directly, without its costs, and two seconds are enough to
        // finish it. The news then holds one member, not the whole list, and his level has gone
        // from 1 to 2.
        await test.ChangeAsync("Wenda", player => player.Start(test.Server.World, WaittingTimeType.Build, 1, (int)BuildingIdx.Cityhall, player.Level + 1));
        await test.PassAsync(TimeSpan.FromSeconds(2));
        Assert.Equal(2, Assert.Single((await master.HearAsync("GUILD_MEMBER")).Body.Read<GuildMembers>().Members).Level);
    }

    [Fact]
    public async Task A_member_cannot_do_what_his_title_forbids()
    {
        await using var master = await JoinAsync("Merun");
        await using var member = await JoinAsync("Taron");
        await using var applicant = await JoinAsync("Wessa");
        var guild = await FoundAsync("Closed Doors", master, member);
        // This opinion and the request below give the forbidden commands something real to act on.
        // Without them a deletion or an answer to an applicant could be refused because nothing is
        // there, which would say nothing about rights.
        await master.AskAsync("GUILD_NEWOPINION", "Guild.NEWOPINION", new() { { "G1", "" }, { "G2", "Mine." }, { "G3", 0 }, { "G4", 4 } });
        await applicant.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(guild));
        var before = await DescribeAsync(guild);
        (string Command, NetObject Data)[] forbidden =
        [
            ("Guild.NOTICE", Text("I rule here.")), ("Guild.NEWNOTICE", Text("I rule here.")),
            ("Guild.KICK", Id(master.Player)), ("Guild.TRANSMISSION", Id(member.Player)),
            ("Guild.REQUESTACCEPT", Id(applicant.Player)), ("Guild.REQUESTREFUSE", Id(applicant.Player)),
            ("Guild.DELETEOPINION", new() { { "G1", 1.0 }, { "G2", 0 }, { "G3", 4 } }),
        ];
        foreach (var (command, data) in forbidden)
        {
            // The command stands in both tuples so that a failure names the one that went wrong.
            Assert.Equal((command, "ERROR_GUILD_RIGHT"), (command, await member.BeRefusedAsync(command, data)));
            Assert.Equal((command, "ERROR_20013"), (command, await applicant.BeRefusedAsync(command, data))); // who is no member
        }
        // Fourteen refusals, seven commands from two players each, must have left the guild as it
        // was.
        Assert.Equal(before, await DescribeAsync(guild));
        Assert.Equal(2, (await MembersAsync(master)).Count);
        // Asking for the applicants is no offence: a plain member gets an empty list, while the
        // master sees the one who waits.
        Assert.Equal(0, (await member.AskAsync("GUILD_REQUESTLIST", "Guild.REQUESTLIST", new() { { "G1", 0 } })).GetArray("List").Count);
        Assert.Equal(1, (await master.AskAsync("GUILD_REQUESTLIST", "Guild.REQUESTLIST", new() { { "G1", 0 } })).GetArray("List").Count);
        await master.BeRefusedAsync("Guild.KICK", Id(applicant.Player)); // nor can a master reach beyond the guild
    }

    /// <summary>
    /// Each row breaks one rule. " X " has a single letter once it is trimmed, "Seventeen letters"
    /// is 17 characters long, and the computer's guild is found though the name is written small. A
    /// message of one space counts as none.
    /// </summary>
    [Theory]
    [InlineData("", "Hello", 5, "UI_Region_ERROR2_GL")]
    [InlineData(" X ", "Hello", 5, "ERROR_50008")]
    [InlineData("Seventeen letters", "Hello", 5, "ERROR_50007")]
    [InlineData("quiet oars", "Hello", 5, "ERROR_GUILD_NAME")] // the computer's
    [InlineData("Fair Winds", " ", 5, "ERROR_50005")]
    [InlineData("Fair Winds", "Hello", 43, Refusal.General)]
    public async Task A_guild_that_cannot_be_founded_costs_nothing(string name, string message, int emblem, string reason)
    {
        await using var game = await JoinAsync("Ervan");
        Assert.Equal(reason, await game.BeRefusedAsync("Guild.CREATE", Charter(name, message, emblem)));
        // Nothing is changed here; ChangeAsync merely hands over the player as the server has him.
        await test.ChangeAsync("Ervan", player => Assert.Equal((100_000, 0), (player[Coin], player.Guild)));
    }

    [Fact]
    public async Task Who_is_poor_or_has_no_nation_founds_nothing_and_keeps_an_open_application()
    {
        await using var game = await JoinAsync("Varro");
        // A guild of the computer admits applicants once time passes, so this application stays
        // open only because the clock is not moved in this test.
        var other = test.Server.World.Guilds.First(guild => guild.Country == Nation);
        await game.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(other.Id));
        Assert.Equal("ERROR_GUILD_APPLIED", await game.BeRefusedAsync("Guild.REQUEST", Id(other.Id)));
        await test.ChangeAsync("Varro", player => player[Point] = 0);
        // He still has his 100,000 coin; the refusal comes from paying in gold with no points
        // left.
        Assert.Equal("ERROR_150102", await game.BeRefusedAsync("Guild.CREATE", Charter("Empty Purse", gold: true)));
        await test.ChangeAsync("Varro", player => player.Country = 0);
        Assert.Equal("ERROR_50004", await game.BeRefusedAsync("Guild.CREATE", Charter("No Flag")));
        var list = await game.AskAsync("GUILD_LIST", "Guild.LIST", new() { { "G1", 0 }, { "G2", true }, { "G3", true }, { "G4", true } });
        // Neither the refused foundings nor the loss of his nation has taken the application away.
        Assert.Equal(other.Id, list.GetObject("G4").GetDouble("G2"));

        // The open application has to go first, or the last request would be refused for that
        // reason and not for the foreign nation.
        await game.AskAsync("GUILD_REQUESTCANCEL", "Guild.REQUESTCANCEL");
        await test.ChangeAsync("Varro", player => player.Country = Nation);
        await game.BeRefusedAsync("Guild.REQUEST", Id(test.Server.World.Guilds.First(guild => guild.Country != Nation).Id));
    }

    [Fact]
    public async Task Donations_raise_the_guild_within_the_days_limit_and_a_refused_one_takes_nothing()
    {
        await using var game = await JoinAsync("Talvo");
        var guild = await FoundAsync(game, "Deep Pockets");
        var price = Tables.GetGuildTechUpgradeInfor(1)!.Research[0];
        // The guild's own research is put one day's gift short of its price, so a single donation
        // of Daily takes it to level 2. The object must be touched inside Change before it is
        // written to.
        await test.Server.Queue.Do(() =>
            test.Server.World.Change(() => test.Server.World.Touch(test.Server.World.Guilds.Find(guild)!).Donations[0] = price - Daily));
        // Ten coins more than the limit, so that 8401 is refused by the limit and not by an empty
        // purse.
        await test.ChangeAsync("Talvo", player => player[Coin] = Daily + 10);
        var before = await DescribeAsync(guild);

        Assert.Equal("ERROR_50701", await game.BeRefusedAsync("Guild.DONATION", Gift(1, Daily + 1)));
        // Research 4 is closed to a guild of level 1. After the rise to level 2 the same research
        // takes gifts.
        Assert.Equal("ERROR_50704", await game.BeRefusedAsync("Guild.DONATION", Gift(4, 1)));
        await game.BeRefusedAsync("Guild.DONATION", Gift(1, -5));
        await game.BeRefusedAsync("Guild.DONATION", Gift(12, 5));
        Assert.Equal(before, await DescribeAsync(guild));
        var given = await game.AskAsync("GUILD_DONATION", "Guild.DONATION", Gift(1, Daily));
        // Level 2, the full price collected, and 8410 - 8400 = 10 coins left.
        Assert.Equal((2, price, 10), (given.GetInt("G2"), given.GetInt("G3"), given.GetInt("G4")));

        // The purse would allow these 10, but today's limit is used up. The reset adds a second
        // Daily, after which 11 fails for want of coin and 10 is accepted.
        Assert.Equal("ERROR_50701", await game.BeRefusedAsync("Guild.DONATION", Gift(4, 10)));
        Assert.Equal(2 * Daily, (await game.AskAsync("GUILD_DONATION_REST", "Guild.DONATION_RESET")).GetInt("1"));
        Assert.Equal("ERROR_110001", await game.BeRefusedAsync("Guild.DONATION", Gift(4, 11)));
        await game.AskAsync("GUILD_DONATION", "Guild.DONATION", Gift(4, 10));
        await test.PassAsync(TimeSpan.FromDays(1));
        var research = await game.AskAsync("GUILD_RESEARCH", "Guild.RESEARCH");
        // The morning brings the limit back to a single Daily; the extra one was for yesterday.
        // The 10 coins given last are still there.
        Assert.Equal((2, 10, Daily), (research.GetInt("G1"), research.GetInt("G8"), research.GetInt("G_1")));
    }

    [Fact]
    public async Task Research_helps_the_members_as_soon_as_the_guild_has_grown_up_to_it()
    {
        await using var game = await JoinAsync("Solva");
        // Measured before there is a guild, to compare with: membership must raise the figure, and
        // leaving must bring back exactly this one.
        var alone = (await game.AskAsync("TAX_INFO", "Player.TAXINFO")).GetInt("T5");
        var guild = await FoundAsync(game, "Old Scales");
        var taxes = await game.AskAsync("TAX_INFO", "Player.TAXINFO");
        Assert.Equal((1, true), (taxes.GetInt("T3"), taxes.GetInt("T5") > alone));

        Assert.Equal(0, await HelpAsync(GuildTech.Exploits)); // of level 1 from the beginning, but locked
        // The first entry of Levels is the guild's own level, and at 4 this research counts. Its
        // own level has not been touched, so the help appears through the guild's growth alone.
        await test.Server.Queue.Do(() => test.Server.World.Change(() => test.Server.World.Touch(test.Server.World.Guilds.Find(guild)!).Levels[0] = 4));
        Assert.Equal(0.01f, await HelpAsync(GuildTech.Exploits));
        await game.AskAsync("GUILD_SECESSION", "Guild.SECESSION");
        Assert.Equal((0, alone), (await HelpAsync(GuildTech.Exploits), (await game.AskAsync("TAX_INFO", "Player.TAXINFO")).GetInt("T5")));

        // Looks the player up anew on each call, so every answer reflects the guild he is in at
        // that moment.
        Task<float> HelpAsync(GuildTech research) =>
            test.Server.Queue.Do(() => test.Server.World.FindPlayer("Solva")!.GetGuildHelp(test.Server.World, research));
    }

    [Fact]
    public async Task Who_gives_more_takes_the_rank_of_who_gave_least()
    {
        await using var master = await JoinAsync("Sabra");
        await using var one = await JoinAsync("Perrin");
        await using var two = await JoinAsync("Odran");
        await using var three = await JoinAsync("Selvo");
        await FoundAsync("Four Steps", master, one, two, three);
        // The second title has two places, and the next lines fill both, so Selvo can rise only if
        // somebody falls.
        var last = Tables.GetGuildTitle(Guild.Second)!.MaxTitleMember;
        Assert.Equal(2, last);
        foreach (var (name, title, coin) in new[] { ("Perrin", 6, 50), ("Odran", 6, 40), ("Selvo", 5, 40) })
            await test.ChangeAsync(name, player => (player.Membership.Title, player.Membership.Donated) = (title, coin));

        // Perrin has the second title already, and above it stands the master's, which cannot be
        // won by giving.
        Assert.Equal("ERROR_50504_01", await one.BeRefusedAsync("Guild.TITLEUPGRADE"));
        // Selvo and Odran have both given 40, and a tie is not enough. The single coin that
        // follows makes it 41 to 40.
        Assert.Equal("ERROR_GUILD_RANK", await three.BeRefusedAsync("Guild.TITLEUPGRADE"));
        await three.AskAsync("GUILD_DONATION", "Guild.DONATION", Gift(1, 1));
        var risen = await three.AskAsync("GUILD_TITLEUPGRADE", "Guild.TITLEUPGRADE");
        // The new title, the one who lost it and the title he falls to. Odran is chosen because
        // his 40 is less than Perrin's 50.
        Assert.Equal((6, two.Player, 5), (risen.GetInt("G2"), risen.GetDouble("G3"), risen.GetInt("G4")));
        var members = await MembersAsync(master);
        // G8 is the title and G9 the place by coin given: Perrin 50, Selvo 41, Odran 40, so Selvo
        // is second.
        Assert.Equal((6, 5, 2), (members["Perrin"].GetInt("G8"), members["Odran"].GetInt("G8"), members["Selvo"].GetInt("G9")));

        await one.AskAsync("GUILD_SECESSION", "Guild.SECESSION"); // who gave less moves up
        await three.HearAsync("GUILD_KICK");
        var moved = (await three.HearAsync("GUILD_MEMBER")).Body.GetArray("List").Objects;
        // Places go by gifts and not by title, which puts the master, who gave nothing, last.
        Assert.Equal([("Selvo", 1), ("Odran", 2), ("Sabra", 3)], moved.Select(member => (member.GetText("G3"), member.GetInt("G9"))));
    }

    [Fact]
    public async Task Who_is_sent_away_is_told_and_the_last_to_leave_closes_the_door()
    {
        await using var master = await JoinAsync("Vorro");
        await using var member = await JoinAsync("Zaffa");
        await using var applicant = await JoinAsync("Orsin");
        var guild = await FoundAsync("Short Story", master, member);
        await member.AskAsync("GUILD_MMESSAGE", "Guild.MMESSAGE", Text("Here to stay."));
        await master.AskAsync("GUILD_KICK", "Guild.KICK", Id(member.Player));
        Assert.Equal(guild, (await member.HearAsync("GUILD_KICKED")).Body.GetDouble("G1"));
        Assert.Equal("ERROR_20013", await member.BeRefusedAsync("Guild.MMESSAGE", Text("Why?")));
        // Ulmo has signed up but does not play, and is put into the guild directly. He cannot hear
        // the news of his dismissal, so a letter has to tell him.
        await using var absent = await BareGame.SignUpAsync(test.Server.Addresses, "Ulmo");
        await test.ChangeAsync("Ulmo", player => player.Guild = guild);
        await master.AskAsync("GUILD_KICK", "Guild.KICK", Id(absent.Player));
        Assert.Equal(LetterKind.SentAway, test.Server.World.Letters.Last(letter => letter.Owner == absent.Player).Kind);

        await applicant.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(guild));
        // With both others sent away the master is the last one, so he may leave without naming a
        // successor. The guild ends with him, and an open application to it is refused.
        await master.AskAsync("GUILD_SECESSION", "Guild.SECESSION");
        await applicant.HearAsync("GUILD_REFUSED");
        Assert.Equal("ERROR_GUILD_UNKNOWN", await master.BeRefusedAsync("Guild.SEARCH", Text("Short Story")));
        // Succeeds only if the name is free again and the applicant is no longer bound to his
        // request.
        await FoundAsync(applicant, "Short Story");
    }

    [Fact]
    public async Task A_guild_that_the_computer_leads_takes_a_newcomer_in_as_long_as_there_is_room()
    {
        await using var game = await JoinAsync("Nerio");
        var guild = test.Server.World.Guilds.First(guild => guild.Country == Nation);
        await game.AskAsync("GUILD_REQUEST", "Guild.REQUEST", Id(guild.Id));
        await test.PassAsync(TimeSpan.FromMinutes(1));
        Assert.Equal(guild.Id, (await game.HearAsync("GUILD_JOIN")).Body.GetObject("G1").GetDouble("G1"));

        await using var late = await JoinAsync("Olvia");
        await test.Server.Queue.Do(() => test.Server.World.Change(() =>
        {
            // Places is the most the guild can hold, so moving that many in fills it, whether or
            // not some of them were members before.
            foreach (var player in test.Server.World.Players.Where(player => player.IsComputer && player.Country == Nation).Take(guild.Places))
                test.Server.World.Touch(player).Guild = guild.Id;
        }));
        Assert.Equal("ERROR_GUILD_FULL", await late.BeRefusedAsync("Guild.REQUEST", Id(guild.Id)));
    }

    [Fact]
    public async Task Those_whom_the_computer_plays_donate_write_and_ask_for_a_place_where_a_player_leads()
    {
        await using var master = await JoinAsync("Tessan");
        var guild = await FoundAsync(master, "Open Gate");
        // Stops at the first second in which somebody has applied, so the list below holds a
        // single name.
        while (await test.Server.Queue.Do(() => !test.Server.World.Players.Any(player => player.Application?.Guild == guild)))
            await test.PassAsync(TimeSpan.FromSeconds(1));
        var asks = (await master.HearAsync("GUILD_REQUESTLIST")).Body.GetArray("List").Objects.Single();
        var accepted = await master.AskAsync("GUILD_REQUESTACCEPT", "Guild.REQUESTACCEPT", Id(asks.GetDouble("G1")));
        Assert.Equal(asks.GetText("G4"), accepted.GetObject("G2").GetText("G3"));
        // Those whom the computer plays get no letter on being accepted, unlike a player.
        Assert.DoesNotContain(test.Server.World.Letters, letter => letter.Owner == asks.GetDouble("G1"));

        for (var day = 0; day < 3; day++)
            await test.PassAsync(TimeSpan.FromDays(1));
        var guilds = await test.Server.Queue.Do(() => test.Server.World.Guilds.Where(guild => guild.Members(test.Server.World).Count > 10).ToList());
        // All would also pass on an empty list; the Contains after it makes sure that there was at
        // least one such guild.
        Assert.All(guilds, guild => Assert.True(guild.Donations.Sum() > 0 && guild.Message.Length > 0));
        Assert.Contains(guilds, guild => guild.Opinions.Count > 0);
    }

    [Fact]
    public async Task What_others_give_at_dawn_brings_no_news_of_yesterday()
    {
        await using var game = await JoinAsync("Aurelo");
        var guild = await FoundAsync(game, "Early Birds");
        await game.AskAsync("GUILD_DONATION", "Guild.DONATION", Gift(1, 100));
        await test.ChangeAsync("Aurelo", _ =>
        {
            // The choice is settled with ToList before anybody is moved, because the filter looks
            // at the very field that the loop changes.
            foreach (var other in test.Server.World.Players.Where(player => player.IsComputer && player.Guild == 0).Take(30).ToList())
                test.Server.World.Touch(other).Guild = guild;
        });
        await test.PassAsync(TimeSpan.FromDays(1));
        // The new members give as the day turns, and that news also carries what Aurelo has given.
        // Yesterday's 100 must already be forgotten by then, so 0 is expected.
        Assert.Equal(0, (await game.HearAsync("GUILD_DONATION")).Body.GetInt("G6")); // of what Aurelo may give today
    }

    [Fact]
    public async Task A_master_who_leaves_the_world_is_followed_by_a_player_who_reads_of_it()
    {
        await using var master = await JoinAsync("Ulric");
        var heir = await JoinAsync("Wenna");
        var guild = await FoundAsync("Last Ferry", master, heir);
        await test.ChangeAsync("Ulric", _ =>
        {
            // A member of the computer's who has given far more than Wenna: were gifts alone to
            // decide, he would follow the master.
            var rich = test.Server.World.Touch(test.Server.World.Players.First(player => player.IsComputer && player.Guild == 0));
            rich.Guild = guild;
            rich.Membership.Donated = 5_000;
        });
        await heir.DisposeAsync();
        // The server notices a closed connection in real time, not by the test's clock, hence the
        // wait. She has to be offline for the news to come as a letter.
        while (await test.Server.Queue.Do(() => test.Server.World.Online.ContainsKey(heir.Player)))
            await Task.Delay(10);
        await master.AskAsync("PLAYER_DELETE", "Player.DELETE");
        Assert.Equal(heir.Player, await test.Server.Queue.Do(() => test.Server.World.Guilds.Find(guild)!.Master));
        Assert.Contains(test.Server.World.Letters, letter => letter.Owner == heir.Player && letter.Kind == LetterKind.GuildEntrusted);
    }

    [Fact]
    public async Task Gold_gives_the_sign_a_better_frame_and_the_guild_more_places()
    {
        await using var game = await JoinAsync("Vadra");
        await FoundAsync(game, "Golden Rim");
        var row = Tables.GetGuildMarkUpgradeInfor(2)!;
        var raised = await game.AskAsync("GUILD_MARK", "Guild.MARKUPGRADE", Nothing);
        Assert.Equal((2, 1_000 - row.NeedPoint), (raised.GetInt("G1"), raised.GetInt("G2")));
        // What is left of the 1,000 points does not pay for the third frame.
        Assert.Equal("ERROR_150102", await game.BeRefusedAsync("Guild.MARKUPGRADE"));
        await test.ChangeAsync("Vadra", player => player[Point] = 100_000);
        // Climbs one level at a time until the table has no further row. The refusal after the
        // loop is then for the end of the table.
        for (var level = 3; Tables.GetGuildMarkUpgradeInfor(level) is not null; level++)
            Assert.True((raised = await game.AskAsync("GUILD_MARK", "Guild.MARKUPGRADE")).GetInt("G1") == level);
        await game.BeRefusedAsync("Guild.MARKUPGRADE");
    }
}
