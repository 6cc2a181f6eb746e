using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>A screen in memory, for tools that make pictures or measure where there is no real one.</summary>
public sealed partial class VirtualScreen : IDisposable
{
    const string Variable = "DISPLAY";

    readonly Process? _server;

    VirtualScreen(Process? server) => _server = server;

    /// <summary>Starts one if this computer has no screen of its own.</summary>
    public static VirtualScreen StartIfNeeded()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable(Variable) is { Length: > 0 })
            return new VirtualScreen(null);
        try
        {
            var server = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 2560x1440x24 -nolisten tcp")
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            server.ErrorDataReceived += static (_, _) => { };
            server.BeginErrorReadLine();
            Choose(":" + server.StandardOutput.ReadLine());
            return new VirtualScreen(server);
        }
        catch (Win32Exception)
        {
            Log.Error("Without a screen, pictures need the program Xvfb (Debian: apt-get install xvfb libgl1-mesa-dri).");
            return new VirtualScreen(null);
        }
    }

    public void Dispose()
    {
        if (_server is null)
            return;
        _server.Kill();
        _server.WaitForExit();
        _server.Dispose();
    }

    /// <summary>The window library reads the process's own variables, which .NET only copies.</summary>
    static void Choose(string display)
    {
        Environment.SetEnvironmentVariable(Variable, display);
        _ = SetVariable(Variable, display, 1);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
