namespace Tamberlow.UI;

/// <summary>The calendar of daily rewards.</summary>
public partial class AttendancePopup : BasePopup
{
    static AttendancePopup? _instance;

    public static AttendancePopup? GetInstance() => _instance.OrNull();

    /// <param name="rewards">What today brought.</param>
    /// <param name="dayReceived">The day just rewarded.</param>
    /// <param name="daysLeft">When the period ends, in milliseconds since 1970, UTC.</param>
    public void SaveRewards(List<ResourcePair>? rewards, int dayReceived, long daysLeft) { }

    protected override void OnCreated() => _instance = this;
}
