/*
 * Checks battles between players and what hangs on them: loot, laurels, vassals and tribute,
 * farms, mines, letters and what a player is told after an absence. The tests send commands
 * through a BareGame and compare its replies and news with the player in the World, which they
 * also change directly to set up strength, coin or lordship. xUnit calls InitializeAsync before
 * each test, but the server, its clock and its players belong to the fixture and outlive the test.
 * Each test therefore joins under names of its own and must not rely on the date or on an empty
 * world.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>Players attack, conquer and free each other, and take each other's farms.</summary>
public sealed class WarTests(TestServer test) : IClassFixture<TestServer>, IAsyncLifetime
{
    /// <summary>
    /// Home is the city where everybody settles, and farms and mines are numbered by city: 6 * 100
    /// + 3 = 603 is its third farm. Reports picks the list of battle reports in Mail.RECEIVELIST.
    /// </summary>
    const int Home = 6, Level = 20, Reports = 2;

    /// <summary>
    /// Read through the fixture each time, because a restart replaces the server and its world.
    /// </summary>
    World World => test.Server.World;

    static NetObject Id(string key, double id) => new() { { key, id } };

    /// <summary>Everybody has the same heroes; the strong have enough soldiers to be sure of themselves.</summary>
    Task<BareGame> JoinAsync(string name, int nation, bool isStrong) => test.JoinAsync(name, player =>
    {
        player.Build(Level);
        player.Country = nation;
        player.Title = 18;
        player[Coin] = 10_000;
        player[Food] = 5000;
        player[Fame] = 100_000;
        player[MilitaryCommand] = 50;
        Towns.Settle(World, player, Home);
        var hero = player.Heroes[0];
        // The strong begin with an empty hero and a full reserve, so it is Muster at the end that
        // gives them an army; the weak have no reserve and stay at ten soldiers. Muster has to
        // come after the soldiers are set.
        hero.SetLevel(isStrong ? 60 : 1);
        player[Soldier] = isStrong ? 1_000_000 : 0;
        hero.Soldiers = isStrong ? 0 : 10;
        player.Muster(World);
    });

    /// <summary>Each begins at noon, and none in winter, when nobody marches.</summary>
    public async Task InitializeAsync()
    {
        // At 14:00 this passes (12 - 14 + 24) % 24 = 22 hours, at noon none. A whole day more
        // leads out of winter and keeps the hour.
        await AwaitHourAsync(12);
        if (World.Season == (int)SeasonIdx.Winter)
            await test.PassAsync(TimeSpan.FromDays(1));
    }

    /// <summary>
    /// The server belongs to the fixture, which ends it after the last test.
    /// </summary>
    public Task DisposeAsync() => Task.CompletedTask;

    /// <summary>Lets time pass until an hour of the server's clock.</summary>
    Task AwaitHourAsync(double hour) => test.PassAsync(TimeSpan.FromHours((hour - World.Now.TimeOfDay.TotalHours + 24) % 24));

    /// <summary>Until the server has noticed that all games have left.</summary>
    async Task AwaitSilenceAsync()
    {
        // Up to 1000 tries of 10 ms, about ten seconds of real time, since the stopped clock does
        // not move by itself. Tests that need an absent player wait here, because a server that
        // still counts him as online could send news instead of keeping a summary.
        for (var patience = 1000; await test.Server.Queue.Do(() => World.Online.Count > 0); patience--)
        {
            Assert.True(patience > 0, "somebody is still there");
            await Task.Delay(10);
        }
    }

    /// <summary>
    /// The newest report comes first, so [0] is the last battle and [^1] the oldest one listed.
    /// </summary>
    static async Task<NetObject[]> ReadReportsAsync(BareGame game) =>
        [.. (await game.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", Reports } })).GetArray("M1").Objects];

    /// <summary>The game fights the battle once more from what it was told.</summary>
    static void AssertTheGameSeesTheSame(NetObject told)
    {
        BattleSide Side(string key) => BattleSide.Of(Tables, told.GetObject(key).Read<ArmyState>().ToArmy(), isEnemy: key == "B2");
        // B6 is the seed with which the server began. The outcome, the survivors and the seed
        // after the last blow must all agree, so a fight that took another course is noticed even
        // when the same side wins.
        var battle = new Battle(Tables, Side("B1"), Side("B2"), told.GetInt("B6"));
        battle.Play();
        Assert.Equal((told.GetInt("B3"), told.GetInt("B4"), told.GetInt("B5"), told.GetInt("B8")),
            (battle.Code, battle.Attackers.Survivors, battle.Defenders.Survivors, battle.Seed));
    }

    [Fact]
    public async Task Beaten_cities_bring_laurels_until_the_day_has_brought_enough()
    {
        await using var winner = await JoinAsync("Corona", 1, isStrong: true);
        // JoinAsync builds to level 20 only; laurels are won from the level that the tables name
        // for them.
        await test.ChangeAsync("Corona", player => player.Build(Tables.GetFeatureUnlockLevel("LAURELS")));
        await using var loser = await JoinAsync("Drusus", 2, isStrong: false);
        await winner.AskAsync("PLAYER_SUSPENSION", "Player.SUSPENSION", new() { { "P1", 0 } });

        var totals = (await winner.AskAsync("AREA_ATTACK", "Area.ATTACK", Id("A1", loser.Player))).GetObject("A3");
        Assert.Equal((10, 10), (totals.GetInt("AS7"), totals.GetInt("AS8")));
        Assert.EndsWith(",10", Assert.Single(await ReadReportsAsync(winner)).GetTexts("MS7")[^1]);
        Assert.EndsWith(",0", Assert.Single(await ReadReportsAsync(loser)).GetTexts("MS7")[^1]);
        await test.ChangeAsync("Corona", player =>
        {
            var most = player.Rights.MaxDayLootingP2EPoint;
            // The attack has brought 10 of the day's limit. Fifty wins of 40 offer 2000 more, but
            // only most - 10 of them are granted.
            Assert.Equal(most - 10, Enumerable.Range(0, 50).Sum(_ => player.WinLaurels(40)));
            Assert.Equal(most, player[NFTPoint]);
        });
    }

    /// <summary>What an attack takes of ten thousand coins and half as much food.</summary>
    static (int Coin, int Food) Part =>
        Tables.GetSaveLimitData(Level)! is var stores ? ((int)(10_000 * stores.CoinLootingRate), (int)(5000 * stores.FoodLootingRate)) : default;

    [Fact]
    public async Task An_attack_takes_a_part_of_the_stores_and_both_see_it_at_once()
    {
        await using var winner = await JoinAsync("Aufidia", 1, isStrong: true);
        await using var loser = await JoinAsync("Barbo", 2, isStrong: false);
        // Begins an armistice for the winner, which his own attack must end: ProtectedFor is 0
        // below.
        await winner.AskAsync("PLAYER_SUSPENSION", "Player.SUSPENSION", new() { { "P1", 0 } });
        await test.ChangeAsync("Barbo", player => player[NFTPoint] = 70);
        await test.ChangeAsync("Aufidia", player => player.HasKorvantPass = true); // whose carriers find more than is missed

        var scouted = await winner.AskAsync("AREA_INFO", "Area.INFO", Id("A1", loser.Player));
        var attack = await winner.AskAsync("AREA_ATTACK", "Area.ATTACK", Id("A1", loser.Player));
        Assert.Equal((attack.GetObject("A1").GetObject("B2").Read<ArmyState>().ToArmy().TotalHp, 10), (scouted.GetInt("A4"), scouted.GetInt("A5")));
        // Codes 6 to 10 are victories of the attacker, 1 to 5 his defeats.
        Assert.InRange(attack.GetObject("A1").GetInt("B3"), 6, 10);
        Assert.Equal("Barbo", attack.GetObject("A1").GetObject("B2").GetText("S1"));
        AssertTheGameSeesTheSame(attack.GetObject("A1"));
        var ((coin, food), rights) = (Part, Tables.GetVIPByLevel(2)!);
        // The loser misses coin, and the winner gets coin times the bonus of the second VIP level,
        // rounded down. The two sides therefore read different numbers in their letters about one
        // battle.
        var wonCoin = (int)(coin * rights.PvpRaidCoinBonus);
        var wonFood = (int)(food * rights.PvpRaidFoodBonus);
        Assert.True(wonCoin > coin);
        Assert.Equal((10_000 + wonCoin, 5000 + wonFood), (attack.GetObject("A3").GetInt("AS5"), attack.GetObject("A3").GetInt("AS6")));
        Assert.True(attack.GetObject("A3").GetInt("AS2") > 100_000);
        await test.ChangeAsync("Aufidia",
            player => Assert.Equal((player[AwakenB], player[AwakenC]), (attack.GetObject("A4").GetInt("B"), attack.GetObject("A4").GetInt("C"))));
        var heard = (await loser.HearAsync("AREA_ATTACKED")).Body;
        // The loser's armistice is told in seconds, the stores are less by exactly Part, and his
        // 70 laurels are untouched because an attack does not take them.
        Assert.Equal((Attacks.Peace * 3600, 10_000 - coin, 5000 - food, 70), (heard.GetInt("A2"), heard.GetInt("A5"), heard.GetInt("A6"), heard.GetInt("A7")));
        Assert.Contains(loser.News, news => news.Name == "CHATMSG" && news.Body.GetInt("cht05") == 10 && news.Body.GetTexts("cht01")[5] == "70");

        foreach (var (game, kind, spoils) in new[]
        {
            (winner, LetterKind.AttackWon, $"{wonCoin},{wonFood}"), (loser, LetterKind.DefenceLost, $"{coin},{food}"),
        })
        {
            var letter = Assert.Single(await ReadReportsAsync(game));
            Assert.Equal(((int)kind, $"Aufidia|Barbo|{spoils},0"), (letter.GetInt("MS6"), string.Join('|', letter.GetTexts("MS7"))));
            var battle = (await game.AskAsync("MAIL_REPLAY", "Mail.REPLAY", Id("M1", letter.GetDouble("MS8")))).Read<BattleOfLetter>();
            Assert.Equal(("Barbo", "city", 0), (battle.Defenders.ToArmy().PlayerName, battle.Prize, battle.IsWinter));
        }
        // The armistice that the first attack gave the loser refuses the second, while the
        // attacker has none left.
        Assert.Equal("ERROR_240404", await winner.BeRefusedAsync("Area.ATTACK", Id("A1", loser.Player)));
        Assert.Equal(Attacks.Peace * 3600, (await winner.AskAsync("AREA_INFO", "Area.INFO", Id("A1", loser.Player))).GetInt("A6"));
        await test.ChangeAsync("Aufidia", player => Assert.Equal(0, player.ProtectedFor(World)));
        Assert.True((await winner.AskAsync("AREA_INFO", "Area.INFO", Id("A1", loser.Player))).GetLong("A3") > World.Milliseconds);
    }

    [Fact]
    public async Task A_neighbour_s_card_tells_how_many_conquests_the_day_has_left()
    {
        // Joins and leaves at once: the neighbour exists in the world, but nobody plays him.
        await (await JoinAsync("Hostilia", 2, isStrong: false)).DisposeAsync();
        await (await JoinAsync("Hirtia", 2, isStrong: false)).DisposeAsync();
        await using var game = await JoinAsync("Fannia", 1, isStrong: true);
        // Two conquests used and a card that says 1 left: three a day. The one below uses up the
        // last, so the second neighbour's card says 0 and his conquest is refused.
        await test.ChangeAsync("Fannia", player => player.Today.Conquests = 2);
        var first = Id("A1", World.FindPlayer("Hostilia")!.Id);
        var second = Id("A1", World.FindPlayer("Hirtia")!.Id);
        Assert.Equal(1, (await game.AskAsync("AREA_INFO", "Area.INFO", first)).GetInt("A9"));
        await game.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", first);
        Assert.Equal(0, (await game.AskAsync("AREA_INFO", "Area.INFO", second)).GetInt("A9"));
        Assert.Equal("ERROR_CONQUESTS_TODAY", await game.BeRefusedAsync("Area.OCCUPATION", second));
    }

    [Fact]
    public async Task Who_was_away_is_told_what_an_attack_has_cost()
    {
        await (await JoinAsync("Vibia", 2, isStrong: false)).DisposeAsync();
        await AwaitSilenceAsync();
        await using var game = await JoinAsync("Ulpia", 1, isStrong: true);
        var vibia = Id("A1", World.FindPlayer("Vibia")!.Id);
        await game.AskAsync("AREA_ATTACK", "Area.ATTACK", vibia);
        await test.PassAsync(TimeSpan.FromHours(1));
        // Takes away what is left of the armistice from the first attack, so that it cannot refuse
        // the conquest.
        await test.ChangeAsync("Vibia", player => player.Armistice = default);
        await game.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", vibia);
        await test.ChangeAsync("Vibia", player => Assert.Equal("Ulpia", player.Meanwhile.Lord));
        await game.AskAsync("OCCUPATION_LIBERATION", "Occupation.LIBERATION", Id("O1", vibia.GetDouble("A1")));
        await using var back = await test.JoinAsync("Vibia");
        var news = (await back.AskAsync("PLAYER_HOME", "Player.HOME")).GetObject("SUMMARY");
        // Two defeats are counted, but only the attack took coin and food. The lord's name is
        // empty again because the liberation came before Vibia returned.
        Assert.Equal((0, 2, Part.Coin, Part.Food, ""), (news.GetInt("1"), news.GetInt("2"), news.GetInt("3"), news.GetInt("4"), news.GetText("6")));
    }

    [Fact]
    public async Task A_lord_and_his_vassal_who_were_away_both_hear_who_came_for_the_vassal()
    {
        foreach (var name in (string[])["Salvia", "Tullia"])
            await (await JoinAsync(name, 2, isStrong: false)).DisposeAsync();
        await AwaitSilenceAsync();
        var lord = World.FindPlayer("Salvia")!.Id;
        var vassal = World.FindPlayer("Tullia")!.Id;
        // Lordship is kept on both sides: Lord on the vassal, and Protected on the lord for the
        // one vassal whose gate his army defends.
        await test.ChangeAsync("Salvia", player => player.Protected = vassal);
        await test.ChangeAsync("Tullia", player => player.Lord = lord);
        await using var rival = await JoinAsync("Vettia", 1, isStrong: true);
        await rival.AskAsync("AREA_ATTACK", "Area.ATTACK", Id("A1", vassal)); // against the lord's army
        // The attack gave the vassal an armistice; the conquest has to wait until it is over.
        await test.PassAsync(TimeSpan.FromHours(Attacks.Peace));
        await rival.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", Id("A1", vassal));

        // Both have lost two battles, but only the vassal lost coin and only he has a new lord.
        // Newest letter first: the conquest, then the attack, whose spoils start with the coin
        // that each of them lost.
        foreach (var (name, coin, conqueror, letters) in new[]
        {
            ("Salvia", 0, "", (LetterKind[])[LetterKind.VassalLost, LetterKind.DefenceLost]),
            ("Tullia", Part.Coin, "Vettia", [LetterKind.OwnCityConquered, LetterKind.DefenceLost]),
        })
        {
            await using var back = await test.JoinAsync(name);
            var news = (await back.AskAsync("PLAYER_HOME", "Player.HOME")).GetObject("SUMMARY");
            Assert.Equal((0, 2, coin, conqueror), (news.GetInt("1"), news.GetInt("2"), news.GetInt("3"), news.GetText("6")));
            var reports = await ReadReportsAsync(back);
            Assert.Equal(letters, reports.Select(letter => (LetterKind)letter.GetInt("MS6")));
            Assert.StartsWith($"{coin},", reports[^1].GetTexts("MS7")[^1]);
        }
    }

    [Fact]
    public async Task What_a_neighbour_has_lost_although_his_lord_fought_for_him_is_still_gone_after_a_restart()
    {
        await (await JoinAsync("Otacilia", 1, isStrong: false)).DisposeAsync();
        var lord = World.FindPlayer("Otacilia")!.Id;
        var vassal = World.Players.First(player => player.IsComputer && player.City == Home);
        await test.ChangeAsync("Otacilia", player => player.Protected = vassal.Id);
        // Part is reckoned from 10,000 coins, so the neighbour needs just as many.
        await test.ChangeAsync(vassal.Name, player => (player.Lord, player.Country, player[Coin]) = (lord, 1, 10_000));
        await using (var rival = await JoinAsync("Petronia", 2, isStrong: true))
            await rival.AskAsync("AREA_ATTACK", "Area.ATTACK", Id("A1", vassal.Id));
        // After a restart only saved changes are left. The lord's army fought, so the vassal's
        // loss has to be saved although he took no part in the battle himself.
        await test.RestartAsync();
        await test.ChangeAsync(vassal.Name, player => Assert.Equal((10_000 - Part.Coin, true), (player[Coin], player.ProtectedFor(World) > 0)));
    }

    [Fact]
    public async Task A_lost_attack_costs_the_defender_nothing_but_soldiers()
    {
        await using var attacker = await JoinAsync("Cilnia", 1, isStrong: false);
        await using var defender = await JoinAsync("Decima", 2, isStrong: true);
        await test.ChangeAsync("Decima", player => player[NFTPoint] = 40);
        var attack = (await attacker.AskAsync("AREA_ATTACK", "Area.ATTACK", Id("A1", defender.Player))).GetObject("A1");
        Assert.InRange(attack.GetInt("B3"), 1, 5);
        AssertTheGameSeesTheSame(attack);
        var heard = (await defender.HearAsync("AREA_ATTACKED")).Body;
        // A defender who wins gets no armistice (A2 is 0) and loses no coin, food or laurels.
        Assert.Equal((0, 10_000, 5000, 40), (heard.GetInt("A2"), heard.GetInt("A5"), heard.GetInt("A6"), heard.GetInt("A7")));
        Assert.Equal((int)LetterKind.DefenceWon, Assert.Single(await ReadReportsAsync(defender)).GetInt("MS6"));
    }

    [Fact]
    public async Task Nobody_attacks_friends_the_small_or_in_winter()
    {
        await using var game = await JoinAsync("Ennia", 1, isStrong: true);
        await using var friend = await JoinAsync("Fabia", 1, isStrong: false);
        await using var child = await JoinAsync("Galla", 2, isStrong: false);
        // Makes Galla's first building too low for a fight, and that holds both ways: she can
        // neither be attacked nor attack.
        await test.ChangeAsync("Galla", player => player.Buildings[0] = 5);
        Assert.Equal("ERROR_240504", await game.BeRefusedAsync("Area.ATTACK", Id("A1", friend.Player)));
        Assert.Equal("ERROR_ATTACK_TOO_SMALL", await game.BeRefusedAsync("Area.ATTACK", Id("A1", child.Player)));
        Assert.Equal("ERROR_ATTACK_TOO_EARLY", await child.BeRefusedAsync("Area.ATTACK", Id("A1", game.Player)));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Area.ATTACK", Id("A1", game.Player)));
        while (World.Season != (int)SeasonIdx.Winter)
            await test.PassAsync(TimeSpan.FromDays(1));
        // The season is given as the reason although the target is also a compatriot.
        Assert.Equal("ERROR_240502", await game.BeRefusedAsync("Area.OCCUPATION", Id("A1", friend.Player)));
        await test.PassAsync(TimeSpan.FromDays(1));
    }

    [Fact]
    public async Task A_vassal_pays_until_he_or_another_beats_his_lord()
    {
        await using var lord = await JoinAsync("Helvia", 1, isStrong: true);
        await using var vassal = await JoinAsync("Icilia", 2, isStrong: false);
        await using var rival = await JoinAsync("Junia", 2, isStrong: true);
        var aDay = (await lord.AskAsync("AREA_INFO", "Area.INFO", Id("A1", vassal.Player))).GetInt("A8");
        var conquered = (await lord.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", Id("A1", vassal.Player))).GetObject("A3").GetObject("AS2");
        Assert.Equal("Icilia", Assert.Single(conquered.GetArray("O2").Objects).GetText("O2"));
        Assert.Equal("Helvia", (await vassal.HearAsync("AREA_OCCUPATIONED")).Body.GetObject("A2").GetObject("O1").GetText("O2"));

        await test.ChangeAsync("Icilia", player => player[Coin] = 100_000);
        await test.PassAsync(TimeSpan.FromHours(10));
        var paid = (await vassal.HearAsync("OCCUPATION_INFO")).Body;
        // Tribute grows with time: with 2400 a day, ten hours bring 2400 * 10 / 24 = 1000. The
        // tolerance of 1 allows for rounding.
        Assert.Equal(aDay * 10 / 24.0, paid.GetInt("O5"), tolerance: 1);
        Assert.Equal(paid.GetInt("O5"), (await lord.HearAsync("OCCUPATION_INFO")).Body.GetArray("O2").GetObject(0).GetInt("O7"));
        await test.ChangeAsync("Icilia", player => Assert.Equal(100_000 - paid.GetInt("O5"), player[Coin]));

        await lord.AskAsync("OCCUPATION_SELECTPROTECT", "Occupation.SELECT", Id("O1", vassal.Player));
        Assert.True((await vassal.HearAsync("OCCUPATION_INFO")).Body.GetBool("O4"));
        await using var robber = await JoinAsync("Ummidia", 3, isStrong: false);
        await robber.AskAsync("AREA_ATTACK", "Area.ATTACK", Id("A1", vassal.Player));
        Assert.Equal("Icilia", (await lord.HearAsync("CHATMSG")).Body.GetTexts("cht01")[2]); // whose gate his soldiers fall at
        // Both the hero's soldiers and the reserve have to go, or the reserve could fill the hero
        // up again.
        await test.ChangeAsync("Helvia", player => (player.Heroes[0].Soldiers, player[Soldier]) = (0, 0)); // his army is elsewhere
        // The rival is a compatriot of the vassal, yet may take him because a lord of another
        // nation holds him.
        await rival.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", Id("A1", vassal.Player));
        var lost = (await lord.HearAsync("OCCUPATION_LIEGELOST")).Body;
        Assert.Equal((0, "Icilia"), (lost.GetObject("O1").GetArray("O2").Count, lost.GetText("O3")));
        Assert.Equal("Junia", (await vassal.HearAsync("AREA_OCCUPATIONED")).Body.GetObject("A2").GetObject("O1").GetText("O2"));

        await test.ChangeAsync("Junia", player => (player.Heroes[0].Soldiers, player[Soldier]) = (0, 0));
        await test.ChangeAsync("Icilia", player =>
        {
            player.Heroes[0].SetLevel(90);
            player[Soldier] = 1_000_000;
            player.Muster(World);
        });
        await vassal.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", Id("A1", rival.Player));
        // -1 in place of a lord's id means that he has none.
        Assert.Equal(-1, (await vassal.HearAsync("OCCUPATION_INFO")).Body.GetObject("O1").GetDouble("O1"));
        Assert.Equal((int)LetterKind.VassalFree, (await ReadReportsAsync(rival))[0].GetInt("MS6"));
        Assert.Equal("ERROR_CONQUEST_TOO_FAR", await lord.BeRefusedAsync("Area.OCCUPATION", Id("A1", World.Players.First(player => player.City != Home).Id)));
    }

    [Fact]
    public async Task A_vassal_who_beats_his_lord_at_another_vassal_s_gate_is_free()
    {
        await using var lord = await JoinAsync("Vistilia", 1, isStrong: false);
        await using var rebel = await JoinAsync("Volumnia", 2, isStrong: true);
        await using var other = await JoinAsync("Xanthia", 3, isStrong: false);
        await test.ChangeAsync("Vistilia", player => player.Protected = other.Player);
        foreach (var (reply, command) in new[] { ("AREA_ATTACK", "Area.ATTACK"), ("AREA_OCCUPATION", "Area.OCCUPATION") })
        {
            // Set anew in each round, because the victory of the first round has freed the rebel.
            // Attack and conquest must both have this effect, and it is the lord's army that
            // stands at Xanthia's gate, since he protects her.
            foreach (var name in (string[])["Volumnia", "Xanthia"])
                await test.ChangeAsync(name, player => player.Lord = lord.Player);
            await rebel.AskAsync(reply, command, Id("A1", other.Player));
            await test.ChangeAsync("Volumnia", player => Assert.Equal(0, player.Lord));
            await test.PassAsync(TimeSpan.FromHours(Attacks.Peace));
        }
    }

    [Fact]
    public async Task Whoever_would_take_a_compatriot_from_his_lord_is_told_of_the_lord_s_army()
    {
        await using var lord = await JoinAsync("Zenobia", 1, isStrong: true);
        await using var vassal = await JoinAsync("Zosime", 2, isStrong: false);
        await using var rival = await JoinAsync("Zoe", 2, isStrong: true);
        await lord.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", Id("A1", vassal.Player));
        await test.PassAsync(TimeSpan.FromHours(Attacks.Peace));
        // Read before the conquest, since the battle changes the armies. A4 must be the strength
        // of the army that the rival then really meets, and that is the B2 of the battle.
        var told = (await rival.AskAsync("AREA_INFO", "Area.INFO", Id("A1", vassal.Player))).GetInt("A4");
        var battle = (await rival.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", Id("A1", vassal.Player))).GetObject("A1");
        Assert.Equal(battle.GetObject("B2").Read<ArmyState>().ToArmy().TotalHp, told);
    }

    [Fact]
    public async Task Whoever_can_attack_a_vassal_or_take_him_from_his_lord_is_told_the_odds_against_both()
    {
        await using var lord = await JoinAsync("Zabda", 1, isStrong: true);
        await using var vassal = await JoinAsync("Zaleuca", 2, isStrong: false);
        await using var rival = await JoinAsync("Zenais", 3, isStrong: true);
        await test.ChangeAsync("Zaleuca", player => player.Lord = lord.Player);
        // Without protection the vassal stands alone at his gate: A5 gives the odds against him
        // and A10 those against his lord. Once the lord protects him, A5 takes the lord's odds and
        // A10 is missing.
        var exposed = await LookAsync();
        Assert.Equal(10, exposed.GetInt("A5"));
        var odds = exposed.GetInt("A10");
        Assert.InRange(odds, 1, 9);
        await test.ChangeAsync("Zabda", player => player.Protected = vassal.Player);
        var covered = await LookAsync();
        Assert.Equal((odds, false), (covered.GetInt("A5"), covered.Has("A10"))); // there is only one army to meet

        var battle = (await rival.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", Id("A1", vassal.Player))).GetObject("A1");
        Assert.Equal("Zabda", battle.GetObject("B2").GetText("S1"));

        Task<NetObject> LookAsync() => rival.AskAsync("AREA_INFO", "Area.INFO", Id("A1", vassal.Player));
    }

    [Fact]
    public async Task A_vassal_who_was_away_for_weeks_still_has_most_of_his_coin_and_reads_who_sets_him_free()
    {
        await using var lord = await JoinAsync("Quinta", 1, isStrong: true);
        await using var vassal = await JoinAsync("Rutila", 2, isStrong: false);
        await lord.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", Id("A1", vassal.Player));
        await test.PassAsync(TimeSpan.FromDays(21));
        // Three weeks of tribute took something, but at most a tenth of the 10,000 coins.
        await test.ChangeAsync("Rutila", player => Assert.InRange(player[Coin], 9000, 9999));
        await lord.AskAsync("OCCUPATION_LIBERATION", "Occupation.LIBERATION", Id("O1", vassal.Player));
        Assert.Equal("Quinta", (await vassal.HearAsync("OCCUPATION_RELEASE")).Body.GetText("O2"));
        // M2 is 0 here and not Reports: the letter about being set free is in another list than
        // the battles.
        var letters = (await vassal.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", 0 } })).GetArray("M1").Objects;
        Assert.Contains(letters, letter => letter.GetInt("MS6") == (int)LetterKind.SetFree);
    }

    [Fact]
    public async Task A_farm_is_taken_from_its_army_and_then_from_its_holder_with_all_that_is_on_the_carts()
    {
        await using var first = await JoinAsync("Laelia", 1, isStrong: true);
        await using var second = await JoinAsync("Maesa", 2, isStrong: true);
        var farm = Home * 100 + 3.0;
        Assert.Equal(10, await OddsAsync(first));
        var taken = (await first.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", Id("F1", farm))).GetObject("F3").GetObject("F1");
        Assert.Equal((first.Player, 8 * 3600), (taken.GetDouble("Fa2"), taken.GetInt("Fa10")));
        // The holder cannot take his own farm again, nor can he take 703, which lies in another
        // city.
        Assert.Equal(Refusal.General, await first.BeRefusedAsync("Farm.OCCUPATION", Id("F1", farm)));
        Assert.Equal(Refusal.General, await first.BeRefusedAsync("Farm.OCCUPATION", Id("F1", farm + 100)));

        // A cart is filled every ten minutes: 35 minutes make 3, the last five count for nothing,
        // and the full 8 hours make 48.
        await test.PassAsync(TimeSpan.FromMinutes(35));
        var harvest = Harvest(3);
        await test.ChangeAsync("Laelia", player => (player.Heroes[0].Soldiers, player[Soldier]) = (0, 0));
        // The holder gets no odds for his own farm, so Fa15 is missing and OddsAsync returns null.
        Assert.Equal((null, 10), (await OddsAsync(first), await OddsAsync(second)));
        // Nobody else sees what is on the carts.
        Assert.Equal((harvest, false), ((await CardAsync(first)).GetInt("Fa17"), (await CardAsync(second)).Has("Fa17")));
        await second.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", Id("F1", farm));
        // The carts' load goes to the robber, who had 5000 food; the old holder keeps his 5000 and
        // is told of 3 lost carts.
        Assert.Equal(5000 + harvest, (await second.HearAsync("PLAYER_FOOD")).Body.GetInt("P1"));
        var robbed = (await first.HearAsync("FARM_ROBBED")).Body;
        Assert.Equal((3, 5000), (robbed.GetInt("F3"), robbed.GetInt("F4")));
        Assert.Equal((int)LetterKind.WagonsLost, Assert.Single(await ReadReportsAsync(first)).GetInt("MS6"));

        await test.PassAsync(TimeSpan.FromHours(8));
        var over = await second.AskAsync("FARM_CHECK", "Farm.CHECK", Id("F1", farm));
        // A negative holder stands for no player: the farm is free again after the 8 hours. The
        // food holds the robbed load and 48 carts of his own.
        Assert.True(over.GetObject("F1").GetDouble("Fa2") < 0);
        Assert.Equal(5000 + harvest + Harvest(48), over.GetInt("F2"));

        Task<NetObject> CardAsync(BareGame game) => game.AskAsync("FARM_INFO", "Farm.INFO", Id("F1", farm));

        async Task<int?> OddsAsync(BareGame game) => await CardAsync(game) is var card && card.Has("Fa15") ? card.GetInt("Fa15") : null;
    }

    [Fact]
    public async Task Whoever_robs_a_farm_in_an_armistice_can_be_robbed_in_turn()
    {
        await using var robber = await JoinAsync("Naevia", 1, isStrong: true);
        await using var robbed = await JoinAsync("Pacuvia", 2, isStrong: true);
        var farm = Id("F1", Home * 100 + 5);
        var other = Id("F1", Home * 100 + 6);
        await robbed.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", farm);
        await test.ChangeAsync("Pacuvia", player => (player.Heroes[0].Soldiers, player[Soldier]) = (0, 0));
        await robber.AskAsync("PLAYER_SUSPENSION", "Player.SUSPENSION", new() { { "P1", 0 } });
        await robber.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", other);
        Assert.Equal("ERROR_240106", await robbed.BeRefusedAsync("Farm.OCCUPATION", other)); // an army's farm breaks no peace

        // This farm belongs to a player, so taking it ends the robber's armistice, and Pacuvia may
        // take it back once she has an army again.
        await robber.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", farm);
        await robber.HearAsync("PLAYER_ENDSUSPENSION");
        Assert.Equal("Naevia", (await robbed.HearAsync("FARM_ROBBED")).Body.GetText("F5"));
        await test.ChangeAsync("Pacuvia", player =>
        {
            player[Soldier] = 1_000_000;
            player.Muster(World);
        });
        await robbed.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", farm);
    }

    [Fact]
    public async Task In_the_morning_all_come_home_with_what_the_season_of_the_day_has_grown()
    {
        await AwaitHourAsync(23.5);
        await using var game = await JoinAsync("Octavia", 1, isStrong: true);
        var farm = Home * 100 + 3.0;
        var taken = (await game.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", Id("F1", farm))).GetObject("F3").GetObject("F1");
        // From 23:30 to the end of work at 5:00 are 5.5 hours instead of 8, enough for 5.5 * 6 =
        // 33 carts.
        Assert.Equal(5.5 * 3600, taken.GetInt("Fa10"));
        // Reckoned before time passes, because Harvest uses the present season, and the farm is
        // paid by the season of the day on which the work began.
        var harvest = Harvest(33);
        await test.PassAsync(TimeSpan.FromHours(7));
        Assert.Equal(5000 + harvest, (await game.AskAsync("FARM_CHECK", "Farm.CHECK", Id("F1", farm))).GetInt("F2"));
    }

    /// <summary>Of the third farm, without a guild.</summary>
    int Harvest(int carts) => (int)(carts * Site.Find(SiteKind.Farm, Home * 100 + 3)!.Yield * Tables.GetSessionData(World.Season)!.FoodProductRate);

    [Fact]
    public async Task A_mine_works_on_for_who_is_away_and_its_coin_waits_in_a_letter()
    {
        var mine = Home * 100 + 1.0;
        await using (var game = await JoinAsync("Nerva", 1, isStrong: true))
        {
            await game.AskAsync("MINE_OCCUPATION", "Mine.OCCUPATION", Id("M1", mine));
            // With title 1 a second mine is refused, but the one already held stays his.
            await test.ChangeAsync("Nerva", player => player.Title = 1);
            Assert.Equal("ERROR_240203", await game.BeRefusedAsync("Mine.OCCUPATION", Id("M1", mine + 1)));
        }
        await test.RestartAsync();
        var (again, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Nerva");
        await using (again)
        {
            var own = snapshot.GetArray("Mine2").GetObject(0);
            // The clock stood still during the restart, so the full 8 hours are left.
            Assert.Equal((mine, 1, 8 * 3600), (own.GetDouble("M1"), own.GetInt("M2"), own.GetInt("M4")));
        }
        await AwaitSilenceAsync();
        // One hour more than the mine works, so it ends while he is away.
        await test.PassAsync(TimeSpan.FromHours(9));
        await using var later = await test.JoinAsync("Nerva");
        await test.PassAsync(TimeSpan.FromSeconds(1));
        var letters = (await later.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", 0 } })).GetArray("M1").Objects;
        var letter = letters.Single(letter => letter.GetInt("MS6") == (int)LetterKind.MineProfit);
        // Eight hours at six loads an hour, as on a farm, make 48.
        var mined = 48 * Site.Find(SiteKind.Mine, mine)!.Yield;
        Assert.Equal(mined, letter.GetInt("MN1"));
        Assert.Equal(mined, (await later.AskAsync("PLAYER_HOME", "Player.HOME")).GetObject("SUMMARY").GetInt("7"));
        // The summary is told once and then gone.
        Assert.False((await later.AskAsync("PLAYER_HOME", "Player.HOME")).Has("SUMMARY"));
    }

    [Fact]
    public async Task A_bank_loses_no_more_than_its_page_says()
    {
        await using var winner = await JoinAsync("Opimia", 1, isStrong: true);
        await using var loser = await JoinAsync("Pansa", 2, isStrong: false);
        await winner.AskAsync("PLAYER_SUSPENSION", "Player.SUSPENSION", new() { { "P1", 0 } });
        await test.ChangeAsync("Pansa", player => player[Coin] = 5_000_000);
        await winner.AskAsync("AREA_ATTACK", "Area.ATTACK", Id("A1", loser.Player));
        // Five million coins make the share of the attack larger than the limit, so the limit is
        // what he loses.
        Assert.Equal(5_000_000 - Tables.GetSaveLimitData(Level)!.MaxCoinLootingLose, (await loser.HearAsync("AREA_ATTACKED")).Body.GetInt("A5"));
    }
}
