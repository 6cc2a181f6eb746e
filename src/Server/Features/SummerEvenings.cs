namespace Tamberlow.Server;

/// <summary>When the summer isles are fought over, and what an evening brings to all: it opens, bonuses move, shares are paid.</summary>
public sealed class SummerEvenings : Feature
{
    /// <summary>How many plunders each point of a nation is worth at nine.</summary>
    const int Share = 2;

    /// <summary>After the end the map can be looked at for so long.</summary>
    const long Afterglow = 60_000;

    /// <summary>How often an isle changes hands while nobody looks.</summary>
    const long BetweenLandings = 60_000;

    static VoGdSummerEventConfig Config => SummerBattles.Config;

    /// <summary>The evening that is fought now; null at other times.</summary>
    public static Isles? Tonight(World world) =>
        IsEvening(world) && world.Isles.FirstOrDefault() is { IsPaid: false } isles && isles.IsToday(world) ? isles : null;

    static bool IsEvening(World world) => world.Season == Config.ESeasonID && world.Now.Hour >= Config.StartTime && world.Now.Hour < Config.EndTime;

    /// <summary>Whether the battles are open, as the login tells it. They open with the first who comes.</summary>
    public static bool AreOpen(World world) => IsEvening(world) && !(world.Isles.FirstOrDefault() is { IsPaid: true } isles && isles.IsToday(world));

    public override void Second(World world)
    {
        LookAtClock(world);
        if (Tonight(world) is { } tonight)
        {
            if (tonight.BonusEnds <= world.Milliseconds)
                MoveBonus(world, tonight);
            if (tonight.UnseenLanding <= world.Milliseconds + BetweenLandings / 2)
                CatchUp(world, tonight);
        }
        else if (world.Isles.FirstOrDefault() is { IsClosed: false } isles && (!isles.IsToday(world) || isles.EndOf(world) + Afterglow <= world.Milliseconds))
        {
            world.Touch(isles).IsClosed = true;
            TellAll(world, "SEVENT_CLOSE");
        }
    }

    /// <summary>
    /// The isles open at eight. Shares are paid at nine, as soon as somebody comes home after that, or when a clock that was wrong
    /// shows another day; an evening that was paid never opens again.
    /// </summary>
    public static void LookAtClock(World world)
    {
        var isles = world.Isles.FirstOrDefault();
        if (isles is { IsPaid: false } && Tonight(world) is null)
            Pay(world, isles);
        if (IsEvening(world) && isles?.IsToday(world) != true)
            Open(world, isles);
    }

    static void Open(World world, Isles? isles)
    {
        isles = isles is null ? world.Add(new Isles { Id = 1 }) : world.Touch(isles);
        isles.Begins = world.TimeOf(world.Day, Config.StartTime);
        isles.Holders = [.. Tables.GetSummerEventCity().OrderBy(isle => isle.idx).Select(isle => isle.DefaultValue)];
        isles.UnseenLanding = isles.Begins + BetweenLandings;
        isles.IsPaid = isles.IsClosed = false;
        MoveBonus(world, isles);
        TellAll(world, "SEVENT_OPEN");
    }

    /// <summary>While no player is there, the war goes on without battles: now and then an isle that nobody guards changes hands.</summary>
    static void CatchUp(World world, Isles isles)
    {
        for (; isles.UnseenLanding <= world.Milliseconds; isles.UnseenLanding += BetweenLandings)
            LandSomewhere(world, world.Touch(isles));
        if (Watching(world, isles).Any())
            world.Touch(isles).UnseenLanding = world.Milliseconds + BetweenLandings;
    }

    static void LandSomewhere(World world, Isles isles)
    {
        var isle = Tables.GetSummerEventCity()[world.Dice.Next(SummerBattles.Capitals, Tables.GetSummerEventCitySize())];
        var around = isle.Neighbours.Select(other => isles.Holders[other - 1]).Where(nation => nation > 0).ToArray();
        if (around.Length > 0 && !SummerBattles.Armies(world, isles).Any(army => army.Landing!.Isle == isle.idx))
            isles.Holders[isle.idx - 1] = around[world.Dice.Next(around.Length)];
    }

    /// <summary>Always at the same moments, so that the clock above the map tells how long a bonus stays.</summary>
    static void MoveBonus(World world, Isles isles)
    {
        var stay = Config.BounsWaitTime * 1000L;
        world.Touch(isles).Bonus = [Any(), Any()];
        isles.BonusEnds = isles.Begins + ((world.Milliseconds - isles.Begins) / stay + 1) * stay;
        foreach (var player in Watching(world, isles))
            world.Tell(player, "SEVENT_BONUS", new() { { "S1", isles.Bonus } });

        int Any() => world.Dice.Next(SummerBattles.Capitals, Tables.GetSummerEventCitySize()) + 1;
    }

    /// <summary>
    /// What a nation holds pays all who have fought for it like some plunders for each point, twice as many where no other holds
    /// more. Who came late gets a part.
    /// </summary>
    static void Pay(World world, Isles isles)
    {
        world.Touch(isles).IsPaid = true;
        var most = Enumerable.Range(1, Nations.Count).Max(isles.WorthOf);
        foreach (var player in SummerBattles.Armies(world, isles).Where(player => !player.IsComputer).ToList())
        {
            var worth = isles.WorthOf(player.Country);
            var stay = Math.Clamp((Math.Min(isles.EndOf(world), player.Landing!.Stays) - player.Landing.Came) / 1000.0 / Config.MaxRequitalTime, 0, 1);
            var coin = (int)(player.Level * Config.LevelPN * Share * worth * (worth == most ? 2 : 1) * stay);
            List<Gift> gifts = [new(Coin, 0, coin), new(Food, 0, coin * Config.FoodPN / 100), new(Exploit, 0, coin * Config.ExploitPN / 100)];
            Letters.Write(world, player, worth == most ? LetterKind.IslesWon : LetterKind.IslesShare, [$"{worth}"], gifts.FindAll(gift => gift.Amount > 0));
            world.Tell(player, "SEVENT_END");
        }
    }

    /// <summary>Also those who are too small: they may grow up to it before nine.</summary>
    static void TellAll(World world, string news)
    {
        foreach (var player in world.Playing)
            world.Tell(player, news);
    }

    /// <summary>The players among the armies who are there to see what happens.</summary>
    static IEnumerable<Player> Watching(World world, Isles isles) => world.Playing.Where(isles.Has);
}
