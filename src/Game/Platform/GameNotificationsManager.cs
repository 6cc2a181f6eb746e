namespace Tamberlow.Platform;

/// <summary>Notifications that tell the player, also outside the game, that a time has run out.</summary>
public sealed class GameNotificationsManager
{
    private readonly Dictionary<string, PendingNotification> _pending = [];

    public static GameNotificationsManager Instance { get; } = new();

    /// <summary>By their ids.</summary>
    public IReadOnlyDictionary<string, PendingNotification> PendingNotifications => _pending;

    /// <summary>A notification replaces the one with the same id.</summary>
    public void SendNotification(int group, string id, string title, string body, TimeSpan delay, bool reschedule) =>
        _pending[id] = new PendingNotification(group, title, body, Clock.LocalNow + delay, reschedule);

    public void CancelNotification(string id) => _pending.Remove(id);
}

/// <param name="NotificationGroup">The group that the player switches on and off.</param>
/// <param name="Reschedule">The notification outlives the program.</param>
public sealed record PendingNotification(int NotificationGroup, string Title, string Body, DateTime DeliveryTime, bool Reschedule);
