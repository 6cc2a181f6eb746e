/*
 * Checks tasks, timers, fixed steps and the clocks by noting what happened in which frame. A
 * Worker on the root owns the tasks, and the steps gather in one list that is compared at the end.
 * At ten frames per second a frame lasts 0.1 seconds, which makes the expected frame numbers easy
 * to work out.
 */
namespace Tamberlow.Engine.Tests.Frame;

public sealed class TaskTests : IDisposable
{
    readonly Headless _game = new(framesPerSecond: 10);
    readonly List<string> _steps = [];
    readonly Worker _worker;

    public TaskTests() => _worker = _game.Root.Add<Worker>();

    public void Dispose() => _game.Dispose();

    sealed class Worker : Component
    {
        public Action? Fixed;
        protected internal override void OnFixedStep() => Fixed?.Invoke();
    }

    void Note(string what) => _steps.Add($"{what} {Clock.Frame - _first}");

    /// <summary>
    /// Initialisers run in the order of the text, so the frame is read after _game was made, and
    /// Note counts from there.
    /// </summary>
    readonly long _first = Clock.Frame;

    [Fact]
    public void A_task_goes_on_when_its_wait_is_over()
    {
        IEnumerator<IWait?> Inner()
        {
            Note("inner");
            yield return null;
            Note("inner");
        }
        IEnumerator<IWait?> Outer()
        {
            Note("start");
            yield return null;
            Note("next");
            // Asked for in frame 1, the wait ends 2.5 frames later, at 3.5, so the task goes on in
            // frame 4.
            yield return Wait.Seconds(0.25);
            Note("late");
            // The inner task starts at once, in frame 4, and the outer one goes on in frame 5, the
            // same frame in which the inner one ends.
            yield return _worker.StartTask(Inner());
            Note("after inner");
            yield return Wait.EndOfFrame;
            Note("end");
            // Asked for at the end of frame 5, this wait means the next end, in frame 6.
            yield return Wait.EndOfFrame;
            Note("next end");
        }
        var task = _worker.StartTask(Outer());
        _game.Run(2);
        Assert.Equal("start 0, next 1, late 4, inner 4, inner 5, after inner 5, end 5, next end 6", string.Join(", ", _steps));
        Assert.True(task.IsOver);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void Timers_end_once_and_in_order_at_any_frame_rate(int framesPerSecond)
    {
        using var game = new Headless(framesPerSecond: framesPerSecond);
        var worker = game.Root.Add<Worker>();
        IEnumerator<IWait?> Ring(double seconds)
        {
            yield return Wait.Seconds(seconds);
            _steps.Add($"{seconds}");
        }
        // The timers start out of order and must ring by their length. The one of 1.2 seconds is
        // still waiting when the game stops at 1.
        foreach (var seconds in new[] { 0.5, 0.1, 1.2, 0.3 })
            worker.StartTask(Ring(seconds));
        game.Run(1);
        Assert.Equal(["0.1", "0.3", "0.5"], _steps);
        Assert.Equal(1, Clock.Now, 3);
    }

    [Fact]
    public void Tasks_go_on_while_hidden_and_end_with_their_owner()
    {
        IEnumerator<IWait?> Count()
        {
            for (; ; )
            {
                Note("tick");
                yield return null;
            }
        }
        _worker.StartTask(Count());
        _game.Root.SetActive(false);
        _game.Run(0.2);
        // Two ticks came while the root was hidden; destroying it ends the task before a third.
        _game.Root.Destroy();
        _game.Run(0.3);
        Assert.Equal("tick 0, tick 1, tick 2", string.Join(", ", _steps));
    }

    [Fact]
    public void An_error_ends_its_task_alone_and_can_be_seen()
    {
        static IEnumerator<IWait?> Fail()
        {
            yield return Wait.Until(() => throw new InvalidOperationException("lost"));
        }
        _game.ExpectFault("lost");
        var failing = _worker.StartTask(Fail());
        // This call outlives the failure of the other task on the same worker: after 0.2 seconds
        // it destroys the worker.
        var later = _worker.CallLater("Destroy", 0.2f);
        _game.Run(0.3);
        Assert.Equal("lost", failing.Error!.Message);
        Assert.True(later.IsOver && !_worker.IsAlive());
    }

    [Fact]
    public void Missed_fixed_steps_are_made_up_at_their_own_time()
    {
        var times = new List<double>();
        _game.RunFrame();
        var start = Clock.Now;
        _worker.Fixed = () => times.Add(Math.Round(Clock.Now - start, 3));
        // A stall of 0.1 seconds holds five fixed steps of 0.02. Within a step the clock shows
        // that step's time, but afterwards Delta is the whole 0.1.
        _game.Stall(0.1);
        Assert.Equal([0.02, 0.04, 0.06, 0.08, 0.1], times);
        Assert.Equal(0.1f, Clock.Delta);
    }

    [Fact]
    public void A_standstill_pauses_the_game_clock_and_not_the_real_one()
    {
        var told = new List<bool>();
        void Tell(bool paused) => told.Add(paused);
        App.Paused += Tell;
        var now = Clock.Now;
        var real = Clock.RealNow;
        // An hour is not made up like a short stall: the game is told of a pause and its end, and
        // only the real clock moves on.
        _game.Stall(3600);
        // The event is static, so the listener has to go, or it would be called in later tests as
        // well.
        App.Paused -= Tell;
        Assert.Equal([true, false], told);
        Assert.Equal(now, Clock.Now);
        Assert.Equal(3600, Clock.RealNow - real, 3);
    }
}
