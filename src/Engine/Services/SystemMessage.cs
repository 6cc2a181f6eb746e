using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>The desktop's own message box, for what the game cannot say in its window because it has none.</summary>
public static partial class SystemMessage
{
    /// <summary>A program that can show nothing has ended by then.</summary>
    const int Patience = 1000;

    static string File => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory) is { Length: > 0 } desktop ? desktop : DataFolder.Path, "Tamberlow cannot start.txt");

    /// <summary>Shows a text to somebody who sees no terminal. Where there is no box, it lies on the desktop, and opens if it can.</summary>
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows())
            _ = MessageBox(0, text, title, 0);
        else if (OperatingSystem.IsMacOS())
            _ = Try("osascript", "-e", "on run {title, body}\ndisplay alert title message body as critical\nend run", title, text);
        else if (!Try("zenity", "--error", "--no-markup", "--title", title, "--text", text) && !Try("kdialog", "--title", title, "--error", text))
            WriteDown(text);
    }

    /// <summary>The game has started: what was written on the desktop is no longer true.</summary>
    public static void Withdraw()
    {
        try
        {
            System.IO.File.Delete(File);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{File} is no longer true, but stays: {error.Message}");
        }
    }

    static void WriteDown(string text)
    {
        try
        {
            System.IO.File.WriteAllText(File, text + Environment.NewLine);
            _ = Try("xdg-open", File);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{File} cannot be written: {error.Message}");
        }
    }

    static bool Try(string program, params string[] arguments)
    {
        try
        {
            using var box = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
            return !box.WaitForExit(Patience) || box.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false; // it is not there
        }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    [DefaultDllImportSearchPaths(DllImportSearchPath.System32)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
