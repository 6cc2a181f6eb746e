namespace Tamberlow.Data;

/// <summary>What happened while the player was away.</summary>
public sealed class SummaryPopupInfo
{
    public int winCount, loseCount, coinLost, foodLost, p2eLost;

    /// <summary>Who has conquered the city; empty for nobody.</summary>
    public string lordNameConquered = "";
    public int mineCoin, farmFood;

    /// <summary>Buildings that were finished, with their new levels.</summary>
    public int[] buildingIndexes = [], buildingLevels = [];

    /// <summary>Heroes that were trained, with their experience before and now.</summary>
    public double[] ownerHeroIDs = [];
    public int[] previousExp = [], currentExp = [];

    public bool IsEmpty => winCount + loseCount + mineCoin + farmFood + buildingIndexes.Length + ownerHeroIDs.Length == 0;
}
