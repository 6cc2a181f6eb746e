/*
 * Turns the state of a city and the loyalty of its people into coin, by a limited number of daily
 * collections, by others for a watched advertisement, and by forced ones paid in gold. Collect and
 * Force both pay what Yield computes and only then take loyalty away. Collect may also leave the
 * id of a visit in TaxEvent, and draws no other until Decide has applied the chosen outcomes and
 * set it back to 0. The counts of the day live in Today, and the limits are checked against them.
 */
namespace Tamberlow.Server;

/// <summary>Taxes: some collections a day, more for gold, and now and then somebody at the door with a question.</summary>
public sealed class Taxes : Feature
{
    static VoGdTaxTable Tax => Tables.GetTaxTableData();

    public override Commands Commands => new()
    {
        { "Player.TAXINFO", "TAX_INFO", Info },
        { "Player.TAXRECEIVE", Collect },
        { "Player.TAXFORCEDRECEIVE", "TAX_FORCEDRECEIVE", Force },
        { "Player.CHOICETAXEVENT", "TAX_EVENTRESULT", Decide },
    };

    public override void Begin(World world, Player player) => player.Loyalty = Loyalty.Full;

    public override void NewDay(World world, Player player) => player.Loyalty = Loyalty.NextMorning(player.Loyalty);

    static NetObject Info(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var town = world.Towns.Find(player.City)!;
        // DrawEvent takes only visits whose loyalty outcomes fit below Full, but a visit can wait
        // while loyalty changes, so the test is repeated here. Asking for the info can therefore
        // change which visit Decide will answer.
        if (Tables.GetTaxEventData(player.TaxEvent) is { } visit && !HasRoom(player, visit))
            player.TaxEvent = DrawEvent(world, player); // loyalty has grown since
        return new TaxInfo
        {
            Today = new() { Left = player.TaxesLeft(world), Forced = player.Today.ForcedTaxes, Event = player.TaxEvent },
            Prosperity = town.Prosperity, Share = town.Share, GuildResearch = world.Guilds.Find(player.Guild)?.LevelOf(GuildTech.Taxes) ?? 0,
            Season = world.Season, Yield = Yield(world, player),
        };
    }

    /// <summary>The coin of one collection.</summary>
    public static int Yield(World world, Player player)
    {
        var town = world.Towns.Find(player.City)!;
        // Loyalty is read at the moment of the call, so whoever pays this sum must do it before
        // lowering loyalty. An exact half is rounded to the even number: 10.5 becomes 10.
        return (int)MathF.Round(Tax.GetTaxes(
            Tax.GetHelp(town.Prosperity, town.Share), player.GetGuildHelp(world, GuildTech.Taxes),
            player.HouseLevels, player.LevelOf(BuildingIdx.Temple), player.Loyalty));
    }

    static NetMessage Collect(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (!Tables.HasRoomForTaxes(player.LevelOf(BuildingIdx.Bank), player[Coin]))
            throw new Refusal("ERROR_140006");
        var isAdvertised = turn.Bool("AD");
        // A collection for an advertisement is counted by Watch and leaves Today.Taxes alone, so
        // it works with none left and uses none up.
        if (isAdvertised)
            player.Watch(AD_REWARD_ID.TAX_RECEIVE);
        else if (player.TaxesLeft(world) < 1)
            throw new Refusal("ERROR_150101");
        else
            player.Today.Taxes++;

        player.Did(Deed.TaxesCollected);
        player.Earn(Coin, Yield(world, player));
        player.Loyalty -= Loyalty.GetLoss(player.Loyalty, Loyalty.ACollection);
        if (world.Dice.NextDouble() < Tax.GetGoldChance(player.Level))
            player.Earn(Point, Tax.TaxReceivePoint);
        if (player.TaxEvent == 0 && world.Dice.NextDouble() < Tax.TaxEventRate)
            player.TaxEvent = DrawEvent(world, player);
        // Yield is computed again after the loss of loyalty, so the reply shows what the next
        // collection would bring, not what this one paid. Count means advertisements watched in
        // one case and collections left in the other.
        return NetMessage.Command(isAdvertised ? "TAX_RECEIVE_AD" : "TAX_RECEIVE", new TaxesCollected
        {
            Count = isAdvertised ? player.Today.Watched[AD_REWARD_ID.TAX_RECEIVE] : player.TaxesLeft(world), Loyalty = player.Loyalty, Gold = player[Point],
            Coin = player[Coin], Event = player.TaxEvent, Yield = Yield(world, player), Gem = FindGem(world, player, isForced: false),
        });
    }

    static NetObject Force(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (player.Today.ForcedTaxes >= player.Rights.MaxForcedTaxCount)
            throw new Refusal("ERROR_150101");
        // The row is chosen by the forced collections already made, 0 for the first of the day, so
        // the counter may rise only after the price has been read.
        var price = Tables.GetSpendData(player.Today.ForcedTaxes)!;
        player.Pay(Point, price.ForcedTaxGold);
        player.Earn(Coin, price.GetForcedTaxes(Yield(world, player)));
        player.Loyalty -= Loyalty.GetLoss(player.Loyalty, Tax.CityLoyaltyDecrease);
        player.Today.ForcedTaxes++;
        return new TaxesForced
        {
            Count = player.Today.ForcedTaxes, Loyalty = player.Loyalty, Gold = player[Point], Coin = player[Coin], Event = player.TaxEvent,
            Yield = Yield(world, player), Gem = FindGem(world, player, isForced: true),
        };
    }

    /// <summary>The player answers those at the door with the first or the second choice. The reply tells what changed.</summary>
    static NetObject Decide(Turn turn)
    {
        var player = turn.Player;
        if (Tables.GetTaxEventData(player.TaxEvent) is not { } visit || turn.Int("T1") is not (0 or 1))
            throw new Refusal();
        // The reply carries differences, so the old values must be taken before any outcome is
        // applied. Taxes is subtracted the other way round because it counts collections made:
        // going from 3 to 1 is reported as 2 more to collect.
        var before = (player.Loyalty, Gold: player[Point], Coin: player[Coin], Fame: player[Fame], player.Today.Taxes);
        foreach (var (type, value) in visit.GetOutcomes(turn.Int("T1")))
            Apply(player, type, value);
        // The id must be remembered before it is cleared, or DrawEvent could not tell that this
        // visit has been here today.
        player.Today.Visits.Add(player.TaxEvent);
        player.TaxEvent = 0;
        return new VisitAnswered
        {
            Loyalty = player.Loyalty - before.Loyalty, Gold = player[Point] - before.Gold, Coin = player[Coin] - before.Coin, Fame = player[Fame] - before.Fame,
            Taxes = before.Taxes - player.Today.Taxes, Yield = Yield(turn.World, player),
        };
    }

    /// <summary>
    /// Types 2, 3 and 9 grow with the player's level, while 4, 5, 6 and 10 are taken as they stand:
    /// a value of 100 at level 20 is 2000 coin for type 2 and 100 for type 4. A type without a case
    /// changes nothing.
    /// </summary>
    static void Apply(Player player, int type, int value)
    {
        switch (type)
        {
            case PaysInLoyalty: player.Loyalty = Loyalty.Raise(player.Loyalty, value); break;
            case 2: player.Earn(Coin, value * player.Level); break;
            case 3: player.Pay(Coin, value * player.Level); break;
            case 4: player.Earn(Coin, value); break;
            case 5: player.Pay(Coin, value); break;
            case 6: player.Earn(Point, value); break;
            // Extra collections are given by lowering the count of those made, which may go below
            // 0.
            case 7: player.Today.Taxes -= value; break;
            case 9: player.Earn(Fame, value * player.Level); break;
            case 10: player.Earn(Fame, value); break;
        }
    }

    /// <summary>
    /// Apply and HasRoom must agree on this type, since HasRoom foresees what Apply will do to
    /// loyalty.
    /// </summary>
    const int PaysInLoyalty = 1;

    /// <summary>Nobody sells loyalty to those who have all of it.</summary>
    static bool HasRoom(Player player, VoGdTaxEvent visit) =>
        visit.GetOutcomes(0).Concat(visit.GetOutcomes(1)).All(outcome => outcome.Type != PaysInLoyalty || player.Loyalty + outcome.Value <= Loyalty.Full);

    /// <summary>Nobody comes twice a day as long as there are others.</summary>
    static int DrawEvent(World world, Player player)
    {
        var visits = Tables._taxTable.GetTaxEvents().FindAll(visit => HasRoom(player, visit));
        // Visits already answered today are dropped only if at least one other remains; otherwise
        // the list would be empty and there would be nothing to pick from.
        if (visits.Exists(visit => !player.Today.Visits.Contains(visit.idx)))
            visits.RemoveAll(visit => player.Today.Visits.Contains(visit.idx));
        return world.Dice.Pick(visits, visit => visit.EventRate).idx;
    }

    /// <summary>Sometimes a gem lies among the coin, of the second level or, more often, of the first; the baths bring luck.</summary>
    static int? FindGem(World world, Player player, bool isForced)
    {
        // One draw decides both levels, on a scale of 100: with chances of 5 for the first and 2
        // for the second, below 2 gives level 2, from 2 to below 7 level 1, and the rest nothing.
        var luck = world.Dice.NextDouble() * 100;
        var (first, second) = Tax.GetGemChances(player.LevelOf(BuildingIdx.Opera), isForced);
        var level = luck < second ? 2 : luck < second + first ? 1 : 0;
        if (level == 0)
            return null;
        var gems = Tables._item.GetJewelryByLevel(level)!;
        var gem = gems[world.Dice.Next(gems.Count)];
        player.Give(Jewerly, gem, 1);
        return gem;
    }
}

public sealed partial class Player
{
    /// <summary>What the people think of their steward.</summary>
    public int Loyalty { get; set; }

    /// <summary>Who waits at the door for an answer; 0 for nobody.</summary>
    public int TaxEvent { get; set; }

    /// <summary>
    /// A negative count adds to the allowance: with 5 a day and Taxes at -2, 7 are left. The floor
    /// of 0 matters when the allowance, which depends on season and rights, falls below what was
    /// already collected.
    /// </summary>
    public int TaxesLeft(World world) => Math.Max(0, Tables.GetTaxesADay(world.Season, Rights) - Today.Taxes);
}

public sealed partial class Today
{
    /// <summary>Who was at the door and has had an answer.</summary>
    public HashSet<int> Visits { get; set; } = [];

    /// <summary>Collections made; below 0 when there are more than usual.</summary>
    public int Taxes { get; set; }
    /// <summary>
    /// Serves both as the count held against MaxForcedTaxCount and as the key to the price of the
    /// next forced collection.
    /// </summary>
    public int ForcedTaxes { get; set; }
}
