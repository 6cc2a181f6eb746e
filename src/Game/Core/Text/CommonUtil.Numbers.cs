/*
 * Writes numbers for display. Most methods hand over to Numbers; the choice of decimals and the
 * English ordinal endings are worked out here.
 */
using System.Globalization;

namespace Tamberlow.Core;

public static partial class CommonUtil
{
    public static string ConvNumToStrOnlyComma(int val) => Numbers.Write(val, 0);

    /// <inheritdoc cref="Numbers.Write(int)"/>
    public static string ConvNumToStr(int val) => Numbers.Write(val);

    public static string ConvNumToStr(double val, int decimals) => Numbers.Write(val, decimals);

    /// <inheritdoc cref="Numbers.Shorten"/>
    public static string ConvNumToStr1(int val, int threshold, bool onlyK) => Numbers.Shorten(val, threshold, onlyK);

    /// <summary>With as many decimals as the value needs.</summary>
    public static string ConvNumToStrAutoDecimal(double val, int maxDecimals)
    {
        // Math.Round takes halves to the even neighbour: 2.5 gives "2", 3.5 gives "4".
        if (maxDecimals == 0)
            return ((long)Math.Round(val)).ToString(CultureInfo.InvariantCulture);
        var rest = val % 1;
        // Starts one digit below the last one allowed and grows tenfold along with the rest, so it
        // keeps its size relative to the value. With 2.5 and two decimals, 0.5 exceeds 0.001, then
        // 0 does not exceed 0.01: one decimal.
        var tolerance = MathF.Pow(0.1f, maxDecimals + 1);
        var decimals = 0;
        while (decimals < maxDecimals && rest > tolerance)
        {
            decimals++;
            rest = rest * 10 % 1;
            tolerance *= 10;
        }
        return ConvNumToStr(val, decimals);
    }

    /// <summary>"1st", "2nd", "3rd", "4th", "11th"; other languages have the plain number.</summary>
    public static string GetOrdinalNumbers(int day)
    {
        if (GameConfig.GetInstance().LType != (int)LanguageType.English)
            return $"{day}";
        // 11 to 13 take "th" in every hundred: 111 gives "111th", but 21 gives "21st".
        var isTeen = day % 100 is > 10 and < 14;
        return day + (isTeen ? 0 : day % 10) switch
        {
            1 => "st",
            2 => "nd",
            3 => "rd",
            _ => "th",
        };
    }

    /// <summary>
    /// A text that is no number counts as 0.
    /// </summary>
    public static string GetOrdinalNumbers(string str) => GetOrdinalNumbers(int.TryParse(str, CultureInfo.InvariantCulture, out var day) ? day : 0);
}
