/*
 * Shows templates on the stage under a clock that it moves by hand, and saves what is seen as a
 * single picture, as sheets of many templates or as sheets of successive moments. Everything goes
 * through Show, which sets the clock back, runs frames until the wanted moment and waits for
 * pictures still on their way. Live moves the clock and the loop by the same step, so a result
 * depends on the frames run and not on the speed of the machine. Follow repeats Take whenever
 * something has changed.
 */
using System.Numerics;
using SkiaSharp;
using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <summary>Takes pictures of templates.</summary>
static class Photographer
{
    /// <summary>
    /// Both fill a grid of Sheet without gaps: 20 names give 5 columns and 4 rows, 12 moments give
    /// 4 columns and 3 rows.
    /// </summary>
    const int MostOnSheet = 20, MomentsOnSheet = 12;
    const float FrameTime = 1 / 60f;

    /// <summary>All pictures are taken on one day, so that those of two evenings can be compared.</summary>
    static readonly DateTimeOffset Day = new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Has to stand below Day, since static fields get their values in the order of the text.
    /// </summary>
    static readonly ManualTime Time = new(Day);

    /// <summary>
    /// Runs before the first use of this class, so a run that takes no pictures here keeps its own
    /// clock.
    /// </summary>
    static Photographer() => Clock.Source = Time;

    /// <summary>Takes the picture anew after every change.</summary>
    public static void Follow(string[] names, Arguments arguments)
    {
        // Starts as true so that the first picture needs no change.
        var isOld = true;
        using var changes = new Changes(arguments.Language, () => isOld = true);
        for (; !App.IsQuitting; Loop.Advance(FrameTime))
        {
            Thread.Sleep(10);
            if (!isOld)
                continue;
            // Cleared before the picture is taken: a change that comes meanwhile sets it again and
            // leads to another picture.
            isOld = false;
            Take(names, arguments);
            Log.Info($"{arguments.Output} at {DateTime.Now:T}");
        }
    }

    /// <summary>A picture of one template, or sheets of many.</summary>
    public static void Take(string[] names, Arguments arguments)
    {
        var output = arguments.Output!;
        if (names.Length == 1)
        {
            Show(names[0], arguments);
            Snapshot.Save(output);
            return;
        }
        // 45 names make sheets of 20, 20 and 5; "out.png" then becomes "out-1.png" to "out-3.png".
        var pages = names.Chunk(MostOnSheet).ToArray();
        for (var page = 0; page < pages.Length; page++)
            TakeSheet(pages[page], NameOf(page, pages.Length, output), arguments);
    }

    /// <summary>Several sheets are numbered.</summary>
    static string NameOf(int page, int pages, string output) =>
        pages == 1 ? output : $"{Path.ChangeExtension(output, null)}-{page + 1}{Path.GetExtension(output)}";

    static void TakeSheet(string[] names, string output, Arguments arguments)
    {
        var sheet = new Sheet(names);
        sheet.Begin();
        for (var i = 0; i < names.Length; i++)
        {
            Show(names[i], arguments);
            using var picture = Snapshot.Take();
            // The area is measured while the template still stands on the stage, before the next
            // Show. With nothing shown it is empty, and Add leaves the cell with its caption
            // alone.
            sheet.Add(i, picture, Stage.Shown is { } shown ? Around(shown) : default);
        }
        sheet.Save(output);
    }

    /// <summary>Sheets of moments that follow each other: what moves is judged by them.</summary>
    public static void Film(string name, Arguments arguments)
    {
        var pages = Enumerable.Range(0, arguments.Moments).Chunk(MomentsOnSheet).ToArray();
        List<SKBitmap> pictures = [];
        Show(name, arguments);
        for (var i = 0; i < arguments.Moments; i++)
        {
            pictures.Add(Snapshot.Take());
            // At least one frame passes between two moments: 0.1 s are 6 frames, while 0.004 s
            // would round to none.
            for (var frame = Math.Max(1, (int)MathF.Round(arguments.Between / FrameTime)); frame > 0; frame--)
                Live(FrameTime);
            for (Snapshot.Prepare(); Snapshot.IsIncomplete; Snapshot.Prepare())
                Thread.Sleep(1);
        }
        // The part is given from the top of the screen, but Sheet.Add counts from the bottom. On a
        // screen 1080 high, a part at 100 with height 200 gets Y = 780. Without a width the whole
        // screen is taken.
        var part = arguments.Part is { Width: > 0 } some ? some with { Y = Screen.Height - some.Y - some.Height } : new Rect(0, 0, Screen.Width, Screen.Height);
        foreach (var (page, numbers) in pages.Index())
        {
            var sheet = new Sheet([.. numbers.Select(number => $"{number * arguments.Between:0.0#} s")]);
            // Begin clears the stage for its captions, so the sheets can only start once the last
            // moment has been taken.
            sheet.Begin();
            foreach (var (place, number) in numbers.Index())
            {
                using var picture = pictures[number];
                sheet.Add(place, picture, part);
            }
            sheet.Save(NameOf(page, pages.Length, arguments.Output!));
        }
    }

    static void Live(float seconds)
    {
        Time.Advance(TimeSpan.FromSeconds(seconds));
        Loop.Advance(seconds);
    }

    /// <summary>Shows a template, lets time pass and every picture arrive.</summary>
    static void Show(string name, Arguments arguments)
    {
        var isFaulty = false;
        Log.Written += TellPlace;
        Time.SetUtc(Day.AddHours(arguments.Hour));
        Clock.Ahead = default;
        Stage.Show(name);
        Live(0);
        Live(FrameTime);
        Snapshot.Prepare();
        // One frame has already passed, so the count starts there; 0.5 s need about 29 more.
        // Frames go on while a sample is awaited, but do not count.
        for (var time = FrameTime; time < arguments.After; time += IsAwaited() ? 0 : FrameTime)
            Live(FrameTime);
        Snapshot.Prepare();
        // The clock stands during this wait, so slow pictures do not shift the moment that is
        // shown.
        for (; Snapshot.IsIncomplete; Snapshot.Prepare())
            Thread.Sleep(1);
        Log.Written -= TellPlace;

        void TellPlace(LogLevel level, string line)
        {
            // The name is told at the first error only, however many follow from the same
            // template.
            if (level == LogLevel.Error && !isFaulty)
                Console.Error.WriteLine($"       in {name}");
            isFaulty |= level == LogLevel.Error;
        }
    }

    /// <summary>Whether a sample still prepares the moment that is worth a picture; the seconds count from there.</summary>
    static bool IsAwaited()
    {
        foreach (var sample in Stage.Root.GetAllBelow<ISample>())
            if (!sample.IsReady)
                return true;
        return false;
    }

    /// <summary>The part of the picture that a template takes up, in pixels.</summary>
    static Rect Around(SceneObject shown)
    {
        if (WidgetArea.Around(shown, Stage.Root) is not { } area || Camera.Main is not { } camera)
            return new Rect(0, 0, Screen.Width, Screen.Height); // figures and landscapes are no widgets
        // Cut to the screen, with Y from the bottom. What lies wholly outside gets a negative
        // size: from 1700 to 1900 on a screen 1600 wide gives a width of -100, which Sheet.Add
        // skips.
        var low = Vector2.Max(default, camera.ToScreen(Stage.Root.ToWorld(new Vector3(area.X, area.Y, 0))));
        var high = Vector2.Min(new Vector2(Screen.Width, Screen.Height),
            camera.ToScreen(Stage.Root.ToWorld(new Vector3(area.X + area.Width, area.Y + area.Height, 0))));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
