/*
 * Decides by UTC time and player level whether an event's banner is shown and whether the event
 * itself is open, and builds the texts for its countdown and period. Showing and opening have
 * separate start times and level ranges but share one end time, so a banner can appear before its
 * event opens.
 */
using System.Globalization;

namespace Tamberlow.Data;

/// <summary>Announces an event, in the shop or as an icon. Dates are UTC, by the device's clock.</summary>
public sealed class VoUdEventBanner
{
    public const int Banner = 0, Icon = 1;

    public int idx, uiOrder, type;

    /// <summary>The template that the screen makes for it.</summary>
    public string target = "";
    public DateTime startTime, endTime;
    public int startLevel, endLevel;
    public DateTime visibleStartTime;
    public int visibleStartLevel, visibleEndLevel;
    public int eventId;

    public bool IsVisible(int level) => IsVisibleNow && level >= visibleStartLevel && level <= visibleEndLevel;
    public bool IsAvailable(int level) => IsNow(startTime) && level >= startLevel && level <= endLevel;
    public bool IsSame(VoUdEventBanner rhs) => idx == rhs.idx && type == rhs.type && target == rhs.target;

    internal bool IsVisibleNow => IsNow(visibleStartTime);

    /// <summary>
    /// Counts down to the start, so the span is positive only before the event opens.
    /// </summary>
    public string GetEventTimeLeftString() =>
        CommonUtil.ConvTagMsg(L10N.GetLang("UI_GENERAL_NOTEVENTPERIOD"), CommonUtil.SecondsToStringFlexible(startTime - Clock.UtcNow, "Day"));

    /// <summary>
    /// Line breaks inside the title are removed, which leaves the one before the dates.
    /// </summary>
    public string GetEventPeriod() =>
        $"{L10N.GetLang("UI_SERVERTIME_TITLE").ReplaceLineEndings("")}\n {ServerTime(startTime)} ~ {ServerTime(endTime)}";

    /// <summary>
    /// The clock is read once for both comparisons, and both ends count as inside.
    /// </summary>
    bool IsNow(DateTime from) => Clock.UtcNow is var now && now >= from && now <= endTime;

    static string ServerTime(DateTime utc)
    {
        var time = GameTime.GetInstance().UTCtoServerLocalTime(utc);
        var culture = CultureInfo.CurrentCulture;
        var day = culture.DateTimeFormat.ShortDatePattern.Replace("g", "", StringComparison.Ordinal).Trim(); // no font has the letters of every era
        // The invariant culture keeps the colons, which a culture could otherwise replace with its
        // own time separator.
        return time.ToString(day, culture) + " " + time.ToString("HH:mm:ss", CultureInfo.InvariantCulture);
    }
}
