/*
 * Moves gems between a player's stock and the sockets of a piece of equipment, and turns gems into
 * others. A command that changes something reads its wish, refuses what does not fit, takes the
 * price or the gems, and replies with the new state. The stock is player.Gems, counted by gem id;
 * a place in item.Sockets holds Locked, Empty or the id of the gem inside. Games count sockets
 * from 1, the array from 0, hence the steps of one between them.
 */
namespace Tamberlow.Server;

/// <summary>Gems: sockets to be opened, filled and emptied, small stones that become larger ones, and others cut anew.</summary>
public sealed class Gems : Feature
{
    const int First = 4001, Hammer = 1013, Locked = -1, Empty = 0, Highest = 8;

    public override Commands Commands => new()
    {
        { "Jewelry.LIST", "JEWELRY_LIST", turn => new GemList { Counts = Count(turn.Player) } },
        { "Jewelry.OPEN", "JEWELRY_OPEN", OpenSocket },
        { "Jewelry.EQUIP", "JEWELRY_EQUIP", Set },
        { "Jewelry.DISMOUNT", "JEWELRY_DISMOUNT", TakeOut },
        { "Jewelry.COMPOSITION", "JEWELRY_COMPOSITION", Combine },
        { "Jewelry.CHANGE", "JEWELRY_CHANGE", CutAnew },
    };

    /// <summary>How many of each kind, in the order of the table.</summary>
    static int[] Count(Player player)
    {
        // The array runs from First to the highest id in the table, so a gem's place is its id
        // less First: 4003 goes to place 2. Kinds that the player lacks stay 0.
        var counts = new int[Tables._item.GetJewelryList().Keys.Max() - First + 1];
        foreach (var (gem, count) in player.Gems)
            counts[gem - First] = count;
        return counts;
    }

    static VoGdJewelry Row(int gem) => Tables.GetJewelry(gem) ?? throw new Refusal();

    static VoGdJewelryGrade Prices(int level) => Tables._item.GetJewelGrade(level) ?? throw new Refusal();

    static NetObject OpenSocket(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<OpenSocket>();
        var (item, row) = player.GetEquipment(wish.Item);
        // Checked before a hammer is used up, so a socket that is already open costs nothing.
        Require(item, row, wish.Socket, Locked);
        var hammers = player.FindStack(NormalItem, Hammer) ?? throw new Refusal("ERROR_490403");
        player.UseUp(hammers, 1);
        item.Sockets[wish.Socket - 1] = Empty;
        return new SocketOpened { Item = item.Id, Socket = wish.Socket, Hammers = hammers.Id, HammersLeft = hammers.Count };
    }

    static NetObject Set(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<SetGem>();
        var gem = Row(wish.Gem);
        var (item, row) = player.GetEquipment(wish.Item);
        Require(item, row, wish.Socket, Empty);
        // Take leaves an entry in the stock even when it falls to 0, so the reply can read what is
        // left.
        Take(player, gem, 1);
        player.Pay(Coin, Prices(gem.Level).InsertCoin);
        item.Sockets[wish.Socket - 1] = gem.idx;
        player.Did(Deed.GemsSet);
        // Comes after the socket is filled, so that it works on the piece with its new gem.
        Items.Refit(turn, item);
        return new GemSet { Gem = gem.idx, Left = player.Gems[gem.idx], Item = item.Id, Socket = wish.Socket, Coin = player[Coin] };
    }

    /// <summary>A socket that the piece's grade has, and that is as it must be.</summary>
    static void Require(Item item, VoGdPartsItem row, int socket, int state)
    {
        // The range is checked first because socket - 1 becomes an index: socket 0 would ask for
        // place -1.
        if (socket < 1 || socket > Tables._item.GetJewelrySlotCnt(row.EGradeID))
            throw new Refusal("ERROR_260023");
        if (item.Sockets[socket - 1] != state)
            throw new Refusal();
    }

    /// <summary>The game names the gem, not its socket: the first that holds one gives it back.</summary>
    static NetObject TakeOut(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<TakeOutGem>();
        var gem = Row(wish.Gem);
        var (item, _) = player.GetEquipment(wish.Item);
        // IndexOf gives -1 when no socket holds the gem, which becomes 0 and is refused; a gem in
        // place 2 gives socket 3.
        var socket = Array.IndexOf(item.Sockets, gem.idx) + 1;
        if (socket < 1)
            throw new Refusal();
        player.Pay(Point, Prices(gem.Level).RemovePoint);
        item.Sockets[socket - 1] = Empty;
        player.Give(Jewerly, gem.idx, 1);
        Items.Refit(turn, item);
        return new GemTakenOut { Gem = gem.idx, Count = player.Gems[gem.idx], Item = item.Id, Socket = socket, Gold = player[Point] };
    }

    /// <summary>Several of a kind become one of the next level, whose id follows theirs.</summary>
    static NetObject Combine(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<CombineGems>();
        var gem = Row(wish.Gem);
        var count = Turn.Count(wish.Count);
        // The level is checked first, so that no prices are sought above Highest. The count must
        // be a whole multiple: if NeedCount were 3, 9 stones would make 3, and 10 would be
        // refused.
        if (gem.Level >= Highest || count % Prices(gem.Level + 1).NeedCount != 0)
            throw new Refusal();
        Take(player, gem, count);
        player.Give(Jewerly, gem.idx + 1, count / Prices(gem.Level + 1).NeedCount);
        return Counts(player, gem.idx, gem.idx + 1);
    }

    static NetObject CutAnew(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<CutGems>();
        var gem = Row(wish.Gem);
        var other = Row(wish.Other);
        var count = Turn.Count(wish.Count);
        if (gem == other || gem.Level != other.Level)
            throw new Refusal();
        Take(player, gem, count);
        // The table decides both the amount and what it is paid in, so the reply carries gold and
        // coin alike.
        var (kind, price) = Prices(gem.Level).GetPriceOfCutting(count);
        player.Pay(kind, price);
        player.Give(Jewerly, other.idx, count);
        return Counts(player, gem.idx, other.idx) with { Gold = player[Point], Coin = player[Coin] };
    }

    static void Take(Player player, VoGdJewelry gem, int count)
    {
        if (player.Gems.GetValueOrDefault(gem.idx) < count)
            throw new Refusal();
        player.Gems[gem.idx] -= count;
    }

    /// <summary>
    /// Reports the stock as it stands, so it is called after Take and Give.
    /// </summary>
    static GemsChanged Counts(Player player, int from, int to) => new() { Gem = from, Left = player.Gems[from], Other = to, Count = player.Gems[to] };
}
