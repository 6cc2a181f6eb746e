/*
 * Takes equipment, boxes, shards and gems through the tabs of the armoury, one story to a test. A
 * test enters the city with a player who has been given what the story needs, opens a tab, chooses
 * an item by its kind and taps the buttons, then compares the windows with the client's own
 * records in User. Open, Tap and Choose end in Settle, so the server's answers are in before the
 * next line reads anything. They work on _game, which a test must therefore set first, and set
 * again after a restart.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>Treasure on its way through the armoury.</summary>
[Trait("Category", "Journey")]
public sealed class ItemJourney(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>A chest, a plain and a fine sword; the fine one has the number of the gem setter's hammer. The last is for a larger city.</summary>
    const int Chest = 2001, Plain = 1011, Fine = 1013, FineBow = 1023, ForLater = 8011, Finest = 1017,
        Shard = 1018, Carnelian = 4001, Hammer = 1013, SpeedUp = 1005, EventCoin = 1201;

    Headless _game = null!;

    void Open(string tab)
    {
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Armory, tab, false, "");
        Settle();
    }

    /// <summary>
    /// Waits twice, so that requests sent on the heels of the first answers are answered too, and
    /// then lets the windows take up the result.
    /// </summary>
    void Settle()
    {
        city.AwaitAnswers();
        city.AwaitAnswers();
        _game.Run(0.1);
    }

    void Tap(string name)
    {
        _game.Tap(name);
        Settle();
    }

    /// <summary>
    /// Takes the first button of this kind in the list now open and fails if there is none. Empty
    /// slots are passed over before their missing item is read. Fine and Hammer share the number
    /// 1013, so the open tab decides which of them is meant.
    /// </summary>
    void Choose(int kind)
    {
        var list = ItemListPanel.Instance!;
        _game.Tap(list.GetButtons().OfType<DragItemButton>().First(button => !button.IsEmpty && button.ItemUserInfo!.EItemID == kind).Object);
        Settle();
    }

    [Fact]
    public void What_a_piece_makes_worse_is_seen_however_much_it_changes()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.Give(AllResourceType.PartsItem, Plain, 1);
            player.Give(AllResourceType.PartsItem, Fine, 1);
            // The type is compared as well, because a number alone does not name one thing: 1013
            // is a sword among the pieces and a hammer among the goods.
            var worn = player.Items.Single(item => item.Kind == Plain && item.Type == (int)ItemType.PartsItem);
            var better = player.Items.Single(item => item.Kind == Fine && item.Type == (int)ItemType.PartsItem);
            worn.Wearer = player.Heroes[0].Id;
            // The two swords have no ability in common, so a change of sword takes all three of
            // these to nothing: 30 becomes "0", and 0.05 twice becomes "0%".
            worn.Abilities = [new((int)AbilityType.SkillDefence, 30), new((int)AbilityType.CounterAttack, 0.05), new((int)AbilityType.Resist, 0.05)];
            better.Abilities = [new((int)AbilityType.SkillAttack, 30), new((int)AbilityType.Evasion, 0.05), new((int)AbilityType.Critical, 0.05)];
        });
        Open("UI_GENERAL_TEXT_EQIUPMENT");
        Tap("Stage/Place0");
        Choose(Fine);
        // Only values that fall to nothing begin with a 0; a gain such as 5% drops out. Sorting
        // makes the order of the rows irrelevant.
        Assert.Equal(["0", "0%", "0%"],
            _game.Find("Piece").GetAllBelow<GearChange>().Select(change => change._then.Text).Where(text => text[0] == '0').Order());
    }

    [Fact]
    public void A_hero_is_offered_the_best_that_no_other_hero_wears()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.Give(AllResourceType.PartsItem, Plain, 1);
            player.Give(AllResourceType.PartsItem, Fine, 1);
            // The finer sword goes to a second hero, so the first must be offered the plain one,
            // however much better the other is.
            player.Items.Single(item => item.Kind == Fine && item.Type == (int)ItemType.PartsItem).Wearer = player.Recruit(135).Id;
        });
        Open("UI_GENERAL_TEXT_EQIUPMENT");
        Tap("Stage/Place0");
        Assert.Equal(Plain, BaseInfoPanel.SelectedItemButtonInfo!.EItemID);
    }

    [Fact]
    public void A_hero_is_offered_what_his_soldiers_fight_with()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.Give(AllResourceType.PartsItem, Plain, 1);
            player.Give(AllResourceType.PartsItem, FineBow, 1);
        });
        Open("UI_GENERAL_TEXT_EQIUPMENT");
        Tap("Stage/Place0");
        // Nothing has been chosen by hand, so the selected piece is the offer itself. It must be
        // the sword, although the bow is finer.
        Assert.Equal(Plain, BaseInfoPanel.SelectedItemButtonInfo!.EItemID);
    }

    [Fact]
    public void A_piece_in_the_bag_leads_to_a_hero_whom_it_suits_although_there_are_better_ones()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.Give(AllResourceType.PartsItem, Plain, 1);
            player.Give(AllResourceType.PartsItem, Fine, 1);
        });
        Open("UI_MSGBOX_COMMON_BTN_WAREHOUSE");
        Choose(Plain);
        // Works only while the bag is open, whose panel is an ItemInfoPanel. The tap puts an
        // ItemEquipPanel in its place, and the plain sword must stay selected there in spite of
        // the finer one.
        _game.Tap(((ItemInfoPanel)BaseInfoPanel.Instance!)._btnOpenEquip.Object);
        Settle();
        Assert.Equal((true, Plain), (BaseInfoPanel.Instance is ItemEquipPanel, BaseInfoPanel.SelectedItemButtonInfo!.EItemID));
    }

    [Theory]
    [InlineData(AllResourceType.NormalItem, Hammer)]
    [InlineData(AllResourceType.BoxItem, Chest)]
    [InlineData(AllResourceType.PartsItem, Fine)]
    public void A_reward_leads_to_the_place_where_it_lies(AllResourceType kind, int id)
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            // These fill the bag beside the reward, so that a bag which merely opened at its first
            // item would not pass.
            player.Give(AllResourceType.PartsItem, Plain, 5);
            player.Give(AllResourceType.NormalItem, SpeedUp, 5);
            player.Give(kind, id, 1);
        });
        // Number and type must both fit. For the hammer both sides of the comparison are false,
        // for the sword both are true; a sword numbered 1013 is thus never taken for the hammer.
        var thing = User.Item.dictItemByOwner.Values.Single(item => item.EItemID == id
            && (kind == AllResourceType.PartsItem) == (item.EItemTypeID == (int)ItemType.PartsItem));
        Receive();
        _game.PressKey(Key.Enter);
        Settle();
        Assert.Equal((false, false), (_game.IsShown("ResourceListPopup"), _game.IsShown("VMLargePopup"))); // reads on

        Receive();
        Tap("ResourceListPopup/Warehouse");
        Assert.Equal(thing, BaseInfoPanel.SelectedItemButtonInfo);

        // The item itself was given on entry; only the news of it is played here, on the client
        // alone, and so it can come twice.
        void Receive()
        {
            NetReciveItem.lastReceivedItem.Add(thing);
            PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(1, kind, id)], "");
            _game.Run(0.5);
        }
    }

    [Fact]
    public void Boxes_are_opened_and_pieces_sold_from_the_bag()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.Give(AllResourceType.BoxItem, Chest, 3);
            player.Give(AllResourceType.PartsItem, Plain, 1);
            player.Give(AllResourceType.PartsItem, Fine, 1);
        });
        Assert.Equal(0, User.Item.GetCraftingToolsCount()); // a sword is no hammer
        Open("UI_MSGBOX_COMMON_BTN_WAREHOUSE");
        Assert.Equal(48, ItemListPanel.Instance!.GetAvailableSlotsCount());
        Choose(Plain);
        var coin = User.Player.GetCoin();
        var price = Tables.GetPartItemData(Plain)!.Price;
        Tap("btnSell");
        // The plain sword is sold without a question, at the price in the table.
        Assert.Equal((coin + price, false), (User.Player.GetCoin(), User.Item.dictItemByOwner.Values.Any(item => item.EItemID == Plain)));

        Choose(Fine);
        Tap("btnSell");
        Assert.Contains(User.Item.dictItemByOwner.Values, item => item.EItemID == Fine); // asks first
        // Refuses the sale. The fine sword stays and the purse remains at coin + price, which the
        // check after the boxes builds on.
        _game.Back();

        Tap("btnBoxes");
        Choose(Chest);
        // The counter goes from one to two, so two of the three chests are opened and one is left.
        Tap("btnCounterUp");
        Tap("btnSell");
        Assert.Equal(1, User.Item.GetCount(Chest));
        Assert.True(User.Player.GetCoin() > coin + price); // it is the player's before he sees it
        var ticker = _game.Find<VUIScreenMessage>("Ticker");
        // Two interruptions arrive while the box window is open, and both have to wait: the ticker
        // stays invisible, and the news of the trade appears only once the window has closed.
        ticker.ShowMessage(true, new VoUdChatMsg { ShowingMsg = "Found a sword" });
        VMController.GetInstance()!.OnResultTradeSuccessful(510, "Valens");
        Assert.Equal(0, ticker.MainMessage.Alpha); // nothing covers what rises from the box
        Assert.False(_game.IsShown("BtnNext"));
        _game.Back(); // shows all at once
        _game.Tap("Find(Clone)"); // only tells what it is
        // Opens the last chest from within the same window. With none left after it, the button
        // must not come back.
        Tap("BtnNext");
        Assert.Equal(0, User.Item.GetCount(Chest));
        _game.Run(8); // in its own time
        Assert.False(_game.IsShown("BtnNext"));
        Tap("BtnTake");
        Assert.Equal((false, true), (_game.IsShown("BoxOpenPopup"), _game.IsShown("VMMsgPopup_TradeSuccess")));
        _game.Back();
        _game.Back(); // the bag's heading is free
        _game.RunUntil(() => ticker.MainMessage.Alpha == 1, 10); // the city's own news may come first
    }

    [Fact]
    public void After_a_sale_the_next_piece_lies_ready_not_the_first()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            foreach (var kind in new[] { Fine, Plain, Plain, Plain })
                player.Give(AllResourceType.PartsItem, kind, 1);
        });
        Open("UI_MSGBOX_COMMON_BTN_WAREHOUSE");
        Choose(Plain);
        var list = ItemListPanel.Instance!;
        // Both neighbours are noted before the sale, since a sold piece can no longer be asked
        // what comes after it.
        var second = list.GetNextItem(BaseInfoPanel.SelectedItemButtonInfo!);
        var third = list.GetNextItem(list.GetNextItem(BaseInfoPanel.SelectedItemButtonInfo!)!);
        Tap("btnSell");
        Assert.Same(second, BaseInfoPanel.SelectedItemButtonInfo);

        // Tapped by its own number, because Choose would take the first plain sword in the list,
        // which is now the second one. With the third sold nothing follows, so the selection goes
        // back to the piece before it.
        _game.Tap(list.GetItemFromList(third!.OwnerItemID)!.Object);
        Settle();
        Tap("btnSell"); // nothing lies behind the last one
        Assert.Same(second, BaseInfoPanel.SelectedItemButtonInfo);
    }

    [Fact]
    public void Hourglasses_that_end_a_wait_are_gone_from_the_open_bag_too()
    {
        _game = city.Enter(player =>
        {
            player.Build(30);
            player.Raise(BuildingIdx.Cityhall, 31);
            player[AllResourceType.Coin] = player.MaxCoin;
            player.Give(AllResourceType.NormalItem, SpeedUp, 90);
        });
        Open("UI_MSGBOX_COMMON_BTN_WAREHOUSE");
        Tap("btnGoods");
        Choose(SpeedUp);
        Tap("UpgradeBtn");
        // The first tap has used no hourglass yet; only the second, once confirmed, spends them.
        Assert.Equal("x90", BaseInfoPanel.SelectedItemButton!.GetStack());

        Tap("UpgradeBtn"); // the builders are hurried
        Tap("Okbtn");
        // Some must be spent and some left: with none left there would be no stack whose label
        // could be compared below.
        Assert.InRange(User.Item.GetCount(SpeedUp), 1, 89);
        Assert.Equal($"x{User.Item.GetCount(SpeedUp)}", BaseInfoPanel.SelectedItemButton!.GetStack());
    }

    [Fact]
    public void Shards_are_sold_one_at_a_time_and_make_a_sword()
    {
        // The number of shards a sword takes comes from the table, and two more are given. If it
        // were 10, the player would have 12, then 11 after the sale, and 1 after the sword is
        // made.
        var shards = Tables.GetPartItemData(Shard)!.CompositionCount;
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.Give(AllResourceType.PartsItem, Shard, shards + 2);
            player.Give(AllResourceType.NormalItem, Hammer, 3);
            player.Give(AllResourceType.NormalItem, EventCoin, 3);
        });
        Open("UI_MSGBOX_COMMON_BTN_WAREHOUSE");
        Tap("btnGoods");
        Choose(EventCoin);
        Assert.False(_game.Find<UILabelButton>("btnSell").isEnabled); // nobody pays for it
        Choose(Hammer);
        Assert.Equal(("x3", true), (BaseInfoPanel.SelectedItemButton!.GetStack(), BaseInfoPanel.SelectedItemButton._lbStack!.Object.ActiveSelf));
        Assert.True(_game.IsShown("btnCounterUp"));
        Choose(Shard);
        // The hammers had a counter to sell several at once; shards have none, so one sale takes
        // exactly one.
        Assert.False(_game.IsShown("btnCounterUp"));
        Tap("btnSell");
        Tap("Okbtn");
        Assert.Equal(shards + 1, User.Item.GetCount(Shard));

        Tap("btnComposition");
        Assert.Equal((1, 1), (User.Item.GetCount(Shard), User.Item.GetPartsItem().Count(item => item.EItemID == Finest)));
    }

    [Fact]
    public void What_a_hero_puts_on_moves_from_another_and_comes_off_again()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.Recruit(135);
            player.Give(AllResourceType.PartsItem, Plain, 1);
            player.Give(AllResourceType.PartsItem, ForLater, 1);
        });
        Open("UI_GENERAL_TEXT_EQIUPMENT");
        // Kept now, because the selection moves to another hero below and this one has to be
        // checked afterwards.
        var hero = HeroSelectPanel.SelectedButton!.UserHeroData!;
        Choose(Plain);
        Tap("btnEquip");
        var sword = User.Item.GetOwnerHeroItem(hero.OwnerHeroID).Single();
        // The sword is the only thing he wears, so its main value is the whole of what his
        // equipment adds to the attack.
        Assert.Equal(sword.MainStat, User.GetItemStat(hero, (int)StatType.NormalAttack));
        _game.Tap("Place5"); // for which he has nothing
        Assert.False(_game.IsShown("btnEquip") || _game.IsShown("btnUnequip"));

        HeroSelectPanel.Instance!.UpdateHeroInfo(HeroSelectPanel.Instance._heroListTab.GetButtons().OfType<BaseHeroButton>()
            .First(row => row.UserHeroData != hero), onlySelect: true);
        _game.Tap("Place0");
        Choose(Plain);
        Tap("btnEquip");
        // The second hero took the sword straight from the first, who did not have to lay it down
        // before. When nobody wears it, its OwnerHeroID is 0.
        Assert.Empty(User.Item.GetOwnerHeroItem(hero.OwnerHeroID));
        Tap("btnUnequip");
        Assert.Equal(0, sword.OwnerHeroID);

        Choose(ForLater);
        // Earlier steps have sent Item.EQUIP already, so only requests after this mark count. The
        // client must refuse by itself, without asking the server.
        var before = city.Requests.Count;
        Tap("btnEquip"); // the city is too young
        Assert.DoesNotContain("Item.EQUIP", city.Requests.Skip(before));
    }

    [Fact]
    public void The_smith_enhances_and_changes_a_piece_and_undoes_his_work()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.HasKorvantPass = true;
            player[AllResourceType.Coin] = 1_000_000;
            player[AllResourceType.Point] = 10_000;
            player.Give(AllResourceType.PartsItem, Finest, 1);
        });
        Open("UI_GENERAL_ENHANCE");
        Choose(Finest);
        var sword = User.Item.GetPartsItem().Single();
        var rate = User.Item.GetCurrentReinforcementRate();
        Assert.Contains($"{rate}%", _game.TextOf("Chance"));
        var coin = User.Player.GetCoin();
        var gold = User.Player.GetPoint();
        // Price, coins, gold and chance are read before the work, as enhancing changes the level
        // from which they are reckoned.
        var price = SmithPrices.GetSteps(sword, 2);
        // The pass given on entry has to be known to the client before SureHand is tapped.
        _game.Await(() => User.Player.GetEVIPID() > 0);
        Tap("SureHand");
        Tap("btnToForge");
        Tap("btnCounterUp");
        Tap("btnEnhance");
        // SureHand costs one gold for each point the chance lacks, at every step. With a chance of
        // 80% that is 20 a step and 40 for two; the chance at level 0 is used for both.
        Assert.Equal((2, coin - price, gold - 2 * (100 - rate)), (sword.Level, User.Player.GetCoin(), User.Player.GetPoint()));
        // The sword has reached level 2 already; the window only catches up.
        _game.RunUntil(() => _game.TextOf("Held") == "2", 2); // blow by blow
        _game.Back();

        // A copy, so that the old abilities can still be compared after the sword has new ones.
        var before = sword.GetAbilities().ToList();
        Tap("btnRerollAbility");
        Tap("btnTryOthers");
        Assert.Equal(before, sword.GetAbilities()); // a second click on "Again" must not cost the new ones
        Tap("Okbtn");
        Assert.NotEqual(before, sword.GetAbilities());
        _game.Back();

        Tap("btnReset");
        Tap("Okbtn");
        Assert.Equal(0, sword.Level);
    }

    [Fact]
    public void Gems_are_set_taken_out_combined_and_cut_and_all_is_there_the_next_day()
    {
        _game = city.Enter(player =>
        {
            player.Build(14);
            player[AllResourceType.Coin] = 100_000;
            player[AllResourceType.Point] = 100;
            player.Give(AllResourceType.PartsItem, Finest, 1);
            player.Give(AllResourceType.NormalItem, Fine, 1); // the hammer
            player.Give(AllResourceType.Jewerly, Carnelian, 6);
        });
        Open("UI_MENU_GEM");
        Choose(Finest);
        Tap("btnTransform");
        Assert.Equal(L10N.GetLang("ERROR_NO_GEM_CHOSEN"), SimpleDescPopup.Instance!._desc.Text);
        PointerListener.Of(_game.Find("Details")).Press(true);
        Assert.Contains(L10N.GetLang("UI_EQUIPMENT_JEWELY_1"), ItemInfoDescPopup.Instance!.itemInfoGo!.lb_ItemEquippedHero.Text, StringComparison.Ordinal);
        PointerListener.Of(_game.Find("Details")).Press(false);
        var sword = User.Item.GetPartsItem().Single();
        Tap("btnPrimary");
        Tap("Okbtn");
        // The hammer is used up to open the first slot, which now reads 0 for open and empty;
        // slots still closed read -1. GetEJewelryID counts slots from 1, the buttons from 0.
        Assert.Equal((0, 0), (sword.GetEJewelryID(1), User.Item.GetCraftingToolsCount()));
        _game.Tap("GemSlot0");
        Tap("btnPrimary");
        Tap("Okbtn");
        // One of the six carnelians now sits in the sword, which leaves five.
        Assert.Equal((Carnelian, 5), (sword.GetEJewelryID(1), User.Item.Jewelry.GetJewelryCount(Carnelian)));

        Tap("btnComposition");
        Tap("btnConfirm");
        Tap("Okbtn");
        _game.Back(); // from what was made
        // Four of the five were combined into one gem of the next number, and one is left over.
        // Cutting then turns that last one into another gem, so none is left in the bag.
        Assert.Equal((1, 1), (User.Item.Jewelry.GetJewelryCount(Carnelian), User.Item.Jewelry.GetJewelryCount(Carnelian + 1)));
        Tap("btnTransform");
        Tap("btnConfirm");
        Tap("Okbtn");
        Assert.Equal(0, User.Item.Jewelry.GetJewelryCount(Carnelian));

        _game = city.Restart();
        Open("UI_MENU_GEM");
        // The restarted client has its own objects, so the sword must be fetched again.
        sword = User.Item.GetPartsItem().Single();
        Assert.Equal([Carnelian, -1, -1, -1], sword.EJewelryID);
        // The combined gem and the cut one; the carnelian in the sword is not among them.
        Assert.Equal(2, User.Item.Jewelry.listJewelry!.Count);
        // On a filled slot the same button takes the gem out: the slot is empty but stays open,
        // and the carnelian is back in the bag.
        Tap("btnPrimary");
        Tap("Okbtn");
        Assert.Equal((0, 1), (sword.GetEJewelryID(1), User.Item.Jewelry.GetJewelryCount(Carnelian)));
    }
}
