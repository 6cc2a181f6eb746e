/*
 * Answers GET and HEAD requests on a local port from the bytes a test puts into Files. The
 * constructor starts the listener and a loop that takes one request after another, and Dispose
 * aborts the listener.
 */
using System.Net;
using Tamberlow.Game.Tests.Net;

namespace Tamberlow.Game.Tests.Core;

/// <summary>Offers files as an asset server does and remembers which were fetched.</summary>
sealed class AssetSource : IDisposable
{
    readonly HttpListener _service = new();

    public AssetSource()
    {
        // The fake server only supplies a free port, and it has to be disposed before the listener
        // starts, or the port would still be taken.
        using (var free = new FakeServer())
            Address = $"http://127.0.0.1:{free.Port}";
        _service.Prefixes.Add(Address + "/");
        _service.Start();
        _ = ServeAsync();
    }

    public string Address { get; }

    /// <summary>By their paths below the release's address; what is not here is not found.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>
    /// Holds the paths of GET requests, also of those answered with 404; a HEAD leaves no trace
    /// here.
    /// </summary>
    public List<string> Fetched { get; } = [];

    public void Dispose() => _service.Abort();

    async Task ServeAsync()
    {
        while (_service.IsListening && await _service.GetContextAsync() is { } call)
        {
            // Drops the empty piece before the first slash and two folders, so /a/b/music/x.qoa
            // becomes music/x.qoa.
            var path = string.Join('/', call.Request.Url!.AbsolutePath.Split('/').Skip(3));
            if (call.Request.HttpMethod == "GET")
                Fetched.Add(path);
            if (!Files.TryGetValue(path, out var bytes))
                call.Response.StatusCode = 404;
            else if (call.Request.HttpMethod == "HEAD")
                call.Response.ContentLength64 = bytes.Length;
            else
                await call.Response.OutputStream.WriteAsync(bytes);
            call.Response.Close();
        }
    }
}
