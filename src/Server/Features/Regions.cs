namespace Tamberlow.Server;

/// <summary>The lands around each city of the world, and who lives there, page by page.</summary>
public sealed class Regions : Feature
{
    public override Commands Commands => new()
    {
        { "Area.LIST", "AREA_LIST", List },
        { "Area.INFO", "AREA_INFO", Introduce },
    };

    /// <summary>Those who live on a page, in the order of their places, and the last page.</summary>
    static NetObject List(Turn turn)
    {
        var (world, wish) = (turn.World, turn.Read<ListNeighbours>());
        if (Tables.GetCity(wish.City) is null || wish.Page < 1)
            throw new Refusal();
        var people = world.Players.Where(player => player.City == wish.City).ToList();
        return new NeighbourPage
        {
            Neighbours = [.. people.FindAll(player => player.Page == wish.Page).OrderBy(player => player.Place).Select(player => Show(world, player, turn.Player))],
            LastPage = people.Select(player => player.Page).DefaultIfEmpty(1).Max(),
        };
    }

    static NeighbourState Show(World world, Player player, Player viewer)
    {
        var guild = world.Guilds.Find(player.Guild);
        return new()
        {
            Id = player.Id, Name = player.Name, Level = player.Level, Nation = player.Country, Hostility = player.Country == viewer.Country ? 0 : player.GetHostility(viewer.Country),
            Message = player.Message, Peace = player.ProtectedFor(world), Page = player.Page, Place = player.Place,
            Mark = guild?.Mark ?? -1, MarkLevel = guild?.MarkLevel, Guild = guild?.Name,
        };
    }

    /// <summary>Who stands above and below a player, how long there is peace with him, when there is fame to be won from him again, and how an attack would go.</summary>
    static NetObject Introduce(Turn turn)
    {
        var (world, player) = (turn.World, turn.World.GetPlayer(turn.Double("A1")));
        var lord = world.Players.Find(player.Lord);
        var info = new NeighbourInfo
        {
            Ties = new() { Id = player.Id, Lord = lord?.Id ?? LiegeState.Nobody, LordName = lord?.Name ?? "", Vassals = [.. player.GetVassals(world).Select(vassal => vassal.Name)] },
            CanMakePeace = !player.Today.HadArmistice, FameReturns = turn.Player.FameRests.GetValueOrDefault(player.Id), Peace = player.ProtectedFor(world),
        };
        return player == turn.Player ? info : Scout(turn, Attacks.FindDefender(world, turn.Player, player), info);
    }

    /// <summary>Who stands at the gate, and how many of ten battles the player would win.</summary>
    static NeighbourInfo Scout(Turn turn, Player defender, NeighbourInfo info)
    {
        People.CatchUp(turn.World, defender);
        var defence = defender.GetDefence(turn.World);
        return info with { Defenders = defence.TotalHp, Odds = Fight.Scout(turn.Player.GetArmy(turn.World), defence) };
    }
}
