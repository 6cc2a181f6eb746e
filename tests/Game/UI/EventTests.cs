/*
 * Drives the event icon, the event page and event banners inside a headless game and checks what
 * they show or open. The constructor starts a new game for each test and shows the tooltips before
 * the icon; Dispose gives back the texts and then the game. Event builds a banner whose times are
 * offsets in hours from the current clock, so the tests let time pass by running or stalling the
 * game. Player level and event data are written straight into the shared User state, and a
 * dispatcher call then makes an open page read them again.
 */
using System.Globalization;

namespace Tamberlow.Game.Tests.UI;

/// <summary>What the icon of an event does before, during and after it.</summary>
[Collection(RunningGame.Name)]
public sealed class EventTests : IDisposable
{
    const string Soon = "UI_GENERAL_NOTEVENTPERIOD", Times = "UI_SERVERTIME_TITLE", Level = "UI_STAGEGROUP_HARDMODE_REQUIREMENT_LEVEL";

    readonly Headless _game = GameContent.Start();
    readonly KeyTexts _texts = new(Soon, Times, Level);
    readonly SeasonEventIcon _icon;

    public EventTests()
    {
        _game.Show("UI/Parts/Tooltips");
        _icon = _game.Show("Events/Icon").Get<SeasonEventIcon>()!;
    }

    public void Dispose()
    {
        _texts.Dispose();
        _game.Dispose();
    }

    /// <summary>
    /// A negative startsIn gives an event that has begun already. The level cases 6 and 7 lie on
    /// either side of startLevel 7.
    /// </summary>
    static VoUdEventBanner Event(double startsIn, double endsIn) => new()
    {
        eventId = 1, type = VoUdEventBanner.Icon, startTime = Clock.UtcNow.AddHours(startsIn), endTime = Clock.UtcNow.AddHours(endsIn), startLevel = 7,
        endLevel = 99, visibleEndLevel = 99,
    };

    [Theory]
    [InlineData(-1, 7, "")]
    [InlineData(-1, 6, Level)]
    [InlineData(2, 7, Soon, Times)]
    [InlineData(2, 6, Soon, Times, Level)]
    public void A_closed_event_tells_what_is_missing(double startsIn, int level, params string[] told)
    {
        User.Player._player.Level = level;
        _icon.SetEvent(Event(startsIn, startsIn + 24));
        PointerListener.Of(_icon.Object).Click();
        _game.Run(0.1);
        // A hidden popup counts as no text, and DefaultIfEmpty turns "no key found" into one empty
        // string, which is what the first case expects. The keys are searched in the order Soon,
        // Times, Level, so the expected keys must be given in that order too.
        var text = SimpleDescPopup.Instance!.Object.ActiveInHierarchy ? SimpleDescPopup.Instance._desc.Text : "";
        Assert.Equal(told, new[] { Soon, Times, Level }.Where(key => text.Contains(key, StringComparison.Ordinal)).DefaultIfEmpty(""));
        _game.Run(12);
        Assert.False(SimpleDescPopup.Instance.Object.ActiveInHierarchy);
    }

    /// <summary>In Saudi Arabia a date names its era, in letters that no font of the game has.</summary>
    [Fact]
    public void The_dates_of_an_event_can_be_read_on_every_computer()
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("ar-SA");
        try
        {
            // The period is taken apart at the line break because the first line is a title made
            // of letters; the second must hold digits and signs alone.
            Assert.DoesNotContain(Event(2, 26).GetEventPeriod().Split('\n')[1], char.IsLetter);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void An_event_opens_by_itself_and_counts_down()
    {
        User.Player._player.Level = 20;
        // The start is 0.02 hours away, which is 72 seconds: after 1 second the countdown must
        // still be hidden.
        _icon.SetEvent(Event(0.02, 2));
        _game.Run(1);
        Assert.False(_icon._goTime.ActiveSelf);
        // Stalled time counts as well: 1 + 80 + 60 seconds leave 7200 - 141 = 7059 of the two
        // hours, or 1 hour, 57 minutes and 39 seconds.
        _game.Stall(80);
        _game.Run(60);
        Assert.True(_icon._goTime.ActiveSelf);
        Assert.Equal("1H 57M", _icon.remainingTime.Text);
        _game.Stall(3600);
        TimerController.Skipped.Listeners!(3600); // while the computer slept
        _game.Run(0.1);
        Assert.Equal("57M", _icon.remainingTime.Text);
        _game.Stall(7200);
        // These two hours reach past the end, and the text must stop at 0M instead of going below
        // it.
        TimerController.Skipped.Listeners?.Invoke(7200);
        _game.Run(0.1);
        Assert.Equal("0M", _icon.remainingTime.Text);
    }

    [Fact]
    public void The_page_goes_on_to_the_next_event()
    {
        var next = Event(0, 24);
        next.eventId = (int)Enums.SeasonIdx.Summer;
        var page = _game.Show("Events/Page").Get<SeasonEventPage>()!;
        page.SetEvent(Event(-24, 0));
        var ended = page._coins[0].SpriteName;

        // The list and the season must be in place before the daily reset is announced, for the
        // open page looks up its event then.
        User.EventBanner.ListEventBanner = [next];
        User.Player.UpdateESeasonID(next.eventId);
        NetworkEventDispatcher.GetInstance().DailyResetAction();

        // If both events paid in the same coin, the next assertion would hold even for a page that
        // had not changed.
        Assert.NotEqual(ended, page._coins[0].SpriteName);
        Assert.Equal(Tables.GetNormalItemData(Tables.GetSeasonEvent(next.eventId)!.Coin)!.ImageName, page._coins[0].SpriteName);
    }

    [Fact]
    public void A_press_leads_where_the_event_says()
    {
        var opened = 0;
        void Open(int page) => opened = page;
        PopupEventDispatcher.GetInstance().OpenLargePopEvent.Add(Open);
        Announce<OnEvnetObjectClickOpenMailTab>();
        // The dispatcher is shared, so the listener is taken off before the assertion can fail.
        PopupEventDispatcher.GetInstance().OpenLargePopEvent.Remove(Open);
        Assert.Equal((int)Enums.TabIdx.Mail_SYSTEM, opened);

        Announce<OnEventObjectClickOpenBasePopup>(action => action.popupPrefab = "Prefabs/Popup/TaxEventPopup.prefab");
        Assert.True(_game.IsShown("TaxEventPopup(Clone)"));

        // Builds a banner with one click action and clicks it; prepare runs before the click
        // because the action needs its prefab by then.
        static void Announce<T>(Action<T>? prepare = null) where T : OnEventObjectClickBase, new()
        {
            var banner = new SceneObject("Banner");
            banner.Add<EventBannerBase>();
            var action = banner.Add<T>();
            prepare?.Invoke(action);
            PointerListener.Of(banner).Click();
        }
    }
}
