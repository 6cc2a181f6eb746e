using System.Collections.Concurrent;

namespace Tamberlow.Kit;

/// <summary>
/// Plays without any sense: taps whatever can be tapped, types, drags, goes back, sleeps. It stops at the first thing that
/// must never happen to a player, and tells what it did before. The same seed does nearly the same.
/// </summary>
public sealed class Robot(CityGame city, int seed) : IDisposable
{
    const int Told = 25, StepsUntilHome = 40, Patience = 15, LongestBattle = 120, LongestReturn = 60;

    static readonly string[] Words = ["7", "-1", "999999999999", "Marcia", "Salve!", "[b]%{0}", "ผู้ปกครองเมือง", new('w', 300)];

    readonly Random _dice = new(seed);
    readonly Reach _reach = new(new(seed));
    readonly List<string> _steps = [];
    readonly ConcurrentQueue<string> _faults = [];
    Headless _game = null!;
    string _missing = "";

    /// <summary>Its server dies now and then.</summary>
    public bool LosesServer { get; init; }

    static bool IsAtTitle => Scene.Name == "Login";

    static bool HasLeft => App.IsQuitting || IsAtTitle;

    static bool IsInBattle => Tables.IsInBattle();

    static bool IsHome => Tables.ScreenChange == (int)ScType.City && ShownPopups.IsEmpty;

    /// <summary>Plays until so many steps are done.</summary>
    public void Play(Headless game, int steps)
    {
        _game = game;
        Log.Written += Hear;
        try
        {
            for (var step = 1; step <= steps && !App.IsQuitting; step++)
            {
                if (IsAtTitle)
                    ComeBack();
                else if (step % StepsUntilHome == 0)
                    GoHome();
                else
                    Act();
                Settle();
            }
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"Robot {seed} stopped: {error.Message}\nIts last steps:\n{string.Join('\n', _steps.TakeLast(Told))}", error);
        }
    }

    public void Dispose() => Log.Written -= Hear;

    void Hear(LogLevel level, string line)
    {
        if (level == LogLevel.Error || line == $"SystemError = {Server.Refusal.General}")
            _faults.Enqueue(line);
        else if (line.StartsWith("RequestMessage", StringComparison.Ordinal) && !line.EndsWith(Beginning.Ping, StringComparison.Ordinal))
            _steps.Add($"  asks {line.Split(' ')[^1]}");
    }

    void Act()
    {
        switch (_dice.Next(100))
        {
            case < 6:
                Do("Escape", _game.Back);
                break;
            case < 8:
                Do("space bar", () => _game.PressKey(Key.Space)); // Enter would end the game where it asks for that
                break;
            case < 10 when !IsInBattle:
                Do("sleep", Sleep);
                break;
            case < 14 when LosesServer:
                LoseServer();
                break;
            case < 18 when _reach.Choose() is { } list:
                Do($"drag {list.Path}", () => _game.Drag(list, _dice.Next(-600, 600), _dice.Next(-400, 400)));
                break;
            default:
                TapAnything();
                break;
        }
    }

    void TapAnything()
    {
        if (_reach.Choose() is not { } target)
        {
            _game.Run(1);
            return;
        }
        _reach.Count(target);
        Do($"tap {target.Path}", () => _game.Tap(target));
        if (_dice.Next(8) == 0 && target.Get<BoxCollider>() is { } again && !target.IsDestroyed && target.ActiveInHierarchy && Reach.Has(again))
            Do("  and again, before any answer", () => _game.Tap(target));
        if (InputField.Focused is null)
            return;
        var word = Words[_dice.Next(Words.Length)];
        Do($"type {word}", () => _game.Type(word));
    }

    void Sleep()
    {
        var nap = TimeSpan.FromMinutes(_dice.Next(1, 10));
        city.Server.PassAsync(nap).Wait();
        _game.Stall(nap.TotalSeconds);
    }

    /// <summary>The server dies over what was just pressed, and comes back at once or on another day.</summary>
    void LoseServer()
    {
        TapAnything();
        for (var frames = _dice.Next(4); frames > 0; frames--)
            _game.RunFrame();
        Do("the server dies", city.KillServer);
        city.Server.Clock.Pass(TimeSpan.FromHours(Math.Max(0, _dice.Next(-60, 60))));
        city.ReviveServer();
        _game.Await(() => HasLeft, Patience);
    }

    void Do(string step, Action act)
    {
        _steps.Add(step);
        act();
    }

    /// <summary>Lets the server answer, and looks whether all is well.</summary>
    void Settle()
    {
        _game.Run(0.2);
        if (!HasLeft)
            city.AwaitAnswers();
        _game.Await(() => HasLeft || !_game.IsShown("VMLoading/Overlay"), Patience);
        if (_faults.TryDequeue(out var fault))
            throw new InvalidOperationException(fault);
        if (!HasLeft && !IsInBattle)
            CountPurse();
    }

    /// <summary>What is in the purse must be what the server has written down. News may be on its way, but not for two steps.</summary>
    void CountPurse()
    {
        var missing = city.ComparePurse();
        if (missing.Length > 0 && missing == _missing)
            throw new InvalidOperationException($"The game shows {missing}.");
        _missing = missing;
    }

    /// <summary>Leads somebody else home.</summary>
    public void GoHome(Headless game)
    {
        _game = game;
        if (IsAtTitle)
            ComeBack();
        GoHome();
    }

    /// <summary>Wherever a player is, Escape and patience lead back to the city.</summary>
    void GoHome()
    {
        _steps.Add("go home");
        for (var tries = 0; !IsHome && !HasLeft; tries++)
        {
            if (tries == Patience)
                throw new InvalidOperationException($"There is no way out of screen {(ScType)Tables.ScreenChange}, where {string.Join(", ", UIEventDispatcher.GetInstance().PopupList.Where(popup => popup.ActiveInHierarchy).Select(popup => popup.Name))} is open.");
            if (IsInBattle && !BattleResultPanel.IsOpen && ShownPopups.IsEmpty)
                _game.RunUntil(() => BattleResultPanel.IsOpen || !IsInBattle || !ShownPopups.IsEmpty, LongestBattle);
            else if (IsInBattle && ShownPopups.IsEmpty && _game.IsShown("btnExit"))
                _game.Tap("btnExit");
            else if (_game.IsShown("VMMsgPopup") && (_dice.Next(2) == 0 || tries > Patience / 2))
                _game.PressKey(Key.Enter); // "Leave?"
            else
                _game.Back();
            _game.Run(1); // a wheel that turns cannot be left
            Settle();
        }
    }

    /// <summary>Whoever has logged out, or chosen another language, stands at the title and plays on from there.</summary>
    void ComeBack()
    {
        _steps.Add("come back");
        _game.Await(() =>
        {
            if (!TryTap("Start") && !TryTap("Guest") && _game.IsShown("VMMsgPopup"))
                _game.PressKey(Key.Enter);
            return _game.IsShown("VMCity");
        }, LongestReturn);
        _game.DismissTheGuide();
    }

    bool TryTap(string name)
    {
        if (!_game.IsShown(name) || _game.Find(name).Get<BoxCollider>() is not { } button || !Reach.Has(button))
            return false;
        _game.Tap(name);
        return true;
    }
}
