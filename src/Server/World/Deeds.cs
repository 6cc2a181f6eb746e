namespace Tamberlow.Server;

/// <summary>What quests ask for, by the numbers of their groups.</summary>
public enum Deed
{
    BuildingLevel = 1, CityLevel = 2, StageBattlesWon = 3, TaxesCollected = 4, SoldiersRecruited = 5, HeroesRecruited = 6, HeroLevel = 7,
    ResearchLevels = 8, EquipmentWorn = 9, EquipmentEnhanced = 10, FoodTraded = 11, CaravansSent = 12, MerchantsSent = 13,
    FarmsAndMinesTaken = 14, PlayerTitle = 15, GuildJoined = 16, ArenaFights = 17, GemsSet = 18, HeroesAwakened = 19, StageCityTaken = 20,
    BanquetsGiven = 21, GiftsToTheCity = 22, RaidsWon = 23, BattlesAgainstPlayers = 24, BoxesOpened = 25,
    ErrandsRun = 26, ColoniesPlundered = 27, VassalsSworn = 28, HarbourWarsFought = 29, IslesTaken = 30, MinutesTrained = 31,
}

public sealed partial class Player
{
    /// <summary>How often the player has done what quests may ask for.</summary>
    public Dictionary<Deed, int> Deeds { get; set; } = [];

    /// <summary>The cities of the campaign that the player has taken.</summary>
    public HashSet<int> CitiesTaken { get; set; } = [];

    /// <summary>A city of the campaign has lost its lord.</summary>
    public void Took(int city)
    {
        if (CitiesTaken.Add(city))
            Did(Deed.StageCityTaken);
    }

    /// <summary>Counts a deed. The quests that ask for it notice by themselves.</summary>
    public void Did(Deed deed, int count = 1)
    {
        Deeds[deed] = Deeds.GetValueOrDefault(deed) + count;
        Today.Deeds[deed] = Today.Deeds.GetValueOrDefault(deed) + count;
    }
}

public sealed partial class Today
{
    public Dictionary<Deed, int> Deeds { get; set; } = [];
}
