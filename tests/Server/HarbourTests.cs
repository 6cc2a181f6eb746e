/*
 * Takes guilds through a harbour war by moving the test's clock to its fixed hours: declaring from
 * 20:00 on day 2, gathering on day 4 at 20:00, the first fight at 20:10, another at 20:40, and
 * payment at 23:00. LeadAsync makes a leader with a guild and a full fund, PassToAsync moves the
 * clock, and GatherAsync joins both into a start on the quay. The tests then compare what players
 * are told with the server's harbours and wars. Where chance decides a fight, the holder is
 * written into the world so that the rest can be checked.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>Guilds fight for a harbour through the four days of its war. Each test has a world of its own, for guilds of other players would join in.</summary>
public sealed class HarbourTests : IAsyncLifetime
{
    const int Nation = 2, Fund = 100_000, Level = 40;

    /// <summary>
    /// xUnit creates the class anew for each test, so this field gives every one a server of its
    /// own.
    /// </summary>
    readonly TestServer _test = new();

    /// <summary>
    /// Asked for through the server each time and not kept, so it is the present world after a
    /// restart as well.
    /// </summary>
    World World => _test.Server.World;

    /// <summary>
    /// H2 chooses between the guild's fund and the master's own gold.
    /// </summary>
    static NetObject Port(int harbour, bool byGold = false) => new() { { "H1", harbour }, { "H2", byGold }, { "D", false } };

    /// <summary>
    /// Payment 2 is taken from the guild's fund, and the reply tells what is left of it in H10.
    /// </summary>
    static NetObject Buff(int payment, int kind, int count = 1) => new() { { "H1", payment }, { "H2", kind }, { "H3", count } };

    public Task InitializeAsync() => _test.InitializeAsync();

    public Task DisposeAsync() => _test.DisposeAsync();

    /// <summary>Somebody who leads a guild with comrades whom the computer plays, and an army to be sure of.</summary>
    async Task<BareGame> LeadAsync(string name, int comrades = 4)
    {
        var game = await _test.JoinAsync(name, player =>
        {
            player.Build(Level);
            player.Country = Nation;
            player[Coin] = 100_000;
            player[Point] = 10_000;
            player[Exploit] = 100_000;
            player.Heroes[0].SetLevel(90);
            player[Soldier] = 1_000_000;
            // Mustering comes last here and in the other setups, once level, heroes and soldiers
            // are set.
            player.Muster(World);
        });
        var guild = (await game.AskAsync("GUILD_CREATE", "Guild.CREATE",
            new() { { "G1", $"Fleet of {name}" }, { "G2", "Ahoy" }, { "G3", 5 }, { "G4", false } })).GetObject("G1").GetDouble("G1");
        await _test.ChangeAsync(name, player =>
        {
            // Research is numbered from 1 and Donations from 0, hence the - 1. Wars and bought
            // strength are paid out of this entry.
            World.Touch(World.Guilds.Find(guild)!).Donations[Guild.Fund - 1] = Fund;
            // Only players of the same nation without a guild are taken, so no other guild loses
            // anyone. With 0 comrades the leader stays alone, too few to declare a war.
            foreach (var other in World.Players.Where(other => other.IsComputer && other.Country == Nation && other.Guild == 0).Take(comrades).ToList())
                World.Touch(other).Guild = guild;
        });
        return game;
    }

    /// <summary>To a time of the war's four days, without anybody seeing what lies between.</summary>
    Task PassToAsync(int day, int hour, int minute = 0)
    {
        // At least one step is made, so asking for the present moment leads to its next return.
        // The minute has to match exactly: from 20:15 the steps reach 20:40, but from 20:11 they
        // would go from 20:36 to 20:41 and miss it each time. Seconds do not matter.
        do
            _test.Clock.Pass(TimeSpan.FromMinutes(5));
        while ((World.Season, World.Now.Hour, World.Now.Minute) != (day, hour, minute));
        // Only now does the server act, once, on the time that has been reached.
        return _test.PassAsync(TimeSpan.Zero);
    }

    /// <summary>Declares war for the first harbour, and stands on its quay when the evening comes.</summary>
    async Task GatherAsync(BareGame game)
    {
        await PassToAsync(2, 20);
        // The reply is really spelled HRBOR_CONQUEST, and the text must stay so to be recognised.
        await game.AskAsync("HRBOR_CONQUEST", "Harbor.CONQUEST", Port(1));
        await PassToAsync(4, 20);
        await game.AskAsync("HARBOR_JOIN", "Harbor.JOIN");
    }

    /// <summary>
    /// Read on the server's queue, so that no war is being settled at the same time.
    /// </summary>
    Task<Harbour> KeepAsync(int harbour) => _test.Server.Queue.Do(() => World.Harbours.Find(harbour)!);

    /// <summary>
    /// Gives the kinds of the letters by name, to be compared with nameof.
    /// </summary>
    static async Task<string[]> LettersAsync(BareGame game) =>
        [.. (await game.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", 0 } })).GetArray("M1").Objects
            .Select(letter => $"{(LetterKind)letter.GetInt("MS6")}")];

    [Fact]
    public async Task A_guild_declares_war_takes_the_harbour_defends_it_and_is_paid()
    {
        await using var game = await LeadAsync("Livia");
        await PassToAsync(2, 19, 55);
        // Five minutes before the hour declaring is still refused; at 20:00 the same command
        // succeeds.
        Assert.Equal("UI_PORT_DECLARE_NOTAVAILABLE", await game.BeRefusedAsync("Harbor.CONQUEST", Port(1)));
        await PassToAsync(2, 20);
        Assert.Equal(Fund - Tables.GetHarbor(1)!.BattleCostCoin, (await game.AskAsync("HRBOR_CONQUEST", "Harbor.CONQUEST", Port(1))).GetInt("H3"));
        // One declaration is all that a guild has in a war, even for another harbour.
        Assert.Equal("ERROR_350207", await game.BeRefusedAsync("Harbor.CONQUEST", Port(2)));
        await game.SendAsync("Harbor.INFO", new() { { "H1", 2 } });
        // The game learns where the guild will fight.
        Assert.Equal([1, 2], new[] { await game.HearAsync("HARBOR_INFO"), await game.HearAsync("HARBOR_INFO") }.Select(told => told.Body.GetInt("H5")));

        await PassToAsync(4, 19, 55);
        var info = await game.AskAsync("HARBOR_INFO", "Harbor.INFO", new() { { "H1", 1 } });
        // The second one is a rival.
        Assert.Equal([World.Milliseconds + 15 * 60_000, World.Milliseconds + 45 * 60_000], info.GetArray("C").Objects.Select(one => one.GetLong("6")));
        // Before the gathering opens, joining is answered with the seconds left until 20:10
        // instead of a place.
        Assert.Equal(15 * 60, (await game.AskAsync("HARBOR_STARTTIME", "Harbor.JOIN")).GetInt("H1"));

        await PassToAsync(4, 20);
        await game.HearAsync("HARBOR_OPEN");
        var gathering = await game.AskAsync("HARBOR_JOIN", "Harbor.JOIN");
        Assert.Equal((1, 10 * 60, "Livia"), (gathering.GetInt("H2"), gathering.GetInt("H14"), Assert.Single(gathering.GetArray("H12").Objects).GetText("S1")));
        Assert.Equal((1, 0), await BuyAsync(Buff(0, 0)));
        // Each of these five may fall to attack or defence, so only the sum is sure: 1 + 5 = 6.
        var (attack, defence) = await BuyAsync(Buff(2, 0, 5));
        Assert.Equal(6, attack + defence);
        // Too many at once is no refusal with a reason; the usual reply comes, with H7 false.
        Assert.False((await game.AskAsync("HARBOR_BUFF", "Harbor.BUFF", Buff(0, 0, 21))).GetBool("H7"));

        await PassToAsync(4, 20, 10);
        // The comrades came after Livia's own picture of the quay was sent, so they are gathered
        // from the news of those who entered.
        AssertTheGameSeesTheSame(gathering, (await game.HearAsync("HARBOR_START")).Body,
            game.News.Where(news => news.Name == "HARBOR_ENTER").Select(news => news.Body.GetObject("H2")), (attack, defence));
        // Comrades of the computer's fought too, but the harbour remembers the player alone as a
        // fighter.
        Assert.Equal((game.Player, World.FindPlayer("Livia")!.Guild), ((await KeepAsync(1)).Fighters.Single(), (await KeepAsync(1)).Holder));
        Assert.DoesNotContain(nameof(LetterKind.HarbourWon), await LettersAsync(game));
        await game.AskAsync("PLAYER_HOME", "Player.HOME"); // without having seen the end
        Assert.Contains(nameof(LetterKind.HarbourWon), await LettersAsync(game));

        await game.AskAsync("HARBOR_JOIN", "Harbor.JOIN"); // the rival comes
        // The gathering for the second fight begins at zero: nothing of the six bought before is
        // left.
        Assert.Equal((8, 0), await BuyAsync(Buff(0, 0, 8)));
        // Three hundred single seconds give the rival time to answer what was bought. Together
        // they make five whole minutes, so the clock stands at 20:15 and PassToAsync can still
        // meet 20:40.
        for (var second = 0; second < 300; second++)
            await _test.PassAsync(TimeSpan.FromSeconds(1));
        Assert.Equal(4, World.HarbourWars[1].Attackers.Percents); // and has an answer
        await PassToAsync(4, 20, 40);
        Assert.Equal(2, (await KeepAsync(1)).Fought);
        await _test.ChangeAsync("Livia", player => World.Touch(World.Harbours.Find(1)!).Holder = player.Guild); // whoever has won
        // Both fights are over, but the war lasts until 23:00, and nothing is paid before that.
        Assert.Equal("UI_PORT_UNDERBATTLE", await game.BeRefusedAsync("Harbor.TRANSPORT"));
        await PassToAsync(4, 23);
        Assert.Equal("UI_HARBOUR_PAYS", await game.BeRefusedAsync("Harbor.JOIN"));
        var shares = Tables.GetGuildTitle(Guild.MasterTitle)!.FoodReceiveCount;
        // The title decides how many shares a member may fetch. Each reply counts one more, and
        // the next request after the last is refused.
        for (var share = 1; share <= shares; share++)
            Assert.Equal(share, (await game.AskAsync("HARBOR_TRANSPORT", "Harbor.TRANSPORT")).GetInt("H1"));
        Assert.Equal("ERROR_350502", await game.BeRefusedAsync("Harbor.TRANSPORT"));
        Assert.Contains(game.News, news => news.Name == "HARBOR_OPEN_MSG");
        // That it begins was told already.
        Assert.Equal([7], game.News.Where(news => news.Name == "CHATMSG" && news.Body.GetTexts("cht01")[0] == "1").Select(news => news.Body.GetInt("cht05")));
        Assert.Equal(World.FindPlayer("Livia")!.Guild,
            (await game.AskAsync("CITY_LIST", "City.LIST", new() { { "C1", 0 } })).GetArray("C3").Objects.First().GetDouble("2"));

        // A purchase that did not succeed comes back as (0, 0).
        async Task<(int, int)> BuyAsync(NetObject wish) =>
            await game.AskAsync("HARBOR_BUFF", "Harbor.BUFF", wish) is var told && told.GetBool("H7") ? (told.GetInt("H8"), told.GetInt("H9")) : default;
    }

    [Fact]
    public async Task Whoever_has_taken_a_harbour_gets_its_gold_though_others_defend_it_later()
    {
        await using var game = await LeadAsync("Nerina");
        await GatherAsync(game);
        await PassToAsync(4, 20, 10);
        // Leaps over the fight at 20:40, which she has not joined; it is fought all the same, as
        // Fought = 2 shows.
        await PassToAsync(4, 23); // the rival has found her comrades alone
        Assert.Equal(2, (await KeepAsync(1)).Fought);
        var gold = 0;
        // The gold is read after both fights, so the transport alone accounts for the difference.
        await _test.ChangeAsync("Nerina", player => (World.Touch(World.Harbours.Find(1)!).Holder, gold) = (player.Guild, player[Point])); // whoever has won
        Assert.Equal(gold + Tables.GetHarbor(1)!.Point, (await game.AskAsync("HARBOR_TRANSPORT", "Harbor.TRANSPORT")).GetInt("H6"));
    }

    [Fact]
    public async Task Every_member_learns_what_a_war_takes_from_the_guilds_fund()
    {
        await using var master = await LeadAsync("Gallia");
        // Put into the guild directly. She does nothing herself and learns of the fund through
        // news alone.
        await using var member = await _test.JoinAsync("Hosta", player => (player.Country, player.Guild) = (Nation, World.FindPlayer("Gallia")!.Guild));
        await PassToAsync(2, 20);
        await AssertIsToldAsync((await master.AskAsync("HRBOR_CONQUEST", "Harbor.CONQUEST", Port(1))).GetInt("H3"));
        await PassToAsync(4, 20);
        await master.AskAsync("HARBOR_JOIN", "Harbor.JOIN");
        // Strength is bought from the fund as well, so the member must hear the same rest that the
        // buyer was told.
        await AssertIsToldAsync((await master.AskAsync("HARBOR_BUFF", "Harbor.BUFF", Buff(2, 0, 5))).GetInt("H10"));

        async Task AssertIsToldAsync(int left)
        {
            NetObject told;
            do
                told = (await member.HearAsync("GUILD_DONATION")).Body;
            while (told.GetInt("G1") != Guild.Fund); // comrades pay for research
            Assert.Equal(left, told.GetInt("G3"));
        }
    }

    [Fact]
    public async Task Who_is_refused_at_the_harbour_keeps_the_place_that_he_has()
    {
        await using var game = await LeadAsync("Orsa");
        await GatherAsync(game);
        await _test.ChangeAsync("Orsa", player =>
        {
            player[Soldier] = 0;
            // Soldiers stand both in reserve and with the heroes; both must go, or an army could
            // still be raised.
            player.Heroes.ForEach(hero => hero.Soldiers = 0);
        });
        Assert.Equal("ERROR_340203", await game.BeRefusedAsync("Harbor.JOIN"));
        // She was on the quay before, and a second attempt that fails must not remove her.
        Assert.True(World.HarbourWars[1].Has(World.FindPlayer("Orsa")!));
    }

    /// <summary>The game fights once more from what it was told.</summary>
    static void AssertTheGameSeesTheSame(NetObject gathering, NetObject told, IEnumerable<NetObject> comrades, (int Attack, int Defence) bought)
    {
        // Rebuilds the attackers in the order in which they were told, the quay first and then the
        // newcomers. Each gets the strength that was bought before he is turned into a troop for
        // the board.
        List<BoardTroop> attackers = [.. gathering.GetArray("H12").Objects.Concat(comrades).Select(troop => troop.Read<ArmyState>().ToArmy()).Select(troop =>
        {
            (troop.AtkBuff, troop.DefBuff) = bought;
            return BoardTroop.Of(Tables, troop, isEnemy: false);
        })];
        List<string> log = [];
        // The garrison is made as large as the attacking side. With the numbers told in H0 and H4
        // the fight must run exactly as it did on the server.
        var battle = new MultiBattle(Tables, attackers, BoardTroop.Garrison(Tables, gathering.GetInt("H2"), attackers.Count),
            told.GetInt("H0"), Tables.GetHarbor(1)!.BattleWinCount, told.GetInt("H4"));
        // Has to be attached before Play, which is what raises the events that fill the log.
        battle.PairingEnded += ring => log.Add(VoBattLog.Write(ring));
        battle.Play();
        Assert.Equal(told.GetTexts("H99"), log);
        Assert.Equal((told.GetInt("H1"), true), (battle.Score.Verdict, told.GetArray("R").Count > 0));
        // Livia and the four comrades whom LeadAsync gives by default.
        Assert.Equal(5, attackers.Count);
    }

    [Fact]
    public async Task A_war_without_a_server_is_settled_when_it_starts_again_and_a_letter_tells_it()
    {
        // The block ends the connection before the restart, so the player is away for the whole
        // war.
        await using (var game = await LeadAsync("Dorvin"))
        {
            await PassToAsync(2, 20);
            await game.AskAsync("HRBOR_CONQUEST", "Harbor.CONQUEST", Port(2, byGold: true));
        }
        // The clock moves while no server runs: five days from day 2 carry it past the end of the
        // war.
        await _test.RestartAsync(() => _test.Clock.Pass(TimeSpan.FromDays(5)));
        await using var again = await _test.JoinAsync("Dorvin");
        await _test.PassAsync(TimeSpan.FromSeconds(1));
        var letters = await LettersAsync(again);
        // Either outcome will do; what matters is that some letter tells of it.
        Assert.Contains(letters, letter => letter is nameof(LetterKind.HarbourWon) or nameof(LetterKind.HarbourMissed));
        Assert.Empty((await KeepAsync(2)).Challengers); // the next war is another one
    }

    [Fact]
    public async Task Who_waits_for_a_guild_that_is_no_more_is_told_that_nobody_comes()
    {
        await using var holder = await LeadAsync("Norva");
        // Odran's guild has no comrades, so it ends as soon as he leaves it.
        await using var enemy = await LeadAsync("Odran", comrades: 0);
        await PassToAsync(4, 19, 55);
        await _test.ChangeAsync("Norva", player =>
        {
            // Written directly, since a guild of one cannot declare war. Replacing the whole list
            // also removes the computer's rivals, so nobody else can come.
            var harbour = World.Touch(World.Harbours.Find(1)!);
            (harbour.Holder, harbour.Challengers) = (player.Guild, [World.FindPlayer("Odran")!.Guild]);
        });
        await PassToAsync(4, 20);
        await holder.AskAsync("HARBOR_JOIN", "Harbor.JOIN");
        await enemy.AskAsync("GUILD_SECESSION", "Guild.SECESSION");
        await _test.PassAsync(TimeSpan.FromSeconds(1));
        await holder.HearAsync("HARBOR_EXIT");
        // The harbour stays with the guild that waited, and the message names it.
        Assert.Equal("Fleet of Norva", (await holder.HearAsync("HARBOR_OPEN_MSG")).Body.GetText("H3"));
    }

    [Fact]
    public async Task Whoever_is_sent_away_from_the_guild_on_the_quay_goes_home_before_the_fight()
    {
        await using var master = await LeadAsync("Ketil");
        await using var member = await _test.JoinAsync("Runa", player =>
        {
            player.Build(Level);
            (player.Country, player.Guild, player[Soldier]) = (Nation, World.FindPlayer("Ketil")!.Guild, 100_000);
            player.Muster(World);
        });
        await GatherAsync(master);
        await member.AskAsync("HARBOR_JOIN", "Harbor.JOIN");
        await SayAsync("To the oars");
        // While she is a member, the guild's talk reaches her on the quay; this is the measure for
        // the silence checked at the end.
        Assert.Equal("To the oars", (await HearGuildAsync(member)).GetTexts("cht01")[0]);

        await master.AskAsync("GUILD_KICK", "Guild.KICK", new() { { "G1", member.Player } });
        await member.HearAsync("GUILD_KICKED");
        // The dismissal changes the guild at once, but the quay is looked over only as time
        // passes.
        await _test.PassAsync(TimeSpan.FromSeconds(1));
        await member.HearAsync("HARBOR_CLOSE");
        await member.HearAsync("HARBOR_EXIT");
        Assert.Equal(member.Player, (await master.HearAsync("HARBOR_LEAVE")).Body.GetDouble("H1"));
        await SayAsync("Without her, then");

        await PassToAsync(4, 20, 10);
        await master.HearAsync("HARBOR_START");
        await member.BeRefusedAsync("Harbor.JOIN");
        // Her own refusal has been answered by now, so neither the start of the fight nor the
        // later words may be among what she has received.
        Assert.DoesNotContain(member.News,
            news => news.Name == "HARBOR_START" || (news.Name == "CHATMSG" && news.Body.GetTexts("cht01")[0] == "Without her, then"));

        ValueTask SayAsync(string words) => master.SendAsync("Chattting.SENDMSG", Chat.Message([words], GuildTalk, "Ketil", ChatKind.PlayerMessage));
    }

    const int GuildTalk = 3;

    static async Task<NetObject> HearGuildAsync(BareGame game)
    {
        // Skips talk on other channels. The pattern fits any message but null, so the throw would
        // be reached only by a null.
        while (await game.HearAsync("CHATMSG") is { Body: var said })
            if (said.GetInt("cht02") == GuildTalk)
                return said;
        throw new InvalidOperationException();
    }

    [Fact]
    public async Task A_master_whom_the_computer_plays_leads_his_players_to_a_harbour()
    {
        await using var game = await _test.JoinAsync("Fenn", player =>
        {
            player.Build(30); // his comrades at home are stronger, but like him are those who will come along
            player.Country = Nation;
            // A guild of his nation whose master is played by the computer, so the declaring is
            // done without him.
            player.Guild = World.Guilds.First(guild => guild.Country == Nation && World.Players.Find(guild.Master)!.IsComputer).Id;
        });
        await PassToAsync(3, 19);
        var guild = World.FindPlayer("Fenn")!.Guild;
        // One harbour and no more has this guild among its challengers, and it is the third.
        Assert.Equal(3, Assert.Single(World.Harbours, harbour => harbour.Challengers.Contains(guild)).Id);
        Assert.All(World.Harbours, harbour => Assert.Distinct(harbour.Challengers));
        await PassToAsync(4, 20);
        Assert.NotEqual(0, (await game.AskAsync("HARBOR_REMAINTIME", "Harbor.REMAINTIME")).GetInt("H1"));

        await _test.ChangeAsync("Fenn", player =>
        {
            // He is made stronger only now, after his guild has chosen its harbour; a change
            // before that could alter the choice.
            player.Build(Level);
            player[Soldier] = 100_000;
            player[Point] = 100;
            player.Muster(World);
        });
        await game.AskAsync("HARBOR_JOIN", "Harbor.JOIN");
        Assert.Equal(1, (await game.AskAsync("HARBOR_BUFF", "Harbor.BUFF", Buff(0, 0))).GetInt("H8"));
        var harbour = World.HarbourWars.First(war => war.Value.Has(World.FindPlayer("Fenn")!)).Key;
        // Takes a guild that holds no harbour and is not his own, so the holder surely changes
        // while he stands on the quay.
        await _test.ChangeAsync("Fenn", _ => World.Touch(World.Harbours.Find(harbour)!).Holder =
            World.Guilds.First(other => other.Id != guild && !World.Harbours.Any(one => one.Holder == other.Id)).Id);
        await _test.PassAsync(TimeSpan.FromSeconds(1)); // another holder: the gathering begins anew
        await game.HearAsync("HARBOR_EXIT");
        var back = await game.AskAsync("HARBOR_JOIN", "Harbor.JOIN");
        // The side's, and his own.
        Assert.Equal((1, 1), (back.GetInt("H25"), back.GetArray("H12").Objects.Single(fighter => fighter.GetText("S1") == "Fenn").GetDoubles("S2")[1]));
        // The same as being sent away, but without any command: the server has to notice by itself
        // on the next second.
        await _test.ChangeAsync("Fenn", player => player.Guild = 0); // the master has sent him away
        await _test.PassAsync(TimeSpan.FromSeconds(1));
        await game.HearAsync("HARBOR_CLOSE");
        await game.HearAsync("HARBOR_EXIT");
        Assert.Equal("ERROR_430401", await game.BeRefusedAsync("Harbor.JOIN"));
    }

    [Fact]
    public async Task Only_the_master_of_a_large_enough_guild_declares_war_and_a_refusal_costs_nothing()
    {
        await using var alone = await LeadAsync("Varro", comrades: 0);
        await using var idler = await _test.JoinAsync("Ervan");
        await PassToAsync(2, 21);
        // Three reasons at the right hour: a guild that is too small, no guild at all, and a
        // harbour that the guild does not hold.
        Assert.Equal("ERROR_250903", await alone.BeRefusedAsync("Harbor.CONQUEST", Port(3)));
        Assert.Equal("ERROR_20013", await idler.BeRefusedAsync("Harbor.CONQUEST", Port(3)));
        Assert.Equal("UI_PORTWAR_MSG_OCCUPIEDNOT", await alone.BeRefusedAsync("Harbor.TRANSPORT"));
        await alone.BeRefusedAsync("Harbor.JOIN");
        // Neither her own gold nor the fund has paid for the refused declaration.
        await _test.ChangeAsync("Varro", player => Assert.Equal((10_000, Fund), (player[Point], World.Guilds.Find(player.Guild)!.Donations[Guild.Fund - 1])));
        Assert.Empty((await KeepAsync(3)).Challengers);
    }
}
