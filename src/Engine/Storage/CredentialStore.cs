using System.Security.Cryptography;
using System.Text.Json;

namespace Tamberlow.Engine;

/// <summary>
/// Secrets by name, encrypted in a file that only its owner can read. The key lies elsewhere, so that a copy of the
/// secrets alone is worth nothing. What cannot be read today is left as it is, for tomorrow it may be.
/// </summary>
public static class CredentialStore
{
    /// <summary>Seconds in which the owner of a key ring has answered it, or has gone.</summary>
    const double WhileOthersAreAsked = 90;

    static readonly TwinFile File = new("credentials", ownerOnly: true);
    static readonly int NonceSize = AesGcm.NonceByteSizes.MaxSize, TagSize = AesGcm.TagByteSizes.MaxSize;
    static readonly Lock Gate = new();

    static byte[]? _key;
    static Dictionary<string, string>? _secrets;

    static CredentialStore() => DataFolder.Moved += () =>
    {
        lock (Gate)
        {
            _key = null;
            _secrets = null;
        }
    };

    static Dictionary<string, string> Secrets => _secrets ??= Load();

    /// <summary>
    /// Reads the secrets beside the game, for the system's key ring may have to ask its owner first. To be waited for before
    /// anything else is done here, and again by whoever must not miss what another window has changed since.
    /// </summary>
    /// <param name="done">Told, on the main thread, whether they could be read, if there are any.</param>
    public static void Open(Action<bool> done) => _ = Task.Run(() =>
    {
        bool isReadable;
        lock (Gate)
        {
            _secrets ??= [];
            foreach (var (name, secret) in Load())
                _secrets[name] = secret;
            isReadable = _key is not null || !File.Exists;
        }
        MainThread.Post(() => done(isReadable));
    });

    public static string Get(string name)
    {
        lock (Gate)
            return Secrets.GetValueOrDefault(name, "");
    }

    /// <summary>Keeps a secret. False when it could not be saved, and is gone with the program.</summary>
    public static bool Set(string name, string secret)
    {
        lock (Gate)
        {
            Secrets[name] = secret;
            return Save(saved => saved[name] = secret);
        }
    }

    /// <summary>
    /// The secret of a name. Where there is none, one is made, even if several programs ask at the same time; null when it could
    /// not be saved.
    /// </summary>
    public static string? GetOrMake(string name, Func<string> make)
    {
        lock (Gate)
        {
            var isSaved = Save(saved =>
            {
                if (saved.GetValueOrDefault(name, "").Length == 0)
                    saved[name] = make();
                Secrets[name] = saved[name];
            });
            return isSaved ? Secrets[name] : null;
        }
    }

    /// <summary>Gives up what cannot be read, if that is so; the old file stays under another name. The key ring may ask its owner once more.</summary>
    public static void BeginAnewIfLocked(Action done) => _ = Task.Run(() =>
    {
        lock (Gate)
            if (_key is null)
                BeginAnew();
        MainThread.Post(done);
    });

    static void BeginAnew()
    {
        try
        {
            using var turn = File.Lock(WhileOthersAreAsked);
            File.SetAside();
            _key = KeyVault.Create();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            Log.Error($"There can be no new credentials: {error.Message}");
        }
    }

    static bool Save(Action<Dictionary<string, string>> change)
    {
        if (_key is not { } key)
            return false;
        try
        {
            using var turn = File.Lock();
            var saved = File.Read(content => Decrypt(content, key)) ?? [];
            var before = JsonSerializer.SerializeToUtf8Bytes(saved);
            change(saved);
            if (JsonSerializer.SerializeToUtf8Bytes(saved) is var after && !after.AsSpan().SequenceEqual(before))
                File.Write(Encrypt(after, key));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The credentials cannot be saved: {error.Message}");
            return false;
        }
    }

    static Dictionary<string, string> Load()
    {
        try
        {
            using var turn = File.Lock(WhileOthersAreAsked);
            if (!File.Exists)
                _key ??= KeyVault.Find().FirstOrDefault() ?? KeyVault.Create();
            foreach (var key in !File.Exists ? [] : _key is null ? KeyVault.Find() : [_key])
                if (File.Read(content => Decrypt(content, key)) is { } secrets)
                {
                    _key = key;
                    return secrets;
                }
            if (_key is null)
                Log.Error("The credentials cannot be read now: the key ring does not answer, or they are damaged.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            Log.Error($"The credentials cannot be read: {error.Message}");
        }
        return [];
    }

    static byte[] Encrypt(byte[] plain, byte[] key)
    {
        var sealedBytes = new byte[NonceSize + TagSize + plain.Length];
        var (nonce, tag, content) = Split(sealedBytes);
        RandomNumberGenerator.Fill(nonce.Span);
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce.Span, plain, content.Span, tag.Span);
        return sealedBytes;
    }

    /// <summary>Null when the key is another one or the file damaged.</summary>
    static Dictionary<string, string>? Decrypt(byte[] sealedBytes, byte[] key)
    {
        if (sealedBytes.Length < NonceSize + TagSize)
            return null;
        var (nonce, tag, content) = Split(sealedBytes);
        var plain = new byte[content.Length];
        using var cipher = new AesGcm(key, TagSize);
        try
        {
            cipher.Decrypt(nonce.Span, content.Span, tag.Span, plain);
            return JsonSerializer.Deserialize<Dictionary<string, string>>(plain);
        }
        catch (Exception error) when (error is CryptographicException or JsonException)
        {
            return null;
        }
    }

    static (Memory<byte> Nonce, Memory<byte> Tag, Memory<byte> Content) Split(byte[] bytes) =>
        (bytes.AsMemory(0, NonceSize), bytes.AsMemory(NonceSize, TagSize), bytes.AsMemory(NonceSize + TagSize));
}
