using System.Text;

namespace Tamberlow.Engine;

/// <summary>A web request that runs beside the game; it ends, and says so, on the main thread.</summary>
public sealed class HttpRequest : IWait
{
    readonly CancellationTokenSource _abort = new();
    readonly TimeSpan _idleTimeout;
    readonly Dictionary<string, string> _headers = new(StringComparer.OrdinalIgnoreCase);
    long _received, _expected;

    internal HttpRequest(HttpMethod method, string url, HttpContent? body, IReadOnlyDictionary<string, string>? headers, float idleTimeout)
    {
        Url = url;
        _idleTimeout = idleTimeout > 0 ? TimeSpan.FromSeconds(idleTimeout) : Timeout.InfiniteTimeSpan;
        _ = Task.Run(() => Run(method, body, headers));
    }

    /// <summary>Comes once when the request ended by itself, with success or not.</summary>
    public event Action<HttpRequest>? Completed;

    public string Url { get; }
    public bool IsOver { get; private set; }

    /// <summary>Whether the server answered with a status from 200 to 299 and the whole answer arrived.</summary>
    public bool Succeeded { get; private set; }

    /// <summary>The answer's status, 0 without an answer.</summary>
    public int Status { get; private set; }

    public string? Error { get; private set; }
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);

    public long ReceivedBytes => Interlocked.Read(ref _received);

    /// <summary>The received share from 0 to 1; 0 while the answer's length is unknown.</summary>
    public float Progress => IsOver && Succeeded ? 1
        : Interlocked.Read(ref _expected) is > 0 and var expected ? Math.Min(1, (float)ReceivedBytes / expected) : 0;

    /// <summary>A header of the answer, or null.</summary>
    public string? Header(string name) => IsOver ? _headers.GetValueOrDefault(name) : null;

    /// <summary>Ends the request at once and without a call to anybody.</summary>
    public void Abort()
    {
        if (IsOver)
            return;
        IsOver = true;
        Error = "Aborted.";
        _abort.Cancel();
    }

    async Task Run(HttpMethod method, HttpContent? body, IReadOnlyDictionary<string, string>? headers)
    {
        var status = 0;
        var bytes = Array.Empty<byte>();
        var error = (string?)null;
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(_abort.Token);
        try
        {
            using var message = new HttpRequestMessage(method, Url) { Content = body };
            foreach (var (name, value) in headers ?? new Dictionary<string, string>())
                if (!message.Headers.TryAddWithoutValidation(name, value))
                    message.Content?.Headers.TryAddWithoutValidation(name, value);
            timeout.CancelAfter(_idleTimeout);
            using var answer = await Http.Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, timeout.Token).ConfigureAwait(false);
            status = (int)answer.StatusCode;
            foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
                _headers[name] = string.Join(", ", values);
            Interlocked.Exchange(ref _expected, answer.Content.Headers.ContentLength ?? 0);
            bytes = await Receive(answer.Content, timeout).ConfigureAwait(false);
            if (!answer.IsSuccessStatusCode)
                error = $"The server answered {status}.";
        }
        catch (OperationCanceledException)
        {
            error = "The server does not answer.";
        }
        catch (Exception failure) // whatever it is: somebody waits for the end
        {
            error = failure.Message;
        }
        MainThread.Post(() => Finish(status, bytes, error));
    }

    async Task<byte[]> Receive(HttpContent content, CancellationTokenSource timeout)
    {
        using var all = new MemoryStream();
        var part = new byte[65536];
        var source = await content.ReadAsStreamAsync(timeout.Token).ConfigureAwait(false);
        while (await source.ReadAsync(part, timeout.Token).ConfigureAwait(false) is > 0 and var count)
        {
            all.Write(part, 0, count);
            Interlocked.Add(ref _received, count);
            timeout.CancelAfter(_idleTimeout);
        }
        return all.ToArray();
    }

    void Finish(int status, byte[] bytes, string? error)
    {
        if (IsOver)
            return;
        IsOver = true;
        Status = status;
        Bytes = bytes;
        Error = error;
        Succeeded = error is null;
        Completed?.Invoke(this);
    }
}
