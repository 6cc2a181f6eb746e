namespace Tamberlow.Server;

/// <summary>
/// A new version of the game may have no place for something that players have. What is nearest takes its place, and they are
/// told when they come home.
/// </summary>
public sealed class Updates : Feature
{
    /// <summary>Goes through the world before anybody enters it.</summary>
    public static void Apply(World world)
    {
        foreach (var town in world.Towns.Where(town => Tables.GetCity((int)town.Id) is null).ToList())
            world.Remove(town);
        foreach (var guild in world.Guilds.ToList())
            GuildResearch.FollowPrices(world.Touch(guild));
        foreach (var player in world.Players.Where(player => player.Heroes.Exists(hero => Tables.GetCurrentLevel(hero.Exp) != hero.Level)).ToList())
            world.Touch(player).Heroes.ForEach(hero => hero.KeepLevel());
        foreach (var player in world.Players.Where(IsOutdated).ToList())
        {
            Log.Warning($"This version of the game does not know something that {player.Name} has. The nearest takes its place.");
            Renew(world, world.Touch(player));
        }
    }

    static bool IsOutdated(Player player) =>
        Tables.GetCity(player.City) is null || Tables.GetPlayerTitleData(player.Title) is null
        || player.Heroes.Exists(hero => Tables.GetHeroData(hero.Kind) is null);

    static void Renew(World world, Player player)
    {
        player.IsRenewed = !player.IsComputer;
        player.Title = Tables.GetPlayerTitleData().MinBy(title => Math.Abs(title.idx - player.Title))!.idx;
        foreach (var hero in player.Heroes.Where(hero => Tables.GetHeroData(hero.Kind) is null))
            hero.Kind = FindHeir(player, hero).idx;
        if (Tables.GetCity(player.City) is not null)
            return;
        player.Holdings.Clear(); // they lay around the old city
        Towns.Settle(world, player, Nations.FindHome(world, player)?.idx ?? Towns.First);
    }

    /// <summary>Another form of the same hero, or else somebody whom the player does not have yet, as far awakened and with the same soldiers.</summary>
    static VoGdHero FindHeir(Player player, Hero hero) => Tables.GetHeroData()
        .OrderBy(row => VoGdHero.WhoIs(row.idx) != VoGdHero.WhoIs(hero.Kind))
        .ThenBy(row => player.Heroes.Exists(other => VoGdHero.WhoIs(other.Kind) == VoGdHero.WhoIs(row.idx)))
        .ThenBy(row => Math.Abs(row.idx / 1000 - hero.Kind / 1000))
        .ThenBy(row => row.ESoldierID != hero.SoldierKind)
        .ThenBy(row => Math.Abs(row.idx - hero.Kind)).First();
}

public sealed partial class Player
{
    /// <summary>An update has replaced something, and the player has yet to hear of it.</summary>
    public bool IsRenewed { get; set; }
}
