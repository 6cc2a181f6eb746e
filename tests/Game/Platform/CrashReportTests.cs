/*
 * Lets components fail in both phases of a frame and checks that FirebaseManager writes one report
 * to the crash file for each place that throws, however often it does.
 */
namespace Tamberlow.Game.Tests.Platform;

[Collection(RunningGame.Name)]
public sealed class CrashReportTests
{
    sealed class Broken : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("a broken frame");
        protected override void OnLateFrame() => throw new InvalidOperationException("a broken late frame");
    }

    [Fact]
    public void What_the_engine_catches_is_reported_once_for_each_place()
    {
        using var game = new Headless();
        // Reports of earlier tests would be counted too.
        DataFolder.Delete(FirebaseManager.CrashFile);
        FirebaseManager.Instance.Initialize(null, null);
        game.Root.Add<Broken>();
        new SceneObject("Another").Add<Broken>();
        // Two components over two frames throw each message four times, and the game must expect
        // them before the frames run.
        for (var times = 0; times < 4; times++)
        {
            game.ExpectFault("a broken frame");
            game.ExpectFault("a broken late frame");
        }
        game.RunFrame();
        game.RunFrame();

        var reports = DataFolder.ReadText(FirebaseManager.CrashFile)!.Split("===")
            .Select(report => report.Split('\n', StringSplitOptions.TrimEntries)).ToList();
        // The second line of a report ends with the message; a piece without one is passed over.
        foreach (var fault in (string[])["a broken frame", "a broken late frame"])
            Assert.Single(reports, report => report.Length > 1 && report[1].EndsWith(fault, StringComparison.Ordinal));
    }
}
