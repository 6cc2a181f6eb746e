/*
 * Runs a real GameServer for a test class over its own temporary folder, with a clock that moves
 * only when Pass is called. xUnit awaits InitializeAsync before the first test and DisposeAsync
 * after the last one. RestartAsync keeps both folder and clock, so the next server starts at the
 * same moment, while Server becomes a new object that tests must read again.
 */
using System.Runtime.CompilerServices;
using Tamberlow.Data;
using Tamberlow.Engine;

namespace Tamberlow.Server.Tests;

/// <summary>A server with a new world and a clock that stands still until a test moves it.</summary>
public sealed class TestServer : IAsyncLifetime
{
    static readonly TableSource Tables = Tamberlow.Tables.Book.Open(Content());

    static TestServer() => Log.Written += (level, line) => LastError = level == LogLevel.Error ? line : LastError;

    readonly string _folder = Directory.CreateTempSubdirectory("tamberlow-server-").FullName;

    public GameServer Server { get; private set; } = null!;

    public StoppedClock Clock { get; } = new();

    public static string LastError { get; private set; } = "";

    /// <summary>
    /// The compiler fills in the path of this source file, so the tables are found from any working
    /// directory.
    /// </summary>
    static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../content/Data");

    public async Task InitializeAsync() => Server = await GameServer.StartAsync(new(_folder, Tables) { Clock = Clock });

    /// <summary>Ends the server and starts another one with the same world.</summary>
    public async Task RestartAsync()
    {
        await Server.DisposeAsync();
        await InitializeAsync();
    }

    public async Task DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }
}

public sealed class StoppedClock : TimeProvider
{
    DateTimeOffset _now = new(2026, 4, 10, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => _now;

    public void Pass(TimeSpan time) => _now += time;
}
