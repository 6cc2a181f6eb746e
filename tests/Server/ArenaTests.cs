/*
 * Plays the arena through real connections to a test server: fights and replays, rivals, daily
 * limits, seasons, and gear that counts only there. A test joins players under names of its own,
 * sends requests as a game would, and checks the answers. What no message shows or can set up is
 * read or changed through test.ChangeAsync, and time moves only by the test's clock. All tests
 * share one server and its world, so a player left by one test is still there for the others.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class ArenaTests(TestServer test) : IClassFixture<TestServer>
{
    World World => test.Server.World;

    /// <summary>
    /// Gives a player what a fight needs: several heroes of different kinds at the wanted level, a
    /// line-up, and 10,000 gold from which later checks count down.
    /// </summary>
    Task<BareGame> JoinAsync(string name, int level = 20) => test.JoinAsync(name, player =>
    {
        player.Build(level);
        // Kinds the player already has are left out before four are taken, so nobody leads the
        // same kind twice and four are really added.
        foreach (var kind in Tables.GetHeroData().Where(hero => hero.Weight > 0).Select(hero => hero.idx)
            .Except(player.Heroes.Select(hero => hero.Kind)).Take(4))
            player.Recruit(kind);
        player.Heroes.ForEach(hero => hero.SetLevel(level));
        // The position in the list is the place in the formation, and 0 is an empty place.
        player.LineUp.Heroes = [.. player.Heroes.Select(hero => hero.Id), 0, 0, 0, 0];
        player[Point] = 10_000;
    });

    static Task<NetObject> InfoAsync(BareGame game) => game.AskAsync("COLOSSEUM_INFO", "Colosseum.INFO");

    static int[] Standing(NetObject info) => info.GetObject("C1").GetInts("C1");

    /// <summary>
    /// The body of a challenge to the first rival on the list, holding nothing but the rival's id.
    /// </summary>
    static NetObject FirstOf(NetObject info) => new() { { "C1", info.GetArray("C2").GetObject(0).GetDouble("C1") } };

    [Fact]
    public async Task A_fight_comes_out_in_the_game_as_on_the_server_and_can_be_watched_again()
    {
        await using var game = await JoinAsync("Aulus");
        // A rival who cannot be found brings two messages: a fresh list of five in place of the
        // fight, and the error as a message of its own.
        var info = await game.AskAsync("COLOSSEUM_INFO", "Colosseum.BATTLE", new() { { "C1", -5.0 } }); // somebody who has left the world
        Assert.Equal((5, "ERROR_PLAYER_GONE"), (info.GetArray("C2").Count, (await game.HearAsync("ERROR")).Body.GetText("Message")));
        var fight = await game.AskAsync("COLOSSEUM_BATTLE", "Colosseum.BATTLE", FirstOf(info));
        // Fights the battle again from the two armies and the number in C6 of the answer. The
        // result and the survivors of both sides must agree, so anything in Battle that depends on
        // more than these inputs breaks this check.
        var battle = new Battle(Tables, Side("C1", isEnemy: false), Side("C2", isEnemy: true), fight.GetInt("C6"));
        battle.Play();
        Assert.Equal((fight.GetInt("C3"), fight.GetInt("C4"), fight.GetInt("C5")), (battle.Code, battle.Attackers.Survivors, battle.Defenders.Survivors));
        // The odds come from the list shown before the fight, because the points of a victory are
        // reckoned from them. A defeat still brings 5.
        var odds = info.GetArray("C2").GetObject(0).GetInt("C5");
        Assert.Equal((1, battle.IsVictory ? Tables.ArenaConfig().GetPointsOfVictory(odds) : 5, 600),
            (fight.GetInt("C11"), fight.GetInt("C9"), fight.GetInt("C7")));
        await test.ChangeAsync("Aulus", player => Assert.Equal(1, player.Deeds[Deed.ArenaFights]));

        info = await InfoAsync(game);
        var line = info.GetArray("C3").GetObject(0);
        // The line in the list holds only the id of the replay. The replay itself must carry the
        // same number in R1 as the fight did in C6, or it would show another battle.
        var replay = await game.AskAsync("COLOSSEUM_REPLAY", "Colosseum.REPLAY", new() { { "C1", line.GetDouble("R1") } });
        Assert.Equal(("Aulus", fight.GetInt("C3"), fight.GetInt("C6")), (line.GetText("R3"), line.GetInt("R7"), replay.GetObject("C1").GetInt("R1")));

        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Colosseum.BATTLE", FirstOf(info))); // the heroes rest
        // Ending the rest costs one gold of the 10,000, and the next challenge then goes through.
        Assert.Equal(9_999, (await game.AskAsync("COLOSSEUM_INIT", "Colosseum.INITTIME")).GetInt("C1"));
        await game.AskAsync("COLOSSEUM_BATTLE", "Colosseum.BATTLE", FirstOf(info));

        BattleSide Side(string key, bool isEnemy) => BattleSide.Of(Tables, fight.GetObject(key).Read<ArmyState>().ToArmy(), isEnemy);
    }

    [Fact]
    public async Task Whoever_looks_in_again_meets_the_same_rivals_until_the_next_morning()
    {
        await using var game = await JoinAsync("Curio");
        await using var friend = await JoinAsync("Tertia"); // who challenges nobody at night
        var count = (await MeetAsync()).Length;
        // Puts a list on the server that it would hardly have drawn itself. If the next look
        // returns just this friend, the list was kept and not drawn anew.
        await test.ChangeAsync("Curio", player => player.Arena.Rivals = [friend.Player]);
        Assert.Equal([friend.Player], await MeetAsync());
        await test.PassAsync(TimeSpan.FromDays(1));
        Assert.Equal(count, (await MeetAsync()).Length);

        async Task<double[]> MeetAsync() => [.. (await InfoAsync(game)).GetArray("C2").Objects.Select(rival => rival.GetDouble("C1"))];
    }

    [Fact]
    public async Task Who_is_challenged_hears_it_at_once()
    {
        await using var game = await JoinAsync("Severa");
        await using var rival = await JoinAsync("Tullia");
        // Both look in before the challenge. Severa's own answer is thereby used up, and the
        // COLOSSEUM_INFO she hears later is the one sent because of Tullia.
        await InfoAsync(game);
        await InfoAsync(rival);
        await test.ChangeAsync("Tullia", player => player.Arena.Rivals = [game.Player]);
        await rival.AskAsync("COLOSSEUM_BATTLE", "Colosseum.BATTLE", new() { { "C1", game.Player } });
        Assert.Equal("Tullia", Assert.Single((await game.HearAsync("COLOSSEUM_INFO")).Body.GetArray("C3").Objects).GetText("R3"));
    }

    [Fact]
    public async Task Challenges_of_a_night_are_not_all_of_the_next_morning()
    {
        await using var game = await JoinAsync("Prisca");
        await InfoAsync(game);
        // Goes on in steps of 18 hours until one step has brought at least three challenges. The
        // count is set inside the change and covers only what is newer than the step, so older
        // fights do not end the loop.
        for (var fights = 0; fights < 3;)
        {
            await test.PassAsync(TimeSpan.FromHours(18));
            await test.ChangeAsync("Prisca",
                player => fights = player.Arena.Fights.Count(fight => fight.Time > World.Milliseconds - TimeSpan.FromHours(18).TotalMilliseconds));
        }
        await test.ChangeAsync("Prisca", player =>
        {
            var times = player.Arena.Fights.ConvertAll(fight => fight.Time);
            // Equal only if the list runs from newest to oldest and no two fights share a time,
            // because Distinct would shorten the expected side.
            Assert.Equal(times.OrderDescending().Distinct(), times);
        });
    }

    [Fact]
    public async Task Ten_fights_a_day_and_one_more_for_gold_leave_the_last_ten_to_be_watched()
    {
        await using var game = await JoinAsync("Drusus");
        var info = await InfoAsync(game);
        for (var fights = 0; fights < 11; fights++)
        {
            // The eleventh challenge of the day is refused until a further one is bought, which
            // raises the day's allowance to 11.
            if (fights == 10)
            {
                Assert.Equal(Refusal.General, await game.BeRefusedAsync("Colosseum.BATTLE", FirstOf(info)));
                Assert.Equal(11, (await game.AskAsync("COLOSSEUM_BUYCOUNT", "Colosseum.BUYCOUNT")).GetInt("C1"));
            }
            await game.AskAsync("COLOSSEUM_BATTLE", "Colosseum.BATTLE", FirstOf(info));
            // Lifts the rest after each fight, so that the refusal above can only come from the
            // daily limit.
            await test.ChangeAsync("Drusus", player => player.Arena.RestEnds = 0);
            info = await InfoAsync(game);
        }
        await test.ChangeAsync("Drusus", player =>
        {
            // Eleven have been fought, so the oldest has dropped off the list. Each of the ten
            // left must still lead to a stored replay.
            Assert.Equal(10, player.Arena.Fights.Count);
            Assert.All(player.Arena.Fights, fight => Assert.NotNull(World.Replays.Find(fight.Replay)));
        });
    }

    [Theory]
    [InlineData("Mild", 12)]
    [InlineData("Sound", 30)]
    [InlineData("Great", 55)]
    public async Task Everybody_finds_somebody_to_beat_and_somebody_to_fear_and_no_twins(string name, int level)
    {
        await using var game = await JoinAsync(name, level);
        await test.ChangeAsync(name, player =>
        {
            var army = player.GetArenaArmy(World);
            // Repeated because each call of Find may choose others, and every choice has to meet
            // the rules.
            for (var visit = 0; visit < 8; visit++)
            {
                var rivals = ArenaRivals.Find(World, player).Select(World.GetPlayer).ToArray();
                var odds = Array.ConvertAll(rivals, rival => ArenaRivals.Scout(World, army, rival));
                // Five remain only if all names and all leading heroes differ, since either
                // DistinctBy would take a twin away.
                Assert.Equal(5, rivals.DistinctBy(rival => rival.Name).DistinctBy(rival => ArenaRivals.Leader(rival).Kind).Count());
                // The list runs from the likeliest win to the hardest. The two ranges overlap from
                // 4 to 7, so a list of nearly equal rivals passes too.
                Assert.InRange(odds[0], 4, 10); // scouts who look twice may differ by one
                Assert.InRange(odds[^1], 0, 7);
            }
        });
    }

    [Fact]
    public async Task A_season_ends_in_the_morning_and_pays_by_letter_whoever_was_away()
    {
        await using var collector = await JoinAsync("Faustus");
        await using var sleeper = await JoinAsync("Gallus");
        foreach (var (game, name) in new[] { (collector, "Faustus"), (sleeper, "Gallus") })
        {
            // One fight each makes both of them take part in the season. Points and coins are set
            // only after the refusal, which needs the few points of a single fight.
            await game.AskAsync("COLOSSEUM_BATTLE", "Colosseum.BATTLE", FirstOf(await InfoAsync(game)));
            Assert.Equal(Refusal.General, await game.BeRefusedAsync("Colosseum.REQUITAL", new() { { "C1", 0 } })); // too few points
            await test.ChangeAsync(name, player => (player.Arena.Points, player[Coin]) = (5000, 0));
        }
        var prize = await collector.AskAsync("COLOSSEUM_REQUITAL", "Colosseum.REQUITAL", new() { { "C1", 3 } });
        var first = Tables.ArenaRequital()[0];
        // Either of the two may stand first, so the coins may be those of the first or the second
        // rank. Both are tripled by the chosen kind of prize, which is paid for in gold.
        Assert.InRange(prize.GetInt("C1"), Tables.ArenaRequital()[1].Coin * 3, first.Coin * 3); // both have as many points
        Assert.Equal(first.JewelryCount * 3, prize.Read<ArenaPrizeTaken>().Gems);
        Assert.Equal(10_000 - Tables.ArenaRequitalType()[3].NeedPoint, prize.GetInt("C6"));
        Assert.Equal(Refusal.General, await collector.BeRefusedAsync("Colosseum.REQUITAL", new() { { "C1", 0 } }));

        // The season ends while no server runs, so the new one has to notice it after the start.
        // The second that follows gives it time to act.
        await test.RestartAsync(() => test.Clock.Pass(TimeSpan.FromDays(2)));
        await test.PassAsync(TimeSpan.FromSeconds(1));
        await using var back = await test.JoinAsync("Gallus");
        // The 5,000 points have become 1,250 for the new season.
        Assert.Equal((1250, 0), (Standing(await InfoAsync(back))[0], Standing(await InfoAsync(back))[2]));
        await test.ChangeAsync("Gallus", player =>
        {
            // Exactly one letter in the whole world: Faustus took his prize himself and gets none.
            // Gallus is paid the plain first prize, without the factor of three that was bought
            // above.
            var letter = Assert.Single(World.Letters, letter => letter.Kind == LetterKind.ArenaPrize);
            Assert.Equal((player.Id, first.Coin), (letter.Owner, letter.Gifts[0].Amount));
            Assert.NotEmpty(player.Arena.Fights);
        });
        await test.PassAsync(TimeSpan.FromDays(1));
        await test.ChangeAsync("Gallus", _ => Assert.Single(World.Letters, letter => letter.Kind == LetterKind.ArenaPrize)); // only for whoever has fought
    }

    [Fact]
    public async Task Gear_line_up_and_talents_count_in_the_arena_alone()
    {
        const int Banner = 11, BannerOffer = 1, Soldiers = 50;
        await using var game = await JoinAsync("Hostus");
        await test.ChangeAsync("Hostus", player => player[ColPoint] = 100);
        // Reads the world on the server's own queue, not from the test's thread. The strength of
        // the army at home is kept to show later that arena gear leaves it alone.
        var (hero, other, home) = await test.Server.Queue.Do(() => World.FindPlayer("Hostus") is var player
            ? (player!.Heroes[0].Id, player.Heroes[1].Id, player.GetArmy(World).TotalHp) : default);
        // The balance of ColPoint runs through the whole test: 100 - 30 for the banner is 70,
        // opening a place leaves 50, and closing it again gives 20 back. The pattern with var only
        // names the answer and matches whatever comes, so default is not reached.
        Assert.Equal((70, 1), (await game.AskAsync("COLOSSEUM_BUY", "Colosseum.BUYITEM", new() { { "C1", BannerOffer } })) is var bought
            ? (bought.GetInt("C1"), bought.GetObject("C3").GetInt("I3")) : default);
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Colosseum.EQUIP", Gear(2))); // not open yet
        Assert.Equal(50, (await game.AskAsync("COLOSSEUM_OPENSLOT", "Colosseum.OEPNSLOT", Place(2))).GetInt("C3"));
        // Before anything is worn, the arena army has no more room for soldiers than at home. That
        // makes the 50 found later the banner's doing.
        await test.ChangeAsync("Hostus",
            player => Assert.Equal(0, player.GetArenaArmy(World).HeroDataList[0].MaxSolderCount - player.Heroes[0].MaxSoldiers(World, player)));
        Assert.Equal(0, (await game.AskAsync("COLOSSEUM_EQUIP", "Colosseum.EQUIP", Gear(2))).GetInt("C4"));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Colosseum.EQUIP", Gear(1))); // none left
        await test.ChangeAsync("Hostus", player =>
        {
            // The soldiers are there at once, without being trained, but only in the army for the
            // arena. The one at home keeps its strength.
            Assert.Equal(Soldiers, player.GetArenaArmy(World).HeroDataList[0].SolderCount - player.Heroes[0].MaxSoldiers(World, player));
            Assert.Equal(home, player.GetArmy(World).TotalHp);
        });
        Assert.Equal(1, (await game.AskAsync("COLOSSEUM_RELEASE", "Colosseum.RELEASE", Place(2))).GetInt("C4"));
        Assert.Equal(70, (await game.AskAsync("COLOSSEUM_INITSLOT", "Colosseum.INITSLOT", new() { { "C1", hero } })).GetInt("C2"));

        // Moves the second hero to place 5. The answer names the place he left, 2, which the
        // formation then shows as 0.
        var moved = await game.AskAsync("COLOSSEUM_ARRANGE", "Colosseum.ARRANGE", new() { { "C1", 1 }, { "C2", other }, { "C3", 5 } });
        Assert.Equal(2, moved.GetInt("C4"));
        var team = (await game.AskAsync("COLOSSEUM_FORMATION", "Colosseum.FORMATIONINFO")).GetArray("C1").GetObject(0);
        Assert.Equal((hero, 0, other, 1), (team.GetDouble("C2"), team.GetDouble("C3"), team.GetDouble("C6"), team.GetInt("C7")));

        // Three trials are free and the fourth costs 10 gold. No trial changes the hero until one
        // is kept.
        for (var trials = 0; trials < 4; trials++)
            Assert.Equal(trials < 3 ? 10_000 : 9_990, (await game.AskAsync("COLOSSEUM_RANDOM", "Colosseum.RANDOM", new() { { "C1", hero } })).GetInt("C1"));
        var kept = await game.AskAsync("COLOSSEUM_SETRANDOMSTAT", "Colosseum.SETRANDOMSTAT", new() { { "C1", hero } });
        await test.ChangeAsync("Hostus", player => Assert.Equal([kept.GetInt("C2"), kept.GetInt("C3"), kept.GetInt("C4")], player.Heroes[0].ArenaTalents));
        // Keeping uses the trial up, so a second attempt finds nothing to keep.
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Colosseum.SETRANDOMSTAT", new() { { "C1", hero } }));

        NetObject Place(int place) => new() { { "C1", hero }, { "C2", place } };
        NetObject Gear(int place) => new() { { "C1", hero }, { "C2", Banner }, { "C3", place } };
    }
}
