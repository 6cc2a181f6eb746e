namespace Tamberlow.Data;

public static class HeroRules
{
    /// <summary>These teach heroes to lead more soldiers.</summary>
    public const int SoldierResearch = 1, TroopResearch = 8;

    /// <summary>How far behind its city hall those are who join a city.</summary>
    const int Behind = 2;

    /// <summary>A beaten lord follows those whom so many heroes follow already, so that nobody gathers an army without hiring.</summary>
    public const int Company = 4;

    /// <summary>The level at which heroes join a city of a level: a greater one draws those who have seen more of the world.</summary>
    public static int GetLevelOnJoining(int cityLevel) => Math.Max(cityLevel - Behind, 1);

    /// <summary>How many soldiers a hero can lead by himself.</summary>
    public static int GetMaxSoldiers(this VoGdHero hero, int level) => hero.SoldierCount + hero.SoldierAddCount * Math.Max(level - 1, 0);

    /// <summary>How many more research and the home city let every hero lead.</summary>
    public static int GetMoreSoldiers(this GameDataManager tables, int soldierResearch, int troopResearch, int ofCity) =>
        Math.Max(soldierResearch, 0) * tables.GetResearchData(SoldierResearch)!.SoldierCount
        + (Math.Max(troopResearch, 0) + ofCity) * tables.GetResearchData(TroopResearch)!.SoldierCount;
}
