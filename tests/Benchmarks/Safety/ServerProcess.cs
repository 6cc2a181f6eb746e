/*
 * Starts the server in a process of its own, with the address file in its folder as the sign that
 * it is ready. The constructor clears that file and FindAsync waits for a new one. Both ways to
 * end it kill the process.
 */
using System.Diagnostics;

namespace Tamberlow.Benchmarks;

/// <summary>The server as a program of its own, which can be ended at any moment.</summary>
sealed class ServerProcess : IAsyncDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    readonly Process _process;
    readonly string _addresses;

    public ServerProcess(string folder)
    {
        _addresses = Path.Combine(Directory.CreateDirectory(folder).FullName, ServerAddresses.FileName);
        // A file left by an earlier process would let FindAsync return at once with old addresses.
        File.Delete(_addresses);
        _process = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Tamberlow.Server.dll"), folder])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        // Output is read only to be dropped: a full pipe would block the server.
        _process.OutputDataReceived += (_, _) => { };
        _process.BeginOutputReadLine();
        _process.ErrorDataReceived += (_, line) => Log.Debug(line.Data ?? "");
        _process.BeginErrorReadLine();
    }

    /// <summary>Waits until the server tells where it is.</summary>
    public async Task<ServerAddresses> FindAsync()
    {
        for (var waited = Stopwatch.StartNew(); !File.Exists(_addresses); await Task.Delay(20))
            if (_process.HasExited || waited.Elapsed > Patience)
                throw new InvalidOperationException(
                    $"The server did not start{(_process.HasExited ? $": it ended with {(ServerEnd)_process.ExitCode}" : "")}.");
        return ServerAddresses.Read(_addresses);
    }

    public async Task EndAfterAsync(int milliseconds)
    {
        await Task.Delay(milliseconds);
        _process.Kill();
    }

    public async ValueTask DisposeAsync()
    {
        // Waiting for the exit lets the next process have the folder to itself.
        _process.Kill();
        await _process.WaitForExitAsync();
        _process.Dispose();
    }
}
