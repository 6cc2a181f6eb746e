/*
 * Plays hero and line-up commands against a running server and checks the answers, the stocks left
 * and the player's state afterwards. The fixture's server is shared by the whole class, so each
 * test method joins under its own player name. JoinAsync first brings the player to known stocks,
 * and ChangeAsync then sets up what the test needs on the server. Commands go out through AskAsync
 * or, where a refusal is expected, BeRefusedAsync; SeeAsync reads the state behind the answers,
 * and HearAsync picks up messages the server sends by itself. Expected prices and limits are
 * worked out from Tables, so a changed table moves the expectation with it.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>Heroes are hired, trained, awakened and placed by the server's own rules.</summary>
public sealed class HeroTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// CityHall and School are building numbers that count from one, so the index into Buildings is
    /// one less. Starter is the kind of the hero a new player owns, and the awakening tests look up
    /// his table row by it.
    /// </summary>
    const int CityHall = 1, School = 4, Starter = 397, FirstLord = 135, Book = 1006, Plan = 1001, Sandals = 1012, ArenaBanner = 11;

    /// <summary>A player whose city is at level 30, with one hero and plenty of everything.</summary>
    async Task<(BareGame Game, double Hero)> JoinAsync(string name)
    {
        // The snapshot is older than the changes below. Only the hero's id is taken from it, so a
        // test that needs current numbers has to ask for them or join again.
        var (game, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, name);
        await test.ChangeAsync(name, player =>
        {
            (player.Buildings[CityHall - 1], player.Buildings[School - 1]) = (30, 10);
            // Each stock starts at the same round number, so a test can write what is left as
            // 100_000 minus the price.
            foreach (var kind in new[] { Coin, Exploit, Point, AwakenA, AwakenB, AwakenC, Soldier })
                player[kind] = 100_000;
        });
        // The first number in a hero's H2 is the id, which travels as a double.
        return (game, snapshot.GetArray("OwnerHero").GetObject(0).GetDoubles("H2")[0]);
    }

    /// <summary>
    /// Each row holds a command, the exact reason expected and the request. The rows count on the
    /// player from JoinAsync, so a refusal does not come from an empty purse. In the
    /// AWAKENING_COUNT row 5 and -5 cancel out, so a check of the sum alone would let it through.
    /// </summary>
    public static TheoryData<string, string, NetObject> Refused => new()
    {
        { "Hero.START", "ERROR_170002", new() { { "H1", 7.0 }, { "H2", 1 }, { "H3", 1 } } }, // somebody else's hero
        { "Hero.START", Refusal.General, new() { { "H1", 0.0 }, { "H2", 5 }, { "H3", 1 } } }, // needs a pass
        { "Hero.START", Refusal.General, new() { { "H1", 0.0 }, { "H2", 1 }, { "H3", 9 } } },
        { "Hero.ADDPOINT", "ERROR_110303", new() { { "H1", 0.0 }, { "H2", 1 } } }, // does not train
        { "Hero.ADDEXPLOIT", Refusal.General, new() { { "H1", 0.0 }, { "H2", -5 } } },
        { "Hero.RECRUIT", "ERROR_HERO_GONE", new() { { "H1", 5L } } },
        { "Hero.FIRE", "ERROR_170204", new() { { "H1", 0.0 } } }, // the last one
        { "Hero.AWAKENING", "UI_ASCENSION_NOTAVAILABLE2", new() { { "H1", 0.0 } } },
        { "Hero.AWAKENING_COUNT", Refusal.General, new() { { "H1", 0.0 }, { "H2", 5 }, { "H3", -5 }, { "H4", 0 } } },
        { "Hero.REBIRTH", Refusal.General, new() { { "H1", 0.0 } } },
        { "Hero.CHANGESOLDIER", Refusal.General, new() { { "H1", 0.0 } } }, // no plans
        { "Hero.CHANGESTAT", Refusal.General, new() { { "H1", 0.0 } } }, // nothing was rolled
        { "Hero.RESETSTAT", Refusal.General, new() { { "H1", 0.0 }, { "H2", 4 } } }, // needs two passes
        { "BFormation.UNLOCK", Refusal.General, new() { { "B1", 3 } } }, // the second comes first
        { "BFormation.PRESET", "UI_FORMATION_ERROR_04", new() { { "B1", 5.0 } } },
    };

    /// <summary>
    /// All rows play the same player on the shared server. That works because JoinAsync restores
    /// the stocks and buildings, and a refused command leaves the rest as it was for the next row.
    /// </summary>
    [Theory]
    [MemberData(nameof(Refused))]
    public async Task What_is_refused_has_a_reason_and_changes_nothing(string command, string reason, NetObject data)
    {
        var (game, hero) = await JoinAsync("Dorvin");
        await using var _ = game;
        // The id is known only after joining, long after the rows are written, so each request is
        // put together here.
        var request = new NetObject();
        foreach (var (key, value) in data)
            request.Add(key, value == 0.0 ? hero : value); // 0 stands for the player's hero
        // Taken after JoinAsync has made its own changes, so any difference later comes from the
        // refused command.
        var before = await test.DescribeAsync("Dorvin");
        Assert.Equal(reason, await game.BeRefusedAsync(command, request));
        Assert.Equal(before, await test.DescribeAsync("Dorvin"));
    }

    /// <summary>
    /// The starting hero has to come first although another is at level 29, and level decides only
    /// among those who stay at home.
    /// </summary>
    [Fact]
    public async Task Those_who_march_are_listed_first_and_the_strongest_of_all_before_the_others()
    {
        var (game, _) = await JoinAsync("Halla");
        await using var _ = game;
        // The ids exist only once the heroes are recruited, so the closure below fills this in
        // before the list is asked for.
        double[] expected = [];
        await test.ChangeAsync("Halla", player =>
        {
            // The weak one is recruited first on purpose: the order of recruiting would give
            // first, weak, strong, which differs from the order expected.
            var weak = player.Recruit(FirstLord);
            var strong = player.Recruit(Starter);
            strong.SetLevel(29);
            expected = [player.Heroes[0].Id, strong.Id, weak.Id];
        });
        var listed = await game.AskAsync("HERO_LIST", "Hero.LIST", new() { { "H1", 0 }, { "H2", 0 }, { "H3", 200 } });
        Assert.Equal(expected, listed.GetArray("H1").Objects.Select(hero => hero.GetDoubles("H2")[0]));
    }

    [Fact]
    public async Task A_hero_learns_while_no_server_runs_and_never_outgrows_the_city()
    {
        var (game, hero) = await JoinAsync("Tessa");
        // The city hall's level sets both the price of the training and the ceiling on experience,
        // hence the 12 in GetPrice and GetTotalExp below.
        await test.ChangeAsync("Tessa", player => player.Buildings[CityHall - 1] = 12);
        var begun = await game.AskAsync("HERO_START", "Hero.START", new() { { "H1", hero }, { "H2", 2 }, { "H3", 2 } });
        var length = Tables.GetTrainingTimeData(2)!;
        var (coin, exploit) = length.GetPrice(12);
        // What is left of three stocks, then the seconds still to go. The table keeps the training
        // time in minutes, hence the factor 60.
        Assert.Equal((100_000 - coin, 100_000 - exploit, 100_000 - length.GetGold(Tables.GetTrainingTypeData(2)!), length.TrainingTime * 60),
            (begun.GetInt("Hr2_e"), begun.GetInt("Hr2_g"), begun.GetInt("Hr2_d"), begun.GetInt("Hr2_f")));
        // A hero who is already training cannot begin a second course, even one of another type
        // and length.
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Hero.START", new() { { "H1", hero }, { "H2", 1 }, { "H3", 1 } }));

        await test.PassAsync(TimeSpan.FromSeconds(59)); // the game counts the minute when its last second begins
        // Works out the rate the server should use: the first training school has level 10, as
        // JoinAsync set it, and other schools count as level 0.
        var perMinute = Schools.PerMinute(2, building => building == Core.Enums.BuildingIdx.TrainingSchool1 ? 10 : 0);
        Assert.Equal(perMinute, (await game.AskAsync("HERO_CHECK", "Hero.CHECK", new() { { "H1", hero } })).GetObject("Hr9_a").GetInt("H3"));

        // The game leaves first, then the clock moves on and the server restarts. What was learned
        // in those hours therefore has to be worked out from the stored state when the player
        // comes back.
        await game.DisposeAsync();
        test.Clock.Pass(TimeSpan.FromHours(5));
        await test.RestartAsync();
        var (again, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Tessa");
        await using var _ = again;
        var numbers = snapshot.GetArray("OwnerHero").GetObject(0).GetInts("H1");
        // The full length counts, including the minute already credited above, because the hero
        // began with no experience. The sum stops one point short of GetTotalExp(12), however long
        // the training was.
        var exp = Math.Min(length.TrainingTime * perMinute, Tables.GetTotalExp(12) - 1);
        // Places 14 and 15 hold level and experience. Places 18 and 20 have to be zero once the
        // training is over.
        Assert.Equal((Tables.GetCurrentLevel(exp), exp, 0, 0), (numbers[14], numbers[15], numbers[18], numbers[20]));
        // The first answer after coming home tells which hero learned, at what rate and how much
        // in all.
        var news = (await again.AskAsync("PLAYER_HOME", "Player.HOME")).GetObject("SUMMARY").GetArray("H").GetObject(0);
        Assert.Equal((hero, perMinute, exp), (news.GetDouble("1"), news.GetInt("2"), news.GetInt("3")));
    }

    /// <summary>
    /// The server has to send the new soldier numbers without being asked. They are compared with
    /// its own state and not with fixed numbers, so the test holds whatever the tables let a hero
    /// lead.
    /// </summary>
    [Fact]
    public async Task A_hero_who_learns_in_the_open_game_calls_soldiers_and_the_game_is_told()
    {
        var (game, hero) = await JoinAsync("Orsola");
        await using var _ = game;
        await test.ChangeAsync("Orsola", player => player.Buildings[CityHall - 1] = 12);
        await game.AskAsync("HERO_START", "Hero.START", new() { { "H1", hero }, { "H2", 2 }, { "H3", 2 } });
        await test.PassAsync(TimeSpan.FromHours(1));
        var soldiers = (await game.HearAsync("OCCUPATION_DEFENCE")).Body.GetObject("O1");
        Assert.Equal(await test.SeeAsync("Orsola", player => (player[Soldier], player.Heroes[0].Soldiers)),
            (soldiers.GetInt("HP1"), soldiers.GetArray("HP2").GetObject(0).GetInt("H2")));
    }

    [Fact]
    public async Task Lessons_come_from_books_until_the_drillmaster_tires_and_then_from_masters()
    {
        var (game, hero) = await JoinAsync("Cadmo");
        await using var _ = game;
        // One book more than the twelve that are read, so that the refusal after them cannot come
        // from a lack of books.
        await test.ChangeAsync("Cadmo", player => player.Give(NormalItem, Book, 13));
        // Lessons are only given to a hero in training, so this has to come before both kinds of
        // lesson.
        await game.AskAsync("HERO_START", "Hero.START", new() { { "H1", hero }, { "H2", 1 }, { "H3", 1 } });
        var read = await game.AskAsync("HERO_ADDEXPLOIT", "Hero.ADDEXPLOIT", new() { { "H1", hero }, { "H2", 12 } });
        Assert.Equal((1, 12, 1), (read.GetInt("H3"), read.GetObject("H1").GetInt("H9"), read.GetObject("H4").GetInt("W4")));
        Assert.Equal("ERROR_110308", await game.BeRefusedAsync("Hero.ADDEXPLOIT", new() { { "H1", hero }, { "H2", 1 } }));
        var taught = await game.AskAsync("HERO_ADDPOINT", "Hero.ADDPOINT", new() { { "H1", hero }, { "H2", 8 } });
        // Twelve lessons from books and eight from masters are worth the same apiece. If the
        // twelve gave 1200 experience, all twenty give 2000. The multiplication comes first so
        // that the whole-number division does not cut too early.
        Assert.Equal(read.GetObject("H1").GetInt("H3") * 20 / 12, taught.GetObject("Hr6_a").GetInt("H3"));
        Assert.Equal("ERROR_TRAINING_NOBOOSTCOUNT", await game.BeRefusedAsync("Hero.ADDPOINT", new() { { "H1", hero }, { "H2", 1 } }));
    }

    [Fact]
    public async Task Whoever_is_hired_costs_what_the_table_says_knows_the_trade_and_brings_no_double()
    {
        var (game, first) = await JoinAsync("Bruna");
        await using var _ = game;
        var list = await game.AskAsync("HERO_SCOUTLIST", "Hero.SCOUTLIST", new() { { "H1", false } });
        var offers = list.GetArray("S1").Objects.ToList();
        // Five different kinds are on offer, and looking at the list without asking for a new one
        // costs nothing.
        Assert.Equal((5, 100_000), (offers.Select(offer => offer.GetInt("2")).Distinct().Count(), list.GetInt("S3")));
        Assert.Contains(offers, offer => Tables.GetHeroData(offer.GetInt("2"))!.Grade == 1);

        var cheap = offers.MinBy(offer => Tables.GetHeroData(offer.GetInt("2"))!.RecruitItemCount)!;
        var hired = await game.AskAsync("HERO_RECRUIT", "Hero.RECRUIT", new() { { "H1", cheap.GetLong("1") } });
        // The 30 is the level of the city hall from JoinAsync.
        var price = Tables.GetHeroData(cheap.GetInt("2"))!.GetRecruitPrice(30, 1);
        // Place 0 is the hero's kind and place 14 the level: in a city at level 30 this recruit
        // arrives at 28.
        Assert.Equal((100_000 - price, cheap.GetInt("2"), 28),
            (hired.GetInt("H3"), hired.GetObject("H6").GetInts("H1")[0], hired.GetObject("H6").GetInts("H1")[14]));
        Assert.True(hired.GetObject("H6").GetInts("H1")[16] > 0, "nobody follows the new hero");
        // The offer was used up by the first hire, so the same offer id cannot bring a second
        // hero.
        await game.BeRefusedAsync("Hero.RECRUIT", new() { { "H1", cheap.GetLong("1") } });

        // The player now owns two heroes, so two slots mean a full house. The offer asked for next
        // is still open, which leaves the lack of room as the reason.
        await test.ChangeAsync("Bruna", player => player.HeroSlots = 2);
        Assert.Equal("ERROR_170006", await game.BeRefusedAsync("Hero.RECRUIT", new() { { "H1", offers.Find(offer => offer != cheap)!.GetLong("1") } }));

        // Offers are drawn by chance, so the rules are checked over twenty new lists, each of
        // which has to be paid for.
        for (var i = 0; i < 20; i++)
        {
            var next = await game.AskAsync("HERO_SCOUTLIST", "Hero.SCOUTLIST", new() { { "H1", true } });
            // Kinds the player already owns must not turn up again, and neither may FirstLord,
            // although this player does not own him.
            Assert.DoesNotContain(next.GetArray("S1").Objects, offer => offer.GetInt("2") == cheap.GetInt("2") || offer.GetInt("2") is Starter or FirstLord);
            // Each list must hold at least one hero whose soldiers are of a type that neither of
            // the player's two heroes leads.
            Assert.Contains(next.GetArray("S1").Objects,
                offer => Kind(offer.GetInt("2")) is var kind && kind != Kind(Starter) && kind != Kind(cheap.GetInt("2")));
            Assert.Equal(100_000 - Tables.GetWorldConfig().ResetHeroScoutPoint * (i + 1), next.GetInt("S3"));
        }
        // No badge may be there beforehand, or the message after six hours would prove nothing.
        Assert.Equal(0, await test.SeeAsync("Bruna", player => player.Badges.Count(badge => badge == Badge.Recruits)));
        await test.PassAsync(TimeSpan.FromHours(6));
        Assert.Contains(Badge.Recruits, (await game.HearAsync("PLAYER_READ_BUILDING_NOTI")).Body.GetTexts("B_NOTI"));

        // Goes from the hero's kind to his soldiers and from them to their type, so two different
        // heroes can be of the same Kind.
        static int Kind(int hero) => Tables.GetSolderData(Tables.GetHeroData(hero)!.ESoldierID)!.ESoldierTypeID;
    }

    [Fact]
    public async Task A_great_name_draws_great_heroes()
    {
        var (game, _) = await JoinAsync("Sabina");
        await using var __ = game;
        // The left count finishes before the right one starts, which matters because both change
        // the same player. Their 200 paid lists come out of one stock of 100_000, which leaves at
        // most 500 for each.
        Assert.True(await CountAsync(title: 1) < await CountAsync(title: 20));

        async Task<int> CountAsync(int title)
        {
            // City, title and fame are set together so that they agree: the city is the one that
            // allows the highest title, and the fame is what the title asks for.
            await test.ChangeAsync("Sabina", player => (player.City, player.Title, player[Fame]) =
                (Tables.GetCities().GetCities().MaxBy(city => city.MaxTitleID)!.idx, title, Tables.GetPlayerTitleData(title)!.Fame));
            // One list says little about chance, so the great heroes of a hundred lists are added
            // up before the two titles are compared.
            var great = 0;
            for (var i = 0; i < 100; i++)
                great += (await game.AskAsync("HERO_SCOUTLIST", "Hero.SCOUTLIST", new() { { "H1", true } })).GetArray("S1").Objects
                    .Count(offer => Tables.GetHeroData(offer.GetInt("2"))!.Grade > 3);
            return great;
        }
    }

    [Fact]
    public async Task A_hero_who_leaves_gives_back_place_things_and_soldiers()
    {
        var (game, first) = await JoinAsync("Ilvar");
        await using var _ = game;
        await test.ChangeAsync("Ilvar", player =>
        {
            player.Recruit(1);
            player.Give(PartsItem, Sandals, 1);
            player.Items[^1].Wearer = first;
            // The banner lies in the first slot, the second is open but empty, and -1 marks slots
            // not yet opened. That is why the price of opening slot 2 comes back at the end.
            player.Heroes[0].ArenaGear = [ArenaBanner, 0, -1, -1, -1];
            player.Muster(test.Server.World);
        });
        // Counts free soldiers and those led by heroes together. Firing may move men between the
        // two but must not change this sum.
        var (second, preset, all) =
            await test.SeeAsync("Ilvar", player => (player.Heroes[1].Id, player.LineUp.Id, player[Soldier] + player.Heroes.Sum(hero => hero.Soldiers)));
        // The hero stands alone in the line-up, and a line-up may not be left empty. Once the
        // second hero has joined him below, the same command succeeds.
        Assert.Equal("UI_FORMATION_ERROR_02", await game.BeRefusedAsync("Hero.FIRE", new() { { "H1", first } }));
        NetObject Arrange(double[] heroes, int[] places) => new() { { "B1", preset }, { "B2", heroes }, { "B3", places } };
        Assert.True((await game.AskAsync("FORMATION_ARRANGE", "BFormation.ARRANGE", Arrange([first, second], [1, 5]))).GetBool("B1"));

        // Started only so that leaving also has to clear a place on the training ground.
        await game.AskAsync("HERO_START", "Hero.START", new() { { "H1", first }, { "H2", 1 }, { "H3", 1 } });
        var left = (await game.AskAsync("HERO_FIRE", "Hero.FIRE", new() { { "H1", first } })).GetObject("H1");
        Assert.Equal((0, 0), (left.GetInt("H6"), left.GetInt("H8"))); // nor does the place on the training ground stay taken
        var soldiers = (await game.HearAsync("OCCUPATION_DEFENCE")).Body.GetObject("O1");
        Assert.Equal(all, soldiers.GetInt("HP1") + soldiers.GetArray("HP2").GetObject(0).GetInt("H2"));
        // A Wearer of 0 means nobody. Empty places in the line-up are 0 too, so the sum equals the
        // second hero's id only if that hero stands there alone.
        Assert.Equal((0, second), await test.SeeAsync("Ilvar", player => (player.Items[^1].Wearer, player.LineUp.Heroes.Sum())));
        // JoinAsync gives no ColPoint, so the whole stock here is what came back for the opened
        // slot.
        Assert.Equal((1, Tables.ArenaConfig().NeedPointOpenSlot2), await test.SeeAsync("Ilvar", player => (player.ArenaGear[ArenaBanner], player[ColPoint])));
    }

    [Fact]
    public async Task Whoever_takes_a_place_in_the_line_up_takes_over_the_men()
    {
        var (game, first) = await JoinAsync("Aurel");
        await using var _ = game;
        await test.ChangeAsync("Aurel", player =>
        {
            player.Recruit(1);
            // With no free soldiers, the nine men of the second hero can only come from the one
            // who made room.
            player[Soldier] = 0;
            player.Heroes[0].Soldiers = 9;
            player.Heroes[1].Soldiers = 0;
        });
        var (second, preset) = await test.SeeAsync("Aurel", player => (player.Heroes[1].Id, player.LineUp.Id));
        await game.AskAsync("FORMATION_ARRANGE", "BFormation.ARRANGE", new() { { "B1", preset }, { "B2", (double[])[second] }, { "B3", (int[])[1] } });
        Assert.Equal((0, 9), await test.SeeAsync("Aurel", player => (player.GetHero(first).Soldiers, player.GetHero(second).Soldiers)));
        Assert.Equal([0, 9], (await game.HearAsync("OCCUPATION_DEFENCE")).Body.GetObject("O1").GetArray("HP2").Objects.Select(hero => hero.GetInt("H2")));
    }

    [Fact]
    public async Task Whoever_tries_another_line_up_after_a_battle_finds_the_first_one_as_it_was()
    {
        const int Army = 601;
        var (game, _) = await JoinAsync("Corvina");
        await using var _ = game;
        await test.ChangeAsync("Corvina", player =>
        {
            player.Build(30);
            // All armies numbered below this one count as beaten, so that it may be fought.
            player.Beaten.UnionWith(Tables.GetBattleArmyList().Select(army => army.idx).Where(army => army < Army));
            Array.ForEach([1, 4, 7], kind => player.Recruit(kind).SetLevel(10));
        });
        var (heroes, preset) = await test.SeeAsync("Corvina", player => (player.Heroes.ConvertAll(hero => hero.Id), player.LineUp.Id));
        await ArrangeAsync(heroes[0], heroes[1], heroes[2]);
        // Emptied after the line-up is set and before the battle, so that losses cannot be made
        // good from free soldiers. Otherwise the numbers compared below could change for another
        // reason.
        await test.ChangeAsync("Corvina", player => player[Soldier] = 0);
        await game.AskAsync("SINGLE_RESULT", "SBattle.START", new() { { "S1", Army }, { "S2", false }, { "AD", false } });
        var left = await SeeSoldiersAsync();
        await ArrangeAsync(heroes[0], heroes[3], heroes[2]);
        // Shows that the exchange really moved men. Without it, the comparison at the end would
        // also hold if line-ups had no effect on soldiers.
        Assert.NotEqual(left, await SeeSoldiersAsync());
        await ArrangeAsync(heroes[0], heroes[1], heroes[2]);
        Assert.Equal(left, await SeeSoldiersAsync());

        Task ArrangeAsync(params double[] ids) =>
            game.AskAsync("FORMATION_ARRANGE", "BFormation.ARRANGE", new() { { "B1", preset }, { "B2", ids }, { "B3", (int[])[1, 2, 3] } });
        Task<List<int>> SeeSoldiersAsync() => test.SeeAsync("Corvina", player => player.Heroes.ConvertAll(hero => hero.Soldiers));
    }

    [Fact]
    public async Task A_line_up_that_may_not_stand_leaves_the_old_one()
    {
        var (game, first) = await JoinAsync("Nerea");
        await using var _ = game;
        await test.ChangeAsync("Nerea", player => Array.ForEach([1, 2], kind => player.Recruit(kind)));
        var (ids, preset) = await test.SeeAsync("Nerea", player => (player.Heroes.ConvertAll(hero => hero.Id).ToArray(), player.LineUp.Id));
        (double[] Heroes, int[] Places, bool Stands)[] cases =
        [
            ([ids[0], ids[1]], [2, 9], true),
            (ids, [1, 2, 3], false), // there is room for two before the laboratory stands
            ([], [], false),
            ([ids[0], ids[0]], [1, 2], false),
            ([ids[0], ids[1]], [4, 4], false),
            ([ids[0]], [10], false),
            ([ids[0], 7], [1, 2], false),
            ([ids[0]], [1, 2], false),
        ];
        // The one good line-up has to come first, because every later case must leave exactly that
        // one standing. The bad ones have too many heroes, none, one hero twice, one place twice,
        // a place beyond the ninth, an id that is not the player's, and two places for a single
        // hero.
        foreach (var (heroes, places, stands) in cases)
        {
            var answer = await game.AskAsync("FORMATION_ARRANGE", "BFormation.ARRANGE", new() { { "B1", preset }, { "B2", heroes }, { "B3", places } });
            Assert.Equal(stands, answer.GetBool("B1"));
            // Places count from one: 2 and 9 fill the entries at index 1 and 8, and 0 marks an
            // empty place.
            Assert.Equal([0, ids[0], 0, 0, 0, 0, 0, 0, ids[1]], await test.SeeAsync("Nerea", player => player.LineUp.Heroes));
        }

        // The second line-up cannot be chosen before it is unlocked. This command says so with a
        // false answer and not with a refusal.
        Assert.False((await game.AskAsync("FORMATION_SELECT", "BFormation.SELECT", new() { { "B1", 2 }, { "B2", preset } })).GetBool("B1"));
        var opened = await game.AskAsync("FORMATION_UNLOCK", "BFormation.UNLOCK", new() { { "B1", 2 } });
        Assert.Equal(100_000 - Tables.GetBattlePresetData(2)!.CoinUnlock, opened.GetInt("B2"));
        // The new line-up exists but holds no heroes, so the reason differs from the one in
        // Refused for an id the player does not have.
        Assert.Equal("ERROR_BF_NOHERO", await game.BeRefusedAsync("BFormation.PRESET", new() { { "B1", opened.GetDouble("B1") } }));
    }

    [Fact]
    public async Task Talents_wait_for_the_answer_even_over_a_restart()
    {
        var (game, hero) = await JoinAsync("Sorel");
        await test.ChangeAsync("Sorel", player => player.Heroes[0].SetLevel(30));
        var rolled = await game.AskAsync("HERO_RESETSTAT", "Hero.RESETSTAT", new() { { "H1", hero }, { "H2", 3 } });
        int[] talents = [rolled.GetInt("H4"), rolled.GetInt("H5"), rolled.GetInt("H6")];
        // The ways of rolling count from one in the request and from zero in the table, so way 3
        // is entry 2.
        var way = Tables.GetHeroResetStatData()[2];
        Assert.All(talents, talent => Assert.InRange(talent, 0, way.MaxIncreaseValue));
        Assert.Equal(100_000 - way.NeedPoint, rolled.GetInt("H1"));
        // The roll has not been accepted yet, so the restart checks that the pending talents are
        // stored and not only held in memory.
        await game.DisposeAsync();
        await test.RestartAsync();

        var (again, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Sorel");
        await using var _ = again;
        // The range takes places 6, 7 and 8, the three talents that still wait for an answer.
        Assert.Equal(talents, snapshot.GetArray("OwnerHero").GetObject(0).GetInts("H1")[6..9]);
        var accepted = await again.AskAsync("HERO_CHANGESTAT", "Hero.CHANGESTAT", new() { { "H1", hero } });
        Assert.Equal((talents[0], talents[1], talents[2]), (accepted.GetInt("H2"), accepted.GetInt("H3"), accepted.GetInt("H4")));
        // Accepting uses up the roll, so there is nothing left to accept a second time.
        await again.BeRefusedAsync("Hero.CHANGESTAT", new() { { "H1", hero } });

        var potential = 0;
        var most = 20;
        while (potential < most)
        {
            var raised = (await again.AskAsync("HERO_CHANGE_POTEN", "Hero.CHANGEPOTEN", new() { { "H1", hero } })).GetInt("H2");
            // A try may bring nothing, but it must not take anything away or go past the limit.
            // The loop ends only when the limit is reached exactly.
            Assert.InRange(raised, potential, most);
            potential = raised;
        }
        Assert.Equal("MSG_GENERAL_MAXREACHED", await again.BeRefusedAsync("Hero.CHANGEPOTEN", new() { { "H1", hero } }));
    }

    /// <summary>The limit was higher once.</summary>
    [Fact]
    public async Task Whoever_has_practised_for_longer_than_anybody_may_today_keeps_the_room()
    {
        var (game, hero) = await JoinAsync("Isaura");
        // Well above the 20 at which practice ends today.
        await test.ChangeAsync("Isaura", player => player.Heroes[0].Potential = 50);
        Assert.Equal("MSG_GENERAL_MAXREACHED", await game.BeRefusedAsync("Hero.CHANGEPOTEN", new() { { "H1", hero } }));
        await game.DisposeAsync();

        var (again, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Isaura");
        await using var _ = again;
        // Places 37 and 38 both have to say 50: what was practised is not cut to 20, and the room
        // shown with it is not smaller than that.
        Assert.Equal([50, 50], snapshot.GetArray("OwnerHero").GetObject(0).GetInts("H1")[37..39]);
    }

    /// <summary>Prices fall now and then, and gifts lie there for weeks.</summary>
    [Fact]
    public async Task Whoever_was_given_more_than_a_hero_asks_for_today_can_wake_him()
    {
        var (game, hero) = await JoinAsync("Opis");
        await using var _ = game;
        var row = Tables.GetHeroData(Starter)!;
        await test.ChangeAsync("Opis", player =>
        {
            // Hero and city hall are set to 51 in one go, so the hero does not stand above the
            // city.
            player.Heroes[0].SetLevel(player.Buildings[CityHall - 1] = 51);
            // The first gift is 20 over today's need, the second exact and the third still
            // missing.
            player.Heroes[0].Gifts = [row.AAwakeningItem + 20, row.BAwakeningItem, 0];
        });
        var given = await game.AskAsync("HERO_AWAKENINGCOUNT", "Hero.AWAKENING_COUNT", new() { { "H1", hero }, { "H2", 9 }, { "H3", 9 }, { "H4", 9999 } });
        // The need for the first gift would come to -20. It has to count as nothing, or the stock
        // would grow to 100_020; only the third gift is paid for.
        Assert.Equal((100_000, 100_000, 100_000 - row.CAwakeningItem), (given.GetInt("H2"), given.GetInt("H3"), given.GetInt("H4")));
        Assert.Equal(row.AwakeningEHeroID,
            (await game.AskAsync("HERO_AWAKENING", "Hero.AWAKENING", new() { { "H1", hero } })).GetObject("H1").GetInts("H1")[0]);
    }

    [Fact]
    public async Task A_hero_awakens_calls_for_others_and_begins_again()
    {
        var (game, hero) = await JoinAsync("Mirco");
        await using var _ = game;
        await test.ChangeAsync("Mirco", player =>
        {
            player.Heroes[0].SetLevel(player.Buildings[CityHall - 1] = 51);
            player.Give(NormalItem, Plan, 10);
            // Gives the hero men to lead, which the comparison of soldiers at the end depends on.
            player.Muster(test.Server.World);
        });
        var row = Tables.GetHeroData(Starter)!;
        await game.AskAsync("HERO_AWAKENINGCOUNT", "Hero.AWAKENING_COUNT", new() { { "H1", hero }, { "H2", 1 }, { "H3", 0 }, { "H4", 0 } });
        // One gift is not enough: the hero awakens only when all three have been given in full.
        Assert.Equal("UI_ASCENSION_NOTAVAILABLE2", await game.BeRefusedAsync("Hero.AWAKENING", new() { { "H1", hero } }));
        var given = await game.AskAsync("HERO_AWAKENINGCOUNT", "Hero.AWAKENING_COUNT",
            new() { { "H1", hero }, { "H2", 9999 }, { "H3", 9999 }, { "H4", 9999 } });
        // The server takes what is needed and not the 9999 offered. The single gift from before
        // counts too, so with a need of 50 this call takes 49 and the stock is down by 50 in all.
        Assert.Equal((100_000 - row.AAwakeningItem, 100_000 - row.BAwakeningItem, 100_000 - row.CAwakeningItem),
            (given.GetInt("H2"), given.GetInt("H3"), given.GetInt("H4")));
        var awake = (await game.AskAsync("HERO_AWAKENING", "Hero.AWAKENING", new() { { "H1", hero } })).GetObject("H1").GetInts("H1");
        // Awakening changes the kind but keeps the level, here 51.
        Assert.Equal((row.AwakeningEHeroID, 0, 51), (awake[0], awake[11], awake[14]));

        var price = Tables.GetAscensionSpendData(row.Grade, 1)!;
        var others = await game.AskAsync("HERO_CHANGE_SOLDIER", "Hero.CHANGESOLDIER", new() { { "H1", hero } });
        Assert.NotNull(Tables.GetSolderData(others.GetInt("H2")));
        // The insignia come out of the stock that already paid for the gifts, so the sum starts
        // from the last answer and not from 100_000.
        Assert.Equal((10 - price.ExpressPlan, given.GetInt("H2") - price.Insignia), (others.GetInt("H3"), others.GetInt("H4")));

        var again = (await game.AskAsync("HERO_REBIRTH", "Hero.REBIRTH", new() { { "H1", hero } })).GetObject("H1").GetInts("H1");
        // The hero starts again at level 1 without experience, while his soldiers' title rises
        // five above the one in the table row from before the awakening.
        Assert.Equal((1, 5, 1, 0, row.ESoldierTitleID + 5), (again[4], again[9], again[14], again[15], again[17]));
        Assert.True(again[16] < awake[16], "soldiers whom the hero cannot lead any more stay");
    }
}
