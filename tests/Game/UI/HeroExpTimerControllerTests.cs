/*
 * Trains one hero on small tables by calling UpdateTime once per second, and compares the
 * experience he has gained when the time is up.
 */
namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class HeroExpTimerControllerTests
{
    [Fact]
    public void A_hero_gains_experience_for_each_minute_of_its_training()
    {
        // Building 4 at level 2 fits DefaultExp 600 and building 24 at level 1 fits DefaultExp2
        // 120. Together that is 720, times 1.5 is 1080 an hour, or 18 a minute. The 9999 would
        // spoil the sum if the wrong row were read.
        var user = SmallGame.Start(
            ("ebuilding.csv", "idx,Name,ProductLevel,SpriteName,FeatureDesc,HelpKey\n4,A,1,,,\n24,B,1,,,"),
            ("etrainingtype.csv", "idx,Name,NeedPoint,IncreaseRate,EVIPID\n1,Hard,0,1.5,0"),
            SmallGame.Table("etrainingexp.csv",
                new VoGdTrainingExp { Level = 1, DefaultExp2 = 120 },
                new VoGdTrainingExp { Level = 2, DefaultExp = 600, DefaultExp2 = 9999 }));
        user.Building.SetBuildingLevel(4, 2);
        user.Building.SetBuildingLevel(24, 1);
        var hero = new VoUdHero { ETrainingTypeID = 1, RemainTime = 180, Level = 1 };
        user.Hero._listhero.Add(hero);

        // The training lasts 180 seconds, so the last 20 calls must neither add experience nor
        // push the time below 0.
        for (var second = 0; second < 200; second++)
            HeroExpTimerController.GetInstance().UpdateTime();

        Assert.Equal((0, 3 * 18), (hero.RemainTime, hero.Exp));
    }
}
