/*
 * Builds an uncompressed zip in memory; texts are encoded as UTF-8 and take the same way as bytes.
 */
using System.IO.Compression;
using System.Text;

namespace Tamberlow.Sheets;

/// <summary>Packs of a few written files.</summary>
public static class SmallPack
{
    public static byte[] Of(params (string Path, string Text)[] files) => Of(files.Select(file => (file.Path, Encoding.UTF8.GetBytes(file.Text))));

    public static byte[] Of(IEnumerable<(string Path, byte[] Bytes)> files)
    {
        using var memory = new MemoryStream();
        // The archive must be closed before the bytes are taken, since closing writes its
        // directory; ToArray still works on the stream closed with it.
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create))
            foreach (var (path, bytes) in files)
            {
                // Closed on each round, as a new archive can write only one entry at a time.
                using var entry = zip.CreateEntry(path, CompressionLevel.NoCompression).Open();
                entry.Write(bytes);
            }
        return memory.ToArray();
    }
}
