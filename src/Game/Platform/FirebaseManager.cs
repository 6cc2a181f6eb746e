/*
 * Gathers facts about the running game and its latest log lines, and appends them to a local file
 * when something fails. StartService hooks the handlers to the log, the app and the process, and
 * OnDestroyed must unhook the same set. Reports come from unhandled exceptions, from faults in the
 * log and from SendException without an exception; all of them end in Report. Since they may come
 * from different threads, the shared collections are concurrent or locked. Analytics events take a
 * separate way, through Count into their own file.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Tamberlow.Platform;

/// <summary>Crash reports, with what is known of the running game. They stay on this computer, and so does what the game counts.</summary>
public sealed class FirebaseManager : ThirdPartyManagerBase<FirebaseManager>
{
    public const string CrashFile = "crashes.txt", AnalyticsFile = "analytics.txt";

    const int MostLines = 50;
    const float SecondsBetweenRecords = 10;

    readonly ConcurrentDictionary<string, string> _customData = []; // a crash may be told by any thread
    readonly Queue<string> _log = [];
    readonly HashSet<string> _faults = [];
    double _totalPaused;

    /// <summary>A name for a player that tells nobody who it is.</summary>
    public static string Anonymous(string player) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Device.Id + player)))[..16];

    /// <summary>Starts once, and says so only the first time.</summary>
    public override void Initialize(Action? onSuccess, Action? onFail)
    {
        // A second start would hook each handler again, and events and crashes would be written
        // twice.
        if (!bInitialized)
            StartService(onSuccess, onFail);
    }

    public void SetCustomData(string key, string value)
    {
        // Values set before the start are dropped.
        if (bInitialized)
            _customData[key] = value;
    }

    public void UserLoggedIn(string playerName) => SetCustomData("PlayerName", Anonymous(playerName));

    /// <summary>Reports a fault that the game survives, and what was thrown by it.</summary>
    public void SendException(string exceptionString, Exception? thrown = null)
    {
        if (thrown is not null)
        {
            Tamberlow.Log.Fault($"{exceptionString}\n{thrown}");
            return;
        }
        Tamberlow.Log.Error(exceptionString);
        // With no exception there is no trace, so the present stack is used. This way does not
        // pass _faults, so repeated calls are each reported.
        if (bInitialized)
            Report("non-fatal", $"{exceptionString}\n{Environment.StackTrace}");
    }

    public void RecordMemoryStatus()
    {
        var used = Environment.WorkingSet / (1 << 20);
        var whole = Device.MemoryMegabytes;
        // The 100.0 keeps the division from being one of whole numbers: 512 of 8192 gives 6.25%,
        // not 6%.
        SetCustomData("Memory", string.Create(CultureInfo.InvariantCulture, $"{used} / {whole} : {100.0 * used / whole:f2}%"));
    }

    protected override void StartService(Action? onSuccess, Action? onFail)
    {
        // This comes first because SetCustomData below ignores values until it is true.
        bInitialized = true;
        AppDomain.CurrentDomain.UnhandledException += ReportCrash;
        Tamberlow.Log.Written += Remember;
        Tamberlow.Log.Faulted += ReportFault;
        AnalyticsEvent.Sent += Count;
        App.Paused += TakePause;
        App.Focused += TakeFocus;
        App.Quitting += TakeEnd;
        SetCustomData("SystemLanguage", ((LanguageType)Device.Language).ToString());
        SetCustomData("GameLanguage", ((LanguageType)GameConfig.GetInstance().LType).ToString());
        SetCustomData("Version", Config.GetFullVersion());
        // The condition is only text around the measured numbers; it has to be kept in step with
        // Config.isLowEndDevice by hand.
        SetCustomData("isLowEndDevice",
            $"{Config.isLowEndDevice} = {Device.LargestTexture} < 8192 || {Device.GraphicsMegabytes} < 900 || {Device.MemoryMegabytes} < 1024 * 2");
        StartTask(RecordRegularly());
        onSuccess?.Invoke();
    }

    protected override void OnDestroyed()
    {
        AppDomain.CurrentDomain.UnhandledException -= ReportCrash;
        Tamberlow.Log.Written -= Remember;
        Tamberlow.Log.Faulted -= ReportFault;
        AnalyticsEvent.Sent -= Count;
        App.Paused -= TakePause;
        App.Focused -= TakeFocus;
        App.Quitting -= TakeEnd;
    }

    /// <summary>
    /// An event without a parameter leaves blanks at the end, which TrimEnd removes; a level of 12
    /// gives "level_up level 12" after the time.
    /// </summary>
    static void Count(string name, string? parameterName, object? value) =>
        LocalReports.Append(AnalyticsFile, string.Create(CultureInfo.InvariantCulture, $"{Clock.UtcNow:s} {name} {parameterName} {value}").TrimEnd() + "\n");

    /// <summary>
    /// A report shows the values of the last round, not those of the moment of the fault.
    /// </summary>
    IEnumerator<IWait?> RecordRegularly()
    {
        while (true)
        {
            SetCustomData("Playtime", string.Create(CultureInfo.InvariantCulture, $"Time : {Clock.Now:f2} / Realtime : {Clock.RealNow - _totalPaused:f2}"));
            RecordMemoryStatus();
            yield return Wait.Seconds(SecondsBetweenRecords);
        }
    }

    void TakePause(bool paused)
    {
        // Standstills are added up on return and taken off the real time: 100 seconds with a pause
        // of 30 are recorded as 70.00.
        if (!paused)
            _totalPaused += App.LastStandstill;
        SetCustomData("Paused", paused ? "1" : "0");
    }

    void TakeFocus(bool focus) => SetCustomData("Focused", focus ? "1" : "0");

    void TakeEnd() => SetCustomData("Quitting", "1");

    /// <summary>Lines are written by any thread.</summary>
    void Remember(LogLevel level, string line)
    {
        lock (_log)
        {
            _log.Enqueue(line);
            if (_log.Count > MostLines)
                _log.Dequeue();
        }
    }

    /// <summary>What fails in every frame is reported once: the first line of the trace is the place.</summary>
    void ReportFault(string fault)
    {
        // Two faults with different messages but the same first "at" line count as one. Without
        // such a line the whole text is the place.
        var place = fault.Split('\n').FirstOrDefault(line => line.TrimStart().StartsWith("at ", StringComparison.Ordinal), fault);
        lock (_faults)
            if (!_faults.Add(place))
                return;
        Report("non-fatal", fault);
    }

    void ReportCrash(object sender, UnhandledExceptionEventArgs crash) => Report("fatal", $"{crash.ExceptionObject}");

    void Report(string kind, string fault)
    {
        var report = new StringBuilder().Append(CultureInfo.InvariantCulture, $"=== {Clock.UtcNow:s} {kind}\n{fault}\n");
        foreach (var (key, value) in _customData)
            report.Append(CultureInfo.InvariantCulture, $"{key}: {value}\n");
        // A queue must not change while it is being read, and Remember may be adding a line from
        // another thread.
        lock (_log)
            report.AppendJoin('\n', _log).AppendLine();
        LocalReports.Append(CrashFile, report.ToString());
    }
}
