namespace Tamberlow.Engine;

public enum LogLevel
{
    /// <summary>What the game is doing, step by step: kept for crash reports, not written to the console.</summary>
    Debug,
    Info,
    Warning,
    Error,
}

/// <summary>Lines for whoever looks into a fault; they go to the console and to every listener.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Debug(string line) => Written?.Invoke(LogLevel.Debug, line);
    public static void Info(string line) => Write(LogLevel.Info, line);
    public static void Warning(string line) => Write(LogLevel.Warning, line);
    public static void Error(string line) => Write(LogLevel.Error, line);

    static void Write(LogLevel level, string line)
    {
        (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(level == LogLevel.Info ? line : $"{level}: {line}");
        Written?.Invoke(level, line);
    }
}
