using System.Diagnostics;
using System.Globalization;
using Tamberlow.Core;
using Tamberlow.Platform;

namespace Tamberlow.Shot;

/// <summary>
/// Another player in the world of a <see cref="Host"/>. There is one game in a program, so this one has a program of its own:
/// it does what it reads, asks the host for time, and says when it is done.
/// </summary>
sealed class Guest : IDisposable
{
    const string Done = "\u0004", Time = "\u0016";

    readonly string _name;
    readonly Func<double, DateTimeOffset> _pass;
    readonly Process _program;

    public Guest(string name, Arguments arguments, Func<double, DateTimeOffset> pass)
    {
        _name = name;
        _pass = pass;
        string[] words = ["--guest", name, "--host", DataFolder.Path, "--size", $"{arguments.Width}x{arguments.Height}", "--language", arguments.Language];
        _program = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, words) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        Listen();
    }

    public bool IsHere => !_program.HasExited;

    public void Do(string deed)
    {
        _program.StandardInput.WriteLine(deed);
        Listen();
    }

    /// <summary>Somebody else has let time go by, and goes on with it whatever happens here.</summary>
    public void Follow(double seconds) => Hand.Try(() => Do(Write(seconds)));

    public void Dispose()
    {
        _program.StandardInput.Close();
        _program.WaitForExit();
        _program.Dispose();
    }

    void Listen()
    {
        while (_program.StandardOutput.ReadLine() is { } line)
            if (line == Done)
                return;
            else if (ReadTime(line) is { } seconds)
                _program.StandardInput.WriteLine(_pass(seconds).ToString("O", CultureInfo.InvariantCulture));
            else
                Console.WriteLine($"{_name}: {line}");
        _program.WaitForExit();
        throw new IOException($"The game of {_name} has ended.");
    }

    /// <summary>What the guest's own program does.</summary>
    public static void Play(string name, string host, string language)
    {
        DataFolder.Path = host;
        LocalServer.PlayAs(name);
        GameConfig.GetInstance().LType = (int)Content.Languages[language];
        using var hand = new Hand(name, Pass);
        Console.WriteLine(Done);
        while (Console.ReadLine() is { } line)
        {
            if (ReadTime(line) is { } seconds)
                hand.Follow(seconds);
            else
                hand.Do(line);
            Console.WriteLine(Done);
        }
    }

    static DateTimeOffset Pass(double seconds)
    {
        Console.WriteLine(Write(seconds));
        return DateTimeOffset.Parse(Console.ReadLine() ?? throw new IOException("The host has gone."), CultureInfo.InvariantCulture);
    }

    static string Write(double seconds) => Time + seconds.ToString(CultureInfo.InvariantCulture);

    static double? ReadTime(string line) =>
        line.StartsWith(Time, StringComparison.Ordinal) ? double.Parse(line[Time.Length..], CultureInfo.InvariantCulture) : null;
}
