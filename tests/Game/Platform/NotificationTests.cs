/*
 * Checks which reminders reach the desktop, when, and what is left of them after a restart.
 * Notifications.Desktop is replaced by a function that collects the titles, and time passes on the
 * clock of the headless game. Reminders are shown after OnFocus(false), when the player has turned
 * away from the game. Begin sets the game up anew and is also how a test plays a restart.
 */
namespace Tamberlow.Game.Tests.Platform;

[Collection(RunningGame.Name)]
public sealed class NotificationTests : IDisposable
{
    const int Waits = 1;

    readonly Func<string, string, bool> _desktop = Notifications.Desktop;
    readonly List<string> _shown = [];
    Headless _game = new();

    public NotificationTests()
    {
        Notifications.Desktop = (title, _) =>
        {
            _shown.Add(title);
            return true;
        };
        // Has to go before Begin, or reminders saved by an earlier test would come back.
        DataFolder.Delete("notifications.bin");
        Begin();
    }

    static GameNotificationsManager Manager => GameNotificationsManager.Instance;

    /// <summary>
    /// Leaves the saved reminders alone, so that after the first call it acts as a restart of the
    /// game.
    /// </summary>
    void Begin()
    {
        _game.Dispose();
        _game = new();
        Manager.Initialize(null, null);
    }

    public void Dispose()
    {
        Notifications.Desktop = _desktop;
        _game.Dispose();
    }

    static void Send(string id, double seconds, int group = Waits) => Manager.SendNotification(group, id, id, "", TimeSpan.FromSeconds(seconds), true);

    [Fact]
    public void Only_players_who_look_elsewhere_are_notified()
    {
        Send("seen", 1);
        _game.Run(seconds: 1.5);
        Send("soon", 1);
        Send("later", 3);
        // "seen" fell due while the player was looking, "soon" is just a second away when the
        // focus goes, and "silenced" is in the group switched off next. That leaves "later", and
        // none of the others may stay pending.
        Send("silenced", 3, group: 2);
        Manager.SetEnableNotificationByGroup(2, false);
        Manager.OnFocus(false);
        _game.Run(seconds: 4);
        Assert.Equal(["later"], _shown);
        Assert.Empty(Manager.PendingNotifications);
    }

    /// <summary>The game counts whole seconds, and is done a little before the reminder is due.</summary>
    [Fact]
    public void What_begins_and_ends_in_the_running_game_is_reminded_of()
    {
        var player = User.Player;
        _ = TimerController.GetInstance();
        // Moves the start off the whole second, where counting in whole seconds and the exact due
        // time drift apart.
        _game.Run(seconds: 0.6);
        player.SetProtectTime(5, sendNotification: true);
        Manager.OnFocus(false);
        _game.Run(seconds: 6);
        Assert.Single(_shown);

        player.SetProtectTime(60, sendNotification: true);
        // Ending the protection early takes its reminder back, so a full minute later the count is
        // still one.
        player.UpdateProtectTime(0);
        _game.Run(seconds: 60);
        Assert.Single(_shown);
    }

    [Fact]
    public void What_waits_is_still_there_after_a_new_start()
    {
        Send("harvest", 60);
        // The same id again leaves one reminder pending, not two.
        Send("harvest", 600);
        var due = Assert.Single(Manager.PendingNotifications);
        Manager.OnFocus(false);
        Begin();
        Assert.Equal((due.Id, "harvest", due.DeliveryTime), Manager.PendingNotifications.Select(kept => (kept.Id, kept.Title, kept.DeliveryTime)).Single());
    }

    [Fact]
    public void A_wait_through_the_night_in_which_clocks_are_set_is_not_over_an_hour_early()
    {
        _game.Dispose();
        // The wait lasts six real hours, across the change of the clocks. Reckoned by the clock on
        // the wall it would be over after five, so silence at five and a half proves the point.
        _game = new(now: new(2027, 3, 27, 23, 0, 0, TimeSpan.FromHours(1)), zone: Core.GameTimeTests.WithSummer());
        Manager.Initialize(null, null);
        Send("harvest", 6 * 3600);
        Manager.OnFocus(false);
        _game.Stall(5.5 * 3600);
        _game.Run(0.1);
        Assert.Empty(_shown);
        _game.Stall(0.5 * 3600);
        _game.Run(0.1);
        Assert.Single(_shown);
    }

    /// <summary>
    /// The numbers are fixed here because saved reminders are found again by them, and .NET's own
    /// string hash changes from one process to the next.
    /// </summary>
    [Theory]
    [InlineData("", 371857150)]
    [InlineData("ETC_Login_-1", 1771558729)]
    public void An_id_has_the_same_number_on_every_run(string id, int number) => Assert.Equal(number, GameNotificationsManager.IdOf(id));
}
