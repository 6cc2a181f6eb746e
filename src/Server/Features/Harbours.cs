namespace Tamberlow.Server;

/// <summary>Who holds the harbours, what they pay, and which guilds have declared war for them.</summary>
public sealed class Harbours : Feature
{
    const int NoGuild = -1;

    public override Commands Commands => new()
    {
        { "Harbor.INFO", "HARBOR_INFO", Introduce },
        { "Harbor.CONQUEST", "HRBOR_CONQUEST", Declare },
        { "Harbor.TRANSPORT", "HARBOR_TRANSPORT", Collect },
    };

    public static void Found(World world)
    {
        foreach (var row in Tables.GetHarborList().Where(row => world.Harbours.Find(row.idx) is null))
            world.Add(new Harbour { Id = row.idx, Year = world.Year });
    }

    /// <summary>A guild is no more: what it held is free.</summary>
    public static void Forget(World world, Guild guild)
    {
        foreach (var harbour in world.Harbours.Where(harbour => harbour.Holder == guild.Id || harbour.Challengers.Contains(guild.Id)).ToList())
        {
            world.Touch(harbour).Challengers = harbour.Challengers.ConvertAll(challenger => challenger == guild.Id ? 0 : challenger);
            if (harbour.Holder == guild.Id)
                harbour.Holder = 0;
        }
    }

    /// <summary>A line in the list of the world's harbours.</summary>
    public static HarbourHolder ToWire(World world, Harbour harbour)
    {
        var guild = world.Guilds.Find(harbour.Holder);
        return new()
        {
            Harbour = (int)harbour.Id, Guild = guild?.Id ?? NoGuild, Name = guild?.Name ?? "", Nation = guild?.Country ?? 0, Mark = guild?.Mark ?? NoGuild,
            MarkLevel = guild?.MarkLevel ?? NoGuild,
        };
    }

    static Harbour Find(World world, int harbour) => world.Harbours.Find(harbour) ?? throw new Refusal();

    public static Harbour? HeldBy(World world, double guild) => guild > 0 ? world.Harbours.FirstOrDefault(harbour => harbour.Holder == guild) : null;

    /// <summary>
    /// A game knows of declarations only from harbours that it was told of. So it first hears of the one for which the player's
    /// guild has declared war, and then of the one that it asks for.
    /// </summary>
    static NetObject Introduce(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var harbour = Find(turn.World, turn.Int("H1"));
        harbour.Visitors.Add(player.Id);
        if (ClaimedBy(world, player.Guild) is not { } claimed || claimed == harbour)
            return Describe(world, player, harbour);
        turn.Tell("HARBOR_INFO", Describe(world, player, harbour));
        return Describe(world, player, claimed);
    }

    static HarbourInfo Describe(World world, Player player, Harbour harbour)
    {
        var holder = world.Guilds.Find(harbour.Holder);
        var shares = SharesOf(world, player);
        return new()
        {
            Shares = player.Today.HarbourShares < shares ? shares : 0, SharesTaken = player.Today.HarbourShares,
            Holder = holder?.Id ?? NoGuild, HolderName = holder?.Name ?? "", Mark = holder?.Mark, MarkLevel = holder?.MarkLevel,
            Harbour = (int)harbour.Id, HasHarbour = HeldBy(world, player.Guild) is not null,
            HasFought = harbour.Fighters.Contains(player.Id), Taken = harbour.Taken,
            Challengers = [.. harbour.Challengers.Index().Where(one => world.Guilds.Find(one.Item) is not null)
                .Select(one => Describe(world, harbour, one.Index))],
        };
    }

    static ChallengerState Describe(World world, Harbour harbour, int place)
    {
        var guild = world.Guilds.Find(harbour.Challengers[place])!;
        return new()
        {
            Guild = guild.Id, Name = guild.Name, Mark = guild.Mark, MarkLevel = guild.MarkLevel, Nation = guild.Country, Begins = harbour.StartOf(world, place),
        };
    }

    /// <summary>How often the player is paid in a day.</summary>
    static int SharesOf(World world, Player player) =>
        HeldBy(world, player.Guild) is null ? 0 : world.Guilds.Find(player.Guild)!.RightsOf(player).FoodReceiveCount;

    /// <summary>The master declares war, and pays from the guild's fund or with his own gold.</summary>
    static NetObject Declare(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var guild = Guilds.Of(turn);
        var wish = turn.Read<DeclareWar>();
        var harbour = Find(world, wish.Harbour);
        if (guild.Master != player.Id)
            throw new Refusal("ERROR_350203");
        if (HeldBy(world, guild.Id) is not null)
            throw new Refusal("ERROR_350206");
        if (!Harbour.IsTimeToDeclare(world))
            throw new Refusal("UI_PORT_DECLARE_NOTAVAILABLE");
        if (ClaimedBy(world, guild.Id) is not null)
            throw new Refusal("ERROR_350207");
        if (!harbour.IsFor(world, guild))
            throw new Refusal("ERROR_250903");
        if (!harbour.HasPlace)
            throw new Refusal("ERROR_350208");
        if (wish.PaysGold)
            player.Pay(Point, harbour.Data.BattleCostPoint);
        else
            PayFromFund(world, guild, player, harbour.Data.BattleCostCoin);
        AddChallenger(world, harbour, guild);
        return new WarDeclared { Harbour = (int)harbour.Id, Gold = player[Point], Fund = guild.Savings };
    }

    public static void PayFromFund(World world, Guild guild, Player master, int price)
    {
        if (guild.Savings < price)
            throw new Refusal("ERROR_KORVANTFUND_INSUFFICIENT");
        guild.Spend(price);
        guild.Tell(world, master, "GUILD_DONATION", member => GuildResearch.Report(guild, Guild.Fund, member));
    }

    /// <summary>The harbour for which a guild has declared war.</summary>
    public static Harbour? ClaimedBy(World world, double guild) =>
        guild > 0 ? world.Harbours.FirstOrDefault(harbour => harbour.Challengers.Contains(guild)) : null;

    /// <summary>The player takes a share of what the harbour earns. Gold is for those who have fought for it.</summary>
    static NetObject Collect(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (HeldBy(world, player.Guild) is not { } harbour)
            throw new Refusal("UI_PORTWAR_MSG_OCCUPIEDNOT");
        if (Harbour.IsTimeOfWar(world))
            throw new Refusal("UI_PORT_UNDERBATTLE");
        if (IsOnProbation(world, player))
            throw new Refusal("ERROR_350506");
        if (player.Today.HarbourShares >= SharesOf(world, player))
            throw new Refusal("ERROR_350502");
        player.Today.HarbourShares++;
        var data = harbour.Data;
        player.Earn(Food, player.Level * data.FoodPN);
        player.Earn(Coin, player.Level * data.CoinPN);
        player.Earn(Exploit, player.Level * data.ExploitPN);
        player.Earn(Fame, player.Level * data.FamePN);
        if (harbour.Fighters.Contains(player.Id))
            player.Earn(Point, data.Point);
        return new HarbourShareTaken
        {
            SharesTaken = player.Today.HarbourShares, Food = player[Food], Coin = player[Coin], Exploit = player[Exploit], Fame = player[Fame],
            Gold = player[Point], Laurels = player[NFTPoint],
        };
    }

    public static bool IsOnProbation(World world, Player player) =>
        world.Milliseconds - player.Membership.Joined < VoGdHarbor.Probation.TotalMilliseconds;

    /// <summary>Whoever looks at the harbour sees at once that somebody else wants it, too.</summary>
    public static void AddChallenger(World world, Harbour harbour, Guild guild)
    {
        world.Touch(harbour).Challengers.Add(guild.Id);
        foreach (var player in world.Playing.Where(player => harbour.Visitors.Contains(player.Id)))
            world.Tell(player, "HARBOR_INFO", Describe(world, player, harbour));
    }
}

public sealed partial class Today
{
    /// <summary>How often the player was paid by his guild's harbour.</summary>
    public int HarbourShares { get; set; }
}
