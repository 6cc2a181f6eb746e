/*
 * Keeps a player in the game while the server's clock passes the hour at which the day turns, and
 * checks that the open screens follow without being opened again. StayUpAsync goes to just before
 * the hour, city.Enter prepares a player who has used up the day's or the season's allowance, and
 * TurnAsync lets the hour strike for server and game. The clock is moved before the player is
 * prepared, because the preparation often reckons from World.Day. The tests share one city, whose
 * clock mostly runs on from one to the next.
 */
using Tamberlow.Server;

namespace Tamberlow.Desktop.Tests;

/// <summary>Somebody is still up when the day turns.</summary>
public sealed class MorningTests(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>
    /// Days are counted from 0, so a season begun 27 days ago is on its last day and the next
    /// morning starts a new one.
    /// </summary>
    const int Level = 20, LastDayOfSeason = 27, DaysOfWeek = 7;

    static DaoUdTrade Trade => User.Trade;

    World World => city.Server.Server.World;

    [Fact]
    public async Task What_the_city_shows_at_night_is_true_in_the_morning()
    {
        // At 12:00 this passes (5 + 23.99 - 12) % 24 = 16.99 hours, at 3:00 it passes 25.99 % 24 =
        // 1.99. Both end at 4.99 hours, 36 seconds before five.
        await StayUpAsync();
        var game = city.Enter(player =>
        {
            player.Build(Level);
            // All of today's caravans are gone, which is what makes trade impossible until the
            // morning.
            player.Today.Caravans = player.Post.SendTraderCount;
            player.Today.Researches = 100;
            player.SeasonsSince = World.Day - LastDayOfSeason;
            player.HasKorvantPass = true;
            player.Notices |= Notices.DailyQuest;
            // Fills every building place, including those the pass adds, so that one more work is
            // running than the player may have once the pass has ended.
            for (var work = 0; work < player.BuildSlots + player.Rights.BuildingProgressCount; work++)
                player.Start(World, WaittingTimeType.Build, 7200, (int)BuildingIdx.House1 + work, Level + 1);
        });
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Lab, "UI_MENU_TECHADV", false, "");
        city.AwaitAllAnswers();
        var state = Trade.GetTradeState();
        var wait = game.TextOf("Section/Price/Time");
        // Makes sure that the evening really differs, or the checks after the turn would prove
        // little.
        Assert.Equal((DaoUdTrade.UserTradeState.IMPOSSIBLE, true), (state, IsQuestDone()));

        await TurnAsync(game);

        Assert.False(IsQuestDone()); // yesterday's
        Assert.NotEqual(state, Trade.GetTradeState()); // the caravan may leave again
        Assert.NotEqual(wait, game.TextOf("Section/Price/Time")); // the scholars are fresh
        var builders = $"0/{Tables.GetPlayerConfig()!.DevelopBuildingCount}"; // the season's pass has ended, its builder has not
        game.Await(() => Scene.Get<VUIWaitingTime>(includeInactive: true)!._idleDragPanel.Object.GetAllBelow<VStatusLabel>(includeInactive: true)
            .Exists(line => line.SubText == builders));

        static bool IsQuestDone() => Scene.Get<VUILeft>(includeInactive: true)!._goNewDailyQuest.ActiveSelf;
    }

    [Fact]
    public async Task Whoever_gives_to_his_guild_in_the_morning_too_gives_once()
    {
        await StayUpAsync();
        var game = city.Enter(player =>
        {
            player.Build(Level);
            player.Earn(AllResourceType.Coin, player.MaxCoin);
            player.Guild = World.Add(new Guild { Id = World.Guilds.NextId, Name = player.Name, Country = player.Country, Master = player.Id }).Id;
            // Today's limit is used up in the evening, so a gift in the morning goes through only
            // if the old count is forgotten.
            player.Today.Donated = GuildResearch.LimitOf(player);
        });
        VMFullsizePopup.Instance!.OpenLargePopup((int)TabIdx.GuildTechTap);
        city.AwaitAllAnswers();

        await TurnAsync(game);

        city.Tap("GuildTech0/Tech0");
        game.Find<Slider>("Slider").Value = 0.5f;
        city.Tap("btnDonate");
        // The new day's gift is counted for the member, and the field is back at nothing.
        Assert.Equal((true, "0"), (User.Guild.GetPlayerGuildMember()!.DayDonationCoin > 0, game.TextOf("Coins")));
    }

    [Fact]
    public async Task The_season_comes_and_goes_with_a_clock_that_is_set_while_somebody_plays()
    {
        var game = city.Enter();
        var season = User.Player.GetESeasonID();
        await SetClockAsync(days: 1);
        game.Await(() => User.Player.GetESeasonID() != season);
        city.AwaitAllAnswers();
        await SetClockAsync(days: -1);
        game.Await(() => User.Player.GetESeasonID() == season);

        // Moves the server's clock and the game's by the same amount, so the two stay in step. The
        // second call goes back by the day that the first went forward, which leaves the shared
        // city as it was.
        async Task SetClockAsync(int days)
        {
            await city.Server.PassAsync(TimeSpan.FromDays(days));
            game.Time.SetUtc(game.Time.GetUtcNow().AddDays(days));
        }
    }

    /// <summary>
    /// Two places show what loyalty does. Each case enters the city anew and passes its own night.
    /// </summary>
    [Theory]
    [InlineData("UI_MENU_HOUSE", "Loyalty")]
    [InlineData("UI_MENU_INFO", "Benefit0/Now")]
    public async Task The_people_are_more_loyal_in_the_morning_and_pay_more(string tab, string shown)
    {
        await StayUpAsync();
        var game = city.Enter(player =>
        {
            player.Build(Level);
            player.Loyalty = 50;
        });
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.House1, tab, false, "");
        city.AwaitAllAnswers();
        var evening = game.TextOf(shown);

        await TurnAsync(game);

        Assert.NotEqual(evening, game.TextOf(shown));
    }

    [Fact]
    public async Task The_taxes_that_a_pass_has_added_end_with_it()
    {
        await StayUpAsync();
        var game = city.Enter(player =>
        {
            player.Build(Level);
            player.SeasonsSince = World.Day - LastDayOfSeason;
            player.HasKorvantPass = true;
        });
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Cityhall, "", false, "");
        VSeasonPopup.Open();
        city.AwaitAllAnswers();

        // The other way round from TurnAsync: the game's clock passes the hour first, while the
        // server still counts the old day. What the game learns then is out of date, and the
        // server has to correct it.
        game.Stall(100);
        game.Run(2.5);
        await city.Server.PassAsync(TimeSpan.FromMinutes(2)); // the server is a moment behind
        city.AwaitAllAnswers();

        var shown = game.Find<VTaxTab>("VTaxTab");
        var player = World.FindPlayer(User.Player.GetNickName())!;
        game.Await(() => shown._lbTaxRemainCount.Text == $"{player.TaxesLeft(World)}"); // the server tells unasked that the pass has ended
        // The rights are read on the server after the pass has ended, so they no longer hold its
        // additional taxes.
        Assert.Equal($"{player.Rights.MaxForcedTaxCount}", shown._lbTaxCashRemainCount.Text);
        Assert.Equal($"{player.TaxesLeft(World)}", game.TextOf("VSeasonPopup/Window/Taxes/Value"));
    }

    [Fact]
    public async Task The_pass_of_a_new_season_is_seen_from_its_beginning()
    {
        await StayUpAsync();
        var game = city.Enter(player =>
        {
            player.Build(Level);
            player.SeasonsSince = World.Day - LastDayOfSeason;
            // Enough points to open the road further along, with its first level out of sight.
            player[AllResourceType.PassPoint] = 1500;
        });
        BattlePassPopup.OpenPopup(isProgress: true);
        city.AwaitAllAnswers();
        Assert.False(IsFirstLevelSeen());

        await TurnAsync(game);

        Assert.True(IsFirstLevelSeen());

        static bool IsFirstLevelSeen()
        {
            // Turns the first item's place in the world into the list's own coordinates and asks
            // whether the visible window holds that point.
            var road = BattlePassPopup.Instance!.dragList;
            var first = road._drag.Object.ToLocal(road.GetFirstItemFromColumn(0)!.Object.WorldPosition);
            return road._drag.Window.Contains(new(first.X, first.Y));
        }
    }

    [Fact]
    public async Task The_bank_takes_laurels_again_as_soon_as_the_week_is_over()
    {
        await StayUpAsync();
        // Passes whole days, so the hour set above stays. It stops on the last day of a week: day
        // 13 belongs to week 13 / 7 = 1, and the next morning, day 14, to week 2.
        while (World.Day % DaysOfWeek != DaysOfWeek - 1)
            await city.Server.PassAsync(TimeSpan.FromDays(1));
        Config.WalletURL = "https://wallet.example";
        try
        {
            var game = city.Enter(player =>
            {
                player.Build(Level);
                player[AllResourceType.NFTPoint] = 2_500;
                player[AllResourceType.Coin] = 250_000;
                player.Wallet = "7f3a-octavia";
                player.ExchangeWeek = World.Day / DaysOfWeek;
                // This week's limit is used up, and only a new week number makes room again.
                player.Exchanged = player.Rights.MaxExchangeP2EPoint;
            });
            VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Bank, "UI_MENU_RELICS", false, "");
            city.AwaitAllAnswers();
            Assert.False(game.Find<UILabelButton>("btnExchange").Selected);

            await TurnAsync(game);
            Assert.True(game.Find<UILabelButton>("btnExchange").Selected);
        }
        finally
        {
            // The setting outlives the test, so it is put back even when a check fails.
            Config.WalletURL = "";
        }
    }

    [Fact]
    public async Task Who_stands_at_the_wheel_has_new_turns_and_the_herald_new_words()
    {
        await StayUpAsync();
        var game = city.Enter(player =>
        {
            // No offerings and no advertisements left: with both used up, new turns can come only
            // from the new day.
            player[AllResourceType.Offering] = 0;
            player.Today.Watched[AD_REWARD_ID.ROULETTE_FREESPIN] = Tables.RewardAd.GetRewardData((int)AD_REWARD_ID.ROULETTE_FREESPIN)!.DailyMax;
        });
        VMController.GetInstance()!.ShowRoulettePopup();
        game.Back();
        Assert.False(RoulettePopup.IsOpen); // Escape leaves, also without turns: it would answer every question with "no"
        VMController.GetInstance()!.ShowRoulettePopup();
        var wheel = RoulettePopup.GetInstance()!;
        Assert.Equal((false, false), (wheel.btnFreeSpin.isEnabled, wheel.btnAdSpin.Selected));

        await city.Server.PassAsync(TimeSpan.FromMinutes(2));
        game.Await(() => wheel.btnFreeSpin.isEnabled); // the server is a moment ahead
        // Now the game's own clock passes the hour as well, and that must not take away what the
        // server has already given.
        game.Stall(100);
        game.Run(2.5);
        Assert.Equal((true, true), (wheel.btnFreeSpin.isEnabled, wheel.btnAdSpin.Selected));
    }

    [Fact]
    public async Task Who_is_asked_whether_to_leave_the_wheel_finds_it_again_in_the_morning()
    {
        await StayUpAsync();
        var game = city.Enter(player => player[AllResourceType.Offering] = 0);
        VMController.GetInstance()!.ShowRoulettePopup();
        city.AwaitAllAnswers();
        // The question stays open while the day turns, so the yes below is given to a wheel that
        // has been renewed underneath.
        city.Tap("RoulettePopup/BtnClose");

        await TurnAsync(game);

        city.Tap("Answers/Okbtn");
        Assert.Equal((false, true), (RoulettePopup.IsOpen, VMMainUI.Instance!.Object.FindBelow("VBtnRoulette")!.ActiveSelf));
    }

    [Fact]
    public async Task Winter_pays_for_fame_until_it_is_over()
    {
        await AwaitWinterAsync();
        // Comes after the search for winter, to go on to the end of the winter day that was found.
        await StayUpAsync();
        var game = city.Enter(player => player.Earn(AllResourceType.Fame, 10_000));
        VMFullsizePopup.Instance!.OpenLargePopup((int)TabIdx.Ranking_WEEKLY);
        city.AwaitAllAnswers();
        Assert.True(CanCollect());
        // The page shows another nation when the day turns, yet the player's own line must be
        // renewed too.
        city.Tap("Nation2"); // a look at the others

        await TurnAsync(game);

        Assert.False(CanCollect()); // the clerk has brought it
        Assert.Equal((-1, "0"), (Page()._myRanking.Info!.Rank, Page()._myRanking.Info!.Fame)); // spring begins with nothing

        // Looked up at each call, so that the checks do not hold on to a tab from before the turn.
        VRankingWeeklyTab Page() => game.Find<VRankingWeeklyTab>("VRankingWeeklyTab");

        bool CanCollect() => Page()._btnRewardCollect.isEnabled;
    }

    [Fact]
    public async Task Winter_pays_for_the_colonies_until_it_is_over()
    {
        const int Nations = 47;
        await AwaitWinterAsync();
        await StayUpAsync();
        var game = city.Enter(player => player.Build(25));
        city.Tap("VBtnColony");
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => ColonyRankings.Earn(player, 50_000));
        VMFullsizePopup.Instance!.OpenLargePopup(Nations);
        city.AwaitAllAnswers();
        Assert.True(CanCollect());

        await TurnAsync(game);

        Assert.False(CanCollect());

        // ActiveInHierarchy is also false when something above the button is hidden, so this asks
        // whether the prize can really be seen.
        bool CanCollect() => game.Find<VColonyCountryTab>("VColonyCountryTab")._btnPrize.ActiveInHierarchy;
    }

    [Fact]
    public async Task Who_waits_for_the_armies_of_a_road_sees_them_stand_up()
    {
        // This test waits for eight in the evening and not for five: the clock stops at 19.99
        // hours, and the turn leads past 20:00.
        const int Evening = 20, Army = 10001;
        await AwaitWinterAsync();
        await StayUpAsync(Evening);
        var game = city.Enter(player =>
        {
            player.Build(40);
            player.Beaten.Add(Army);
            player.Today.Attacks[Army] = 100;
        });
        city.Tap("VBtAreaBattle");
        // The army is found by its index, since the nodes on the map are many and the test needs
        // the one whose attacks are used up.
        game.Tap(game.Find<VMBattleMap>("VMBattleMap").Object.GetAllBelow<NPCUnitNode>().Find(node => node.GameArmyInfo?.idx == Army)!.Object);
        game.Await(() => game.IsShown("VBattlePopup"));
        Assert.False(game.IsShown("StartBattle"));

        await TurnAsync(game);

        Assert.True(game.IsShown("StartBattle"));
    }

    [Fact]
    public async Task Who_has_hunted_enough_can_go_out_again_in_the_morning()
    {
        const int Beast = 1;
        await StayUpAsync();
        var game = city.Enter(player =>
        {
            var beast = Tables.GetBattleBoss(Beast)!;
            player.Build(Level);
            // The army in front of the beast counts as beaten, so that today's used-up raids are
            // what stands in the way.
            player.Beaten.Add(beast.FrontEBattleArmyID);
            player.Today.Raids[Beast] = beast.ConutryAttackCount;
        });
        VMFullsizePopup.Instance!.OpenLargePopup((int)TabIdx.TeamJoinTap);
        city.AwaitAllAnswers();
        city.Tap("btnCreate");
        Assert.False(game.Find<UILabelButton>("btnCreateConfirm").Selected);

        await TurnAsync(game);

        Assert.True(game.Find<UILabelButton>("btnCreateConfirm").Selected);
        // The marks on the single beasts must go as well, not just the lock on the button.
        Assert.DoesNotContain(game.Find("VPartyMainLogic").GetAllBelow<BattleStageNode>(), node => node._sprAlreadyFought.Object.ActiveSelf);
    }

    [Fact]
    public async Task Who_fights_for_a_farm_when_the_farms_close_comes_home()
    {
        await StayUpAsync();
        var game = city.Enter(player =>
        {
            player.Build(Level);
            player[AllResourceType.Soldier] = 20_000;
            player.Heroes[0].SetLevel(40);
        });
        city.Tap("VBtnLocal");
        city.Tap("ButtonFarm");
        // Takes the farm with the lowest level.
        city.Tap(game.Find("VMResourceProductMap").GetAllBelow<VBtnFarm>().MinBy(farm => farm.Data.Level)!.Object.Name);
        game.Tap("btnAttack");
        game.Await(() => game.IsShown("VMBattlePlay"));

        // The day turns in the middle of the battle. It may be fought to its end, but the way back
        // leads to the city, with a message.
        await TurnAsync(game);

        game.EndBattle();
        game.Await(() => game.IsShown("VMCity") && game.IsShown("VMMsgPopup"));
    }

    /// <summary>
    /// Passes nothing when it is winter already. Otherwise it goes by whole days, which keeps the
    /// time of day.
    /// </summary>
    async Task AwaitWinterAsync()
    {
        while (World.Season != (int)SeasonIdx.Winter)
            await city.Server.PassAsync(TimeSpan.FromDays(1));
    }

    /// <summary>It is half a minute to the hour.</summary>
    Task StayUpAsync(int hour = 5) => city.Server.PassAsync(TimeSpan.FromHours((hour + 23.99 - World.Now.TimeOfDay.TotalHours) % 24));

    /// <summary>
    /// The server goes first, by 120 seconds, and the game follows by 100 and 2.5. Both started 36
    /// seconds before the hour, so both are past it, and whatever the game asks at its own turn is
    /// answered by a server that already has the new day. The last wait lets those answers reach
    /// the screens before a test looks.
    /// </summary>
    async Task TurnAsync(Headless game)
    {
        await city.Server.PassAsync(TimeSpan.FromMinutes(2));
        game.Stall(100);
        game.Run(2.5);
        city.AwaitAllAnswers();
    }
}
