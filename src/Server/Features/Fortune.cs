namespace Tamberlow.Server;

/// <summary>The wheel of fortune: some turns are free every morning, others cost gold or an advertisement. The table says how likely each prize is.</summary>
public sealed class Fortune : Feature
{
    const int FreeTurn = 1, AdvertisedTurn = 2, PaidTurn = 3;

    static VoGdPlayerConfig Start => Tables.GetPlayerConfig()!;

    public override Commands Commands => new()
    {
        { "Player.ROULETTEINFO", "PLAYER_ROULETTEINFO", turn => Tell(turn.Player) },
        { "Player.ROULETTE", "PLAYER_ROULETTE", Spin },
    };

    public override void Begin(World world, Player player) => player.Notices |= Notices.Wheel;

    /// <summary>Turns that were given to the player stay; the free ones do not add up.</summary>
    public override void NewDay(World world, Player player)
    {
        player[Offering] = Math.Max(player[Offering], Start.Offering);
        world.Tell(player, "PLAYER_ROULETTEINFO", Tell(player));
        player.Notify(world, Notices.Wheel);
    }

    static NetObject Tell(Player player) => new() { { "1", player[Offering] } };

    static NetObject Spin(Turn turn)
    {
        var player = turn.Player;
        switch (turn.Data.GetByte("1"))
        {
            case FreeTurn when player[Offering] > 0:
                player[Offering]--;
                break;
            case AdvertisedTurn:
                player.Watch(AD_REWARD_ID.ROULETTE_FREESPIN);
                break;
            case PaidTurn:
                player.Pay(Point, Start.OfferingPrice);
                break;
            default:
                throw new Refusal();
        }
        var prize = turn.World.Dice.Pick(Tables.GetRoulette(player.Level), row => row.Weight);
        return new WheelTurned
        {
            Offerings = player[Offering], Gold = player[Point], Prize = prize.idx,
            Rewards = [player.Give((AllResourceType)prize.RewardType, prize.RewardID, prize.RewardNum)],
        };
    }
}
