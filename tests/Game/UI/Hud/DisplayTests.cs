/*
 * Checks the counters, event icons, quests and panels around the city view, and the times at which
 * market and forge change their prices. A test mostly fills the player's data first and then shows
 * the display, since that is when the display reads it. Later changes are made known by an update,
 * an event from the dispatcher or the passing of time, and the test then reads texts, colours or
 * visibility. HudGame starts a new game for every test and puts the player in his city.
 */
namespace Tamberlow.Game.Tests.UI.Hud;

/// <summary>What else stands at the edges of the view: counters, events, quests.</summary>
public sealed class DisplayTests : HudGame
{
    /// <summary>
    /// The store holds 1000. At 700 the counter is still white, a little above that it warns, and
    /// when full it takes its last colour.
    /// </summary>
    [Theory]
    [InlineData(700, "FFFFFF")]
    [InlineData(710, "EBC77A")]
    [InlineData(1000, "FF9D86")]
    public void A_counter_warns_before_the_store_is_full(int coins, string color)
    {
        User.Player.UpdateMaxCoin(1000);
        User.Player.UpdateCoin(coins);
        ShowHud();
        Assert.Equal(color, Game.Find("Coin/Amount").Get<Label>()!.Color.ToHex());
    }

    [Fact]
    public void Laurels_for_which_a_pass_had_room_are_too_many_when_it_ends()
    {
        // The points are just as many as fit without a pass. They are below the limit while the
        // pass lasts and reach it when it ends, although their number stays the same.
        User.Player.UpdateP2EPoint(User.Player.GetP2EMaxLimit());
        User.Player.korvantPass = true;
        ShowHud();
        User.Player.korvantPass = false;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
        Assert.Equal("FF9D86", Game.Find("Laurel/Amount").Get<Label>()!.Color.ToHex());
    }

    [Fact]
    public void A_new_amount_shows_after_its_counter_has_blinked()
    {
        User.Player.UpdateMaxFood(100_000);
        ShowHud();
        User.Player.UpdateFood(1234);
        // After 0.3 seconds the blink is still under way and the old amount stands; after 0.7 in
        // all the new one must be there.
        Game.Run(0.3);
        Assert.Equal("0", Game.TextOf("Food/Amount"));
        Game.Run(0.4);
        Assert.Equal("1,234", Game.TextOf("Food/Amount"));
    }

    /// <summary>Whatever it showed when it last blinked: nothing, or the same amount.</summary>
    [Fact]
    public void A_counter_follows_to_every_amount()
    {
        User.Player.UpdatePoint(100);
        ShowHud();
        // The 50 that gets 0.2 seconds is replaced in the middle of its blink by 80, the amount
        // shown before it. The counter must end on 80 and still follow to the next 50. Only steps
        // of a whole second are checked, as the blink is over by then.
        foreach (var (gold, seconds) in ((int, double)[])[(0, 1), (80, 1), (50, 0.2), (80, 1), (50, 1)])
        {
            User.Player.UpdatePoint(gold);
            Game.Run(seconds);
            if (seconds == 1)
                Assert.Equal($"{gold}", Game.TextOf("Gold/Amount"));
        }
    }

    [Fact]
    public void Each_event_has_one_icon_also_on_the_next_morning()
    {
        // Neither sorted nor freed of doubles, so a second icon for the same event or a wrong
        // order would show.
        int[] Shown() => [.. Scene.Get<VUIRightTop>()!.Object.GetAllBelow<EventIconBase>().Select(icon => icon.targetEvent!.eventId)];
        // Event n is visible from n - 2.5 to n - 0.5 days from now. At first that holds for 1
        // (-1.5 to 0.5) and 2 (-0.5 to 1.5); a day later 1 is over and 3, visible since 0.5, has
        // joined 2. Event 2 is shown before it starts.
        User.EventBanner.ListEventBanner = [.. Enumerable.Range(1, 4).Select(day => new VoUdEventBanner
        {
            idx = day, eventId = day, uiOrder = day, type = VoUdEventBanner.Icon, target = "Prefabs/Events/Icon.prefab", startLevel = 7, endLevel = 99,
            visibleEndLevel = 99, visibleStartTime = Clock.UtcNow.AddDays(day - 2.5), startTime = Clock.UtcNow.AddDays(day - 1.5),
            endTime = Clock.UtcNow.AddDays(day - 0.5),
        })];
        ShowHud();
        Assert.Equal([1, 2], Shown());

        Game.Stall(86_400);
        NetworkEventDispatcher.GetInstance().DailyResetAction();

        Assert.Equal([2, 3], Shown());
    }

    [Fact]
    public void An_offer_that_the_server_lists_no_more_is_gone()
    {
        var product = Tables.Shop.GetItem("offer_10")!;
        void ComeHome(params NetObject[] offers) => new NetRecivePlayer().ScPlayerHome(new() { { "S", new NetArray() }, { "L", new NetArray(offers) } });

        ComeHome(new NetObject { { "1", product.productid }, { "2", GameTime.GetTimeMillis(Clock.UtcNow.AddDays(2)) }, { "3", 0 } });
        Assert.True(product.limitedPurchasDate > Clock.UtcNow);

        // The product belongs to the shared tables and keeps its date from the last player, so a
        // list without it has to put the date back into the past.
        ComeHome(); // another player, in the same window
        Assert.True(product.limitedPurchasDate < Clock.UtcNow);
    }

    /// <summary>
    /// Folded, the list shows two quests, one of each kind if there are both; unfolded, it shows
    /// five at most, as with 1 main and 4 of 6 daily ones. The toggle appears only when there are
    /// more than two.
    /// </summary>
    [Theory]
    [InlineData(3, 2, false, 1, 1)]
    [InlineData(3, 0, false, 2, 0)]
    [InlineData(1, 6, true, 1, 4)]
    [InlineData(0, 0, true, 0, 0)]
    public void The_most_urgent_quests_stand_on_the_display(int main, int daily, bool open, int shownMain, int shownDaily)
    {
        User.Quest._quest._questList.Clear();
        for (var i = 0; i < main + daily; i++)
        {
            // All rows have type 2. The link to a main quest alone makes GetEQuestTypeID answer 0,
            // by which the main ones are counted below.
            var row = new VoGdQuest
            {
                idx = i, EQuestTypeID = 2, EQuestGroupID = 4, TargetCount = 10, connectedMainQuest = i < main ? new VoGdMainQuest() : null,
            };
            User.Quest._quest._questList.Add(new VoUdQuestObject(row, 0, VoUdQuestObject.Open, false));
        }
        ShowHud();
        var summary = Game.Find<QuestSummaryHUD>("Quests");
        if (open)
            summary.OnClickEvent(summary.Toggle.Object);

        var shown = summary.QuestBtns.Where(button => button.Object.ActiveInHierarchy).Select(button => button.Quest!.eobj.GetEQuestTypeID()).ToList();
        Assert.Equal((shownMain, shownDaily), (shown.Count(kind => kind == 0), shown.Count(kind => kind == 2)));
        Assert.Equal(main + daily > 2, summary.Toggle.Object.ActiveInHierarchy);
    }

    [Fact]
    public void Quests_lead_to_their_page()
    {
        const int Daily = 2, Taxes = 4, StageBattle = 3;
        var quests = User.Quest._quest._questList;
        quests.Clear();
        foreach (var group in (int[])[Taxes, StageBattle])
            quests.Add(new(new VoGdQuest { idx = group, EQuestTypeID = Daily, EQuestGroupID = group, TargetCount = 10 }, 0, VoUdQuestObject.Open, false));
        ShowHud();
        var shown = Game.Find<QuestSummaryHUD>("Quests").QuestBtns.Where(button => button.Object.ActiveInHierarchy).ToList();
        Assert.Equal([Taxes, StageBattle], shown.Select(button => button.Quest!.eobj.EQuestGroupID));

        var opened = 0;
        void Open(int page) => opened = page;
        PopupEventDispatcher.GetInstance().OpenLargePopEvent.Add(Open);
        // The second button belongs to the second quest shown. The tap must open the page of
        // missions and also leave that quest behind for the page to focus on.
        Game.Tap("Quest2");
        PopupEventDispatcher.GetInstance().OpenLargePopEvent.Remove(Open);
        Assert.Equal(((int)TabIdx.MissionTap, shown[1].Quest), (opened, User.Quest._questToFocus));
    }

    /// <summary>A price lasts until the server's next half hour, which begins at a quarter past in some countries.</summary>
    [Fact]
    public void Market_and_forge_tell_how_long_their_prices_last_wherever_the_player_lives()
    {
        // It is 12:10 for the server and 17:55 for the player, 5:45 ahead. The next half hour of
        // the server, 12:30, is 18:15 for him, so twenty minutes remain; counting to his own 18:00
        // would give five.
        var now = new DateTimeOffset(2030, 1, 1, 12, 10, 0, TimeSpan.Zero);
        using var game = new Headless(now: now, zone: TimeZoneInfo.CreateCustomTimeZone("Kathmandu", new(5, 45, 0), null, null));
        GameTime.GetInstance().SetServerReferenceTime(now.ToUnixTimeMilliseconds());
        using var texts = new KeyTexts(("UI_FORGE_RATELEFT", "{1}"), ("Minutes", "{1} min"));
        var market = game.Show("Popup/LargePopup/MarketTab").Get<MarketTab>()!;
        var forge = game.Show("Popup/LargePopup/EquipmentEnhanceTab").Get<EquipmentEnhanceTab>()!;
        Assert.Equal(("00:19", "20 min"), (market._lbRemainingTime.Text[..5], forge.lbProbabilityCooldown.Text));
    }

    [Fact]
    public void Only_one_panel_is_open_at_a_time()
    {
        ShowHud();
        Game.Tap("BtnExpand");
        Assert.True(Game.IsShown("UIChat/Large"));
        Game.Tap("BtnUIWaitOpen");
        // Opening the menu does not close the chat altogether but shrinks it to its strip, and
        // opening the chat folds the menu in turn.
        Assert.Equal((false, true, true), (Game.IsShown("UIChat/Large"), Game.IsShown("UIChat/Strip/Small"), Game.IsShown("Unfolded")));
        Game.Tap("BtnExpand");
        Assert.False(Game.IsShown("Unfolded"));
    }
}
