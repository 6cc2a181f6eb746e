/*
 * Answers the game's requests about a player's items: listing them, putting equipment on and off
 * heroes, selling, and making whole things out of pieces. Worn and unworn items share the one list
 * player.Items, and an item's Wearer, a hero's number or 0 for nobody, tells them apart. A handler
 * checks the wish and throws Refusal before it changes anything. Whatever changes a Wearer must
 * then call Muster, because the soldiers a hero leads depend on what he wears, and the game must
 * learn the new numbers through TellSoldiers or the reply.
 */
namespace Tamberlow.Server;

/// <summary>The bag, and what the heroes wear.</summary>
public sealed class Items : Feature
{
    public override Commands Commands => new()
    {
        { "Item.ITEMLIST", "ITEM_LIST", List },
        { "Item.PARTSLIST", "PARTS_LIST", ListPlace },
        { "Item.EQUIPLIST", "ITEM_EQUIPLIST", ListWorn },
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
        // Worn pieces are in this list too, so its length is not the number of things in the bag;
        // that is sent beside it.
        snapshot.Add("OwnerItem", new NetArray(ToWire(player.Items)));
        snapshot.Add("ItemCount", player.BagCount);
    }

    /// <summary>What is worn has changed: other soldiers may follow the hero.</summary>
    public static void Refit(Turn turn, Item item)
    {
        // A piece that nobody wears changes no hero's soldiers, so there is nothing to muster or
        // to tell.
        if (item.Wearer == 0)
            return;
        turn.Player.Muster(turn.World);
        turn.TellSoldiers();
    }

    public static ItemState[] ToWire(IEnumerable<Item> items) => [.. items.Select(item => item.ToWire())];

    /// <summary>The whole list comes in one part.</summary>
    static NetObject List(Turn turn) => new ItemList
    {
        Part = ItemList.LastPart, Items = ToWire(turn.Player.Items), InBag = turn.Player.BagCount,
        Heroes = turn.Read<ListItems>().WithHeroes ? Heroes.List(turn, turn.Player.Heroes) : null,
    };

    static NetObject ListWorn(Turn turn)
    {
        var page = turn.Read<ListWorn>();
        // Filtered first and cut into pages afterwards, so First counts worn pieces and not places
        // in the whole list.
        return new() { { "List", new NetArray(ToWire(turn.Player.Items.Where(item => item.Wearer > 0).Skip(page.First).Take(page.Count))) } };
    }

    static NetObject ListPlace(Turn turn)
    {
        var page = turn.Read<ListPlace>();
        // Place 0 would list whatever is not equipment, since PlaceOf gives 0 for it.
        return new() { { "It1_a", new NetArray(ToWire(turn.Player.Items.Where(item => PlaceOf(item) == page.Place).Skip(page.First).Take(page.Count))) } };
    }

    /// <summary>Where equipment is worn; 0 for everything else.</summary>
    static int PlaceOf(Item item) => item.Type == (int)PartsItem ? Tables.GetPartItemData(item.Kind)?.EPartsTypeID ?? 0 : 0;

    /// <summary>Whatever was in that place comes off, and another hero who wore the piece goes without.</summary>
    static NetObject PutOn(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<PutOnItem>();
        var hero = player.GetHero(wish.Hero);
        var (item, row) = player.GetEquipment(wish.Item);
        if (player.Level < row.WearLevel)
            throw new Refusal("ERROR_180101");
        // Past this check, the piece found below as the old one can't be the new one itself.
        if (item.Wearer == hero.Id)
            throw new Refusal();
        // Looked up before the new piece gets its wearer; afterwards the search could hit the new
        // piece and take that off instead. An empty place gives null, and the reply then says 0.
        var old = player.Items.Find(other => other.Wearer == hero.Id && PlaceOf(other) == row.EPartsTypeID);
        old?.Wearer = 0;
        item.Wearer = hero.Id;
        player.Muster(turn.World);
        player.Did(Deed.EquipmentWorn);
        // Read after mustering, so that the reply carries the new numbers; that is why
        // TellSoldiers isn't called here.
        var soldiers = player.Soldiers(turn.World);
        return new ItemPutOn
        {
            Hero = hero.Id, Item = item.Id, TakenOff = old?.Id ?? 0, InBag = player.BagCount, Heroes = soldiers.Heroes, Barracks = soldiers.Barracks,
        };
    }

    static NetObject TakeOff(Turn turn)
    {
        var player = turn.Player;
        var (item, _) = player.GetEquipment(turn.Double("It4_a"));
        // Fetched while the piece still names its wearer, for the reply needs him after Wearer is
        // cleared.
        var hero = player.GetHero(item.Wearer);
        item.Wearer = 0;
        player.Muster(turn.World);
        turn.TellSoldiers();
        return new ItemTakenOff
        {
            Item = item.Id, InBag = player.BagCount, Hero = new() { Hero = hero.Id, Soldiers = hero.Soldiers }, Barracks = player[Soldier],
        };
    }

    static NetObject TakeAllOff(Turn turn)
    {
        var hero = turn.Player.GetHero(turn.Double("It2_a"));
        var worn = turn.Player.Items.FindAll(item => item.Wearer == hero.Id);
        worn.ForEach(item => item.Wearer = 0);
        return Moved(turn, new AllTakenOff { Items = [.. worn.Select(item => item.Id)], InBag = turn.Player.BagCount });
    }

    /// <summary>Two heroes change clothes.</summary>
    static NetObject Exchange(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<ExchangeEquipment>();
        var one = player.GetHero(wish.Hero);
        var other = player.GetHero(wish.Other);
        if (one == other)
            throw new Refusal();
        var worn = player.Items.FindAll(item => item.Wearer == one.Id || item.Wearer == other.Id);
        // One pass over a list gathered beforehand turns each piece once. With heroes 3 and 5, a
        // piece of 3 goes to 5 and one of 5 to 3; two passes, one for each hero, would hand the
        // first pieces straight back.
        worn.ForEach(item => item.Wearer = item.Wearer == one.Id ? other.Id : one.Id);
        return Moved(turn,
            new EquipmentExchanged { Items = [.. worn.Select(item => item.Id)], Wearers = [.. worn.Select(item => item.Wearer)], InBag = player.BagCount });
    }

    /// <summary>
    /// The caller has built the reply before this musters, so soldiers' numbers don't belong in it;
    /// TellSoldiers brings them.
    /// </summary>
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
        var wish = turn.Read<SellItem>();
        var item = player.GetItem(wish.Item);
        Sell(player, item, Turn.Count(wish.Count));
        return new ItemSold { Item = item.Id, Coin = player[Coin], Left = item.Count, InBag = player.BagCount };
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
        // Reckoned in long and capped: 50,000 pieces at 50,000 coin make 2,500,000,000, more than
        // an int holds, and pay 2,147,483,647. The smith's refund is added once, whatever the
        // count, and one below zero counts as nothing.
        player.Earn(Coin, (int)Math.Min((long)row.Price * count + Math.Max(0, SmithPrices.GetRefund(item.ToGame(), toNone: true)), int.MaxValue));
    }

    /// <summary>Enough pieces make the whole thing.</summary>
    static NetObject PutTogether(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<PutTogether>();
        var item = player.GetItem(wish.Pieces);
        // The game must name exactly the number that one whole thing takes: where the table says
        // 10, a wish for 20 is refused, not made into two.
        if (Tables.GetItemData(item.Type, item.Kind) is not VoGdNormalItem { IsComposition: 1 } row || wish.Count != row.CompositionCount)
            throw new Refusal();
        // Used up before the reply is put together, because Total there reads what is left of the
        // pieces.
        player.UseUp(item, row.CompositionCount);
        return new Rewards
        {
            List =
            [
                new() { Kind = (byte)item.Type, Id = item.Kind, Amount = -row.CompositionCount, Total = item.Count },
                player.Give((AllResourceType)row.CompositionEItemTypeID, row.CompositionEItemID, 1),
            ],
        };
    }
}

public sealed partial class Player
{
    public int InventorySize { get; set; }
}
