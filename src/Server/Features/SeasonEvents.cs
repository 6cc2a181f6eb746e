namespace Tamberlow.Server;

/// <summary>Each season celebrates on its day: stage battles bring the event's coin, and its shelf in the shop takes it until the next morning.</summary>
public sealed class SeasonEvents : Feature
{
    const int Years = 4, Banner = 0, Icon = 1, Highest = int.MaxValue;

    /// <summary>A city that has nearly grown up to it is told already.</summary>
    const int LevelsAhead = 2;

    /// <summary>So long before it begins, an event is announced.</summary>
    static readonly TimeSpan Ahead = TimeSpan.FromDays(1);

    /// <summary>The days of some years, so that a game knows what follows.</summary>
    public override void Describe(World world, Player player, NetObject snapshot) =>
        snapshot.Add("EventBanner",
            (EventNotice[])[.. Enumerable.Range(world.Day, World.DaysOfYear * Years).SelectMany(day => Announce(world, day)), .. Invitations.Announce(world)]);

    /// <summary>A game may stay open for longer.</summary>
    public override void NewDay(World world, Player player) => Tell(world, player);

    public override void EarlierDay(World world, Player player) => Tell(world, player);

    /// <summary>A second player opens the page of the invitations to the first.</summary>
    public override void Begin(World world, Player player)
    {
        foreach (var other in world.Playing)
            Tell(world, other);
    }

    void Tell(World world, Player player)
    {
        if (!world.Online.ContainsKey(player.Id))
            return;
        NetObject news = [];
        Describe(world, player, news);
        world.Tell(player, "EVENT_BANNER", news);
    }

    /// <summary>What a victory in a stage battle brings beside its own spoils.</summary>
    public static IEnumerable<Spoil> SpoilsOf(World world, Player player) =>
        Running(world, player) is { } running ? [new(NormalItem, running.Coin, running.CoinsPerVictory)] : [];

    /// <summary>What costs an event's coin is sold while the event lasts.</summary>
    public static bool IsOnSale(World world, Player player, VoGdPurchasableItem product) =>
        product.type != (int)SHOP_ITEMTYPE.PURCHASED_WITH_EVENTPoint || Running(world, player)?.Coin == product.priceID;

    static VoGdSeasonEvent? Running(World world, Player player) =>
        Tables.GetSeasonEvent(world.Season) is { } running && player.Level >= running.Level ? running : null;

    static IEnumerable<EventNotice> Announce(World world, int day)
    {
        if (Tables.GetSeasonEvent(World.SeasonOf(day)) is not { } row)
            yield break;
        foreach (var (type, look) in new[] { (Banner, "Banner"), (Icon, "Icon") })
            yield return new()
            {
                Id = day * 2 + type, Type = type, Order = day, Template = $"Prefabs/Events/{look}.prefab", Event = row.idx,
                Begins = world.MorningOf(day), Ends = world.MorningOf(day + 1) - 1, FromLevel = row.Level, ToLevel = Highest,
                Announced = world.MorningOf(day) - (long)Ahead.TotalMilliseconds, AnnouncedFromLevel = row.Level - LevelsAhead, AnnouncedToLevel = Highest,
            };
    }
}
