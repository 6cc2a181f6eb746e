using System.Xml;
using System.Xml.Linq;

namespace Tamberlow.Data;

/// <summary>Where table texts come from, and how their rows are made. A missing table is an empty one.</summary>
public sealed class TableSource(Func<string, string?> readText)
{
    /// <summary>The tables of a folder, as the server and the tools read them.</summary>
    public static TableSource Folder(string path) =>
        new(file => Path.Combine(path, file) is var full && File.Exists(full) ? File.ReadAllText(full) : null);

    /// <summary>Tables written out by hand, as tests need them.</summary>
    public static TableSource Of(params (string File, string Text)[] tables) =>
        new(tables.ToDictionary(t => t.File, t => t.Text, StringComparer.OrdinalIgnoreCase).GetValueOrDefault);

    /// <summary>Told of every table and the class of its rows before the table is read.</summary>
    public Action<string, Type>? Opening { get; set; }

    public List<T> Rows<T>(string file, Action<T, CSVReader>? finish = null) where T : new()
    {
        Opening?.Invoke(file, typeof(T));
        List<T> rows = [];
        Read(file, csv =>
        {
            var row = new T();
            RowReader<T>.Fill(row, csv);
            finish?.Invoke(row, csv);
            rows.Add(row);
        });
        return rows;
    }

    /// <summary>A table of settings: every row overwrites the one record, so the last row counts.</summary>
    public T Record<T>(string file) where T : class, new()
    {
        Opening?.Invoke(file, typeof(T));
        var record = new T();
        Read(file, csv => RowReader<T>.Fill(record, csv));
        return record;
    }

    /// <summary>An XML table; the game cannot do without one.</summary>
    public T Xml<T>(string file, Func<XElement, T> read)
    {
        var text = readText(file) ?? throw new TableException(file, "the file is missing");
        try
        {
            return read(XElement.Parse(text));
        }
        catch (Exception e) when (e is XmlException or FormatException)
        {
            throw new TableException(file, e.Message, e);
        }
    }

    void Read(string file, Action<CSVReader> readRow)
    {
        if (readText(file) is not { } text)
            return;
        try
        {
            var csv = new CSVReader(text);
            csv.ReadHeader();
            while (csv.Read())
                readRow(csv);
        }
        catch (FormatException e)
        {
            throw new TableException(file, e.Message, e);
        }
    }
}

/// <summary>A table that cannot be read; the message names file, line and column.</summary>
public sealed class TableException(string file, string what, Exception? inner = null) : Exception($"{file}, {what}", inner);
