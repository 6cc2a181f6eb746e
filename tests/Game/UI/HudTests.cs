/*
 * Plays the city's display without a screen and checks what the player would see: counters,
 * events, waiting times, quests, roads to battle, chat and ticker. The constructor starts a game
 * and fills the static User data; a test changes what it needs, usually before ShowHud builds the
 * display, and goes on with taps, keys and simulated time. Tests that depend on the hour start a
 * second Headless with a fixed clock and set the player up again. Server messages are imitated by
 * calling the receivers directly, and listeners on the shared dispatchers are taken off again by
 * hand.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>
/// Tests of one xUnit collection do not run in parallel. That matters here, because User, Tables
/// and the dispatchers are static and a second test at the same time would change them.
/// </summary>
[Collection(RunningGame.Name)]
public sealed class HudTests : IDisposable
{
    readonly Headless _game;

    /// <summary>
    /// xUnit builds a new instance for every test and every InlineData row, so each begins at level
    /// 24, in spring, with buildings at level 10. A test that needs something else overrides it
    /// before it shows the display.
    /// </summary>
    public HudTests()
    {
        _game = GameContent.Start();
        User.Player._player.Level = 24;
        User.Player._player.NickName = "Livia";
        User.Player.UpdateESeasonID((int)Enums.SeasonIdx.Spring);
        var levels = User.Building._building.ListBuildingLevel;
        for (var i = 0; i < levels.Count; i++)
            levels[i] = 10;
        // Trade keeps its own building level outside the list above, so the loop does not reach
        // it.
        User.Trade._trade.BuildingLevel = 10;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Lets one frame pass after showing, so that checks see the display after its first update. A
    /// test for which that frame would come too early calls Show itself.
    /// </summary>
    void ShowHud()
    {
        _game.Show("UI/Hud/Main");
        _game.RunFrame();
    }

    /// <summary>
    /// Of a store of 1000, 700 is still white and 710 already amber, so the warning starts above 70
    /// percent and by 71 at the latest. A full store has a third colour.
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
        Assert.Equal(color, _game.Find("Coin/Amount").Get<Label>()!.Color.ToHex());
    }

    [Fact]
    public void A_new_amount_shows_after_its_counter_has_blinked()
    {
        User.Player.UpdateMaxFood(100_000);
        ShowHud();
        // The amount changes only after the display stands. At 0.3 seconds the label still has its
        // old text, and by 0.7 the blink has swapped in the new one, with its thousands separator.
        User.Player.UpdateFood(1234);
        _game.Run(0.3);
        Assert.Equal("0", _game.TextOf("Food/Amount"));
        _game.Run(0.4);
        Assert.Equal("1,234", _game.TextOf("Food/Amount"));
    }

    /// <summary>Somebody may speak during a battle, when there is no display.</summary>
    [Fact]
    public void The_only_line_of_the_chat_stands_in_the_middle_of_its_strip_whenever_it_came()
    {
        // Show is called without the frame of ShowHud, because the display must go dark before it
        // has updated once. The line then arrives while it is inactive and can only be laid out
        // after it is back.
        _game.Show("UI/Hud/Main");
        var display = _game.Find("Main");
        display.SetActive(false);
        NetReciveChatting.OnChatReceive(new VoUdChatMsg { IsSystem = ChatKind.PlayerMessage, ChatType = 1, SendNick = "Livia", ChatMsg = ["Salve!"] });
        display.SetActive(true);
        _game.RunFrame();
        var line = _game.Find("Small/Log").GetBelow<VChatLabel>()!;
        // The collider's centre is local to the line, so it is turned into world coordinates
        // before it is compared with the middle of the log.
        Assert.Equal(_game.Find("Small/Log").WorldPosition.Y, line.Object.ToWorld(line.boxCollider.Center).Y, 0.01);
    }

    /// <summary>Whatever it showed when it last blinked: nothing, or the same amount.</summary>
    [Fact]
    public void A_counter_follows_to_every_amount()
    {
        User.Player.UpdatePoint(100);
        ShowHud();
        // Pairs of amount and wait. The 50 gets only 0.2 seconds and is not checked: the 80 after
        // it arrives in the middle of the blink and equals what was last shown. The final 50
        // proves that the counter still follows after that.
        foreach (var (gold, seconds) in ((int, double)[])[(0, 1), (80, 1), (50, 0.2), (80, 1), (50, 1)])
        {
            User.Player.UpdatePoint(gold);
            _game.Run(seconds);
            if (seconds == 1)
                Assert.Equal($"{gold}", _game.TextOf("Gold/Amount"));
        }
    }

    [Fact]
    public void Each_event_has_one_icon_also_on_the_next_morning()
    {
        // Reads the ids from the icons themselves, so a doubled icon would appear as a doubled
        // number.
        int[] Shown() => [.. Scene.Get<VUIRightTop>()!.Object.GetAllBelow<EventIconBase>().Select(icon => icon.targetEvent!.eventId)];
        // Each event is visible for a day before it starts and then runs for a day. Now, event 1
        // started half a day ago, event 2 is announced but starts in half a day, and events 3 and
        // 4 are not yet visible, which gives [1, 2].
        User.EventBanner.ListEventBanner = [.. Enumerable.Range(1, 4).Select(day => new VoUdEventBanner
        {
            idx = day, eventId = day, uiOrder = day, type = VoUdEventBanner.Icon, target = "Prefabs/Events/Icon.prefab", startLevel = 7, endLevel = 99,
            visibleEndLevel = 99, visibleStartTime = Clock.UtcNow.AddDays(day - 2.5), startTime = Clock.UtcNow.AddDays(day - 1.5),
            endTime = Clock.UtcNow.AddDays(day - 0.5),
        })];
        ShowHud();
        Assert.Equal([1, 2], Shown());

        // A day later event 1 is over, 2 runs and 3 is announced. Event 2 belongs to both days, so
        // icons left over from yesterday would show it twice.
        _game.Stall(86_400);
        NetworkEventDispatcher.GetInstance().DailyResetAction();

        Assert.Equal([2, 3], Shown());
    }

    [Fact]
    public void An_offer_that_the_server_lists_no_more_is_gone()
    {
        // The end of the offer is stored on this shared table row, not with the player. It
        // outlives a reply that no longer lists the offer, so such a reply has to move the date
        // into the past.
        var product = Tables.Shop.GetItem("offer_10")!;
        // Plays the server's home message with the given offers in "L". Without arguments the list
        // is empty but still present.
        void ComeHome(params NetObject[] offers) => new NetRecivePlayer().ScPlayerHome(new() { { "S", new NetArray() }, { "L", new NetArray(offers) } });

        ComeHome(new NetObject { { "1", product.productid }, { "2", GameTime.GetTimeMillis(Clock.UtcNow.AddDays(2)) }, { "3", 0 } });
        Assert.True(product.limitedPurchasDate > Clock.UtcNow);

        ComeHome(); // another player, in the same window
        Assert.True(product.limitedPurchasDate < Clock.UtcNow);
    }

    [Fact]
    public void Waiting_times_tell_what_runs_and_what_could()
    {
        User.Player.UpdateMaxDevelopBuildingCount(1);
        User.Player.UpdateCurDevelopBuildingCount(1);
        User.Player.UpdateMaxHeroTrainingCount(1);
        User.Tax._tax.DayReceiveTaxCount = 0;
        // The arguments are type, subject, id and seconds. 3725 seconds become [01:02:05]; the 600
        // of the resting army become [10:00], without hours.
        User.WaittingTime.AddWaittingTime(new((int)Enums.WaittingTimeType.Build, 9, 1, 3725));
        User.WaittingTime.AddWaittingTime(new((int)Enums.WaittingTimeType.Strength, 0, 2, 60));
        User.WaittingTime.AddWaittingTime(new((int)Enums.WaittingTimeType.Battle, 0, 3, 600) { IsWait = 1 });
        ShowHud();
        var panel = _game.Find<VUIWaitingTime>("Waiting");

        Assert.Contains("[01:02:05]", _game.TextOf("Folded/Running"), StringComparison.Ordinal);
        Assert.Equal(Enums.WaittingTimeType.Training, Kind(panel._IdleTimeMsgSmall));
        _game.Tap("BtnUIWaitOpen");
        _game.RunFrame();
        Assert.Equal([Enums.WaittingTimeType.Build, Enums.WaittingTimeType.Tax, Enums.WaittingTimeType.Battle],
            panel._waitingDragPanel.GetButtons().Select(Kind));
        Assert.Contains("[10:00]", ((VStatusLabel)panel._waitingDragPanel.GetButtons()[^1]).SubText, StringComparison.Ordinal); // the army rests
        // Build is listed here too although the only builder is at work, while the folded line
        // above passes over it and offers Training.
        Assert.Equal(
            [Enums.WaittingTimeType.Build, Enums.WaittingTimeType.Trade, Enums.WaittingTimeType.Technical, Enums.WaittingTimeType.Training],
            panel._idleDragPanel.GetButtons().Select(Kind));

        // Once timer 1 is reported as finished, the folded line names Tax, the next in the list.
        // The first OnBack folds the panel; the second returns false, because there is nothing
        // left to close.
        panel.HandleFinished([User.WaittingTime.GetWaittingTimeData(1)!]);
        Assert.Equal(Enums.WaittingTimeType.Tax, Kind(panel._WaitingTimeMsgSmall));
        Assert.True(panel.OnBack());
        Assert.False(panel.OnBack());

        static Enums.WaittingTimeType Kind(BaseDragButton line) => (Enums.WaittingTimeType)((VStatusLabel)line).TimeData.EWaittingTimeTypeID;
    }

    [Fact]
    public void The_longest_lists_of_works_end_above_the_menus_button()
    {
        User.Tax._tax.DayReceiveTaxCount = 3;
        // One place more than there are pupils, so that a place stays free while eight lessons
        // run. The pupils differ only in OwnerHeroID and still have to get a line each.
        User.Player.UpdateMaxHeroTrainingCount(9);
        foreach (var hero in Enumerable.Range(1, 8))
            User.Hero._listhero.Add(new() { OwnerHeroID = hero, EHeroID = 135, ETrainingTypeID = 1, RemainTime = 7200 });
        ShowHud();
        _game.Tap("BtnUIWaitOpen");
        _game.RunFrame();
        var panel = _game.Find<VUIWaitingTime>("Waiting");
        Assert.Equal((6, 8), (panel._idleDragPanel.GetButtonsCount(), panel._waitingDragPanel.GetButtonsCount()));
        var ground = panel._spLargeGround.Object;
        var menu = Scene.Get<VUILeft>(includeInactive: true)!._buttonOpen;
        // Dividing by the root's scale gives layout units. Minus the ground's height, the distance
        // runs from its lower edge to the centre of the menu button, so half the button's collider
        // is the least that avoids an overlap.
        var between = (ground.WorldPosition.Y - menu.WorldPosition.Y) / Engine.Screen.RootScale - ground.Scale.Y;
        Assert.InRange(between, menu.Get<BoxCollider>()!.Size.Y / 2, 100);
    }

    [Fact]
    public void Gold_ends_the_drillmasters_rest_and_no_heros_lessons()
    {
        const int Hero = 135;
        User.Hero._listhero.Add(new() { EHeroID = Hero, ETrainingTypeID = 1, RemainTime = 7200 });
        User.WaittingTime.AddWaittingTime(new((int)Enums.WaittingTimeType.Training, 0, 1, 600) { IsWait = 1 });
        ShowHud();
        _game.Tap("BtnUIWaitOpen");
        _game.RunFrame();
        var asked = 0;
        // Kept in a variable, because Remove needs the very delegate that was added.
        PopupEventDispatcher.OpenMsgPopupEventDelegate listener = (_, _, _, _, _, _) => asked++;
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(listener);

        // Info_id 0 can belong to more than one line, which a lookup allows and a dictionary would
        // not. The drillmaster's rest is the one among them with IsWait set; the hero's lesson is
        // found by the hero's own id.
        var lines = _game.Find<VUIWaitingTime>("Waiting")._waitingDragPanel.GetButtons().Cast<VStatusLabel>().ToLookup(line => line.TimeData.info_id);
        _game.Tap(lines[Hero].Single().Object);
        Assert.Equal(0, asked);
        _game.Tap(lines[0].Single(line => line.TimeData.IsWait == 1).Object);
        Assert.Equal(1, asked);
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(listener);
    }

    [Fact]
    public void Builders_are_free_when_the_server_says_so()
    {
        ShowHud();
        User.WaittingTime.AddWaittingTime(new((int)Enums.WaittingTimeType.Build, 9, 1, 3));
        User.WaittingTime.AddWaittingTime(new((int)Enums.WaittingTimeType.Build, 8, 2, 3));
        User.WaittingTime.AddWaittingTime(new((int)Enums.WaittingTimeType.Technical, 0, 3, 3));
        // The count is set by hand to match the two Build timers. The message then ends both and
        // the Technical one as well, and only the builds may lower it: 2 - 2 = 0.
        User.Player.UpdateCurDevelopBuildingCount(2);

        SMReceiveManager.GetInstance().OnExtensionResponse(
            NetMessage.Command("WAITTINGTIME_CHECK", new() { { "L", new NetArray([Over(1, 6, 9), Over(2, 6, 8), Over(3, 3, 0)]) } }));

        Assert.Equal(0, User.Player.GetCurDevelopBuildingCount());

        static NetObject Over(double id, int type, int subject) =>
            new() { { "W1", id }, { "W2", type }, { "W3", 0 }, { "W4", 1 }, { "W5", subject }, { "W6", 11 } };
    }

    /// <summary>
    /// Folded, the display has room for two quests: one main and one daily if there are both,
    /// otherwise two main ones. Unfolded, one main and six daily quests show five lines, 1 + 4. The
    /// last row makes sure that an empty list survives unfolding.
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
            // The rows all have type 2. Having a connected main quest is what makes
            // GetEQuestTypeID answer 0 for the first ones, and the count below relies on that.
            var row = new VoGdQuest
            {
                idx = i, EQuestTypeID = 2, EQuestGroupID = 4, TargetCount = 10, connectedMainQuest = i < main ? new VoGdMainQuest() : null,
            };
            User.Quest._quest._questList.Add(new VoUdQuestObject(row, 0, VoUdQuestObject.Open, false));
        }
        ShowHud();
        var summary = _game.Find<QuestSummaryHUD>("Quests");
        // The handler is called directly instead of through a tap, because with two quests or
        // fewer the toggle is hidden.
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
        var shown = _game.Find<QuestSummaryHUD>("Quests").QuestBtns.Where(button => button.Object.ActiveInHierarchy).ToList();
        Assert.Equal([Taxes, StageBattle], shown.Select(button => button.Quest!.eobj.EQuestGroupID));

        // Tapping the second line must do two things: ask for the mission page and leave that very
        // quest in _questToFocus. Add and Remove each make a delegate from the local function, but
        // the two are equal, so the removal works.
        var opened = 0;
        void Open(int page) => opened = page;
        PopupEventDispatcher.GetInstance().OpenLargePopEvent.Add(Open);
        _game.Tap("Quest2");
        PopupEventDispatcher.GetInstance().OpenLargePopEvent.Remove(Open);
        Assert.Equal(((int)Enums.TabIdx.MissionTap, shown[1].Quest), (opened, User.Quest._questToFocus));
    }

    /// <summary>Winter armies stand up again at eight in the evening, autumn ones at five in the afternoon.</summary>
    [Theory]
    [InlineData("VBtAreaBattle", Enums.SeasonIdx.Winter, "12:00", "UI_WINTEREvent_OPENERROR_GL")]
    [InlineData("VBtAreaBattle", Enums.SeasonIdx.Winter, "21:00", "UI_WINTEREvent_OPENERROR5_GL")]
    [InlineData("VBtAreaBattle", Enums.SeasonIdx.Fall, "12:00", "UI_WINTEREvent_OPENERROR5_GL")]
    [InlineData("VBtArousalBattle", Enums.SeasonIdx.Fall, "16:30", "ArousalBattleMsg_GL")]
    [InlineData("VBtArousalBattle", Enums.SeasonIdx.Fall, "18:00", "ArousalBattleMsg3_GL")]
    [InlineData("VBtEventBattle", Enums.SeasonIdx.Summer, "12:00", "EventBattleTIP_GL")]
    [InlineData("VBtEventBattle", Enums.SeasonIdx.Summer, "23:30", "EventBattleTIP3_GL")] // tomorrow is autumn
    public void A_battle_of_the_season_tells_when_it_begins(string button, Enums.SeasonIdx season, string time, string text)
    {
        // The row's time is counted from midnight UTC, and the game's zone is UTC too, so the
        // hours in the rows are both local and server time. After eight in winter the area battle
        // answers as it does in autumn, out of its season.
        var now = new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero) + TimeSpan.Parse(time, null);
        using var game = new Headless(now: now, zone: TimeZoneInfo.Utc);
        // Integer division cuts the time of day off: at 12:00 the remaining 43,200,000
        // milliseconds fall away and the reference is the midnight before.
        GameTime.GetInstance().SetServerReferenceTime(now.ToUnixTimeMilliseconds() / 86_400_000 * 86_400_000);
        // Makes the expected key its own text, so that the message can be compared with the key in
        // any language.
        using var texts = new KeyTexts(text);
        User.Player._player.Level = 60;
        User.Player.UpdateESeasonID((int)season);
        var told = "";
        PopupEventDispatcher.OpenMsgPopupEventDelegate listener = (_, message, _, _, _, _) => told = message;
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(listener);

        // The search includes inactive objects and the click goes straight to the listener, so a
        // road that is hidden in this season can still be asked.
        PointerListener.Of(game.Show("UI/Hud/Main").GetAllBelow<BoxCollider>(includeInactive: true)
            .First(collider => collider.Object.Name == button).Object).Click();

        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(listener);
        Assert.Equal(text, told);
    }

    /// <summary>The isles close at eleven in the evening. The other ways into battle stay where they are.</summary>
    [Theory]
    [InlineData(Enums.SeasonIdx.Spring, "12:00", "VBtEventBattle")]
    [InlineData(Enums.SeasonIdx.Summer, "12:00", "VBtEventBattle")]
    [InlineData(Enums.SeasonIdx.Summer, "23:30", "VBtArousalBattle")]
    [InlineData(Enums.SeasonIdx.Fall, "12:00", "VBtArousalBattle")]
    [InlineData(Enums.SeasonIdx.Winter, "12:00", "VBtAreaBattle")]
    public void The_road_of_the_season_that_comes_next_stands_at_the_end(Enums.SeasonIdx season, string time, string road)
    {
        // Noon and half past eleven lie on either side of the closing hour in summer: at 12:00 the
        // isles are still the road to show, at 23:30 autumn's road has taken their place.
        var now = new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero) + TimeSpan.Parse(time, null);
        using var game = new Headless(now: now, zone: TimeZoneInfo.Utc);
        GameTime.GetInstance().SetServerReferenceTime(now.ToUnixTimeMilliseconds() / 86_400_000 * 86_400_000);
        User.Player._player.Level = 60;
        User.Player.UpdateESeasonID((int)season);
        game.Show("UI/Hud/Main");
        game.Run(0.1);
        // Takes the visible siblings of the arena button from right to left. The end of the row is
        // therefore its leftmost button, and the three before it must be the same in every season.
        var row = game.Find("VBtnArena").Parent!.Children.Where(way => way.ActiveSelf).OrderByDescending(way => way.Position.X).Select(way => way.Name);
        Assert.Equal(["VBtnArena", "VBtnColony", "VBtGuildBattle", road], row);
    }

    /// <summary>A price lasts until the server's next half hour, which begins at a quarter past in some countries.</summary>
    [Fact]
    public void Market_and_forge_tell_how_long_their_prices_last_wherever_the_player_lives()
    {
        // 12:10 UTC is 17:55 in this zone. The server's half hour ends at 12:30, which is 18:15
        // there, so 20 minutes are left. Counting to the next local half hour would give 5.
        var now = new DateTimeOffset(2030, 1, 1, 12, 10, 0, TimeSpan.Zero);
        using var game = new Headless(now: now, zone: TimeZoneInfo.CreateCustomTimeZone("Kathmandu", new(5, 45, 0), null, null));
        GameTime.GetInstance().SetServerReferenceTime(now.ToUnixTimeMilliseconds());
        // Reduces both texts to their numbers, so that the check does not depend on the wording of
        // a language.
        using var texts = new KeyTexts(("UI_FORGE_RATELEFT", "{1}"), ("Minutes", "{1} min"));
        var market = game.Show("Popup/LargePopup/MarketTab").Get<MarketTab>()!;
        var forge = game.Show("Popup/LargePopup/EquipmentEnhanceTab").Get<EquipmentEnhanceTab>()!;
        // The market's text is cut to five characters, without the seconds, and already reads
        // 00:19, while the forge still says 20 minutes.
        Assert.Equal(("00:19", "20 min"), (market._lbRemainingTime.Text[..5], forge.lbProbabilityCooldown.Text));
    }

    [Fact]
    public void Only_one_panel_is_open_at_a_time()
    {
        ShowHud();
        _game.Tap("BtnExpand");
        Assert.True(_game.IsShown("UIChat/Large"));
        // Opening the list does not close the chat but shrinks it to its strip. The other way
        // round, opening the chat folds the list.
        _game.Tap("BtnUIWaitOpen");
        Assert.Equal((false, true, true), (_game.IsShown("UIChat/Large"), _game.IsShown("UIChat/Strip/Small"), _game.IsShown("Unfolded")));
        _game.Tap("BtnExpand");
        Assert.False(_game.IsShown("Unfolded"));
    }

    [Fact]
    public void The_chat_shows_the_chosen_channels_and_keeps_one_of_them()
    {
        ShowHud();
        Say(1, "for all");
        Say(3, "for the guild");
        _game.Tap("BtnExpand");
        _game.RunFrame();
        Assert.Equal(InputField.Focused!.Placeholder, _game.TextOf("Large/Message")); // the cursor stands there, and the hint with it
        Assert.Contains("for the guild", _game.TextOf("Large/Log"), StringComparison.Ordinal);
        // Each tap takes one channel away. The last would leave none, so ReadAll stays ticked and
        // its lines remain.
        foreach (var filter in (string[])["ReadNation", "ReadGuild", "ReadNews", "ReadAll"])
            _game.Tap(filter);
        Assert.Contains("for all", _game.TextOf("Large/Log"), StringComparison.Ordinal);
        Assert.DoesNotContain("for the guild", _game.TextOf("Large/Log"), StringComparison.Ordinal);
        Assert.True(_game.Find<CheckBox>("ReadAll").IsChecked);

        _game.Tap("BtnMinimize");
        // A whisper that arrives while the chat is small counts as unread. Choosing the whispers
        // clears the count, which is why the next one, with the chat closed, shows 1 again and not
        // 2.
        Say(4, "for you");
        Assert.Equal("1", _game.TextOf("Small/Unread"));
        _game.Tap("BtnExpand");
        _game.Tap("ReadWhispers");
        Assert.Equal(0, User.countWhisperNotChecked);

        _game.Tap("ExitCollider");
        Say(4, "are you there?");
        Assert.Equal("1", _game.TextOf("Closed/Unread"));
    }

    [Fact]
    public void Whoever_whispers_sees_what_was_said()
    {
        ShowHud();
        _game.Tap("Small/BtnExpand");
        _game.Tap("ChatJumptBtn");
        // Going back closes one layer at a time: the choice of whom to speak to disappears, and
        // the large chat under it stays open.
        Assert.True(_game.Find<VChatTab>("UIChat").OnBack()); // out of the choice alone
        Assert.Equal((true, false), (_game.IsShown("UIChat/Large"), _game.IsShown("ToOne")));
        _game.Tap("ChatJumptBtn");
        _game.Tap("ToOne");
        // Enter in the receiver's field moves the cursor on to the message, so the second text
        // lands there without a tap, and the second Enter sends it.
        foreach (var line in (string[])["Valens", "not so loud"]) // from field to field without the mouse
        {
            _game.Type(line);
            _game.PressKey(Key.Enter);
        }
        Assert.Equal("Valens", _game.Find<InputField>("Receiver").Text);
        Assert.Equal((int)Enums.ChatType.Whisper, GameDataManager.ChatType);
        // Choosing to whisper narrows only the large log. The strip goes on showing what is said
        // to all.
        Say(1, "who comes along?");
        Assert.DoesNotContain("who comes along?", _game.TextOf("Large/Log"), StringComparison.Ordinal);
        _game.Tap("BtnMinimize");
        Assert.Contains("who comes along?", _game.TextOf("Small/Log"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_chat_in_a_corner_hears_its_own_channels()
    {
        GameContent.AddTemplate("Test/GuildChat", """<Include Template="UI/Parts/Chat" Channels="4" />""");
        // Spoken before this chat exists, so it can appear only if the chat reads what was said
        // earlier. The two lines after it test what arrives while it is open.
        Say(3, "the roof");
        _game.Show("Test/GuildChat");
        _game.RunFrame();
        Say(1, "wine for sale");
        Say(3, "still leaks");
        var lines = _game.TextOf("Log");
        Assert.Contains("the roof", lines, StringComparison.Ordinal);
        Assert.Contains("still leaks", lines, StringComparison.Ordinal);
        Assert.DoesNotContain("wine", lines, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(40)]
    [InlineData(60)] // the oldest lines make room for new ones
    public void Whoever_reads_back_in_a_corner_goes_on_reading_until_he_speaks(int lines)
    {
        GameContent.AddTemplate("Test/Chat", """<Include Template="UI/Parts/Chat" />""");
        for (var line = 0; line < lines; line++)
            Say(1, $"{line}");
        _game.Show("Test/Chat");
        _game.RunFrame();
        var log = _game.Find("Log").Get<ChatLog>()!;
        log.View.SetRelativePosition(0, 0.5f);
        var place = PlaceOf("30");
        Say(1, "wine for sale");
        Assert.Equal(place, PlaceOf("30"), 1f);
        // Say always speaks as Marcus. Giving the player that name turns the next line into his
        // own, and that one moves the view.
        User.Player.UpdateNickName("Marcus");
        Say(1, "not for me");
        Assert.NotEqual(place, PlaceOf("30"), 1f);

        // Finds the line by its words and gives its height in layout units, so that a tolerance of
        // 1 means the same at any screen scale. The line has to exist: with 60 lines, 30 must not
        // be among those dropped.
        float PlaceOf(string words) =>
            log.Object.GetAllBelow<VChatLabel>().Find(line => line.ChatData!.ChatMsg[0] == words)!.Object.WorldPosition.Y / Engine.Screen.RootScale;
    }

    [Theory]
    [InlineData("", "ERROR_100012")]
    [InlineData("100", null)]
    [InlineData("101", "ERROR_100013")]
    public void A_message_has_a_length_to_keep(string length, string? refusal)
    {
        ShowHud();
        string? told = null;
        PopupEventDispatcher.OpenMsgPopupEventDelegate listener = (_, text, _, _, _, _) => told = text;
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(listener);
        _game.Tap("BtnExpand");
        var field = _game.Find<InputField>("Message");
        // Lifts the limit of the field itself, since otherwise 101 letters might never reach the
        // check of the chat.
        field.CharacterLimit = 0;
        field.Text = length.Length == 0 ? "" : new string('a', int.Parse(length, System.Globalization.CultureInfo.InvariantCulture));
        field.Submitted!(field.Text);
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(listener);
        Assert.Equal(refusal is null ? null : L10N.GetLang(refusal), told);
        // The field is emptied only when the message was accepted. A text that is too long stays,
        // so that the player can shorten it; with empty input there is nothing to clear, and both
        // sides are false.
        Assert.Equal(refusal is null, field.Text.Length == 0 && length.Length > 0);
    }

    [Theory]
    [InlineData(true, "the isles are open")]
    [InlineData(false, "a city has fallen")]
    public void What_is_over_when_its_turn_comes_is_not_announced(bool isTrue, string told)
    {
        var ticker = _game.Show("UI/Hud/Ticker").Get<VUIScreenMessage>()!;
        ticker.ShowMessage(true, new VoUdChatMsg { ShowingMsg = "a city has fallen" });
        // The second message brings its own condition. If it is false the message is passed over,
        // and the label keeps the text of the first.
        ticker.ShowMessage(true, new VoUdChatMsg { ShowingMsg = "the isles are open" }, () => isTrue);
        _game.Run(3);
        Assert.Equal(told, ticker.MainMessage.Text);
    }

    [Fact]
    public void Announcements_wait_for_each_other_and_small_news_gives_way()
    {
        var ticker = _game.Show("UI/Hud/Ticker").Get<VUIScreenMessage>()!;
        Announce(1, 0, "one");
        Announce(1, 0, "two");
        // Talk of players, with kind -1, does not belong on the band. Had it been queued, it would
        // still be showing after the 11.5 seconds below.
        Announce(1, -1, "just talk");
        _game.Run(1);
        Assert.EndsWith("one", ticker.MainMessage.Text, StringComparison.Ordinal);
        _game.Run(1);
        Assert.EndsWith("two", ticker.MainMessage.Text, StringComparison.Ordinal);
        // News of this kind uses the smaller line, and only while the main band is empty. It is
        // not kept for later either: the test has to send it again to see it.
        Announce(5, 16, "0");
        Assert.Equal(0, ticker.SubMessage.Alpha);
        _game.Run(11.5);
        Assert.Equal(0, ticker.MainMessage.Alpha);
        Announce(5, 16, "0");
        Assert.Equal(1, ticker.SubMessage.Alpha);

        // The same ticker is used to the end, so each stage starts from what the last one left
        // behind. The band is empty here, and the first of these begins at once.
        Announce(1, 0, "before the battle");
        Announce(1, 0, "while it begins");
        _game.Run(0.1);
        Tables.ScreenChange = (int)Enums.ScType.SingleBattlePlay;
        // No frame has run since the change of screen. Afterwards the announcement that was
        // interrupted does not return, but those still waiting do, in their order.
        Assert.Equal(0, ticker.MainMessage.Alpha);
        Announce(1, 0, "after the battle");
        _game.Run(5);
        Assert.Equal(0, ticker.MainMessage.Alpha);
        Tables.ScreenChange = (int)Enums.ScType.City;
        _game.Run(1);
        Assert.EndsWith("while it begins", ticker.MainMessage.Text, StringComparison.Ordinal);
        _game.Run(1);
        Assert.EndsWith("after the battle", ticker.MainMessage.Text, StringComparison.Ordinal);

        Tables.ScreenChange = (int)Enums.ScType.HarborBattleWaitting;
        _game.RunFrame();
        Assert.False(ticker.MainMessage.Object.ActiveSelf); // it would cover how strong both sides are
        Tables.ScreenChange = (int)Enums.ScType.City;
        _game.RunFrame();
        Assert.True(ticker.MainMessage.Object.ActiveSelf);

        // Lets the last announcement run out, so that the window opens over an empty band.
        _game.Run(11.5);
        var window = _game.Show("Popup/VSummaryPopup").Get<BasePopup>()!;
        Announce(1, 0, "after the window");
        _game.Run(2);
        Assert.Equal(0, ticker.MainMessage.Alpha);
        window.ClosePopup(false);
        _game.Run(1);
        Assert.EndsWith("after the window", ticker.MainMessage.Text, StringComparison.Ordinal);

        window = _game.Show("Popup/VSummaryPopup").Get<BasePopup>()!;
        // Longer than an announcement lasts. The text under the window must nevertheless be there
        // in full after closing, and only then use up its time.
        _game.Run(11.5);
        Assert.False(ticker.MainBG.Object.ActiveSelf);
        window.ClosePopup(false);
        _game.Run(1);
        Assert.Equal((true, 1), (ticker.MainBG.Object.ActiveSelf, ticker.MainBG.Alpha)); // nobody has read it yet
        _game.Run(10);
        Assert.Equal(0, ticker.MainBG.Alpha);

        static void Announce(int channel, int kind, string text) =>
            NetworkEventDispatcher.GetInstance().ScReceiveChatMsgAction(new VoUdChatMsg { ChatType = channel, IsSystem = kind, ChatMsg = [text] });
    }

    /// <summary>
    /// The first row puts an invisible character behind the player's bracket, so that his "[red]"
    /// is not read as a colour, while the clerk's own colours in the third row are kept. A kind
    /// without a text, such as 999, or a word where kind 30 needs a number leaves only the sender
    /// and throws nothing.
    /// </summary>
    [Theory]
    [InlineData(1, -1, "Marcus", "[red] hi", "[FFFFFF][All] Marcus: [\u2060red] hi")]
    [InlineData(4, -1, "Marcus", "hi", "[A3ACFF][Marcus]: hi")]
    [InlineData(1, 0, "", "[FF0000]Fire![-]", "[FFC257][City clerk] [FF0000]Fire![-]")]
    [InlineData(5, 999, "", "hi", "[FFC257][City clerk] ")]
    [InlineData(5, 30, "", "no number", "[FFC257][City clerk] ")]
    public void Chat_lines_wear_the_colour_of_their_channel(int channel, int kind, string sender, string text, string line)
    {
        var message = new VoUdChatMsg { ChatType = channel, IsSystem = kind, SendNick = sender, ChatMsg = [text] };
        // The rows use English names as marks for the texts of the current language. No row may
        // therefore contain these words anywhere else.
        var names = line.Replace("All", L10N.GetLang("UI_GENERAL_ALL"), StringComparison.Ordinal)
            .Replace("City clerk", L10N.GetLang("UI_MAIL_SENDER_SYSTEM"), StringComparison.Ordinal);
        Assert.Equal(names, Tables.MakeMessage(message));
    }

    /// <summary>
    /// The message tells what is left, and the loss is the difference from what the player still
    /// has on his counter: 1,000,000 - 970,000 = 30,000 coins. Nothing is said of food in the
    /// second row, as 100 - 100 is zero.
    /// </summary>
    [Theory]
    [InlineData(1_000_000, 970_000, 50_000, 48_500, "30,000", "1,500")]
    [InlineData(99_999, 99_998, 100, 100, "1")]
    public void Who_was_attacked_reads_all_that_is_gone(int coin, int coinLeft, int food, int foodLeft, params string[] losses)
    {
        var player = User.Player;
        player.UpdateCoin(coin);
        player.UpdateFood(food);
        // Food stands before coins in the message, but coins come first in the text.
        var line = Tables.MakeMessage(new() { ChatType = 5, IsSystem = 10, ChatMsg = ["Marcus", "1", "", $"{foodLeft}", $"{coinLeft}", "0"] });
        // The first line tells of the attack and is skipped. Each further line is a loss, and its
        // number stands between " -" and the closing colour tag.
        Assert.Equal(losses, line.Split('\n').Skip(1).Select(loss => loss.Split(" -")[1].Replace("[-]", "", StringComparison.Ordinal)));
    }

    /// <summary>Else only their beginning would be seen, and in the smallest letters.</summary>
    [Fact]
    public void The_strip_tells_all_that_is_gone_on_one_line()
    {
        User.Player.UpdateCoin(100);
        ShowHud();
        // 100 coins less the 60 that are left give -40. The strip must join the lines that
        // MakeMessage puts below each other.
        NetReciveChatting.OnChatReceive(new() { ChatType = 5, IsSystem = 10, ChatMsg = ["Marcus", "1", "", "0", "60", "0"] });
        _game.RunFrame();
        var line = _game.Find("Small/Log").GetBelow<VChatLabel>()!._text.Text;
        Assert.Contains("-40", line, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', line);
    }

    [Fact]
    public void A_lord_reads_at_whose_gate_his_army_fights()
    {
        using var texts = new KeyTexts(("AREA_VASSAL_ATTACKED", "{1} > {2}"));
        var player = User.Player;
        // The third word, empty for an attack on the player himself, names the vassal here. The
        // amounts are what the player has now, so the loss is zero and no line follows the name.
        var line =
            Tables.MakeMessage(new() { ChatType = 5, IsSystem = 10, ChatMsg = ["Marcus", "1", "Icilia", $"{player.GetFood()}", $"{player.GetCoin()}", "0"] });
        Assert.EndsWith(" > Icilia", line, StringComparison.Ordinal); // and nothing is gone
    }

    [Fact]
    public void A_boast_can_be_read_on_the_dark_ground_of_the_chat()
    {
        var thing = $"{Tables._item.GetPartItemData().First(part => part.EGradeID == 2).idx}";
        var line = Tables.MakeMessage(new() { ChatType = 1, IsSystem = ChatKind.ItemBoast, SendNick = "Marcus", ChatMsg = [thing] });
        // The text is cut at its brackets, and the last piece of six characters is taken as the
        // colour nearest the end.
        var ink = Convert.ToInt32(line.Split('[', ']').Last(part => part.Length == 6), 16);
        // Adds red, green and blue; more than 384 of 765 means brighter than half on average. The
        // brackets around the masks are needed because + binds tighter than &.
        Assert.True((ink >> 16) + (ink >> 8 & 255) + (ink & 255) > 3 * 128, line);

        ShowHud();
        // The text above needs only the item's number. Here fourteen more values follow it,
        // because tapping the line has to open the item's window.
        NetReciveChatting.OnChatReceive(
            new() { ChatType = 1, IsSystem = ChatKind.ItemBoast, SendNick = "Marcus", ChatMsg = [thing, .. Enumerable.Repeat("0", 14)] });
        _game.RunFrame();
        _game.Tap(_game.Find("Small/Log").GetBelow<VChatLabel>()!.Object);
        Assert.True(_game.IsShown("RewardItemInfoPopup(Clone)"));
    }

    [Fact]
    public void A_whisper_that_nobody_hears_is_not_lost()
    {
        ShowHud();
        _game.Tap("BtnExpand");
        _game.Tap("Message");
        _game.Type("Psst");
        _game.PressKey(Key.Enter);
        var field = _game.Find<InputField>("Message");
        // Sending empties the field but leaves the cursor in it. Enter in the empty field then
        // gives the cursor up without a complaint, unlike an empty text handed straight to
        // Submitted.
        Assert.Equal(("", true), (field.Text, field.IsFocused)); // the next line
        var complaints = 0;
        PopupEventDispatcher.OpenMsgPopupEventDelegate listener = (_, _, _, _, _, _) => complaints++;
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(listener);
        _game.PressKey(Key.Enter);
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(listener);
        Assert.Equal((false, 0), (field.IsFocused, complaints)); // nothing more to say
        // The refusal comes only after the field was emptied, so the chat must have kept the text
        // to be able to put it back.
        SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("ERROR", new() { { "Message", "ERROR_CHAT_AWAY" } }));
        Assert.Equal("Psst", field.Text);
    }

    /// <summary>
    /// Delivers a line as if the server had sent it, always from Marcus. It counts as the player's
    /// own only if he bears that name.
    /// </summary>
    static void Say(int channel, string text) =>
        NetReciveChatting.OnChatReceive(new VoUdChatMsg { ChatType = channel, IsSystem = ChatKind.PlayerMessage, SendNick = "Marcus", ChatMsg = [text] });
}
