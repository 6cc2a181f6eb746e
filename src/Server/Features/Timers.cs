namespace Tamberlow.Server;

/// <summary>Everything that takes time: it ends by itself, or gold and hourglasses end it.</summary>
public sealed class Timers : Feature
{
    /// <summary>A game whose clock runs a little ahead asks once, and takes no for an answer.</summary>
    public const int Tolerance = 3;

    public override Commands Commands => new()
    {
        { "WaittingTime.CHECK", "WAITTINGTIME_CHECK", turn => List(turn.World, Finish(turn.World, turn.Player)) },
        { "WaittingTime.INIT", "WAITTINGTIME_INIT", Hurry },
    };

    public override void Describe(World world, Player player, NetObject snapshot) =>
        snapshot.Add("OwnerWaittingTime", new NetArray(player.Countdowns.Select(countdown => (NetObject)countdown.ToWire(world))));

    /// <summary>Ends a countdown that is over, and tells the player.</summary>
    public static void Finish(World world, Player player, double id)
    {
        if (player.Countdowns.Find(countdown => countdown.Id == id) is not { } over)
            return;
        End(world, player, over);
        world.Tell(player, "WAITTINGTIME_CHECK", List(world, [over]));
        Rules.ForEach(feature => feature.Notice(world, player));
    }

    static List<Countdown> Finish(World world, Player player)
    {
        var over = player.Countdowns.FindAll(countdown => world.IsOver(countdown.Ends));
        over.ForEach(countdown => End(world, player, countdown));
        return over;
    }

    public static void End(World world, Player player, Countdown countdown)
    {
        world.Touch(player).Countdowns.Remove(countdown);
        countdown.Ends = Math.Min(countdown.Ends, world.Milliseconds);
        Rules.ForEach(feature => feature.Finish(world, player, countdown));
    }

    static WaitsOver List(World world, List<Countdown> finished) => new() { Waits = [.. finished.Select(countdown => countdown.ToWire(world))] };

    /// <summary>Only what must be over before the player can go on: the rest after a single blow of the smith's is worth less than one gold.</summary>
    static NetObject Hurry(Turn turn)
    {
        var player = turn.Player;
        var countdown = player.Countdowns.Find(countdown => countdown.Id == turn.Double("W1") && countdown.Blocks) ?? throw new Refusal();
        var secondsLeft = turn.World.SecondsToPay(countdown.Ends);
        var (price, itemId) = Tables.GetPriceOfEnd(countdown.Type, secondsLeft);
        var item = player.FindStack(NormalItem, itemId);
        var used = Math.Min(price, item?.Count ?? 0);
        player.UseUp(item, used);
        player.Pay(Point, price - used);
        End(turn.World, player, countdown);

        if (secondsLeft <= Tolerance)
            turn.Tell("WAITTINGTIME_CHECK", List(turn.World, [countdown])); // the game may have taken it off its list, and know no more what it was about
        return new WaitEnded
        {
            Id = countdown.Id, Gold = player[Point], Item = used > 0 ? item!.Id : WaitEnded.NoItem, ItemsLeft = item?.Count ?? 0, Subject = countdown.Subject,
            Value = countdown.Value,
        };
    }
}
