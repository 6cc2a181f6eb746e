using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Kit;
using Tamberlow.Platform;

namespace Tamberlow.Benchmarks;

/// <summary>
/// Plays in the game's own window without any sense, for minutes or hours. Tells every error with the steps before it, every
/// frame that the main thread worked on for too long, and each minute the memory of game and server.
/// </summary>
static partial class LongPlay
{
    const double BetweenSteps = 0.35, LongestWork = 0.05, LongestAway = 240;
    const int Told = 30, DragFrames = 10;

    static readonly string[] Words = ["7", "-1", "999999999999", "Livia", "Salve!", "[b]%{0}", "ผู้ปกครองเมือง", new('w', 300)];

    static readonly Random Dice = new();
    static readonly Reach Reach = new(Dice);
    static readonly Queue<string> Steps = [];
    static readonly Queue<Action> Hand = [];
    static double _next = 5, _minute, _home, _end, _afterDrawing, _beforeDrawing;
    static int _errors, _long;

    /// <param name="player">the name of a second player on the same server</param>
    public static int Run(int minutes, string? player)
    {
        if (player is not null && !LocalServer.PlayAs(player))
            return 2;
        Log.Written += Hear;
        BringServer();
        if (!GameStart.Open())
            return 1;
        _end = Clock.RealNow + minutes * 60;
        Loop.Draw += Begin;
        GameWindow.Run();
        Tell($"{_errors} errors, {_long} long frames");
        return _errors == 0 ? 0 : 1;
    }

    /// <summary>The game looks for its server in a folder beside its program, which is another one here.</summary>
    static void BringServer()
    {
        var place = Path.Combine(AppContext.BaseDirectory, "server");
        if (!Directory.Exists(place))
            Directory.CreateSymbolicLink(place, place.Replace(Path.Combine("tests", "Benchmarks"), Path.Combine("src", "Desktop"), StringComparison.Ordinal));
    }

    /// <summary>The window draws from its first frame on, so this hears of the frames before it, and <see cref="EndFrame"/> after it.</summary>
    static void Begin()
    {
        if (_beforeDrawing == 0)
            Loop.Draw += EndFrame;
        _beforeDrawing = Worked();
    }

    static void EndFrame()
    {
        var (work, drawing) = (_beforeDrawing - _afterDrawing, Worked() - _beforeDrawing);
        if (_afterDrawing > 0 && work + drawing > LongestWork)
        {
            _long++;
            Tell($"LONG {work * 1000:0} + {drawing * 1000:0} ms of drawing in {Scene.Name}, {GC.CollectionCount(2)} collections, after {string.Join(" < ", Steps.Reverse().Take(3))}");
        }
        Play();
        _afterDrawing = Worked();
    }

    static void Play()
    {
        var now = Clock.RealNow;
        if (now > _end)
            App.Quit();
        if (now > _minute)
        {
            _minute = now + 60;
            TellMemory();
        }
        if (Hand.TryDequeue(out var move))
            move();
        else if (now > _next)
        {
            _next = now + BetweenSteps;
            Act();
        }
    }

    static void Act()
    {
        if (GameDataManager.GetInstance().ScreenChange == (int)Enums.ScType.City && UI.ShownPopups.IsEmpty)
            _home = Clock.RealNow;
        var isLost = Clock.RealNow - _home > LongestAway / 2;
        if (Clock.RealNow - _home > LongestAway)
        {
            Tell($"AWAY for {LongestAway} s, on screen {(Enums.ScType)GameDataManager.GetInstance().ScreenChange} of {Scene.Name}, after {string.Join(" < ", Steps.Reverse())}");
            _home = Clock.RealNow;
        }
        switch (Dice.Next(100))
        {
            case var chance when chance < (isLost ? 50 : 8):
                Do("Escape", () => Input.PressKey(Key.Escape));
                break;
            case < 55 when isLost && Scene.Find(Reach.Farewell + "(Clone)") is null:
                Do("Enter", () => Input.PressKey(Key.Enter));
                break;
            case < 14 when Reach.Choose() is { } list:
                Drag(list);
                break;
            default:
                if (Reach.Choose() is { } target && target.Parent?.Name != "Logout") // two players would meet in one city
                    Tap(target);
                break;
        }
    }

    static Vector2 PointOn(SceneObject target) => Camera.Main!.ToScreen(target.ToWorld(target.Get<BoxCollider>()!.Center));

    static void Tap(SceneObject target)
    {
        Reach.Count(target);
        var point = PointOn(target);
        Do($"tap {target.Path}", () => Input.Press(point));
        Hand.Enqueue(() => Input.Release(point));
        if (Dice.Next(2) == 0)
            Hand.Enqueue(() =>
            {
                if (InputField.Focused is not null)
                    Input.Type(Words[Dice.Next(Words.Length)]);
            });
    }

    static void Drag(SceneObject target)
    {
        var (from, way) = (PointOn(target), new Vector2(Dice.Next(-400, 400), Dice.Next(-300, 300)));
        Do($"drag {target.Path}", () => Input.Press(from));
        for (var i = 1; i <= DragFrames; i++)
        {
            var point = from + way * i / DragFrames;
            Hand.Enqueue(() => Input.Move(point));
        }
        Hand.Enqueue(() => Input.Release(from + way));
    }

    static void Do(string step, Action act)
    {
        Note(step);
        act();
    }

    static void Note(string step)
    {
        lock (Steps)
        {
            Steps.Enqueue(step);
            if (Steps.Count > Told)
                Steps.Dequeue();
        }
    }

    static void Hear(LogLevel level, string line)
    {
        if (line.StartsWith("RequestMessage", StringComparison.Ordinal))
            Note($"asks {line.Split(' ')[^1]}");
        if (level != LogLevel.Error && line != $"SystemError = {Server.Refusal.General}")
            return;
        _errors++;
        lock (Steps)
            Tell($"ERROR {line}\n    after {string.Join("\n    < ", Steps.Reverse())}");
    }

    static void TellMemory()
    {
        using var own = Process.GetCurrentProcess();
        var servers = Process.GetProcessesByName("Tamberlow.Server").Select(server => $"{server.Id}: {server.WorkingSet64 >> 20}");
        Tell($"MEMORY {own.WorkingSet64 >> 20} MB, of them managed {GC.GetTotalMemory(false) >> 20} of {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20}, pictures {TextureMemory.Bytes >> 20}, servers {string.Join(", ", servers)}");
    }

    static void Tell(string line) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss} {line}"));

    /// <summary>The seconds that this thread has worked: others that build meanwhile do not count.</summary>
    static double Worked()
    {
        const int OfThisThread = 3;
        _ = GetTime(OfThisThread, out var time);
        return time.Seconds + time.Nanoseconds / 1e9;
    }

    record struct Time(long Seconds, long Nanoseconds);

    [LibraryImport("libc", EntryPoint = "clock_gettime"), DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    private static partial int GetTime(int clock, out Time time);
}
