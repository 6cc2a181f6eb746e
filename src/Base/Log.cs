namespace Tamberlow;

public enum LogLevel
{
    /// <summary>What the game is doing, step by step: kept for crash reports; the console shows it on request.</summary>
    Debug,
    Info,
    Warning,
    Error,
}

/// <summary>Lines for whoever looks into a fault; they go to the console and to every listener.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    /// <summary>Raised for what should never happen, on the thread on which it did.</summary>
    public static event Action<string>? Faulted;

    /// <summary>Whether the console shows every step.</summary>
    public static bool IsVerbose { get; set; }

    public static void Debug(string line) => Write(LogLevel.Debug, line);
    public static void Info(string line) => Write(LogLevel.Info, line);
    public static void Warning(string line) => Write(LogLevel.Warning, line);
    public static void Error(string line) => Write(LogLevel.Error, line);

    /// <summary>An error of the program itself, such as a callback that threw. The game survives it; a test that plays it fails.</summary>
    public static void Fault(string line)
    {
        Error(line);
        Faulted?.Invoke(line);
    }

    static void Write(LogLevel level, string line)
    {
        if (level > LogLevel.Info)
            Console.Error.WriteLine($"{level}: {line}");
        else if (level == LogLevel.Info || IsVerbose)
            Console.WriteLine(line);
        Written?.Invoke(level, line);
    }
}
