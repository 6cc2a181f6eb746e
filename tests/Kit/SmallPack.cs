/*
 * Zips texts in memory, one entry for each path, and returns the bytes.
 */
using System.IO.Compression;

namespace Tamberlow.Kit;

/// <summary>Packs of a few written files.</summary>
public static class SmallPack
{
    public static byte[] Of(params (string Path, string Text)[] files)
    {
        using var bytes = new MemoryStream();
        // The archive writes its directory when it is disposed of, so this block must end before
        // the bytes are taken.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (path, text) in files)
            {
                using var writer = new StreamWriter(zip.CreateEntry(path).Open());
                writer.Write(text);
            }
        return bytes.ToArray();
    }
}
