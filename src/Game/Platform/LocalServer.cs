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

    static string Folder { get => field ?? DataFolder.Resolve("server"); set; } = null!;

    /// <summary>
    /// Gives one of several players on this computer settings and an account of their own, with the same server. To be
    /// called before anything is read from the data folder.
    /// </summary>
    public static void PlayAs(string player)
    {
        Folder = DataFolder.Resolve("server");
        DataFolder.Path = DataFolder.Resolve($"players/{player}");
    }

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

    /// <summary>Does the same for a game whose server no longer answers.</summary>
    public static void Rejoin(Action<bool> done)
    {
        if (_stay is null)
            done(false);
        else
            Join(done);
    }

    /// <summary>A lock that others on this computer respect, until it is disposed or the program ends; null when somebody has it.</summary>
    public static IDisposable? TryLock(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Of many games that begin together one starts the server, and the others wait for it.</summary>
    static bool Join()
    {
        Directory.CreateDirectory(Folder);
        IDisposable? turn = null;
        Process? server = null;
        try
        {
            for (var waited = Stopwatch.StartNew(); waited.Elapsed < Patience && server is not { HasExited: true }; Thread.Sleep(50))
            {
                if (TryJoin())
                    return true;
                if (turn is null)
                    turn = TryLock(Path.Combine(Folder, "start.lock")); // whoever had it may have started one: look again first
                else if (server is null && (server = Start()) is null)
                    return false;
            }
            Log.Error("The game's server does not answer.");
            return false;
        }
        finally
        {
            turn?.Dispose();
            server?.Dispose();
        }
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
            var stay = Client.Send(request, HttpCompletionOption.ResponseHeadersRead);
            if (!stay.IsSuccessStatusCode)
                return false; // about to end
            Interlocked.Exchange(ref _stay, stay)?.Dispose();
            ServerAddresses.Current = addresses;
            return true;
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
