using System.Globalization;

namespace Tamberlow.Core;

/// <summary>Texts as the game writes them.</summary>
public static partial class CommonUtil
{
    /// <summary>
    /// Puts values in the places of "{1}", "{2}" and so on, one after the other; a tag in an earlier value is filled too.
    /// </summary>
    public static string ConvTagMsg(string? msg, params ReadOnlySpan<object?> values)
    {
        var text = msg ?? "";
        for (var i = 0; i < values.Length; i++)
            text = text.Replace($"{{{i + 1}}}", Write(values[i]), StringComparison.Ordinal);
        return text;
    }

    /// <summary>Puts values into the form that the player's language has for them, or into another one before there are texts.</summary>
    public static string WriteForm(string key, string otherwise, params ReadOnlySpan<object?> values) =>
        ConvTagMsg(L10N.GetLang(key) is { Length: > 0 } form ? form : otherwise, values);

    /// <summary>Things side by side, with the commas of the player's language between them.</summary>
    public static string WriteList(IEnumerable<string> things) => things.Aggregate((list, thing) => WriteForm("UI_LIST_AND_NEXT", "{1}, {2}", list, thing));

    /// <inheritdoc cref="ConvTagMsg"/>
    public static string ConvTagMsgSafe(string? msg, params ReadOnlySpan<object?> values) => ConvTagMsg(msg, values);

    public static string ConvNewLine(string str) => str.Replace("%n", "\n", StringComparison.Ordinal);

    /// <inheritdoc cref="Names.Fit"/>
    public static int CheckNameAndSubString(ref string name, int minChar, int maxChar, int maxByte) => Names.Fit(ref name, minChar, maxChar, maxByte);

    public static string GetMD5Hash(string input) => Digest.Md5(input);

    public static string LongToBinary(long x) => x.ToString("B64", CultureInfo.InvariantCulture);
    public static string IntToBinary(int x) => x.ToString("B32", CultureInfo.InvariantCulture);

    /// <summary>More than seven digits of a float are noise: 0.15 × 100 is "15", not "15.000001".</summary>
    static string? Write(object? value) =>
        value is float number ? number.ToString("G7", CultureInfo.InvariantCulture) : Convert.ToString(value, CultureInfo.InvariantCulture);
}
