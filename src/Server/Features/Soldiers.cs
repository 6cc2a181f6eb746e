/*
 * Fills the barracks with soldiers, either bought for food or drafted free under a daily limit and
 * a waiting time. Both commands demand a barracks, measure the count against Room, and change the
 * player only after those checks. They then credit the soldiers, record the deed and call Muster
 * before building the reply, so its totals include whatever Muster changed.
 */
namespace Tamberlow.Server;

/// <summary>Soldiers for food, and a few for nothing several times a day.</summary>
public sealed class Soldiers : Feature
{
    public override Commands Commands => new()
    {
        { "Building.BUY", "CONSCRIPTION_BUY", Buy },
        { "Building.FREE", "CONSCRIPTION_FREE", Draft },
    };

    /// <summary>Seconds until the next free draft.</summary>
    public static int SecondsToDraft(World world, Player player) => world.SecondsUntil(player.NextDraft);

    static NetObject Buy(Turn turn)
    {
        var player = turn.Player;
        var count = turn.Count("C1");
        RequireBarracks(player);
        if (count > Room(turn.World, player))
            throw new Refusal("ERROR_290005");
        // Payment precedes Earn, so a refusal thrown here leaves no unpaid soldiers behind.
        player.Pay(Food,
            RecruitPrices.GetFood(count, RecruitPrices.GetSoldiersPerFood(player.LevelOf(BuildingIdx.Barracks), player.Research[RecruitPrices.FoodResearch])));
        player.Earn(Soldier, count);
        player.Did(Deed.SoldiersRecruited, count);
        player.Muster(turn.World);
        return new SoldiersBought { Food = player[Food], Soldiers = player.Soldiers(turn.World), Count = count };
    }

    static NetObject Draft(Turn turn)
    {
        var player = turn.Player;
        RequireBarracks(player);
        // The smaller number wins: with 50 on offer and room for 30, 30 come. Room can fall below
        // zero when the barracks is overfull, which the next check also catches.
        var count = Math.Min(player.Room(BuildingIdx.Barracks).FreeSoliderCount, Room(turn.World, player));
        if (count < 1)
            throw new Refusal("ERROR_290005");
        // With a limit of 3, counts 0 to 2 pass and 3 is refused, even once the wait is over.
        if (player.Today.Drafts >= Tables.GetWorldConfig().DailyFreeDraftCount || !turn.World.IsOver(player.NextDraft))
            throw new Refusal();
        player.Today.Drafts++;
        // Minutes become milliseconds before the cast, so a wait of 0.5 gives 30,000 rather than
        // 0.
        player.NextDraft = turn.World.Milliseconds + (long)(Tables.GetWorldConfig().DraftWaittingTime * 60_000);
        player.Earn(Soldier, count);
        player.Did(Deed.SoldiersRecruited, count);
        player.Muster(turn.World);
        return new SoldiersDrafted
        {
            Drafts = player.Today.Drafts, Wait = SecondsToDraft(turn.World, player), Soldiers = player.Soldiers(turn.World), Count = count,
        };
    }

    static void RequireBarracks(Player player)
    {
        if (player.LevelOf(BuildingIdx.Barracks) < 1)
            throw new Refusal("ERROR_290004");
    }

    /// <summary>What fits into the barracks, and what the heroes lack.</summary>
    public static int Room(World world, Player player) =>
        player.MaxSoldiers - player[Soldier] + player.Heroes.Sum(hero => Math.Max(0, hero.MaxSoldiers(world, player) - hero.Soldiers));
}

public sealed partial class Player
{
    /// <summary>When soldiers come for nothing again, in server time.</summary>
    public long NextDraft { get; set; }
}

public sealed partial class Today
{
    /// <summary>
    /// Rises only when a draft succeeds; refused ones cost nothing.
    /// </summary>
    public int Drafts { get; set; }
}
