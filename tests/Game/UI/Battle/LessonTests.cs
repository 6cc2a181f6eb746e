/*
 * Fights whole sample battles and checks the result sheet: which lesson a defeat offers, and
 * whether the last turn decided. Each test creates the effects pool, sets the fields of a
 * BattleSample, runs until it is ready and then looks for the BattleResultPanel below the root.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class LessonTests : IDisposable
{
    /// <summary>
    /// Whole battles are run here, and 12 frames a second need a fifth of the steps that the usual
    /// 60 would.
    /// </summary>
    readonly Headless _game = FieldContent.Start(framesPerSecond: 12);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Taken from the enum itself, so a new Lesson is tested without a change here; line up its
    /// remedy with the exceptions in the test below.
    /// </summary>
    public static TheoryData<Lesson> Lessons => [.. Enum.GetValues<Lesson>()];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void A_defeat_offers_what_would_have_helped(Lesson lesson)
    {
        Prefabs.Create("Battle/Effect/EffectsPool", null);
        var sample = new SceneObject("Sample", _game.Root).Add<BattleSample>();
        sample.Level = 12;
        sample.Skips = true;
        sample.Lesson = lesson;
        _game.RunUntil(() => sample.IsReady, 60);
        var sheet = _game.Root.GetBelow<BattleResultPanel>()!;
        Assert.Equal(lesson != Lesson.None, sheet._lesson.ActiveInHierarchy);
        // Luck, Party and Strength show a lesson without a button; None shows neither, and the
        // other lessons show both.
        Assert.Equal(lesson is not (Lesson.None or Lesson.Luck or Lesson.Party or Lesson.Strength), sheet._btnRemedy.Object.ActiveInHierarchy);
    }

    /// <summary>
    /// The last two rows differ only in their seed, which turns a defeat into a victory.
    /// </summary>
    [Theory]
    [InlineData(1706, 12, 0, false, false)]
    [InlineData(1706, 24, 0, true, false)]
    [InlineData(5006, 49, 3, false, true)]
    [InlineData(5006, 49, 15, true, true)]
    public void A_result_tells_that_the_last_turn_has_decided(int army, int level, int seed, bool isWon, bool isLast)
    {
        using var texts = new KeyTexts("UI_BATTLE_LAST_TURN");
        Prefabs.Create("Battle/Effect/EffectsPool", null);
        var sample = new SceneObject("Sample", _game.Root).Add<BattleSample>();
        sample.Army = army;
        sample.Level = level;
        sample.Seed = seed;
        sample.Skips = true;
        _game.RunUntil(() => sample.IsReady, 60);
        var sheet = _game.Root.GetBelow<BattleResultPanel>()!;
        Assert.Equal((isWon, isLast), (_game.IsShown("Victory"), sheet._lbLastTurn.Text.Length > 0));

        _game.Run(4);
        // Army 1706 at level 12 is a plain defeat, which gives (false, true): the player's troops
        // lie and an enemy stands.
        Assert.Equal((isWon || isLast, !isWon || isLast), (IsStanding("Player"), IsStanding("Enemy"))); // both, when nobody could fell the other

        // A side stands as long as one of its troops is not in the Die state; troops are told
        // apart by how their names begin.
        bool IsStanding(string side) => sheet.Object.GetAllBelow<VBattleNpc>().Exists(troop =>
            troop.Object.Name.StartsWith(side, StringComparison.Ordinal) && !troop.Object.GetBelow<Animator>()!.IsInState("Die"));
    }
}
