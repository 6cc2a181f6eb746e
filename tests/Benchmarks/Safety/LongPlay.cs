using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Runtime;
using System.Text.RegularExpressions;

namespace Tamberlow.Benchmarks;

/// <summary>
/// Plays in the game's own window without any sense, for minutes or hours. Tells every error with the steps before it, every
/// frame that the main thread worked on for too long once a scene was there, and each minute the memory of game and server. The
/// window draws only what has changed: now and then it is compared with a picture that is drawn whole. At the end the game signs in
/// once more, and must have known all that it is told then.
/// </summary>
static partial class LongPlay
{
    const double BetweenSteps = 0.35, LongestWork = 0.05, LongestAway = 240, BetweenKills = 240, Quiet = 1, LongestLoading = 3, BetweenLooks = 0.5,
        Settling = 5, LongestLogin = 300;
    const int Told = 30, DragFrames = 10, LongWork = 4, PlayPerLook = 10;

    /// <summary>
    /// What a page asks for whenever it opens may be old until then. So may the rank and the guild of whoever has sent a caravan. The
    /// campaign's map is open where the player has looked last; after a login, where he has fought.
    /// </summary>
    [GeneratedRegex(@"^(Player\._player\.EBattleCityID|Guild\.|City\._listCity\[\d+\]\.(Prosperity|ShareRate)|Colony\.(Total|Day)Point|Occupation\.LastPage|Trade\._\w+(\[\d+\])?\.(PlayerLevel|Guild))")]
    private static partial Regex AskedAnew();

    static readonly string[] Words = ["7", "-1", "999999999999", "Livia", "Salve!", "[b]%{0}", "ผู้ปกครองเมือง", new('w', 300)];

    static readonly Random Dice = new();
    static readonly Reach Reach = new(Dice);
    static readonly Queue<string> Steps = [];
    static readonly Queue<Action> Hand = [];

    /// <summary>What the game itself worked on each frame of this minute, without drawing, once it was loaded.</summary>
    static readonly List<(double Milliseconds, string After)> Works = [];

    /// <summary>What the runtime had done for this thread when the last frame was over.</summary>
    static (int Methods, TimeSpan Compiling, TimeSpan Clearing, long Bytes) _runtime;

    static double _next = 5, _minute, _home, _end, _afterDrawing, _beforeDrawing;
    static double _kill = BetweenKills, _asked;
    static double _look;
    static long _mostMemory;
    static int _errors, _long, _kills, _losses, _looks, _stale;
    static string _servers = "";
    static bool _isGuest, _isBack, _isLoaded, _hasAsked;

    /// <summary>What the player had when the server was killed, until he is back.</summary>
    static (int Level, int Gold, int Heroes, int Houses)? _owned;

    /// <summary>What the first login told, and what the game knew when its time was over.</summary>
    static Books? _first, _last;

    /// <param name="player">the name of a second player on the same server</param>
    public static int Run(int minutes, string? player)
    {
        Veteran.Settle(player ?? "");
        _servers = DataFolder.Resolve("server");
        if (player is not null && !LocalServer.PlayAs(player))
            return 2;
        Log.Written += Hear;
        _isGuest = player is not null;
        BringServer();
        if (!GameStart.Open())
            return 1;
        _end = Clock.RealNow + minutes * 60;
        Loop.Draw += Begin;
        GameWindow.Run();
        if (_last is null)
            Tell($"ENDED after {string.Join(" < ", Steps.Reverse())}");
        Tell(
            $"{_errors} errors, {_long} long frames, {_kills} times without a server, {_losses} times something was lost, {_stale} of {_looks} pictures stale");
        return _errors + _losses + _stale == 0 ? 0 : 1;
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
        _beforeDrawing = WorkTime.Seconds;
    }

    static void EndFrame()
    {
        var work = _beforeDrawing - _afterDrawing;
        var drawing = WorkTime.Seconds - _beforeDrawing;
        var isLoading = !_isLoaded || Scene.Next != Scene.Name || Clock.RealNow - Scene.Began < LongestLoading;
        if (_afterDrawing > 0 && !isLoading)
            lock (Steps)
                Works.Add((work * 1000, work * 1000 > LongWork ? $"{Steps.LastOrDefault("")} ({TellRuntime()})" : ""));
        if (_afterDrawing > 0 && work + drawing > LongestWork)
        {
            _long += isLoading ? 0 : 1;
            Tell($"{(isLoading ? "LOADING" : "LONG")} {work * 1000:0} + {drawing * 1000:0} ms of drawing in {Scene.Name}, {GC.CollectionCount(2)} collections, after {string.Join(" < ", Steps.Reverse().Take(3))}");
        }
        _isLoaded = AssetBundleManager.Instance.IsFullyLoaded;
        if (Clock.RealNow > _look && GameWindow.Renderer.ShowsKept)
        {
            var began = Clock.RealNow;
            _mostMemory = MostMemory();
            Look();
            ForgetLook();
            _look = Clock.RealNow + Math.Max(BetweenLooks, (Clock.RealNow - began) * PlayPerLook);
        }
        Play();
        _runtime = Runtime;
        _afterDrawing = WorkTime.Seconds;
    }

    static (int Methods, TimeSpan Compiling, TimeSpan Clearing, long Bytes) Runtime =>
        ((int)JitInfo.GetCompiledMethodCount(currentThread: true), JitInfo.GetCompilationTime(currentThread: true),
            GC.GetTotalPauseDuration(), GC.GetAllocatedBytesForCurrentThread());

    /// <summary>What the runtime has added to this frame's work.</summary>
    static string TellRuntime()
    {
        var now = Runtime;
        return string.Create(CultureInfo.InvariantCulture,
            $"{now.Methods - _runtime.Methods} methods compiled in {(now.Compiling - _runtime.Compiling).TotalMilliseconds:0.0} ms, {(now.Clearing - _runtime.Clearing).TotalMilliseconds:0.0} ms of collections, {now.Bytes - _runtime.Bytes >> 10} kB");
    }

    static void Look()
    {
        const int Visible = 12;
        using var kept = GameWindow.Renderer.ReadKept();
        using var whole = Snapshot.Take();
        if (!GameWindow.Renderer.ShowsKept)
            return; // a picture has just been read
        _looks++;
        ReadOnlySpan<byte> shown = kept.GetPixelSpan(), drawn = whole.GetPixelSpan();
        List<int> wrong = [];
        for (var i = 0; i < shown.Length; i++)
            if (i % 4 != 3 && Math.Abs(shown[i] - drawn[i]) > Visible)
                wrong.Add(i / 4);
        if (wrong.Count == 0)
            return;
        _stale++;
        Snapshot.Save(kept, DataFolder.Resolve($"stale-{_stale}.png"));
        Snapshot.Save(whole, DataFolder.Resolve($"stale-{_stale}-whole.png"));
        Tell($"STALE {wrong.Count} colours from {wrong[0] % kept.Width}, {wrong[0] / kept.Width} in {Scene.Name}, after {string.Join(" < ", Steps.Reverse())}");
    }

    static void Play()
    {
        var now = Clock.RealNow;
        if ((_first is null || now > _end) && Audit(now))
            return;
        if (now > _minute)
        {
            _minute = now + 60;
            TellMemory();
            TellWork();
        }
        if (_isBack)
            LookForLosses();
        else if (now > _kill && now > _asked + Quiet && Scene.Name == "city" && !_isGuest)
            EndServer();
        if (Hand.TryDequeue(out var move))
            move();
        else if (now > _next)
        {
            _next = now + BetweenSteps;
            Act();
        }
    }

    /// <summary>The city is there, and nothing is on its way to it.</summary>
    static bool IsSettled => Scene.Name == "city" && _isLoaded && Clock.RealNow > Math.Max(Scene.Began, _asked) + Settling;

    /// <summary>Reads what the first login has told; at the end signs in once more, by way of the title, and compares.</summary>
    /// <returns>whether the robot keeps its hands off</returns>
    static bool Audit(double now)
    {
        if (now > _end + LongestLogin)
        {
            Tell($"BOOKS were not compared: the game is in {Scene.Name}");
            _losses++;
            App.Quit();
        }
        else if (_first is null && IsSettled)
            _first = new Books();
        else if (!_hasAsked && IsSettled)
        {
            SMSendManager.GetInstance().AfterLoginNeededInfos(); // pages ask anew when they open, so the game need not know it until then
            _hasAsked = true;
        }
        else if (_last is null && IsSettled)
        {
            _last = new Books();
            CommonUtil.GoToStart();
        }
        else if (_last is not null && IsSettled)
        {
            var differences = _last.Compare(_first!, new Books()).Where(line => !AskedAnew().IsMatch(line)).ToList();
            _losses += differences.Count;
            differences.ForEach(line => Tell($"BOOKS {line}"));
            App.Quit();
        }
        return Scene.Name == "city";
    }

    static (int, int, int, int) Owned() =>
        (User.Player.GetLevel(), User.Player.GetPoint(), User.Hero.GetAllHero().Count,
            Tables.GetAllBuildings().Sum(building => User.Building.GetBuildingLevel(building.Idx)));

    /// <summary>As a crash would, in the midst of everything. Whatever the player had by then was accepted.</summary>
    static void EndServer()
    {
        _kill = Clock.RealNow + BetweenKills;
        _owned = Owned();
        _kills++;
        Note("the server is killed");
        foreach (var server in FindServer())
            server.Kill();
    }

    static void LookForLosses()
    {
        _isBack = false;
        if (_owned is { } before && Owned() is var (level, gold, heroes, houses)
            && (level < before.Level || gold != before.Gold || heroes != before.Heroes || houses < before.Houses))
        {
            _losses++;
            Tell($"LOST {before} became {Owned()}");
        }
        _owned = null;
    }

    static void Act()
    {
        if (Tables.ScreenChange == (int)Enums.ScType.City && UI.ShownPopups.IsEmpty)
            _home = Clock.RealNow;
        if (Scene.Name == "Login" && Scene.Find("VMMsgPopup") is { ActiveInHierarchy: true })
        {
            Do("Enter", () => Input.PressKey(Key.Enter)); // some of the title's questions end the game with a no
            return;
        }
        var isLost = Clock.RealNow - _home > LongestAway / 2;
        if (Clock.RealNow - _home > LongestAway)
        {
            Tell($"AWAY for {LongestAway} s, on screen {(Enums.ScType)Tables.ScreenChange} of {Scene.Name}, after {string.Join(" < ", Steps.Reverse())}");
            _home = Clock.RealNow;
        }
        switch (Dice.Next(100))
        {
            case var chance when chance < (isLost ? 50 : 8):
                Do("Escape", () => Input.PressKey(Key.Escape));
                break;
            case < 55 when isLost:
                Do("space bar", () => Input.PressKey(Key.Space)); // Enter would end the game where it asks for that
                break;
            case < 14 when Reach.Choose() is { } list:
                Drag(list);
                break;
            default:
                if (Reach.Choose() is { } target && target.Parent?.Name != "Logout" && target.Name != "Cities") // two players would meet in one city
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
        var from = PointOn(target);
        var way = new Vector2(Dice.Next(-400, 400), Dice.Next(-300, 300));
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
        _isBack |= _owned is not null && line == "Cmd = PLAYER_INFO";
        if (line.StartsWith("RequestMessage", StringComparison.Ordinal))
        {
            _asked = Clock.RealNow;
            Note($"asks {line.Split(' ')[^1]}");
        }
        if (level != LogLevel.Error && line != $"SystemError = {Server.Refusal.General}")
            return;
        _errors++;
        lock (Steps)
            Tell($"ERROR {line}\n    after {string.Join("\n    < ", Steps.Reverse())}");
    }

    static void TellMemory()
    {
        using var own = Process.GetCurrentProcess();
        Tell($"MEMORY {own.WorkingSet64 >> 20} MB, at most {MostMemory() >> 20}, of them managed {GC.GetTotalMemory(false) >> 20} of {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20}, pictures {TextureMemory.Bytes >> 20}, server {string.Join(", ", FindServer().Select(server => server.WorkingSet64 >> 20))}");
    }

    static long MostMemory()
    {
        using var own = Process.GetCurrentProcess();
        return Math.Max(_mostMemory, own.PeakWorkingSet64);
    }

    /// <summary>The room of the pictures that are compared here is not the game's.</summary>
    static void ForgetLook()
    {
        const string Peak = "5";
        if (!OperatingSystem.IsLinux())
            return;
        LargeBlocks.Trim(0);
        File.WriteAllText("/proc/self/clear_refs", Peak);
    }

    static void TellWork()
    {
        if (Works.Count == 0)
            return;
        Works.Sort();
        var longest = Works.TakeLast(3).Reverse().Select(frame => string.Create(CultureInfo.InvariantCulture, $"{frame.Milliseconds:0.0} after {frame.After}"));
        Tell($"WORK of {Works.Count} frames {Works[Works.Count / 2].Milliseconds:0.0} ms, at most {string.Join(", ", longest)}; {Works.Count(frame => frame.Milliseconds > LongWork)} above {LongWork}");
        Works.Clear();
    }

    /// <summary>Others may run on this computer, for other worlds.</summary>
    static IEnumerable<Process> FindServer() =>
        Process.GetProcessesByName("Tamberlow.Server")
            .Where(server => File.Exists($"/proc/{server.Id}/cmdline")
                && File.ReadAllText($"/proc/{server.Id}/cmdline").Contains(_servers, StringComparison.Ordinal));

    static void Tell(string line) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss} {line}"));
}
