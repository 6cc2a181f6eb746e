using System.Globalization;

namespace Tamberlow.Core;

public static partial class CommonUtil
{
    /// <summary>"26:03:04" or, with initials, "26H 03M 04S".</summary>
    public static string SecondsToStringHMS(TimeSpan timeRemain, bool showInitials)
    {
        var hours = timeRemain.Hours + 24 * Math.Max(timeRemain.Days, 0);
        return showInitials
            ? WriteForm("TIME_HOURS_MINUTES_SECONDS", "{1}H {2}M {3}S", $"{hours:D2}", $"{timeRemain.Minutes:D2}", $"{timeRemain.Seconds:D2}")
            : $"{hours:D2}:{timeRemain.Minutes:D2}:{timeRemain.Seconds:D2}";
    }

    /// <summary>"1D 02H 03M", if wanted without leading zeros.</summary>
    public static string SecondsToStringDHM(TimeSpan timeRemain, bool ignore0s)
    {
        if (!ignore0s || timeRemain.Days != 0)
            return WriteForm("TIME_DAYS_HOURS_MINUTES", "{1}D {2}H {3}M", timeRemain.Days, $"{timeRemain.Hours:D2}", $"{timeRemain.Minutes:D2}");
        return timeRemain.Hours != 0
            ? WriteForm("TIME_HOURS_MINUTES", "{1}H {2}M", timeRemain.Hours, $"{timeRemain.Minutes:D2}")
            : WriteForm("TIME_MINUTES", "{1}M", timeRemain.Minutes);
    }

    /// <summary>Hours, minutes and seconds within a day; beyond it the days in the words of a key or, without one, "1D 02H 03M".</summary>
    public static string SecondsToStringFlexible(TimeSpan timeRemain, string daysString)
    {
        if (timeRemain.TotalDays < 1)
            return SecondsToStringHMS(timeRemain, true);
        return daysString.Length == 0 ? SecondsToStringDHM(timeRemain, false) : ConvTagMsg(L10N.GetLang(daysString), timeRemain.Days);
    }

    /// <summary>When something happened that one reads of later: "Jan 5, 14:30", as the player's language writes it.</summary>
    public static string WriteMoment(DateTime time) => time.ToString(L10N.GetLang("CONV_DATE_TIME2"), CultureInfo.InvariantCulture);

    /// <summary>How long work takes. Much in a young city takes no time at all.</summary>
    public static string WorkTime(int seconds) => seconds < 1 ? L10N.GetLang("UI_AT_ONCE") : GameTime.ConvertSecToMin(seconds);

    public static string SecondToString(double second) => GameTime.GetStrTime((int)second);

    public static string ConvTimeSpanUniversal(TimeSpan timeSpan) => $"{(int)timeSpan.TotalHours:D2}:{timeSpan.Minutes:D2}:{timeSpan.Seconds:D2}";

    /// <summary>Days, hours and minutes in words; less than a minute counts as one.</summary>
    public static string ConvTimeSpan(TimeSpan timeSpan, string langKey, bool isShowSeconds)
    {
        var parts = new List<string>();
        void Add(string key, int number) => parts.Add(ConvTagMsg(L10N.GetLang(key), number));

        if (timeSpan.Days >= 1)
            Add("Day", timeSpan.Days);
        if (timeSpan.Hours > 0)
            Add("Hours", timeSpan.Hours);
        if (timeSpan.Minutes >= 0)
            Add("Minutes", timeSpan is { Hours: 0, Minutes: 0 } && !isShowSeconds ? 1 : timeSpan.Minutes);
        if (isShowSeconds)
            Add("Seconds", timeSpan.Seconds);

        var text = string.Join(' ', parts);
        return langKey.Length == 0 ? text : ConvTagMsg(L10N.GetLang(langKey), text);
    }
}
