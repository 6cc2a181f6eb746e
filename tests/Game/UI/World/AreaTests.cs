/*
 * Drives the area map, its navigation bar and the popup card over the sample world, and checks
 * which buttons, texts and map layers can be seen. The constructor starts a game, creates the HUD,
 * the map and the hidden card, and visits the area in spring. A typical test then changes the
 * static User state, lets Meet put a place on the card, runs a frame and reads the result. Other
 * tests leave the view open and send it news through the timer, the dispatchers or the message
 * receiver, to see whether it follows by itself.
 */
namespace Tamberlow.Game.Tests.UI.World;

/// <summary>The samples' area: Octavia's own city is the first of twelve, on page 3 of 12.</summary>
[Collection(RunningGame.Name)]
public sealed class AreaTests : IDisposable
{
    readonly Headless _game = GameContent.Start();
    readonly AreaSamples _area;

    public AreaTests()
    {
        // The samples and prefabs are made before Visit, so that the map and the bar are there
        // when the area is shown.
        _area = _game.Root.Add<AreaSamples>();
        Samples.Begin();
        Prefabs.Create("UI/Hud/Main", _game.Root);
        Prefabs.Create("Area/VMArea", _game.Root);
        // The card starts inactive; a test that wants it before the first Meet has to search with
        // includeInactive.
        Prefabs.Create("Popup/VAreaPopup", _game.Root).SetActive(false);
        _area.Visit((int)SeasonIdx.Spring);
        _game.RunFrame();
    }

    /// <summary>
    /// The array sets the order of the names, not the screen, so expected strings must list the
    /// buttons in this order. None shown gives an empty string.
    /// </summary>
    string Buttons => string.Join(' ', ((string[])["btnTrade", "btnConquer", "btnAffiliate", "btnAttack", "btnTruce", "btnCancelGrace"]).Where(_game.IsShown));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, "btnAffiliate btnTruce")] // the own city
    [InlineData(1, "btnTrade btnConquer btnAttack")] // an enemy next door
    [InlineData(5, "")] // there is peace
    [InlineData(8, "btnTrade btnAffiliate")] // a vassal
    [InlineData(9, "btnTrade btnConquer")] // a friend next door
    [InlineData(10, "btnTrade btnAttack")] // nobody's friend
    public void A_card_offers_what_can_be_done(int place, string buttons)
    {
        _area.Meet(place);
        _game.RunFrame();
        Assert.Equal(buttons, Buttons);
    }

    [Theory]
    [InlineData(0, "", "")] // the own city
    [InlineData(1, "Odds Conquests", "ERROR_240502")] // an enemy next door
    [InlineData(8, "", "")] // a vassal of the own nation, whom nobody here would fight
    [InlineData(9, "Odds", "ERROR_240502")] // the lord: a rising is none of the day's conquests
    [InlineData(10, "Odds", "ERROR_240502")] // nobody's friend, and too small to be conquered
    [InlineData(11, "", "")] // the other vassal
    public void A_card_tells_of_odds_and_winter_only_where_the_player_could_march(int place, string inSpring, string inWinter)
    {
        User.Player._player.EPlayerTitleID = Tables.GetPlayerTitleData().MaxBy(title => title.PartsCityCount)!.idx; // there is room for more vassals
        // Both seasons use the same game and card, so the winter pass also proves that the odds
        // and conquests of spring disappear again.
        foreach (var (season, expected) in new[] { (SeasonIdx.Spring, inSpring), (SeasonIdx.Winter, inWinter) })
        {
            User.Player.UpdateESeasonID((int)season);
            _area.Meet(place);
            _game.RunFrame();
            Assert.Equal(expected, string.Join(' ', ((string[])["Odds", "Conquests", "ERROR_240502"]).Where(_game.IsShown)));
        }
    }

    [Fact]
    public void The_card_of_the_own_city_grows_with_it()
    {
        var level = Tables.GetFeatureUnlockLevel("ARMISTICE");
        // One level below the unlocking one hides the truce button; the level itself, set through
        // the city hall further down, must show it.
        User.Player._player.Level = level - 1;
        _area.Meet(0);
        _game.RunFrame();
        Assert.False(_game.IsShown("btnTruce"));
        // The place is not met again and no frame is run: the open card has to take over the new
        // level, its text and the button from this change alone.
        User.Building.SetBuildingLevel((int)BuildingIdx.Cityhall, level);
        var card = _game.Root.GetBelow<VAreaPopup>()!;
        Assert.Equal((true, $"{level}"), (_game.IsShown("btnTruce"), card._txtLevel.Text));
        var town = card._mainImage.SpriteName;
        User.Building.SetBuildingLevel((int)BuildingIdx.Cityhall, 31);
        Assert.NotEqual(town, card._mainImage.SpriteName); // it is greater now
    }

    [Fact]
    public void Snow_comes_and_melts_little_by_little_before_the_player_s_eyes()
    {
        foreach (var (season, isGreenAfter) in new[] { (SeasonIdx.Winter, false), (SeasonIdx.Spring, true), (SeasonIdx.Summer, true) })
        {
            // Read before the season changes. From spring to winter and back the map turns; from
            // spring to summer it is green already, so isTurning is false and no fading may be
            // seen.
            var isTurning = isGreenAfter != _game.IsShown("Map/Summer");
            User.Player.UpdateESeasonID((int)season);
            // The season is stored first, so that whoever hears of the daily reset finds the new
            // one.
            NetworkEventDispatcher.GetInstance().DailyResetAction();
            // One second is still within the change: both maps and Past are shown if it turns.
            // Five more seconds are enough to leave the new map alone.
            _game.Run(1);
            Assert.Equal((isTurning || isGreenAfter, isTurning || !isGreenAfter), (_game.IsShown("Map/Summer"), _game.IsShown("Map/Winter")));
            Assert.Equal(isTurning, _game.IsShown("Past"));
            _game.Run(5);
            Assert.Equal((isGreenAfter, !isGreenAfter, false), (_game.IsShown("Map/Summer"), _game.IsShown("Map/Winter"), _game.IsShown("Past")));
        }
    }

    [Fact]
    public void In_a_foreign_area_nobody_is_conquered()
    {
        // The player's home moves to another city while the samples' area stays on the screen,
        // which makes it a foreign one. Compared with home, places 1 and 9 lose btnConquer and
        // keep the rest.
        User.Player.UpdateECityID(3);
        foreach (var (place, buttons) in new[] { (1, "btnTrade btnAttack"), (3, ""), (9, "btnTrade") })
        {
            _area.Meet(place);
            _game.RunFrame();
            Assert.Equal(buttons, Buttons);
        }
    }

    [Fact]
    public void An_armistice_counts_down_and_then_the_city_can_be_attacked()
    {
        User.Occupation.GetOccupationList()[1].SuspensionTime = 3;
        _area.Meet(1);
        Assert.Contains("00:00:03", _game.TextOf("GracePeriodGroup"), StringComparison.Ordinal);
        // Calling the listeners by hand is one tick of the clock, which takes a second off without
        // any waiting.
        TimerController.OnUpdate.Listeners!();
        Assert.Contains("00:00:02", _game.TextOf("GracePeriodGroup"), StringComparison.Ordinal);
        // The city on the map is found by its data being the very object in the occupation list,
        // so the test watches the map's sign along with the card.
        var sign = _game.Root.GetAllBelow<VBtnArea>().Find(city => city.GetData() == User.Occupation.GetOccupationList()[1])!._protectIndicator;
        Assert.True(sign.ActiveSelf);
        // Zero is written straight into the data; the next tick must then free the button on the
        // card and take the sign off the map.
        User.Occupation.GetOccupationList()[1].SuspensionTime = 0;
        TimerController.OnUpdate.Listeners!();
        Assert.True(_game.IsShown("btnAttack"));
        Assert.False(sign.ActiveSelf);
    }

    [Fact]
    public void An_armistice_that_ended_while_the_computer_slept_is_over()
    {
        User.Occupation.GetOccupationList()[1].SuspensionTime = 600;
        _area.Meet(1);
        // 600 less the 500 skipped leaves 100, and the tick after it takes one more: 99 seconds,
        // shown as 00:01:39.
        TimerController.Skipped.Listeners!(500);
        TimerController.OnUpdate.Listeners!();
        Assert.Contains("00:01:39", _game.TextOf("GracePeriodGroup"), StringComparison.Ordinal);
        // This skip is longer than the 99 seconds left, so the armistice has to end although the
        // count never stands at exactly zero.
        TimerController.Skipped.Listeners!(500);
        TimerController.OnUpdate.Listeners!();
        Assert.True(_game.IsShown("btnAttack"));
    }

    [Fact]
    public void In_winter_the_legions_stay_at_home()
    {
        User.Player.UpdateESeasonID((int)SeasonIdx.Winter);
        _area.Meet(1);
        // Selected is true on a button whose action is allowed. It is read without running a
        // frame, so Meet itself has to set it.
        Assert.Equal((false, false), (_game.Find<UILabelButton>("btnAttack").Selected, _game.Find<UILabelButton>("btnConquer").Selected));
    }

    [Theory]
    [InlineData(1, "")]
    [InlineData(0, "ERROR_CONQUESTS_TODAY")]
    public void A_card_counts_the_day_s_conquests(int left, string reason)
    {
        using var texts = new KeyTexts("ERROR_CONQUESTS_TODAY");
        // The tooltip must exist before the tap, because the reason is read from
        // SimpleDescPopup.Instance.
        _game.Show("UI/Parts/Tooltips");
        // Without vassals there is room for another, which leaves the day's conquests as what
        // decides.
        User.Occupation.GetPlayerOccupation()!._listLiegePlayer.Clear();
        _area.Conquests = left;
        _area.Meet(1);
        _game.RunFrame();
        _game.Tap("btnConquer");
        Assert.True(_game.IsShown("Conquests"));
        // A hidden tooltip counts as no reason, whatever text its label holds. With 1 left the
        // button is allowed and the reason empty; with 0 it is the other way round.
        Assert.Equal((left > 0, reason),
            (_game.Find<UILabelButton>("btnConquer").Selected, SimpleDescPopup.Instance!.Object.ActiveSelf ? SimpleDescPopup.Instance._desc.Text : ""));
    }

    [Fact]
    public void A_card_tells_both_odds_where_the_lord_fights_for_his_vassal_s_oath_only()
    {
        const int VassalOfAnother = 6, Title = 18; // with room for more vassals
        // Both texts are cut down to their first argument, so the labels show the bare number of
        // the odds.
        using var texts = new KeyTexts(("UI_AREA_WINS", "{1}"), ("UI_AREA_WINS_GAPS", "{1}"));
        _area.Honour(Title);
        _area.Meet(VassalOfAnother);
        _game.RunFrame();
        Assert.Equal(("7", "2", "Quintus Falco"), (_game.TextOf("Odds/Value"), _game.TextOf("LordOdds/Value"), _game.TextOf("LordOdds/Count")));
        Assert.False(_game.IsShown("Facts/Lord"));
        // The lord's odds of 2 belong to the conquest and the player's own 7 to the attack; each
        // button must hand its own number on to the battle.
        foreach (var (button, odds) in new[] { ("btnConquer", 2), ("btnAttack", 7) })
        {
            _game.Tap(button);
            Assert.Equal(odds, User.BattleInfo.Odds); // of which an army with gaps is warned
            // The tap leads away from the card, so what it opened is closed and the place met
            // again before the next button is tried.
            PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
            _area.Meet(VassalOfAnother);
            _game.RunFrame();
        }
        // Place 1 is the counterpart: no second odds, but the line about the lord, which was
        // hidden before, is there.
        _area.Meet(1);
        _game.RunFrame();
        Assert.Equal((false, true), (_game.IsShown("LordOdds"), _game.IsShown("Facts/Lord")));
    }

    [Theory]
    [InlineData(Check.Conquest, "lb_Free")]
    [InlineData(Check.Attack, "1")] // the free marches of an attack are no help
    public void A_rising_and_a_conquest_tell_what_they_take(int free, string price)
    {
        const int Title = 18, BitsOfAKind = 3;
        using var texts = new KeyTexts("lb_Free", "UI_AREA_CONQUESTS");
        // Multiplication binds before the shift, so each kind has three bits and its count is set
        // to 1: a kind of 2, for example, would give 1 << 6 = 64.
        User.Player.UpdateGameBuff(1 << BitsOfAKind * free);
        _area.Honour(Title);
        // Place 9 is the lord, so btnConquer means a rising here; place 1 below is a plain
        // conquest. Both must name the same price.
        _area.Meet(9);
        _game.RunFrame();
        Assert.Equal(price, _game.TextOf("btnConquer/Gain"));
        _area.Meet(1);
        _game.RunFrame();
        Assert.Equal($"{price}  ·  UI_AREA_CONQUESTS", _game.TextOf("Conquests"));
    }

    [Fact]
    public void The_longest_message_and_a_card_full_of_facts_leave_the_buttons_free()
    {
        const int Neighbour = 1, Title = 18, LongestMessage = 100;
        // The text has 9 characters and is repeated a hundred times, then cut to exactly 100:
        // eleven whole repeats and one letter.
        User.Occupation.GetOccupationList()[Neighbour].Message = string.Concat(Enumerable.Repeat("No toll. ", LongestMessage))[..LongestMessage];
        _area.Honour(Title);
        _area.Meet(Neighbour);
        _game.RunFrame();
        var last = _game.Find<LayoutArea>("Conquests");
        var button = _game.Find<BoxCollider>("btnConquer");
        // Y grows upwards, so the lower edge of the last line has to lie above the upper edge of
        // the button.
        Assert.True(Middle(last) - last.Size.Y / 2 > Middle(button) + button.Size.Y / 2);

        // Dividing by the world scale brings the position into the units of Size, with which it is
        // added up above.
        static float Middle(Component part) => part.Object.WorldPosition.Y / part.Object.WorldScale.Y;
    }

    [Theory]
    [InlineData(DaoUdTrade.UserTradeState.RECEIVED, true, "")]
    [InlineData(DaoUdTrade.UserTradeState.SEND, false, "ERROR_130004")]
    [InlineData(DaoUdTrade.UserTradeState.IMPOSSIBLE, false, "UI_LEFTMSG_CARAVAN_END")]
    public void A_card_says_why_no_caravan_can_leave(DaoUdTrade.UserTradeState state, bool may, string reason)
    {
        using var texts = new KeyTexts("ERROR_130004", "UI_LEFTMSG_CARAVAN_END");
        _game.Show("UI/Parts/Tooltips");
        // The trading house gets level 10 so that the state of the trade, and not the building,
        // decides.
        User.Building.SetBuildingLevel((int)BuildingIdx.Trading, 10);
        User.Trade.InitTradeState(state);
        _area.Meet(9);
        _game.RunFrame();
        _game.Tap("btnTrade");
        Assert.Equal((may, reason),
            (_game.Find<UILabelButton>("btnTrade").Selected, SimpleDescPopup.Instance!.Object.ActiveSelf ? SimpleDescPopup.Instance._desc.Text : ""));
        // The gain is shown only with a caravan that may leave.
        Assert.Equal(may, _game.IsShown("btnTrade/Gain")); // what it would bring
    }

    [Fact]
    public void Who_rules_too_small_a_city_reads_when_he_may_attack()
    {
        using var texts = new KeyTexts("ERROR_ATTACK_TOO_EARLY", "UI_MESSAGE_UNLOCK");
        _game.Show("UI/Parts/Tooltips");
        // At level 2 the attack is still locked; the tooltip joins the reason and the unlocking
        // hint with a line break.
        User.Player._player.Level = 2;
        _area.Meet(1);
        _game.RunFrame();
        _game.Tap("btnAttack");
        Assert.Equal("ERROR_ATTACK_TOO_EARLY\nUI_MESSAGE_UNLOCK", SimpleDescPopup.Instance!._desc.Text);
    }

    [Fact]
    public void Whoever_would_move_reads_how_the_taxes_change_and_how_long_the_oxen_rest()
    {
        const int There = 18;
        // The question is reduced to its two arguments, the change of the taxes and the time of
        // rest, with a bar between them.
        using var texts = new KeyTexts(("MIGRATION_CONFIRM_MESSAGE", "{1}|{2}"), ("TIME_HOURS_MINUTES", "{1}H {2}M"));
        var asked = "";
        var questions = PopupEventDispatcher.GetInstance().OpenMsgPopupEvent;
        _area.Travel(There);
        User.Player.UpdateMigrationTime(0);
        // The place to go to gets a prosperity of 200, from which the test expects a gain rather
        // than a loss.
        User.Player.UpdateCityLoyalty(100);
        User.City.GetCity(There)!.Prosperity = 200;
        // The listener is added just for the tap and taken off after it, so that it does not stay
        // with the shared dispatcher.
        questions.Add(Hear);
        _game.Tap(VUIAreaNavBar.Instance!._spRelocate.Object);
        questions.Remove(Hear);
        // A plus, then a number that does not begin with zero and may have commas, then exactly
        // one hour.
        Assert.Matches(@"^\+[1-9][\d,]*\|1H 00M$", asked);

        void Hear(int type, string text, string title, OnClickOK? agree, OnClickCancel? refuse, (int Type, int Amount)[] prices) => asked = text;
    }

    [Fact]
    public void A_card_counts_the_vassals_for_whose_names_it_has_no_room()
    {
        // Seven names meet five labels: four take A to D, and the last counts the others, 7 - 4 =
        // 3.
        User.Occupation.GetPlayerOccupation()!._listLiegePlayer = [.. "ABCDEFG".Select(name => new VoUdOccupationPlayer { NickName = $"{name}" })];
        _area.Meet(0);
        Assert.Equal(["A", "B", "C", "D", "+3"], _game.Root.GetBelow<VAreaPopup>()!._lbAffiliateList.Select(label => label.Text));
    }

    [Fact]
    public void Words_that_were_taken_from_the_gate_do_not_come_back()
    {
        var popup = _game.Root.GetBelow<VAreaPopup>(includeInactive: true)!;
        User.Occupation.GetOccupationList()[0].Message = "Beware of the goat";
        _area.Meet(0);
        Assert.Equal("Beware of the goat", popup._txtMsgEdit.Text);
        // The empty text comes in the way a server message does. The second Meet must then show
        // nothing, not the words that were put on the card before.
        SMReceiveManager.GetInstance().netRecivePlayer.ScPlayerMessage(new() { { "P1", "" } });
        _area.Meet(0);
        Assert.Equal("", popup._txtMsgEdit.Text);
    }

    [Fact]
    public void News_of_the_page_that_is_shown_leaves_the_map_where_it_is()
    {
        var map = _game.Root.GetBelow<VMArea>()!;
        // Zooming in on a point gives the map a target of its own; news of the same page must not
        // move it.
        map.SetZoomOnPos(new(200, 100), map._maxZoomInScale);
        var place = map.zoomTarget!.Position;
        _area.ShowPage();
        Assert.Equal(place, map.zoomTarget.Position);
    }

    [Fact]
    public void The_bar_follows_a_new_title_and_a_greater_city()
    {
        // The command passes through the message receiver, and nothing is opened anew before the
        // bar is read, so the bar has to follow the event itself.
        SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("PLAYER_TITLE", new() { { "P1", 1 } }));
        Assert.EndsWith($"/ {User.Player.GetPlayerTitle()!.FarmCount}", _game.TextOf("ButtonFarm/Count"), StringComparison.Ordinal);
        User.Building.SetBuildingLevel((int)BuildingIdx.Cityhall, User.Player.GetLevel() + 1);
        // It is not this map.
        Assert.Equal((0f, true), (_game.Find<Sprite>("ButtonCastle/Icon").grayScale, _game.Find<Sprite>("ButtonFarm/Icon").grayScale > 0));
    }

    [Theory]
    [InlineData("0", 1)]
    [InlineData("-4", 1)]
    [InlineData("7", 7)]
    [InlineData("99", 12)]
    [InlineData("x", 3)]
    [InlineData("x", 3, Key.Escape)]
    [InlineData("8", 8, Key.Escape)]
    public void The_bar_goes_to_the_page_that_is_written(string text, int expected, Key end = Key.Enter)
    {
        // The list begins with the page that is shown, 3, so a text that is no number and asks for
        // no page still finds 3 as the last entry.
        List<int> pages = [3];
        UIEventDispatcher.GetInstance().AreaNavPageEvent.Add(pages.Add);
        _game.Tap("Pager/Page");
        // Numbers are held within 1 and 12: 0 and -4 give 1, 99 gives 12. Escape does not take a
        // number back, so 8 goes to page 8 with it, too.
        _game.Type(text);
        _game.PressKey(end);
        Assert.Equal((expected, $"{expected}"), (pages[^1], _game.TextOf("Pager/Page")));
    }

    [Fact]
    public void A_card_closes_when_its_place_goes_with_the_page()
    {
        var closed = 0;
        // Turning the page must close the card exactly once; a second call would fail the test as
        // well.
        PopupEventDispatcher.GetInstance().CloseSmallPopEvent.Add(() => closed++);
        _game.Tap("Pager/Right");
        Assert.Equal(1, closed);
    }

    [Fact]
    public void A_foreign_area_opens_on_any_of_its_pages_and_the_own_one_at_home()
    {
        List<int> pages = [];
        UIEventDispatcher.GetInstance().AreaNavPageEvent.Add(pages.Add);
        HashSet<string> seen = [];
        // The page of a foreign area is drawn by chance, so it is opened forty times. With more
        // than ten pages to draw from, four or fewer different ones are next to impossible.
        for (var i = 0; i < 40; i++)
        {
            // Going out to the world and back in with another area's index makes the bar start
            // anew; it shows a dash until it is given a page.
            Tables.ScreenChange = (int)ScType.World;
            User.currentArerIndex = 3;
            Tables.ScreenChange = (int)ScType.Local;
            VUIAreaNavBar.SetActive(true);
            Assert.EndsWith("-", _game.TextOf("Pager/Page"), StringComparison.Ordinal);
            VUIAreaNavBar.SetPageNum(VUIAreaNavBar.AreaNavType.Local, 1);
            // The second call answers the page request that the first may have raised; the bar
            // must settle on that page and not draw again.
            VUIAreaNavBar.SetPageNum(VUIAreaNavBar.AreaNavType.Local, 1); // the page that it led to
            seen.Add(_game.TextOf("Pager/Page"));
        }
        Assert.True(seen.Count > 4);
        Assert.All(pages, page => Assert.InRange(page, 2, 12));

        // From here on only the visit to the own area counts: it must open on page 3 without
        // asking for a page.
        pages.Clear();
        _area.Visit((int)SeasonIdx.Spring);
        Assert.Empty(pages);
        Assert.Equal("3", _game.TextOf("Pager/Page"));
    }

    [Theory]
    [InlineData(31, 0, "UI_GUILD_LASTMONTH", "UI_GUILD_LASTDAY")]
    [InlineData(1, 5, "UI_GUILD_LASTDAY", "UI_GUILD_LASTDAY")]
    [InlineData(0, 0, "UI_GUILD_LASTMINUTE", "UI_GUILD_LASTMINUTE")]
    public void Tributes_tell_how_long_ago_they_were_paid(int days, int hours, string lord, string vassal)
    {
        using var texts = new KeyTexts(lord, vassal);
        var page = Prefabs.Create<VOccupationTab>("Popup/LargePopup/VOccupationTab", _game.Root);
        // The half minute more keeps the time clearly past each full day or hour, and with 0 and 0
        // makes the tribute thirty seconds old.
        var paid = (double)GameTime.GetTimeMillis(Clock.UtcNow.AddDays(-days).AddHours(-hours).AddSeconds(-30));
        page._owner.Show(new(), false, 5, paid);
        page._affiliate.Show(new(), false, 5, paid);
        // The same time is told in two ways: after 31 days the lord's line speaks of months and
        // the vassal's still of days.
        Assert.Equal((lord, vassal), (page._owner.RecentTribute.Text, page._affiliate.RecentTribute.Text));
    }

    [Fact]
    public void Every_vassal_of_the_highest_title_has_a_row()
    {
        var page = Prefabs.Create<VOccupationTab>("Popup/LargePopup/VOccupationTab", _game.Root);
        // The rows are fixed in the prefab and the numbers come from the title table, so a title
        // with more vassals needs more rows there.
        Assert.Equal(Tables.GetPlayerTitleData().Max(title => title.PartsCityCount), page._checkboxs.Length);
    }
}
