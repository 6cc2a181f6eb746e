using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Tamberlow.Server;

/// <summary>What a server needs to know before it starts.</summary>
/// <param name="Folder">where the world is kept</param>
/// <param name="Tables">the game's tables, the same as the games that play here hold</param>
/// <param name="Packs">the folder of the asset packs, if there are any to offer</param>
public sealed record ServerOptions(string Folder, TableSource Tables, string? Packs = null)
{
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>How many people the computer plays around each city; a thousand in all.</summary>
    public int Neighbours { get; init; } = 16;

    /// <summary>They march and take farms by themselves.</summary>
    public bool AreNeighboursActive { get; init; } = true;

    /// <summary>The server ends soon after the last game that stays with it.</summary>
    public bool EndsUnused { get; init; }
}

/// <summary>The local server: login service and asset source over HTTP, the game over TCP, all for this computer only.</summary>
public sealed class GameServer : IAsyncDisposable
{
    const int LargestRequest = 64 * 1024;

    readonly Store _store;
    readonly WebApplication _app;
    readonly Timer _second;
    readonly Guests _guests;
    ListenOptions _web = null!, _game = null!;

    GameServer(ServerOptions options)
    {
        Tables.Load(options.Tables);
        _store = new(options.Folder);
        World = new(_store, options.Clock);
        Rules.Settle(World, options.Neighbours);
        Clockwork = new(World, options.AreNeighboursActive ? new(World) : null);
        _second = new(_ => Queue.Do(Clockwork.CatchUp));
        _app = Build();
        _guests = new(options.EndsUnused, options.Packs, _app.Lifetime);
        _store.Damaged += _app.Lifetime.StopApplication; // the games that play here start the next server
        _app.Use(AnswerAsync);
        var login = new LoginService(this);
        _app.MapPost("/prod/login", (Delegate)login.AnswerAsync);
        _app.MapMethods("/android/{version}/{**path}", ["GET", "HEAD"], (string path) => AssetSource.Find(options.Packs, path));
        _app.MapGet("/stay", _guests.StayAsync);
        var owners = new Owners(this);
        _app.MapGet("/cities", owners.ListAsync);
        _app.MapPost("/cities/{player:long}", owners.OpenAsync);
    }

    public World World { get; }
    public WorldQueue Queue { get; } = new();
    public Clockwork Clockwork { get; }
    public SessionKeys Keys { get; } = new();

    /// <summary>A new one at each start.</summary>
    readonly string _secret = SharedSecret.New();

    /// <summary>Shown by games that have learned of the channel from the login service.</summary>
    public string ChannelKey { get; } = SessionKeys.New();

    /// <summary>Where games find this server.</summary>
    public ServerAddresses Addresses { get; private set; } = null!;

    /// <summary>Set as soon as the server is to end; games then have to go.</summary>
    public CancellationToken Ending => _app.Lifetime.ApplicationStopping;

    public Task Ended => _app.WaitForShutdownAsync();

    public static async Task<GameServer> StartAsync(ServerOptions options)
    {
        var server = new GameServer(options);
        await server._app.StartAsync();
        var web = server._web.IPEndPoint!;
        var game = server._game.IPEndPoint!;
        server.Addresses = new($"http://{web}/prod/login", $"http://{web}", "ZandorLogin", game.Port,
            "ZandorExtension", $"{game.Address}", game.Port, server._secret, Ruins: server._store.Ruins);
        server._second.Change(0, 1000);
        server._guests.Expect();
        return server;
    }

    /// <summary>No file and no variable of the environment has a say: one could open a door without a lock.</summary>
    WebApplication Build()
    {
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            var door = new Door(new(_secret));
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
            kestrel.Listen(IPAddress.Loopback, 0, web =>
            {
                _web = web;
                door.Guard(web);
            });
            kestrel.Listen(IPAddress.Loopback, 0, game =>
            {
                _game = game;
                door.Guard(game);
                game.Run(connection =>
                {
                    var session = new Session(new PipeStream(connection.Transport), this);
                    connection.Features.Set(session);
                    return session.RunAsync(connection.ConnectionClosed);
                });
            });
        });
        return builder.Build();
    }

    /// <summary>Answers no browser, and tells when something could not be saved.</summary>
    static async Task AnswerAsync(HttpContext context, RequestDelegate next)
    {
        if (IsForeign(context.Request))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        try
        {
            await next(context);
        }
        catch (Microsoft.Data.Sqlite.SqliteException)
        {
            context.Response.StatusCode = StatusCodes.Status507InsufficientStorage;
        }
    }

    /// <summary>A page in somebody's browser speaks for another host.</summary>
    static bool IsForeign(Microsoft.AspNetCore.Http.HttpRequest request) =>
        request.Headers.Origin.Count > 0 || !IPAddress.TryParse(request.Host.Host, out var host) || !IPAddress.IsLoopback(host);

    public async ValueTask DisposeAsync()
    {
        await _second.DisposeAsync();
        await _app.DisposeAsync();
        await Queue.DisposeAsync();
        _store.Dispose();
    }
}
