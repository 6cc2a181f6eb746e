using System.IO.Compression;
using System.IO.Hashing;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Tamberlow.Data;

/// <summary>Where table texts come from, and how their rows are made. A missing table is an empty one.</summary>
public sealed class TableSource(Func<string, string?> readText)
{
    /// <summary>The tables of a folder, as the server and the tools read them.</summary>
    public static TableSource Folder(string path) => new(file =>
    {
        var table = Path.Combine(path, file);
        return File.Exists(table) ? File.ReadAllText(table) : null;
    });

    /// <summary>The tables of the pack in a folder, as the server reads them; null without a pack. A damaged one is an error.</summary>
    public static TableSource? Pack(string folder)
    {
        var path = Path.Combine(folder, "tables.zip");
        if (!File.Exists(path))
            return null;
        try
        {
            using var pack = ZipFile.OpenRead(path);
            return new(pack.Entries.ToDictionary(entry => entry.Name, ReadText, StringComparer.OrdinalIgnoreCase).GetValueOrDefault);
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException or OverflowException)
        {
            throw new TableException(path, error.Message, error);
        }
    }

    static string ReadText(ZipArchiveEntry entry)
    {
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return Crc32.HashToUInt32(bytes) == entry.Crc32
            ? Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : throw new InvalidDataException($"{entry.FullName} is damaged.");
    }

    /// <summary>Tables written out by hand, as tests need them.</summary>
    public static TableSource Of(params (string File, string Text)[] tables) =>
        new(tables.ToDictionary(t => t.File, t => t.Text, StringComparer.OrdinalIgnoreCase).GetValueOrDefault);

    /// <summary>Told of every table that was read: its rows' class, and the reader at the end of the text.</summary>
    public Action<string, Type, CSVReader>? Finished { get; set; }

    /// <summary>A file as it is; empty when it is missing.</summary>
    public string Text(string file) => readText(file) ?? "";

    public List<T> Rows<T>(string file, Action<T, CSVReader>? finish = null) where T : new()
    {
        List<T> rows = [];
        Read(file, typeof(T), csv =>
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
        var record = new T();
        Read(file, typeof(T), csv => RowReader<T>.Fill(record, csv));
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
        catch (Exception e) when (e is XmlException or FormatException or OverflowException)
        {
            throw new TableException(file, e.Message, e);
        }
    }

    /// <summary>A table as it stands, row by row; the reader is at the row that is given.</summary>
    public IEnumerable<CSVReader> Lines(string file)
    {
        if (readText(file) is not { } text)
            yield break;
        var csv = new CSVReader(text);
        csv.ReadHeader();
        while (csv.Read())
            yield return csv;
    }

    void Read(string file, Type row, Action<CSVReader> readRow)
    {
        if (readText(file) is not { } text)
            return;
        try
        {
            var csv = new CSVReader(text);
            csv.ReadHeader();
            while (csv.Read())
                readRow(csv);
            Finished?.Invoke(file, row, csv);
        }
        catch (FormatException e)
        {
            throw new TableException(file, e.Message, e);
        }
    }
}

/// <summary>A table that cannot be read; the message names file, line and column.</summary>
public sealed class TableException(string file, string what, Exception? inner = null) : Exception($"{file}, {what}", inner);
