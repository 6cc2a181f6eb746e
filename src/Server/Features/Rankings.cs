namespace Tamberlow.Server;

/// <summary>Who stands where, among all or in a nation; and the fame that was earned since spring, for which winter pays.</summary>
public sealed class Rankings : Feature
{
    const int OnPage = 10, Days = 4;

    /// <summary>What players are ranked by; the other value decides between equals.</summary>
    enum By { Fame = 0, Level = 1 }

    static List<VoGdFameRanking> Prizes => Tables.GetPlayer().getFameRankingAwardList();

    public override Commands Commands => new()
    {
        { "Player.RANKING", "PLAYER_RANKING", List },
        { "Player.RRESEARCH", "PLAYER_RRESEARCH", Search },
        { "Player.RINFO", "PLAYER_RINFO", Introduce },
        { "Player.FAMERANKING", "PLAYER_FAMERANKING", ListFame },
        { "Player.RANKINGREQUITAL", "PLAYER_RANKINGREQUITAL", Claim },
    };

    public override void Begin(World world, Player player) => player.Glory.Season = SeasonOf(world);

    /// <summary>Spring begins a new list. Whoever has not fetched the prize of the old one gets it by letter.</summary>
    public override void NewDay(World world, Player player)
    {
        if (player.Glory.Season != SeasonOf(world))
        {
            if (!player.IsComputer && !player.Glory.IsPaid && PrizeOf(world, player) is { } prize)
                Letters.Write(world, player, LetterKind.RankingPrize, [], [.. prize]);
            (player.LastGlory, player.Glory) = (player.Glory, new() { Season = SeasonOf(world) });
        }
        if (player.IsComputer)
            Strive(world, player, days: 1);
    }

    /// <summary>Of so many people whom the computer plays, how often somebody wants to be famous, and how much more he does for it than others.</summary>
    static readonly (int People, int Zeal)[] Ambitions = [(30, 10), (12, 6), (6, 3)];

    /// <summary>Somebody whom the computer plays has earned some fame. A few in every nation do about as much for it as an eager player.</summary>
    public static void Strive(World world, Player player, int days)
    {
        var zeal = Array.Find(Ambitions, ambition => player.Id % ambition.People < 1) is { Zeal: > 0 and var much } ? much : 1;
        for (; days > 0; days--)
            player.Earn(Fame, world.Dice.Next(2 * zeal * player.Level));
    }

    static int SeasonOf(World world) => world.Day / Days;

    static bool IsRanked(Player player, int country) => player.Country > 0 && (country == 0 || player.Country == country);

    static (int, int, double) Worth(Player player, By by) =>
        by == By.Fame ? (player[Fame], player.Level, -player.Id) : (player.Level, player[Fame], -player.Id);

    static int PlaceOf(World world, Player player, By by, int country)
    {
        var own = Worth(player, by);
        return IsRanked(player, country) ? 1 + world.Players.Count(other => IsRanked(other, country) && Worth(other, by).CompareTo(own) > 0) : -1;
    }

    static NetObject List(Turn turn)
    {
        var (world, by, country, page) = (turn.World, TypeOf(turn), turn.Int("P2"), turn.Int("P3"));
        if (page < 0)
            throw new Refusal();
        var players = world.Players.Where(player => IsRanked(player, country)).OrderByDescending(player => Worth(player, by)).Skip(page * OnPage).Take(OnPage).ToList();
        return new()
        {
            { "P1", new NetArray(players.Select((player, i) => new NetObject
                {
                    { "P1", player.Id }, { "P2", player.Country }, { "P3", player.Name }, { "P4", GuildOf(world, player)?.Name ?? "" }, { "P5", player.Level }, { "P6", player[Fame] },
                    { "P7", 0 }, { "P8", page * OnPage + i + 1 }, { "P9", GuildOf(world, player)?.Mark ?? 0 }, { "P10", GuildOf(world, player)?.MarkLevel ?? 0 },
                })) },
            { "P2", (int)by }, { "P3", players.Count > 0 ? country : -1 }, { "P4", (double)PlaceOf(world, turn.Player, by, country) }, // -1: nobody follows
        };
    }

    static By TypeOf(Turn turn) => turn.Int("P1") is (0 or 1) and var type ? (By)type : throw new Refusal();

    static Guild? GuildOf(World world, Player player) => world.Guilds.Find(player.Guild);

    static NetObject Search(Turn turn)
    {
        var (world, by) = (turn.World, TypeOf(turn));
        if (world.FindPlayer(turn.Data.GetText("P2")) is not { Country: > 0 } player)
            throw new Refusal("ERROR_RANKING_UNKNOWN");
        var guild = GuildOf(world, player);
        return new()
        {
            { "P1", player.Id }, { "P2", player.Country }, { "P3", player.Name }, { "P4", player.Level }, { "P5", player.Title }, { "P6", player.City }, { "P7", new NetArray() },
            { "P8", guild?.Name ?? "" }, { "P9", player[Fame] }, { "P10", 0 }, { "P11", PlaceOf(world, player, by, 0) }, { "P12", 0 }, { "P13", guild?.Mark ?? 0 },
            { "P14", guild?.MarkLevel ?? 0 },
        };
    }

    /// <summary>Where a player lives, and the heroes whom he would send against others.</summary>
    static NetObject Introduce(Turn turn)
    {
        var (world, player) = (turn.World, turn.World.GetPlayer(turn.Double("P1")));
        var squad = player.LineUp.Heroes.Select(id => player.Heroes.Find(hero => hero.Id == id)).OfType<Hero>();
        return new()
        {
            { "P1", player.Id }, { "P2", player.Country }, { "P3", player.Name }, { "P4", player.Level }, { "P5", player.Title }, { "P6", player.City },
            { "P7", new NetArray(squad.Select(hero => new NetObject
                {
                    { "PR0", hero.Id }, { "PR1", hero.Kind }, { "PR2", hero.Level }, { "PR3", hero.GetRank() }, { "PR4", hero.Leadership }, { "PR5", hero.Courage },
                    { "PR6", hero.Intelligence }, { "PR7", hero.Soldiers }, { "PR8", hero.MaxSoldiers(world, player) }, { "PR9", hero.SoldierKind },
                })) },
            { "P8", player.Page },
        };
    }

    /// <summary>As many places as there are prizes for. Whoever has not chosen a nation yet has none.</summary>
    static List<Player> Famous(World world, int country, int season) =>
    [
        .. world.Players.Where(player => player.Country > 0 && player.Country == country && player.FameIn(season) > 0).OrderByDescending(player => player.FameIn(season)).ThenBy(player => player.Id)
            .Take(Prizes.Count),
    ];

    static NetObject ListFame(Turn turn)
    {
        var (world, player, country) = (turn.World, turn.Player, turn.Int("P1"));
        return new()
        {
            { "P1", new NetArray(Famous(world, country, SeasonOf(world)).Select((famous, i) => new NetObject
                {
                    { "P1", i + 1 }, { "P2", famous.Id }, { "P3", famous.Name }, { "P4", GuildOf(world, famous)?.Name ?? "" }, { "P5", famous.Level }, { "P6", famous.Glory.Fame },
                    { "P7", famous.Glory.IsPaid },
                })) },
            { "P2", country }, { "P3", player.Glory.Fame },
        };
    }

    /// <summary>What a player's place was worth when his own season ended; nothing without a place.</summary>
    static IEnumerable<Gift>? PrizeOf(World world, Player player)
    {
        var place = Famous(world, player.Country, player.Glory.Season).IndexOf(player);
        return place < 0 ? null : Prizes[place].RewardType.Zip(Prizes[place].RewardId, Prizes[place].RewardNum).Where(prize => prize.First > 0)
            .Select(prize => new Gift((AllResourceType)prize.First, prize.Second, prize.Third));
    }

    static NetObject Claim(Turn turn)
    {
        var player = turn.Player;
        if (turn.World.Season != (int)SeasonIdx.Winter || player.Glory.IsPaid || PrizeOf(turn.World, player) is not { } prize)
            throw new Refusal();
        player.Glory.IsPaid = true;
        return new() { { "R", new NetArray(prize.Select(gift => player.Give(gift.Kind, gift.Id, gift.Amount))) } };
    }
}

/// <summary>The fame that a player has earned in the four days from spring to winter.</summary>
public sealed class Glory
{
    /// <summary>The number of these four days.</summary>
    public int Season { get; set; }
    public int Fame { get; set; }

    /// <summary>The prize was taken.</summary>
    public bool IsPaid { get; set; }
}

public sealed partial class Player
{
    public Glory Glory { get; set; } = new();
    public Glory LastGlory { get; set; } = new();

    /// <summary>Some players may have begun the new season already while others are still paid for the old one.</summary>
    public int FameIn(int season) => Glory.Season == season ? Glory.Fame : LastGlory.Season == season ? LastGlory.Fame : 0;
}
