using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>The language whose phrases keep together when lines are broken.</summary>
public enum Phrases
{
    Off,
    Japanese,
    Thai,
    SimplifiedChinese,
    TraditionalChinese,
}

/// <summary>
/// Where a line may end. The system's Unicode library knows the rules of all scripts and the words of those that write
/// none apart; without that library a few plain rules do.
/// </summary>
public static unsafe class LineBreaks
{
    const int Line = 2, End = -1;

    /// <summary>
    /// Stay on the line of the word before them: one says a Thai word once more, behind a space, the next parts foreign names in Chinese,
    /// the last one tells how often.
    /// </summary>
    const string NeverFirst = "ๆ·×";

    static readonly Unicode? Library = Unicode.Load();

    /// <summary>The language that decides where more than one rule is possible.</summary>
    public static Phrases Phrases
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Font.MarkChanged();
        }
    }

    /// <summary>Names and other words that no dictionary knows, the longest first. A line never ends within one.</summary>
    public static string[] Words { get; set; } = [];

    static ReadOnlySpan<byte> Locale => Phrases switch
    {
        Phrases.Japanese => "ja@lw=phrase\0"u8,
        Phrases.Thai => "th\0"u8,
        Phrases.SimplifiedChinese => "zh_Hans\0"u8,
        Phrases.TraditionalChinese => "zh_Hant\0"u8,
        _ => "en\0"u8,
    };

    /// <summary>Marks every position before which a new line may begin.</summary>
    internal static void Find(ReadOnlySpan<char> text, Span<bool> breaks)
    {
        breaks[..text.Length].Clear();
        if (Library is null || !FindInLibrary(Library, Veil(text), breaks))
            FindByPlainRules(text, breaks);
        for (var i = 0; i < text.Length; i++)
            breaks[i] &= !NeverFirst.Contains(text[i]) && !IsEnding(text, i) && !IsCount(text, i);
    }

    /// <summary>Japanese writes a verb's root as one Chinese letter and its end in others; the library's phrases part some.</summary>
    static bool IsEnding(ReadOnlySpan<char> text, int at) => Phrases == Phrases.Japanese && at > 0 && text[at] is >= '\u3041' and <= '\u309F'
        && IsChinese(text[at - 1]) && (at == 1 || !IsChinese(text[at - 2]));

    /// <summary>
    /// A number would mean nothing alone on a text's last line: it stays with what stands before it. In Thai it always does, and so
    /// does the word behind it, which tells what is counted.
    /// </summary>
    static bool IsCount(ReadOnlySpan<char> text, int at) => at > 1 && text[at - 1] == ' '
        && (char.IsAsciiDigit(text[at]) ? IsThai(text[at - 2]) || !text[at..].Contains(' ') : IsThai(text[at]) && char.IsAsciiDigit(text[at - 2]));

    static bool IsChinese(char letter) => letter is >= '\u4E00' and <= '\u9FFF';

    /// <summary>Each of the <see cref="Words"/> becomes a single picture with marks: so its neighbours are read right, too.</summary>
    static ReadOnlySpan<char> Veil(ReadOnlySpan<char> text)
    {
        const char Picture = '\uFFFC', Mark = '\u0301';
        char[]? veiled = null;
        foreach (var word in Words)
            for (var at = 0; (veiled ?? text)[at..].IndexOf(word) is var found and >= 0; at += found + word.Length)
            {
                var start = at + found;
                var end = at + found + word.Length;
                if (end < text.Length && IsThaiMark(text[end]))
                    continue;
                veiled ??= text.ToArray();
                veiled.AsSpan(start..end).Fill(Mark);
                veiled[start] = Picture;
            }
        return veiled ?? text;
    }

    /// <summary>Vowels and tones that belong to the letter before them.</summary>
    static bool IsThaiMark(char letter) => letter is >= '\u0E30' and <= '\u0E3A' or >= '\u0E47' and <= '\u0E4E';

    static bool FindInLibrary(Unicode library, ReadOnlySpan<char> text, Span<bool> breaks)
    {
        fixed (char* start = text)
        fixed (byte* locale = Locale)
        {
            var error = 0;
            var places = library.Open(Line, locale, start, text.Length, &error);
            if (error > 0 || places == 0)
                return false;
            for (var place = library.Next(places); place != End; place = library.Next(places))
                if (place < text.Length)
                    breaks[place] = true;
            library.Close(places);
            return true;
        }
    }

    internal static void FindByPlainRules(ReadOnlySpan<char> text, Span<bool> breaks)
    {
        for (var i = 1; i < text.Length; i++)
            breaks[i] = !char.IsWhiteSpace(text[i]) && !char.IsLowSurrogate(text[i]) && MayPart(text[i - 1], text[i]);
    }

    static bool MayPart(char before, char after)
    {
        if (char.IsWhiteSpace(before) || before is '-' or '\u200B')
            return true;
        if (IsThai(before) && IsThai(after))
            return after is >= 'เ' and <= 'ไ' && before is not (>= 'เ' and <= 'ไ');
        return (IsIdeographic(before) || IsIdeographic(after))
            && !"、。，．！？：；）」』】〉》”’ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ,.!?:;)]}%".Contains(after)
            && !"（「『【〈《“‘([{".Contains(before);
    }

    static bool IsThai(char letter) => letter is >= '\u0E00' and <= '\u0E7F';

    static bool IsIdeographic(char letter) => letter is >= '\u2E80' and <= '\uD7FF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    /// <summary>The library's functions carry its version in their names, except on systems that ship one of their own.</summary>
    sealed class Unicode
    {
        const int Newest = 90, Oldest = 50;

        public delegate* unmanaged<int, byte*, char*, int, int*, nint> Open;
        public delegate* unmanaged<nint, int> Next;
        public delegate* unmanaged<nint, void> Close;

        public static Unicode? Load()
        {
            if (OperatingSystem.IsWindows())
                return Load("icu", "") ?? Load("icuuc", "");
            if (OperatingSystem.IsMacOS())
                return Load("/usr/lib/libicucore.dylib", "");
            for (var version = Newest; version >= Oldest; version--)
                if (Load($"libicuuc.so.{version}", $"_{version}") is { } found)
                    return found;
            return null;
        }

        static Unicode? Load(string name, string suffix)
        {
            if (!NativeLibrary.TryLoad(name, out var library)
                || !NativeLibrary.TryGetExport(library, "ubrk_open" + suffix, out var open)
                || !NativeLibrary.TryGetExport(library, "ubrk_next" + suffix, out var next)
                || !NativeLibrary.TryGetExport(library, "ubrk_close" + suffix, out var close))
                return null;
            return new Unicode
            {
                Open = (delegate* unmanaged<int, byte*, char*, int, int*, nint>)open,
                Next = (delegate* unmanaged<nint, int>)next,
                Close = (delegate* unmanaged<nint, void>)close,
            };
        }
    }
}
