namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class LessonTests : IDisposable
{
    readonly Headless _game = FieldContent.Start(framesPerSecond: 12);

    public void Dispose() => _game.Dispose();

    public static TheoryData<Lesson> Lessons => [.. Enum.GetValues<Lesson>()];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void A_defeat_offers_what_would_have_helped(Lesson lesson)
    {
        Prefabs.Create("Battle/Effect/EffectsPool", null);
        var sample = new SceneObject("Sample", _game.Root).Add<BattleSample>();
        (sample.Level, sample.Skips, sample.Lesson) = (12, true, lesson);
        _game.RunUntil(() => sample.IsReady, 60);
        var sheet = _game.Root.GetBelow<BattleResultPanel>()!;
        Assert.Equal(lesson != Lesson.None, sheet._lesson.ActiveInHierarchy);
        Assert.Equal(lesson is not (Lesson.None or Lesson.Luck), sheet._btnRemedy.Object.ActiveInHierarchy);
    }
}
