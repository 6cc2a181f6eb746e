namespace Tamberlow.Data;

public sealed class DaoUdEventBanner : DaoUdBase
{
    public List<VoUdEventBanner> ListEventBanner = [];

    public void SetEvent(NetArray ifsarray) => ListEventBanner =
    [
        .. ifsarray.Objects.Select(banner => new VoUdEventBanner
        {
            idx = banner.GetInt("EB1"),
            type = banner.GetInt("EB2"),
            uiOrder = banner.GetInt("EB3"),
            target = banner.GetText("EB4"),
            startTime = GameTime.ConvertJavaMiliSecondToDateTimeUTC(banner.GetLong("EB5")),
            endTime = GameTime.ConvertJavaMiliSecondToDateTimeUTC(banner.GetLong("EB6")),
            startLevel = banner.GetInt("EB7"),
            endLevel = banner.GetInt("EB8"),
            eventId = banner.GetInt("EB9"),
            visibleStartTime = GameTime.ConvertJavaMiliSecondToDateTimeUTC(banner.GetLong("EB10")),
            visibleStartLevel = banner.GetInt("EB11"),
            visibleEndLevel = banner.GetInt("EB12"),
        }),
    ];

    public List<VoUdEventBanner> GetAllEventBanners() => ListEventBanner.FindAll(entry => entry.type == VoUdEventBanner.Banner);
    public List<VoUdEventBanner> GetAllEventIcons() => ListEventBanner.FindAll(entry => entry.type == VoUdEventBanner.Icon);

    public VoUdEventBanner? GetEventBanner(int eventIdx) =>
        Coming(entry => entry.type == VoUdEventBanner.Banner && entry.eventId == eventIdx);

    public VoUdEventBanner? GetEventIcon(int eventIdx) =>
        Coming(entry => entry.type == VoUdEventBanner.Icon && entry.eventId == eventIdx);

    public VoUdEventBanner? GetEvent(int eventIdx) => Coming(entry => entry.eventId == eventIdx);

    /// <summary>Events come again: one that is over counts only if no other follows.</summary>
    VoUdEventBanner? Coming(Predicate<VoUdEventBanner> isWanted) =>
        ListEventBanner.Find(entry => isWanted(entry) && entry.endTime >= Clock.UtcNow) ?? ListEventBanner.FindLast(isWanted);

    /// <summary>The event of the season that goes on now, for players of this level.</summary>
    public static VoGdSeasonEvent? GetSeasonEvent()
    {
        var (banners, level) = (UserDataManager.GetInstance().EventBanner.ListEventBanner, UserDataManager.GetInstance().Player.GetLevel());
        return banners.Find(entry => entry.IsAvailable(level)) is { } running ? GameDataManager.GetInstance().GetSeasonEvent(running.eventId) : null;
    }

    /// <summary>Whatever the player's level is.</summary>
    public static bool IsEventVisible(int eventID) =>
        UserDataManager.GetInstance().EventBanner.GetEvent(eventID)?.IsVisibleNow ?? false;
}
