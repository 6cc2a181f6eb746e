using System.Threading.Channels;
using Microsoft.Data.Sqlite;

namespace Tamberlow.Server;

/// <summary>One game's connection, from the greeting to the last reply.</summary>
public sealed class Session(Stream connection, GameServer server) : IGame
{
    const int LargestRequest = 64 * 1024, MostUnsent = 1000;

    /// <summary>Why a game is not let in, as the game shows it behind its text.</summary>
    const int WrongChannel = 1001, OtherTables = 1002, WrongKey = 1004;

    /// <summary>A game may sleep for a quarter of an hour, and then go on.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(17), Farewell = TimeSpan.FromSeconds(5);

    readonly MessageStream _messages = new(connection, LargestRequest);
    readonly Channel<NetMessage> _outgoing = Channel.CreateBounded<NetMessage>(MostUnsent);
    readonly CancellationTokenSource _end = new();

    /// <summary>The digest of the key that let this game in: the first command has to know it too.</summary>
    string _keyDigest = "";
    double _player;
    bool _isClosing;

    /// <summary>The player has entered the world.</summary>
    public bool IsPlaying { get; private set; }

    World World => server.World;

    /// <summary>Puts a message on its way. A game that does not read what it is sent is given up.</summary>
    public void Send(NetMessage message)
    {
        if (!_outgoing.Writer.TryWrite(message) && !_isClosing)
            _end.Cancel();
    }

    /// <summary>Ends the connection behind a last message, whether the game reads it or not.</summary>
    public void Close(NetMessage last)
    {
        Send(last);
        _isClosing = true;
        _outgoing.Writer.TryComplete();
        _end.CancelAfter(Farewell);
    }

    /// <summary>Serves the game until it leaves, or the server ends.</summary>
    public async Task RunAsync(CancellationToken lost)
    {
        using var losing = lost.Register(_end.Cancel);
        using var ending = server.Ending.Register(_end.Cancel);
        var writing = Task.CompletedTask;
        try
        {
            await _messages.GreetAsync(_end.Token);
            writing = WriteAsync();
            while (await ReadAsync() is { } message)
                await server.Queue.Do(() => Take(message));
        }
        catch (OperationCanceledException)
        {
            Log.Debug("A game has left without a word, or the server ends");
        }
        catch (Exception error) when (error is WireException or IOException)
        {
            Log.Info($"A game has left: {error.Message}");
        }
        catch (Exception error)
        {
            Log.Fault($"A game had to go: {error}");
        }
        await server.Queue.Do(Leave);
        _outgoing.Writer.TryComplete();
        await writing;
    }

    async Task<NetMessage?> ReadAsync()
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
        patience.CancelAfter(Patience);
        return await _messages.ReadAsync(patience.Token);
    }

    async Task WriteAsync()
    {
        try
        {
            await foreach (var message in _outgoing.Reader.ReadAllAsync(_end.Token))
                await _messages.WriteAsync(message, _end.Token);
        }
        catch (Exception error)
        {
            if (error is not (IOException or OperationCanceledException)) // else the game is gone
                Log.Fault($"A game has to go, for it cannot be answered: {error}");
        }
        await _end.CancelAsync();
    }

    void Take(NetMessage message)
    {
        if (_isClosing)
            return; // somebody else plays here now, or nobody was let in
        server.Clockwork.CatchUp();
        if (message.Kind == MessageKind.Login && _keyDigest.Length == 0)
            LogIn(message);
        else if (message.Kind != MessageKind.Command || _keyDigest.Length == 0)
            throw new WireException($"{message.Kind} is out of place");
        else if (IsPlaying)
            Answer(message);
        else
            Enter(message);
    }

    /// <summary>Who has left the world for good has nothing more to say.</summary>
    void Answer(NetMessage message)
    {
        if (World.Players.Find(_player) is { } player)
            Rules.Answer(World, player, message);
        if (World.Players.Find(_player) is null)
            Leave();
    }

    /// <summary>Lets a game in that has signed in and holds the same tables.</summary>
    void LogIn(NetMessage message)
    {
        var key = message.Body.GetText("password");
        var entry = message.Body.GetObject("data").Read<ZoneEntry>();
        var player = World.Players.Find(entry.Player);
        if (!SessionKeys.Same(server.ChannelKey, entry.ChannelKey))
            Refuse(WrongChannel, "the channel's key is wrong");
        else if (entry.Seed < 0 || entry.Seed >= Tables._rndTable.Count || Tables.GetRandomIntVal(entry.Seed) != entry.Value)
            Refuse(OtherTables, "the game has other tables than the server");
        else if (player is null || World.Accounts.Find(player.Account)?.Name != message.Body.GetText("user") || !server.Keys.Take(player.Id, key))
            Refuse(WrongKey, "the session key is wrong or used up");
        else
        {
            _player = player.Id;
            _keyDigest = Digest.Md5(key);
            Send(new(MessageKind.Login, message.Name, []));
        }
    }

    void Refuse(int code, string reason) => Close(new(MessageKind.Refused, "", new ZoneRefused { Reason = reason, Code = code }));

    /// <summary>The first command brings the player into the world. Whoever played there before has to leave.</summary>
    void Enter(NetMessage message)
    {
        if (!IsFor(message, _player, _keyDigest))
        {
            Send(Rules.Refuse(Refusal.General));
            return;
        }
        if (World.Online.TryGetValue(_player, out var other))
            other.Close(new(MessageKind.Goodbye, LossReason.Kick, []));
        World.Online[_player] = this;
        IsPlaying = true;
        try
        {
            World.Change(() =>
            {
                var player = World.Touch(World.GetPlayer(_player));
                World.TellFirst(player, NetMessage.Command("PLAYER_INFO", Login.Snapshot(World, player)));
            });
        }
        catch (SqliteException error)
        {
            Log.Error($"A player cannot enter, for nothing can be saved: {error.Message}");
            Close(new(MessageKind.Goodbye, LossReason.Unsaved, []));
        }
    }

    static bool IsFor(NetMessage first, double player, string keyDigest) =>
        first.Name == "Player.LOGIN" && first.Body.Read<EnterWorld>() is var entry && entry.Player == player && SessionKeys.Same(keyDigest, entry.KeyDigest);

    void Leave()
    {
        if (World.Online.GetValueOrDefault(_player) == this)
            World.Online.Remove(_player);
    }
}
