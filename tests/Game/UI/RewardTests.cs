/*
 * Checks how gains and losses are told to the player, either in ResourceListPopup or as pieces
 * that fly to the display. Tell raises the alarm event and lets the game run for a moment, after
 * which the tests read lines, titles and buttons. Rewards that arrive while the list is open join
 * it, so the tests that need a fresh list close it first. Items, the mailbox and the bag are set
 * up beforehand, because the window picks its buttons by them.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>The window that lists what somebody was given, and the gains that fly to the display without one.</summary>
[Collection(RunningGame.Name)]
public sealed class RewardTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");

    public void Dispose() => _game.Dispose();

    /// <summary>Tells the player what he was given, as an answer of the server does.</summary>
    void Tell(ResourcePair[] gains, double seconds = 0.1)
    {
        // The event may open the window, add to an open one or show none at all. The run
        // afterwards gives it time to appear; tests with short times look at it halfway through
        // its animation.
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction(gains, "");
        _game.Run(seconds);
    }

    [Theory]
    [InlineData(3, 3, false, 704)]
    [InlineData(5, 5, false, 992)]
    [InlineData(6, 6, true, 992)]
    public void The_reward_list_grows_up_to_five_lines_and_then_scrolls(int count, int lines, bool scrolls, float height)
    {
        // The gain of 0 comes first and must be left out, so the text starts with "+1 " and the
        // lines equal count.
        Tell([new(0, AllResourceType.Fame), .. Enumerable.Range(1, count).Select(i => new ResourcePair(i, AllResourceType.Medal))]);

        var popup = _game.Find<ResourceListPopup>("ResourceListPopup");
        // From three lines to five the background grows from 704 to 992, which is 144 a line. A
        // sixth line adds no height and brings the scroll bar instead.
        Assert.Equal((lines, scrolls, height),
            (popup._resourcesList.GetCurrentlyActiveButtonsCount(), popup._scroll.Object.ActiveSelf, popup._goBackground.Scale.Y));
        Assert.StartsWith("+1 ", _game.TextOf("ResourceListPopup/Lines"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_gift_of_the_morning_is_handed_over_once_its_day_was_seen(bool closesAtOnce)
    {
        var calendar = AttendancePopup.GetInstance()!;
        calendar.SaveRewards([new(5, AllResourceType.Medal)], dayReceived: 1, daysLeft: 0);
        _game.Run(0.5);
        // The calendar shows first, and the gift is held back while its day is being seen.
        Assert.Equal((true, false), (_game.IsShown("AttendancePopup"), _game.IsShown("ResourceListPopup")));

        if (closesAtOnce)
            calendar.ClosePopup(false);
        // Closing the calendar hands the gift over at once, so 0.1 seconds are enough. Left open,
        // it does so by itself within 1.5 seconds.
        _game.Run(closesAtOnce ? 0.1 : 1.5);
        Assert.True(_game.IsShown("ResourceListPopup"));
        _game.Tap("ResourceListPopup/Okbtn");
        // In one case this closes the calendar for the first time after the gift was given, in the
        // other for the second time. Neither may hand it over again.
        calendar.ClosePopup(false);
        _game.Run(2);
        Assert.False(_game.IsShown("ResourceListPopup"));
    }

    [Fact]
    public void Whoever_waits_for_the_end_of_a_reward_hears_of_it_once_also_without_a_list()
    {
        var popups = PopupEventDispatcher.GetInstance();
        var ends = 0;
        popups.CloseAlarmPopEvent.Add(() => ends++);
        // A gain of 0 gives nothing to list, but whoever waits must still hear the end, or he
        // would wait forever.
        Tell([new(0, AllResourceType.NFTPoint)], seconds: 0);
        Assert.Equal(1, ends);

        popups.MsgPopupCloseAction();
        popups.CloseAlarmPopEvent.Add(() => ends++);
        Tell([new(5, AllResourceType.Medal)]);
        _game.Tap("ResourceListPopup/Okbtn");
        // Two and not three: the first listener has to be gone after its one call, or it would
        // count this end as well.
        Assert.Equal(2, ends);
    }

    [Fact]
    public void Gains_that_the_display_counts_fly_there_and_add_up_without_a_window()
    {
        var ends = 0;
        for (var i = 0; i < 2; i++)
        {
            // Each round adds its own listener, so 2 means that each reward ended once although no
            // window was there to close.
            PopupEventDispatcher.GetInstance().CloseAlarmPopEvent.Add(() => ends++);
            Tell([new(1200, AllResourceType.Coin), new(3, AllResourceType.Point)], seconds: 0.3);
        }
        Assert.Equal((2, false), (ends, _game.IsShown("ResourceListPopup")));
        _game.Run(1.2);
        // Both rounds add up while they gather: 2 * 1,200 coins and 2 * 3 points. Sorting makes
        // the check independent of the order on screen.
        Assert.Equal(["+2,400", "+6"], _game.TextOf("Gains").Split('\n').Where(text => text.Length > 0).Order());
        _game.Run(3);
        // Inactive sprites are counted too, so the flown pieces must be removed or reused until
        // exactly one is left.
        Assert.Single(_game.Find("Gains").GetAllBelow<Sprite>(includeInactive: true),
            sprite => sprite.Object.Name == "Piece(Clone)" || sprite.Object.Name == "Piece");
    }

    [Fact]
    public void A_reward_that_comes_while_another_one_is_read_joins_it()
    {
        using var texts = new KeyTexts("ITEMTYPE_NAME7", "ITEMTYPE_NAME17");
        Tell([new(5, AllResourceType.Medal)]);
        Assert.True(_game.Find<RewardLine>("ResourceListPopup")._picture.Scale.X > 1); // alone, it is large
        Tell([new(7, AllResourceType.Fame)]);
        // With a second line the picture has to shrink to exactly 1, also for the reward that was
        // already standing there.
        Assert.Equal(1, _game.Find<RewardLine>("ResourceListPopup")._picture.Scale.X);
        var lines = _game.TextOf("ResourceListPopup/Lines");
        Assert.Contains("ITEMTYPE_NAME17", lines, StringComparison.Ordinal);
        Assert.Contains("ITEMTYPE_NAME7", lines, StringComparison.Ordinal);

        // One key press closes everything, which shows that the second reward did not wait in a
        // window of its own.
        _game.PressKey(Key.Enter);
        _game.Run(0.1);
        Assert.False(_game.IsShown("ResourceListPopup"));
    }

    [Fact]
    public void Rewards_rise_one_after_the_other_and_those_that_stand_stay()
    {
        Tell([new(5, AllResourceType.Medal), new(7, AllResourceType.Fame)], seconds: 0.15);
        // After 0.15 seconds the first line has begun to rise and the second has not.
        Assert.Equal([true, false], Risen());
        Tell([new(1, AllResourceType.Medal)], seconds: 0.05);
        // The third line joins 0.05 seconds later. If the list started over, the first two would
        // be down again.
        Assert.Equal([true, true, false], Risen());
        _game.Run(1);
        Assert.Equal([true, true, true], Risen());

        _game.Tap("ResourceListPopup/Okbtn");
        Tell([new(5, AllResourceType.Medal), new(7, AllResourceType.Fame)], seconds: 0.15);
        // The lines were at full size when the window closed; on reopening they must start from
        // small again.
        Assert.Equal([true, false], Risen());

        // A line that has not begun to rise is almost without size, so a scale above 0.02 counts
        // as risen. Empty lines are left out.
        IEnumerable<bool> Risen() => _game.Find<ResourceListPopup>("ResourceListPopup")._resourcesList.GetButtons()
            .Where(line => line.Object.ActiveInHierarchy && !line.IsEmpty).Select(line => line.Object.Scale.X > 0.02f);
    }

    [Fact]
    public void What_was_lost_is_listed_too_and_nothing_at_all_opens_no_window()
    {
        using var texts = new KeyTexts("UI_REWARD_TITLE", "UI_REWARD_OUTCOME_TITLE", "UI_REWARD_COST_TITLE", "ITEMTYPE_NAME5");
        Tell([new(0, AllResourceType.Coin)]);
        Assert.False(_game.IsShown("ResourceListPopup"));

        Tell([new(-1200, AllResourceType.Coin)]);
        Assert.Contains("-1,200 ITEMTYPE_NAME5", _game.TextOf("ResourceListPopup/Lines"), StringComparison.Ordinal);
        // Losses alone take the title for a cost.
        Assert.Contains("UI_REWARD_COST_TITLE", _game.TextOf("ResourceListPopup"), StringComparison.Ordinal);

        // The window is still open, so the loss of opinion and the 300 coins join the coins lost
        // before, and the mixture takes the title for an outcome.
        Tell([new(-5, AllResourceType.PublicOpinion), new(300, AllResourceType.Coin)]);
        Assert.Contains("UI_REWARD_OUTCOME_TITLE", _game.TextOf("ResourceListPopup"), StringComparison.Ordinal);

        _game.Tap("ResourceListPopup/Okbtn");
        // After closing, a gain alone takes the plain title again: the earlier losses must not be
        // remembered.
        Tell([new(5, AllResourceType.Medal)]);
        Assert.Contains("UI_REWARD_TITLE", _game.TextOf("ResourceListPopup"), StringComparison.Ordinal);
    }

    [Fact]
    public void Things_that_have_no_page_yet_are_only_told()
    {
        NetReciveItem.lastReceivedItem.Add(new VoUdItem());
        Tell([new(1, AllResourceType.PartsItem, 1013)]);
        // Here the warehouse has neither a page nor a building, both of which the next test sets
        // up, so only the plain button may be offered.
        Assert.False(_game.IsShown("ResourceListPopup/Warehouse"));
        _game.Tap("ResourceListPopup/Okbtn");
        Assert.False(_game.IsShown("ResourceListPopup"));
    }

    [Fact]
    public void Items_lead_to_the_warehouse_and_a_full_bag_to_the_mailbox()
    {
        using var storage = GameContent.AddTemplate("Popup/LargePopup/ItemStoragePanel", "<Object />");
        // Building numbers start at 1 and the list at 0, hence the - 1.
        User.Building._building.ListBuildingLevel[(int)BuildingIdx.Armory - 1] = 1;
        NetReciveItem.lastReceivedItem.Add(new VoUdItem());
        Tell([new(1, AllResourceType.PartsItem, 1013)]);
        Assert.Equal((false, true), (_game.IsShown("ResourceListPopup/Okbtn"), _game.IsShown("ResourceListPopup/Warehouse")));

        NetReciveItem.ItemsInMailbox.Add(1013);
        var bag = User.Item;
        // One more than the limit must count as full too, so a check for equality alone would fail
        // here.
        bag._invenItemCount = bag.GetMaxInventoryCount() + 1; // what a hero takes off finds room in any bag
        Tell([new(1, AllResourceType.PartsItem, 1013)]);

        Assert.Equal((true, true), (_game.IsShown("ResourceListPopup/Mailbox"), _game.IsShown("ResourceListPopup/BagFull")));
        // The list is static and would carry the item over into the next test.
        NetReciveItem.ItemsInMailbox.Clear();
    }

    [Fact]
    public void What_went_to_the_mailbox_is_told_once_however_many_there_were()
    {
        NetReciveItem.ItemsInMailbox.AddRange([1013, 1013]);
        // A bag filled exactly to its limit is already full.
        User.Item._invenItemCount = User.Item.GetMaxInventoryCount();
        Tell([new(2, AllResourceType.PartsItem, 1013)]);
        Assert.True(_game.IsShown("ResourceListPopup/BagFull"));
        Scene.Get<ResourceListPopup>()!.ResourceListPopupClose();

        // The window has to forget the mailbox once it was told, so a reward without items shows
        // the plain button and no word of the bag.
        Tell([new(5, AllResourceType.PublicOpinion)]);
        Assert.Equal((true, false), (_game.IsShown("ResourceListPopup/Okbtn"), _game.IsShown("ResourceListPopup/BagFull")));
    }
}
