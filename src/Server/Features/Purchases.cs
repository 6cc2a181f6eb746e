/*
 * Sells extra capacity and military commands. The three slot handlers look up the price of the
 * next step by what the player owns already, let the private Pay charge it, and then raise the
 * stored count. BuyCommand goes its own way, with gold priced by the day's purchases or an
 * advertisement in place of payment.
 */
namespace Tamberlow.Server;

/// <summary>Room for more: for builders, trainers, heroes and things, and command for more battles. Each time costs more.</summary>
public sealed class Purchases : Feature
{
    public override Commands Commands => new()
    {
        { "Player.ADDSLOT", "PLAYER_DEVELOPSLOT", AddWorkSlot },
        { "Hero.ADDSLOT", "HERO_ADD_SLOT", AddHeroSlot },
        { "Player.INCREASESLOT", "INVENTORY_SLOT", AddInventoryRow },
        { "Player.BUYMC", "PLAYER_BUYMC", BuyCommand },
    };

    static NetObject AddWorkSlot(Turn turn)
    {
        var player = turn.Player;
        switch ((WaittingTimeType)turn.Int("P1"))
        {
            case WaittingTimeType.Build:
                // The row is found by the player's own slots, without those the rights add; the
                // reply below sends the sum of both.
                var build = Tables.GetNextBuilders(player.BuildSlots)!;
                Pay(player, build.AddDevelopBuildingCountCoin, build.AddDevelopBuildingCount);
                player.BuildSlots++;
                break;
            case WaittingTimeType.Training:
                var training = Tables.GetNextTrainers(player.TrainingSlots)!;
                Pay(player, training.AddDevelopTrainingCountCoin, training.AddDevelopTrainingCount);
                player.TrainingSlots++;
                break;
            default:
                throw new Refusal();
        }
        return new WorkPlaces
        {
            Trainers = player.TrainingSlots + player.Rights.TrainingProgressCount, Builders = player.BuildSlots + player.Rights.BuildingProgressCount,
            Gold = player[Point], HeroPlaces = player.HeroSlots, Coin = player[Coin],
        };
    }

    static NetObject AddHeroSlot(Turn turn)
    {
        var player = turn.Player;
        var price = Tables.GetSpendData(player.HeroSlots)!;
        Pay(player, price.AddRecruitHeroPriceCoin, price.AddRecruitHeroPrice);
        player.HeroSlots++;
        return new HeroPlaceAdded { Places = player.HeroSlots, Gold = player[Point], Coin = player[Coin] };
    }

    static NetObject AddInventoryRow(Turn turn)
    {
        var player = turn.Player;
        var price = Tables.GetNextRow(player.InventorySize)!;
        // Without a next row the price may be null, so this check must come before the price is
        // read.
        if (!Tables.HasNextRow(player.InventorySize))
            throw new Refusal("ERROR_190012");
        Pay(player, price.AddInventoryCountCoin, price.AddInventoryCount);
        player.InventorySize += GrowingPrices.PlacesInARow;
        return new BagGrown { Places = player.InventorySize, Gold = player[Point], Coin = player[Coin] };
    }

    /// <summary>Coin, where a coin price stands in the table, or else gold; without either there is nothing more to buy.</summary>
    static void Pay(Player player, int coin, int gold)
    {
        if (coin < 1 && gold < 1)
            throw new Refusal("ERROR_190012");
        // With 5000 coin and 50 gold in the row, 5000 coin is paid; with 0 coin, 50 gold.
        player.Pay(coin > 0 ? Coin : Point, coin > 0 ? coin : gold);
    }

    static NetObject BuyCommand(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<BuyOrders>();
        var count = Turn.Count(wish.Count);
        if (wish.IsAdvertised)
        {
            // An advertisement replaces the count wished for with the table's RewardNum, and
            // neither the limit nor CommandsBought comes into play.
            player.Watch(AD_REWARD_ID.BATTLECOMMAND);
            count = Tables.RewardAd.GetRewardData((int)AD_REWARD_ID.BATTLECOMMAND)!.RewardNum;
        }
        else if (count > player.MostCommand - player[MilitaryCommand])
            throw new Refusal();
        else
        {
            // The price starts from what was bought earlier today, so it is worked out before the
            // count rises: after 3, buying 2 asks for GetPriceOfOrders(3, 2) and leaves 5.
            player.Pay(Point, Tables.GetPriceOfOrders(player.Today.CommandsBought, count));
            player.Today.CommandsBought += count;
        }
        player.Earn(MilitaryCommand, count);
        return new OrdersBought { Orders = player[MilitaryCommand], Gold = player[Point], Today = player.Today.CommandsBought };
    }
}

public sealed partial class Player
{
    /// <summary>How many commands come back by themselves or can be bought.</summary>
    public int MostCommand => Tables.GetPlayerConfig()!.MilitaryCommand + Rights.MaxBuyMilitaryCommand;
}

public sealed partial class Today
{
    /// <summary>
    /// Grows with purchases for gold, not with watched advertisements; Login reports it as
    /// OrdersBought.
    /// </summary>
    public int CommandsBought { get; set; }
}
