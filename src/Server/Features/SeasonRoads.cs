namespace Tamberlow.Server;

/// <summary>
/// The stage maps of autumn and winter: open on the days of their season, for cities that are large enough. Their armies rest
/// more than once a day, and can be fought anew.
/// </summary>
public sealed class SeasonRoads : Feature
{
    /// <summary>How the game hears of a season's road.</summary>
    sealed record Road(SeasonIdx Season, string Event, string Map, int FirstCity, int LastCity)
    {
        public bool Has(int city) => city >= FirstCity && city <= LastCity;
    }

    static readonly Road[] Roads = [new(SeasonIdx.Winter, "WEVENT", "W1", 100, 103), new(SeasonIdx.Fall, "AEVENT", "A1", 200, 203)];

    public static bool IsClosed(Player player, int city) => Array.Find(Roads, road => road.Has(city)) is { } road && player.Today.Road != (int)road.Season;

    public static bool IsOnRoad(int city) => Array.Exists(Roads, road => road.Has(city));

    /// <summary>Whether a season's road is open (1), and which city comes next, as the login tells it.</summary>
    public static (int IsOpen, int City) Describe(World world, Player player, SeasonIdx season) =>
        OpenRoad(world, player) is { } road && road.Season == season ? (1, NextCity(player, road)) : (0, 0);

    /// <summary>Whatever was open closes in the morning, however long the server slept; then this season's road opens if it has one.</summary>
    public override void NewDay(World world, Player player)
    {
        if (player.IsComputer || !IsLargeEnough(player))
            return;
        foreach (var closed in Roads.Where(road => road != RoadOf(world.Season)))
            world.Tell(player, $"{closed.Event}_CLOSE");
        Notice(world, player);
    }

    /// <summary>The road of the day that goes on opens again, whichever was open by the clock that was wrong.</summary>
    public override void EarlierDay(World world, Player player)
    {
        player.Today.Road = 0;
        NewDay(world, player);
    }

    /// <summary>Opens a road and tells of it, once a day, or when the city has become large enough for it.</summary>
    public override void Notice(World world, Player player)
    {
        if (player.IsComputer || player.Today.Road > 0 || OpenRoad(world, player) is not { } road)
            return;
        world.Touch(player).Today.Road = (int)road.Season;
        world.Tell(player, $"{road.Event}_OPEN", new() { { road.Map, NextCity(player, road) } });
    }

    public override void HalfHours(World world, Player player, int count)
    {
        if (RoadOf(world.Season) is not { } road)
            return;
        var morning = GameDay.Hour;
        var hours = (world.Now - GameDay.Morning).Hour;
        var rests = Tables.GetSessionData(world.Season)!.ArmyResetHours.Count(hour => hour > morning && hour - morning <= hours);
        if (rests == player.Today.RestsOnRoad)
            return;
        var today = world.Touch(player).Today;
        today.RestsOnRoad = rests;
        foreach (var army in today.Attacks.Keys.Where(army => road.Has(Tables.GetBattleArmyData(army)?.EBattleCityID ?? 0)).ToList())
            today.Attacks.Remove(army);
    }

    static Road? OpenRoad(World world, Player player) => IsLargeEnough(player) ? RoadOf(world.Season) : null;

    static Road? RoadOf(int season) => Array.Find(Roads, road => (int)road.Season == season);

    static bool IsLargeEnough(Player player) => player.Level >= Tables.GetFeatureUnlockLevel("WINTEREVENT");

    /// <summary>The first city whose lord still stands; the last one when all have fallen.</summary>
    static int NextCity(Player player, Road road)
    {
        var city = road.FirstCity;
        while (city < road.LastCity && Tables.GetBattleCity(city + 1) is { } next && player.Beaten.Contains(next.EBattleArmyID))
            city++;
        return city;
    }
}

public sealed partial class Today
{
    /// <summary>The season whose road is open to the player.</summary>
    public int Road { get; set; }

    /// <summary>How often the armies of the season's road have rested since the morning.</summary>
    public int RestsOnRoad { get; set; }
}
