namespace Tamberlow.Game.Tests.UI;

/// <summary>A page of the full-size popup that writes down what happens to it.</summary>
public sealed class LoggingTab : BaseTab
{
    public static List<string> Heard { get; } = [];

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => Heard.Add($"{tabInfo.Idx} {additionalInfos?[0]}".Trim());

    public override void OnTabClose() => Heard.Add("closed");
}

/// <summary>Counts how often it is drawn anew.</summary>
public sealed class InfoPage : BaseInfoPanel
{
    public int Redrawn { get; private set; }

    public override void UpdateUI(bool forceUpdate) => Redrawn++;
}

public sealed class ShownItem : DragItemButton
{
    public ShownItem() => ItemUserInfo = new VoUdItem();
}

[Collection(RunningGame.Name)]
public sealed class PopupTests : IDisposable
{
    static readonly string[] Tables =
    [
        "idx,Group,Name,Level,PfName,Layout,IconName,Help,PageKey,RefreshWhenTabChange",
        "21,50,One,1,Logging,False,a,Help,,True", "22,50,Two,1,Logging,False,b,,,False", "23,50,Three,30,Logging,True,c,,,True",
    ];

    readonly Headless _game = GameContent.Start("city");

    static PopupTests()
    {
        GameContent.Open();
        GameContent.AddTemplate("Popup/FullScreenPopup/Logging", """<Object Component="LoggingTab" />""");
        GameContent.AddTemplate("Test/Popup",
            """<Object Component="SimpleSetActivePopup" priority="{Rank}"><Parameters Rank="0" /><Include Template="UI/Frames/Shade" /></Object>""");
        GameContent.AddTemplate("Test/Explained",
            """<Object At="0 0 -50" Component="BoxCollider, ShowBodyOnlyDescPopupOn" Size="200 200 1" Body._text="UI_HUD_TIP_LEVEL" />""");
        GameContent.AddTemplate("Test/Menu", """
            <Object At="0 0 -50" Component="VLeftAlignedPopup" _buttons="@Entry0, @Entry1, @Entry2" _buttonsKey="General, Sound" _smallTitle="@Title" groupButtons.elements="@A, @B">
              <Include Template="UI/Frames/Menu" Entries="3" />
              <Object Name="A" /><Object Name="B" />
            </Object>
            """);
    }

    public void Dispose() => _game.Dispose();

    BasePopup Popup(string name, int rank)
    {
        var popup = Prefabs.Create<BasePopup>("Test/Popup", VMControllerBase.GetInstance()!.Object);
        popup.Object.Name = name;
        popup.priority = rank;
        popup.Object.SetActive(false);
        return popup;
    }

    bool[] Shown(params BasePopup[] popups) => [.. popups.Select(popup => popup.Object.ActiveSelf)];

    /// <summary>What a task opens is drawn in the same frame, when the late calls are over.</summary>
    [Fact]
    public void The_view_darkens_at_once_and_never_turns_white()
    {
        PopupBlackoutBackground? shade = null;
        VMControllerBase.GetInstance()!.StartTask(OpenLater());
        _game.RunUntil(() => shade is not null, 1);
        Assert.Equal(new Color(0, 0, 0, 0.72f), shade!._image!.Color);

        IEnumerator<IWait?> OpenLater()
        {
            yield return null;
            var popup = Popup("Late", 0);
            popup.OpenPopup();
            shade = popup.Object.GetBelow<PopupBlackoutBackground>();
        }
    }

    [Fact]
    public void Popups_wait_by_rank_and_come_out_when_the_one_before_them_closes()
    {
        var low = Popup("Low", 1);
        var middle = Popup("Middle", 2);
        var high = Popup("High", 3);
        BasePopup.OpenPopupQueued(middle);
        BasePopup.OpenPopupQueued(low);
        Assert.Equal([false, true, false], Shown(low, middle, high));
        BasePopup.OpenPopupQueued(high);
        BasePopup.OpenPopupQueued(high);
        Assert.Equal([false, false, true], Shown(low, middle, high));

        _game.RunFrame();
        _game.Back();
        Assert.Equal([false, true, false], Shown(low, middle, high));
        low.Object.Destroy();
        middle.ClosePopup(false);
        Assert.Equal([false, false], Shown(middle, high));
    }

    [Fact]
    public void What_made_room_for_news_comes_back_when_they_are_read_not_when_something_before_them_closes()
    {
        var window = Popup("Window", 0);
        var news = Popup("News", 0);
        var more = Popup("More", 0);
        var word = Popup("Word", 0);
        window.OpenPopup();
        BasePopup.OpenPopupQueued(news);
        BasePopup.OpenPopupQueued(more);
        word.OpenPopup();
        word.ClosePopup(false);
        Assert.Equal([false, false, true], Shown(window, news, more));
        more.ClosePopup(false);
        Assert.Equal([false, true, false], Shown(window, news, more));
        news.ClosePopup(false);
        Assert.Equal([true, false, false], Shown(window, news, more));
    }

    [Fact]
    public void A_click_beside_a_popup_closes_it_and_a_confirmation_reaches_only_new_listeners()
    {
        var popup = Popup("Popup", 0);
        var confirmed = 0;
        popup.PopupConfirmEvent += () => confirmed++;
        popup.OpenPopup();
        _game.RunFrame();

        _game.Tap(popup.Object.FindBelow("Picture")!);

        Assert.False(popup.Object.ActiveSelf);
        popup.PopupConfirmEventAction();
        Assert.Equal(0, confirmed);
    }

    [Fact]
    public void The_full_size_popup_shows_a_tab_for_every_page_of_the_group()
    {
        var tables = GameDataManager.GetInstance();
        var before = tables._uiConfTable;
        tables._uiConfTable = new DaoUiConfig(TableSource.Of(
            ("uilargepopup.csv", string.Join('\n', Tables)),
            ("VoUiBuilding2.xml", File.ReadAllText(Path.Combine(GameContent.Folder, "Data/Tables/VoUiBuilding2.xml")))));
        User.Player._player.Level = 5;
        LoggingTab.Heard.Clear();
        var popup = VMFullsizePopup.Instance ?? Scene.Get<VMFullsizePopup>(includeInactive: true)!;

        popup.OpenLargePopup(21, ["hello"]);
        _game.RunFrame();
        Assert.Equal([true, true, true, false], popup._vbtns.Take(4).Select(button => button.Object.ActiveSelf));
        Assert.Equal([23, 22, 21], popup._vbtns.Take(3).Select(button => button.tempData!.Idx));

        popup.SetNotification(22, true);
        popup.SetNotification(23, true);
        _game.Tap(popup._vbtns[1].Object);
        _game.Tap(popup._vbtns[1].Object);
        _game.Tap(popup._vbtns[0].Object);
        Assert.True(popup.IsOpen(22));
        // Who looks at one page has not seen the other's news.
        Assert.Equal([true, false], popup._vbtns.Take(2).Select(button => button.notificiationObj!.ActiveSelf));

        _game.Press(popup._vbtns[0].Object);
        Assert.Contains("UI_MESSAGE_UNLOCK", _game.TextOf("SimpleDescPopup"), StringComparison.Ordinal);
        _game.Release();
        _game.Run(1.5);
        Assert.True(_game.IsShown("SimpleDescPopup")); // a click is too short to read it
        _game.Run(1.5);
        Assert.False(_game.IsShown("SimpleDescPopup"));

        _game.Back();
        Assert.Equal(["21 hello", "22", "closed"], LoggingTab.Heard);
        Assert.False(popup.IsOpen(22));
        tables._uiConfTable = before;
    }

    [Theory]
    [InlineData(3, 3, false, 704)]
    [InlineData(5, 5, false, 992)]
    [InlineData(6, 6, true, 992)]
    public void The_reward_list_grows_up_to_five_lines_and_then_scrolls(int count, int lines, bool scrolls, float height)
    {
        ResourcePair[] rewards = [new(0, AllResourceType.Fame), .. Enumerable.Range(1, count).Select(i => new ResourcePair(i, AllResourceType.Medal))];
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction(rewards, "");
        _game.Run(0.1);

        var popup = _game.Find<ResourceListPopup>("ResourceListPopup");
        Assert.Equal((lines, scrolls, height),
            (popup._resourcesList.GetCurrentlyActiveButtonsCount(), popup._scroll.Object.ActiveSelf, popup._goBackground.Scale.Y));
        Assert.StartsWith("+1 ", _game.TextOf("ResourceListPopup/Lines"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_gift_of_the_morning_is_handed_over_once_its_day_was_seen(bool closesAtOnce)
    {
        var calendar = AttendancePopup.GetInstance()!;
        calendar.SaveRewards([new(5, AllResourceType.Medal)], dayReceived: 1, daysLeft: 0);
        _game.Run(0.5);
        Assert.Equal((true, false), (_game.IsShown("AttendancePopup"), _game.IsShown("ResourceListPopup")));

        if (closesAtOnce)
            calendar.ClosePopup(false);
        _game.Run(closesAtOnce ? 0.1 : 1.5);
        Assert.True(_game.IsShown("ResourceListPopup"));
        _game.Tap("ResourceListPopup/Okbtn");
        calendar.ClosePopup(false);
        _game.Run(2);
        Assert.False(_game.IsShown("ResourceListPopup"));
    }

    [Fact]
    public void Whoever_waits_for_the_end_of_a_reward_hears_of_it_once_also_without_a_list()
    {
        var popups = PopupEventDispatcher.GetInstance();
        var ends = 0;
        popups.CloseAlarmPopEvent.Add(() => ends++);
        popups.OpenAlarmResourceEventAction([new(0, AllResourceType.NFTPoint)], "");
        Assert.Equal(1, ends);

        popups.MsgPopupCloseAction();
        popups.CloseAlarmPopEvent.Add(() => ends++);
        popups.OpenAlarmResourceEventAction([new(5, AllResourceType.Medal)], "");
        _game.Run(0.1);
        _game.Tap("ResourceListPopup/Okbtn");
        Assert.Equal(2, ends);
    }

    [Fact]
    public void Gains_that_the_display_counts_fly_there_and_add_up_without_a_window()
    {
        var ends = 0;
        for (var i = 0; i < 2; i++)
        {
            PopupEventDispatcher.GetInstance().CloseAlarmPopEvent.Add(() => ends++);
            PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(1200, AllResourceType.Coin), new(3, AllResourceType.Point)], "");
            _game.Run(0.3);
        }
        Assert.Equal((2, false), (ends, _game.IsShown("ResourceListPopup")));
        _game.Run(1.2);
        Assert.Equal(["+2,400", "+6"], _game.TextOf("Gains").Split('\n').Where(text => text.Length > 0).Order());
        _game.Run(3);
        Assert.Single(_game.Find("Gains").GetAllBelow<Sprite>(includeInactive: true),
            sprite => sprite.Object.Name == "Piece(Clone)" || sprite.Object.Name == "Piece");
    }

    [Fact]
    public void A_reward_that_comes_while_another_one_is_read_joins_it()
    {
        using var texts = new KeyTexts("ITEMTYPE_NAME7", "ITEMTYPE_NAME17");
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(5, AllResourceType.Medal)], "");
        _game.Run(0.1);
        Assert.True(_game.Find<RewardLine>("ResourceListPopup")._picture.Scale.X > 1); // alone, it is large
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(7, AllResourceType.Fame)], "");
        _game.Run(0.1);
        Assert.Equal(1, _game.Find<RewardLine>("ResourceListPopup")._picture.Scale.X);
        var lines = _game.TextOf("ResourceListPopup/Lines");
        Assert.Contains("ITEMTYPE_NAME17", lines, StringComparison.Ordinal);
        Assert.Contains("ITEMTYPE_NAME7", lines, StringComparison.Ordinal);

        _game.PressKey(Key.Enter);
        _game.Run(0.1);
        Assert.False(_game.IsShown("ResourceListPopup"));
    }

    [Fact]
    public void Rewards_rise_one_after_the_other_and_those_that_stand_stay()
    {
        var popups = PopupEventDispatcher.GetInstance();
        popups.OpenAlarmResourceEventAction([new(5, AllResourceType.Medal), new(7, AllResourceType.Fame)], "");
        _game.Run(0.15);
        Assert.Equal([true, false], Risen());
        popups.OpenAlarmResourceEventAction([new(1, AllResourceType.Medal)], "");
        _game.Run(0.05);
        Assert.Equal([true, true, false], Risen());
        _game.Run(1);
        Assert.Equal([true, true, true], Risen());

        _game.Tap("ResourceListPopup/Okbtn");
        popups.OpenAlarmResourceEventAction([new(5, AllResourceType.Medal), new(7, AllResourceType.Fame)], "");
        _game.Run(0.15);
        Assert.Equal([true, false], Risen());

        IEnumerable<bool> Risen() => _game.Find<ResourceListPopup>("ResourceListPopup")._resourcesList.GetButtons()
            .Where(line => line.Object.ActiveInHierarchy && !line.IsEmpty).Select(line => line.Object.Scale.X > 0.02f);
    }

    [Fact]
    public void What_was_lost_is_listed_too_and_nothing_at_all_opens_no_window()
    {
        using var texts = new KeyTexts("UI_REWARD_TITLE", "UI_REWARD_OUTCOME_TITLE", "UI_REWARD_COST_TITLE", "ITEMTYPE_NAME5");
        var popups = PopupEventDispatcher.GetInstance();
        popups.OpenAlarmResourceEventAction([new(0, AllResourceType.Coin)], "");
        _game.Run(0.1);
        Assert.False(_game.IsShown("ResourceListPopup"));

        popups.OpenAlarmResourceEventAction([new(-1200, AllResourceType.Coin)], "");
        _game.Run(0.1);
        Assert.Contains("-1,200 ITEMTYPE_NAME5", _game.TextOf("ResourceListPopup/Lines"), StringComparison.Ordinal);
        Assert.Contains("UI_REWARD_COST_TITLE", _game.TextOf("ResourceListPopup"), StringComparison.Ordinal);

        popups.OpenAlarmResourceEventAction([new(-5, AllResourceType.PublicOpinion), new(300, AllResourceType.Coin)], "");
        _game.Run(0.1);
        Assert.Contains("UI_REWARD_OUTCOME_TITLE", _game.TextOf("ResourceListPopup"), StringComparison.Ordinal);

        _game.Tap("ResourceListPopup/Okbtn");
        popups.OpenAlarmResourceEventAction([new(5, AllResourceType.Medal)], "");
        _game.Run(0.1);
        Assert.Contains("UI_REWARD_TITLE", _game.TextOf("ResourceListPopup"), StringComparison.Ordinal);
    }

    [Fact]
    public void Things_that_have_no_page_yet_are_only_told()
    {
        NetReciveItem.lastReceivedItem.Add(new VoUdItem());
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(1, AllResourceType.PartsItem, 1013)], "");
        _game.Run(0.1);
        Assert.False(_game.IsShown("ResourceListPopup/Warehouse"));
        _game.Tap("ResourceListPopup/Okbtn");
        Assert.False(_game.IsShown("ResourceListPopup"));
    }

    [Fact]
    public void Items_lead_to_the_warehouse_and_a_full_bag_to_the_mailbox()
    {
        using var storage = GameContent.AddTemplate("Popup/LargePopup/ItemStoragePanel", "<Object />");
        User.Building._building.ListBuildingLevel[(int)BuildingIdx.Armory - 1] = 1;
        NetReciveItem.lastReceivedItem.Add(new VoUdItem());
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(1, AllResourceType.PartsItem, 1013)], "");
        _game.Run(0.1);
        Assert.Equal((false, true), (_game.IsShown("ResourceListPopup/Okbtn"), _game.IsShown("ResourceListPopup/Warehouse")));

        NetReciveItem.ItemsInMailbox.Add(1013);
        var bag = User.Item;
        bag._invenItemCount = bag.GetMaxInventoryCount() + 1; // what a hero takes off finds room in any bag
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(1, AllResourceType.PartsItem, 1013)], "");
        _game.Run(0.1);

        Assert.Equal((true, true), (_game.IsShown("ResourceListPopup/Mailbox"), _game.IsShown("ResourceListPopup/BagFull")));
        NetReciveItem.ItemsInMailbox.Clear();
    }

    [Fact]
    public void What_went_to_the_mailbox_is_told_once_however_many_there_were()
    {
        NetReciveItem.ItemsInMailbox.AddRange([1013, 1013]);
        User.Item._invenItemCount = User.Item.GetMaxInventoryCount();
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(2, AllResourceType.PartsItem, 1013)], "");
        _game.Run(0.1);
        Assert.True(_game.IsShown("ResourceListPopup/BagFull"));
        Scene.Get<ResourceListPopup>()!.ResourceListPopupClose();

        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(5, AllResourceType.PublicOpinion)], "");
        _game.Run(0.1);
        Assert.Equal((true, false), (_game.IsShown("ResourceListPopup/Okbtn"), _game.IsShown("ResourceListPopup/BagFull")));
    }

    [Theory]
    [InlineData(ScType.World, false, "world")]
    [InlineData(ScType.World, true, "port")]
    [InlineData(ScType.MineProductMap, true, "mine")]
    [InlineData(ScType.Battle, true, "")]
    [InlineData(ScType.Colony, true, "")]
    public void Each_map_has_its_own_small_popup(ScType screen, bool selected, string shown)
    {
        var host = Scene.Get<VMSmallPopup>()!;
        (host.worldPopup, host.portPopup, host.resourcePopup, host.battlePrepPopup) =
            (Popup("world", 0), Popup("port", 0), Popup("mine", 0), Popup("battle", 0));
        host.SetAddPopup((int)screen);

        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(selected ? new object() : null);
        Assert.Equal(shown, string.Concat(host.Active.Children.Where(popup => popup.ActiveSelf).Select(popup => popup.Name)));

        host.SetAddPopup((int)ScType.City);
        Assert.Empty(host.Active.Children);
    }

    [Fact]
    public void What_was_offered_on_a_card_is_not_offered_on_the_next_one()
    {
        var host = Scene.Get<VMSmallPopup>()!;
        var card = Popup("card", 0);
        var offer = Popup("offer", 0);
        offer.Object.SetParent(card.Object);
        host.localPopup = card;
        host.SetAddPopup((int)ScType.Local);
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(null);
        offer.OpenPopup();
        VMController.GetInstance()!.ClosePopups(); // a raid begins
        PopupEventDispatcher.GetInstance().OpenSmallPopEventAction(null);
        Assert.Equal([true, false], Shown(card, offer));
    }

    [Theory]
    [InlineData(1, 0, "Offer1", true)]
    [InlineData(12, 0, "Offer1 Offer2", true)]
    [InlineData(1, 5, "Offer1 Watch", true)]
    [InlineData(12, 5, "Offer1 Offer2 Watch", false)]
    public void Only_offers_that_are_made_are_shown(int missing, int free, string offers, bool small)
    {
        var chosen = new List<string>();
        var popup = Scene.Get<TwoPurchaseOptionPopup>(includeInactive: true)!;
        VMController.GetInstance()!.OpenTwoOptionsPurchasePopup("", null, null, 20, 200, 12, AllResourceType.MilitaryCommand, null, 5);
        VMController.GetInstance()!.OpenTwoOptionsPurchasePopup(
            "", () => chosen.Add($"one, {popup.Object.ActiveSelf}"), null, 20, 200, missing, AllResourceType.MilitaryCommand, () => chosen.Add("free"), free);
        _game.Run(0.1);

        Assert.Equal(offers, string.Join(' ', _game.Find("Offers").Children.Where(offer => offer.ActiveSelf).Select(offer => offer.Name)));
        Assert.Equal(small, popup._bg.Object.Scale.X == popup._bgSizeSmall);
        // The price on it takes no clicks.
        Assert.Equal(_game.Find("Offer1/Button"), Camera.Main!.Pick(Camera.Main.ToScreen(_game.Find("Offer1/Price").WorldPosition))?.Object);
        _game.Tap("Offer1/Button");
        popup.OnReward(new("", 0));
        Assert.Equal(free > 0 ? ["one, False", "free"] : ["one, False"], chosen);
    }

    [Fact]
    public void The_free_offer_is_an_advertisement_to_be_watched()
    {
        AdsManager.Service = new HouseAds();
        AdsManager.Instance.Initialize(null, null);
        var given = 0;
        VMController.GetInstance()!.OpenTwoOptionsPurchasePopup("", null, null, 20, 200, 12, AllResourceType.MilitaryCommand, () => given++, 5);
        _game.Run(0.1);
        var button = _game.Find<WatchAdsButton>("Offers/Watch");
        button.SetAdditionalCondition(() => false, null); // as in a raid's party
        _game.Tap(button.Object);
        Assert.True(_game.IsShown("TwoPurchaseOptionPopup"));
        button.SetAdditionalCondition(null, null);
        _game.Tap(button.Object);
        Assert.False(_game.IsShown("TwoPurchaseOptionPopup"));
        _game.Run(3);
        Assert.Equal(0, given);
        _game.Run(4);
        Assert.False(_game.IsShown("HouseAdPopup"));
        Assert.Equal((1, 1), (given, User.AdCount.GetCount((int)AD_REWARD_ID.BATTLECOMMAND)));
    }

    [Fact]
    public void News_waits_for_an_offer_of_orders_that_counts_anew()
    {
        Check.GetInstance().BuyMC();
        _game.Run(0.1);
        VMController.GetInstance()!.OnResultTradeSuccessful(510, "Valens");
        User.Player.AddMilitaryCommand(1);
        _game.Run(0.1);
        Assert.Equal((true, false), (_game.IsShown("TwoPurchaseOptionPopup"), _game.IsShown("VMMsgPopup_TradeSuccess")));
    }

    [Fact]
    public void What_comes_by_itself_while_the_herald_speaks_is_not_counted()
    {
        VMController.GetInstance()!.OpenTwoOptionsPurchasePopup("", null, null, 20, 200, 12, AllResourceType.MilitaryCommand, null, 5);
        var button = _game.Find<WatchAdsButton>("Offers/Watch");
        var isOffered = true;
        button.SetAdditionalCondition(() => isOffered, null);
        isOffered = false;
        button.OnReward(new("", 0));
        Assert.Equal(0, User.AdCount.GetCount((int)AD_REWARD_ID.BATTLECOMMAND));
    }

    /// <summary>By then the clerk has brought yesterday's.</summary>
    [Fact]
    public void The_choice_of_the_arena_s_prize_goes_in_the_morning()
    {
        var popup = (VArenaReqPopup)BasePopup.CreatePopup("Prefabs/Popup/ArenaPrizePopup.prefab");
        popup.OnShow();
        NetworkEventDispatcher.GetInstance().DailyResetAction();
        Assert.True(popup.IsDestroyed);
    }

    [Fact]
    public void An_information_page_keeps_the_selected_item_when_another_takes_over()
    {
        var first = new SceneObject("First", _game.Root).Add<InfoPage>();
        var second = new SceneObject("Second", _game.Root).Add<InfoPage>();
        var button = new SceneObject("Button", _game.Root).Add<ShownItem>();
        BaseInfoPanel.Instance = null;
        BaseInfoPanel.SelectItem(button);
        Assert.Null(BaseInfoPanel.SelectedItemButton);

        BaseInfoPanel.Instance = first;
        BaseInfoPanel.SelectItem(button);
        BaseInfoPanel.SelectItem(button);
        Assert.Equal((1, button, button.ItemUserInfo), (first.Redrawn, BaseInfoPanel.SelectedItemButton, BaseInfoPanel.SelectedItemButtonInfo));

        BaseInfoPanel.Instance = second;
        Assert.Equal((null, button.ItemUserInfo), (BaseInfoPanel.SelectedItemButton, BaseInfoPanel.SelectedItemButtonInfo));
        BaseInfoPanel.Instance = null;
    }

    [Fact]
    public void A_menu_shows_the_page_of_the_chosen_entry()
    {
        var menu = Prefabs.Create<VLeftAlignedPopup>("Test/Menu", VMControllerBase.GetInstance()!.Object);
        menu.OpenPopup(5);
        _game.RunFrame();
        Assert.Equal(("General", false), (menu._smallTitle!.Text, menu._buttons[2].Object.ActiveSelf));

        _game.Tap("btn1");

        Assert.Equal(("Sound", "B"), (menu._smallTitle.Text, menu.groupButtons.Current!.Name));
        _game.Tap("CloseBtn");
        Assert.False(menu.Object.ActiveSelf);
    }

    [Fact]
    public void What_a_template_explains_can_be_read_after_a_mere_click_and_goes_with_the_mouse()
    {
        using var texts = new KeyTexts("UI_HUD_TIP_LEVEL");
        var thing = Prefabs.Create("Test/Explained", VMControllerBase.GetInstance()!.Object);
        _game.RunFrame();

        _game.Tap(thing);
        _game.Run(2);
        Assert.True(_game.IsShown("SimpleDescPopup"));
        _game.Run(1);
        Assert.False(_game.IsShown("SimpleDescPopup"));

        Input.Move(default);
        _game.RunFrame();
        _game.MoveTo(thing);
        _game.Run(0.5);
        Assert.True(_game.IsShown("SimpleDescPopup"));
        Input.Move(default);
        _game.Run(0.7);
        Assert.False(_game.IsShown("SimpleDescPopup")); // it would hide what he goes to
    }

    [Fact]
    public void A_tooltip_goes_with_what_it_explains()
    {
        var thing = new SceneObject("Thing", _game.Root);
        SimpleDescPopup.Press(thing, true, "first");
        _game.Run(0.1);
        var width = SimpleDescPopup.Instance!._bg.Object.Scale.X;
        SimpleDescPopup.Press(thing, false, "first");
        _game.Run(0.3);
        Assert.True(_game.IsShown("SimpleDescPopup"));
        SimpleDescPopup.Press(thing, true, "first");
        _game.Run(0.4);
        Assert.Equal((true, width), (_game.IsShown("SimpleDescPopup"), SimpleDescPopup.Instance._bg.Object.Scale.X));

        thing.SetActive(false);
        _game.Run(0.1);
        Assert.False(_game.IsShown("SimpleDescPopup"));

        thing.SetActive(true);
        SimpleDescPopup.Press(thing, true, "first");
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, "before it", "", null, null, []);
        Assert.False(_game.IsShown("SimpleDescPopup"));
    }

    [Fact]
    public void A_text_that_is_too_long_is_refused_and_kept()
    {
        GameDataManager.GetInstance().GetWorldConfig().MaxLengthMailContent = 5;
        var entered = "";
        PopupEventDispatcher.GetInstance().InputMsgPopupOpenAction("notice", "Change", text => entered = text);
        _game.Run(0.1);

        _game.Tap("btnConfirm");
        Assert.Equal(("", true), (entered, _game.IsShown("VMMsgPopup")));
        _game.Tap("Okbtn");
        _game.Tap("Field");
        _game.Type("hello");
        _game.Tap("btnConfirm");

        Assert.Equal(("hello", false), (entered, _game.IsShown("VInputMsgPopup")));
    }

    [Fact]
    public void A_price_that_was_filled_before_it_is_shown_explains_its_icons()
    {
        using var texts = new KeyTexts("UI_RESOURCE_REMAIN_NODESC");
        var popup = new SceneObject("Popup", _game.Root);
        popup.SetActive(false);
        var row = new SceneObject("Row", popup).Add<HelperLabelMultiIcon>();
        var icon = new SceneObject("Icon", row.centeredOffset = new("Offset", row.Object));
        row.assetsArray = [new() { widget = icon.Add<Sprite>() }];

        row.SetByTypes([], [Enums.AllResourceType.Coin]);
        popup.SetActive(true);
        PointerListener.Of(icon).Press(true);

        Assert.Equal("UI_RESOURCE_REMAIN_NODESC", SimpleDescPopup.Instance!._desc.Text);
    }

    [Fact]
    public void The_manuals_index_stays_in_sight_when_its_topics_are_closed()
    {
        PopupEventDispatcher.GetInstance().OpenHelpPopClickAction("", "");
        var popup = _game.Find<VHelpPopup>("VHelpPopup");
        var topics = popup._index.Object.GetAllBelow<HelpIndexButton>().FindAll(topic => topic.helpData.pages is null);
        topics.ForEach(topic => topic.Toggle(true));
        _game.Run(0.1);
        popup._index.SetRelativePosition(0, 1);

        topics.ForEach(topic => PointerListener.Of(topic._bar).Click());
        _game.Run(0.1);

        var first = popup._index.Object.ToLocal(topics[0]._bar.WorldPosition);
        Assert.True(popup._index.Window.Contains(new(first.X, first.Y)));
    }

    [Fact]
    public void A_guest_takes_the_seat_of_somebody_who_plays_only_by_pointing_at_him()
    {
        List<LocalCity?> entered = [];
        CityChoicePopup.Open("UI_CITIES_FIRST", [new(302, "Valens", 9, IsPlayed: true)], entered.Add);
        _game.Run(0.1);
        var enter = _game.Find<CityChoicePopup>("CityChoicePopup")._btnEnter;
        Assert.False(enter.isEnabled);

        _game.Tap(_game.Find("CityChoicePopup").GetBelow<VBtnCity>()!.Object);
        _game.Tap(enter.Object);
        Assert.Equal("Valens", Assert.Single(entered)?.Name);
    }
}
