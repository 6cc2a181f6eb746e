namespace Tamberlow.Packer;

/// <summary>Speaks to whoever waits. "dotnet run" shows nothing of what a build prints, so it goes to the terminal itself, if there is one.</summary>
static class Terminal
{
    public static void Tell(string line)
    {
        if (Console.IsOutputRedirected && TryOpen() is { } terminal)
            using (terminal)
                terminal.WriteLine(line);
        else
            Console.WriteLine(line);
    }

    static StreamWriter? TryOpen()
    {
        try
        {
            return new(File.Open(OperatingSystem.IsWindows() ? "CONOUT$" : "/dev/tty", FileMode.Open, FileAccess.Write, FileShare.ReadWrite));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            return null; // a build without anybody before it
        }
    }
}
