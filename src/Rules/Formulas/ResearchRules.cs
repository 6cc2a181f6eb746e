namespace Tamberlow.Data;

/// <summary>What the next level of a research needs.</summary>
public static class ResearchRules
{
    /// <summary>Each further research of the day takes a little longer.</summary>
    public static int GetResearchSeconds(this GameDataManager tables, int research, int level, int doneToday)
    {
        var longer = tables.GetWorldConfig().ResearchUpgradeCountIncreaseWaittingTimeRate * doneToday + 1;
        return (int)MathF.Round(longer * tables.GetResearchDevTime(level, research) * 60);
    }

    /// <summary>The laboratory that is missing, or else that the next level asks for.</summary>
    public static int GetLaboratory(this VoGdResearch research, int level, int laboratory) =>
        laboratory < research.BuildingLevel ? research.BuildingLevel : (Math.Max(level, 0) + 1) * research.BuildingLevelPN;
}
