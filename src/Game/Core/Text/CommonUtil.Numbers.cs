using System.Globalization;

namespace Tamberlow.Core;

// Numbers look the same in every language: "1,234.5".
public static partial class CommonUtil
{
    const int Million = 1_000_000;

    public static string ConvNumToStrOnlyComma(int val) => ConvNumToStr(val, 0);

    /// <summary>In full below a million, from there on as "1.2M".</summary>
    public static string ConvNumToStr(int val) => ConvNumToStr1(val, Million, false);

    public static string ConvNumToStr(double val, int decimals) => val.ToString($"N{decimals}", CultureInfo.InvariantCulture);

    /// <summary>In full below the threshold, then in thousands ("12.3k") and, unless only those are wanted, in millions.</summary>
    public static string ConvNumToStr1(int val, int threshold, bool onlyK)
    {
        var inMillions = val >= Million && !onlyK;
        if (!inMillions && val < threshold)
            return ConvNumToStrOnlyComma(val);
        var amount = inMillions ? val / (float)Million : val / 1000f;
        return amount.ToString("N2", CultureInfo.InvariantCulture)[..^1] + (inMillions ? "M" : "k");
    }

    /// <summary>With as many decimals as the value needs.</summary>
    public static string ConvNumToStrAutoDecimal(double val, int maxDecimals)
    {
        if (maxDecimals == 0)
            return ((long)Math.Round(val)).ToString(CultureInfo.InvariantCulture);
        var rest = val % 1;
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

    /// <summary>"1st", "2nd", "3rd", "4th"; Thai has the plain number.</summary>
    public static string GetOrdinalNumbers(int day) => GameConfig.GetInstance().LType == (int)LanguageType.Thai ? $"{day}" : day + (day % 10) switch
    {
        1 => "st",
        2 => "nd",
        3 => "rd",
        _ => "th",
    };

    public static string GetOrdinalNumbers(string str) =>
        GameConfig.GetInstance().LType == (int)LanguageType.Thai ? str : GetOrdinalNumbers(int.TryParse(str, CultureInfo.InvariantCulture, out var day) ? day : 0);
}
