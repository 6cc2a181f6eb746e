using System.Security.Cryptography;
using System.Text.Json;

namespace Tamberlow.Engine;

/// <summary>
/// Secrets by name, encrypted in a file that only its owner can read. The key lies elsewhere, so that a copy of the
/// secrets alone is worth nothing.
/// </summary>
public static class CredentialStore
{
    const string FileName = "credentials";

    static readonly int NonceSize = AesGcm.NonceByteSizes.MaxSize, TagSize = AesGcm.TagByteSizes.MaxSize;
    static Dictionary<string, string>? _secrets;

    static CredentialStore() => DataFolder.Moved += () => _secrets = null;

    static Dictionary<string, string> Secrets => _secrets ??= Load();

    public static string Get(string name) => Secrets.GetValueOrDefault(name, "");

    public static void Set(string name, string secret)
    {
        if (Get(name) == secret)
            return;
        Secrets[name] = secret;
        try
        {
            DataFolder.Write(FileName, Encrypt(JsonSerializer.SerializeToUtf8Bytes(Secrets)), ownerOnly: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The credentials cannot be saved: {error.Message}");
        }
    }

    static Dictionary<string, string> Load()
    {
        try
        {
            return DataFolder.Read(FileName) is { } saved
                ? JsonSerializer.Deserialize<Dictionary<string, string>>(Decrypt(saved)) ?? []
                : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or CryptographicException)
        {
            Log.Error($"The credentials cannot be read; the player has to sign in again: {error.Message}");
            return [];
        }
    }

    static byte[] Encrypt(byte[] plain)
    {
        var sealedBytes = new byte[NonceSize + TagSize + plain.Length];
        var (nonce, tag, content) = Split(sealedBytes);
        RandomNumberGenerator.Fill(nonce.Span);
        using var cipher = new AesGcm(KeyVault.Key, TagSize);
        cipher.Encrypt(nonce.Span, plain, content.Span, tag.Span);
        return sealedBytes;
    }

    static byte[] Decrypt(byte[] sealedBytes)
    {
        if (sealedBytes.Length < NonceSize + TagSize)
            throw new CryptographicException("the file is too short");
        var (nonce, tag, content) = Split(sealedBytes);
        var plain = new byte[content.Length];
        using var cipher = new AesGcm(KeyVault.Key, TagSize);
        cipher.Decrypt(nonce.Span, content.Span, tag.Span, plain);
        return plain;
    }

    static (Memory<byte> Nonce, Memory<byte> Tag, Memory<byte> Content) Split(byte[] bytes) =>
        (bytes.AsMemory(0, NonceSize), bytes.AsMemory(NonceSize, TagSize), bytes.AsMemory(NonceSize + TagSize));
}
