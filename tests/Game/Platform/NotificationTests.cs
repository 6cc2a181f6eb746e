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
        DataFolder.Delete("notifications.bin");
        Begin();
    }

    static GameNotificationsManager Manager => GameNotificationsManager.Instance;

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
        Send("silenced", 3, group: 2);
        Manager.SetEnableNotificationByGroup(2, false);
        Manager.OnFocus(false);
        _game.Run(seconds: 4);
        Assert.Equal(["later"], _shown);
        Assert.Empty(Manager.PendingNotifications);
    }

    [Fact]
    public void What_waits_is_still_there_after_a_new_start()
    {
        Send("harvest", 60);
        Send("harvest", 600);
        var due = Assert.Single(Manager.PendingNotifications);
        Manager.OnFocus(false);
        Begin();
        Assert.Equal((due.Id, "harvest", due.DeliveryTime), Manager.PendingNotifications.Select(kept => (kept.Id, kept.Title, kept.DeliveryTime)).Single());
    }

    [Theory]
    [InlineData("", 371857150)]
    [InlineData("ETC_Login_-1", 1771558729)]
    public void An_id_has_the_same_number_on_every_run(string id, int number) => Assert.Equal(number, GameNotificationsManager.IdOf(id));
}
