using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Tamberlow.Net;

/// <summary>
/// One connection to a game server. Its events wait in their order until the owner asks for them, so that listeners
/// run on the owner's thread.
/// </summary>
public sealed class GameClient : IDisposable
{
    /// <summary>A game that falls this far behind lets the server wait.</summary>
    const int Backlog = 1000;

    /// <summary>What one call delivers at most, however fast more arrives.</summary>
    const int EventsAtOnce = 100;

    /// <summary>The system then asks the other side whether the line still holds.</summary>
    const int SecondsToProbe = 30;

    static readonly TimeSpan ConnectTime = TimeSpan.FromSeconds(10);

    /// <summary>How long the last requests may take to leave.</summary>
    static readonly TimeSpan TimeToFinish = TimeSpan.FromSeconds(1);

    readonly ConcurrentQueue<Action> _events = [];
    readonly Channel<byte[]> _frames = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource _closing = new();
    readonly WireWriter _writer = new();

    /// <summary>The attempt to connect has ended.</summary>
    public event Action<bool>? Connection;

    /// <summary>With a <see cref="LossReason"/>.</summary>
    public event Action<string>? ConnectionLost;

    /// <summary>With what the zone tells about the account.</summary>
    public event Action<NetObject>? LoggedIn;

    /// <summary>With the server's message and code.</summary>
    public event Action<string, int>? LoginRefused;

    public event Action? LoggedOut;

    public event Action<NetMessage>? Response;

    /// <summary>
    /// After so much silence nobody is there. Time in which this program stood still does not count, and a server may stand still
    /// for as long as a player may be away; the system notices a line that is cut much sooner.
    /// </summary>
    public TimeSpan LongestSilence { get; set; } = TimeSpan.FromMinutes(15);

    public bool IsConnected { get; private set; }

    public void Connect(string host, int port) => _ = Task.Run(() => RunAsync(host, port));

    public void Login(string user, string password, string zone, NetObject data) =>
        Post(new(MessageKind.Login, zone, new() { { "user", user }, { "password", password }, { "data", data } }));

    public void Send(string command, NetObject parameters) => Post(NetMessage.Command(command, parameters));

    /// <summary>Ends the connection; its loss is reported as "manual" to whoever still listens.</summary>
    public void Disconnect() => _closing.Cancel();

    /// <summary>Ends the connection without another word to anybody.</summary>
    public void Dispose()
    {
        Connection = null;
        ConnectionLost = null;
        LoggedIn = null;
        LoginRefused = null;
        LoggedOut = null;
        Response = null;
        Disconnect();
    }

    /// <summary>Calls the listeners of what has happened since the last call.</summary>
    public void ProcessEvents()
    {
        for (var left = EventsAtOnce; left > 0 && _events.TryDequeue(out var raise); left--)
            raise();
    }

    void Post(NetMessage message) => _frames.Writer.TryWrite(_writer.Write(message).ToArray());

    async Task RunAsync(string host, int port)
    {
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        ProbeRegularly(socket);
        var messages = await ConnectAsync(socket, host, port).ConfigureAwait(false);
        IsConnected = messages is not null;
        _events.Enqueue(() => Connection?.Invoke(messages is not null));
        if (messages is null)
            return;
        var sending = SendAsync(socket);
        var reason = await ReceiveAsync(messages).ConfigureAwait(false);
        IsConnected = false;
        _frames.Writer.TryComplete();
        await Task.WhenAny(sending, Task.Delay(TimeToFinish)).ConfigureAwait(false);
        _events.Enqueue(() => ConnectionLost?.Invoke(reason));
    }

    static void ProbeRegularly(Socket socket)
    {
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, SecondsToProbe);
        }
        catch (SocketException)
        {
            // An older system probes too, only less often.
        }
    }

    async Task<MessageStream?> ConnectAsync(Socket socket, string host, int port)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(_closing.Token);
        patience.CancelAfter(ConnectTime);
        try
        {
            await socket.ConnectAsync(host, port, patience.Token).ConfigureAwait(false);
            var connection = new NetworkStream(socket);
            await SharedSecret.GreetAsync(host, port, connection, patience.Token).ConfigureAwait(false);
            var messages = new MessageStream(connection);
            await messages.GreetAsync(patience.Token).ConfigureAwait(false);
            return messages;
        }
        catch (Exception error)
        {
            Log.Warning($"No connection to {host}:{port}: {error.Message}");
            return null;
        }
    }

    /// <summary>Hands on what the server sends until the connection ends; returns why it did.</summary>
    async Task<string> ReceiveAsync(MessageStream messages)
    {
        using var silence = new Silence(LongestSilence, _closing.Token);
        try
        {
            while (true)
            {
                if (await messages.ReadAsync(silence.TooLong).ConfigureAwait(false) is not { } message)
                    return LossReason.Unknown;
                silence.Break();
                if (message.Kind == MessageKind.Goodbye)
                    return message.Name == LossReason.Manual ? LossReason.Unknown : message.Name;
                _events.Enqueue(EventOf(message));
                while (_events.Count > Backlog)
                    await Task.Delay(10, _closing.Token).ConfigureAwait(false);
            }
        }
        catch (OperationCanceledException)
        {
            return _closing.IsCancellationRequested ? LossReason.Manual : LossReason.Idle;
        }
        catch (Exception error)
        {
            Log.Warning($"The connection broke: {error.Message}");
            return LossReason.Unknown;
        }
    }

    Action EventOf(NetMessage message) => message.Kind switch
    {
        MessageKind.Command or MessageKind.News => () => Response?.Invoke(message),
        MessageKind.Login => () => LoggedIn?.Invoke(message.Body),
        MessageKind.Refused => Refusal(message.Body.Read<ZoneRefused>()),
        MessageKind.Logout => () => LoggedOut?.Invoke(),
        _ => throw new WireException($"unknown kind {message.Kind}"),
    };

    Action Refusal(ZoneRefused refused) => () => LoginRefused?.Invoke(refused.Reason, refused.Code);

    async Task SendAsync(Socket socket)
    {
        try
        {
            await foreach (var frame in _frames.Reader.ReadAllAsync().ConfigureAwait(false))
                for (var sent = 0; sent < frame.Length;)
                    sent += await socket.SendAsync(frame.AsMemory(sent)).ConfigureAwait(false);
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The receiving side notices the same end and reports it.
        }
    }
}
