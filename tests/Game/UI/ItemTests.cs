/*
 * Checks how things a player owns are shown: in a slot, in the detail section, in the popup of a
 * box, and as texts sent to others. The game starts with three small tables written here in place
 * of its own, so that grades, stats, sets and box contents are known numbers; other tables come
 * from the content folder. Tests build an item with Own, hand it to the part under test and read
 * its labels, sprites and active flags.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>
/// xUnit runs the classes of one collection one after another, which matters here because the
/// Config flags and the User data are static.
/// </summary>
[Collection(RunningGame.Name)]
public sealed class ItemTests : IDisposable
{
    const int Sword = 1011, Piece = 1012, Book = 1006, Chest = 2001, Package = 3001;

    static readonly TableSource Content = TableSource.Folder(Path.Combine(GameContent.Folder, "Data", "Tables"));
    /// <summary>
    /// Answers by file name. Tables that are not written here are read from the folder, and an
    /// empty text is turned into null.
    /// </summary>
    static readonly TableSource Tables = new(file => file switch
    {
        "epartsitem.csv" => """
            idx,EItemTypeID,EGradeID,WearLevel,EPartsTypeID,MainEItemStatTypeID,MainInitialStat,SubEItemStatTypeID,SubInitialStat,IsReinforcement,IsComposition,CompositionCount,CompositionEItemID,ESetItemID
            1011,2,0,12,1,1,40,15,3,1,0,0,0,1
            1012,2,3,1,1,1,1,1,1,0,1,10,1011,0
            """,
        "eboxitem.csv" => "idx,EItemTypeID,BoxGrade,GroupId1,GroupId2,GroupId3\n2001,3,2,1,2,3\n3001,3,2,1,2,3",
        "eboxitemgroup.csv" => "idx,GroupID,RewardType,RewardID,MaxCount\n1,1,5,0,900\n2,1,2,1011,1\n3,1,1,1006,4\n4,3,6,0,50", // the second group has nothing
        _ => Content.Text(file) is { Length: > 0 } text ? text : null,
    });

    readonly Headless _game = GameContent.Start(tables: Tables);

    /// <summary>
    /// Runs after the field initializer above, so the game has already started when the flags go
    /// up. Dispose takes them down again for the tests that follow.
    /// </summary>
    public ItemTests() => Config.Update_Jewelry = Config.Update_SetItem = true;

    public void Dispose()
    {
        Config.Update_Jewelry = Config.Update_SetItem = false;
        _game.Dispose();
    }

    /// <summary>
    /// The id serves both as the owned item's id and as its row in the tables, so two things of one
    /// kind need a different OwnerItemID. A wearer of 0 means that nobody wears it.
    /// </summary>
    static VoUdItem Own(int id, int type, int count = 1, double wearer = 0) =>
        new() { OwnerItemID = id, EItemID = id, EItemTypeID = type, Count = count, OwnerHeroID = wearer };

    [Fact]
    public void A_slot_shows_what_it_holds()
    {
        var slot = _game.Show("UI/Parts/ItemButton").Get<DragItemButton>()!;
        (VoUdItem Item, bool Worn, string Stack, string Ground)[] cases =
        [
            (Own(Sword, 2, wearer: 7), true, "", "Frame_itemBG_01"), (Own(Sword, 2), false, "", "Frame_itemBG_01"),
            (Own(Piece, 2, 3), false, "x3", "Frame_itemBG_04"),
            (Own(Book, 1), false, "x1", "Frame_itemBG_02"), (Own(Chest, 3, 2), false, "x2", "Frame_itemBG_03"),
        ];
        foreach (var (item, worn, stack, ground) in cases)
        {
            slot.UpdateGeneralInfo(item);
            Assert.Equal((worn, stack.Length > 0, ground),
                (slot._lbEquipped!.Object.ActiveSelf, slot._lbStack!.Object.ActiveSelf, slot._spBackground.SpriteName));
            Assert.True(stack.Length == 0 || slot.GetStack() == stack);
        }
        // The slot still holds the chest, the last of the cases. The piece then comes with 10,
        // just the CompositionCount of its row.
        Assert.False(slot.IsCompositionReady());
        slot.UpdateGeneralInfo(Own(Piece, 2, 10));
        Assert.True(slot.IsCompositionReady());

        slot.SetEmptySlot();
        Assert.Equal((true, true, false), (slot.IsEmpty, slot._spItemType!.Object.ActiveSelf, slot._spIcon!.Object.ActiveSelf));
        // Filled from the table row alone, without an owned item, the slot is no longer empty but
        // has no stack to show.
        slot.UpdateInfo(GameDataManager.GetInstance().GetPartItemData(Sword)!, 0);
        Assert.Equal((false, false, false), (slot.IsEmpty, slot._spItemType.Object.ActiveSelf, slot._lbStack!.Object.ActiveSelf));
    }

    [Fact]
    public void A_section_tells_of_a_thing_what_there_is_to_tell()
    {
        var section = _game.Show("UI/ItemInfoSection").Get<ItemInfoSection>()!;
        section.Initialize();
        Assert.False(section.goItem.ActiveSelf);

        User.Item.AddItem(Own(Sword, 2, wearer: 7));
        var second = Own(Sword, 2, wearer: 7);
        // Own gave both swords the id 1011; a number of its own keeps the second apart from the
        // first.
        second.OwnerItemID = 5;
        User.Item.AddItem(second);
        second.SetAddAbility(1, 9, 20);
        // Differs from the 40 in the table, so that "44" below can only come from the item itself.
        second.MainStat = 44;
        section.SelectItem(second);
        Assert.Equal(("44", true, true, "+20"),
            (section.lb_MainStat1.statValue.Text, section.BonusStatInformationWindow.ActiveSelf,
                section.SetInformationWindow.ActiveSelf, section.lb_BonusStat[0].statValue.Text));
        Assert.Equal((0, 1), (section.lb_SetInfo[0].statValue.grayScale, section.lb_SetInfo[1].statValue.grayScale)); // two pieces are worn

        section.SelectItem(GameDataManager.GetInstance().GetPartItemData(Sword), 2);
        Assert.True(section.GemLines[0]._lock.Object.ActiveSelf); // nobody gets one with open sockets

        // The row of the piece has neither reinforcement nor a set, so the main stat and the set
        // window disappear. ActiveInHierarchy also counts a stat that is hidden through its
        // parent.
        section.SelectItem(Own(Piece, 2, 3));
        Assert.Equal((false, false), (section.lb_MainStat1.stat.Object.ActiveInHierarchy, section.SetInformationWindow.ActiveSelf));
        // Both rows hold the same values, so only the id can decide whether the rewards are
        // listed.
        foreach (var (chest, isPackage) in new[] { (Chest, false), (Package, true) })
        {
            section.SelectItem(Own(chest, 3));
            Assert.Equal(isPackage, section.rewardsInfoSection.Object.ActiveSelf);
        }
        // Still the package: group 1 has three rewards, shown in one round and two rectangular
        // places. Group 2 is empty, so the 50 of group 3 are not reached.
        Assert.Equal((1, 2), (section.rewardsInfoSection.resourcesRound.Count(IsShown), section.rewardsInfoSection.resourcesRect.Count(IsShown)));
        section.SelectItem(null);
        Assert.False(section.goItem.ActiveSelf);

        static bool IsShown(Component place) => place.Object.ActiveSelf;
    }

    [Fact]
    public void What_others_show_is_read_with_care()
    {
        var part = GameDataManager.GetInstance().GetPartItemData(Sword);
        var sent = Own(Sword, 2);
        sent.Level = 7;
        sent.MainStat = 50;
        sent.SubStat = 4;
        sent.EJewelryID = [4001, 0, -1, -1];
        // A round trip: the item is turned into texts together with the 3, and reading them gives
        // both back.
        var texts = UserDataManager.DescribeItem(sent, 3);
        var read = ItemInfoSection.GetItemInfoForBoastItem(texts, part, out var set)!;
        Assert.Equal((Sword, 7, 50, 4, 4001, 3), (read.EItemID, read.Level, read.MainStat, read.SubStat, read.EJewelryID[0], set));
        Assert.Null(read.ability1);
        // No texts at all, too few of them, and a word where the fourth should be a number: each
        // gives null instead of an exception.
        foreach (var broken in (string[][])[[], texts[..14], [.. texts[..3], "a lot", .. texts[4..]]])
            Assert.Null(ItemInfoSection.GetItemInfoForBoastItem(broken, part, out _));
    }

    [Fact]
    public void A_box_lists_its_groups_up_to_the_first_without_a_thing()
    {
        var popup = _game.Show("Popup/BoxInfoPopup").Get<BoxInfoPopup>()!;
        Assert.True(popup.OpenPopup(Chest));
        Assert.Equal((1, 2), (popup.resourcesRound.Count(place => place.Object.ActiveSelf), popup.resourcesRect.Count(place => place.Object.ActiveSelf)));
        // The second rectangular place holds the third reward of group 1, item 1006 with a
        // MaxCount of 4.
        Assert.Equal("x4", popup.resourcesRect[1].GetStack());
        // An id without a row is refused, and the popup that was open for the chest is hidden.
        Assert.False(popup.OpenPopup(9999));
        Assert.False(popup.Object.ActiveSelf);
    }
}
