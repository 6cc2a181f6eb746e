namespace Tamberlow.Core;

public static class Weeks
{
    /// <summary>The start of the next such weekday, today included.</summary>
    public static DateTime EndOfWeek(this DateTime dt, DayOfWeek endDayOfWeek) =>
        dt.Date.AddDays((endDayOfWeek - dt.DayOfWeek + 7) % 7);
}
