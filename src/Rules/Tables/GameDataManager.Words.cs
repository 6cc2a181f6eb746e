namespace Tamberlow.Data;

// Words that players may not write.
public sealed partial class GameDataManager
{
    const string Mask = "***";

    string[] _pWords = [];

    /// <summary>Whether a text holds a prohibited word, also within a longer one or spread over blanks.</summary>
    public bool CheckHasPWords(string str)
    {
        var text = str.ToLowerInvariant().Replace(" ", "", StringComparison.Ordinal);
        return _pWords.Any(word => text.Contains(word, StringComparison.Ordinal));
    }

    /// <summary>The text in lower case, with asterisks for its prohibited words.</summary>
    public string ReplacePWords(string str)
    {
        var text = str.ToLowerInvariant();
        var found = Array.FindAll(_pWords, word => text.Contains(word, StringComparison.Ordinal));
        foreach (var word in found)
            text = text.Replace(word, Mask, StringComparison.Ordinal);
        return text;
    }

    /// <summary>What others may read of a text. "Who reads" holds such a word for the test only, and stays as it was written.</summary>
    public string MaskPWords(string str)
    {
        var masked = ReplacePWords(str);
        return masked.Equals(str, StringComparison.OrdinalIgnoreCase) ? str : masked;
    }

    static string[] Words(TableSource tables) =>
        [.. tables.Text("prohibited words.csv").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(word => word.ToLowerInvariant())];
}
