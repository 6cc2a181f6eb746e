namespace Tamberlow.Data;

/// <summary>A mine of the wallet.</summary>
public sealed class VoUdNFTMine(int tier, int mineId)
{
    public int Tier = tier, MineID = mineId;
    /// <summary>
    /// Worked out once, at construction: tier 3 gives 300, and changing Tier later leaves it.
    /// </summary>
    public int RewardPerDay = tier * 100;
    public int SeasonID = 1;
    public string Name = $"Mine{mineId}";
    public bool Activated, Collectable;
}
