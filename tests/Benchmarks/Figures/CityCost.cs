using System.Numerics;
using Tamberlow.Engine;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>What a frame of a busy city costs: buildings and trees that stand, people who walk, displays that count.</summary>
sealed class CityCost : IFigure
{
    const int Buildings = 400, People = 80, Displays = 150, Timers = 12;

    readonly List<SceneObject> _people = [];
    readonly List<Label> _timers = [];
    int _frame;

    public void Measure()
    {
        var root = Stage.Open();
        var city = Assets.Load<Atlas>("atlas/City")!;
        var names = city.Names.Order(StringComparer.Ordinal).ToArray();
        for (var i = 0; i < Buildings + People; i++)
        {
            var place = new SceneObject("Thing", root) { Position = new Vector3(i * 37 % 2400 - 1200, i * 53 % 1200 - 600, 10) };
            place.Add<WorldSprite>().Picture = city.Find(names[i % names.Length]);
            if (i >= Buildings)
                _people.Add(place);
        }
        for (var i = 0; i < Displays; i++)
            AddDisplay(root, i);
        Stage.Settle();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Stage.Frame();
        Figure.Print("city_bytes_per_frame", (GC.GetAllocatedBytesForCurrentThread() - before) / 100.0);
        Figure.Print("city_draw_calls", GameWindow.DrawCalls);
        Figure.PrintMilliseconds("city_update_ms", Update, 300);
    }

    void AddDisplay(SceneObject root, int number)
    {
        var at = new Vector3(number % 10 * 230 - 1050, number / 10 * 80 - 560, 0);
        var ground = new SceneObject("Ground", root) { Position = at, Scale = new Vector3(210, 64, 1) }.Add<Sprite>();
        (ground.Atlas, ground.SpriteName, ground.Kind) = (Assets.Load<Atlas>("atlas/UI/Atlas_Merged"), "Panel_hud", SpriteKind.Sliced);
        var label = new SceneObject("Time", root) { Position = at, Scale = new Vector3(30) }.Add<Label>();
        label.Text = $"{number:N0}";
        _timers.Add(label);
    }

    void Update()
    {
        _frame++;
        foreach (var person in _people)
            person.Position += new Vector3(_frame % 2 == 0 ? 1 : -1, 0, 0);
        if (_frame % 60 == 0)
            for (var i = 0; i < Timers; i++)
                _timers[i].Text = $"{_frame + i:N0}";
        Loop.Advance(1 / 60.0);
        Snapshot.Prepare();
    }
}
