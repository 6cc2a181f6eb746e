/*
 * Checks the stores that keep what the server has told about a player, from trade and quests to
 * mail, chat and tutorials. Each test starts a small game, feeds a store through its update
 * methods as replies would, and reads the result back through its getters. Some stores also depend
 * on the player's id, name or guild and plan notifications, so those tests set up the player
 * first. The shared xUnit collection keeps classes that use the running game's single instances
 * from running at the same time.
 */
namespace Tamberlow.Game.Tests.Data;

[Collection(RunningGame.Name)]
public sealed class FeatureStoreTests
{
    /// <summary>
    /// Quests 1 to 3 form a chain through BeforeQuestID, while quest 4 is of another type and
    /// belongs to no chain. The armies are 10, 11 and 12, all in city 4 and with three free attacks
    /// each.
    /// </summary>
    readonly UserDataManager _user = SmallGame.Start(
        SmallGame.Table("etrade.csv", new VoGdTrade { idx = 2, TraderCount = 2, SendTraderCount = 2 }),
        SmallGame.Table("eadsreward.csv", new VoGdRewardAd { idx = 2, DailyMax = 3 }),
        SmallGame.Table("cChatTimeLimit.csv", new VoGdTimeLimit { idx = 1, chatRange = 10, chatCount = 2 }),
        SmallGame.Table("equest.csv",
            new VoGdQuest { idx = 1, TargetCount = 10 },
            new VoGdQuest { idx = 2, TargetCount = 20, BeforeQuestID = 1 },
            new VoGdQuest { idx = 3, TargetCount = 30, BeforeQuestID = 2 },
            new VoGdQuest { idx = 4, EQuestTypeID = 2 }),
        SmallGame.Table("ebattlearmy.csv",
            [.. Enumerable.Range(10, 3).Select(id => new VoGdBattleArmy { idx = id, EBattleCityID = 4, MaxBattleCount = 3 })]),
        SmallGame.Table("esummereventcity.csv", new VoGdSummerEventCity { idx = 1 }, new VoGdSummerEventCity { idx = 2 }));

    /// <summary>
    /// The second and third rows differ just in the dealer sent, which turns state 2 into 1. They
    /// would come out alike if telling the same level again wiped the dealers.
    /// </summary>
    [Theory]
    [InlineData(1, true, 0, -1)]
    [InlineData(2, true, 2, 1)]
    [InlineData(2, false, 2, 2)]
    [InlineData(2, false, 0, 0)]
    public void The_trading_post_shows_what_can_be_done(int sendCount, bool sent, int received, int state)
    {
        _user.Trade.UpgradeBuildingLevel(2);
        _user.Trade.UpdateSendCount(sendCount);
        if (sent)
            _user.Trade.AddSendDealer(new VoUdTradeDealer { OwnerTradeStateID = 1 });
        for (var id = 0; id < received; id++)
            _user.Trade.AddReceiveDealer(new VoUdTradeDealer { OwnerTradeStateID = id });

        // As at the beginning of an upgrade, when the level is told again.
        _user.Trade.UpgradeBuildingLevel(2);

        Assert.Equal(state, (int)_user.Trade.GetTradeState());
    }

    /// <summary>
    /// DailyMax is 3, so two watched leave one more and three leave none. An advertisement nobody
    /// has counted yet is available, and so is 9, which has no row and therefore no limit.
    /// </summary>
    [Theory]
    [InlineData(2, null, true)]
    [InlineData(2, 2, true)]
    [InlineData(2, 3, false)]
    [InlineData(9, 1000, true)]
    public void Advertisements_are_offered_up_to_the_days_limit(int id, int? watched, bool available)
    {
        if (watched is { } count)
            _user.AdCount.SetAdCount(id, count);
        Assert.Equal(available, _user.AdCount.IsAvailable(id));
    }

    /// <summary>
    /// The start belongs to the season and the end does not: with an offset of 0 the season runs at
    /// its start and is over at its end. The clock stands at SmallGame.Today, so the offsets in
    /// milliseconds are exact.
    /// </summary>
    [Theory]
    [InlineData(-10, 10, true)]
    [InlineData(0, 10, true)]
    [InlineData(-10, 0, false)]
    [InlineData(5, 10, false)]
    public void A_season_runs_from_its_start_to_just_before_its_end(int start, int end, bool runs)
    {
        var now = SmallGame.Today.ToUnixTimeMilliseconds();
        // The first season lies far in the past and must be passed over to find number 5.
        _user.BattlePassSeason.SetSeasonInfo([new() { startTime = 1, endTime = 2 }, new() { seasonID = 5, startTime = now + start, endTime = now + end }]);
        Assert.Equal(runs ? 5 : null, _user.BattlePassSeason.GetCurrentSeason()?.seasonID);
    }

    /// <summary>
    /// A report on quest 3 alone fills quests 1 and 2 up to their TargetCount and marks them
    /// claimed. Status 2 goes to the last claimed quest of the chain: quest 3 if it is reported
    /// with 2, otherwise quest 2, and the earlier ones show 1.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 1)]
    [InlineData(1, 1, 2)]
    public void Whoever_has_come_to_a_quest_has_done_those_before(int reported, int first, int second)
    {
        // Before any report the first quest of the chain is open and the others wait. Quest 4 is
        // missing because the server has not named it.
        Assert.Equal([1, 0, 0], _user.Quest.GetCombinedQuestList().Select(quest => quest.progressStatus));

        _user.Quest.UpdateNormalQuestProgress([new() { Quest = 3, Progress = 7, Status = reported }]);
        // Quest 99 has no row. The report must neither fail nor add anything to the list.
        _user.Quest.UpdateNormalQuest(99, 1, 1);

        Assert.Equal([(10, first, true), (20, second, true), (7, reported, reported == 2)],
            _user.Quest.GetCombinedQuestList().Select(quest => (quest.count, quest.progressStatus, quest.isClaimed)));
    }

    [Fact]
    public void Daily_quests_are_those_that_the_server_reports()
    {
        _user.Quest.UpdateNormalQuest(4, 5, 1);
        // Sets the count from 5 back to 0 but keeps the quest in the list, unlike ResetDailyQuest
        // below, which takes it out and leaves the chain of three.
        _user.Quest.ResetDailyData();
        Assert.Equal([(4, 0)], _user.Quest.GetDailyQuestList().Select(quest => (quest.eobj.idx, quest.count)));
        _user.Quest.ResetDailyQuest();
        Assert.Equal(3, _user.Quest.GetCombinedQuestList().Count);
    }

    /// <summary>
    /// A last army of 0 means that the first one alone is asked for, so 10 suffices although 11 and
    /// 12 stand. With both at 0 nothing has to be beaten, and the answer is 1.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 0, 1 }, 10, 12, 0)]
    [InlineData(new[] { 1, 1, 1 }, 10, 12, 1)]
    [InlineData(new[] { 1, 0, 0 }, 10, 0, 1)]
    [InlineData(new[] { 0, 0, 0 }, 0, 0, 1)]
    public void A_row_of_armies_is_beaten_when_all_are(int[] clear, int first, int last, int expected)
    {
        _user.BattleInfo.AddBattleInfoList(4, [.. clear.Select((value, i) => new VoUdBattleInfo(10 + i, value == 1))]);
        Assert.Equal(expected, _user.BattleInfo.GetBattleNpcClear(first, last));
    }

    [Fact]
    public void An_army_is_beaten_first_once()
    {
        // An army that no list has named counts as not beaten.
        Assert.False(_user.BattleInfo.GetBattleClear(11));
        _user.BattleInfo.AddBattleInfoList(4, [new(11, false)]);
        // The result tells whether the army had been beaten before this call, so the first victory
        // gives false and the second gives true.
        Assert.False(_user.BattleInfo.UpdateBattleClear(11, 1));
        Assert.True(_user.BattleInfo.UpdateBattleClear(11, 1));
        Assert.True(_user.BattleInfo.GetBattleClear(11));
    }

    [Fact]
    public void Attacks_beyond_the_free_ones_are_counted_as_forced()
    {
        // There is no count for army 10 yet, and the update does not begin one: the getter still
        // answers -1.
        _user.BattleInfo.UpdateArmyAttackCount(10);
        Assert.Equal(-1, _user.BattleInfo.GetArmyAttackCount(10));
        _user.BattleInfo.SetArmyAttackCount(10, 2);
        // This attack raises the count from 2 to the MaxBattleCount of 3. The next one leaves it
        // there and goes to the forced count.
        _user.BattleInfo.UpdateArmyAttackCount(10);
        _user.BattleInfo.UpdateArmyAttackCount(10);
        Assert.Equal((3, 1), (_user.BattleInfo.GetArmyAttackCount(10), _user.BattleInfo.GetArmyForceCount(10)));
    }

    [Fact]
    public void A_battle_log_line_is_read_by_its_places()
    {
        var log = new VoBattLog();
        // The fields are split at the bars and taken in order. The attacker's number may carry a
        // decimal part, so 1234.0 must read as 1234.
        log.SetData("7|1234.0|5678|1|2|99");
        Assert.Equal((7, 1234, 5678, 1, 2, 99), (log.No, log.AttackPNo, log.DefPNo, log.Result, log.WinCount, log.Seed));
    }

    /// <summary>
    /// Positions count from 1 while ListHero counts from 0, and both 0 and -1 are empty slots: hero
    /// 7 at index 1 stands on position 2. Moving it to position 5 fills index 4 and leaves -1
    /// behind. The preset fetched once shows the later changes, so the store changes that same
    /// object.
    /// </summary>
    [Fact]
    public void A_moved_hero_leaves_its_slot()
    {
        _user.BattleFormation.AddBattlePreset(new VoUdBattlePreset { OwnerBattlePresetID = 1, ListHero = [0, 7, 0, 9, -1, 0, 0, 0, 3] });
        var preset = _user.BattleFormation.GetBattlePreset(1)!;
        Assert.Equal([2, 4, 9], preset.GetOwnerPositions());

        _user.BattleFormation.SetOwnerHeroID(1, 7, 5);
        Assert.Equal([0, -1, 0, 9, 7, 0, 0, 0, 3], preset.ListHero);
        _user.BattleFormation.ReleaseOwnerHero(9);
        Assert.Equal([7, 3], preset.GetOwnerHeros());
    }

    [Fact]
    public void A_farm_is_held_until_it_ripens_or_another_takes_it()
    {
        var pending = GameNotificationsManager.Instance.PendingNotifications;
        // The name becomes part of the notification's id, so it must be known before the farms are
        // set.
        _user.Player.UpdateNickName("Orsin");
        _user.Player.UpdateOwnerPlayerID(1);
        _user.ResourceProduct.SetOwnFarmList(new NetArray(
        [
            new() { { "F1", 10.0 }, { "F2", 5 }, { "F3", 1 }, { "F4", 60 } },
            new() { { "F1", 11.0 }, { "F2", 6 }, { "F3", 1 }, { "F4", 0 } },
        ]));
        // F4 is the time left. The second farm has none, so a notification is planned for the
        // first alone, named after its F2, 5.
        Assert.Equal(GameNotificationsManager.IdOf("Orsin_Local_Farm_5"), Assert.Single(pending).Id);

        _user.ResourceProduct.AddFarm(new VoUdFarm { OwnerFarmID = 10, OwnerPlayerID = 1, EResourceProductID = 5, PageIndex = 1 });
        // The same product on the same page now has another owner. This replaces farm 10 in the
        // list, ends the player's hold on it and withdraws the notification, which the list
        // fetched at the start shows at once.
        _user.ResourceProduct.AddFarm(new VoUdFarm { OwnerFarmID = 12, OwnerPlayerID = 2, EResourceProductID = 5, PageIndex = 1, GuildMarkLevel = 3 });

        Assert.Empty(pending);
        Assert.Empty(_user.ResourceProduct.GetOwnFarmList());
        var farm = Assert.Single(_user.ResourceProduct.GetFarmList());
        Assert.Equal((12, 3), (farm.OwnerFarmID, farm.GuildMarkLevel));
    }

    /// <summary>
    /// The player holds mines 1 and 2, and the page shows the first few of them as still the
    /// player's. With 0 the mines the page does not show are dropped, so one shown leaves one. With
    /// 8 both stay, though the page is empty.
    /// </summary>
    [Theory]
    [InlineData(0, 8, 2)]
    [InlineData(0, 0, 0)]
    [InlineData(1, 0, 1)]
    [InlineData(2, 0, 2)]
    public void A_loaded_page_corrects_the_players_holdings(int shown, int city, int left)
    {
        _user.Player.UpdateOwnerPlayerID(1);
        for (var id = 1; id <= 2; id++)
            _user.ResourceProduct.AddOwnMineList(new VoUdMine { OwnerMineID = id, EResourceProductID = id, PageIndex = 1, RemainTime = 60 });
        for (var id = 1; id <= shown; id++)
            _user.ResourceProduct.AddMine(new VoUdMine { OwnerMineID = id, OwnerPlayerID = 1, EResourceProductID = id, PageIndex = 1 });

        _user.ResourceProduct.UpdateMineStatus(city);

        Assert.Equal(left, _user.ResourceProduct.GetOwnMineList().Count);
        // Emptying the list must also withdraw the notifications of mines still held.
        _user.ResourceProduct.InitOwnMineList();
        Assert.Empty(GameNotificationsManager.Instance.PendingNotifications);
    }

    [Fact]
    public void The_players_guild_leads_the_list()
    {
        _user.Player.UpdateOwnerGuildID(2);
        var own = new VoUdGuild { OwnerGuildID = 2, GuildName = "Lamp" };
        _user.Guild.AddGuild(new VoUdGuild { OwnerGuildID = 1 }, -1);
        // With -1 the player's own guild is kept without entering the list, which holds guild 1
        // alone. Adding it again with 0 puts it at the head.
        _user.Guild.AddGuild(own, -1);
        Assert.Single(_user.Guild.GetGuildList());
        _user.Guild.AddGuild(own, 0);
        Assert.Equal([2, 1], _user.Guild.GetGuildList().Select(guild => guild.OwnerGuildID));

        _user.Guild.UpdateGuildResearchLevel(1, 7, 500);
        _user.Guild.UpdateGuildResearchLevel(12, 7, 500);
        // The store changes the guild object it was given, so the new level can be read from own.
        // The fund is still 0 after both calls.
        Assert.Equal((7, 0), (own.Level, _user.Guild.GetFund()));

        _user.Guild.GuildRelease(1);
        Assert.Equal((-1, ""), (_user.Player.GetOwnerGuildID(), _user.Player.GetGuildName()));
        _user.Guild.LeaveGuild(99);
        Assert.Null(_user.Guild.GetPlayerGuild());
    }

    /// <summary>
    /// Mails 1 and 3 have the same time and keep the order in which they came. Sending mail 3 again
    /// replaces its content without moving or doubling it. Mail 4 has a replay id other than -1, so
    /// it goes to the battle reports instead.
    /// </summary>
    [Fact]
    public void Mail_keeps_its_place_and_comes_newest_first()
    {
        foreach (var (id, time, replay) in new[] { (1, 5, -1), (2, 9, -1), (3, 5, -1), (4, 7, 0) })
            _user.Mail.AddReceiveMail(new VoUdMail { OwnerMailID = id, ReceiveTime = time, OwnerMailReplayID = replay }, false);
        _user.Mail.AddReceiveMail(new VoUdMail { OwnerMailID = 3, ReceiveTime = 5, OwnerMailReplayID = -1, Title = "new" }, true);

        Assert.Equal([2, 1, 3], _user.Mail.GetReceiveUserMailList().Select(mail => mail.OwnerMailID));
        Assert.Equal("new", _user.Mail.GetReceiveUserMailList()[2].Title);
        Assert.Equal(4, Assert.Single(_user.Mail.GetReceiveBattleReportMailList()).OwnerMailID);
    }

    [Fact]
    public void Before_the_first_colony_reply_there_is_nothing()
    {
        // Nothing is there to add to yet: the call must not fail, and its 5 is not kept for later.
        _user.Colony.AddPlayerBugle(5);
        Assert.Equal((0, 0), (_user.Colony.GetPlayerBugle(), _user.Colony.GetColonyPlayerCount(3)));

        _user.Colony.SetPlayerColony(new VoUdPlayerColony { OwnerPlayerColonyID = 1, Defence = 4, PlunderCount = [1, 2, 3, 4] });
        // Of the four counts just the last becomes 9, so neither 7 nor 8 may touch another entry
        // or run past the end.
        _user.Colony.SetPlayerPlunderInfo(7, 9, 60);
        _user.Colony.SetPlayerPlunderInfo(8, 9, 60);
        // The entry has the player's own colony id, so it updates that record. A Defence of -1
        // leaves the 4 in place while the city is taken over, and the plunder counts survive.
        _user.Colony.AddColonyPlayers(new VoUdPlayerColony { OwnerPlayerColonyID = 1, EColonyCityID = 5, Defence = -1 });

        var player = _user.Colony.GetPlayerColony()!;
        Assert.Equal([1, 2, 3, 9], player.PlunderCount);
        Assert.Equal((5, 4), (player.EColonyCityID, player.Defence));
    }

    /// <summary>
    /// Skills add up over the calls: 0 from the first and 2 from the second are both enabled.
    /// </summary>
    [Fact]
    public void An_event_user_keeps_the_skills_it_has()
    {
        Assert.Equal(-1, _user.SummerEvent.GetMoveTime());
        _user.SummerEvent.SetEventUser(2, 10, 20, 3, 1, 5, [0, 9], 30);
        _user.SummerEvent.SetEventUser(1, 10, 20, 3, 1, 5, [2], 30);
        // Just two cities have rows, so the third value finds no place and is dropped.
        _user.SummerEvent.SetEventCity([3, 1, 2]);

        Assert.Equal([0, 2], Enumerable.Range(0, 5).Where(_user.SummerEvent.GetEnableSkill));
        Assert.Equal((15, 1), (_user.SummerEvent.GetAttackBuff(), _user.SummerEvent.GetEventUser()!.GetCityid()));
        Assert.Equal([3, 1], _user.SummerEvent.GetEventCity().Select(city => city.ECountryTypeID));
    }

    /// <summary>
    /// The row for chat 1 allows two messages in a range of 10. Chat 2 has no row and is not
    /// limited.
    /// </summary>
    [Fact]
    public void A_chat_window_takes_so_many_messages()
    {
        _user._time.Clear();
        Assert.True(_user.CheckChatInterval(1));
        _user.ChatSent(1);
        _user.ChatSent(1);
        Assert.False(_user.CheckChatInterval(1));
        Assert.True(_user.CheckChatInterval(2));
        // Puts the start of the full window 11 back, just beyond the range. The check that finds
        // it over also sets the count to 0, so asking is not without effect.
        _user._time[1] = (2, Clock.Now - 11);
        Assert.True(_user.CheckChatInterval(1));
        Assert.Equal(0, _user._time[1].Count);
    }

    [Fact]
    public void Tutorials_are_remembered_here_and_on_the_server()
    {
        var user = SmallGame.Start(("VoTutorial.xml", """<Root><Tutorial id="15" saveId="2" relatedIds="4,x,,6"/><Tutorial id="16" saveId="3"/></Root>"""));
        user.LoadTutorialProgress();
        Assert.False(user.IsTutorialCleared(15));

        // The index is read as bits: 4 is bit 2, the saveId of tutorial 15, which brings the
        // related 4 and 6 along. Tutorial 16 would need bit 3. The x and the gap in relatedIds are
        // skipped.
        user.Player.UpdateTutorialIndex(4);
        user.LoadTutorialProgress();
        Assert.Equal([4, 6, 15], user.UserTutorial!.Order());

        // The stored text takes effect at the next load, so 3 is not cleared yet. Tutorial 1 has
        // no entry and does not turn up in the result.
        user.SetTutorialProgress(",3,x,5");
        user.SaveTutorialProgress(1);
        Assert.False(user.IsTutorialCleared(3));
        // With no bits from the server, 4, 6 and 15 must come from what was remembered here.
        user.Player.UpdateTutorialIndex(0);
        user.LoadTutorialProgress();
        Assert.Equal([3, 4, 5, 6, 15], user.UserTutorial!.Order());
    }
}
