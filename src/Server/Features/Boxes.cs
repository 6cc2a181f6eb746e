namespace Tamberlow.Server;

/// <summary>Boxes and packages: what each may hold, and how likely it is, stands in their tables.</summary>
public sealed class Boxes : Feature
{
    /// <summary>As many as the game opens at a time.</summary>
    const int Most = 100;

    /// <summary>Gold from a single box of which everybody hears.</summary>
    const int MuchGold = 50;

    public override Commands Commands => new() { { "Item.OPEN", "ITEM_OPEN", Open } };

    static NetObject Open(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<OpenBoxes>();
        var count = Turn.Count(wish.Count);
        var boxes = player.GetItem(wish.Boxes);
        if (boxes.Type != (int)BoxItem || Tables.GetTreasureBoxItemIData(boxes.Kind) is not { } row || count > Most)
            throw new Refusal();
        if (player.Level < row.PlayerLevel)
            throw new Refusal("ERROR_80203");
        var key = row.OpenItemCount > 0 ? player.FindStack(NormalItem, row.OpenEItemID) ?? throw new Refusal() : null;
        player.UseUp(key, row.OpenItemCount * count);
        player.UseUp(boxes, count);
        player.Did(Deed.BoxesOpened, count);
        List<Gift> finds = [.. Enumerable.Range(0, count).SelectMany(_ => Draw(turn.World.Dice, row))];
        foreach (var find in finds)
            if (find.Kind == PartsItem)
                Chat.TellFind(turn.World, player, find.Id);
            else if (find.Kind == Point && find.Amount >= MuchGold)
                Chat.TellGold(turn.World, player, find.Amount, row);
        return new BoxesOpened
        {
            Key = key?.Id ?? -1, KeysLeft = key?.Count ?? 0, Boxes = boxes.Id, BoxesLeft = boxes.Count,
            Finds = [.. Together(finds).Select(gift => player.Give(gift.Kind, gift.Id, gift.Amount))],
        };
    }

    /// <summary>What one box holds: each of its places is filled or not, and then with one thing or several of a group, all equally likely.</summary>
    public static IEnumerable<Gift> Draw(Random dice, VoGdTreasureBoxItem box)
    {
        for (var place = 0; place < box.GroupId.Length; place++)
        {
            if (Tables._item.GetItemGroupByIndex(box.GroupId[place]) is not { } group || dice.NextDouble() >= box.GroupRate[place])
                continue;
            for (var left = dice.Next(box.MinCount[place], box.MaxCount[place] + 1); left > 0; left--)
            {
                var thing = group[dice.Next(group.Count)];
                yield return new((AllResourceType)thing.RewardType, thing.RewardID, dice.Next(thing.MinCount, thing.MaxCount + 1));
            }
        }
    }

    /// <summary>What takes a place of its own comes piece by piece, everything else as one heap of its kind.</summary>
    static IEnumerable<Gift> Together(IEnumerable<Gift> gifts) =>
        from gift in gifts
        group gift by gift with { Amount = 0 } into heap
        from part in heap.Key.Kind == PartsItem && Player.NeedsPlace(heap.Key.Id)
            ? heap : Enumerable.Repeat(heap.Key with { Amount = heap.Sum(gift => gift.Amount) }, 1)
        select part;
}
