using System.Net;
using System.Net.Sockets;

namespace Tamberlow;

/// <summary>How the game's programs open connections to web servers.</summary>
public static class Web
{
    /// <summary>What is said first on each new connection, before any request; for servers that want to know whom they talk to.</summary>
    public static Func<string, int, Stream, CancellationToken, ValueTask>? Greeting { get; set; }

    /// <summary>A client that waits as long as whoever uses it.</summary>
    public static HttpClient NewClient() => new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        ConnectCallback = ConnectAsync,
        Proxy = new OutsideProxy(),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    static async ValueTask<Stream> ConnectAsync(SocketsHttpConnectionContext context, CancellationToken cancellation)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(context.DnsEndPoint, cancellation).ConfigureAwait(false);
            var connection = new NetworkStream(socket, ownsSocket: true);
            if (Greeting is { } greet)
                await greet(context.DnsEndPoint.Host, context.DnsEndPoint.Port, connection, cancellation).ConfigureAwait(false);
            return connection;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}

/// <summary>The system's proxy, but not for this very computer: it would look for the local server on its own.</summary>
sealed class OutsideProxy : IWebProxy
{
    public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
