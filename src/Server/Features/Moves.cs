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
        var (world, player, city) = (turn.World, turn.Player, Tables.GetCity(turn.Int("C1")) ?? throw new Refusal());
        if (city.idx == player.City)
            throw new Refusal();
        if (!world.IsOver(player.NextMove))
            throw new Refusal("ERROR_70702");
        if (Tables.GetCityType(city.ECityTypeID)!.IsFormer != 1 && world.Towns.Find(city.idx)!.Country is var nation && nation != 0 && nation != player.Country)
            throw new Refusal("ERROR_70705");
        Measure(player, city);
        player.NextMove = world.Milliseconds + city.MigrationTime * Minute;
        return Settle(world, player, city.idx);
    }

    /// <summary>Whether somebody of this size may live there, with the level that the city hall is about to have.</summary>
    static void Measure(Player player, VoGdCity city)
    {
        var isBuilding = player.Countdowns.Exists(work => work.Type == WaittingTimeType.Build && work.Subject == (int)BuildingIdx.Cityhall);
        if (player.Level > city.LevelLimit)
            throw new Refusal("ERROR_70706");
        if (player.Level < city.LevelMinimum)
            throw new Refusal("ERROR_70707");
        if (isBuilding && player.Level + 1 > city.LevelLimit)
            throw new Refusal("ERROR_70708");
    }

    /// <summary>The player leaves farms, mines, lord and vassals behind, and the reply tells where the city is now.</summary>
    public static NetObject Settle(World world, Player player, int city)
    {
        Sites.LeaveAll(world, player);
        Vassals.LeaveAll(world, player);
        Towns.Settle(world, player, city);
        return new()
        {
            { "C1", player.City }, { "C2", player.Page }, { "C3", player.Place }, { "C4", player.SecondsToMove(world) }, { "C5", player[Coin] }, { "C6", player[Food] },
            { "C7", player.Country }, { "C8", player[Point] },
        };
    }

    static NetObject Rest(Turn turn)
    {
        var player = turn.Player;
        player.Pay(Point, (int)MathF.Ceiling(Tables.GetWorldConfig().MigrationTimePoint * (player.SecondsToMove(turn.World) / 60f)));
        player.NextMove = 0;
        return new() { { "C1", player[Point] }, { "C2", 0.0 } };
    }
}

public sealed partial class Player
{
    /// <summary>When the city can move again, in server time.</summary>
    public long NextMove { get; set; }

    public int SecondsToMove(World world) => world.SecondsUntil(NextMove);
}
