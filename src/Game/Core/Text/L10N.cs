namespace Tamberlow.Core;

/// <summary>The texts of the player's language, with the English ones behind them.</summary>
public static class L10N
{
    static readonly Dictionary<string, string> _lang = [], _defaultLang = [];

    /// <summary>The text of a key, else nothing or, when asked for, the key itself.</summary>
    public static string GetLang(string? key, bool getKeyIfEmpty = false)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        if (_lang.TryGetValue(key, out var text) && text.Length > 0 || _defaultLang.TryGetValue(key, out text))
            return text;
        return getKeyIfEmpty ? key : "";
    }
}
