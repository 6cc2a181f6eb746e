namespace Tamberlow.Server;

/// <summary>The bag, and what the heroes wear.</summary>
public sealed class Items : Feature
{
    /// <summary>The whole list comes in one part, which is called the last one.</summary>
    const int LastPart = 4;

    public override Commands Commands => new()
    {
        { "Item.ITEMLIST", "ITEM_LIST", List },
        { "Item.PARTSLIST", "PARTS_LIST", ListPlace },
        { "Item.EQUIPLIST", "ITEM_EQUIPLIST", turn => new() { { "List", ToWire(Page(turn, "I1", "I2", item => item.Wearer > 0)) } } },
        { "Item.EQUIP", "ITEM_EQUIP", PutOn },
        { "Item.DISMOUNT", "ITEM_DISMOUNT", TakeOff },
        { "Item.ALLDISMOUNT", "ITEM_ALLDISMOUNT", TakeAllOff },
        { "Item.CHANGEITEM", "ITEM_CHANGEITEM", Exchange },
        { "Item.SELL", "ITEM_SELL", Sell },
        { "Item.COMPOSITION", "ITEM_COMPOSITION", PutTogether },
    };

    public override void Begin(World world, Player player) => player.InventorySize = Tables.GetPlayerConfig()!.InventoryCount;

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        snapshot.Add("OwnerItem", ToWire(player.Items));
        snapshot.Add("ItemCount", player.BagCount);
    }

    /// <summary>What is worn has changed: other soldiers may follow the hero.</summary>
    public static void Refit(Turn turn, Item item)
    {
        if (item.Wearer == 0)
            return;
        turn.Player.Muster(turn.World);
        turn.TellSoldiers();
    }

    public static NetArray ToWire(IEnumerable<Item> items) => new(items.Select(item => item.ToWire()));

    static IEnumerable<Item> Page(Turn turn, string first, string count, Func<Item, bool> isWanted) =>
        turn.Player.Items.Where(isWanted).Skip(turn.Int(first)).Take(turn.Int(count));

    static NetObject List(Turn turn)
    {
        var reply = new NetObject { { "I1", LastPart }, { "I2", ToWire(turn.Player.Items) }, { "I3", turn.Player.BagCount } };
        if (turn.Bool("I2"))
            reply.Add("I4", Heroes.List(turn, turn.Player.Heroes));
        return reply;
    }

    static NetObject ListPlace(Turn turn)
    {
        var place = turn.Int("It1_c");
        return new() { { "It1_a", ToWire(Page(turn, "It1_a", "It1_b", item => PlaceOf(item) == place)) } };
    }

    /// <summary>Where equipment is worn; 0 for everything else.</summary>
    static int PlaceOf(Item item) => item.Type == (int)PartsItem ? Tables.GetPartItemData(item.Kind)?.EPartsTypeID ?? 0 : 0;

    /// <summary>Whatever was in that place comes off, and another hero who wore the piece goes without.</summary>
    static NetObject PutOn(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("It3_a"));
        var (item, row) = player.GetEquipment(turn.Double("It3_b"));
        if (player.Level < row.WearLevel)
            throw new Refusal("ERROR_180101");
        if (item.Wearer == hero.Id)
            throw new Refusal();
        var old = player.Items.Find(other => other.Wearer == hero.Id && PlaceOf(other) == row.EPartsTypeID);
        old?.Wearer = 0;
        item.Wearer = hero.Id;
        player.Muster(turn.World);
        player.Did(Deed.EquipmentWorn);
        return new()
        {
            { "I1", hero.Id }, { "I2", item.Id }, { "I3", old?.Id ?? 0 }, { "I4", player.BagCount },
            { "I6", new NetArray(player.Soldiers(turn.World).Heroes.Select(hero => (NetObject)hero)) }, { "I7", player[Soldier] },
        };
    }

    static NetObject TakeOff(Turn turn)
    {
        var player = turn.Player;
        var (item, _) = player.GetEquipment(turn.Double("It4_a"));
        var hero = player.GetHero(item.Wearer);
        item.Wearer = 0;
        player.Muster(turn.World);
        turn.TellSoldiers();
        return new() { { "I1", item.Id }, { "I2", player.BagCount }, { "I3", new NetObject { { "H1", hero.Id }, { "H2", hero.Soldiers } } }, { "I4", player[Soldier] } };
    }

    static NetObject TakeAllOff(Turn turn)
    {
        var hero = turn.Player.GetHero(turn.Double("It2_a"));
        var worn = turn.Player.Items.FindAll(item => item.Wearer == hero.Id);
        worn.ForEach(item => item.Wearer = 0);
        return Moved(turn, new() { { "I1", worn.Select(item => item.Id).ToArray() }, { "I2", turn.Player.BagCount } });
    }

    /// <summary>Two heroes change clothes.</summary>
    static NetObject Exchange(Turn turn)
    {
        var player = turn.Player;
        var (one, other) = (player.GetHero(turn.Double("I1")), player.GetHero(turn.Double("I2")));
        if (one == other)
            throw new Refusal();
        var worn = player.Items.FindAll(item => item.Wearer == one.Id || item.Wearer == other.Id);
        worn.ForEach(item => item.Wearer = item.Wearer == one.Id ? other.Id : one.Id);
        return Moved(turn, new() { { "I1", worn.Select(item => item.Id).ToArray() }, { "I2", worn.Select(item => item.Wearer).ToArray() }, { "I3", player.BagCount } });
    }

    static NetObject Moved(Turn turn, NetObject reply)
    {
        turn.Player.Muster(turn.World);
        turn.TellSoldiers();
        return reply;
    }

    /// <summary>What enhancing has cost comes back with the price. What is worn or holds gems stays.</summary>
    static NetObject Sell(Turn turn)
    {
        var player = turn.Player;
        var item = player.GetItem(turn.Double("It5_a"));
        Sell(player, item, turn.Count("It5_b"));
        return new() { { "It5_a", item.Id }, { "It5_b", player[Coin] }, { "It5_c", item.Count }, { "It5_d", player.BagCount } };
    }

    /// <summary>Coin for something that nobody wears, and for what the smith has added to it.</summary>
    public static void Sell(Player player, Item item, int count)
    {
        var row = Tables.GetItemData(item.Type, item.Kind) ?? throw new Refusal();
        if (item.Sockets.Any(gem => gem > 0))
            throw new Refusal("ERROR_80109");
        if (item.Wearer != 0)
            throw new Refusal("ERROR_80107");
        player.UseUp(item, count);
        player.Earn(Coin, (int)Math.Min((long)row.Price * count + Math.Max(0, SmithPrices.GetRefund(item.ToGame(), toNone: true)), int.MaxValue));
    }

    /// <summary>Enough pieces make the whole thing.</summary>
    static NetObject PutTogether(Turn turn)
    {
        var player = turn.Player;
        var item = player.GetItem(turn.Double("I1"));
        if (Tables.GetItemData(item.Type, item.Kind) is not VoGdNormalItem { IsComposition: 1 } row || turn.Int("I2") != row.CompositionCount)
            throw new Refusal();
        player.UseUp(item, row.CompositionCount);
        return new()
        {
            { "R", new NetArray(new NetObject[]
                {
                    new() { { "1", (byte)item.Type }, { "2", item.Kind }, { "3", -row.CompositionCount }, { "4", item.Count } },
                    player.Give((AllResourceType)row.CompositionEItemTypeID, row.CompositionEItemID, 1),
                }) },
        };
    }
}

public sealed partial class Player
{
    public int InventorySize { get; set; }
}
