namespace Tamberlow.UI;

/// <summary>
/// Lets heroes in training gain experience between two answers of the server, which has the last word.
/// </summary>
public sealed class HeroExpTimerController : SceneSingleton<HeroExpTimerController>
{
    static GameDataManager Tables => GameDataManager.GetInstance();

    /// <summary>One second of training.</summary>
    public void UpdateTime()
    {
        var training = UserDataManager.GetInstance().Hero.GetTrainHero();
        for (var i = training.Count - 1; i >= 0; i--)
            if (training[i].RemainTime > 0 && --training[i].RemainTime == 0)
                Check(training[i]);
        foreach (var hero in training.Where(hero => hero.RemainTime % 60 == 1))
        {
            hero.Exp += GetPerMinuteExp(hero);
            LevelUpCheck(hero);
        }
    }

    public int GetPerMinuteExp(VoUdHero? obj)
    {
        if (obj is null || Tables.GetTrainingTypeData(Math.Max(obj.ETrainingTypeID, 1)) is not { } intensity)
            return 0;
        var perHour = (School(BuildingIdx.TrainingSchool1)?.DefaultExp ?? 0)
            + (School(BuildingIdx.TrainingSchool2)?.DefaultExp2 ?? 0)
            + (School(BuildingIdx.TrainingSchool3)?.DefaultExp3 ?? 0);
        return (int)(intensity.IncreaseRate * perHour / 60);
    }

    /// <summary>The experience of one boost.</summary>
    public int GetFastExp(VoUdHero? obj) => obj is null ? 0 : (School(BuildingIdx.TrainingSchool1)?.AddExp ?? 0)
        + (School(BuildingIdx.TrainingSchool2)?.AddExp2 ?? 0) + (School(BuildingIdx.TrainingSchool3)?.AddExp3 ?? 0);

    public int GetLevelTrainingEnd(VoUdHero obj, int minutes) => Tables.GetCurrentLevel(obj.Exp + minutes * GetPerMinuteExp(obj));

    public int GetLevelAddExp(VoUdHero obj, int count) => Tables.GetCurrentLevel(obj.Exp + count * GetFastExp(obj));

    public void LevelUpCheck(VoUdHero obj)
    {
        if (Tables.GetCurrentLevel(obj.Exp) != obj.Level)
            Check(obj);
    }

    static VoGdTrainingExp? School(BuildingIdx school) => Tables.GetTrainingExp(UserDataManager.GetInstance().Building.GetBuildingLevel(school));

    static void Check(VoUdHero hero) => SMSendManager.GetInstance().RequestHeroStateCheck(hero.OwnerHeroID);
}
