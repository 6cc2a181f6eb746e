/*
 * Checks what rewards and item replies do to the player's totals and bag, and which gains the
 * popup lists. Wire objects built with the helpers of ReplyTests go straight to NetReciveItem
 * through Take, or by command name through Receive, and the tests then compare Gains with the
 * state in User and Player. The small game holds two parts rows, 7 and 8, and only 8 has
 * IsComposition set; many expectations rest on that difference.
 */
using static Tamberlow.Core.Enums.AllResourceType;
using ItemType = Tamberlow.Core.Enums.ItemType;

namespace Tamberlow.Game.Tests.Net;

public sealed class ItemReplyTests() : ReplyTests(
    SmallGame.Table("epartsitem.csv", new VoGdPartsItem { idx = 7 }, new VoGdPartsItem { idx = 8, IsComposition = 1 }))
{
    // Reads the rewards back from a NetArray instead of building Reward values, so the wire keys
    // and types are exercised as well.
    static List<ResourcePair>? Take(params NetObject[] rewards) => NetReciveItem.ScUpdateRewardArray(new NetArray(rewards).Read<Reward>(), true, "");

    [Fact]
    public void Rewards_of_a_kind_are_shown_together_and_points_last()
    {
        Player.UpdateCoin(100);

        // The fourth argument is the running total: coins go from 100 to 110 and 115, and
        // Point_Purchased carries on the total of Point from 30 to 50. The popup adds up the
        // amounts of the same kind and id: 10 + 5 coins, 1 + 2 of part 7 and 30 + 20 points.
        // KorvantPassPoint is not listed.
        Take(Reward(Point, 0, 30, 30), Reward(Coin, 0, 10, 110), Reward(PartsItem, 7, 1, 1), Reward(Coin, 0, 5, 115),
            Reward(Point_Purchased, 0, 20, 50), Reward(PartsItem, 7, 2, 3), Reward(KorvantPassPoint, 0, 9, 9));

        Assert.Equal(["15 Coin, 3 PartsItem 7, 50 Point"], Gains);
        Assert.Equal((115, 50), (Player.GetCoin(), Player.GetPoint()));
    }

    [Fact]
    public void A_late_reward_lowers_no_total()
    {
        Player.UpdateFood(100);
        Player.UpdatePoint(100);

        // Both totals say 90 while the player holds 100, as when an older reply comes after a
        // newer one. The amounts are still shown, but the higher totals stay.
        Take(Reward(Food, 0, 10, 90), Reward(Point, 0, 5, 90));

        Assert.Equal(["10 Food, 5 Point"], Gains);
        Assert.Equal((100, 100), (Player.GetFood(), Player.GetPoint()));
    }

    [Fact]
    public void Partner_points_show_what_really_came()
    {
        Player.UpdateP2EPoint(10);

        // The first gain is the rise of the total, 15 - 10 = 5, and not the amount 9. The second
        // brings no rise, so its amount is shown. The two are not added up, and the fifth value,
        // 40, becomes today's points.
        Take(Reward(NFTPoint, 0, 9, 15, 40), Reward(NFTPoint, 0, 9, 15, 40));

        Assert.Equal(["5 NFTPoint, 9 NFTPoint"], Gains);
        Assert.Equal((15, 40), (Player.GetP2EPoint(), Player.GetTodayP2EPoint()));
    }

    [Fact]
    public void Gear_is_shown_by_itself_and_what_finds_no_room_is_in_the_mail()
    {
        // Part 7 with an item is listed by its owner id, 50, while part 8 is composition material
        // and listed by its item number. The third has F set: nothing enters the bag and 7 is
        // noted in ItemsInMailbox. Only item 50 takes a place, so the count is 1.
        Take(Reward(PartsItem, 7, 1, 1, Item(50, 7)), Reward(PartsItem, 8, 1, 1, Item(51, 8)), Reward(PartsItem, 7, 1, 1, new NetObject { { "F", true } }));

        Assert.Equal(["1 PartsItemReceived 50, 1 PartsItem 8, 1 PartsItem 7"], Gains);
        Assert.Equal([50, 51], NetReciveItem.lastReceivedItem.Select(item => item.OwnerItemID));
        Assert.Equal([7], NetReciveItem.ItemsInMailbox);
        Assert.Equal(1, User.Item.GetInventoryItemCount());
    }

    /// <summary>A tool may have the number of a sword.</summary>
    [Fact]
    public void Only_gear_is_taken_for_gear()
    {
        // Number 7 has a row among the parts, but this item is a TimeItem, so it must get no Part
        // and take no place in the bag.
        Take(Reward(NormalItem, 7, 3, 3, Item(50, 7, ItemType.TimeItem, count: 3)), Reward(PartsItem, 7, 1, 1, new NetObject { { "F", true } }));

        Assert.Equal(["3 NormalItem 7, 1 PartsItem 7"], Gains);
        Assert.Equal((0, null), (User.Item.GetInventoryItemCount(), User.Item.GetItem(50d)!.Part));
    }

    [Fact]
    public void Gear_from_anywhere_takes_a_place_in_the_bag()
    {
        // Four pieces make one place: 50 comes twice under the same owner id, 51 is composition
        // material and 52 is a TimeItem.
        foreach (var piece in (NetObject[])[Item(50, 7), Item(50, 7), Item(51, 8), Item(52, 7, ItemType.TimeItem)])
            NetReciveItem.AddItem(piece.Read<ItemState>());

        Assert.Equal(1, User.Item.GetInventoryItemCount());
    }

    [Fact]
    public void Nothing_to_show_opens_nothing()
    {
        var closed = 0;
        // A reply without R and one with an empty R both give null, while a list with only
        // P2EPassPoint gives an empty list. None of them opens the popup, and closing it
        // afterwards runs one closing action, not two.
        Assert.Null(NetReciveItem.ScUpdateRewardArray(new NetObject(), true, "", () => closed++));
        Assert.Null(NetReciveItem.ScUpdateRewardArray(new NetObject { { "R", new NetArray() } }, true, "", () => closed++));
        Assert.Empty(Take(Reward(P2EPassPoint, 0, 1, 1))!);

        PopupEventDispatcher.GetInstance().CloseAlarmPopEventAction();

        Assert.Equal(1, closed);
        Assert.Empty(Gains);
    }

    // Taking off 5 leaves hero 1 with 4 alone. Taking off 4, which is the item being put on, or 0,
    // which is no item, leaves 5 where it was.
    [Theory]
    [InlineData(5, 4)]
    [InlineData(4, 4)]
    [InlineData(0, 4)]
    public void An_item_changes_hands(double takenOff, double putOn)
    {
        // Item 4 starts without a hero and item 5 on hero 1, so a wrong handling of I3 shows in
        // the list of hero 1.
        foreach (var (item, hero) in new[] { (4, 0), (5, 1) })
            User.Item.SetItem(new() { OwnerItemID = item, EItemID = item, OwnerHeroID = hero });

        Receive("ITEM_EQUIP", new() { { "I1", 1d }, { "I2", putOn }, { "I3", takenOff }, { "I4", 3 }, { "I6", new NetArray() }, { "I7", 90 } });

        Assert.Equal(takenOff == 5 ? [4] : [4, 5], User.Item.GetOwnerHeroItem(1).Select(item => item.OwnerItemID).Order());
        Assert.Equal((90, 3), (Player.GetSoldierCount(), User.Item.GetInventoryItemCount())); // what is worn takes no place in the bag
    }

    // The count left is taken from the reply as it is. At 0 the item is removed, so looking it up
    // gives null.
    [Theory]
    [InlineData(2, 2)]
    [InlineData(0, null)]
    public void Selling_shows_the_coin_even_when_there_is_none(int left, int? held)
    {
        User.Item.SetItem(new() { OwnerItemID = 5, EItemID = 7, Count = 3 });

        Receive("ITEM_SELL", new() { { "It5_a", 5d }, { "It5_b", 0 }, { "It5_c", left }, { "It5_d", 8 } });

        Assert.Equal(["0 Coin"], Gains);
        Assert.Equal((held, 8), (User.Item.GetItem(5d)?.Count, User.Item.GetInventoryItemCount()));
    }

    /// <summary>Nobody can tell what an item without a row is for.</summary>
    [Theory]
    [InlineData(ItemType.PartsItem, new[] { 7 })]
    [InlineData(ItemType.NormalItem, new[] { 8, 1002 })]
    public void Material_lies_with_the_items_that_are_used_up(ItemType type, int[] items)
    {
        // Item 8 is sent as PartsItem but is filed under NormalItem because its row has
        // IsComposition, and 1002 goes there too although sent as TimeItem. Number 99 turns up in
        // neither list.
        Receive("ITEM_EQUIPLIST", new()
        {
            { "List", new NetArray([Item(1, 7), Item(2, 8), Item(3, 1002, ItemType.TimeItem), Item(4, 99)]) },
        });

        Assert.Equal(items, User.Item.GetItemType((int)type).Select(item => item.EItemID));
    }

    [Fact]
    public void Composing_stops_at_the_first_item_without_room()
    {
        User.Item.SetItem(new() { OwnerItemID = 5, EItemID = 8, EItemTypeID = (int)ItemType.PartsItem, Count = 9 });

        // The first reward sets the count of 8 from 9 to 4 and, with amount 0, is not shown. The
        // second has F set and ends the work, so the third must not lower the count to 1.
        Receive("ITEM_COMPOSITION", new()
        {
            { "R", new NetArray([Reward(PartsItem, 8, 0, 4), Reward(PartsItem, 7, 1, 1, new NetObject { { "F", true } }), Reward(PartsItem, 8, 0, 1)]) },
        });

        Assert.Equal(["1 PartsItem 7"], Gains);
        Assert.Equal((4, 7), (User.Item.GetCount(8), NetReciveItem.ItemsInMailbox.Single()));
    }
}
