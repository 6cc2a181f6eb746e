namespace Tamberlow.Server;

/// <summary>The lands around each city of the world, and who lives there, page by page.</summary>
public sealed class Regions : Feature
{
    const double Nobody = -1;

    public override Commands Commands => new()
    {
        { "Area.LIST", "AREA_LIST", List },
        { "Area.INFO", "AREA_INFO", Introduce },
    };

    /// <summary>Those who live on a page, in the order of their places, and the last page.</summary>
    static NetObject List(Turn turn)
    {
        var (world, city, page) = (turn.World, turn.Int("A1"), turn.Int("A2"));
        if (Tables.GetCity(city) is null || page < 1)
            throw new Refusal();
        var people = world.Players.Where(player => player.City == city).ToList();
        return new()
        {
            { "A1", new NetArray(people.FindAll(player => player.Page == page).OrderBy(player => player.Place).Select(player => Show(world, player, turn.Player))) },
            { "A2", people.Select(player => player.Page).DefaultIfEmpty(1).Max() },
        };
    }

    static NetObject Show(World world, Player player, Player viewer)
    {
        var guild = world.Guilds.Find(player.Guild);
        var shown = new NetObject
        {
            { "A1", player.Id }, { "A2", player.Name }, { "A3", player.Level }, { "A4", player.Country }, { "A5", guild?.Mark ?? -1 },
            { "A6", player.Country == viewer.Country ? 0 : player.GetHostility(viewer.Country) }, { "A7", player.Message }, { "A8", player.ProtectedFor(world) },
            { "A9", player.Page }, { "A10", player.Place },
        };
        if (guild is not null)
        {
            shown.Add("A11", guild.MarkLevel);
            shown.Add("A12", guild.Name);
        }
        return shown;
    }

    /// <summary>Who stands above and below a player, how long there is peace with him, when there is fame to be won from him again, and how an attack would go.</summary>
    static NetObject Introduce(Turn turn)
    {
        var (world, player) = (turn.World, turn.World.GetPlayer(turn.Double("A1")));
        var lord = world.Players.Find(player.Lord);
        var shown = new NetObject
        {
            { "A1", player.Id }, { "A2", lord?.Id ?? Nobody }, { "A3", lord?.Name ?? "" }, { "A4", player.GetVassals(world).Select(vassal => vassal.Name).ToArray() },
        };
        var reply = new NetObject { { "A1", shown }, { "A2", !player.Today.HadArmistice }, { "A3", turn.Player.FameRests.GetValueOrDefault(player.Id) }, { "A6", player.ProtectedFor(world) } };
        if (player != turn.Player)
            Scout(turn, Attacks.FindDefender(world, turn.Player, player), reply);
        return reply;
    }

    /// <summary>Who stands at the gate, and how many of ten battles the player would win.</summary>
    static void Scout(Turn turn, Player defender, NetObject reply)
    {
        People.CatchUp(turn.World, defender);
        var defence = defender.GetDefence(turn.World);
        reply.Add("A4", defence.TotalHp);
        reply.Add("A5", Fight.Scout(turn.Player.GetArmy(turn.World), defence));
    }
}
