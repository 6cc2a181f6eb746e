using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Tamberlow.Net;

/// <summary>
/// How a game and the local server know each other before anything else is said on a connection: each shows, without telling
/// it, that it has read the secret in the server's folder. So nobody else on the computer plays there, and nobody who has taken
/// the port of a server that is gone hears a word.
/// </summary>
public sealed class SharedSecret(string secret)
{
    const int NumberSize = 32, ProofSize = HMACSHA256.HashSizeInBytes;
    const byte Server = 1, Game = 2;

    /// <summary>The secrets of the servers on this computer, by their ports.</summary>
    static readonly ConcurrentDictionary<int, SharedSecret> Known = [];

    static SharedSecret() => Web.Greeting = GreetAsync;

    readonly byte[] _secret = Encoding.UTF8.GetBytes(secret);

    public static string New() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(NumberSize));

    /// <summary>From now on, connections to this server begin with its secret.</summary>
    public static void Learn(ServerAddresses server)
    {
        if (server.Secret.Length > 0)
            Known[server.GamePort] = Known[new Uri(server.LoginServer).Port] = new(server.Secret);
    }

    /// <summary>Meets a server whose secret is known; others hear nothing.</summary>
    public static ValueTask GreetAsync(string host, int port, Stream connection, CancellationToken cancellation) =>
        IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address) && Known.TryGetValue(port, out var secret)
            ? secret.MeetServerAsync(connection, port, cancellation) : default;

    /// <summary>The game's part, on a new connection to a port.</summary>
    public async ValueTask MeetServerAsync(Stream connection, int port, CancellationToken cancellation = default)
    {
        var own = RandomNumberGenerator.GetBytes(NumberSize);
        await connection.WriteAsync(own, cancellation).ConfigureAwait(false);
        var answer = new byte[NumberSize + ProofSize];
        await connection.ReadExactlyAsync(answer, cancellation).ConfigureAwait(false);
        var other = answer[..NumberSize];
        Check(answer.AsSpan(NumberSize), Prove(Server, port, own, other));
        await connection.WriteAsync(Prove(Game, port, own, other), cancellation).ConfigureAwait(false);
    }

    /// <summary>The server's part. Each port has its own proofs, so that nobody can stand between the two.</summary>
    public async ValueTask MeetGameAsync(Stream connection, int port, CancellationToken cancellation = default)
    {
        var own = RandomNumberGenerator.GetBytes(NumberSize);
        var other = new byte[NumberSize];
        var proof = new byte[ProofSize];
        await connection.ReadExactlyAsync(other, cancellation).ConfigureAwait(false);
        await connection.WriteAsync((byte[])[.. own, .. Prove(Server, port, other, own)], cancellation).ConfigureAwait(false);
        await connection.FlushAsync(cancellation).ConfigureAwait(false);
        await connection.ReadExactlyAsync(proof, cancellation).ConfigureAwait(false);
        Check(proof, Prove(Game, port, other, own));
    }

    byte[] Prove(byte who, int port, byte[] gamesNumber, byte[] serversNumber) =>
        HMACSHA256.HashData(_secret, (byte[])[who, .. BitConverter.GetBytes(port), .. gamesNumber, .. serversNumber]);

    static void Check(ReadOnlySpan<byte> given, ReadOnlySpan<byte> expected)
    {
        if (!CryptographicOperations.FixedTimeEquals(given, expected))
            throw new IOException("The other side does not know the secret of this world.");
    }
}
