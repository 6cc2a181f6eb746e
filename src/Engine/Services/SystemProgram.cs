using System.ComponentModel;
using System.Diagnostics;

namespace Tamberlow.Engine;

/// <summary>Small programs that every desktop brings along. Arguments are handed over one by one, never as a command line.</summary>
static class SystemProgram
{
    public static bool Start(string program, params string[] arguments) => Start(new ProcessStartInfo(program, arguments));

    public static bool Start(ProcessStartInfo program)
    {
        program.RedirectStandardOutput = program.RedirectStandardError = !program.UseShellExecute;
        program.CreateNoWindow = !program.UseShellExecute; // else Windows opens a console before whatever the player does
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
