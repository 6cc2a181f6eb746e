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
    public NetObject Give(AllResourceType kind, int id, int amount)
    {
        var reward = new NetObject { { "1", (byte)kind }, { "2", id }, { "3", amount } };
        switch (kind)
        {
            case PartsItem when !HasRoomFor([new(kind, id, 1)]):
                LeftOver.Add(new(kind, id, 1));
                reward.Add("4", 0);
                reward.Add("5", new NetObject { { "F", true } });
                break;
            case PartsItem when NeedsPlace(id):
                var piece = AddItem((int)kind, id);
                reward.Add("4", 1);
                reward.Add("5", piece.ToWire());
                break;
            case PartsItem or NormalItem or BoxItem:
                var stack = FindStack(kind, id);
                if (stack is null)
                    (stack = AddItem((int)kind, id)).Count = 0;
                stack.Count += amount;
                reward.Add("4", stack.Count);
                if (stack.Count == amount)
                    reward.Add("5", stack.ToWire());
                break;
            case Jewerly:
                Gems[id] = Gems.GetValueOrDefault(id) + amount;
                reward.Add("4", Gems[id]);
                break;
            case Point_Purchased:
                Earn(Point, amount);
                Earn(Point_Purchased, amount);
                reward.Add("4", this[Point]);
                break;
            default:
                Earn(kind, amount);
                reward.Add("4", this[kind]);
                break;
        }
        return reward;
    }

    /// <summary>Gives things of one kind and returns them as messages carry things.</summary>
    public NetObject GiveItem(AllResourceType kind, int id, int count = 1)
    {
        var reward = Give(kind, id, count);
        return reward.Has("5") ? reward.GetObject("5") : Items.Find(item => item.Kind == id && item.Type == (int)kind)!.ToWire();
    }

    /// <summary>How many gems of each kind lie in the box.</summary>
    public Dictionary<int, int> Gems { get; set; } = [];

    Item AddItem(int type, int kind)
    {
        var row = type == (int)PartsItem ? GameDataManager.GetInstance().GetPartItemData(kind) : null;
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
