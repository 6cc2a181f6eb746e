using System.Globalization;

namespace Tamberlow.Server;

/// <summary>What was bought for a month comes every morning, also to who is away.</summary>
public sealed class Deliveries : Feature
{
    const int Days = 30;

    public static void Begin(World world, Player player, VoGdPurchasableItem product)
    {
        player.Deliveries[product.idx] = new(world.Day, Days - 1);
        Deliver(world, player, product, 1, 1);
    }

    public override void NewDay(World world, Player player)
    {
        foreach (var (idx, delivery) in player.Deliveries.ToList())
        {
            var missed = Math.Clamp(world.Day - delivery.Last, 0, delivery.Left);
            if (missed > 0)
                Deliver(world, player, Shop.Find(idx), Days - delivery.Left + missed, missed);
            if (missed == delivery.Left)
                player.Deliveries.Remove(idx);
            else
                player.Deliveries[idx] = new(world.Day, delivery.Left - missed);
        }
    }

    public override void FollowClock(World world, Player player, Correction correction)
    {
        foreach (var (idx, delivery) in player.Deliveries.ToList())
            player.Deliveries[idx] = delivery with { Last = correction.Move(world, delivery.Last) };
    }

    /// <summary>Whoever comes home after days finds one letter with all that has come, not one for each morning.</summary>
    /// <param name="last">the number of the latest delivery</param>
    static void Deliver(World world, Player player, VoGdPurchasableItem product, int last, int count)
    {
        var unread = world.Letters.Where(letter => letter is { Kind: LetterKind.PackageDelivery, IsRead: false, HasOpenGift: true }
            && letter.Owner == player.Id && letter.Details[0] == product.productid).ToList();
        foreach (var letter in unread)
        {
            count += CountDelivered(letter);
            world.Remove(letter);
        }
        Letters.Write(world, player, LetterKind.PackageDelivery, [product.productid, $"{last}", $"{count}"],
            new Gift((AllResourceType)product.reward_type, product.reward_id, count * product.reward_num));
    }

    /// <summary>How many mornings a letter stands for.</summary>
    public static int CountDelivered(Letter letter) => letter.Details is [_, _, var count] ? int.Parse(count, CultureInfo.InvariantCulture) : 1;
}

/// <summary>Something that comes every morning: the day on which it last came, and how many mornings are left.</summary>
public sealed record Delivery(int Last, int Left);

public sealed partial class Player
{
    /// <summary>By products.</summary>
    public Dictionary<int, Delivery> Deliveries { get; set; } = [];

    /// <summary>How many more mornings bring what was bought for a month.</summary>
    public int DeliveriesLeft(SHOP_ITEMTYPE type) =>
        Deliveries.Where(delivery => Tables.Shop.GetAllData().Any(product => product.idx == delivery.Key && product.type == (int)type))
            .Sum(delivery => delivery.Value.Left);
}
