/*
 * Gathers named byte arrays, from several threads if need be, and writes them as one zip. Text,
 * JSON and pictures are all turned into bytes and go through the one Add that refuses a taken
 * path. Save then sorts the entries and stamps them alike, so that equal assets give an equal
 * file; call it once the adding is done.
 */
using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using SkiaSharp;

namespace Tamberlow.Art;

/// <summary>Assets by path on their way into one zip file. Several threads may add at once.</summary>
public sealed class Pack
{
    /// <summary>
    /// These formats are compressed already, so Save stores them as they are.
    /// </summary>
    static readonly string[] Compressed = [".png", ".jpg", ".ttf", ".qoa"];
    static readonly DateTimeOffset Always = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
    static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web) { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Paths that differ only in case count as one, so Icon.png and icon.png clash.
    /// </summary>
    readonly ConcurrentDictionary<string, byte[]> assets = new(StringComparer.OrdinalIgnoreCase);

    public void Add(string path, byte[] content)
    {
        if (!assets.TryAdd(path, content))
            throw new ArgumentException($"Two assets are called {path}");
    }

    public void Add(string path, string text) => Add(path, Encoding.UTF8.GetBytes(text));

    public void AddJson(string path, object content) => Add(path, JsonSerializer.SerializeToUtf8Bytes(content, Json));

    /// <summary>A large picture as a file of its own.</summary>
    public void AddPicture(string path, SKImage picture)
    {
        if (picture.IsOpaque())
            Add(path + ".jpg", picture.ToJpeg());
        else
            Add(path + ".png", picture.ToPng());
    }

    /// <summary>Writes the same file for the same assets, whatever the day and the order.</summary>
    public void Save(string file, string comment)
    {
        // Written beside the target and moved over it at the end, so a failed run leaves the old
        // file whole.
        var unfinished = $"{file}.{Environment.ProcessId}";
        using (var zip = new ZipArchive(File.Create(unfinished), ZipArchiveMode.Create) { Comment = comment })
            foreach (var (path, content) in assets.OrderBy(asset => asset.Key, StringComparer.Ordinal))
            {
                var entry = zip.CreateEntry(path, Compressed.Contains(Path.GetExtension(path)) ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                // Must be set before Open, since a zip that is being created refuses it
                // afterwards.
                entry.LastWriteTime = Always;
                using var target = entry.Open();
                target.Write(content);
            }
        File.Move(unfinished, file, overwrite: true);
    }
}
