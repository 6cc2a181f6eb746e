using System.Globalization;
using System.Text;

namespace Tamberlow.Core;

/// <summary>What players and guilds may be called.</summary>
public static class Names
{
    /// <summary>-1 when a name is too short, 0 when it fits, 1 when it is too long and was cut.</summary>
    public static int Fit(ref string name, int minChar, int maxChar, int maxByte)
    {
        if (name.Length < minChar)
            return -1;
        if (name.Length > maxChar)
        {
            name = Cut(name, maxChar, int.MaxValue);
            return 1;
        }
        if (Encoding.UTF8.GetByteCount(name) <= maxByte)
            return 0;
        if (name.Length > 1)
            name = Cut(name, maxChar, maxByte - 1);
        return 1;
    }

    /// <summary>A name as it was meant: the wide blank of Japanese and Chinese keyboards is a blank, and none stands at an end.</summary>
    public static string Trim(string written) => written.Replace('\u3000', ' ').Trim();

    /// <summary>Whether a name holds signs that nobody sees or that turn the text around them, so that it could pass for another one.</summary>
    public static bool HasHiddenSigns(string name) =>
        name.Length > 0 && CharUnicodeInfo.GetUnicodeCategory(name, 0) is UnicodeCategory.NonSpacingMark || name.EnumerateRunes().Any(IsHidden);

    static bool IsHidden(Rune sign) =>
        sign.Value is 0x34F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or 0x2800 or 0x3164 or 0xFFA0
        or 0xFFFD or (>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF)
        || Rune.GetUnicodeCategory(sign) switch
        {
            UnicodeCategory.SpaceSeparator => sign.Value != ' ',
            UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
                or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator => true,
            _ => false,
        };

    /// <summary>The longest beginning within both limits that leaves every character whole.</summary>
    static string Cut(string text, int maxChar, int maxByte)
    {
        var length = 0;
        var bytes = 0;
        foreach (var character in text.EnumerateRunes())
        {
            bytes += character.Utf8SequenceLength;
            if (length + character.Utf16SequenceLength > maxChar || bytes > maxByte)
                break;
            length += character.Utf16SequenceLength;
        }
        return text[..length];
    }
}
