using System.Text;

namespace Tamberlow.Engine;

/// <summary>Starts web requests. A task can wait for one: <c>yield return request;</c></summary>
public static class Http
{
    internal static readonly HttpClient Client = Web.NewClient();

    /// <param name="url">The address.</param>
    /// <param name="headers">Further request headers.</param>
    /// <param name="idleTimeout">Seconds without a single byte after which the request fails; 0 waits for ever.</param>
    public static HttpRequest Get(string url, IReadOnlyDictionary<string, string>? headers = null, float idleTimeout = 0) =>
        new(HttpMethod.Get, url, null, headers, idleTimeout);

    public static HttpRequest Head(string url, IReadOnlyDictionary<string, string>? headers = null, float idleTimeout = 0) =>
        new(HttpMethod.Head, url, null, headers, idleTimeout);

    public static HttpRequest Post(string url, string body, string type = "application/json",
        IReadOnlyDictionary<string, string>? headers = null, float idleTimeout = 0) =>
        new(HttpMethod.Post, url, new StringContent(body, Encoding.UTF8, type), headers, idleTimeout);
}
