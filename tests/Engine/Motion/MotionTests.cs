/*
 * Checks what moves things over time: animators with their events and triggers, tweens, curves,
 * particle bursts and jointed figures. Most tests start a game at a chosen frame rate, build a
 * small scene below its root, run for a while and compare places or events. Fight supplies an
 * animator with a plan shared by several tests, and its Fighter records the events and can answer
 * them. Long frames may hold several events, yet the results must be the same as with short ones.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests.Motion;

public sealed class MotionTests : IDisposable
{
    Headless _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Replaces the game made by the field, so it must be called before objects are put below
    /// _game.Root.
    /// </summary>
    void Start(int framesPerSecond)
    {
        _game.Dispose();
        _game = new Headless(framesPerSecond: framesPerSecond);
    }

    /// <summary>Writes down the events of a clip, with the trigger that each of them sets.</summary>
    public class Fighter : Component
    {
        public List<string> Events { get; } = [];
        /// <summary>
        /// Keyed by the text that Note writes, these let a test act in the middle of an event, for
        /// example by hiding or destroying the object.
        /// </summary>
        public Dictionary<string, Action> Answers { get; } = [];

        /// <summary>
        /// The plan names these methods in its Method attributes, so a new name here must be
        /// changed there too.
        /// </summary>
        public void OnAttackEvent() => Note("attack");
        public void OnEndEvent() => Note("end");
        public void OnHitEvent(string text) => Note("hit " + text);
        public void OnTickEvent() => Note("tick");

        void Note(string what)
        {
            // The event is written down before its answer runs, so it is on record even if the
            // answer destroys the object.
            Events.Add(what);
            if (Answers.TryGetValue(what, out var answer))
                answer();
        }
    }

    /// <summary>
    /// Attack goes on to Idle by itself, while Hit has no Next and stays. HIT leads only out of
    /// Idle, but ATTACK names no From. Glow has a layer of its own and runs beside the others. The
    /// event with Method None leaves no trace in the record.
    /// </summary>
    const string Plan = """
        <Animator Start="Idle">
          <State Name="Idle" Loop="true"><Event At="0.1" Method="OnTickEvent"/><Event At="0.4" Method="None"/></State>
          <State Name="Attack" Next="Idle">
            <Track Path="Arm" Field="localRotation"><Key At="0" Value="0" Curve="Linear"/><Key At="0.5" Value="90" Curve="Linear"/></Track>
            <Event At="0.3" Method="OnAttackEvent"/><Event At="0.5" Method="OnEndEvent"/>
          </State>
          <State Name="Hit"><Event At="0" Method="OnHitEvent" Text="hard"/><Event At="0.2" Method="OnEndEvent"/></State>
          <State Name="Glow" Layer="1"><Track Field="Fighter.Enabled"><Key At="0" Value="true"/></Track></State>
          <Transition Trigger="ATTACK" To="Attack"/>
          <Transition Trigger="HIT" To="Hit" From="Idle"/>
        </Animator>
        """;

    (Animator Animator, Fighter Fighter) Fight()
    {
        var problems = new List<TemplateProblem>();
        var plan = new AnimationReader("Fight.anim", _ => null, problems.Add).ReadPlan(Plan);
        // A mistake in the plan shows up here instead of as a missing event later on.
        Assert.Empty(problems);
        var fighter = new SceneObject("fighter", _game.Root).Add<Fighter>();
        new SceneObject("Arm", fighter.Object).SetActive(true);
        var animator = fighter.Object.Add<Animator>();
        animator.Plan = plan;
        return (animator, fighter);
    }

    [Theory, InlineData(4), InlineData(15), InlineData(60), InlineData(240)]
    public void Events_come_once_and_in_order_at_any_frame_rate(int framesPerSecond)
    {
        Start(framesPerSecond);
        var (animator, fighter) = Fight();
        // HIT is set at 0.3, during Attack, where it has no way out. It waits until Attack has
        // ended at 0.5 and Idle begins, and is used before Idle reaches its tick at 0.1. At 4
        // frames per second, attack and end both fall into the second frame and must keep their
        // order.
        fighter.Answers["attack"] = () => animator.SetTrigger("HIT");
        animator.SetTrigger("ATTACK");
        Assert.Empty(fighter.Events);
        _game.Run(1.5);
        Assert.Equal("attack, end, hit hard, end", string.Join(", ", fighter.Events));
        Assert.True(animator.IsInState("Hit") && animator.IsInState("Glow", 1));
    }

    [Fact]
    public void An_event_may_hide_its_own_object_and_the_next_activation_begins_anew()
    {
        Start(2);
        var (animator, fighter) = Fight();
        // A frame lasts half a second here, so ticks would go on for the whole run if hiding the
        // object did not stop the animator.
        fighter.Answers["tick"] = () => fighter.Object.SetActive(false);
        _game.Run(2);
        Assert.Equal(["tick"], fighter.Events);
        fighter.Answers["tick"] = fighter.Object.Destroy;
        animator.SetTrigger("ATTACK");
        // Takes the trigger back before it is used; otherwise Attack would start on activation and
        // the second tick would not come.
        animator.ResetTrigger("ATTACK");
        fighter.Object.SetActive(true);
        _game.Run(2);
        Assert.Equal(["tick", "tick"], fighter.Events);
        Assert.False(animator.IsAlive());
    }

    [Fact]
    public void Tracks_glide_between_their_keys()
    {
        Start(10);
        var (animator, fighter) = Fight();
        animator.Play("Attack");
        _game.Run(0.2);
        // 0.2 of the 0.5 seconds between the keys is 0.4 of the way from 0 to 90 degrees, which
        // gives 36.
        Assert.Equal(36, fighter.Object.Find("Arm")!.Angles.Z, 2);
    }

    [Fact]
    public void A_state_glides_over_from_the_one_before()
    {
        Start(10);
        var arm = new SceneObject("arm", _game.Root);
        var animator = arm.Add<Animator>();
        animator.Plan = new AnimationReader("Arm.anim", _ => null).ReadPlan("""
            <Animator>
              <State Name="Up" Length="1"><Track Field="localPosition"><Key At="0" Value="0 100"/></Track></State>
              <State Name="Down" Blend="0.4" Length="1"><Track Field="localPosition"><Key At="0" Value="0 0"/></Track></State>
              <Transition Trigger="DOWN" To="Down"/>
            </Animator>
            """);
        // Up needs a frame to lift the arm to 100 before there is something to glide down from.
        _game.RunFrame();
        animator.SetTrigger("DOWN");
        var heights = new List<float>();
        for (var i = 0; i < 6; i++)
        {
            _game.RunFrame();
            heights.Add(MathF.Round(arm.Position.Y));
        }
        // The blend of 0.4 seconds spans four frames, so the height loses a quarter of 100 in each
        // and then rests at 0.
        Assert.Equal([75, 50, 25, 0, 0, 0], heights);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_tween_reaches_its_end_and_says_so_once(int framesPerSecond)
    {
        Start(framesPerSecond);
        var moved = new SceneObject("moved", _game.Root);
        var ends = 0;
        TweenPosition.Begin(moved, 1, new Vector3(100, 0, 0));
        _game.Run(0.4);
        // The second tween takes over from where the first has brought the object, and only its
        // own end is counted.
        var again = TweenPosition.Begin(moved, 0.4f, new Vector3(200, 0, 0));
        again.Finished = () => ends++;
        // A tween goes on while its object is hidden: halfway through it must lie between the old
        // place and 200.
        moved.SetActive(false);
        _game.Run(0.2);
        Assert.InRange(moved.Position.X, 50, 190);
        _game.Run(1);
        Assert.Equal((200f, 1), (moved.Position.X, ends));
    }

    [Fact]
    public void A_tween_runs_back_and_forth_through_many_turns()
    {
        Start(10);
        var wheel = new SceneObject("wheel", _game.Root);
        var turn = TweenRotation.Begin(wheel, 1, new Vector3(0, 0, 720));
        turn.Curve = Curve.Linear;
        turn.Loop = TweenLoop.BackAndForth;
        turn.Loops = 2;
        _game.Run(0.6);
        // After 0.6 seconds the wheel has turned by 432 degrees, one full turn and 72. At 1.6 it
        // is on its way back with 0.4 of 720 left, which is 288, and after 2 seconds both loops
        // are over.
        Assert.Equal(72, wheel.Angles.Z, 1);
        _game.Run(1);
        Assert.Equal(288, wheel.Angles.Z, 1);
        _game.Run(1);
        Assert.Equal((0f, false), (MathF.Round(wheel.Angles.Z), turn.IsPlaying));
    }

    [Fact]
    public void A_cloud_rests_between_its_steps()
    {
        Start(10);
        var cloud = new SceneObject("cloud", _game.Root);
        var drift = TweenPosition.Begin(cloud, 10, new Vector3(100, 0, 0));
        drift.Curve = Curve.Linear;
        drift.Steps = 4;
        List<float> places = [];
        // The frame runs after the reading, so the 101 readings cover the time from 0 to 10
        // seconds, both ends included.
        for (var i = 0; i < 101; i++, _game.RunFrame())
            places.Add(cloud.Position.X);
        // Distinct keeps the order of first appearance, so this also shows that the cloud never
        // jumps ahead and comes back to a new place.
        Assert.Equal([0, 25, 50, 75, 100], places.Distinct());
    }

    [Fact]
    public void Clouds_that_set_out_at_different_moments_move_in_the_same_frames()
    {
        Start(60);
        List<SceneObject> clouds = [];
        for (var i = 0; i < 5; i++, _game.Run(0.03))
        {
            clouds.Add(new SceneObject("cloud", _game.Root));
            var drift = TweenPosition.Begin(clouds[i], 10, new Vector3(100, 0, 0));
            drift.Curve = Curve.Linear;
            // A hundred steps in 10 seconds make one step of 1 unit every 0.1 seconds.
            drift.Steps = 100;
        }
        _game.Run(0.1);
        var moves = 0;
        for (var i = 0; i < 120; i++)
        {
            var before = clouds.ConvertAll(cloud => cloud.Position.X);
            _game.RunFrame();
            var ways = clouds.Zip(before, (cloud, from) => MathF.Round(cloud.Position.X - from, 2)).Distinct();
            // Single fails as soon as two clouds move differently in a frame. What is left is the
            // shared way, 0 or 1, which adds up to about 20 in the 2 seconds of 120 frames.
            moves += (int)Assert.Single(ways);
        }
        Assert.InRange(moves, 19, 21);
    }

    /// <summary>
    /// A key is written as time, value, slope before and slope after. With slopes of 1 at both
    /// ends, halfway gives 0.125 - 0.125 = 0, and with -1 at the second key 0.125 + 0.125 = 0.25.
    /// Past the last key its value holds, so time 9 gives 1.
    /// </summary>
    [Theory]
    [InlineData("Linear", 0.25f, 0.25f)]
    [InlineData("EaseIn", 0.5f, 0.25f)]
    [InlineData("EaseInOut", 0.25f, 0.15625f)]
    [InlineData("0 1, 2 5 0 0, 4 1", 2, 5)]
    [InlineData("0 1, 2 5 0 0, 4 1", 9, 1)]
    [InlineData("0 0 0 1, 1 0 1 0", 0.5f, 0)]
    [InlineData("0 0 0 1, 1 0 -1 0", 0.5f, 0.25f)]
    public void Curves_are_cubic_between_their_keys(string curve, float time, float value) =>
        Assert.Equal(value, Curve.Parse(curve)!.At(time), 4);

    [Fact]
    public void A_burst_destroys_itself_when_its_last_particle_is_gone()
    {
        var burst = new SceneObject("burst", _game.Root).Add<ParticleBurst>();
        _game.Run(0.45);
        // All twelve particles are still there at 0.45 seconds; by 1.05 they are gone and the
        // burst with them.
        Assert.Equal(12, burst.Object.Children.Count(child => child.ActiveSelf));
        _game.Run(0.6);
        Assert.False(burst.IsAlive());
    }

    [Fact]
    public void A_figure_moves_its_joints_and_stays_down_when_it_dies()
    {
        Figure.Book = Json.Read<FigureBook>("""
            { "bodies": { "man": [ { "name": "hip", "x": 0, "y": -50 }, { "name": "arm", "parent": "hip", "x": 10, "y": -20, "turn": 30 }, { "name": "hand", "parent": "arm", "x": 12, "y": 0 } ] },
              "clips": {
                "IDLE": { "length": 1, "loop": true, "tracks": {}, "marks": [] }, "WALK": { "length": 1, "loop": true, "tracks": {}, "marks": [] },
                "STUN": { "length": 1, "loop": true, "tracks": {}, "marks": [] }, "CHEER": { "length": 1, "loop": true, "tracks": {}, "marks": [] }, "HIT": { "length": 0.5, "tracks": {}, "marks": [ { "at": 0.3, "name": "OnEndEvent" } ] },
                "SLASH": { "length": 1, "tracks": { "arm": [ { "at": 0 }, { "at": 0.5, "turn": 60 }, { "at": 1 } ] }, "marks": [ { "at": 0.5, "name": "OnAttackEvent" } ] },
                "DIE": { "length": 1, "tracks": { "hip": [ { "at": 0 }, { "at": 1, "y": 40 } ] }, "marks": [] } },
              "figures": { "Unit_001": { "body": "man", "scale": 0.5, "pace": 2, "attack": "SLASH", "parts": [ { "joint": "arm", "sprite": "arm" } ] } } }
            """);
        var fighter = new SceneObject("soldier", _game.Root).Add<Fighter>();
        // The object is hidden while the figure gets its Unit, so that the figure is set up on
        // activation with the Unit and the Book in place.
        fighter.Object.SetActive(false);
        var figure = fighter.Object.Add<Figure>();
        figure.Unit = "Unit_001";
        fighter.Object.SetActive(true);
        // The book is static and is cleared for other tests; the figure has to manage without it
        // from here on.
        Figure.Book = null;
        var animator = fighter.Object.Get<Animator>()!;
        // In the book y points down. The arm's turn of 30 puts the hand at x = 10 + 10.4 and y =
        // -70 + 6; halved by the scale and turned upward, that is (10, 32).
        Assert.Equal((10f, 32f), PlaceOf("hand", figure));

        animator.SetTrigger("ATTACK");
        _game.Run(1.05);
        Assert.Equal(["attack"], fighter.Events);
        // Pace 2 stretches the clip of one second to two, so this is about its middle. The arm
        // stands at 30 + 60 = 90 degrees and the hand straight below it: x = 10 / 2, y = (70 - 12)
        // / 2.
        Assert.Equal((5f, 29f), PlaceOf("hand", figure));
        animator.SetTrigger("DIE");
        _game.Run(0.1);
        // A hit must not raise the dead. The hip ends 40 lower, so the hand comes to (64 - 40) / 2
        // = 12 and stays there.
        animator.SetTrigger("HIT");
        _game.Run(5);
        Assert.True(animator.IsInState("Die"));
        Assert.Equal((10f, 12f), PlaceOf("hand", figure));
    }

    /// <summary>
    /// Gives the joint's place as seen from the figure's own object, rounded to whole units so that
    /// small remainders do not matter.
    /// </summary>
    static (float X, float Y) PlaceOf(string joint, Figure figure)
    {
        var place = figure.Object.ToLocal(figure.PlaceOf(joint));
        return (MathF.Round(place.X), MathF.Round(place.Y));
    }
}
