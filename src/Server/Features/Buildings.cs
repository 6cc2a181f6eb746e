/*
 * Raises a player's buildings by one level at a time, as timed work. Upgrade checks the wish,
 * takes the coins and starts a Build countdown; Finish writes the new level when that countdown is
 * over. What ties the two together is the countdown itself: its subject is the building's number,
 * its value the level to reach.
 */
namespace Tamberlow.Server;

/// <summary>The city's buildings: a price, some time, and a level more. The city hall's level is the player's.</summary>
public sealed class Buildings : Feature
{
    public override Commands Commands => new()
    {
        { "Building.UPGRADE", "BUILDING_UPGRADE", Upgrade },
    };

    public override void Begin(World world, Player player)
    {
        player.BuildSlots = Tables.GetPlayerConfig()!.DevelopBuildingCount;
        player.TrainingSlots = Tables.GetPlayerConfig()!.DevelopTrainingCount;
        player.Raise(BuildingIdx.Cityhall, 1);
    }

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        NetObject buildings = new BuildingsToday { Begun = player.Today.Upgrades, Drafts = player.Today.Drafts, Wait = Soldiers.SecondsToDraft(world, player) };
        foreach (var building in Tables.GetAllBuildings())
            buildings.Add($"Building{building.Idx}", player.Buildings[building.Idx - 1]);
        snapshot.Add("OwnerBuilding", buildings);
    }

    public override void Finish(World world, Player player, Countdown countdown)
    {
        if (countdown.Type != WaittingTimeType.Build)
            return;
        player.Raise((BuildingIdx)countdown.Subject, countdown.Value);
        if (countdown.Subject == (int)BuildingIdx.Cityhall)
            Guilds.Present(world, player);
    }

    static NetObject Upgrade(Turn turn)
    {
        var player = turn.Player;
        var id = turn.Read<RaiseBuilding>().Building;
        var building = Tables.GetBuilding(id) ?? throw new Refusal();
        var level = player.LevelOf((BuildingIdx)id);
        if (building.ProductLevel > player.Level)
            throw new Refusal();
        // The level to reach is fixed when work starts, so a second work on the same building
        // would aim at the same level again.
        if (player.Countdowns.Exists(work => work.Type == WaittingTimeType.Build && work.Subject == id))
            throw new Refusal("ERROR_BUILDING_BUSY");
        // Other buildings may catch up with the player's level but not pass it: at player level 5
        // a building goes from 4 to 5, and is refused at 5.
        if (id != (int)BuildingIdx.Cityhall && level >= player.Level)
            throw new Refusal("ERROR_370004");
        if (level >= Tables.GetCity(player.City)!.LevelLimit)
            throw new Refusal("ERROR_370003");
        if (player.Countdowns.Count(work => work.Type == WaittingTimeType.Build) >= player.BuildSlots + player.Rights.BuildingProgressCount)
            throw new Refusal("UI_BUILDERS_BUSY");

        player.Pay(Coin, Tables.GetBuildingPrice(id, level));
        var seconds = Tables.GetBuildingSeconds(id, level, player.Today.Upgrades);
        var work = player.Start(turn.World, WaittingTimeType.Build, seconds, id, level + 1);
        // Work that takes no time is ended before the answer is built, so the level read below is
        // already the new one. It does not count among today's upgrades, which GetBuildingSeconds
        // takes into account.
        if (seconds == 0)
            Timers.End(turn.World, player, work);
        else
            player.Today.Upgrades++;
        return new BuildingRaised
        {
            Building = id, Level = player.LevelOf((BuildingIdx)id), Coin = player[Coin], BegunToday = player.Today.Upgrades, Gold = player[Point],
            Work = seconds > 0 ? work.ToWire(turn.World) : null,
        };
    }
}
