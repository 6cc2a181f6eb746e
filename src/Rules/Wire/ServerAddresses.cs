using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tamberlow.Core;

/// <summary>Where the servers are: what servers.json beside the program says, which is the local server unless changed.</summary>
/// <param name="LoginServer">The login web service.</param>
/// <param name="AssetServer">Where the asset packs come from.</param>
/// <param name="LoginZone">The zone of the other way to log in.</param>
/// <param name="LoginPort">Its port.</param>
/// <param name="GameZone">The zone of the game.</param>
/// <param name="GameServer">Its host.</param>
/// <param name="GamePort">Its port.</param>
/// <param name="Secret">Known only to those who may read the local server's folder; empty for other servers.</param>
/// <param name="Program">The local server's version and content; empty for other servers.</param>
/// <param name="Ruins">Where the local server has put a world of which nothing was whole, before it began a new one.</param>
public sealed record ServerAddresses(
    string LoginServer, string AssetServer, string LoginZone, int LoginPort, string GameZone,
    string GameServer, int GamePort, string Secret = "", string Program = "",
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? Ruins = null)
{
    /// <summary>Written by the running server in its folder: where it listens, and its secret.</summary>
    public const string FileName = "addresses.json";

    static readonly JsonSerializerOptions Strict = new()
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    static ServerAddresses? _current;

    /// <summary>To be set, if at all, before the game starts.</summary>
    public static ServerAddresses Current
    {
        get => _current ??= Read(Path.Combine(AppContext.BaseDirectory, "servers.json"));
        set => _current = value;
    }

    public static ServerAddresses Read(string path)
    {
        try
        {
            var addresses = JsonSerializer.Deserialize<ServerAddresses>(File.ReadAllText(path), Strict) ?? throw new JsonException("it is empty");
            if (!Uri.TryCreate(addresses.LoginServer, UriKind.Absolute, out _) || !Uri.TryCreate(addresses.AssetServer, UriKind.Absolute, out _))
                throw new JsonException("its servers are no web addresses");
            SharedSecret.Learn(addresses);
            return addresses;
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{path} is not a list of server addresses: {error.Message}", error);
        }
    }

    /// <summary>Whether credentials may go there: over an encrypted connection or to this very computer.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri is { Scheme: "http", IsLoopback: true });
}
