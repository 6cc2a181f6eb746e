/*
 * Saves a pack into a new folder and opens that folder for the engine until it is disposed of.
 */
using System.IO.Compression;
using System.Text.Json;
using Tamberlow.Engine;

namespace Tamberlow.Packer.Tests;

/// <summary>A pack on the disk, opened as the game opens its packs.</summary>
public sealed class TemporaryPack : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("packs").FullName;

    public TemporaryPack(Art.Pack pack)
    {
        pack.Save(Path.Combine(Folder, "test.zip"), "test");
        Assets.Open(Folder);
    }

    /// <summary>
    /// Reads the entry from the zip itself, not through the engine; the entry must exist.
    /// </summary>
    public JsonElement Json(string path)
    {
        using var zip = ZipFile.OpenRead(Path.Combine(Folder, "test.zip"));
        using var file = zip.GetEntry(path)!.Open();
        return JsonDocument.Parse(file).RootElement;
    }

    /// <summary>
    /// The packs are closed before their folder is deleted. CloseAll closes all open packs, not
    /// just this one.
    /// </summary>
    public void Dispose()
    {
        Assets.CloseAll();
        Directory.Delete(Folder, recursive: true);
    }
}
