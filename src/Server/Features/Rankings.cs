using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>Who stands where, among all or in a nation; and the fame that was earned since spring, for which winter pays.</summary>
public sealed class Rankings : Feature
{
    const int OnPage = 10;

    /// <summary>
    /// Of what the fame of those whom the computer plays is above their title's, one part of so many is forgotten every day. Else
    /// nobody could catch up with them after some months.
    /// </summary>
    const int Memory = 60;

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

    public override void Begin(World world, Player player) => player.Glory.Year = world.Year;

    /// <summary>Spring begins a new list. Whoever has not fetched the prize of the old one gets it by letter.</summary>
    public override void NewDay(World world, Player player)
    {
        if (player.Glory.Year != world.Year)
        {
            if (!player.IsComputer && !player.Glory.IsPaid && PrizeOf(world, player) is { } prize)
                Letters.Write(world, player, LetterKind.RankingPrize, [], [.. prize]);
            player.LastGlory = player.Glory;
            player.Glory = new() { Year = world.Year };
        }
        if (!player.IsComputer)
            return;
        player[Fame] -= Math.Max(0, player[Fame] - Tables.GetPlayerTitleData(player.Title)!.Fame) / Memory;
        Strive(world, player, days: 1);
    }

    /// <summary>The year that the wrong clock has begun becomes the one that is.</summary>
    public override void EarlierDay(World world, Player player) => player.Glory.Year = Math.Min(player.Glory.Year, world.Year);

    /// <summary>Of so many people whom the computer plays, how often somebody wants to be famous, and how much more he does for it than others.</summary>
    static readonly (int People, int Zeal)[] Ambitions = [(30, 10), (12, 6), (6, 3)];

    /// <summary>Somebody whom the computer plays has earned some fame. A few in every nation do about as much for it as an eager player.</summary>
    public static void Strive(World world, Player player, int days)
    {
        var zeal = Array.Find(Ambitions, ambition => player.Id % ambition.People < 1) is { Zeal: > 0 and var much } ? much : 1;
        for (; days > 0; days--)
            player.Earn(Fame, world.Dice.Next(2 * zeal * player.Level));
    }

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
        var world = turn.World;
        var wanted = turn.Read<ListRanking>();
        var by = TypeOf(wanted.By);
        var country = wanted.Nation;
        var first = wanted.Page * OnPage;
        if (wanted.Page < 0)
            throw new Refusal();
        var players = world.Players.Where(player => IsRanked(player, country)).OrderByDescending(player => Worth(player, by)).Skip(first).Take(OnPage).ToList();
        return new RankingListed
        {
            Players = [.. players.Select((player, i) => Report(player, GuildOf(world, player), first + i + 1))],
            By = wanted.By, Nation = players.Count > 0 ? country : -1, Place = PlaceOf(world, turn.Player, by, country),
        };
    }

    static RankedPlayer Report(Player player, Guild? guild, int place) => new()
    {
        Id = player.Id, Nation = player.Country, Name = player.Name, Level = player.Level, Fame = player[Fame], Place = place,
        Guild = guild?.Name ?? "", Emblem = guild?.Mark ?? 0, EmblemLevel = guild?.MarkLevel ?? 0,
    };

    static By TypeOf(int type) => type is 0 or 1 ? (By)type : throw new Refusal();

    static Guild? GuildOf(World world, Player player) => world.Guilds.Find(player.Guild);

    static NetObject Search(Turn turn)
    {
        var world = turn.World;
        var wanted = turn.Read<FindInRanking>();
        var by = TypeOf(wanted.By);
        if (world.FindPlayer(wanted.Name) is not { Country: > 0 } player)
            throw new Refusal("ERROR_RANKING_UNKNOWN");
        var guild = GuildOf(world, player);
        return new FoundInRanking
        {
            Id = player.Id, Nation = player.Country, Name = player.Name, Level = player.Level, Title = player.Title, City = player.City, Fame = player[Fame],
            Place = PlaceOf(world, player, by, 0), Guild = guild?.Name ?? "", Emblem = guild?.Mark ?? 0, EmblemLevel = guild?.MarkLevel ?? 0,
        };
    }

    /// <summary>Where a player lives, and the heroes whom he would send against others.</summary>
    static NetObject Introduce(Turn turn)
    {
        var world = turn.World;
        var player = turn.World.GetPlayer(turn.Double("P1"));
        var squad = player.LineUp.Heroes.Select(id => player.Heroes.Find(hero => hero.Id == id)).OfType<Hero>();
        return new PlayerIntroduction
        {
            Id = player.Id, Nation = player.Country, Name = player.Name, Level = player.Level, Title = player.Title, City = player.City, Page = player.Page,
            Heroes = [.. squad.Select(hero => new RankedHero
            {
                Id = hero.Id, Kind = hero.Kind, Level = hero.Level, Leadership = hero.Leadership, Courage = hero.Courage, Intelligence = hero.Intelligence,
                Soldiers = hero.Soldiers, MaxSoldiers = hero.MaxSoldiers(world, player), SoldierKind = hero.SoldierKind, SoldiersRank = hero.GetRank(),
            })],
        };
    }

    /// <summary>As many places as there are prizes for. Whoever has not chosen a nation yet has none.</summary>
    static List<Player> Famous(World world, int country, int year) =>
    [
        .. world.Players.Where(player => player.Country > 0 && player.Country == country && player.FameIn(year) > 0)
            .OrderByDescending(player => player.FameIn(year)).ThenBy(player => player.Id)
            .Take(Prizes.Count),
    ];

    static NetObject ListFame(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var country = turn.Int("P1");
        return new FameListed
        {
            Players = [.. Famous(world, country, world.Year).Select((famous, i) => new FamousPlayer
            {
                Place = i + 1, Id = famous.Id, Name = famous.Name, Guild = GuildOf(world, famous)?.Name ?? "", Level = famous.Level, Fame = famous.Glory.Fame,
                IsPaid = famous.Glory.IsPaid,
            })],
            Nation = country, Fame = player.Glory.Fame,
        };
    }

    /// <summary>What a player's place was worth when his own year ended; nothing without a place.</summary>
    static IEnumerable<Gift>? PrizeOf(World world, Player player)
    {
        var place = Famous(world, player.Country, player.Glory.Year).IndexOf(player);
        return place < 0 ? null : Prizes[place].RewardType.Zip(Prizes[place].RewardId, Prizes[place].RewardNum).Where(prize => prize.First > 0)
            .Select(prize => new Gift((AllResourceType)prize.First, prize.Second, prize.Third));
    }

    static NetObject Claim(Turn turn)
    {
        var player = turn.Player;
        if (turn.World.Season != (int)SeasonIdx.Winter || player.Glory.IsPaid || PrizeOf(turn.World, player) is not { } prize)
            throw new Refusal();
        player.Glory.IsPaid = true;
        return new Rewards { List = [.. prize.Select(gift => player.Give(gift.Kind, gift.Id, gift.Amount))] };
    }
}

/// <summary>The fame that a player has earned in a year.</summary>
public sealed class Glory
{
    [JsonPropertyName("Season")]
    public int Year { get; set; }
    public int Fame { get; set; }

    /// <summary>The prize was taken.</summary>
    public bool IsPaid { get; set; }
}

public sealed partial class Player
{
    public Glory Glory { get; set; } = new();
    public Glory LastGlory { get; set; } = new();

    /// <summary>Some players may have begun the new year already while others are still paid for the old one.</summary>
    public int FameIn(int year) => Glory.Year == year ? Glory.Fame : LastGlory.Year == year ? LastGlory.Fame : 0;
}
