/*
 * Drives a headless game through the world outside the player's city and compares what the screen
 * shows with the player's data. Each test begins with city.Enter, whose callback prepares the
 * player on the server, and keeps the result in _game, which the helper methods then use. Other
 * players join through city.Meet and send their requests directly, without a screen. The long
 * journey chains the helpers in a fixed order, as later steps build on the nation, home, farm and
 * lord that earlier ones leave behind. The CityGame fixture is shared by the tests of the class,
 * so what they leave on the server can matter to the next one.
 */
using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

/// <summary>A steward looks beyond the gate: swears to a nation, gives to a city, moves to another one, takes its land, and meets the neighbours.</summary>
[Trait("Category", "Journey")]
public sealed partial class WorldJourney(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>
    /// Level has to stay a constant, because Move uses it in a property pattern. Nation is both the
    /// one that Swear picks and the one whose cities Move searches.
    /// </summary>
    const int Level = 20, Nation = 2;

    /// <summary>
    /// Null until a test enters the city. Restart returns another game, so its result has to be
    /// stored here before a helper runs.
    /// </summary>
    Headless _game = null!;

    [Fact]
    public async Task A_steward_finds_a_place_in_the_world()
    {
        _game = city.Enter(player =>
        {
            Arm(player);
            Neighbourhood.Honour(player);
            // Without a nation, so that Swear has one to choose.
            player.Country = 0;
        });
        Swear();
        city.Tap("VBtnWorld");
        Give();
        var home = Move();
        Hold();
        await FightAsync();
        await ServeAsync();
        // A fresh start shows whether home, nation, farm and lord were kept by the server and not
        // just by the running game.
        _game = city.Restart();
        Assert.Equal((home, Nation), (User.Player.GetECityId(), User.Player.GetECountryTypeID()));
        Assert.Single(User.ResourceProduct.GetOwnFarmList());
        city.Tap("VBtnWorld");
        Assert.InRange(User.Player.GetInvestmentRemainTime(), 0, 3600);
        _game.Back();
        city.AwaitAllAnswers();
        Rise();
    }

    [Fact]
    public void What_a_place_has_yielded_comes_home_with_those_who_leave_it()
    {
        _game = city.Enter(Arm);
        city.Tap("VBtnLocal");
        city.Tap("ButtonMine");
        var mine = _game.Find("VMResourceProductMap").GetAllBelow<VBtnMine>().MinBy(mine => mine.Data.Level)!;
        city.Tap(mine.Object.Name);
        // The number before the slash is the yield of an hour: "120/h" would give 120. A thousands
        // separator would make int.Parse throw.
        var hourly = int.Parse(_game.TextOf("Reward").Split('/')[0], System.Globalization.CultureInfo.InvariantCulture);
        _game.Tap("btnAttack");
        _game.Await(() => _game.IsShown("VMBattlePlay"));
        _game.RunUntil(() => BattleResultPanel.IsOpen, 200);
        Assert.False(_game.Find<BattleResultPanel>("ResultPopUp")._btnWatchAdForDoubleReward.Object.ActiveSelf); // there are no spoils
        Assert.True(_game.EndBattle());
        city.AwaitAllAnswers();
        // Noted after the battle and before any yield, so that the difference at the end is the
        // yield alone.
        var coins = User.Player.GetCoin();
        city.Pass(TimeSpan.FromHours(0.9));
        city.AwaitAllAnswers();
        city.Tap("VBtnLocal");
        city.Tap("ButtonMine");
        city.Tap(_game.Find("VMResourceProductMap").GetAllBelow<VBtnMine>().Find(mine => mine._ownerMark.ActiveSelf)!.Object.Name);
        // 0.9 hours are 54 minutes, and these 12 make 66: the hour fills up while the popup is
        // open. The load is expected to be one whole hourly yield, not 1.1 of it.
        LookOn(12 * 60);
        Assert.Equal(CommonUtil.ConvNumToStr(hourly), _game.Find<VResourcePopup>("VResourcePopup")._lbLoaded.Text);
        city.Tap("btnAbandon");
        Assert.Equal((coins + hourly, ""), (User.Player.GetCoin(), city.ComparePurse()));
        Assert.DoesNotContain(_game.Find("VMResourceProductMap").GetAllBelow<VBtnMine>(), mine => mine._ownerMark.ActiveSelf);
    }

    [Fact]
    public async Task Whoever_looks_at_a_farm_sees_that_somebody_takes_it()
    {
        _game = city.Enter(Arm);
        city.Tap("VBtnLocal");
        Hold();
        // Hold has made sure that there is exactly one farm. Its id is kept because the entry
        // leaves the list once Valens takes it.
        var id = User.ResourceProduct.GetOwnFarmList()[0].OwnerID;
        await using var valens = city.Meet("Valens", player =>
        {
            Arm(player);
            // Has to come after Arm, which sets the same hero to 40; the player's hero keeps that
            // level and loses.
            player.Heroes[0].SetLevel(90);
        });
        await city.Server.ChangeAsync("Valens", player => Towns.Settle(city.Server.Server.World, player, User.Player.GetECityId()));
        await valens.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", new() { { "F1", id } });
        _game.Await(() => User.ResourceProduct.GetOwnFarmList().Count == 0);
        city.AwaitAllAnswers();
        Assert.Equal("Valens", _game.Find("VMResourceProductMap").GetAllBelow<VBtnFarm>().Find(farm => farm.Data.OwnerID == id)!.Data.Name);
        Assert.False(_game.IsShown("btnAbandon"));
    }

    [Fact]
    public async Task Who_marches_on_somebody_that_has_left_meets_the_guards()
    {
        _game = city.Enter(Arm);
        await using var holder = city.Meet("Quirina", Arm);
        var (farm, guards) = await VisitAsync(holder, "Quirina");
        // The card was opened while Quirina held the farm and stays open as she gives it up, so
        // the battle must show the level of the guards instead of hers.
        await holder.AskAsync("FARM_GIVEUP", "Farm.GIVEUP", new() { { "F1", farm.Data.OwnerID } });
        _game.Tap("btnAttack");
        _game.Await(() => _game.IsShown("VMBattlePlay"));
        Assert.Equal($"{guards}", _game.Find("VMBattlePlay").GetBelow<VSingleBattle>()!._lbUserLevelEnemy.Text);
        Assert.True(_game.EndBattle());
        await holder.AskAsync("PLAYER_DELETE", "Player.DELETE"); // makes room in the region
    }

    [Fact]
    public async Task The_card_of_a_farm_notices_that_its_holder_goes_home()
    {
        _game = city.Enter(Arm);
        await using var holder = city.Meet("Severina", Arm);
        var (farm, _) = await VisitAsync(holder, "Severina");
        // Three seconds beyond the holder's time, with the card left open: it has to drop the name
        // without being tapped again.
        LookOn(farm.Data.RemainTime + 3);
        Assert.DoesNotContain("Severina", _game.TextOf("Holder"), StringComparison.Ordinal);
        await holder.AskAsync("PLAYER_DELETE", "Player.DELETE");
    }

    [Fact]
    public async Task Nobody_marches_on_a_farm_while_its_holder_has_an_armistice()
    {
        _game = city.Enter(Arm);
        await using var holder = city.Meet("Tertulla", Arm);
        await VisitAsync(holder, "Tertulla");
        Assert.Equal((true, true), Look());
        await city.Server.ChangeAsync("Tertulla", player => player.Protect(city.Server.Server.World, 1)); // her city was attacked
        // This second and the 3600 below make 3601, by which the armistice is expected to be over.
        // The card stays open throughout and has to follow both changes.
        LookOn(1);
        Assert.Equal((false, false), Look());
        city.Tap("btnAttack");
        Assert.DoesNotContain("Farm.OCCUPATION", city.Requests);
        LookOn(3600);
        Assert.Equal((true, true), Look());
        await holder.AskAsync("PLAYER_DELETE", "Player.DELETE");

        (bool CanAttack, bool HasOdds) Look() => (_game.Find<UILabelButton>("btnAttack").Selected, _game.IsShown("Soldiers"));
    }

    void LookOn(int seconds)
    {
        city.Linger(TimeSpan.FromSeconds(seconds));
        city.AwaitAllAnswers();
    }

    /// <summary>Another player takes the weakest farm, and the player looks at it. Returns it and the level of its guards.</summary>
    async Task<(VBtnFarm Farm, int Guards)> VisitAsync(BareGame holder, string name)
    {
        await city.Server.ChangeAsync(name, player => Towns.Settle(city.Server.Server.World, player, User.Player.GetECityId()));
        city.Tap("VBtnLocal");
        city.Tap("ButtonFarm");
        var farm = _game.Find("VMResourceProductMap").GetAllBelow<VBtnFarm>().MinBy(farm => farm.Data.Level)!;
        // Read before the holder takes the farm, so that it is the level of the guards.
        var guards = farm.Data.Level;
        await holder.AskAsync("FARM_OCCUPATION", "Farm.OCCUPATION", new() { { "F1", farm.Data.OwnerID } });
        city.Tap(farm.Object.Name);
        Assert.Contains(name, _game.TextOf("Holder"), StringComparison.Ordinal);
        return (farm, guards);
    }

    [Fact]
    public void In_the_morning_all_come_home_and_the_map_closes_for_a_while()
    {
        _game = city.Enter(player =>
        {
            Arm(player);
            player.Heroes[0].SetLevel(90); // nobody takes the farm from him in the night
        });
        AwaitHour(22);
        city.Tap("VBtnLocal");
        Hold();
        AwaitHour(4.9); // the game has lived through the battle, and hears from the server that it is not so late
        AwaitHour(4.98);
        Assert.Single(User.ResourceProduct.GetOwnFarmList());
        city.Tap("VBtnLocal");
        city.Tap("ButtonFarm");
        // 4.98 is 04:58:48, so two minutes carry the server to about 05:00:48 while the game still
        // believes it is before five. The loop below then lets the game catch up in small steps
        // until it is sent back to the city.
        LetServerGoOn(TimeSpan.FromMinutes(2));
        _game.Await(() =>
        {
            _game.Run(5);
            city.AwaitAnswers(); // about the farm, whose time is over before the night is
            return _game.IsShown("VMCity");
        });
        city.AwaitAllAnswers();
        city.Tap("Okbtn"); // it was told why
        Assert.Empty(User.ResourceProduct.GetOwnFarmList());
        city.Tap("VBtnLocal");
        city.Tap("ButtonFarm");
        Assert.False(_game.IsShown("VMResourceProductMap"));
        // Moves the shared server on to noon, away from the hour at which the map has closed.
        AwaitHour(12);
    }

    /// <summary>The game comes after it.</summary>
    void LetServerGoOn(TimeSpan time) => city.Server.PassAsync(time).Wait();

    void AwaitHour(double hour)
    {
        // Goes forward to the next time the clock shows this hour. From 22 to 4.9 it is (4.9 - 22
        // + 24) % 24 = 6.9 hours; an hour that has just passed costs nearly a day, and the present
        // one nothing.
        city.Pass(TimeSpan.FromHours((hour - city.Server.Server.World.Now.TimeOfDay.TotalHours + 24) % 24));
        city.AwaitAllAnswers();
    }

    [Fact]
    public void The_tax_collectors_know_the_way_to_the_world()
    {
        _game = city.Enter(player => player.Build(Level));
        for (var isThere = 0; isThere < 2; isThere++) // the second time on the world map itself
        {
            VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Cityhall, "", false, "");
            city.AwaitAllAnswers();
            _game.Tap(_game.Find("VTaxTab").GetBelow<VTaxTab>()!._lbProsperity.Object);
            city.Tap("Okbtn");
            Assert.True(_game.IsShown("VMWorld"));
            Assert.False(_game.IsShown("VTaxTab"));
            Assert.Contains(L10N.GetLang(Tables.GetCity(User.Player.GetECityId())!.Name), _game.TextOf("VWorldPopup"), StringComparison.Ordinal);
            Assert.False(_game.IsShown("VBtBattle") || _game.IsShown("VBtnShop")); // the card would cut them in half
            // Closes just the card and leaves the world map open, which is where the second round
            // starts. The Back after the loop leaves the map itself.
            _game.Back();
            Assert.False(_game.IsShown("VWorldPopup"));
            Assert.True(_game.IsShown("VBtBattle") && _game.IsShown("VBtnShop"));
        }
        _game.Back();
        city.AwaitAllAnswers();
        Assert.True(_game.IsShown("VMCity"));
    }

    [Fact]
    public void Who_bears_the_highest_title_of_his_region_is_led_to_one_that_gives_more_and_takes_him_in()
    {
        _game = city.Enter(player => player.Build(Level));
        var highest = Tables.GetCity(User.Player.GetECityId())!.MaxTitleID;
        // Level and title are changed in the game's own data, not on the server, which is enough
        // for the window to find the title of this region exhausted.
        User.Player._player.Level = 2 * Level;
        User.Player._player.EPlayerTitleID = highest;
        VMLargePopup.Instance!.OpenLargePopup((int)BuildingIdx.Cityhall, "UI_PROMOTION_TITLE_PROMOTION", false, "");
        city.Tap("Limit/World");
        city.Tap("btnEnter");
        // currentArerIndex is the region being looked at, not the player's home. The Wagon is what
        // Move taps to settle there, so a move is offered but not made.
        Assert.True(Tables.GetCity(User.currentArerIndex)!.MaxTitleID > highest);
        Assert.True(_game.IsShown("Wagon"));
    }

    /// <summary>
    /// The common starting strength, for the player and for rivals alike. Coins are added to what
    /// is there, while soldiers are set to exactly 20,000.
    /// </summary>
    static void Arm(Player player)
    {
        player.Build(Level);
        player.Earn(AllResourceType.Coin, 100_000);
        player[AllResourceType.Soldier] = 20_000;
        player.Heroes[0].SetLevel(40);
    }

    void Swear()
    {
        // No tap opens the choice of nation: this check and a short run bring it up.
        TutorialChecker.CheckAll(0);
        _game.Run(0.2);
        _game.Tap($"FactionSelectButton{Nation}");
        _game.Tap("Swear");
        city.Tap("Okbtn");
        _game.Run(0.5);
        _game.Back(); // out of the nation's welcome
    }

    /// <summary>A market hall for the player's own city.</summary>
    void Give()
    {
        var town = User.City.GetCity(User.Player.GetECityId())!;
        var coins = User.Player.GetCoin();
        var prosperity = town.Prosperity;
        // Worked out before the gift, since the price depends on the prosperity, which the gift
        // raises by 2. The same town object is read again afterwards.
        var price = Tables.GetCities().CalculateInvestmentGold(town.Prosperity, 2);
        city.Tap(Tables.GetCity(town.ECityID)!.Name);
        city.Tap("btnInvest");
        city.Tap("Option1");
        city.Tap("btnConfirm");
        Assert.Equal((coins - price, prosperity + 2), (User.Player.GetCoin(), town.Prosperity));
        _game.Back();
        Assert.False(_game.Find<UILabelButton>("btnInvest").isEnabled); // the city has to use the gift first
        city.Tap("CloseBtn");
    }

    /// <summary>Moves to the nearest other city of the nation that takes a player of this size.</summary>
    int Move()
    {
        var cities = _game.Find("VMWorld").GetAllBelow<VBtnWorld>();
        var home = cities.Find(button => button.OwnerMark.ActiveSelf)!;
        // With Level 20, a city for 10 to 20 is passed over, as the limit has to lie above it, and
        // one for 20 to 30 is taken. If no city fits, next is null and the test breaks off at the
        // following line.
        var next = cities.Where(button => button != home && button.GetUserData().ECountryTypeID == Nation
            && button.GetData() is { LevelMinimum: <= Level, LevelLimit: > Level })
            .MinBy(button => System.Numerics.Vector3.Distance(button.Object.Position, home.Object.Position))!;
        var name = next.Object.Name;
        // The first visit only looks, and the way home must lead back to the old city; the second
        // one ends with the Wagon and moves.
        Visit();
        city.Tap("VBtnLocal"); // the way home
        Assert.Equal((User.Player.GetECityId(), home.GetData().Name), (User.currentArerIndex, VUIAreaNavBar.Instance!.GetCurrentCityName()));
        city.Tap("VBtnWorld");
        Visit();
        city.Tap("Wagon");
        city.Tap("Okbtn");
        Assert.Equal(next.GetData().idx, User.Player.GetECityId());
        Assert.Equal(User.City.GetCity(next.GetData().idx)!.Prosperity, User.PlayerCity.GetProsperity());
        return User.Player.GetECityId();

        void Visit()
        {
            city.Tap(name);
            city.Tap("btnEnter");
            Assert.True(_game.IsShown("VMArea"));
        }
    }

    /// <summary>Takes the farm with the weakest guards, and looks at it once more.</summary>
    void Hold()
    {
        // Needs a view that offers ButtonFarm, and a player without a farm, because the list is
        // compared with this one id.
        city.Tap("ButtonFarm");
        var farm = _game.Find("VMResourceProductMap").GetAllBelow<VBtnFarm>().MinBy(farm => farm.Data.Level)!;
        var id = farm.Data.OwnerID;
        city.Tap(farm.Object.Name);
        _game.Tap("btnAttack");
        Assert.True(_game.EndBattle());
        city.AwaitAllAnswers();
        Assert.Equal([id], User.ResourceProduct.GetOwnFarmList().Select(own => own.OwnerID));
        // Searched anew by the owner's mark, which also proves that the map shows the farm as the
        // player's.
        city.Tap(_game.Find("VMResourceProductMap").GetAllBelow<VBtnFarm>().Find(farm => farm._ownerMark.ActiveSelf)!.Object.Name);
        Assert.True(_game.IsShown("btnAbandon"));
    }
}
