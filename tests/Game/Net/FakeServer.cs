using System.Net;
using System.Net.Sockets;

namespace Tamberlow.Game.Tests.Net;

/// <summary>A game server on a free port that does what a test tells it to.</summary>
sealed class FakeServer : IDisposable
{
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    TcpClient? _connection;

    public FakeServer() => _listener.Start();

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public MessageStream Messages { get; private set; } = null!;

    /// <summary>Somebody has come and waits to be accepted.</summary>
    public bool IsWanted => _listener.Pending();

    public async Task AcceptAsync()
    {
        _connection = await _listener.AcceptTcpClientAsync();
        Messages = new(_connection.GetStream());
        await Messages.GreetAsync();
    }

    public async Task<NetMessage> ReadAsync(MessageKind kind)
    {
        var message = await Messages.ReadAsync();
        Assert.Equal(kind, message?.Kind);
        return message!;
    }

    /// <summary>Sends bytes that no honest server sends.</summary>
    public async Task WriteAsync(byte[] bytes) => await _connection!.GetStream().WriteAsync(bytes);

    public void HangUp() => _connection!.Dispose();

    public void Dispose()
    {
        _connection?.Dispose();
        _listener.Dispose();
    }
}
