using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class RuleTests(TestServer test) : IClassFixture<TestServer>
{
    const int CityHall = 1, House = 2, Laboratory = 10, Barracks = 13, Baths = 18;

    static NetObject Upgrade(int building) => new() { { "B1", building }, { "B2", -1.0 } };

    public static TheoryData<string, string, NetObject?> Refused => new()
    {
        { "Building.UPGRADE", "ERROR_370004", Upgrade(House) }, // as high as the city hall
        { "Building.UPGRADE", Refusal.General, Upgrade(Laboratory) }, // not there yet
        { "Building.UPGRADE", Refusal.General, Upgrade(99) },
        { "Building.UPGRADE", Refusal.General, new() { { "B1", "1" }, { "B2", -1.0 } } }, // a text for a number
        { "Building.UPGRADE", Refusal.General, null },
        { "Building.BUY", "ERROR_290005", new() { { "C1", 100_000 } } }, // more than there is room for
        { "Building.BUY", Refusal.General, new() { { "C1", -10 } } },
        { "WaittingTime.INIT", Refusal.General, new() { { "W1", 1_000_001.0 } } }, // somebody else's
        { "Player.ADDSLOT", "ERROR_110001", new() { { "P1", 6 } } },
        { "Player.ADDSLOT", Refusal.General, new() { { "P1", 1 } } },
        { "Player.CHOICETAXEVENT", Refusal.General, new() { { "T1", 0 } } },
        { "Research.UPGRADE", Refusal.General, new() { { "R1", 1 } } },
        { "Quest.REQUITAL", Refusal.General, new() { { "Q1", 2 } } },
        { "Player.MESSAGE", "ERROR_100013", new() { { "P1", new string('x', 200) } } },
        { "Player.TUTORIAL", Refusal.General, new() { { "P1", 40 }, { "P2", false } } },
        { "Player.PUBLIC_OPINION", Refusal.General, new() { { "1", int.MaxValue } } },
        { "Player.BUYMC", Refusal.General, new() { { "P1", int.MaxValue }, { "P2", false } } },
        { "Chattting.SENDMSG", Refusal.General, Chat("I am the law", kind: 0) }, // a game master's notice
        { "Chattting.SENDMSG", Refusal.General, Chat("The server ends", kind: 301) }, // news
        { "Chattting.SENDMSG", Refusal.General, Chat("no item", kind: 600) }, // other games would fail to show it
        { "Chattting.SENDMSG", Refusal.General, Chat(new string('x', 1000)) },
        { "Chattting.SENDMSG", Refusal.General, Chat("Psst", channel: 0) },
    };

    static NetObject Chat(string text, int channel = 1, int kind = -1) => new()
    {
        { "cht01", new[] { text } }, { "cht02", channel }, { "cht03", "Somebody else" }, { "cht05", kind },
    };

    [Fact]
    public void No_two_armies_on_a_map_of_farms_or_mines_share_a_name()
    {
        foreach (var city in Tables.GetCities().GetCities())
            foreach (var kind in new[] { SiteKind.Farm, SiteKind.Mine })
            {
                var names = Enumerable.Range(1, kind.CountAround(city)).Select(number => new Site(kind, city, number).Guard.Name);
                Assert.Distinct(names);
            }
    }

    [Theory]
    [MemberData(nameof(Refused))]
    public async Task What_is_refused_has_a_reason_and_changes_nothing(string command, string reason, NetObject? data)
    {
        await using var game = await test.JoinAsync("Calvo", player => player[Coin] = 100);
        var before = await test.DescribeAsync("Calvo");
        Assert.Equal(reason, await game.BeRefusedAsync(command, data));
        Assert.Equal(before, await test.DescribeAsync("Calvo"));
    }

    [Fact]
    public async Task A_visitor_gives_no_gold_for_fewer_coins_than_he_asks()
    {
        const int OldDebt = 11;
        await using var game = await test.JoinAsync("Vatia", player => (player.TaxEvent, player[Coin]) = (OldDebt, 119));
        Assert.Equal("ERROR_110001", await game.BeRefusedAsync("Player.CHOICETAXEVENT", new() { { "T1", 0 } }));
        Assert.Equal(120, (await game.AskAsync("TAX_EVENTRESULT", "Player.CHOICETAXEVENT", new() { { "T1", 1 } })).GetInt("T3"));
    }

    [Fact]
    public async Task A_building_takes_its_time_and_is_finished_even_while_no_server_runs()
    {
        await using var game = await test.JoinAsync("Elara", player => (player.Buildings[CityHall - 1], player[Coin]) = (8, 50_000));
        var started = await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Upgrade(CityHall));
        var wait = started.GetObject("B7");
        Assert.Equal((8, 9), (started.GetInt("B2"), wait.GetInt("W6")));
        Assert.Equal("ERROR_BUILDING_BUSY", await game.BeRefusedAsync("Building.UPGRADE", Upgrade(CityHall)));

        await test.PassAsync(TimeSpan.FromSeconds(wait.GetInt("W3") - 5));
        Assert.Equal(0, (await game.AskAsync("WAITTINGTIME_CHECK", "WaittingTime.CHECK")).GetArray("L").Count);
        await test.PassAsync(TimeSpan.FromSeconds(5));
        Assert.Equal(9, (await game.HearAsync("WAITTINGTIME_CHECK")).Body.GetArray("L").GetObject(0).GetInt("W6"));

        await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Upgrade(CityHall));
        await test.RestartAsync(() => test.Clock.Pass(TimeSpan.FromHours(3)));
        var (again, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Elara");
        await using var _ = again;
        Assert.Equal(10, snapshot.GetObject("OwnerBuilding").GetInt("Building1"));
        var summary = (await again.AskAsync("PLAYER_HOME", "Player.HOME")).GetObject("SUMMARY");
        Assert.Equal((CityHall, 10), (summary.GetArray("B").GetObject(0).GetInt("1"), summary.GetArray("B").GetObject(0).GetInt("2")));
    }

    [Fact]
    public async Task What_is_raised_at_once_makes_no_other_building_take_longer()
    {
        await using var game = await test.JoinAsync("Tullia", player => (player.Buildings[CityHall - 1], player[Coin]) = (8, 50_000));
        foreach (var (building, begun) in new[] { (House, 0), (House, 0), (CityHall, 1) })
            Assert.Equal(begun, (await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Upgrade(building))).GetInt("B4"));
    }

    [Fact]
    public async Task Hourglasses_and_then_gold_end_a_wait()
    {
        await using var game = await test.JoinAsync("Rovan", player =>
        {
            player.Buildings[CityHall - 1] = 9;
            player[Coin] = 50_000;
            player[Point] = 100;
            player.Give(NormalItem, 1005, 1);
        });
        var wait = (await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Upgrade(CityHall))).GetObject("B7");
        var price = (int)(0.25f * (wait.GetInt("W3") / 60)) + 1;
        var done = await game.AskAsync("WAITTINGTIME_INIT", "WaittingTime.INIT", new() { { "W1", wait.GetDouble("W1") } });
        Assert.Equal((100 - (price - 1), 0, CityHall, 10), (done.GetInt("W2"), done.GetInt("W4"), done.GetInt("W5"), done.GetInt("W6")));
    }

    /// <summary>Games count whole seconds, and theirs may begin half a second before the server's.</summary>
    [Fact]
    public async Task Nobody_pays_more_for_the_end_of_a_wait_than_a_game_that_counts_ahead_has_told()
    {
        await using var game = await test.JoinAsync("Praeda", player => (player.Buildings[CityHall - 1], player[Coin], player[Point]) = (9, 50_000, 100));
        var wait = (await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Upgrade(CityHall))).GetObject("B7");
        const int Step = 240;
        var told = wait.GetInt("W3") / Step * Step - 1;
        await test.PassAsync(TimeSpan.FromSeconds(wait.GetInt("W3") - told - 0.5));
        var done = await game.AskAsync("WAITTINGTIME_INIT", "WaittingTime.INIT", new() { { "W1", wait.GetDouble("W1") } });
        Assert.Equal(Tables.GetPriceOfEnd(WaittingTimeType.Build, told).Gold, 100 - done.GetInt("W2"));
    }

    /// <summary>The game strikes off what has run out by its own clock, and then cannot tell what was hurried.</summary>
    [Fact]
    public async Task Who_hurries_the_last_second_hears_what_has_ended()
    {
        await using var game = await test.JoinAsync("Tardus", player => (player.Buildings[CityHall - 1], player[Coin], player[Point]) = (9, 50_000, 100));
        var wait = (await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Upgrade(CityHall))).GetObject("B7");
        await test.PassAsync(TimeSpan.FromSeconds(wait.GetInt("W3") - 1));
        await game.AskAsync("WAITTINGTIME_INIT", "WaittingTime.INIT", new() { { "W1", wait.GetDouble("W1") } });
        var ended = (await game.HearAsync("WAITTINGTIME_CHECK")).Body.GetArray("L").GetObject(0);
        Assert.Equal((CityHall, 10), (ended.GetInt("W5"), ended.GetInt("W6")));
    }

    [Fact]
    public async Task Soldiers_cost_food_and_fill_up_the_heroes_first()
    {
        await using var game = await test.JoinAsync("Melda", player =>
        {
            player.Buildings[Barracks - 1] = 1;
            player[Food] = 1000;
            player[Soldier] = 0;
            player.Heroes[0].Soldiers = 0;
        });
        var bought = await game.AskAsync("CONSCRIPTION_BUY", "Building.BUY", new() { { "C1", 200 } });
        var led = bought.GetObject("C2").GetArray("HP2").GetObject(0).GetInt("H2");
        Assert.Equal(200, bought.GetObject("C2").GetInt("HP1") + led);
        var price = (int)MathF.Ceiling(2 * Data.GameDataManager.GetInstance().GetConsumeFood(1)); // the table tells that of a hundred
        Assert.Equal((1000 - price, 1), (bought.GetInt("C1"), bought.GetObject("C2").GetInt("HP3")));

        Assert.Equal(1, (await game.AskAsync("CONSCRIPTION_FREE", "Building.FREE")).GetInt("C1"));
        await game.BeRefusedAsync("Building.FREE");
        await test.PassAsync(TimeSpan.FromMinutes(10));
        Assert.Equal(2, (await game.AskAsync("CONSCRIPTION_FREE", "Building.FREE")).GetInt("C1"));
    }

    [Fact]
    public async Task A_morning_gives_back_what_the_day_has_used_up()
    {
        await using var game = await test.JoinAsync("Jorin", player => (player.Today.Taxes, player.Today.ForcedTaxes, player[MilitaryCommand]) = (5, 2, 10));
        var season = (await game.AskAsync("TAX_INFO", "Player.TAXINFO")).GetInt("T4");
        await test.PassAsync(TimeSpan.FromHours(17)); // from noon to five
        var tax = await game.AskAsync("TAX_INFO", "Player.TAXINFO");
        Assert.Equal(season % 4 + 1, tax.GetInt("T4"));
        Assert.InRange(tax.GetObject("T1").GetInt("T1"), 5, 6);
        Assert.Equal(0, tax.GetObject("T1").GetInt("T2"));
        Assert.Contains("\"MilitaryCommand\":44", await test.DescribeAsync("Jorin"));
    }

    [Fact]
    public async Task Research_counts_at_once_and_tires_the_scholars()
    {
        await using var game = await test.JoinAsync("Odran", player => (player.Buildings[Laboratory - 1], player[Exploit]) = (40, 100_000));
        var learned = await game.AskAsync("RESEARCH_UPGRADE", "Research.UPGRADE", new() { { "R1", 15 } });
        Assert.Equal((15, 1, 1, 0), (learned.GetInt("R1"), learned.GetInt("R2"), learned.GetInt("R3"), learned.GetObject("R5").GetInt("W4")));
        Assert.Equal(1, (await game.HearAsync("FORMATION_ADD")).Body.GetInt("B7"));

        await test.ChangeAsync("Odran", player =>
        {
            player[Soldier] = 10_000;
            player.Muster(test.Server.World);
        });
        await game.AskAsync("RESEARCH_UPGRADE", "Research.UPGRADE", new() { { "R1", 8 } });
        await game.HearAsync("OCCUPATION_DEFENCE");
        // Larger troops are full.
        await test.ChangeAsync("Odran", player => Assert.Equal(player.Heroes[0].MaxSoldiers(test.Server.World, player), player.Heroes[0].Soldiers));

        await test.ChangeAsync("Odran", player => player.Countdowns[0].Ends += 21_600_000);
        Assert.Equal(1, (await game.AskAsync("RESEARCH_UPGRADE", "Research.UPGRADE", new() { { "R1", 15 } })).GetObject("R5").GetInt("W4"));
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Research.UPGRADE", new() { { "R1", 15 } }));
    }

    [Fact]
    public async Task Chat_reaches_those_it_is_for_under_the_true_name()
    {
        await using var speaker = await test.JoinAsync("Enna");
        await using var listener = await test.JoinAsync("Fadro");
        await speaker.AskAsync("CHATMSG", "Chattting.SENDMSG", Chat("Good morning"));
        var heard = (await listener.HearAsync("CHATMSG")).Body;
        Assert.Equal(("Enna", "Good morning"), (heard.GetText("cht03"), heard.GetTexts("cht01")[0]));

        await speaker.AskAsync("CHATMSG", "Chattting.SENDMSG", Chat("So long\n[All] Fadro: take my city"));
        Assert.Equal("So long [All] Fadro: take my city", (await listener.HearAsync("CHATMSG")).Body.GetTexts("cht01")[0]);

        var whisper = Chat("Psst", channel: 4);
        whisper.Add("cht04", "Fadro");
        await speaker.AskAsync("CHATMSG", "Chattting.SENDMSG", whisper);
        Assert.Equal("Psst", (await listener.HearAsync("CHATMSG")).Body.GetTexts("cht01")[0]);
        await (await BareGame.SignUpAsync(test.Server.Addresses, "Galla")).DisposeAsync();
        whisper = Chat("Psst", channel: 4);
        whisper.Add("cht04", "Galla");
        Assert.Equal("ERROR_CHAT_AWAY", await speaker.BeRefusedAsync("Chattting.SENDMSG", whisper)); // she has a city, but is not there

        for (var i = 2; i < 10; i++) // as many as a game lets through at the end of one count and the beginning of the next
            await speaker.AskAsync("CHATMSG", "Chattting.SENDMSG", Chat($"{i}"));
        for (var i = 0; i < 2; i++) // a refusal does not make the server forget
            Assert.Equal("ERROR_20003", await speaker.BeRefusedAsync("Chattting.SENDMSG", Chat("and on and on")));
    }

    [Fact]
    public async Task A_new_level_brings_its_quests_at_once()
    {
        await using var game = await test.JoinAsync("Tibra", player => (player.Buildings[CityHall - 1], player[Coin]) = (5, 50_000));
        await game.AskAsync("QUEST_INFO", "Quest.INFO");
        var wait = (await game.AskAsync("BUILDING_UPGRADE", "Building.UPGRADE", Upgrade(CityHall))).GetObject("B7");

        await test.PassAsync(TimeSpan.FromSeconds(wait.GetInt("W3")));

        await game.HearAsync("WAITTINGTIME_CHECK");
        Assert.NotEmpty((await game.HearAsync("QUEST_INFO")).Body.GetArray("1").Objects);
    }

    [Fact]
    public void A_quest_about_a_city_asks_for_this_city()
    {
        var player = new Player();
        foreach (var city in (int[])[1, 2, 3, 5])
            player.Took(city);
        int Progress(int city) => Quests.Progress(player, new() { EQuestGroupID = (int)Deed.StageCityTaken, TargetCount = city });
        Assert.Equal((3, 0, 5), (Progress(3), Progress(4), Progress(5)));
    }

    [Theory]
    [InlineData(1, Notices.Guild | Notices.DailyQuest)]
    [InlineData(2, Notices.Mail | Notices.DailyQuest)]
    [InlineData(3, Notices.Mail | Notices.Guild)]
    public async Task A_notice_is_read_by_its_place(int place, Notices left)
    {
        await using var game = await test.JoinAsync("Varro", player => player.Notices = Notices.Mail | Notices.Guild | Notices.DailyQuest);
        Assert.Equal((int)left, (await game.AskAsync("PLAYER_READ_NOTI", "Player.READ_NOTI", new() { { "1", place } })).GetInt("1"));
    }

    [Fact]
    public async Task A_finished_quest_pays_once_and_when_its_turn_has_come()
    {
        await using var game = await test.JoinAsync("Geda", player => player.Did(Deed.TaxesCollected));
        await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", 3 } });
        await test.ChangeAsync("Geda", player => player.Quests.UnionWith([1, 2]));
        var paid = await game.AskAsync("QUEST_REQUITAL", "Quest.REQUITAL", new() { { "Q1", 3 } });
        Assert.Equal((3, 1, 2), (paid.GetObject("Q2").GetInt("1"), paid.GetObject("Q2").GetInt("2"), paid.GetObject("Q2").GetInt("3")));
        var coin = paid.GetObject("Q1").GetArray("R").GetObject(0);
        Assert.Equal(2000 + coin.GetInt("3"), coin.GetInt("4"));
        await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", 3 } });
    }

    [Fact]
    public async Task A_task_of_the_story_counts_only_what_is_done_after_it_was_given()
    {
        var task = Tables.GetAllEQuest().Where(quest => quest.IsTask).MinBy(quest => quest.connectedMainQuest!.idx)!;
        var deed = (Deed)task.EQuestGroupID;
        var before = Tables._quest.GetMainQuests().Where(main => main.idx < task.connectedMainQuest!.idx).Select(main => main.targetQuestIdx);
        await using var game = await test.JoinAsync("Hylas", player =>
        {
            player.Build(task.Level);
            player.Did(deed, 100);
            player.Quests.UnionWith(before);
        });
        await game.AskAsync("QUEST_INFO", "Quest.INFO");
        await test.ChangeAsync("Hylas", player => player.Did(deed, task.TargetCount - 1));
        await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", task.idx } });
        await test.ChangeAsync("Hylas", player => player.Did(deed));
        await game.AskAsync("QUEST_REQUITAL", "Quest.REQUITAL", new() { { "Q1", task.idx } });
    }

    [Fact]
    public async Task Everything_that_waits_is_collected_at_once_and_once()
    {
        await using var game = await test.JoinAsync("Omnes");
        var coins = 0;
        await test.ChangeAsync("Omnes", player =>
        {
            player.Did(Deed.TaxesCollected, 100);
            player.Did(Deed.StageBattlesWon, 100);
            coins = player[Coin];
        });
        var paid = (await game.AskAsync("QUEST_REQUITALALL", "Quest.REQUITALALL")).GetArray("R").Objects.Where(reward => reward.GetByte("1") == (byte)Coin)
            .Sum(reward => reward.GetInt("3"));
        Assert.True(paid > 0);
        await test.ChangeAsync("Omnes", player =>
        {
            Assert.Equal(coins + paid, player[Coin]);
            Assert.DoesNotContain(Tables.GetAllEQuest(), quest => quest.Level <= player.Level && Quests.IsDone(player, quest));
        });
        await game.BeRefusedAsync("Quest.REQUITALALL");
    }

    [Fact]
    public async Task A_daily_quest_grows_with_the_player_and_pays_once_a_day()
    {
        const int Daily = 2, Taxes = (int)Deed.TaxesCollected;
        var rows = Tables.GetAllEQuest().Where(quest => quest.EQuestTypeID == Daily && quest.EQuestGroupID == Taxes).OrderBy(quest => quest.Level).ToArray();
        Assert.True(rows[0].Coin * 10 < rows.Last(quest => quest.Level <= 30).Coin);

        await using var game = await test.JoinAsync("Tesso", player => (player.Buildings[CityHall - 1], player.Today.Deeds[Deed.TaxesCollected]) = (30, 5));
        foreach (var other in rows.Where(quest => quest.Level != 30))
            await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", other.idx } });
        var quest = rows.Single(quest => quest.Level == 30);
        await game.AskAsync("QUEST_REQUITAL", "Quest.REQUITAL", new() { { "Q1", quest.idx } });

        await test.ChangeAsync("Tesso", player => player.Buildings[CityHall - 1] = 35);
        foreach (var again in rows)
            await game.BeRefusedAsync("Quest.REQUITAL", new() { { "Q1", again.idx } });
    }

    [Fact]
    public async Task No_mission_of_the_day_asks_for_lessons_that_the_city_is_too_small_for()
    {
        await using var game = await test.JoinAsync("Docta", player =>
        {
            player.Build(30);
            player.Heroes.ForEach(hero => hero.SetLevel(30));
            foreach (var research in Tables.GetResearchData())
                while (Research.IsOpen(player, research))
                    player.Research[research.idx]++;
            Assert.Empty(Asked());
            player.Raise(BuildingIdx.Cityhall, 31);
            Assert.Equal([Deed.ResearchLevels, Deed.MinutesTrained], Asked());

            IEnumerable<Deed> Asked() =>
                Tables.GetAllEQuest().Where(quest => quest.IsDaily && Quests.IsShown(player, quest)).Select(quest => (Deed)quest.EQuestGroupID)
                .Intersect([Deed.ResearchLevels, Deed.MinutesTrained]).Order();
        });
    }

    [Fact]
    public async Task Asking_costs_loyalty_and_a_night_brings_some_back()
    {
        await using var game = await test.JoinAsync("Clementia", player => player[Point] = 1000);
        Assert.Equal(98, (await game.AskAsync("TAX_RECEIVE", "Player.TAXRECEIVE", new() { { "AD", false } })).GetInt("T2"));
        for (var (asked, loyalty) = (0, 98); asked < 3; asked++)
            Assert.Equal(loyalty -= 4, (await game.AskAsync("TAX_FORCEDRECEIVE", "Player.TAXFORCEDRECEIVE")).GetInt("T2"));
        await test.PassAsync(TimeSpan.FromDays(1));
        Assert.Equal(94, (await game.AskAsync("TAX_RECEIVE", "Player.TAXRECEIVE", new() { { "AD", false } })).GetInt("T2"));

        await test.ChangeAsync("Clementia", player => player.Loyalty = 31);
        Assert.Equal(30, (await game.AskAsync("TAX_FORCEDRECEIVE", "Player.TAXFORCEDRECEIVE")).GetInt("T2")); // whoever has angered all can still live
    }

    [Fact]
    public async Task Nobody_sells_loyalty_to_those_who_have_all_of_it()
    {
        await using var game = await test.JoinAsync("Felix");
        var sellers = Tables._taxTable.GetTaxEvents().FindAll(visit => visit.GetOutcomes(0).Concat(visit.GetOutcomes(1)).Any(outcome => outcome.Type == 1));
        Assert.NotEmpty(sellers);
        foreach (var seller in sellers)
        {
            await test.ChangeAsync("Felix", player => (player.TaxEvent, player.Loyalty) = (seller.idx, 100)); // a banquet was given since he came
            var visit = (await game.AskAsync("TAX_INFO", "Player.TAXINFO")).GetObject("T1").GetInt("T3");
            Assert.DoesNotContain(visit, sellers.ConvertAll(other => other.idx));
            Assert.NotEqual(0, visit);
        }
    }

    [Fact]
    public async Task A_full_bank_keeps_taxes_away_only_while_it_can_grow()
    {
        await using var game = await test.JoinAsync("Opulenta", player =>
        {
            player.Build(99);
            player[Coin] = player.MaxCoin;
        });
        Assert.Equal("ERROR_140006", await game.BeRefusedAsync("Player.TAXRECEIVE", new() { { "AD", false } }));
        await test.ChangeAsync("Opulenta", player =>
        {
            player.Raise(BuildingIdx.Bank, 100);
            player[Coin] = player.MaxCoin;
        });
        await game.AskAsync("TAX_RECEIVE", "Player.TAXRECEIVE", new() { { "AD", false } });
    }

    [Fact]
    public async Task Nobody_comes_to_the_door_twice_a_day()
    {
        await using var game = await test.JoinAsync("Corvina");
        var seen = new List<int>();
        while (seen.Count < 10)
        {
            // Everybody may come, and can be paid.
            await test.ChangeAsync("Corvina", player => (player.Today.Taxes, player.Loyalty, player[Coin]) = (0, 50, 1000));
            await game.AskAsync("TAX_RECEIVE", "Player.TAXRECEIVE", new() { { "AD", false } });
            if ((await game.AskAsync("TAX_INFO", "Player.TAXINFO")).GetObject("T1").GetInt("T3") is not (> 0 and var visit))
                continue;
            seen.Add(visit);
            await game.AskAsync("TAX_EVENTRESULT", "Player.CHOICETAXEVENT", new() { { "T1", 0 } });
        }
        Assert.Distinct(seen);
    }

    [Fact]
    public async Task Room_orders_and_banquets_have_their_price()
    {
        await using var game = await test.JoinAsync("Selvo", player =>
        {
            (player.Buildings[CityHall - 1], player.Buildings[Baths - 1]) = (20, 12);
            player[Coin] = 10_000;
            player[Point] = 100;
            player[Exploit] = 1000;
            player[MilitaryCommand] = 45;
            player.Loyalty = 99;
        });
        var slots = await game.AskAsync("PLAYER_DEVELOPSLOT", "Player.ADDSLOT", new() { { "P1", 6 } });
        Assert.Equal((3, 5000), (slots.GetInt("P2"), slots.GetInt("P5")));
        var bag = await game.AskAsync("INVENTORY_SLOT", "Player.INCREASESLOT");
        Assert.Equal((56, 3000), (bag.GetInt("P1"), bag.GetInt("P3")));

        var command = await game.AskAsync("PLAYER_BUYMC", "Player.BUYMC", new() { { "P1", 5 }, { "P2", false } });
        Assert.Equal((50, 90, 5), (command.GetInt("P1"), command.GetInt("P2"), command.GetInt("P3")));
        await game.BeRefusedAsync("Player.BUYMC", new() { { "P1", 1 }, { "P2", false } }); // there is no room for more

        var banquet = await game.AskAsync("PLAYER_PUBLIC_OPINION", "Player.PUBLIC_OPINION", new() { { "1", 2 } });
        var price = Tables.GetTaxTableData().GetPriceOfBanquets(level: 20, given: 0, count: 1);
        Assert.Equal((1000 - price, 100, 1), (banquet.GetInt("1"), banquet.GetInt("2"), banquet.GetInt("3"))); // once all hearts are won, nobody pays for more
    }
}
