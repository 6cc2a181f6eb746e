namespace Tamberlow.Server;

/// <summary>The lands around each city of the world, and who lives there, page by page.</summary>
public sealed class Regions : Feature
{
    public override Commands Commands => new()
    {
        { "Area.LIST", "AREA_LIST", List },
        { "Area.INFO", "AREA_INFO", Introduce },
    };

    /// <summary>Whoever has a map open sees what others do there meanwhile.</summary>
    public override void Second(World world)
    {
        foreach (var (id, map) in world.OpenMaps.ToList())
            if (world.Online.ContainsKey(id))
                map.Renew(world, world.GetPlayer(id));
            else
                world.OpenMaps.Remove(id);
    }

    /// <summary>Those who live on a page, in the order of their places, and the last page.</summary>
    static NetObject List(Turn turn)
    {
        var world = turn.World;
        var wish = turn.Read<ListNeighbours>();
        if (Tables.GetCity(wish.City) is null || wish.Page < 1)
            throw new Refusal();
        return new OpenMap("AREA_LIST", viewer => Look(world, viewer, LivingOn(world, wish)), viewer => new NeighbourPage
        {
            Neighbours = [.. LivingOn(world, wish).Select(player => Show(world, player, viewer))],
            LastPage = world.Players.Where(player => player.City == wish.City).Select(player => player.Page).DefaultIfEmpty(1).Max(),
        }).Open(world, turn.Player);
    }

    static List<Player> LivingOn(World world, ListNeighbours wish) =>
        [.. world.Players.Where(player => player.City == wish.City && player.Page == wish.Page).OrderBy(player => player.Place)];

    static int Look(World world, Player viewer, List<Player> people)
    {
        var look = new HashCode();
        foreach (var player in people)
            look.Add((player.Id, player.Place, player.Level, player.Country, player.Guild, player.Lord,
                Attacks.FindDefender(world, viewer, player).Id, player.GetHostility(viewer.Country), player.ProtectedFor(world) > 0));
        return look.ToHashCode();
    }

    static NeighbourState Show(World world, Player player, Player viewer)
    {
        var guild = world.Guilds.Find(player.Guild);
        return new()
        {
            Id = player.Id, Name = player.Name, Level = player.Level, Nation = player.Country,
            Hostility = player.Country == viewer.Country ? 0 : player.GetHostility(viewer.Country),
            Message = player.Message, Peace = player.ProtectedFor(world), Page = player.Page, Place = player.Place,
            Mark = guild?.Mark ?? -1, MarkLevel = guild?.MarkLevel, Guild = guild?.Name,
        };
    }

    /// <summary>
    /// Who stands above and below a player, how long there is peace with him, when there is fame to be won from him again, and
    /// how an attack and a conquest would go.
    /// </summary>
    static NetObject Introduce(Turn turn)
    {
        var world = turn.World;
        var player = turn.World.GetPlayer(turn.Double("A1"));
        var lord = world.Players.Find(player.Lord);
        People.CatchUp(world, player);
        var info = new NeighbourInfo
        {
            Ties = new()
            {
                Id = player.Id, Lord = lord?.Id ?? LiegeState.Nobody, LordName = lord?.Name ?? "",
                Vassals = [.. player.GetVassals(world).Select(vassal => vassal.Name)],
            },
            CanMakePeace = !player.Today.HadArmistice, FameReturns = turn.Player.FameRests.GetValueOrDefault(player.Id),
            Peace = player.ProtectedFor(world), Caravan = Trade.FindShare(world, turn.Player, player),
            Tribute = Conquests.GetTribute(world, player), Conquests = Conquests.GetLeft(turn.Player),
        };
        if (player == turn.Player)
            return info;
        var keeper = Conquests.FindDefender(world, turn.Player, player);
        var defender = Attacks.AreCompatriots(player, turn.Player) // who can only be conquered
            ? keeper
            : Attacks.FindDefender(world, turn.Player, player);
        var army = turn.Player.GetArmy(world);
        var defence = Muster(world, defender);
        info = info with { Defenders = defence.TotalHp, Odds = Scouts.GetOdds(army, defence) };
        if (keeper == defender || player.City != turn.Player.City)
            return info;
        var keepers = Muster(world, keeper);
        return info with { ConquestOdds = Scouts.Imagine(() => Scouts.GetOdds(army, keepers)) };
    }

    /// <summary>Those who stand at the gate.</summary>
    static BattleUserData Muster(World world, Player defender)
    {
        People.CatchUp(world, defender);
        return defender.GetDefence(world);
    }
}
