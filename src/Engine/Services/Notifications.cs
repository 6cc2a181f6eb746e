using System.ComponentModel;
using System.Diagnostics;

namespace Tamberlow.Engine;

/// <summary>Short messages of the desktop, seen while the game is behind other windows.</summary>
public static class Notifications
{
    /// <summary>Replaces the desktop, for tests and for games without a window.</summary>
    public static Func<string, string, bool> Desktop { get; set; } = ShowOnDesktop;

    public static bool Show(string title, string text) => Desktop(title, text);

    static bool ShowOnDesktop(string title, string text)
    {
        if (OperatingSystem.IsWindows())
            return ShowOnWindows(title, text);
        if (OperatingSystem.IsMacOS())
            return Start(new("osascript", ["-e", "on run {title, body}\ndisplay notification body with title title\nend run", title, text]));
        return Start(new("notify-send", ["--app-name=Tamberlow", "--", title, text]));
    }

    /// <summary>PowerShell reads its arguments as code, so the texts travel as environment variables.</summary>
    static bool ShowOnWindows(string title, string text) =>
        Start(new("powershell", ["-NoProfile", "-Command", WindowsScript]) { Environment = { ["NOTE_TITLE"] = title, ["NOTE_TEXT"] = text } });

    const string WindowsScript =
        "Add-Type -AssemblyName System.Windows.Forms, System.Drawing; " +
        "$icon = New-Object System.Windows.Forms.NotifyIcon; $icon.Icon = [System.Drawing.SystemIcons]::Information; " +
        "$icon.Visible = $true; $icon.ShowBalloonTip(8000, $env:NOTE_TITLE, $env:NOTE_TEXT, 'None'); Start-Sleep 9; $icon.Dispose()";

    static bool Start(ProcessStartInfo program)
    {
        program.RedirectStandardOutput = program.RedirectStandardError = true;
        program.CreateNoWindow = true; // else Windows opens a console before whatever the player does
        try
        {
            using var started = Process.Start(program);
            return true;
        }
        catch (Exception error) when (error is Win32Exception or IOException)
        {
            Log.Warning($"{program.FileName} is not available: {error.Message}");
            return false;
        }
    }
}
