/*
 * Assembles what a player receives on entering, and gives back military commands as time passes.
 * Snapshot hands one NetObject to the Describe of each feature in Rules; Login's own Describe adds
 * the clock, events and account, with Count supplying the figures. HalfHours stands apart from
 * this: it tops up MilitaryCommand towards MostCommand, which Purchases uses as its limit as well.
 */
namespace Tamberlow.Server;

/// <summary>What a game must know when the player enters it; the features add what is theirs.</summary>
public sealed class Login : Feature
{
    /// <summary>Everything that a game is told before it shows the city.</summary>
    public static NetObject Snapshot(World world, Player player)
    {
        var snapshot = new NetObject();
        // Describe may also change the player: that of Quests sets QuestLevel and brings quest
        // progress up to date, so building a snapshot is more than a read.
        Rules.ForEach(feature => feature.Describe(world, player, snapshot));
        return snapshot;
    }

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        // The start of the current day takes the offset valid at midnight, not the present one. If
        // clocks went from +1 to +2 during the night, midnight is 23:00 UTC; the present offset
        // would give 22:00.
        var midnight = world.Now.Date;
        // Without a guild this is null, and the account then carries -1 as the guild's id.
        var guild = world.Guilds.Find(player.Guild);
        var winter = SeasonRoads.Describe(world, player, SeasonIdx.Winter);
        var autumn = SeasonRoads.Describe(world, player, SeasonIdx.Fall);
        NetObject arrival = new Arrival
        {
            Now = world.Milliseconds, Midnight = new DateTimeOffset(midnight, world.Clock.LocalTimeZone.GetUtcOffset(midnight)).ToUnixTimeMilliseconds(),
            Switches = new() { Gems = true, Awakening = true, ItemSets = true },
            Events = new()
            {
                Isles = SummerEvenings.AreOpen(world) ? 1 : 0, HarbourWar = HarbourWars.Of(world, player) is null ? 0 : 1,
                WinterRoad = winter.IsOpen, WinterCity = winter.City, AutumnRoad = autumn.IsOpen, AutumnCity = autumn.City,
            },
            Account = new()
            {
                Ids = new() { Player = player.Id, Guild = guild?.Id ?? -1, HasBought = player.Payments.Count > 0 ? 1 : 0 },
                Texts = new() { Name = player.Name, Guild = guild?.Name ?? "", Wallet = player.Wallet },
                Times = new() { NextLink = 0, QuietUntil = player.Quiet.Until, RaidPackEnd = player.RaidPack.Until },
                Numbers = Count(world, player, player.Today, player.Rights),
            },
        };
        foreach (var (key, value) in arrival)
            snapshot.Add(key, value);
    }

    /// <summary>
    /// Some figures are worked out here: 500 gold of which 200 counts as Point_Purchased gives 300
    /// FreeGold, and 2 building slots plus 1 from the rights give 3 Builders. The slots stored on
    /// the player don't include what the rights add.
    /// </summary>
    static AccountNumbers Count(World world, Player player, Today today, VoGdVIP rights) => new()
    {
        Season = world.Season, Title = player.Title, Level = player.Level, Exploit = player[Exploit], Fame = player[Fame], Loyalty = player.Loyalty,
        Nation = player.Country, City = player.City, Page = player.Page, Place = player.Place, StageCity = player.StageCity, LastRaid = player.LastRaid,
        Coin = player[Coin], MaxCoin = player.MaxCoin, Food = player[Food], MaxFood = player.MaxFood,
        Soldiers = player[Soldier], MaxSoldiers = player.MaxSoldiers,
        Gold = player[Point], FreeGold = player[Point] - player[Point_Purchased], Laurels = player[NFTPoint],
        LaurelsToday = today.Laurels, LaurelsLooted = today.Laurels, LaurelsExchanged = player.LaurelsExchanged(world),
        Builders = player.BuildSlots + rights.BuildingProgressCount, Trainers = player.TrainingSlots + rights.TrainingProgressCount,
        HeroPlaces = player.HeroSlots, BagPlaces = player.InventorySize,
        Quarrel1 = player.Quarrels[1], Hostility1 = player.GetHostility(1),
        Quarrel2 = player.Quarrels[2], Hostility2 = player.GetHostility(2),
        Quarrel3 = player.Quarrels[3], Hostility3 = player.GetHostility(3),
        Peace = player.ProtectedFor(world), RestOfMove = player.SecondsToMove(world),
        Tutorials = player.Tutorials, TutorialHero = player.HeroType, PushOptions = player.PushOptions,
        Orders = player[MilitaryCommand], MostOrders = Tables.GetPlayerConfig()!.MilitaryCommand, OrdersBought = today.CommandsBought,
        FreeBattles = player.FreeOrders(world), PaidBattles = today.ForcedBattles,
        TaxesLeft = player.TaxesLeft(world), ForcedTaxes = today.ForcedTaxes, TaxEvent = player.TaxEvent, Banquets = today.Banquets,
        TreasureBoxes = player[TreasureBox], Offerings = player[Offering], HighOfferings = player[HighOffering],
        Insignia = player[AwakenA], Wine = player[AwakenB], Bread = player[AwakenC], Strengthened = today.Strengthened,
        ValueDeliveries = player.DeliveriesLeft(SHOP_ITEMTYPE.LOGIN_VALUE), PremiumDeliveries = player.DeliveriesLeft(SHOP_ITEMTYPE.LOGIN_PREMIUM),
    };

    public override void HalfHours(World world, Player player, int count)
    {
        // Holdings can exceed MostCommand, since BuyCommand doesn't check the limit for a watched
        // advertisement. With 25 of 20 the difference is -5, and without the floor at 0 that would
        // be passed to Earn. At 18 of 20 after 5 half hours, 2 are added.
        var missing = Math.Max(0, player.MostCommand - player[MilitaryCommand]);
        player.Earn(MilitaryCommand, Math.Min(count, missing));
    }
}

public sealed partial class Player
{
    /// <summary>What fame has earned.</summary>
    public int Title { get; set; } = 1;
}
