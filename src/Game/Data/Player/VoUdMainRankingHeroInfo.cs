/*
 * Keeps what a ranking tells of one hero. The constructor turns the hero and soldier title ids
 * into table rows, and GetHeroInfo turns them back into ids.
 */
namespace Tamberlow.Data;

/// <summary>A hero of a ranked player.</summary>
public sealed class VoUdMainRankingHeroInfo(
    double ownerHeroId, int heroId, int heroLevel, int soldierTitleId,
    int leaderShip, int brave, int intellect, int soldierCount, int maxSoldierCount, int soldierId)
{
    public VoGdHero? EHero = Tables.GetHeroData(heroId);
    public int level = heroLevel;
    public VoGdSoldierTitle? ESoldierTitle = Tables.GetSolderTitleData(soldierTitleId);
    public int LeaderShip = leaderShip, Brave = brave, Intellect = intellect;
    public int SoldierCount = soldierCount, MaxSoldierCount = maxSoldierCount;
    public double ownerHeroID = ownerHeroId;
    public int ESoldierID = soldierId;

    /// <summary>
    /// Builds a new VoUdHero on each call. A missing row gives id 0, and the soldiers are capped at
    /// the maximum: 120 with a maximum of 100 become 100.
    /// </summary>
    public VoUdHero GetHeroInfo() => new()
    {
        OwnerHeroID = ownerHeroID,
        EHeroID = EHero?.idx ?? 0,
        Level = level,
        ESoldierTitleID = ESoldierTitle?.idx ?? 0,
        LeaderShip = LeaderShip,
        Brave = Brave,
        Intellect = Intellect,
        ESoldierID = ESoldierID,
        SoldierCount = Math.Min(SoldierCount, MaxSoldierCount),
        MaxSoldierCount = MaxSoldierCount,
    };
}
