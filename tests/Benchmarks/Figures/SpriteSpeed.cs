/*
 * Compares two ways of drawing the same swarm of moving sprites by their median time per frame.
 * Measure opens the yardstick and then the game's window, each followed by its own DrawingTurn,
 * and lets the two take turns within every frame, so that a slow spell of the machine strikes
 * both. Submit rebuilds the quads from the frame number alone and hands them to the canvas.
 */
using System.Diagnostics;
using System.Numerics;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>
/// Hands 10,000 small sprites, each elsewhere in every frame, to the canvas that draws all widgets, and in turn to the
/// sprite batch that C# games commonly use: the time until the driver has taken them.
/// </summary>
sealed class SpriteSpeed : IFigure
{
    const int Frames = 100, WarmUp = 40;

    readonly QuadList _quads = new();
    Canvas _canvas = null!;
    WhiteSquare _picture = null!;

    public void Measure()
    {
        var yardstick = SpriteBatchGame.Open();
        var theirTurn = new DrawingTurn();
        // Open returns null when it succeeds; anything else ends the measurement.
        if (GameWindow.Open("Tamberlow", hidden: true) is not null)
            throw new InvalidOperationException("This figure needs OpenGL 3.3.");
        var ourTurn = new DrawingTurn();
        _canvas = new Canvas();
        _picture = new WhiteSquare();
        var ours = new List<double>();
        var theirs = new List<double>();
        for (var frame = 0; frame < WarmUp + Frames; frame++)
        {
            theirs.Add(Milliseconds(theirTurn, yardstick.Submit, frame));
            ours.Add(Milliseconds(ourTurn, Submit, frame));
        }
        var theirMedian = Median(theirs);
        var ourMedian = Median(ours);
        // Above 1 the canvas is the quicker one: 6 ms against 3 ms gives 2.
        Figure.Print("sprites_vs_monogame", theirMedian / ourMedian);
        Figure.Print("monogame_sprites_ms", theirMedian);
        Figure.Print("sprites_ms", ourMedian);
    }

    /// <summary>
    /// Begin and End lie outside the timed span, so only the submission counts.
    /// </summary>
    static double Milliseconds(DrawingTurn turn, Action<int> submit, int frame)
    {
        turn.Begin();
        var start = Stopwatch.GetTimestamp();
        submit(frame);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        DrawingTurn.End();
        return time;
    }

    /// <summary>
    /// Drops the 40 frames of warm-up, sorts the other 100 and takes index 50, the upper of the two
    /// in the middle.
    /// </summary>
    static double Median(List<double> times) => times.Skip(WarmUp).Order().ElementAt(Frames / 2);

    void Submit(int frame)
    {
        var tone = new Tone(Color.White);
        var end = new Vector2(WhiteSquare.Side);
        _quads.Clear();
        for (var i = 0; i < Swarm.Count; i++)
        {
            var low = Swarm.Place(i, frame);
            var high = low + new Vector2(Swarm.Size);
            // The corners go round from low. The picture's vertical coordinate runs against the
            // place's: low.Y takes end.Y, and high.Y takes 0.
            _quads.Add(_picture, tone, new(low, new(0, end.Y)), new(new(high.X, low.Y), end), new(high, new(end.X, 0)), new(new(low.X, high.Y), Vector2.Zero));
        }
        _canvas.Begin();
        _canvas.Add(_quads, PanelView.Outermost);
        _canvas.End();
        _canvas.Draw(Swarm.Width, Swarm.Height);
    }
}
