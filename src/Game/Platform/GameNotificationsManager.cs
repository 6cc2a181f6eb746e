namespace Tamberlow.Platform;

/// <summary>
/// Notifications that a time has run out. The desktop shows them while the game lies behind other windows; whoever plays
/// sees it anyway.
/// </summary>
public sealed class GameNotificationsManager : ThirdPartyManagerBase<GameNotificationsManager>
{
    /// <summary>This group follows the main switch alone.</summary>
    const int CommonGroup = 0;

    /// <summary>What is due this soon needs no notification: the player has just seen it.</summary>
    static readonly TimeSpan MinimumNotificationTime = TimeSpan.FromSeconds(2);

    readonly List<PendingNotification> _pending = [];
    readonly HashSet<int> _groups = [CommonGroup];
    bool _isInForeground = true;

    public IReadOnlyList<PendingNotification> PendingNotifications => _pending;

    public bool IsEnable { get; private set; } = true;

    public void SetEnable(bool enable) => IsEnable = enable;

    /// <summary>What belongs to a group that is switched off goes on waiting, unseen.</summary>
    public void SetEnableNotificationByGroup(int group, bool isEnabled)
    {
        if (isEnabled)
            _groups.Add(group);
        else
            _groups.Remove(group);
    }

    /// <summary>A notification replaces the one with the same id.</summary>
    public void SendNotification(int group, string id, string title, string body, TimeSpan delay, bool reschedule) =>
        SendNotification(group, id, title, body, TimeZoneInfo.ConvertTimeFromUtc(Clock.UtcNow + delay, Clock.Source.LocalTimeZone), reschedule);

    public void SendNotification(int group, string id, string title, string body, DateTime deliveryTime, bool reschedule) =>
        Add(new(group, IdOf(id), title, body, deliveryTime, reschedule));

    public void CancelNotification(string id) => CancelNotification(IdOf(id));

    /// <summary>What is due in a moment stays: the wait is over, and the game's own countdown was there first.</summary>
    public void CancelNotification(int notificationId) =>
        _pending.RemoveAll(waiting => waiting.Id == notificationId && waiting.DeliveryTime - Clock.LocalNow >= MinimumNotificationTime);

    public void CancelAll() => _pending.Clear();

    /// <summary>The number of an id, the same in every run of the game.</summary>
    public static int IdOf(string id)
    {
        var hashes = (Even: 5381u, Odd: 5381u);
        for (var i = 0; i < id.Length; i++)
            if (i % 2 == 0)
                hashes.Even = hashes.Even * 33 ^ id[i];
            else
                hashes.Odd = hashes.Odd * 33 ^ id[i];
        return (int)(hashes.Even + hashes.Odd * 1566083941);
    }

    protected override void StartService(Action? onSuccess, Action? onFail)
    {
        bInitialized = true;
        SetEnableNotificationByGroup(1, GameConfig.PushSystem_Cooldown);
        SetEnableNotificationByGroup(2, GameConfig.PushSystem_Task);
        SetEnable(GameConfig.PushNotificationAll && GameConfig.PushSystem);
        NotificationFile.Read().FindAll(stored => stored.DeliveryTime > Clock.LocalNow).ForEach(Add);
        onSuccess?.Invoke();
    }

    protected override void OnCreated()
    {
        App.Focused += OnFocus;
        App.Quitting += Store;
    }

    protected override void OnDestroyed()
    {
        App.Focused -= OnFocus;
        App.Quitting -= Store;
    }

    protected override void OnFrame()
    {
        if (_pending.Count == 0)
            return;
        foreach (var due in _pending.FindAll(waiting => waiting.DeliveryTime <= Clock.LocalNow))
        {
            _pending.Remove(due);
            if (!_isInForeground && IsEnable && _groups.Contains(due.NotificationGroup))
                Notifications.Show(due.Title, due.Body);
        }
    }

    void Add(PendingNotification notification)
    {
        _pending.RemoveAll(waiting => waiting.Id == notification.Id);
        _pending.Add(notification);
    }

    public void OnFocus(bool focus)
    {
        _isInForeground = focus;
        if (focus)
            return;
        _pending.RemoveAll(waiting => waiting.DeliveryTime - Clock.LocalNow < MinimumNotificationTime);
        Store();
    }

    void Store() => NotificationFile.Write(_pending.FindAll(waiting => waiting.Reschedule));
}

/// <param name="NotificationGroup">The group that the player switches on and off.</param>
/// <param name="Id">There is one notification of each id.</param>
/// <param name="Title">The line above the text.</param>
/// <param name="Body">The text.</param>
/// <param name="DeliveryTime">In local time.</param>
/// <param name="Reschedule">The notification outlives the program.</param>
public sealed record PendingNotification(int NotificationGroup, int Id, string Title, string Body, DateTime DeliveryTime, bool Reschedule);
