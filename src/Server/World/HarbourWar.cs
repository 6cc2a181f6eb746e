namespace Tamberlow.Server;

/// <summary>Two sides that gather to fight for a harbour. It lives in memory: whoever loses the line has left.</summary>
/// <param name="start">when they fight, in server time</param>
public sealed class HarbourWar(Harbour harbour, double attackers, double defenders, long start)
{
    /// <summary>So many fight on a side at least, if both guilds have them; players are always let in up to the board's size.</summary>
    const int Usual = 5;

    public const int MostFighters = 20;

    /// <summary>The row of the harbour that it is about.</summary>
    public int Harbour { get; } = (int)harbour.Id;

    public long Start => start;
    public HarbourSide Attackers { get; } = new(attackers, harbour.Strengthened.GetValueOrDefault(attackers));
    public HarbourSide Defenders { get; } = new(defenders, harbour.Strengthened.GetValueOrDefault(defenders));
    public HarbourSide[] Sides => [Attackers, Defenders];

    /// <summary>Players whose games show the way to the harbour.</summary>
    public HashSet<double> Called { get; } = [];

    public bool IsBetween(double attackers, double defenders) => Attackers.Guild == attackers && Defenders.Guild == defenders;

    public HarbourSide? SideOf(Player player) => player.Guild > 0 ? Array.Find(Sides, side => side.Guild == player.Guild) : null;

    public bool Has(Player player) => SideOf(player)?.Find(player) is not null;

    /// <summary>The players among the fighters.</summary>
    public IEnumerable<Player> Players(World world) =>
        Sides.SelectMany(side => side.Fighters).Select(fighter => world.GetPlayer(fighter.Id)).Where(player => !player.IsComputer);

    /// <summary>
    /// The next whom the computer plays on this side: both guilds send equally many, of a strength like that of the players who
    /// have come.
    /// </summary>
    public Player? FindComrade(World world, HarbourSide side)
    {
        var least = Sides.Where(one => one.Guild > 0).Min(one => MembersOf(world, one.Guild).Count);
        if (side.Guild <= 0 || side.Fighters.Count >= Math.Max(Math.Min(Usual, least), Sides.Max(one => one.Fighters.Count)))
            return null;
        var players = Players(world).ToArray();
        var level = players.Length > 0 ? players.Average(player => player.Level) : int.MaxValue;
        return MembersOf(world, side.Guild).Where(member => member.IsComputer && side.Find(member) is null && member.GetArmy(world).TotalHp > 0)
            .MinBy(member => Math.Abs(member.Level - level));
    }

    static List<Player> MembersOf(World world, double guild) => world.Guilds.Find(guild)?.Members(world) ?? [];
}

/// <summary>A guild in a harbour war, or the harbour's garrison.</summary>
/// <param name="bought">attack and defence, if it has bought any before</param>
public sealed class HarbourSide(double guild, int[]? bought)
{
    /// <summary>Stands for a guild where the harbour's own people defend it.</summary>
    public const int Garrison = -1;

    public double Guild => guild;

    /// <summary>In the order in which they came, which is that of their fights.</summary>
    public List<HarbourFighter> Fighters { get; } = [];

    /// <summary>What the side has bought, in percent; it stays when the buyer goes.</summary>
    public int Attack { get; set; } = bought?[0] ?? 0;
    public int Defence { get; set; } = bought?[1] ?? 0;

    public int Percents => Attack + Defence;

    /// <summary>How much more of attack and defence can be bought.</summary>
    public int[] RoomIn(VoGdHarbor harbour) => [harbour.MaxAttackBuff - Attack, harbour.MaxDefenceBuff - Defence];

    public HarbourFighter? Find(Player player) => Fighters.Find(fighter => fighter.Id == player.Id);

    public ArmyState[] Describe() => [.. Fighters.Select(fighter => ArmyState.Of(fighter.Army))];

    /// <summary>All fight with what the side has bought.</summary>
    public List<BoardTroop> Muster(bool isEnemy) => Fighters.ConvertAll(fighter =>
    {
        fighter.Army.AtkBuff = Attack;
        fighter.Army.DefBuff = Defence;
        return BoardTroop.Of(Tables, fighter.Army, isEnemy);
    });
}

/// <summary>A member who has come, with the army that he had then: all games were told of this one.</summary>
/// <param name="Heroes">his line-up</param>
public sealed record HarbourFighter(double Id, BattleUserData Army, double[] Heroes)
{
    /// <summary>Whoever has gone, or has other heroes now, does not fight.</summary>
    public bool IsReady(World world, double guild) =>
        world.Players.Find(Id) is { } player && player.Guild == guild
        && (player.IsComputer || (world.Online.ContainsKey(Id) && player.LineUp.Heroes.SequenceEqual(Heroes)));
}
