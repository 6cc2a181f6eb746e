namespace Tamberlow.Data;

/// <summary>What the three sword schools teach at their levels. The game reckons with it between two answers of the server.</summary>
public static class Schools
{
    /// <summary>Experience of a minute of training; 0 for an intensity that there is not. What the guild's teachers add is rounded up.</summary>
    /// <param name="guild">the share that the guild adds</param>
    public static int PerMinute(int trainingType, Func<BuildingIdx, int> levelOf, float guild = 0)
    {
        if (Tables.GetTrainingTypeData(Math.Max(trainingType, 1)) is not { } intensity)
            return 0;
        var exp = (int)(intensity.IncreaseRate * Sum(levelOf, row => row.DefaultExp, row => row.DefaultExp2, row => row.DefaultExp3) / 60);
        return exp + (int)MathF.Ceiling(exp * guild);
    }

    /// <summary>Experience of one lesson.</summary>
    public static int Lesson(Func<BuildingIdx, int> levelOf) => Sum(levelOf, row => row.AddExp, row => row.AddExp2, row => row.AddExp3);

    static int Sum(Func<BuildingIdx, int> levelOf, Func<VoGdTrainingExp, int> first, Func<VoGdTrainingExp, int> second, Func<VoGdTrainingExp, int> third)
    {
        return Of(BuildingIdx.TrainingSchool1, first) + Of(BuildingIdx.TrainingSchool2, second) + Of(BuildingIdx.TrainingSchool3, third);

        int Of(BuildingIdx school, Func<VoGdTrainingExp, int> exp) =>
            Tables.GetTrainingExp(levelOf(school)) is { } row ? exp(row) : 0;
    }
}
