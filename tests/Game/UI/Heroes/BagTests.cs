/*
 * Opens the bag or the equipment page of the armory with prepared items, then taps, scrolls or
 * raises an event and looks at what the page makes of it. Items are put straight into User.Item,
 * mostly before the page opens, so that its list is built from them. Several cases keep hold of a
 * panel while the data beneath it changes, to see that it follows.
 */
namespace Tamberlow.Game.Tests.UI.Heroes;

/// <summary>The pages on which things lie in the bag and equipment is put on.</summary>
public sealed class BagTests : HeroPages
{
    const string Bag = "UI_MSGBOX_COMMON_BTN_WAREHOUSE";

    ItemInfoPanel OpenBag()
    {
        var bag = Open<ItemInfoPanel>(BuildingIdx.Armory, Bag);
        Game.Run(0.1); // its things are there a little later
        return bag;
    }

    [Fact]
    public void A_piece_that_nobody_wears_does_not_count_as_worn()
    {
        using var texts = new KeyTexts("UI_ITEM_SETGRADES");
        ItemSamples.Bag();
        var page = Open<ItemEquipPanel>(BuildingIdx.Armory, "UI_GENERAL_TEXT_EQIUPMENT");
        Select(1);
        Game.Tap("Place1");
        Assert.Equal((true, "UI_ITEM_SETGRADES"), (page._btnEquip.Object.ActiveSelf, page._lbSetCount.Text));
    }

    [Fact]
    public void A_piece_can_be_put_on_as_soon_as_the_city_is_large_enough()
    {
        // The piece must need more than the player's present level, or the button would be ready
        // from the start. The bag is emptied next, so that this piece is the one offered.
        var piece = Tables._item.GetPartItemData().First(part => part.IsComposition != 1 && part.WearLevel > User.Player.GetLevel());
        User.Item.Reset();
        User.Item.AddItem(new() { OwnerItemID = 1, EItemID = piece.idx, EItemTypeID = (int)ItemType.PartsItem, Count = 1 });
        var page = Open<ItemEquipPanel>(BuildingIdx.Armory, "UI_GENERAL_TEXT_EQIUPMENT");
        Select(1);
        // Places are named from zero and part types count from one, so type 3 lies at Place2.
        Game.Tap($"Place{piece.EPartsTypeID - 1}");
        Assert.Equal((true, false), (page._btnEquip.Object.ActiveInHierarchy, page._btnEquip.Selected));
        User.Building.SetBuildingLevel((int)BuildingIdx.Cityhall, piece.WearLevel);
        Assert.True(page._btnEquip.Selected);
    }

    [Fact]
    public void The_frame_of_a_chosen_thing_is_whole_after_the_bag_was_scrolled()
    {
        ItemSamples.Bag();
        OpenBag();
        var list = ItemListPanel.Instance!;
        var bag = list._drag;
        // The first button of the second row is chosen, then the list is scrolled to its start and
        // the very first button chosen, whose frame lies at the edge.
        Game.Tap(list.GetButtons()[list.columns].Object);
        bag.SetRelativePosition(0, 0);
        Game.Tap(list.GetButtons()[0].Object);
        bag.UpdateScrollBars();
        Assert.Equal(bag.Window.Y + bag.Window.Height, bag.Bounds.Y + bag.Bounds.Height, 0.1f);
    }

    [Fact]
    public void A_piece_that_is_taken_off_stays_in_view()
    {
        var worn = User.Item.GetPartsItem().First(piece => piece.OwnerHeroID > 0);
        // Sixty loose pieces of the same kind make the list long enough for the piece to change
        // its place when it is taken off.
        for (var id = 500; id < 560; id++)
            User.Item.AddItem(new() { OwnerItemID = id, EItemID = worn.EItemID, EItemTypeID = worn.EItemTypeID, Count = 1 });
        OpenBag();
        var list = ItemListPanel.Instance!;
        list.FocusTo(list.GetItemFromList(worn.OwnerItemID), list.GetButtons());
        worn.OwnerHeroID = 0;
        NetworkEventDispatcher.GetInstance().ScItemDismountAction(worn.OwnerItemID);
        Game.RunFrame();
        Game.Tap(list.GetItemFromList(worn.OwnerItemID)!.Object); // nothing cuts it off
    }

    [Fact]
    public void Who_joins_a_guild_beside_his_open_bag_can_show_it_what_he_has()
    {
        User.Player.UpdateOwnerGuildID(-1);
        var section = OpenBag().itemInfoSection;
        User.Player.UpdateOwnerGuildID(5);
        Game.Tap(section.goBoast!);
        Assert.True(section.goBoastKorvant!.isEnabled);
    }

    [Fact]
    public void Who_only_closes_the_message_about_a_piece_with_gems_stays_at_his_bag()
    {
        var panel = OpenBag();
        // The two answers are not the same: going back leaves the tab alone, while the cancel
        // button leads to the gems. They run from left to right, and the second needs the bag that
        // the first has left open.
        Assert.Equal((Bag, "UI_MENU_GEM"), (After(Game.Back), After(() => Game.Tap("CancelBtn"))));

        string After(Action answer)
        {
            Game.Tap(panel._btnSellOrUse.Object);
            Game.Run(0.1);
            answer();
            return VMLargePopup.Instance!._curTabName;
        }
    }
}
