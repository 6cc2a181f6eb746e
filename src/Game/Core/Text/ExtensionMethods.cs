namespace Tamberlow.Core;

public static partial class ExtensionMethods
{
    /// <inheritdoc cref="CommonUtil.ConvTagMsg"/>
    public static string ConvTagMsg(this string str, params ReadOnlySpan<object?> values) => CommonUtil.ConvTagMsg(str, values);

    /// <summary>The start of the next such weekday, today included.</summary>
    public static DateTime EndOfWeek(this DateTime dt, DayOfWeek endDayOfWeek) =>
        dt.Date.AddDays((endDayOfWeek - dt.DayOfWeek + 7) % 7);
}
