/*
 * Plays the part of game clients against a running test server and checks what becomes of their
 * letters. A player joins through the TestServer and sends mail commands, and ReadAsync then
 * fetches a page of a mailbox, whose letters are judged by their MS fields. Letters from the
 * server's side are put straight into the world by WriteAsync or Letters.Report, inside a change
 * of the world. The tests of the class share one server, so different tests use different player
 * names, and the letters, gifts and clock of that world outlast the test that touched them.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class LetterTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// The first three are the mailbox numbers that listing and deleting expect in M2. Sandals is
    /// the number of an item of the kind PartsItem.
    /// </summary>
    const int Clerk = 0, Players = 1, Reports = 2, Sandals = 1012;

    /// <summary>
    /// Builds the request of Mail.SEND. With toGuild set, the name in M1 need not belong to a
    /// player.
    /// </summary>
    static NetObject Letter(string to, string title, string text, bool toGuild = false) =>
        new() { { "M1", to }, { "M2", title }, { "M3", text }, { "M4", toGuild } };

    /// <summary>
    /// Naming no letter turns M2 on, which asks for whatever can be taken from all letters. With
    /// letters named, only those are asked for.
    /// </summary>
    static NetObject Collect(params double[] letters) => new() { { "M1", letters }, { "M2", letters.Length == 0 } };

    /// <summary>
    /// Pages count from 0, and the newest letter comes first. The M1 of the request is the page,
    /// while the M1 of the answer is the list of letters.
    /// </summary>
    static async Task<NetObject[]> ReadAsync(BareGame game, int box, int page = 0) =>
        [.. (await game.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", page }, { "M2", box } })).GetArray("M1").Objects];

    /// <summary>
    /// Writes a letter from the server itself, on its queue and inside World.Change, and hands back
    /// the letter's number. That number is what the client sees as MS1, a double on the wire. The
    /// player must have joined before, since FindPlayer has to find him.
    /// </summary>
    Task<double> WriteAsync(string name, params Gift[] gifts) => test.Server.Queue.Do(() =>
    {
        var id = 0.0;
        test.Server.World.Change(() => id = Letters.Write(test.Server.World, test.Server.World.FindPlayer(name)!, LetterKind.WelcomeBack, [], [.. gifts]).Id);
        return id;
    });

    [Fact]
    public async Task Two_players_write_to_each_other()
    {
        await using var one = await test.JoinAsync("Livia");
        await using var other = await test.JoinAsync("Dorvin");
        // The receiver is found although the name comes in small letters with spaces around it,
        // and the copy shows the name as he bears it. The text loses its outer spaces as well.
        var own = (await one.AskAsync("MAIL_SEND", "Mail.SEND", Letter(" dorvin ", "Spears", " Can you spare some? "))).GetObject("M1");
        Assert.Equal(("Livia", "Dorvin", "Can you spare some?"), (own.GetText("MS2"), own.GetText("MS3"), own.GetText("MS5")));
        // Only the lowest bit is looked at, so other notices may arrive in the same number.
        Assert.Equal(1, (await other.HearAsync("PLAYER_NOTI_INFO")).Body.GetInt("NOTI") & 1);

        var letter = Assert.Single(await ReadAsync(other, Players));
        Assert.Equal(("Livia", "Spears", 0), (letter.GetText("MS2"), letter.GetText("MS4"), letter.GetInt("MS10")));
        // Listing a letter leaves MS10 at 0; it takes Mail.READ to make it 1.
        await other.AskAsync("MAIL_READ", "Mail.READ", new() { { "M1", letter.GetDouble("MS1") } });
        Assert.Equal(1, (await ReadAsync(other, Players))[0].GetInt("MS10"));
        await one.BeRefusedAsync("Mail.DELETE", new() { { "M1", letter.GetDouble("MS1") }, { "M2", Players } }); // not hers
        await other.AskAsync("MAIL_DELETE", "Mail.DELETE", new() { { "M1", letter.GetDouble("MS1") }, { "M2", Players } });
        Assert.Empty(await ReadAsync(other, Players));
        Assert.Equal(1, (await one.AskAsync("MAIL_SENDLIST", "Mail.SENDLIST", new() { { "M1", 0 } })).GetInt("M2")); // her copy is her own
    }

    [Fact]
    public async Task Whoever_rises_quickly_finds_one_letter_about_all_that_he_has_not_read()
    {
        await using var game = await test.JoinAsync("Celer");
        // The texts of such a letter are the level reached and the first level it tells of.
        // Unread, it grows from "5 2" to "8 2" and stays a single letter. Once it is read, the
        // rise to 9 gets a letter of its own, with one number because it tells of one level.
        await RiseAsync(5);
        Assert.Equal(["5 2"], await NewsAsync());
        await RiseAsync(8);
        Assert.Equal(["8 2"], await NewsAsync());
        var read = (await ReadAsync(game, Clerk)).First(letter => letter.GetInt("MS6") == (int)LetterKind.NewBuildings);
        await game.AskAsync("MAIL_READ", "Mail.READ", new() { { "M1", read.GetDouble("MS1") } });
        await RiseAsync(9);
        Assert.Equal(["9", "8 2"], await NewsAsync());

        // Sets the level directly in the world and then sends an ordinary command, so that the
        // server has dealt with the player once more before the letters are read. Building numbers
        // start at 1 and the array at 0, hence the minus one.
        async Task RiseAsync(int level)
        {
            await test.ChangeAsync("Celer", player => player.Buildings[(int)BuildingIdx.Cityhall - 1] = level);
            await game.AskAsync("PLAYER_SERVERTIME", "Player.SERVERTIME", new());
        }

        // The box of the clerk can hold other kinds too, so only news of buildings is kept. Each
        // letter becomes its texts joined by a space.
        async Task<string[]> NewsAsync() =>
            [.. (await ReadAsync(game, Clerk)).Where(letter => letter.GetInt("MS6") == (int)LetterKind.NewBuildings)
                .Select(letter => string.Join(' ', letter.GetTexts("MS7")))];
    }

    [Fact]
    public async Task Nobody_is_buried_in_letters()
    {
        await using var one = await test.JoinAsync("Scribonia");
        await using var other = await test.JoinAsync("Taciturna");
        // Twenty letters without an answer go through and the next is refused. After an answer and
        // ten minutes, the very letter that was refused is accepted.
        for (var i = 0; i < 20; i++)
            await one.AskAsync("MAIL_SEND", "Mail.SEND", Letter("Taciturna", $"Letter {i}", "Are you there?"));
        Assert.Equal("UI_MAIL_SEND_TIPS10", await one.BeRefusedAsync("Mail.SEND", Letter("Taciturna", "One more", "Please?")));
        await other.AskAsync("MAIL_SEND", "Mail.SEND", Letter("Scribonia", "Yes", "I was asleep."));
        await test.PassAsync(TimeSpan.FromMinutes(10));
        await one.AskAsync("MAIL_SEND", "Mail.SEND", Letter("Taciturna", "One more", "Please?"));
    }

    [Fact]
    public async Task Those_whom_the_computer_plays_do_not_answer_and_the_clerk_says_so()
    {
        await using var game = await test.JoinAsync("Vadra");
        // Takes any computer player of the world, and fails at once if there is none.
        await game.AskAsync("MAIL_SEND", "Mail.SEND", Letter(test.Server.World.Players.First(player => player.IsComputer).Name, "Olives", "Yours or mine?"));
        // Exactly one letter must come from the clerk, of the kind LetterRead, and none may appear
        // among the letters of players.
        Assert.Equal((int)LetterKind.LetterRead, Assert.Single(await ReadAsync(game, Clerk)).GetInt("MS6"));
        Assert.Empty(await ReadAsync(game, Players));
    }

    /// <summary>
    /// Ervan is the one who writes, so the second row is a letter to himself. The third and fourth
    /// rows are addressed to him too and still complain about the title, which shows that the title
    /// is checked before the receiver. A title of one space counts as none, and the long one has 48
    /// characters. The last row writes to a guild while he belongs to none.
    /// </summary>
    [Theory]
    [InlineData("Nobody Here", "Hello", "Who are you?", false, "UI_MAIL_SEND_TIPS9")]
    [InlineData("Ervan", "Hello", "It is me.", false, "UI_MAIL_SEND_TIPS7")]
    [InlineData("Ervan", " ", "No title", false, "UI_MAIL_SEND_TIPS3")]
    [InlineData("Ervan", "A title that is longer than forty letters can be", "Text", false, "UI_MAIL_SEND_TIPS8")]
    [InlineData("", "Hello", "Is anybody here?", true, "ERROR_20013")]
    public async Task A_letter_that_cannot_be_sent_says_why(string to, string title, string text, bool toGuild, string reason)
    {
        await using var game = await test.JoinAsync("Ervan");
        Assert.Equal(reason, await game.BeRefusedAsync("Mail.SEND", Letter(to, title, text, toGuild)));
        // M2 counts the letters sent. It must stay 0, as a refused letter may not leave a copy
        // with its writer.
        Assert.Equal(0, (await game.AskAsync("MAIL_SENDLIST", "Mail.SENDLIST", new() { { "M1", 0 } })).GetInt("M2"));
    }

    [Fact]
    public async Task A_gift_is_there_once_whatever_happens_to_the_line_and_the_server()
    {
        // Starting from no coins lets the sum at the end show whether a gift was paid twice.
        await using var game = await test.JoinAsync("Talvo", player => player[Coin] = 0);
        var letter = await WriteAsync("Talvo", new Gift(Coin, 0, 70), new Gift(Point_Purchased, 0, 5));
        // A letter whose gifts are still inside cannot be thrown away. The test only asks that
        // some reason is given.
        Assert.NotEqual("", await game.BeRefusedAsync("Mail.DELETE", new() { { "M1", letter }, { "M2", Clerk } }));

        // SendAsync does not wait for an answer. The loop asks on the server's queue until the
        // letter is marked as taken, and only then is the line cut, so the gift has been paid but
        // the player has not been told.
        await game.SendAsync("Mail.REWARD", Collect(letter));
        while (!await test.Server.Queue.Do(() => test.Server.World.Letters.Find(letter)!.IsTaken))
            await Task.Delay(10);
        await game.DisposeAsync(); // nobody reads the answer
        await using var again = await test.JoinAsync("Talvo");
        // MS13 is 1 once the gifts are out. The player who comes back sees that, and a second try
        // is refused.
        Assert.Equal(1, (await ReadAsync(again, Clerk))[0].GetByte("MS13"));
        Assert.NotEqual("", await again.BeRefusedAsync("Mail.REWARD", Collect(letter)));

        // This letter is written but not opened before the restart, so it must survive in what the
        // server has stored. The old connection is of no use afterwards, and the player joins
        // again.
        var next = await WriteAsync("Talvo", new Gift(Coin, 0, 30));
        await test.RestartAsync();
        await using var later = await test.JoinAsync("Talvo");
        var taken = await later.AskAsync("MAIL_REWARD", "Mail.REWARD", Collect(next, next)); // twice in one breath
        // Field "4" is what the player owns afterwards: 70 from before the restart and 30 now make
        // 100. Naming the letter twice must give one entry and not 130 coins.
        Assert.Equal(100, Assert.Single(taken.GetArray("R").Objects).GetInt("4"));
        // Asking for everything when nothing is left is answered with an empty list and is no
        // refusal.
        Assert.Equal(0, (await later.AskAsync("MAIL_REWARD", "Mail.REWARD", Collect())).GetArray("R").Count);
    }

    [Fact]
    public async Task A_full_bag_takes_nothing_out_of_a_letter_and_sends_what_comes_by_letter()
    {
        await using var game = await test.JoinAsync("Vorro", player =>
        {
            player[Coin] = 0;
            // Leaves exactly one free place. The first pair of sandals fills it, so the second
            // pair has to go into a letter, which is found again below as KeptThings.
            player.InventorySize = player.BagCount + 1;
            player.Give(PartsItem, Sandals, 1);
            Assert.True(player.GiveItem(PartsItem, Sandals).IsInLetter);
        });
        var both = await WriteAsync("Vorro", new Gift(Coin, 0, 10), new Gift(PartsItem, Sandals, 1));
        await WriteAsync("Vorro", new Gift(Coin, 0, 5));
        // The coins would fit but the sandals do not, so the letter gives neither and stays
        // untaken. Field "1" says that something had to stay behind.
        var refused = await game.AskAsync("MAIL_REWARD", "Mail.REWARD", Collect(both));
        Assert.Equal((true, 0), (refused.GetBool("1"), refused.GetArray("R").Count));
        Assert.Equal(0, (await ReadAsync(game, Clerk)).Single(letter => letter.GetDouble("MS1") == both).GetByte("MS13"));

        var fitting = await game.AskAsync("MAIL_REWARD", "Mail.REWARD", Collect());
        // Asking for everything skips the letters that do not fit and takes the one with 5 coins.
        // A total of 5 also proves that the 10 coins of the other letter were not paid on the
        // side.
        Assert.Equal((true, 5), (fitting.GetBool("1"), Assert.Single(fitting.GetArray("R").Objects).GetInt("4")));
        var kept = Assert.Single(await ReadAsync(game, Clerk), letter => letter.GetInt("MS6") == (int)LetterKind.KeptThings);
        Assert.Equal(Sandals, kept.GetInt("MI1"));

        await test.ChangeAsync("Vorro", player => player.InventorySize += 2);
        // Two more places are enough for everything left: 10 coins and sandals from the first
        // letter, and the sandals that were kept, which makes three entries.
        Assert.Equal(3, (await game.AskAsync("MAIL_REWARD", "Mail.REWARD", Collect())).GetArray("R").Count);
    }

    /// <summary>
    /// Fights a battle between two players as they stand now and records it with both armies, the
    /// seed and the outcome. It reads the world, so the callers run it inside a change on the
    /// server. The seed matters because the same armies and seed must give the same battle when it
    /// is watched.
    /// </summary>
    BattleOfLetter Fought(Player attacker, Player defender, int seed)
    {
        var attackers = attacker.GetArmy(test.Server.World);
        var defenders = defender.GetArmy(test.Server.World);
        var battle = Duel.Play(attackers, defenders, seed);
        return new()
        {
            Attackers = ArmyState.Of(attackers), Defenders = ArmyState.Of(defenders), Result = battle.Code, AttackersLeft = battle.Attackers.Survivors,
            DefendersLeft = battle.Defenders.Survivors, Seed = seed, Attacker = attacker.Id, Defender = defender.Id,
        };
    }

    /// <summary>An update may have changed what soldiers are worth since it was fought.</summary>
    [Fact]
    public async Task Whoever_watches_an_old_battle_sees_the_same_side_win()
    {
        await using var game = await test.JoinAsync("Silvanus");
        // Lucilla joins only so that she exists in the world. Her player stays when the connection
        // is closed.
        await (await test.JoinAsync("Lucilla")).DisposeAsync();
        var old = 0;
        var today = 0;
        await test.ChangeAsync("Silvanus", player =>
        {
            var world = test.Server.World;
            // A hundred seeds give a spread of outcomes. The battle with the lowest code is then
            // stored under the highest one, so its record contradicts what its own seed yields
            // today, just as if the rules had changed in between.
            var battles = Enumerable.Range(0, 100).Select(seed => Fought(player, world.FindPlayer("Lucilla")!, seed)).ToList();
            (old, today) = (battles.Max(battle => battle.Result), battles.Min(battle => battle.Result));
            Letters.Report(world, player, LetterKind.AttackWon, ["Silvanus", "Lucilla", "1,2,0"],
                world.Add(Replay.Of(world.Replays.NextId, battles.Find(battle => battle.Result == today)! with { Result = old })));
        });
        // Codes on both sides of 6 are needed, otherwise the stored result would not contradict
        // the battle.
        Assert.True(old >= 6 && today < 6);
        var letter = Assert.Single(await ReadAsync(game, Reports));
        var seen = (await game.AskAsync("MAIL_REPLAY", "Mail.REPLAY", new() { { "M1", letter.GetDouble("MS8") } })).Read<BattleOfLetter>();
        // Fights again from what the client receives, as the client would. The code must match the
        // stored result and the survivors must match this fight, so the armies and seed sent have
        // to lead to the old outcome.
        var battle = Duel.Play(seen.Attackers.ToArmy(), seen.Defenders.ToArmy(), seen.Seed);
        Assert.Equal((old, old, battle.Attackers.Survivors, battle.Defenders.Survivors), (seen.Result, battle.Code, seen.AttackersLeft, seen.DefendersLeft));
    }

    [Fact]
    public async Task A_battle_can_be_watched_as_long_as_a_letter_tells_of_it()
    {
        await using var winner = await test.JoinAsync("Sabra");
        await using var loser = await test.JoinAsync("Perrin");
        await using var stranger = await test.JoinAsync("Odran");
        // Both reports point to one and the same replay, which is what lets the test delete them
        // one after the other.
        await test.Server.Queue.Do(() => test.Server.World.Change(() =>
        {
            var world = test.Server.World;
            var battle = world.Add(Replay.Of(1, Fought(world.FindPlayer("Sabra")!, world.FindPlayer("Perrin")!, seed: 42)));
            Letters.Report(world, world.FindPlayer("Sabra")!, LetterKind.AttackWon, ["Sabra", "Perrin", "1,2,0"], battle);
            Letters.Report(world, world.FindPlayer("Perrin")!, LetterKind.DefenceLost, ["Sabra", "Perrin", "1,2,0"], battle);
        }));
        var told = Assert.Single(await ReadAsync(winner, Reports));
        var heard = Assert.Single(await ReadAsync(loser, Reports));
        // MS8 is the number of the replay. It is taken from the letter before that letter is
        // deleted.
        var battle = new NetObject { { "M1", told.GetDouble("MS8") } };
        await winner.AskAsync("MAIL_DELETE", "Mail.DELETE", new() { { "M1", told.GetDouble("MS1") }, { "M2", Reports } });
        // The replay still exists for the loser, but the winner no longer has a letter about it
        // and the stranger never had one. The letter is what gives the right to watch.
        await winner.BeRefusedAsync("Mail.REPLAY", battle);
        await stranger.BeRefusedAsync("Mail.REPLAY", battle);
        Assert.Equal(42, (await loser.AskAsync("MAIL_REPLAY", "Mail.REPLAY", battle)).GetInt("M6"));
        // With the last letter that tells of it, the replay itself goes.
        await loser.AskAsync("MAIL_DELETE", "Mail.DELETE", new() { { "M1", heard.GetDouble("MS1") }, { "M2", Reports } });
        Assert.Equal(0, test.Server.World.Replays.Count);
    }

    [Fact]
    public async Task Letters_come_in_pages_and_end_after_a_month_but_what_was_bought_stays()
    {
        await using var game = await test.JoinAsync("Selvo");
        // Fills one page exactly with letters that hold nothing, so the two that follow push two
        // letters on to the second page.
        for (var i = 0; i < MailRules.PageSize; i++)
            await WriteAsync("Selvo");
        foreach (var kind in (LetterKind[])[LetterKind.Purchase, LetterKind.PassRewards])
            await test.ChangeAsync("Selvo", player => Letters.Write(test.Server.World, player, kind, ["a"], new Gift(Coin, 0, 1)));
        Assert.Equal((MailRules.PageSize, 2), ((await ReadAsync(game, Clerk)).Length, (await ReadAsync(game, Clerk, 1)).Length));
        await test.PassAsync(TimeSpan.FromDays(31));
        // Of the whole box only the two paid kinds are left after 31 days, and the later one is
        // listed first.
        Assert.Equal([(int)LetterKind.PassRewards, (int)LetterKind.Purchase], (await ReadAsync(game, Clerk)).Select(letter => letter.GetInt("MS6")));
    }

    [Fact]
    public async Task A_letter_to_the_guild_reaches_every_member_and_comes_back_once()
    {
        await using var writer = await test.JoinAsync("Nerio");
        await using var member = await test.JoinAsync("Olvia");
        await using var stranger = await test.JoinAsync("Orsin");
        // Any guild will do. Membership is set directly in the world, and Orsin is left out to
        // show that outsiders receive nothing.
        var guild = test.Server.World.Guilds.First().Id;
        foreach (var name in new[] { "Nerio", "Olvia" })
            await test.ChangeAsync(name, player => player.Guild = guild);
        // The writer gets a copy of its own kind in the answer, while the other member finds the
        // letter among those of players. The writer's own box stays empty, so he does not receive
        // his letter a second time.
        var copy = (await writer.AskAsync("MAIL_SEND", "Mail.SEND", Letter("Everybody", "Roof", "We have one.", toGuild: true))).GetObject("M1");
        Assert.Equal((int)LetterKind.GuildCopy, copy.GetInt("MS6"));
        Assert.Equal((int)LetterKind.ToGuild, Assert.Single(await ReadAsync(member, Players)).GetInt("MS6"));
        Assert.Empty(await ReadAsync(writer, Players));
        Assert.Empty(await ReadAsync(stranger, Players));
    }

    [Fact]
    public async Task A_merchant_pays_as_often_as_the_day_allows()
    {
        const int Merchant = 4, Wheel = 7;
        await using var game = await test.JoinAsync("Zaffa");
        var offer = Tables.RewardAd.GetRewardData(Merchant)!;
        // The limit comes from the table, so the test follows it when the table changes. Field "2"
        // counts the payments of the day, and the one after DailyMax is refused.
        for (var heard = 1; heard <= offer.DailyMax; heard++)
            Assert.Equal(heard, (await game.AskAsync("PLAYER_REWARD_AD", "Player.REWARD_AD", new() { { "1", Merchant } })).GetInt("2"));
        await game.BeRefusedAsync("Player.REWARD_AD", new() { { "1", Merchant } });
        await game.BeRefusedAsync("Player.REWARD_AD", new() { { "1", Wheel } }); // pays elsewhere
    }
}
