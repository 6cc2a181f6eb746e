using System.Globalization;
using System.Numerics;

namespace Tamberlow.Data;

/// <summary>Reads one comma-separated text: a header line, then a row a line. Cells are neither quoted nor trimmed.</summary>
public sealed class CSVReader
{
    readonly Dictionary<string, int> m_dHeaders = [];
    bool[] asked = [];
    string? text;
    int position;

    public string[]? value;

    /// <summary>The line last read, counted from 1.</summary>
    public int Line { get; private set; }

    public int elementCount { get; }

    public CSVReader(string? csvData)
    {
        if (csvData == null)
            throw new ArgumentException("Null string passed to CSVReader");
        elementCount = csvData.AsSpan().Count('\n');
        text = csvData;
    }

    public void ReadHeader()
    {
        var names = ReadLine() ?? throw new FormatException("the table has no header line");
        foreach (var name in names.Split(','))
            if (!m_dHeaders.TryAdd(name, m_dHeaders.Count))
                throw new FormatException($"the header names column \"{name}\" twice");
        asked = new bool[m_dHeaders.Count];
    }

    public List<string> GetHeaders() => [.. m_dHeaders.Keys];

    /// <summary>Columns that nobody has asked for yet.</summary>
    public IEnumerable<string> Unread => m_dHeaders.Where(column => !asked[column.Value]).Select(column => column.Key);

    public bool Read()
    {
        if (ReadLine() is not { } row)
            return false;
        value = row.Split(',');
        return true;
    }

    public string GetString(string KeyValue)
    {
        if (m_dHeaders.Count == 0)
        {
            text = null;
            return "";
        }
        if (!m_dHeaders.TryGetValue(KeyValue, out var column))
            return "";
        if (value == null)
            throw new InvalidOperationException("No row has been read");
        asked[column] = true;
        return column < value.Length ? value[column] : throw Bad(KeyValue, "the row ends before this column");
    }

    public int GetInt(string KeyValue) => GetNumber<int>(KeyValue, NumberStyles.Integer);
    public float GetFloat(string KeyValue) => GetNumber<float>(KeyValue, NumberStyles.Float);
    public double GetDouble(string KeyValue) => GetNumber<double>(KeyValue, NumberStyles.Float);

    /// <summary>An integer that must be there: an empty cell or a missing column is an error.</summary>
    public int GetStrictInt(string KeyValue) => Parse<int>(KeyValue, GetString(KeyValue), NumberStyles.Integer);

    /// <summary>"True" or "False" in any case; anything else is an error.</summary>
    public bool GetStrictBool(string KeyValue) =>
        bool.TryParse(GetString(KeyValue), out var result) ? result : throw Bad(KeyValue, $"\"{GetString(KeyValue)}\" is neither True nor False");

    /// <summary>An error in the current row, told so that its cell is found.</summary>
    public FormatException Bad(string column, string what) => new($"line {Line}, column \"{column}\": {what}");

    /// <summary>The next line; a line feed, a carriage return or both end one.</summary>
    string? ReadLine()
    {
        if (text == null || position >= text.Length)
            return null;
        Line++;
        var start = position;
        var length = text.AsSpan(start).IndexOfAny('\r', '\n');
        if (length < 0)
            length = text.Length - start;
        position = start + length + 1;
        if (position < text.Length && text[position - 1] == '\r' && text[position] == '\n')
            position++;
        return text.Substring(start, length);
    }

    T GetNumber<T>(string column, NumberStyles style) where T : struct, INumber<T> =>
        GetString(column) is { Length: > 0 } text ? Parse<T>(column, text, style) : default;

    T Parse<T>(string column, string text, NumberStyles style) where T : struct, INumber<T> =>
        T.TryParse(text, style, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number)
            ? number
            : throw Bad(column, !m_dHeaders.ContainsKey(column)
                ? "there is no such column" : $"\"{text}\" is no {(style == NumberStyles.Integer ? "whole " : "")}number");
}
