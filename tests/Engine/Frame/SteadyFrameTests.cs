/*
 * Measures that frames allocate no memory once the demo scene has settled. A tween, an animator
 * with two looping tracks and a task that wakes in each frame keep running meanwhile, so their
 * steady work is measured too.
 */
using Tamberlow.Engine.Tests.Controls;

namespace Tamberlow.Engine.Tests.Frame;

public class SteadyFrameTests
{
    /// <summary>A frame in which nothing new happens, while timers, animators and tweens run.</summary>
    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        using var game = new Headless();
        var library = new TemplateLibrary(_ => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Controls/Demo.xml")));
        var demo = library.Find("Demo")!.Instantiate(game.Root).Get<DemoScreen>()!;
        var tween = TweenPosition.Begin(game.Find("Plain"), 1, default);
        tween.Loops = 0;
        tween.Loop = TweenLoop.BackAndForth;
        var animator = game.Find("Row").Add<Animator>();
        animator.Plan = new AnimationReader("Row.anim", _ => null).ReadPlan("""
            <Animator><State Name="Turn" Loop="true">
              <Track Path="One" Field="localRotation"><Key At="0" Value="0"/><Key At="1" Value="360"/></Track>
              <Track Path="One" Field="Sprite.FillAmount"><Key At="0" Value="0"/><Key At="1" Value="1"/></Track>
            </State></Animator>
            """);
        demo.StartTask(Wake());
        game.MoveTo(game.Find("Other"));
        // Three seconds of play come first, so that what is allocated only once, at the start, is
        // not counted.
        game.Run(3);

        // Takes the least of five rounds of 100 frames: one round without allocation is enough,
        // while a cost in each frame would show in all five.
        Assert.Equal(0, Enumerable.Range(0, 5).Min(_ => Measure())); // a collection for other tests would count, too

        static long Measure()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 100; i++)
                Loop.Advance(1 / 60.0);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        static IEnumerator<IWait?> Wake()
        {
            for (; ; )
                yield return null;
        }
    }
}
