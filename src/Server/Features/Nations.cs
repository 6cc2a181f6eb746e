namespace Tamberlow.Server;

/// <summary>The choice of a nation: once, as soon as guilds are open. The player's city moves to the nation's land.</summary>
public sealed class Nations : Feature
{
    public const int Count = 3;

    const int Random = 99;

    public override Commands Commands => new() { { "City.SELECT_COUNTRYTYPEID", "CITY_MIGRATION", Choose } };

    static NetObject Choose(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var nation = turn.Int("C1");
        if (player.Country != 0)
            throw new Refusal("COUNTRYSELECT_CHOSEN");
        if (nation is not (>= 1 and <= Count or Random) || !Tables.IsFeatureUnlocked(FeatureLevelLimit.KORVANT, player.Level))
            throw new Refusal();
        if (nation == Random)
        {
            nation = world.Dice.Next(1, Count + 1);
            player.Earn(Point, Tables.GetWorldConfig().MigrationPoint);
        }
        player.Country = nation;
        return Moves.Settle(world, player, FindHome(world, player)?.idx ?? player.City);
    }

    /// <summary>The smallest of the nation's cities in which the player can go on growing.</summary>
    internal static VoGdCity? FindHome(World world, Player player) => Tables.GetCities().GetCities()
        .Where(city => city.idx > Towns.LastNeutral && world.Towns.Find(city.idx)?.Country == player.Country
            && city.LevelMinimum <= player.Level && player.Level < city.LevelLimit)
        .MinBy(city => city.LevelLimit);
}
