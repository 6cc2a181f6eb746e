using System.Security.Cryptography;
using System.Text;
using Tamberlow.Art;

namespace Tamberlow.Packer;

/// <summary>How one pack is made.</summary>
/// <param name="Sources">files and folders below the repository's root; the pack is made again when one of them changes</param>
/// <param name="Work">seconds that one processor core takes; nothing for what is done in a moment</param>
public sealed record Recipe(string Name, string[] Sources, Action<Pack> Fill, double Work = 0)
{
    static readonly string[] Built = ["bin", "obj"];

    /// <summary>A short text that changes with every byte of every source.</summary>
    public string Fingerprint(string root)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in Files(root).Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(root, file).Replace('\\', '/')));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 12));
    }

    IEnumerable<string> Files(string root) => Sources.Select(source => Path.Combine(root, source)).SelectMany(source =>
        Directory.Exists(source) ? Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories).Where(file => !IsBuilt(root, file))
        : File.Exists(source) ? [source]
        : throw new FileNotFoundException($"{Name} needs {source}, which does not exist"));

    static bool IsBuilt(string root, string file) => Path.GetRelativePath(root, file).Split(Path.DirectorySeparatorChar).Any(Built.Contains);
}
