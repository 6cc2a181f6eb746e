/*
 * Checks raids from the opening of a room to the reward. Some tests go over the network: an owner
 * opens a room, others join, leave or are sent away, computer-played comrades fill the places as
 * seconds pass, and the party marches. Others build a Raid directly inside ChangeAsync, where it
 * can be judged and rewarded without a room. All share one server through the class fixture, so
 * tests use names of their own, and several close their room at the end so that it does not stay
 * open for the next.
 */
using Tamberlow.Simulation;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>Parties of two players and of comrades whom the computer plays.</summary>
public sealed class RaidTests(TestServer test) : IClassFixture<TestServer>
{
    const int Beast = 1, Everybody = 1, Strong = 40;

    /// <summary>
    /// What a request for a new room carries: the beast, the least level for joining, who may join,
    /// and whether the party marches by itself when it is full.
    /// </summary>
    static NetObject Room(int level = 0, int option = Everybody, bool startsWhenFull = false) =>
        new() { { "C1", Beast }, { "C2", level }, { "C3", option }, { "C4", startsWhenFull } };

    /// <summary>
    /// A room goes by its owner, who is also its key in RaidRooms.
    /// </summary>
    static NetObject To(BareGame owner) => new() { { "Cb1", owner.Player } };

    /// <summary>
    /// The same field as in To, but here it names the member to be sent away; the room follows from
    /// who is asking.
    /// </summary>
    static NetObject Whom(BareGame member) => new() { { "Cb1", member.Player } };

    Task<BareGame> JoinAsync(string name, int level = Strong) => test.JoinAsync(name, player =>
    {
        // A beast can be hunted only when the army before its lair is beaten.
        player.Beaten.Add(Tables.GetBattleBoss(Beast)!.FrontEBattleArmyID);
        player.Raise(BuildingIdx.Cityhall, level);
        player.Heroes[0].SetLevel(level);
        player[MilitaryCommand] = 5;
        player[Soldier] = 50_000;
        // Comes last, because it fills the heroes' ranks from the soldiers that were put in store
        // above.
        player.Muster(test.Server.World);
    });

    [Fact]
    public async Task Two_players_raid_with_comrades_and_both_games_come_to_the_servers_verdict()
    {
        await using var marta = await JoinAsync("Marta");
        await using var brun = await JoinAsync("Brun");
        // Brun enters the lobby first, since the news of a new room is meant for those who are
        // there.
        await brun.AskAsync("CBATTLE_ROOMLIST", "CBattle.LOBBYJOIN");
        await marta.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room());
        Assert.Equal("Marta", (await brun.HearAsync("CBATTLE_NEWROOM")).Body.GetText("C5"));
        // The owner alone is not yet a party, so the start is refused.
        Assert.Equal(Refusal.General, await marta.BeRefusedAsync("CBattle.START"));

        Assert.Equal(2, (await brun.AskAsync("CBATTLE_JOINROOM", "CBattle.JOINGAMEROOM", To(marta))).GetArray("C2").Count);
        Assert.Equal("Brun", (await marta.HearAsync("CBATTLE_ENTERROOM")).Body.GetText("Cu2"));
        // Now there are two, but Brun is not the owner and may not start.
        Assert.Equal(Refusal.General, await brun.BeRefusedAsync("CBattle.START"));

        // Waits for two comrades to join the two players. The count is read in the server's queue,
        // so that it is not taken in the middle of a change.
        while (await test.Server.Queue.Do(() => test.Server.World.RaidRooms[marta.Player].Members.Count < 4))
            await test.PassAsync(TimeSpan.FromSeconds(1));
        var own = await marta.AskAsync("CBATTLE_START", "CBattle.START");
        var other = (await brun.HearAsync("CBATTLE_START")).Body;
        foreach (var told in (NetObject[])[own, other])
        {
            List<string> log = [];
            // Fights the battle again from the message and the tables alone, as each game has to.
            // If a field were missing or differed between the two messages, the log would part
            // from the server's.
            var battle = new MultiBattle(Tables,
                [.. told.GetArray("C1").Read<ArmyState>().Select(troop => BoardTroop.Of(Tables, troop.ToArmy(), isEnemy: false))],
                [.. new BattleNpcData(-1, Tables.GetBattleBoss(told.GetInt("C4")))._BossNpcList.Select((army, i) => BoardTroop.Of(Tables, army, i))],
                told.GetInt("C0"), Tables.GetBattleBoss(Beast)!.MaxVictoryCount, told.GetInt("C5"));
            // Has to be attached before Play, or the log stays empty.
            battle.PairingEnded += ring => log.Add(VoBattLog.Write(ring));
            battle.Play();
            Assert.Equal(told.GetTexts("C99"), log);
            // C2 may be there only when the verdict is a victory of the attackers.
            Assert.Equal((told.GetInt("C6"), told.GetInt("C6") == MultiBattleResult.AttackersWon), (battle.Score.Verdict, told.Has("C2")));
            Assert.Equal(4, told.GetInt("C10"));
        }
        await marta.AskAsync("CBATTLE_COUNT", "CBattle.START"); // pressed while the party was marching already
        // The second press of the start has not cost another raid: Brun has one against this
        // beast.
        Assert.Equal(1, (await brun.AskAsync("CBATTLE_COUNT", "CBattle.COUNT", new() { { "Cb1", Beast } })).GetArray("1").Objects.Single().GetInt("Cb2"));
        // Without a beast in the question, the answer has an entry for each of them.
        Assert.Equal(Tables.GetBattleBosses().Count, (await brun.AskAsync("CBATTLE_COUNT", "CBattle.COUNT")).GetArray("1").Count);
    }

    [Fact]
    public async Task The_clerk_writes_when_the_lamp_comes_home_when_it_burns_and_when_nobody_is_left()
    {
        const int Mighty = 6000;
        var beast = Tables.GetBattleBosses().MaxBy(beast => beast.EBattleCityID)!;
        // The last army of the city to which the highest beast belongs; beating it brings the
        // letter about the lamp coming home.
        var lord = Tables.GetArmyDatas(beast.EBattleCityID)[^1];
        // The army with the highest number of all; after it nobody is left to beat.
        var last = Tables.GetAllBattleArmayData().MaxBy(army => army.idx)!;
        await using var vardo = await JoinAsync("Vardo", beast.NPCLevel);
        await test.ChangeAsync("Vardo", player =>
        {
            // All armies but these two count as beaten, so each of the two victories below closes
            // its part of the story.
            player.Beaten.UnionWith(Tables.GetAllBattleArmayData().Select(army => army.idx).Except([lord.idx, last.idx]));
            player.Heroes[0].SetLevel(Mighty);
            player.Muster(test.Server.World);
        });
        foreach (var army in new[] { lord, lord, last }) // the story is told once
            await vardo.AskAsync("SINGLE_RESULT", "SBattle.START", new() { { "S1", army.idx }, { "S2", false }, { "AD", false } });
        Assert.Equal([LetterKind.LampHome, LetterKind.NobodyLeft], await ReadStoryAsync(vardo));

        await vardo.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", new() { { "C1", beast.idx }, { "C2", 0 }, { "C3", Everybody }, { "C4", true } });
        // The party marches by itself when full, and its room is gone from then on.
        while (await test.Server.Queue.Do(() => test.Server.World.RaidRooms.ContainsKey(vardo.Player)))
            await test.PassAsync(TimeSpan.FromSeconds(1));
        Assert.True((await vardo.HearAsync("CBATTLE_START")).Body.Has("C2"));
        // The third letter needs the raid to be won, so it comes after the two from the battles.
        Assert.Equal([LetterKind.LampHome, LetterKind.NobodyLeft, LetterKind.LampBurns], await ReadStoryAsync(vardo));
    }

    /// <summary>
    /// The owner is checked for all three kinds, since the or belongs to the pattern behind is.
    /// ToArray runs within the queue, so the letters are not read while the world changes.
    /// </summary>
    Task<LetterKind[]> ReadStoryAsync(BareGame game) => test.Server.Queue.Do(() =>
        test.Server.World.Letters.Where(letter => letter.Owner == game.Player
            && letter.Kind is LetterKind.LampHome or LetterKind.LampBurns or LetterKind.NobodyLeft).Select(letter => letter.Kind).ToArray());

    [Fact]
    public async Task One_leaves_one_is_sent_away_one_loses_the_line_and_the_party_stays_sound()
    {
        await using var hild = await JoinAsync("Hild");
        await using var xeno = await JoinAsync("Xeno");
        // Not bound to the end of the test like the others, because the test itself cuts this
        // connection halfway.
        var fenn = await JoinAsync("Fenn");
        await hild.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room());

        await xeno.AskAsync("CBATTLE_JOINROOM", "CBattle.JOINGAMEROOM", To(hild));
        await xeno.AskAsync("CBATTLE_LEAVEROOM", "CBattle.LEAVEGAMEROOM", To(hild));
        Assert.Equal(xeno.Player, (await hild.HearAsync("CBATTLE_EXITROOM")).Body.GetDouble("Cb2"));

        await xeno.AskAsync("CBATTLE_JOINROOM", "CBattle.JOINGAMEROOM", To(hild));
        await fenn.AskAsync("CBATTLE_JOINROOM", "CBattle.JOINGAMEROOM", To(hild));
        // Only the owner may send somebody away; Fenn is merely a member.
        Assert.Equal(Refusal.General, await fenn.BeRefusedAsync("CBattle.KICK", Whom(xeno)));
        await hild.AskAsync("CBATTLE_EXITROOM", "CBattle.KICK", Whom(xeno));
        await xeno.HearAsync("CBATTLE_BANNED");

        await fenn.DisposeAsync();
        // The server does not drop a lost player at once, so time passes until he is off the list.
        while (await test.Server.Queue.Do(() => test.Server.World.RaidRooms[hild.Player].Members.Contains(fenn.Player)))
            await test.PassAsync(TimeSpan.FromSeconds(1));
        Assert.Equal(fenn.Player, (await hild.HearAsync("CBATTLE_EXITROOM")).Body.GetDouble("Cb2"));

        // Being sent away does not put Xeno in the lobby; he enters it to hear that the room is
        // removed.
        await xeno.AskAsync("CBATTLE_ROOMLIST", "CBattle.LOBBYJOIN");
        await hild.AskAsync("CBATTLE_LEAVEROOM", "CBattle.LEAVEGAMEROOM", To(hild));
        // When the owner leaves, the whole room goes, although Xeno and Fenn left one by one
        // without harm to it.
        Assert.Equal([hild.Player], (await xeno.HearAsync("CBATTLE_REMOVEROOM")).Body.GetDoubles("C1"));
    }

    [Fact]
    public async Task A_guilds_party_is_none_for_whoever_has_left_the_guild()
    {
        const int SameGuild = 3, Guild = 7, Another = 8;
        await using var rolf = await JoinAsync("Rolf");
        await using var silke = await JoinAsync("Silke");
        // Both need the guild before the room is opened, because a room for guild members is
        // refused to whoever has none.
        foreach (var name in new[] { "Rolf", "Silke" })
            await test.ChangeAsync(name, player => player.Guild = Guild);
        await rolf.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room(option: SameGuild));
        await silke.AskAsync("CBATTLE_JOINROOM", "CBattle.JOINGAMEROOM", To(rolf));
        await test.ChangeAsync("Silke", player => player.Guild = 0);
        // The guild was changed without any message, so it is the passing of time that makes the
        // server look at the party again.
        await test.PassAsync(TimeSpan.FromSeconds(1));
        await silke.HearAsync("CBATTLE_BANNED");
        Assert.Equal(silke.Player, (await rolf.HearAsync("CBATTLE_EXITROOM")).Body.GetDouble("Cb2"));
        // With the owner in another guild the party has lost its ground, so it is broken up as a
        // whole instead of losing one member.
        await test.ChangeAsync("Rolf", player => player.Guild = Another);
        await test.PassAsync(TimeSpan.FromSeconds(1));
        await rolf.HearAsync("CBATTLE_BREAKUP");
        // A second room is refused while the first is open, so this succeeds only if nothing of
        // the old one is left.
        await rolf.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room());
        await rolf.AskAsync("CBATTLE_LEAVEROOM", "CBattle.LEAVEGAMEROOM", To(rolf));
    }

    [Fact]
    public async Task Whoever_comes_back_another_day_finds_the_beast_that_he_hunted_last()
    {
        const int LastRaid = 45;
        await using var imre = await JoinAsync("Imre");
        await imre.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room());
        await imre.SignInAsync();
        // The list holds the city of the beast, not the number of the beast itself.
        Assert.Equal(Tables.GetBattleBoss(Beast)!.EBattleCityID, (await imre.EnterAsync()).GetObject("OwnerPlayer").GetInts("PI")[LastRaid]);
    }

    [Fact]
    public async Task Comrades_leave_places_to_players_who_have_just_been_called()
    {
        await using var ilka = await JoinAsync("Ilka");
        await using var timo = await JoinAsync("Timo");
        await ilka.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room());
        await ilka.AskAsync("CHATMSG", "Chattting.SENDMSG", Chat.Message(["Ilka"], Chat.All, "Ilka", ChatKind.RaidInvitation));
        // Passes in single seconds, as the other tests do, so that comrades have fifty chances to
        // come.
        for (var second = 0; second < 50; second++)
            await test.PassAsync(TimeSpan.FromSeconds(1));
        // Ilka and Timo make two: no comrade has taken a place since the invitation.
        Assert.Equal(2, (await timo.AskAsync("CBATTLE_JOINROOM", "CBattle.JOINGAMEROOM", To(ilka))).GetArray("C2").Count);
        await ilka.AskAsync("CBATTLE_BREAKUP", "CBattle.BREAKUP");
    }

    /// <summary>
    /// One level low and one high, so that comrades have to be found for weak and strong owners
    /// alike.
    /// </summary>
    [Theory]
    [InlineData("Quill", 12)]
    [InlineData("Summa", 95)]
    public async Task Whoever_waits_alone_gets_comrades_and_marches_when_all_are_there(string name, int level)
    {
        await using var quill = await JoinAsync(name, level);
        await quill.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room(startsWhenFull: true));
        while (await test.Server.Queue.Do(() => test.Server.World.RaidRooms.ContainsKey(quill.Player)))
            await test.PassAsync(TimeSpan.FromSeconds(1));
        var told = (await quill.HearAsync("CBATTLE_START", "CBATTLE_BREAKUP")).Body;
        Assert.Equal(Tables.GetBattleBoss(Beast)!.MaxPlayerCount, told.GetArray("C1").Count);
        // Four arrivals and the owner himself make the full party of five.
        Assert.Equal(4, quill.News.Count(news => news.Name == "CBATTLE_ENTERROOM"));
    }

    [Fact]
    public async Task Whoever_looks_for_a_party_finds_one()
    {
        await using var rox = await JoinAsync("Rox", 12);
        await rox.AskAsync("CBATTLE_ROOMLIST", "CBattle.LOBBYJOIN");
        NetMessage? party = null;
        // The search runs after the body, so at least one second passes before the first look.
        for (; party is null; party = rox.News.Find(news => news.Name == "CBATTLE_NEWROOM"))
        {
            await test.PassAsync(TimeSpan.FromSeconds(1));
            await rox.AskAsync("PLAYER_PING", "Player.PING"); // what was told before is heard by then, and the party not yet full
        }
        Assert.Equal(Beast, party.Body.GetInt("C1"));
        // In this news C4 names the owner, unlike C4 in the request for a room, and the owner is
        // what joining asks for.
        var joined = await rox.AskAsync("CBATTLE_JOINROOM", "CBattle.JOINGAMEROOM", new() { { "Cb1", party.Body.GetDouble("C4") } });
        // Whoever joins is placed at the end of the list.
        Assert.Equal("Rox", joined.GetArray("C2").Objects.Last().GetText("Cu2"));
    }

    [Fact]
    public async Task A_beast_leaves_everything_that_its_row_names_sooner_or_later()
    {
        await using var vasco = await JoinAsync("Vasco", 100);
        var beast = Tables.GetBattleBoss(Beast)!;
        await test.ChangeAsync("Vasco", player =>
        {
            player.RaidPack = new(0, long.MaxValue); // every raid brings all
            // A full party: the player and as many comrades as the beast leaves room for.
            Player[] party = [player, .. test.Server.World.Players.Where(comrade => comrade.IsComputer).Take(beast.MaxPlayerCount - 1)];
            var raid = new Raid(test.Server.World, new(player, beast, 0, Everybody, startsWhenFull: false, 0), party);
            // The battle is decided when the raid is made, so the result can be read at once. The
            // items below are those of a victory.
            Assert.True(raid.IsWon);
            // Rewards one won raid a hundred times instead of fighting a hundred, which is enough
            // for each item to turn up.
            for (var time = 0; time < 100; time++)
                raid.Reward(player);
            Assert.Empty(beast.EItemID.Except(player.Items.Select(item => item.Kind)));
        });
    }

    [Fact]
    public async Task The_second_raid_of_a_day_brings_half_the_exploit()
    {
        await using var milo = await JoinAsync("Milo", 100);
        await test.ChangeAsync("Milo", player =>
        {
            // The weakest beast, so that a player of level 100 can face it alone.
            var raid = new Raid(test.Server.World,
                new(player, Tables.GetBattleBosses().MinBy(beast => beast.NPCLevel)!, 0, Everybody, startsWhenFull: false, 0), [player]);
            // The arguments are worked out from left to right, so the first Earn is the first raid
            // of the day and the second the one that brings half. If the first brings 101, the
            // second must bring 50.
            Assert.Equal(Earn() / 2, Earn());

            int Earn()
            {
                var before = player[Exploit];
                raid.Reward(player);
                return player[Exploit] - before;
            }
        });
    }

    [Fact]
    public async Task A_lost_raid_counts_as_the_game_counts_it()
    {
        await using var livilla = await JoinAsync("Livilla", 12);
        await test.ChangeAsync("Livilla", player =>
        {
            // The strongest beast against a single player of level 12, so that the defeat is
            // certain enough to test.
            var raid = new Raid(test.Server.World,
                new(player, Tables.GetBattleBosses().MaxBy(beast => beast.NPCLevel)!, 0, Everybody, startsWhenFull: false, 0), [player]);
            Assert.False(raid.IsWon);
            raid.Reward(player);
            // A defeat uses up one of the day's raids just as a victory does.
            Assert.Equal([1], player.Today.Raids.Values);
        });
    }

    /// <summary>Two are too few for a beast that five beat, and a much greater one is too strong for five: whoever heeds what the defeat says wins.</summary>
    [Fact]
    public async Task A_lost_raid_teaches_what_would_have_won_it()
    {
        const int Level = 18, Raids = 20;
        var beast = Tables.GetBattleBoss(2)!;
        var greater = Tables.GetBattleBoss(3)!;
        await using var orsa = await JoinAsync("Orsa", Level);
        await test.ChangeAsync("Orsa", player =>
        {
            Usual.Provide(player, Level, nation: 1, new(1));
            // The twenty computer players nearest to his level; the first four are the fixed
            // company, and the first alone makes the party that is too small.
            var people = test.Server.World.Players.Where(other => other.IsComputer).OrderBy(other => Math.Abs(other.Level - Level)).Take(20).ToArray();
            var company = people[..4];
            // Two came and five would do. A lesson that promises fewer than 7 wins becomes default
            // here and so fails the comparison.
            Assert.Equal((Lesson.Party, 2, 5), Lose(beast, company[..1]) is { Wins: >= 7 } few ? (few.Lesson, few.First, few.Second) : default);
            // Draws four comrades anew for each raid, possibly the same one twice. At least 12 of
            // 20 raids must be won, somewhat less than the 7 in ten that were promised.
            Assert.InRange(CountVictories(beast, () => Random.Shared.GetItems(people, 4)), Raids * 6 / 10, Raids);

            var lesson = Lose(greater, company);
            Assert.Equal(Lesson.Levels, lesson.Lesson);
            // Follows the advice: every hero is raised to the level that the lesson names.
            player.Heroes.ForEach(hero => hero.SetLevel(lesson.First));
            // The promise is in tenths and may be missed by three. If the lesson says 8, then 20 *
            // 5 / 10 = 10 victories are enough.
            Assert.InRange(CountVictories(greater, () => company), Raids * (lesson.Wins - 3) / 10, Raids);

            player.Heroes.ForEach(hero => hero.Soldiers = 0); // they have fallen elsewhere since he joined
            // Neither the heroes nor the store have a soldier now, so the lesson is about the
            // ranks and no longer about levels or the party.
            Assert.Equal((Lesson.Ranks, 0), Lose(greater, company, soldiers: 0) is var empty ? (empty.Lesson, empty.First) : default);

            // Fills the store and musters before each raid, so that the losses of one do not weigh
            // on the next.
            Raid March(VoGdBattleBoss against, Player[] comrades, int soldiers = 100_000)
            {
                player[Soldier] = soldiers;
                player.Muster(test.Server.World);
                return new(test.Server.World, new(player, against, 0, Everybody, startsWhenFull: false, 0), [player, .. comrades]);
            }

            int CountVictories(VoGdBattleBoss against, Func<Player[]> gather) => Enumerable.Range(0, Raids).Count(_ => March(against, gather()).IsWon);

            // Fights one raid that has to be lost and reads the lesson from the reward's answer. A
            // raid that is won fails here, before anything is compared.
            BattleLesson Lose(VoGdBattleBoss against, Player[] comrades, int soldiers = 100_000)
            {
                var raid = March(against, comrades, soldiers);
                Assert.False(raid.IsWon);
                return BattleLesson.Read(raid.Reward(player).GetInts("C13"))!;
            }
        });
    }

    [Fact]
    public async Task Scouts_know_the_party_as_it_is_and_else_imagine_a_full_one()
    {
        const int Level = 12;
        await using var tavo = await JoinAsync("Tavo", Level);
        await using var nesta = await JoinAsync("Nesta", Level);
        foreach (var name in new[] { "Tavo", "Nesta" })
            await test.ChangeAsync(name, player =>
            {
                Usual.Provide(player, Level, nation: 1, new(1));
                player.Muster(test.Server.World);
            });
        Assert.False((await AskAsync(Beast + 1)).Has("Cb3")); // nobody has found its lair yet
        // Asked before there is a room, so the scouts reckon with a full party.
        var full = await AskAsync(Beast);
        await tavo.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room());
        await nesta.AskAsync("CBATTLE_JOINROOM", "CBattle.JOINGAMEROOM", To(tavo));
        var two = await AskAsync(Beast);
        // Cb4 is the size of the party that was reckoned with: five imagined, then the two who are
        // really there.
        Assert.Equal((5, 2), (full.GetInt("Cb4"), two.GetInt("Cb4")));
        // Three missing comrades must cost at least 2 points of the odds, or the scouts would not
        // be looking at the party.
        Assert.InRange(full.GetInt("Cb3") - two.GetInt("Cb3"), 2, 10);
        await tavo.AskAsync("CBATTLE_BREAKUP", "CBattle.BREAKUP");

        async Task<NetObject> AskAsync(int beast) =>
            (await tavo.AskAsync("CBATTLE_COUNT", "CBattle.COUNT", new() { { "Cb1", beast } })).GetArray("1").Objects.Single();
    }

    [Fact]
    public async Task Scouts_say_the_same_of_a_beast_whoever_else_is_on_the_way()
    {
        const int Level = 16, Parties = 3;
        await using var ilsa = await JoinAsync("Ilsa", Level);
        await test.ChangeAsync("Ilsa", player =>
        {
            Usual.Provide(player, Level, nation: 1, new(1));
            // Opens the way to all beasts, since the scouts give no odds for one whose lair has
            // not been found.
            player.Beaten.UnionWith(Tables.GetBattleBosses().Select(beast => beast.FrontEBattleArmyID));
            player.Muster(test.Server.World);
        });
        var before = await AskAsync();
        // At least one beast must be neither hopeless nor certain; odds of only 0 and 10 would
        // hardly show a change.
        Assert.Contains(before, odds => odds is > 0 and < 10);
        await ilsa.AskAsync("CBATTLE_ROOMLIST", "CBattle.LOBBYJOIN");
        // Waits until others have opened three rooms, which must not touch the odds of a player
        // who is in none of them.
        while (await test.Server.Queue.Do(() => test.Server.World.RaidRooms.Count < Parties))
            await test.PassAsync(TimeSpan.FromSeconds(1));
        Assert.Equal(before, await AskAsync());

        // Gathers the odds in the order of the table, so that two lists can be compared place by
        // place.
        async Task<List<int>> AskAsync()
        {
            List<int> odds = [];
            foreach (var beast in Tables.GetBattleBosses())
                odds.Add((await ilsa.AskAsync("CBATTLE_COUNT", "CBattle.COUNT", new() { { "Cb1", beast.idx } })).GetArray("1").Objects.Single().GetInt("Cb3"));
            return odds;
        }
    }

    [Fact]
    public async Task Who_may_not_come_is_told_so()
    {
        await using var sava = await JoinAsync("Sava");
        await using var ordo = await JoinAsync("Ordo", 12);
        // Sava belongs to no guild, so she cannot open a room for guild members.
        Assert.Equal(Refusal.General, await sava.BeRefusedAsync("CBattle.MAKEGAMEROOM", Room(option: RaidRoom.SameGuild)));
        // The least level is 20, which keeps out Ordo with his 12.
        await sava.AskAsync("CBATTLE_MAKEROOM", "CBattle.MAKEGAMEROOM", Room(level: 20));
        // This room would be allowed by itself; it is refused because her first is still open.
        Assert.Equal("ERROR_CON_JOINROMM_2", await sava.BeRefusedAsync("CBattle.MAKEGAMEROOM", Room()));
        Assert.Equal("ERROR_PARTY_CLOSED", await ordo.BeRefusedAsync("CBattle.JOINGAMEROOM", To(sava)));
        // Ordo names himself as the owner, and he has no room.
        Assert.Equal("ERROR_PARTY_GONE", await ordo.BeRefusedAsync("CBattle.JOINGAMEROOM", To(ordo))); // invitations stay in the chat
        // Sets the raids of today to the limit of this beast, so that the next one would be too
        // many.
        await test.ChangeAsync("Ordo", player => player.Today.Raids[Beast] = Tables.GetBattleBoss(Beast)!.ConutryAttackCount);
        Assert.Equal("UI_RAID_SPENT", await ordo.BeRefusedAsync("CBattle.MAKEGAMEROOM", Room()));
        await sava.AskAsync("CBATTLE_BREAKUP", "CBattle.BREAKUP");
    }
}
