using System.Security.Cryptography;

namespace Tamberlow.Server;

/// <summary>
/// Keys with which a game that has signed in may enter the game server, each once. They live in memory only and are never
/// written anywhere.
/// </summary>
public sealed class SessionKeys
{
    readonly Dictionary<double, string> _keys = [];

    public static string New() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>The player's key; it stays the same until it is used.</summary>
    public string For(Player player) =>
        _keys.TryGetValue(player.Id, out var key) ? key : _keys[player.Id] = New();

    /// <summary>Uses a key up. A wrong one, or one that was used already, opens nothing.</summary>
    public bool Take(double player, string key) => _keys.TryGetValue(player, out var issued) && Same(issued, key) && _keys.Remove(player);

    /// <summary>Compares secrets in a time that tells nothing about them.</summary>
    public static bool Same(string expected, string given) =>
        CryptographicOperations.FixedTimeEquals(System.Text.Encoding.UTF8.GetBytes(expected), System.Text.Encoding.UTF8.GetBytes(given));
}
