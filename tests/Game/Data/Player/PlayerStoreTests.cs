/*
 * Checks the player's own store and the building store that works with it: points, resources,
 * passes, bit masks, protection and building levels. Each test starts a small game, calls the
 * update methods as a server reply would, and compares getters, announced events or planned
 * notifications. Event dispatchers are single instances that outlive a test, so handlers are
 * removed before the results are compared. The shared xUnit collection keeps the classes that use
 * the running game from running side by side.
 */
namespace Tamberlow.Game.Tests.Data;

[Collection(RunningGame.Name)]
public sealed class PlayerStoreTests
{
    /// <summary>
    /// Buildings 10 and 11 become available at level 5, the other 23 at 99, which no test reaches.
    /// A pass of type 2 carries the higher limits.
    /// </summary>
    readonly UserDataManager _user = SmallGame.Start(
        SmallGame.Table("evip.csv",
            new VoGdVIP { PassType = 1, BuildingProgressCount = 1 },
            new VoGdVIP { PassType = 2, BuildingProgressCount = 1, MaxBuyMilitaryCommand = 5, MaxP2EPoint = 900 }),
        SmallGame.Table("playerconfig.csv", new VoGdPlayerConfig { DevelopBuildingCount = 1 }),
        SmallGame.Table("espendtable.csv",
            new VoGdSpendTable { AddDevelopBuildingCount = 100 }, new VoGdSpendTable { AddDevelopBuildingCount = 0 }),
        SeasonPass((1, 1), (2, 1), (1, 2), (2, 2), (1, 3), (2, 3), (2, 40)),
        SmallGame.Table("ebuilding.csv", [.. Enumerable.Range(1, 25).Select(id => new VoGdBuilding { Idx = id, ProductLevel = id is 10 or 11 ? 5 : 99 })]),
        SmallGame.Table("esavelimit.csv", new VoGdSaveLimit { Level = 2, MaxCoin = 2000 }, new VoGdSaveLimit { Level = 3, MaxCoin = 3000 }));

    DaoUdPlayer Player => _user.Player;

    /// <summary>A pass's steps with all columns that must be there.</summary>
    static (string, string) SeasonPass(params (int Pass, int Step)[] steps)
    {
        // Five rewards of three columns make fifteen, the number of zeros that each row repeats
        // below. Change both together.
        var rewards = Enumerable.Range(1, 5).SelectMany(n => new[] { $"RewardType{n}", $"RewardID{n}", $"RewardNum{n}" });
        var head = "idx,SeasonID,IsBonus,PassType,RewardStep,Point," + string.Join(',', rewards);
        // The season is 7 for each row, and a step needs a hundred points for each number: step 3
        // needs 300. The method must be static because a field initializer calls it.
        return ("eseasonpassreward.csv",
            string.Join('\n', steps.Select(s => $"0,7,0,{s.Pass},{s.Step},{s.Step}00" + string.Concat(Enumerable.Repeat(",0", 15))).Prepend(head)));
    }

    /// <summary>
    /// Spending 10 with 5 free points uses those first and takes the other 5 from the 95 bought,
    /// leaving 90. A rise counts as given: from 90 to 100 the free points grow by 10 and the bought
    /// stay at 83.
    /// </summary>
    [Theory]
    [InlineData(100, 20, 90, 10, 80)]
    [InlineData(100, 5, 90, 0, 90)]
    [InlineData(90, 7, 100, 17, 83)]
    public void Points_that_were_given_are_spent_first(int points, int free, int left, int freeLeft, int boughtLeft)
    {
        // Comes first because UpdatePoint itself moves the other two amounts, which are then set
        // to the wanted start.
        Player.UpdatePoint(points);
        Player.UpdateFreePoint(free);
        Player.BoughtPoint = points - free;

        Player.UpdatePoint(left);

        Assert.Equal((left, freeLeft, boughtLeft), (Player.GetPoint(), Player.GetFreePoint(), Player.BoughtPoint));
    }

    /// <summary>
    /// Coins are told as a difference, +50 and then -20, and the repeated 50 is silent. Command is
    /// told even though it stays at 0.
    /// </summary>
    [Fact]
    public void Resources_are_announced_when_they_change_and_command_always()
    {
        var told = new List<int>();
        NetworkEventDispatcher.GetInstance().UpdateCoinUpdateEvent.Add(told.Add);
        NetworkEventDispatcher.GetInstance().UpdateCommendEvent.Add(told.Add);

        Player.UpdateCoin(50);
        Player.UpdateCoin(50);
        Player.AddCoin(-20);
        Player.UpdateMilitaryCommand(0);

        NetworkEventDispatcher.GetInstance().UpdateCoinUpdateEvent.Remove(told.Add);
        NetworkEventDispatcher.GetInstance().UpdateCommendEvent.Remove(told.Add);
        Assert.Equal([50, -20, 0], told);
    }

    /// <summary>
    /// Two slots ask the first row's price of 100. At three the second row's 0 means not for sale
    /// and is told as -1, as is 9, which lies past the table. A pass brings a slot of its own, so
    /// three slots with it cost what two do without.
    /// </summary>
    [Theory]
    [InlineData(2, false, 100)]
    [InlineData(3, false, -1)]
    [InlineData(9, false, -1)]
    [InlineData(3, true, 100)]
    public void A_building_slot_grows_dearer_until_it_cannot_be_bought(int slots, bool pass, int price)
    {
        Player.korvantPass = pass;
        Player.UpdateMaxDevelopBuildingCount(slots);
        Assert.Equal(price, Player.GetAddBuildingCountPointPrice());
    }

    /// <summary>
    /// Without a pass there is no upper limit for the P2E points. With one, its
    /// MaxBuyMilitaryCommand of 5 is added to the 20, and its MaxP2EPoint of 900 applies.
    /// </summary>
    [Fact]
    public void Passes_raise_the_limits()
    {
        Player.MaxMilitaryCommand = 20;
        Assert.Equal((20, int.MaxValue, 0), (Player.GetMaxMilitaryCommand(), Player.GetP2EMaxLimit(), Player.GetEVIPID()));
        Player.korvantPass = true;
        Assert.Equal((25, 900, 1), (Player.GetMaxMilitaryCommand(), Player.GetP2EMaxLimit(), Player.GetEVIPID()));
    }

    /// <summary>
    /// 250 points have passed the steps at 100 and 200, so 3 is next. 400 is beyond the free
    /// track's last step and gives 4, although pass 2, which is asked for, still has a step 40.
    /// </summary>
    [Theory]
    [InlineData(50, 1)]
    [InlineData(250, 3)]
    [InlineData(400, 4)]
    public void The_next_step_of_the_season_pass_follows_the_free_track(int points, int expected)
    {
        Player.CurrentSeasonIdx = 7;
        Player.CurrentPassPoint = points;
        Assert.Equal(expected, Player.GetCurrentBattlePassRewardIndex(2));
    }

    /// <summary>
    /// Anyone still within the regular steps is sent to 31, even though the table has no such row.
    /// After 31 the next row of the pass is 40, and after that there is none, told as -1.
    /// </summary>
    [Theory]
    [InlineData(2, 12, 31)]
    [InlineData(2, 31, 40)]
    [InlineData(2, 40, -1)]
    public void Bonus_steps_follow_the_regular_ones(int pass, int received, int expected)
    {
        Player.CurrentSeasonIdx = 7;
        Player.korvantPassRewarded = received;
        Assert.Equal(expected, Player.GetFirstBonusPassRewardIndex(pass));
    }

    [Fact]
    public void Masks_are_read_from_the_lowest_bit()
    {
        // Each buff takes three bits: 13383 is 32107 in octal, read from the right as 7, 0, 1, 2,
        // 3.
        Player.UpdateGameBuff(13383);
        Assert.Equal([7, 0, 1, 2, 3, 0], Enumerable.Range(0, 6).Select(Player.GetGameBuff));

        // Days count from 1 and a set bit makes the answer false: 5 has bits 0 and 2, so days 1
        // and 3 drop out.
        Player.UpdateLoginReceiveRequital(5);
        Assert.Equal([2, 4, 14], new[] { 1, 2, 3, 4, 14 }.Where(Player.GetLoginReceiveRequital));

        // Jars count from 0 and a set bit means open, so the same 5 opens jars 0 and 2.
        Player.UpdateJarOpenState(5);
        Assert.Equal([0, 2], Enumerable.Range(0, 20).Where(jar => Player.GetJarOpenState()[jar]));

        Player.ClearJarData();
        Player.UpdateJarReceiveState(1);
        // The new mask replaces the old one: bit 1 marks the second jar, and the first is no
        // longer received. The list is updated in place and stays at 20 jars.
        Player.UpdateJarReceiveState(2);
        Assert.Equal(20, Player.GetJarPN().Count);
        Assert.Equal(1, Player.GetJarPN().FindIndex(jar => jar.IsReceive));
        Assert.All(Player.GetJarPN(), jar => Assert.Equal(1, jar.JarPN));
    }

    /// <summary>
    /// The level of buff 4 after a reset depends on the season. Season 5 is not accepted, so the
    /// one set before it remains.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 1)]
    public void A_new_day_resets_the_buffs(int season, int level)
    {
        Player.UpdateESeasonID(season);
        Player.UpdateESeasonID(5);
        Player.ResetGameBuff();
        Assert.Equal((season, level), (Player.GetESeasonID(), Player.GetGameBuff(4)));
    }

    [Fact]
    public void Protection_is_remembered_by_one_notification()
    {
        Player.UpdateNickName("Marcella");
        Player.SetProtectTime(600, sendNotification: true);
        // The second time replaces the first, in the store and in the planned notification, so one
        // is left, due in 300 seconds.
        Player.SetProtectTime(300, sendNotification: true);
        var pending = GameNotificationsManager.Instance.PendingNotifications;
        Assert.Equal(SmallGame.Today.DateTime.AddSeconds(300), Assert.Single(pending).DeliveryTime);

        // Leaves the planned notification alone. It is withdrawn by UpdateProtectTime with 0.
        Player.InitProtectTime();
        Assert.NotEmpty(pending);
        Player.UpdateProtectTime(0);
        Assert.Empty(pending);

        Player.SetProtectTime(0, sendNotification: true); // at each login of a player who has none
        Assert.Empty(pending);
    }

    /// <summary>
    /// Reaching level 5 first raises buildings 10 and 11 to level 1, each with its own event, and
    /// then announces building 1 itself. Setting the same level again announces nothing. Building
    /// 12 needs 99 and stays at 0.
    /// </summary>
    [Fact]
    public void A_new_city_hall_brings_buildings_and_the_players_level()
    {
        // Done before the handler is added, so that the list holds just the step to level 5.
        _user.Building.SetBuildingLevel(1, 4);
        var grown = new List<int>();
        CityEventDispatcher.GetInstance().BLevelUpEvent.Add(grown.Add);

        _user.Building.SetBuildingLevel(1, 5);
        _user.Building.SetBuildingLevel(1, 5);

        CityEventDispatcher.GetInstance().BLevelUpEvent.Remove(grown.Add);
        Assert.Equal([10, 11, 1], grown);
        Assert.Equal((5, 1, 0), (Player.GetLevel(), _user.Building.GetBuildingLevel(11), _user.Building.GetBuildingLevel(12)));
    }

    [Fact]
    public void A_bank_holds_as_much_as_its_level_allows()
    {
        _user.Building.SetBuildingLevel(3, 3);
        // There is no row for level 0, so the limit of 3000 from level 3 stays while the
        // building's level does fall to 0. Building 26 is not in the table and answers -1.
        _user.Building.SetBuildingLevel(3, 0);
        Assert.Equal(3000, Player.GetMaxCoin());
        Assert.Equal((0, -1), (_user.Building.GetBuildingLevel(3), _user.Building.GetBuildingLevel(26)));
    }

    [Fact]
    public void Rewards_of_finished_events_are_told_one_by_one()
    {
        // The values of a row that are not 0 are joined into one text, so 3 and 8 share an entry.
        // The 2 in the sixteenth place adds no text with a number.
        Player.ServerEventRequital([new[] { 0, 3, 0, 0, 0, 0, 0, 8 }, new[] { 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 2 }]);
        Assert.Equal(["", ": 3, : 8"], Player.GetTimeEventMsgList());

        Player.ServerEventRequital([]);
        // Peek throws on an empty collection, so an entry must be there even when the server
        // reports no rewards.
        Assert.Equal("", Player.GetTimeEventMsgList().Peek());
    }
}
