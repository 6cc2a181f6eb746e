namespace Tamberlow.Server;

/// <summary>What a game must know when the player enters it; the features add what is theirs.</summary>
public sealed class Login : Feature
{
    const int Jewels = 0, Awakening = 3, ItemSets = 4, Switches = 17;

    /// <summary>Features that can be switched, by the number that the game knows them by.</summary>
    public static bool[] Switched { get; } = [.. Enumerable.Range(0, Switches).Select(number => number is Jewels or Awakening or ItemSets)];

    /// <summary>Everything that a game is told before it shows the city.</summary>
    public static NetObject Snapshot(World world, Player player)
    {
        var snapshot = new NetObject();
        Rules.ForEach(feature => feature.Describe(world, player, snapshot));
        return snapshot;
    }

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        var midnight = world.Now.Date;
        var guild = world.Guilds.Find(player.Guild);
        snapshot.Add("Time", (double)world.Milliseconds);
        snapshot.Add("TimeReference", new DateTimeOffset(midnight, world.Clock.LocalTimeZone.GetUtcOffset(midnight)).ToUnixTimeMilliseconds());
        snapshot.Add("Update", Switched);
        snapshot.Add("State", (int[])[0, SummerBattles.Describe(world), HarbourWars.Of(world, player) is null ? 0 : 1, 0, .. SeasonRoads.Describe(world, player), 0, 0]);
        snapshot.Add("SEVENT", new NetArray());
        snapshot.Add("OwnerPlayer", new NetObject
        {
            { "PD", new[] { player.Id, guild?.Id ?? -1, 0, 0, player[Point_Purchased] > 0 ? 1 : 0 } },
            { "PS", new[] { player.Name, guild?.Name ?? "", player.Wallet } },
            { "PL", new[] { 0, player.Quiet.Until, player.RaidPack.Until } },
            { "PI", Numbers(world, player) },
        });
    }

    static int[] Numbers(World world, Player player)
    {
        var (today, rights) = (player.Today, player.Rights);
        int[] numbers =
        [
            world.Season, player.Title, player[Point] - player[Point_Purchased], player[Exploit], player[Fame], player[Point], player[MilitaryCommand],
            player.BuildSlots + rights.BuildingProgressCount, player.TrainingSlots + rights.TrainingProgressCount,
            player.Country, player.City, player.Page, player.Place, player.Level,
            player[Coin], player.MaxCoin, player[Food], player.MaxFood, player[Soldier], player.MaxSoldiers, player.Loyalty,
            player.StageCity, 0, // stage map, battles today
            player.Quarrels[1], player.GetHostility(1), player.Quarrels[2], player.GetHostility(2), player.Quarrels[3], player.GetHostility(3),
            player.Tutorials, player.ProtectedFor(world), player.SecondsToMove(world),
            player[TreasureBox], player[Offering], 0, 0, 0, player.FreeOrders(world), player.PushOptions, today.CommandsBought, today.ForcedBattles, player.InventorySize,
            player.HeroType, 0, 0, 0, // hero of the tutorial, login day and its rewards, last raid
            player.TaxesLeft(world), today.ForcedTaxes, player.TaxEvent, today.Laurels, today.Laurels, player.LaurelsExchanged(world),
            player.HeroSlots, player[HighOffering], player[AwakenA], player[AwakenB], player[AwakenC], today.Strengthened, today.Banquets, 0, player[NFTPoint], 0,
            player.DeliveriesLeft(SHOP_ITEMTYPE.LOGIN_VALUE), player.DeliveriesLeft(SHOP_ITEMTYPE.LOGIN_PREMIUM),
            Tables.GetPlayerConfig()!.MilitaryCommand,
        ];
        return numbers;
    }

    public override void HalfHours(World world, Player player, int count)
    {
        var missing = Math.Max(0, player.MostCommand - player[MilitaryCommand]);
        player.Earn(MilitaryCommand, Math.Min(count, missing));
    }
}

public sealed partial class Player
{
    /// <summary>What fame has earned.</summary>
    public int Title { get; set; } = 1;
}
