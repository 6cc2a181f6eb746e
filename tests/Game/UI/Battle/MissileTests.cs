/*
 * Launches projectiles without a whole battle and checks their path, timing, size and order.
 * Launch builds a shooter with a hand, lets the test prepare the missile, and only then
 * initializes it, after which the tests run the game and read its position or times. The last test
 * goes through NPCProjectileManager instead, with templates of its own.
 */
using System.Numerics;

namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class MissileTests : IDisposable
{
    readonly Headless _game = GameContent.Start();

    public void Dispose() => _game.Dispose();

    /// <param name="turn">degrees that the hand points upwards</param>
    T Launch<T>(Vector3 way, float turn, Action<T>? prepare = null) where T : BaseBattleProjectile, new()
    {
        // A shooter who aims to the left is mirrored, and the hand below him inherits that.
        var shooter = new SceneObject("Shooter") { Scale = new(way.X < 0 ? -1 : 1, 1, 1) };
        var hand = new SceneObject("Hand", shooter) { Angles = new(0, 0, turn) };
        var missile = new SceneObject("Missile").Add<T>();
        // The preparation has to come before InitializePos, so that changed times and the parent
        // are in place when the flight is set up.
        prepare?.Invoke(missile);
        missile.InitializePos(hand, way, alongYAxis: false);
        return missile;
    }

    [Theory]
    [InlineData(600, 0, 30)] // far away
    [InlineData(200, 400, 30)] // high up
    [InlineData(600, -100, 90)] // thrown straight up
    public void An_arrow_rises_over_its_goal_and_comes_down_on_it(float x, float y, float turn)
    {
        var arrow = Launch<ArcProjectile>(new(x, y, 0), turn);
        var highest = 0f;
        var last = Vector3.Zero;
        _game.RunUntil(() =>
        {
            // The position is read only while the arrow exists, so last keeps the final place
            // before it was destroyed.
            if (!arrow.IsDestroyed)
            {
                highest = Math.Max(highest, arrow.Object.Position.Y);
                last = arrow.Object.Position;
            }
            return arrow.IsDestroyed;
        }, 2);
        // The peak must lie the arrow's minimumFallY above the goal, with 5 units of tolerance for
        // what falls between two frames.
        Assert.True(highest >= y + arrow.minimumFallY - 5, $"{highest}");
        // The bounds are 5 percent around x, 570 to 630 for 600. They hold for positive x only, as
        // a negative one would swap them.
        Assert.InRange(last.X, x * 0.95f, x * 1.05f);
        Assert.InRange(last.Y, y - 30, y + 30);
    }

    [Theory]
    [InlineData(600)]
    [InlineData(-600)]
    public void An_arrow_flies_with_its_point_ahead_from_either_side(float x)
    {
        var arrow = Launch<ArcProjectile>(new(x, 0, 0), 34, arrow => arrow.time = 0.4f);
        _game.Run(0.35);
        var point = arrow.Object.DirectionToWorld(Vector3.UnitX);
        // Near the end of the flight the point must look towards the goal and downwards, yet still
        // more sideways than down. The product with x makes one check serve both directions.
        Assert.True(point.X * x > 0 && point.Y < -0.2f && MathF.Abs(point.X) > MathF.Abs(point.Y), $"{point}");
    }

    [Fact]
    public void A_short_flight_falls_in_its_last_moment()
    {
        var arrow = Launch<ArcProjectile>(new(500, 0, 0), 30, arrow => arrow.time = 0.4f);
        _game.Run(0.05);
        // Of a flight of 0.4 the midpoint is expected at 0.1, a quarter of the way, while the
        // arrow's minimum times keep their defaults.
        Assert.Equal(0.1f, arrow.midPointTime, 3);
    }

    /// <summary>
    /// Gives a battle a quicker pace. OnCreated is emptied so that the setup of VBattleGroup does
    /// not run on a bare object.
    /// </summary>
    sealed class HurriedBattle : VBattleGroup
    {
        public HurriedBattle() => Pace = 2.6f;

        protected override void OnCreated() { }
    }

    [Fact]
    public void An_arrow_of_a_hurried_battle_rises_as_long_as_it_falls()
    {
        var shooter = new SceneObject("Troop", _game.Root).Add<VBattleNpc>();
        shooter.battleGroup = new SceneObject("Battle", _game.Root).Add<HurriedBattle>();
        var arrow = Launch<ArcProjectile>(new(500, 0, 0), 30, arrow =>
        {
            arrow.time = 0.36f;
            arrow.minimumAscendTime = 0.15f;
            arrow.minimumFallTime = 0.15f;
            // The shooter is the arrow's link to the battle group and so to its pace.
            arrow.SetParent(shooter);
        });
        _game.Run(0.05);
        // Half of 0.36 is 0.18, so both the rise and the fall get more than their minimum of 0.15.
        Assert.Equal(arrow.time / 2, arrow.midPointTime, 3);
    }

    [Fact]
    public void A_straight_missile_shrinks_with_the_distance()
    {
        var bolt = Launch<StraightProjectile>(new(300, 0, 10), 0);
        _game.Run(0.05);
        // The goal lies 10 deep on the Z axis, for which a scale of 0.9 is expected.
        Assert.Equal(0.9f, bolt.TargetScale, 3);
    }

    [Theory]
    [InlineData(ProjectileSetMode.Ordered, "1 2 3 1")]
    [InlineData(ProjectileSetMode.ChooseOnePerAttack, null)]
    public void Missiles_of_a_set_come_in_their_order_or_all_alike(ProjectileSetMode mode, string? expected)
    {
        // The time of each template equals its number, so the time of a fired missile tells which
        // one it was.
        for (var i = 1; i <= 3; i++)
            GameContent.AddTemplate($"Test/Missile{i}", $"""<Object Component="StraightProjectile" time="{i}" />""");
        var launcher = new SceneObject("Launcher", _game.Root).Add<NPCProjectileManager>();
        launcher.ProjectileStartPoint = launcher.Object;
        launcher.ProjectileSets =
            [new() { SetName = "Stones", mode = mode, Projectiles = [.. Enumerable.Range(1, 3).Select(i => TemplateLibrary.Main.Find($"Test/Missile{i}")!)] }];
        var troop = new SceneObject("Troop", _game.Root).Add<VBattleNpc>();
        var goal = new SceneObject("Goal", _game.Root) { };
        goal.SetActive(false);
        var aim = goal.Add<Figure>();

        // An unknown set yields null, and firing with null yields no missile instead of an
        // exception.
        Assert.Null(launcher.SetProjectile("Arrows"));
        Assert.Null(launcher.FireProjectile(troop, null, aim, false));
        var set = launcher.SetProjectile("Stones");
        var fired = string.Join(' ', Enumerable.Range(0, 4).Select(_ => launcher.FireProjectile(troop, set, aim, false)!.time));
        // One missile per attack may be any of the three, so the expected text repeats the first
        // one fired: 2 calls for "2 2 2 2". Taking a single character works because the times have
        // one digit.
        Assert.Equal(expected ?? string.Join(' ', Enumerable.Repeat(fired[0], 4)), fired);
    }
}
