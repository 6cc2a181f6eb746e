/*
 * Each call of UpdateTime takes a second off the heroes in training, adds experience locally once
 * a minute, and asks the server to check a hero when his time runs out or his experience no longer
 * fits his level. The level itself is not written here. The forecasts for minutes of training and
 * for boosts use the same rates.
 */
namespace Tamberlow.UI;

/// <summary>
/// Lets heroes in training gain experience between two answers of the server, which has the last word.
/// </summary>
public sealed class HeroExpTimerController : SceneSingleton<HeroExpTimerController>
{
    /// <summary>One second of training.</summary>
    public void UpdateTime()
    {
        var training = User.Hero.GetTrainHero();
        foreach (var hero in training.Where(hero => hero.RemainTime > 0))
        {
            hero.RemainTime--;
            if (hero.RemainTime == 0)
                Check(hero);
        }
        // Runs after the countdown, so 120 seconds pay at 61 and at 1: two full minutes, the last
        // just before the check at 0.
        foreach (var hero in training.Where(hero => hero.RemainTime % 60 == 1))
        {
            hero.Exp += GetPerMinuteExp(hero);
            LevelUpCheck(hero);
        }
    }

    public int GetPerMinuteExp(VoUdHero? obj) => obj is null ? 0 : GetPerMinuteExp(obj.ETrainingTypeID);

    public static int GetPerMinuteExp(int trainingType) =>
        Schools.PerMinute(trainingType, User.Building.GetBuildingLevel, User.Guild.GetHelp(Enums.GuildTech.Teachers));

    /// <summary>The experience of one boost.</summary>
    public int GetFastExp(VoUdHero? obj) => obj is null ? 0 : Schools.Lesson(User.Building.GetBuildingLevel);

    public int GetLevelTrainingEnd(VoUdHero obj, int minutes) => Tables.GetCurrentLevel(obj.Exp + minutes * GetPerMinuteExp(obj));

    public int GetLevelAddExp(VoUdHero obj, int count) => Tables.GetCurrentLevel(obj.Exp + count * GetFastExp(obj));

    public void LevelUpCheck(VoUdHero obj)
    {
        if (Tables.GetCurrentLevel(obj.Exp) != obj.Level)
            Check(obj);
    }

    static void Check(VoUdHero hero) => Server.SendHero.CsHeroCheck(hero.OwnerHeroID);
}
