using System.Globalization;

namespace Tamberlow.Core;

/// <summary>Numbers look the same in every language: "1,234.5".</summary>
public static class Numbers
{
    const int Million = 1_000_000;

    /// <summary>In full below a million, from there on as "1.2M".</summary>
    public static string Write(int number) => Shorten(number, Million, false);

    public static string Write(double number, int decimals) => number.ToString($"N{decimals}", CultureInfo.InvariantCulture);

    /// <summary>In full below the threshold, then in thousands ("12.3k") and, unless only those are wanted, in millions.</summary>
    public static string Shorten(int number, int threshold, bool onlyThousands)
    {
        var inMillions = number >= Million && !onlyThousands;
        if (!inMillions && number < threshold)
            return Write(number, 0);
        var amount = inMillions ? number / (float)Million : number / 1000f;
        return amount.ToString("N2", CultureInfo.InvariantCulture)[..^1] + (inMillions ? "M" : "k");
    }
}
