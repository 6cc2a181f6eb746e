/*
 * Starts an UpdateObject in three ways and checks that it ticks until its time is up, then reports
 * its end once and is destroyed.
 */
namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class UpdateObjectTests
{
    [Theory]
    [InlineData(1f, 2)]
    [InlineData(0f, 0)]
    public void It_ticks_for_its_time_and_goes(float time, int expected)
    {
        var ticks = 0;
        var ends = 0;
        foreach (var start in (Action<UpdateObject>[])
        [
            update => update.StartUpdate(time), update => update.StartLateUpdate(time), update => update.StartUpdateCoroutine(time),
        ])
        {
            ticks = 0;
            ends = 0;
            var update = new SceneObject("Ticking").Add<UpdateObject>();
            update.onTick += _ => ticks++;
            update.onFinishedUpdate += () => ends++;
            start(update);

            // Frames end at 0.4, 0.8 and 1.2, so a time of 1 gets two ticks and the third frame
            // ends it.
            for (var frame = 0; frame < 6; frame++)
                Loop.Advance(0.4);

            Assert.Equal((expected, 1, true), (ticks, ends, update.IsDestroyed));
            update.Object.DestroyNow();
        }
    }
}
