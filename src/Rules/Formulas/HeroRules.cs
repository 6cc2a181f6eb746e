namespace Tamberlow.Data;

public static class HeroRules
{
    /// <summary>These teach heroes to lead more soldiers.</summary>
    public const int SoldierResearch = 1, TroopResearch = 8;

    /// <summary>How many soldiers a hero can lead by himself.</summary>
    public static int GetMaxSoldiers(this VoGdHero hero, int level) => hero.SoldierCount + hero.SoldierAddCount * Math.Max(level - 1, 0);

    /// <summary>How many more research and the home city let every hero lead.</summary>
    public static int GetMoreSoldiers(this GameDataManager tables, int soldierResearch, int troopResearch, int ofCity) =>
        Math.Max(soldierResearch, 0) * tables.GetResearchData(SoldierResearch)!.SoldierCount
        + (Math.Max(troopResearch, 0) + ofCity) * tables.GetResearchData(TroopResearch)!.SoldierCount;
}
