namespace Tamberlow.Server;

/// <summary>What farms and mines differ in.</summary>
/// <param name="Waits">the letter that brings the harvest to who was away</param>
/// <param name="Came">the letter that only tells of it</param>
/// <param name="Help">the guild's research that makes it richer</param>
/// <param name="TooMany">what is said to who already holds all that the title allows</param>
public sealed record SiteKind(string Name, AllResourceType Brings, BattleKind Battle,
    FeatureLevelLimit Opens, GuildTech Help, string TooMany, LetterKind Waits, LetterKind Came)
{
    public static readonly SiteKind
        Farm = new("Farm", Food, BattleKind.Farm, FeatureLevelLimit.FARM, GuildTech.Farms,
            "ERROR_240103", LetterKind.FarmProfit, LetterKind.HarvestBroughtHome),
        Mine = new("Mine", Coin, BattleKind.Mine, FeatureLevelLimit.MINE, GuildTech.Mines, "ERROR_240203", LetterKind.MineProfit, LetterKind.CoinsBroughtHome);

    /// <summary>The key of the place in a game's commands.</summary>
    public string Key => $"{Name[0]}1";

    /// <summary>A message under the keys of this kind.</summary>
    public NetObject Write(Message message) => this == Mine ? MineKeys.ToMine(message) : message;

    public int CountAround(VoGdCity city) => this == Farm ? city.FarmCount : city.MineCount;

    /// <summary>How many a title allows.</summary>
    public int MostFor(VoGdPlayerTitle title) => this == Farm ? title.FarmCount : title.MineCount;
}

/// <summary>A farm or a mine.</summary>
/// <param name="Number">from 1; the row of the table that tells how rich it is</param>
public sealed record Site(SiteKind Kind, VoGdCity City, int Number)
{
    const int Numbers = 100, Lord = 4;

    /// <summary>How much stronger the guards of richer and of farther places are, in levels.</summary>
    const int RicherBy = 4, FartherBy = 3;

    /// <summary>The armies of the campaign that have time for such work, by their strength.</summary>
    static readonly Lazy<VoGdBattleNPC[]> Guards = new(() =>
        [.. Tables.GetBattleArmyList().Where(army => army.EBattleArmyTypeID < Lord)
            .Select(army => Tables.GetBattleNpcReadonly(army.idx)!).OrderBy(army => army.NPCLevel)]);

    public int Id => City.idx * Numbers + Number;

    public static int NumberOf(int id) => id % Numbers;

    public static Site? Find(SiteKind kind, double id) =>
        Tables.GetCity((int)id / Numbers) is { } city && id % Numbers is >= 1 and var number && number <= kind.CountAround(city) && number == (int)number
        ? new(kind, city, (int)number) : null;

    public static Site? Find(Holding holding) => Find(holding.IsMine ? SiteKind.Mine : SiteKind.Farm, holding.Site);

    /// <summary>
    /// The army that keeps the place when nobody else does. Places of the same strength take turns, the farthest first; when all such armies
    /// stand on the map already, a weaker one comes, so that no name stands there twice.
    /// </summary>
    public VoGdBattleNPC Guard
    {
        get
        {
            var level = LevelOf(Number);
            var turn = CountOf(level, Number);
            var equal = ArmiesOf(level);
            while (turn > equal.Length && level > 1)
            {
                level--;
                turn += CountOf(level, 1) - equal.Length;
                equal = ArmiesOf(level);
            }
            return equal[(City.idx + turn + (Kind == SiteKind.Mine ? 1 : 0)) % equal.Length];
        }
    }

    static VoGdBattleNPC[] ArmiesOf(int level) => Array.FindAll(Guards.Value, army => army.NPCLevel == level);

    /// <summary>How many places are of this strength, from one of them on.</summary>
    int CountOf(int level, int first) => Enumerable.Range(first, Kind.CountAround(City) + 1 - first).Count(number => LevelOf(number) == level);

    /// <summary>Whoever has just moved to a city finds a place that he can take.</summary>
    int LevelOf(int number) => Math.Min(City.LevelMinimum * 4 / 5 + 1 + RicherBy * ((number - 1) % 4) + FartherBy * ((number - 1) / 4), City.LevelLimit);

    /// <summary>What it brings in ten minutes.</summary>
    public int Yield => Tables.GetResourceProduct(Number)!.GetCart(City, Kind == SiteKind.Farm);

    public Player? GetHolder(World world) =>
        world.Players.FirstOrDefault(player => player.City == City.idx && player.Holdings.Count > 0 && player.GetHolding(world, this) is not null);

    public SiteState ToWire(World world)
    {
        var holder = GetHolder(world);
        var guard = Guard;
        var guild = holder is null ? null : world.Guilds.Find(holder.Guild);
        return new()
        {
            Id = Id, Holder = holder?.Id ?? -guard.idx, Number = Number, City = City.idx, Page = 1,
            Name = holder?.Name ?? guard.Name, Level = holder?.Level ?? guard.NPCLevel,
            SecondsLeft = holder?.GetHolding(world, this)!.SecondsLeft(world) ?? 0, Nation = holder?.Country ?? 0,
            Mark = guild?.Mark ?? 0, MarkLevel = guild?.MarkLevel ?? 0, Guild = guild?.Name ?? "",
            Peace = holder?.ProtectedFor(world),
            Bonus = Kind == SiteKind.Farm ? 0 : null, // nothing grows better for one than for another
        };
    }
}

/// <summary>A farm or a mine in the hands of a player, in server time.</summary>
public sealed record Holding(bool IsMine, int Site, long Since, long Ends)
{
    public int SecondsLeft(World world) => world.SecondsUntil(Ends);

    /// <summary>The carts that are full by now.</summary>
    public int GetCarts(World world) => (int)((Math.Min(world.Milliseconds, Ends) - Since) / (SiteRules.MinutesOfCart * 60_000));
}

public sealed partial class Player
{
    /// <summary>Farms and mines, all of them around the player's own city.</summary>
    public List<Holding> Holdings { get; set; } = [];

    public List<Holding> GetHoldings(World world, SiteKind kind) =>
        Holdings.FindAll(holding => holding.IsMine == (kind == SiteKind.Mine) && holding.Ends > world.Milliseconds);

    /// <summary>What the full carts hold.</summary>
    public int GetHarvest(World world, Holding holding)
    {
        var site = Site.Find(holding)!;
        var season = World.SeasonOf(world.DayOf(holding.Since));
        return Tables.GetHarvest(holding.GetCarts(world), site.Yield, !holding.IsMine, season, GetGuildHelp(world, site.Kind.Help));
    }

    public Holding? GetHolding(World world, Site site) => GetHoldings(world, site.Kind).Find(holding => holding.Site == site.Id);
}
