using System.Security.Cryptography;

namespace Tamberlow.Server;

/// <summary>Somebody who can sign in. A key is only known as its digest.</summary>
public sealed class Account : Row
{
    const int MostKeys = 8;

    public string Name { get; set; } = "";
    public byte[] Salt { get; set; } = [];
    public byte[] KeyDigest { get; set; } = [];

    /// <summary>Keys that were made when an older one was lost; that may be found again.</summary>
    public List<byte[]> OlderKeys { get; set; } = [];

    public bool Opens(byte[] digest) => OlderKeys.Prepend(KeyDigest).Any(known => CryptographicOperations.FixedTimeEquals(known, digest));

    public void Take(byte[] digest)
    {
        if (Opens(digest))
            return;
        OlderKeys = [.. OlderKeys.Prepend(KeyDigest).Where(key => key.Length > 0).Take(MostKeys - 1)];
        KeyDigest = digest;
    }
}
