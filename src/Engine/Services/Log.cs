/*
 * Sends all three levels through one method to standard error.
 */
namespace Tamberlow.Engine;

/// <summary>Log lines at three levels.</summary>
public static class Log
{
    public static void Info(string message) => Write("info", message);
    public static void Warning(string message) => Write("warning", message);
    public static void Error(string message) => Write("error", message);

    /// <summary>
    /// The time is local and without a date, so lines of different days look alike.
    /// </summary>
    private static void Write(string level, string message) =>
        Console.Error.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level} {message}");
}
