namespace Tamberlow.Server;

/// <summary>The bag, and what the heroes wear.</summary>
public sealed class Items : Feature
{
    public override Commands Commands => new() { { "Item.EQUIPLIST", "ITEM_EQUIPLIST", Worn } };

    public override void Begin(World world, Player player) => player.InventorySize = Tables.GetPlayerConfig()!.InventoryCount;

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        snapshot.Add("OwnerItem", new NetArray(player.Items.Select(item => item.ToWire())));
        snapshot.Add("ItemCount", player.BagCount);
    }

    static NetObject Worn(Turn turn)
    {
        var worn = turn.Player.Items.Where(item => item.Wearer > 0).Skip(turn.Int("I1")).Take(turn.Int("I2"));
        return new() { { "List", new NetArray(worn.Select(item => item.ToWire())) } };
    }
}

public sealed partial class Player
{
    public int InventorySize { get; set; }
}
