/*
 * Tries the windows of the buildings in a game whose stores are set by hand. xUnit runs the
 * constructor before each test and each row of data, and it brings levels, coins, builders, clocks
 * and items to the same state. A test then changes what it is about, calls Open, and taps or calls
 * the window. It reads the outcome from the page, a message or the list of requests. The stores
 * are changed in the game and not on the server, so a request that went out is the proof that an
 * order was accepted.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>What the windows of the buildings let a player of level 9 do, and what they say to the rest.</summary>
public sealed class BuildingTests : IClassFixture<CityGame>
{
    const int Level = 9, Plenty = 1_000_000;

    readonly Headless _game;
    readonly List<string> _requests;

    public BuildingTests(CityGame city)
    {
        _game = city.Enter();
        _requests = city.Requests;
        User.Player._player.Level = Level;
        // The first entry is the city hall at 9, and the others stand at 8. Each of them can thus
        // rise once before the city hall holds it back.
        for (var building = 0; building < User.Building._building.ListBuildingLevel.Count; building++)
            User.Building._building.ListBuildingLevel[building] = building == 0 ? Level : Level - 1;
        User.Player.UpdateMaxDevelopBuildingCount(2);
        User.Player.UpdateCurDevelopBuildingCount(0);
        User.Player.UpdateCoin(Plenty);
        User.Player.UpdateMaxCoin(Plenty);
        User.Player.UpdatePoint(50);
        // The fixture serves the whole class, so clocks and items that an earlier test has left
        // must go.
        User.WaittingTime._listwaittingtime.Clear();
        User.Item.Reset();
    }

    void Open(BuildingIdx building, string tab = "")
    {
        // Returns when the loading overlay is gone, since it would lie over whatever the test taps
        // next.
        VMLargePopup.Instance!.OpenTap((int)building, tab, false, "");
        _game.Run(0.1);
        _game.Await(() => !_game.IsShown("VMLoading/Overlay"));
    }

    [Fact]
    public void Tabs_that_share_a_page_keep_it_and_Escape_closes_the_window()
    {
        Open(BuildingIdx.Lab, "UI_MENU_TECH");
        var list = _game.Find<VTechTap>("VMLargePopup");
        var section = _game.Find<TechUpgradeTab>("VMLargePopup");
        _game.Tap("Tab1");
        _game.Run(0.1);
        // Compares the very objects and not their contents: the tab has changed, but the list and
        // its section must not have been built anew.
        Assert.Equal(("UI_MENU_FORM", list, section),
            (VMLargePopup.Instance!._curTabName, _game.Find<VTechTap>("VMLargePopup"), _game.Find<TechUpgradeTab>("VMLargePopup")));
        Open(BuildingIdx.Barracks);
        Assert.True(list.IsDestroyed);
        _game.Back();
        // The closed window still remembers the building and the tab that were open last.
        Assert.Equal((false, 13, "UI_MENU_Draft"),
            (_game.IsShown("VMLargePopup"), VMLargePopup.Instance!._lastBuildingIndex, VMLargePopup.Instance._lastTabName));
    }

    [Fact]
    public void The_dark_behind_a_window_follows_it_and_does_not_stay()
    {
        Open(BuildingIdx.Bank);
        _game.Run(0.3);
        _game.Back();
        // Closing takes the veil away gradually: it is still there right after Back and must be
        // gone 0.3 seconds later.
        Assert.True(_game.IsShown("Veil"));
        _game.Run(0.3);
        Assert.False(_game.IsShown("Veil"));
    }

    [Theory]
    [InlineData(BuildingIdx.Bank, 0, 0, Plenty, "Building.UPGRADE")]
    [InlineData(BuildingIdx.Bank, 0, 0, 0, "ERROR_110001")]
    [InlineData(BuildingIdx.Bank, 0, 2, Plenty, "UI_BUILDING_UPGRADE_CD")] // no builders left: one of them can be hurried
    [InlineData(BuildingIdx.Cityhall, 0, 0, Plenty, "Building.UPGRADE")]
    [InlineData(BuildingIdx.Cityhall, 6, 0, Plenty, "ERROR_370003")] // as high as this city allows
    [InlineData(BuildingIdx.Cityhall, 99, 0, Plenty, "MSG_GENERAL_MAXREACHED")] // and as high as any
    [InlineData(BuildingIdx.Bank, 99, 0, Plenty, "MSG_GENERAL_MAXREACHED")] // the city hall cannot help
    public void An_upgrade_begins_or_the_player_hears_what_stands_in_the_way(BuildingIdx building, int higher, int atWork, int coins, string outcome)
    {
        User.Building._building.ListBuildingLevel[(int)building - 1] += higher;
        // The clocks and the number of busy builders are separate stores, so both have to be set
        // to show the same work.
        for (var site = 1; site <= atWork; site++)
            User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, site, site, 90));
        User.Player.UpdateCurDevelopBuildingCount(atWork);
        User.Player.UpdateCoin(coins);
        Open(building);
        VMLargePopup.Instance!.UpgradeBuilding((int)building);
        _game.RunFrame();
        // A message hides whatever was requested, so a row names either the text of the message
        // or, when none is shown, the request.
        Assert.Contains(outcome, _game.IsShown("VMMsgPopup") ? _game.TextOf("VMMsgPopup") : string.Join(' ', _requests), StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_clicks_upgrade_once_too_often_buys_nothing_at_the_city_hall()
    {
        // The laboratory is now as high as the city hall, so the first click leads to the city
        // hall instead of starting an upgrade.
        User.Building._building.ListBuildingLevel[(int)BuildingIdx.Lab - 1] = Level;
        Open(BuildingIdx.Lab);
        // The place is measured once, on the laboratory's page. The later clicks hit the same spot
        // on the screen, where the city hall's button has appeared, and must not buy anything
        // until the page has stood for a moment.
        var button = Camera.Main!.ToScreen(_game.Find<BuildingWindow>("VMLargePopup")._btnUpgrade.Object.WorldPosition);
        for (var click = 0; click < 3; click++)
            Click();
        Assert.Equal((int)BuildingIdx.Cityhall, VMLargePopup.Instance!._curBuildingIndex);
        Assert.DoesNotContain("Building.UPGRADE", _requests);
        _game.Run(0.5);
        _game.Await(() => !_game.IsShown("VMLoading/Overlay"));
        Click();
        Assert.Contains("Building.UPGRADE", _requests);

        // A frame runs between press and release so that the game sees them apart, and 0.4 seconds
        // pass before the next click.
        void Click()
        {
            Input.Press(button);
            _game.RunFrame();
            Input.Release(button);
            _game.Run(0.4);
        }
    }

    [Fact]
    public void A_price_that_the_bank_cannot_hold_leads_to_the_bank_and_not_to_more_taxes()
    {
        var price = Tables.GetBuildingUpgradeCoin((int)BuildingIdx.Cityhall, Level);
        // One coin is missing, but the bank is full as well. Taxes could not fill the gap, so the
        // message must speak of the bank.
        User.Player.UpdateCoin(price - 1);
        User.Player.UpdateMaxCoin(price - 1);
        Open(BuildingIdx.Cityhall);
        VMLargePopup.Instance!.UpgradeBuilding((int)BuildingIdx.Cityhall);
        _game.RunFrame();
        Assert.Contains("UI_BANK_TOO_SMALL", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        _game.Tap("Okbtn");

        // A bank that holds exactly the price is large enough.
        User.Player.UpdateMaxCoin(price);
        User.Player.UpdateCoin(price); // to the last coin
        VMLargePopup.Instance.UpgradeBuilding((int)BuildingIdx.Cityhall);
        Assert.Contains("Building.UPGRADE", _requests);
    }

    [Fact]
    public void Whoever_is_led_to_a_locked_page_hears_what_opens_it()
    {
        Open(BuildingIdx.Market, "UI_GENERAL_EXCHANGE");
        Assert.Contains("UI_MESSAGE_UNLOCK", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        Assert.False(_game.IsShown("VMLargePopup"));
    }

    [Fact]
    public void A_second_press_on_a_house_hurries_its_builders_also_before_the_clock_has_ticked()
    {
        Open(BuildingIdx.House1);
        // The clock is added behind the back of the open page, whose row may still offer an
        // upgrade. The tap has to look at the clocks itself, or it would order the work a second
        // time.
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, (int)BuildingIdx.House1, 7, 90));
        _game.Tap("House/UpgradeBtn");
        Assert.Contains("UI_BUILDING_UPGRADE_CD", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        Assert.DoesNotContain("Building.UPGRADE", _requests);
    }

    [Fact]
    public void A_price_of_millions_is_told_to_the_last_coin()
    {
        // Takes the lowest level whose price exceeds a million, since a number of that size might
        // be shortened; the page must write it out, as in 1,234,567.
        var level = Enumerable.Range(1, 60).First(level => Tables.GetBuildingUpgradeCoin((int)BuildingIdx.Cityhall, level) > 1_000_000);
        User.Building._building.ListBuildingLevel[(int)BuildingIdx.Cityhall - 1] = level;
        Open(BuildingIdx.Cityhall);
        Assert.Contains($"{Tables.GetBuildingUpgradeCoin((int)BuildingIdx.Cityhall, level):N0}", _game.TextOf("VMLargePopup"), StringComparison.Ordinal);
    }

    [Fact]
    public void What_is_as_high_as_the_city_hall_leads_there()
    {
        // Equal levels are enough to hold the bank back, so the button leads to the city hall and
        // sends no request.
        User.Building._building.ListBuildingLevel[(int)BuildingIdx.Bank - 1] = User.Player.GetLevel();
        Open(BuildingIdx.Bank);
        _game.Tap("UpgradeBtn");
        Assert.True(VMLargePopup.Instance!.IsOpen((int)BuildingIdx.Cityhall));
        Assert.DoesNotContain("Building.UPGRADE", _requests);
    }

    [Fact]
    public void A_house_rises_by_the_button_in_its_row()
    {
        Open(BuildingIdx.House1);
        _game.Tap("House/UpgradeBtn");
        Assert.Contains("Building.UPGRADE", _requests);
    }

    /// <summary>Speed-up items are used first, and gold pays the rest.</summary>
    [Theory]
    [InlineData(59, 0)]
    [InlineData(1_230, 0)]
    [InlineData(1_230, 2)]
    [InlineData(1_230, Plenty)]
    public void Finishing_early_costs_items_and_gold(int seconds, int items)
    {
        var price = Tables.GetPriceOfEnd(WaittingTimeType.Build, seconds).Gold;
        // An item replaces one gold. Two items against a price of 21 would show 2 and 19; without
        // items the price is gold alone, and with plenty it is items alone. The number of items
        // comes first, as it does on the popup.
        int[] prices = items is 0 or Plenty ? [price] : [items, price - items];
        User.Player.UpdatePoint(price);
        if (items > 0)
            User.Item.AddItem(new VoUdItem { OwnerItemID = 5, EItemID = 1005, EItemTypeID = (int)ItemType.NormalItem, Count = items });
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, (int)BuildingIdx.Bank, 7, seconds));
        Open(BuildingIdx.Bank);
        _game.Tap("UpgradeBtn");
        _game.RunFrame();
        var counters = _game.Find("Prices").GetAllBelow<GeneralResourceCounter>();
        Assert.Equal(prices.Select(part => $"{part}"), counters.Select(counter => counter.IconHelper.Text));
        Assert.All(counters, counter => Assert.NotEqual("", counter.IconHelper.Icon));
        _game.Tap("Answers/Okbtn");
        Assert.Contains("WaittingTime.INIT", _requests);
    }

    [Fact]
    public void What_has_ended_while_the_player_was_asked_costs_nothing()
    {
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, (int)BuildingIdx.Bank, 7, 90));
        Open(BuildingIdx.Bank);
        _game.Tap("UpgradeBtn");
        // The work ends while the question is open. A yes must then send nothing, because there is
        // no clock left to finish.
        User.WaittingTime.DeleteWaittingTimeData(7);
        _game.Tap("Answers/Okbtn");
        Assert.DoesNotContain("WaittingTime.INIT", _requests);
    }

    [Fact]
    public void The_question_whether_to_finish_early_goes_when_the_work_is_done()
    {
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, (int)BuildingIdx.Bank, 7, 3));
        Open(BuildingIdx.Bank);
        _game.Tap("UpgradeBtn");
        Assert.True(_game.IsShown("Answers/Okbtn"));
        _game.Run(4);
        Assert.False(_game.IsShown("Answers/Okbtn"));
    }

    [Fact]
    public void A_tab_opens_its_lock_in_the_moment_in_which_the_city_has_grown()
    {
        User.Player._player.Level = User.Building._building.ListBuildingLevel[0] = 4;
        Open(BuildingIdx.Cityhall);
        // The button is looked up once, before the city grows, so the one already on the page has
        // to open its lock.
        var titles = _game.Find("VMLargePopup").GetAllBelow<VBtnLargePopup>().Single(button => button.Data?.Name == "UI_PROMOTION_TITLE_PROMOTION");
        Assert.False(titles.IsButtonActive());
        User.Building.SetBuildingLevel((int)BuildingIdx.Cityhall, 5);
        Assert.True(titles.IsButtonActive());
    }

    [Fact]
    public void Scholars_who_have_rested_can_be_sent_to_work_at_once()
    {
        // This clock marks three seconds of rest and not a research under way. The button must
        // change its colour by itself when they are over.
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Technical, 0, 9, 3) { IsWait = 1 });
        Open(BuildingIdx.Lab, "UI_MENU_TECH");
        var button = _game.Find<TechUpgradeTab>("VMLargePopup")._tectInfoSection.UpgradeBtn;
        Assert.Equal("Button_general_yellow", button._spIcon!.SpriteName);
        _game.Await(() => button._spIcon.SpriteName == "Button_general_blue");
    }

    [Theory]
    [InlineData(0, "VMMsgPopup")]
    [InlineData(1, "TwoPurchaseOptionPopup")]
    public void Marching_orders_are_sold_as_long_as_some_are_missing(int missing, string answer)
    {
        User.Player.UpdateMilitaryCommand(User.Player.GetMaxMilitaryCommand() - missing);
        _game.Tap("CommandAddBtn");
        Assert.True(_game.IsShown(answer));
    }

    [Fact]
    public void Who_buys_many_marching_orders_is_told_how_many()
    {
        // Seventeen orders are missing, and the second offer fills them all, so its question has
        // to name 17.
        User.Player.UpdateMilitaryCommand(User.Player.GetMaxMilitaryCommand() - 17);
        _game.Tap("CommandAddBtn");
        _game.Tap("Offer2/Button");
        Assert.Contains("17", _game.TextOf("VMMsgPopup/Contents/TextArea"), StringComparison.Ordinal);
    }

    /// <summary>At level 8 a hundred soldiers eat what the table says; food is paid whole.</summary>
    [Theory]
    [InlineData(0, 1_000, 0, false)]
    [InlineData(Plenty, 0, 0, false)]
    [InlineData(Plenty, 1_000, 1_000, true)]
    public void Recruits_need_food_and_room(int food, int room, int soldiers, bool canRecruit)
    {
        User.Player.UpdateFood(food);
        User.Player.UpdateMaxSoldierCount(2_000);
        // Room is what is left below 2,000 soldiers. With plenty of food and room for 1,000 the
        // page offers 1,000; without food or without room it offers none.
        User.Player._player.SoldierCount = 2_000 - room;
        Open(BuildingIdx.Barracks);
        var page = _game.Find<RecruitPopup>("BarrackTab");
        Assert.Equal((CommonUtil.ConvNumToStr(soldiers), canRecruit), (page._lbSoldierGain.Text, page._btnRecruit.Selected));
        // The button can be tapped even when it is not selected, so the missing request shows that
        // the tap was refused.
        _game.Tap(page._btnRecruit.Object);
        Assert.Equal(canRecruit, _requests.Contains("Building.BUY"));
        Assert.True(_game.IsShown("VMLargePopup"));
    }

    [Fact]
    public void Soldiers_who_come_meanwhile_leave_the_hand_at_the_barracks_where_it_is()
    {
        User.Player.UpdateFood(Plenty);
        User.Player.UpdateMaxSoldierCount(2_000);
        User.Player._player.SoldierCount = 1_000;
        Open(BuildingIdx.Barracks);
        var slider = _game.Find<RecruitPopup>("BarrackTab")._sliderSoldier;
        slider.Value = 0.25f;
        // The room grows from 1,000 to 1,010 and the barracks rise by a level, and both may
        // refresh the page. The slider must stay at a quarter instead of jumping back to its first
        // position.
        User.Player.UpdateSoldierCount(990); // a hero has risen, and some have joined him
        User.Building.SetBuildingLevel((int)BuildingIdx.Barracks, User.Building.GetBuildingLevel(BuildingIdx.Barracks) + 1);
        Assert.Equal(0.25f, slider.Value);
    }

    /// <summary>All heroes have their soldiers; only the barracks may have room.</summary>
    [Theory]
    [InlineData(0, "ERROR_290005")]
    [InlineData(1_000, "lb_DraftText")]
    public void Who_cannot_take_in_volunteers_reads_the_true_reason(int room, string reason)
    {
        // Full barracks are a reason of their own. With room for 1,000 the general text about
        // volunteers must appear instead, although 600 seconds of waiting remain in both rows.
        User.Player.UpdateMaxSoldierCount(2_000);
        User.Player._player.SoldierCount = 2_000 - room;
        User.Player.UpdateConscriptionFreeRemainTime(600);
        Open(BuildingIdx.Barracks);
        PointerListener.Of(_game.Find<RecruitPopup>("BarrackTab")._btnDraft.Object).Press(true);
        Assert.Equal(L10N.GetLang(reason), SimpleDescPopup.Instance!._desc.Text);
    }

    [Fact]
    public void A_visitor_waits_for_an_answer_and_both_answers_show_their_price()
    {
        Open(BuildingIdx.Cityhall);
        User.Tax.UpdateETaxEventID(11);
        // The visitor is put into the store by hand, so the event that announces him has to be
        // raised by hand too.
        NetworkEventDispatcher.GetInstance().TaxEventResultAction();
        _game.Run(0.1);
        var visit = Tables.GetTaxEventData(11)!;
        TaxEventPopup.GetEventRewardType(visit.ETaxEventRequitalTypeA1, visit.ValueA1, out _, out var first);
        Assert.Contains(first, _game.TextOf("TaxEventPopup/First"), StringComparison.Ordinal);
        // One coin cannot pay for the first answer. The refusal must leave the visitor standing,
        // so that the second answer can still be given.
        User.Player.UpdateCoin(1);
        _game.Tap("TaxEventRadioBtn1");
        Assert.Contains("ERROR_110001", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        _game.Tap("Okbtn");
        _game.Tap("TaxEventRadioBtn2");
        Assert.Contains("Player.CHOICETAXEVENT", _requests);
        Assert.False(_game.IsShown("TaxEventPopup"));
    }

    [Fact]
    public void The_sign_of_fame_on_an_answer_explains_itself()
    {
        const int FameToGain = 9;
        Open(BuildingIdx.Cityhall);
        // Finds a visitor whose second answer brings fame. GetOutcomes counts answers from zero,
        // so its 1 belongs to TaxEventRadioBtn2; numbers without a visitor are passed over.
        User.Tax.UpdateETaxEventID(Enumerable.Range(1, 50).First(id => Tables.GetTaxEventData(id)?.GetOutcomes(1)[0].Type == FameToGain));
        NetworkEventDispatcher.GetInstance().TaxEventResultAction();
        _game.Run(0.1);
        PointerListener.Of(_game.Find<BoxCollider>("TaxEventRadioBtn2").Object).Press(true);
        Assert.Equal(CommonUtil.GetResourceDesc((int)AllResourceType.Fame, -1), SimpleDescPopup.Instance!._desc.Text);
    }

    [Fact]
    public void The_seasons_sign_tells_what_today_brings_and_turns_with_the_day()
    {
        User.Player.UpdateESeasonID((int)SeasonIdx.Fall);
        _game.Tap("SeasonBtn");
        _game.Run(0.1);
        var season = Tables.GetSessionData((int)SeasonIdx.Fall)!;
        Assert.Equal((L10N.GetLang("UI_SEASON_3"), $"{season.TaxCount}"), (_game.TextOf("TitlePlate/Title"), _game.TextOf("Taxes/Value")));
        // Step0 is today's season and Step2 the one after next: fall, winter, spring.
        Assert.Equal(("icon_Season_Fall", "icon_Season_Spring"), (IconOf("Step0"), IconOf("Step2")));
        User.Player.UpdateESeasonID((int)SeasonIdx.Winter);
        // The popup stays open while the day changes and must redraw itself on this event.
        NetworkEventDispatcher.GetInstance().DailyResetAction();
        Assert.Equal("icon_Season_Winter", IconOf("Step0"));
        _game.Back();
        Assert.False(_game.IsShown("VSeasonPopup"));
        _game.Tap("SeasonBtn");
        VMController.GetInstance()!.ClosePopups(); // a raid begins
        Assert.False(_game.IsShown("VSeasonPopup"));

        string IconOf(string step) => _game.Find<Sprite>($"{step}/Icon").SpriteName;
    }
}
