using System.Text.Json;
using Tamberlow.Simulation;

namespace Tamberlow.Kit;

/// <summary>A server with a new world and a clock that stands still until a test moves it.</summary>
public sealed class TestServer : IAsyncLifetime
{
    static TestServer() => Log.Written += (level, line) =>
    {
        if (level == LogLevel.Error)
            LastError = line;
    };

    /// <summary>Where the world is kept.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("tamberlow-server-").FullName;

    public GameServer Server { get; private set; } = null!;

    public StoppedClock Clock { get; } = new();

    /// <summary>People around each city. They leave everybody alone unless a test lets them loose.</summary>
    public int Neighbours { get; init; } = 5;
    public bool AreNeighboursActive { get; init; }

    public static string LastError { get; private set; } = "";

    public async Task InitializeAsync()
    {
        ServerOptions options = new(Folder, GameContent.Tables) { Clock = Clock, Neighbours = Neighbours, AreNeighboursActive = AreNeighboursActive };
        Server = await GameServer.StartAsync(options);
    }

    /// <summary>Changes a player as no command could.</summary>
    public Task ChangeAsync(string name, Action<Player> change) =>
        Server.Queue.Do(() => Server.World.Change(() => change(Server.World.Touch(Server.World.FindPlayer(name)!))));

    /// <summary>A new player, who is given something before his first command; or one who is back.</summary>
    public async Task<BareGame> JoinAsync(string name, Action<Player>? given = null)
    {
        var game = (await BareGame.JoinAsync(Server.Addresses, name)).Game;
        if (given is not null)
            await ChangeAsync(name, given);
        return game;
    }

    public Task<T> SeeAsync<T>(string name, Func<Player, T> look) => Server.Queue.Do(() => look(Server.World.FindPlayer(name)!));

    /// <summary>Everything that the server knows of a player.</summary>
    public Task<string> DescribeAsync(string name) => Server.Queue.Do(() => JsonSerializer.Serialize(Server.World.FindPlayer(name)));

    /// <summary>Lets time go by, and the server notice it.</summary>
    public Task PassAsync(TimeSpan time)
    {
        Clock.Pass(time);
        return Server.Queue.Do(Server.Clockwork.CatchUp);
    }

    /// <summary>Lets time go by until so many minutes after eight on the next summer evening, when the isles are fought for.</summary>
    public Task AwaitIslesAsync(int minutes = 5)
    {
        var world = Server.World;
        var times = Enumerable.Range(world.Day, 5).Where(day => World.SeasonOf(day) == SummerBattles.Config.ESeasonID)
            .Select(day => world.TimeOf(day, SummerBattles.Config.StartTime) + minutes * 60_000);
        return PassAsync(TimeSpan.FromMilliseconds(times.First(time => time >= world.Milliseconds) - world.Milliseconds));
    }

    /// <summary>Lets the server hear all and do nothing until the result is disposed of, as it is when a test fails meanwhile.</summary>
    public IDisposable Hold()
    {
        var end = new TaskCompletionSource();
        _ = Server.Queue.Do(end.Task.Wait);
        return new Pause(end);
    }

    /// <summary>All that the server has written to its disk.</summary>
    public byte[] ReadFiles() => [.. Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).SelectMany(Read)];

    static byte[] Read(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Ends the server and starts another one with the same world, or what is left of it.</summary>
    public async Task RestartAsync(Action? meanwhile = null)
    {
        await Server.DisposeAsync();
        meanwhile?.Invoke();
        await InitializeAsync();
    }

    public async Task DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }

    sealed class Pause(TaskCompletionSource end) : IDisposable
    {
        public void Dispose() => end.SetResult();
    }
}
