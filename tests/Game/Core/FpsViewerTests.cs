/*
 * Plays three seconds of 2, 4 and 1 frames and reads the file that FpsViewer has written once its
 * object is destroyed: a line for each second, then minimum, median and average.
 */
namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class FpsViewerTests
{
    [Fact]
    public void Frame_rates_are_kept_for_whoever_tunes_the_game()
    {
        var viewer = new SceneObject("Frame rate").Add<FpsViewer>();
        foreach (var rate in (int[])[2, 4, 1])
            for (var frame = 0; frame < rate; frame++)
                Loop.Advance(1.0 / rate);
        viewer.Object.DestroyNow();

        var file = Assert.Single(Directory.GetFiles(DataFolder.Path, "FPSSaved*.fps"));
        // Seven frames in three seconds average 2.33 per second, and 1000 divided by that gives
        // 428.57 ms.
        Assert.Equal(["2", "4", "1", "minimum:1fps, 1000ms", "median:2fps, 500ms", "average:2.3333333fps, 428.57144ms"], File.ReadAllLines(file));
        File.Delete(file);
    }
}
