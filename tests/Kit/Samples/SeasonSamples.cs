namespace Tamberlow.Kit;

/// <summary>The season's popup on a day of each season.</summary>
public sealed class SeasonSamples : Component
{
    public void Begin(int season)
    {
        User.Player.UpdateESeasonID(season);
        Object.SetActive(false);
        Object.SetActive(true);
    }
}
