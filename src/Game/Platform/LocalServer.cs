using System.Diagnostics;

namespace Tamberlow.Platform;

/// <summary>
/// The server that comes with the game. All games of a user on one computer share it: the first starts it, and it ends
/// soon after the last.
/// </summary>
public static class LocalServer
{
    /// <summary>Written by the running server in its folder: where it listens.</summary>
    public const string AddressFile = "addresses.json";

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);
    static readonly HttpClient Client = new() { Timeout = TimeSpan.FromSeconds(5) };

    /// <summary>A request that stays open as long as this game runs: it keeps the server alive.</summary>
    static HttpResponseMessage? _stay;

    static Task<bool>? _joining;

    static string Folder => DataFolder.Resolve("server");

    /// <summary>
    /// Finds the running server or starts one, beside the game, and lets the game use it. Whoever has entered another
    /// server's addresses plays there, and nothing is started. The game may ask again, for a server can end.
    /// </summary>
    /// <param name="done">Told, on the main thread, whether there is a server.</param>
    public static void Join(Action<bool> done)
    {
        if (!new Uri(ServerAddresses.Current.LoginServer).IsLoopback)
        {
            done(Device.IsOnline);
            return;
        }
        if (_joining is not { IsCompleted: false })
            _joining = Task.Run(Join);
        _joining.ContinueWith(joining => MainThread.Post(() => done(joining is { IsCompletedSuccessfully: true, Result: true })), TaskScheduler.Default);
    }

    static bool Join()
    {
        Process? server = null;
        var nextStart = TimeSpan.Zero;
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < Patience; Thread.Sleep(50))
        {
            if (TryJoin())
                return true;
            if (waited.Elapsed < nextStart || server is { HasExited: false })
                continue;
            server = Start();
            if (server is null)
                return false;
            nextStart = waited.Elapsed + Patience / 10; // it gives way to a server that another game has started meanwhile
        }
        Log.Error("The game's server does not answer.");
        return false;
    }

    static bool TryJoin()
    {
        var path = Path.Combine(Folder, AddressFile);
        if (!File.Exists(path))
            return false;
        try
        {
            var addresses = ServerAddresses.Read(path);
            using var request = new HttpRequestMessage(HttpMethod.Get, $"{addresses.AssetServer}/stay");
            var before = _stay;
            _stay = Client.Send(request, HttpCompletionOption.ResponseHeadersRead);
            before?.Dispose();
            ServerAddresses.Current = addresses;
            return _stay.IsSuccessStatusCode;
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException or InvalidDataException)
        {
            return false; // left behind by a server that is gone
        }
    }

    static Process? Start()
    {
        var name = OperatingSystem.IsWindows() ? "Tamberlow.Server.exe" : "Tamberlow.Server";
        if (App.FindFolder("server") is { } place && Path.Combine(place, name) is var program && File.Exists(program))
            return Process.Start(new ProcessStartInfo(program, [Folder, "--until-unused"]) { CreateNoWindow = true });
        Log.Error($"The game's server is missing: there is no {name} in a folder server beside the game.");
        return null;
    }
}
