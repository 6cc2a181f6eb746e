/*
 * Moves a city on request and lets the player buy off the rest that follows. Move checks the
 * destination, the rest, the nation and the level before it changes anything, then sets NextMove
 * and calls Settle. Nations calls Settle directly, so its move sets no rest.
 */
namespace Tamberlow.Server;

/// <summary>A player's city moves to the lands of another. The oxen need a rest afterwards.</summary>
public sealed class Moves : Feature
{
    const long Minute = 60_000;

    public override Commands Commands => new()
    {
        { "City.MIGRATION", "CITY_MIGRATION", Move },
        { "City.INIT", "CITY_INITMIGRATION", Rest },
    };

    static NetObject Move(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var city = Tables.GetCity(turn.Int("C1")) ?? throw new Refusal();
        if (city.idx == player.City)
            throw new Refusal();
        if (!world.IsOver(player.NextMove))
            throw new Refusal("ERROR_70702");
        if (!Tables.IsOpenTo(city, player.Country, world.Towns.Find(city.idx)!.Country))
            throw new Refusal("ERROR_70705");
        // A city hall under construction counts as one level more: at level 10 the check gets 10
        // and 11.
        var isBuilding = player.Countdowns.Exists(work => work.Type == WaittingTimeType.Build && work.Subject == (int)BuildingIdx.Cityhall);
        if (city.GetRefusal(player.Level, player.Level + (isBuilding ? 1 : 0)) is { } refusal)
            throw new Refusal(refusal);
        // Set before Settle, whose reply reads the remaining rest from NextMove. A MigrationTime
        // of 30 becomes 1,800,000 milliseconds.
        player.NextMove = world.Milliseconds + city.MigrationTime * Minute;
        return Settle(world, player, city.idx);
    }

    /// <summary>The player leaves farms, mines, lord and vassals behind, and the reply tells where the city is now.</summary>
    public static NetObject Settle(World world, Player player, int city)
    {
        Sites.LeaveAll(world, player);
        Vassals.LeaveAll(world, player);
        Towns.Settle(world, player, city);
        return new CityMoved
        {
            City = player.City, Page = player.Page, Place = player.Place, Rest = player.SecondsToMove(world), Coin = player[Coin], Food = player[Food],
            Nation = player.Country, Gold = player[Point],
        };
    }

    static NetObject Rest(Turn turn)
    {
        var player = turn.Player;
        // The price follows from the seconds still left, so it has to be taken before NextMove is
        // cleared.
        player.Pay(Point, Tables.GetPriceOfMove(turn.World.SecondsToPay(player.NextMove)));
        player.NextMove = 0;
        return new MoveRested { Gold = player[Point], Rest = 0 };
    }
}

public sealed partial class Player
{
    /// <summary>When the city can move again, in server time.</summary>
    public long NextMove { get; set; }

    public int SecondsToMove(World world) => world.SecondsUntil(NextMove);
}
