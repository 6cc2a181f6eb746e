using System.Diagnostics;

namespace Tamberlow.Platform;

/// <summary>
/// The server that comes with the game. All games of a user on one computer share it: the first starts it, and it ends
/// soon after the last.
/// </summary>
public static class LocalServer
{
    /// <summary>The game was updated while it ran: the server that would begin now is another one's.</summary>
    public const string GameIsNewer = "ERROR_LOADING_VERSION_NEW";

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30), AnswerTime = TimeSpan.FromSeconds(10);
    static readonly HttpClient Client = Web.NewClient();

    /// <summary>As they are at the start; an update may change the files while the game runs.</summary>
    static readonly string Program = PackStore.Program;

    /// <summary>A request that stays open as long as this game runs: it keeps the server alive.</summary>
    static HttpResponseMessage? _stay;

    static Task<string>? _joining;

    /// <summary>Who waits for a folder, because there was none for anybody.</summary>
    static string _waiting = "";

    /// <summary>The server in the folder belongs to another version of the game.</summary>
    static bool _isForeign;

    static string Folder { get => field ?? DataFolder.Resolve("server"); set; } = null!;

    /// <summary>
    /// Gives one of several players on this computer settings and an account of their own, with the same server. To be
    /// called before anything is read from the data folder. False for a name that can be no folder's.
    /// </summary>
    public static bool PlayAs(string player)
    {
        if (player.Trim('.', ' ') != player || player.Length is 0 or > 60 || !player.All(letter => char.IsLetterOrDigit(letter) || " -_.".Contains(letter)))
            return false;
        _waiting = DataFolder.Refused is null ? "" : player;
        if (_waiting.Length > 0)
            return true;
        Folder = DataFolder.Resolve("server");
        DataFolder.Path = DataFolder.Resolve($"players/{player}");
        return true;
    }

    /// <summary>
    /// Finds the running server or starts one, beside the game, and lets the game use it. Whoever has entered another
    /// server's addresses plays there, and nothing is started. The game may ask again, for a server can end.
    /// </summary>
    /// <param name="done">Told, on the main thread, the key of the text that says why there is no server; empty when there is one.</param>
    public static void Join(Action<string> done)
    {
        if (!new Uri(ServerAddresses.Current.LoginServer).IsLoopback)
        {
            done(Device.IsOnline ? "" : "ERROR_NO_NETWORK");
            return;
        }
        if (!HasFolder())
        {
            done("ERROR_CANNOT_SAVE");
            return;
        }
        if (_joining is not { IsCompleted: false })
            _joining = Task.Run(FindOrStart);
        _joining.ContinueWith(joining => MainThread.Post(() => done(joining.IsCompletedSuccessfully ? joining.Result : Tell(joining.Exception!))),
            TaskScheduler.Default);
    }

    /// <summary>A city that nobody can save is not begun. Meanwhile there may be room on the disk.</summary>
    static bool HasFolder()
    {
        if (DataFolder.Refused is { } refused)
        {
            DataFolder.Path = refused;
            if (_waiting.Length > 0)
                PlayAs(_waiting);
            GameConfig.GetInstance().GameVersion = Installation.Version; // the settings are others now
        }
        return DataFolder.Refused is null;
    }

    /// <summary>Does the same for a game whose server no longer answers.</summary>
    public static void Rejoin(Action<string> done)
    {
        if (_stay is null)
            done("MSG_ERROR_NETWORK_ERROR");
        else
            Join(done);
    }

    /// <summary>Of many games that begin together one starts the server, and the others wait for it.</summary>
    /// <returns>the key of the text that says why there is none, or nothing</returns>
    static string FindOrStart()
    {
        DataFolder.CreatePrivate(Folder);
        IDisposable? turn = null;
        Process? server = null;
        try
        {
            var waited = Stopwatch.StartNew();
            while (waited.Elapsed < Patience && server is not { HasExited: true })
            {
                if (TryJoin())
                    return "";
                if (PackStore.Program != Program)
                    return GameIsNewer;
                if (turn is null)
                    turn = FileLock.Try(Path.Combine(Folder, "start.lock")); // whoever had it may have started one: look again first
                else if (server is null)
                {
                    server = Start();
                    if (server is null)
                        return "ERROR_SERVER_MISSING";
                }
                Thread.Sleep(50);
            }
            if (server is { HasExited: true })
                return ExplainEnd(server.ExitCode);
            Log.Error("The game's server does not answer.");
            return "ERROR_SERVER_SLOW";
        }
        finally
        {
            turn?.Dispose();
            server?.Dispose();
        }
    }

    static string ExplainEnd(int code)
    {
        Log.Error($"The game's server has ended with {code}.");
        if ((ServerEnd)code == ServerEnd.ContentMissing)
            PackStore.HaveThemMade();
        return (ServerEnd)code switch
        {
            ServerEnd.ContentMissing => "ERROR_CONTENT_DAMAGED",
            ServerEnd.FolderTaken => _isForeign ? "ERROR_OTHER_VERSION" : "ERROR_SERVER_STUCK",
            ServerEnd.CannotSave => "ERROR_CANNOT_SAVE",
            ServerEnd.WorldIsNewer => "ERROR_WORLD_NEWER",
            _ => "ERROR_SERVER_BROKEN",
        };
    }

    static string Tell(AggregateException error)
    {
        Log.Error($"The game's server could not be started: {error.InnerException}");
        return error.InnerException is IOException or UnauthorizedAccessException ? "ERROR_CANNOT_SAVE" : "ERROR_SERVER_BROKEN";
    }

    static bool TryJoin()
    {
        var path = Path.Combine(Folder, ServerAddresses.FileName);
        if (!File.Exists(path))
            return false;
        try
        {
            var addresses = ServerAddresses.Read(path);
            _isForeign = addresses.Program.Length > 0 && addresses.Program != Program;
            if (_isForeign)
                return false; // it ends after its last game, and then this one's server begins
            using var patience = new CancellationTokenSource(AnswerTime);
            var stay = Client.GetAsync($"{addresses.AssetServer}/stay", HttpCompletionOption.ResponseHeadersRead, patience.Token).GetAwaiter().GetResult();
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
        // In a published game both programs share one runtime, and so one folder.
        var place = File.Exists(Path.Combine(AppContext.BaseDirectory, name)) ? AppContext.BaseDirectory : Installation.FindFolder("server");
        var program = place is null ? null : Path.Combine(place, name);
        if (File.Exists(program))
        {
            LetRun(program);
            return Process.Start(new ProcessStartInfo(program, [Folder, "--until-unused"]) { CreateNoWindow = true });
        }
        Log.Error($"The game's server is missing: there is no {name} in a folder server beside the game.");
        return null;
    }

    /// <summary>Archives from Windows do not say which files are programs. Whoever has let the game run means its server, too.</summary>
    static void LetRun(string program)
    {
        const UnixFileMode Run = UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;
        if (OperatingSystem.IsWindows())
            return;
        var mode = File.GetUnixFileMode(program);
        if ((mode & Run) != 0)
            return;
        try
        {
            File.SetUnixFileMode(program, mode | Run);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The game's server cannot be run: {error.Message}");
        }
    }
}
