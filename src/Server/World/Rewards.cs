namespace Tamberlow.Server;

public sealed partial class Player
{
    /// <summary>
    /// Gives the player something, and returns it as the entry of a reply's list of rewards. Equipment that does not fit into
    /// the bag comes by letter.
    /// </summary>
    /// <param name="kind">what it is</param>
    /// <param name="id">the item's or gem's row, 0 for what is only counted</param>
    /// <param name="amount">how many</param>
    public Reward Give(AllResourceType kind, int id, int amount)
    {
        var (total, item) = Take(kind, id, amount);
        return new() { Kind = (byte)kind, Id = id, Amount = amount, Total = total, Item = item };
    }

    /// <summary>Returns how much the player has then, and the thing itself when it takes a place of its own.</summary>
    (int Total, ItemState? Item) Take(AllResourceType kind, int id, int amount)
    {
        switch (kind)
        {
            case PartsItem when !HasRoomFor([new(kind, id, 1)]):
                LeftOver.Add(new(kind, id, 1));
                return (0, ItemState.InLetter);
            case PartsItem when NeedsPlace(id):
                return (1, AddItem((int)kind, id).ToWire());
            case PartsItem or NormalItem or BoxItem:
                var stack = FindStack(kind, id);
                if (stack is null)
                {
                    stack = AddItem((int)kind, id);
                    stack.Count = 0;
                }
                stack.Count += amount;
                return (stack.Count, stack.Count == amount ? stack.ToWire() : null);
            case Jewerly:
                Gems[id] = Gems.GetValueOrDefault(id) + amount;
                return (Gems[id], null);
            case Point_Purchased:
                Earn(Point, amount);
                Earn(Point_Purchased, amount);
                return (this[Point], null);
            default:
                Earn(kind, amount);
                return (this[kind], null);
        }
    }

    /// <summary>Gives things of one kind and returns them as messages carry things.</summary>
    public ItemState GiveItem(AllResourceType kind, int id, int count = 1) =>
        Give(kind, id, count).Item ?? Items.Find(item => item.Kind == id && item.Type == (int)kind)!.ToWire();

    /// <summary>How many gems of each kind lie in the box.</summary>
    public Dictionary<int, int> Gems { get; set; } = [];

    Item AddItem(int type, int kind)
    {
        var row = type == (int)PartsItem ? Tables.GetPartItemData(kind) : null;
        var item = new Item { Id = NewId(), Type = type, Kind = kind };
        if (row is not null)
        {
            item.SetLevel(0);
            item.Abilities = Strengths.Draw(Strengths.Dice, row);
        }
        Items.Add(item);
        return item;
    }
}
