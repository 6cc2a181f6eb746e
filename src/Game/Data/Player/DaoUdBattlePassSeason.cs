namespace Tamberlow.Data;

public sealed class DaoUdBattlePassSeason
{
    public List<VoUdBattlePassSeason>? seasons;

    public void SetSeasonInfo(List<VoUdBattlePassSeason>? list) => seasons = list;

    /// <summary>The first season that is running now.</summary>
    public VoUdBattlePassSeason? GetCurrentSeason()
    {
        var now = Clock.UtcNow;
        return seasons?.Find(season =>
            GameTime.ConvertJavaMiliSecondToDateTimeUTC(season.startTime) <= now
            && GameTime.ConvertJavaMiliSecondToDateTimeUTC(season.endTime) > now);
    }
}
