namespace Tamberlow.Server;

/// <summary>Something in a player's bag, or worn by a hero.</summary>
public sealed class Item
{
    public double Id { get; set; }

    /// <summary>The row of its table, and the table: 1 things to use, 2 equipment, 3 boxes.</summary>
    public int Kind { get; set; }
    public int Type { get; set; }

    /// <summary>The hero that wears it; 0 for none.</summary>
    public double Wearer { get; set; }

    public int Count { get; set; } = 1;
    public int Level { get; set; }
    public int MainStat { get; set; }
    public int SubStat { get; set; }

    /// <summary>The gem in each socket: 0 for an open one, less for a locked one.</summary>
    public int[] Sockets { get; set; } = [-1, -1, -1, -1];

    /// <summary>What was added to equipment of the higher grades.</summary>
    public List<Ability> Abilities { get; set; } = [];

    /// <summary>Each level makes equipment stronger.</summary>
    public void SetLevel(int level)
    {
        if (Tables.GetPartItemData(Kind) is not { } row)
            throw new Refusal();
        Level = level;
        MainStat = row.MainInitialStat + level * row.MainDefaultStat;
        SubStat = row.SubInitialStat + level * row.SubDefaultStat;
    }

    /// <summary>As the game's own rules know it.</summary>
    public VoUdItem ToGame()
    {
        var item = new VoUdItem
        {
            OwnerItemID = Id, OwnerHeroID = Wearer, EItemID = Kind, EItemTypeID = Type, Level = Level, MainStat = MainStat, SubStat = SubStat,
            Count = Count, EJewelryID = Sockets,
        };
        foreach (var (index, ability) in Abilities.Index())
            item.SetAddAbility(index + 1, ability.Type, ability.Value);
        return item;
    }

    public ItemState ToWire() => new()
    {
        Id = Id, Wearer = Wearer, Kind = Kind, Type = Type, Level = Level, MainStat = MainStat, SubStat = SubStat, Count = Count,
        Socket1 = Sockets[0], Socket2 = Sockets[1], Socket3 = Sockets[2], Socket4 = Sockets[3],
        Strength1 = GetAbility(0).Type, Value1 = GetAbility(0).Value, Strength2 = GetAbility(1).Type, Value2 = GetAbility(1).Value,
        Strength3 = GetAbility(2).Type, Value3 = GetAbility(2).Value,
    };

    public Ability GetAbility(int place) => place < Abilities.Count ? Abilities[place] : new(0, 0);
}

public sealed record Ability(int Type, double Value);

public sealed partial class Player
{
    public List<Item> Items { get; set; } = [];

    /// <summary>How many places of the bag are taken. Only equipment needs any, and what is worn needs none.</summary>
    public int BagCount => Items.Count(item => item.Type == (int)PartsItem && item.Wearer == 0 && NeedsPlace(item.Kind));

    /// <summary>Whether the bag has a place for all of this.</summary>
    public bool HasRoomFor(IEnumerable<Gift> things) =>
        things.Count(thing => thing.Kind == PartsItem && NeedsPlace(thing.Id)) is var needed && (needed == 0 || BagCount + needed <= InventorySize);

    /// <summary>Pieces of equipment lie in a box of their own until they are put together.</summary>
    public static bool NeedsPlace(int equipment) => Tables.GetPartItemData(equipment) is not { IsComposition: 1 };

    /// <summary>The player's own thing, by an id that the game has sent.</summary>
    public Item GetItem(double id) => Items.Find(item => item.Id == id) ?? throw new Refusal();

    /// <summary>A piece of equipment that can be worn, with its row.</summary>
    public (Item Item, VoGdPartsItem Row) GetEquipment(double id)
    {
        var item = GetItem(id);
        return item.Type == (int)PartsItem && Tables.GetPartItemData(item.Kind) is { IsComposition: not 1 } row ? (item, row) : throw new Refusal();
    }

    public Item? FindStack(AllResourceType type, int kind) => Items.Find(item => item.Type == (int)type && item.Kind == kind);

    public void UseUp(Item? item, int count)
    {
        if (count == 0)
            return;
        if (item is null || item.Count < count)
            throw new Refusal();
        item.Count -= count;
        if (item.Count == 0)
            Items.Remove(item);
    }
}
