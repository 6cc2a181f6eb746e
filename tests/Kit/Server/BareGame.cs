/*
 * Plays the client's side of the protocol: JSON over HTTP with the login server, then messages
 * over TCP with the zone. The order is fixed. SignInAsync gets the token and fills Channel and
 * Character, ConnectAsync takes the address and the keys from these, and EnterAsync connects and
 * enters the world; JoinAsync goes the whole way. After that, AskAsync and BeRefusedAsync send a
 * command and read through HearAsync, which puts whatever else arrives into News.
 */
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text.Json.Nodes;

namespace Tamberlow.Kit;

/// <summary>A player without a game: only the requests that one sends. Tests and benchmarks play with it.</summary>
public sealed class BareGame : IAsyncDisposable
{
    /// <summary>
    /// One client serves all games, so DisposeAsync leaves it open.
    /// </summary>
    public static readonly HttpClient Http = Web.NewClient();

    readonly ServerAddresses _server;
    readonly string _account, _key;

    TcpClient? _connection;
    /// <summary>
    /// Null until OpenAsync has run; nothing can be sent or heard before.
    /// </summary>
    MessageStream _messages = null!;

    public BareGame(ServerAddresses server, string account, string key = "a secret")
    {
        _server = server;
        _account = account;
        _key = key;
        SharedSecret.Learn(server);
    }

    public string Token { get; set; } = "";
    public JsonObject Character { get; private set; } = [];
    public JsonObject Channel { get; private set; } = [];

    /// <summary>What came without being asked for.</summary>
    public List<NetMessage> News { get; } = [];

    public double Player => (double)Character["Idx"]!;

    /// <summary>Signs in, creates the character if there is none, and enters the world.</summary>
    public static async Task<(BareGame Game, NetObject Snapshot)> JoinAsync(ServerAddresses server, string name)
    {
        var game = await SignUpAsync(server, name);
        return (game, await game.EnterAsync());
    }

    /// <summary>Signs in and creates the character if there is none.</summary>
    public static async Task<BareGame> SignUpAsync(ServerAddresses server, string name, string key = "a secret")
    {
        var game = new BareGame(server, name, key);
        await game.SignInAsync();
        // ListAsync leaves an empty object, not null, when the account has no character.
        if (game.Character.Count == 0)
            await game.CreateAsync(name);
        return game;
    }

    /// <summary>
    /// A failed HTTP status throws, but a refusal by the login server comes back as a result in the
    /// body, for the caller to look at.
    /// </summary>
    public async Task<JsonObject> PostAsync(int command, object payload)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, _server.LoginServer);
        request.Content = JsonContent.Create(new { game = 1, cmd = command, payload });
        request.Headers.Add("token", Token);
        using var answer = await Http.SendAsync(request);
        return (await answer.EnsureSuccessStatusCode().Content.ReadFromJsonAsync<JsonObject>())!;
    }

    /// <summary>Returns the login's result; 1 is success.</summary>
    public async Task<int> SignInAsync()
    {
        var login = await PostAsync(1, new { gb_id = _account, osType = "", D = false, devId = "", zandorToken = "", authType = 2, key = _key });
        if ((int)login["result"]! == 1)
        {
            // The token is stored first because the request for the list already carries it in its
            // header.
            Token = (string)login["token"]!;
            await ListAsync();
        }
        return (int)login["result"]!;
    }

    public async Task<int> CreateAsync(string? nick)
    {
        var created = await PostAsync(5, new { cidx = 1, uid = 0, htype = 1, nick });
        // The list is read again so that Character shows the new character before the caller goes
        // on.
        await ListAsync();
        return (int)created["result"]!;
    }

    async Task ListAsync()
    {
        var list = await PostAsync(2, new { uid = 0 });
        Channel = list["C"]![0]!.AsObject();
        Character = list["U"]!.AsArray() is [{ } first, ..] ? first.AsObject() : [];
    }

    /// <summary>Connects and greets, no more.</summary>
    public async Task OpenAsync()
    {
        // Opening again drops the earlier connection, so one game can connect several times.
        _connection?.Dispose();
        _connection = new();
        await _connection.ConnectAsync((string)Channel["Ip"]!, (int)Channel["Port"]!);
        // This greeting goes over the raw stream and has to be finished before the message stream
        // takes over and sends its own.
        await SharedSecret.GreetAsync((string)Channel["Ip"]!, (int)Channel["Port"]!, _connection.GetStream(), default);
        _messages = new(_connection.GetStream());
        await _messages.GreetAsync();
    }

    /// <summary>Connects and logs into the zone. Null when the server lets the game in, or else its reason.</summary>
    public async Task<string?> ConnectAsync(string? sessionKey = null, string? channelKey = null, int wrongBy = 0)
    {
        await OpenAsync();
        // The arguments let a caller present other keys than those of the list, or a wrong number.
        // Seed and value belong together: the value is the table's number for 5, and a wrongBy of
        // 1 makes it one too high.
        await _messages.WriteAsync(new(MessageKind.Login, (string)Channel["ZoneName"]!, new()
        {
            { "user", _account }, { "password", sessionKey ?? (string)Character["sKey"]! },
            { "data", new ZoneEntry
                {
                    ChannelKey = channelKey ?? (string)Channel["Channelkey"]!, Seed = 5, Value = Tables.GetRandomIntVal(5) + wrongBy, Player = (long)Player,
                } },
        }));
        var answer = await _messages.ReadAsync();
        return answer!.Kind == MessageKind.Login ? null : answer.Body.GetText("message");
    }

    public async Task<NetObject> EnterAsync()
    {
        if (await ConnectAsync() is { } reason)
            throw new IOException($"The server did not let {_account} in: {reason}");
        return await AskAsync("PLAYER_INFO", "Player.LOGIN", new EnterWorld
        {
            Player = Player, KeyDigest = CommonUtil.GetMD5Hash((string)Character["sKey"]!), Hero = 1, Name = "", OldChannel = -1, PushId = "pid",
            System = "android", IsGameMaster = 1, Language = 10, IsInvited = 0,
        });
    }

    /// <summary>Sends a command and waits for the reply of this name; a refusal is an error.</summary>
    public async Task<NetObject> AskAsync(string reply, string command, NetObject? data = null)
    {
        await SendAsync(command, data);
        // Listening for the error as well ends the wait as soon as the command is refused, instead
        // of when patience runs out.
        var answer = await HearAsync(reply, "ERROR");
        return answer.Name == reply ? answer.Body : throw new InvalidOperationException($"{command} was refused: {answer.Body.GetText("Message")}");
    }

    public Task<NetObject> AskAsync(string reply, Message command) => AskAsync(reply, CommandTable.Get(command.GetType()).Name, command);

    /// <summary>Sends a command that must be refused and returns the reason.</summary>
    public async Task<string> BeRefusedAsync(string command, NetObject? data = null)
    {
        // If the command is accepted after all, its reply only becomes news, and the wait goes on
        // until an error comes or the time is up.
        await SendAsync(command, data);
        return (await HearAsync("ERROR")).Body.GetText("Message");
    }

    public ValueTask SendAsync(string command, NetObject? data = null) => _messages.WriteAsync(NetMessage.Command(command, data));

    /// <summary>Waits for one of these messages; what comes before it is kept as news.</summary>
    public async Task<NetMessage> HearAsync(params string[] names)
    {
        // The 20 seconds are for the whole wait, not for each message, so a stream of news does
        // not prolong it. A message that went to News is not found by a later call: wait for
        // messages in the order in which they come, or search News.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        while (await _messages.ReadAsync(patience.Token) is { } message)
        {
            if (names.Contains(message.Name))
                return message;
            News.Add(message);
        }
        throw new IOException($"The server has closed the connection before {names[0]}.");
    }

    public ValueTask DisposeAsync()
    {
        _connection?.Dispose();
        return ValueTask.CompletedTask;
    }
}
