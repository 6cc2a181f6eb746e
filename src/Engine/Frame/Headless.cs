using System.Collections.Concurrent;
using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// Runs scenes without a window, on a clock that stands until somebody lets time pass, and plays them with a real pointer
/// and keyboard: <c>game.Run(seconds: 2); game.Tap("OkBtn");</c>
/// </summary>
public sealed class Headless : IDisposable
{
    /// <summary>Longer than the player needs to fling a list, so that a drag ends where the pointer does.</summary>
    const double RestBeforeRelease = 0.1;

    readonly TimeProvider _before = Clock.Source;
    readonly ManualTime _time;
    readonly double _frame;
    readonly ConcurrentQueue<string> _faults = [];
    readonly List<string> _expectedFaults = [];
    double _due;

    /// <summary>Begins with an empty scene that has a camera and a screen root, or with the scene of a name.</summary>
    public Headless(string? scene = null, int framesPerSecond = 60, DateTimeOffset? now = null, TimeZoneInfo? zone = null)
    {
        _frame = 1.0 / framesPerSecond;
        _time = new ManualTime(now ?? new DateTimeOffset(2030, 1, 1, 12, 0, 0, TimeSpan.Zero), zone);
        Clock.Source = _time;
        Log.Faulted += _faults.Enqueue;
        Loop.Restart();
        Screen.Resize(Screen.DesignWidth, Screen.DesignHeight);
        if (scene is null)
        {
            new SceneObject("Camera").Add<Camera>();
            Root = new SceneObject("Root");
            Root.Add<ScreenRoot>();
            return;
        }
        Scene.Load(scene);
        RunFrame();
        Root = Scene.Get<ScreenRoot>()?.Object ?? Scene.Roots[0];
    }

    /// <summary>The object below which one unit is a design unit.</summary>
    public SceneObject Root { get; }

    public ManualTime Time => _time;

    public void Dispose()
    {
        Loop.Restart();
        Clock.Source = _before;
        Log.Faulted -= _faults.Enqueue;
        FailIfFaulty();
        if (_expectedFaults is [var missing, ..])
            throw new InvalidOperationException($"This fault was expected and did not happen: {missing}");
    }

    /// <summary>Says that the test brings about a fault whose line holds these words. Any other one fails the test in its frame.</summary>
    public void ExpectFault(string words) => _expectedFaults.Add(words);

    void FailIfFaulty()
    {
        while (_faults.TryDequeue(out var fault))
            if (_expectedFaults.FindIndex(words => fault.Contains(words, StringComparison.Ordinal)) is >= 0 and var expected)
                _expectedFaults.RemoveAt(expected);
            else
                throw new InvalidOperationException(fault);
    }

    /// <summary>Puts a copy of a template below the screen root and runs its first frame.</summary>
    public SceneObject Show(string template)
    {
        var shown = (TemplateLibrary.Main.Find(template) ?? throw new ArgumentException($"There is no template {template}.")).Instantiate(Root);
        RunFrame();
        return shown;
    }

    /// <summary>Lets game time pass, frame by frame.</summary>
    public void Run(double seconds)
    {
        _due += seconds;
        for (; _due > _frame / 2; _due -= _frame)
            RunFrame();
    }

    public void RunFrame() => Stall(_frame);

    /// <summary>One frame that comes after so many seconds; more than five are a standstill of the computer.</summary>
    public void Stall(double seconds)
    {
        _time.Advance(TimeSpan.FromSeconds(seconds));
        Loop.Advance(seconds);
        FailIfFaulty();
    }

    /// <summary>Runs frames until something holds, and fails when it does not within so many seconds of game time.</summary>
    public void RunUntil(Func<bool> condition, double seconds = 10)
    {
        for (var left = seconds; !condition(); left -= _frame)
        {
            if (left <= 0)
                throw new TimeoutException($"It did not happen within {seconds} seconds of game time. {Sight}");
            RunFrame();
        }
    }

    /// <summary>
    /// The same where a server answers in its own time, which may be long on a busy computer. The game's time hurries on for some
    /// seconds only: it would give up a server that has had no time to answer.
    /// </summary>
    /// <param name="hurry">so many; few where nothing but an answer is awaited, for whatever is shown goes on meanwhile</param>
    public void Await(Func<bool> condition, double realSeconds = 60, double hurry = 5)
    {
        var end = DateTime.UtcNow.AddSeconds(realSeconds);
        for (var passed = 0.0; !condition(); passed += _frame)
        {
            if (DateTime.UtcNow > end)
                throw new TimeoutException($"It did not happen within {realSeconds} seconds. {Sight}");
            RunFrame();
            Thread.Sleep(passed < hurry ? TimeSpan.FromMilliseconds(1) : TimeSpan.FromSeconds(_frame));
        }
    }

    /// <summary>The nearest words on the screen: most often they tell what is in the way.</summary>
    static string Sight => "The player reads: " + string.Join(" | ", Scene.Roots.SelectMany(root => root.GetAllBelow<Label>())
        .Where(label => label.Text.Length > 0).OrderBy(label => label.Object.WorldPosition.Z).Select(label => label.Text).Take(8));

    /// <summary>The first active object of a name or path; inactive ones are not there for a player.</summary>
    public SceneObject Find(string nameOrPath) =>
        FindShown(nameOrPath)
        ?? throw new InvalidOperationException(
            $"{nameOrPath} is not shown.{(Scene.Find(nameOrPath) is { } hidden ? $" {hidden.Path} is hidden." : "")} {Sight}");

    public bool IsShown(string nameOrPath) => FindShown(nameOrPath) is not null;

    /// <summary>A component of the first active object of a name or path, or below it.</summary>
    public T Find<T>(string nameOrPath) where T : class =>
        Find(nameOrPath).GetBelow<T>() ?? throw new InvalidOperationException($"{nameOrPath} has no {typeof(T).Name}.");

    /// <summary>All that is printed on and below an object, label by label.</summary>
    public string TextOf(string nameOrPath) => string.Join('\n', Find(nameOrPath).GetAllBelow<Label>().Select(label => label.Text));

    public void Tap(string nameOrPath) => Tap(Find(nameOrPath));

    /// <summary>Presses and releases the pointer on an object's collider, and looks what that brings; fails when something else is in the way.</summary>
    public void Tap(SceneObject target)
    {
        var point = PointOn(target);
        PressAt(point);
        Input.Release(point);
        RunFrame();
    }

    public void Press(SceneObject target) => PressAt(PointOn(target));

    /// <summary>A test does not wait between two clicks, but it means both.</summary>
    void PressAt(Vector2 point)
    {
        Haste.Forget();
        Input.Press(point);
        RunFrame();
    }

    /// <summary>Moves the mouse, pressed or not, onto an object.</summary>
    public void MoveTo(SceneObject target)
    {
        Input.Move(PointOn(target));
        RunFrame();
    }

    public void Release()
    {
        Input.Release(Input.MousePosition);
        RunFrame();
    }

    /// <summary>Drags from an object by a way in design units, rests a moment and lets go.</summary>
    public void Drag(SceneObject target, float x, float y, double seconds = 0.2)
    {
        var start = PointOn(target);
        var way = new Vector2(x, y) * Screen.RootScale / Camera.Main!.UnitsPerPixel;
        PressAt(start);
        for (var passed = _frame; passed < seconds + _frame; passed += _frame)
        {
            Input.Move(start + way * (float)Math.Min(1, passed / seconds));
            RunFrame();
        }
        Run(RestBeforeRelease);
        Input.Release(start + way);
        RunFrame();
    }

    /// <summary>Turns the wheel over an object; above 0 is up, or nearer.</summary>
    public void Wheel(SceneObject target, float steps)
    {
        Input.Wheel(steps, PointOn(target));
        RunFrame();
    }

    /// <summary>Writes into the field that has the focus.</summary>
    public void Type(string text)
    {
        Input.Type(text);
        RunFrame();
    }

    public void PressKey(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        Haste.Forget();
        Input.PressKey(key, modifiers);
        RunFrame();
    }

    /// <summary>The back key.</summary>
    public void Back() => PressKey(Key.Escape);

    static SceneObject? FindShown(string nameOrPath)
    {
        foreach (var root in Scene.Roots)
            if (FindShown(root, nameOrPath) is { } found)
                return found;
        return null;
    }

    static SceneObject? FindShown(SceneObject place, string nameOrPath)
    {
        if (!place.ActiveInHierarchy)
            return null;
        if (IsCalled(place, nameOrPath))
            return place;
        foreach (var child in place.Children)
            if (FindShown(child, nameOrPath) is { } found)
                return found;
        return null;
    }

    /// <summary>A copy answers to its template's name too, also within a path.</summary>
    static bool IsCalled(SceneObject place, string nameOrPath) => nameOrPath.Contains('/')
        ? Plain(place.Path).EndsWith("/" + Plain(nameOrPath), StringComparison.Ordinal)
        : place.Name == nameOrPath || place.Name == nameOrPath + "(Clone)";

    static string Plain(string path) => path.Replace("(Clone)", "", StringComparison.Ordinal);

    /// <summary>A screen point at which the pointer hits an object, its middle if possible.</summary>
    static Vector2 PointOn(SceneObject target)
    {
        if (Camera.Main is not { } camera)
            throw new InvalidOperationException("The scene has no camera.");
        var colliders = target.Components.OfType<BoxCollider>().Where(collider => collider.Enabled).ToArray();
        if (colliders.Length == 0 || !target.ActiveInHierarchy)
            throw new InvalidOperationException($"{target.Path} cannot be pressed: it is hidden or has no collider that is switched on.");
        SceneObject? inTheWay = null;
        foreach (var (collider, share) in colliders.SelectMany(collider => Shares, (collider, share) => (collider, share)))
        {
            var point = camera.ToScreen(target.ToWorld(collider.Center + collider.Size * new Vector3(share, 0)));
            var hit = camera.Pick(point)?.Object;
            if (hit == target)
                return point;
            inTheWay ??= hit;
        }
        throw new InvalidOperationException(
            $"{target.Path} cannot be pressed: {(inTheWay is null ? "it is off the screen or cut off" : $"{inTheWay.Path} is in the way")}.");
    }

    static readonly Vector2[] Shares =
        [.. from distance in (float[])[0, 0.1f, 0.2f, 0.45f] from x in (int[])[0, -1, 1] from y in (int[])[0, -1, 1] select new Vector2(x, y) * distance];
}
