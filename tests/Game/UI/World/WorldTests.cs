/*
 * Plays the world map, the cards of cities and mines and the farm fields in a headless game filled
 * with sample data. The constructor starts the game, adds the samples and builds the HUD; a test
 * then creates the prefabs it needs, lets _world put data in and open a card, and reads what is
 * shown. xUnit makes a new instance for each test, so _game and _world are not shared, but statics
 * such as User, Tables and TimerController are reached by all of them. The collection keeps its
 * tests from running side by side.
 */
namespace Tamberlow.Game.Tests.UI.World;

/// <summary>The samples' world: Octavia lives in Nemorosa (47), a trading city of the second nation.</summary>
[Collection(RunningGame.Name)]
public sealed class WorldTests : IDisposable
{
    const int Spring = (int)SeasonIdx.Spring;

    readonly Headless _game = GameContent.Start();
    readonly WorldSamples _world;

    public WorldTests()
    {
        _world = _game.Root.Add<WorldSamples>();
        Samples.Begin();
        Prefabs.Create("UI/Hud/Main", _game.Root);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The popup is created switched off, so whatever a test later finds shown on it was opened by
    /// the test's own steps.
    /// </summary>
    void OpenMap()
    {
        Prefabs.Create("world/VMWorld", _game.Root);
        Prefabs.Create("Popup/VWorldPopup", _game.Root).SetActive(false);
    }

    /// <summary>
    /// Sorted, because Assert.Equal compares sequences place by place and the order of the buttons
    /// in the tree is of no interest here.
    /// </summary>
    int[] Cities() => [.. _game.Root.GetAllBelow<VBtnWorld>().Select(city => city.GetData().idx).Order()];

    [Fact]
    public void Who_follows_no_nation_knows_the_free_cities_only_and_others_all_but_those()
    {
        OpenMap();
        _world.BeFree(Spring);
        Assert.Equal([1, 2], Cities());
        // Cities searches everything below the root, so the buttons of the first map would be
        // counted with those of the second if it stayed.
        _game.Root.GetBelow<VMWorld>()!.Object.DestroyNow();
        OpenMap();
        _world.Visit(Spring);
        // Range takes a start and a count: 59 numbers from 3 on are the cities 3 to 61.
        Assert.Equal(Enumerable.Range(3, 59), Cities());
    }

    [Theory]
    [InlineData(47, false, true)] // the own city
    [InlineData(17, false, false)] // a trade town that keeps its gate shut
    [InlineData(17, true, true)]
    [InlineData(36, true, false)] // a garrison city takes gifts from its own people only
    public void Gifts_go_to_the_own_city_and_to_trade_towns_with_an_open_gate(int city, bool isBeaten, bool canInvest)
    {
        OpenMap();
        _world.Visit(Spring);
        var gatekeeper = Tables.GetCity(city)!.EBattleArmyID;
        // Integer division drops the last two digits of the army's id, and the battle is filed
        // under the rest: an id of 1234 would go under 12.
        User.BattleInfo.AddBattleInfoList(gatekeeper / 100, [new VoUdBattleInfo(gatekeeper, isBeaten)]);
        _world.Meet(city);
        Assert.Equal(canInvest, _game.IsShown("btnInvest"));
    }

    [Fact]
    public void A_city_counts_down_until_it_takes_the_next_gift()
    {
        // While this is in force the button shows the key itself, which the text check after the
        // countdown relies on.
        using var texts = new KeyTexts("UI_GENERAL_INVEST");
        OpenMap();
        _world.Visit(Spring);
        User.Player.UpdateInvestmentRemainTime(1);
        _world.Meet(47);
        Assert.Equal("00:00:01", _game.TextOf("btnInvest"));
        Assert.False(_game.Find<UILabelButton>("btnInvest").isEnabled);
        User.Player.UpdateInvestmentRemainTime(0);
        // Called by hand in place of a timer's tick, so the card reads the new value without any
        // game time passing. It throws if nobody listens.
        TimerController.OnUpdate.Listeners!();
        Assert.Equal("UI_GENERAL_INVEST", _game.TextOf("btnInvest"));
        Assert.True(_game.Find<UILabelButton>("btnInvest").isEnabled);
    }

    [Fact]
    public void An_open_card_tells_who_has_just_taken_the_city()
    {
        OpenMap();
        _world.Visit(Spring);
        _world.Meet(47);
        User.City.AddCity(new() { ECityID = 47, ECountryTypeID = 3, ShareRate = 60 });
        // The event carries no data, so the city has to be stored before it is raised; the open
        // card looks the new holder up.
        NetworkEventDispatcher.GetInstance().ScCityListAction();
        var card = _game.Find<VWorldPopup>("VWorldPopup");
        Assert.Equal((CommonUtil.GetFactionBanner(3), "60%"), (card._spBanner.SpriteName, card._lbAssimilation.Text));
    }

    [Theory]
    [InlineData(2, 47, "btnAttack")] // an army
    [InlineData(1, 47, "btnAttack")] // somebody else
    [InlineData(3, 47, "btnAbandon")] // the player
    [InlineData(2, 48, "Outside")] // around another city
    public void A_card_offers_what_can_be_done_with_a_mine(int place, int home, string offer)
    {
        Prefabs.Create("Popup/VResourcePopup", _game.Root).SetActive(false);
        _world.Mines();
        User.Player.UpdateECityID(home);
        _world.Look(place);
        // All three offers are tried and the shown ones joined, so a card with one too many fails
        // as well: "btnAttack Outside" is not "btnAttack".
        Assert.Equal(offer, string.Join(' ', ((string[])["btnAttack", "btnAbandon", "Outside"]).Where(_game.IsShown)));
    }

    [Fact]
    public void Nobody_is_promised_more_of_a_mine_than_is_left_of_the_day()
    {
        Prefabs.Create("Popup/VResourcePopup", _game.Root).SetActive(false);
        _world.Mines();
        SetTime(90);
        _world.Look(2);
        Assert.Equal("01:30", _game.TextOf("Time/Value"));
        SetTime(30);
        TimerController.OnUpdate.Listeners!();
        Assert.Equal("00:30", _game.TextOf("Time/Value"));
        // GetInstance hands out a shared object, so the shifted time would otherwise outlast this
        // test.
        GameTime.GetInstance().UpdateServerTime(GameTime.GetTimeMillis(Clock.UtcNow));

        // Puts the server's time the given seconds before the daily reset. It is first set to the
        // present, so that the time left is measured from there and not from an earlier shift. If
        // 7 hours were left at 21:00, the reset would be at 04:00 and 90 would give 03:58:30.
        static void SetTime(int beforeMorning)
        {
            var time = GameTime.GetInstance();
            var now = Clock.UtcNow;
            time.UpdateServerTime(GameTime.GetTimeMillis(now));
            time.UpdateServerTime(GameTime.GetTimeMillis(now + time.GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0)) - beforeMorning * 1000);
        }
    }

    [Fact]
    public void The_card_of_a_mine_goes_with_it()
    {
        Prefabs.Create("Popup/VResourcePopup", _game.Root).SetActive(false);
        _world.Mines();
        _world.Look(3);
        Assert.True(_game.IsShown("btnAbandon"));
        // The event names a mine by its OwnerID, so the button at index 3 has to be the mine whose
        // card Look(3) opened.
        NetworkEventDispatcher.GetInstance().ScMineExpireAction(_game.Root.GetAllBelow<VBtnMine>()[3].Data.OwnerID);
        Assert.False(_game.IsShown("btnAbandon"));
    }

    [Fact]
    public void Who_gives_up_a_mine_and_goes_home_at_once_stays_there()
    {
        Prefabs.Create("Popup/VResourcePopup", _game.Root).SetActive(false);
        _world.Mines();
        _world.Look(3);
        // The player has already chosen the city when the answer comes, and its handler must leave
        // that choice alone.
        Tables.ScreenChange = (int)ScType.City;
        NetworkEventDispatcher.GetInstance().ScMineGiveUpAction(); // the answer
        Assert.Equal((int)ScType.City, Tables.ScreenChange);
    }

    [Fact]
    public void Every_place_shows_who_holds_it_and_counts_down()
    {
        _world.Farms();
        var farms = _game.Root.GetAllBelow<VBtnFarm>();
        Assert.Equal(16, farms.Count);
        // The last two digits of an OwnerID, less one, give the farm's index: an id that ends in
        // 04 is farm 3.
        Assert.Equal([3, 7], farms.Where(farm => farm._ownerMark.ActiveSelf).Select(farm => (int)farm.Data.OwnerID % 100 - 1).Order());
        Assert.All(farms, farm => Assert.Equal(farm.Data.OwnerPlayerID < 0, farm._sprFlag.Object.ActiveSelf));
        Assert.Equal("05:12:40", farms[1]._lbTime.Text);
        _game.Run(1.1);
        Assert.Equal("05:12:38", farms[1]._lbTime.Text);
        _game.Run(60);
        Assert.Equal("05:11:38", farms[1]._lbTime.Text);
        // Skipped time is only reported here; the label follows in the short run after it, one
        // hour lower.
        TimerController.Skipped.Listeners!(3600); // while the computer slept
        _game.Run(0.1);
        Assert.Equal("04:11:38", farms[1]._lbTime.Text);
        Assert.False(farms[1].IsOver);
        // Five hours are more than the 04:11:38 left, so farm 1 is over.
        TimerController.Skipped.Listeners!(5 * 3600);
        _game.Run(0.1);
        Assert.Equal((true, false), (farms[1].IsOver, farms[0].IsOver)); // an army stays
    }
}
