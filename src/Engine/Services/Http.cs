using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tamberlow.Engine;

/// <summary>Starts web requests. A task can wait for one: <c>yield return request;</c></summary>
public static class Http
{
    internal static readonly HttpClient Client = NewClient();

    /// <summary>What is said first on each new connection, before any request; for servers that want to know whom they talk to.</summary>
    public static Func<string, int, Stream, CancellationToken, ValueTask>? Greeting { get; set; }

    /// <summary>For what no <see cref="HttpRequest"/> does.</summary>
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

    /// <param name="url">The address.</param>
    /// <param name="headers">Further request headers.</param>
    /// <param name="idleTimeout">Seconds without a single byte after which the request fails; 0 waits for ever.</param>
    public static HttpRequest Get(string url, IReadOnlyDictionary<string, string>? headers = null, float idleTimeout = 0) =>
        new(HttpMethod.Get, url, null, headers, idleTimeout);

    public static HttpRequest Head(string url, IReadOnlyDictionary<string, string>? headers = null, float idleTimeout = 0) =>
        new(HttpMethod.Head, url, null, headers, idleTimeout);

    public static HttpRequest Post(string url, string body, string type = "application/json", IReadOnlyDictionary<string, string>? headers = null, float idleTimeout = 0) =>
        new(HttpMethod.Post, url, new StringContent(body, Encoding.UTF8, type), headers, idleTimeout);

    public static HttpRequest Post(string url, byte[] body, IReadOnlyDictionary<string, string>? headers = null, float idleTimeout = 0) =>
        new(HttpMethod.Post, url, new ByteArrayContent(body), headers, idleTimeout);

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
