using System.Globalization;
using System.Numerics;
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Kit;
using Tamberlow.Server;
using Tamberlow.Simulation;

namespace Tamberlow.Shot;

/// <summary>
/// Plays the whole game without a window, with a server of its own. Each line of the standard input is a deed, such as
/// "click 800 450"; places are pixels of the pictures that it takes. An hour of play passes in a moment.
/// </summary>
sealed class Hand
{
    const string Player = "Marcia";
    const int Riches = 1_000_000;
    const double Patience = 0.6, LongestNap = 500;

    /// <summary>What somebody keeps of himself when he goes on with another's month.</summary>
    static readonly string[] Own = ["Id", "Account", "Name", "City", "Page", "Place", "Guild", "Membership", "Application", "Lord", "Tribute", "Caravan", "Holdings", "Landing", "Camp"];

    readonly TestServer _server = new();
    readonly int _level;
    Headless _game;

    Hand(int level, int day)
    {
        _level = level;
        _server.InitializeAsync().Wait();
        BareGame.SignUpAsync(_server.Server.Addresses, Player).Result.DisposeAsync().AsTask().Wait();
        if (day > 1)
            Live(day);
        else if (!IsNewcomer)
            _server.ChangeAsync(Player, player => Gifts.Hand(_server.Server.World, player, given =>
            {
                given.Country = 1;
                given.OpenAllDoors(_server.Server.World, level, Riches);
            })).Wait();
        _game = Enter();
    }

    /// <summary>The days before have gone as they do for somebody who plays every evening.</summary>
    void Live(int day)
    {
        using Simulation.Simulation month = new(Habit.All[1], Neighbours);
        var evening = month.Play(day - 1).ToList()[^1];
        Console.WriteLine($"Day {day} dawns: level {evening.Level}, {evening.Cities} cities.");
        _server.PassAsync(TimeSpan.FromMilliseconds(month.World.Milliseconds - _server.Server.World.Milliseconds)).Wait();
        _server.ChangeAsync(Player, player => Gifts.Hand(_server.Server.World, player, given =>
        {
            foreach (var kept in typeof(Player).GetProperties().Where(kept => kept.CanWrite && kept.GetIndexParameters().Length == 0 && !Own.Contains(kept.Name)))
                kept.SetValue(given, kept.GetValue(month.Steward.Player));
        })).Wait();
        _server.PassAsync(TimeSpan.FromHours(NightHours)).Wait();
    }

    const int Neighbours = 16, NightHours = 12;

    /// <summary>The smallest city is that of a new player, with nothing but the guide.</summary>
    bool IsNewcomer => _level == 1;

    public static void Play(Arguments arguments)
    {
        GameConfig.GetInstance().LType = (int)Content.Languages[arguments.Language];
        var hand = new Hand(arguments.Level, arguments.Day);
        while (Console.ReadLine() is { } line)
            try
            {
                hand.Do(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            }
            catch (Exception error) when (error is InvalidOperationException or FormatException or ArgumentException or IOException)
            {
                Console.WriteLine(error.Message);
            }
        hand._game.Dispose();
        hand._server.DisposeAsync().Wait();
    }

    Headless Enter()
    {
        var (width, height) = (Screen.Width, Screen.Height);
        _server.Announce();
        UserDataManager.GetInstance().Reset();
        new FakeSignIn(Player) { LastProvider = "guest" }.Introduce();
        var game = new Headless("Login", now: _server.Clock.GetUtcNow());
        Screen.Resize(width, height);
        game.Await(() => game.IsShown("StartPanel"));
        game.Tap("Start");
        game.Await(() => game.IsShown("VMCity"));
        if (!IsNewcomer)
            game.DismissTheGuide();
        return game;
    }

    void Do(string[] deed)
    {
        switch (deed)
        {
            case ["click", var x, var y]:
                Move(x, y);
                Input.Press(Input.MousePosition);
                Pass(0.1);
                Input.Release(Input.MousePosition);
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
                _game = Enter();
                break;
            case ["shot", var file]:
                Shoot(file);
                break;
            case ["settle"]:
                _game.Settle();
                break;
            case ["read"]:
                Read();
                break;
            default:
                Console.WriteLine("click X Y, drag X Y X Y, point X Y, wheel STEPS, key NAME, type TEXT, wait SECONDS, sleep HOURS, restart, settle, shot FILE, read");
                break;
        }
        Pass(Patience);
    }

    /// <summary>The pointer needs a moment for its way, as a hand does.</summary>
    void Move(string x, string y)
    {
        const int Steps = 12;
        var (from, to) = (Input.MousePosition, new Vector2(float.Parse(x, CultureInfo.InvariantCulture), Screen.Height - float.Parse(y, CultureInfo.InvariantCulture)));
        for (var step = 1; step <= Steps; step++)
        {
            Input.Move(Vector2.Lerp(from, to, step / (float)Steps));
            _game.RunFrame();
        }
    }

    /// <summary>The server has the same time, and a moment to answer.</summary>
    void Pass(double seconds)
    {
        const double Part = 0.1;
        for (var left = seconds; left > 0; left -= Part)
        {
            _server.Clock.Pass(TimeSpan.FromSeconds(Math.Min(left, Part)));
            _game.Run(Math.Min(left, Part));
            Thread.Sleep(4);
        }
    }

    void Sleep(TimeSpan time)
    {
        for (var left = time.TotalSeconds; left > 0; left -= LongestNap)
        {
            var nap = Math.Min(left, LongestNap);
            _server.PassAsync(TimeSpan.FromSeconds(nap)).Wait();
            _game.Stall(nap);
            Pass(Patience);
        }
    }

    /// <summary>The pictures of earlier places make room only for what is drawn.</summary>
    void Shoot(string file)
    {
        while (true)
        {
            using var picture = Snapshot.Take();
            if (!Snapshot.IsIncomplete)
            {
                Snapshot.Save(picture, file);
                return;
            }
            Pass(0.1);
        }
    }

    /// <summary>All words on the screen, with their places.</summary>
    static void Read()
    {
        foreach (var label in Scene.Roots.SelectMany(root => root.GetAllBelow<Label>()).Where(label => label.Text.Length > 0))
            if (Camera.Main!.ToScreen(label.Object.WorldPosition) is var at && at.X >= 0 && at.Y >= 0 && at.X < Screen.Width && at.Y < Screen.Height)
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{at.X:0} {Screen.Height - at.Y:0}  {label.Text.ReplaceLineEndings(" ")}"));
    }
}
