namespace Tamberlow.Data;

public sealed class DaoUdEventBanner : DaoUdBase
{
    public List<VoUdEventBanner> ListEventBanner = [];

    public void SetEvent(EventNotice[] notices) => ListEventBanner =
    [
        .. notices.Select(notice => new VoUdEventBanner
        {
            idx = notice.Id, type = notice.Type, uiOrder = notice.Order, target = notice.Template, eventId = notice.Event,
            startTime = GameTime.ConvertJavaMiliSecondToDateTimeUTC(notice.Begins), endTime = GameTime.ConvertJavaMiliSecondToDateTimeUTC(notice.Ends),
            startLevel = notice.FromLevel, endLevel = notice.ToLevel, visibleStartTime = GameTime.ConvertJavaMiliSecondToDateTimeUTC(notice.Announced),
            visibleStartLevel = notice.AnnouncedFromLevel, visibleEndLevel = notice.AnnouncedToLevel,
        }),
    ];

    public List<VoUdEventBanner> GetAllEventBanners() => ListEventBanner.FindAll(entry => entry.type == VoUdEventBanner.Banner);
    public List<VoUdEventBanner> GetAllEventIcons() => ListEventBanner.FindAll(entry => entry.type == VoUdEventBanner.Icon);

    public VoUdEventBanner? GetEventBanner(int eventIdx) =>
        Coming(entry => entry.type == VoUdEventBanner.Banner && entry.eventId == eventIdx);

    public VoUdEventBanner? GetEventIcon(int eventIdx) =>
        Coming(entry => entry.type == VoUdEventBanner.Icon && entry.eventId == eventIdx);

    public VoUdEventBanner? GetEvent(int eventIdx) => Coming(entry => entry.eventId == eventIdx);

    /// <summary>The first that has yet to begin.</summary>
    public VoUdEventBanner? GetNextEvent(int eventIdx) => ListEventBanner.Find(entry => entry.eventId == eventIdx && entry.startTime > Clock.UtcNow);

    /// <summary>Events come again: one that is over counts only if no other follows.</summary>
    VoUdEventBanner? Coming(Predicate<VoUdEventBanner> isWanted) =>
        ListEventBanner.Find(entry => isWanted(entry) && entry.endTime >= Clock.UtcNow) ?? ListEventBanner.FindLast(isWanted);

    /// <summary>The event of the season that goes on now, for players of this level.</summary>
    public static VoGdSeasonEvent? GetSeasonEvent()
    {
        var banners = User.EventBanner.ListEventBanner;
        var level = User.Player.GetLevel();
        return banners.Find(entry => entry.IsAvailable(level)) is { } running ? Tables.GetSeasonEvent(running.eventId) : null;
    }

    /// <summary>Whatever the player's level is.</summary>
    public static bool IsEventVisible(int eventID) =>
        User.EventBanner.GetEvent(eventID)?.IsVisibleNow ?? false;
}
