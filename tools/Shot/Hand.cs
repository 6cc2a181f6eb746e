using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <summary>
/// Somebody who plays the whole game without a window. Each line is a deed, such as "click 800 450"; places are pixels of the
/// pictures that are taken.
/// </summary>
/// <param name="player">the name of somebody who has a city</param>
/// <param name="pass">lets so many seconds go by for all but this game, and tells the time</param>
sealed class Hand(string player, Func<double, DateTimeOffset> pass) : IDisposable
{
    const double Patience = 0.6, Moment = 0.1, Reach = 0.4, LongestNap = 500;

    Headless _game = Enter(player, pass);

    public void Dispose() => _game.Dispose();

    public void Do(string line) => Try(() => Do(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)));

    /// <summary>Somebody else has let time go by.</summary>
    public void Follow(double seconds) => Try(() => Live(seconds));

    /// <summary>Tells what went wrong, and goes on.</summary>
    public static void Try(Action deed)
    {
        try
        {
            deed();
        }
        catch (Exception error) when (error is InvalidOperationException or FormatException or ArgumentException or IOException)
        {
            Console.WriteLine(error.Message);
        }
    }

    static Headless Enter(string player, Func<double, DateTimeOffset> pass)
    {
        var width = Screen.Width;
        var height = Screen.Height;
        User.Reset();
        new FakeSignIn(player) { LastProvider = "guest" }.Introduce();
        var game = new Headless("Login", now: pass(0));
        Screen.Resize(width, height);
        game.EnterCity();
        game.Run(Patience); // only then everything has its place and can be seen
        return game;
    }

    void Do(string[] deed)
    {
        Act(deed);
        Pass(Patience);
    }

    void Act(string[] deed)
    {
        switch (deed)
        {
            case ["click", var x, var y]:
                Move(x, y);
                Click();
                break;
            case ["press", .. var words]:
                Move(Find(string.Join(' ', words)));
                Click();
                break;
            case ["drag", var x, var y, var toX, var toY]:
                Move(x, y);
                Input.Press(Input.MousePosition);
                Pass(0.1);
                Move(toX, toY);
                Input.Release(Input.MousePosition);
                break;
            case ["point", var x, var y]:
                Move(x, y);
                break;
            case ["wheel", var steps]:
                Input.Wheel(float.Parse(steps, CultureInfo.InvariantCulture), Input.MousePosition);
                break;
            case ["key", var key]:
                Input.PressKey(Enum.Parse<Key>(key, ignoreCase: true));
                break;
            case ["type", .. var words]:
                Input.Type(string.Join(' ', words));
                break;
            case ["wait", var seconds]:
                Pass(double.Parse(seconds, CultureInfo.InvariantCulture));
                break;
            case ["sleep", var hours]:
                Sleep(TimeSpan.FromHours(double.Parse(hours, CultureInfo.InvariantCulture)));
                break;
            case ["restart"]:
                _game.Dispose();
                _game = Enter(player, pass);
                break;
            case ["shot", var file]:
                Shoot(file);
                break;
            case ["film", var file, var pictures, var every, .. var filmed]:
                Develop().Dispose(); // a film waits for nothing
                if (filmed.Length > 0)
                    Act(filmed);
                Film(file, int.Parse(pictures, CultureInfo.InvariantCulture), double.Parse(every, CultureInfo.InvariantCulture));
                break;
            case ["settle"]:
                _game.Settle();
                break;
            case ["read"]:
                Read();
                break;
            default:
                Console.WriteLine("click X Y, press WORDS, drag X Y X Y, point X Y, wheel STEPS, key NAME, type TEXT, wait SECONDS, sleep HOURS, restart, settle, shot FILE, film FILE PICTURES SECONDS [DEED], read; for another player, Livia: click X Y");
                break;
        }
    }

    void Click()
    {
        Input.Press(Input.MousePosition);
        Pass(0.1);
        Input.Release(Input.MousePosition);
    }

    void Move(string x, string y) => Move(new(float.Parse(x, CultureInfo.InvariantCulture), Screen.Height - float.Parse(y, CultureInfo.InvariantCulture)));

    /// <summary>The pointer needs a moment for its way, as a hand does.</summary>
    void Move(Vector2 to)
    {
        const int Steps = 12;
        var from = Input.MousePosition;
        for (var step = 1; step <= Steps; step++)
        {
            Input.Move(Vector2.Lerp(from, to, step / (float)Steps));
            Pass(Reach / Steps);
        }
    }

    void Pass(double seconds)
    {
        for (var left = seconds; left > 0; left -= Moment)
        {
            pass(Math.Min(left, Moment));
            Live(Math.Min(left, Moment));
        }
    }

    void Sleep(TimeSpan time)
    {
        for (var left = time.TotalSeconds; left > 0; left -= LongestNap)
        {
            pass(Math.Min(left, LongestNap));
            Live(Math.Min(left, LongestNap));
            Pass(Patience);
        }
    }

    /// <summary>
    /// The game runs for a moment, and sleeps through what is longer. Time stands while pictures are read, else a battle would be
    /// over before its field is seen.
    /// </summary>
    void Live(double seconds)
    {
        if (seconds > Moment)
            _game.Stall(seconds);
        else
            _game.Run(seconds);
        for (Snapshot.Prepare(); Snapshot.IsIncomplete; Snapshot.Prepare())
            Thread.Sleep(1);
    }

    void Shoot(string file)
    {
        using var picture = Develop();
        Snapshot.Save(picture, file);
    }

    /// <summary>The pictures of earlier places make room only for what is drawn.</summary>
    SKBitmap Develop()
    {
        while (true)
        {
            var picture = Snapshot.Take();
            if (!Snapshot.IsIncomplete)
                return picture;
            picture.Dispose();
            Pass(0.1);
        }
    }

    /// <summary>Numbered pictures that follow each other, so many seconds apart.</summary>
    void Film(string file, int pictures, double every)
    {
        for (var number = 1; number <= pictures; number++)
        {
            using (var picture = Snapshot.Take())
                Snapshot.Save(picture, $"{Path.ChangeExtension(file, null)}-{number:00}{Path.GetExtension(file)}");
            Pass(every);
        }
    }

    static void Read()
    {
        foreach (var (at, words, _) in Words())
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{at.X:0} {Screen.Height - at.Y:0}  {words}"));
    }

    /// <summary>The place of the foremost label that says this, or of one that also says more.</summary>
    static Vector2 Find(string words) =>
        Words().Where(label => label.Words.Contains(words, StringComparison.OrdinalIgnoreCase)).OrderBy(label => label.Words.Length)
            .ThenBy(label => label.Depth).Select(label => (Vector2?)label.At).FirstOrDefault()
        ?? throw new ArgumentException($"Nothing says \"{words}\".");

    /// <summary>All words on the screen, with their places.</summary>
    static IEnumerable<(Vector2 At, string Words, float Depth)> Words() =>
        from label in Scene.Roots.SelectMany(root => root.GetAllBelow<Label>())
        where label.Text.Length > 0
        let at = Camera.Main!.ToScreen(label.Object.WorldPosition)
        where at.X >= 0 && at.Y >= 0 && at.X < Screen.Width && at.Y < Screen.Height
        select (at, label.Text.ReplaceLineEndings(" "), label.Object.WorldPosition.Z);
}
